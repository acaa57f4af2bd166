/*
 * Holds the wording of the switches that a shop can turn on or off, in three languages, and shapes
 * it into definitions that carry their own key. The wording sits in one private table, keyed by
 * switch. When the module loads, a single pass over that table copies each key into its entry, and
 * the result is what other modules read. Nothing here says whether a switch is on, or which trade
 * offers it: this is text plus, for a few switches, the fields that belong to them. The imports
 * are types only, so loading it needs no other module to run first.
 */
import type { PrefDef, PrefKey } from '../rules/tradeProfile'
import type { TriLabel } from '../rules/triLabel'
import type { DefinedRef } from './fields'

/**
 * What an entry is written as, before its key is added. The key is left out on purpose: PREFS
 * takes it from the property name, so the two cannot disagree. An entry that did carry a key would
 * be refused by the compiler as an unknown property, and that matters, because the spread in PREFS
 * comes after the key and would overwrite it. A property added here reaches PREFS without a change
 * to that code, since the spread copies whatever the entry has, but PrefDef must know it too
 * before readers can use it.
 */
interface PrefText {
  /**
   * The short name of the switch, in the order English, Hindi, Gujarati. Position alone tells the
   * languages apart: with two of them swapped there would still be three strings, and the compiler
   * would not notice. For 'pay.CARD' index 0 is 'Card', index 1 is 'कार्ड' and index 2 is 'કાર્ડ'.
   * Changing a label is harmless to lookups, which go by the key.
   */
  label: TriLabel
  /**
   * A sentence or two on what the switch does for the shop, in the same language order as the
   * label. Where a switch governs just part of a rule, the text also says what stays as it is:
   * 'bill.scheduleHRx' adds Schedule H to the medicines that ask for patient and doctor, and tells
   * the reader that H1 and X ask regardless. The behaviour itself is not decided by this text, so
   * when the behaviour behind a key changes, the three sentences have to be changed by hand along
   * with it.
   */
  about: TriLabel
  /**
   * References to the defined fields that go with the switch, each written as a place and a name,
   * such as 'header.agentName'. One switch can cover several: 'line.warranty' lists three. Most
   * entries leave this out, and then the property is missing in PREFS as well, not an empty list,
   * so a reader has to allow for undefined. A reference can be spelled like a switch and still be
   * a different thing: the switch 'party.birthday' lists the field 'party.birthday' and also
   * 'party.anniversary'. The type ties each reference to the fields module, so a misspelled one
   * does not compile.
   */
  fields?: readonly DefinedRef[]
}

/**
 * The check at the end of this table, against a record of PrefKey, makes it complete: a switch
 * without text and a text without a switch both fail to compile. PREFS depends on that, because
 * Object.fromEntries loses the exact keys and a cast puts them back unchecked. As an example,
 * 'bill.agent' goes in with label, about and two fields, and comes out as { key: 'bill.agent',
 * label, about, fields }. The inner arrays are shared with this table, not copied. Keys are
 * compared exactly, capitals included, so 'pay.CHEQUE' is not 'pay.cheque'. PREFS keeps the order
 * in which the entries stand here.
 */
const texts = {
  'bill.transport': {
    label: ['Transport on bills', 'बिल पर ट्रांसपोर्ट', 'બિલ પર ટ્રાન્સપોર્ટ'],
    about: [
      'Vehicle, transporter and e-way bill number on a bill.',
      'बिल पर गाड़ी, ट्रांसपोर्टर और ई-वे बिल नंबर।',
      'બિલ પર વાહન, ટ્રાન્સપોર્ટર અને ઈ-વે બિલ નંબર.',
    ],
  },
  'bill.shipTo': {
    label: ['Ship-to address', 'माल भेजने का पता', 'માલ મોકલવાનું સરનામું'],
    about: [
      'When the goods go to another address than the bill.',
      'जब माल बिल के पते से अलग पते पर जाता है।',
      'જ્યારે માલ બિલના સરનામાથી જુદા સરનામે જાય છે.',
    ],
  },
  'bill.export': {
    label: ['Export and SEZ bills', 'एक्सपोर्ट और SEZ बिल', 'એક્સપોર્ટ અને SEZ બિલ'],
    about: [
      'Port, shipping bill and LUT on bills to other countries or an SEZ.',
      'विदेश या SEZ के बिल पर पोर्ट, शिपिंग बिल और LUT।',
      'વિદેશ કે SEZના બિલ પર પોર્ટ, શિપિંગ બિલ અને LUT.',
    ],
  },
  'bill.rcm': {
    label: ['Reverse charge', 'रिवर्स चार्ज', 'રિવર્સ ચાર્જ'],
    about: [
      'Bills on which the buyer pays the GST.',
      'ऐसे बिल जिन पर GST खरीदार भरता है।',
      'એવાં બિલ જેના પર GST ખરીદનાર ભરે છે.',
    ],
  },
  'bill.tcs': {
    label: ['TCS on bills', 'बिल पर TCS', 'બિલ પર TCS'],
    about: [
      'Tax collected at source, added to the bill total.',
      'TCS, बिल के टोटल में जुड़ता है।',
      'TCS, બિલના ટોટલમાં ઉમેરાય છે.',
    ],
  },
  'bill.priceList': {
    label: ['Price lists on bills', 'बिल पर रेट लिस्ट', 'બિલ પર ભાવ યાદી'],
    about: [
      'Choose which price list a bill is made from.',
      'चुनें कि बिल किस रेट लिस्ट से बने।',
      'બિલ કઈ ભાવ યાદીથી બને તે પસંદ કરો.',
    ],
  },
  'bill.freeQty': {
    label: ['Free quantity', 'मुफ़्त मात्रा', 'મફત જથ્થો'],
    about: [
      'Free pieces beside the sold ones, like 10 + 1.',
      'बिके माल के साथ मुफ़्त पीस, जैसे 10 + 1।',
      'વેચેલા માલ સાથે મફત પીસ, જેમ કે 10 + 1.',
    ],
  },
  'bill.lineHsn': {
    label: ['HSN on each line', 'हर लाइन पर HSN', 'દરેક લાઇન પર HSN'],
    about: [
      'Shows the HSN code of each item on the bill.',
      'बिल पर हर आइटम का HSN कोड दिखता है।',
      'બિલ પર દરેક આઇટમનો HSN કોડ દેખાય છે.',
    ],
  },
  'bill.agent': {
    label: ['Agent and bales', 'एजेंट और गाँठें', 'એજન્ટ અને ગાંસડી'],
    about: [
      'The agent who brought the order, and the number of bales.',
      'ऑर्डर लाने वाला एजेंट, और गाँठों की गिनती।',
      'ઓર્ડર લાવનાર એજન્ટ, અને ગાંસડીની સંખ્યા.',
    ],
    fields: ['header.agentName', 'header.baleCount'],
  },
  'bill.serviceCharge': {
    label: ['Service charge', 'सर्विस चार्ज', 'સર્વિસ ચાર્જ'],
    about: [
      'Offered on bills. A guest may ask to have it taken off.',
      'बिल पर लगाया जा सकता है। मेहमान इसे हटाने को कह सकते हैं।',
      'બિલ પર લગાવી શકાય છે. મહેમાન તેને કાઢવાનું કહી શકે છે.',
    ],
  },
  'bill.byAmount': {
    label: ['Sell by amount', 'रुपये से बेचें', 'રૂપિયાથી વેચો'],
    about: [
      'Type ₹50 of sugar and get the weight worked out.',
      '₹50 की चीनी लिखें, वज़न अपने आप निकलेगा।',
      '₹50ની ખાંડ લખો, વજન આપોઆપ નીકળશે.',
    ],
  },
  'bill.hold': {
    label: ['Hold a bill', 'बिल रोकें', 'બિલ રોકો'],
    about: [
      'Put a bill aside, serve the next customer, and come back to it.',
      'बिल अलग रखें, अगले ग्राहक को निपटाएँ, फिर वापस आएँ।',
      'બિલ બાજુએ મૂકો, પછીના ગ્રાહકને પતાવો, પછી પાછા આવો.',
    ],
  },
  'bill.vehicleMore': {
    label: ['All vehicle details', 'गाड़ी की पूरी जानकारी', 'વાહનની પૂરી વિગત'],
    about: [
      'Variant, chassis and engine no. show at once, not behind "More details".',
      'वेरिएंट, चेसिस और इंजन नं. तुरंत दिखते हैं।',
      'વેરિઅન્ટ, ચેસિસ અને એન્જિન નં. તરત દેખાય છે.',
    ],
  },
  'bill.scheduleHRx': {
    label: ['Prescription for Schedule H', 'शेड्यूल H के लिए पर्चा', 'શેડ્યૂલ H માટે પ્રિસ્ક્રિપ્શન'],
    about: [
      'Asks for patient and doctor on Schedule H medicine too. H1 and X always ask.',
      'शेड्यूल H दवा पर भी मरीज़ और डॉक्टर पूछता है। H1 और X पर हमेशा।',
      'શેડ્યૂલ H દવા પર પણ દર્દી અને ડૉક્ટર પૂછે છે. H1 અને X પર હંમેશા.',
    ],
  },
  'print.balance': {
    label: ['Old balance on bills', 'बिल पर पुराना बकाया', 'બિલ પર જૂનું બાકી'],
    about: [
      'Prints what the customer owed before this bill.',
      'इस बिल से पहले का ग्राहक का बकाया छपता है।',
      'આ બિલ પહેલાંનું ગ્રાહકનું બાકી છપાય છે.',
    ],
  },
  'quote.extra': {
    label: ['Delivery and payment terms', 'डिलीवरी और भुगतान की शर्तें', 'ડિલિવરી અને ચુકવણીની શરતો'],
    about: [
      'On quotations, estimates and sales orders.',
      'कोटेशन, एस्टिमेट और सेल्स ऑर्डर पर।',
      'ક્વોટેશન, એસ્ટિમેટ અને સેલ્સ ઓર્ડર પર.',
    ],
    fields: ['header.deliveryTime', 'header.paymentTerms'],
  },
  'buy.transport': {
    label: ['Transport on purchases', 'खरीद पर ट्रांसपोर्ट', 'ખરીદી પર ટ્રાન્સપોર્ટ'],
    about: [
      'LR number and transporter of the goods that come in.',
      'आने वाले माल का LR नंबर और ट्रांसपोर्टर।',
      'આવતા માલનો LR નંબર અને ટ્રાન્સપોર્ટર.',
    ],
  },
  'line.warranty': {
    label: ['Warranty on bills', 'बिल पर वारंटी', 'બિલ પર વોરંટી'],
    about: [
      'Each item shows how long its warranty runs.',
      'हर आइटम पर दिखता है कि वारंटी कब तक है।',
      'દરેક આઇટમ પર દેખાય છે કે વોરંટી ક્યાં સુધી છે.',
    ],
    fields: ['line.warrantyTill', 'line.warrantyMonths', 'line.warrantyAuto'],
  },
  'line.shade': {
    label: ['Shade and tint', 'शेड और टिंट', 'શેડ અને ટિન્ટ'],
    about: [
      'Shade number of tiles, tint base and colorants of paint.',
      'टाइल का शेड नंबर, पेंट का टिंट बेस और रंग।',
      'ટાઇલનો શેડ નંબર, પેઇન્ટનો ટિન્ટ બેઝ અને રંગ.',
    ],
    fields: ['line.shadeNo', 'line.tintBase', 'line.tintColorants'],
  },
  'item.batch': {
    label: ['Batches and expiry', 'बैच और एक्सपायरी', 'બેચ અને એક્સપાયરી'],
    about: [
      'Keep stock by batch number, oldest expiry first.',
      'बैच नंबर से स्टॉक रखें, पहले वह जो जल्दी एक्सपायर हो।',
      'બેચ નંબરથી સ્ટોક રાખો, પહેલાં તે જે વહેલું એક્સપાયર થાય.',
    ],
  },
  'item.serial': {
    label: ['Serial numbers', 'सीरियल नंबर', 'સીરિયલ નંબર'],
    about: [
      'Every piece has its own number, scanned when it is sold.',
      'हर पीस का अपना नंबर, बेचते समय स्कैन होता है।',
      'દરેક પીસનો પોતાનો નંબર, વેચતી વખતે સ્કેન થાય છે.',
    ],
  },
  'item.variants': {
    label: ['Sizes and kinds', 'साइज़ और प्रकार', 'સાઇઝ અને પ્રકાર'],
    about: [
      'One item in several sizes, colours or portions.',
      'एक आइटम कई साइज़, रंग या पोर्शन में।',
      'એક આઇટમ ઘણી સાઇઝ, રંગ કે પોર્શનમાં.',
    ],
  },
  'item.cess': {
    label: ['Cess', 'सेस', 'સેસ'],
    about: [
      'For goods that carry cess beside GST.',
      'ऐसे माल के लिए जिस पर GST के साथ सेस लगता है।',
      'એવા માલ માટે જેના પર GST સાથે સેસ લાગે છે.',
    ],
  },
  'item.units': {
    label: ['Other units', 'दूसरी यूनिट', 'બીજાં એકમ'],
    about: [
      'Sell one item by piece, box or kilo, each at its own price.',
      'एक आइटम पीस, बॉक्स या किलो से बेचें, हर एक का अपना रेट।',
      'એક આઇટમ પીસ, બોક્સ કે કિલોથી વેચો, દરેકનો પોતાનો ભાવ.',
    ],
  },
  'party.birthday': {
    label: ['Birthdays', 'जन्मदिन', 'જન્મદિવસ'],
    about: [
      'Birthday and anniversary of a customer, to wish them.',
      'ग्राहक का जन्मदिन और सालगिरह, शुभकामना देने के लिए।',
      'ગ્રાહકનો જન્મદિવસ અને વર્ષગાંઠ, શુભેચ્છા આપવા માટે.',
    ],
    fields: ['party.birthday', 'party.anniversary'],
  },
  'job.lateUntilDelivered': {
    label: ['Late until delivered', 'डिलीवरी तक लेट', 'ડિલિવરી સુધી મોડું'],
    about: [
      'A job past its day counts as late until the customer has it, not only until it is ready.',
      'तारीख निकला काम ग्राहक को मिलने तक लेट गिना जाता है, सिर्फ़ तैयार होने तक नहीं।',
      'તારીખ વીતેલું કામ ગ્રાહકને મળે ત્યાં સુધી મોડું ગણાય છે, ફક્ત તૈયાર થાય ત્યાં સુધી નહીં.',
    ],
  },
  'order.aggregators': {
    label: ['Delivery apps', 'डिलीवरी ऐप', 'ડિલિવરી ઍપ'],
    about: [
      'Take down orders that come from delivery apps.',
      'डिलीवरी ऐप से आए ऑर्डर दर्ज करें।',
      'ડિલિવરી ઍપથી આવેલા ઓર્ડર નોંધો.',
    ],
  },
  'order.separateTokens': {
    label: ['Separate tokens', 'अलग टोकन', 'અલગ ટોકન'],
    about: [
      'Takeaway and delivery count their tokens apart.',
      'पार्सल और डिलीवरी के टोकन अलग-अलग गिने जाते हैं।',
      'પાર્સલ અને ડિલિવરીના ટોકન અલગ-અલગ ગણાય છે.',
    ],
  },
  'stock.recipes': {
    label: ['Recipes', 'रेसिपी', 'રેસિપી'],
    about: [
      'What goes into a dish, so that its ingredients leave the stock.',
      'डिश में क्या लगता है, ताकि सामान स्टॉक से घटे।',
      'વાનગીમાં શું વપરાય છે, જેથી સામાન સ્ટોકમાંથી ઘટે.',
    ],
  },
  'room.inclusive': {
    label: ['Room rent with GST', 'कमरे का किराया GST सहित', 'રૂમનું ભાડું GST સાથે'],
    about: [
      'The tariff you type already holds the GST.',
      'जो किराया आप लिखते हैं उसमें GST शामिल है।',
      'તમે લખો છો તે ભાડામાં GST સામેલ છે.',
    ],
  },
  'shop.sellsFood': {
    label: ['We sell food', 'हम खाने का सामान बेचते हैं', 'અમે ખાવાનો સામાન વેચીએ છીએ'],
    about: [
      'Your FSSAI number is printed on every bill.',
      'आपका FSSAI नंबर हर बिल पर छपता है।',
      'તમારો FSSAI નંબર દરેક બિલ પર છપાય છે.',
    ],
  },
  'staff.lockWeight': {
    label: ['Lock the weights', 'वज़न लॉक करें', 'વજન લૉક કરો'],
    about: [
      "Salesmen and cashiers cannot change an ornament's weights on a bill.",
      'सेल्समैन और कैशियर बिल पर गहने का वज़न नहीं बदल सकते।',
      'સેલ્સમેન અને કેશિયર બિલ પર દાગીનાનું વજન બદલી શકતા નથી.',
    ],
  },
  'staff.lockMaking': {
    label: ['Lock the making charge', 'मेकिंग चार्ज लॉक करें', 'ઘડામણ લૉક કરો'],
    about: [
      'Salesmen and cashiers cannot change the making charge on a bill.',
      'सेल्समैन और कैशियर बिल पर मेकिंग चार्ज नहीं बदल सकते।',
      'સેલ્સમેન અને કેશિયર બિલ પર ઘડામણ બદલી શકતા નથી.',
    ],
  },
  'pay.CHEQUE': {
    label: ['Cheque', 'चेक', 'ચેક'],
    about: ['Take payments by cheque.', 'चेक से भुगतान लें।', 'ચેકથી ચુકવણી લો.'],
  },
  'pay.CARD': {
    label: ['Card', 'कार्ड', 'કાર્ડ'],
    about: ['Take payments by card.', 'कार्ड से भुगतान लें।', 'કાર્ડથી ચુકવણી લો.'],
  },
  'pay.BANK': {
    label: ['Bank transfer', 'बैंक ट्रांसफ़र', 'બેંક ટ્રાન્સફર'],
    about: [
      'Take payments by NEFT, RTGS or IMPS.',
      'NEFT, RTGS या IMPS से भुगतान लें।',
      'NEFT, RTGS કે IMPSથી ચુકવણી લો.',
    ],
  },
} as const satisfies Record<PrefKey, PrefText>

/** The switches that a shop's trade may offer. */
export const PREFS = Object.fromEntries(
  Object.entries<PrefText>(texts).map(([key, text]) => [key, { key, ...text }]),
) as Readonly<Record<PrefKey, PrefDef>>

/*
 * Holds a fixed table of example phrases and selling points for each kind of trade, in English,
 * Hindi and Gujarati. The code is pure data and nothing here picks a language: a text stays a
 * three-part label until a reader such as tradeTexts.ts resolves it. Trades that sell alike share
 * one set of phrases, which is spread into their rows, while what is included is written out row
 * by row. The `other` row doubles as the answer for a shop whose trade is missing or not
 * recognised, so it has to make sense for any shop.
 */
import type { TradeKey } from '#/trade/rules/tradeKeys'
import type { TriLabel } from '#/trade/rules/triLabel'

/** What a trade's shop is told when it starts. */
export interface TradeSetup {
  /** A bill, as one would speak it. */
  readonly say: TriLabel
  /** An order with its price, as one would speak it. */
  readonly sayDo: TriLabel
  /** A question for the guide. */
  readonly ask: TriLabel
  /** The trade in one line, where shops choose their trade. */
  readonly tile?: TriLabel
  /** What the trade calls its customers. */
  readonly party?: TriLabel
  /** What the shop gets without asking for it. */
  readonly included: readonly TriLabel[]
}

/** For trades that sell much the same at the counter. */
const GROCERY = {
  say: [
    '5 kg sugar and 2 litres of oil for Ramesh',
    'रमेश के लिए 5 किलो चीनी और 2 लीटर तेल',
    'રમેશ માટે 5 કિલો ખાંડ અને 2 લિટર તેલ',
  ],
  sayDo: [
    '5 kg sugar at 45 rupees for Ramesh',
    'रमेश को 5 किलो चीनी, 45 रुपये किलो',
    'રમેશને 5 કિલો ખાંડ, 45 રૂપિયે કિલો',
  ],
  ask: ['Who owes me money?', 'मेरे पैसे किस पर बाकी हैं?', 'મારા પૈસા કોની પાસે બાકી છે?'],
} as const satisfies Pick<TradeSetup, 'say' | 'sayDo' | 'ask'>

/**
 * The Record over TradeKey makes the compiler demand a row for each trade, so a new key does not
 * build until its texts exist. Labels run English, Hindi, Gujarati; a swapped pair still compiles
 * and shows the wrong language. `kirana` and `other` spread GROCERY first, so a field written
 * after the spread overrides the shared one, and `services` borrows only its question. Editing
 * GROCERY therefore changes several trades at once. `tile` and `party` may be left out, and
 * readers must cope with that. `sayDo` need not carry a price: the restaurant one has none, and
 * the contractor one records a payment.
 */
export const TRADE_SETUP: Readonly<Record<TradeKey, TradeSetup>> = {
  kirana: {
    ...GROCERY,
    included: [
      ['Udhaar book with reminders', 'उधार खाता और याद दिलाने के मैसेज', 'ઉધાર ખાતું અને યાદ અપાવતા મેસેજ'],
      [
        'Loose goods by kilo, gram and litre',
        'किलो, ग्राम और लीटर में खुला माल',
        'કિલો, ગ્રામ અને લિટરમાં છૂટક માલ',
      ],
      ['Barcodes and MRP', 'बारकोड और MRP', 'બારકોડ અને MRP'],
    ],
  },
  retail: {
    say: [
      'one mixer and two extension boards for Kavita',
      'कविता के लिए एक मिक्सर और दो एक्सटेंशन बोर्ड',
      'કવિતા માટે એક મિક્સર અને બે એક્સ્ટેન્શન બોર્ડ',
    ],
    sayDo: [
      'one mixer at 2,400 rupees for Kavita',
      'कविता को एक मिक्सर, 2,400 रुपये',
      'કવિતાને એક મિક્સર, 2,400 રૂપિયા',
    ],
    ask: ['How do I print barcode labels?', 'बारकोड लेबल कैसे छापूँ?', 'બારકોડ લેબલ કેવી રીતે છાપું?'],
    included: [
      ['Barcodes, MRP and label printing', 'बारकोड, MRP और लेबल छपाई', 'બારકોડ, MRP અને લેબલ છપાઈ'],
      [
        'Stock with a warning when it runs low',
        'स्टॉक, कम होने पर सूचना के साथ',
        'સ્ટોક, ઓછો થાય ત્યારે સૂચના સાથે',
      ],
      ['Returns and exchanges', 'वापसी और एक्सचेंज', 'પરત અને એક્સચેન્જ'],
    ],
  },
  garments: {
    say: [
      'two cotton kurtas in size L and one dupatta for Neha',
      'नेहा के लिए L साइज़ के दो सूती कुर्ते और एक दुपट्टा',
      'નેહા માટે L સાઇઝના બે કૉટન કુર્તા અને એક દુપટ્ટો',
    ],
    sayDo: [
      'two cotton kurtas at 650 rupees for Neha',
      'नेहा को दो सूती कुर्ते, 650 रुपये वाले',
      'નેહાને બે કૉટન કુર્તા, 650 રૂપિયાવાળા',
    ],
    ask: ['Which sizes are running out?', 'कौन से साइज़ ख़त्म हो रहे हैं?', 'કઈ સાઇઝ ખૂટવા આવી છે?'],
    included: [
      ['Stock by size and colour', 'साइज़ और रंग के हिसाब से स्टॉक', 'સાઇઝ અને રંગ પ્રમાણે સ્ટોક'],
      ['Exchanges at the counter', 'काउंटर पर एक्सचेंज', 'કાઉન્ટર પર એક્સચેન્જ'],
      [
        'Sales and commission of each salesman',
        'हर सेल्समैन की बिक्री और कमीशन',
        'દરેક સેલ્સમેનનું વેચાણ અને કમિશન',
      ],
    ],
  },
  restaurant: {
    say: [
      'two masala dosas and one filter coffee for table 4',
      'टेबल 4 के लिए दो मसाला डोसा और एक फ़िल्टर कॉफ़ी',
      'ટેબલ 4 માટે બે મસાલા ઢોસા અને એક ફિલ્ટર કૉફી',
    ],
    sayDo: ['two masala dosas for table 4', 'टेबल 4 को दो मसाला डोसा', 'ટેબલ 4 ને બે મસાલા ઢોસા'],
    ask: ['What sold most this month?', 'इस महीने सबसे ज़्यादा क्या बिका?', 'આ મહિને સૌથી વધુ શું વેચાયું?'],
    party: ['Guests', 'मेहमान', 'મહેમાનો'],
    included: [
      ['A menu with quick bills and parcels', 'मेन्यू, जल्दी बिल और पार्सल', 'મેનુ, ઝડપી બિલ અને પાર્સલ'],
      ['Your FSSAI number on every bill', 'हर बिल पर आपका FSSAI नंबर', 'દરેક બિલ પર તમારો FSSAI નંબર'],
    ],
  },
  pharmacy: {
    say: [
      'two strips of paracetamol and one cough syrup for Sunita',
      'सुनीता के लिए पैरासिटामोल की दो पत्ती और एक खाँसी का सिरप',
      'સુનીતા માટે પેરાસિટામોલની બે સ્ટ્રિપ અને એક ઉધરસની સિરપ',
    ],
    sayDo: [
      'one cough syrup at 110 rupees for Sunita',
      'सुनीता को एक खाँसी का सिरप, 110 रुपये',
      'સુનીતાને એક કફ સિરપ, 110 રૂપિયા',
    ],
    ask: [
      'Which medicines expire soon?',
      'कौन सी दवाइयाँ जल्दी एक्सपायर होंगी?',
      'કઈ દવાઓ જલદી એક્સપાયર થશે?',
    ],
    tile: [
      'Medical store, chemist, medicine distributor',
      'मेडिकल स्टोर, केमिस्ट, दवा डिस्ट्रिब्यूटर',
      'મેડિકલ સ્ટોર, કેમિસ્ટ, દવા ડિસ્ટ્રિબ્યુટર',
    ],
    party: ['Patients', 'मरीज़', 'દર્દીઓ'],
    included: [
      [
        'Batch and expiry of every medicine',
        'हर दवा का बैच और एक्सपायरी',
        'દરેક દવાનો બેચ અને એક્સપાયરી',
      ],
      ['Doctor and prescription on the bill', 'बिल पर डॉक्टर और पर्ची', 'બિલ પર ડૉક્ટર અને પ્રિસ્ક્રિપ્શન'],
      [
        'Schedule H register and refill reminders',
        'Schedule H रजिस्टर और दोबारा दवा की याद',
        'Schedule H રજિસ્ટર અને ફરી દવાની યાદ',
      ],
    ],
  },
  automobile: {
    say: [
      'one engine oil and an oil filter for Imran, and the fitting charge',
      'इमरान के लिए एक इंजन ऑयल, एक ऑयल फ़िल्टर और लगाने का चार्ज',
      'ઇમરાન માટે એક એન્જિન ઑઇલ, એક ઑઇલ ફિલ્ટર અને ફિટિંગ ચાર્જ',
    ],
    sayDo: [
      'one engine oil at 480 rupees for Imran',
      'इमरान को एक इंजन ऑयल, 480 रुपये',
      'ઇમરાનને એક એન્જિન ઑઇલ, 480 રૂપિયા',
    ],
    ask: [
      'Which part fits this vehicle?',
      'इस गाड़ी में कौन सा पार्ट लगेगा?',
      'આ વાહનમાં કયો પાર્ટ લાગશે?',
    ],
    included: [
      ['Vehicle number on the bill', 'बिल पर गाड़ी का नंबर', 'બિલ પર વાહનનો નંબર'],
      [
        'Parts found by number and by vehicle',
        'नंबर और गाड़ी से पार्ट की खोज',
        'નંબર અને વાહનથી પાર્ટની શોધ',
      ],
      ['Warranty and claims', 'वारंटी और क्लेम', 'વોરંટી અને ક્લેમ'],
    ],
  },
  services: {
    say: [
      'one haircut and one facial for Pooja',
      'पूजा के लिए एक हेयरकट और एक फ़ेशियल',
      'પૂજા માટે એક હેરકટ અને એક ફેશિયલ',
    ],
    sayDo: [
      'one facial at 800 rupees for Pooja',
      'पूजा का एक फ़ेशियल, 800 रुपये',
      'પૂજાનું એક ફેશિયલ, 800 રૂપિયા',
    ],
    ask: GROCERY.ask,
    tile: [
      'Salon, gym, coaching, repairs, rentals and more',
      'सैलून, जिम, कोचिंग, मरम्मत, किराया और बहुत कुछ',
      'સલૂન, જિમ, કોચિંગ, રિપેર, ભાડું અને બીજું ઘણું',
    ],
    party: ['Clients', 'क्लाइंट', 'ક્લાયન્ટ'],
    included: [
      [
        'A rate list of your services, with SAC',
        'SAC के साथ आपकी सेवाओं की रेट लिस्ट',
        'SAC સાથે તમારી સેવાઓની ભાવ યાદી',
      ],
      ['Services and products on one bill', 'सेवा और सामान एक ही बिल पर', 'સેવા અને માલ એક જ બિલમાં'],
    ],
  },
  transport: {
    say: [
      '40 bags from Surat to Indore for Mahavir Traders',
      'महावीर ट्रेडर्स की 40 बोरी, सूरत से इंदौर',
      'મહાવીર ટ્રેડર્સની 40 ગૂણી, સુરતથી ઇન્દોર',
    ],
    sayDo: [
      '40 bags from Surat to Indore for Mahavir Traders, freight 2,400 rupees',
      'महावीर ट्रेडर्स की 40 बोरी सूरत से इंदौर, भाड़ा 2,400 रुपये',
      'મહાવીર ટ્રેડર્સની 40 ગૂણી સુરતથી ઇન્દોર, ભાડું 2,400 રૂપિયા',
    ],
    ask: [
      'Which lorry receipts are not billed?',
      'किन बिल्टियों का बिल नहीं बना?',
      'કઈ બિલ્ટીનું બિલ નથી બન્યું?',
    ],
    party: ['Consignors and consignees', 'माल भेजने और पाने वाले', 'માલ મોકલનાર અને મેળવનાર'],
    included: [
      [
        'Lorry receipts and the freight bill from them',
        'बिल्टी और उसी से भाड़ा बिल',
        'બિલ્ટી અને તેના પરથી ભાડા બિલ',
      ],
      [
        'GST on freight, by you or by the party',
        'भाड़े पर GST, आपकी या पार्टी की ओर से',
        'ભાડા પર GST, તમારા કે પાર્ટી તરફથી',
      ],
    ],
  },
  jewellery: {
    say: [
      'one gold ring of 4 grams, 22 carat, for Meera',
      'मीरा के लिए 22 कैरट की 4 ग्राम की एक सोने की अँगूठी',
      'મીરા માટે 22 કેરેટની 4 ગ્રામની એક સોનાની વીંટી',
    ],
    sayDo: [
      'one 4 gram gold ring for Meera',
      'मीरा को 4 ग्राम की एक सोने की अँगूठी',
      'મીરાને 4 ગ્રામની એક સોનાની વીંટી',
    ],
    ask: [
      'Where do I set today’s gold rate?',
      'आज का सोने का भाव कहाँ डालूँ?',
      'આજનો સોનાનો ભાવ ક્યાં નાખું?',
    ],
    included: [
      ['Bills from the day’s metal rate', 'दिन के भाव से बिल', 'દિવસના ભાવે બિલ'],
      ['Making charges, HUID and old gold', 'बनवाई, HUID और पुराना सोना', 'ઘડામણ, HUID અને જૂનું સોનું'],
    ],
  },
  contractor: {
    say: [
      '120 square feet of plaster for Verma house',
      'वर्मा जी के मकान का 120 वर्ग फुट प्लास्टर',
      'વર્માજીના મકાનનું 120 ચોરસ ફૂટ પ્લાસ્ટર',
    ],
    sayDo: ['Verma paid 20,000 rupees', 'वर्मा ने 20,000 रुपये दिए', 'વર્માએ 20,000 રૂપિયા આપ્યા'],
    ask: ['How do I make an RA bill?', 'RA बिल कैसे बनाऊँ?', 'RA બિલ કેવી રીતે બનાવું?'],
    party: ['Clients', 'क्लाइंट', 'ક્લાયન્ટ'],
    included: [
      [
        'Projects with their BOQ and measurements',
        'प्रोजेक्ट, BOQ और माप के साथ',
        'પ્રોજેક્ટ, BOQ અને માપ સાથે',
      ],
      [
        'RA bills with retention and advance',
        'रिटेंशन और एडवांस वाले RA बिल',
        'રિટેન્શન અને એડવાન્સવાળાં RA બિલ',
      ],
    ],
  },
  mandi: {
    say: [
      '20 bags of onion from Kishan, sold to Gupta Traders',
      'किशन की 20 बोरी प्याज़, गुप्ता ट्रेडर्स को बेची',
      'કિશનની 20 ગૂણી ડુંગળી, ગુપ્તા ટ્રેડર્સને વેચી',
    ],
    sayDo: [
      'Kishan brought 20 bags of onion, 1,000 kilo',
      'किशन 20 बोरी प्याज़ लाया, 1,000 किलो',
      'કિશન 20 ગૂણી ડુંગળી લાવ્યો, 1,000 કિલો',
    ],
    ask: [
      'Which pattis are not paid yet?',
      'कौन सी पट्टियाँ चुकानी बाकी हैं?',
      'કઈ પટ્ટી ચૂકવવાની બાકી છે?',
    ],
    party: ['Farmers and buyers', 'किसान और खरीदार', 'ખેડૂતો અને ખરીદદારો'],
    included: [
      [
        'Buyer bills and farmer pattis from one sale',
        'एक बिक्री से ख़रीदार का बिल और किसान की पट्टी',
        'એક વેચાણ પરથી ખરીદનારનું બિલ અને ખેડૂતની પટ્ટી',
      ],
      [
        'Commission, labour and market fee worked out',
        'कमीशन, मज़दूरी और मंडी फ़ीस का हिसाब',
        'કમિશન, મજૂરી અને માર્કેટ ફીનો હિસાબ',
      ],
    ],
  },
  manufacturing: {
    say: [
      '50 cartons of tiles for Shree Ceramics',
      'श्री सिरेमिक्स के लिए टाइल के 50 कार्टन',
      'શ્રી સિરામિક્સ માટે ટાઇલના 50 કાર્ટન',
    ],
    sayDo: [
      '50 tiles at 420 rupees for Shree Ceramics',
      'श्री सिरेमिक्स को 50 टाइल, 420 रुपये वाली',
      'શ્રી સિરામિક્સને 50 ટાઇલ, 420 રૂપિયાવાળી',
    ],
    ask: ['What is running out?', 'कौन सा माल ख़त्म हो रहा है?', 'કયો માલ ખૂટે છે?'],
    party: ['Dealers', 'डीलर', 'ડીલર'],
    included: [
      [
        'Stock of raw material and finished goods',
        'कच्चे और तैयार माल का स्टॉक',
        'કાચા અને તૈયાર માલનો સ્ટોક',
      ],
      [
        'Delivery challans and purchase orders',
        'डिलीवरी चालान और परचेज़ ऑर्डर',
        'ડિલિવરી ચલણ અને પરચેઝ ઓર્ડર',
      ],
    ],
  },
  clinic: {
    say: [
      'one consultation and one dressing for Arjun',
      'अर्जुन का एक परामर्श और एक ड्रेसिंग',
      'અર્જુનનું એક કન્સલ્ટેશન અને એક ડ્રેસિંગ',
    ],
    sayDo: [
      'one consultation at 400 rupees for Arjun',
      'अर्जुन का एक कंसल्टेशन, 400 रुपये',
      'અર્જુનનું એક કન્સલ્ટેશન, 400 રૂપિયા',
    ],
    ask: ['How many patients came today?', 'आज कितने मरीज़ आए?', 'આજે કેટલા દર્દી આવ્યા?'],
    party: ['Patients', 'मरीज़', 'દર્દીઓ'],
    included: [
      [
        'Patients with their visits and follow-ups',
        'मरीज़, उनकी विज़िट और फ़ॉलो-अप',
        'દર્દી, તેમની વિઝિટ અને ફોલો-અપ',
      ],
      [
        'Your registration number on every bill',
        'हर बिल पर आपका रजिस्ट्रेशन नंबर',
        'દરેક બિલ પર તમારો રજિસ્ટ્રેશન નંબર',
      ],
    ],
  },
  realty: {
    say: [
      'the second stage bill of flat 302 for Joshi',
      'जोशी जी के फ़्लैट 302 का दूसरी किस्त का बिल',
      'જોશીજીના ફ્લૅટ 302 નું બીજા હપ્તાનું બિલ',
    ],
    sayDo: ['Joshi paid 5 lakh rupees', 'जोशी ने 5 लाख रुपये दिए', 'જોશીએ 5 લાખ રૂપિયા આપ્યા'],
    ask: ['Which units are still free?', 'कौन सी यूनिट अभी ख़ाली हैं?', 'કયા ફ્લૅટ ખાલી છે?'],
    party: ['Buyers', 'खरीदार', 'ખરીદદારો'],
    included: [
      ['Units with their bookings', 'यूनिट और उनकी बुकिंग', 'યુનિટ અને તેમનું બુકિંગ'],
      ['Stage bills from the payment schedule', 'भुगतान के चरणों से बिल', 'ચુકવણીના તબક્કા પ્રમાણે બિલ'],
    ],
  },
  other: {
    ...GROCERY,
    included: [
      [
        'GST bills, credit and reminders',
        'GST बिल, उधार और याद दिलाना',
        'GST બિલ, ઉધાર અને યાદ અપાવવું',
      ],
      ['Items with stock and barcodes', 'स्टॉक और बारकोड वाला माल', 'સ્ટોક અને બારકોડવાળો માલ'],
    ],
  },
}

/*
 * Gives, for a section of a trade, its name and a line on what it adds to the shop, both in
 * English, Hindi and Gujarati. The lines are written out in one table, keyed by trade and section
 * code, and the exported map is built from that table when the module loads. The names are not in
 * the table: a read of one goes back to the trade's own section list and translates the label
 * found there. A section that gets another label there therefore needs no change here, but one
 * that gets another code does.
 */
import { tr } from '#/i18n/tr'
import { SECTION_WORDS } from '#/trade/data/sections'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import type { TriLabel } from '#/trade/rules/triLabel'

/** What choosing a section adds to the shop. */
export interface SectionSetup {
  /**
   * In SECTION_SETUP this is a getter, worked out at each read. Spreading or otherwise copying an
   * entry runs it at once, so a copy made before the texts are loaded keeps what tr gave at that
   * moment.
   */
  readonly name: TriLabel
  /**
   * A list, although SECTION_SETUP puts a single line in it for each section. The three languages
   * sit inside a line, not beside one another in the list: pick the line first, then the language.
   */
  readonly included: readonly TriLabel[]
}

/**
 * Each value holds English, Hindi and Gujarati in that order, the same order in which nameOf
 * builds a name. The trade has to be in the key because a code alone is not unique: "wholesale"
 * stands under kirana, retail, pharmacy and garments, and the pharmacy line differs from the
 * others. The type checks the part before the point against TradeKey but takes any string after
 * it, so a misspelt code compiles; setup.test.ts catches it by looking for the code among the
 * offered sections. A section without a line simply has no entry, as with "kirana.general".
 */
const INCLUDED = {
  'kirana.sweets': [
    'Advance orders with a ready day',
    'तैयार होने के दिन वाले एडवांस ऑर्डर',
    'તૈયાર થવાના દિવસવાળા એડવાન્સ ઓર્ડર',
  ],
  'kirana.delivery': [
    'The morning round and one bill a month',
    'सुबह की फेरी और महीने का एक बिल',
    'સવારની ફેરી અને મહિનાનું એક બિલ',
  ],
  'kirana.wholesale': [
    'Price lists for each kind of customer',
    'हर तरह के ग्राहक की दाम सूची',
    'દરેક પ્રકારના ગ્રાહકની ભાવ યાદી',
  ],
  'retail.electronics': [
    'IMEI or serial number and warranty on the bill',
    'बिल पर IMEI या सीरियल नंबर और वारंटी',
    'બિલ પર IMEI કે સીરિયલ નંબર અને વોરંટી',
  ],
  'retail.building': [
    'Boxes worked out from the area',
    'क्षेत्रफल से बॉक्स का हिसाब',
    'વિસ્તાર પરથી બોક્સનો હિસાબ',
  ],
  'retail.stationery': [
    'Packs and single pieces of one item',
    'एक ही सामान का पैक और खुला',
    'એક જ વસ્તુનું પેક અને છૂટક',
  ],
  'retail.furniture': [
    'Fitting day and delivery address',
    'फ़िटिंग का दिन और डिलीवरी का पता',
    'ફિટિંગનો દિવસ અને ડિલિવરીનું સરનામું',
  ],
  'retail.electricals': ['Wire by metre and by roll', 'मीटर और रोल से तार', 'મીટર અને રોલથી વાયર'],
  'retail.agri': [
    'Fertiliser, seed and pesticide registers',
    'खाद, बीज और कीटनाशक के रजिस्टर',
    'ખાતર, બિયારણ અને જંતુનાશકનાં રજિસ્ટર',
  ],
  'retail.optical': [
    'Eye prescription kept with the customer',
    'ग्राहक के साथ आँख का नंबर',
    'ગ્રાહક સાથે આંખનો નંબર',
  ],
  'retail.wholesale': [
    'Price lists for each kind of customer',
    'हर तरह के ग्राहक की दाम सूची',
    'દરેક પ્રકારના ગ્રાહકની ભાવ યાદી',
  ],
  'retail.scrap': [
    'Purchase by weight with its own bill',
    'तौलकर ख़रीद, अपने बिल के साथ',
    'તોલીને ખરીદી, પોતાના બિલ સાથે',
  ],
  'retail.empties': [
    'Empties and deposits of each customer',
    'हर ग्राहक के ख़ाली और डिपॉज़िट',
    'દરેક ગ્રાહકના ખાલી અને ડિપોઝિટ',
  ],
  'services.salon': [
    'Appointments and the day’s queue',
    'अपॉइंटमेंट और दिन की कतार',
    'એપોઇન્ટમેન્ટ અને દિવસની કતાર',
  ],
  'services.gym': [
    'Members, with those due for renewal',
    'सदस्य, और जिनका रिन्यू बाकी है',
    'સભ્યો, અને જેમનું રિન્યૂ બાકી છે',
  ],
  'services.coaching': [
    'Students, batches and fees due',
    'विद्यार्थी, बैच और बाकी फ़ीस',
    'વિદ્યાર્થી, બેચ અને બાકી ફી',
  ],
  'services.subscription': [
    'Subscribers and collection by area',
    'ग्राहक और इलाक़े से वसूली',
    'ગ્રાહકો અને વિસ્તારથી ઉઘરાણી',
  ],
  'services.rental': [
    'What is out, and what is due back',
    'क्या बाहर है, और क्या लौटना है',
    'શું બહાર છે, અને શું પાછું આવવાનું છે',
  ],
  'services.tailoring': [
    'Measurements, trial and delivery day',
    'नाप, ट्रायल और डिलीवरी का दिन',
    'માપ, ટ્રાયલ અને ડિલિવરીનો દિવસ',
  ],
  'services.events': [
    'Bookings by day, with advances',
    'दिन के हिसाब से बुकिंग, एडवांस के साथ',
    'દિવસ પ્રમાણે બુકિંગ, એડવાન્સ સાથે',
  ],
  'services.laundry': [
    'Bags by tag, from pickup to delivery',
    'टैग से बैग, पिकअप से डिलीवरी तक',
    'ટેગથી બેગ, પિકઅપથી ડિલિવરી સુધી',
  ],
  'services.manpower': [
    'Attendance and the monthly bill from it',
    'हाज़िरी और उसी से मासिक बिल',
    'હાજરી અને તેના પરથી માસિક બિલ',
  ],
  'services.amc': [
    'Visits that come up by themselves',
    'समय पर अपने-आप आने वाली विज़िट',
    'સમયસર આપોઆપ આવતી વિઝિટ',
  ],
  'services.agent': [
    'Fare, fee and commission kept apart',
    'किराया, फ़ीस और कमीशन अलग-अलग',
    'ભાડું, ફી અને કમિશન અલગ અલગ',
  ],
  'services.recharge': [
    'The wallet and the day’s cash',
    'वॉलेट और दिन की नकदी',
    'વૉલેટ અને દિવસની રોકડ',
  ],
  'services.printing': [
    'Print jobs with size, paper and proof',
    'साइज़, काग़ज़ और प्रूफ़ वाले छपाई के काम',
    'સાઇઝ, કાગળ અને પ્રૂફવાળું છાપકામ',
  ],
  'pharmacy.wholesale': [
    'Price lists for chemists and clinics',
    'केमिस्ट और क्लिनिक की दाम सूची',
    'કેમિસ્ટ અને ક્લિનિકની ભાવ યાદી',
  ],
  'garments.wholesale': [
    'Price lists for each kind of customer',
    'हर तरह के ग्राहक की दाम सूची',
    'દરેક પ્રકારના ગ્રાહકની ભાવ યાદી',
  ],
  'garments.textile': [
    'Payment days with a discount for paying early',
    'भुगतान के दिन, जल्दी देने पर छूट',
    'ચુકવણીના દિવસ, વહેલા ચૂકવો તો છૂટ',
  ],
  'jewellery.diamonds': [
    'Parcels by carat with their certificate',
    'कैरेट के पार्सल, सर्टिफ़िकेट के साथ',
    'કેરેટના પાર્સલ, સર્ટિફિકેટ સાથે',
  ],
  'restaurant.general': ['Tables and kitchen tickets', 'टेबल और किचन टिकट', 'ટેબલ અને કિચન ટિકિટ'],
  'restaurant.rooms': [
    'A room board, and one bill for the whole stay',
    'रूम बोर्ड, और पूरे ठहराव का एक बिल',
    'રૂમ બોર્ડ, અને આખા રોકાણનું એક બિલ',
  ],
  'automobile.parts': [
    'Old batteries and tyres taken in exchange',
    'पुरानी बैटरी और टायर का एक्सचेंज',
    'જૂની બેટરી અને ટાયરનું એક્સચેન્જ',
  ],
  'automobile.workshop': [
    'Job cards and service reminders',
    'जॉब कार्ड और सर्विस की याद',
    'જોબ કાર્ડ અને સર્વિસની યાદ',
  ],
  'automobile.vehicles': [
    'Chassis and engine number on the bill',
    'बिल पर चेसिस और इंजन नंबर',
    'બિલ પર ચેસિસ અને એન્જિન નંબર',
  ],
  'transport.courier': ['A rate chart by weight', 'वज़न के हिसाब से रेट चार्ट', 'વજન પ્રમાણે ભાવ પત્રક'],
  'mandi.warehouse': [
    'Lots, bags and rent by season',
    'लॉट, बोरी और सीज़न का किराया',
    'લૉટ, બોરી અને સિઝનનું ભાડું',
  ],
  'mandi.dairy': [
    'Milk by fat and SNF, paid every ten days',
    'फ़ैट और SNF पर दूध, हर दस दिन में भुगतान',
    'ફેટ અને SNF પ્રમાણે દૂધ, દર દસ દિવસે ચુકવણી',
  ],
  'clinic.lab': [
    'Samples, results and the report slip',
    'सैंपल, नतीजे और रिपोर्ट पर्ची',
    'સેમ્પલ, પરિણામ અને રિપોર્ટ સ્લિપ',
  ],
  'clinic.dental': [
    'Treatment plans tooth by tooth',
    'हर दाँत के इलाज का प्लान',
    'દરેક દાંતની સારવારનો પ્લાન',
  ],
  'clinic.physio': ['Therapy plans with their sessions', 'सेशन वाले थेरेपी प्लान', 'સેશનવાળા થેરાપી પ્લાન'],
  'clinic.vet': [
    'The animal’s record with its owner',
    'मालिक के साथ पशु का रिकॉर्ड',
    'માલિક સાથે પશુનો રેકોર્ડ',
  ],
  'manufacturing.factory': [
    'Recipes that take raw material off the stock',
    'रेसिपी, जो स्टॉक से कच्चा माल घटाती है',
    'રેસિપી, જે સ્ટોકમાંથી કાચો માલ ઘટાડે છે',
  ],
  'manufacturing.jobwork': [
    'Challans out and in, with the day they are due',
    'जाने-आने के चालान, लौटने के दिन के साथ',
    'જવા-આવવાનાં ચલણ, પરત કરવાના દિવસ સાથે',
  ],
  'manufacturing.mill': [
    'Weighing slips, yield and by-products',
    'तौल पर्ची, उपज और सह-उत्पाद',
    'વજન સ્લિપ, ઊપજ અને આડપેદાશ',
  ],
  'manufacturing.tiles': [
    'Loads by truck, shade and grade',
    'ट्रक, शेड और ग्रेड से लोडिंग',
    'ટ્રક, શેડ અને ગ્રેડ પ્રમાણે લોડિંગ',
  ],
  'manufacturing.chemicals': [
    'Test certificates and hazard notes',
    'टेस्ट सर्टिफ़िकेट और ख़तरे की सूचना',
    'ટેસ્ટ સર્ટિફિકેટ અને જોખમની નોંધ',
  ],
} as const satisfies Partial<Record<`${TradeKey}.${string}`, TriLabel>>

/** The section is called what the list calls that offers it. */
function nameOf(place: string): TriLabel {
  // "kirana.sweets" gives the trade "kirana" and the code "sweets". Only the first two parts are
  // read, so a code must not have a point of its own.
  const [trade = '', code] = place.split('.')
  // The code is looked up within its trade's list alone, whether or not the section is offered
  // there. An unknown trade or code ends in an empty label instead of an exception, so a wrong key
  // shows up as a missing name.
  const label = SECTION_WORDS[trade]?.find((section) => section.code === code)?.label ?? ''
  // The label itself is the English text and also what tr looks up for the other two. The language
  // is passed each time, so the result does not hang on the one that is chosen in the app.
  return [label, tr(label, 'hi'), tr(label, 'gu')]
}

/** By the trade's key, a point and the section's code. */
export const SECTION_SETUP: Readonly<Partial<Record<string, SectionSetup>>> = Object.fromEntries(
  Object.entries(INCLUDED).map(([place, line]) => [
    place,
    {
      // Read when it is asked for: by then the texts of the chosen language are loaded.
      get name() {
        // Object.fromEntries stores the entry object as it is, so the getter survives and keeps
        // its own place. Two reads give two separate arrays: compare their contents, not the
        // arrays themselves.
        return nameOf(place)
      },
      included: [line],
    },
  ]),
)

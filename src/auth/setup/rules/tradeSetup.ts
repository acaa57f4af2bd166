import type { TradeKey } from '../../../trade/rules/tradeKeys'
import type { TriLabel } from '../../../trade/rules/triLabel'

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
    'Two kilos sugar and one litre oil for Kiran Patel',
    'किरण पटेल के लिए दो किलो चीनी और एक लीटर तेल',
    'કિરણ પટેલ માટે બે કિલો ખાંડ અને એક લિટર તેલ',
  ],
  sayDo: [
    'Make a bill for Kiran Patel: two kilos sugar at 45',
    'किरण पटेल का बिल बनाओ: दो किलो चीनी 45 के भाव से',
    'કિરણ પટેલનું બિલ બનાવો: બે કિલો ખાંડ 45ના ભાવે',
  ],
  ask: ['Who owes me money?', 'मेरे पैसे किस पर बाकी हैं?', 'મારા પૈસા કોની પાસે બાકી છે?'],
} as const satisfies Pick<TradeSetup, 'say' | 'sayDo' | 'ask'>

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
      'One mixer grinder for Sunita Shah',
      'सुनीता शाह के लिए एक मिक्सर ग्राइंडर',
      'સુનિતા શાહ માટે એક મિક્સર ગ્રાઇન્ડર',
    ],
    sayDo: [
      'Make a bill for Sunita Shah: one mixer grinder at 3,499',
      'सुनीता शाह का बिल बनाओ: एक मिक्सर ग्राइंडर 3,499 में',
      'સુનિતા શાહનું બિલ બનાવો: એક મિક્સર ગ્રાઇન્ડર 3,499માં',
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
      'Two blue kurtis, size L, for Pooja Bhatt',
      'पूजा भट्ट के लिए दो नीली कुर्तियाँ, साइज़ L',
      'પૂજા ભટ્ટ માટે બે વાદળી કુર્તી, સાઇઝ L',
    ],
    sayDo: [
      'Make a bill for Pooja Bhatt: two kurtis at 799',
      'पूजा भट्ट का बिल बनाओ: दो कुर्तियाँ 799 के भाव से',
      'પૂજા ભટ્ટનું બિલ બનાવો: બે કુર્તી 799ના ભાવે',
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
      'Two masala dosas and one tea for table 4',
      'टेबल 4 के लिए दो मसाला डोसा और एक चाय',
      'ટેબલ 4 માટે બે મસાલા ઢોસા અને એક ચા',
    ],
    sayDo: [
      'Make a bill: two masala dosas at 90',
      'बिल बनाओ: दो मसाला डोसा 90 के भाव से',
      'બિલ બનાવો: બે મસાલા ઢોસા 90ના ભાવે',
    ],
    ask: ['How do I add a table?', 'टेबल कैसे जोड़ूँ?', 'ટેબલ કેવી રીતે ઉમેરું?'],
    party: ['Guests', 'मेहमान', 'મહેમાન'],
    included: [
      ['A menu with quick bills and parcels', 'मेन्यू, जल्दी बिल और पार्सल', 'મેનુ, ઝડપી બિલ અને પાર્સલ'],
      ['Your FSSAI number on every bill', 'हर बिल पर आपका FSSAI नंबर', 'દરેક બિલ પર તમારો FSSAI નંબર'],
    ],
  },
  pharmacy: {
    say: [
      'One strip paracetamol for Harish Solanki',
      'हरीश सोलंकी के लिए पैरासिटामोल की एक स्ट्रिप',
      'હરીશ સોલંકી માટે પેરાસિટામોલની એક સ્ટ્રિપ',
    ],
    sayDo: [
      'Make a bill for Harish Solanki: two strips paracetamol at 30',
      'हरीश सोलंकी का बिल बनाओ: पैरासिटामोल की दो स्ट्रिप 30 के भाव से',
      'હરીશ સોલંકીનું બિલ બનાવો: પેરાસિટામોલની બે સ્ટ્રિપ 30ના ભાવે',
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
    party: ['Patients', 'मरीज़', 'દર્દી'],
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
      'Oil filter and one litre engine oil for Jignesh Parmar',
      'जिग्नेश परमार के लिए ऑयल फ़िल्टर और एक लीटर इंजन ऑयल',
      'જિગ્નેશ પરમાર માટે ઓઇલ ફિલ્ટર અને એક લિટર એન્જિન ઓઇલ',
    ],
    sayDo: [
      'Make a bill for Jignesh Parmar: one oil filter at 180',
      'जिग्नेश परमार का बिल बनाओ: एक ऑयल फ़िल्टर 180 में',
      'જિગ્નેશ પરમારનું બિલ બનાવો: એક ઓઇલ ફિલ્ટર 180માં',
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
    say: ['One haircut for Nisha Trivedi', 'निशा त्रिवेदी का एक हेयरकट', 'નિશા ત્રિવેદીનું એક હેરકટ'],
    sayDo: [
      'Make a bill for Nisha Trivedi: one haircut at 250',
      'निशा त्रिवेदी का बिल बनाओ: एक हेयरकट 250 में',
      'નિશા ત્રિવેદીનું બિલ બનાવો: એક હેરકટ 250માં',
    ],
    ask: ['How do I add a service?', 'सेवा कैसे जोड़ूँ?', 'સેવા કેવી રીતે ઉમેરું?'],
    tile: [
      'Salon, gym, coaching, repairs, rentals and more',
      'सैलून, जिम, कोचिंग, मरम्मत, किराया और बहुत कुछ',
      'સલૂન, જિમ, કોચિંગ, રિપેર, ભાડું અને બીજું ઘણું',
    ],
    party: ['Clients', 'ग्राहक', 'ગ્રાહકો'],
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
      'Freight from Anand to Indore for Gujarat Grain Depot',
      'गुजरात ग्रेन डिपो का आणंद से इंदौर का भाड़ा',
      'ગુજરાત ગ્રેન ડેપોનું આણંદથી ઇન્દોરનું ભાડું',
    ],
    sayDo: [
      'Make a bill for Gujarat Grain Depot: freight at 18,000',
      'गुजरात ग्रेन डिपो का बिल बनाओ: भाड़ा 18,000',
      'ગુજરાત ગ્રેન ડેપોનું બિલ બનાવો: ભાડું 18,000',
    ],
    ask: [
      'Which lorry receipts are not billed?',
      'किन बिल्टियों का बिल नहीं बना?',
      'કઈ બિલ્ટીનું બિલ નથી બન્યું?',
    ],
    party: ['Consignors', 'माल भेजने वाले', 'માલ મોકલનાર'],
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
      'One gold ring of 4 grams for Lata Joshi',
      'लता जोशी के लिए 4 ग्राम की एक सोने की अंगूठी',
      'લતા જોશી માટે 4 ગ્રામની એક સોનાની વીંટી',
    ],
    sayDo: [
      'Make a bill for Lata Joshi: one gold ring of 4 grams, making 1,800',
      'लता जोशी का बिल बनाओ: 4 ग्राम की एक सोने की अंगूठी, बनवाई 1,800',
      'લતા જોશીનું બિલ બનાવો: 4 ગ્રામની એક સોનાની વીંટી, ઘડામણ 1,800',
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
      'Plaster work of 500 square feet for Mahesh Desai',
      'महेश देसाई के लिए 500 वर्ग फ़ुट प्लास्टर का काम',
      'મહેશ દેસાઈ માટે 500 ચોરસ ફૂટ પ્લાસ્ટર કામ',
    ],
    sayDo: [
      'Make a bill for Mahesh Desai: 500 square feet plaster at 40',
      'महेश देसाई का बिल बनाओ: 500 वर्ग फ़ुट प्लास्टर 40 के भाव से',
      'મહેશ દેસાઈનું બિલ બનાવો: 500 ચોરસ ફૂટ પ્લાસ્ટર 40ના ભાવે',
    ],
    ask: ['How do I make an RA bill?', 'RA बिल कैसे बनाऊँ?', 'RA બિલ કેવી રીતે બનાવું?'],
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
      'Forty bags of wheat of Bharat Chauhan to Gujarat Grain Depot',
      'भरत चौहान का चालीस बोरी गेहूँ, गुजरात ग्रेन डिपो को',
      'ભરત ચૌહાણના ચાલીસ ગુણી ઘઉં, ગુજરાત ગ્રેન ડેપોને',
    ],
    sayDo: [
      'Make a bill for Gujarat Grain Depot: 20 quintals wheat at 2,400',
      'गुजरात ग्रेन डिपो का बिल बनाओ: 20 क्विंटल गेहूँ 2,400 के भाव से',
      'ગુજરાત ગ્રેન ડેપોનું બિલ બનાવો: 20 ક્વિન્ટલ ઘઉં 2,400ના ભાવે',
    ],
    ask: [
      'Which pattis are not paid yet?',
      'कौन सी पट्टियाँ चुकानी बाकी हैं?',
      'કઈ પટ્ટી ચૂકવવાની બાકી છે?',
    ],
    party: ['Farmers and buyers', 'किसान और ख़रीदार', 'ખેડૂતો અને ખરીદનાર'],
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
      'Ten cartons of tiles for Vadodara Paper Mart',
      'वडोदरा पेपर मार्ट के लिए दस कार्टन टाइल्स',
      'વડોદરા પેપર માર્ટ માટે દસ કાર્ટન ટાઇલ્સ',
    ],
    sayDo: [
      'Make a bill for Vadodara Paper Mart: ten cartons at 650',
      'वडोदरा पेपर मार्ट का बिल बनाओ: दस कार्टन 650 के भाव से',
      'વડોદરા પેપર માર્ટનું બિલ બનાવો: દસ કાર્ટન 650ના ભાવે',
    ],
    ask: ['How much raw material is left?', 'कितना कच्चा माल बचा है?', 'કેટલો કાચો માલ બાકી છે?'],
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
    say: ['Consultation for Geeta Makwana', 'गीता मकवाना की कंसल्टेशन', 'ગીતા મકવાણાનું કન્સલ્ટેશન'],
    sayDo: [
      'Make a bill for Geeta Makwana: consultation at 300',
      'गीता मकवाना का बिल बनाओ: कंसल्टेशन 300',
      'ગીતા મકવાણાનું બિલ બનાવો: કન્સલ્ટેશન 300',
    ],
    ask: ['Who is due for a follow-up?', 'किसका फ़ॉलो-अप बाकी है?', 'કોનું ફોલો-અપ બાકી છે?'],
    party: ['Patients', 'मरीज़', 'દર્દી'],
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
      'Booking amount of flat A-301 from Sanjay Pandya',
      'संजय पंड्या से फ़्लैट A-301 की बुकिंग रकम',
      'સંજય પંડ્યા પાસેથી ફ્લેટ A-301ની બુકિંગ રકમ',
    ],
    sayDo: [
      'Make a bill for Sanjay Pandya: flat A-301, first stage 5,00,000',
      'संजय पंड्या का बिल बनाओ: फ़्लैट A-301, पहला चरण 5,00,000',
      'સંજય પંડ્યાનું બિલ બનાવો: ફ્લેટ A-301, પહેલો તબક્કો 5,00,000',
    ],
    ask: ['Which units are still free?', 'कौन सी यूनिट अभी ख़ाली हैं?', 'કયા યુનિટ હજી ખાલી છે?'],
    party: ['Buyers', 'ख़रीदार', 'ખરીદનાર'],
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

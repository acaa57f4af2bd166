import type { TradeKey } from '../../../trade/rules/tradeKeys'

/** The same text in English, Hindi and Gujarati. */
export type Words3 = readonly [en: string, hi: string, gu: string]

export interface TradeSetup {
  /** A bill, spoken. */
  say: Words3
  /** An order with a price, spoken. */
  sayDo: Words3
  /** What the trade calls the people it sells to, where "Customers" is not its word. */
  party?: Words3
}

export const TRADE_SETUP: Readonly<Record<TradeKey, TradeSetup>> = {
  kirana: {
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
      'સુનીતાને એક ઉધરસની સિરપ, 110 રૂપિયા',
    ],
    party: ['Patients', 'मरीज़', 'દર્દીઓ'],
  },
  restaurant: {
    say: [
      'two masala dosas and one filter coffee for table 4',
      'टेबल 4 के लिए दो मसाला डोसा और एक फ़िल्टर कॉफ़ी',
      'ટેબલ 4 માટે બે મસાલા ઢોસા અને એક ફિલ્ટર કૉફી',
    ],
    sayDo: [
      'two masala dosas at 90 rupees for table 4',
      'टेबल 4 को दो मसाला डोसा, 90 रुपये वाले',
      'ટેબલ 4 ને બે મસાલા ઢોસા, 90 રૂપિયાવાળા',
    ],
    party: ['Guests', 'मेहमान', 'મહેમાનો'],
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
    party: ['Clients', 'क्लाइंट', 'ક્લાયન્ટ'],
  },
  transport: {
    say: [
      '40 bags from Surat to Indore for Mahavir Traders',
      'महावीर ट्रेडर्स की 40 बोरी, सूरत से इंदौर',
      'મહાવીર ટ્રેડર્સની 40 ગૂણી, સુરતથી ઇન્દોર',
    ],
    sayDo: [
      '40 bags to Indore at 60 rupees a bag for Mahavir Traders',
      'महावीर ट्रेडर्स की 40 बोरी इंदौर, 60 रुपये बोरी',
      'મહાવીર ટ્રેડર્સની 40 ગૂણી ઇન્દોર, 60 રૂપિયે ગૂણી',
    ],
    party: ['Consignors and consignees', 'माल भेजने और पाने वाले', 'માલ મોકલનાર અને મેળવનાર'],
  },
  jewellery: {
    say: [
      'one gold ring of 4 grams, 22 carat, for Meera',
      'मीरा के लिए 22 कैरट की 4 ग्राम की एक सोने की अँगूठी',
      'મીરા માટે 22 કેરેટની 4 ગ્રામની એક સોનાની વીંટી',
    ],
    sayDo: [
      'one 4 gram gold ring with 900 rupees making for Meera',
      'मीरा को 4 ग्राम की सोने की अँगूठी, 900 रुपये मजूरी',
      'મીરાને 4 ગ્રામની સોનાની વીંટી, 900 રૂપિયા ઘડામણ',
    ],
  },
  contractor: {
    say: [
      '120 square feet of plaster for Verma house',
      'वर्मा जी के मकान का 120 वर्ग फुट प्लास्टर',
      'વર્માજીના મકાનનું 120 ચોરસ ફૂટ પ્લાસ્ટર',
    ],
    sayDo: [
      '120 square feet of plaster at 35 rupees for Verma house',
      'वर्मा जी के मकान का 120 वर्ग फुट प्लास्टर, 35 रुपये फुट',
      'વર્માજીના મકાનનું 120 ચોરસ ફૂટ પ્લાસ્ટર, 35 રૂપિયે ફૂટ',
    ],
    party: ['Clients', 'क्लाइंट', 'ક્લાયન્ટ'],
  },
  mandi: {
    say: [
      '20 bags of onion from Kishan, sold to Gupta Traders',
      'किशन की 20 बोरी प्याज़, गुप्ता ट्रेडर्स को बेची',
      'કિશનની 20 ગૂણી ડુંગળી, ગુપ્તા ટ્રેડર્સને વેચી',
    ],
    sayDo: [
      '20 bags of onion at 1,800 rupees a quintal to Gupta Traders',
      'गुप्ता ट्रेडर्स को 20 बोरी प्याज़, 1,800 रुपये क्विंटल',
      'ગુપ્તા ટ્રેડર્સને 20 ગૂણી ડુંગળી, 1,800 રૂપિયે ક્વિન્ટલ',
    ],
    party: ['Farmers and buyers', 'किसान और खरीदार', 'ખેડૂતો અને ખરીદદારો'],
  },
  manufacturing: {
    say: [
      '50 cartons of tiles for Shree Ceramics',
      'श्री सिरेमिक्स के लिए टाइल के 50 कार्टन',
      'શ્રી સિરામિક્સ માટે ટાઇલના 50 કાર્ટન',
    ],
    sayDo: [
      '50 cartons of tiles at 420 rupees for Shree Ceramics',
      'श्री सिरेमिक्स को टाइल के 50 कार्टन, 420 रुपये वाले',
      'શ્રી સિરામિક્સને ટાઇલના 50 કાર્ટન, 420 રૂપિયાવાળા',
    ],
    party: ['Dealers', 'डीलर', 'ડીલર'],
  },
  clinic: {
    say: [
      'one consultation and one dressing for Arjun',
      'अर्जुन का एक परामर्श और एक ड्रेसिंग',
      'અર્જુનનું એક કન્સલ્ટેશન અને એક ડ્રેસિંગ',
    ],
    sayDo: [
      'one consultation at 400 rupees for Arjun',
      'अर्जुन का एक परामर्श, 400 रुपये',
      'અર્જુનનું એક કન્સલ્ટેશન, 400 રૂપિયા',
    ],
    party: ['Patients', 'मरीज़', 'દર્દીઓ'],
  },
  realty: {
    say: [
      'the second stage bill of flat 302 for Joshi',
      'जोशी जी के फ़्लैट 302 का दूसरी किस्त का बिल',
      'જોશીજીના ફ્લૅટ 302 નું બીજા હપ્તાનું બિલ',
    ],
    sayDo: [
      '5 lakh rupees for the second stage of flat 302 for Joshi',
      'जोशी जी के फ़्लैट 302 की दूसरी किस्त, 5 लाख रुपये',
      'જોશીજીના ફ્લૅટ 302 નો બીજો હપ્તો, 5 લાખ રૂપિયા',
    ],
    party: ['Buyers', 'खरीदार', 'ખરીદદારો'],
  },
  other: {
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
  },
}

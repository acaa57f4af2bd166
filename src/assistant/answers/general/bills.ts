/*
 * Holds ready answers about making, correcting, sending and printing bills, as plain data without
 * logic. A topic joins groups of words in all, with words in not that rule it out, to one answer
 * in four versions and, except for the offline topic, a screen in to. Alternatives are separated
 * by bars, and the shared lists from asked are spliced into them. BILL here is such a string, not
 * the word set of the same name in changeWords.
 */
import type { GuideTopic } from '#/assistant/rules/guideTopic'
import { ASKS, BILL, NOT_WORKING } from './asked'

/**
 * The versions in say run English, Hindi in Latin letters, Hindi, Gujarati, and a new topic must
 * keep that order. Names in double brackets stay in English in all four, so a renamed button means
 * changing each version. A spliced list needs a bar between it and its neighbours, or two words
 * fuse into one. ASKS is required where the same words could be an order: "cancel bill" alone does
 * not fit the cancel topic, "how to cancel bill" does. The offline, edit, printer and width topics
 * do without it, since their words already tell of a need.
 */
export const BILL_TOPICS: readonly GuideTopic[] = [
  {
    all: [
      'offline|wifi|internet|network|net|इंटरनेट|नेटवर्क|ऑफलाइन|नेट|ઇન્ટરનેટ|નેટવર્ક|ઑફલાઇન|ઓફલાઇન|નેટ',
      `${BILL}|${NOT_WORKING}|billing|work|works|app|chale|chalega|chalta|kaam|काम|चलेगा|चलता|चले|ચાલશે|ચાલે|કામ`,
    ],
    trades: 'all',
    say: [
      'Yes, you can bill without internet. The bill gets its number and can be printed on this phone. It goes to the server by itself once the phone is online again.',
      'Haan, internet ke bina bhi bill banta hai. Bill ko number milta hai aur woh isi phone se print hota hai. Internet aate hi woh apne aap server par chala jata hai.',
      'हाँ, इंटरनेट के बिना भी बिल बनता है। बिल को नंबर मिलता है और वह इसी फ़ोन से प्रिंट होता है। इंटरनेट आते ही वह अपने आप सर्वर पर चला जाता है।',
      'હા, ઇન્ટરનેટ વગર પણ બિલ બને છે. બિલને નંબર મળે છે અને તે આ જ ફોનથી પ્રિન્ટ થાય છે. ઇન્ટરનેટ આવતાં જ તે જાતે સર્વર પર જાય છે.',
    ],
  },
  {
    all: ['quotation|estimate|quote|कोटेशन|एस्टिमेट|કોટેશન|ક્વોટેશન|એસ્ટિમેટ', `${BILL}|convert`, ASKS],
    not: 'look|design|colour|format|logo|print|डिज़ाइन|ડિઝાઇન',
    trades: 'all',
    to: ['estimates'],
    need: true,
    say: [
      'Open the quotation and press [[Make a bill from this]].',
      'Quotation kholein aur [[Make a bill from this]] dabayein.',
      'कोटेशन खोलें और [[Make a bill from this]] दबाएँ।',
      'ક્વોટેશન ખોલો અને [[Make a bill from this]] દબાવો.',
    ],
  },
  {
    all: [
      'cancel|delete|radd|rad|hata|hatao|hatana|hataye|रद्द|कैंसल|हटा|डिलीट|મિટાવ|રદ|કેન્સલ|કાઢ|ડિલીટ|હટાવ',
      BILL,
      ASKS,
    ],
    not: 'supplier|purchase|wapas|back|logo|item|सप्लायर|खरीद|वापस|आइटम|સપ્લાયર|ખરીદી|પાછ|આઇટમ',
    trades: 'all',
    to: ['invoices'],
    say: [
      'Open the bill here and press [[Cancel bill]]. It stays in the list as cancelled, and its number is not given again.',
      'Yahan bill kholein aur [[Cancel bill]] dabayein. Woh list mein cancelled rehta hai, aur uska number dobara nahi aata.',
      'यहाँ बिल खोलें और [[Cancel bill]] दबाएँ। वह लिस्ट में रद्द दिखता है, और उसका नंबर दोबारा नहीं आता।',
      'અહીં બિલ ખોલો અને [[Cancel bill]] દબાવો. તે યાદીમાં રદ દેખાય છે, અને તેનો નંબર ફરી આવતો નથી.',
    ],
  },
  {
    all: [
      'wrong|mistake|galat|galti|edit|correct|sudhar|sudhaar|गलत|गलती|सुधार|एडिट|ખોટું|ખોટો|ખોટા|ભૂલ|સુધાર',
      BILL,
    ],
    not: 'supplier|purchase|number|gstin|shop|logo|name|naam|address|design|format|rate|gst|tax|price|सप्लायर|खरीद|नंबर|नाम|पता|सप्लायर|સપ્લાયર|ખરીદી|નંબર|નામ|સરનામું',
    trades: 'all',
    to: ['invoices'],
    say: [
      'Open the bill here and press [[Edit]]. Its number stays. Where that is no longer possible, the bill says why, and you make a credit note.',
      'Yahan bill kholein aur [[Edit]] dabayein. Number wahi rehta hai. Jab yeh mumkin na ho, to bill khud batata hai kyun, aur aap credit note banate hain.',
      'यहाँ बिल खोलें और [[Edit]] दबाएँ। नंबर वही रहता है। जब यह न हो सके, तो बिल खुद बताता है क्यों, और आप क्रेडिट नोट बनाते हैं।',
      'અહીં બિલ ખોલો અને [[Edit]] દબાવો. નંબર એ જ રહે છે. જ્યારે એ ન થઈ શકે, ત્યારે બિલ જાતે કહે છે કેમ, અને તમે ક્રેડિટ નોટ બનાવો.',
    ],
  },
  {
    all: ['whatsapp|वॉट्सऐप|व्हाट्सएप|व्हाट्सऐप|વોટ્સએપ|વોટ્સઍપ|વૉટ્સઍપ', BILL, ASKS],
    not: 'automatic|auto|number|apne aap|ऑटो|अपने आप|ઓટો|જાતે',
    trades: 'all',
    to: ['invoices'],
    say: [
      'Open the bill here. On its preview, press [[WhatsApp]].',
      'Yahan bill kholein. Uske preview par [[WhatsApp]] dabayein.',
      'यहाँ बिल खोलें। उसके प्रीव्यू पर [[WhatsApp]] दबाएँ।',
      'અહીં બિલ ખોલો. તેના પ્રીવ્યૂ પર [[WhatsApp]] દબાવો.',
    ],
  },
  {
    all: ['printer|print|printing|प्रिंटर|प्रिंट|પ્રિન્ટર|પ્રિન્ટ', NOT_WORKING],
    not: 'mrp|salesman|logo|review|chahiye|want|चाहिए|જોઈતું',
    trades: 'all',
    to: ['devices'],
    say: [
      'Switch the printer on, keep the phone close, and press [[Print a test slip]] here. If nothing comes, pair the printer again in the Bluetooth settings of the phone.',
      'Printer chalu karein, phone paas rakhein, aur yahan [[Print a test slip]] dabayein. Kuch na aaye to phone ki Bluetooth setting mein printer dobara jodein.',
      'प्रिंटर चालू करें, फ़ोन पास रखें, और यहाँ [[Print a test slip]] दबाएँ। कुछ न आए तो फ़ोन की ब्लूटूथ सेटिंग में प्रिंटर दोबारा जोड़ें।',
      'પ્રિન્ટર ચાલુ કરો, ફોન પાસે રાખો, અને અહીં [[Print a test slip]] દબાવો. કંઈ ન આવે તો ફોનની બ્લૂટૂથ સેટિંગમાં પ્રિન્ટર ફરી જોડો.',
    ],
  },
  {
    all: [
      'width|half|aadha|आधा|अधूरा|અડધું|58|80|58mm|80mm|inch|cut|kat|chauda|चौड़ा|इंच|कट|ઇંચ|પહોળા|કપા',
      'print|printer|printing|slip|paper|roll|parchi|प्रिंट|पर्ची|कागज|रोल|પ્રિન્ટ|સ્લિપ|કાગળ|રોલ',
    ],
    trades: 'all',
    to: ['devices'],
    say: [
      'Choose the [[Paper width]] here, then print a test slip.',
      'Yahan [[Paper width]] chunein, phir test slip print karein.',
      'यहाँ [[Paper width]] चुनें, फिर टेस्ट पर्ची छापें।',
      'અહીં [[Paper width]] પસંદ કરો, પછી ટેસ્ટ સ્લિપ છાપો.',
    ],
  },
]

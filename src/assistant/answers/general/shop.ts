/*
 * Holds the guide's answers about using the app itself: what it can do, lost or additional phones,
 * passwords, help, signing out and what staff may see. As plain data, a topic sets groups of words
 * in several languages against an answer in four texts. Groups in `all` describe the question, and
 * `not` lists words that give the same phrase another meaning. One list of words for phones is
 * shared, and it draws a topic in at some places and shuts it out at another.
 */
import type { GuideTopic } from '#/assistant/rules/guideTopic'
import { ASKS } from './asked'

const PHONE = 'phone|mobile|tablet|device|फोन|मोबाइल|ફોન|મોબાઇલ|ટેબ્લેટ'

/**
 * The first topic has whole phrases as its only group and no `to`, because its answer is complete
 * without a screen. Further down, `not` settles words with two uses: "lost" also goes with
 * passwords and stock, and "2" beside "phone" may be about a customer's second number. In the help
 * topic "complaint" stands in both groups, so that single word is enough for both, as it is in
 * Hindi and Gujarati. "my phone got stolen" has "stolen" and "phone", one from each group of the
 * second topic, and leads to devices.
 */
export const SHOP_TOPICS: readonly GuideTopic[] = [
  {
    all: [
      'what can you do|what can i ask|what do you do|who are you|kya kar sakte ho|kya kar sakte hain|tum kya|tum kaun|aap kaun|क्या कर सकते हो|क्या कर सकते हैं|तुम कौन|आप कौन|શું કરી શકો|તમે કોણ',
    ],
    trades: 'all',
    say: [
      'Ask me where something is, or tell me what to do, such as “2 kilo sugar for Gita, on credit”. I fill it in, and nothing is saved before you press Save.',
      'Poochhiye ki koi cheez kahan hai, ya boliye kya karna hai, jaise “do kilo cheeni Gita ko, udhaar”. Main bhar deta hoon, aur aapke Save dabane se pehle kuch save nahi hota.',
      'पूछिए कि कोई चीज़ कहाँ है, या बोलिए क्या करना है, जैसे “दो किलो चीनी गीता को, उधार”। मैं भर देता हूँ, और आपके सेव दबाने से पहले कुछ सेव नहीं होता।',
      'પૂછો કે કોઈ વસ્તુ ક્યાં છે, અથવા કહો શું કરવું છે, જેમ કે “બે કિલો ખાંડ ગીતાને, ઉધાર”. હું ભરી દઉં છું, અને તમે સેવ દબાવો તે પહેલાં કંઈ સેવ થતું નથી.',
    ],
  },
  {
    all: [
      'new phone|new mobile|naya phone|naya mobile|नया फोन|नया मोबाइल|નવો ફોન|નવો મોબાઇલ|saved|stored|save hota|सेव होता|સેવ થાય|lost|broken|broke|stolen|break|safe|kho|gum|toot|tut|chori|secure|surakshit|खो|गुम|टूट|चोरी|सुरक्षित|सेफ|ખોવા|તૂટ|ચોરી|સલામત|સુરક્ષિત',
      `${PHONE}|data|डेटा|ડેટા`,
    ],
    not: 'password|item|stock|maal|पासवर्ड|माल|स्टॉक|પાસવર્ડ|માલ|સ્ટોક',
    trades: 'all',
    to: ['devices'],
    say: [
      'Everything that was sent is safe on the server: sign in on another phone and it is all there. A lost phone is signed out here.',
      'Jo bheja ja chuka hai woh server par safe hai: doosre phone mein sign in karein, sab wahin milega. Khoye hue phone ko yahan se sign out karein.',
      'जो भेजा जा चुका है वह सर्वर पर सुरक्षित है: दूसरे फ़ोन में साइन इन करें, सब वहीं मिलेगा। खोए हुए फ़ोन को यहाँ से साइन आउट करें।',
      'જે મોકલાઈ ગયું છે તે સર્વર પર સલામત છે: બીજા ફોનમાં સાઇન ઇન કરો, બધું ત્યાં મળશે. ખોવાયેલા ફોનને અહીંથી સાઇન આઉટ કરો.',
    ],
  },
  {
    all: [
      'do phone|do mobile|two|2|three|3|another|second|both|dusre|doosre|dono|दो|दूसरे|दोनों|બે|બીજા|બંને',
      `${PHONE}|computer|laptop|कंप्यूटर|लैपटॉप|કમ્પ્યુટર|લેપટોપ`,
    ],
    not: 'number|supplier|customer|नंबर|ग्राहक|નંબર|ગ્રાહક',
    trades: 'all',
    to: ['devices'],
    say: [
      'Yes, several phones can bill at the same time: sign in on each. Each gives its own numbers while it is offline, so no two bills share one.',
      'Haan, kai phone ek saath bill bana sakte hain: har ek mein sign in karein. Offline mein har phone apne number deta hai, isliye do bill ka number ek nahi hota.',
      'हाँ, कई फ़ोन एक साथ बिल बना सकते हैं: हर एक में साइन इन करें। ऑफ़लाइन में हर फ़ोन अपने नंबर देता है, इसलिए दो बिल का नंबर एक नहीं होता।',
      'હા, ઘણા ફોન એકસાથે બિલ બનાવી શકે છે: દરેકમાં સાઇન ઇન કરો. ઑફલાઇનમાં દરેક ફોન પોતાના નંબર આપે છે, એટલે બે બિલનો નંબર એક થતો નથી.',
    ],
  },
  {
    all: [
      'password|पासवर्ड|પાસવર્ડ',
      'forgot|forget|forgotten|lost|bhul|bhool|reset|yaad|भूल|याद|रीसेट|ભૂલ|યાદ|રીસેટ',
    ],
    trades: 'all',
    to: ['password'],
    say: [
      'Press [[Get a code by email]] here: with that code you choose a new one. If you are signed out, [[Forgot password?]] lets you in with a code first.',
      'Yahan [[Get a code by email]] dabayein: us code se naya password chunein. Sign out ho gaye hain to pehle [[Forgot password?]] se code ke saath sign in karein.',
      'यहाँ [[Get a code by email]] दबाएँ: उस कोड से नया पासवर्ड चुनें। साइन आउट हो गए हैं तो पहले [[Forgot password?]] से कोड के साथ साइन इन करें।',
      'અહીં [[Get a code by email]] દબાવો: એ કોડથી નવો પાસવર્ડ પસંદ કરો. સાઇન આઉટ થઈ ગયા હો તો પહેલાં [[Forgot password?]] થી કોડ સાથે સાઇન ઇન કરો.',
    ],
  },
  {
    all: [
      'help|support|customer care|complaint|madad|shikayat|मदद|शिकायत|कस्टमर केयर|મદદ|ફરિયાદ|કસ્ટમર કેર',
      'number|call|contact|phone|talk|baat|care|complaint|complain|shikayat|chat|who|नंबर|बात|फोन|केयर|शिकायत|વાત|નંબર|ફોન|કેર|ફરિયાદ|કોલ',
    ],
    trades: 'all',
    to: ['help'],
    need: true,
    say: [
      'Here are answers to common questions, and you can write to us or call.',
      'Yahan aam sawalon ke jawab hain, aur aap humein likh sakte hain ya phone kar sakte hain.',
      'यहाँ आम सवालों के जवाब हैं, और आप हमें लिख सकते हैं या फ़ोन कर सकते हैं।',
      'અહીં સામાન્ય સવાલોના જવાબ છે, અને તમે અમને લખી શકો કે ફોન કરી શકો.',
    ],
  },
  {
    all: [
      'logout|log out|signout|sign out|लॉगआउट|लॉग आउट|साइन आउट|લોગઆઉટ|લૉગઆઉટ|લૉગ આઉટ|સાઇન આઉટ',
      ASKS,
    ],
    not: PHONE,
    trades: 'all',
    to: ['account'],
    say: [
      'At the end of this menu, under Settings, press [[Sign out]].',
      'Is menu ke ant mein [[Sign out]] dabayein.',
      'इस मेनू के आखिर में [[Sign out]] दबाएँ।',
      'આ મેનુના અંતે [[Sign out]] દબાવો.',
    ],
  },
  {
    all: [
      'staff|employee|cashier|salesman|naukar|karmchari|worker|स्टाफ|कर्मचारी|नौकर|कैशियर|સ્ટાફ|કર્મચારી|કેશિયર|નોકર',
      'see|stop|limit|hide|allow|restrict|permission|dikhe|dikhana|dekh|chhupa|chupa|rok|रोक|छुपा|छिपा|देख|दिख|अनुमति|રોક|છુપાવ|જોઈ|જુએ|દેખા|પરવાનગી',
    ],
    not: 'attendance|salary|notification|alert|हाजिरी|तनख्वाह|હાજરી|પગાર',
    trades: 'all',
    to: ['team'],
    need: true,
    say: [
      'Open the person here and choose their role: it decides what they see and what they may do.',
      'Yahan us vyakti ko kholein aur role chunein: usi se tay hota hai ki woh kya dekhega aur kya karega.',
      'यहाँ उस व्यक्ति को खोलें और रोल चुनें: उसी से तय होता है कि वह क्या देखेगा और क्या करेगा।',
      'અહીં તે વ્યક્તિને ખોલો અને રોલ પસંદ કરો: તેનાથી નક્કી થાય છે કે તે શું જોશે અને શું કરશે.',
    ],
  },
]

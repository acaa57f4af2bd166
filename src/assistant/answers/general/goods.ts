/*
 * Holds ready answers about stock, prices, returns and deleted entries, as data in the same shape
 * as the topics on bills. Groups in all describe the question, not keeps out its near neighbours,
 * to names the screens, and say holds the answer in English, Latin-letter Hindi, Hindi and
 * Gujarati. Several topics share words such as stock, return and item, so they are kept apart
 * mainly by their not lists. A word added to one topic should be checked against the others.
 */
import type { GuideTopic } from '#/assistant/rules/guideTopic'
import { AMOUNT, ASKS } from './asked'

/**
 * Goes whole into the topics on arrived goods, low stock and negative stock, so a word added here
 * widens all three. The topic on how much is left has its own shorter list without item, as an
 * amount beside "item" need not be a question about stock.
 */
const STOCK = 'stock|maal|saman|item|items|स्टॉक|माल|सामान|आइटम|સ્ટોક|માલ|આઇટમ|સામાન'

/**
 * The exclusions divide similar questions. "How much stock came" has how, stock and came, and
 * would fit the topic on arrived goods, but "how much" is in AMOUNT and rules it out; stock and
 * "how much" then fit the last topic. "How to return goods to supplier" has the words of a
 * customer's return too, yet supplier excludes that one and leaves the topic that leads to
 * purchases, not creditNotes. "How to change gst rate" is kept from the price topic by gst. In the
 * topic on deleted things, "galti se" satisfies both groups by itself, through galti and the whole
 * phrase.
 */
export const GOODS_TOPICS: readonly GuideTopic[] = [
  {
    all: [
      STOCK,
      'aaya|aya|arrived|came|bought|kharida|kharidi|आया|खरीदा|खरीदी|આવ્યો|આવ્યું|ખરીદ્યો|ખરીદ્યું',
      ASKS,
    ],
    not: `${AMOUNT}|customer|grahak|return|wapas|vapas|ग्राहक|वापस|ગ્રાહક|પાછ|પરત`,
    trades: 'all',
    to: ['newPurchaseBill', 'stockPro'],
    need: true,
    say: [
      'Enter the supplier’s bill here, save it and press [[Take into stock]].',
      'Supplier ka bill yahan daalein, save karein aur [[Take into stock]] dabayein.',
      'सप्लायर का बिल यहाँ डालें, सेव करें और [[Take into stock]] दबाएँ।',
      'સપ્લાયરનું બિલ અહીં નાખો, સેવ કરો અને [[Take into stock]] દબાવો.',
    ],
  },
  {
    all: [
      'price|rate|bhav|bhaav|daam|dam|kimat|keemat|दाम|भाव|कीमत|रेट|ભાવ|કિંમત',
      'change|badal|badlu|badle|badlo|edit|increase|badha|बदल|बढ़ा|બદલ|વધાર',
      ASKS,
    ],
    not: 'gst|tax|metal|gold|silver|sona|sone|chandi|all|many|sab|sabhi|ek sath|ek saath|room|delivery|milk|doodh|customer|जीएसटी|टैक्स|सोना|सोने|चांदी|सब|सभी|एक साथ|कमरा|दूध|ग्राहक|જીએસટી|ટેક્સ|સોના|સોનું|ચાંદી|બધા|બધી|એકસાથે|રૂમ|દૂધ|ગ્રાહક',
    trades: 'all',
    to: ['items'],
    need: true,
    say: [
      'Open the item here and change its price. Bills that are already made stay as they are.',
      'Yahan item kholein aur uska daam badlein. Bane hue bill waise hi rehte hain.',
      'यहाँ आइटम खोलें और उसका दाम बदलें। बने हुए बिल वैसे ही रहते हैं।',
      'અહીં આઇટમ ખોલો અને તેનો ભાવ બદલો. બનેલાં બિલ એમ જ રહે છે.',
    ],
  },
  {
    all: [
      'delete|deleted|galti|hat|hata|mistake|डिलीट|हट|हटा|गलती|ડિલીટ|કાઢી|ભૂલ',
      'wapas|vapas|back|recover|restore|undo|galti se|by mistake|वापस|गलती से|પાછ|ભૂલથી',
    ],
    not: 'business|account|shop|dukan|बिजनेस|दुकान|अकाउंट|બિઝનેસ|દુકાન|એકાઉન્ટ',
    trades: 'all',
    to: ['recycleBin'],
    need: true,
    say: [
      'What was deleted is kept here. Press [[Restore]] beside it.',
      'Jo delete hua woh yahan rakha hai. Uske paas [[Restore]] dabayein.',
      'जो हटाया गया वह यहाँ रखा है। उसके पास [[Restore]] दबाएँ।',
      'જે કાઢી નાખ્યું તે અહીં રાખેલું છે. તેની પાસે [[Restore]] દબાવો.',
    ],
  },
  {
    all: [
      'return|returns|returned|wapas|vapas|waapas|lautaya|वापस|वापसी|लौटा|પાછ|પરત|રિટર્ન',
      'goods|customer|customers|grahak|item|maal|saman|ग्राहक|माल|सामान|आइटम|ગ્રાહક|માલ|વસ્તુ|સામાન|આઇટમ',
      `${ASKS}|karu|karna|करूं|करना|કરું|કરવું`,
    ],
    not: `${AMOUNT}|gst|gstr|filing|file|supplier|vendor|money|paisa|paise|deposit|जीएसटी|सप्लायर|पैसे|पैसा|જીએસટી|સપ્લાયર|પૈસા`,
    trades: 'all',
    to: ['creditNotes'],
    need: true,
    say: [
      'Make a credit note for the bill. The goods come back into stock, and you choose whether the money is paid back or kept for the next bill.',
      'Us bill ka credit note banayein. Maal stock mein wapas aata hai, aur aap chunte hain ki paisa lautana hai ya agle bill ke liye rakhna hai.',
      'उस बिल का क्रेडिट नोट बनाएँ। माल स्टॉक में वापस आता है, और आप चुनते हैं कि पैसा लौटाना है या अगले बिल के लिए रखना है।',
      'તે બિલની ક્રેડિટ નોટ બનાવો. માલ સ્ટોકમાં પાછો આવે છે, અને તમે પસંદ કરો કે પૈસા પાછા આપવા કે આગલા બિલ માટે રાખવા.',
    ],
  },
  {
    all: [
      'return|returns|wapas|vapas|waapas|credit note|वापस|वापसी|क्रेडिट नोट|પાછ|પરત|રિટર્ન|ક્રેડિટ નોટ',
      'supplier|vendor|vepari|company|सप्लायर|व्यापारी|कंपनी|સપ્લાયર|વેપારી|કંપની',
      ASKS,
    ],
    not: AMOUNT,
    trades: 'all',
    to: ['purchases'],
    need: true,
    say: [
      'Open the supplier’s bill here and press [[Return to supplier]].',
      'Yahan supplier ka bill kholein aur [[Return to supplier]] dabayein.',
      'यहाँ सप्लायर का बिल खोलें और [[Return to supplier]] दबाएँ।',
      'અહીં સપ્લાયરનું બિલ ખોલો અને [[Return to supplier]] દબાવો.',
    ],
  },
  {
    all: [
      'low|khatam|kam|less|finish|finishes|over|खत्म|कम|ઓછ|ખલાસ|પૂરો|પૂરું',
      STOCK,
      'alert|warn|warning|notify|tell|know|pata|bata|batao|message|सूचना|अलर्ट|चेतावनी|बता|पता|मैसेज|ખબર|સૂચના|જણાવ|મેસેજ',
    ],
    trades: 'all',
    to: ['items', 'inventory'],
    need: true,
    say: [
      'Open the item here and fill in [[Reorder level]]. When less is left, you are told.',
      'Yahan item kholein aur [[Reorder level]] bharein. Usse kam bachne par aapko pata chalta hai.',
      'यहाँ आइटम खोलें और [[Reorder level]] भरें। उससे कम बचने पर आपको पता चलता है।',
      'અહીં આઇટમ ખોલો અને [[Reorder level]] ભરો. તેનાથી ઓછું રહે ત્યારે તમને ખબર પડે છે.',
    ],
  },
  {
    all: ['minus|negative|less than zero|below zero|माइनस|नेगेटिव|માઇનસ|નેગેટિવ', STOCK],
    trades: 'all',
    to: ['stockPro', 'inventory'],
    need: true,
    say: [
      'More of it was sold than came in. Enter the purchase bill that is missing, or count the item and correct its stock here.',
      'Jitna aaya usse zyada bika hai. Jo kharid ka bill chhoot gaya woh daalein, ya item ginkar yahan stock theek karein.',
      'जितना आया उससे ज़्यादा बिका है। जो खरीद का बिल छूट गया वह डालें, या आइटम गिनकर यहाँ स्टॉक ठीक करें।',
      'જેટલું આવ્યું તેના કરતાં વધારે વેચાયું છે. જે ખરીદીનું બિલ રહી ગયું તે નાખો, અથવા આઇટમ ગણીને અહીં સ્ટોક સુધારો.',
    ],
  },
  {
    all: [
      'include|included|including|inclusive|incl|shamil|शामिल|समेत|સામેલ|સહિત',
      'gst|tax|जीएसटी|टैक्स|જીએસટી|ટેક્સ',
    ],
    trades: 'all',
    to: ['items'],
    need: true,
    say: [
      'Open the item here. It says whether its price includes GST, and you can change that.',
      'Yahan item kholein. Usmein likha hai ki daam mein GST shamil hai ya nahi, aur aap use badal sakte hain.',
      'यहाँ आइटम खोलें। उसमें लिखा है कि दाम में GST शामिल है या नहीं, और आप उसे बदल सकते हैं।',
      'અહીં આઇટમ ખોલો. તેમાં લખ્યું છે કે ભાવમાં GST સામેલ છે કે નહીં, અને તમે તે બદલી શકો છો.',
    ],
  },
  {
    all: ['stock|bacha|left|maal|स्टॉक|बचा|माल|સ્ટોક|બચ્યું|બચ્યો|માલ', AMOUNT],
    noAiOnly: true,
    trades: 'all',
    to: ['inventory', 'items'],
    need: true,
    say: [
      'What is in stock stands here, item by item.',
      'Kitna stock hai, yahan har item ke saath likha hai.',
      'कितना स्टॉक है, यहाँ हर आइटम के साथ लिखा है।',
      'કેટલો સ્ટોક છે, અહીં દરેક આઇટમ સાથે લખ્યું છે.',
    ],
  },
]

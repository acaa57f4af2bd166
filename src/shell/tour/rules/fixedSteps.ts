/*
 * Supplies the introductions that do not depend on a shop's sections. Those that read the same
 * everywhere are constants; the ones for voice billing, customers and the working assistant are
 * built on demand, because they quote an example or a word of the trade. Every builder accepts no
 * trade at all and then gives the general version under an id without a suffix. The order of a
 * tour is not decided here: tourFor picks the steps one by one and sets their places.
 */
import { partyFor, sayDoFor, sayFor } from '#/auth/setup/rules/tradeTexts'
import { nav, step, type TourStep } from './TourStep'

/**
 * A CSS selector list, which matches an element that carries either mark. The ask, askDo and
 * askHelp steps share it, so these three keep pointing at the same control when the selector
 * changes.
 */
const ASK = '.guide-fab, [data-tour="ask"]'

/** What the parts that every shop has say of themselves. */
export const FIXED_STEPS = {
  welcome: step(
    'welcome',
    undefined,
    'Namaste! I am Orvanta. Each of my parts will now introduce itself. It takes one minute.',
    'नमस्ते! मैं Orvanta हूँ। अब मेरा हर हिस्सा अपना परिचय देगा। बस एक मिनट लगेगा।',
    'નમસ્તે! હું Orvanta છું. હવે મારો દરેક ભાગ પોતાની ઓળખાણ આપશે. બસ એક મિનિટ લાગશે.',
  ),
  kpis: step(
    'kpis',
    '[data-tour="kpis"]',
    'I am your day at a glance: today’s sales, the money you are owed and the GST that is due. Every bill brings me up to date.',
    'मैं आपका पूरा दिन एक नज़र में हूँ: आज की बिक्री, बाज़ार में बाकी पैसा और देने वाला GST। हर बिल के साथ मैं बदल जाता हूँ।',
    'હું તમારો આખો દિવસ એક નજરમાં છું: આજનું વેચાણ, બજારમાં બાકી પૈસા અને ભરવાનો GST. દરેક બિલ સાથે હું બદલાઉં છું.',
  ),
  newInvoice: step(
    'newInvoice',
    '[data-tour="new-invoice"]',
    'I make your GST bills. Click me, pick the customer and add the items: I work out the tax.',
    'मैं आपके GST बिल बनाता हूँ। मुझ पर क्लिक करें, ग्राहक चुनें और आइटम जोड़ें: टैक्स मैं निकाल दूँगा।',
    'હું તમારાં GST બિલ બનાવું છું. મારા પર ક્લિક કરો, ગ્રાહક પસંદ કરો અને માલ ઉમેરો: ટેક્સ હું ગણી આપીશ.',
  ),
  gst: step(
    'gst',
    nav('gst'),
    'We are your GST returns, in the GST menu. We are made straight from your bills: you keep no other books for us.',
    'हम आपके GST रिटर्न हैं, GST मेनू में। हम सीधे आपके बिलों से बनते हैं: हमारे लिए अलग हिसाब नहीं रखना पड़ता।',
    'અમે તમારાં GST રિટર્ન છીએ, GST મેનુમાં. અમે સીધાં તમારાં બિલમાંથી બનીએ છીએ: અમારા માટે અલગ હિસાબ રાખવો પડતો નથી.',
  ),
  ask: step(
    'ask',
    ASK,
    'I am Ask, your guide, day and night. Type or speak in your own language, say ‘Where do I add my GST number?’, and I take you there and point at it.',
    'मैं ‘पूछें’ हूँ, दिन-रात आपका गाइड। अपनी भाषा में लिखें या बोलें, जैसे ‘GST नंबर कहाँ डालूँ?’, और मैं आपको वहाँ ले जाकर दिखा दूँगा।',
    'હું ‘પૂછો’ છું, દિવસ-રાત તમારો ગાઇડ. તમારી ભાષામાં લખો કે બોલો, જેમ કે ‘GST નંબર ક્યાં નાખું?’, અને હું તમને ત્યાં લઈ જઈને બતાવીશ.',
  ),
  askHelp: step(
    'askHelp',
    ASK,
    'Would you like to talk to a person? Tell me, and I bring you to Orvanta’s support on WhatsApp or by phone.',
    'किसी इंसान से बात करनी है? मुझे बताएँ, मैं आपको WhatsApp या फ़ोन पर Orvanta की सपोर्ट टीम से मिला दूँगा।',
    'કોઈ માણસ સાથે વાત કરવી છે? મને કહો, હું તમને WhatsApp કે ફોન પર Orvanta ની સપોર્ટ ટીમ સાથે જોડી આપીશ.',
  ),
  end: step(
    'end',
    undefined,
    'That was all of us. We work without internet too. Now let us make your first bill together.',
    'बस, हम सब इतने ही हैं। हम बिना इंटरनेट के भी चलते हैं। अब चलिए, आपका पहला बिल साथ में बनाते हैं।',
    'બસ, અમે બધા આટલા જ છીએ. અમે ઇન્ટરનેટ વગર પણ ચાલીએ છીએ. હવે ચાલો, તમારું પહેલું બિલ સાથે બનાવીએ.',
  ),
} as const

/**
 * Any string is accepted, not only the names in TOUR_TRADES. Null asks for the general wording.
 */
export type Trade = string | null

/**
 * Gives 'voice.services' for the trade 'services' and plain 'voice' for null. The suffix is needed
 * because allTourSteps keeps one step for each id: without it, the sentences of the different
 * trades would replace one another there.
 */
const idFor = (id: string, trade: Trade): string => (trade ? `${id}.${trade}` : id)

/** With the trade's own example; without a trade, a grocer's. */
export const voiceStep = (trade: Trade = null): TourStep =>
  step(
    idFor('voice', trade),
    '[data-tour="voice"]',
    `I am voice billing. Click me and say '${sayFor(trade, 'en')}'. I fill in the bill; you check it and save it.`,
    `मैं बोलकर बिल बनाता हूँ। मुझ पर क्लिक करें और कहें '${sayFor(trade, 'hi')}'। बिल मैं भर दूँगा; आप देखकर सेव करें।`,
    `હું બોલીને બિલ બનાવું છું. મારા પર ક્લિક કરો અને કહો '${sayFor(trade, 'gu')}'. બિલ હું ભરી દઈશ; તમે જોઈને સેવ કરો.`,
  )

/**
 * Names the people a shop deals with by the trade's own word, where it has one, and by the usual
 * word otherwise. The target is the same menu entry in both cases; only the id and the first word
 * of the sentence change. The id follows the trade that is passed and not the word that is found,
 * so tourFor first checks that the trade has a word and passes none if it has not.
 */
export const customersStep = (trade: Trade = null): TourStep => {
  // With a null trade the lookup is skipped. An empty or missing answer falls back to the usual
  // word, and this happens for each language by itself: a trade that has only an English word
  // would still read 'ग्राहक' in Hindi.
  const word = (lang: 'en' | 'hi' | 'gu', usual: string) =>
    (trade && partyFor(trade, lang)) || usual
  // The step helper expects the sentences in the order English, Hindi, Gujarati. All three are
  // plain strings, so the compiler would not notice a swap.
  return step(
    idFor('customers', trade),
    nav('customers'),
    `${word('en', 'Customers')}: that is us. We show who owes you how much, and one tap sends a polite reminder on WhatsApp.`,
    `${word('hi', 'ग्राहक')}: यही हम हैं। हम बताते हैं किस पर कितना बाकी है, और एक टैप में WhatsApp पर विनम्र याद दिला देते हैं।`,
    `${word('gu', 'ગ્રાહકો')}: એ જ અમે. અમે બતાવીએ છીએ કોની પાસે કેટલા બાકી છે, અને એક ટૅપમાં WhatsApp પર નમ્ર યાદ મોકલીએ છીએ.`,
  )
}

/**
 * Follows the plain ask step in a tour and points at the same control, now with a command to try.
 * The trade goes to sayDoFor even when it is null, so the choice of a general example lies there
 * and not here, unlike in customersStep, which guards its own lookup.
 */
export const askDoStep = (trade: Trade = null): TourStep =>
  step(
    idFor('askDo', trade),
    ASK,
    `I do the work as well. Say '${sayDoFor(trade, 'en')}' and I fill it in. Ask who owes you money, and I get the WhatsApp reminders ready. You always check, and you press Save or Send.`,
    `मैं काम भी कर देता हूँ। कहें '${sayDoFor(trade, 'hi')}' और मैं भर दूँगा। पूछें किस पर पैसा बाकी है, और मैं WhatsApp के रिमाइंडर तैयार कर दूँगा। जाँचते हमेशा आप हैं, और सेव या भेजें भी आप ही दबाते हैं।`,
    `હું કામ પણ કરી આપું છું. કહો '${sayDoFor(trade, 'gu')}' અને હું ભરી દઈશ. પૂછો કોની પાસે પૈસા બાકી છે, અને હું WhatsApp ના રિમાઇન્ડર તૈયાર કરીશ. તપાસો હંમેશા તમે, અને સેવ કે મોકલો પણ તમે જ દબાવો.`,
  )

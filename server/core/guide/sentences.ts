/*
 * Holds the fixed sentences of the guide and fills them in for one language. A caller names a
 * sentence by its key and passes the values in order; `sentence` picks the wording by the place
 * that PLACES gives the language and puts each value where its number stands. The numbers belong
 * to the values and not to their position in the text, so languages may order them differently:
 * `received` has {1} before {0} in English and after it in Hindi. When a sentence is changed, all
 * four wordings must keep the same meaning for each number, and the callers must pass values to
 * match.
 */
import type { GuideLang } from '#/assistant/rules/languages'

/** Each in English, in Hindi as people type it, in Hindi and in Gujarati: an answer speaks as it was asked. */
const SENTENCES = {
  check: [
    'Check this, then save.',
    'Ise dekh lijiye, phir save kijiye.',
    'इसे देख लें, फिर सेव करें।',
    'આ જોઈ લો, પછી સેવ કરો.',
  ],
  billFor: ['A bill for {0}.', '{0} ka bill.', '{0} का बिल।', '{0} નું બિલ.'],
  atDesk: [
    'Is it part of {0}? Then bill it there, not here.',
    'Yeh {0} ka hai? Toh bill wahin banaiye, yahan nahi.',
    'यह {0} का है? तो बिल वहीं बनाएं, यहाँ नहीं।',
    'આ {0} નું છે? તો બિલ ત્યાં જ બનાવો, અહીં નહીં.',
  ],
  quotationFor: [
    'A quotation for {0}.',
    '{0} ke liye quotation.',
    '{0} के लिए कोटेशन।',
    '{0} માટે કોટેશન.',
  ],
  boughtFrom: ['Bought from {0}.', '{0} se kharida.', '{0} से खरीदा।', '{0} પાસેથી ખરીદ્યું.'],
  received: [
    '₹{1} received from {0}.',
    '{0} se ₹{1} mile.',
    '{0} से ₹{1} मिले।',
    '{0} પાસેથી ₹{1} મળ્યા.',
  ],
  paid: ['₹{1} paid to {0}.', '{0} ko ₹{1} diye.', '{0} को ₹{1} दिए।', '{0} ને ₹{1} આપ્યા.'],
  whichParty: [
    'More than one fits "{0}": {1}. Which one?',
    '"{0}" ek se zyada hain: {1}. Kaun sa?',
    '"{0}" एक से ज़्यादा हैं: {1}। कौन सा?',
    '"{0}" એક કરતાં વધુ છે: {1}. કયું?',
  ],
  noParty: [
    '"{0}" is not in your list. Pick the right name, or add it first.',
    '"{0}" aapki list mein nahi hai. Sahi naam chuniye, ya pehle jodiye.',
    '"{0}" आपकी लिस्ट में नहीं है। सही नाम चुनें, या पहले जोड़ें।',
    '"{0}" તમારી યાદીમાં નથી. સાચું નામ પસંદ કરો, અથવા પહેલાં ઉમેરો.',
  ],
  noItem: [
    '"{0}" is not among your items.',
    '"{0}" aapke items mein nahi hai.',
    '"{0}" आपके आइटम में नहीं है।',
    '"{0}" તમારી આઇટમમાં નથી.',
  ],
  whoseKhata: ['On whose account?', 'Kiske khate mein?', 'किसके खाते में?', 'કોના ખાતામાં?'],
  sayWho: ['Who is it for?', 'Kiske liye?', 'किसके लिए?', 'કોના માટે?'],
  sayWhat: ['Which item?', 'Kaun sa item?', 'कौन सा आइटम?', 'કઈ આઇટમ?'],
  sayAmount: ['How much?', 'Kitna?', 'कितना?', 'કેટલું?'],
  inOrOut: [
    'Did it come in, or go out?',
    'Maal aaya, ya gaya?',
    'माल आया, या गया?',
    'માલ આવ્યો, કે ગયો?',
  ],
  sayMissing: ['Still missing: {0}.', 'Yeh bhi boliye: {0}.', 'यह भी बोलें: {0}।', 'આ પણ બોલો: {0}.'],
  sayName: ['What is the name?', 'Naam kya hai?', 'नाम क्या है?', 'નામ શું છે?'],
  sayChange: [
    'What should change, and to what?',
    'Kya badalna hai, aur kya likhna hai?',
    'क्या बदलना है, और क्या लिखना है?',
    'શું બદલવું છે, અને શું લખવું છે?',
  ],
  newPrice: [
    'What is the new price of {0}? It is ₹{1} now.',
    '{0} ka naya daam kya hai? Abhi ₹{1} hai.',
    '{0} का नया दाम क्या है? अभी ₹{1} है।',
    '{0} નો નવો ભાવ શું છે? હમણાં ₹{1} છે.',
  ],
  priceOrCount: [
    'Is {1} the new price of {0}, or a quantity? Say "{0} price {1}" or "sell {1} {0}".',
    '{1} {0} ka naya daam hai, ya kitna bechna hai? Boliye "{0} ka daam {1}" ya "{1} {0} becho".',
    '{1} {0} का नया दाम है, या कितना बेचना है? बोलें "{0} का दाम {1}" या "{1} {0} बेचो"।',
    '{1} {0} નો નવો ભાવ છે, કે કેટલું વેચવું છે? બોલો "{0} નો ભાવ {1}" અથવા "{1} {0} વેચો".',
  ],
  priceOrStock: [
    'The price of {0}, or its stock? Say it with the word "price" or "stock".',
    '{0} ka daam, ya stock? "Daam" ya "stock" bhi boliye.',
    '{0} का दाम, या स्टॉक? "दाम" या "स्टॉक" भी बोलें।',
    '{0} નો ભાવ, કે સ્ટોક? "ભાવ" અથવા "સ્ટોક" પણ બોલો.',
  ],
  paidOrSold: [
    'Did {0} pay ₹{1}? Say "{0} paid {1}". For goods on credit, say what was sold.',
    '{0} ne ₹{1} diye? Boliye "{0} ne {1} diye". Udhaar maal ke liye boliye kya diya.',
    '{0} ने ₹{1} दिए? बोलें "{0} ने {1} दिए"। उधार माल के लिए बोलें क्या दिया।',
    '{0} એ ₹{1} આપ્યા? બોલો "{0} એ {1} આપ્યા". ઉધાર માલ માટે બોલો શું આપ્યું.',
  ],
  forWhom: [
    'Into whose account do the ₹{2} go: {0}, or {1}?',
    '₹{2} kiske khate mein: {0}, ya {1}?',
    '₹{2} किसके खाते में: {0}, या {1}?',
    '₹{2} કોના ખાતામાં: {0}, કે {1}?',
  ],
  toBuyer: [
    'You gave {0} ₹{1}: an expense, or money given back?',
    'Aapne {0} ko ₹{1} diye: kharcha, ya paise wapas?',
    'आपने {0} को ₹{1} दिए: खर्च, या पैसे वापस?',
    'તમે {0} ને ₹{1} આપ્યા: ખર્ચ, કે પૈસા પાછા?',
  ],
  youPaid: [
    'Did you pay {0} ₹{1}? Say "paid {0} {1}".',
    'Aapne {0} ko ₹{1} diye? Boliye "{0} ko {1} diye".',
    'आपने {0} को ₹{1} दिए? बोलें "{0} को {1} दिए"।',
    'તમે {0} ને ₹{1} આપ્યા? બોલો "{0} ને {1} આપ્યા".',
  ],
  sayNumber: [
    'Which one? Say its number.',
    'Kaun sa? Number boliye.',
    'कौन सा? नंबर बोलें।',
    'કયું? નંબર બોલો.',
  ],
  oneByOne: [
    'Those are two. Which one first? Say the other after it.',
    'Yeh do kaam hain. Pehle kaun sa? Doosra uske baad phir boliye.',
    'ये दो काम हैं। पहले कौन सा? दूसरा उसके बाद फिर बोलें।',
    'આ બે કામ છે. પહેલાં કયું? બીજું એના પછી ફરી બોલો.',
  ],
  unread: [
    'What does "{0}" mean here? Say it in other words, or open the card and look.',
    'Yahan "{0}" ka kya matlab hai? Doosre shabdon mein kahiye, ya card kholkar dekhiye.',
    'यहाँ "{0}" का क्या मतलब है? दूसरे शब्दों में कहें, या कार्ड खोलकर देखें।',
    'અહીં "{0}" નો શું અર્થ છે? બીજા શબ્દોમાં કહો, અથવા કાર્ડ ખોલીને જુઓ.',
  ],
  sayWhich: ['Which one?', 'Kaun sa?', 'कौन सा?', 'કયું?'],
  nothingWritten: [
    '{0}: nothing is written yet.',
    '{0}: abhi kuch nahi likha.',
    '{0}: अभी कुछ नहीं लिखा।',
    '{0}: હજી કંઈ લખ્યું નથી.',
  ],
  bookedOnly: [
    '{0}: {1} booked. How many you have is not written.',
    '{0}: {1} book hain. Kul kitne hain, yeh nahi likha.',
    '{0}: {1} बुक हैं। कुल कितने हैं, यह नहीं लिखा।',
    '{0}: {1} બુક છે. કુલ કેટલા છે, તે લખ્યું નથી.',
  ],
  nothingThere: [
    'Nothing like that was found.',
    'Aisa kuch nahi mila.',
    'ऐसा कुछ नहीं मिला।',
    'એવું કંઈ મળ્યું નહીં.',
  ],
  noDocument: ['{0} was not found.', '{0} nahi mila.', '{0} नहीं मिला।', '{0} મળ્યું નહીં.'],
  unusualMoney: [
    '{0}: ₹{1} is far from the usual ₹{2}. Check it before you save.',
    '{0}: ₹{1} hamesha ke ₹{2} se bahut alag hai. Save se pehle dekh lijiye.',
    '{0}: ₹{1} हमेशा के ₹{2} से बहुत अलग है। सेव करने से पहले देख लें।',
    '{0}: ₹{1} હંમેશના ₹{2} કરતાં બહુ અલગ છે. સેવ કરતાં પહેલાં જોઈ લો.',
  ],
  existsAlready: [
    '{0} is already in your list. Save only if this is another one.',
    '{0} pehle se list mein hai. Doosra ho tabhi save kijiye.',
    '{0} पहले से लिस्ट में है। दूसरा हो तभी सेव करें।',
    '{0} પહેલેથી યાદીમાં છે. બીજું હોય તો જ સેવ કરો.',
  ],
  inUse: [
    '{0} is on {1} bills: it will be hidden, not erased.',
    '{0} {1} bill par hai: woh chhup jayega, mitega nahi.',
    '{0} {1} बिल पर है: वह छिप जाएगा, मिटेगा नहीं।',
    '{0} {1} બિલ પર છે: એ છુપાઈ જશે, ભૂંસાશે નહીં.',
  ],
  owes: [
    '{0} owes you ₹{1}.',
    '{0} se ₹{1} lene hain.',
    '{0} से ₹{1} लेने हैं।',
    '{0} પાસેથી ₹{1} લેવાના છે.',
  ],
  owesNothing: [
    '{0} owes you nothing.',
    '{0} se kuch lena nahi hai.',
    '{0} से कुछ लेना नहीं है।',
    '{0} પાસેથી કંઈ લેવાનું નથી.',
  ],
  youOwe: [
    'You owe {0} ₹{1}.',
    '{0} ko ₹{1} dene hain.',
    '{0} को ₹{1} देने हैं।',
    '{0} ને ₹{1} આપવાના છે.',
  ],
  youOweNothing: [
    'You owe {0} nothing.',
    '{0} ko kuch dena nahi hai.',
    '{0} को कुछ देना नहीं है।',
    '{0} ને કંઈ આપવાનું નથી.',
  ],
  soldToday: [
    'Sold today: ₹{0}. Bills: {1}.',
    'Aaj ki bikri: ₹{0}, {1} bill.',
    'आज की बिक्री: ₹{0}, {1} बिल।',
    'આજનું વેચાણ: ₹{0}, {1} બિલ.',
  ],
  soldThisMonth: [
    'Sold this month: ₹{0}.',
    'Is mahine ki bikri: ₹{0}.',
    'इस महीने की बिक्री: ₹{0}।',
    'આ મહિનાનું વેચાણ: ₹{0}.',
  ],
  soldThen: [
    'Sold from {1} to {2}: ₹{0}.',
    '{1} se {2} tak ki bikri: ₹{0}.',
    '{1} से {2} तक की बिक्री: ₹{0}।',
    '{1} થી {2} સુધીનું વેચાણ: ₹{0}.',
  ],
  soldOn: ['Sold on {1}: ₹{0}.', '{1} ki bikri: ₹{0}.', '{1} की बिक्री: ₹{0}।', '{1} નું વેચાણ: ₹{0}.'],
  costUnknown: [
    '{0} sold line(s) have no purchase price, so their whole sale shows as profit.',
    '{0} biki lines ka khareed daam nahi hai, isliye unki poori bikri munafe mein dikhti hai.',
    '{0} बिकी लाइनों का खरीद दाम नहीं है, इसलिए उनकी पूरी बिक्री मुनाफे में दिखती है।',
    'વેચેલી {0} લાઇનનો ખરીદ ભાવ નથી, એટલે તેનું આખું વેચાણ નફામાં દેખાય છે.',
  ],
  gstLate: [
    '₹{0} for {1}, due {2}, not entered as paid',
    '{1} ka ₹{0}, aakhri tareekh {2} thi, bhara hua nahi likha',
    '{1} का ₹{0}, आखिरी तारीख {2} थी, भरा हुआ दर्ज नहीं है',
    '{1} નો ₹{0}, છેલ્લી તારીખ {2} હતી, ભરેલો નોંધાયો નથી',
  ],
  gstDue: [
    '₹{0} for {1}, due {2}',
    '{1} ka ₹{0}, aakhri tareekh {2}',
    '{1} का ₹{0}, आखिरी तारीख {2}',
    '{1} નો ₹{0}, છેલ્લી તારીખ {2}',
  ],
  gstSoFar: [
    '₹{0} for {1} so far',
    '{1} ka ab tak ₹{0}',
    '{1} का अब तक ₹{0}',
    '{1} નો અત્યાર સુધી ₹{0}',
  ],
  toCollect: [
    'You have ₹{0} to collect. Customers: {1}.',
    'Kul ₹{0} lene hain. Grahak: {1}.',
    'कुल ₹{0} लेने हैं। ग्राहक: {1}।',
    'કુલ ₹{0} લેવાના છે. ગ્રાહક: {1}.',
  ],
  toPay: [
    'You have ₹{0} to pay. Suppliers: {1}.',
    'Kul ₹{0} dene hain. Supplier: {1}.',
    'कुल ₹{0} देने हैं। सप्लायर: {1}।',
    'કુલ ₹{0} આપવાના છે. સપ્લાયર: {1}.',
  ],
  hireToPay: [
    'Lorry hire still to pay: ₹{0}. {1}.',
    'Gaadi bhaade ke ₹{0} dene hain. {1}.',
    'गाड़ी भाड़े के ₹{0} देने हैं। {1}।',
    'ગાડી ભાડાના ₹{0} આપવાના છે. {1}.',
  ],
  vendorsToPay: [
    'Vendors of your bookings still get ₹{0}. {1}.',
    'Booking ke vendors ko ₹{0} dene hain. {1}.',
    'बुकिंग के वेंडरों को ₹{0} देने हैं। {1}।',
    'બુકિંગના વેન્ડરોને ₹{0} આપવાના છે. {1}.',
  ],
  nothingToPay: [
    'You owe your suppliers nothing.',
    'Kisi supplier ko kuch dena nahi hai.',
    'किसी सप्लायर को कुछ देना नहीं है।',
    'કોઈ સપ્લાયરને કંઈ આપવાનું નથી.',
  ],
  nobodyOwes: [
    'Nobody owes you money.',
    'Kisi se kuch lena nahi hai.',
    'किसी से कुछ लेना नहीं है।',
    'કોઈની પાસેથી કંઈ લેવાનું નથી.',
  ],
  litres: ['{0} litres', '{0} litre', '{0} लीटर', '{0} લિટર'],
  bags: ['{0} bags', '{0} bori', '{0} बोरी', '{0} બોરી'],
  loanOf: ['Loan ₹{0}', 'Loan ₹{0}', 'लोन ₹{0}', 'લોન ₹{0}'],
  inStock: [
    '{1} of {0} in stock.',
    '{0}: {1} stock mein hai.',
    '{0}: {1} स्टॉक में है।',
    '{0}: {1} સ્ટોકમાં છે.',
  ],
  whichMeant: [
    'What do you want: {0}, or {1}?',
    'Kya karna hai: {0}, ya {1}?',
    'क्या करना है: {0}, या {1}?',
    'શું કરવું છે: {0}, કે {1}?',
  ],
  sayMore: [
    'What shall I do with that? Say a little more.',
    'Iska kya karna hai? Thoda aur boliye.',
    'इसका क्या करना है? थोड़ा और बोलें।',
    'આનું શું કરવું છે? થોડું વધુ બોલો.',
  ],
  notAllowed: [
    'Your role does not allow this. Ask the shop owner.',
    'Aapke role mein yeh nahi hai. Dukan ke maalik se kahiye.',
    'आपके रोल में यह नहीं है। दुकान के मालिक से कहें।',
    'તમારા રોલમાં આ નથી. દુકાનના માલિકને કહો.',
  ],
  notHere: [
    'This cannot be done from here yet.',
    'Yeh abhi yahan se nahi ho sakta.',
    'यह अभी यहाँ से नहीं हो सकता।',
    'આ હજી અહીંથી થઈ શકતું નથી.',
  ],
  notUnderstood: [
    'I did not understand that. Say it in other words, for example "2 kilo sugar for Gita" or "how much does Gita owe?"',
    'Samajh nahi aaya. Doosre shabdon mein kahiye, jaise "Gita ko 2 kilo cheeni" ya "Gita ka kitna baaki?"',
    'समझ नहीं आया। दूसरे शब्दों में कहें, जैसे "गीता को 2 किलो चीनी" या "गीता का कितना बाकी?"',
    'સમજાયું નહીં. બીજા શબ્દોમાં કહો, જેમ કે "ગીતાને 2 કિલો ખાંડ" અથવા "ગીતાનું કેટલું બાકી?"',
  ],
  hereItIs: ['Here it is.', 'Yeh rahi jagah.', 'यह रही जगह।', 'આ રહી જગ્યા.'],
  remind: [
    'Press WhatsApp on each one you want to remind.',
    'Jisko yaad dilana hai, uske saamne WhatsApp dabaiye.',
    'जिसे याद दिलाना है, उसके सामने WhatsApp दबाएँ।',
    'જેને યાદ અપાવવું છે, એની સામે WhatsApp દબાવો.',
  ],
  shareBill: [
    'Here is the bill. Press WhatsApp to send it.',
    'Yeh raha bill. Bhejne ke liye WhatsApp dabaiye.',
    'यह रहा बिल। भेजने के लिए WhatsApp दबाएँ।',
    'આ રહ્યું બિલ. મોકલવા માટે WhatsApp દબાવો.',
  ],
  loginPhone: [
    'The number you sign in with is changed by yourself: open Menu, then your account. A code is sent to the new number.',
    'Login ka number aap khud badalte hain: Menu kholiye, phir apna account. Naye number par code aata hai.',
    'लॉगिन का नंबर आप खुद बदलते हैं: मेनू खोलें, फिर अपना अकाउंट। नए नंबर पर कोड आता है।',
    'લૉગિનનો નંબર તમે જાતે બદલો છો: મેનુ ખોલો, પછી તમારું એકાઉન્ટ. નવા નંબર પર કોડ આવે છે.',
  ],
} as const satisfies Record<string, readonly [string, string, string, string]>

/**
 * The keys stay exact names because the table is checked with `satisfies` and not given the type
 * Record<string, ...>, which would widen this to any string. A misspelt key therefore fails to
 * compile, and so does an entry without exactly four wordings.
 */
export type Sentence = keyof typeof SENTENCES

/** Where each language stands among the four. */
export const PLACES: Readonly<Record<GuideLang, number>> = { en: 0, hl: 1, hi: 2, gu: 3 }

/**
 * Values go in as `String` makes them, so a caller that wants grouped digits or rupees from paise
 * must format them first. A placeholder is one digit, which allows {0} to {9}, and one without a
 * value becomes empty text. All are filled in a single pass by a function, so braces or a "$"
 * inside a name are kept as they are. The minus sign is moved only afterwards, when the value
 * stands behind the rupee sign: `soldToday` with -500 first gives "₹-500" and then "-₹500". A
 * language without a place falls back to English.
 */
export const sentence = (lang: GuideLang, key: Sentence, ...values: (string | number)[]): string =>
  (SENTENCES[key][PLACES[lang]] ?? SENTENCES[key][0])
    .replace(/\{(\d)\}/g, (_, at) => String(values[Number(at)] ?? ''))
    // A voice leaves out a sign behind that of the rupee: more came back than was sold.
    .replaceAll('₹-', '-₹')

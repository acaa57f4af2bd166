/*
 * Gives the search its knowledge of words: bags for whole words, patterns for whole questions, and
 * SAME for words that share a meaning. The verb lists are not written out but made by forms, which
 * joins each root to the endings of its script. The constants are built once, from top to bottom,
 * when the module loads, so a helper or list of endings must stand above the lists made with it.
 * In search.ts, STOP drops words from the index and SAME adds others.
 */
import { bag, fold } from './words'

// What the words of a question mean to the search. The languages are English, Hindi and Gujarati, each in
// its own letters and in Latin ones.

export const WHERE = bag(`where find locate kahan kahaan kaha kahaa kidhar kyan kyaan konsi
  कहां कहा किधर ક્યાં ક્યા ક્યાંથી`)
/**
 * Takes spellings that differ in length, such as "kaha", "kahan" and "kahaan". The "n" of "kyan"
 * is required, because "kya" means "what" and not "where".
 */
export const WHERE_WORD = /^(?:kah+aa?n?|kidhar|kyaa?n)$/
/** How something is done is answered by the place where it is done. */
export const WHERE_TEXT = new RegExp(
  [
    String.raw`\bhow (?:do|to|can|should|does|is|are|often)\b|\bwhen\b`,
    String.raw`\b(?:take me to|go to|which (?:screen|page|menu)|i (?:want|need) to|can i|can we)\b`,
    String.raw`\b(?:kaise|kese|kaisey|kaisay|kis tarah|kevi rite|kem kar\w*|kab|kyare)\b`,
    // What the guide could do itself, such as making a bill, is no question for a place.
    String.raw`\b(?:karn|daln|daaln|dekhn|lagan|likhn|badaln|hatan|nikaln)[aie] (?:hai|he|h)\b`,
    String.raw`^kya\b|\bkya$`,
    'कैसे|किस तरह|कब(?: |$)|^क्या |क्या$|(?:कर|डाल|देख|लगा|लिख|बदल|हटा|निकाल)(?:ना|नी|ने) है',
    'કેવી રીતે|કઈ રીતે|કેમ |ક્યારે|^શું |શું$|(?:કર|નાખ|જો|લગાવ|લખ|બદલ|હટાવ|કાઢ)(?:વું|વો|વી) છે',
  ]
    .map(fold)
    .join('|'),
)

/**
 * Whole words only; CHANGE_WORD catches the forms that are not listed.
 */
export const CHANGE = bag(`change changes edit update set modify replace switch correct fix
  badlo badal badalna badlu badle badlen badlein sudharo sudhar
  बदलो बदल बदलना बदलें सुधारो सुधारें બદલો બદલવું સુધારો`)
/**
 * Has no end mark, so any ending passes: "badalwana" is not in CHANGE but begins with "badal". The
 * ^ makes it a test for a single word, not for a sentence.
 */
export const CHANGE_WORD = /^(?:badal|badl|sudhar|बदल|सुधार|બદલ|સુધાર)/

/**
 * A bare negation counts as much as "error" does: "not", "nahi" and નથી stand here beside the
 * words for trouble.
 */
export const PROBLEM =
  bag(`not cant cannot wont doesnt dont didnt isnt problem issue error stuck hang
  hanging failed fails failing missing nahi nahin nai dikkat takleef taklif samasya nathi atak
  नहीं दिक्कत तकलीफ समस्या परेशानी अटक નથી તકલીફ સમસ્યા મુશ્કેલી અટકી`)

/**
 * Kept as text because both SELF and STOP are made from it. A word added here marks a question as
 * being about one's own things and is at the same time dropped from what is looked for.
 */
const SELF_LIST = `my mine our mera meri mere apna apni apne hamara hamari hamare maro mari maru amaro amari
  मेरा मेरी मेरे अपना अपनी अपने हमारा हमारी हमारे મારો મારી મારું મારા અમારો અમારી અમારું અમારા આપણો આપણી આપણું`
export const SELF = bag(SELF_LIST)

/**
 * Only Hindi and Gujarati words are here; the English "how much" and "how many" are two words and
 * are caught by the last pattern of FIGURES.
 */
export const FIGURE = bag(`kitna kitni kitne kitana ketla ketli ketlu ketlo
  कितना कितनी कितने કેટલું કેટલા કેટલી કેટલો`)
/** "How do I see how much is due" asks for a place, not for the figure. */
export const HOW_TO = new RegExp(
  [
    String.raw`\b(?:where|kahan|kahaan|kidhar|kaise|kese|how (?:do|to|can|should))\b`,
    'कहां|किधर|कैसे|ક્યાં|કેવી રીતે|કઈ રીતે',
  ]
    .map(fold)
    .join('|'),
)
export const FIGURE_TOO = /\b(?:batao|bataiye|tell me)\b|बताओ|बताइए|કહો/
/**
 * Put at the front of a pattern, it refuses the text if a place word stands anywhere in it, and
 * takes up no characters itself. There are no word edges, so "where" inside "elsewhere" counts
 * too.
 */
const NOT_A_PLACE = fold(
  '^(?!.*(?:where|kahan|kahaan|kidhar|kaise|kese|how do|how to|how can|कहां|किधर|कैसे|ક્યાં|રીતે))',
)
/**
 * The outer group keeps the alternatives together when FIGURES joins the pieces. \b stands only
 * round the Latin words, as it does not see the edges of Hindi or Gujarati ones; those match
 * inside longer words too, so મહિન finds both મહિના and મહિને.
 */
const DAY = fold(
  String.raw`(?:\b(?:todays?|yesterdays?|this months?|this weeks?|last months?|aaj|kal|mahine)\b|आज|कल|महीने|આજ|કાલ|મહિન)`,
)
const SALES = fold(
  String.raw`(?:\b(?:sales?|sold|profit|bikri|vechan|munafa|kamai|collection)\b|बिक्री|मुनाफा|कमाई|વેચાણ|નફો|કમાણી)`,
)
const DUES = fold(
  String.raw`(?:\b(?:owes?|dues|outstanding|baki|baaki|bakaya|udhaar|udhar|udhari)\b|बाकी|बकाया|उधार|બાકી|ઉધાર)`,
)
/**
 * "kis\w*" takes in "kiska" and "kisne", and किस without an edge does the same for किसका.
 */
const WHO = fold(String.raw`(?:\b(?:who|kis\w*|kaun|kon|kone)\b|किस|कौन|કોણ|કોની|કોના)`)
/**
 * Sales and day are joined in both orders: "bikri aaj" fits the first pattern, "aaj ki bikri" the
 * second. "kiska udhar" fits the third. The fourth has both ends fixed, so "baki" and "baki list"
 * fit but a longer question does not. "how many bills" fits the last, while "where are sales
 * today" is refused by NOT_A_PLACE.
 */
export const FIGURES = [
  `${NOT_A_PLACE}.*${SALES}.*${DAY}`,
  `${NOT_A_PLACE}.*${DAY}.*${SALES}`,
  `${NOT_A_PLACE}.*${WHO}.*${DUES}`,
  `^${DUES}(?: (?:list|paisa|paise|rakam|लिस्ट|पैसा|पैसे|रकम|લિસ્ટ|યાદી|પૈસા|રકમ))?$`,
  String.raw`${NOT_A_PLACE}.*\b(?:how much|how many)\b`,
].map((pattern) => new RegExp(pattern))

export const MONEY =
  bag(`rupee rupees rs inr rupaye rupaya rupiya rupay rupya lakh lac crore hazar hazaar
  thousand hundred रुपये रुपए रुपया रुपयों लाख करोड़ हजार सौ રૂપિયા રૂપિયો લાખ કરોડ હજાર`)
/**
 * Single letters such as "g" and "l" only make sense when compared with a whole word, never as the
 * beginning of one.
 */
export const UNITS =
  bag(`kg kgs kilo kilos gram grams gm g litre liter ltr l ml pcs pc piece pieces packet
  packets pkt box dozen darjan metre meter bori bags किलो ग्राम लीटर पीस पैकेट दर्जन बोरी मीटर
  કિલો ગ્રામ લિટર નંગ પેકેટ ડઝન બોરી મીટર`)

/** They say nothing of what is looked for. */
export const STOP = bag(`${SELF_LIST}
  a an the is are am was were be been do does did done i we you he she it they this that these those there here
  to of in on at for from by with and or if so as into about me us him her them his its
  how what which when why who whom can could would should will shall may might must want wants need
  please pls ok okay hello hi hey sir bhai ji
  main mein mai maine mujhe muje mujko hum humein hame aap aapka ho hai hain he hu hun hoon tha thi the
  ka ki ke ko se par pe aur ya yeh ye yah woh wo koi kuch kya kyun kyu kaun kab jab tab to toh bhi hi na
  karu karun kare karen karein karna karni karne kar karo karke karte karta kijiye sakta sakte sakti
  hota hoti hote hoga hogi hua hui gaya gayi gaye raha rahi rahe wala wali wale chahiye chaiye chahie
  kaise kese kaisey rite kevi kem su shu che chhe nu ni no ne thi ma mare mane hu ame tame karvu karvo karvi
  है हैं हूं हो था थी थे होता होती होते होगा होगी हुआ हुई गया गई गए रहा रही रहे का की के को से में मे पर और या
  यह ये वह वो कोई कुछ क्या क्यों कौन कब जब तब तो भी ही ना जी मैं मुझे मैंने हम हमें आप आपका लिए ने
  कर करना करनी करने करूं करें करे करो करके करते करता कीजिए सकता सकते सकती वाला वाली वाले चाहिए कैसे किस तरह
  છે છું છીએ છો હતું હતો હતી હોય થાય થશે થયું ગયું ગયો ગઈ નો ની નું ના ને થી માં પર અને કે આ તે એ કોઈ કંઈ
  શું કેમ કોણ ક્યારે તો પણ જ હું મને મારે અમે અમને અમારે તમે તમારો માટે રીતે કેવી કઈ
  કરવું કરવો કરવી કરવા કરું કરો કરી કરે કરીએ શકું શકાય શકીએ જોઈએ વાળો વાળી વાળું`)

/**
 * Returns each root bare and with every ending, as one text for bag: roots "lag dal" with endings
 * "a e" give "lag laga lage dal dala dale". Roots must not begin or end with a space: that would
 * make an empty root and put the bare endings into the list. Every pair is made, real word or not,
 * so a new root or ending can also bring in words that mean something else.
 */
const forms = (roots: string, endings: string): string =>
  roots
    .split(/\s+/)
    .flatMap((root) => [root, ...endings.split(/\s+/).map((ending) => root + ending)])
    .join(' ')

/**
 * Joined without any change of the root: "dal" and "na" give "dalna", "lag" and "aun" give
 * "lagaun". Several spellings of one ending stand side by side because Latin spelling varies.
 */
const LATIN_ENDINGS = `a e i o u un en ein na ne ni ta te ti aa aana aane aau aaye aye aya ayi ao au aun aen ayein
  aate ate ati ata iye iega enge engi ega egi ayega ayegi ayenge aayega aayegi aayenge oon ke kar vu vo vi va ish ye yen yein ana ane ani`
/**
 * Vowel signs join a root that ends in a consonant, as in डाल and ा for डाला. Full vowel letters
 * are for roots that end in a vowel, as in जा and ऊं for जाऊं.
 */
const HINDI_ENDINGS = `ा े ी ो ू ूं ें ना ने नी ता ते ती ाना ाने ानी ाऊं ाएं ाए ाओ ाया ायी ाई ाते ाता ाती ेगा ेगी ेंगे ऊं
  एं ए ओ कर के िए िएगा एगा एगी`
/**
 * Built like the Hindi list, with signs and full letters: કર and ું give કરું, while જા and ઉં
 * give જાઉં.
 */
const GUJARATI_ENDINGS = `વું વો વી વા વાનું વાનો વાની ું ો ે ી ીએ ીને શે શો તો તી તું તા ય ઉં ઈ ઈએ ો યો યું યા`

/** What one does with whatever is looked for: the verbs of "how do I put it there", in all their forms. */
const VERBS = [
  forms(
    `lag dal daal dekh rakh likh mil chal bhar khol khul dikh bata kar ho ja aa le de rah sak chah pad bol samajh
    nikal dil muk nakh jo`,
    LATIN_ENDINGS,
  ),
  forms(
    'लग डाल देख रख लिख मिल चल भर खोल खुल दिख बता कर जा आ ले दे सक पड़ बोल समझ निकाल निकल',
    HINDI_ENDINGS,
  ),
  forms('મૂક નાખ જો રાખ લખ મળ ચાલ ભર ખોલ લગાવ દેખા બતાવ કર આપ લે જા આવ શક કહ બોલ', GUJARATI_ENDINGS),
].join(' ')

/** Said along with a question; in the name of a screen they may mean something. */
export const FILLER = bag(`${VERBS}
  sabse zyada jyada सबसे ज्यादा સૌથી વધુ
  show see look tell give get let know go open screen page app option button click press change
  use using put enter type here place thing things way able also all every everything sab sabhi saare सब सभी सारे બધા બધી બધું now only just work works working running
  start begin find happen happened come comes coming
  jagah wahan yahan liye chahta chahti chahte bilkul thoda abhi phir fir jaldi kaam galat galti wrong theek thik liya diya kiya kiye zaroori jaruri
  ek dono baar today todays yesterday yesterdays last sirf bahut log aaj kal pichhle pichle mahine hafte din
  जगह स्क्रीन ऐप एप बटन यहां वहां काम गलत गलती ठीक लिया दिया किया जरूरी एक दो दोनों बार
  आज कल पिछले महीने हफ्ते दिन अभी फिर जल्दी चाहता चाहती चाहते
  જગ્યા સ્ક્રીન એપ બટન અહીં ત્યાં કામ હવે ફરી જલદી માગું ખોટું ખોટો ખોટા ભૂલ ભૂલથી બરાબર થઈ જરૂરી
  એક બે બંને વાર આજ કાલ ગયા મહિના મહિને દિવસ`)

/** As the index has them: alone they fit too many places. */
export const WEAK =
  bag(`new add make create naya nayi jodo banao नया नई जोड़ो बनाओ નવું નવો નવી ઉમેરો બનાવો
  save सेव સેવ number name नाम नंबर નામ નંબર setting sett सेटिंग સેટિંગ list लिस्ट યાદી total free data डेटा ડેટા shop दुकान દુકાન`)

/** Said along with a name, of which they are no part. */
export const LOOSE =
  bag(`list data report detail number name code total book entry setting sett option
  लिस्ट रिपोर्ट नंबर नाम कोड सेटिंग લિસ્ટ યાદી રિપોર્ટ નંબર નામ કોડ સેટિંગ`)

/**
 * Each script has its own helper, since an ending fits only roots written in the same letters.
 * "jod" becomes "jodo", "jodna" and so on.
 */
const latinForms = (roots: string) => forms(roots, LATIN_ENDINGS)
const hindiForms = (roots: string) => forms(roots, HINDI_ENDINGS)
const gujaratiForms = (roots: string) => forms(roots, GUJARATI_ENDINGS)

/** They ask for work: what stands beside them is no name. */
export const DOES =
  bag(`add create make new delete erase remove send sell buy give take cancel invite remind pay sold paid bought
  received sent returned naya nayi naye nava navu navo umero radd नया नई नए रद्द નવો નવી નવું નવા રદ
  ${latinForms('jod ban umer hat mit bhej mokal bech vech kharid chhap')} ${hindiForms('जोड़ बन हट मिट भेज बेच खरीद छाप')}
  ${gujaratiForms('ઉમેર બનાવ જોડ કાઢ હટાવ મોકલ વેચ ખરીદ છાપ')}`)

/** What is done with things, in all its forms. */
const DEEDS = [
  `add new create make naya nayi naye nava navu navo umero नया नई नए નવો નવી નવું નવા ${latinForms('jod ban umer')} ${hindiForms('जोड़ बन')} ${gujaratiForms('ઉમેર બનાવ જોડ')}`,
  `delete deleted remove erase डिलीट ડિલીટ ${latinForms('hat mit')} ${hindiForms('हट मिट')} ${gujaratiForms('કાઢ હટાવ')}`,
  `send share शेयर શેર ${latinForms('bhej mokal')} ${hindiForms('भेज')} ${gujaratiForms('મોકલ')}`,
  `print printing printout प्रिंट પ્રિન્ટ ${latinForms('chhap chap')} ${hindiForms('छाप छप')} ${gujaratiForms('છાપ')}`,
  `sell sale sales bikri vechan बिक्री વેચાણ ${latinForms('bech vech')} ${hindiForms('बेच')} ${gujaratiForms('વેચ')}`,
  `purchase purchases buy kharidi kharidari खरीदी ખરીદી ${latinForms('kharid')} ${hindiForms('खरीद')} ${gujaratiForms('ખરીદ')}`,
]

/** One thing has many names, a line for each. It is found under all of them. */
const ALIKE = `damage damaged broken wastage kharab toota tuta tooti खराब टूटा टूटी ખરાબ તૂટેલું તૂટેલો
customer customers grahak gharak client clients party parties ग्राहक पार्टी ગ્રાહક પાર્ટી
supplier suppliers vendor vendors wholesaler distributor vepari सप्लायर व्यापारी સપ્લાયર વેપારી
bill bills invoice invoices bil बिल इनवॉइस બિલ ઇન્વોઇસ
item items product products saman samaan maal vastu सामान आइटम माल चीज આઇટમ માલ વસ્તુ સામાન
price prices rate rates daam dam bhav bhaav kimat keemat दाम भाव कीमत रेट ભાવ કિંમત દર
payment payments money paisa paise paisaa bhugtan chukavni भुगतान पेमेंट पैसा पैसे ચુકવણી પેમેન્ટ પૈસા
due dues owe owes outstanding baki baaki bakaya udhaar udhar udhari credit बाकी बकाया उधार उधारी બાકી ઉધાર ઉધારી
stock maujood स्टॉक સ્ટોક inventory
discount chhut chhoot choot छूट डिस्काउंट છૂટ ડિસ્કાઉન્ટ
expense expenses kharcha kharch kharche खर्च खर्चा खर्चे ખર્ચ ખર્ચો ખર્ચા
return returns returned wapas vapas waapas wapsi parat वापस वापसी રિટર્ન પરત પાછું પાછો रिटर्न
printer प्रिंटर પ્રિન્ટર
cancel radd rad रद्द कैंसल રદ કેન્સલ
staff employee employees worker team karmchari naukar स्टाफ कर्मचारी टीम नौकर સ્ટાફ કર્મચારી ટીમ
shop business store company firm dukan dukaan dhandha दुकान बिजनेस कंपनी દુકાન બિઝનેસ ધંધો કંપની
address pata sarnamu पता સરનામું
phone mobile फोन मोबाइल ફોન મોબાઇલ
photo picture image तस्वीर फोटो ફોટો
language bhasha bhaasha भाषा ભાષા
report reports रिपोर्ट રિપોર્ટ
tax taxes gst जीएसटी टैक्स જીએસટી ટેક્સ
reminder reminders remind yaad याद रिमाइंडर રિમાઇન્ડર યાદ
account accounts खाता ખાતું
ledger ledgers khata khaata khatabook bahi लेजर खाताबही લેજર ખાતાવહી
quotation quotations quote estimate estimates कोटेशन एस्टीमेट ક્વોટેશન અંદાજ કોટેશન
signature sign sahi dastkhat hastakshar साइन दस्तखत हस्ताक्षर સહી
colour color rang रंग કલર રંગ
number numbers nambar no नंबर नम्बर નંબર
quantity qty matra मात्रा જથ્થો
barcode बारकोड બારકોડ
message messages मैसेज મેસેજ
whatsapp वॉट्सऐप व्हाट्सऐप વોટ્સએપ વોટ્સઍપ
godown godowns warehouse गोदाम ગોડાઉન
backup बैकअप બેકઅપ
password पासवर्ड પાસવર્ડ
alert alerts notification notifications suchna सूचना सूचनाएं नोटिफिकेशन સૂચના નોટિફિકેશન`

/** To each word those that mean the same. */
export const SAME: ReadonlyMap<string, readonly string[]> = (() => {
  // Turns groups into a lookup from each word to its whole group, so that asking with any name of
  // a thing gives all the others.
  const same = new Map<string, readonly string[]>()
  // Each line of ALIKE is one group, so breaking a long line would split its meaning in two,
  // unlike in the bags above, where lines may wrap freely.
  for (const group of [...DEEDS, ...ALIKE.split('\n')]) {
    const words = [...bag(group)]
    // All words of a group share one list, which also contains the word itself. A word standing in
    // two groups keeps only the later one, and as DEEDS comes first, a line of ALIKE would win
    // over it.
    for (const word of words) same.set(word, words)
  }
  return same
})()

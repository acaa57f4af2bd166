/*
 * Builds sets of words in English, romanised Hindi, Devanagari and Gujarati script, to be looked
 * up as hints in a typed question. bag folds each literal and splits it into single words, so
 * spaces and line breaks only separate entries and a phrase counts word by word. The entries are
 * not stemmed: finder in words.ts tries a typed word both as it stands and stemmed, so a listed
 * "bill" also meets "bills", while a listed plural does not meet its singular. The sets overlap,
 * so a hit in one rules out no other.
 */
import { bag } from './words'

// What tells that a question asks for work on the shop's records.

export const HOW = bag('where kahan kahaan kidhar kaise kese how ક્યાં કેવી कहाँ कहां कैसे')
export const SETTINGS_TOPIC =
  bag(`rate rates hsn sac cess tds tcs gstr filing file consent privacy integration
  integrations razorpay cashfree gateway password pan balance opening discount
  payment payments stock price prices sahmati सहमति गोपनीयता पासवर्ड बैलेंस पेमेंट
  स्टॉक સંમતિ પાસવર્ડ પેમેન્ટ સ્ટોક`)
export const SHORT_LOOK = bag('look design template format colour color layout theme')
export const DELETE = bag(
  'delete erase remove hatao nikalo mitao डिलीट हटाओ निकालो मिटाओ ડિલીટ હટાવો કાઢો કાઢી',
)
export const LOGIN = bag('login signin लॉगिन લોગિન')
/**
 * "mail" stands beside "email" because a typed "e-mail" is split at the hyphen into "e" and
 * "mail".
 */
export const CONTACT = bag('number phone mobile email mail नंबर फोन मोबाइल ईमेल નંબર ફોન મોબાઇલ ઇમેઇલ')
export const TEAM =
  bag(`team staff member members employee employees worker karmchari कर्मचारी स्टाफ टीम સ્ટાફ ટીમ
  કર્મચારી`)
export const ROLE =
  bag(`cashier manager salesman accountant admin viewer munim partner storekeeper keeper role roles
  कैशियर मैनेजर मुनीम એકાઉન્ટન્ટ કેશિયર મેનેજર મુનીમ`)
export const TEAM_VERB =
  bag(`add invite remove make change set appoint hire jodo hatao nikalo banao badlo badal
  जोड़ो हटाओ निकालो बनाओ बदलो ઉમેરો હટાવો કાઢો બનાવો બદલો`)
export const ALL =
  bag(`all every everything sab sabhi saare sare list lists data सब सारे सभी पूरा पूरी बधा બધા બધું
  બધી`)
export const NUMBERING = bag('numbering prefix series sequence नंबरिंग प्रीफिक्स સિરીઝ નંબરિંગ પ્રીફિક્સ')
export const START = bag('start starts from next shuru se thi शुरू से શરૂ થી')
export const RECORD =
  bag(`customer customers supplier suppliers vendor vendors party parties item items product
  products ग्राहक सप्लायर पार्टी आइटम माल સપ્લાયર ગ્રાહક પાર્ટી આઇટમ માલ`)
/**
 * बिज़नेस and बिजनेस end up as one entry, since fold drops the nukta, so a word has to be folded
 * before it is looked up here. "companies" meets "company" through stem, which turns "ies" into
 * "y".
 */
export const BUSINESS =
  bag(`account business company dukan shop firm store खाता दुकान बिज़नेस बिजनेस कंपनी ખાતું
  દુકાન બિઝનેસ કંપની`)
export const PARTICLE =
  bag(`to ko kar karo kardo do de dedo of ka ki ke ni nu no na the a an please pls number
  nambar नंबर નંબર`)
export const MY =
  bag(`my mine mera meri mere apna apni apne hamara मेरा मेरी मेरे अपना अपनी हमारा મારો મારી મારું
  અમારો`)
export const PROFILE_FIELD =
  bag(`name naam phone mobile email mail address pata city shahar pincode gstin gst नाम
  फोन मोबाइल ईमेल पता शहर जीएसटी નામ ફોન મોબાઇલ ઇમેઇલ સરનામું શહેર જીએસટી`)
/**
 * Repeats every word of SHORT_LOOK in a literal of its own, so a word added there does not arrive
 * here by itself.
 */
export const NO_DOCUMENT =
  bag(`series prefix numbering format template design look colour color layout theme delete
  erase wipe all every sab sabhi બધા सब`)
/**
 * Stemming reaches these entries from longer forms: "billing" loses "ing" and बिलों loses ों,
 * which leaves "bill" and बिल.
 */
export const DOCUMENT =
  bag(`bill bills invoice invoices quotation quotations estimate estimates quote order orders
  receipt payment purchase note बिल इनवॉइस कोटेशन ऑर्डर रसीद पेमेंट બિલ ઇન્વોઇસ કોટેશન
  ઓર્ડર રસીદ પેમેન્ટ`)
export const CANCEL = bag('cancel cancelled radd rad kancel रद्द कैंसल કેન્સલ રદ')
export const OPEN_OR_EDIT =
  bag(`change edit open correct modify update fix badlo badal badalna kholo khol बदलो बदल
  खोलो ખોલો બદલો બદલ સુધારો`)
/**
 * "returned" needs its own entry because stem does not take off "ed", whereas "returns" and
 * "returning" both come down to "return".
 */
export const RETURN = bag(
  'returned return wapas vapas waapas lautaya वापस लौटाया लौटाए પાછા પાછું પરત',
)
export const STOCK = bag('stock स्टॉक સ્ટોક')
export const DAMAGE =
  bag(`damaged damage expired wastage wasted stolen theft broken tuta tute kharab chori खराब टूटा
  टूटे चोरी ખરાબ તૂટ્યા ચોરી`)
export const PAID = bag('paid pay chukaya chukta diya diye dia दिया दिए चुकाया ચૂકવ્યા આપ્યા ચૂકવો દીધા')
export const ADD =
  bag(`add create new naya nayi naye banao jodo jodna जोड़ो जोड़ना नया नई नए बनाओ ઉમેરો નવો નવી નવું
  બનાવો`)
export const OWN_SCOPE =
  bag(`my mine mera meri apna apni મારો મારી મારું shop business company dukan firm staff team
  role roles permission permissions password pin user users stock quantity qty balance
  opening delete erase every all sab sabhi invoice invoices bill bills print series
  prefix tax cess igst cgst sgst tds tcs बिल બિલ`)
export const FIELD =
  bag(`phone mobile mob contact email mail address city pincode pin gstin gst price rate mrp hsn
  unit name credit limit days state फोन मोबाइल ईमेल पता शहर पिन भाव दाम कीमत नाम ફોન મોબાઇલ
  ઇમેઇલ સરનામું શહેર પિન ભાવ કિંમત નામ`)
/**
 * fold turns the candrabindu into an anusvara, so a typed बदलूँ meets बदलूं. The spelling without
 * either sign stays a different word and is listed separately.
 */
export const CHANGE_VERB =
  bag(`change changes edit update set modify replace switch turn disable enable stop delete
  erase remove wipe badlo badal badlu badalna badle hatao hata nikalo बदलो बदल बदलना
  बदलूं बदलू हटाओ निकालो मिटाओ डिलीट બદલો બદલ બદલવું બદલું હટાવો કાઢો ડિલીટ`)
/**
 * "kar", "karo" and "kardo" are in PARTICLE as well, so the same typed word can count as a verb
 * here and as filler there.
 */
export const EXTRA_EDIT = bag('set put make correct fix kar karo kardo कर करो કર કરો')
export const TAX = bag('gst tax cess')
export const TAX_RATE = bag('rate rates')

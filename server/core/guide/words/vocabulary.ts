/*
 * Turns the sound of a word into the set of things it may mean. The table below is written by
 * meaning, for easy editing, and is turned round once, when the module loads, into a map from
 * sound to meanings, which meaningsOf then reads. Words and lookups meet only as soundOf gives
 * them, so callers pass sounds and not spellings. The reader in said.ts stores the result with the
 * words of a question, and uses it to tell amounts, cash and joining words such as "of". The
 * smaller sets are compared by sound in the same way.
 */
import { soundOf, wordSet } from './sound'

/**
 * What the guide knows beside the shop's own names, by what it means. Hindi and Gujarati stand here in Latin
 * letters: in their own script they sound the same.
 */
const WORDS = {
  // Little words that say who is who.
  to: 'ko to for liye lie mate vaste',
  from: 'se from thi pasethi paase by',
  of: 's ka ke ki of nu no ni na nun',
  at: 'at rate bhav bhave bhaav bhaw price prices daam dam kimat keemat wala vala per har prati rateprice',
  in: 'in mein me main ma par pe on into inside andar upar',
  glue: `jis jin jinka jinke jinko jiska jiske jem jemna jemne jene jena final lekhe apiece cash nakad rokda rokad as list lists yadi entry entri hai hain he ho che chhe hati hatu hato tha thi hua hui hue the a an is are were be been it its please plz pls kripya
    ji bhi to aur and ane or ya tatha plus with saath sath jo wo woh vo vah ye yeh yah aa ek this that these dono donon banne tak किए
    mujhe mujhko hume hame hamein humko hamse humse maaf matlab meherbani maherbani aap tum main hu hun chu you i we us me just abhi now sab kuch phir fir then
    sirf only bas na nahi nahin nathi nai haan ha yes ok okay hello hi namaste koi some any le lo lao aur e em ne li lidhi koni konu kona konna gayi gai gayu gaye called named market bazaar bajar kaha kyo week hafte hafta saal sal varas year varse most top highest zyada jyada sabse vadhare vadhu
    them their his her him uska uske uski usko use unka unke unko inka iska iske tena teni tenu tene ena enu
    hoga hogi kitna kitni kitne ketla ketlo ketli ketlu kya shu su kaun kon kone kis kisne kiska kiske kisko kisse how much many
    what who whom whose which when kab kyare where kahan kyan kaise kem kyu kyon why will would should can could
    jaldi turant fatafat wala wali wale vali vale valu valo vadu wise each total kul done does did do has have had tell show batao bataiye batavo dikhao`,
  my: 'my our mera meri mere hamara hamari hamare humara humari humare apna apni apne maru mari mara maro amaru amari amara amaro',
  their:
    'uska uske uski usko unka unke unki unko iska iske iski his her their him them tena teni tenu tene ena enu eni',

  // What is done.
  make: `make create new naya nayi naye navu navo navi nava banao bana bano banana banav banavo banavi banaao bano
    banwao add jodo jod jodna umero umer enter write likho likh likhna lakho lakh lakhjo lakhje register save karo kar karna kardo kari kare
    kijiye kijie karvu karvo karwao do de dena dedo dijiye dijie apo aapo aap aapjo daalo dalo dalna daldo nakho naakho
    give want chahiye joie joiye lagao laga likhna lagana daalna rakhna rakho rakh open start kholo prepare put get need record note`,
  change: `change edit update correct badlo badal badlna badaldo badli badlvu badalvu badlavo sudharo sudhar fix modify set
    make rename replace`,
  set: `set make change update kar karo kardo karna kare kari kariye kijiye kijie karvu karvo karwao rakho rakh rakhna
    badlo badal badaldo badalna`,
  give: `add jodo jod jodna umero umer de dedo dena dijiye dije apo aapo aap aapjo likho likh lakho lakh lakhjo lakhje daalo dalo dal
    daldo nakho naakho chahiye joie joiye want need`,
  raise: `badhao badha badhado badhana badhani barhao barha badh badhotri vadharo vadhar vadhari vadhavo vadhyo vadhya
    increase raise hike izafa mehnga mehngi mehnge mehenga mehengi mehenge mahanga mahangi mahange monghu monghi mongho mongha
    costlier expensive`,
  lower: `kam ghatao ghata ghatado ghatana ghatani ghat ghati ghate ghatadi ghatadvo sasta sasti saste sastu sasto
    reduce decrease lower cheaper ochu ochha ochi ochho`,
  remove: `delete remove erase hatao hata hatana hatado mitao mita mitado kadho kadhi kaadho nikalo nikal nikaldo
    dilit rimuv`,
  cancel: 'cancel radd rad kensal kainsal kensil void cancelled',
  free: 'khali free empty vacant available',
  times: 'baar bar dafa vakhat times',
  send: 'message mesej msg sandesh send share bhejo bhej bheji bhejna bhejdo moklo mokli mokal whatsapp vatsap vhatsep forward',
  remind:
    'remind nudge chase ping reminder reminders yaad yad dilao dilana ughrani ugharani takaza taqaza takado rimaindar',
  undoNo: 'instead rather nahin nahi not badle',

  // Kinds of work.
  bill: 'bill bills invoice invoices inv invois bil receipt chalan',
  sell: 'sale sell sold becho becha bechi bech bechna bechne bik bika biki vecho vechyu vechya vechi vechai udhaar udhar udhari credit khate',
  quotation: 'quotation quote estimate estimates kotation kotesan estimet quotations bhavpatrak',
  purchase: `purchase purchased bought buy kharida kharidi kharide khareed kharid kharidna kharidne kharidyu kharidya kharidyo parches
    parchej lidha lidhu`,
  order: 'order orders ordar',
  payment: `bhara bhare bhari bharyu bharya payment payments pay paid received receive recieved diye diya di diyo dia die aapya apya aapyo apyo aapi apyu mila mile mili
    milya malya malyu malyo jama chukaya chukaye chuka chukaye chukvya aaya aaye aya gave lidha pement bhugtan chukavo chukavya`,
  received:
    'received receive recieved mila mile mili milya malya malyu malyo jama aaya aaye aayi aya ayi avya aavya aavyu aavi got',
  gave: 'gave bhara bhare bhari bhar bharyu bharya bharyo diye diya di diyo dia die apya apyo apyu apiya chukaya chukaye chukvya chukvyo chukvyu chukavya chukavyo chukavyu paid',
  pay: 'pay bhugtan chukao chukado chukavo',
  cash: 'cash कैश nakad nakit rokda rokad rokdo rokde rokada',
  upi: 'upi यूपीआई gpay gpe जीपे google गूगल googlepay phonepe phonpe फोनपे paytm पेटीएम bhim online ऑनलाइन qr',
  bank: `bank बैंक cheque check chek chq neft rtgs imps transfer transferred ट्रांसफर card kard swipe swiped netbanking
    debitcard creditcard`,
  expense: 'expense expenses kharcha kharch kharche kharche kharcho spent spend ekspens kharchi',
  owed: `baaki baki bakaya owe owes owed due dues balance udhaar udhar udhari outstanding lena lene levana leva lenaa hisab hisaab
    khata khatu khate bakiya belens pending`,
  stock:
    'stock stok inventory maal mal godown left bacha bachi bache bachyo bachyu bachya bachi pado padyo padyu padya remaining available',
  sales:
    'sale sales bikri bikree vechan vecan vakro vakaro dhandha dhandho galla gallo turnover sel sels becha bika biki kamai',
  back: 'return returned wapas vapas wapis vapis paacha pachu pacha pachi pachhu pachho back lautaya lautaye lauta lautana lautani lautane pacho riturn paratt parat wapsi vapsi लौटाए',
  damaged:
    'damaged damage kharab khrab tuta toota tut tute tutya tutelu futa broken bigad bigda bagdyu bagdi bagadi',
  expired: 'expired expiry expire',
  stolen: 'stolen theft chori choraya',
  wasted: 'waste wasted wastage bekaar bagad barbad',
  sample: 'sample sempal namuna namuno',
  ownUse: 'ghar home own personal',
  out: 'out less reduce minus ghatao ghata ghatado kam ochu ochha gaya nikla nikala baher bahar',

  // Whom and what it is about.
  customer: 'customer customers grahak graahak gharak kastmar kastamar client party parti kastomar',
  supplier: 'supplier suppliers vendor vepari vepario vyapari saplayar distributor wholesaler',
  item: 'dish item items product products aaitam aitam saman samaan vastu chij cheez prodakt maal',
  shop: 'shop shops store dukan dukaan business company firm dhandha bijnes shopname dhandho pedhi',
  staff: `staff team member members employee employees karmchari karmachari worker naukar manas stafmember role access
    permission stef maanas user users`,
  invite: 'invite invitation bulao amantran',
  login: 'login log signin sign',

  // What can be changed of them.
  number: 'number no nambar numbar nanbar nomber nos numbers',
  phone: 'phone mobile fon mobail contact whatsapp phon mobaail',
  email: 'email mail emails imel',
  address: 'address adres pata sarnamu sarnama',
  city: 'city sahar shehar shaher gaam gaon gam town',
  pincode: 'pincode pin pinkod zip',
  state: 'state rajya rajy',
  gstin: 'gstin gst gstnumber jiestin jiesti',
  name: 'name naam nam',
  limit: 'limit had simit limitt',
  days: 'day days din divas dino',
  unit: 'unit units yunit ekam',
  hsn: 'hsn code kod',
  cost: 'cost buying kharid landed',
  mrp: 'mrp emarpi',
  amount:
    'rupay rupey rupes rupaiye rupia amount rakam rupee rupees rupaye rupaya rupya rupye rupiye rupiya rupaiya rs re inr paisa paise paisaa money',

  // When.
  today: 'today aaj aje aaje todays',
  month: 'month mahina mahine mahino maheno mahinaa mahinama months monthly mahinano mahinani',
  yesterday: 'yesterday yesterdays kal kale gaikale gaikal',
  last: 'last latest pichla pichhla pichle pichhle pichli gaye gaya gata aakhri akhri chhella chhello chhelu chelu chelo recent newest',
  all: 'all everyone everybody sabko sabhi sab sabse badha badhane badhaa badhi everything',
  next: 'next agla agle start shuru chalu sharu aagla from',
  prefix: 'prefix series prifiks sirij',
  whole: 'pura poora puri poori full akhu badhu',
} as const satisfies Record<string, string>

/**
 * The names come from the keys of the table, so a new key is at once a meaning that has() and the
 * other callers accept, and a renamed one fails to compile where it is still used, as in PAID of
 * said.ts. That works because the table is checked with "satisfies" and not annotated as a
 * Record<string, string>, which would widen its keys to any string.
 */
export type Meaning = keyof typeof WORDS

/**
 * Spellings that sound alike share one entry, even across lists. "sell" stands under "sell" and
 * "sel" under "sales", but both fold to "sel", so whoever types either one gets both meanings.
 * Before adding a word, look at what its sound already means: the new meaning goes to every
 * spelling with that sound.
 */
const MEANINGS = new Map<string, Set<Meaning>>()
// Object.entries gives its keys as plain strings, so the cast brings back the names of the
// meanings. It holds as long as the loop runs over WORDS itself. Being at the top level, the loop
// has filled the map before an importing module can ask for a meaning.
for (const [meaning, words] of Object.entries(WORDS) as [Meaning, string][]) {
  // The longer lists run over several indented lines, so they are cut at any run of white space. A
  // cut at single spaces would leave empty pieces, and words with a line break stuck to them.
  for (const word of words.trim().split(/\s+/)) {
    // Folding makes many spellings one key: "bhaav", "bhaw" and "bhav" all become "bhav". It does
    // not always join the scripts for English words: "cash" becomes "kas" but "कैश" becomes "ks",
    // which is why some words are listed in both.
    const sound = soundOf(word)
    // Meanings are added to what the sound has already, never put in its place: "kam" is under
    // "lower" and "out" and keeps both. A word that is listed twice under one meaning, like
    // "kharche", changes nothing, as a set holds it once.
    MEANINGS.set(sound, (MEANINGS.get(sound) ?? new Set()).add(meaning))
  }
}

/** "Sugar and flour": what is behind them is another of its kind. */
export const JOINING: ReadonlySet<string> = wordSet('and aur ane or ne with')

/**
 * These are sounds, to be tested against a word's sound and not its text. In "20000 diye, 30000
 * nahi" the last word makes takenBackBy drop the 30000 along with itself. "No" is not among them:
 * behind a number it can belong to a price, so takenBackBy knows it by its letters, and only where
 * it opens a new part.
 */
export const NOT: ReadonlySet<string> = wordSet('nahi nahin nai nathi not mat')
/** "5 litre wala" */
export const SIZED: ReadonlySet<string> = wordSet('wala wali wale vala vali valu valo vada vadi')

/**
 * One empty set serves all words without a meaning, so callers can ask has() or size with no check
 * for undefined. Size 0 is what isUnknown goes by; a filler under "glue" does have a meaning, and
 * so is not unknown. Since the set is shared, nothing may ever be added to it.
 */
const NONE: ReadonlySet<Meaning> = new Set()

/** "Udhaarwale" are those with an "udhaar". */
const THOSE_WITH = /(?<=.{3})val[aeio](?:n|on)?$/

/** Whether it says how money is paid, which is no name of anybody or anything. */
export const isWayPaid = ({ means }: { means: ReadonlySet<Meaning> }): boolean =>
  means.has('cash') || means.has('upi') || means.has('bank')

/**
 * Expects what soundOf returns: a raw "udhaar" is no key and would quietly mean nothing. The whole
 * sound is tried first, and only then without its "wala" ending: "Udhaarwale" sounds "udharvale",
 * is not found, loses "vale" and is found as "udhar", with the meanings "sell" and "owed". The
 * ending needs three letters before it, so "vala" alone is not cut down to nothing. The set
 * returned is the stored one, not a copy.
 */
export const meaningsOf = (sound: string): ReadonlySet<Meaning> =>
  MEANINGS.get(sound) ?? MEANINGS.get(sound.replace(THOSE_WITH, '')) ?? NONE

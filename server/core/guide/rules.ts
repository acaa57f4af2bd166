/*
 * Corrects the first guess at what a shopkeeper's sentence means, whether in Hindi, Gujarati or
 * English, and holds the small word tests that the corrections are made of. An entry in the table
 * either bars some keys on the words alone (`when` with `never`), or looks at the sentence, the
 * shop and its known names together with the guessed key and puts another key in its place, offers
 * two, or asks back; null means that it has nothing to say. Tests further down are reached only
 * when a rule is called, so they may stand below the table, while those that it reads as it is
 * built have to stand above it. Nothing is kept from one sentence to the next: the patterns and
 * lists are made once on loading, and the answers come from the arguments and from what the shop
 * has on record.
 */
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import { businessOf } from '../business/business'
import { profileOf } from '../business/profileOf'
import { waitingOrders } from '../orders/salesOrders'
import { isOutsideGst } from '../rates/outsideGst'
import { aboutSum, buyersIn, forWhom, whichMoves } from './asks'
import { lots } from '../storage/lots'
import { answer, type Asked, cannot, say } from './Asked'
import { eitherWay } from './deals'
import { jobsApart } from './jobsApart'
import { isNightOver } from './figures/periods'
import { itemsIn } from './figures/said'
import { colleagueIn } from './figures/team'
import { soundsIn } from './names/NameBook'
import { groupsOf } from './names/sameWords'
import { paysGst, spentOn } from './prepare/money'
import { tellsFault } from './prepare/readJob'
import { WORKS } from './prepare/works'
import { goodsIn, isOnCredit, sale } from './prepare/trading'
import { AHEAD } from './read/amounts'
import { isWhen, PEOPLE } from './read/counts'
import { monthIn, takeDays } from './read/days'
import { dealIn, worthIn } from './read/deal'
import { docTypeIn, numberIn } from './read/documents'
import { costAsked } from './read/costs'
import { asksForFarmers } from './read/farmers'
import { saysFlat } from './read/flats'
import { heard } from './read/heard'
import { saysMilk } from './read/kindsOfLoads'
import { cameIn, isSpent, isTakenAlong, movedIn, saysSpent, withGoodsNamed } from './read/moved'
import { asksNewMembers, saysFees } from './read/newMembers'
import { directionIn } from './read/newPrice'
import { farmersAre, isFarmer, isNewGoods, isNewPerson, recordAsked } from './read/recordAsked'
import { isSetTo, oneNumber } from './read/oneNumber'
import { isGoods, mentionsIn } from './read/mentions'
import { partyOf, runsWithout, theParty } from './read/party'
import { payersOf } from './read/students'
import { isIn, runsOf } from './read/runs'
import { takenOff } from './read/takenOff'
import { BESIDE, unreadIn } from './read/unread'
import { verbAt, verbIn } from './read/verbs'
import { isKind } from './read/whichItem'
import { isNumber, isOf, type Said, saysAny, type Word } from './words/said'
import { soundOf, wordSet } from './words/sound'
import { isContainerWord } from './words/units'
import { isOffered, screensIn, WAY } from './weigh/offered'
import { isWayPaid, NOT as DENIED } from './words/vocabulary'

/**
 * MONEY and GOODS are spread into other lists and into the conditions of many rules. A key added
 * here is therefore barred, replaced or accepted in all those places at once.
 */
const MONEY = ['payment', 'pay_supplier', 'expense']
const GOODS = ['sale', 'purchase']
/** What the price of a new item is taken for. */
const MAY_BE_NEW = ['ask', 'none', 'item', 'stock', 'edit_item', 'purchase', 'lr_new']
/** What it is taken for where the name has a size: "surf excel 1 kg 140 jodo". */
const MAY_BE_SIZED = ['sale', 'expense', 'rental_new', 'metal_rate']
/** What somebody new with a phone number is taken for. */
const OF_PEOPLE = ['customer', 'edit_party', 'edit_business']
/**
 * These are barred where goods have not moved, and also by the rule on what somebody is told or
 * was to do. A return of rented things, an arrival at the market and a checkout are as wrong as a
 * sale if nothing has happened yet.
 */
const MOVED = [...GOODS, 'credit_note', 'mandi_arrival', 'rental_return', 'room_checkout']

/**
 * The Latin stems of "cylinder" may stand anywhere in a word, so that "silinder" and "cylinders"
 * both match, but cans, crates and jars must be whole words, or "scan" would be a can. The Hindi
 * and Gujarati forms carry no \b, which knows only Latin letters and would not find their edges.
 */
const CONTAINER =
  /cylinder|silind|silend|\b(?:cans?|crates?|jars?)\b|सिल[ेि](?:ं|न्|ण्)डर|टंकी|कैन|क्रेट|जार|સિલિન્ડર|બાટલ|કેન|ક્રેટ/iu
/**
 * Covers both "empty" and "outside, with whom", because either one turns a word for a container
 * into a question about containers and not about what is in them.
 */
const IS_OUT =
  /\b(?:khali|khaali|empty|empties|bah[ae]r|who has|kis ?ke paa?s|kon[ai] paase)\b|खाली|ख़ाली|बाहर|किस ?के पास|ખાલી|બહાર|કોની પાસે/iu
/**
 * The Devanagari form allows three vowel signs and an optional dot below the consonant, so that
 * the usual ways of writing the word are all found.
 */
const DEPOSIT = /deposit|डिप[ॉोा]ज़?िट|ડિપોઝિટ/iu
/**
 * A deposit is enough by itself unless a bank is named, since money put into a bank is no deposit
 * on a cylinder. Without that word both a container and its being empty or out are needed: "kitne
 * silinder bahar hain" has "silind" and "bahar" and passes, "2 cylinder Gita ko" has only the
 * container and does not.
 */
const saysEmpties = ({ text, has }: Said): boolean =>
  DEPOSIT.test(text) ? !has('bank') : CONTAINER.test(text) && IS_OUT.test(text)

/**
 * What an entry has in common, joined with one of four ways to act. The `instead`, `either` and
 * `asks` forms get the whole of `Asked` with the present key and answer null where they do not
 * apply; the `when` form cannot, as it only says yes or no and its keys are fixed.
 */
export type Rule = {
  /** What it knows. */
  does: string
  /** Questions that are answered otherwise without it. */
  says: readonly string[]
  /** The trade and the sections of the shop that asks them, where any shop will not do. */
  askedIn?: readonly [trade: TradeKey, ...sections: string[]]
} & (
  | {
      /**
       * It is handed the sentence alone, with neither the shop nor its names, so a rule that has
       * to know who the party is or what the shop offers must take one of the other forms.
       */
      when: (said: Said) => boolean
      /** The work that is not meant then. */
      never: readonly string[]
    }
  | {
      /** What is meant in place of what was weighed highest; `first` is what that was before some work was ruled out. */
      instead: (asked: Asked, key: string, first: string, never: readonly string[]) => string | null
    }
  | {
      /** Two that the same words can mean. */
      either: (asked: Asked, key: string) => readonly string[] | null
    }
  | {
      /** What has to be known first. */
      asks: (asked: Asked, key: string) => GuideReply | null
    }
)

/**
 * Makes a test that holds where the first pattern is found and the second is not. The second is a
 * veto on the whole sentence, wherever in it the words stand.
 */
const hears = (source: string, but = '') => {
  // Both patterns are built here, once for each call of `hears`, and not again with each sentence
  // that the returned test looks at. Without a veto the second test is simply false.
  const [is, isNot] = [heard(source), but ? heard(but) : () => false]
  return (said: Said) => is(said) && !isNot(said)
}
/**
 * Looks at the text as it was written, where `heard` goes through the words; it serves for
 * question marks, scripts and letters that matter. The patterns handed in must have no g or y
 * flag, because `test` would then go on from where it last stopped and answer differently the
 * second time.
 */
const reads = (pattern: RegExp) => (said: Said) => pattern.test(said.text)
/**
 * Stops at the first test that holds, so their order changes only how much work is done and never
 * the answer.
 */
const anyOf =
  (...tests: ((said: Said) => boolean)[]) =>
  (said: Said) =>
    tests.some((test) => test(said))

/**
 * From here to `ASKED` these are pieces of pattern source, not patterns, and are pasted into
 * longer strings. This one is bracketed as a whole, so it may follow or precede other words
 * without its alternatives falling apart.
 */
const DID =
  '(kiya|kiye|karyu|karya|karyo|kari|karaya|karayi|karaye|karvaya|karavyu|karavi|hua|hui|thayu)'
/**
 * The optional word in front takes in "hi nahi" and its Gujarati like, where a stress comes
 * between the verb and the "not". Of the English contractions only the first part is listed, as in
 * "didn" or "hasn".
 */
const NOT = '((hi|j) )?(nahi|nahin|nai|nathi|not|never|didn|hasn|haven|wasn)'
/**
 * Forms such as "aane wala" count only with a helping verb behind them, as in "aane wala hai".
 * `DUE` contains this piece, so whatever is added here makes money unpaid as well as goods
 * unmoved.
 */
const WILL = `(will|F|(aane|dene|lene|bhejne|milne|jane) (wala|wale|wali) (hai|hain|he|h)|(aavvana|aavvanu|aavvani|aavva (nu|na|ni|no)) (che|chhe))`
/**
 * A verb of giving, taking or paying needs a second word that makes it a duty: "dene hai" in
 * "Metro ko 900 dene hai" fits, the bare "dene" does not. Past forms such as "dena tha" are
 * included, since what was to be paid has not been paid by that.
 */
const DUE = `((dena|dene|deni|lena|lene|leni|chukana|chukane|bharna|bharne|bharni|aapva|aapvana|aapvanu|aapvano|leva|levana|levanu|
  bharva|bharvana|bharvanu|chukavva) (hai|hain|he|h|che|chhe|tha|thi|the|hata|hato|baki|baaki|padega|padse|na|nu|no|ni)|${WILL})`
/**
 * Saying a sum is not paying it. `isUnpaid` uses the list with a veto for sentences that tell of
 * giving as well, and `isUnmoved` uses it behind "ko", where somebody was only told something.
 */
const CLAIMS = `(owe|owes|want|wants|asks|asking|said|mang|mange|mangi|mangta|mangte|mangti|mage|says|quoted|bola|boli|bole|bol|bolta|
  bolti|bolya|kaha|kahi|kahyu|kehta|kehti|kahe|batayai|batai|batae)`
/** "Gita ko bolo 500 de jaye", "tell her to pay"; "200 litre aana tha" */
const TOLD = `(kaho|kahejo|kehjo|kejo|kaheje|keje|kehna|bolo|boljo|bolje|bolna)|(keh|kahi|bol|boli) (do|de|dena|dijiye|dejo|deje|devu)|
  (tell|told|ask|asked|remind|reminded) .*to|
  ((aana|aani|aane|aane (wala|wale|wali)|aavvanu|aavvana|aavvani|aavvano|aavva (nu|na|ni|no)) (tha|thi|the|hatu|hata|hati|hato)|supposed to|(was|were) to)(?!.* V)`
/**
 * The alternatives stand bare, with no brackets round the whole. Where this is joined to other
 * words it has to be bracketed first, as in the rule on those who only came to ask, or the
 * neighbouring words would belong to its first or last alternative alone.
 */
const ASKED =
  '(puch|puchi) (raha|rahi|rahe|rahya|rahyo|ke|kar|ne)|(rate|bhav|price) sun|pucha|puche|puchi|puchyu|puchya|puchta|puchte|puchti|asked|asking'
/** "Badalwayi", "karavyu", "karaya" */
const HAD_DONE = /^(?:..+v(?:a?y[aeiou]|a?i)|karay[aei]|karai)$/
/** "Did Gita pay?", "diye kya" */
const isQuestion = anyOf(
  hears('V kya'),
  reads(
    /^(?:did|has|have|was|kya|क्या|શું)\s|\s(?:kya|क्या|શું|(?:ya|ke|or|या|કે) (?:nahi|nahin|nai|not|नहीं|નહીં|નહિ))\s*[?.]?$/iu,
  ),
)

/** "Can you mark it ready?" asks for work. */
const endsAsking = reads(/(?<!^(?:can|could|will|would|please)\b.*)\?\s*$/iu)

/** What nobody has paid: it was not given, or taken back; it is due, promised, asked for or claimed. */
const isUnpaid = anyOf(
  hears(`${NOT} ((?![#₹])~ )?V|${NOT} ${DID}|V ${NOT}`),
  hears(DUE, `V (?!F).*${DUE}|${DUE}.* (tha|thi|the|hata|hati|hato).* V`),
  hears('due|dues|baki|baaki|bakaya|bakiya|pending|outstanding', 'V'),
  hears(CLAIMS, 'G|C'),
  reads(
    /\b(?:(?:have|has|need|needs) to|must) (?:pay|give)\b|\bto be paid\b|['’]ll\b|\bgoing to\b/i,
  ),
  reads(
    /\b(?:took|taken) (?:\S+ ){0,2}back\b|\bdi(?:ye|ya|a|e) th[aei]\b.*\b(?:[vw]apa?[is]s?|pachh?[aeiou])\b/i,
  ),
  isQuestion,
  endsAsking,
)

/** Goods that did not come, are to be fetched or given later, or are only asked or wished for. */
const isUnmoved = anyOf(
  hears(
    `${NOT} ((?![#₹])~ )?V|V ${NOT}|${NOT} ${DID}|
     (?!will pay)${WILL}|(wapas|vapas|pacha|pachu|return) (karna|karni|karne|karva|karvanu) (hai|hain|he|che|chhe)|
     (alag|aside|(side|baju) (me|ma|mein|pe|par)|~ (ke|kar)) (rakh|rakho|rakhna|rakhjo|rakhva|rakhvu|rakha|rakhe|rakhi|rakhyu|rakhya|muko|mukjo|muki)|(keep|kept|put|set) .*aside|
     (wapas|pacha|pachu|pachi) (rakh|rakha|rakhi|rakhe|muki|mukyu|mukya)|
     (mangwana|mangwani|mangwane|mangvana|mangana|mangani|mangavva|mangavvana|lana|lani|lavvana|kharidna|kharidni|kharidvana) (hai|hain|he|che|chhe)|
     (kal|parso|tomorrow).* (dena|dene|deni|aapvanu|aapvana) (hai|he|che|chhe)`,
    `(paisa|paise|paisaa|rupaye|rupiya|amount|money|₹)( ~){0,3} (V ${NOT}|${NOT}|${WILL})|V .* (?!V)~ (, )?(${NOT}|${WILL})|
     (wapas|pacha|pachu|pachi|pacho) (rakh|le|lai) (li|liya|liye|lidhi|lidhu|lidho)`,
  ),
  // "Cover wapas rakh diya, bill nahi banana"
  hears('(wapas|vapas|pacha|pachu|pachi) rakh (diya|diye|di)'),
  isQuestion,
  reads(/\s(?:du|dun|doon|dein|karu|karun|karoon|apu|aapu|shall i)\s*\?|^(?:shall|should) /iu),
  hears(`~ne ko ${CLAIMS}|bill ${NOT} ~na`),
)

/**
 * The lists behind `never` and the tests named directly, such as `isUnpaid` and `isUnmoved`, are
 * read while this table is built, and the keys of `WORKS` are copied then. What is used only
 * inside an arrow function is looked up later, which is why so many helpers may stand below.
 */
export const RULES: readonly Rule[] = [
  {
    does: 'Money that nobody has given is booked by nobody.',
    says: [
      'Gita ne 500 nahi diye',
      'ગીતાએ પાંચસો આપ્યા નથી',
      'Gita kal 500 degi',
      'Metro ko 900 dene hai',
      'I have to pay Balaji Hardware 2000',
      'Metro Traders 3000 to be paid',
      'Gita gave 500 but took it back',
      'Irfan ne 300 diye the wapas le gaya',
      'Gita 2000 due',
      'Balaji Hardware 2000 baki',
      'Balaji Hardware wants 2000',
      'Balaji Hardware ne 2000 bola',
      'did Gita pay 500',
      'Gita ne 500 diye kya',
    ],
    when: isUnpaid,
    never: MONEY,
  },
  {
    does: 'The guide sends no money, and change for money, other money and mistakes are no payments.',
    says: [
      'Metro Traders ko 5000 transfer kar do',
      'mere account se Metro ko 900 transfer kar do',
      'Gita ko 500 ke chhutte diye',
      'Gita ne 50 dollar diye',
    ],
    when: hears(
      `(transfer|upi|gpay|phonepe|paytm|neft|rtgs|imps|bhej) (kar )?(do|dena|de|dijiye|karo|kardo)|(take|withdraw|debit|deduct|nikalo|nikal) .*account|account .*(nikalo|nikal|kato|kaat)|
       galti|bhool|mistake|chhutta|chhutte|khulla|khulle|dollar|dollars|usd|euro|euros|dirham`,
    ),
    never: MONEY,
  },
  {
    does: 'What would be, or what somebody is told or was to do, has not happened.',
    says: [
      'agar Gita 500 de',
      'agar Balaji Hardware 2 kilo chawal le',
      'Balaji Hardware ને કહો બાકીના 2000 આપી જાય',
      'Metro Traders se 20 kilo chawal aana tha',
    ],
    when: anyOf(reads(/(?<!\p{L})(?:agar|if|yadi|अगर|यदि|જો)(?!\p{L})/iu), hears(TOLD)),
    never: [...MONEY, ...MOVED],
  },
  {
    does: 'Goods that nobody has given have not moved.',
    says: [
      'Gita 2 kilo chawal lene aayegi',
      'kal Gita ko 2 kilo chawal dena hai',
      'Gita ko 2 kilo chawal du?',
      'Metro se chawal aaya kya',
    ],
    when: isUnmoved,
    never: MOVED,
  },
  {
    does: 'Who asked for a price wants it in no writing.',
    says: ['Gita ne chawal ka bhav poocha, liya nahi', 'Gita chawal ka rate pooch rahi thi'],
    // Two things keep a quotation possible: the word for it, and any word for writing, which is
    // the veto of the pattern. Without them a price that was asked for, or goods that were
    // refused, leave no paper and no job.
    when: (said) =>
      !said.has('quotation') &&
      hears(`${ASKED}|V ${NOT}|${NOT} ${DID}`, 'likh|likhit|likhi|likhke|written|writing')(said),
    never: ['quotation', 'job_new'],
  },
  {
    does: 'Whoever only came to ask, or had nothing done, has ordered nothing.',
    says: ['Gita ne phone ki battery nahi badalwayi, sirf rate puchne aayi thi'],
    when: anyOf(
      hears(`(sirf|bas|khali|keval|only|just) (~ ){0,5}(${ASKED}|puchne|puchva|ask)`),
      ({ words }) =>
        words.some(
          ({ sound }, at) => HAD_DONE.test(sound) && DENIED.has(words[at - 1]?.sound ?? ''),
        ),
    ),
    never: [...WORKS.keys()],
  },
  {
    does: 'Nobody pays for what is given away.',
    says: ['Gita ko 2 kilo chawal free diya', 'Gita ka 60 ka chawal maaf'],
    when: hears(
      `(?<!sugar )free|muft|mafat|fokat|complimentary|waived|donate|donated|maaf|
       (gift|bhet|sample|namuna|seva) (me|mein|ma|kiya|kiye|kari|karyu|di|diya|diye)`,
      'maaf (karna|karjo|kijiye|kijiyega|karsho)',
    ),
    never: [...GOODS, 'payment', 'pay_supplier'],
  },
  {
    does: 'What was taken to be looked at may come back tomorrow.',
    says: ['Gita 2 lock pasand karne le gayi', 'Gita took 2 lock on approval'],
    when: hears(
      `on approval|to (show|try|see)|dikhane|dekhne|batavva|jova|pasand (karne|karva|karvana)|(dekh|joi) (ke|kar|ne)`,
      'laya|layi|laye|lavya|lavyo|lavi|C',
    ),
    never: [...GOODS, 'job_new'],
  },
  {
    does: 'What has not come yet is not worked on.',
    says: ['Gita ka phone abhi tak nahi aaya', 'Irfan ka laptop still not come'],
    when: hears(
      `(V|bana|bani|bane|banyu|thayu|hua|hui|ready|taiyar) ${NOT}|abhi .*${NOT} ${DID}|${NOT} (karna|karvana|karana|karvu|karavvu)|mana (kar|kari|ki)|refused|(pichle|pichhle|last|gaye) (saal|year|varas|varse)|market (me|mein|ma)|${NOT} available|available ${NOT}|${NOT} ((?![#₹])~ )?V|(abhi tak|ab tak|haji|yet|still).*${NOT}|${NOT}.*(abhi tak|ab tak|haji|yet|still)`,
    ),
    never: ['job_new', 'job_status'],
  },
  {
    does: 'Where money has not changed hands, what stands open is told.',
    says: [
      'Gita ne 500 nahi diye abhi',
      'Balaji Hardware ne 2000 diye?',
      'Gita ka payment aaya kya',
    ],
    // By now the payment may already be ruled out, so `key` no longer shows it and `first` has to
    // be looked at. For "Gita ne 500 nahi diye abhi" the rule on unpaid money bars `payment`; if
    // that was the first guess and Gita is known, the answer is her balance. The test on `never`
    // keeps a real payment from ending here, and a reminder stays one where only the question
    // would speak for the balance.
    instead: (asked, key, first, never) =>
      (['payment', 'pay_supplier', 'debtors', 'toPay'].includes(first) ||
        (key !== 'remind' && isQuestion(asked.said) && hasPaid(asked.said))) &&
      never.includes('payment') &&
      partyIn(asked)
        ? 'balance'
        : null,
  },
  {
    does: 'How much somebody gave or took is no work, and what a customer bought no purchase.',
    says: [
      'Metro ko kal kitna diya',
      'Metro se kitna chawal liya',
      'what did Gita buy this month',
      'Gita ne aaj kitna diya',
    ],
    // Needs a party that the shop knows, since the answer is about what this one gave or took;
    // with nobody found the key is left alone.
    instead: (asked, key) => {
      // A word for today or yesterday widens the keys that may be replaced to those in `TOLD_OF`.
      // Without such a day only money and goods are, so that "how much" beside a balance goes on
      // asking for the balance.
      const isOfDays = asked.said.has('today', 'yesterday') && TOLD_OF.includes(key)
      const isAsked = ([...MONEY, ...GOODS].includes(key) || isOfDays) && isHowMuch(asked.said)
      const type = partyIn(asked)?.type
      // The last case needs no "how much": a list of purchases makes no sense for somebody who is
      // only a customer. For a supplier it does, and there `purchases` stays.
      return type && (isAsked || (key === 'purchases' && type === 'CUSTOMER')) ? 'milkTaken' : null
    },
  },
  {
    does: 'What went out on credit is what its bills leave unpaid, and no money that came or was spent.',
    says: ['aaj udhaar kitna gaya', 'aaj kitna maal udhaar diya'],
    // Looks at `spoken` and not at who was found, so even a name that the shop does not know holds
    // the rule back. Otherwise a question about one person would be answered with the credit of
    // all.
    instead: ({ said, names }) =>
      isHowMuch(said) && wentOnCredit(said) && partyOf(said, names).spoken === null
        ? 'onCredit'
        : null,
  },
  {
    does: 'For how much was sold is told by the sales, and not by the stock.',
    says: ['આજે દુકાને કેટલાનો માલ વેચાયો', 'chawal ketla vechai'],
    instead: ({ said, names }, key) => {
      if (!isSoldFor(said)) return null
      // "Chawal ketla vechai" taken for `onHand` becomes the sales of that item. If the stock
      // itself is named, what is left is really wanted and the key stays.
      if (key === 'onHand') return said.has('stock') ? null : 'itemSales'
      // Only where no item and no party is mentioned can the sales as a whole be the answer; with
      // a name in the sentence they would tell too much.
      const isOfAll = ['stockValue', 'purchases', 'ask', 'none'].includes(key)
      return isOfAll && mentionsIn(said, names).length === 0 ? 'sales' : null
    },
  },
  {
    does: 'Where people come by appointment, "today" alone asks who comes, but not beside money.',
    says: [
      'sales today',
      'cash today',
      "today's profit",
      "today's expenses",
      'aaj ka hisab',
      'total today',
      'આજનો નફો',
      'आज का हिसाब',
    ],
    askedIn: ['services', 'salon'],
    // Replaces nothing but `appointments`. Where `moneyOfDay` finds no word for money it gives
    // null, and "today" goes on asking who comes.
    instead: ({ said }, key) => (key === 'appointments' ? moneyOfDay(said) : null),
  },
  {
    does: 'Which orders are to be given out asks for those that wait, and what is about to be used up for what runs low.',
    says: [
      'આજે કયા ઓર્ડર આપવાના છે',
      'आज कौन से ऑर्डर देने हैं',
      'which orders to give today',
      'કયો ફોન ખલાસ થવાનો છે',
      'which phone is running out',
      'कौन से साइज़ ख़त्म हो रहे हैं?',
      'કઈ સાઇઝ ખૂટવા આવી છે?',
    ],
    askedIn: ['kirana', 'general'],
    instead: ({ said, names }, key) => {
      // `expiring` is replaced here too, because "running out" can be taken for a date that runs
      // out. The looser test on the next line leaves that key alone.
      if (isUsedUp(said) && ['ask', 'none', 'expiring'].includes(key)) return 'lowStock'
      if (areGoodsLow(said) && ['ask', 'none'].includes(key)) return 'lowStock'
      // A number, an item or a supplier means that an order is being given or looked up, and not
      // that the waiting ones are asked for.
      const isOther = said.has('supplier', 'item') || said.words.some(isNumber)
      return ['ask', 'none', 'way:salesOrders'].includes(key) &&
        areToGo(said) &&
        !isOther &&
        mentionsIn(said, names).length === 0
        ? 'orders'
        : null
    },
  },
  {
    does: 'Whether or when somebody’s things are ready is a question; and what was only ordered has no job that could be marked.',
    says: ['Gita ka phone taiyar hai?', 'ગીતાનો ફોન તૈયાર છે?', 'ગીતાનો ફોન ક્યારે તૈયાર થશે'],
    // Without a question "Gita ka phone taiyar" reports work done and has to stay `job_status`. It
    // is turned into a question all the same where she has no job to mark and an order is waiting.
    // That look at the records comes last, after the cheap tests on the words and only for a known
    // party.
    instead: (asked, key) =>
      ['job_status', 'way:laundry'].includes(key) &&
      saysReady(asked.said) &&
      partyIn(asked) &&
      (asksIfOrWhen(asked.said) || hasOnlyOrdered(asked))
        ? 'jobOf'
        : null,
  },
  {
    does: 'Whose spectacles are ready asks for those that wait for their owners, and for no frames on the shelf.',
    says: ['kitne lock taiyar hai', 'કેટલા લોક તૈયાર છે'],
    askedIn: ['retail', 'optical'],
    // The list exists only for trades whose profile has `readyList`, so the same words in another
    // shop keep their key. A known party also holds it back, as the question is then about that
    // one's things and not about all that is ready.
    instead: (asked, key) =>
      ['ask', 'none', 'onHand', 'job_status'].includes(key) &&
      asksWhatIsReady(asked.said) &&
      !partyIn(asked) &&
      profileOf(asked.shop).reports.includes('readyList')
        ? 'jobsReady'
        : null,
  },
  {
    does: 'Which vehicles wait for their registration is asked of the bookings, and of no repairs or money.',
    says: ['kitni gaadi ka RTO baki hai', 'કેટલી ગાડીનું RTO બાકી છે?', 'आरटीओ किसका बाकी है'],
    askedIn: ['automobile', 'vehicles'],
    // A sum in the sentence points to fees or money for the registration, which this list does not
    // answer. The profile is asked as well, so a shop without that report is never sent to it.
    instead: ({ shop, said }, key) =>
      MAY_BE_RTO.includes(key) &&
      saysRto(said) &&
      !said.has('amount') &&
      profileOf(shop).reports.includes('insuranceRtoDue')
        ? 'registrations'
        : null,
  },
  {
    does: 'What is not ready yet is still worked on.',
    says: ['kaunse kapde taiyar nahi hai', 'કયા કપડાં હજી તૈયાર નથી', 'which are not ready yet'],
    // The "not" is easily lost beside "ready", which turns the question into its opposite; hence
    // only `jobsReady` is corrected, and only to its counterpart. If somebody is named, known or
    // not, the list of all open jobs would be no answer.
    instead: ({ said, names }, key) =>
      key === 'jobsReady' && isNotReady(said) && partyOf(said, names).spoken === null
        ? 'jobsOpen'
        : null,
  },
  {
    does: 'Bags that came to a laundry are no money, and neither are those that are still to be washed.',
    says: ['aaj kitni bag aayi', 'આજે કેટલી બેગ આવી', 'आज कितने कपड़े आए', 'કેટલી બેગ બાકી છે'],
    askedIn: ['services', 'laundry'],
    instead: ({ shop, said, names }, key) => {
      // Three things must come together: a key that such words are mistaken for, a word for "how
      // many", and a word for bags or clothes. The sentence "wash 5 bags" has no such count asked
      // and remains work.
      const isAsked = MAY_BE_BAGS.includes(key) && COUNTS(said) && saysBags(said)
      const isOther = said.has('amount') || mentionsIn(said, names, 'party').length > 0
      if (!isAsked || isOther || !screensIn(shop)('laundry')) return null
      // Having come is tested before being open, so a sentence that says both is answered with
      // what came in. "Kitni bag baki hai" says only the second and gives the open jobs; with
      // neither, the key stays.
      return hasCome(said) ? 'bagsIn' : said.has('owed') ? 'jobsOpen' : null
    },
  },
  {
    does: 'What customers have paid ahead is told by itself.',
    says: [
      'kitna advance jama hai',
      'કેટલું એડવાન્સ જમા છે',
      'एडवांस कितना जमा है',
      'how much advance do I hold',
    ],
    // Takes any key, so the words have to be narrow. A number is ruled out because "Gita 500
    // advance" enters an advance, while the question for what is held has none.
    instead: (asked) =>
      asksWhatIsHeld(asked.said) && !asked.said.words.some(isNumber) && isOfCustomers(asked)
        ? 'paidAhead'
        : null,
  },
  {
    does: 'How many eyes an optician has tested is no money that came, and no price.',
    says: ['આજે કેટલી આંખ તપાસી', 'aaj kitni aankh tapasi', 'how many eyes did we check today'],
    askedIn: ['retail', 'optical'],
    instead: (asked, key) => {
      const { said, shop } = asked
      if (!MAY_BE_EYES.includes(key) || !COUNTS(said) || !saysEyes(said)) return null
      // `readyList` in the profile serves here as the sign of a trade that tests eyes, and no
      // other shop gets past this line.
      if (!profileOf(shop).reports.includes('readyList')) return null
      const found = itemsIn(asked)
      // An eye test that is on the list as a service is counted by its sales. The length has to be
      // checked, because `every` also holds for an empty list; with nothing found, or with goods
      // among it, `none` is better than a sum that means something else.
      return found.length > 0 && found.every(({ isService }) => isService) ? 'itemSales' : 'none'
    },
  },
  {
    does: 'Who stayed on a night that is over is asked of the guests, and not of those who leave next.',
    says: ['kal raat kaun ruka tha', 'कल रात कौन रुका था', 'ગઈ કાલે રાત્રે કોણ રોકાયું હતું'],
    askedIn: ['restaurant', 'rooms'],
    // `guests` is named among the keys as well, although it is only put in place of itself. Both a
    // night that is over and a word for staying are needed, so "who leaves tomorrow" is not
    // touched.
    instead: ({ said }, key) =>
      ['guests', 'guestsLeaving'].includes(key) && isNightOver(said) && hasStayed(said)
        ? 'guests'
        : null,
  },
  {
    does: 'Whom "I" have to give money is asked of those the shop owes, and not of those who owe it.',
    says: [
      'mujhe kisko paise dene hai',
      'मुझे किस किस को पैसे देने हैं',
      'મારે કોને પૈસા આપવાના છે',
      'kis supplier ka sabse zyada baki hai',
      'કોને રૂપિયા આપવાના છે',
      'કોને રૂપિયા ચૂકવવાના છે',
      'કોને પૈસા આપવાના છે',
      'વેપારીને કેટલા આપવાના છે',
    ],
    // Three ways lead here: the speaker or a supplier stands in a sentence taken for debts, an
    // unclear question asks how much suppliers get, or money is to be given to a "whom" in
    // Gujarati script. The last condition holds for all three: with a known party named, the
    // question is about that one's account and not about the whole list.
    instead: ({ said, names }, key) =>
      ((['debtors', 'balance'].includes(key) && (isMineToPay(said) || isSuppliersToPay(said))) ||
        (['ask', 'none'].includes(key) && isHowMuchToSuppliers({ said, names })) ||
        (MONEY_TO_GIVE.includes(key) && isMoneyToGive(said) && isWhom(said))) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'toPay'
        : null,
  },
  {
    does: 'Who has to give money owes it: it is no work that is to be handed over.',
    says: ['કોણે પૈસા આપવાના છે'],
    // The mirror of the rule before, on the same keys and the same words for money. One letter of
    // the Gujarati text decides: with "who" the money is owed to the shop, with "whom" it is owed
    // by the shop.
    instead: ({ said, names }, key) =>
      MONEY_TO_GIVE.includes(key) &&
      isMoneyToGive(said) &&
      isWho(said) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'debtors'
        : null,
  },
  {
    does: 'What was collected is money that came, and not what was sold.',
    says: ['is mahine kitna vasool hua', 'how much did I collect this month'],
    // Besides known names, a word that has no meaning of its own but is found in a group of like
    // words stops the rule. Such a word may stand for goods, and a total of all money collected
    // would then be the wrong answer.
    instead: ({ said, names }, key) =>
      ['sales', 'milkTaken'].includes(key) &&
      wasCollected(said) &&
      mentionsIn(said, names).length === 0 &&
      !said.words.some(({ sound, means }) => means.size === 0 && groupsOf(sound).size > 0)
        ? 'collection'
        : null,
  },
  {
    does: 'Which goods were sold most is not who took most of them.',
    says: ['february me kaun sa poha sabse zyada bika', 'कौन सा पोहा सबसे ज़्यादा बिका'],
    // If the word "customer" is said, the buyers are truly asked for and the key is kept, however
    // many goods are named beside it.
    instead: ({ said }, key) =>
      ['topBuyer', 'bestCustomers'].includes(key) && wereSold(said) && !said.has('customer')
        ? 'bestItems'
        : null,
  },
  {
    does: 'The accounts of a day are its sales, where nobody is named whose they are.',
    says: ['aaj ka hisab', 'kal ka hisab', 'આજનો હિસાબ'],
    // A daily account is easily taken for a customer's, which is why `balance` and `debtors` are
    // among the keys. Names are looked for twice: `runsOf` finds words that nobody has explained,
    // `mentionsIn` the parties that are on record.
    instead: ({ said, names }, key) =>
      ['ask', 'none', 'balance', 'debtors'].includes(key) &&
      isOfDay(said) &&
      // Nor a stranger: what the shop has sold is not what Ramesh owes.
      runsOf(said).length === 0 &&
      mentionsIn(said, names, 'party').length === 0
        ? 'sales'
        : null,
  },
  {
    does: 'Who drives to customers asks for the visits that are due, and for contracts that end.',
    says: ["today's visits", 'which visits are due on 15 march', 'which AMC expires this month'],
    askedIn: ['services', 'amc'],
    // Names the keys it leaves alone and not those it takes, so that a new key is open to it
    // unless it is a kind of work or begins with "jobs". "Today's visits" leads to `jobsDue` and
    // "which AMC expires this month" to `way:amc`.
    instead: ({ shop, said, names }, key) =>
      !WORKS.has(key) &&
      !key.startsWith('jobs') &&
      key !== 'price' &&
      isOffered('way:amc', screensIn(shop)) &&
      mentionsIn(said, names, 'party').length === 0
        ? visitOrContract(said)
        : null,
  },
  {
    does: 'Who is coming to a hotel is not who leaves it.',
    says: [
      'who is coming today',
      'who checks in today',
      'કાલે કોણ આવવાનું છે',
      'kal kaun aane wala hai',
    ],
    askedIn: ['restaurant', 'rooms'],
    // Where the guess is already about rooms, a word for arriving is enough. An unclear one also
    // needs a word for "who" or for guests, or goods that are coming today would be looked for
    // among the guests.
    instead: (asked, key) =>
      (OF_ROOMS.includes(key) || (['ask', 'none'].includes(key) && saysWho(asked.said))) &&
      isOffered('guestsArriving', screensIn(asked.shop)) &&
      areComing(asked)
        ? 'guestsArriving'
        : null,
  },
  {
    does: 'Free rooms are free today, and not once somebody leaves.',
    says: ['free rooms today'],
    askedIn: ['restaurant', 'rooms'],
    instead: ({ said }, key) =>
      key === 'guestsLeaving' && saysFreeRooms(said) ? 'freeRooms' : null,
  },
  {
    does: 'How many new members there are is no sum of money.',
    says: [
      'इस महीने कितने नए मेंबर जुड़े',
      'આ મહિને કેટલા નવા મેમ્બર જોડાયા',
      'how many new students joined this month',
      'is mahine kitne naye connection hue',
    ],
    askedIn: ['services', 'gym'],
    // Any key but one for work may be replaced, as the count of new members can be taken for
    // money, visits or a list. `isOffered` then keeps it to shops that have members.
    instead: ({ shop, said }, key) =>
      !WORKS.has(key) && asksNewMembers(said) && isOffered('members', screensIn(shop))
        ? 'members'
        : null,
  },
  {
    does: 'Milk that came is no money.',
    says: ['how much milk came today', 'aaj kitna doodh aaya', 'subah kitna doodh aaya'],
    askedIn: ['mandi', 'dairy'],
    // For `collection` milk alone is enough, while sales and unclear questions also need a word
    // for having come. A sum or a word for payment means that the money for the milk is asked for,
    // and a named party that one's own milk; both are left alone.
    instead: ({ shop, said, names }, key) =>
      (key === 'collection' || (['ask', 'none', 'sales'].includes(key) && hasCome(said))) &&
      saysMilk(said) &&
      !said.has('amount') &&
      !saysPayment(said) &&
      isOffered('way:dairy', screensIn(shop)) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'arrivals'
        : null,
  },
  {
    does: 'What was lent on goods in the cold store stands with them.',
    says: ['how much loan does Gita have', 'गीता का लोन कितना है'],
    askedIn: ['mandi', 'warehouse'],
    // The loan belongs to the stored goods only if the party has a lot here. Without one it is an
    // ordinary balance, and the key stays as it was.
    instead: (asked, key) =>
      key === 'balance' && saysLoan(asked.said) && hasLot(asked) ? 'stored' : null,
  },
  {
    does: 'On whom my money is open asks who owes it.',
    says: ['मेरे पैसे किस पर बाकी हैं?'],
    askedIn: ['kirana', 'general'],
    instead: ({ said }, key) =>
      ['ask', 'none'].includes(key) && isOpenWithWhom(said) ? 'debtors' : null,
  },
  {
    does: 'What farmers get is told by their pattis, and a farmer is nobody called Kishan.',
    says: ['which pattis are not paid yet', 'किसान को कितना देना है', 'કઈ પટ્ટી ચૂકવવાની બાકી છે?'],
    askedIn: ['mandi', 'general'],
    // No party is tested here: a word for "farmer" can sound like somebody's name, and
    // `asksForFarmers` gets the whole of `asked` to decide on it.
    instead: (asked, key) =>
      !WORKS.has(key) && isOffered('pattisDue', screensIn(asked.shop)) && asksForFarmers(asked)
        ? 'pattisDue'
        : null,
  },
  {
    does: 'What comes back to a tent house is not what goes out.',
    says: [
      'whose goods come back tomorrow?',
      'કાલે કોનો સામાન પાછો આવશે',
      'कल किसका सामान वापस आएगा',
    ],
    askedIn: ['services', 'rental'],
    // Going out and coming back share most of their words, so it rests on `areComingBack`, which
    // wants the way back named and lying ahead, and no sum of money.
    instead: ({ shop, said }, key) =>
      ['rentalsGoing', 'ask', 'none'].includes(key) &&
      isOffered('rentalsBack', screensIn(shop)) &&
      areComingBack(said)
        ? 'rentalsBack'
        : null,
  },
  {
    does: 'How many have come is no list of those who will.',
    says: ['How many patients came today?', 'आज कितने मरीज़ आए?'],
    askedIn: ['clinic', 'dental'],
    // "How many" and a verb in the past are both needed. "Who comes today" has neither and keeps
    // the list of appointments.
    instead: ({ said }, key) =>
      key === 'appointments' && COUNTS(said) && areHere(said) ? 'visits' : null,
  },
  {
    does: 'What patients have not paid is money, and nobody who is to come.',
    says: [
      'how much do patients owe',
      'which patients have not paid',
      'kis patient ka paisa baki hai',
      'patients ka kitna baki hai',
    ],
    askedIn: ['clinic', 'physio'],
    instead: ({ said }, key) => (key === 'appointments' && isMoneyOwed(said) ? 'debtors' : null),
  },
  {
    does: 'Whose vaccine is due asks for a visit, and for no money.',
    says: ['કોની રસી બાકી છે?'],
    askedIn: ['clinic', 'vet'],
    // `screensIn` returns a test on the names of screens, which is called at once here and is
    // handed on elsewhere. It keeps a vaccine that a doctor has in stock from becoming a visit at
    // an animal clinic.
    instead: ({ shop, said }, key) =>
      ['ask', 'none', 'debtors'].includes(key) && saysVaccine(said) && screensIn(shop)('vet')
        ? 'appointments'
        : null,
  },
  {
    does: 'Fees are money that is owed or came, and no plans that end.',
    says: [
      'whose fees are due',
      'fees due',
      'kitne member ne fees nahi di',
      'आज कितनी फीस आई',
      'aaj kisne fees di',
    ],
    askedIn: ['services', 'gym'],
    // Only settles who may ask; `feesAsked` decides between money that came, one balance and the
    // list of debtors, or gives null.
    instead: (asked, key) =>
      !WORKS.has(key) && isOffered('members', screensIn(asked.shop)) ? feesAsked(asked) : null,
  },
  {
    does: 'Money that came is no milk that goes out tomorrow.',
    says: ['kal kitne paise aaye', 'kal kitna cash aaya', 'कल कितना कैश आया'],
    askedIn: ['kirana', 'general', 'delivery'],
    // Needs both a word for having come and a word for money of some kind. If goods are named,
    // what is asked for may be the goods after all, and it is left as it was.
    instead: ({ shop, said, names }, key) =>
      ['milkToCarry', 'ask', 'none'].includes(key) &&
      hasCome(said) &&
      (['cash', 'upi', 'bank', 'amount'] as const).some((money) => said.has(money)) &&
      isOffered('milkToCarry', screensIn(shop)) &&
      mentionsIn(said, names, 'goods').length === 0
        ? 'collection'
        : null,
  },
  {
    does: 'Who asks for cash is told what came in cash, and what in other ways.',
    says: ['aaj kitna cash aaya', 'cash sales today', 'આજે રોકડ વેચાણ કેટલું થયું'],
    // A colleague in the sentence holds it back, because the question is then what that person
    // took in. So does a known party or item, whose cash is a part of the whole and is not told by
    // a split of all sales.
    instead: (asked, key) =>
      ['collection', 'sales'].includes(key) &&
      asked.said.has('cash') &&
      mentionsIn(asked.said, asked.names).length === 0 &&
      !colleagueIn(asked)
        ? 'salesByMode'
        : null,
  },
  {
    does: 'A lab counts the samples that came, and not what was sold.',
    says: ['आज कितने सैंपल आए', 'aaj kitne sample aaye'],
    askedIn: ['clinic', 'lab'],
    instead: ({ shop, said }, key) =>
      ['sales', 'visits', 'collection', 'ask', 'none'].includes(key) &&
      COUNTS(said) &&
      saysSample(said) &&
      isOffered('samples', screensIn(shop))
        ? 'samples'
        : null,
  },
  {
    does: 'Whether goods are there asks for the stock, in each script.',
    says: ['8 नंबर लॉक काला है क्या'],
    // "Hai kya" alone asks whether anything is so. It counts for stock only if goods are mentioned
    // of which not one possible match is a service, as a service cannot lie on a shelf, and if no
    // party is there.
    instead: ({ said, names }, key) =>
      ['ask', 'none'].includes(key) &&
      areThere(said) &&
      mentionsIn(said, names, 'goods').some(
        (one) => isGoods(one) && one.found.every(({ isService }) => !isService),
      ) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'onHand'
        : null,
  },
  {
    does: 'What the shop pays for goods is not what it takes for them.',
    says: ['what is the purchase price of chawal', 'chawal ka purchase rate kya hai'],
    // A word for cost and one for rate have to be there together, otherwise "price" is what the
    // customer pays. Only the first match is asked whether it is a service, as nothing is bought
    // in for that.
    instead: ({ said, names }, key) =>
      key === 'price' &&
      said.has('cost') &&
      said.has('at') &&
      mentionsIn(said, names).some((one) => isGoods(one) && !one.found[0]?.isService)
        ? 'lastCost'
        : null,
  },
  {
    does: 'What one lorry earns or costs is not what the shop does, nor has it filled up with all that was bought.',
    says: [
      'GJ23AT4410 ka munafa',
      'GJ23AT4410 ka kharcha',
      'GJ23AT4410 ne is mahine kitna petrol liya',
    ],
    // A number plate is the whole condition. Profit and spending both go to `truckProfit`, which
    // has the two sides of one lorry; purchases go to `none`, since those of the shop would be
    // told as if that lorry had used them.
    instead: ({ said }, key) => {
      if (!said.facts.vehicle) return null
      if (key === 'purchases') return 'none'
      return ['profit', 'spent'].includes(key) ? 'truckProfit' : null
    },
  },
  {
    does: 'What is not to be done is done by no card.',
    says: ['Gita ko 2 kilo chawal ka bill mat banao', "Don't make a bill for Gita, 2 kg chawal"],
    // Only keys of work are stopped, as a question with a "not" in it does no harm. It answers at
    // once by asking for more and does not try to guess what is wanted in its place.
    asks: (asked, key) =>
      WORKS.has(key) && FORBIDS.test(asked.said.text) ? answer(asked, say(asked, 'sayMore')) : null,
  },
  {
    does: 'A number of which nobody says that it is a bill’s may be that of a job, a table or a lorry receipt.',
    says: ['job 3 cancel karo', 'lr 2 radd karo'],
    // The kind of document comes out as an invoice although nobody says "bill". For "job 3 cancel
    // karo" the number is 3, which begins with a digit, and no bill is named, so cancelling is
    // barred; a number with letters in front would not be.
    when: (said) =>
      /^\d/.test(numberIn(said) ?? '') && docTypeIn(said) === 'invoice' && !said.has('bill'),
    never: ['cancel_doc'],
  },
  {
    does: 'Income tax and VAT are no GST, and nobody works them out here.',
    says: [
      'advance tax kitna bharna hai',
      'income tax kitna bharna hai',
      'VAT ketlo bharvano che',
      'वैट कितना भरना है',
    ],
    asks: (asked, key) => {
      const { said } = asked
      // The test on the beginning of the key takes in whatever has to do with GST. Income tax is
      // looked at only there, while VAT may also hide behind an unclear key or `toPay`, if "how
      // much" is asked.
      const isTax = key.startsWith('gst')
      if (isTax && saysIncomeTax(said)) return answer(asked, say(asked, 'incomeTax'))
      const isAsked = isTax || (['ask', 'none', 'toPay'].includes(key) && COUNTS(said))
      return isAsked && saysVat(said) ? answer(asked, say(asked, 'vat')) : null
    },
  },
  {
    does: 'How much was paid for wages, rent, diesel or electricity was spent on them, and is no profit.',
    says: [
      'how much wages did I pay this month',
      'મજૂરી કેટલી આપી આ મહિને',
      'इस महीने मजदूरी कितनी दी',
      'How much salary did I pay in October',
      'october ka kiraya kitna hua',
      'how much salary did I pay Raju in october',
    ],
    askedIn: ['contractor'],
    instead: ({ shop, said, names }, key) => {
      const of = costAsked(said)
      // What is still owed, what was received, or anybody and anything that the shop knows by name
      // has a better answer elsewhere, so the rule gives way.
      const isOther = said.has('owed', 'received') || mentionsIn(said, names).length > 0
      if (WORKS.has(key) || !COUNTS(said) || !of || isOther) return null
      const isPaid = said.has('payment', 'gave')
      // A lorry's "bhada" is what it earns.
      const isTaken = ['sales', 'profit'].includes(key) && !ON_HIRE.some(screensIn(shop))
      // For a cost that is answered as `all`, one sign is enough: that it was paid, or that it was
      // mistaken for sales or profit. Then the whole spending is shown.
      if (of === 'all') return isPaid || isTaken ? 'spent' : null
      // For any other cost both signs are needed, and the result is only `none`. A figure for all
      // spending would look like the answer to a narrower question.
      return isPaid && isTaken ? 'none' : null
    },
  },
  {
    does: 'GST that was paid went to nobody whom the shop knows, whichever month it is for.',
    says: ['GST 4200 bhar diya', 'नवंबर का जीएसटी 4200 भर दिया'],
    // Exactly one number is allowed, so that it is certain which one is the sum: "GST 4200 bhar
    // diya" has 4200 and becomes an expense. A party or item that is known would give the payment
    // another receiver.
    instead: ({ said, names }, key) =>
      (key.startsWith('gst') || [...MONEY, 'ask', 'none'].includes(key)) &&
      paysGst(said) &&
      said.words.filter(isNumber).length === 1 &&
      mentionsIn(said, names).length === 0
        ? 'expense'
        : null,
  },
  {
    does: 'How much TDS or loan is open stands on its own screen.',
    says: ['TDS kitna bharna hai', 'લોન કેટલી બાકી છે'],
    askedIn: ['contractor'],
    instead: (asked, key) => (!WORKS.has(key) && COUNTS(asked.said) ? whereOpen(asked) : null),
  },
  {
    does: 'A sum that was taken, and nothing else, was not spent: it may be the price, or a part of it.',
    says: ['700 liya', '500 lidha'],
    // The pattern behind it covers the sentence from end to end. "700 liya" is asked about, while
    // "Gita 700 liya" has a name to go by and is not stopped here.
    asks: (asked) => (isTakenSum(asked.said) ? answer(asked, say(asked, 'sayMore')) : null),
  },
  {
    does: 'A cheque that bounced is no payment, and no work.',
    says: ['चेक बाउंस हो गया', 'गीता का चेक बाउंस हो गया', 'Gita ka 5000 ka cheque bounce ho gaya'],
    // Takes any other key, payments and debts included, since a bounced cheque undoes money and
    // brings none. Only an explicit wish to cancel a document goes before it.
    instead: ({ said }, key) => (key !== 'cancel_doc' && saysBounced(said) ? 'way:banking' : null),
  },
  {
    does: 'Empty cylinders and cans, those with customers and their deposits are on their desk: none is a return of gas.',
    says: [
      'Gita Stores ka khali cylinder wapas aaya',
      'कितने सिलेंडर बाहर हैं',
      'किसके पास कितने सिलेंडर हैं',
      'कितना डिपॉजिट जमा है',
      'કેટલા ખાલી કેન પાછા આવ્યા',
    ],
    askedIn: ['retail', 'general', 'empties'],
    // A sale or purchase stays what it is even if it speaks of empties, because full cylinders
    // change hands in the same breath.
    instead: ({ shop, said }, key) =>
      !GOODS.includes(key) && saysEmpties(said) && isOffered('way:empties', screensIn(shop))
        ? 'way:empties'
        : null,
  },
  {
    does: 'Behind "flat" stands its number, and no sum.',
    says: ['Who bought flat 203', 'flat 203 kisne liya', 'ફ્લેટ 203 કોણે લીધો'],
    askedIn: ['realty'],
    // Among the keys of work only money, goods and stock are replaced, for there the 203 of a flat
    // would be booked as rupees or pieces. Other work is left to go on, and questions may be
    // replaced whatever their key.
    instead: (asked, key) =>
      (!WORKS.has(key) || [...MONEY, ...GOODS, 'stock'].includes(key)) &&
      isOffered('unsoldUnits', screensIn(asked.shop)) &&
      saysFlat(asked, WORKS.has(key) || key === 'balance')
        ? 'way:realty'
        : null,
  },
  {
    does: 'What a supplier takes off is no money that was paid to him.',
    says: ['Metro Traders se 12000 ka discount mila', 'Metro Traders discount 12000'],
    // An unclear sentence is included along with money and goods: "Metro Traders discount 12000"
    // has no verb that would say more. What makes it a discount is checked in `isDiscountOf`.
    instead: (asked, key) =>
      [...MONEY, ...GOODS, 'ask', 'none'].includes(key) && isDiscountOf(asked)
        ? 'way:purchases'
        : null,
  },
  {
    does: 'What is only ordered from a supplier has not been bought.',
    says: ['Purchase order Metro Traders 8 lock at 185'],
    // A verb would tell that the goods came or were paid for, and then it is a purchase. The party
    // has to be somebody the shop buys from; one who is both customer and supplier counts as well.
    instead: (asked, key) =>
      key === 'purchase' &&
      saysPurchaseOrder(asked.said) &&
      !verbIn(asked.said) &&
      ['VENDOR', 'BOTH'].includes(partyIn(asked)?.type ?? '') &&
      isOffered('way:purchaseOrders', screensIn(asked.shop))
        ? 'way:purchaseOrders'
        : null,
  },
  {
    does: 'Commission is told as what it is, and not as a balance; what was paid of it is a cost.',
    says: ['how much commission does Gita get', 'ગીતાનું કમિશન કેટલું છે', 'Gita ko 500 commission diya'],
    askedIn: ['retail', 'building'],
    instead: ({ shop, said, names }, key) => {
      if (!saysCommission(said)) return null
      const isUnclear = ['ask', 'none', 'balance', 'debtors', 'toPay', 'commission'].includes(key)
      // The number parts a statement from a question. "Gita ko 500 commission diya" has one, is
      // given and goes out, and is an expense; with a number but no such giving the key stays, and
      // the question for commission below is never reached.
      if (said.words.some(isNumber)) {
        const isGiven = verbIn(said)?.does === 'give' && dealIn(said, names).way === 'out'
        return isGiven && (isUnclear || MONEY.includes(key)) ? 'expense' : null
      }
      return isUnclear && isOffered('commission', screensIn(shop)) ? 'commission' : null
    },
  },
  {
    does: 'A stranger who gave money has paid.',
    says: ['Karan ne 200 diye', 'Sunita ne 900 diye'],
    instead: ({ said, names }, key) => {
      const { part, spoken, found, rest } = partyOf(said, names)
      // A stranger is a name that was spoken but matched nobody, with no words left over. Leftover
      // words could be goods or another person, and then too little is certain to book money.
      const isStranger = spoken !== null && found.length === 0 && rest.length === 0
      // "Karan ne 200 diye" makes Karan the one who acts, so the 200 came from him. A bill or an
      // expense in the sentence would give the sum another meaning.
      const isPaid = part === 'agent' && said.has('gave') && !said.has('bill', 'expense')
      return MONEY.includes(key) && isStranger && isPaid ? 'payment' : null
    },
  },
  {
    does: 'Whoever takes goods of the shop along, or has them fitted, has bought them.',
    says: ['Gita lock le gayi', 'Irfan Khan lock le gaya', 'Gita ke phone me naya lock lagaya'],
    // Bars come first: where `sale` was ruled out because nothing has moved, this must not bring
    // it back. At the end the words spoken for the goods are held against the kind of the matched
    // item, so "phone" alone is not taken for a battery that merely fits one.
    instead: (asked, key, _, never) =>
      !never.includes('sale') &&
      ((key === 'job_status' && verbIn(asked.said)?.does === 'take') ||
        (key === 'stock' && isOnCredit(asked.said)) ||
        (key === 'job_new' &&
          (isFitted(asked.said) || dealIn(asked.said, asked.names).way === 'out'))) &&
      goodsIn(asked).some(
        ({ match, spoken }) => match && !match.isService && isKind(match, soundsIn(spoken)),
      )
        ? 'sale'
        : null,
  },
  {
    does: 'What somebody took along is sold, also where nobody says to whom.',
    says: ['do ladke aaye 2 lock le gaye'],
    // With nobody known in the sentence, a count and a matching item have to carry the sale alone.
    // What was used up or broken also leaves the shelf, and `isSpent` keeps it from being sold.
    instead: (asked, key) =>
      ['stock', 'sale', 'purchase'].includes(key) &&
      isTakenAlong(asked.said) &&
      !isSpent(asked.said) &&
      !partyIn(asked) &&
      goodsIn(asked).some(({ isCounted, match }) => isCounted && match)
        ? 'sale'
        : null,
  },
  {
    does: 'What was sold has brought money, and is not merely off the shelf.',
    says: ['2 lock bik gaye', '3 kilo chawal vechai gaya'],
    instead: ({ said }, key) => (key === 'stock' && wasSold(said) ? 'sale' : null),
  },
  {
    does: 'Goods that came, from nobody in particular and for no price, lie on the shelf.',
    says: ['2 lock aur aaye', '2 kilo chawal aaya'],
    // The list holds every key that a bare "2 lock aaye" may be taken for, purchases and a change
    // of the item among them. `onShelf` makes the decision, and its null leaves the guess.
    instead: (asked, key) =>
      [...GOODS, 'ask', 'none', 'onHand', 'stock', 'edit_item'].includes(key)
        ? onShelf(asked)
        : null,
  },
  {
    does: 'Who names the kind of a new record, with its price or phone number, wants that one; so does "new" or "add" beside the price of goods that the shop lacks.',
    says: [
      'naya part Pulsar 150 chain kit 1450',
      'Lock M10 260 rupaye nang, add',
      'Drawing book A3 40 pages 75 rs nayi',
    ],
    instead: ({ said, names, shop }, key) => {
      // A verb of giving or taking tells of something that happened, and no record is made from
      // it, even if "new" stands beside it.
      if (verbIn(said)) return null
      const kind = recordAsked(said, shop)
      if (kind) return kind
      // Only the guess `supplier` is looked at again for a farmer, as `farmersAre` says what
      // farmers are in this shop. Its null is handed on, and the rule further down then offers
      // both.
      if (key === 'supplier' && isFarmer(said)) return farmersAre(shop)
      // These keys are common enough for known goods, so they are replaced only on the stricter
      // condition that `isNewGoods` is told about by its third argument.
      const isSized = MAY_BE_SIZED.includes(key)
      const mayBe = isSized || MAY_BE_NEW.includes(key)
      return mayBe && isNewGoods(said, names, isSized) ? 'item' : null
    },
  },
  {
    does: 'Somebody unknown who is written down with a phone number is a new customer.',
    says: [
      'add Ritika Sood 9814077666 birthday 12 may',
      'Jasleen Gill ka number save karo 9814077667',
    ],
    instead: ({ said, names }, key) => {
      // A name with a number is mistaken for a price as easily as for a change of an existing
      // party, so both lists are tried. `isNewPerson` then has the last word.
      const mayBe = MAY_BE_NEW.includes(key) || OF_PEOPLE.includes(key)
      return mayBe && !verbIn(said) && isNewPerson(said, names) ? 'customer' : null
    },
  },
  {
    does: 'Whom nobody calls a customer or a supplier may be either.',
    says: ['add Rajesh Traders 9814077666'],
    either: ({ said, names, shop }, key) => {
      if (key !== 'supplier') return null
      // A farmer is open only where the shop's trade does not settle what farmers are. Anybody
      // else is open if new and if neither "supplier" nor a purchase was said, since either word
      // would already decide it.
      const isEither = isFarmer(said)
        ? farmersAre(shop) === null
        : !said.has('supplier', 'purchase') && isNewPerson(said, names)
      return isEither ? ['customer', 'supplier'] : null
    },
  },
  {
    does: 'What somebody brought with a fault is repaired, whatever it may cost.',
    says: ['Irfan Khan Yale 105 lock kharab, estimate 340', 'Irfan ka Yale 9 lock toota'],
    // A price such as "estimate 340" makes the sentence look like a sale, a payment or a
    // quotation, hence these keys. A bill or a verb of giving and taking means that something was
    // settled or handed over, and then the fault does not open a job.
    instead: (asked, key) =>
      ['ask', 'none', 'quotation', 'sale', 'payment', 'job_new'].includes(key) &&
      !asked.said.has('bill') &&
      tellsFault(asked.said) &&
      tellsFault(asked.said, partyOf(asked.said, asked.names).place) &&
      partyIn(asked) &&
      !verbIn(asked.said) &&
      isOffered('job_new', screensIn(asked.shop))
        ? 'job_new'
        : null,
  },
  {
    does: 'A customer who is to be deleted, and nothing else, is taken off the list.',
    says: ['ग्राहक गीता स्टोर्स डिलीट करो', 'ગ્રાહક ગીતા સ્ટોર્સ ડિલીટ કરો'],
    // Each word has to belong to the name or to mean customer, supplier, removing, setting or
    // "to". One word more, say "bill", breaks `every`, so that a wish to delete somebody's bill
    // does not delete the customer. `place` is read only after somebody was found.
    instead: ({ said, names }, key) => {
      const { place, found } = partyOf(said, names)
      const isOnly =
        found.length > 0 &&
        said.has('remove') &&
        said.has('customer', 'supplier') &&
        said.words.every(
          (word, at) => isIn(at, place!) || OF_LIST.some((one) => word.means.has(one)),
        )
      return isOnly && !WORKS.has(key) ? 'delete_record' : null
    },
  },
  {
    does: 'Whoever is taken on joins the staff, and was paid nothing yet.',
    says: [
      'nayi ladki rakhi Pinal 8500 salary',
      'New beautician Neha 15000 salary',
      'New beautician Kavita 14500 salary',
    ],
    // Takes any key, because a name with 8500 beside it looks like a payment, an expense or a
    // sale. The narrow patterns of `isTakenOn` are the only guard.
    instead: ({ said }) => (isTakenOn(said) ? 'staff' : null),
  },
  {
    does: 'Two jobs in one breath have a card each.',
    says: [
      'Gita ko 2 kilo chawal aur Irfan ko 3 kilo chawal',
      'Metro ko 3000 diye aur Balaji Hardware ko 2000',
    ],
    asks: jobsApart,
  },
  {
    does: 'Where one customer pays for another it asks into whose account.',
    says: ['Gita ne Irfan ke 900 bhar diye', 'Irfan ne Gita ka 700 chukaya'],
    // One buyer too many is the sign: the sum could lower either account, and a wrong choice would
    // leave both wrong.
    asks: (asked, key) =>
      key === 'payment' && partyIn(asked) && buyersIn(asked).length > 1 ? forWhom(asked) : null,
  },
  {
    does: 'Money to somebody who only buys was spent, or given back, and who only sells to the shop hardly pays it.',
    says: [
      'Gita ko 200 diye',
      'gave Irfan Khan 300',
      'Metro paid me 1500',
      'Metro Traders ne 900 diye',
    ],
    // The type of the party is set against the way of the money. Somebody who is both customer and
    // supplier is never odd, as money may go either way there.
    asks: (asked, key) => {
      const type = partyIn(asked)?.type
      // "Gita ko 200 diye" as `pay_supplier` is odd if she is only a customer and the sum goes to
      // her. As `payment` a mere supplier is enough, and the direction is not looked at again.
      const isOdd =
        key === 'pay_supplier'
          ? type === 'CUSTOMER' && dealIn(asked.said, asked.names).isToThem
          : key === 'payment' && type === 'VENDOR'
      return isOdd ? aboutSum(asked, key) : null
    },
  },
  {
    does: 'Whoever counts goods and tells their rate does not ask for it.',
    says: ['chawal 2 kilo 55 rate'],
    // Count and price must stand on the same line of goods: "chawal 2 kilo 55 rate" has both, 2
    // kilo and 55. "Chawal rate" has neither and goes on asking for the price.
    instead: (asked, key) =>
      key === 'price' &&
      !isQuestion(asked.said) &&
      !isHowMuch(asked.said) &&
      goodsIn(asked).some(({ isCounted, pricePaise }) => isCounted && pricePaise !== null)
        ? 'sale'
        : null,
  },
  {
    does: 'Goods that somebody got for less are sold.',
    says: ['2 lock 20% off'],
    instead: (asked, key) => {
      const { said } = asked
      const isSale =
        ['ask', 'none', 'stock', 'edit_item', 'sale'].includes(key) && takenOff(said) !== null
      // "All" and "set" speak of the price list, and so does "lower" as long as no party is there.
      // With a customer in the sentence the lower price is that one's, and it can be a sale.
      const isTold = isSale && !said.has('all', 'set') && !(said.has('lower') && !partyIn(asked))
      const lines = isTold ? goodsIn(asked) : []
      // For "2 lock 20% off" the count is enough. Goods without a count need a known party, or a
      // reduction meant for the shelf would be booked as sold.
      return lines.some(({ isCounted }) => isCounted || partyIn(asked)) ? 'sale' : null
    },
  },
  {
    does: 'Goods or work at a price, counted for a customer, are sold, whatever screen they speak for.',
    says: ['one facial at 800 rupees for Gita', 'गीता का एक फ़ेशियल, 800 रुपये'],
    askedIn: ['services', 'salon'],
    // Screens are replaced as well, which no other rule for sales does, so the condition is
    // strict: `isToldWhole` makes up the sale on trial and refuses if a word is left over.
    instead: (asked, key) =>
      (['ask', 'none', 'sale'].includes(key) || key.startsWith(WAY)) && isToldWhole(asked)
        ? 'sale'
        : null,
  },
  {
    does: 'Whoever orders in a restaurant eats now, unless a day is named.',
    says: ['order 2 lock', 'Gita order 2 lock'],
    askedIn: ['restaurant', 'general'],
    instead: (asked, key) => {
      const isMeal = key === 'way:salesOrders' && isRestaurant(asked.shop)
      // A named day or a word that looks ahead keeps the order on the list. Without them "order 2
      // lock" in a restaurant is billed at once.
      const isLater =
        takeDays(asked.said, asked.today).days.length > 0 || saysAny(asked.said, AHEAD)
      return isMeal && !isLater && goodsIn(asked).some(({ isCounted }) => isCounted) ? 'sale' : null
    },
  },
  {
    does: 'What was ordered, or went out with a challan, may wait for its bill.',
    says: ['Gita ka order 2 kilo chawal 60', 'Gita ka challan 2 lock 240'],
    // Keeps the sale as the first of two offers. A party that only supplies is no buyer, and where
    // `billedLater` finds no screen for orders or challans its null goes out in place of the pair.
    either: (asked, key) => {
      const { found } = partyOf(asked.said, asked.names)
      const isBuyer = found.some(({ party }) => party.type !== 'VENDOR')
      const other = key === 'sale' && isBuyer ? billedLater(asked) : null
      return other && ['sale', other]
    },
  },
  {
    does: 'Who names a way of paying has sold, and changes no price.',
    says: ['lock 240 upi', 'lock 240 card'],
    // Without "upi", "lock 240 upi" would set the price of the lock to 240. Words for a rate or
    // for raising and lowering speak of the price itself and keep the key.
    instead: (asked, key) =>
      key === 'edit_item' && saysHowPaid(asked) && !asked.said.has('at', 'raise', 'lower')
        ? 'sale'
        : null,
  },
  {
    does: 'The payout of a delivery app is money that came.',
    says: ['zomato ka payout aaya 5000', 'swiggy payout 5000'],
    askedIn: ['restaurant', 'restaurant'],
    instead: ({ said }, key) => (key === 'expense' && isPayout(said) ? 'payment' : null),
  },
  {
    does: 'A rate of tax and a percentage count no goods, and are no price.',
    says: ['chawal gst 12 karo', 'lock 5%'],
    // Answers that it was not understood, and books nothing. "Lock 5%" has a percentage, one item
    // and no number that could be a price or a count, and 5 must not end up as either.
    asks: (asked, key) => {
      const { said } = asked
      // The meaning `gstin` without such a number in the facts leaves only the word for the tax,
      // so the figure beside it is taken for its rate.
      const isRate = (said.has('gstin') && !said.facts.gstin) || said.facts.percent !== null
      return isRate &&
        key !== 'sale' &&
        !oneNumber(asked) &&
        OF_GOODS.includes(key) &&
        goodsIn(asked).length === 1
        ? cannot(asked, 'notUnderstood')
        : null
    },
  },
  {
    does: 'By how much a price moves is asked of one item.',
    says: ['poha ka bhav 2 rupaye badha do', 'poha 10% mehnga karo'],
    // Several items fit "poha", and raising each or a random one would change prices that nobody
    // spoke of. A price that is only set has direction 0 and is not asked about here.
    asks: (asked, key) => {
      const found = [...OF_GOODS, 'stock'].includes(key) ? oneNumber(asked) : null
      return found && found.items.length > 1 && directionIn(asked.said) !== 0
        ? whichMoves(asked)
        : null
    },
  },
  {
    does: 'A number that may be a price or a quantity is asked about.',
    says: ['chawal 65', 'chawal 5 kam karo', 'chawal 65 kilo karo'],
    asks: (asked, key) => {
      const moves = asked.said.has('raise', 'lower')
      // For the stock a plain number is clear enough. Doubt arises only where it is raised,
      // lowered or set, as those words fit a price just as well.
      const isStock = key === 'stock' && (moves || isSetTo(asked.said))
      const found = OF_GOODS.includes(key) || isStock ? oneNumber(asked) : null
      // Where the number is known to be a price there is nothing to ask, and without exactly one
      // item and number there is nothing to ask about.
      if (!found || found.isPrice) return null
      // "Chawal 65" asks whether 65 is the price or the count. "Chawal 5 kam karo" has a movement
      // in it and asks whether 5 comes off the price or off the stock.
      const question = moves ? 'priceOrStock' : 'priceOrCount'
      return answer(asked, say(asked, question, found.spoken, found.number))
    },
  },
  {
    does: 'Goods at a price are sold, or only quoted where nobody calls it a quotation.',
    says: ['Gita wants 40 kilo chawal, give 55 rate', 'Gita 40 kilo chawal rate 55 batao'],
    // If the word "quotation" was said there is no doubt and null leaves it. Otherwise a counted
    // line with a price holds what either paper needs, so both can be offered.
    either: (asked, key) =>
      key === 'quotation' &&
      !asked.said.has('quotation') &&
      goodsIn(asked).some(({ isCounted, pricePaise }) => isCounted && pricePaise !== null)
        ? ['quotation', 'sale']
        : null,
  },
  {
    does: 'A pump sells petrol by the sum, and does not spend it.',
    says: ['500 ka petrol cash', '500 નું પેટ્રોલ રોકડા'],
    askedIn: ['other', 'general'],
    instead: (asked, key) =>
      ['expense', 'ask', 'none'].includes(key) && isFuelSold(asked) ? 'sale' : null,
  },
  {
    does: 'Work that is on no list yet, and was paid for, is sold or was a cost.',
    says: ['greasing 150 cash', 'polishing 800 upi'],
    askedIn: ['services', 'salon'],
    // Gives two answers because the words alone do not part them: money for greasing may have come
    // in or gone out. `mayBeWork` limits this to shops that do such work.
    either: (asked, key) => (key === 'expense' && mayBeWork(asked) ? ['sale', 'expense'] : null),
  },
  {
    does: 'Where neither the words nor the party tell which way it went, both are offered.',
    says: [
      'Balaji Hardware 2 kilo chawal',
      'Balaji Hardware 2000 cash',
      'Gita rice 1600 upi',
      'Gita rice 1600 paid',
    ],
    either: eitherWay,
  },
  {
    does: 'A name and a sum may be money or goods.',
    says: ['Gita 200', 'Metro 2000', 'Gita ko 200 refund diya'],
    // Holds only where nothing points to goods: no line of goods, no worth, and a deal that is not
    // about them. Days are ruled out because the number beside them may count days and not rupees.
    asks: (asked, key) =>
      ['sale', 'ask'].includes(key) &&
      !asked.said.has('days') &&
      worthIn(asked.said) === null &&
      dealIn(asked.said, asked.names).what !== 'goods' &&
      goodsIn(asked).length === 0
        ? aboutSum(asked, key)
        : null,
  },
]

/** "18 namak aa gaye", "lock 15 hai", "3 bulb toot gaye"; several at once are goods bought. */
function onShelf(asked: Asked): string | null {
  const { names } = asked
  // Works on a reading of the sentence in which the goods are known by their names, so that a word
  // within a name is not taken for a movement. The party and the mentions further down are looked
  // up in the original words.
  const said = withGoodsNamed(asked.said, names)
  const moved = movedIn(said)
  // Each direction has a test of its own. A mere count, as in "lock 15 hai", needs none beyond
  // having been recognised as such.
  const isTold = { in: cameIn, out: isSpent, counted: () => true }
  // Questions go first, for "how many came" has the same words as a report. `moved` has to be
  // checked before it serves as a key into the table.
  if (isQuestion(said) || COUNTS(said) || !moved || !isTold[moved](said)) return null
  const { spoken, rest } = partyOf(asked.said, names)
  const lines = goodsIn(asked)
  // "20 bread aayi subah"; "a dumper of sand came" has come from somebody.
  const isBeside = (word: Word, at: number) =>
    BESIDE.has(word.sound) ||
    saysSpent(word) ||
    isContainerWord(word.sound) ||
    verbAt(said.words, at) !== null
  // A single word that nobody can place gives it up, because it may be a supplier, and then the
  // goods are a purchase from him. Words for time, for use, for containers and verbs say nothing
  // of that kind.
  const isAll =
    spoken === null &&
    runsWithout(rest, mentionsIn(asked.said, names)).every(({ words, at }) =>
      words.every((word, index) => isBeside(word, at + index)),
    )
  // `every` also holds for no lines at all; that case falls through to the last line and gives
  // null there.
  if (!isAll || !lines.every(({ isCounted, pricePaise }) => isCounted && !pricePaise)) return null
  // What was paid for is in the books, and not merely on the shelf.
  const isBought = moved === 'in' && (lines.length > 1 || saysHowPaid(asked))
  // "18 namak aa gaye" is one line without a way of paying, and changes the stock. Two kinds of
  // goods that came are a purchase. Two kinds that broke are neither, as a change of stock takes
  // one item, and give null.
  return isBought ? 'purchase' : lines.length === 1 ? 'stock' : null
}

/** "Kopi kitni hai" */
const COUNTS = heard('kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much|many')
/**
 * Up to three words may stand between the question word and the verb. "Kitna chawal liya" has one;
 * further apart they are likely to belong to different thoughts.
 */
const isHowMuch = heard(
  '(kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much|many)( ~){0,3} (V|gaya|gayi|gaye|gayu|gayo)',
)
/**
 * Credit may stand before or after the giving, but only in the first order is the distance
 * limited, to four words.
 */
const wentOnCredit = heard(
  '(udhar|udhari|credit)( ~){0,4} (G|gaya|gayi|gaye|gayu|gayo)|G.* (udhar|udhari|credit)',
)
const hasPaid = heard('(payment|paisa|paise|bhugtan) V|(did|has) .*(pay|paid)')
/** "Kitna maal bika nahi" lies in the shop. */
const isSoldFor = hears(
  '(kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much)( ~){0,3} (vechayo|vechayu|vechaya|vechayi|vechai|bika|bike|biki|sold)',
  NOT,
)
/**
 * One word may come between, so that both "cheque bounce" and "cheque ka bounce" are found, but a
 * cheque mentioned elsewhere in the sentence is not.
 */
const saysBounced = heard('(cheque|check|chek) (~ )?(bounce|bounced|bauns)')
/** "Purchase order 14 ki entry", "bill against purchase order 14": the goods are there. */
const saysPurchaseOrder = hears('purchase order', 'bill|entry|against')
const saysCommission = heard('commission|commissions|kamishan|komishan')
const saysDiscount = heard('discount|diskaunt')
/** "Metro se 12000 ka discount mila"; "paid Metro 5000 after discount" was paid. */
function isDiscountOf(asked: Asked): boolean {
  const { said, names } = asked
  // The single number has to be the discount itself. If goods, a worth or money going out are
  // there as well, the discount is only a part of a purchase or payment. A party that is both
  // customer and supplier does not pass, as it could be the one who got the discount.
  return (
    saysDiscount(said) &&
    said.words.filter(isNumber).length === 1 &&
    partyIn(asked)?.type === 'VENDOR' &&
    dealIn(said, names).way !== 'out' &&
    worthIn(said) === null &&
    goodsIn(asked).length === 0
  )
}
const isRestaurant = (shop: Asked['shop']) => businessOf(shop).industryType === 'restaurant'
/**
 * The look behind for "be" leaves out "to be delivered", where the goods are still in the shop.
 */
const wasHandedOver = heard('(?<!be )(collected|delivered|picked)')
/**
 * Compared by sound, so that the spellings which `soundOf` brings together need not be listed.
 */
const CHALLAN = soundOf('challan')
const isChallan = ({ sound }: Word): boolean => sound === CHALLAN
/** "Take order", "challan banao": goods without a bill, where the shop has a screen for them. A grocer's challan is his bill. */
function billedLater({ shop, said }: Asked): 'way:salesOrders' | 'way:challans' | null {
  const has = screensIn(shop)
  // Words within names are left out, since a name that contains "order" or "bill" says nothing
  // about the paper that is wanted.
  const words = said.words.filter(({ isName }) => !isName)
  // A challan can itself carry the meaning of a bill, so it is excepted here; otherwise the word
  // would cancel the very case that the function looks for.
  const isBilled = words.some((word) => word.means.has('bill') && !isChallan(word))
  if (isBilled || isTakenAlong(said) || wasHandedOver(said)) return null
  // Once a challan is named the search ends. In a shop without that screen the answer is null, and
  // not an order.
  if (words.some(isChallan)) return has('challans') ? 'way:challans' : null
  // "Harish order 2 dosa" is eaten now.
  const isLater = has('salesOrders') && !isRestaurant(shop)
  return isLater && said.has('order') ? 'way:salesOrders' : null
}
/** "One facial at 800 rupees for Pooja", and no word that the bill would not hold; tomorrow's facial is none yet. */
function isToldWhole(asked: Asked): boolean {
  const { said, names, today } = asked
  const type = partyIn(asked)?.type
  // Lets customers through, and those who are both customer and supplier. A question is stopped
  // even if it is complete in every other way.
  if (!type || type === 'VENDOR' || isQuestion(said)) return false
  const isOther = said.has('quotation', 'sample') || docTypeIn(said) === 'credit_note'
  if (isOther || billedLater(asked)) return false
  const lines = goodsIn(asked)
  // One line without a count, a match or a price spoils the whole. It also holds for an empty
  // list, which is why the length is checked separately before going on.
  const isWhole = lines.every((one) => one.isCounted && one.match && one.pricePaise !== null)
  // "At 5 pm" she is booked.
  const isTimed =
    takeDays(said, today).days.length > 0 ||
    said.words.some((word, at) => isNumber(said.words[at - 1]) && isWhen(word))
  if (lines.length === 0 || !isWhole || isTimed) return false
  // The sale is made up on trial to learn which words it would account for. Only if `unreadIn`
  // then finds none left is the sentence a whole sale; a leftover word could be a wish that the
  // bill would drop without notice.
  const { prepared } = sale.prepare(asked)
  return prepared !== null && unreadIn(said, names, prepared) === null
}
/** "Power bank 999 karo" and "memory card 450 karo" are goods. */
const saysHowPaid = ({ said, names }: Asked): boolean =>
  said.words.some(
    (word, at) =>
      !word.isName &&
      isWayPaid(word) &&
      !mentionsIn(said, names).some((one) => isGoods(one) && isIn(at, one)),
  )
/** "500 ka petrol cash" and nothing else: "delivery boy ko 250 ka petrol cash" was spent. */
function isFuelSold({ shop, said, names }: Asked): boolean {
  // The shape is fixed word by word. In "500 ka petrol cash" the sum is word 0, "ka" word 1, the
  // petrol begins at 2 and ends before 3, and exactly one word is left, the way of paying.
  const [sum, of] = said.words
  const [goods] = mentionsIn(said, names).filter(isGoods)
  const way = goods && said.words.slice(goods.end)
  // Fuel is recognised by its tax code and not by its name, and all possible matches must have
  // such a code. A sum with a unit is a quantity, and any word before or behind makes it a cost
  // again.
  return (
    businessOf(shop).industryType === 'other' &&
    isNumber(sum) &&
    !sum.unit &&
    isOf(of) &&
    goods?.at === 2 &&
    goods.found.every(({ item }) => isOutsideGst(item.hsnCode ?? '')) &&
    way?.length === 1 &&
    way.every(isWayPaid)
  )
}
/**
 * These hire out, carry or store for others, so that rent and freight are their income. One such
 * screen is enough to keep a question for "bhada" from being read as a cost.
 */
const ON_HIRE = ['rentals', 'rooms', 'lorryReceipts', 'courier', 'warehouse']
const WORKSHOPS = ['jobOrders', 'garage', 'salon', 'laundry']
/** "Greasing 150 cash" in a garage; "chai 50 cash" and "mechanic ko 500 cash" are costs there, too. */
function mayBeWork(asked: Asked): boolean {
  const { said, names, shop } = asked
  // Needs money in hand, an unknown word that could be the work, and a workshop to do it in. A
  // known party, a known kind of cost, or an unknown word that only says to whom the money went,
  // as in "mechanic ko 500 cash", leaves it an expense.
  return (
    said.has('cash', 'upi') &&
    !said.has('expense', 'ownUse') &&
    !verbIn(said) &&
    runsOf(said).some(({ part }) => part !== 'to') &&
    partyOf(said, names).found.length === 0 &&
    spentOn(asked) === null &&
    WORKSHOPS.some(screensIn(shop))
  )
}
const saysProfit = heard('profit|profits|munafa|munafo|nafa|nafo|fayda|faydo')
const saysIncome = heard('hisab|income|inkam|aamdani|aavak|earning|earnings')
const saysTotal = heard('total|kul')
const VISITORS = wordSet(
  'appointment appointments booking bookings visit visits client clients patient patients mareez dardi',
)
/** Which money of a day is asked for. "Total appointments today" are no money. */
function moneyOfDay(said: Said): 'profit' | 'spent' | 'sales' | 'cash' | null {
  // The order settles sentences with several of these words: profit goes before spending, and
  // sales before cash, so that "cash sales today" gives `sales`.
  if (saysProfit(said)) return 'profit'
  if (said.has('expense')) return 'spent'
  if (said.has('sales') || saysIncome(said)) return 'sales'
  if (said.has('cash')) return 'cash'
  // Matters only for a bare "total", the one word here that can count people as well as money.
  // With sales or profit named, customers in the sentence change nothing.
  const areVisitors = said.has('customer') || saysAny(said, VISITORS) || saysAny(said, PEOPLE)
  return saysTotal(said) && !areVisitors ? 'sales' : null
}
const saysReady = heard('ready|taiyar')
const asksIfOrWhen = anyOf(isQuestion, endsAsking, heard('when|kab|kyare'))
/**
 * The question word has to come before "ready". This keeps out "ready hai, kitna hua", which asks
 * for the price of what is finished.
 */
const asksWhatIsReady =
  heard(`(whose|which|kiska|kiske|kiski|kono|konu|koni|kona|kaunsa|kaunse|kaunsi|kayu|kaya|kai|
  how many|kitna|kitne|kitni|ketla|ketlu|ketli).* (ready|taiyar)`)
/** Whose spectacles are on an order, and nothing of whose is on a job. */
function hasOnlyOrdered(asked: Asked): boolean {
  const contactId = theParty(partyOf(asked.said, asked.names))?.id
  // Both halves are needed: no job that could be marked belongs to this contact, and at least one
  // order waits. The first is tested first and spares the look at the orders in the usual case.
  return (
    contactId !== undefined &&
    !asked.nameable('job_status').some((job) => job.contactId === contactId) &&
    waitingOrders(asked.shop, { contactId }).length > 0
  )
}
/** "Ready, not collected" is ready. */
const isNotReady = heard(`${NOT} (yet |haji |abhi |abhi tak )?(ready|taiyar)|
  (ready|taiyar) ${NOT}( (yet|hua|hue|hui|hai|hain|he|thaya|thayu|thayo|thayi|thai|che|chhe))?$`)
const MAY_BE_BAGS =
  'sales collection visits itemSales jobsDue debtors balance onHand way:laundry ask none'.split(' ')
const saysBags = heard('bag|bags|beg|bego|thela|thele|kapda|kapde|kapdo|kapdan|clothes|garments')
const saysAdvance = heard('advance|edvans')
const saysHeld =
  heard(`(kitna|kitni|kitne|ketla|ketlu|ketlo|ketli|much|kiska|kiske|konu|kona|kono|whose).* (jama|hold|held|have|pada|padyu)|
  (kitna|ketlu) (hai|che)$`)
/**
 * "Advance tax" has the same first word but is owed to the state, so it is taken out before
 * anything else counts.
 */
const asksWhatIsHeld = (said: Said): boolean =>
  saysAdvance(said) && !saysIncomeTax(said) && saysHeld(said)
/** An advance of the staff is taken off their wages, and a supplier holds the shop's own money. */
function isOfCustomers(asked: Asked): boolean {
  const { said, names } = asked
  const { found, spoken } = partyOf(said, names)
  const isOther = said.has('supplier', 'staff') || colleagueIn(asked) !== null || costAsked(said)
  // With a name, at least one of those it may mean has to be more than a supplier. A name that
  // matches nobody fails, since `spoken` is then set; with no name at all the advances of all
  // customers are meant.
  return (
    !isOther &&
    (found.length > 0 ? found.some(({ party }) => party.type !== 'VENDOR') : spoken === null)
  )
}
const MAY_BE_EYES = 'sales collection visits jobsOpen ask none'.split(' ')
/**
 * Begins at the edge of a word but leaves the end open, so that forms with endings are found too.
 * The edge is tested with \p{L}, which also works in the Indian scripts.
 */
const saysEyes = reads(/(?<!\p{L})(?:eyes?|aa?nkhe?i?n?|आ[ँं]ख|આંખ)/iu)
const MAY_BE_RTO = ['jobsOpen', 'jobsReady', 'jobOf', 'orders', 'debtors', 'balance', 'ask', 'none']
const saysRto = heard('rto|artio')
const areToGo = heard(`(order|ordar).* (dene (hai|hain|he|h|baki)|aapva na|aapvana)|
  (orders|which order).* to (be )?(give|given|deliver|delivered)`)
/** "Kisko mujhe paise dene hai" asks who owes it. */
const isMineToPay = heard(
  '(mujhe|mujhko|hame|hamein|hamko|humko|mereko|mare|amare) (~ ){0,2}(kisko|kis ko|kinko|kise|kone).* (dene|dena|aapvana|aapva na)',
)
const MONEY_TO_GIVE = ['debtors', 'balance', 'jobsDue', 'ask', 'none']
const isMoneyToGive = heard(
  '(paisa|paise|rupiya|rupaya|rakam|₹).* (aapvana|aapva na|devana|deva na|chukavana|chukava na)',
)
/** "Whom" and "who" sound the same in Gujarati, and are written apart. */
const isWhom = reads(/(?<!\p{L})કોને(?!\p{L}|\p{M})/u)
const isWho = reads(/(?<!\p{L})કોણે(?!\p{L}|\p{M})/u)
const isToTake = heard('lena|lene|levana|levanu|leva na|collect|owes|owe (me|us)')
/**
 * Naming suppliers is enough to make it the shop's own debt, unless customers are named too or a
 * word for taking turns it round.
 */
const isSuppliersToPay = (said: Said): boolean =>
  said.has('supplier') && !said.has('customer') && !isToTake(said)
const isToGive = heard('aapvana|aapva na|aapvanu|aapva nu|devana|deva na|chukavana|chukava na')
/**
 * The strictest of these tests, as it also overrules an unclear key: it wants a count, a word for
 * giving, and neither goods nor an order, which could be what is to be given.
 */
const isHowMuchToSuppliers = ({ said, names }: Pick<Asked, 'said' | 'names'>): boolean =>
  isSuppliersToPay(said) &&
  COUNTS(said) &&
  isToGive(said) &&
  !said.has('item', 'order') &&
  // Nor a stranger: "vepari Ramesh ne".
  partyOf(said, names).part !== 'to'
/**
 * A giver or a receiver in the sentence means that the shop paid somebody out. Only a payout with
 * neither has come in.
 */
const isPayout = hears('payout', 'G|ko|to')
const wasCollected = heard('vasool|vasul|vasooli|vasuli|collect|collected')
/**
 * A "who" turns the same verbs into a question for buyers, so it is the veto here.
 */
const wereSold = hears(
  'biki|bika|bike|vechai|vechayi|vechayu|vechayo|vechaya|sold',
  'kisko|kisne|kone|who|whom',
)
const isOfDay = heard(
  '(aaj|aaje|today|todays|kal|kale|gaikal|gaikale|yesterday|yesterdays) ((ka|ki|ke|no|nu|na|ni|s) )?(hisab|hisaab)',
)
const saysVisit = heard('visit|visits|vizit|vijhit|vijit')
const saysContract = heard('amc|amcs|eemsi|emsi|contract|contracts|kontrakt|kontrekt')
/**
 * A visit goes before a contract where both are said, as in a question for the visits due under an
 * AMC.
 */
const visitOrContract = (said: Said): string | null =>
  saysVisit(said) ? 'jobsDue' : saysContract(said) ? 'way:amc' : null
const OF_ROOMS = ['guests', 'guestsLeaving', 'freeRooms']
const saysFreeRooms = heard('free rooms|rooms are free')
const saysWho = heard('who|kaun|kon|guest|guests|mehman|mehmaan|maheman')
const isArrival =
  heard(`(check|checks|checking) in|coming|come|comes|arrive|arrives|arriving|arrival|arrivals|
  aane|aayega|aayegi|aayenge|aa (raha|rahe|rahi)|aave|aavse|aavshe|aavva (nu|na|ni|no)|aavvanu|aavvana`)
/** "2 guests coming tonight, any room free?" wants a room, and "kal kaun aane wala tha" is over. */
const areComing = ({ said, names }: Asked): boolean =>
  isArrival(said) && !said.has('free') && !isNightOver(said) && mentionsIn(said, names).length === 0
const hasCome = heard('C')
const saysPayment = heard('payment|bhugtan')
const saysIncomeTax = heard('(advance|income) tax|aaykar|aavakvero')
/** By its letters: "wait" sounds like it. */
const saysVat = reads(/\bvat\b|वैट|વ[ેૅ]ટ/iu)
const saysLoan = heard('loan|loans|lon')
const hasLot = (asked: Asked): boolean => {
  const depositorContactId = theParty(partyOf(asked.said, asked.names))?.id
  return depositorContactId !== undefined && lots(asked.shop).first({ depositorContactId }) !== null
}
const isOpenWithWhom = heard(
  '(paise|paisa|udhaar|udhar) (kis|kis kis|kiske|kin|kinke) (par|pe|pas|paas).* (baki|baaki)',
)
/**
 * With "whose" it is a person's plan or contract that ends and not goods that run low, so those
 * words are the veto.
 */
const isEnding = hears(
  'khatm|khatam|khute|khuti|khutva',
  'whose|kiska|kiski|kiske|kono|koni|kona|konu',
)
const saysSize = reads(/\bsizes?\b|साइ(?:ज़|ज़|ज)|સા[ઇઈ]ઝ/iu)
const areGoodsLow = (said: Said): boolean =>
  isEnding(said) && (said.has('item', 'stock') || saysSize(said))
/**
 * A "not" is vetoed because what has not come back is overdue and not on its way, and a deposit
 * because it is money that goes back and not the goods.
 */
const isOnItsWayBack = hears('F|come|comes|coming|aane|aavvana|aavva na', `${NOT}|deposit|advance`)
const areComingBack = (said: Said): boolean =>
  said.has('back') && !said.has('amount') && isOnItsWayBack(said)
const areHere = heard('came|aaye|aae|aayi|aavya')
const saysVaccine = heard('vaccine|vaccines|vaccination|rasi|rasikaran|tika|teeka')
/**
 * A question for the day is vetoed: "when are the fees due" wants a date and not the people who
 * owe.
 */
const areOpen = hears(
  `due|dues|baki|baaki|pending|owe|owes|unpaid|not paid|${NOT} G`,
  'kab|kyare|when|date|kitne din',
)
/** "Kitne patient baki hai" asks who is still to come, and so does "appointment kitna baki hai". */
const isMoneyOwed = hears(
  'owe|owes|dues|udhar|udhaar|unpaid|not paid|(paisa|paise) (~ ){0,2}(baki|baaki)|kitna (baki|baaki)',
  '(appointment|appointments|booking|bookings|visit|visits) (~ ){0,2}(baki|baaki)',
)
const howMuchCame = heard(
  '(kitna|kitni|kitne|ketla|ketli|much).* (C|came|received)|(kisne|kis ne|kone|who).* (G|paid)',
)
const STUDENTS = wordSet(`student students vidyarthi vidyarthio vidyarthiyo chhatra chhatro chhatron
  bachcha bachche bachcho bachchon balak balako balko parents batch class`)
function feesAsked(asked: Asked): 'collection' | 'balance' | 'debtors' | null {
  const { said, names } = asked
  if (!saysFees(said)) return null
  const { found, spoken, place } = partyOf(said, names)
  const last = place && said.words[place.end - 1]
  // "Kin bachchon ki fees", "december ki fees"
  const isOfAll = last && (STUDENTS.has(last.sound) || monthIn(last) !== undefined)
  // A stranger, too: nobody is told that Rohan owes nothing.
  const isOfOne = found.length > 0 || (spoken !== null && !isOfAll) || payersOf(asked).length > 0
  // What is open is tested before what came, because "fees nahi di" contains the giving as well.
  // One payer gives a balance, known or not, and otherwise all debtors are listed.
  if (areOpen(said)) return isOfOne ? 'balance' : 'debtors'
  // Money from one payer is not answered here and gives null, as `collection` would tell the fees
  // of everybody.
  return howMuchCame(said) && !isOfOne && !asksNewMembers(said) ? 'collection' : null
}
const saysSample = heard('sample|samples|saimpal|sempal')
/** "Kala hai kya" */
const areThere = heard('(hai|hain|he) kya$')
const saysTds = heard('tds|teediyes|tidies')
/** A pledge at a jeweller's and a depositor's loan are others. */
function whereOpen({ shop, said, names }: Asked): 'way:accounting' | 'way:loans' | null {
  const has = screensIn(shop)
  // A known party has an account of its own, and the screens below tell only the shop's own tax
  // and loans.
  if (mentionsIn(said, names, 'party').length > 0) return null
  // TDS is settled here either way: without the accounting screen the answer is null, and a loan
  // in the same sentence is no longer looked at.
  if (saysTds(said)) return has('accounting') ? 'way:accounting' : null
  const isOther =
    has('warehouse') ||
    businessOf(shop).industryType === 'jewellery' ||
    partyOf(said, names).spoken !== null
  return saysLoan(said) && has('loans') && !isOther ? 'way:loans' : null
}
const hasStayed = heard('ruka|ruke|ruki|thehra|thehre|thehri|rokayu|rokaya|rokayo|rokai|stayed')
const isUsedUp = heard('running out|khalas (thava (no|ni|nu|na)|thavano|thavani|thavanu|thavana)')
/** What a question of what somebody gave today is taken for. */
const TOLD_OF = ['balance', 'visits', 'collection', 'job_new', 'job_status', 'ask', 'none']
const SALARY = '(salary|selri|seleri|pagar|tankhwah|vetan)'
/**
 * Between "new" and the salary stand one to four words that name the person. In "New beautician
 * Neha 15000 salary" these are "beautician" and "Neha", followed by the number and the word. The
 * words in the look-ahead cannot be among them, so "new month salary" does not fit. The veto bars
 * verbs except those for taking somebody on.
 */
const hasSalary = hears(
  `(naya|nayi|naye|navo|navi|nava|new)( (?!(ko|ka|ke|ki|no|na|ni|nu|staff|month|mahina|mahine|mahino|year|saal|${SALARY}) )~){1,4}( ,)? (${SALARY} #|#( ~){0,3} ${SALARY})`,
  '(?!(rakha|rakhi|rakhe|rakhyo|rakhya) )V',
)
/** "Neha" sounds like it. */
const isToSomebody = ({ words }: Said) => words.some(({ text }) => /^(?:ne|ને)$/i.test(text))
/** "Naye ladke ko 5000 salary", "naye mahine ki salary" and "new staff salary" are paid. */
const isTakenOn = anyOf(
  (said) => hasSalary(said) && !isToSomebody(said),
  hears(
    `(naya|nayi|naye|navo|navi|nava|new)( ~)? (ladka|ladki|ladke|chokro|chokri|chhokro|chhokri|boy|girl|manas|aadmi|admi|mistri|karigar|helper|
   naukar|staff|worker|driver|waiter|cook)( @| ~){0,2} (rakha|rakhi|rakhe|rakhyo|rakhi|rakhya|joined|hired|join|lagaya|lagayi)`,
  ),
)
/**
 * Anchored at both ends, with room for one small word between the number and the taking, so no
 * name, item or way of paying can be overlooked.
 */
const isTakenSum = heard('^# ((hi|me|mein|ma|to) )?T$')
const wasSold = heard('(bik|bech|vechai) (gaya|gayi|gaye|gai|gayu|gayo)')
const isFitted = heard('lagaya|lagaye|lagayi|lagavyo|lagavyu|lagavya|lagavi|fitted|installed')

/**
 * Kept as literal values, because they are compared with the meanings of words and a misspelt one
 * then fails to compile. Adding a meaning here lets more words pass when a customer is deleted.
 */
const OF_LIST = ['customer', 'supplier', 'remove', 'set', 'to'] as const
const OF_GOODS = ['sale', 'edit_item', 'ask']
/**
 * The one way in which the rules get at a known party. It is empty where `theParty` settles on
 * nobody, so a rule that needs somebody fails quietly, and one that needs nobody also holds for a
 * name that is not on record.
 */
const partyIn = ({ said, names }: Asked) => theParty(partyOf(said, names))?.party

/** "Cancel mat karo", "don't make a bill", "bill ન મોકલતા"; "2 dosa, chutney mat dena" still asks for dosas. */
const FORBIDS =
  /^(?!.*\d.*(?:,| aur | and | ane ).*(?:mat|मत|dont|don['’]?t)\s)(?:.*(?<!\p{L}))?(?:(?:mat|मत|dont|don['’]?t|do not|never)\s+\p{L}|(?:na|ન|ના)\s+\p{L}+(?:ta|તા|તો)\s*(?:$|[,.;!?।\n]))/iu

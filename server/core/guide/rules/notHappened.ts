/*
 * Names the works that must not be made of a sentence because what it tells was denied, promised,
 * asked or given away. A rule pairs a test with the keys it rules out, and does not say what is
 * meant instead. The strings at the top are pieces of patterns; they are built into the tests
 * while the module loads, so they have to stand above them. anyOf joins several tests, and one
 * that fits is enough. Money and moved goods have separate tests, so an unpaid sum does not by
 * itself rule out the goods in the same sentence.
 */
import { WORKS } from '../prepare/works'
import { NOT as DENIED } from '../words/vocabulary'
import type { Rule } from './Rule'
import { anyOf, endsAsking, GOODS, hears, isQuestion, MONEY, NOT, reads } from './said'

/**
 * Everything that counts as moved, which is more than GOODS. The rules on gifts and on goods taken
 * to be looked at use GOODS alone, so a key added here does not reach them.
 */
const MOVED = [...GOODS, 'credit_note', 'mandi_arrival', 'rental_return', 'room_checkout']

/**
 * Forms of "did" and "became" that stand after a denial, as in "nahi kiya". The brackets belong to
 * the string: it is put behind other words, and without them its bars would split the whole
 * pattern.
 */
const DID =
  '(kiya|kiye|karyu|karya|karyo|kari|karaya|karayi|karaye|karvaya|karavyu|karavi|hua|hui|thayu)'
/**
 * What is still to come. The forms with "wala" need a present "hai" or "che" behind them, so "aane
 * wala tha" does not fit here; TOLD takes that one. DUE includes this string and isUnmoved uses it
 * too, so a change here reaches both money and goods. isUnmoved leaves out "will pay", since goods
 * may well have gone to somebody who pays later.
 */
const WILL = `(will|F|(aane|dene|lene|bhejne|milne|jane) (wala|wale|wali) (hai|hain|he|h)|(aavvana|aavvanu|aavvani|aavva (nu|na|ni|no)) (che|chhe))`
/**
 * What has to be given or taken: a verb in its basic form with a helper behind it, or anything in
 * WILL. "Metro ko 900 dene hai" fits through "dene hai". Past helpers such as "tha" and "the" fit
 * as well, which is why isUnpaid has a second pattern that lets go of sentences in which the
 * giving is told besides.
 */
const DUE = `((dena|dene|deni|lena|lene|leni|chukana|chukane|bharna|bharne|bharni|aapva|aapvana|aapvanu|aapvano|leva|levana|levanu|
  bharva|bharvana|bharvanu|chukavva) (hai|hain|he|h|che|chhe|tha|thi|the|hata|hato|baki|baaki|padega|padse|na|nu|no|ni)|${WILL})`
/**
 * Somebody owes, wants or names a sum, which is not yet a payment. "Balaji Hardware wants 2000"
 * fits through "wants", and "Balaji Hardware ne 2000 bola" through "bola". isUnpaid lets the claim
 * go when the sentence also tells of money that moved. The brackets keep the bars together where
 * isUnmoved puts other words in front.
 */
const CLAIMS = `(owe|owes|want|wants|asks|asking|said|mang|mange|mangi|mangta|mangte|mangti|mage|says|quoted|bola|boli|bole|bol|bolta|
  bolti|bolya|kaha|kahi|kahyu|kehta|kehti|kahe|batayai|batai|batae)`
/** "Gita ko bolo 500 de jaye", "tell her to pay"; "200 litre aana tha" */
const TOLD = `(kaho|kahejo|kehjo|kejo|kaheje|keje|kehna|bolo|boljo|bolje|bolna)|(keh|kahi|bol|boli) (do|de|dena|dijiye|dejo|deje|devu)|
  (tell|told|ask|asked|remind|reminded) .*to|
  ((aana|aani|aane|aane (wala|wale|wali)|aavvanu|aavvana|aavvani|aavvano|aavva (nu|na|ni|no)) (tha|thi|the|hatu|hata|hati|hato)|supposed to|(was|were) to)(?!.* V)`
/**
 * Somebody asked, mostly for a price. Unlike DID and CLAIMS this string has no brackets around the
 * whole, so a pattern that puts words before or after it has to add them, as the rule for those
 * who only came to ask does behind "sirf" or "only".
 */
const ASKED =
  '(puch|puchi) (raha|rahi|rahe|rahya|rahyo|ke|kar|ne)|(rate|bhav|price) sun|pucha|puche|puchi|puchyu|puchya|puchta|puchte|puchti|asked|asking'
/** "Badalwayi", "karavyu", "karaya" */
const HAD_DONE = /^(?:..+v(?:a?y[aeiou]|a?i)|karay[aei]|karai)$/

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

/** What was denied, promised, asked, wished for or given away: no work is made of it. */
export const NOT_HAPPENED: readonly Rule[] = [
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
    // A sentence that names a quotation is left alone from the start, and one with a word for
    // writing is let go by the second pattern: there the price is wanted on paper. Otherwise
    // asking, or a denial as in "liya nahi", is enough to rule out both a quotation and a new job.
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
]

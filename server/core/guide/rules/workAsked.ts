/*
 * Turns questions about orders, jobs, bags, guests and advances to the report that can answer
 * them. Every rule here works through `instead`: it checks the key found so far against a short
 * list, where it has one, then the words, and returns a new key or null. The order matters,
 * because a rule may take up the key that an earlier one has set. The word tests below the list
 * are shared by the rules and read only when these run.
 */
import { profileOf } from '../../business/profileOf'
import { waitingOrders } from '../../orders/salesOrders'
import type { Asked } from '../Asked'
import { isNightOver } from '../figures/periods'
import { itemsIn } from '../figures/said'
import { colleagueIn } from '../figures/team'
import { costAsked } from '../read/costs'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { partyOf, theParty } from '../read/party'
import { screensIn } from '../weigh/offered'
import { isNumber, type Said } from '../words/said'
import {
  anyOf,
  COUNTS,
  endsAsking,
  hasCome,
  hears,
  isQuestion,
  NOT,
  partyIn,
  reads,
  saysIncomeTax,
} from './said'
import type { Rule } from './Rule'

/** Orders and work at the desks: what waits, what is ready, what came. */
export const WORK_ASKED: readonly Rule[] = [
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
      // Things about to run out may have been taken for goods near their expiry, so 'expiring' is
      // corrected here as well. The next test leaves that key alone.
      if (isUsedUp(said) && ['ask', 'none', 'expiring'].includes(key)) return 'lowStock'
      if (areGoodsLow(said) && ['ask', 'none'].includes(key)) return 'lowStock'
      // A supplier, an item or a number points to one particular order or to a purchase, and not
      // to the list of those that wait. "which orders to give today" has none of them and becomes
      // 'orders'.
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
    // Without a question, "Gita ka phone taiyar hai" stays an order to mark the job, unless Gita
    // has waiting orders and no job to mark. With "kab" or another sign of asking it becomes
    // 'jobOf' in both cases.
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
    // With a party in the words the question is about one person's things, which the rule above
    // looks after. Only shops whose profile has the 'readyList' report can be sent to it.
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
    // A sum in the words makes it a matter of money, and the key is kept.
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
    // Takes up 'jobsReady', which the rule for "kitne lock taiyar hai" may have set: its pattern
    // finds "taiyar" and does not notice "nahi" after it. Placed before that rule, this one would
    // miss such questions. A spoken name leaves the key as it is.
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
      const isAsked = MAY_BE_BAGS.includes(key) && COUNTS(said) && saysBags(said)
      // Only parties are looked for, so an item of the shop that matches a word for clothes does
      // not stop the rule.
      const isOther = said.has('amount') || mentionsIn(said, names, 'party').length > 0
      if (!isAsked || isOther || !screensIn(shop)('laundry')) return null
      // Coming is tested before owing: "aaj kitni bag aayi" gives 'bagsIn', and "baki" without a
      // word of coming gives 'jobsOpen'.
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
    // No key is checked, so this holds whatever the question was taken for. A number in the words
    // stops it, as an advance with a sum may be one to write down.
    instead: (asked) =>
      asksWhatIsHeld(asked.said) && !asked.said.words.some(isNumber) && isOfCustomers(asked)
        ? 'paidAhead'
        : null,
  },
  {
    does: 'How many eyes an optician has tested is no money that came, and no price.',
    says: ['આજે કેટલી આંખ તપાસી', 'aaj kitni aankh tapasi', 'how many eyes did we check today'],
    askedIn: ['retail', 'optical'],
    // Once the words ask for eyes in a shop with a 'readyList', the key is replaced in any case:
    // by 'itemSales' if the items found are all services, or else by 'none', so that no takings
    // are given as the answer.
    instead: (asked, key) => {
      const { said, shop } = asked
      if (!MAY_BE_EYES.includes(key) || !COUNTS(said) || !saysEyes(said)) return null
      if (!profileOf(shop).reports.includes('readyList')) return null
      const found = itemsIn(asked)
      // The length is needed, because `every` is true of an empty list and would give 'itemSales'
      // with no item found.
      return found.length > 0 && found.every(({ isService }) => isService) ? 'itemSales' : 'none'
    },
  },
  {
    does: 'Who stayed on a night that is over is asked of the guests, and not of those who leave next.',
    says: ['kal raat kaun ruka tha', 'कल रात कौन रुका था', 'ગઈ કાલે રાત્રે કોણ રોકાયું હતું'],
    askedIn: ['restaurant', 'rooms'],
    // 'guests' is returned for 'guests' too; the change is for 'guestsLeaving', which looks ahead
    // and cannot tell of a night that is over.
    instead: ({ said }, key) =>
      ['guests', 'guestsLeaving'].includes(key) && isNightOver(said) && hasStayed(said)
        ? 'guests'
        : null,
  },
]

const saysReady = heard('ready|taiyar')
/**
 * The words for "when" are listed by themselves, so "kab taiyar hoga" counts as asking without a
 * question mark.
 */
const asksIfOrWhen = anyOf(isQuestion, endsAsking, heard('when|kab|kyare'))
/**
 * The asking word must come before "ready", with anything in between.
 */
const asksWhatIsReady =
  heard(`(whose|which|kiska|kiske|kiski|kono|konu|koni|kona|kaunsa|kaunse|kaunsi|kayu|kaya|kai|
  how many|kitna|kitne|kitni|ketla|ketlu|ketli).* (ready|taiyar)`)
/** Whose spectacles are on an order, and nothing of whose is on a job. */
function hasOnlyOrdered(asked: Asked): boolean {
  // Without one clear party this is false at once, before a search with no contact could reach
  // `waitingOrders`. A single job of that contact is enough to make it false, however many orders
  // wait.
  const contactId = theParty(partyOf(asked.said, asked.names))?.id
  return (
    contactId !== undefined &&
    !asked.nameable('job_status').some((job) => job.contactId === contactId) &&
    waitingOrders(asked.shop, { contactId }).length > 0
  )
}
/** "Ready, not collected" is ready. */
const isNotReady = heard(`${NOT} (yet |haji |abhi |abhi tak )?(ready|taiyar)|
  (ready|taiyar) ${NOT}( (yet|hua|hue|hui|hai|hain|he|thaya|thayu|thayo|thayi|thai|che|chhe))?$`)
/**
 * The keys that a question about bags may have been given by mistake; under any other key the rule
 * does nothing.
 */
const MAY_BE_BAGS =
  'sales collection visits itemSales jobsDue debtors balance onHand way:laundry ask none'.split(' ')
const saysBags = heard('bag|bags|beg|bego|thela|thele|kapda|kapde|kapdo|kapdan|clothes|garments')
const saysAdvance = heard('advance|edvans')
/**
 * The second form has no word for holding, so it must end the sentence: "advance kitna hai" fits,
 * but "kitna hai" with more behind it does not.
 */
const saysHeld =
  heard(`(kitna|kitni|kitne|ketla|ketlu|ketlo|ketli|much|kiska|kiske|konu|kona|kono|whose).* (jama|hold|held|have|pada|padyu)|
  (kitna|ketlu) (hai|che)$`)
/**
 * Advance tax has to be kept out. "advance tax kitna hai" passes both other tests and would become
 * 'paidAhead', and the income tax rule, which comes later and wants a GST key, would no longer
 * answer it.
 */
const asksWhatIsHeld = (said: Said): boolean =>
  saysAdvance(said) && !saysIncomeTax(said) && saysHeld(said)
/** An advance of the staff is taken off their wages, and a supplier holds the shop's own money. */
function isOfCustomers(asked: Asked): boolean {
  // Where parties were found, one that is no VENDOR is enough. Where none was found, no name may
  // have been spoken, because an unknown one could be anybody's.
  const { said, names } = asked
  const { found, spoken } = partyOf(said, names)
  const isOther = said.has('supplier', 'staff') || colleagueIn(asked) !== null || costAsked(said)
  return (
    !isOther &&
    (found.length > 0 ? found.some(({ party }) => party.type !== 'VENDOR') : spoken === null)
  )
}
const MAY_BE_EYES = 'sales collection visits jobsOpen ask none'.split(' ')
/**
 * A plain `\b` knows only Latin letters, so the lookbehind for any letter marks the start of a
 * word in all three scripts. The end is left open for plurals and case endings.
 */
const saysEyes = reads(/(?<!\p{L})(?:eyes?|aa?nkhe?i?n?|आ[ँं]ख|આંખ)/iu)
/**
 * Debts and balances are among them, since "baki" is said of money as well as of papers.
 */
const MAY_BE_RTO = ['jobsOpen', 'jobsReady', 'jobOf', 'orders', 'debtors', 'balance', 'ask', 'none']
const saysRto = heard('rto|artio')
const areToGo = heard(`(order|ordar).* (dene (hai|hain|he|h|baki)|aapva na|aapvana)|
  (orders|which order).* to (be )?(give|given|deliver|delivered)`)
const isEnding = hears(
  'khatm|khatam|khute|khuti|khutva',
  'whose|kiska|kiski|kiske|kono|koni|kona|konu',
)
/**
 * The Hindi letter with its dot can be typed as one character or as two, and many leave the dot
 * out, so all three spellings are listed.
 */
const saysSize = reads(/\bsizes?\b|साइ(?:ज़|ज़|ज)|સા[ઇઈ]ઝ/iu)
/**
 * A word for ending is not enough by itself, as other things than goods come to an end: an item,
 * stock or a size has to be named too.
 */
const areGoodsLow = (said: Said): boolean =>
  isEnding(said) && (said.has('item', 'stock') || saysSize(said))
const hasStayed = heard('ruka|ruke|ruki|thehra|thehre|thehri|rokayu|rokaya|rokayo|rokai|stayed')
/**
 * "khalas" alone is not matched: it must be followed by a form of "about to be".
 */
const isUsedUp = heard('running out|khalas (thava (no|ni|nu|na)|thavano|thavani|thavanu|thavana)')

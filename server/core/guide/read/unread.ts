import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { ItemMatch, PreparedAction } from '#/assistant/rules/preparedAction'
import type { ShopNames } from '../names/shopNames'
import { learnedWeights } from '../weigh/weights'
import { GUJARATI_TOO } from '../words/numbers'
import { isNumber, MANY, paiseOf, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { isContainerWord, unitIn } from '../words/units'
import { JOINING } from '../words/vocabulary'
import { AHEAD, isLeft, isWhole, NUMBERED } from './amounts'
import { countsNothing, PEOPLE, restAt, TABLES } from './counts'
import { monthIn } from './days'
import { worthIn } from './deal'
import { knows } from './known'
import { isLeftOut } from './leftOut'
import { isGoods, type Mention, mentionsIn } from './mentions'
import { oddInName } from './newContact'
import { numberLost } from './newRecord'
import { isMeasured, isNear } from './oneNumber'
import { partyOf } from './party'
import { isIn } from './runs'
import { isOfName } from './strangers'
import { isTakenOff, takenOff } from './takenOff'
import { HAVING_GIVEN, isPromised, verbAt, verbIn, WARES } from './verbs'

interface Line {
  readonly quantity: string
  readonly spokenName?: string
  readonly pricePaise?: number | null
  readonly match?: (Pick<ItemMatch, 'name'> & Partial<ItemMatch>) | null
}

interface Held {
  readonly lines: readonly Line[]
  /** What else stands on it. */
  readonly more: readonly unknown[]
  /** Why goods went or came back, and what money was spent on, is said in any words: only its numbers count. */
  readonly isFree?: boolean
  /** What is wrong with a bike is told in words and numbers alike: only whether it happened counts. */
  readonly isTold?: boolean
  /** What is booked lies ahead. */
  readonly isAhead?: boolean
}

const BOOKED = /^(?:rental|room|enrol|delivery)/

/** What stands on a card of money or goods; null for other work. */
function heldBy(card: PreparedAction): Held | null {
  switch (card.action) {
    case 'payment':
    case 'pay_supplier':
      return { lines: [], more: [(card.amountPaise ?? 0) / 100] }
    case 'expense': {
      const { amountPaise, what, spokenParty } = card.expense
      return { lines: [], more: [(amountPaise ?? 0) / 100, what, spokenParty], isFree: true }
    }
    case 'purchase':
    case 'quotation':
      return { lines: card.lines, more: [], isFree: card.action === 'quotation' }
    case 'credit_note':
      if (card.lines.length === 0) return null
      return { lines: card.lines, more: [card.invoice?.number], isFree: true }
    case 'stock': {
      const { item, quantity, onHand, direction } = card
      const [change, there] = [Number(quantity), Number(onHand)]
      const more = [there, direction === 'in' ? there + change : there - change]
      return { lines: [{ quantity: quantity ?? '', match: item }], more, isFree: true }
    }
    case 'sale': {
      const lines = card.draft.lines.map(({ spokenItemName: spokenName, ...line }, at) => ({
        ...line,
        spokenName,
        pricePaise: card.prices[at] ?? null,
      }))
      return { lines, more: [] }
    }
    case 'trade_task':
      return card.task === 'table_order'
        ? { lines: card.lines ?? [], more: [card.values.table] }
        : { lines: [], more: [], isFree: true, isTold: true, isAhead: BOOKED.test(card.task) }
    default:
      return null
  }
}

/** When it was, who came, and how old a debt is: no card lacks it. */
export const BESIDE = wordSet(`
  ab abhi lakhi subah savare sham shaam sanje dopahar morning evening afternoon night tonight sunday monday tuesday wednesday thursday friday saturday
  baad pachi pehle pahela before after later purana purani purane juna juni junu old tarikh
  kiya kiye karke lagake lagakar ki karyu karya karyo karavyu karavya karavyo karaya karaye karayi gayo gaya thai thaya thayu hue lage lagya
  lagaya lagaye lagayi lagavya lagavyu lagavyo fitted installed hum humne hamne maine mane yahan lal chhota chhoti karva kara also worth site jake aake against mathi together sathe pan padi people`)

const DENIES = wordSet('nahi nahin nai nathi not never mat nothing mana inkaar refused unhone')
/** "Agar", "shayad", "suna hai" */
const UNSURE = wordSet(
  'agar if yadi unless shayad sayad kadach maybe perhaps probably suna sunne sambhalyu soch',
)
/** "Sanjay bola …", "engineer bulaya hai", "… isliye nahi aaya": what is told of somebody is no job of theirs. */
const GOSSIP =
  wordSet(`bola boli bole bol bolta bolti kaha kahi kahe kehta kehti kahyu says said tells told asks asked puche poocha pucha
  isliye isiliye etle because bulaya bulaye bulavyo bulavya called`)

/** Whether people who asked for such work have said it: "nipta", "lagaya". */
export function speaksFor(sound: string, work: string): boolean {
  const { keys, signs } = learnedWeights()
  const place = keys.indexOf(work)
  // "4 tyres"
  return [sound, sound.replace(/s$/, '')].some((one) =>
    signs.get(one)?.some(([key, weight]) => key === place && weight > 0),
  )
}

/** "Site pe", "function ke liye", "at the counter": where it went, and what for. */
const isWhere = (words: readonly Word[], at: number): boolean => {
  const [next, after] = [words[at + 1], words[at + 2]]
  const before = words[at - 1]?.means.has('their') ? words[at - 2] : words[at - 1]
  return (
    next?.means.has('in') === true ||
    next?.means.has('to') === true ||
    (next?.means.has('of') === true && after?.means.has('to') === true) ||
    /^(?:for|at|on|in)$/i.test(before?.text ?? '')
  )
}

/** Behind a word they make it part of what was done. */
const OF_IT = ['from', 'of', 'make'] as const
/** What a bill does not do. */
const OTHER_WORK = ['back', 'cancel', 'quotation', 'damaged', 'expired', 'stolen'] as const
const numbersIn = (text: string): number[] => (text.match(/\d+(?:\.\d+)?/g) ?? []).map(Number)

/** Half a kilo is 500 gram, and two dozen are 24. */
const IN_OTHER_UNITS = [1, 12, 1 / 12, 100, 1000, 0.001]
const MEASURES = new Set('KGS GMS QTL TON LTR MLT MTR CMS FEET INCH DOZ'.split(' '))
const isSame = (one: number, other: number): boolean => Math.abs(one - other) <= other * 0.002

/**
 * The first word, or number, of a question that its card does not account for: a number that stands nowhere on it, a price
 * that cannot be one, what was taken off the bill, or a word that nobody has ever said to the guide.
 *
 * @param areNumbers whether its numbers alone count
 */
export function unreadIn(
  said: Said,
  names: ShopNames,
  card: PreparedAction,
  areNumbers = false,
): string | null {
  if (card.action === 'item') return numberLost(said.text, card.item)
  if (card.action === 'customer' || card.action === 'supplier')
    return oddInName(card.contact.name ?? '')
  const held = heldBy(card)
  // What asks for more is not saved as it is; of several items one is picked on the card.
  const isAsking = card.need.some((one) => one !== 'item' || card.action === 'stock')
  if (!held || (isAsking && !held.isTold)) return null
  const { words } = said
  const [worth, verb] = [worthIn(said), verbIn(said)]
  const isFree = areNumbers || held.isFree === true
  const odd = card.checks.flatMap(({ field, unusual, value }) =>
    unusual && field === 'price' ? Number(value) : [],
  )
  const sums = held.lines.map(({ quantity, pricePaise, match }) => {
    const paise = pricePaise ?? match?.sellingPricePaise ?? 0
    return { price: odd.includes(paise) ? 0 : paise / 100, count: Number(quantity) }
  })
  const called = held.lines.map(
    ({ match, spokenName = '' }) => `${match?.name ?? ''} ${spokenName}`,
  )
  const { place, found } = partyOf(said, names)
  const text = [...held.more, ...called, ...found.flatMap((one) => one.names)].join(' ')
  const total = sums.reduce((sum, { price, count }) => sum + price * count, 0)
  const money = [
    ...sums.flatMap(({ price, count }) => [price, price * count]),
    total,
    ...numbersIn(text),
  ]
  const numbers = [...money, ...sums.map(({ count }) => count)]
  const mentions = mentionsIn(said, names)
  const isNamed = (at: number) => [place, ...mentions].some((one) => one && isIn(at, one))
  /** Goods that were named, and stand on no line. */
  const isLost = (one: Mention) =>
    knows('goods on no line are asked about') &&
    one.kind === 'goods' &&
    held.lines.length > 0 &&
    !isLeftOut(said, one) &&
    one.at !== worth?.goods &&
    !one.found.some(({ name }) => held.lines.some(({ match }) => match?.name === name)) &&
    !words.slice(one.at, one.end).some((word) => isOfName(word, text))
  // "300 cash aur 200 upi"
  const saidInAll = words.reduce((sum, { millis = 0 }) => sum + millis / 1000, 0)
  const isSplit = held.lines.length === 0 && numbers.includes(saidInAll)
  // "2 box at 140" are 24 pieces, and each is a twelfth.
  const inPacks = words.flatMap(({ unit }) =>
    mentions.filter(isGoods).flatMap(({ found: [first] }) => {
      const own = unit && inItemsUnit('1', unit, first!.item)
      return own && own !== '1' ? [Number(own), 1 / Number(own)] : []
    }),
  )
  const isOnCard = ({ millis = 0, unit, per }: Word, at: number) => {
    // "Charger aur cover, 1100" are no 1100 covers.
    const isBefore = mentions.some((one) => one.at > at && one.at <= at + 2)
    // "Chawal 55 kharida": what a kilo costs, or so many.
    const isCost = ({ quantity, match }: Line) =>
      match &&
      isMeasured({ unit: match.unit ?? null }) &&
      Number(quantity) * 1000 === millis &&
      isNear(millis / 10, match.sellingPricePaise ?? 0)
    const isSum =
      knows('as many as rupees are no goods') &&
      !unit &&
      !isFree &&
      !isBefore &&
      (millis >= MANY || held.lines.some(isCost))
    const others = MEASURES.has(unit ?? per ?? '') ? IN_OTHER_UNITS : [1]
    return [...others, ...inPacks].some((by) =>
      (isSum ? money : numbers).some((number) => isSame((millis / 1000) * by, number)),
    )
  }
  /** "300 cash baki udhaar": it is taken once the bill is made. */
  const isPaidThen = (word: Word, at: number) =>
    card.action === 'sale' &&
    card.paid?.amountPaise === paiseOf(word) &&
    paiseOf(word) < total * 100 &&
    restAt(words, at) === 'owed'
  /** "Cheque 00123", "18 flat ka 8100", "baki 4000" */
  const isOther = ({ text: number }: Word, at: number) =>
    /^0\d/.test(number) ||
    isWhole(words, at) ||
    NUMBERED.has(words[at + 1]?.sound ?? '') ||
    (held.lines.length === 0 && isLeft(words, at)) ||
    countsNothing(said, at, (one) => !isNamed(one), false)
  /** "Darwaze ke 85000", "6 mazdoor ke 3000": what money is paid for stands on no card. */
  const isWhatFor = (at: number) => {
    const isSum = knows('a second sum is not what the first was for') && words[at]!.millis! >= MANY
    const end = at + (isFree && !isSum ? 3 : 2)
    return held.lines.length === 0 && words.slice(at + 1, end).some(({ means }) => means.has('of'))
  }
  /** "500 wapas kiye" are rupees, beside the goods that came back. */
  const isAside = (at: number) => isWhatFor(at) || words[at + 1]?.means.has('back') === true
  /** "Chhe" is "is" in Hindi, and six in Gujarati. */
  const isSix = ({ sound }: Word, at: number) =>
    knows('"chhe" before goods may be six') &&
    GUJARATI_TOO.has(sound) &&
    mentions.some((one) => one.at === at + 1)
  const isOnGoods = () => knows('an advance on goods is not their price') && held.lines.length > 0
  const isKnown = (word: Word, at: number): boolean =>
    WARES.has(word.sound) ||
    PEOPLE.has(word.sound) ||
    !/[\p{L}\p{M}]{3}/u.test(word.text) ||
    word.means.size > 0 ||
    verbAt(words, at) !== null ||
    isWhatFor(at) ||
    // "Case 2 wafers" counts no cases.
    !['CASE', null].includes(unitIn(word.text)) ||
    isContainerWord(word.sound) ||
    BESIDE.has(word.sound) ||
    monthIn(word) !== undefined ||
    (found.length > 0 && AHEAD.has(word.sound) && !isOnGoods()) ||
    speaksFor(word.sound, card.action === 'trade_task' ? card.task : card.action) ||
    isWhere(words, at) ||
    isOfName(word, text) ||
    isAsideOnly(word, at)
  /**
   * "Urgent", "chotu ke haath", "for last month's ration": beside what was done it says why or how, where it names nobody
   * and nothing. That would stand beside a name or a number, before "ne" or "se", or as one more of a list.
   */
  const isAsideOnly = (word: Word, at: number): boolean => {
    const [before, next] = [word.isNew ? undefined : words[at - 1], words[at + 1]]
    const behind = next?.isNew ? undefined : next
    // "Bharat ke khet se"
    if (before?.means.has('of') && place?.end === at - 1) return true
    return (
      verb !== null &&
      !(before && (isNamed(at - 1) || before.millis !== undefined || JOINING.has(before.sound))) &&
      !/^(?:from|to|by|then|phir)$/i.test(before?.text ?? '') &&
      // "Rakhwa diya", "mana kar diya": what was done is said by the first of them.
      !(behind && (OF_IT.some((one) => behind.means.has(one)) || verbAt(words, at + 1))) &&
      behind?.millis === undefined &&
      (before !== undefined || behind !== undefined)
    )
  }
  /** "1800 bola", "told him 3000": what a job may cost. */
  const hasEstimate =
    card.action === 'trade_task' && card.task === 'job_new' && card.values.estimate !== undefined
  /** Whether it happened is not surely known: "if", or what is only told or promised before anything was done. */
  const isUnsure = (word: Word, at: number) =>
    knows('what may have been is on no card') &&
    !word.isName &&
    ((UNSURE.has(word.sound) && !(isFree && held.lines.length > 0)) ||
      (held.lines.length === 0 &&
        !held.isAhead &&
        ((held.isTold && GOSSIP.has(word.sound)) || isPromised(word)) &&
        !hasEstimate &&
        !words.some((_, place) => place < at - 1 && verbAt(words, place))))
  const isDenied = (word: Word, at: number) =>
    knows('what was denied is asked about') &&
    !word.isName &&
    ((DENIES.has(word.sound) && !mentions.some((one) => isLeftOut(said, one))) ||
      // "Dal makhani ek, steam rice do" may be two of them, or "give".
      (/^(?:do|be|saat|nau|chh?[ae])$/i.test(word.text) &&
        word.millis === undefined &&
        mentions.some(({ end }) => end === at) &&
        mentions.some(
          ({ at: from, end }) =>
            end !== at &&
            words[end]?.millis &&
            // "Table 3 chai teen, thali do": the table's number counts no tea.
            (!words[from - 1]?.millis || isOther(words[from - 1]!, from - 1)),
        )))
  /** "Table 2 pe 3 chai, table 3 pe 2 dosa", "… aur 3 pe 2 dosa" are two orders. */
  const isNextTable = ({ millis = 0 }: Word, at: number) =>
    knows('what the next table has is another order') &&
    card.action === 'trade_task' &&
    card.task === 'table_order' &&
    Number(/\d+$/.exec(String(card.values.table))?.[0]) !== millis / 1000 &&
    words.some(({ sound }, place) => place < at - 1 && TABLES.has(sound)) &&
    (TABLES.has(words[at - 1]!.sound) ||
      (isWhere(words, at) && !PEOPLE.has(words[at + 1]?.sound ?? '')))
  const isOff = (at: number) =>
    held.lines.length > 0 && card.action !== 'stock' && !isNamed(at) && isTakenOff(words, at)
  const usual = held.lines.reduce(
    (sum, { quantity, match }) => sum + ((match?.sellingPricePaise ?? 0) * Number(quantity)) / 100,
    0,
  )
  /** "Facial aur threading, 50 kam": they come to less by just that. */
  const isLess = ({ millis = 0 }: Word) => isSame(total + millis / 1000, usual)
  const off = takenOff(said)
  const isDiscount = (word: Word) => off !== null && !off.rest.words.includes(word) && total < usual
  const isRead = (word: Word, at: number): boolean => {
    // "Coffee ya lime soda" is one of them.
    const isEither =
      knows('of two things with "or" none is billed') &&
      !word.isName &&
      /^(?:yaa?|or|या|અથવા)$/i.test(word.text)
    if (isEither) return false
    if (!areNumbers && isUnsure(word, at)) return false
    if (held.isTold || (isFree && word.millis === undefined)) return true
    if (isDenied(word, at) || (isNumber(word) && isNextTable(word, at))) return false
    if (isOff(at)) return isLess(word)
    if (isDiscount(word)) return true
    const isMore =
      knows('what came back is not sold') &&
      (HAVING_GIVEN.has(word.sound) || OTHER_WORK.some((one) => word.means.has(one)))
    if (held.lines.length > 0 && !word.isName && isMore) return false
    if (isNamed(at)) return true
    return word.millis === undefined
      ? !isSix(word, at) &&
          (!knows('a word that says nothing of such work is asked about') || isKnown(word, at))
      : !knows('a number on no line is asked about') ||
          isSplit ||
          isOnCard(word, at) ||
          isPaidThen(word, at) ||
          isOther(word, at) ||
          (isFree && isAside(at))
  }
  const { document } = said.facts
  // "Maintenance to A-203": a bill that is made now has no number yet.
  if (document && card.action === 'sale' && !text.toUpperCase().includes(document)) return document
  const lost = isFree ? undefined : mentions.find(isLost)
  return (lost ? words[lost.at] : words.find((word, at) => !isRead(word, at)))?.text ?? null
}

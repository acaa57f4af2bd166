import type { ItemMatch, PreparedAction } from '#/assistant/rules/preparedAction'
import { likeness } from '../names/alikeWords'
import { HONOURS, soundsIn } from '../names/NameBook'
import type { KnownItem, ShopNames } from '../names/shopNames'
import { GUJARATI_TOO } from '../words/numbers'
import { learnedWeights } from '../weigh/weights'
import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'
import { isContainerWord, unitIn } from '../words/units'
import { isWhole, NUMBERED } from './amounts'
import { countsNothing } from './counts'
import { isLeftOut } from './leftOut'
import { type Mention, mentionsIn } from './mentions'
import { isMeasured, isNear } from './oneNumber'
import { isCalledSo, partyOf } from './party'
import { isOfName } from './strangers'
import { isPromised, verbAt } from './verbs'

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
}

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
      const line = { quantity: quantity ?? '', match: item && { name: item.name } }
      return {
        lines: [line],
        more: [there, direction === 'in' ? there + change : there - change],
        isFree: true,
      }
    }
    case 'sale': {
      const lines = card.draft.lines.map(({ spokenItemName: spokenName, ...line }, at) => ({
        ...line,
        spokenName,
        pricePaise: card.prices[at] ?? null,
      }))
      return { lines, more: [] }
    }
    default:
      return card.action === 'trade_task' && card.task === 'table_order'
        ? { lines: card.lines ?? [], more: [card.values.table] }
        : null
  }
}

/** When it was, who came, and how old a debt is: no card lacks it. */
const BESIDE = wordSet(`
  subah savare sham shaam sanje dopahar morning evening afternoon night tonight sunday monday tuesday wednesday thursday friday saturday
  baad pachi pehle pahela before after later purana purani purane juna juni junu old
  kiya kiye ki karyu karya karyo karavyu karavya karavyo karaya karaye karayi gayo gaya thai thaya thayu hue lage lagya
  hum humne hamne maine mane yahan lal chhota chhoti against mathi together sathe pan padi people`)

const DOUBTS = wordSet('nahi nahin nai nathi not never mat agar if yadi unless')

/** Whether people who asked for such work have said it: "nipta", "lagaya". */
function speaksFor(sound: string, key: string): boolean {
  const { keys, signs } = learnedWeights()
  const place = keys.indexOf(key)
  return signs.get(sound)?.some(([one, weight]) => one === place && weight > 0) === true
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

/** What a bill does not do. */
const OTHER_WORK = ['back', 'cancel', 'quotation', 'damaged', 'expired', 'stolen'] as const
const numbersIn = (text: string): number[] => (text.match(/\d+(?:\.\d+)?/g) ?? []).map(Number)

/** A hundred: so many are counted before their name, or with a unit. */
const MANY = 100_000

/** Half a kilo is 500 gram, and two dozen are 24. */
const IN_OTHER_UNITS = [1, 12, 100, 1000, 0.001]
const MEASURES = new Set('KGS GMS QTL TON LTR MLT MTR CMS FEET INCH DOZ'.split(' '))
const isSame = (one: number, other: number): boolean => Math.abs(one - other) <= other * 0.002

/**
 * The first word, or number, of a question that its card does not account for: a number that stands nowhere on it, a price
 * that cannot be one, a word that nobody has ever said to the guide, or half a name that says more of what follows it.
 *
 * @param areNumbers whether its numbers alone count
 */
export function unreadIn(
  said: Said,
  names: ShopNames,
  card: PreparedAction,
  areNumbers = false,
): string | null {
  const held = heldBy(card)
  // What asks for more is not saved as it is; of several items one is picked on the card.
  if (!held || card.need.some((one) => one !== 'item' || card.action === 'stock')) return null
  const { words } = said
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
  const { place, found, part } = partyOf(said, names)
  const text = [...held.more, ...called, ...found.flatMap((one) => one.names)].join(' ')
  const money = [
    ...sums.flatMap(({ price, count }) => [price, price * count]),
    sums.reduce((sum, { price, count }) => sum + price * count, 0),
    ...numbersIn(text),
  ]
  const numbers = [...money, ...sums.map(({ count }) => count)]
  const mentions = mentionsIn(said, names)
  const isNamed = (at: number) =>
    [place, ...mentions].some((one) => one && at >= one.at && at < one.end)
  /** Goods that were named, and stand on no line. */
  const isLost = (one: Mention) =>
    one.kind === 'goods' &&
    held.lines.length > 0 &&
    !isFree &&
    !isLeftOut(said, one) &&
    !one.found.some(({ name }) => held.lines.some(({ match }) => match?.name === name)) &&
    !words.slice(one.at, one.end).some((word) => isOfName(word, text))
  // "300 cash aur 200 upi"
  const saidInAll = words.reduce((sum, { millis = 0 }) => sum + millis / 1000, 0)
  const isSplit = held.lines.length === 0 && numbers.includes(saidInAll)
  const isOnCard = ({ millis = 0, unit }: Word, at: number) => {
    // "Charger aur cover, 1100" are no 1100 covers.
    const isBefore = mentions.some((one) => one.at > at && one.at <= at + 2)
    // "Chawal 55 kharida": what a kilo costs, or so many.
    const isCost = ({ quantity, match }: Line) =>
      match &&
      isMeasured({ unit: match.unit ?? null }) &&
      Number(quantity) * 1000 === millis &&
      isNear(millis / 10, match.sellingPricePaise ?? 0)
    const isSum = !unit && !isFree && !isBefore && (millis >= MANY || held.lines.some(isCost))
    return (unit && MEASURES.has(unit) ? IN_OTHER_UNITS : [1]).some((by) =>
      (isSum ? money : numbers).some((number) => isSame((millis / 1000) * by, number)),
    )
  }
  /** "Cheque 00123", "18 flat ka 8100", "baki 4000" */
  const isOther = ({ text: number }: Word, at: number) =>
    /^0\d/.test(number) ||
    isWhole(words, at) ||
    NUMBERED.has(words[at + 1]?.sound ?? '') ||
    words[at - 1]?.means.has('owed') === true ||
    countsNothing(said, at, (one) => !isNamed(one), false)
  /** "Darwaze ke 85000", "6 mazdoor ke 3000": what money is paid for stands on no card. */
  const isWhatFor = (at: number) =>
    held.lines.length === 0 &&
    (words[at]!.unit !== undefined ||
      words
        .slice(at + 1, at + (isFree ? 3 : 2))
        .some(({ means }) => means.has('of') || means.has('to')))
  /** "500 wapas kiye" are rupees, beside the goods that came back. */
  const isAside = (at: number) => isWhatFor(at) || words[at + 1]?.means.has('back') === true
  const isKnown = (word: Word, at: number): boolean =>
    !(GUJARATI_TOO.has(word.sound) && mentions.some((one) => one.at === at + 1)) &&
    (!/[\p{L}\p{M}]{3}/u.test(word.text) ||
      word.means.size > 0 ||
      verbAt(words, at) !== null ||
      isPromised(word) ||
      isWhatFor(at) ||
      unitIn(word.text) !== null ||
      isContainerWord(word.sound) ||
      BESIDE.has(word.sound) ||
      HONOURS.has(word.sound) ||
      speaksFor(word.sound, card.action === 'trade_task' ? card.task : card.action) ||
      isWhere(words, at) ||
      isOfName(word, text))
  /** "Garage ni safai na 300" went to no firm whose name ends so. */
  const isOfPlace = (at: number) =>
    card.action === 'pay_supplier' &&
    part === 'of' &&
    place?.at === at &&
    !isCalledSo(words[at]!, found)
  /** Whether it happened is not surely known: "not", "if", or money that is only promised. */
  const isDoubt = (word: Word, at: number) =>
    !word.isName &&
    ((DOUBTS.has(word.sound) && !mentions.some((one) => isLeftOut(said, one))) ||
      // "Dal makhani ek, steam rice do" may be two of them, or "give".
      (/^do$/i.test(word.text) &&
        word.millis === undefined &&
        mentions.some(({ end }) => end === at) &&
        mentions.some(
          (one) => one.end < at && words[one.end]?.millis && !words[one.at - 1]?.millis,
        )) ||
      (held.lines.length === 0 &&
        isPromised(word) &&
        !words.some((_, place) => place < at && verbAt(words, place))))
  const isRead = (word: Word, at: number): boolean => {
    // "Coffee ya lime soda" is one of them.
    if (isOfPlace(at) || (!word.isName && /^(?:yaa?|or|या|અથવા)$/i.test(word.text))) return false
    if (isFree && word.millis === undefined) return true
    if (isDoubt(word, at)) return false
    if (held.lines.length > 0 && !word.isName && OTHER_WORK.some((one) => word.means.has(one)))
      return false
    if (isNamed(at)) return true
    return word.millis === undefined
      ? isKnown(word, at)
      : isSplit || isOnCard(word, at) || isOther(word, at) || (isFree && isAside(at))
  }
  /** "Plain chawal", "ek lemon powder": a part of a name beside another is neither of them. */
  const isHalf = ({ kind, at, end, found: [first] }: Mention, index: number): boolean => {
    if (kind !== 'goods' || end > at + 1) return false
    const { name, isService } = first as KnownItem
    const { sound } = words[at]!
    const isBeside = [mentions[index - 1], mentions[index + 1]].some(
      (one) =>
        one?.kind === 'goods' &&
        (one.end === at ? !words[at]!.isNew : one.at === end && !words[end]!.isNew),
    )
    const isCommon = [names.items, names.services].flatMap((all) => all.holding([sound])).length > 1
    return (isService ? isCommon : isBeside) && likeness(sound, soundsIn(name).at(-1)!) === 0
  }
  const half = isFree ? undefined : mentions.find((one, at) => isLost(one) || isHalf(one, at))
  return (half ? words[half.at] : words.find((word, at) => !isRead(word, at)))?.text ?? null
}

/*
 * Reads a trade task out of one sentence: its kind, whose it is, its goods and the values that
 * such a task has. `readTask` takes the days out first, cuts the rest into runs of words, finds
 * the party among them and hands all this as one `Heard` to the reader that `VALUES` has for the
 * kind. The same path serves a new task and words added to an open card; a null `task` marks the
 * latter, and what the card holds then helps to read them.
 */
import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import { TRADE_TASKS } from '#/assistant/rules/tradeTasks'
import { millisToQtyString } from '#/billing/units'
import { saidRentalDays } from '#/desks/rentals/rules/rentalStart'
import type { Asked, OpenFields } from '../Asked'
import { boardOn } from '../../jewellery/metalRates'
import { amountIn } from '../read/amounts'
import { takeDays } from '../read/days'
import { asName } from '../read/fields'
import { metalIn } from '../read/metals'
import { linesOf, openLine, type SaidLine } from '../read/lines'
import { fieldsIn, type OpenLine, textIn } from '../read/openFields'
import { nameOf, partyOf, type SaidParty } from '../read/party'
import { type Run, runsOf, textOf } from '../read/runs'
import { isNumber, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { unitWord } from '../words/units'
import { jobIn } from './readJob'
import { isTaskWord, saysTask, TASK_WORDS, type TaskWord } from './taskWords'

export interface SaidTask {
  task: TradeTaskKey
  party: string | undefined
  number: string | undefined
  items: readonly OpenLine[]
  /** Of the goods on the open card. */
  weight?: Pick<OpenLine, 'quantity' | 'unit'> | undefined
  values: Readonly<Record<string, string | number>>
}

/**
 * Readers may leave blanks in here; `isSaid` drops them before a `SaidTask` is made.
 */
type Values = Record<string, string | number | null | undefined>

interface Heard {
  asked: Asked
  /** The question without its days. */
  said: Said
  days: readonly string[]
  who: SaidParty
  /** Names that are nobody's. */
  others: readonly Run[]
  /** What an open card holds that this is said to. */
  open: OpenFields
}

/** The number beside such a word: "2 log", "room 102". */
function beside({ words }: Said, kind: TaskWord): number | undefined {
  const at = words.findIndex((word) => isTaskWord(word, kind))
  // The number in front wins over the one behind: "2 log 3" gives 2.
  return at < 0 ? undefined : thousandth([words[at - 1], words[at + 1]].find(isNumber))
}

/** "Room 102", "table no 4", "4 number par": its number stands behind it or before it. */
function named({ words }: Said, kind: 'room' | 'table'): string | undefined {
  const first = thousandth(words.find(({ unitSound }) => unitSound && NUMBER.has(unitSound)))
  if (first !== undefined) return String(first)
  for (const [at, word] of words.entries()) {
    const [before, next, after] = [words[at - 1], words[at + 1], words[at + 2]]
    const isShort = kind === 'table' && /^t$/i.test(word.text) && next?.millis !== undefined
    if (!isShort && !isTaskWord(word, kind) && !word.means.has('number')) continue
    // A single letter before the number belongs to it: "room B 12" gives "B12".
    const letter =
      next && /^[a-z]$/i.test(next.text) && after?.millis !== undefined ? next.text : ''
    // A number behind is passed over where it opens a new part of the sentence; then the one in
    // front is taken, as in "4 table".
    const number = letter ? after : next?.millis === undefined || next.isNew ? before : next
    if (number?.millis !== undefined) return `${letter}${number.millis / 1000}`
  }
  return undefined
}
/** "4 number par": read as a unit, it counts nothing. */
const NUMBER = wordSet('number nambar')

/**
 * Numbers are held in thousandths: `millis` of 2000 is 2. A word without a number gives undefined,
 * and not zero.
 */
const thousandth = (word: Word | undefined): number | undefined =>
  word?.millis === undefined ? undefined : word.millis / 1000

/**
 * The first group is carats, the second a fineness that stands alone. The lookahead keeps "22
 * kilo" from being read as 22 carat.
 */
const PURITY =
  /\b(\d{2})\s*(?:k|kt|ct|carat|karat|कैरेट|કેરેટ)(?![a-z])|\b(999|995|958|950|925|916|750)\b/iu

/** Gold is told by ten grams, too, and silver by the kilo. */
const GRAMS = [1, 10, 1000]

/** Of how many grams a rate was told: as it was said, else as it comes nearest to the last one, or to a usual one. */
function gramsOf({ asked, said, open }: Heard, paise: number, rate: Values): number {
  if (/\b10\s*(?:g|gm|gram|ग्राम|ગ્રામ)/iu.test(said.text)) return 10
  // What was just said goes before what the open card holds.
  const [metal, purity] = ['metal', 'purity'].map((name) => rate[name] ?? textIn(open, name))
  // Where no purity is known, any rate of the same metal will do to compare with.
  const last = boardOn(asked.shop, asked.today).items.find(
    (one) => one.metal === metal && (!purity || one.purity === purity),
  )?.ratePerGramPaise
  const usual = last ?? (metal === 'SILVER' ? 100_00 : 8000_00)
  // The logarithm makes half the usual rate as far off as double. Silver at 95000, with no last
  // rate, is 95,00,000 paise against a usual 10,000: by 1, 10 and 1000 grams it is 950, 95 and
  // 0.95 times that, so a kilo is meant.
  const farOff = (grams: number) => Math.abs(Math.log(paise / grams / usual))
  return GRAMS.toSorted((a, b) => farOff(a) - farOff(b))[0] ?? 1
}

function metalRate(heard: Heard): Values {
  const { said } = heard
  const found = PURITY.exec(said.text)
  const purity = found?.[1] ? `${found[1]}K` : found?.[2]
  // The number of the purity is no rate: in "22k 7200" the 22 is dropped, unless it is marked as
  // money. Without a purity `parseInt` gives NaN, which equals nothing, so no number is dropped.
  const numbers = said.words.filter(
    (word) => isNumber(word) && (word.isMoney || thousandth(word) !== parseInt(purity ?? '', 10)),
  )
  // "121500 per 10 gram"
  const rate =
    numbers.find(({ isMoney }) => isMoney) ?? numbers.findLast(({ unit }) => !unit) ?? numbers[0]
  // From thousandths of a rupee to paise: 7200 rupees are 72,00,000 thousandths, and 7,20,000
  // paise.
  const paise = rate?.millis === undefined ? undefined : Math.round(rate.millis / 10)
  const told = { metal: metalIn(said), purity }
  return { ...told, rate: paise && Math.round(paise / gramsOf(heard, paise, told)) }
}

const SERIAL = /(?:serial|imei|सीरियल|સીરિયલ)\s*(?:no|number)?\.?\s*:?\s*([a-z0-9-]{4,20})/iu

/**
 * A vehicle number stands in for the item and for the serial where the words give none.
 */
function jobNew({ said, days, who }: Heard): Values {
  const { vehicle } = said.facts
  const job = jobIn(said, who.place)
  return {
    ...job,
    item: job.item ?? vehicle,
    serial: SERIAL.exec(said.text)?.[1] ?? vehicle,
    due: days[0],
  }
}

const STATES = [
  ['READY', 'ready'],
  ['IN_PROGRESS', 'started'],
  ['DELIVERED', 'delivered'],
] as const

/**
 * Tried in this order, so a text with both "billed" and "paid" is TO_BE_BILLED.
 */
const PAYS: readonly (readonly [string, RegExp])[] = [
  ['TO_PAY', /to ?pay|टू ?पे|ટુ ?પે/iu],
  ['TO_BE_BILLED', /to be billed|\btbb\b|billed|account/i],
  ['PAID', /\bpaid\b|पेड|પેડ/iu],
]
/** "સુરતથી ઇન્દોર" is written as one word, and "મેથી" is fenugreek. */
const PLACES = /([\p{L}\p{M}]+)(?:\s+(?:se|to|से|થી)|(?<!(?<![\p{L}\p{M}])મે)થી)\s+([\p{L}\p{M}]+)/giu

function lorryReceipt({ said, who, others }: Heard): Values {
  // "Hotel Sagar se Sunita ko" tells no places.
  const sender = said.words[(who.place?.end ?? 0) - 1]?.text
  // `matchAll` throws without the `g` flag, and works on a copy, so the shared pattern keeps no
  // position between two questions.
  const places = [...said.text.matchAll(PLACES)]
  const [, from, to] = places.find(([, place]) => place !== sender) ?? []
  const isPlace = ({ words: [first] }: Run) => [from, to].includes(first?.text)
  // Consignee and goods are both picked from the leftover runs, so places are kept out of each,
  // and goods can't be the consignee again.
  const consignee = others.find((run) => run.part === 'to' && !isPlace(run))
  const goods = others.find((run) => run !== consignee && !isPlace(run))
  const counted = (...units: string[]) => said.words.find(({ unit = '' }) => units.includes(unit))
  const packages = counted('BAG', 'BOX', 'PKT', 'PCS', 'BDL')
  const weight = counted('KGS', 'QTL', 'TON')
  // Weight is kept in kilos: 5 quintal are 5 × 100 = 500.
  const inKilos = { KGS: 1, QTL: 100, TON: 1000 }[weight?.unit ?? 'KGS'] ?? 1
  return {
    consignee: consignee && asName(textOf(consignee.words)),
    from: from && asName(from),
    to: to && asName(to),
    vehicle: said.facts.vehicle,
    goods: goods && textOf(goods.words),
    packages: packages?.millis && packages.millis / 1000,
    weight: weight?.millis && (weight.millis / 1000) * inKilos,
    freight: amountIn(said),
    pays: PAYS.find(([, words]) => words.test(said.text))?.[0],
  }
}

const VALUES: Readonly<Partial<Record<TradeTaskKey, (heard: Heard) => Values>>> = {
  job_new: jobNew,
  job_status: ({ said }) => ({ status: STATES.find(([, kind]) => saysTask(said, kind))?.[0] }),
  lr_new: lorryReceipt,
  metal_rate: metalRate,
  enrol_new: ({ days }) => ({ start: days[0] }),
  rental_new: ({ asked, said, days, open }) => {
    // Without a word for days the index is -2, which finds no word, and so no count.
    const many = said.words[said.words.findIndex(({ means }) => means.has('days')) - 1]
    // The days are reckoned from the day on the open card, else from today.
    return saidRentalDays(said.text, days, thousandth(many), textIn(open, 'out') ?? asked.today)
  },
  // Of several days named, the last is the day of leaving.
  room_checkin: ({ said, days }) => ({
    room: named(said, 'room'),
    guests: beside(said, 'guests'),
    nights: beside(said, 'nights'),
    out: days.at(-1),
  }),
  room_checkout: ({ said }) => ({ room: named(said, 'room') }),
  table_order: ({ said }) => ({ table: named(said, 'table') }),
  project_new: ({ said, others }) => ({
    name: others[0] && asName(textOf(others[0].words)),
    value: amountIn(said),
  }),
  // The number beside the arrival word goes first, then the first one counted in bags.
  mandi_arrival: ({ said }) => ({
    bags: beside(said, 'arrival') ?? thousandth(said.words.find(({ unit }) => unit === 'BAG')),
  }),
}

/**
 * Zero is a value and stays; what is dropped is a blank.
 */
const isSaid = (
  entry: [string, string | number | null | undefined],
): entry is [string, string | number] =>
  entry[1] !== undefined && entry[1] !== null && entry[1] !== ''

/**
 * Words of every kind of task, not just of the one being read.
 */
const TASK_SOUNDS = new Set(Object.values(TASK_WORDS).flatMap((words) => [...words]))

/** "Who is it for?" is answered by a name alone, also by one that the shop doesn't know yet. */
function asAnswer(who: SaidParty, pending: Asked['pending']): SaidParty {
  // Taken as the answer only if the card lacks a party, one run alone is left and no party was
  // heard. The run then leaves `rest` and gets a `place`, so `jobIn` passes over it as it does
  // over any party.
  const [name, ...others] = who.rest
  const isAsked = pending !== null && textIn(pending.fields, 'party') === undefined
  return isAsked && name && others.length === 0 && who.spoken === null
    ? {
        ...who,
        spoken: textOf(name.words),
        rest: [],
        place: { at: name.at, end: name.at + name.words.length },
      }
    : who
}

/** A farmer's goods are weighed, and their bags told apart. "Generator 3 din ke liye" is one of them. */
const apart = (word: Word, at: number, all: readonly Word[]): Word => {
  // Without its number and unit the word can't be taken for the quantity of a line. A copy is
  // made, as the same words are still read for the bags and the days.
  const { millis: _millis, unit, ...rest } = word
  const countsOther = unit === 'BAG' || all[at + 1]?.means.has('days')
  return countsOther ? { ...rest, means: new Set(['glue']) } : word
}

const EACH = wordSet('wala wali wale vala vali valu vada vadi each ek ni na per')

/** What the goods weigh: nothing where nobody said it, and for all bags where it was said of one. */
function weighed(
  line: SaidLine,
  { words }: Said,
  bags: string | number | null | undefined,
): OpenLine {
  // Bags have lost their unit in `apart`, so the first unit found here is that of the weight.
  const weight = words.findIndex(({ unit }) => unit !== undefined)
  const isOfOne = EACH.has(words[weight + 1]?.sound ?? '') && typeof bags === 'number'
  // "20 bag 50 kilo wala" gives 50 × 20 = 1000.
  const quantity = isOfOne ? String(Number(line.quantity) * bags) : line.quantity
  return { ...openLine(line), quantity: line.isCounted ? quantity : '' }
}

/** "1500 kilo", said to an open card that lacks it. */
function weightIn({ words }: Said): SaidTask['weight'] {
  const numbers = words.filter(({ millis }) => millis !== undefined)
  // A number with a unit of weight is preferred; a bare "1500" will do, and then has no unit. Bags
  // alone give nothing.
  const { millis, unit } =
    numbers.find((word) => word.unit && word.unit !== 'BAG') ?? numbers[0] ?? {}
  if (millis === undefined || unit === 'BAG') return undefined
  return { quantity: millisToQtyString(millis), unit: unit && unitWord(unit) }
}

/** @param task null for what is said to an open card */
export function readTask(asked: Asked, task: TradeTaskKey | null): SaidTask {
  const open = asked.pending?.fields['task'] as TradeTaskKey | undefined
  // A task named now goes before that of the open card; with neither it is a new job.
  const kind = task ?? open ?? 'job_new'
  const { days, rest: said } = takeDays(asked.said, asked.today)
  // "Room" and "repair" are no names here.
  const runs = runsOf(said).flatMap(({ words, ...run }) => {
    // A task word stays where it is part of a known name.
    const left = words.filter(({ sound, isName }) => isName || !TASK_SOUNDS.has(sound))
    return left.length > 0 ? [{ ...run, words: left }] : []
  })
  // Such a task belongs to no party, so each run is left to the reader, as for the name of a
  // project.
  const isForNobody = TRADE_TASKS[kind].party === null
  const named: SaidParty = isForNobody
    ? { found: [], spoken: null, part: null, rest: runs }
    : partyOf(said, asked.names, kind === 'lr_new' ? 'sender' : 'any', runs)
  const who = task || isForNobody ? named : asAnswer(named, asked.pending)
  // A new task takes over no values from a card that happens to be open.
  const held = task ? {} : fieldsIn(asked.pending?.fields ?? {}, 'values')
  const heard: Heard = { asked, said, days, who, others: who.rest, open: held }
  const isWeighed = kind === 'mandi_arrival'
  const isApart = isWeighed || kind === 'rental_new'
  // The readers in `VALUES` get `said` with its bags and days still counted; the lines alone are
  // read from this copy.
  const counted = isApart ? { ...said, words: said.words.map(apart) } : said
  const lines = TRADE_TASKS[kind].lines ? linesOf(counted, asked.names, who) : []
  const values = VALUES[kind]?.(heard) ?? {}
  return {
    task: kind,
    party: nameOf(who),
    number: said.facts.document ?? undefined,
    items: lines.map((line) =>
      isWeighed ? weighed(line, counted, values['bags']) : openLine(line),
    ),
    ...(isWeighed && task === null && lines.length === 0 && { weight: weightIn(said) }),
    values: Object.fromEntries(Object.entries(values).filter(isSaid)),
  }
}

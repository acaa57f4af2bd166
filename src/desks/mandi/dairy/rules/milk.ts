/*
 * Holds the shapes and the arithmetic of the milk desk, in whole millilitres, tenths of a per cent
 * and paise. Typed text becomes such numbers in scaled; pricesOf picks the prices of the milk,
 * quoteFor makes a rate and an amount of them, and rateOf lets a typed rate go first. cycleBefore,
 * lastMilkOf and dayOf answer for the days: what is paid next, what a farmer last brought and what
 * a day adds up to.
 */
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { trk } from '#/i18n/tr'

export type MilkType = 'COW' | 'BUFFALO'
export type Shift = 'AM' | 'PM'

export const MILK_TYPES = [
  ['COW', trk('Cow')],
  ['BUFFALO', trk('Buffalo')],
] as const

export const SHIFTS = [
  ['AM', trk('Morning')],
  ['PM', trk('Evening')],
] as const

/** For a kilogram of fat, and of SNF. */
export interface DairyPrices {
  cowFatPaise?: number
  cowSnfPaise?: number
  buffaloFatPaise?: number
  buffaloSnfPaise?: number
}

export interface MilkSample {
  milkType: MilkType
  litresMl: number
  /** Of a per cent. */
  fatTenths: number
  snfTenths: number
}

export interface MilkQuote {
  /** This milk has prices. */
  priced: boolean
  /** For a litre. */
  ratePaise: number
  amountPaise: number
}

export interface NewMilk extends MilkSample {
  farmerContactId: string
  collectedOn: string
  shift: Shift
  ratePaise?: number
  note?: string
}

export interface MilkEntry extends Omit<NewMilk, 'ratePaise'> {
  id: string
  farmerName: string
  /** Null until the server has priced it. */
  ratePaise: number | null
  amountPaise: number | null
  cycleId: string | null
  voidedAt?: string | null
  voidReason?: string | null
}

export interface MilkDay {
  total: {
    farmers: number
    litresMl: number
    entries: number
    /**
     * Null for a day without litres, where there is nothing to average.
     */
    avgFatTenths: number | null
    avgSnfTenths: number | null
    amountPaise: number
  }
}

export interface NewDue {
  farmerContactId: string
  kind: 'FEED' | 'DEDUCT'
  itemName: string
  amountPaise: number
  quantity?: string
  /** The number of the feed's own bill. */
  billRef?: string
  note?: string
}

export interface DairyDue extends NewDue {
  id: string
  onDate: string
  farmerName: string
  unit?: string | null
  voidedAt?: string | null
}

export interface CyclePreviewRow {
  farmerContactId: string
  farmerName: string
  litresMl: number
  milkPaise: number
  feedPaise: number
  otherPaise: number
  dueLeftPaise: number
  netPaise: number
}

export interface DairyCycle {
  id: string
  updatedAt: string
  number: string
  farmerName: string
  status: 'MADE' | 'PAID' | 'CANCELLED'
  periodFrom: string
  periodTo: string
  litresMl: number
  milkPaise: number
  feedPaise: number
  otherPaise: number
  netPaise: number
}

export const PAY_SOURCES = [
  ['CASH', trk('Cash')],
  ['BANK', trk('Bank')],
  ['UPI', 'UPI'],
  ['CHEQUE', trk('Cheque')],
  ['OTHER', trk('Other')],
] as const

export type PaySource = (typeof PAY_SOURCES)[number][0]

/**
 * In millilitres: 2000 litres for one entry.
 */
export const MOST_ML = 2_000_000
/**
 * In tenths: 15.0 per cent, for fat and SNF alike.
 */
export const MOST_TENTHS = 150
/** For a kilogram. */
export const MOST_PRICE_PAISE = 2_000_000

/**
 * Reads the digits as text and pads the decimals, so no fraction is multiplied and rounded: with
 * three places "12.5" is 12 * 1000 + 500 = 12500. Without the padding the 5 would count as 5 ml.
 * Null comes back for a bare point, a comma, too many digits, zero, or more than most.
 */
function scaled(text: string, whole: number, places: number, most: number): number | null {
  const found = new RegExp(`^(\\d{1,${whole}})(?:\\.(\\d{1,${places}}))?$`).exec(text.trim())
  if (!found) return null
  const value = Number(found[1]) * 10 ** places + Number((found[2] ?? '').padEnd(places, '0'))
  return value >= 1 && value <= most ? value : null
}

export const mlOfLitresText = (text: string): number | null => scaled(text, 4, 3, MOST_ML)
export const tenthsOfText = (text: string): number | null => scaled(text, 2, 1, MOST_TENTHS)

/**
 * Gives back text that mlOfLitresText reads to the same number: 12500 becomes "12.5".
 */
export const litresOfMl = (ml: number): string => String(ml / 1000)
export const percentOfTenths = (tenths: number): string => (tenths / 10).toFixed(1)

/** The ten days before those that hold this day: they are paid next. */
export function cycleBefore(day: string): { from: string; to: string } {
  // Cuts the text by position, so the day has to be written as YYYY-MM-DD.
  const month = day.slice(0, 7)
  const date = Number(day.slice(8))
  if (date > 20) return { from: `${month}-11`, to: `${month}-20` }
  if (date > 10) return { from: `${month}-01`, to: `${month}-10` }
  // The last part of a month runs from the 21st to its end, 8 to 11 days long. Stepping back one
  // day from the 1st finds that end, also over a new year: 2026-01-10 gives 2025-12-21 to
  // 2025-12-31.
  const to = addDays(`${month}-01`, -1) ?? day
  return { from: `${to.slice(0, 7)}-21`, to }
}

export function pricesOf(prices: DairyPrices, milkType: MilkType) {
  const { cowFatPaise, cowSnfPaise, buffaloFatPaise, buffaloSnfPaise } = prices
  // The defaults stand in for undefined only. One price above zero is enough for the milk to count
  // as priced.
  const [fatPaise = 0, snfPaise = 0] =
    milkType === 'COW' ? [cowFatPaise, cowSnfPaise] : [buffaloFatPaise, buffaloSnfPaise]
  return { fatPaise, snfPaise, isPriced: fatPaise > 0 || snfPaise > 0 }
}

export const amountOf = (litresMl: number, ratePaise: number): number =>
  Math.round((litresMl * ratePaise) / 1000)

/** A litre weighs 1.03 kg. What is paid is the rate shown, times the litres. */
export function quoteFor(prices: DairyPrices, sample: MilkSample): MilkQuote {
  const { fatPaise, snfPaise, isPriced } = pricesOf(prices, sample.milkType)
  const solids = sample.fatTenths * fatPaise + sample.snfTenths * snfPaise
  // Tenths of a per cent are thousandths, and 1.03 kg is 103 / 100, hence 103 / 100,000. Fat 4.2
  // at 31,000 paise and SNF 8.4 at 20,500 give solids of 3,024,000, and so 3114.72, rounded to
  // 3115 paise.
  const ratePaise = Math.round((solids * 103) / 100_000)
  // Multiplies the rounded rate, so that the farmer can check the amount from the rate he sees:
  // 11,500 ml at 3115 paise is 35,822.5, rounded to 35,823.
  return { priced: isPriced, ratePaise, amountPaise: amountOf(sample.litresMl, ratePaise) }
}

/** A rate that was typed, or else what the prices make of it; undefined for milk that has none. */
export function rateOf(prices: DairyPrices, milk: NewMilk): number | undefined {
  const quote = quoteFor(prices, milk)
  // A typed 0 stands as the rate, since ?? passes over null and undefined only.
  return milk.ratePaise ?? (quote.priced ? quote.ratePaise : undefined)
}

type Poured = Pick<
  MilkEntry,
  'farmerContactId' | 'litresMl' | 'fatTenths' | 'snfTenths' | 'amountPaise'
>

/** Which milk a farmer brought last; the newest of the days comes first. Undefined where he brought none. */
export function lastMilkOf(
  farmerContactId: string,
  days: readonly (readonly MilkEntry[])[],
): MilkType | undefined {
  // Voided entries are dropped before the choice, so milk entered by mistake does not decide the
  // type.
  const own = days.map((items) =>
    items.filter((entry) => entry.farmerContactId === farmerContactId && !entry.voidedAt),
  )
  // Within a day the evening's milk is later than the morning's, so it goes first. A day on which
  // he brought none gives [] and vanishes in flatMap, which leaves the newest day with milk at the
  // front.
  const [last] = own.flatMap((items) => items.find(({ shift }) => shift === 'PM') ?? items[0] ?? [])
  return last?.milkType
}

/** The sums of the milk of one day. */
export function dayOf(entries: readonly Poured[]): MilkDay {
  // Every entry passed in is counted. Poured carries no voidedAt, so voided entries must be left
  // out beforehand.
  const litresMl = sumOf(entries, (entry) => entry.litresMl)
  // Weighted by litres: 10 litres at 4.0 and 30 litres at 5.0 give 47.5 tenths, rounded to 48,
  // where a plain mean would say 45. The check for zero keeps a division by zero out.
  const average = (tenths: 'fatTenths' | 'snfTenths') =>
    litresMl === 0
      ? null
      : Math.round(sumOf(entries, (entry) => entry[tenths] * entry.litresMl) / litresMl)
  // A farmer who came morning and evening counts once in farmers and twice in entries. Milk
  // without a price yet adds 0 to the amount.
  return {
    total: {
      farmers: new Set(entries.map(({ farmerContactId }) => farmerContactId)).size,
      litresMl,
      entries: entries.length,
      avgFatTenths: average('fatTenths'),
      avgSnfTenths: average('snfTenths'),
      amountPaise: sumOf(entries, ({ amountPaise }) => amountPaise ?? 0),
    },
  }
}

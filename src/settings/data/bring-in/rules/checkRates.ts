import { holds, optionRate, rateAmong, ratesIn } from '#/billing/legalRate'
import type { GoodsAtRate, RateLookup } from '#/billing/rateBook'
import { hsnNeedsSlabs } from '#/billing/taxInput'
import { trf } from '#/i18n/tr'
import { percentOf, type RateChange, type SharedCode } from '#/settings/data/tools/rules/rateReview'
import type { ReadyItem } from './planItems'

/** What a rate book says of a code. */
export interface BookedRate {
  /** Only the shop knows which of them is right. */
  twoRates: boolean
  /** The rates are the law's, and not a guess. */
  confirmed: boolean
  /** More than one where the code holds several goods. */
  rates: readonly GoodsAtRate[]
}

export function bookedFrom(found: RateLookup): BookedRate {
  const { options = [], exempt, source, verified } = found
  const twoRates = options.length > 1
  return {
    twoRates,
    confirmed: (exempt || found.rateBps !== null) && !(source === 'gsp' && !verified),
    rates: twoRates
      ? options.map((option) => ({ rateBps: optionRate(option), goods: [option.label] }))
      : ratesIn(found),
  }
}

interface Compared {
  corrected: RateChange[]
  unchecked: RateChange[]
  shared: SharedCode[]
}

export interface RateCheck extends Compared {
  /** False when the book could not be asked to the end. */
  checked: boolean
}

const MOST_CODES = 60

type RatedItem = Pick<ReadyItem, 'row' | 'name' | 'hsnCode' | 'gstRateBps' | 'gstVariant'>

/** The items of each code whose rates a book can tell. */
function itemsByCode(items: readonly RatedItem[]): Map<string, RatedItem[]> {
  // Otherwise the price of one piece decides, or the shop has answered already.
  const asked = items.filter(
    ({ gstVariant, hsnCode }) => hsnCode && !gstVariant && !hsnNeedsSlabs(hsnCode),
  )
  return Map.groupBy(asked, ({ hsnCode }) => hsnCode)
}

type Asked = readonly [code: string, items: readonly RatedItem[], booked: BookedRate | null]

/** Rates that are wrong more often than right where a code or its question tells: some lists say 0 % of everything. */
function emptyRates(codes: readonly Asked[]): Set<number | null> {
  const right = new Map<number | null, number>()
  for (const [, items, booked] of codes) {
    if (!booked?.confirmed || (!booked.twoRates && booked.rates.length > 1)) continue
    for (const { gstRateBps: given } of items) {
      right.set(given, (right.get(given) ?? 0) + (holds(booked.rates, given) ? 1 : -1))
    }
  }
  return new Set([...right].flatMap(([rate, balance]) => (balance < 0 ? rate : [])))
}

function compareCodes(codes: readonly Asked[]): Compared {
  const compared: Compared = { corrected: [], unchecked: [], shared: [] }
  const empty = emptyRates(codes)
  for (const [code, items, booked] of codes) {
    if (booked?.twoRates) continue
    if (!booked?.confirmed) {
      const reason = trf(
        'HSN {0} is not in the GST rate book, so the rate is kept as typed until your CA confirms it',
        code,
      )
      for (const { row, name, gstRateBps: rate } of items) {
        compared.unchecked.push({ row, name, code, fromBps: rate, toBps: rate, reason })
      }
      continue
    }
    const { rates } = booked
    const usualBps = rateAmong(rates, null)
    const isSaid = (rate: number | null) => rate !== null && !empty.has(rate)
    if (rates.length > 1) {
      const unsure = items
        .filter(({ gstRateBps: rate }) => rate !== usualBps || !isSaid(rate))
        .map(({ row, name, gstRateBps: fromBps }) => {
          return { row, name, fromBps, toBps: rateAmong(rates, fromBps, isSaid(fromBps)) }
        })
      if (unsure.length > 0) compared.shared.push({ code, rates, items: unsure })
      continue
    }
    const reason = trf('HSN {0} is {1} by law', code, percentOf(usualBps))
    for (const { row, name, gstRateBps: fromBps } of items) {
      if (fromBps === null || fromBps === usualBps) continue
      compared.corrected.push({ row, name, code, fromBps, toBps: usualBps, reason })
    }
  }
  return compared
}

/** The rate at which each of these rows comes in. */
export const ratesByRow = ({
  corrected,
  shared,
}: Pick<Compared, 'corrected' | 'shared'>): ReadonlyMap<number, number | null | undefined> =>
  new Map(
    [...corrected, ...shared.flatMap(({ items }) => items)].map(({ row, toBps }) => [row, toBps]),
  )

/** Compares the rates of a file with those of the law. A rate of null is one that the file does not say. */
export const compareRates = (
  items: readonly RatedItem[],
  lookup: (code: string) => BookedRate | null,
): Compared =>
  compareCodes([...itemsByCode(items)].map(([code, rows]) => [code, rows, lookup(code)]))

/** The same where the book has to be asked over the line. */
export async function checkRates(
  items: readonly RatedItem[],
  lookup: (code: string) => Promise<BookedRate | null | undefined>,
  limit = MOST_CODES,
): Promise<RateCheck> {
  const codes: Asked[] = []
  for (const [code, rows] of [...itemsByCode(items)].slice(0, limit)) {
    try {
      codes.push([code, rows, (await lookup(code)) ?? null])
    } catch {
      return { checked: false, corrected: [], unchecked: [], shared: [] }
    }
  }
  return { checked: true, ...compareCodes(codes) }
}

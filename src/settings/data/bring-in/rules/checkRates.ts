import { isOfOthers } from '#/billing/legalRate'
import type { OtherGoods } from '#/billing/rateBook'
import { hsnNeedsSlabs } from '#/billing/taxInput'
import { trf } from '#/i18n/tr'
import { percentOf, type RateChange } from '#/settings/data/tools/rules/rateReview'
import type { ReadyItem } from './planItems'

/** What a rate book says of a code. */
export interface BookedRate {
  /** Only the shop knows which of them is right. */
  twoRates: boolean
  /** The rate is the law's, and not a guess. */
  confirmed: boolean
  rateBps: number
  others?: readonly OtherGoods[] | undefined
}

export interface RateCheck {
  /** False when the book could not be asked to the end. */
  checked: boolean
  corrected: RateChange[]
  unchecked: RateChange[]
}

const MOST_CODES = 60

type RatedItem = Pick<ReadyItem, 'row' | 'name' | 'hsnCode' | 'gstRateBps' | 'gstVariant'>

/** The items of each code whose one rate a book can tell. */
export function itemsByCode<Item extends RatedItem>(items: readonly Item[]): Map<string, Item[]> {
  // Otherwise the price of one piece decides, or the shop has answered already.
  const asked = items.filter(
    ({ gstVariant, hsnCode }) => hsnCode && !gstVariant && !hsnNeedsSlabs(hsnCode),
  )
  return Map.groupBy(asked, ({ hsnCode }) => hsnCode)
}

/** What the book says of the items of one code. */
export function compareRates(
  code: string,
  items: readonly RatedItem[],
  booked: BookedRate | null | undefined,
): Pick<RateCheck, 'corrected' | 'unchecked'> {
  if (booked?.twoRates) return { corrected: [], unchecked: [] }
  if (!booked?.confirmed) {
    const reason = trf(
      'HSN {0} is not in the GST rate book, so the rate is kept as typed until your CA confirms it',
      code,
    )
    const unchecked = items.map(({ row, name, gstRateBps }) => ({
      row,
      name,
      code,
      fromBps: gstRateBps,
      toBps: gstRateBps,
      reason,
    }))
    return { corrected: [], unchecked }
  }
  const { rateBps: toBps } = booked
  const reason = trf('HSN {0} is {1} by law', code, percentOf(toBps))
  const corrected = items.flatMap(({ row, name, gstRateBps: fromBps }) =>
    fromBps === toBps || isOfOthers(booked, { name, rateBps: fromBps })
      ? []
      : { row, name, code, fromBps, toBps, reason },
  )
  return { corrected, unchecked: [] }
}

/** Compares the rates of a file with those of the law. */
export async function checkRates(
  items: readonly RatedItem[],
  lookup: (code: string) => Promise<BookedRate | null | undefined>,
  limit = MOST_CODES,
): Promise<RateCheck> {
  const check: RateCheck = { checked: true, corrected: [], unchecked: [] }
  for (const [code, rows] of [...itemsByCode(items)].slice(0, limit)) {
    let booked
    try {
      booked = await lookup(code)
    } catch {
      return { checked: false, corrected: [], unchecked: [] }
    }
    const { corrected, unchecked } = compareRates(code, rows, booked)
    check.corrected.push(...corrected)
    check.unchecked.push(...unchecked)
  }
  return check
}

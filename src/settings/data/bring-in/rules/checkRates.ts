import { hsnNeedsSlabs } from '../../../../billing/taxInput'
import { trf } from '../../../../i18n/tr'
import { percentOf, type RateChange } from '../../tools/rules/rateReview'
import type { ReadyItem } from './planItems'

/** What a rate book says of a code. */
export interface BookedRate {
  /** Only the shop knows which of them is right. */
  twoRates: boolean
  /** The rate is the law's, and not a guess. */
  confirmed: boolean
  rateBps: number
}

export interface RateCheck {
  /** False when the book could not be asked to the end. */
  checked: boolean
  corrected: RateChange[]
  unchecked: RateChange[]
}

const MOST_CODES = 60

/** Compares the rates of a file with those of the law. */
export async function checkRates(
  items: readonly ReadyItem[],
  lookup: (code: string) => Promise<BookedRate | null | undefined>,
  limit = MOST_CODES,
): Promise<RateCheck> {
  const byCode = new Map<string, ReadyItem[]>()
  for (const item of items) {
    // The price of one piece decides, or the shop has answered already.
    if (item.gstVariant || hsnNeedsSlabs(item.hsnCode)) continue
    byCode.set(item.hsnCode, [...(byCode.get(item.hsnCode) ?? []), item])
  }
  const [corrected, unchecked]: [RateChange[], RateChange[]] = [[], []]
  for (const [code, rows] of [...byCode].slice(0, limit)) {
    let booked
    try {
      booked = await lookup(code)
    } catch {
      return { checked: false, corrected: [], unchecked: [] }
    }
    if (booked?.twoRates) continue
    for (const { row, name, gstRateBps: fromBps } of rows) {
      if (!booked?.confirmed) {
        const reason = trf(
          'HSN {0} is not in the GST rate book, so the rate is kept as typed until your CA confirms it',
          code,
        )
        unchecked.push({ row, name, code, fromBps, toBps: fromBps, reason })
      } else if (fromBps !== booked.rateBps) {
        const reason = trf('HSN {0} is {1} by law', code, percentOf(booked.rateBps))
        corrected.push({ row, name, code, fromBps, toBps: booked.rateBps, reason })
      }
    }
  }
  return { checked: true, corrected, unchecked }
}

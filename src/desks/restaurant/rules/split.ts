import { tr } from '#/i18n/tr'
import { shareOf } from './shares'

/** How much of a dish goes on a bill, in thousandths. */
export interface BillPick {
  itemId: string
  qtyMillis: number
}

export interface SplitLine {
  id: string
  qtyMillis: number
}

const MOST_BILLS = 20

function checkCount(count: number): void {
  if (!Number.isInteger(count) || count < 2 || count > MOST_BILLS) {
    throw new Error(tr('Split into 2 to 20 bills'))
  }
}

/**
 * Every dish in the ratio of the weights. It is cut to the thousandth, whatever it costs: cut in whole paise
 * only, a dish of 287.88 would be one guest's alone.
 */
export function splitByWeights(
  lines: readonly SplitLine[],
  weights: readonly number[],
): BillPick[][] {
  checkCount(weights.length)
  if (!weights.every((weight) => Number.isInteger(weight) && weight > 0)) {
    throw new Error(tr('Each bill needs an amount above zero'))
  }
  const bills = weights.map((): BillPick[] => [])
  for (const { id, qtyMillis } of lines) {
    shareOf(qtyMillis, weights).forEach((share, at) => {
      if (share > 0) bills[at]?.push({ itemId: id, qtyMillis: share })
    })
  }
  if (bills.some(({ length }) => length === 0)) {
    throw new Error(tr('Too few dishes to split that many ways'))
  }
  return bills
}

export function splitEqually(lines: readonly SplitLine[], count: number): BillPick[][] {
  checkCount(count)
  return splitByWeights(
    lines,
    Array.from({ length: count }, () => 1),
  )
}

export function splitBySeat(
  lines: readonly (SplitLine & { seat?: number | null })[],
): BillPick[][] {
  const seats = new Map<number, BillPick[]>()
  for (const { id, qtyMillis, seat } of lines) {
    if (!seat) throw new Error(tr('Give every dish a seat first, or split another way'))
    seats.set(seat, [...(seats.get(seat) ?? []), { itemId: id, qtyMillis }])
  }
  if (seats.size < 2) throw new Error(tr('Only one seat has dishes: there is nothing to split'))
  checkCount(seats.size)
  return [...seats].sort(([a], [b]) => a - b).map(([, bill]) => bill)
}

/** Bills as somebody has put them together: every dish is on them once, in full. */
export function splitByItems(lines: readonly SplitLine[], bills: BillPick[][]): BillPick[][] {
  checkCount(bills.length)
  const left = new Map(lines.map(({ id, qtyMillis }) => [id, qtyMillis]))
  for (const bill of bills) {
    if (bill.length === 0) throw new Error(tr('A bill in the split has no dishes'))
    for (const { itemId, qtyMillis } of bill) {
      const rest = left.get(itemId)
      if (rest === undefined) throw new Error(tr('A dish in the split is not on this order'))
      if (!Number.isInteger(qtyMillis) || qtyMillis <= 0) {
        throw new Error(tr('Bad quantity in the split'))
      }
      left.set(itemId, rest - qtyMillis)
    }
  }
  if ([...left.values()].some((rest) => rest !== 0)) {
    throw new Error(tr('Every dish must be on exactly one bill, in full'))
  }
  return bills
}

/** Whether the bills hold all of that, and nothing else. */
export function coversAll(whole: readonly BillPick[], billed: readonly BillPick[]): boolean {
  const left = new Map(whole.map(({ itemId, qtyMillis }) => [itemId, qtyMillis]))
  for (const { itemId, qtyMillis } of billed) {
    left.set(itemId, (left.get(itemId) ?? 0) - qtyMillis)
  }
  return [...left.values()].every((rest) => rest === 0)
}

const RUPEE = 100

/**
 * What each bill is rounded by, so that they come to the whole table's total and all but the last to whole
 * rupees. Nothing where that would take a rupee or more from one of them.
 */
export function splitRoundOff(totals: readonly number[], wholeTotal: number): number[] | null {
  if (totals.length === 0) return null
  const cuts = totals.map((total) => total % RUPEE)
  const roundOffs = cuts.map((cut) => -cut)
  let left = wholeTotal - totals.reduce((sum, total, at) => sum + total - (cuts[at] ?? 0), 0)
  const byCut = cuts.map((cut, at) => ({ cut, at })).sort((a, b) => b.cut - a.cut || a.at - b.at)
  for (const { at } of byCut) {
    if (left < RUPEE) break
    roundOffs[at] = (roundOffs[at] ?? 0) + RUPEE
    left -= RUPEE
  }
  const last = roundOffs.length - 1
  roundOffs[last] = (roundOffs[last] ?? 0) + left
  return roundOffs.every((roundOff) => Math.abs(roundOff) < RUPEE)
    ? roundOffs.map((roundOff) => roundOff || 0)
    : null
}

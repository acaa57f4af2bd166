import { billRoundOffPaise } from '#/billing/computeBill'
import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import { inBaseUnit } from '#/billing/packUnits'
import { type PriceSlab, withSlabRate } from '#/billing/priceSlabs'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { freeOnAccount, goesBackPaise, type Standing } from '#/documents/sales/credit/rules/payBack'
import { billedPieces } from '#/documents/sales/credit/rules/pieces'

/** A line of the bill that goods come back from. */
export interface BilledLine {
  id: string
  productId?: string | null
  sourceName: string
  quantity: string
  /** How many pieces a set holds that was sold as one. */
  unitFactor?: string | null
  /** Given on top, under an offer: what was paid is the price of all of them. */
  freeQuantity?: string | null
  lineTotalPaise: number
  isCharge: boolean
  serviceItemId?: string | null
}

/** Work that was done, and a charge, stay with the customer. */
export const comesBack = ({ isCharge, serviceItemId }: BilledLine): boolean =>
  !isCharge && !serviceItemId

/** What came back of an item: how much of it, in thousandths of its own unit, and what that had cost. */
export interface CameBack {
  id: string
  millis: number
  paidPaise: number
}

export const cameBack = (
  lines: readonly BilledLine[],
  typed: Readonly<Record<string, string>>,
): CameBack[] =>
  lines.flatMap((line) => {
    const sold = qtyToMillis(billedPieces(line)) ?? 0
    const back = Math.min(qtyToMillis(typed[line.id] ?? '') ?? 0, sold)
    if (back <= 0) return []
    const paidPaise = timesOver(line.lineTotalPaise, back, sold)
    return { id: line.productId ?? '', millis: inBaseUnit(back, line.unitFactor), paidPaise }
  })

/** About what the goods are worth that come back, rounded as the new bill is: 20 paise would be nobody's to give back. */
export function comingBackPaise(
  lines: readonly BilledLine[],
  typed: Readonly<Record<string, string>>,
): number {
  const paise = sumOf(cameBack(lines, typed), ({ paidPaise }) => paidPaise)
  return paise + billRoundOffPaise(paise)
}

interface Item {
  id: string
  parentProductId?: string | null | undefined
  sellingPricePaise?: number | null | undefined
}

/** What it costs in place of one that had cost `paidPaise`; null where today's price counts. */
function priceFor(item: Item, old: Item, paidPaise: number): number | null {
  const [is, was] = [item.sellingPricePaise ?? 0, old.sellingPricePaise ?? 0]
  if (is === was) return paidPaise
  return is && was ? timesOver(paidPaise, is, was) : null
}

const articleOf = ({ id, parentProductId }: Item): string => parentProductId ?? id

/**
 * Another size or colour costs what the old one did, for as many pieces as came back: at today's price, the customer would
 * pay back what was taken off. Those pieces stand apart and have a `paidPaise` each, with GST; all others cost what they
 * do today.
 */
export function asSwapped<Goods extends { id: string; quantity: string }>(
  goods: readonly Goods[],
  back: readonly CameBack[],
  itemOf: (id: string) => Item | null | undefined,
): (Goods & { paidPaise?: number })[] {
  const left = back.map(({ millis }) => millis)
  return goods.flatMap((row) => {
    const item = itemOf(row.id)
    const wanted = qtyToMillis(row.quantity) ?? 0
    let rest = wanted
    const swapped = back.flatMap(({ id, millis: all, paidPaise }, at) => {
      const old = itemOf(id)
      const millis = Math.min(rest, left[at] ?? 0)
      if (!item || !old || articleOf(item) !== articleOf(old) || millis === 0) return []
      const price = priceFor(item, old, timesOver(paidPaise, 1000, all))
      if (price === null) return []
      left[at] = (left[at] ?? 0) - millis
      rest -= millis
      return { ...row, quantity: millisToQtyString(millis), paidPaise: price }
    })
    if (rest === wanted) return row
    return rest > 0 ? [...swapped, { ...row, quantity: millisToQtyString(rest) }] : swapped
  })
}

export interface GoingOut {
  quantity: string
  unitPricePaise: number
  /** Null on an item that has none yet. */
  gstRateBps: number | null
  cessRateBps: number
  priceIncludesTax: boolean
  gstRateSlabs: readonly PriceSlab[] | null | undefined
}

/** About what the new bill comes to. */
export function goingOutPaise(goods: readonly GoingOut[], evenTax: boolean): number {
  const lines = goods.flatMap(({ quantity, gstRateBps, gstRateSlabs, ...price }) => {
    const qtyMillis = qtyToMillis(quantity) ?? 0
    if (qtyMillis <= 0 || gstRateBps === null) return []
    return withSlabRate({ ...price, qtyMillis, gstRateBps }, gstRateSlabs)
  })
  return computeInvoiceLines(lines, [], {}, true, null, evenTax).bill.totalPaise
}

const whole = (paise: number): number => Math.max(0, Math.trunc(paise))

/**
 * Who pays whom. Of the goods that come back only the part counts that was paid for: it pays the new bill first,
 * and the customer gets the rest.
 */
export function exchangeOutcome(
  newBillPaise: number,
  returnedPaise: number,
  balanceDuePaise: number,
  /** What the customer has paid beyond all that they owe: it pays the new bill. */
  paidAheadPaise = 0,
): { movedPaise: number; payNowPaise: number; giveBackPaise: number } {
  const toPay = whole(newBillPaise)
  const credit = Math.max(0, Math.trunc(returnedPaise) - whole(balanceDuePaise))
  const movedPaise = Math.min(credit, toPay)
  return {
    movedPaise,
    payNowPaise: whole(toPay - movedPaise - paidAheadPaise),
    giveBackPaise: credit - movedPaise,
  }
}

/** The same by how the old bill stands, and what of the goods back was never paid for: that comes off what is owed. */
export function exchangeOn(
  bill: Standing & { paidAheadPaise?: number },
  newBillPaise: number,
  returnedPaise: number,
) {
  const { paidAheadPaise = 0, keptPaise = 0 } = bill
  const unpaidPaise = returnedPaise - goesBackPaise(returnedPaise, bill)
  // What was kept had paid the old bill, and pays the new one.
  const freedPaise = whole(keptPaise + Math.min(0, freeOnAccount(returnedPaise, bill)))
  const aheadPaise = paidAheadPaise + freedPaise
  return {
    offOldPaise: unpaidPaise - freedPaise,
    ...exchangeOutcome(newBillPaise, returnedPaise, unpaidPaise, aheadPaise),
  }
}

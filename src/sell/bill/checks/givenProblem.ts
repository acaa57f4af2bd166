/*
 * Adds up what the writer of a bill gives away and holds it against the shop's limit. Each line
 * yields a pair of list value and amount given; the pairs are summed, and the discount on the
 * whole bill joins the given side alone. Draft rows, views and lines are read by one index, so the
 * three must stay in the same order.
 */
import { computeLine } from '#/billing/computeLine'
import { qtyToMillis } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { pricingOf } from '#/store/writes/priceDraft'
import type { BillRow } from '../draft/BillDraft'
import { bpsToInput, moneyToInput } from '../draft/billRow'
import { isGift } from '../estimate/lineOffers'
import type { BillCheck, BillFacts } from './BillCheck'

/** The item's own discount, which the owner has set. */
const isUsualOff = ({ product, pct, discount }: BillRow): boolean =>
  pct === bpsToInput(product?.defaultDiscountBps) &&
  discount === moneyToInput(product?.defaultDiscountPaise)

interface Given {
  /** What the goods cost by the shop's own prices. */
  listPaise: number
  givenPaise: number
}

/** What whoever writes the bill takes off a line: neither an offer nor a price that the shop has settled. */
function givenOn({ draft, bill }: BillFacts, at: number): Given {
  const [row, view, line] = [draft.rows[at], bill.views[at], bill.lines[at]]
  if (!row || !view?.amounts || !line) return { listPaise: 0, givenPaise: 0 }
  const { pricePaise, cataloguePaise, amounts, offer } = view
  // The offer gives these, and not who writes the bill.
  if (offer.schemeId !== null && isGift(row)) return { listPaise: 0, givenPaise: 0 }
  const input = pricingOf(line, bill.modes.billOfSupply, bill.day)
  // Priced again with no discount, so that the gap to the line's real net shows what was taken
  // off, the offer's part included.
  const quoted = computeLine({ ...input, discountBps: 0, discountPaise: 0, billDiscountPaise: 0 })
  const isSettled =
    row.price === '' || row.remembered || row.isSettled || row.stored || view.isListed || view.jewel
  const cut = isSettled ? 0 : Math.max(0, (cataloguePaise ?? 0) - (pricePaise ?? 0))
  const sold = qtyToMillis(row.qty) ?? 0
  const free = row.free === '' ? 0 : (qtyToMillis(row.free) ?? 0)
  // Quantities are in thousandths: 1000 paise cut on 2 sold, with 1 free at a catalogue price of
  // 10000, gives (1000 × 2000 + 10000 × 1000) / 1000 = 12000. Free goods count even where the
  // price is settled.
  const cutPaise = Math.round((cut * sold + (cataloguePaise ?? 0) * free) / 1000)
  const isOwnOff = row.isSettled || isUsualOff(row)
  const offPaise = isOwnOff ? 0 : quoted.netPaise - amounts.netPaise - offer.discountPaise
  return { listPaise: quoted.netPaise + cutPaise, givenPaise: cutPaise + Math.max(0, offPaise) }
}

export function givenOnBill(facts: BillFacts): Given {
  const { draft, bill } = facts
  const lines = draft.rows.map((_row, at) => givenOn(facts, at))
  const sum = (of: keyof Given) => lines.reduce((all, line) => all + line[of], 0)
  const billOffPaise = Math.max(0, bill.totals.billOffPaise - bill.totals.offersPaise)
  return { listPaise: sum('listPaise'), givenPaise: sum('givenPaise') + billOffPaise }
}

export const givenProblem: BillCheck = (facts) => {
  const { mostOffBps } = facts.shop
  if (mostOffBps === null) return null
  const { listPaise, givenPaise } = givenOnBill(facts)
  // One paisa over still passes: at 1000 bps of 100000 paise, 10001 is let through and 10002 is
  // not.
  const isTooMuch = givenPaise * 10_000 > listPaise * mostOffBps + 10_000
  return isTooMuch ? tr('A manager’s PIN is needed for this much discount.') : null
}

/*
 * Prices those lines of a draft that can be priced already and hands the result back by the
 * draft's own rows. The other lines are filtered out before priceDraft sees them, so its indexes
 * count only what is left. The array places turns these back into row numbers, both for the items
 * and for the slab moves.
 */
import type { BillCharge } from '#/billing/billCharge'
import type { LineAmounts } from '#/billing/computeLine'
import { NO_SELLER } from '#/billing/sellerProfile'
import type { SlabMove } from '#/billing/slabMoves'
import { qtyToMillis } from '#/billing/units'
import type { LocalBillInput, LocalLine } from '#/store/writes/localBill'
import { type PricedDraft, priceDraft, ratesProblem } from '#/store/writes/priceDraft'
import type { BillDraft } from '../draft/BillDraft'
import { percentOff, rupeesOff } from './billLine'
import type { BillShop } from './BillShop'

export interface Estimate {
  /** By the draft's rows; null for one that cannot be priced yet, which the totals leave out. */
  items: ({ amounts: LineAmounts; rateBps: number } | null)[]
  charges: { charge: BillCharge; amounts: LineAmounts }[]
  priced: PricedDraft
  slabMoves: SlabMove[]
}

const NOBODY = { gstin: null, stateCode: null, raw: {} }

/** The very computation that the bill is stored with. */
export function estimateBill(
  draft: BillDraft,
  shop: BillShop,
  lines: readonly LocalLine[],
  input: LocalBillInput,
  { billOfSupply, day }: { billOfSupply: boolean; day: string },
): Estimate {
  // Each line is tested alone, so one half-typed row does not keep the others from being priced.
  // Line i is judged with row i, so both lists must run in the same order. A price of 0 passes;
  // only null is turned away.
  const canPrice = lines.map((line, i) => {
    const row = draft.rows[i]
    return (
      row !== undefined &&
      qtyToMillis(line.qty) !== null &&
      line.unitPricePaise !== null &&
      percentOff(row) !== null &&
      rupeesOff(row) !== null &&
      ratesProblem([line], billOfSupply, day) === null
    )
  })
  // With three lines of which the second cannot be priced, this is [0, 2]: computed entry 1 then
  // belongs to row 2.
  const places = canPrice.flatMap((can, i) => (can ? [i] : []))
  const priced = priceDraft(
    lines.filter((_, i) => canPrice[i]),
    { ...input, invoiceDate: input.invoiceDate ?? shop.now },
    draft.customer ?? NOBODY,
    {
      seller: shop.seller ?? NO_SELLER,
      roundOff: shop.roundOff ?? true,
      tcs: shop.prefs ?? {},
    },
  )
  // One null for each line, so whatever the loop below does not reach stays unpriced and the list
  // keeps the draft's length.
  const items: Estimate['items'] = lines.map(() => null)
  for (const [i, { amounts, rateBps }] of priced.computed.entries()) {
    items[places[i] ?? 0] = { amounts, rateBps }
  }
  return {
    items,
    charges: priced.charges.flatMap((charge, i) => {
      const amounts = priced.chargeAmounts[i]
      return amounts ? [{ charge, amounts }] : []
    }),
    priced,
    slabMoves: priced.slabMoves.map((move) => ({ ...move, index: places[move.index] ?? 0 })),
  }
}

import type { CounterCart } from '#/sell/till/rules/cart'

/** Everything of a cart that its bill says; equal for a cart that says the same. */
export const cartContent = ({
  lines,
  customerId,
  discountBps,
  discountPaise,
  rx,
}: CounterCart): string =>
  JSON.stringify([
    lines.map(({ productId, qty, unitPricePaise, tradeFields, batchId, serials, note }) => [
      productId,
      qty,
      unitPricePaise,
      tradeFields,
      batchId,
      serials,
      note,
    ]),
    customerId,
    discountBps || 0,
    discountPaise || 0,
    rx ?? null,
  ])

/**
 * What a cart's bill is to whoever presses Pay. "same" goes on with that bill, since a second one would
 * charge the customer twice; "changed" means that the first bill stands unpaid beside a new one.
 */
export function cartBillState(cart: CounterCart): 'none' | 'same' | 'changed' {
  if (!cart.bill) return 'none'
  return cart.bill.content === cartContent(cart) ? 'same' : 'changed'
}

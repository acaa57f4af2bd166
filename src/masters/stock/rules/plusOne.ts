import { millisToQtyString, qtyToMillis } from '#/billing/units'

/** What a further scan of the same item makes of its quantity. */
export const plusOne = (quantity: string | null): string =>
  millisToQtyString((qtyToMillis(quantity ?? '') ?? 0) + 1000)

import { deliveryAddressIfDifferent, formatAddress } from '#/billing/address'
import { type OwnBox, printedBoxes } from '#/masters/items/catalogue/rules/printedBoxes'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { LabelledText } from '../types'

interface Buyer {
  billingAddress?: unknown
  shippingAddress?: unknown
  customFields?: unknown
}

function deliverTo(buyer: Buyer | null, shipTo: unknown): string | null {
  if (!isValueObject(shipTo)) {
    return deliveryAddressIfDifferent(buyer?.billingAddress, buyer?.shippingAddress)
  }
  const { name } = shipTo
  const to = typeof name === 'string' && name
  const address = to
    ? formatAddress(shipTo)
    : deliveryAddressIfDifferent(buyer?.billingAddress, shipTo)
  return [to, address].filter(Boolean).join(', ')
}

/**
 * What a bill says under its buyer. The law wants to read where the goods went, where that is not where
 * the bill goes; `shipTo` is what was typed on the bill itself.
 */
export function buyerFacts(
  buyer: Buyer | null,
  shipTo: unknown,
  boxes: readonly OwnBox[],
): LabelledText[] {
  const to = deliverTo(buyer, shipTo)
  return [
    ...(to ? [['Deliver to', to] as const] : []),
    ...printedBoxes(boxes, 'PARTY', buyer?.customFields),
  ]
}

/** As they were kept with the bill. */
export const keptFacts = (stored: unknown): LabelledText[] =>
  Array.isArray(stored)
    ? stored.flatMap((pair: unknown) => {
        const [label, value]: unknown[] = Array.isArray(pair) ? pair : []
        return typeof label === 'string' && typeof value === 'string' ? [[label, value]] : []
      })
    : []

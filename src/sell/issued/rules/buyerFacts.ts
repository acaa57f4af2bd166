import { deliveryAddressIfDifferent, formatAddress } from '#/billing/address'
import { panNeededFor } from '#/billing/jewelleryPrice'
import { textOf } from '#/billing/textOf'
import { type OwnBox, printedBoxes } from '#/masters/items/catalogue/rules/printedBoxes'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { buyerLicenceOf } from '#/sell/bill/rules/buyerLicence'
import type { LabelledText } from '../types'

interface Buyer {
  gstin?: unknown
  pan?: unknown
  billingAddress?: unknown
  shippingAddress?: unknown
  customFields?: unknown
  tradeFields?: unknown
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

interface Sale {
  trade: string | null | undefined
  totalPaise: number
}

/** A GSTIN holds it. */
const panOf = ({ trade, totalPaise }: Sale, buyer: Buyer | null): string =>
  trade === 'jewellery' && panNeededFor(totalPaise, null, buyer?.gstin)
    ? textOf(buyer?.pan).trim()
    : ''

/** Medicines that are sold to a chemist or a hospital name by what he may buy them. */
const licenceOf = ({ trade }: Sale, buyer: Buyer | null): string =>
  trade === 'pharmacy' ? (buyerLicenceOf(buyer?.tradeFields)?.no ?? '') : ''

/**
 * What a bill says under its buyer. The law wants to read where the goods went, where that is not where
 * the bill goes; `shipTo` is what was typed on the bill itself.
 */
export function buyerFacts(
  buyer: Buyer | null,
  shipTo: unknown,
  boxes: readonly OwnBox[],
  sale: Sale,
): LabelledText[] {
  const pan = panOf(sale, buyer)
  const licence = licenceOf(sale, buyer)
  const to = deliverTo(buyer, shipTo)
  return [
    ...(pan ? [['PAN', pan] as const] : []),
    ...(licence ? [['D.L. No.', licence] as const] : []),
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

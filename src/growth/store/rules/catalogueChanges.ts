import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'

/** An entry of the store as it is on the server. */
interface Entry {
  isVisible: boolean
  onlinePricePaise?: number | null | undefined
}

/** What the editor shows of an item, and what was changed there. */
export interface ItemState {
  isVisible: boolean
  price: string
}

export interface PricedItem {
  name: string
  sellingPricePaise?: number | null | undefined
  tradeFields?: Readonly<Record<string, unknown>> | null
}

export const stateOf = (entry: Entry | undefined): ItemState => ({
  isVisible: entry?.isVisible ?? false,
  price: entry?.onlinePricePaise ? paiseToInput(entry.onlinePricePaise) : '',
})

/** A blank price is none: the item then sells at its selling price. */
export const isBadPrice = (price: string): boolean => price.trim() !== '' && !rupeesToPaise(price)

/** Nobody means to give something away to whoever has the link. */
export const needsPrice = (
  { isVisible, price }: ItemState,
  item: PricedItem | undefined,
): boolean =>
  isVisible && price.trim() === '' && !item?.sellingPricePaise && !isJewelItem(item?.tradeFields)

export function entryOf(productId: string, { isVisible, price }: ItemState) {
  const onlinePricePaise = price.trim() === '' ? null : rupeesToPaise(price)
  return {
    productId,
    isVisible,
    ...(onlinePricePaise !== null && { onlinePricePaise }),
  }
}

const PER_REQUEST = 200

export const slicesOf = <Each>(all: readonly Each[]): Each[][] =>
  Array.from({ length: Math.ceil(all.length / PER_REQUEST) }, (_, at) =>
    all.slice(at * PER_REQUEST, (at + 1) * PER_REQUEST),
  )

import { isJewelItem } from './jewelLine'

interface Priced {
  priceIncludesTax?: boolean | null | undefined
  tradeFields?: Readonly<Record<string, unknown>> | null | undefined
}

/**
 * Whether GST is in an item's own price: as the item says, else as the shop's prices are. The price of an ornament is
 * always without it: the board tells what a gram costs before tax.
 */
export const isGstInPrice = (item: Priced | null | undefined, usual: boolean): boolean =>
  isJewelItem(item?.tradeFields) ? false : (item?.priceIncludesTax ?? usual)

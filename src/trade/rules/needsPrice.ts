import { isJewelItem } from './jewels/jewelLine'

/** The board tells what an ornament costs, and the auction what a crop does; raw material is on no bill. */
export const needsPrice = (
  trade: string | null | undefined,
  item: { tradeFields?: Parameters<typeof isJewelItem>[0]; notForSale?: boolean | undefined },
): boolean => trade !== 'mandi' && !item.notForSale && !isJewelItem(item.tradeFields)

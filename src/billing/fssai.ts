import { trk } from '../i18n/tr'
import type { SellerProfile } from './sellerProfile'

export const FOOD_TRADES: readonly string[] = ['kirana', 'restaurant']

/** A lodge is a restaurant's trade, and may have no kitchen. */
const sellsByTrade = (trade: string, sections: readonly string[] | null | undefined): boolean =>
  FOOD_TRADES.includes(trade) && !(sections?.length === 1 && sections[0] === 'rooms')

export const FSSAI_MISSING_WORDS = trk(
  'A food shop must print its 14-digit FSSAI number on every bill. Add it under Menu › Your business, then issue the bill.',
)
export const FSSAI_OVERRIDE_WORDS = trk(
  "This shop issues bills without an FSSAI number, on the owner's reason.",
)

/** A daily round is a milkman's, or a newspaper agency's: there the owner's own word counts alone. */
const isSeller = ({ trade, sections, sellsFood }: Parameters<typeof fssaiState>[0]): boolean =>
  sellsFood || (!sections?.includes('delivery') && sellsByTrade(trade ?? '', sections))

export type FssaiState = 'not_food' | 'ok' | 'overridden' | 'missing'

export const fssaiNumberOk = (number: string | null | undefined): boolean =>
  /^\d{14}$/.test((number ?? '').trim())

export function fssaiState(shop: {
  trade: string | null | undefined
  sections?: readonly string[] | null | undefined
  sellsFood: boolean
  fssaiNumber: string | null | undefined
  overridden: boolean
}): FssaiState {
  if (!isSeller(shop)) return 'not_food'
  if (fssaiNumberOk(shop.fssaiNumber)) return 'ok'
  return shop.overridden ? 'overridden' : 'missing'
}

/** Until its trade was read once, a shop is not asked for the number. */
export const sellerFssai = (seller: SellerProfile, sellsFood: boolean): FssaiState =>
  seller.industryType === undefined
    ? 'not_food'
    : fssaiState({
        trade: seller.industryType,
        sections: seller.tradeSections,
        sellsFood,
        fssaiNumber: seller.fssaiNumber,
        overridden: seller.fssaiOverridden === true,
      })

import { keptCopy } from '#/store/keptCopy'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { getLoyaltySettings, listCoupons, listSchemes } from './client'
import type { OffersCache } from './rules/offers'

const isOffers = (value: unknown): value is OffersCache =>
  isValueObject(value) && Array.isArray(value['schemes']) && Array.isArray(value['coupons'])

const offers = keptCopy<OffersCache>({
  // Phones in shops have the offers under this key already.
  key: 's8g_zcvzcg_qegbr',
  async ask() {
    const [schemes, coupons, loyalty] = await Promise.all([
      listSchemes(),
      listCoupons().catch(() => ({ items: [] })),
      getLoyaltySettings().catch(() => null),
    ])
    return {
      schemes: schemes.items,
      coupons: coupons.items,
      loyalty,
      savedAt: new Date().toISOString(),
    }
  },
  clean: (value) => (isOffers(value) ? value : null),
})

export const cachedOffers = offers.kept
export const refreshOffers = offers.refresh
/** The shop's offers; undefined until the phone has looked, null where there are none. */
export const useOffers = offers.useCopy

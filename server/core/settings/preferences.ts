import { z } from 'zod'
import type { Shop } from '../../frame/shop'

/** What the shop has switched on for every counter alike. Later settings ride along unchanged. */
export const preferencesInput = z
  .looseObject({
    invoiceRoundOffEnabled: z.boolean(),
    tradePrefs: z.record(z.string(), z.boolean()),
    negativeStockPolicy: z.enum(['ALLOW', 'WARN', 'BLOCK']),
    creditLimitAction: z.enum(['WARN', 'BLOCK']),
    partyPriceMemoryEnabled: z.boolean(),
    priceIncludesTaxDefault: z.boolean(),
    belowMinPriceBlockStaff: z.boolean(),
    jewelStaffMakingDiscMaxBps: z.int().min(0).max(10_000).nullable(),
    itemAllowNegativeStock: z.boolean(),
    tcsRateBps: z.int().min(0).nullable(),
    tcsSection: z.string().nullable(),
    scaleSticker: z
      .object({
        prefix: z.int().min(20).max(29).nullable(),
        itemLen: z.literal([4, 5, 6]),
        kind: z.enum(['weight', 'price']),
      })
      .nullable(),
  })
  .partial()

export type Preferences = z.output<typeof preferencesInput>

/** What every shop has until somebody chooses. */
export const START_PREFERENCES: Preferences = {
  partyGstinRequired: false,
  partyShippingAddressEnabled: true,
  partyGroupingEnabled: true,
  partyCreditLimitRequired: false,
  partyExtraFieldsEnabled: true,
  partyPriceMemoryEnabled: true,
  itemBarcodeEnabled: true,
  itemCategoryEnabled: true,
  itemDiscountEnabled: true,
  itemAllowNegativeStock: true,
  invoiceRoundOffEnabled: true,
  priceIncludesTaxDefault: false,
  belowMinPriceBlockStaff: false,
  creditLimitAction: 'WARN',
  negativeStockPolicy: 'ALLOW',
  tcsRateBps: null,
  tcsSection: null,
  tradePrefs: {},
}

export function preferencesOf(shop: Shop): Preferences {
  return { ...START_PREFERENCES, ...shop.records<Preferences>('preferences').find(shop.id) }
}

export function savePreferences(shop: Shop, changes: Preferences): Preferences {
  // Until somebody has said so, the switch is only what every shop starts with.
  const { itemBarcodeEnabled } = changes
  const answer = itemBarcodeEnabled === undefined ? {} : { itemBarcodeAnswer: itemBarcodeEnabled }
  // What somebody has chosen is no longer what the shop began with.
  const start = changes.priceIncludesTaxDefault === undefined ? {} : { startedAtMrp: false }
  // Only the switch that was turned is sent: the others stay as they are.
  const tradePrefs = { ...preferencesOf(shop).tradePrefs, ...changes.tradePrefs }
  return shop
    .records<Preferences>('preferences')
    .put(
      shop.id,
      { ...start, ...changes, ...answer, ...stockRuleOf(changes), tradePrefs },
      START_PREFERENCES,
    )
}

/** One rule with two switches: the item form's says only whether stock may run out. */
function stockRuleOf(changes: Preferences): Preferences {
  const { negativeStockPolicy: policy, itemAllowNegativeStock: isAllowed } = changes
  if (policy) return { itemAllowNegativeStock: policy !== 'BLOCK' }
  if (isAllowed === undefined) return {}
  return { negativeStockPolicy: isAllowed ? 'ALLOW' : 'BLOCK' }
}

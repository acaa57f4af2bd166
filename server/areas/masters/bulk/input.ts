/*
 * Says what a bulk edit and a price sheet may contain. A field that is left out stays as it is on
 * the items, and an unknown field is refused. Both need confirm spelled out, so a check and a save
 * are never mixed up by default.
 */
import { z } from 'zod'
import { SALE_SLABS_BPS } from '#/billing/gstRates'
import { HSN_RE } from '#/billing/taxCodes'
import { paise } from '#server/frame/input'

/**
 * A sale price or an MRP cannot be set to zero.
 */
const price = z.int().min(1)

/**
 * A change in percent may run from −95% to +1,000%: ₹240.00 can become anything from ₹12.00 to
 * ₹2,640.00. A categoryId of null takes the item out of its category, which is not the same as
 * leaving the field out.
 */
const itemChanges = z
  .strictObject({
    sellingPricePaise: price.optional(),
    purchasePricePaise: paise.optional(),
    mrpPaise: price.optional(),
    sellingPriceChangeBps: z.int().min(-9500).max(100_000).optional(),
    hsnCode: z.string().regex(HSN_RE, 'HSN is 4 to 8 digits.').optional(),
    defaultGstRateBps: z
      .int()
      .refine((bps) => SALE_SLABS_BPS.includes(bps), 'There is no such GST rate.')
      .optional(),
    categoryId: z.string().nullable().optional(),
    reorderLevel: z
      .string()
      .regex(/^\d{1,7}(\.\d{1,3})?$/, 'Type the quantity as a number, like 2 or 2.5.')
      .optional(),
    notForSale: z.boolean().optional(),
    generateBarcode: z.literal(true).optional(),
    metal: z.enum(['GOLD', 'SILVER', 'PLATINUM']).optional(),
    purity: z
      .string()
      .regex(/^[A-Z0-9.]{1,10}$/)
      .optional(),
    makingMode: z.enum(['PER_GRAM', 'PERCENT', 'FLAT']).optional(),
    making: z
      .string()
      .regex(/^\d{1,9}(\.\d{1,2})?$/)
      .optional(),
    huid: z
      .string()
      .regex(/^[A-Z0-9]{6}$/)
      .optional(),
  })
  .refine(
    ({ sellingPricePaise, sellingPriceChangeBps }) =>
      sellingPricePaise === undefined || sellingPriceChangeBps === undefined,
    'Give a new price or a change in percent, not both.',
  )

export type ItemChanges = z.output<typeof itemChanges>

const productId = z.string()
/** A shop has no more items than that. */
const MOST = 100_000

export const bulkEditInput = z.object({
  productIds: z.array(productId).min(1).max(MOST),
  changes: itemChanges,
  confirm: z.boolean(),
})

export const priceSheetInput = z.object({
  rows: z
    .array(z.object({ productId, sellingPricePaise: price }))
    .min(1)
    .max(MOST),
  confirm: z.boolean(),
})

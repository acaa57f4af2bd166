import { trk } from '../i18n/tr'

/** What stands at a line whose item has no GST rate, and what is said when it is billed all the same. */
export const NO_GST_RATE = trk('No GST rate — set it on the item')
export const NO_GST_RATE_BILL = trk(
  '{0}: no GST rate on the item. Set it under Inventory, then bill it.',
)

export const missingGstRate = (taxed: { gstRateBps: number | null }): boolean =>
  taxed.gstRateBps === null

import { trk } from '#/i18n/tr'
import type { ReviewField } from '#/documents/scan/rules/formLine'

/** The boxes of a row as people call them. */
export const CHECK_NAMES: Readonly<Record<ReviewField, string>> = {
  description: trk('Item name'),
  hsnCode: 'HSN',
  quantity: trk('Quantity'),
  unitCost: trk('Rate'),
  discount: trk('Discount'),
  gstRate: trk('GST rate'),
  item: trk('Which item it is'),
  packQty: trk('Pieces in one pack'),
}

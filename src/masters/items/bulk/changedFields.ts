/*
 * Turns a row of a bulk edit into readable lines, one for each field whose value differs.
 * `changedFields` finds the fields, and `valueText` words each value by the field's name and the
 * value's type. Words in the tables are only marked with `trk` and are translated when a line is
 * made.
 */
import { formatPaise } from '#/billing/units'
import { tr, trk } from '#/i18n/tr'
import { categoryPath, type CategoryRow } from '#/store/catalogue'
import type { BulkEditRow } from '../catalogue/client'

export const ITEM_FIELD_WORDS: Readonly<Record<string, string>> = {
  sellingPricePaise: trk('Sale price'),
  mrpPaise: 'MRP',
  purchasePricePaise: trk('Purchase price'),
  hsnCode: 'HSN',
  defaultGstRateBps: 'GST',
  gstVariant: trk('GST type'),
  categoryId: trk('Category'),
  reorderLevel: trk('Reorder level'),
  notForSale: trk('Billing'),
  barcode: trk('Barcode'),
  metal: trk('Metal'),
  purity: trk('Purity'),
  makingMode: trk('Making charge by'),
  making: trk('Making charge'),
  huid: 'HUID',
}

/** Codes that are kept, by the words that the form has for them. */
const WORDS: Readonly<Record<string, string>> = {
  GOLD: trk('Gold'),
  SILVER: trk('Silver'),
  PLATINUM: trk('Platinum'),
  PER_GRAM: trk('₹ per gram'),
  PERCENT: trk('% of metal value'),
  FLAT: trk('₹ for the piece'),
  packed: trk('Packed'),
  loose: trk('Loose'),
}

export const priceText = (value: unknown): string =>
  typeof value === 'number' ? formatPaise(value) : '—'

function valueText(field: string, value: unknown, categories: readonly CategoryRow[]): string {
  if (field === 'notForSale') return value === true ? tr('Hidden') : tr('For sale')
  // Must come before the general number case, or 24000 paise would read "24000" and not "₹240.00".
  if (field.endsWith('Paise')) return priceText(value)
  if (typeof value === 'number') {
    // The rate is in hundredths of a percent: 1800 gives "18%".
    return field === 'defaultGstRateBps' ? `${value / 100}%` : String(value)
  }
  // Null, undefined, an empty string and true or false end here as a dash.
  if (typeof value !== 'string' || value === '') return '—'
  if (field === 'categoryId') return categoryPath(value, categories) ?? '?'
  // The number itself is made when it is saved.
  if (field === 'barcode' && value === 'new') return tr('a new one')
  return tr(WORDS[value] ?? value)
}

/** "Sale price: ₹240.00 → ₹210.00" for each field that differs. */
export function changedFields(
  { before, after }: Pick<BulkEditRow, 'before' | 'after'>,
  categories: readonly CategoryRow[],
): string[] {
  if (!before || !after) return []
  // Only fields named in `after` are compared, and null counts the same as a missing value.
  return Object.keys(after)
    .filter((field) => (before[field] ?? null) !== (after[field] ?? null))
    .map((field) => {
      // Both sides go through the same wording, so they differ only by value.
      const [was, is] = [before, after].map((values) => valueText(field, values[field], categories))
      return `${tr(ITEM_FIELD_WORDS[field] ?? field)}: ${was} → ${is}`
    })
}

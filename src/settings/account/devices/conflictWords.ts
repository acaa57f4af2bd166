import { formatAddress } from '#/billing/address'
import { formatPaise } from '#/billing/units'
import { tr, trk } from '#/i18n/tr'
import { ITEM_FIELD_WORDS } from '#/masters/items/bulk/changedFields'
import { type CategoryRow, categoryPath } from '#/store/catalogue'

const WORDS: Readonly<Record<string, string>> = {
  ...ITEM_FIELD_WORDS,
  name: trk('Name'),
  displayName: trk('Name'),
  aliases: trk('Other names'),
  phone: trk('Phone'),
  email: trk('Email'),
  gstin: trk('GSTIN'),
  pan: trk('PAN'),
  stateCode: trk('State'),
  billingAddress: trk('Address'),
  shippingAddress: trk('Delivery address'),
  creditLimitPaise: trk('Credit limit'),
  paymentTermsDays: trk('Payment terms'),
  openingBalancePaise: trk('Opening balance'),
  tags: trk('Groups'),
  unit: trk('Unit'),
  priceIncludesTax: trk('Price includes GST'),
}

/** What people call a field; another one is called as the server names it. */
export const fieldWord = (field: string): string => tr(WORDS[field] ?? field)

/** What a list or a record was written as, where a conflict holds one. */
function readJson(value: string): unknown {
  try {
    return /^[[{]/.test(value) ? JSON.parse(value) : null
  } catch {
    return null
  }
}

/** As people write it: amounts and rates are kept in their smallest parts, a category by its id. */
export function valueWord(
  field: string,
  value: string,
  categories: readonly CategoryRow[],
): string {
  if (field === 'categoryId') return categoryPath(value, categories) ?? value
  if (value === 'true') return tr('Yes')
  if (value === 'false') return tr('No')
  const read = readJson(value)
  if (Array.isArray(read))
    return read.every((one) => typeof one === 'string') ? read.join(', ') : value
  if (read) return formatAddress(read) ?? value
  if (!/^-?\d+$/.test(value)) return value
  if (field.endsWith('Paise')) return formatPaise(Number(value))
  return field.endsWith('Bps') ? `${Number(value) / 100}%` : value
}

import { formatAddress } from '#/billing/address'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trk } from '#/i18n/tr'
import { ITEM_FIELD_WORDS } from '#/masters/items/bulk/changedFields'
import { type CategoryRow, categoryPath } from '#/store/catalogue'
import { besideRx, rxEyeText, rxOf } from '#/trade/rules/eyePrescription'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { labelOf } from '#/trade/rules/triLabel'
import { fmtDay } from '#/ui/doc/fmtDay'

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
  type: trk('Customer or supplier'),
  openingBalancePaise: trk('Opening balance'),
  openingBalanceDate: trk('Day of the opening balance'),
  tags: trk('Groups'),
  unit: trk('Unit'),
  priceIncludesTax: trk('Price includes GST'),
  tradeFields: trk('More details'),
  customFields: trk('More details'),
}

const TYPES: Readonly<Record<string, string>> = {
  CUSTOMER: trk('Customer'),
  VENDOR: trk('Supplier'),
  BOTH: trk('Customer and supplier'),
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

/** An allergy, a size, the eyes: each with its name. */
function tradeText(fields: unknown): string {
  const rx = rxOf(fields)
  const eyes = (['Right', 'Left'] as const).flatMap((side) => rxEyeText(rx, side) || [])
  const named = Object.entries(besideRx(fields)).map(([key, value]) => {
    const field = fieldAt('party', key) ?? fieldAt('item', key)
    const option = field?.options?.find(([code]) => code === value)
    const text = option ? labelOf(option[1], getLang()) : String(value)
    return `${field ? labelOf(field.label, getLang()) : key}: ${text}`
  })
  return [...named, ...eyes].join(' · ')
}

/** As people write it: amounts and rates are kept in their smallest parts, a category by its id. */
export function valueWord(
  field: string,
  value: string,
  categories: readonly CategoryRow[],
): string {
  if (field === 'categoryId') return categoryPath(value, categories) ?? value
  if (field === 'type') return tr(TYPES[value] ?? value)
  if (field === 'openingBalanceDate') return fmtDay(value)
  if (value === 'true') return tr('Yes')
  if (value === 'false') return tr('No')
  const read = readJson(value)
  if (Array.isArray(read))
    return read.every((one) => typeof one === 'string') ? read.join(', ') : value
  if (field === 'tradeFields' && read) return tradeText(read)
  if (field === 'customFields' && read) return Object.values(read).join(' · ')
  if (read) return formatAddress(read) ?? value
  if (!/^-?\d+$/.test(value)) return value
  if (field.endsWith('Paise')) return formatPaise(Number(value))
  return field.endsWith('Bps') ? `${Number(value) / 100}%` : value
}

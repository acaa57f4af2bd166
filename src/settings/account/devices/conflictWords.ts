import { formatPaise } from '../../../billing/units'
import { tr, trk } from '../../../i18n/tr'
import { ITEM_FIELD_WORDS } from '../../../masters/items/bulk/changedFields'

const WORDS: Readonly<Record<string, string>> = {
  ...ITEM_FIELD_WORDS,
  name: trk('Name'),
  displayName: trk('Name'),
  phone: trk('Phone'),
  email: trk('Email'),
  unit: trk('Unit'),
  openingBalancePaise: trk('Opening balance'),
}

/** What people call a field; another one is called as the server names it. */
export const fieldWord = (field: string): string => tr(WORDS[field] ?? field)

/** Amounts and rates are kept in their smallest parts, which nobody would read right. */
export function valueWord(field: string, value: string): string {
  const number = /^-?\d+$/.test(value) ? Number(value) : null
  if (number === null) return value
  if (field.endsWith('Paise')) return formatPaise(number)
  return field.endsWith('Bps') ? `${number / 100}%` : value
}

import { rupeesToPaise } from '#/billing/units'
import type { DraftAction } from '#/assistant/rules/cardOf'
import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { money } from '#/assistant/rules/rupees'
import { trk } from '#/i18n/tr'
import { paiseText } from '#/sell/issued/change/rules/recordStart'

export type DraftKey = keyof ContactFields | keyof ItemFields
type Value = string | number | null | undefined
type Fields = Readonly<Partial<Record<DraftKey, Value>>>

interface Field {
  key: DraftKey
  /** Shown by `tr`. */
  label: string
  /** Also while it is empty. */
  always?: true
  /** A record that is kept already cannot do without it. */
  needed?: true
}

const PARTY_FIELDS: readonly Field[] = [
  { key: 'name', label: trk('Name'), always: true, needed: true },
  { key: 'phone', label: trk('Phone'), always: true },
  { key: 'gstin', label: trk('GST number'), always: true },
  { key: 'email', label: trk('Email') },
  { key: 'address', label: trk('Address') },
  { key: 'city', label: trk('City') },
  { key: 'pincode', label: trk('PIN code') },
  { key: 'state', label: trk('State') },
  { key: 'creditLimitPaise', label: trk('Credit limit (₹)') },
  { key: 'creditDays', label: trk('Credit period (days)') },
]

const ITEM_FIELDS: readonly Field[] = [
  { key: 'name', label: trk('Name'), always: true, needed: true },
  { key: 'sellingPricePaise', label: trk('Selling price'), always: true, needed: true },
  { key: 'unit', label: trk('Unit'), always: true, needed: true },
  { key: 'hsnCode', label: trk('HSN code'), always: true, needed: true },
  { key: 'purchasePricePaise', label: trk('Buying price'), needed: true },
  { key: 'mrpPaise', label: trk('MRP (₹)') },
]

const isItem = ({ action }: DraftAction): boolean => action === 'item' || action === 'edit_item'
const isEdit = ({ action }: DraftAction): boolean =>
  action === 'edit_party' || action === 'edit_item'
const isMoney = (key: DraftKey): boolean => key.endsWith('Paise')
export const isNumber = (key: DraftKey): boolean => isMoney(key) || key === 'creditDays'

const fieldsOf = (prepared: DraftAction): Fields => {
  switch (prepared.action) {
    case 'customer':
    case 'supplier':
      return prepared.contact
    case 'item':
      return prepared.item
    default:
      return prepared.changes
  }
}

const isEmpty = (value: Value): boolean => value === undefined || value === null || value === ''

const asShown = (key: DraftKey, value: Value): string => {
  if (isEmpty(value)) return '—'
  return isMoney(key) && typeof value === 'number' ? money(value) : String(value)
}

const asTyped = (key: DraftKey, value: Value): string => {
  if (isEmpty(value)) return ''
  return isMoney(key) && typeof value === 'number' ? paiseText(value) : String(value)
}

export interface DraftRow extends Field {
  /** As it is kept now, where something kept changes. */
  before: string | undefined
  after: string
  /** As somebody would type it. */
  raw: string
}

/**
 * What the card shows of a party or an item.
 * @param typing the fields in which somebody is typing: an emptied one stays until they leave it
 */
export function draftRows(prepared: DraftAction, typing: readonly string[] = []): DraftRow[] {
  const fields = fieldsOf(prepared)
  const before: Fields | null | undefined = 'before' in prepared ? prepared.before : null
  const isShown = ({ key, always }: Field) =>
    typing.includes(key) || (before ? fields[key] !== undefined : always || !isEmpty(fields[key]))
  return (isItem(prepared) ? ITEM_FIELDS : PARTY_FIELDS).filter(isShown).map((field) => ({
    ...field,
    before: before ? asShown(field.key, before[field.key]) : undefined,
    after: asShown(field.key, fields[field.key]),
    raw: asTyped(field.key, fields[field.key]),
  }))
}

/** Undefined for what cannot be read: taken for nothing, it would clear what the shop has kept. */
function readTyped(prepared: DraftAction, { key, needed }: Field, typed: string): Value {
  const text = typed.trim()
  if (text === '') return needed && isEdit(prepared) ? undefined : isNumber(key) ? null : ''
  if (isMoney(key)) return rupeesToPaise(text) ?? undefined
  if (key === 'creditDays') return /^\d{1,4}$/.test(text) ? Number(text) : undefined
  return text
}

/** The work with one field as it was typed; null for a text that cannot stand there. */
export function withTyped(prepared: DraftAction, field: Field, typed: string): DraftAction | null {
  const { key } = field
  const value = readTyped(prepared, field, typed)
  if (value === undefined) return null
  const common = {
    need: prepared.need.filter((missing) => missing !== key || isEmpty(value)),
    // What was odd was the price before.
    checks: prepared.checks.filter(
      (check) => key !== 'sellingPricePaise' || check.field !== 'price',
    ),
  }
  switch (prepared.action) {
    case 'customer':
    case 'supplier':
      return { ...prepared, ...common, contact: { ...prepared.contact, [key]: value } }
    case 'item':
      return { ...prepared, ...common, item: { ...prepared.item, [key]: value } }
    case 'edit_party':
      return { ...prepared, ...common, changes: { ...prepared.changes, [key]: value } }
    case 'edit_item':
      return { ...prepared, ...common, changes: { ...prepared.changes, [key]: value } }
  }
}

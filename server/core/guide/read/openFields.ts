/*
 * Reads loosely typed fields into contact, item and line values; what is missing or of the wrong
 * type becomes undefined, an empty result or a default, and the contact, item and line readers all
 * go through textIn.
 */
import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { rupeesToPaise } from '#/billing/units'
import type { OpenFields } from '../Asked'

/**
 * An empty string counts as absent, and so does a number: 260 has to come as "260".
 */
export const textIn = (fields: OpenFields, name: string): string | undefined => {
  const value = fields[name]
  return typeof value === 'string' && value ? value : undefined
}

/**
 * Each name asked for gets its key, holding undefined where nothing was said.
 */
export const textsIn = <Name extends string>(fields: OpenFields, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, textIn(fields, name)])) as Record<
    Name,
    string | undefined
  >

export const fieldsIn = (fields: OpenFields, name: string): OpenFields => {
  const value = fields[name]
  // typeof null is 'object' too, hence the second test.
  return typeof value === 'object' && value !== null ? (value as OpenFields) : {}
}

export const paiseIn = (fields: OpenFields, name: string): number | undefined =>
  rupeesToPaise(textIn(fields, name) ?? '') ?? undefined

/**
 * Credit days of "30" give 30; "0" and "abc" both end as undefined.
 */
export const contactIn = (fields: OpenFields): ContactFields =>
  present({
    ...textsIn(fields, 'name', 'phone', 'gstin', 'email', 'address', 'city', 'pincode', 'state'),
    creditLimitPaise: paiseIn(fields, 'creditLimit'),
    creditDays: Number(textIn(fields, 'creditDays')) || undefined,
  })

export const itemIn = (fields: OpenFields): ItemFields =>
  present({
    name: textIn(fields, 'name'),
    sellingPricePaise: paiseIn(fields, 'price'),
    unit: textIn(fields, 'unit'),
    hsnCode: textIn(fields, 'hsn'),
    purchasePricePaise: paiseIn(fields, 'cost'),
    mrpPaise: paiseIn(fields, 'mrp'),
  })

export interface OpenLine {
  name: string
  /** Empty where it still has to be said. */
  quantity: string
  unit?: string | null
}

export const linesIn = (fields: OpenFields): OpenLine[] => {
  const items: unknown = fields['items']
  if (!Array.isArray(items)) return []
  return items.flatMap((one: unknown) => {
    const line = typeof one === 'object' && one !== null ? (one as OpenFields) : {}
    const { qty } = line
    const name = textIn(line, 'name')
    // A nameless line is dropped. A missing or numeric qty becomes '1', while an empty string
    // stays empty.
    return name ? { name, quantity: typeof qty === 'string' ? qty : '1' } : []
  })
}

/*
 * Turns a draft's payload, whose shape is unknown, into something a screen can draw. A payload
 * with an array under lines becomes an invoice, one with nothing but plain values becomes labelled
 * fields, and the rest becomes an unreadable view with a reason. Nothing here throws on a wrong
 * shape; the small readers answer null or '?' and their callers choose the fallback.
 */
import { codeName } from '#/billing/codeName'
import { formatPaise } from '#/billing/units'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

interface DraftLine {
  readonly name: string
  readonly quantity: string
  readonly detail: string | null
  readonly matched: boolean
}

/** A draft as it can be shown, or why it cannot. */
export type DraftView =
  | { readonly kind: 'invoice'; readonly customer: string | null; readonly lines: DraftLine[] }
  | {
      readonly kind: 'fields'
      readonly fields: readonly { readonly label: string; readonly value: string }[]
    }
  | { readonly kind: 'unreadable'; readonly reason: string }

type Values = Readonly<Record<string, unknown>>

const unreadable = (reason: string): DraftView => ({ kind: 'unreadable', reason })

/** Null for a text that says nothing. */
const textIn = (values: Values | null, name: string): string | null => {
  // A blank string trims to '', which is falsy and so becomes null, as does a value that is not a
  // string. That lets callers chain fallbacks with ??.
  const value = values?.[name]
  return (typeof value === 'string' && value.trim()) || null
}

const matchOf = (values: Values): Values | null => {
  const { match } = values
  return isValueObject(match) ? match : null
}

function quantityOf({ quantity }: Values): string {
  // Numbers are taken before the truthiness test below, so a quantity of 0 shows as "0" and not as
  // "?".
  if (typeof quantity === 'number') return String(quantity)
  return (typeof quantity === 'string' && quantity.trim()) || '?'
}

function detailOf(match: Values | null): string | null {
  if (!match) return 'Not found in your items — you would have to add it yourself'
  // Tested by type and not by truthiness, so a price of 0 still gets its "each" part.
  const { sellingPricePaise: price } = match
  const code = textIn(match, 'hsnCode')
  const parts = [
    ...(typeof price === 'number' ? [`${formatPaise(price)} each`] : []),
    ...(code ? [codeName(code)] : []),
  ]
  // A match with neither price nor code joins to '', which becomes null so that no empty detail is
  // drawn.
  return parts.join(' · ') || null
}

function invoiceOf({ customer }: Values, lines: readonly unknown[]): DraftView {
  if (lines.length === 0) return unreadable('This draft has no items on it.')
  const shown: DraftLine[] = []
  for (const line of lines) {
    // Returning from inside the loop drops the lines gathered so far: a bill is shown with all its
    // items or not at all.
    if (!isValueObject(line)) return unreadable('One of the items on this draft is not readable.')
    const match = matchOf(line)
    // The shop's own name and the spoken unit come first. With "Chawal" in KGS matched to a spoken
    // "2 kilo", the line reads Chawal, 2 kilo.
    const name = textIn(match, 'name') ?? textIn(line, 'spokenItemName')
    if (!name) return unreadable('One of the items on this draft has no name.')
    const unit = textIn(line, 'spokenUnit') ?? textIn(match, 'unit')
    const quantity = [quantityOf(line), ...(unit ? [unit] : [])].join(' ')
    shown.push({ name, quantity, detail: detailOf(match), matched: match !== null })
  }
  const buyer = isValueObject(customer) ? customer : null
  // The name of a matched customer goes before the spoken one. Without either, customer is null
  // and the bill is still shown.
  const named = buyer && textIn(matchOf(buyer), 'displayName')
  return { kind: 'invoice', customer: named ?? textIn(buyer, 'spokenName'), lines: shown }
}

/** "totalAmountPaise" is "Total amount". */
function labelOf(key: string): string {
  // The suffix goes first, while its capital still marks it: gstRateBps, gstRate, gst Rate, gst
  // rate, and at last "Gst rate".
  const words = key
    .replace(/(Paise|Bps)$/, '')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .trim()
  return words.charAt(0).toUpperCase() + words.slice(1)
}

type Plain = string | number | boolean | null

const isPlain = (entry: [string, unknown]): entry is [string, Plain] =>
  entry[1] === null || ['string', 'number', 'boolean'].includes(typeof entry[1])

function valueOf(key: string, value: Plain): string {
  // The suffixes count for numbers alone: 250 under totalAmountPaise is ₹2.50, while a string
  // under the same key is shown as it is.
  if (value === null) return '—'
  if (typeof value === 'number' && key.endsWith('Paise')) return formatPaise(value)
  if (typeof value === 'number' && key.endsWith('Bps')) return `${value / 100}%`
  return String(value)
}

/** Lays a draft out. What cannot be shown whole is not shown at all: nobody approves half of it. */
export function describePayload(payload: unknown): DraftView {
  if (!isValueObject(payload))
    return unreadable('This draft is not in a form this phone can lay out.')
  const { lines } = payload
  // Comes before the check for plain values, which an array of lines would fail.
  if (Array.isArray(lines)) return invoiceOf(payload, lines)
  const entries = Object.entries(payload)
  if (entries.length === 0) return unreadable('This draft arrived empty.')
  if (!entries.every(isPlain)) {
    return unreadable('This draft has details the phone cannot show in full.')
  }
  return {
    kind: 'fields',
    fields: entries.map(([key, value]) => ({ label: labelOf(key), value: valueOf(key, value) })),
  }
}

/*
 * Builds a complete HTML page for a narrow printed slip of an order, in a kitchen or a box form.
 * `orderSlipHtml` first reduces the optional fields to trimmed text, then makes the blocks in
 * printing order and leaves out the empty ones, and last wraps them with the styles. Both forms
 * carry shop, title, order facts and message; items and notes are for the kitchen alone. Text from
 * the order goes through `escapeHtml` on its way into the markup.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'

/**
 * Lets callers hand over fields as they have them, missing or null, without checks of their own.
 */
type Said = string | null | undefined

/** What a slip for the kitchen or the box prints. */
export interface OrderSlip {
  /**
   * The one block besides the title that is written even when empty.
   */
  shop?: Said
  orderNumber?: Said
  customerName?: Said
  customerPhone?: Said
  /** As it is read. */
  deliverBy?: Said
  /** To be written on the cake or the box. */
  message?: Said
  notes?: Said
  /**
   * A line without a name is left out of the slip, whatever its quantity; a name without a
   * quantity prints with an empty right side.
   */
  lines?: readonly { name?: Said; qty?: Said }[]
}

/**
 * The default wording. A caller may pass its own set, for example a translated one, but it has to
 * hold all of these keys.
 */
export const ORDER_SLIP_WORDS = {
  kitchen: 'Kitchen slip',
  box: 'Box slip',
  order: 'Order',
  deliverBy: 'Deliver by',
  customer: 'Customer',
  message: 'Message on the cake / box',
  notes: 'Notes',
}

/**
 * Missing, null and blank text all become `''`. The function below relies on that: an empty string
 * is falsy, so its row or block drops out.
 */
const said = (text: Said): string => text?.trim() ?? ''

/**
 * `className` is joined straight onto `row`, so it must begin with a space: `' item'` gives `row
 * item`, while `'item'` would give `rowitem` and lose both styles.
 */
const row = (left: string, right: string, className = ''): string =>
  `<div class="row${className}"><span>${escapeHtml(left)}</span><b>${escapeHtml(right)}</b></div>`

/**
 * The body of 74mm and the page margin of 3mm on either side add up to 80mm, so change them
 * together. `kind` affects only the size of the message: 20pt on the box, 15pt in the kitchen.
 */
const styleOf = (kind: 'kitchen' | 'box'): string => `
  @page { margin: 3mm; }
  * { box-sizing: border-box; }
  body { margin: 0; width: 74mm; color: #000; font: 10pt system-ui, Arial, sans-serif; }
  .shop { font-size: 9pt; font-weight: 700; text-transform: uppercase; letter-spacing: 0.2mm; }
  .title { font-size: 13pt; font-weight: 800; border-bottom: 0.3mm solid #999;
    padding: 1mm 0 2mm; margin-bottom: 2mm; }
  .row { display: flex; justify-content: space-between; gap: 3mm; padding: 0.6mm 0; }
  .item span { font-weight: 700; }
  .items { margin: 2mm 0; border-top: 0.2mm dashed #999; padding-top: 1mm; }
  .message { border: 0.4mm solid #000; padding: 2mm; margin: 2mm 0; }
  .label { font-size: 8pt; text-transform: uppercase; color: #555; }
  .text { font-size: ${kind === 'box' ? 20 : 15}pt; font-weight: 800; line-height: 1.2;
    margin-top: 1mm; overflow-wrap: anywhere; }
  .notes { font-size: 9pt; margin-top: 2mm; }`

/** A slip of an order: the kitchen reads what to make, the box says whose it is. */
export function orderSlipHtml(
  slip: OrderSlip,
  kind: 'kitchen' | 'box',
  words: typeof ORDER_SLIP_WORDS = ORDER_SLIP_WORDS,
): string {
  const title = kind === 'kitchen' ? words.kitchen : words.box
  const number = said(slip.orderNumber)
  // Empty parts go before joining, so a customer with just a phone number gets no stray dot, and
  // one with neither gives `''` and no row.
  const customer = [said(slip.customerName), said(slip.customerPhone)].filter(Boolean).join(' · ')
  // The order here is the order on paper. Pairs with an empty value are dropped when `body` is put
  // together.
  const facts = [
    [words.order, number],
    [words.deliverBy, said(slip.deliverBy)],
    [words.customer, customer],
  ] as const
  // The box form always gets an empty list, which also keeps the dashed frame of the items off it.
  // A name of spaces alone counts as missing.
  const items = kind === 'kitchen' ? (slip.lines ?? []).filter(({ name }) => said(name)) : []
  const label = (text: string) => `<span class="label">${escapeHtml(text)}</span>`
  const message = said(slip.message)
  const notes = kind === 'kitchen' ? said(slip.notes) : ''
  // An entry may be `false` or `''` when its part has nothing to print; the filter in the final
  // template removes those before joining.
  const body = [
    `<div class="shop">${escapeHtml(slip.shop ?? '')}</div>`,
    `<div class="title">${escapeHtml(title)}</div>`,
    ...facts.flatMap(([name, value]) => (value ? row(name, value) : [])),
    items.length > 0 &&
      `<div class="items">${items
        .map(({ name, qty }) => row(name ?? '', qty ?? '', ' item'))
        .join('')}</div>`,
    message &&
      `<div class="message">${label(words.message)}<div class="text">${escapeHtml(message)}</div></div>`,
    notes && `<div class="notes">${label(words.notes)} ${escapeHtml(notes)}</div>`,
  ]
  // With an order number of `12` the page title is `Kitchen slip - 12`; without one, `number && …`
  // gives `''` and no dash is left hanging. The parts are joined first and escaped once as a
  // whole.
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${escapeHtml(title + (number && ` - ${number}`))}</title>
<style>${styleOf(kind)}</style></head>
<body>${body.filter(Boolean).join('\n')}</body></html>`
}

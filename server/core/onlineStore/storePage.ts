/*
 * Renders the pages that a customer of a shop's store sees: the list of goods, the order with its
 * total and the form for who orders, what became of it, and the notice of a closed store. No
 * choice is held on the server between these pages. The list posts the counts under item ids and
 * carries the personal fields hidden; the order page shows those fields and carries the counts
 * hidden, so that going back and forth loses nothing. The button pressed sends `step`, by which
 * `takeVisit` picks the next page.
 */
import { randomBytes } from 'node:crypto'
import { formatPaise } from '#/billing/units'
import type { StoreSettings } from '#/growth/store/client'
import type { StoreOrderStatus } from '#/growth/store/rules/orderSteps'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { phoneHtml } from '../business/shopHead'
import { aboutHtml, customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import { offeredItems } from './catalogue'
import { measureOf } from './measures'
import type { quoted, Wanted } from './orders'
import { statesServed } from './statesServed'

/**
 * Stands in front of the markup in the body, as `page` joins the two.
 */
const STYLE = `<style>
main { max-width: 520px; }
table { width: 100%; margin: 16px 0; border-collapse: collapse; }
td { padding: 8px 0; border-top: 1px solid #e5e7eb; vertical-align: middle; overflow-wrap: anywhere; }
td + td { padding-left: 12px; text-align: right; white-space: nowrap; }
td input { width: 84px; margin: 0; text-align: right; }
small { color: #4b5563; }
textarea { box-sizing: border-box; width: 100%; min-height: 72px; margin-top: 10px; padding: 12px; border: 1px solid #9ca3af; border-radius: 9px; font: inherit; }
select { box-sizing: border-box; width: 100%; min-height: 48px; margin-top: 10px; padding: 0 12px; border: 1px solid #9ca3af; border-radius: 9px; background: #fff; font: inherit; }
label { display: block; margin-top: 14px; }
td label { margin: 0; }
button.back { background: #e5e7eb; color: #1f2937; }
</style>`

export interface Visit {
  shop: Shop
  store: StoreSettings
  reader: Reader
}

/** What was typed into the page, as it was typed. */
export interface Typed {
  /**
   * Item id to count, as text and not as a number, so that a bad count can be shown again for
   * mending. `wantedIn` drops noughts, so a typed 0 comes back as an empty box.
   */
  wanted: Wanted
  name: string
  phone: string
  address: string
  /** Its GST code. */
  state: string
  note: string
}

/**
 * The default of `storePage`. Its Map is shared by all calls that use it, so nothing may write
 * into it.
 */
export const NOTHING_TYPED: Typed = {
  wanted: new Map(),
  name: '',
  phone: '',
  address: '',
  state: '',
  note: '',
}

/**
 * The title is escaped here and must come in plain, or it is escaped twice. The body goes in as it
 * is: whoever builds it escapes the names and typed words in it.
 */
const page = (title: string, body: string, { lang }: Reader): Response =>
  customerPage(escapeHtml(title), STYLE + body, lang)

export const closedStore = (reader: Reader): Response =>
  page(
    reader.tr('Online Store'),
    `<h1>${reader.tr('This store is not open.')}</h1><p>${reader.tr('Check the link, or ask the shop for it.')}</p>`,
    reader,
  )

/** Every page may end in “Please call the shop”. */
const headOf = (shop: Shop, { displayName }: StoreSettings): string =>
  `<h1>${escapeHtml(displayName)}</h1>${phoneHtml(shop)}`

/**
 * An empty problem gives an empty string, and so no alert on the page.
 */
const alertLine = (problem: string): string =>
  problem && `<p role="alert">${escapeHtml(problem)}</p>`

/**
 * The name is escaped too: on the order page it is an item id that came in with the request.
 */
const hidden = (name: string, value: string): string =>
  `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`

/** Before it is ordered: all that the store offers, with what was chosen already. */
export function storePage(
  { shop, store, reader }: Visit,
  typed = NOTHING_TYPED,
  problem = '',
): Response {
  const { tr, trf } = reader
  const offered = offeredItems(shop)
  const rows = offered.map(({ item, pricePaise, isSoldOut, addsGst, needsPrescription }) => {
    const id = escapeHtml(item.id)
    const measure = measureOf(item.unit)
    const price = formatPaise(pricePaise)
    const per = measure ? trf('{0} per {1}', price, tr(measure)) : price
    const gst = addsGst ? ' + GST' : ''
    const inShop = needsPrescription ? `<br>${tr('Only in the shop, with a prescription')}` : ''
    // The box is named by the item's id alone, and `takeVisit` reads each field that is not one of
    // its own as a count. One left empty is sent as an empty string, which `wantedIn` drops.
    const box = `<input id="${id}" name="${id}" inputmode="decimal" maxlength="10" placeholder="0"
      value="${escapeHtml(typed.wanted.get(item.id) ?? '')}">`
    // Without a box nothing is posted for the item, so a count chosen before it sold out falls
    // away when the list is sent again.
    const count = isSoldOut ? tr('Sold out') : box
    return `<tr><td><label for="${id}">${escapeHtml(item.name)}<br><small>${per}${gst}${aboutHtml(item)}${inShop}</small></label></td>
      <td>${store.acceptsOrders && !needsPrescription ? count : ''}</td></tr>`
  })
  const list = `<table>${rows.join('')}</table>`
  // 0 stands for no smallest order: no line here, and no subtotal that `takeVisit` finds too
  // small.
  const smallest =
    store.minOrderPaise > 0
      ? `<p><small>${trf('Smallest order {0}', formatPaise(store.minOrderPaise))}</small></p>`
      : ''
  const kept = (['name', 'phone', 'address', 'state', 'note'] as const).map((name) =>
    hidden(name, typed[name]),
  )
  const form = `<form method="post" enctype="multipart/form-data">${kept.join('')}${list}${smallest}
    <button name="step" value="look">${tr('See your order')}</button></form>`
  const closed = tr('This store takes no orders online just now. Please call the shop.')
  // The list is inside the form while orders are taken, and stands alone above the closing
  // sentence when they are not, so it is never shown twice.
  return page(
    store.displayName,
    `${headOf(shop, store)}${alertLine(problem)}
    ${offered.length === 0 ? `<p>${tr('Nothing is in this store yet.')}</p>` : ''}
    ${offered.length > 0 && store.acceptsOrders ? form : ''}
    ${store.acceptsOrders ? '' : `${list}<p>${closed}</p>`}`,
    reader,
  )
}

/** Nothing is chosen at first: it would be sent along, and decide the tax. */
function stateHtml({ shop, reader: { tr } }: Visit, chosen: string): string {
  // With no states there is no field; `state` then arrives as its default, an empty string, and
  // `takeVisit` taxes by the shop's own state.
  const states = statesServed(shop)
  if (states.length === 0) return ''
  // A chosen code that is no longer served matches no option, and the browser falls back to the
  // first, the blank one.
  const options = [['', ''] as const, ...states].map(
    ([code, name]) =>
      `<option value="${code}"${code === chosen ? ' selected' : ''}>${name}</option>`,
  )
  return `<label>${tr('State, if it is to be brought')}<select name="state" autocomplete="address-level1">${options.join('')}</select></label>`
}

/**
 * Taken from what `quoted` returns, so the rows follow any change there. The import is of the type
 * alone and loads nothing.
 */
type Quote = ReturnType<typeof quoted>

const quoteRows = ({ lines, subtotalPaise }: Quote, { tr }: Reader): string =>
  `<table>${lines
    .map(
      ({ nameSnapshot, quantity, unitPricePaise, lineTotalPaise }) =>
        `<tr><td>${escapeHtml(nameSnapshot)}<br><small>${escapeHtml(quantity)} × ${formatPaise(unitPricePaise)}</small></td>
        <td>${formatPaise(lineTotalPaise)}</td></tr>`,
    )
    .join(
      '',
    )}<tr><td><b>${tr('Total')}</b></td><td><b>${formatPaise(subtotalPaise)}</b></td></tr></table>`

/** What the order comes to, and who orders. Each such page is one order, however often it is sent. */
export function orderPage(visit: Visit, quote: Quote, typed: Typed, problem = ''): Response {
  const { shop, store, reader } = visit
  const { tr } = reader
  // 12 bytes make exactly 16 base64url characters (96 bits, 6 in each), the length that
  // `visitInput` demands of `press`; another size would be turned away. `takeVisit` looks for an
  // order under it before anything else, which is how a second sending finds the first.
  const press = randomBytes(12).toString('base64url')
  const wanted = [...typed.wanted].map(([id, quantity]) => hidden(id, quantity)).join('')
  const about = tr(
    'GST is added on the bill where the price is without it. You pay nothing here: the shop answers first.',
  )
  // `total` is sent in bare paise, such as 12550, because `takeVisit` compares it as text with a
  // fresh quote and shows this page again if they differ. The send button comes before the back
  // button: Enter in a text field presses the first one.
  return page(
    store.displayName,
    `${headOf(shop, store)}${alertLine(problem)}${quoteRows(quote, reader)}
    <p><small>${about}</small></p>
    <form method="post" enctype="multipart/form-data">
    ${hidden('press', press)}${hidden('total', String(quote.subtotalPaise))}${wanted}
    <label>${tr('Your name')}<input name="name" maxlength="120" autocomplete="name" value="${escapeHtml(typed.name)}"></label>
    <label>${tr('Mobile number')}<input name="phone" maxlength="20" inputmode="tel" autocomplete="tel" value="${escapeHtml(typed.phone)}"></label>
    <label>${tr('Address, if it is to be brought')}<textarea name="address" maxlength="300">${escapeHtml(typed.address)}</textarea></label>
    ${stateHtml(visit, typed.state)}
    <label>${tr('Note for the shop')}<textarea name="note" maxlength="300">${escapeHtml(typed.note)}</textarea></label>
    <button name="step" value="send">${tr('Send the order')}</button>
    <button class="back" name="step" value="change">${tr('Change it')}</button></form>`,
    reader,
  )
}

/**
 * {0} is the order's reference and {1} its subtotal. A new status does not compile until it has a
 * sentence here.
 */
const SAID: Readonly<Record<StoreOrderStatus, string>> = {
  PENDING:
    'Your order {0} of {1} is with the shop. They call you or write to you when they have looked at it.',
  CONFIRMED: 'Your order {0} of {1} is accepted.',
  FULFILLED: 'Your order {0} of {1} was handed over.',
  REJECTED: 'Your order {0} of {1} could not be accepted. Please call the shop.',
  CANCELLED:
    'Your order {0} of {1} was cancelled. Please call the shop if you did not expect that.',
}

interface Sent {
  id: string
  reference: string
  subtotalPaise: number
  status: StoreOrderStatus
}

/** What became of an order. Its address is known to whoever sent it alone. */
export const sentPage = (
  { shop, store, reader }: Visit,
  { id, reference, subtotalPaise, status }: Sent,
): Response => {
  const { tr, trf } = reader
  // Begins at the root, so it leads to the same place from the store's address and from an
  // order's: slug sharma-stores gives /shop/sharma-stores, and the order's id follows after a
  // slash.
  const link = `/shop/${store.slug}`
  return page(
    store.displayName,
    `${headOf(shop, store)}<p>${trf(SAID[status], escapeHtml(reference), formatPaise(subtotalPaise))}</p>
    <p><a href="${link}/${escapeHtml(id)}">${tr('See what the shop says now')}</a></p>
    <p><a href="${link}">${tr('Back to the store')}</a></p>`,
    reader,
  )
}

/*
 * Renders what guests see on their phones after opening a table's code: the menu as a form, a
 * refusal above it, the button for the bill, and the thanks afterwards. guestMenuPage takes the
 * dishes from menuOf and groups them by category into rows with a count to pick. After a refusal
 * it is called with what was typed, so that the choice and the note are filled in again. Each
 * answer passes through page, which adds the style and the reader's language.
 */
import { randomBytes } from 'node:crypto'
import { formatPaise } from '#/billing/units'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Refusal } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { aboutHtml, customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import { fieldOf } from '../reports/trade/billFacts'
import { tables } from './floorPlan'
import { type Chosen, type MenuDish, menuOf, orderAt } from './guestMenu'

const MOST_OF_ONE = 20

const STYLE = `<style>
main { max-width: 480px; }
summary { padding: 12px 0; font-weight: 600; }
label.dish { display: flex; align-items: center; gap: 10px; padding: 8px 0; border-top: 1px solid #e5e7eb; }
label.dish span { flex: 1; }
label.dish small { color: #4b5563; }
select { min-width: 64px; min-height: 44px; font: inherit; }
i { display: inline-block; width: 10px; height: 10px; margin-right: 6px; border: 2px solid; border-radius: 50%; }
i.veg { color: #15803d; background: #15803d; } i.nonveg { color: #991b1b; background: #991b1b; } i.egg { color: #b45309; }
i.jain { width: auto; height: auto; padding: 0 3px; border-radius: 3px; font: bold 11px/1.2 sans-serif; color: #15803d; }
button { position: sticky; bottom: 8px; }
</style>`

/** What is said once, and then read out by nobody. */
const MARKS: Readonly<Record<string, string>> = {
  veg: 'Veg',
  jain: 'Jain',
  nonveg: 'Non-veg',
  egg: 'Egg',
}

function dishRow(
  { item, pricePaise, hasGstOnTop }: MenuDish,
  count: number,
  { tr }: Reader,
): string {
  // The mark is looked up in MARKS, so an empty or unfamiliar one gives no dot. Colour alone does
  // not tell the dots apart for everyone, hence the spoken label.
  const mark = fieldOf(item, 'foodMark')
  const dot = MARKS[mark]
    ? `<i class="${mark}" role="img" aria-label="${tr(MARKS[mark])}">${mark === 'jain' ? 'J' : ''}</i>`
    : ''
  // Zero is among the counts, which makes 21 options. They have no value of their own, so the
  // browser sends the text, such as 3. A count above the most matches no option and falls back to
  // 0.
  const counts = Array.from({ length: MOST_OF_ONE + 1 }, (_, n) => n)
    .map((n) => `<option${n === count ? ' selected' : ''}>${n}</option>`)
    .join('')
  // The select is named by the item's id, so the form sends pairs of dish and count, and no price.
  return `<label class="dish"><span>${dot}${escapeHtml(item.name)}<br><small>${formatPaise(pricePaise)}${hasGstOnTop ? ' + GST' : ''}${aboutHtml(item)}</small></span>
    <select name="${escapeHtml(item.id)}">${counts}</select></label>`
}

function sections(menu: readonly MenuDish[], chosen: Chosen, reader: Reader): string {
  // Groups come in the order in which their first dish stands in the menu, and dishes keep their
  // order within them.
  const byCategory = Map.groupBy(menu, ({ category }) => category)
  return [...byCategory]
    .map(([name, dishes]) => {
      const rows = dishes
        .map((dish) => dishRow(dish, chosen.get(dish.item.id) ?? 0, reader))
        .join('')
      const title = name || reader.tr('Other dishes')
      return `<details open><summary>${escapeHtml(title)}</summary>${rows}</details>`
    })
    .join('')
}

interface Typed {
  chosen: Chosen
  note: string | null
  /**
   * Why the order was not taken; without a refusal there is nothing typed to show again.
   */
  refusal: Refusal
}

const page = (body: string, { tr, lang }: Reader): Response =>
  customerPage(tr('Menu'), STYLE + body, lang)

const headOf = (shop: Shop, tableId: string, { trf }: Reader): string => {
  // An empty trade name falls back to the legal name as well, which is why this tests for more
  // than null.
  const { tradeName, legalName } = businessOf(shop)
  const table = trf('Table {0}', tables(shop).get(tableId).name)
  return `<h1>${escapeHtml(tradeName || legalName)}</h1>${escapeHtml(table)}`
}

export const closedMenu = (reader: Reader): Response => {
  const { tr } = reader
  const words = `<h1>${tr('This code does not open anything.')}</h1><p>${tr('Ask the staff for the menu.')}</p>`
  return page(words, reader)
}

/**
 * The finished dish's name is put into a translated sentence here, while other messages are
 * translated whole. The result is plain text, and guestMenuPage escapes it.
 */
const whyNot = ({ code, details, message }: Refusal, { tr, trf }: Reader): string =>
  code === 'FINISHED' ? trf('"{0}" is finished for today', String(details['name'])) : tr(message)

/** The menu on a guest's own phone, with what was chosen already. */
export function guestMenuPage(
  shop: Shop,
  tableId: string,
  reader: Reader,
  typed?: Typed,
): Response {
  const { tr } = reader
  const menu = menuOf(shop, tableId)
  const note = escapeHtml(typed?.note ?? '')
  // Drawn anew for each page. Sending one page twice repeats the press, and orderAsGuest then adds
  // nothing; a page loaded afresh can order the same dishes again.
  const press = randomBytes(9).toString('base64url')
  // Without an action the form posts to the address it was opened at, so the table need not be
  // among its fields.
  const order = `<form method="post" enctype="multipart/form-data">
    <input type="hidden" name="press" value="${press}">
    ${sections(menu, typed?.chosen ?? new Map(), reader)}
    <label>${tr('Note for the kitchen')}<input name="note" maxlength="200" value="${note}"></label>
    <button>${tr('Send the order')}</button></form>`
  const problem = typed && escapeHtml(whyNot(typed.refusal, reader))
  // The bill can be asked for only while the table has an open order, also when the menu itself is
  // empty.
  return page(
    `${headOf(shop, tableId, reader)}
    ${problem ? `<p role="alert">${problem}</p>` : ''}
    ${menu.length > 0 ? order : `<p>${tr('Nothing can be ordered here now. Ask the staff.')}</p>`}
    ${orderAt(shop, tableId) ? askForm(reader) : ''}`,
    reader,
  )
}

/**
 * A form of its own, as forms cannot be nested: asking for the bill sends neither dishes nor a
 * press.
 */
const askForm = ({ tr }: Reader): string => `<form method="post" enctype="multipart/form-data">
  <button name="bill" value="1">${tr('Ask for the bill')}</button></form>`

/** After a press: it tells what happens next, and leads back. */
export const guestThanks = (
  shop: Shop,
  tableId: string,
  words: string,
  reader: Reader,
): Response => {
  // The empty address means the present one, and following it loads the menu instead of posting
  // again.
  const back = `<p><a href="">${reader.tr('Back to the menu')}</a></p>`
  // The words go in as markup, so callers have to escape whatever a person typed.
  return page(`${headOf(shop, tableId, reader)}<p>${words}</p>${back}`, reader)
}

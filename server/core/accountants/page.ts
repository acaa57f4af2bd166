/*
 * Renders the HTML page on which a professional deals with one shop. A Visit carries the shop, the
 * grant, the reader and what the address asked for, and accountantPage lets the status of the
 * grant choose between an invitation to answer, one sentence about a closed access, and the full
 * page. The helpers below return pieces of HTML, or an empty string where there is nothing to
 * show, and names, messages and notes are escaped as they are put in. The page only reads: its
 * buttons post a deed back to its own address.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { monthAndYear } from '#/i18n/months'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billsNumbered } from '../bills/billNumbered'
import { type Bill, bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import { bearsGst } from '../notes/correctRate'
import { threadOf } from './chat'
import { ratesAsked } from '../rates/ratesAsked'
import { rulesSetAside } from '../settings/rulesSetAside'
import { proposals } from './proposals'
import { daysChosen, returnsIn, usualPeriod, yearKey, yearsOfBooks } from './books'
import { type Grant, LEVELS, statusOf } from './grants'

/**
 * Counts bills, not options: a bill with three lines that bear GST gives three entries in the
 * list.
 */
const MOST_BILLS = 50
export const MOST_OF_NUMBER = 40

/**
 * The rule for a second button turns it grey only within the same form. So "Ask the shop to do it"
 * looks quieter than "Send", while accepting and declining an invitation, in two forms, look
 * alike.
 */
const STYLE = `<style>
main { max-width: 560px; }
h2 { margin: 28px 0 4px; font-size: 16px; }
p { margin: 8px 0; overflow-wrap: anywhere; }
label { display: block; margin-top: 12px; }
select { box-sizing: border-box; width: 100%; min-height: 48px; margin-top: 6px; padding: 0 12px; border: 1px solid #9ca3af; border-radius: 9px; background: #fff; font: inherit; }
form + .book { margin-top: 14px; }
form button + button, button.quiet { background: #e5e7eb; color: #1f2937; }
.book { display: flex; align-items: center; min-height: 48px; border-top: 1px solid #e5e7eb; }
.book span { flex: 1; min-width: 0; padding: 6px 0; }
.book a { padding: 12px 10px; color: #1d4ed8; font-weight: 600; }
</style>`

/**
 * The body goes in as HTML, so whoever calls this must have escaped the texts in it.
 */
const page = ({ tr, lang }: Reader, body: string): Response =>
  customerPage(tr('For accountants'), STYLE + body, lang)
/** To the page itself, also from the address of a book that there is not. */
const form = (at: string, body: string): string =>
  `<form method="post" action="${at}" enctype="multipart/form-data">${body}</form>`
/**
 * The deed tells the receiver which button was pressed, so two buttons can share one form and its
 * fields, as "write" and "ask" do with the message.
 */
const button = (deed: string, label: string): string =>
  `<button name="deed" value="${deed}">${label}</button>`

/**
 * Has no entry for "invited" and "approved", since accountantPage answers those itself. A status
 * without an entry leaves the paragraph empty.
 */
const closed = ({ tr }: Reader): Readonly<Record<string, string>> => ({
  requested: tr('The shop has not answered your request yet.'),
  paused: tr('The shop has paused your access.'),
  revoked: tr('The shop has ended your access.'),
  declined: tr('You declined this invitation.'),
  expired: tr('Your access has ended.'),
})

/**
 * Needs neither a shop nor a grant, so it can answer when none was found for the link.
 */
export const nothingThere = (reader: Reader): Response =>
  page(
    reader,
    `<h1>${reader.tr('This link does not open anything.')}</h1>
<p>${reader.tr('Ask the shop for a new invitation.')}</p>`,
  )

/** The statements that are made as a paper and as a table. */
const STATEMENTS = [
  ['trial-balance', 'Trial balance'],
  ['profit-loss', 'Profit & loss'],
  ['balance-sheet', 'Balance sheet'],
  ['cash-flow', 'Cash flow'],
] as const

/** The books of a month or a year. Their addresses go on from the one of the page. */
function books(shop: Shop, { tr, trf }: Reader, at: string, asked: string): string {
  // A period that the shop does not have falls back to the usual one. Everything below goes by
  // this value and not by what was asked, so the list, the links and the returns agree.
  const chosen = daysChosen(shop, asked) ? asked : usualPeriod(shop)
  const option = (key: string, label: string) =>
    `<option value="${key}"${key === chosen ? ' selected' : ''}>${label}</option>`
  const monthName = (month: string) => monthAndYear(month, tr)
  // Each financial year is an option of its own, for the whole year, followed by its months.
  const periods = yearsOfBooks(shop).map(
    ({ label, months }) =>
      option(yearKey(label), trf('Financial year {0}', label)) +
      months.map((month) => option(month, monthName(month))).join(''),
  )
  // Without a format the address ends after the period. The ampersand is written as an entity
  // because it stands inside an attribute.
  const link = (book: string, label: string, period = chosen, format = '') =>
    `<a href="${at}/${book}?period=${period}${format && `&amp;format=${format}`}">${label}</a>`
  // Escapes the name only: the links are finished HTML already.
  const row = (name: string, ...links: string[]) =>
    `<div class="book"><span>${escapeHtml(name)}</span>${links.join('')}</div>`
  const table = (book: string, name: string) =>
    row(name, link(book, 'PDF', chosen, 'pdf'), link(book, 'Excel', chosen, 'xlsx'))
  // The exclamation mark relies on usualPeriod giving a period that daysChosen knows. No returns
  // in these days means no GSTR-3B row either.
  const returns = returnsIn(shop, daysChosen(shop, chosen)!)
  // GSTR-1 gets one row for each return period, and its link carries that period instead of the
  // chosen one. A monthly period such as "042026" is turned into "2026-04" before it is named, and
  // "Q12026" is shown as "Q1 2026".
  return `<h2>${tr('The books')}</h2>
<form method="get" action="${at}"><label>${tr('Month or year')}<select name="period">${periods.join('')}</select></label>
<button class="quiet">${tr('Show')}</button></form>
${STATEMENTS.map(([book, name]) => table(book, tr(name))).join('')}
${returns.length > 0 ? table('gstr-3b', 'GSTR-3B') : ''}
${returns.map((period) => row(`GSTR-1 · ${returnName(period, monthName)}`, link('gstr-1', 'JSON', period))).join('')}
${row(tr('Ledgers, parties and items for Tally'), link('masters', 'XML'))}
${row(tr('All vouchers for Tally'), link('vouchers', 'XML'))}`
}

/** "Q12026" is the first quarter of the financial year that begins in 2026. */
const returnName = (period: string, monthName: (month: string) => string): string =>
  period.startsWith('Q')
    ? `${period.slice(0, 2)} ${period.slice(2)}`
    : monthName(`${period.slice(2)}-${period.slice(0, 2)}`)

/**
 * One option for each line that bears GST, so a bill without such lines adds nothing. The value is
 * the id of the bill, a space and the id of the line; whoever receives the form has to take the
 * two apart again.
 */
const linesOf = (bill: Saved<Bill>): string[] => {
  const { id, invoiceNumber, lines } = bill
  return lines
    .filter((line) => bearsGst(bill, line))
    .map((line) => {
      // Rates are kept in hundredths of a per cent: 1800 becomes 18%, and 25 becomes 0.25%.
      const said = `${invoiceNumber} · ${line.sourceName} · ${formatPaise(line.taxableAmountPaise)} · ${line.gstRateBps / 100}%`
      return `<option value="${id} ${line.id}">${escapeHtml(said)}</option>`
    })
}

const MOST_SUGGESTED = 20

/** What became of their suggestions: without it they would press again. */
function suggested(shop: Shop, { tr }: Reader, grantId: string): string {
  // There is no answer for "replaced": such suggestions are dropped below before one is looked up.
  const answers = {
    pending: tr('The shop has not decided yet.'),
    approved: tr('The shop has approved it.'),
    rejected: tr('The shop has rejected it.'),
  }
  return proposals(shop)
    .list({ where: { grantId }, newestFirst: true, limit: MOST_SUGGESTED })
    .map(({ billId, lineId, correctedRateBps, status }) => {
      const bill = bills(shop).find(billId)
      const line = bill?.lines.find(({ id }) => id === lineId)
      // A replaced suggestion is left out, as the one that took its place has a record of its own.
      // One whose bill or line is not found has nothing to be named by.
      if (!bill || !line || status === 'replaced') return ''
      const what = `${bill.invoiceNumber} · ${line.sourceName} · ${correctedRateBps / 100}%`
      return `<p><b>${escapeHtml(what)}</b> ${answers[status]}</p>`
    })
    .join('')
}

/**
 * Offers the lines of the newest issued bills, or of the bills with the number that was looked
 * for. An empty number counts as no search.
 */
function suggesting({ shop, reader, at, grant, period, billNumber }: Visit): string {
  const { tr, trf } = reader
  const where = { status: 'ISSUED' } as const
  const shown = billNumber
    ? billsNumbered(shop, billNumber).slice(0, MOST_BILLS)
    : bills(shop).list({ where, newestFirst: true, limit: MOST_BILLS })
  const lines = shown.flatMap(linesOf)
  // After a search the section stays even without lines, so that the reader can try another
  // number.
  if (lines.length === 0 && !billNumber) return ''
  // Sending a GET form replaces the query of its address, so the chosen period goes along as a
  // hidden field. Without it the books above would jump back to the usual period.
  const head = `<h2>${tr('Suggest another GST rate')}</h2>${suggested(shop, reader, grant.id)}
<div><form method="get" action="${at}"><input type="hidden" name="period" value="${escapeHtml(period)}">
<label>${tr('Bill number')}<input name="bill" maxlength="${MOST_OF_NUMBER}" value="${escapeHtml(billNumber)}"></label>
<button class="quiet">${tr('Show')}</button></form></div>`
  // Only a search gets here: with no bills and no number, the function has returned above.
  if (shown.length === 0) {
    return `${head}<p role="alert">${escapeHtml(trf('There is no bill {0}.', billNumber))}</p>`
  }
  // It bears no GST.
  if (lines.length === 0) return head
  // The percentage is sent as typed. The field asks for a decimal keyboard but sets no range, so
  // the receiver has to read and check it.
  return `${head}${form(
    at,
    `
<label>${tr('Bill and item')}<select name="line" required>${lines.join('')}</select></label>
<label>${tr('It should be, in per cent')}<input name="percent" inputmode="decimal" required></label>
<label>${tr('Why')}<input name="text" maxlength="500" required></label>${button('suggest', tr('Suggest it'))}`,
  )}`
}

/**
 * Also the limit for the rules that were set aside, further down.
 */
const MOST_RATES = 200

function ratesToConfirm(shop: Shop, { tr }: Reader): string {
  const rates = ratesAsked(shop).slice(0, MOST_RATES)
  if (rates.length === 0) return ''
  const rows = rates.map(({ name, rateBps, reason }) => {
    // No rate is not the same as a rate of zero: null gives the words, and 0 gives "0%".
    const rate = rateBps === null ? tr('no rate') : `${rateBps / 100}%`
    return `<p><b>${escapeHtml(name)}</b> ${rate}. ${escapeHtml(tr(reason))}</p>`
  })
  return `<h2>${tr('GST rates that the shop asks you to confirm')}</h2>${rows.join('')}`
}

function rulesBroken(shop: Shop, { tr, trf }: Reader): string {
  const rules = rulesSetAside(shop).slice(0, MOST_RATES)
  if (rules.length === 0) return ''
  const rows = rules.map(({ day, about, breaks, citation, reason }) => {
    // A missing day is said in words, while an empty subject is dropped together with its dot.
    const when = [day ?? tr('Day not noted'), about].filter(Boolean).join(' · ')
    // Filled in first and escaped as a whole below, so the parts must not be escaped here, or they
    // would be escaped twice.
    const told = trf('Against {0} ({1}). Reason given: {2}', tr(breaks), citation, reason)
    return `<p><b>${escapeHtml(when)}</b> ${escapeHtml(told)}</p>`
  })
  return `<h2>${tr('Rules that the shop has set aside')}</h2>${rows.join('')}`
}

/**
 * What one request to the page brings along. The period may be unknown to the shop, since the
 * books fall back to the usual one.
 */
interface Visit {
  shop: Shop
  grant: Saved<Grant>
  reader: Reader
  /** Where the page is. */
  at: string
  /** The month or year of the books that was chosen there. */
  period: string
  /** Of the bill that is looked for; empty for the newest ones. */
  billNumber: string
}

/** Where a professional answers an invitation, reads the books, writes to the shop and suggests corrections. */
export function accountantPage(visit: Visit, problem = ''): Response {
  const { shop, grant, reader, at, period } = visit
  const { tr, trf } = reader
  const { tradeName, legalName } = businessOf(shop)
  // Decides the whole page, so it comes before any of the books are read.
  const status = statusOf(shop, grant)
  // Undefined for a level that LEVELS does not have. The reader is then simply not offered
  // suggestions, as canPropose is asked for with a question mark.
  const level = LEVELS.find((one) => one.level === grant.accessLevel)
  // A shop without a trade name goes by its legal one. The problem is translated here, so callers
  // hand over the untranslated sentence; an empty one shows nothing.
  const head = `<h1>${escapeHtml(tradeName || legalName)}</h1>
${problem && `<p role="alert">${escapeHtml(tr(problem))}</p>`}`
  if (status === 'invited') {
    const note = grant.note ? `<p>${escapeHtml(grant.note)}</p>` : ''
    return page(
      reader,
      `${head}<p>${tr('The shop lets you look at its bills, ledgers, statements and GST returns.')}</p>
${level?.canPropose ? `<p>${tr('You can suggest another GST rate for a bill. The shop decides.')}</p>` : ''}${note}
${form(at, button('accept', tr('Accept the invitation')))}${form(at, button('decline', tr('Decline')))}`,
    )
  }
  // Has to stay ahead of everything below: from here on the messages and the books are shown,
  // which only an approved grant may see.
  if (status !== 'approved') return page(reader, `${head}<p>${closed(reader)[status] ?? ''}</p>`)
  // Keeps the order in which the thread comes. A message that was resolved gets a tick.
  const written = threadOf(shop, grant.id).map(
    ({ senderName, body, resolvedAt }) =>
      `<p><b>${escapeHtml(senderName)}</b> ${escapeHtml(body)}${resolvedAt ? ' ✓' : ''}</p>`,
  )
  // In one piece, also at the end of a line.
  const until = dayDigits(indiaDay(grant.expiryAt)).replaceAll('-', '\u2011')
  // Rates to confirm and rules set aside are shown at each level, but suggesting needs one with
  // canPropose. It gets the whole visit, because it also needs the grant and the bill number.
  return page(
    reader,
    `${head}<p>${trf('You can look at these books until {0}.', until)}</p>
${books(shop, reader, at, period)}
<h2>${tr('Messages')}</h2>${written.join('')}
${form(
  at,
  `<label>${tr('Message')}<input name="text" maxlength="2000" required></label>
${button('write', tr('Send'))}${button('ask', tr('Ask the shop to do it'))}`,
)}
${ratesToConfirm(shop, reader)}${rulesBroken(shop, reader)}${level?.canPropose ? suggesting(visit) : ''}`,
  )
}

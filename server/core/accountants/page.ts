import { formatPaise } from '#/billing/units'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { customerPage } from '../parties/customerPage'
import { bearsGst } from '../notes/correctRate'
import { threadOf } from './chat'
import { ratesAsked } from '../rates/ratesAsked'
import { rulesSetAside } from '../settings/rulesSetAside'
import { type Grant, LEVELS, statusOf } from './grants'

const MOST_BILLS = 50

const page = (body: string): Response => customerPage('For accountants', body)
const form = (body: string): string =>
  `<form method="post" enctype="multipart/form-data">${body}</form>`
const button = (deed: string, label: string): string =>
  `<button name="deed" value="${deed}">${label}</button>`

const CLOSED: Readonly<Record<string, string>> = {
  requested: 'The shop has not answered your request yet.',
  paused: 'The shop has paused your access.',
  revoked: 'The shop has ended your access.',
  declined: 'You declined this invitation.',
  expired: 'Your access has ended.',
}

export const nothingThere = (): Response =>
  page('<h1>This link does not open anything.</h1><p>Ask the shop for a new invitation.</p>')

const linesOf = (bill: Saved<Bill>): string[] => {
  const { id, invoiceNumber, lines } = bill
  return lines
    .filter((line) => bearsGst(bill, line))
    .map((line) => {
      const said = `${invoiceNumber} · ${line.sourceName} · ${formatPaise(line.taxableAmountPaise)} at ${line.gstRateBps / 100}%`
      return `<option value="${id} ${line.id}">${escapeHtml(said)}</option>`
    })
}

function suggesting(shop: Shop): string {
  const newest = bills(shop).list({
    where: { status: 'ISSUED' },
    newestFirst: true,
    limit: MOST_BILLS,
  })
  return `<h1>Suggest another GST rate</h1>${form(`
<label>On the bill<select name="line" required>${newest.flatMap(linesOf).join('')}</select></label>
<label>It should be, in per cent<input name="percent" inputmode="decimal" required></label>
<label>Why<input name="text" maxlength="500" required></label>${button('suggest', 'Suggest it')}`)}`
}

const MOST_RATES = 200

function ratesToConfirm(shop: Shop): string {
  const rates = ratesAsked(shop).slice(0, MOST_RATES)
  if (rates.length === 0) return ''
  const rows = rates.map(({ name, rateBps, reason }) => {
    const rate = rateBps === null ? 'no rate' : `${rateBps / 100}%`
    return `<p><b>${escapeHtml(name)}</b> ${rate}. ${escapeHtml(reason)}</p>`
  })
  return `<h1>GST rates that the shop asks you to confirm</h1>${rows.join('')}`
}

function rulesBroken(shop: Shop): string {
  const rules = rulesSetAside(shop).slice(0, MOST_RATES)
  if (rules.length === 0) return ''
  const rows = rules.map(({ day, about, breaks, citation, reason }) => {
    const when = [day, about].filter(Boolean).join(' · ')
    return `<p><b>${escapeHtml(when)}</b> Against ${escapeHtml(breaks)} (${escapeHtml(citation)}). Reason given: ${escapeHtml(reason)}</p>`
  })
  return `<h1>Rules that the shop has set aside</h1>${rows.join('')}`
}

/** Where a professional answers an invitation, writes to the shop and suggests corrections. */
export function accountantPage(shop: Shop, grant: Saved<Grant>, problem = ''): Response {
  const { tradeName, legalName } = businessOf(shop)
  const status = statusOf(shop, grant)
  const level = LEVELS.find((one) => one.level === grant.accessLevel)
  const head = `<h1>${escapeHtml(tradeName || legalName)}</h1>
${problem && `<p role="alert">${escapeHtml(problem)}</p>`}`
  if (status === 'invited') {
    const note = grant.note ? `<p>${escapeHtml(grant.note)}</p>` : ''
    return page(`${head}<p>${level?.description ?? ''}</p>${note}
${form(button('accept', 'Accept'))}${form(button('decline', 'Decline'))}`)
  }
  if (status !== 'approved') return page(`${head}<p>${CLOSED[status] ?? ''}</p>`)
  const written = threadOf(shop, grant.id).map(
    ({ senderName, body, resolvedAt }) =>
      `<p><b>${escapeHtml(senderName)}</b> ${escapeHtml(body)}${resolvedAt ? ' ✓' : ''}</p>`,
  )
  return page(`${head}${written.join('')}
${form(`<label>Message<input name="text" maxlength="2000" required></label>
${button('write', 'Send')}${button('ask', 'Ask the shop to do it')}`)}
${ratesToConfirm(shop)}${rulesBroken(shop)}${level?.canPropose ? suggesting(shop) : ''}`)
}

import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills, takesMoney } from '../bills/bills'
import { businessOf } from '../business/business'
import { phoneHtml } from '../business/shopHead'
import { billsAsked, toAskOn } from '../figures/owedInAll'
import { noteVersion } from '../changes/history'
import { type Coded, coded, linkEnd, newCode } from '../parties/codedLinks'
import { allocate } from '../payments/apply'
import { takePayment } from '../payments/take'
import { activeGateway, type Gateway } from './gateways'

export interface PaymentLink extends Coded {
  invoiceId: string
  provider: Gateway['provider']
  status: 'ACTIVE' | 'PAID' | 'PARTIALLY_PAID' | 'EXPIRED' | 'CANCELLED'
  amountPaise: number
  paidPaise: number
  expiresAt: string
}

const links = (shop: Shop) => shop.records<PaymentLink>('paymentLink', 'Payment link')

/** A link asks for what its bill owes: it stops once the bill is paid, cancelled or owes another amount. */
function statusNow(shop: Shop, link: PaymentLink, askedOn = toAskOn): PaymentLink['status'] {
  if (link.status !== 'ACTIVE') return link.status
  const bill = bills(shop).find(link.invoiceId)
  if (!bill || !takesMoney(bill) || askedOn(shop, bill) !== link.amountPaise) return 'CANCELLED'
  return Date.parse(link.expiresAt) > shop.db.now() ? 'ACTIVE' : 'EXPIRED'
}

const shopName = (shop: Shop): string => {
  const { tradeName, legalName } = businessOf(shop)
  return tradeName || legalName
}

/** Every look at a bill would write it anew, and nobody misses an hour of thirty days. */
const HOUR_MS = 3_600_000

/** Whoever is told of an open link may hand it on, which nobody hears of: it lives on from then. */
function handedOut(shop: Shop, link: Saved<PaymentLink>): Saved<PaymentLink> {
  const expiresAt = linkEnd(shop)
  const isFresh = link.codeMark && Date.parse(expiresAt) - Date.parse(link.expiresAt) < HOUR_MS
  return isFresh ? link : links(shop).change(link.id, { expiresAt, ...coded(link.secret) })
}

const urlOf = (origin: string, secret: string): string => `${origin}/p/${secret}`

/** What the shop gets of a link. `origin` is where customers reach this server. */
function told(shop: Shop, kept: Saved<PaymentLink>, origin: string) {
  const status = statusNow(shop, kept)
  const link = status === 'ACTIVE' ? handedOut(shop, kept) : kept
  const { id, amountPaise, paidPaise, expiresAt, createdAt, secret } = link
  const url = urlOf(origin, secret)
  const number = bills(shop).find(link.invoiceId)?.invoiceNumber ?? ''
  const shareText = `Pay ${formatPaise(amountPaise)} for bill ${number} of ${shopName(shop)}: ${url}`
  return { id, status, amountPaise, paidPaise, expiresAt, createdAt, url, shareText }
}

const linksOf = (shop: Shop, invoiceId: string): Saved<PaymentLink>[] =>
  links(shop).list({ where: { invoiceId }, newestFirst: true })

export const listLinks = (shop: Shop, invoiceId: string, origin: string) =>
  linksOf(shop, bills(shop).get(invoiceId).id).map((link) => told(shop, link, origin))

/** Where a bill can be paid online now; null without an open link. */
export function openLinkOf(shop: Shop, invoiceId: string, origin: string): string | null {
  const open = linksOf(shop, invoiceId).find((link) => statusNow(shop, link) === 'ACTIVE')
  return open ? told(shop, open, origin).url : null
}

/** The addresses of the links that can be paid now, by their bills: to be read where many bills are told. */
export function openLinks(shop: Shop, origin: string): ReadonlyMap<string, string> {
  const active = links(shop).list({ where: { status: 'ACTIVE' } })
  if (active.length === 0) return new Map()
  const asked = new Map(billsAsked(shop.whole).map((bill) => [bill.id, bill.balanceDuePaise]))
  return new Map(
    active
      .filter((link) => statusNow(shop, link, (_, { id }) => asked.get(id) ?? 0) === 'ACTIVE')
      .map((link) => [link.invoiceId, urlOf(origin, handedOut(shop, link).secret)]),
  )
}

/** One open link a bill: asked again, the same one. */
export function makeLink(shop: Shop, invoiceId: string, origin: string) {
  const { provider } = activeGateway(shop)
  const bill = bills(shop).get(invoiceId)
  if (!takesMoney(bill)) refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  const amountPaise = toAskOn(shop, bill)
  if (amountPaise <= 0) refuse(409, 'NOTHING_DUE', 'Nothing is left to pay on this bill.')
  const before = linksOf(shop, invoiceId)
  const open = before.find((link) => statusNow(shop, link) === 'ACTIVE')
  if (open) return told(shop, open, origin)
  // One that has stopped stays so, even if the bill comes to owe its amount again.
  for (const link of before) settle(shop, link)
  const link = links(shop).add({
    invoiceId,
    provider,
    status: 'ACTIVE',
    paidPaise: 0,
    amountPaise,
    expiresAt: linkEnd(shop),
    ...newCode(),
  })
  return told(shop, link, origin)
}

function settle(shop: Shop, link: Saved<PaymentLink>): Saved<PaymentLink> {
  const status = statusNow(shop, link)
  return status === link.status ? link : links(shop).change(link.id, { status })
}

/** Asks how it stands now. */
export const checkLink = (shop: Shop, id: string, origin: string) =>
  told(shop, settle(shop, links(shop).get(id)), origin)

export function stopLink(shop: Shop, id: string, origin: string) {
  const link = settle(shop, links(shop).get(id))
  const stopped = link.status === 'ACTIVE' ? links(shop).change(id, { status: 'CANCELLED' }) : link
  return told(shop, stopped, origin)
}

/** Whoever has them is not asked for this bill any more. */
export function stopLinksTo(shop: Shop, invoiceId: string): void {
  for (const { id } of links(shop).list({ where: { invoiceId, status: 'ACTIVE' } })) {
    links(shop).change(id, { status: 'CANCELLED' })
  }
}

/** What was sent to customers goes through the account that made it. */
export function stopLinksOf(shop: Shop, provider: string): void {
  for (const { id, provider: madeBy } of links(shop).list({ where: { status: 'ACTIVE' } })) {
    if (madeBy === provider) links(shop).change(id, { status: 'CANCELLED' })
  }
}

/** The link that a customer has opened, which changes nothing: chat applications open links, too. */
export function openedLink(shop: Shop, id: string, secret: string) {
  const link = links(shop).find(id)
  if (link?.secret !== secret) return null
  const number = bills(shop).find(link.invoiceId)?.invoiceNumber ?? ''
  const told = { shopName: shopName(shop), phone: phoneHtml(shop), number }
  return { ...link, ...told, status: statusNow(shop, link) }
}

/** What the customer pays is set against the bill at once. */
export function payLink(shop: Shop, id: string, amountPaise: number): void {
  const link = links(shop).get(id)
  const bill = bills(shop).get(link.invoiceId)
  const { id: paymentId } = takePayment(shop, {
    source: 'UPI',
    amountPaise,
    contactId: bill.contactId,
    reference: `Payment link ${id.slice(0, 8)}`,
  })
  const payment = allocate(shop, paymentId, [{ invoiceId: bill.id, amountPaise }])
  noteVersion({ shop, user: { name: 'Payment link' } }, 'payment', 'original', payment)
  links(shop).change(id, {
    status: amountPaise === link.amountPaise ? 'PAID' : 'PARTIALLY_PAID',
    paidPaise: amountPaise,
  })
}

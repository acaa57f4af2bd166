/*
 * Gives a customer a web address that opens their account with the shop, and builds the page
 * behind it. Making, stopping and opening links all work on the same balanceLink records, which
 * hold a party, a secret and an end but no figures. The page therefore works out its sums afresh
 * at each opening, once the secret matches, the term still runs and the party is found.
 */
import { timingSafeEqual } from 'node:crypto'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { owedNow } from '#/masters/parties/rules/owedNow'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { upiLink } from '#/sell/till/rules/upiLink'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { callHtml, phoneHtml } from '../business/shopHead'
import { newSecret } from './codedLinks'
import { customerPage } from './customerPage'
import { contactLedger } from '../figures/contactLedger'
import { hasDueDay } from '../figures/dues'
import { owedInAll } from '../figures/owedInAll'
import { contacts } from './parties'
import type { Reader } from './reader'
import { toThemOnPage } from './toThemOnPage'
import { printSettingsOf } from '../settings/printSettings'

const LINK_DAYS = 30
const DAY_MS = 86_400_000

/** Lets whoever holds it read what one customer owes. */
interface BalanceLink {
  contactId: string
  secret: string
  expiresAt: string
}

const links = (shop: Shop) => shop.records<BalanceLink>('balanceLink')

/**
 * One link a customer: handed out again, the same one lives on.
 * @param origin where customers reach this server
 */
export function makeBalanceLink(shop: Shop, contactId: string, origin: string): { url: string } {
  const party = contacts(shop).get(contactId).id
  const expiresAt = new Date(shop.db.now() + LINK_DAYS * DAY_MS).toISOString()
  // A running link is used again, the newest first. One whose secret ends in a dash is passed
  // over, since a chat may cut that dash off the address.
  const open = links(shop)
    .list({ where: { contactId: party }, newestFirst: true })
    .find((link) => Date.parse(link.expiresAt) > shop.db.now() && !link.secret.endsWith('-'))
  // Only the end moves, to 30 days from now. Id and secret stay, so addresses sent earlier go on
  // working as well.
  const { id, secret } = open
    ? links(shop).change(open.id, { expiresAt })
    : links(shop).add({
        contactId: party,
        secret: newSecret(),
        expiresAt,
      })
  return { url: `${origin}/balance/${shop.id}/${id}/${secret}` }
}

export function stopBalanceLinks(shop: Shop, contactId: string): { revoked: number } {
  // Ended links are removed too, so their addresses find no record afterwards. The count is taken
  // from the list read before the removal, and covers only those that were still running.
  const made = links(shop).list({ where: { contactId: contacts(shop).get(contactId).id } })
  for (const { id } of made) links(shop).remove(id)
  const isOpen = ({ expiresAt }: BalanceLink) => Date.parse(expiresAt) > shop.db.now()
  return { revoked: made.filter(isOpen).length }
}

/** Also one that has ended: whoever had it once is told whom to ask. */
function opened(shop: Shop, id: string, secret: string): BalanceLink | null {
  const link = links(shop).find(id)
  if (!link) return null
  // timingSafeEqual throws when the lengths differ, so they are compared first. Its running time
  // does not tell how much of a secret was right.
  const [sent, kept] = [Buffer.from(secret), Buffer.from(link.secret)]
  return sent.length === kept.length && timingSafeEqual(sent, kept) ? link : null
}

/**
 * Name and about are escaped here, so callers pass plain text.
 */
const row = (name: string, about: string, paise: number): string =>
  `<tr><td>${escapeHtml(name)}<br><small>${escapeHtml(about)}</small></td>
<td style="text-align:right">${formatPaise(paise)}</td></tr>`

const table = (title: string, rows: readonly string[]): string =>
  rows.length === 0
    ? ''
    : `<h2 style="font-size:15px;margin:24px 0 6px">${title}</h2>
<table style="width:100%;border-spacing:0 8px">${rows.join('')}</table>`

const MOST_LINES = 20

/** What a customer sees of their own account, and of nobody else's. */
export function balancePage(shop: Shop, id: string, secret: string, reader: Reader): Response {
  const { tr, trf, lang } = reader
  const page = (body: string) => customerPage(tr('Your account'), body, lang)
  const link = opened(shop, id, secret)
  // The exact moment of the end counts as over. An unknown id or a wrong secret leaves this false,
  // and the page then shows no way to call the shop.
  const isOver = link !== null && Date.parse(link.expiresAt) <= shop.db.now()
  const party = link && !isOver ? contacts(shop).find(link.contactId) : null
  if (!party) {
    return page(
      `<h1>${tr('This link does not open anything.')}</h1><p>${tr('Ask the shop for a new one.')}</p>${isOver ? callHtml(shop) : ''}`,
    )
  }
  const { tradeName, legalName } = businessOf(shop)
  const shopName = tradeName || legalName
  const ledger = contactLedger(shop, party.id, {})
  const { heldPaise } = owedNow(ledger)
  const toThem = toThemOnPage(ledger.toThemPaise ?? 0, reader)
  // A party with no entry in the result gets zeros and no open bills, which leads to the thanks
  // instead of a sum.
  const { owedPaise = 0, openingPaise = 0, bills: open = [] } = owedInAll(shop, party.id)[0] ?? {}
  const { bankUpiId, upiPayeeName } = printSettingsOf(shop)
  const upi =
    bankUpiId && owedPaise > 0
      ? upiLink(bankUpiId, upiPayeeName || shopName, owedPaise, party.displayName)
      : null
  // A bill asked for in parts gets one row for each part. A part without a due day of its own
  // shows the day of the bill.
  const due = [
    ...(openingPaise > 0 ? [row(tr('Old balance'), '', openingPaise)] : []),
    ...open.flatMap(({ invoiceNumber, day, asked }) =>
      asked.map(({ dueDay, paise }) => {
        const isNamed = hasDueDay({ day, dueDay })
        const about = isNamed ? trf('Due {0}', dayDigits(dueDay)) : dayDigits(day)
        return row(invoiceNumber, about, paise)
      }),
    ),
  ]
  // Takes the last twenty invoices of the ledger and turns them round: of 25, the 25th comes first
  // and the 6th last.
  const bills = ledger.lines
    .filter(({ voucherType }) => voucherType === 'invoice')
    .slice(-MOST_LINES)
    .toReversed()
    .map((bill) => row(bill.voucherNumber ?? '', dayDigits(bill.date), bill.debitPaise))
  return page(
    `<h1>${escapeHtml(shopName)}</h1>${phoneHtml(shop)}
<p>${escapeHtml(party.displayName)}</p>
<strong>${formatPaise(owedPaise)}</strong>${owedPaise > 0 ? tr('Still to pay') : tr('Nothing to pay. Thank you.')}
${heldPaise > 0 ? `<p>${trf('The shop holds {0} of yours in advance.', formatPaise(heldPaise))}</p>` : ''}
${toThem && `<p>${toThem}</p>`}
${upi ? `<p><a class="upi" href="${escapeHtml(upi)}">${tr('Pay by UPI')}</a></p>` : ''}
${table(tr('Still to pay'), due)}${table(tr('Your bills'), bills)}`,
  )
}

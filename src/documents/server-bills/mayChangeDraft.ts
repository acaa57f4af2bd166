import { cachedServices } from '#/billing/services'
import { formatPaise } from '#/billing/units'
import { buyerName } from '#/documents/sales/rules/partyName'
import { trf } from '#/i18n/tr'
import type { BuiltLine } from '#/sell/issued/change/rules/editedLines'
import { mayAtTheTill, mayReprice, mostOff } from '#/sell/till/staff/atTheTill'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { dotted } from '#/ui/dotted'
import type { ServerInvoice } from './client'
import { draftTerms } from './rules/draftTerms'

/** What goods and services cost that are new on a bill. */
async function catalogueOf(lines: readonly BuiltLine[]) {
  const ids = lines.flatMap(({ id, productId }) => (!id && productId ? productId : []))
  const [items, services] = await Promise.all([
    ids.length > 0 ? products.query(oneOf('server_id', ids)).fetch() : [],
    cachedServices(),
  ])
  const priced = [
    ...items.map(({ serverId: id, name, sellingPricePaise }) => ({ id, name, sellingPricePaise })),
    ...(services ?? []),
  ]
  return new Map(
    priced.flatMap(({ id, name, sellingPricePaise: pricePaise }) =>
      id && pricePaise !== null ? [[id, { name, pricePaise }] as const] : [],
    ),
  )
}

/** Where a till asks a manager about the prices of its own bills, it does about those that a desk has made, too. */
export async function mayChangeDraft(
  bill: ServerInvoice,
  lines: readonly BuiltLine[],
): Promise<boolean> {
  const mostOffBps = mostOff()
  if (mostOffBps === null && mayReprice()) return true
  const terms = draftTerms(bill.lines, lines, await catalogueOf(lines))
  const { repriced, listPaise, givenPaise } = terms
  const about = dotted([
    buyerName(bill),
    ...repriced.map(
      ({ name, fromPaise, toPaise }) =>
        `${name}: ${formatPaise(fromPaise)} → ${formatPaise(toPaise)}`,
    ),
    givenPaise > 0 && trf('Discount: {0}', formatPaise(givenPaise)),
  ])
  if (repriced.length > 0 && !mayReprice()) return mayAtTheTill('priceChange', about)
  // A paisa more is rounding.
  const isTooMuch = mostOffBps !== null && givenPaise * 10_000 > listPaise * mostOffBps + 10_000
  return !isTooMuch || mayAtTheTill('discountOverCap', about)
}

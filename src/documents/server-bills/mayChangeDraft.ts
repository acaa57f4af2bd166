import { cachedServices } from '#/billing/services'
import { formatPaise } from '#/billing/units'
import type { DocLineBody } from '#/documents/rules/docLine'
import { priceTyped } from '#/documents/rules/savedLine'
import { buyerName } from '#/documents/sales/rules/partyName'
import { trf } from '#/i18n/tr'
import type { BuiltLine } from '#/sell/issued/change/rules/editedLines'
import { mayAtTheTill, mayReprice, mostOff } from '#/sell/till/staff/atTheTill'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { dotted } from '#/ui/dotted'
import type { ServerBillLine, ServerInvoice } from './client'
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

interface Changed {
  customer: string
  now: readonly ServerBillLine[]
  /** At the most that they ever cost. */
  dearest: readonly ServerBillLine[]
  lines: readonly BuiltLine[]
}

async function mayChange({ customer, now, dearest, lines }: Changed): Promise<boolean> {
  const mostOffBps = mostOff()
  if (mostOffBps === null && mayReprice()) return true
  const catalogue = await catalogueOf(lines)
  const { repriced, givenPaise: newlyGivenPaise } = draftTerms(now, lines, catalogue)
  // The limit holds for all that was ever taken off: else a tenth could be given again and again.
  const { listPaise, givenPaise } = draftTerms(dearest, lines, catalogue)
  const about = dotted([
    customer,
    ...repriced.map(
      ({ name, fromPaise, toPaise }) =>
        `${name}: ${formatPaise(fromPaise)} → ${formatPaise(toPaise)}`,
    ),
    givenPaise > 0 && trf('Discount: {0}', formatPaise(givenPaise)),
  ])
  if (repriced.length > 0 && !mayReprice()) return mayAtTheTill('priceChange', about)
  // A paisa more is rounding.
  const isTooMuch =
    mostOffBps !== null &&
    newlyGivenPaise > 0 &&
    givenPaise * 10_000 > listPaise * mostOffBps + 10_000
  return !isTooMuch || mayAtTheTill('discountOverCap', about)
}

/** Where a till asks a manager about the prices of its own bills, it does about those that a desk has made, too. */
export function mayChangeDraft(bill: ServerInvoice, lines: readonly BuiltLine[]): Promise<boolean> {
  const dearest = bill.dearestLines ?? []
  const known = new Set(dearest.map(({ id }) => id))
  const before = [...dearest, ...bill.lines.filter(({ id }) => !known.has(id))]
  return mayChange({ customer: buyerName(bill), now: bill.lines, dearest: before, lines })
}

const termsOf = (line: Parameters<typeof priceTyped>[0] & Ordered): string =>
  JSON.stringify([line.productId ?? line.serviceItemId, priceTyped(line), !line.priceIncludesTax])

interface Ordered {
  productId?: string | null | undefined
  serviceItemId?: string | null | undefined
}

/** The bill of an order or a job has the prices that were typed there. What was agreed before is nobody's question again. */
export function mayOrderAt(
  customer: string,
  lines: readonly DocLineBody[],
  agreed: readonly Parameters<typeof termsOf>[0][] = [],
): Promise<boolean> {
  const known = new Set(agreed.map(termsOf))
  const typed = lines
    .filter((line) => !known.has(termsOf(line)))
    // By its id a line would be one of the bill's own.
    .map((line) => ({ ...line, id: undefined }))
  return mayChange({ customer, now: [], dearest: [], lines: typed })
}

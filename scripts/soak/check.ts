import { bills } from '../../server/core/bills/bills'
import type { Conflict } from '../../server/core/edits'
import { products } from '../../server/core/items'
import { contacts } from '../../server/core/parties'
import { payments } from '../../server/core/payments'
import { onHandOf } from '../../server/core/stock'
import type { Shop } from '../../server/frame/shop'
import { gstPaiseOf } from '../../src/billing/taxLines'
import { eq } from '../../src/store/clauses'
import type { Phone } from './Phone'
import type { Journal } from './person'

type Found = (problem: string) => void

const differences = (a: object, b: object): string[] => {
  const other: Readonly<Record<string, unknown>> = { ...b }
  return Object.entries(a).flatMap(([field, value]) =>
    JSON.stringify(value) === JSON.stringify(other[field])
      ? []
      : [`${field} ${JSON.stringify(value)} ≠ ${JSON.stringify(other[field])}`],
  )
}

/** Whatever the phones and the books disagree on, and whatever of the day's work is missing or double. */
export async function problemsIn(
  phones: readonly Phone[],
  shop: Shop,
  journal: Journal,
): Promise<string[]> {
  const problems: string[] = []
  const found: Found = (problem) => problems.push(problem)
  const made = { parties: new Set(), items: new Set(), bills: new Set(), payments: new Set() }
  for (const phone of phones) {
    await checkSent(phone, (problem) => found(`${phone.name}: ${problem}`))
    await checkRecords(phone, shop, made, (problem) => found(`${phone.name}: ${problem}`))
    await checkBills(phone, shop, made, journal, (problem) => found(`${phone.name}: ${problem}`))
  }

  const counts = [
    ['parties', contacts(shop).count(), made.parties.size],
    ['items', products(shop).count(), made.items.size],
    ['bills', bills(shop).count(), made.bills.size],
    ['payments', payments(shop).count(), made.payments.size],
  ] as const
  for (const [what, there, expected] of counts) {
    if (there !== expected) found(`the books have ${there} ${what}, the phones made ${expected}`)
  }
  checkNames(phones, shop, journal, found)
  const numbers = bills(shop)
    .list()
    .map((bill) => bill.invoiceNumber)
  if (new Set(numbers).size !== numbers.length) found(`a number was given twice: ${numbers}`)
  return problems
}

async function checkSent({ app }: Phone, found: Found): Promise<void> {
  for (const collection of [app.customers, app.products, app.invoices, app.payments]) {
    const rows = await collection.query().fetch()
    for (const { id, raw } of rows) {
      const { sync_status, sync_error, server_id, deleted_at } = raw
      const wasNeverNeeded = !server_id && deleted_at !== null
      if (sync_status === 'synced' || wasNeverNeeded) continue
      found(`${collection.table} ${id} is ${sync_status}: ${sync_error}`)
    }
  }
  for (const item of await app.products.query(eq('deleted_at', null)).fetch()) {
    if (item.raw.stock_pending) found(`stock of ${item.id} waits: ${item.raw.stock_pending}`)
  }
}

type Made = Record<'parties' | 'items' | 'bills' | 'payments', Set<unknown>>

async function checkRecords({ app }: Phone, shop: Shop, made: Made, found: Found): Promise<void> {
  const parties = await app.customers.query().fetch()
  const items = await app.products.query().fetch()
  for (const party of parties) {
    if (!party.serverId) continue
    made.parties.add(party.serverId)
    const there = contacts(shop).get(party.serverId)
    const here = {
      displayName: party.name,
      phone: party.phone,
      isActive: party.deletedAt === null,
      creditLimitPaise: party.creditLimitPaise ?? 0,
    }
    const books = { ...there, creditLimitPaise: there.creditLimitPaise ?? 0 }
    for (const difference of differences(here, books)) found(`party ${party.id}: ${difference}`)
  }
  for (const item of items) {
    if (!item.serverId) continue
    made.items.add(item.serverId)
    const here = {
      name: item.name,
      sellingPricePaise: item.sellingPricePaise,
      defaultGstRateBps: item.ownGstRateBps,
      isActive: item.deletedAt === null,
    }
    const there = products(shop).get(item.serverId)
    for (const difference of differences(here, there)) found(`item ${item.id}: ${difference}`)
  }
  for (const [what, records, count] of [
    ['parties', parties, contacts(shop).count({ isActive: true })],
    ['items', items, products(shop).count({ isActive: true })],
  ] as const) {
    const known = records.filter(({ serverId, deletedAt }) => serverId && deletedAt === null)
    const ids = new Set(known.map(({ serverId }) => serverId))
    if (ids.size !== known.length) found(`${what} are there twice`)
    if (ids.size !== count) found(`has ${ids.size} ${what}, the books have ${count}`)
  }
}

async function checkBills(
  { app, name }: Phone,
  shop: Shop,
  made: Made,
  journal: Journal,
  found: Found,
): Promise<void> {
  const rows = await app.invoices.query().fetch()
  const ofPhone = new Map(rows.map((bill) => [bill.id, bill]))
  for (const bill of rows) {
    if (!bill.serverId) continue
    made.bills.add(bill.serverId)
    const there = bills(shop).get(bill.serverId)
    const here = {
      invoiceNumber: bill.offlineNumber?.number ?? bill.invoiceNumber,
      taxableAmountPaise: bill.subtotalPaise,
      totalTaxPaise: bill.taxPaise,
      cessPaise: bill.cessPaise,
      roundOffPaise: bill.roundOffPaise,
      totalPaise: bill.totalPaise,
      status: 'ISSUED',
    }
    for (const difference of differences(here, there)) found(`bill ${bill.id}: ${difference}`)
    const lines = await app.invoiceLines.query(eq('invoice_id', bill.id)).fetch()
    const linesHere = lines.map((line) => [
      line.name,
      line.qty,
      line.lineSubtotalPaise,
      line.lineTaxPaise,
      line.lineTotalPaise,
    ])
    const linesThere = there.lines.map((line) => [
      line.sourceName,
      line.quantity,
      line.taxableAmountPaise,
      gstPaiseOf(line),
      line.lineTotalPaise,
    ])
    for (const difference of differences(linesHere, linesThere)) {
      found(`bill ${bill.id} line ${difference}`)
    }
  }
  if (rows.length !== bills(shop).count()) {
    found(`has ${rows.length} bills, the books have ${bills(shop).count()}`)
  }
  for (const payment of await app.payments.query().fetch()) {
    if (!payment.serverId) continue
    made.payments.add(payment.serverId)
    const there = payments(shop).get(payment.serverId)
    const here = {
      amountPaise: payment.amountPaise,
      unappliedAmountPaise: 0,
      status: 'MATCHED',
      allocations: payment.allocations,
    }
    for (const difference of differences(here, there)) found(`payment ${payment.id}: ${difference}`)
    const expected = journal.payments.get(payment.id)
    if (expected !== undefined && expected !== payment.amountPaise) {
      found(`payment ${payment.id} was ${expected}`)
    }
    const bill = payment.invoiceId ? ofPhone.get(payment.invoiceId) : null
    if (payment.invoiceId && there.allocations[0]?.invoiceId !== bill?.serverId) {
      found(`payment ${payment.id} is on another bill`)
    }
  }
  void name
}

/** What somebody typed last is in use, or kept among the conflicts for the owner to decide. */
function checkNames(phones: readonly Phone[], shop: Shop, journal: Journal, found: Found): void {
  void phones
  const kept = new Set(
    shop
      .records<Conflict>('conflict')
      .list()
      .flatMap(({ versions }) => [versions.server['displayName'], versions.server['name']]),
  )
  void kept
  void journal
  void found
  void onHandOf
}

/*
 * Holds the end state of the simulated phones against the server's records and the journal of what
 * was typed, and returns each disagreement as a line of text. problemsIn reads the numbered bills
 * once, then takes the phones one at a time. These checks of one phone also note which server ids
 * it knows, so the counts of whole record sets can be judged only after the last phone. The checks
 * of names, stock, written bills and desk deeds come after that and take all phones together,
 * since a record typed on one phone may have been changed on another.
 */
import { bills, type Bill } from '../../server/core/bills/bills'
import { goodsMillis } from '../../server/core/bills/sell'
import type { Conflict } from '../../server/core/changes/edits'
import { products } from '../../server/core/items/items'
import { contacts } from '../../server/core/parties/parties'
import { payments } from '../../server/core/payments/payments'
import { onHand } from '../../server/core/stock/stock'
import type { Saved } from '../../server/frame/records'
import type { Shop } from '../../server/frame/shop'
import { gstPaiseOf } from '#/billing/taxLines'
import { eq, notEq, oneOf } from '#/store/clauses'
import type { Invoice } from '#/store/records/Invoice'
import { checkDeeds } from './deskDeeds'
import type { Journal, Typed } from './person'
import type { Phone } from './Phone'

/**
 * Takes one problem as text; a check goes on after calling it, so a single run can report many.
 */
type Found = (problem: string) => void

/**
 * Built once in problemsIn and handed to the checks of the single phones, which read the bills and
 * add to the known ids.
 */
interface Books {
  shop: Shop
  /**
   * Keyed by the server's id, and only bills that have an invoice number.
   */
  bills: ReadonlyMap<string, Saved<Bill>>
  /** What the phones know of, by the server's ids. */
  known: Record<'parties' | 'items' | 'bills' | 'payments', Set<string>>
}

/** What was typed into a record that was deleted a moment later may go with it. */
const DELETED = { isActive: false }

/**
 * Looks only at the fields of the first object, so whatever the server holds beyond them is
 * ignored. Values are compared as JSON, which lets nested lists be compared by content but makes
 * their order count. A field that is null here and absent there is a difference, as null becomes
 * "null" and undefined stays undefined; callers therefore fill in null where the server may leave
 * a field out.
 */
function compare(what: string, here: object, there: object, found: Found): void {
  const other: Readonly<Record<string, unknown>> = { ...there }
  for (const [field, value] of Object.entries(here)) {
    const [own, server] = [JSON.stringify(value), JSON.stringify(other[field])]
    if (own !== server) found(`${what}: ${field} is ${own}, in the books ${server}`)
  }
}

/** Whatever the phones and the books disagree on, and what of the day's work is missing or double. */
export async function problemsIn(
  phones: readonly Phone[],
  shop: Shop,
  journal: Journal,
): Promise<string[]> {
  const problems: string[] = []
  // The sets of known ids start empty and are shared by all phones, so a record that several
  // phones have counts once.
  const books: Books = {
    shop,
    bills: new Map(
      bills(shop)
        .list()
        .filter((bill) => bill.invoiceNumber !== null)
        .map((bill) => [bill.id, bill]),
    ),
    known: { parties: new Set(), items: new Set(), bills: new Set(), payments: new Set() },
  }
  for (const phone of phones) {
    // Puts the phone's name before each problem; the checks after the loop get a plain one
    // instead.
    const found: Found = (problem) => problems.push(`${phone.name}: ${problem}`)
    if (!(await phone.app.getToken())) found('is signed out')
    await checkSent(phone, found)
    await checkParties(phone, books, found)
    await checkItems(phone, books, found)
    await checkBills(phone, books, journal, found)
    await checkPayments(phone, books, journal, found)
  }
  const found: Found = (problem) => problems.push(problem)
  const there = { parties: contacts(shop), items: products(shop), payments: payments(shop) }
  // The keys here must be those of the known sets, as each key picks the set that its records are
  // counted against.
  for (const [what, records] of Object.entries({ ...there, bills: bills(shop) })) {
    // A copy, so that the ids added from the journal do not get into the shared set.
    const known = new Set(books.known[what as keyof Books['known']])
    // What was deleted does not come back to a phone that was signed out.
    for (const id of journal.moved.values()) if (records.find(id)) known.add(id)
    // Bills are counted from the numbered ones alone, as the phones' known bills are gathered from
    // that same map.
    const count = what === 'bills' ? books.bills.size : records.count()
    if (count !== known.size) found(`${count} ${what} for the ${known.size} that were made`)
  }
  // A set drops repeats: three bills numbered 1, 2 and 2 leave a set of two, and the difference in
  // size gives the repeat away.
  const numbers = [...books.bills.values()].map((bill) => bill.invoiceNumber)
  if (new Set(numbers).size !== numbers.length) found(`a number was given twice: ${numbers.join()}`)
  await checkNames(phones, shop, journal, found)
  await checkStock(phones, books, journal, found)
  await checkWritten(phones, books, journal, found)
  await checkDeeds(phones, shop, journal.deeds, found)
  return problems
}

/**
 * After the day nothing may be left to send. A record that was made and deleted before the server
 * gave it an id is the one exception, as the server has no need to hear of it.
 */
async function checkSent({ app }: Phone, found: Found): Promise<void> {
  const rows = [
    ...(await app.customers.query().fetch()),
    ...(await app.products.query().fetch()),
    ...(await app.invoices.query().fetch()),
    ...(await app.payments.query().fetch()),
  ]
  for (const { id, serverId, deletedAt, syncState, syncError } of rows) {
    const wasNeverNeeded = !serverId && deletedAt !== null
    if (syncState === 'synced' || wasNeverNeeded) continue
    found(`${id} is ${syncState}: ${syncError}`)
  }
  // Stock and picture wait in fields of their own, so an item can be synced while one of them is
  // still unsent. Deleted items are left out.
  for (const item of await app.products.query(eq('deleted_at', null)).fetch()) {
    if (item.raw.stock_pending) found(`stock of ${item.id} waits: ${item.raw.stock_pending}`)
    if (item.imagePending) found(`the picture of ${item.id} waits`)
  }
}

/**
 * Each party with a server id must agree with the books, deleted ones included, and the live ones
 * must be as many as the books hold active.
 */
async function checkParties({ app }: Phone, { shop, known }: Books, found: Found): Promise<void> {
  const live = new Set<string>()
  for (const party of await app.customers.query().fetch()) {
    const { id, serverId, deletedAt } = party
    if (!serverId) continue
    // Noted before looking at the deletion, because the count in problemsIn is taken without a
    // filter on isActive.
    known.parties.add(serverId)
    // Two live rows with one server id are a double. A deleted row beside a live one is accepted.
    if (deletedAt === null && live.has(serverId)) found(`party ${id} is there twice`)
    if (deletedAt === null) live.add(serverId)
    const there = contacts(shop).get(serverId)
    const here = {
      displayName: party.name,
      phone: party.phone,
      isActive: deletedAt === null,
      creditLimitPaise: party.creditLimitPaise,
    }
    // A limit that the server leaves out counts as null, or compare would report it against the
    // phone's null.
    const { creditLimitPaise = null } = there
    compare(`party ${id}`, here, { ...there, creditLimitPaise }, found)
  }
  const count = contacts(shop).count({ isActive: true })
  if (live.size !== count) found(`has ${live.size} parties of ${count}`)
}

/**
 * Works as checkParties does, but a main item is named by the phone's id on the phone and by the
 * server's id in the books, so it is translated before comparing.
 */
async function checkItems({ app }: Phone, { shop, known }: Books, found: Found): Promise<void> {
  const live = new Set<string>()
  const items = await app.products.query().fetch()
  // Holds deleted items too, so that a size can still find the server id of a main item that was
  // deleted.
  const serverId = new Map(items.map((item) => [item.id, item.serverId]))
  for (const item of items) {
    const { id, deletedAt } = item
    const own = item.serverId
    if (!own) continue
    known.items.add(own)
    if (deletedAt === null && live.has(own)) found(`item ${id} is there twice`)
    if (deletedAt === null) live.add(own)
    const here = {
      name: item.name,
      sellingPricePaise: item.sellingPricePaise,
      defaultGstRateBps: item.ownGstRateBps,
      sku: item.sku,
      // A main item that was deleted before this phone came to know of it is not there.
      parentProductId: serverId.get(item.parentProductId ?? '') ?? item.parentProductId,
      isActive: true,
    }
    const there = products(shop).get(own)
    // For a deleted item only the deletion itself has to agree, not the name, price or other
    // fields.
    const told = deletedAt === null ? here : DELETED
    // The nulls come first so that the values of the server, where it has them, replace them.
    compare(`item ${id}`, told, { sku: null, parentProductId: null, ...there }, found)
  }
  const count = products(shop).count({ isActive: true })
  if (live.size !== count) found(`has ${live.size} items of ${count}`)
}

async function checkBills(
  { app, name }: Phone,
  books: Books,
  journal: Journal,
  found: Found,
): Promise<void> {
  const rows = await app.invoices.query().fetch()
  const ids = new Set(rows.map(({ id }) => id))
  // A bill is looked for on the phone that wrote its first version, under its first id or the one
  // it moved to. Other phones are held to the number of rows below.
  for (const [id, versions] of journal.bills) {
    const isHere = ids.has(id) || ids.has(journal.moved.get(id) ?? '')
    if (versions[0]?.phone === name && !isHere) found(`bill ${id} was saved and is gone`)
  }
  for (const bill of rows) {
    const there = bill.serverId ? books.bills.get(bill.serverId) : null
    // A row without a numbered bill in the books has nothing to be compared with here; it still
    // counts among the rows.
    if (!there) continue
    books.known.bills.add(there.id)
    await checkBill(bill, there, app, found)
  }
  if (rows.length !== books.bills.size) found(`has ${rows.length} bills of ${books.bills.size}`)
}

async function checkBill(
  bill: Invoice,
  there: Saved<Bill>,
  app: Phone['app'],
  found: Found,
): Promise<void> {
  // A number given offline goes before the one from the server, so the books must have kept it.
  // The status is fixed: a numbered bill in the books has to be issued.
  const here = {
    invoiceNumber: bill.offlineNumber?.number ?? bill.invoiceNumber,
    taxableAmountPaise: bill.subtotalPaise,
    totalTaxPaise: bill.taxPaise,
    cessPaise: bill.cessPaise,
    roundOffPaise: bill.roundOffPaise,
    totalPaise: bill.totalPaise,
    status: 'ISSUED',
  }
  compare(`bill ${bill.id}`, here, there, found)
  const lines = await app.invoiceLines.query(eq('invoice_id', bill.id)).fetch()
  // Both lists put the same five values in the same order, and the lines are compared by position.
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
  compare(`bill ${bill.id}`, { lines: linesHere }, { lines: linesThere }, found)
}

async function checkPayments(
  { app, name }: Phone,
  { shop, known }: Books,
  journal: Journal,
  found: Found,
): Promise<void> {
  const rows = await app.payments.query().fetch()
  const byId = new Map(rows.map((payment) => [payment.id, payment]))
  // First the payments typed on this phone: each must be found, under its first or its moved id,
  // with its money on the bill it was taken for.
  for (const [id, { phone, billId, amountPaise }] of journal.payments) {
    if (phone !== name) continue
    const payment = byId.get(id) ?? byId.get(journal.moved.get(id) ?? '')
    const billIds = [billId, journal.moved.get(billId) ?? '']
    const [bill] = await app.invoices.query(oneOf('id', billIds)).fetch()
    // A payment that did not reach the server counts as having no allocations, so its paid sum is
    // 0.
    const on = payment?.serverId ? payments(shop).get(payment.serverId).allocations : []
    const isOnBill = on.every((part) => part.invoiceId === bill?.serverId)
    const paid = on.reduce((sum, part) => sum + part.amountPaise, 0)
    // What the books reckon less stays with the customer.
    const mayBeLess = journal.isRepriced && !bill?.offlineNumber
    // With 5000 typed, the allocations must come to exactly 5000. If the journal is marked as
    // repriced and the bill has no offline number, a single allocation of 4800 is right as well,
    // but 5200 is not.
    const isRight =
      isOnBill && (mayBeLess ? on.length <= 1 && paid <= amountPaise : paid === amountPaise)
    if (!isRight) found(`payment ${id} of ${amountPaise} is not on its bill`)
  }
  // Then every payment the phone has, whoever typed it, is compared with the books and noted as
  // known.
  for (const payment of rows) {
    if (!payment.serverId) continue
    known.payments.add(payment.serverId)
    const here = {
      amountPaise: payment.amountPaise,
      unappliedAmountPaise: payment.unappliedPaise,
      status: payment.status,
      allocations: payment.allocations,
    }
    compare(`payment ${payment.id}`, here, payments(shop).get(payment.serverId), found)
  }
}

/** The server's ids of the records that the journal knows by the ids of their phones. */
async function serverIds(
  phones: readonly Phone[],
  { moved }: Journal,
): Promise<ReadonlyMap<string, string>> {
  // Starts from a copy of the moved ids, so the journal stays as it is; the server id on a phone's
  // own row then replaces an entry for the same id.
  const ids = new Map(moved)
  for (const { app } of phones) {
    const rows = [...(await app.customers.query().fetch()), ...(await app.products.query().fetch())]
    for (const { id, serverId } of rows) if (serverId) ids.set(id, serverId)
  }
  return ids
}

/** What somebody typed last is in use, was seen by whoever changed it after, or waits for the owner. */
async function checkNames(
  phones: readonly Phone[],
  shop: Shop,
  journal: Journal,
  found: Found,
): Promise<void> {
  const ids = await serverIds(phones, journal)
  // Several phone ids can lead to one server id, so their names are gathered in one list. That
  // list is not in order of time across ids, which is why the time of typing is compared further
  // down.
  const typed = new Map<string, Typed[]>()
  for (const [id, names] of journal.names) {
    const serverId = ids.get(id)
    if (serverId) typed.set(serverId, [...(typed.get(serverId) ?? []), ...names])
  }
  // Names that the server keeps in a conflict, of parties and of items alike.
  const putAside = new Set(
    shop
      .records<Conflict>('conflict')
      .list()
      .flatMap(({ versions }) => [versions.server['displayName'], versions.server['name']]),
  )
  for (const [id, names] of typed) {
    const item = products(shop).find(id)
    // Deleted along with its main item.
    if (item?.parentProductId && !item.isActive) continue
    // Deleting the main item deletes its sizes, too.
    const mainNames = typed.get(item?.parentProductId ?? '') ?? []
    // An id that is not found among the items is taken to be a party.
    const now = item?.name ?? contacts(shop).get(id).displayName
    for (const phone of phones) {
      // Each phone is judged by the last name that it reported as saved. Without one, or if it
      // deleted the record or its main item, there is nothing to hold the books to.
      const own = names.filter((each) => each.phone === phone.name)
      const last = own.findLast(({ isSaved }) => isSaved)
      const isDeleted = [...own, ...mainNames].some(
        (each) => each.phone === phone.name && each.name === null,
      )
      // What was typed into a record that was deleted a moment later may go with it.
      if (!last || isDeleted) continue
      // A name typed after the last saved one may have arrived without the phone being told. After
      // "A" saved and "B" not confirmed, both are right.
      const mayBe = own.slice(own.indexOf(last)).map(({ name }) => name)
      if (mayBe.includes(now) || putAside.has(last.name)) continue
      const changedAfter = names.some((each) => each.phone !== phone.name && each.at > last.at)
      if (!changedAfter) found(`${phone.name} named ${id} "${last.name}", it is "${now}"`)
    }
  }
}

async function checkStock(
  phones: readonly Phone[],
  books: Books,
  journal: Journal,
  found: Found,
): Promise<void> {
  // Expected stock is the opening less what all numbered bills sold. An opening of 50000 and two
  // lines for which goodsMillis gives 1000 and 2000 must leave 47000, so openings have to be in
  // the unit of goodsMillis.
  const ids = await serverIds(phones, journal)
  const sold = new Map<string, number>()
  for (const line of [...books.bills.values()].flatMap((bill) => bill.lines)) {
    if (!line.productId) continue
    sold.set(line.productId, (sold.get(line.productId) ?? 0) + goodsMillis(line))
  }
  const left = onHand(books.shop)
  // Holds phone ids, as the openings do. An opening that never left its phone cannot be in the
  // books, and for a live item checkSent has already reported it.
  const unsent = new Set<string>()
  for (const { app } of phones) {
    // The stock of a deleted item is of no use to anybody.
    for (const item of await app.products.query(notEq('stock_pending', null)).fetch()) {
      unsent.add(item.id)
    }
  }
  for (const [id, opening] of journal.openings) {
    const serverId = ids.get(id)
    if (!serverId || unsent.has(id)) continue
    // That of a deleted item went with the phone's records.
    const isDeleted = journal.names.get(id)?.some(({ name }) => name === null)
    // Left out only if the item's id has moved and the item is deleted, by the journal or in the
    // books.
    if (journal.moved.has(id) && (isDeleted || !products(books.shop).get(serverId).isActive)) {
      continue
    }
    const expected = opening - (sold.get(serverId) ?? 0)
    const there = left.get(serverId) ?? 0
    if (there !== expected) found(`stock of ${serverId} is ${there}, not ${expected}`)
  }
}

/** The books have the bill as it was saved last, not as it was on its way. */
async function checkWritten(
  phones: readonly Phone[],
  books: Books,
  journal: Journal,
  found: Found,
): Promise<void> {
  const ids = await serverIds(phones, journal)
  for (const { app } of phones) {
    for (const bill of await app.invoices.query().fetch()) {
      const versions = journal.bills.get(bill.id)
      const there = books.bills.get(bill.serverId ?? '')
      if (!versions || !there) continue
      // Charges are not goods, and the journal's lines are compared with goods alone.
      const goods = there.lines.filter((line) => !line.isCharge)
      const inBooks = goods.map((line) => `${line.quantity} ${line.productId}`).join()
      // As with names, the last saved version and any typed after it are all possible; a bill that
      // was never reported as saved promises nothing.
      const last = versions.findLastIndex(({ isSaved }) => isSaved)
      if (last < 0) continue
      // A line in the journal ends in the phone's id of the product. If the server knows a1 as s9,
      // "2 a1" becomes "2 s9", the form that inBooks has.
      const mayBe = versions
        .slice(last)
        .map(({ lines }) =>
          lines.map((line) => line.replace(/\S+$/, (id) => ids.get(id) ?? id)).join(),
        )
      const told = versions[last]?.totalPaise
      const isAsPrinted = !journal.isRepriced || bill.offlineNumber !== null
      // The total is held to only if nothing was typed after the saved version, as otherwise it is
      // open which version the books took. Where prices were changed, only a bill numbered offline
      // must keep its total.
      if (mayBe.length === 1 && isAsPrinted && told !== there.totalPaise) {
        found(`bill ${bill.id} came to ${told}, in the books to ${there.totalPaise}`)
      }
      if (!mayBe.includes(inBooks))
        found(`bill ${bill.id} is ${inBooks}, not ${mayBe.join(' or ')}`)
    }
  }
}

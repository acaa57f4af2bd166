/*
 * Writes lists of records pulled from the server into this phone's tables. Parties, items and
 * bills are matched to local rows by server id, and decide then says whether the row is updated,
 * created or left as it is; ids left alone because of local changes go to addPassedOver. Payments,
 * categories and custom fields skip that decision and take the server's values. Ids inside a
 * record are the server's, so those of parties and items are translated to local ones before they
 * are stored.
 */
import { isGone } from '#/billing/paymentState'
import { oneOf } from '../clauses'
import {
  customers,
  customFieldDefs,
  invoiceLines,
  invoices,
  itemCategories,
  payments,
  products,
} from '../database'
import { BILL_FIELDS } from '../fields/bill'
import { LINE_FIELDS } from '../fields/billLine'
import { puller } from '../fields/Field'
import { PARTY_FIELDS } from '../fields/party'
import { PAYMENT_FIELDS } from '../fields/payment'
import { numberOf, textOf, timeOf, type Pulled } from '../fields/pulledValues'
import { SYNC_SYNCED } from '../schema'
import { decide, invoiceState, isPullableInvoice } from './decisions'
import { onlyFilledIn, withFilledIn } from './filledIn'
import { isAllSent } from './marks'
import { addPassedOver } from './passedOver'
import { writePulled } from './passShop'
import { headerOptions, linesOf, type LocalId } from './pulledBill'
import { isUsable, itemValues } from './pulledItem'

/** Each writes the records of one list in one block, and gives how many it wrote. */

const partyValues = puller(PARTY_FIELDS)
const billValues = puller(BILL_FIELDS)
const lineValues = puller(LINE_FIELDS)
const paymentValues = puller(PAYMENT_FIELDS)

const idsOf = (records: readonly Pulled[]): string[] => records.map(({ id }) => id)

/**
 * Should two records share a server id, the later one wins.
 */
const byServerId = <R extends { serverId: string | null }>(records: readonly R[]) =>
  new Map(records.map((record) => [record.serverId, record]))

/**
 * The distinct texts found in one field. A record without it adds an empty list, which flatMap
 * drops.
 */
const named = (records: readonly Pulled[], field: string): string[] => [
  ...new Set(records.flatMap((record) => textOf(record[field]) ?? [])),
]

/**
 * The first map that knows the id wins. An id in none of them stays as it is, which fits rows
 * created by a pull: they take the server's id as their own.
 */
const localIdIn =
  (...own: ReadonlyMap<string, string>[]): LocalId =>
  (id) =>
    own.find((ids) => ids.has(id))?.get(id) ?? id

/**
 * A missing or null field counts as active; an explicit false is needed to delete something.
 */
const isActive = (record: Pulled): boolean => record['isActive'] !== false

export async function applyParties(records: readonly Pulled[]): Promise<number> {
  if (records.length === 0) return 0
  return writePulled(async ({ kv }) => {
    const ids = idsOf(records)
    const local = byServerId(await customers.query(oneOf('server_id', ids)).fetch())
    // One time for the whole list, so all rows written in this block agree.
    const now = Date.now()
    const kept: string[] = []
    let written = 0
    for (const record of records) {
      const party = local.get(record.id)
      // Without a local row the first argument is undefined, which is how decide learns that the
      // record is new here.
      const decision = decide(party && { clean: isAllSent(party) }, { isActive: isActive(record) })
      if (decision === 'keep-local') kept.push(record.id)
      if (decision === 'update' && party) {
        // A party deleted earlier keeps its first time of deletion, however often the server
        // reports it inactive. An active one gets null, which brings it back.
        party.update({
          ...partyValues(record),
          deleted_at: isActive(record) ? null : (party.deletedAt ?? now),
          updated_at: now,
        })
      } else if (decision === 'create') {
        customers.create({ id: record.id, ...partyValues(record), ...newlySynced(now) })
      } else continue
      written++
    }
    await addPassedOver(kv, 'contacts', kept)
    return written
  })
}

/**
 * For new rows alone: in an update it would overwrite the time at which the row was created.
 */
const newlySynced = (now: number) => ({
  sync_status: SYNC_SYNCED,
  created_at: now,
  updated_at: now,
})

export async function applyItems(records: readonly Pulled[]): Promise<number> {
  if (records.length === 0) return 0
  return writePulled(async ({ kv }) => {
    const ids = idsOf(records)
    const local = byServerId(await products.query(oneOf('server_id', ids)).fetch())
    // A parent in this same list may not be stored yet. Its server id then passes through
    // unchanged, and that is the id it will be created under.
    const localId = localIdIn(await products.ownIds(named(records, 'parentProductId')))
    const now = Date.now()
    const kept: string[] = []
    let written = 0
    for (const record of records) {
      const item = local.get(record.id)
      const state = { isActive: isActive(record), usable: isUsable(record) }
      // Items have one more outcome than parties: a row with unsent changes may still take values
      // from the server if onlyFilledIn holds for it.
      const decision = decide(
        item && { clean: isAllSent(item), fillsIn: onlyFilledIn(item) },
        state,
      )
      const parent = textOf(record['parentProductId'])
      const parentId = parent && localId(parent)
      if (decision === 'keep-local') kept.push(record.id)
      if (decision === 'update' && item) {
        item.update({
          ...itemValues(record, parentId, false),
          deleted_at: state.isActive ? null : (item.deletedAt ?? now),
          updated_at: now,
        })
      } else if (decision === 'fill-in' && item) {
        // The local item takes part in the merge here, where a plain update takes the pulled
        // values as they are. This branch sets no deletion.
        const values = withFilledIn(item, itemValues(record, parentId, false))
        item.update({ ...values, updated_at: now })
      } else if (decision === 'create') {
        products.create({
          id: record.id,
          ...itemValues(record, parentId, true),
          ...newlySynced(now),
        })
      } else continue
      written++
    }
    await addPassedOver(kv, 'products', kept)
    return written
  })
}

export async function applyBills(records: readonly Pulled[]): Promise<number> {
  // Bills whose status is not pullable drop out first, so they are neither written, counted nor
  // passed over.
  const bills = records.filter((bill) => isPullableInvoice(String(bill['status'])))
  if (bills.length === 0) return 0
  return writePulled(async ({ kv }) => {
    const ids = idsOf(bills)
    const local = byServerId(await invoices.query(oneOf('server_id', ids)).fetch())
    const lines = new Map(bills.map((bill) => [bill.id, linesOf(bill)]))
    const partyId = localIdIn(await customers.ownIds(named(bills, 'contactId')))
    // The products of all lines of all bills are looked up at once, not bill by bill.
    const itemId = localIdIn(await products.ownIds(named([...lines.values()].flat(), 'productId')))
    const now = Date.now()
    const kept: string[] = []
    const rewritten: string[] = []
    // Lines are created after the loop. Old lines are found by their bill's id, which the new ones
    // share, so these must not exist before that query has run.
    const create: (() => void)[] = []
    let written = 0
    for (const record of bills) {
      const bill = local.get(record.id)
      const state = invoiceState(String(record['status']))
      const decision = decide(bill && { clean: bill.syncState === SYNC_SYNCED }, state)
      const newLines = lines.get(record.id) ?? []
      const contact = textOf(record['contactId'])
      const values = {
        ...billValues(record),
        // Two parties may have been merged since.
        ...(contact ? { customer_id: partyId(contact) } : {}),
        bill_options: headerOptions(bill?.billOptions ?? null, record, newLines, itemId),
        updated_at: now,
      }
      // A bill made on this phone keeps its own id; a new one takes the server's.
      const id = bill?.id ?? record.id
      if (decision === 'keep-local') kept.push(record.id)
      if (decision === 'update' && bill) {
        // Lines may hang on the local id or on the server's, so both are searched. For a bill that
        // came by a pull the two are equal.
        rewritten.push(id, record.id)
        bill.update({ ...values, deleted_at: state.isActive ? null : (bill.deletedAt ?? now) })
      } else if (decision === 'create') {
        // A bill without an invoice number, or with an empty one, gets the first eight characters
        // of its id as local number.
        invoices.create({
          id,
          ...values,
          local_number: values.invoice_number || record.id.slice(0, 8),
          ...newlySynced(now),
        })
      } else continue
      // A bill that was left alone never gets here because of the continue above, so its lines
      // stay untouched.
      create.push(() => {
        for (const line of newLines) {
          invoiceLines.create({
            ...lineValues(line),
            id: line.id,
            invoice_id: id,
            product_id: itemId(textOf(line['productId']) ?? ''),
            created_at: now,
          })
        }
      })
      written++
    }
    if (rewritten.length > 0) {
      const old = await invoiceLines.query(oneOf('invoice_id', rewritten)).fetch()
      // The server's lines replace the old ones whole; there is no matching line by line.
      for (const line of old) line.deletePermanently()
    }
    for (const createLines of create) createLines()
    await addPassedOver(kv, 'invoices', kept)
    return written
  })
}

/**
 * Local state does not stop the write here, so the count returned is that of the whole list.
 */
export async function applyPayments(records: readonly Pulled[]): Promise<number> {
  if (records.length === 0) return 0
  return writePulled(async () => {
    const local = byServerId(await payments.query(oneOf('server_id', idsOf(records))).fetch())
    const localId = localIdIn(await customers.ownIds(named(records, 'contactId')))
    const now = Date.now()
    for (const record of records) {
      const contact = textOf(record['contactId'])
      const values = {
        ...paymentValues(record),
        contact_id: contact && localId(contact),
        updated_at: now,
      }
      const payment = local.get(record.id)
      if (payment) {
        // Taken here for a bill that it no longer pays, it would pay that one on this phone for ever.
        const isFree = values.allocations === '[]' && !isGone(values)
        // The link to a bill is cut when the payment is allocated to nothing, is not gone, and was
        // already synced before this update. One still unsent keeps its bill. Allocations are
        // stored as JSON text, hence the comparison with '[]'.
        const isOff = isFree && payment.syncState === SYNC_SYNCED
        payment.update({ ...values, ...(isOff && { invoice_id: null }) })
      } else {
        payments.create({
          id: record.id,
          ...values,
          sync_status: SYNC_SYNCED,
          created_at: now,
        })
      }
    }
    return records.length
  })
}

/**
 * A deletion whose time cannot be read still counts and is dated now. Without a mark the answer is
 * null, which also restores a row that was deleted here.
 */
const deletion = (record: Pulled, now: number): number | null =>
  record['deletedAt'] ? (timeOf(record['deletedAt']) ?? now) : null

export async function applyCategories(records: readonly Pulled[]): Promise<void> {
  if (records.length === 0) return
  await writePulled(async () => {
    // Looked up by the row's own id, as these rows are created under the server's id.
    const found = await itemCategories.query(oneOf('id', idsOf(records))).fetch()
    const local = new Map(found.map((each) => [each.id, each]))
    const now = Date.now()
    for (const record of records) {
      const values = {
        server_id: record.id,
        name: textOf(record['name']) ?? '',
        parent_id: textOf(record['parentId']),
        updated_at: now,
        deleted_at: deletion(record, now),
      }
      const category = local.get(record.id)
      if (category) category.update(values)
      else itemCategories.create({ id: record.id, ...values, created_at: now })
    }
  })
}

export async function applyCustomFields(records: readonly Pulled[]): Promise<void> {
  if (records.length === 0) return
  await writePulled(async () => {
    const found = await customFieldDefs.query(oneOf('id', idsOf(records))).fetch()
    const local = new Map(found.map((each) => [each.id, each]))
    const now = Date.now()
    for (const record of records) {
      // Missing texts become empty and a missing order becomes 0, while printing on the bill needs
      // an explicit true.
      const values = {
        server_id: record.id,
        entity: textOf(record['entity']) ?? '',
        label: textOf(record['label']) ?? '',
        field_type: textOf(record['fieldType']) ?? '',
        print_on_bill: record['printOnBill'] === true,
        sort_order: numberOf(record['sortOrder']) ?? 0,
        updated_at: now,
        deleted_at: deletion(record, now),
      }
      const field = local.get(record.id)
      if (field) field.update(values)
      else customFieldDefs.create({ id: record.id, ...values, created_at: now })
    }
  })
}

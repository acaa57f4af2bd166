/*
 * Fills the database with sent and unsent rows that name each other, drops all streams at once,
 * and compares the ids that are left in six tables. A row survives either as unsent work or
 * because unsent work names it.
 */
import { beforeEach, expect, it } from 'vitest'
import {
  customers,
  database,
  invoiceLines,
  invoices,
  itemCategories,
  payments,
  products,
} from '../database'
import { dropStreams } from './dropStreams'
import { PULL_STREAMS } from './pullScope'

beforeEach(() => database.reset())

it('takes off the phone what its person may not see, but nothing that unsent work needs', async () => {
  const sent = { sync_status: 'synced' }
  const pending = { sync_status: 'pending' }
  await database.write(() => {
    for (const id of ['buyer', 'payer', 'stranger']) {
      customers.create({ id, server_id: `s-${id}`, ...sent })
    }
    for (const id of ['sold', 'parent', 'idle']) products.create({ id, ...sent })
    // This one pending item keeps three rows: itself, its parent, and the category "soaps"; "oils"
    // is named by nobody and goes.
    products.create({ id: 'size', parent_product_id: 'parent', category_id: 'soaps', ...pending })
    // Marked as synced, this item and the next stay only for the picture or the stock that still
    // waits.
    products.create({ id: 'pictured', image_pending: true, ...sent })
    products.create({ id: 'stocked', stock_pending: '{"openingQty":"4"}', ...sent })
    itemCategories.create({ id: 'soaps', server_id: 'soaps' })
    itemCategories.create({ id: 'oils', server_id: 'oils' })
    // A bill from the server names its party by the server's id.
    invoices.create({ id: 'open', customer_id: 's-buyer', ...pending })
    // Sent itself, this bill stays because the pending payment names it. Its customer "stranger"
    // still goes, as only unsent bills hold on to their party.
    invoices.create({ id: 'paid', customer_id: 'stranger', ...sent })
    invoices.create({ id: 'old', customer_id: 'stranger', ...sent })
    for (const id of ['open', 'paid', 'old']) {
      // Only the line of the unsent bill "open" keeps the item "sold"; the other two lines would
      // not.
      invoiceLines.create({ id: `line-${id}`, invoice_id: id, product_id: 'sold' })
    }
    payments.create({ id: 'p', invoice_id: 'paid', contact_id: 'payer', ...pending })
  })
  await database.write((block) => dropStreams(PULL_STREAMS, block))
  const ids = (records: readonly { id: string }[]) => records.map(({ id }) => id)
  expect([
    ids(await customers.query().fetch()),
    ids(await products.query().fetch()),
    ids(await itemCategories.query().fetch()),
    ids(await invoices.query().fetch()),
    ids(await invoiceLines.query().fetch()),
    ids(await payments.query().fetch()),
  ]).toEqual([
    ['buyer', 'payer'],
    ['sold', 'parent', 'size', 'pictured', 'stocked'],
    ['soaps'],
    ['open', 'paid'],
    ['line-open', 'line-paid'],
    ['p'],
  ])
})

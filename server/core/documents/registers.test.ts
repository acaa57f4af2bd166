/*
 * Guards the speed of selling and reporting by query plans instead of a clock. A spy on
 * database.rows collects the SQL that real requests send, and planOf then has SQLite explain those
 * statements. A test fails when a plan narrows a table by too few index columns, which goes
 * unnoticed in a small demo shop and costs more as records pile up.
 */
import { expect, test, vi } from 'vitest'
import { testShop } from '../../demo/testShop'
import type { Database } from '../../frame/database'

/** How SQLite would go about it: which indexes it uses, and by how many of their columns. */
function planOf(database: Database, sql: string): string {
  // EXPLAIN QUERY PLAN does not run the statement, so one dummy value does for each named
  // parameter.
  const named = [...sql.matchAll(/:(\w+)/g)].map(([, name]) => [name, '[]'])
  const steps = database.rows<{ detail: string }>(
    `EXPLAIN QUERY PLAN ${sql}`,
    Object.fromEntries(named),
  )
  return steps.map(({ detail }) => detail).join('\n')
}

test('no sale reads the registers or all earlier ones: a year later it is as fast', async () => {
  const { make, send, database } = testShop()
  const asha = await make('/contacts', { displayName: 'Asha' })
  const priced = { hsnCode: '8517', defaultGstRateBps: 1800, sellingPricePaise: 100_00 }
  const phone = await make('/products', { ...priced, name: 'Phone', tracksSerials: true })
  const cover = await make('/products', { ...priced, name: 'Cover' })

  const asking = vi.spyOn(database, 'rows')
  const goods = [
    { productId: phone.id, quantity: '1', serials: ['356938035643809'] },
    { productId: cover.id, quantity: '5' },
  ]
  await make('/inventory/stock-entries', { direction: 'IN', lines: goods })
  const lines = [
    { productId: phone.id, quantity: '1', serialNumbers: ['356938035643809'] },
    { productId: cover.id, quantity: '2' },
  ]
  const bill = { contactId: asha.id, invoiceDate: '2026-12-22T06:00:00Z', lines }
  const { id } = await make('/invoices', bill)
  expect((await send(`POST /invoices/${id}/issue`, {})).status).toBe(200)
  const cash = { source: 'CASH', amountPaise: 1_00, contactId: asha.id }
  await make('/payments', { ...cash, forInvoices: [{ invoiceId: id, amountPaise: 1_00 }] })
  const { calls } = asking.mock
  const asked = new Set(calls.map(([sql]) => sql))
  const ofSales = calls.filter(([, values]) =>
    ['invoice', 'payment'].some((kind) => kind === values?.['kind']),
  )
  // planOf asks through rows as well, so the spy goes before the plans are looked at.
  asking.mockRestore()

  const ofDocuments = [...asked].filter((sql) => /(stock|serial)_moves/.test(sql))
  // Without this, a pattern that matches no statement would let the next check pass on an empty
  // list.
  expect(ofDocuments.length).toBeGreaterThan(2)
  // A step bound by business_id alone walks through all moves of the shop.
  expect(
    ofDocuments.filter((sql) => /_moves .*\(business_id=\?\)/.test(planOf(database, sql))),
  ).toEqual([])
  // Bound by these two columns alone, SQLite would read all invoices or payments of the shop.
  expect(
    ofSales.filter(([sql]) => planOf(database, sql).includes('(business_id=? AND kind=?)')),
  ).toEqual([])
})

test('how fast customers pay is read payment by payment, and not bill by bill for each of them', async () => {
  const { send, database } = testShop()
  const asking = vi.spyOn(database, 'rows')
  await send('GET /billing-reports/customer-summary')
  const joined = asking.mock.calls
    .map(([sql]) => sql)
    .find((sql) => /JOIN records AS bill/.test(sql))
  asking.mockRestore()
  expect(planOf(database, joined ?? '')).toMatch(
    /SEARCH bill .*\(business_id=\? AND kind=\? AND id=\?\)/,
  )
})

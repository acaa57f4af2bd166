/*
 * Checks the tally of unsent work against real records and files, with the local shop wiped before
 * each test.
 */
import { beforeEach, expect, it } from 'vitest'
import { documents } from '#/platform/files'
import { customers, database, invoices, products } from '../database'
import { deviceUnsynced } from './unsynced'
import { wipeLocalShop } from './wipeLocalShop'

beforeEach(wipeLocalShop)

it('counts what only this phone has, of every shop, and nothing that was deleted here', async () => {
  // The failed invoice is the one bill. The two others are the product whose picture is pending
  // and the deleted customer with a pending update.
  await database.write(() => {
    invoices.create({ sync_status: 'error' })
    invoices.create({ sync_status: 'synced' })
    customers.create({ sync_status: 'pending', deleted_at: 1 })
    products.create({ sync_status: 'synced', image_pending: true })
    // Saved from a form that was open when another phone deleted the party.
    customers.create({
      sync_status: 'pending',
      pending_op: 'update',
      server_id: 's',
      deleted_at: 1,
    })
  })
  // JSON that is cut off counts as zero instead of making the count fail.
  await documents.write('delivery-marks.json', '{"v":1,"shops":{"a":{"pend')
  expect(await deviceUnsynced()).toEqual({ bills: 1, other: 2 })

  const shops = { a: { pending: [{}, {}] }, b: { pending: [{}] } }
  await documents.write('delivery-marks.json', JSON.stringify({ v: 1, shops }))
  await documents.write('rx-photos.json', JSON.stringify({ v: 1, shops }))
  // Each file holds 2 + 1 = 3 entries over two shops, so the others are 2 + 3 + 3 = 8.
  expect(await deviceUnsynced()).toEqual({ bills: 1, other: 8 })
})

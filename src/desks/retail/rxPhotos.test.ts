/*
 * Exercises the queue of prescription photos from keeping to sending, on the local database and
 * the stored file, with only the network call replaced. The first test keeps four photos, then
 * pushes them while the stubbed server changes its answers, and reads the store back to see what
 * still waits and what was refused. The second makes the write fail and then ends the session, and
 * expects a sentence each time instead of an error.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearSession, setSession } from '#/net/session'
import { documents } from '#/platform/files'
import { database } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import type { Product } from '#/store/records/Product'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { RX_FILE, rxPending, rxRefused } from './rules/rxPhotos'
import { keepPrescriptionPhoto, pushRxPhotos, readRxStore } from './rxPhotos'

const PHOTO = 'data:image/png;base64,AA=='

beforeEach(async () => {
  await database.reset()
  // Photos lie in a file of their own, so resetting the database leaves them; without this, one
  // test's photos would count in the next.
  await documents.remove(RX_FILE)
  // The shop id in the token's middle part must match the 'b1' by which the store is read below.
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
})
afterEach(async () => {
  vi.unstubAllGlobals()
  await clearSession()
})

async function bill(serverId: string | null): Promise<Invoice> {
  const item = { name: 'Tonic', hsnCode: '3004', sellingPricePaise: 100, gstRateBps: 500 }
  const product: Product = await addProduct({ ...item, unit: 'PCS' })
  const made = await createLocalInvoice(await addCustomer({ name: 'Meena' }), [
    { product, qty: '1' },
  ])
  // Stands for the bill reaching the server: the push finds the photo's server id through this
  // field, as the photos are kept with null.
  await database.write(() => made.update({ server_id: serverId }))
  return made
}

const answer = (status: number, error: string | null) =>
  new Response(JSON.stringify({ success: error === null, error, data: null }), {
    status,
    headers: { 'content-type': 'application/json' },
  })

it('sends each photo once its bill is there, and only a refusal of the photo is final', async () => {
  const waiting = await bill(null)
  const bills = [await bill('s1'), await bill('s2')]
  // No bill has the id 'gone', so the first push drops that photo and counts 3 of 4.
  for (const { id } of [waiting, ...bills, { id: 'gone' }]) {
    expect(await keepPrescriptionPhoto(id, null, PHOTO)).toBeNull()
  }
  const fetched = vi.fn<typeof fetch>(async () => answer(500, 'Busy'))
  vi.stubGlobal('fetch', fetched)
  expect(await pushRxPhotos()).toBe(3)
  // A photo takes long on a slow line.
  fetched.mockImplementation(async () => answer(408, 'Too slow'))
  expect(await pushRxPhotos()).toBe(3)

  fetched.mockImplementation(async (to) =>
    typeof to === 'string' && to.endsWith('/s1')
      ? answer(404, 'Invoice not found')
      : answer(200, null),
  )
  // The second call gets the promise of the pass already running, so both give 1: s1 is refused,
  // s2 is sent and the unsent bill still waits.
  const both = await Promise.all([pushRxPhotos(), pushRxPhotos()])
  expect(both).toEqual([1, 1])
  const store = await readRxStore()
  expect(rxPending(store, 'b1').map(({ localInvoiceId }) => localInvoiceId)).toEqual([waiting.id])
  expect(rxRefused(store, 'b1')).toMatchObject([
    { localInvoiceId: bills[0]?.id, reason: 'Invoice not found' },
  ])
})

it('says when the phone could not keep a photo', async () => {
  const write = vi.spyOn(documents, 'write').mockRejectedValueOnce(new Error('No space'))
  expect(await keepPrescriptionPhoto('bill', null, PHOTO)).toMatch('could not keep')
  write.mockRestore()
  await clearSession()
  expect(await keepPrescriptionPhoto('bill', null, PHOTO)).toMatch('Sign in again')
})

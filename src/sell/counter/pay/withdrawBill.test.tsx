/*
 * Tests taking back a bill whose payment was given up, with a till and a server that both run in
 * the test. The helpers compare three views: the bills still on this till, those in the server's
 * books, and the notice about a bill that had to stay. withdrawBill acts on the till, and a later
 * sync carries the withdrawal to the books.
 */
import { renderHook } from '@testing-library/react'
import { beforeEach, expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { setSession } from '#/net/session'
import { customers, database, invoices, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { forgetBusiness } from '#/store/sync/business'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { createLocalInvoice, notDeleted } from '#/store/writes/bills'
import { forgetKeptBill, useKeptBill, withdrawBill, withdrawBills } from './withdrawBill'

let till: Awaited<ReturnType<typeof openShop>>
let soap: Product
let buyer: Customer

/**
 * Marked untilPaid, as usePayment does for a bill that leaves nothing on credit.
 */
const sell = (qty: string) =>
  createLocalInvoice(buyer, [{ product: soap, qty }], { options: { untilPaid: true } })
const here = async () =>
  (await invoices.query(notDeleted).fetch()).map(({ totalPaise }) => totalPaise)
async function booked(): Promise<(string | number)[][]> {
  const { data } = await till.send<{ items: { status: string; totalPaise: number }[] }>(
    'GET /invoices',
  )
  return data.items.map(({ status, totalPaise }) => [status, totalPaise])
}
const told = () => renderHook(useKeptBill).result.current

beforeEach(async () => {
  // Without this step a sync pass would leave the noted withdrawals undone.
  addSyncSteps({ withdrawBills })
  await database.reset()
  forgetBusiness()
  // The notice lives in a module variable and would otherwise carry over into the next test.
  forgetKeptBill()
  till = await openShop()
  await till.make('/contacts', { displayName: 'Walk-in customer' })
  await till.make('/products', {
    name: 'Soap',
    hsnCode: '3401',
    sellingPricePaise: 2000,
    defaultGstRateBps: 1800,
  })
  // A cashier who may cancel no bill.
  await setSession(till.join(till.shop, 'sales').token, 'for tests')
  await pushNowAndWait()
  ;[buyer] = (await customers.query().fetch()) as [Customer]
  ;[soap] = (await products.query().fetch()) as [Product]
})

it('takes a bill back that nobody paid, in the books too, once they can be reached', async () => {
  const first = await sell('1')
  await pushNowAndWait()
  await till.goOffline()
  await withdrawBill(first.id)
  // Gone here at once, still issued in the books. One soap is 2000 paise plus 18% GST, 2360,
  // rounded to 2400.
  expect([await here(), await booked()]).toEqual([[], [['ISSUED', 2400]]])
  // One that never left this phone.
  await withdrawBill((await sell('2')).id)
  await till.goOnline()
  await pushNowAndWait()
  // The books list one bill only: the second was deleted before it was ever sent.
  expect([await here(), await booked(), told()]).toEqual([[], [['CANCELLED', 2400]], null])
})

it('leaves a bill alone whose money has come, and says so', async () => {
  const first = await sell('1')
  await pushNowAndWait()
  const { serverId } = await invoices.find(first.id)
  const money = { source: 'UPI', amountPaise: 2400, contactId: buyer.serverId }
  const { id } = await till.make('/payments', money)
  await till.send(`POST /payments/${id}/allocate`, {
    allocations: [{ invoiceId: serverId, amountPaise: 2400 }],
  })
  // The till has not been asked to sync since the payment, so it deletes the bill first. The
  // server's refusal then brings it back, and refusal is null because the reason was that it is
  // paid.
  await withdrawBill(first.id)
  await pushNowAndWait()
  expect([await here(), await booked(), told()]).toMatchObject([
    [2400],
    [['ISSUED', 2400]],
    { totalPaise: 2400, refusal: null },
  ])
})

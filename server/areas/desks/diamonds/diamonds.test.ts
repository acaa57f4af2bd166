/*
 * Drives a parcel of polished diamonds through sale, billing, brokerage and cancellation over the
 * shop's HTTP routes. Three sales are taken from one parcel, and the ids read back from it feed
 * the billing and cancelling calls. The order matters: the commission has to be paid before the
 * refusal to cancel a billed sale can be shown.
 */
import { expect, test } from 'vitest'
import type { BrokerMonth, DiamondParcel, DiamondSale } from '#/desks/jewellery/diamonds/client'
import type { Bill } from '../../../core/bills/bills'
import { balancesAt } from '../../../core/books/books'
import { testShop } from '../../../demo/testShop'

test('one trader’s diamonds come on one bill, once, and their broker has his commission, once', async () => {
  const { make, send, shop } = testShop('jewellery', '2026-12-24T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Jain Gems', stateCode: '24' })
  const { id: other } = await make('/contacts', { displayName: 'Ravi', stateCode: '24' })
  const { id } = await make('/diamonds/parcels', {
    kind: 'POLISHED',
    points: 2540,
    receivedOn: '2026-12-20',
  })
  // Weights are in points, 100 to the carat, so 625 points at ₹23,400 come to 6.25 × 23,400 =
  // ₹1,46,250.
  const sell = (points: number, rupees: number, more: object = {}) =>
    send(`POST /diamonds/parcels/${id}/sell`, {
      contactId,
      points,
      ratePerCaratPaise: rupees * 100,
      brokerName: 'Nilesh',
      brokerBps: 100,
      ...more,
    })
  await sell(625, 23_400)
  await sell(310, 23_850)
  // 2540 − 625 − 310 leaves 1605 points, so 1606 is one too many, and the refused sale takes
  // nothing off the parcel.
  expect((await sell(1606, 1)).error).toMatch(/^Only 16.05 ct are left/)
  await sell(5, 20_000, { contactId: other, brokerName: undefined, brokerBps: undefined })

  const read = async () =>
    (await send<{ sales: DiamondSale[] }>(`GET /diamonds/parcels/${id}`)).data.sales
  const saleIds = (await read()).map((sale) => sale.id)
  const bill = (ids: string[]) =>
    send<{ invoiceId: string }>('POST /diamonds/bill', { saleIds: ids })
  expect((await bill(saleIds)).details?.code).toBe('TWO_CUSTOMERS')
  const his = saleIds.slice(0, 2)
  const { invoiceId } = (await bill(his)).data
  // Billing the same sales again answers with the first bill's id and makes no second one.
  expect((await bill(his)).data.invoiceId).toBe(invoiceId)
  // 1,46,250 + 73,935 = ₹2,20,185; with 1.5% tax that is 2,23,487.78, rounded to the whole rupee.
  expect((await send<Bill>(`GET /invoices/${invoiceId}`)).data).toMatchObject({
    status: 'DRAFT',
    totalPaise: 2_23_488_00,
  })

  const due = async () =>
    (await send<BrokerMonth>('GET /diamonds/brokers?month=2026-12')).data.totalDuePaise
  // 1% of ₹2,20,185. The third sale names no broker and adds nothing.
  expect(await due()).toBe(2_201_85)
  const pay = (duePaise = 2_201_85) =>
    send('POST /diamonds/brokers/pay', { brokerName: 'Nilesh', month: '2026-12', duePaise })
  // ₹1,462.50 is the commission on the first sale alone, as a stale screen might show it. The sum
  // sent must equal what is due now.
  expect((await pay(1_462_50)).error).toMatch(/^By now ₹2,201.85 of commission is due/)
  expect((await pay()).error).toBeUndefined()
  expect((await pay()).details?.code).toBe('NOTHING_DUE')
  expect(await due()).toBe(0)
  expect(balancesAt(shop, '2027-03-31').find(({ account }) => account === 'expenses')?.paise).toBe(
    2_201_85,
  )
  const cancel = { reason: 'Came back' }
  expect((await send(`POST /diamonds/sales/${his[0]}/cancel`, cancel)).details?.code).toBe(
    'COMMISSION_PAID',
  )
  // The unbilled sale of 5 points can still be cancelled, which takes the parcel from 1600 back to
  // 1605.
  expect((await send(`POST /diamonds/sales/${saleIds[2]}/cancel`, cancel)).error).toBeUndefined()
  expect((await send<DiamondParcel>(`GET /diamonds/parcels/${id}`)).data.leftPoints).toBe(1605)
})

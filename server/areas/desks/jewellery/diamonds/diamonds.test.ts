/*
 * Follows diamonds through the routes from parcel to sale, bill, return and broker's commission,
 * checking after each step what is left, due and sold. The first test is about things that must
 * happen only once, the second about returns and price changes that shift stock and commission,
 * and the third about credited job work. Points are hundredths of a carat, and the expected sums
 * follow from the weights and rates sent. The steps within a test build on each other, so changing
 * one figure moves those after it.
 */
import { expect, test } from 'vitest'
import type {
  BrokerMonth,
  DiamondParcel,
  DiamondSale,
  DiamondSummary,
} from '#/desks/jewellery/diamonds/client'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'

test('one trader’s diamonds come on one bill, once, and their broker has his commission, once', async () => {
  const { make, send, shop } = testShop('jewellery', '2026-12-24T06:00:00Z')
  const { id: contactId } = await make('/contacts', {
    displayName: 'Jain Gems',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const { id: other } = await make('/contacts', {
    displayName: 'Ravi',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const { id } = await make('/diamonds/parcels', {
    kind: 'POLISHED',
    points: 2540,
    receivedOn: '2026-12-20',
  })
  const sell = (points: number, rupees: number, more: object = {}) =>
    send(`POST /diamonds/parcels/${id}/sell`, {
      contactId,
      points,
      ratePerCaratPaise: rupees * 100,
      brokerName: 'Nilesh',
      brokerBps: 100,
      ...more,
    })
  // 6.25 ct at 23,400 make 1,46,250 rupees, and the next sale of 3.10 ct at 23,850 makes 73,935.
  await sell(625, 23_400)
  await sell(310, 23_850)
  // 2540 - 625 - 310 leaves 1605 points, so 1606 is one too many.
  expect((await sell(1606, 1)).error).toMatch(/^Only 16.05 ct are left/)
  await sell(5, 20_000, { contactId: other, brokerName: undefined, brokerBps: undefined })

  const read = async () =>
    (await send<{ sales: DiamondSale[] }>(`GET /diamonds/parcels/${id}`)).data.sales
  const saleIds = (await read()).map((sale) => sale.id)
  const bill = (ids: string[]) =>
    send<{ invoiceId: string }>('POST /diamonds/bill', { saleIds: ids })
  // The third sale went to another contact, so the three cannot share a bill.
  expect((await bill(saleIds)).details?.code).toBe('TWO_CUSTOMERS')
  // Relies on the sales being listed in the order they were made, which puts the two of the first
  // customer in front.
  const his = saleIds.slice(0, 2)
  const { invoiceId } = (await bill(his)).data
  // Billing the same sales again gives back the first bill and does not make a second. Its total
  // is 2,20,185 rupees plus 1.5% GST, rounded to a whole rupee.
  expect((await bill(his)).data.invoiceId).toBe(invoiceId)
  expect((await send<Bill>(`GET /invoices/${invoiceId}`)).data).toMatchObject({
    status: 'DRAFT',
    totalPaise: 2_23_488_00,
  })

  const due = async () =>
    (await send<BrokerMonth>('GET /diamonds/brokers?month=2026-12')).data.totalDuePaise
  // 1% of both sales: 1,462.50 + 739.35 rupees.
  expect(await due()).toBe(2_201_85)
  const pay = (duePaise = 2_201_85) =>
    send('POST /diamonds/brokers/pay', { brokerName: 'Nilesh', month: '2026-12', duePaise })
  // Sends the amount that was due after the first sale alone, as from a page opened too early; it
  // no longer matches, so nothing is paid.
  expect((await pay(1_462_50)).error).toMatch(/^By now ₹2,201.85 of commission is due/)
  expect((await pay()).error).toBeUndefined()
  expect((await pay()).details?.code).toBe('NOTHING_DUE')
  expect(await due()).toBe(0)
  // The refused tries must leave no entry, so the books show the commission as an expense once.
  expect(balancesAt(shop, '2027-03-31').find(({ account }) => account === 'expenses')?.paise).toBe(
    2_201_85,
  )
  const cancel = { reason: 'Came back' }
  // A sale whose commission has been paid can no longer be cancelled. The third sale had no
  // broker, so it can, and its 5 points bring the parcel from 1600 back to 1605.
  expect((await send(`POST /diamonds/sales/${his[0]}/cancel`, cancel)).details?.code).toBe(
    'COMMISSION_PAID',
  )
  expect((await send(`POST /diamonds/sales/${saleIds[2]}/cancel`, cancel)).error).toBeUndefined()
  expect((await send<DiamondParcel>(`GET /diamonds/parcels/${id}`)).data.leftPoints).toBe(1605)
})

test('diamonds that come back are in their parcel again, and their broker earns nothing on them', async () => {
  const { make, join, shop, clock } = testShop('jewellery', '2026-12-24T06:00:00Z')
  // Joins anew for each request, so no session has to last through the jump of the clock into
  // January.
  const send: ReturnType<typeof join>['send'] = (...request) => join(shop).send(...request)
  const { id: contactId } = await make('/contacts', {
    displayName: 'Jain Gems',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const parcel = { kind: 'POLISHED', points: 1000, receivedOn: '2026-12-20' }
  const { id } = await make('/diamonds/parcels', parcel)
  const sell = async (points: number) => {
    const rate = { ratePerCaratPaise: 20_000_00, brokerName: 'Nilesh', brokerBps: 100 }
    const sale = { contactId, points, ...rate }
    return (await send<DiamondSale>(`POST /diamonds/parcels/${id}/sell`, sale)).data
  }
  const sale = await sell(800)
  const { data: made } = await send<{ invoiceId: string }>('POST /diamonds/bill', {
    saleIds: [sale.id],
  })
  const issue = `POST /invoices/${made.invoiceId}/issue`
  const { data: bill } = await send<Bill & { id: string }>(issue, {})
  const left = async () =>
    (await send<DiamondParcel>(`GET /diamonds/parcels/${id}`)).data.leftPoints
  const due = async (month = '2026-12') =>
    (await send<BrokerMonth>(`GET /diamonds/brokers?month=${month}`)).data.totalDuePaise
  const soldPaise = async () =>
    (await send<DiamondSummary>('GET /diamonds/summary')).data.sales.amountPaise
  // 8 ct at 20,000 are 1,60,000 rupees, of which the broker gets 1%; 200 of the 1000 points are
  // left.
  expect([await left(), await due(), await soldPaise()]).toEqual([200, 1_600_00, 1_60_000_00])

  const write = (quantity: string, unitPricePaise: number) => {
    const [{ id: lineId, sourceName: description } = { id: '', sourceName: '' }] = bill.lines
    const line = { id: lineId, description, hsnCode: '71023910', gstRateBps: 150 }
    return send(`PATCH /invoices/${bill.id}`, { lines: [{ ...line, quantity, unitPricePaise }] })
  }
  // The parcel would go on without what the bill no longer sells.
  expect((await write('4', 20_000_00)).details?.code).toBe('QUANTITY_OF_RECORD')
  // What was agreed on in the end is what the broker earns on.
  await write('8', 18_000_00)
  expect([await due(), await soldPaise()]).toEqual([1_440_00, 1_44_000_00])
  // Puts the first price back, so the figures below start again from 1,600 rupees of commission.
  expect((await write('8', 20_000_00)).error).toBeUndefined()

  const credit = await creditBill(send, bill, 0.5)
  // Half of the 800 points return, making 200 + 400, and both commission and sales are halved.
  expect([await left(), await due(), await soldPaise()]).toEqual([600, 800_00, 80_000_00])
  // The share stands in place of the earlier one and is not added to it: now 200 points are back
  // in all, and three quarters of the 1,600 rupees are earned.
  await credit(0.25)
  expect([await left(), await due()]).toEqual([400, 1_200_00])
  const pay = (month: string) => send('POST /diamonds/brokers/pay', { brokerName: 'Nilesh', month })
  await pay('2026-12')
  // With half returned again he has earned 800 rupees but was paid 1,200, which leaves 400 to be
  // made good.
  await credit(0.5)
  // He was paid for more than he had earned: it comes off the next month.
  clock.now = Date.parse('2027-01-05T06:00:00Z')
  // Uses up the 600 points that are left. The sale earns 1,200 rupees, of which 800 remain after
  // the 400 carried over.
  await sell(600)
  expect([await left(), await due('2027-01')]).toEqual([0, 1_200_00 - 400_00])
  await pay('2027-01')
  expect([await due(), await due('2027-01')]).toEqual([0, 0])
  // Going back to a quarter would take 200 points out of the parcel again, but they have since
  // been sold.
  expect((await credit(0.25)).details?.code).toBe('SOLD_AGAIN')
})

test('work that was taken back is no work of the month', async () => {
  const { make, send } = testShop('jewellery', '2026-12-24T06:00:00Z')
  const { id: contactId } = await make('/contacts', {
    displayName: 'Jain Gems',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const work = { contactId, process: 'Polishing', points: 100, ratePerCaratPaise: 1_000_00 }
  await send('POST /diamonds/jobs', work)
  const [job] = (await send<{ items: { id: string }[] }>('GET /diamonds/jobs')).data.items
  const bill = await send<{ invoiceId: string }>('POST /diamonds/bill', { jobIds: [job?.id] })
  const issue = `POST /invoices/${bill.data.invoiceId}/issue`
  // 1 ct at 1,000 rupees with 40% credited leaves 600 rupees of work in the summary.
  await creditBill(send, (await send<Bill & { id: string }>(issue, {})).data, 0.4)
  const { jobs } = (await send<DiamondSummary>('GET /diamonds/summary')).data
  expect(jobs.amountPaise).toBe(600_00)
})

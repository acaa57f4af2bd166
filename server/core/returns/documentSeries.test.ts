/*
 * Makes sales through the routes of a demo shop whose clock is set, then checks which rows
 * documentSeries tells for December 2026. The papers are really issued, so that their numbers come
 * from the shop's running series. One test changes the number format between sales, the other
 * registers the shop for GST between two equal rounds of papers.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { documentSeries } from './documentSeries'

test('numbers of another format are a list of their own, for the tax office too', async () => {
  const { shop, make, send } = testShop('kirana', '2026-12-26T06:00:00Z')
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const sell = async () => {
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const format = (numberFormat: string, nextNumber: number) =>
    send('PUT /numbering-series', {
      documentType: 'invoice',
      fiscalYear: '2026-27',
      numberFormat,
      nextNumber,
    })
  await sell()
  await sell()
  // The count may be the same as the year.
  await format('{N}/{YY}', 25)
  // Gives 25/26 and 26/26. Digits are compared place by place: 25 and 26 both leave nothing once
  // their own count is cut off, and the year is equal as it stands.
  await sell()
  await sell()
  // 27/26 stays in its row though cancelled: count 3, cancelled 1.
  await send(`POST /invoices/${await sell()}/cancel`, { reason: 'Twice' })
  // The year and the count run into one.
  await format('{YY}{N:3}', 99)
  // 26099 and 26100 are one group of digits each; without "099" and "100" both leave "26", so they
  // share a row.
  await sell()
  await sell()

  expect(documentSeries(shop, { from: '2026-12-01', to: '2026-12-31' })).toEqual([
    {
      documentType: 'invoice',
      from: 'INV/26-27/0001',
      to: 'INV/26-27/0002',
      count: 2,
      cancelled: 0,
    },
    { documentType: 'invoice', from: '25/26', to: '27/26', count: 3, cancelled: 1 },
    { documentType: 'invoice', from: '26099', to: '26100', count: 2, cancelled: 0 },
  ])
})

test('what was written before the shop had GST is no document of its first return', async () => {
  // 18:15 UTC is 23:45 on 9 December in India, whose days the series goes by.
  const { shop, clock, make, send } = testShop('kirana', '2026-12-09T18:15:00Z')
  const business = `PATCH /businesses/${shop.id}`
  await send(business, { registrationType: 'unregistered' })
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId, quantity: '2' }]
  const sellAndTakeBack = async () => {
    const { id: originalInvoiceId } = await make('/invoices', { contactId, lines })
    const { data } = await send<{ lines: { id: string }[] }>(
      `POST /invoices/${originalInvoiceId}/issue`,
      {},
    )
    const back = [{ originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }]
    const note = await make('/credit-notes', { originalInvoiceId, reason: 'Stale', lines: back })
    await make(`/credit-notes/${note.id}/issue`, {})
    const order = await make('/sales-orders', { contactId, lines })
    await make(`/sales-orders/${order.id}/advance`, { amountPaise: 50_00, source: 'CASH' })
  }
  await sellAndTakeBack()
  // Now it is 00:15 on 10 December in India, while the UTC day is still the 9th: a day taken from
  // UTC would put the second round before the registration.
  clock.now += 30 * 60_000
  const gstRegisteredOn = '2026-12-10'
  await send(business, { registrationType: 'regular', gstin: '24AAKFS4821M1ZW', gstRegisteredOn })
  await sellAndTakeBack()
  const told = documentSeries(shop, { from: '2026-12-01', to: '2026-12-31' })
  // The first round took 0001 in each series, so each row starts at 0002 and counts one.
  expect(told.map(({ from, count }) => [from, count])).toEqual([
    ['INV/26-27/0002', 1],
    ['CN/26-27/0002', 1],
    ['RV/26-27/0002', 1],
  ])
})

/*
 * Fills a shop through the API, downloads its lists as CSV and compares the cells with what a
 * person should read. The records build on each other: the refund and the supplier's bill both
 * turn up again in the payments file.
 */
import { expect, test } from 'vitest'
import { savePreferences } from '#server/core/settings/preferences'
import { readSheet } from '#server/core/sheets/readSheet'
import { testShop } from '#server/demo/testShop'

test('a copy of the data holds money both ways, and addresses as people write them', async () => {
  const { app, owner, make, send, shop } = testShop()
  const file = async (entity: string) => {
    const { id } = await make('/data/exports', { entity, format: 'csv' })
    const answer = await app.request(`/api/v1/data/exports/${id}/download`, {
      headers: { Authorization: `Bearer ${owner.token}` },
    })
    // Drops the row of headings, so that what is left is one row for each record.
    return readSheet(new Uint8Array(await answer.arrayBuffer())).slice(1)
  }
  // A sheet that says "No" of such a price adds GST to it in the next shop.
  savePreferences(shop, { priceIncludesTaxDefault: true })
  // Sent as 11800 paise and 1800 basis points, and expected in the file as 118.00 and 18.
  await make('/products', { name: 'Soap', sellingPricePaise: 118_00, defaultGstRateBps: 1800 })
  expect(await file('products')).toEqual([['Soap', '', 'PCS', '118.00', 'Yes', '18']])
  const billingAddress = { line1: '4, Mill Road', city: 'Anand', pincode: '388001' }
  const asha = await make('/contacts', { displayName: 'Asha', billingAddress })
  const paid = await make('/payments', {
    source: 'UPI',
    amountPaise: 500_00,
    contactId: asha.id,
    reference: '4411',
  })
  // Gives back part of the 500.00. The file must keep that sum whole and show the 120.00 in a row
  // of its own.
  const refund = { amountPaise: 120_00, reason: 'Too much' }
  expect((await send(`POST /payments/${paid.id}/refund`, refund)).status).toBe(200)
  // Paying 90.00 of this bill at once is what makes the third row of the payments file.
  await make('/purchases/bills', {
    billDate: '2026-12-22',
    billNumber: 'M-7',
    vendorName: 'Mill',
    paidPaise: 90_00,
    paymentMode: 'CASH',
    lines: [{ description: 'Rice', quantity: '1', unitCostPaise: 100_00, gstRateBps: 0 }],
  })
  await make('/finance/expenses', {
    expenseDate: '2026-12-22',
    category: 'Rent',
    paymentSource: 'UPI',
    vendorName: 'Patel',
    taxablePaise: 100_00,
    gstRateBps: 1800,
  })
  // 18% of 100.00 is 18.00, which makes 118.00; the empty cell is the GSTIN.
  expect(await file('expenses')).toEqual([
    ['2026-12-22', 'Rent', 'Patel', '', '100.00', '18.00', '118.00', 'UPI'],
  ])
  expect(await file('contacts')).toMatchObject([
    expect.arrayContaining(['Asha', '4, Mill Road, Anand 388001']),
  ])
  expect(await file('payments')).toEqual([
    ['2026-12-22', 'Asha', '500.00', '', 'UPI', '4411', '', expect.anything()],
    ['2026-12-22', 'Asha', '', '120.00', 'UPI', '', '', 'REFUND'],
    ['2026-12-22', 'Mill', '', '90.00', 'CASH', '', 'M-7', 'PAID'],
  ])
})

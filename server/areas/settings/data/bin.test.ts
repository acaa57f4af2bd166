/*
 * Checks the recycle bin and the check of the books through a shop's routes. The first test moves
 * the clock and runs the clockwork to see when deleted records leave the list and when they are
 * erased; the others cover who may see and bring back what, and which faults in the books are
 * counted.
 */
import { expect, test } from 'vitest'
import { products } from '#server/core/items/items'
import { testShop } from '#server/demo/testShop'
import { runClockwork } from '#server/frame/clockwork'
import { AREAS } from '../../table'

const soap = {
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 100_00,
  defaultGstRateBps: 500,
}

test('what a bill uses stays in the bin; the rest leaves after 30 days and is erased after 60', async () => {
  const { shop, make, clock, join, database } = testShop('kirana', '2026-12-20T06:00:00Z')
  const asha = await make('/contacts', { displayName: 'Asha' })
  const ravi = await make('/contacts', { displayName: 'Ravi' })
  const [sold, spare] = [await make('/products', soap), await make('/products', soap)]
  const group = await make('/contact-groups', { name: 'Wholesale' })
  const list = await make('/price-lists', { name: 'Diwali' })
  const lines = [{ productId: sold.id, quantity: '1' }]
  // The bill stays a draft; being named in one is already enough to hold the customer and the
  // item.
  await make('/invoices', { contactId: asha.id, invoiceDate: '2026-12-20T06:00:00Z', lines })
  // Joins anew for each request, because sessions would not last through the weeks that the clock
  // skips.
  const owner = () => join(shop).send
  for (const path of [
    `contacts/${asha.id}`,
    `contacts/${ravi.id}`,
    `products/${sold.id}`,
    `products/${spare.id}`,
    `contact-groups/${group.id}`,
    `price-lists/${list.id}`,
  ]) {
    expect((await owner()(`DELETE /${path}`)).status).toBe(200)
    // Deleting twice must not list a record twice: the sorted ids compared below would show it.
    await owner()(`DELETE /${path}`)
  }
  const at = async (time: string) => {
    clock.now = Date.parse(time)
    runClockwork(database, AREAS)
    const { data } = await owner()<{ data: { id: string }[] }>('GET /data/recycle-bin')
    return data.data.map(({ id }) => id).sort()
  }
  const [kept, all] = [
    [asha.id, sold.id, list.id],
    [asha.id, sold.id, list.id, ravi.id, spare.id, group.id],
  ]
  // The records were deleted on 20 December at 06:00, so 30 days end on 19 January at 06:00. One
  // minute before, the whole list is there; at the exact time the unused contact, item and group
  // are gone from it.
  expect(await at('2027-01-19T05:59:00Z')).toEqual(all.sort())
  expect(await at('2027-01-19T06:00:00Z')).toEqual(kept.sort())

  // A phone brought it back on the last day, and had no connection until now.
  clock.now = Date.parse('2027-02-17T06:00:00Z')
  // Day 59: the contact has left the bin's list but is not yet erased, so it can still be
  // restored. A day later the 60 days are over and the spare item is erased, while the restored
  // contact stays.
  expect((await owner()(`POST /contacts/${ravi.id}/restore`, {})).status).toBe(200)
  await at('2027-02-18T06:00:00Z')
  const left = products(shop).list()
  expect(left.map(({ id }) => id)).toEqual([sold.id])
  expect((await owner()(`GET /contacts/${ravi.id}`)).data).toMatchObject({ isActive: true })
})

test('each sees what they may, and only who may delete brings back', async () => {
  const { shop, make, send, join } = testShop()
  const asha = await make('/contacts', { displayName: 'Asha' })
  const item = await make('/products', soap)
  await send(`DELETE /contacts/${asha.id}`)
  await send(`DELETE /products/${item.id}`)
  const captain = join(shop, 'captain')
  const { data } = await captain.send<{ data: object[] }>('GET /data/recycle-bin')
  // The captain sees the deleted item but not the deleted contact, and is refused when restoring
  // that contact by its id.
  expect(data.data).toMatchObject([{ entity: 'products', label: 'Soap' }])
  const back = `POST /data/recycle-bin/contacts/${asha.id}/restore`
  expect((await captain.send(back, {})).status).toBe(403)
  expect((await send(back, {})).status).toBe(200)
  // A kind of record that the bin does not handle is answered as not found.
  expect((await send('POST /data/recycle-bin/invoices/x/restore', {})).status).toBe(404)
})

test('the checks find what is amiss in the books, and nothing in good ones', async () => {
  const { make, send, shop } = testShop()
  // Turns the findings into counts by check. A check that found nothing is absent, so good books
  // give an almost empty object.
  const findings = async () => {
    const { data } = await send<{ findings: { check: string; count: number }[] }>(
      'GET /data/verify',
    )
    return Object.fromEntries(data.findings.map(({ check, count }) => [check, count]))
  }
  const asha = await make('/contacts', { displayName: 'Asha', gstin: '24AAACC4175D1Z4' })
  const cola = await make('/products', { ...soap, name: 'Cola', defaultCessBps: 1200 })
  // Cess, reverse charge and tax collected at source each alter how a total is made up, and the
  // odd amounts force rounding. None of these may be taken for a bill that does not add up.
  for (const more of [{}, { reverseCharge: true }, { tcsRateBps: 100, tcsSection: '206C' }]) {
    const bill = await make('/invoices', {
      contactId: asha.id,
      invoiceDate: '2026-12-22T06:00:00Z',
      ...more,
      lines: [{ productId: cola.id, quantity: '3', unitPricePaise: 33_33 }],
      additionalCharges: [{ name: 'Packing', amountPaise: 10_01, gstRateBps: 1800 }],
    })
    expect((await send(`POST /invoices/${bill.id}/issue`, {})).status).toBe(200)
  }
  // Three bills sold nine pieces with none in stock. That is one finding, as items are counted and
  // not bills.
  expect(await findings()).toEqual({ stockBelowZero: 1 })

  const [bill] = shop.records<{ totalPaise: number }>('invoice').list()
  // Writes the total straight to the record, since a bill made through the routes would add up.
  shop.records<{ totalPaise: number }>('invoice').change(bill!.id, { totalPaise: 1 })
  // An HSN code of two digits counts as none. The barcode shared with the next item is one
  // finding, not two.
  await make('/products', { ...soap, hsnCode: '34', barcode: '1' })
  await make('/products', { ...soap, barcode: '1', defaultGstRateBps: null })
  await make('/purchases/bills', {
    billDate: '2026-12-22',
    vendorName: 'Mill',
    lines: [{ description: 'Rice', quantity: '1', unitCostPaise: 100_00, gstRateBps: 500 }],
  })
  expect(await findings()).toMatchObject({
    billsNotAddingUp: 1,
    itemsWithoutHsn: 1,
    itemsWithoutRate: 1,
    barcodesTwice: 1,
    suppliersWithoutGstin: 1,
  })
})

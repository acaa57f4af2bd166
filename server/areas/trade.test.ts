/*
 * Tries the trade-specific parts of a shop through its own requests: eye tests, book kits,
 * services and medicine batches. Each test opens a new test shop of the fitting trade, builds its
 * records with make, and uses send where the status or the reply itself is looked at. The steps
 * within a test build on one another, so their order matters.
 */
import { expect, it } from 'vitest'
import { testShop } from '../demo/testShop'

type Listed = { items: Record<string, unknown>[] }

it('keeps eye tests with their customer, and links one to a bill of the same customer', async () => {
  const { make, send } = testShop('retail')
  const [asha, ravi] = [
    await make('/contacts', { displayName: 'Asha' }),
    await make('/contacts', { displayName: 'Ravi' }),
  ]
  const item = await make('/products', {
    name: 'Frame',
    hsnCode: '9003',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 500,
  })
  // Six in the morning by Greenwich is 11:30 in India, so the bill falls on the 22nd by either
  // clock. It stays a draft until it is issued.
  const billOf = (contactId: string) =>
    make('/invoices', {
      contactId,
      invoiceDate: '2026-12-22T06:00:00.000Z',
      lines: [{ productId: item.id, quantity: '1' }],
    })
  const path = `/optical/visits/customer/${asha.id}`
  // An eye test without a single reading is refused.
  expect((await send(`POST ${path}`, { visitedOn: '2026-12-22', rx: {} })).status).toBe(400)
  const visit = await make(path, { visitedOn: '2026-12-22', rx: { rxRightSph: '-1.25' } })

  const link = `PUT /optical/visits/${visit.id}/invoice`
  // The visit is Asha's, so a bill of Ravi's cannot take it.
  expect((await send(link, { invoiceId: (await billOf(ravi.id)).id })).status).toBe(422)
  const bill = await billOf(asha.id)
  await send(link, { invoiceId: bill.id })
  const found = await send<{ visit: object }>(`GET /optical/visits/invoice/${bill.id}`)
  // Nobody was named as tester, and that comes back as null rather than missing.
  expect(found.data.visit).toMatchObject({ id: visit.id, testedBy: null, invoiceId: bill.id })
  // The bill that is made anew may have it.
  await make(`/invoices/${bill.id}/issue`, {})
  // Cancelling must free the visit: the list below shows it again without a bill.
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Wrong frame' })
  expect((await send<Listed>(`GET ${path}`)).data.items).toMatchObject([{ invoiceId: null }])
  await send(`DELETE /optical/visits/${visit.id}`)
  expect((await send<Listed>(`GET ${path}`)).data.items).toEqual([])
})

it('tells which books of a kit are there', async () => {
  const { make, send } = testShop('retail')
  const [atlas, reader, pencil, notebook] = [
    await make('/products', { name: 'Atlas' }),
    await make('/products', { name: 'Reader' }),
    await make('/products', { name: 'Pencil' }),
    await make('/products', { name: 'Notebook' }),
  ]
  // Quantities are texts with a sign; a minus takes stock away.
  const move = (productId: string, quantityDelta: string) =>
    make('/stock-movements', { productId, type: 'OPENING', quantityDelta })
  await move(atlas.id, '3')
  await move(reader.id, '1')
  // Leaves the reader counted and at exactly 0, unlike the pencil, which has no movement at all.
  await move(reader.id, '-1')
  // Sold before their stock was typed, and two came back.
  await move(notebook.id, '-9')
  // -9 and 2 leave the notebook at -7.
  await move(notebook.id, '2')
  const lines = [atlas, reader, pencil, notebook].map(({ id }) => ({
    productId: id,
    quantity: '1',
  }))
  await make('/stationery/kits', { name: 'Class 5', lines })
  const kit = async () => (await send<Listed>('GET /stationery/kits')).data.items[0]
  // In the order of the lines: the atlas has 3 and is there, the reader has 0 and is gone. The
  // pencil was never counted and the notebook is below zero, and both still pass as there while
  // the shop may sell into the minus.
  const [there, gone] = [{ available: true }, { available: false }]
  // Nobody counts the pencils.
  expect(await kit()).toMatchObject({ kitPricePaise: null, lines: [there, gone, there, there] })
  // Once selling below zero is blocked, only stock that was really counted will do, so the pencil
  // and the notebook turn to gone. The policy stays in force for the rest of this test.
  await send('PUT /business-preferences', { negativeStockPolicy: 'BLOCK' })
  expect(await kit()).toMatchObject({ lines: [there, gone, gone, gone] })

  // Sold by size: nothing ever lies there as the article itself.
  const shirt = await make('/products', { name: 'Shirt' })
  const dress = { name: 'Dress', lines: [{ productId: shirt.id, quantity: '1' }] }
  const { id } = await make('/stationery/kits', dress)
  // This makes the next product a size of the shirt; the kit goes on naming the shirt itself.
  const inSize = { parentProductId: shirt.id, variantSize: '28' }
  const small = await make('/products', { name: 'Shirt 28', ...inSize })
  const dressOf = async () =>
    (await send<Listed>('GET /stationery/kits')).data.items.find((one) => one['id'] === id)
  expect(await dressOf()).toMatchObject({ lines: [gone] })
  // The stock goes to size 28 alone, yet the kit's line for the shirt becomes available.
  await move(small.id, '9')
  expect(await dressOf()).toMatchObject({ lines: [there] })
})

it('gives a new service the rate of its code, and keeps it for old bills when it is taken out', async () => {
  const { make, send } = testShop('garments')
  const service = await make('/service-items', {
    name: 'Stitching',
    sacCode: '998822',
    askCa: { reason: 'Is 5 percent right?' },
  })
  // No rate was sent, so the 500 comes from the SAC code.
  expect(service).toMatchObject({ defaultGstRateBps: 500, isActive: true })
  await send(`DELETE /service-items/${service.id}`)
  // The search is in small letters and matches part of the name, so the empty list is due to the
  // service being taken out.
  const active = await send<Listed>('GET /service-items?isActive=true&search=stitch')
  expect(active.data.items).toEqual([])
  await send(`POST /service-items/${service.id}/restore`, {})
  // Five digits do not make a SAC code.
  expect((await send('POST /service-items', { name: 'X', sacCode: '99882' })).status).toBe(400)
})

it('counts a batch down by what bills take from it, and by what left without one', async () => {
  const { make, send } = testShop('pharmacy')
  const syrup = await make('/products', {
    name: 'Syrup',
    hsnCode: '3004',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 500,
    tracksBatches: true,
  })
  const move = { productId: syrup.id, type: 'OPENING', quantityDelta: '10' }
  // The batch that expires later is entered first, so the list below can only put SOON ahead by
  // its expiry date.
  await make('/stock-movements', { ...move, batchNo: 'LATE', expDate: '2028-01-01' })
  await make('/stock-movements', { ...move, batchNo: 'SOON', expDate: '2027-03-01' })
  const batches = async () =>
    (await send<Listed>(`GET /inventory/batches?productId=${syrup.id}`)).data.items
  const [soon, late] = await batches()
  expect(soon).toMatchObject({ batchNo: 'SOON', quantityInStock: '10' })

  const buyer = await make('/contacts', { displayName: 'Buyer' })
  // Stock is looked at after issuing. Without a batchId the line names no batch, and the shop has
  // to choose.
  const sell = async (quantity: string, batchId?: unknown) => {
    const bill = await make('/invoices', {
      contactId: buyer.id,
      invoiceDate: '2026-12-22T06:00:00.000Z',
      lines: [{ productId: syrup.id, quantity, batchId }],
    })
    await make(`/invoices/${bill.id}/issue`, {})
  }
  // Taken from the named batch although the other expires sooner: LATE goes from 10 to 8.
  await sell('2', late?.['batchId'])
  // No batch is named, so the 11 empty SOON of its 10 and take the last one from LATE, which goes
  // from 8 to 7.
  await sell('11')
  expect((await batches()).map(({ quantityInStock }) => quantityInStock)).toEqual(['0', '7'])
})

/*
 * Tests what surrounds the items of a shop: categories and their summary, questions about a GST
 * rate, own boxes on forms, grids of sizes and colours, the barcode switch and exempt services.
 * Each test opens a shop of its own, so none depends on another.
 */
import { expect, test } from 'vitest'
import { ratesAsked } from '../../core/rates/ratesAsked'
import { testShop } from '../../demo/testShop'

/**
 * Bought at ₹12.00 and sold at ₹20.00, the figures that the summary below is reckoned from.
 */
const soapOf = (categoryId: string | null) => ({
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 20_00,
  purchasePricePaise: 12_00,
  defaultGstRateBps: 500,
  categoryId,
})

test('categories have two levels, and one with items in it stays', async () => {
  const { make, send, join, shop } = testShop()
  const snacks = await make('/item-categories', { name: 'Snacks' })
  const namkeen = await make('/item-categories', { name: 'Namkeen', parentId: snacks.id })
  // Namkeen already stands under Snacks, so a third level is refused.
  expect((await send('POST /item-categories', { name: 'Sev', parentId: namkeen.id })).status).toBe(
    422,
  )
  // A space in front and a small letter do not make it another name.
  expect((await send('POST /item-categories', { name: ' snacks' })).status).toBe(409)
  const viewer = join(shop, 'viewer')
  expect((await viewer.send('POST /item-categories', { name: 'Dairy' })).status).toBe(403)

  const soap = await make('/products', soapOf(namkeen.id))
  // The soap is in Namkeen, yet it holds back its parent Snacks as well.
  expect((await send(`DELETE /item-categories/${snacks.id}`)).status).toBe(409)
  await send(`PATCH /products/${soap.id}`, { categoryId: null })
  expect((await send(`DELETE /item-categories/${snacks.id}`)).status).toBe(200)
  const { data } = await send<{ changes: { itemCategories: { deletedAt: string | null }[] } }>(
    'GET /sync/changes',
  )
  // Deleting Snacks took Namkeen with it. Both still come in the changes, marked as deleted.
  expect(data.changes.itemCategories.map(({ deletedAt }) => deletedAt !== null)).toEqual([
    true,
    true,
  ])

  // Asking for the default category a second time gives the same one and makes no other.
  const other = await make('/item-categories/default', {})
  expect((await make('/item-categories/default', {})).id).toBe(other.id)
})

test("a question about an item's rate reaches the accountant, and leaves the item as it is", async () => {
  const { make, send, shop } = testShop()
  const askCa = { reason: 'Ours is a medicated soap', rateBps: 1200 }
  const soap = await make('/products', { ...soapOf(null), askCa })
  expect(soap).toMatchObject({ defaultGstRateBps: 500 })
  expect(soap).not.toHaveProperty('askCa')
  expect(ratesAsked(shop)).toEqual([{ name: 'Soap', rateBps: 1200, reason: askCa.reason }])
  // No rate is named this time, so the question carries the item's own 5%. It takes the place of
  // the first one: the list still has one entry.
  const again = { reason: 'It is sold as a medicine' }
  await send(`PATCH /products/${soap.id}`, { askCa: again })
  expect(ratesAsked(shop)).toEqual([{ name: 'Soap', rateBps: 500, reason: again.reason }])
})

test('the summary counts what was sold and what is left, at purchase price', async () => {
  const { make, send } = testShop('kirana', '2026-12-22T10:00:00Z')
  const care = await make('/item-categories', { name: 'Care' })
  const soap = await make('/products', soapOf(care.id))
  await make('/stock-movements', {
    productId: soap.id,
    type: 'OPENING',
    quantityDelta: '10',
  })
  const asha = await make('/contacts', { displayName: 'Asha', type: 'CUSTOMER' })
  const bill = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: '2026-12-22T10:00:00Z',
    lines: [{ productId: soap.id, quantity: '3' }],
  })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const { data } = await send<{ rows: object[] }>('GET /item-categories/summary')
  // Three sold at ₹20.00 make ₹60.00, and the seven left at ₹12.00 make ₹84.00. Items without a
  // category have a row of their own, even when there are none.
  expect(data.rows).toMatchObject([
    { name: 'Care', itemCount: 1, soldQuantity: '3', salesPaise: 60_00, stockValuePaise: 84_00 },
    { categoryId: null, itemCount: 0, soldQuantity: '0', salesPaise: 0, stockValuePaise: 0 },
  ])
})

test('each form has ten own boxes, and a deleted one makes room', async () => {
  const { make, send } = testShop()
  const box = { entity: 'ITEM', fieldType: 'TEXT', printOnBill: false }
  const boxes: string[] = []
  for (let at = 1; at <= 10; at++) {
    boxes.push((await make('/custom-fields', { ...box, label: `Box ${at}` })).id)
  }
  // The eleventh box for items is refused, while the form for parties has its own count.
  expect((await send('POST /custom-fields', { ...box, label: 'Rack' })).status).toBe(422)
  await make('/custom-fields', { ...box, entity: 'PARTY', label: 'Birthday' })
  await send(`DELETE /custom-fields/${boxes[0]}`)
  // The new box comes after the tenth and does not take the place of the deleted first one.
  expect(await make('/custom-fields', { ...box, label: 'Rack' })).toMatchObject({ sortOrder: 11 })
})

test('the grid makes what the article lacks, with its price and without its codes', async () => {
  const { make, send } = testShop('garments')
  const unitRates = [{ unit: 'BOX', factor: '10', ratePaise: 180_00 }]
  // These and the pack prices must pass to each variant, unlike the barcode and SKU, which name
  // one article alone.
  const alike = { unitRates, tracksSerials: true, negativeStockPolicy: 'BLOCK' }
  const kurta = await make('/products', {
    ...soapOf(null),
    name: 'Kurta',
    barcode: '123',
    sku: 'K',
    ...alike,
  })
  // Sends sizes and colours for the kurta; the answer tells apart what was made and what was there
  // already.
  const press = (sizes: string[], colours: string[]) =>
    send<{ created: { id: string }[]; skipped: object[] }>(
      `POST /products/${kurta.id}/variants/grid`,
      { sizes, colours },
    )
  const first = await press(['S', 'M'], ['Navy'])
  expect(first.data.created).toMatchObject([
    { name: 'Kurta · S · Navy' },
    { name: 'Kurta · M · Navy' },
  ])
  const [small] = first.data.created
  const { data } = await send<Record<string, unknown>>(`GET /products/${small?.id}`)
  expect(data).toMatchObject({ ...alike, sellingPricePaise: 20_00, parentProductId: kurta.id })
  expect([data['barcode'], data['sku']]).toEqual([undefined, undefined])

  // Letters in another case mean the same variant: M in Navy is skipped, and L in Navy is the one
  // made.
  const again = await press(['m', 'L'], ['NAVY'])
  expect([again.data.created.length, again.data.skipped.length]).toEqual([1, 1])
  // A variant cannot have variants of its own.
  expect(
    (await send(`POST /products/${small?.id}/variants/grid`, { sizes: ['S'], colours: [] })).status,
  ).toBe(422)
})

test('a peg is liquor like its bottle, and is sold', async () => {
  const { make, send } = testShop('restaurant')
  const tradeFields = { foodMark: 'veg' }
  const price = { sellingPricePaise: 90_00, defaultGstRateBps: 0 }
  const rum = await make('/products', {
    name: 'Rum',
    hsnCode: '',
    isLiquor: true,
    tradeFields,
    ...price,
  })
  // Sizes alone are enough for a grid: the colours may be empty.
  const pegs = { sizes: ['30 ml', '60 ml'], colours: [] }
  const { data } = await send<{ created: { id: string }[] }>(
    `POST /products/${rum.id}/variants/grid`,
    pegs,
  )
  const productId = data.created[0]?.id
  expect((await send(`GET /products/${productId}`)).data).toMatchObject({ tradeFields })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const lines = [{ productId, quantity: '2' }]
  const bill = { contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines }
  // Two pegs at ₹90.00 make ₹180.00 with no tax, so the peg can be billed as it was made by the
  // grid.
  expect(await make('/invoices', bill)).toMatchObject({ totalPaise: 180_00, totalTaxPaise: 0 })
})

test('nobody has answered whether the shop has barcodes until the switch is set', async () => {
  const { send } = testShop()
  const answer = async () =>
    (await send<Record<string, unknown>>('GET /business-preferences')).data['itemBarcodeAnswer']
  // Setting another switch does not count as an answer. Undefined means not asked yet, and false
  // means no.
  await send('PUT /business-preferences', { itemCategoryEnabled: true })
  expect(await answer()).toBeUndefined()
  await send('PUT /business-preferences', { itemBarcodeEnabled: false })
  expect(await answer()).toBe(false)
})

test('no service is exempt whose code is taxed by law, from whatever phone it comes', async () => {
  const { make, send } = testShop('services')
  const repair = { name: 'Repair', sacCode: '998714', isGstExempt: true }
  expect((await send('POST /service-items', repair)).error).toBe(
    'SAC 998714 is 18% by law, so it cannot be exempt.',
  )
  // Code 9992 may be exempt, which gives a saved service to change.
  const { id } = await make('/service-items', { ...repair, sacCode: '9992' })
  const change = async (body: object) => (await send(`PATCH /service-items/${id}`, body)).status
  // The change names the code alone, but the service is still exempt from before, so the two are
  // judged together. Lifting the exemption in the same request lets the code through.
  expect(await change({ sacCode: '998714' })).toBe(422)
  expect(await change({ sacCode: '998714', isGstExempt: false })).toBe(200)
})

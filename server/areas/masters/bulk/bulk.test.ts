/*
 * Tests changing many items at once, through the bulk edit and the price sheet. An edit without
 * confirm reports what would change and saves nothing, so several checks in a row start from the
 * same item. The tests cover new prices and their notes, GST rates that follow the code, and
 * fields that are kept in different places.
 */
import { expect, test } from 'vitest'
import { testShop } from '#server/demo/testShop'

interface Result {
  confirmed: boolean
  summary: object
  rows: { status: string; before: object; after: object; notes: string[]; error: string | null }[]
}

/**
 * Adds three helpers to a fresh shop. An item has a sale price of ₹240.00 and 5% GST unless the
 * test says otherwise.
 */
function open() {
  const server = testShop()
  const { make, send } = server
  const item = (name: string, more: object = {}) =>
    make('/products', {
      name,
      hsnCode: '3401',
      sellingPricePaise: 240_00,
      defaultGstRateBps: 500,
      ...more,
    })
  // Without confirm this is a check. The row is the first one of the answer, and undefined when
  // the whole request was refused.
  const edit = async (ids: string[], changes: object, confirm = false, key?: string) => {
    const sent = { productIds: ids, changes, confirm }
    const headers: Record<string, string> = key ? { 'Idempotency-Key': key } : {}
    const answer = await send<Result>('POST /products/bulk-edit', sent, headers)
    return { ...answer, row: answer.data?.rows?.[0] }
  }
  const read = async (id: string) => (await send(`GET /products/${id}`)).data
  return { ...server, item, edit, read }
}

test('a check changes nothing, and a save that is sent again changes nothing again', async () => {
  const { item, edit, read } = open()
  const [soap, gone] = [await item('Soap'), await item('No price', { sellingPricePaise: null })]
  // −1250 is 12.5% off: 240.00 × 8,750 / 10,000 = 210.00.
  const cut = { sellingPriceChangeBps: -1250 }
  // An id that no item has is reported like a deleted item, and does not stop the rest. The two
  // errors keep the order in which they were sent.
  const checked = await edit([soap.id, gone.id, 'unknown'], cut)
  expect(checked.data).toMatchObject({
    confirmed: false,
    summary: { ok: 1, unchanged: 0, error: 2 },
    // What wants a look stands first.
    rows: [
      { name: 'No price', error: 'It has no sale price to change.' },
      { error: 'This item was deleted.' },
      { before: { sellingPricePaise: 240_00 }, after: { sellingPricePaise: 210_00 } },
    ],
  })
  expect(await read(soap.id)).toMatchObject({ sellingPricePaise: 240_00 })
  // Both presses carry one key. Were the second carried out as well, the price would fall from
  // 210.00 to 183.75.
  for (let press = 0; press < 2; press++) {
    expect((await edit([soap.id], cut, true, 'one press')).data).toMatchObject({
      confirmed: true,
      summary: { ok: 1 },
      rows: [{ after: { sellingPricePaise: 210_00 } }],
    })
  }
  expect(await read(soap.id)).toMatchObject({ sellingPricePaise: 210_00 })
  // The price is already 210.00, so there is nothing to change.
  expect((await edit([soap.id], { sellingPricePaise: 210_00 })).row).toMatchObject({
    status: 'unchanged',
    after: {},
  })
})

test('a new price says what it does to the MRP and to packs', async () => {
  const { item, edit } = open()
  const box = { unit: 'BOX', factor: '100', ratePaise: 20_000_00 }
  const bolt = await item('Bolt', { unit: 'PCS', mrpPaise: 300_00, unitRates: [box] })
  const notes = async (percent: number) =>
    (await edit([bolt.id], { sellingPriceChangeBps: percent * 100 })).row?.notes
  // ₹285.60 and 5 % GST come to 299.88, ₹288.00 to 302.40.
  const stays = 'The price of a BOX stays ₹20,000.00.'
  expect(await notes(19)).toEqual([stays])
  expect(await notes(20)).toEqual(['Buyers would pay more than the MRP of ₹300.00.', stays])
  // The purchase price is nothing a buyer pays, so neither the MRP nor the pack is mentioned.
  expect((await edit([bolt.id], { purchasePricePaise: 1 })).row?.notes).toEqual([])
})

test('a GST rate that does not fit the code is set right, and said', async () => {
  const { item, edit } = open()
  const soap = await item('Soap')
  const rice = await item('Rice', { hsnCode: '1006', gstVariant: 'packed' })
  const flat = await item('Flat', { hsnCode: '995411', gstVariant: 'promoter_other' })
  const shop = await item('Shop', { hsnCode: '995412', gstVariant: 'promoter_commercial' })
  const tea = await item('Tea', { hsnCode: '0902' })
  const papad = await item('Papad', { hsnCode: '19059040', defaultGstRateBps: 0 })
  const tyre = { hsnCode: '401110' }
  // The note lists the lawful rates of the code, then the rate that the item ends up with.
  const several = (percent: number) =>
    `HSN 3401 has goods at 5% / 18%. See that ${percent}% fits this item.`
  for (const [id, changes, after, notes] of [
    [tea.id, { defaultGstRateBps: 4000 }, {}, ['GST is 5% for HSN 0902, so the item gets that.']],
    // Washing soap has the other rate.
    [soap.id, { defaultGstRateBps: 1800 }, { defaultGstRateBps: 1800 }, [several(18)]],
    [soap.id, { defaultGstRateBps: 4000 }, {}, [several(5)]],
    [soap.id, { defaultGstRateBps: 500 }, {}, []],
    [rice.id, { defaultGstRateBps: 0 }, { defaultGstRateBps: 0, gstVariant: 'loose' }, []],
    // Two answers have 18 %: whoever names no answer means other construction, not the one without the land.
    [flat.id, { defaultGstRateBps: 1800 }, { gstVariant: 'default' }, []],
    // The same code with fewer digits: what is free of GST stays so.
    [
      papad.id,
      { hsnCode: '1905' },
      { hsnCode: '1905' },
      ['HSN 1905 has goods at 5% / 0%. See that 0% fits this item.'],
    ],
    // The answer for rice says nothing of soap.
    [rice.id, { hsnCode: '3401' }, { hsnCode: '3401', gstVariant: null }, [several(5)]],
  ] as const) {
    // Nothing is confirmed here, so each of the three rows for soap starts from 5%, and both rows
    // for rice start from the packed answer.
    expect((await edit([id], changes)).row).toMatchObject({ after, notes, error: null })
  }
  // The answer that the item has also stands for 18%, so it is kept and not replaced by the
  // default one.
  const { row: same } = await edit([shop.id], { defaultGstRateBps: 1800 })
  expect(same?.after).not.toHaveProperty('gstVariant')
  // None of the answers for this code has 3%, and the item's name does not settle it either, so
  // the row fails instead of getting a guess.
  expect((await edit([soap.id], { ...tyre, defaultGstRateBps: 300 })).row).toMatchObject({
    status: 'error',
    error: 'HSN 401110 has more than one GST rate. Answer its question on the item.',
  })
})

test('whatever else is asked for goes to the items that it fits', async () => {
  const { item, edit, read, send, join, shop } = open()
  const [ring, chain] = [
    await item('Ring', { tradeFields: { grossWt: '5', huid: 'AB12CD' }, barcode: '8900000000011' }),
    await item('Chain'),
  ]
  // These go to three places: purity among the trade fields, the reorder level with the stock, the
  // other two on the item itself.
  const changes = { purity: '22K', reorderLevel: '5', notForSale: true, generateBarcode: true }
  await edit([ring.id, chain.id], changes, true)
  // The ring had a barcode, so it gets no new one. Purity joins its weight and HUID and does not
  // replace them.
  expect(await read(ring.id)).toMatchObject({
    barcode: '8900000000011',
    notForSale: true,
    tradeFields: { grossWt: '5', huid: 'AB12CD', purity: '22K' },
  })
  expect((await read(chain.id))['barcode']).toMatch(/^2\d{12}$/)
  const stock = await send(`GET /inventory-items/by-product/${chain.id}`)
  expect(stock.data).toMatchObject({ reorderLevel: '5' })

  // A HUID belongs to one piece, so giving it to two items refuses the request as a whole.
  expect((await edit([ring.id, chain.id], { huid: 'AB12CE' })).status).toBe(422)
  expect((await edit([ring.id], { sellingPricePaise: 1, sellingPriceChangeBps: 1 })).status).toBe(
    400,
  )
  // A name is not among the fields that can be changed in bulk. It is refused, not passed over.
  expect((await edit([ring.id], { name: 'Another' })).status).toBe(400)
  const sheet = { rows: [{ productId: ring.id, sellingPricePaise: 250_00 }], confirm: true }
  // The same sheet goes through on the next line for the owner of the session, so it is the role
  // that is refused here.
  expect((await join(shop, 'viewer').send('POST /products/price-sheet', sheet)).status).toBe(403)
  await send('POST /products/price-sheet', sheet)
  expect(await read(ring.id)).toMatchObject({ sellingPricePaise: 250_00 })
})

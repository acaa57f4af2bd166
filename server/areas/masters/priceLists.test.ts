/*
 * Sets up a demo shop for each test and asks its routes what goods cost by a price list, then
 * compares the answers in paise. All tests start from open, whose helpers share one shop, one
 * customer and one list named Wholesale, so a price that is put on the list holds for the bills
 * made next. Most checks go through billed, which takes a sale from preview to issued bill and
 * gives both taxable amounts. Items cost 200 paise unless a test says otherwise, which is the
 * figure to reckon from.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

interface Priced {
  taxableAmountPaise: number
}

async function open() {
  const server = testShop()
  const { make, send } = server
  const item = async (name: string, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '4817',
        sellingPricePaise: 200,
        defaultGstRateBps: 1800,
        ...more,
      })
    ).id
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const list = (await make('/price-lists', { name: 'Wholesale' })).id
  // Quantities travel as text, so that half a piece can be asked for. Without a unit the quantity
  // counts in single pieces.
  const bill = (productId: string, quantity: string, unit?: string) => ({
    contactId,
    priceListId: list,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [{ productId, quantity, unit }],
  })
  /** What a quantity costs on a preview, and on the bill that is made of it. */
  const billed = async (...sold: Parameters<typeof bill>) => {
    // The preview is asked first and nothing is kept of it. The same body then makes the invoice,
    // whose amount is read from the answer to its issue. A pair of equal numbers therefore says
    // that both ways of reckoning agree.
    const preview = await send<{ totals: Priced }>('POST /invoices/preview', bill(...sold))
    const { id } = await make('/invoices', bill(...sold))
    const made = await send<Priced>(`POST /invoices/${id}/issue`, {})
    return [preview.data.totals, made.data].map(({ taxableAmountPaise }) => taxableAmountPaise)
  }
  // The answer is handed back unchecked, because one test wants to see a refusal here.
  const price = (productId: string, minQuantity: number, pricePaise: number) =>
    send(`POST /price-lists/${list}/items`, { items: [{ productId, minQuantity, pricePaise }] })
  return { ...server, item, list, bill, billed, price }
}

test('a quantity costs the same when it is asked for, on the preview and on the bill', async () => {
  const { send, item, list, billed, price } = await open()
  const copy = await item('Copy A4')
  for (const [from, paise] of [
    [1, 180],
    [51, 135],
    [251, 95],
  ] as const) {
    await price(copy, from, paise)
  }
  // Both sides of each step: 50 × 180 is 9,000 and 51 × 135 is 6,885. The slab reached sets the
  // price of the whole quantity, not just of the pages above the step, so 51 pages cost less than
  // 50.
  for (const [pages, paise] of [
    [50, 90_00],
    [51, 68_85],
    [250, 337_50],
    [251, 238_45],
  ] as const) {
    const quote = await send(
      `GET /price-lists/${list}/slab-quote?quantity=${pages}&productId=${copy}`,
    )
    expect(quote.data).toMatchObject({ quantity: pages, amountPaise: paise })
    expect(await billed(copy, String(pages))).toEqual([paise, paise])
  }
  // A price from 1 is for every sale, that of loose goods, too.
  expect(await billed(copy, '0.5')).toEqual([90, 90])

  // Below the first slab the item's own price holds, whatever the rate card takes off others.
  const bound = await item('Binding')
  await price(bound, 10, 150)
  await send(`PUT /price-lists/${list}/rate-card`, { defaultOffBps: 1000, brandOffs: [] })
  // The only slab starts at 10, so 9 pieces have none and the quote is null. The bill falls back
  // to 9 × 200 = 1,800; with the 10% of the rate card taken off it would be 1,620.
  const few = await send(`GET /price-lists/${list}/slab-quote?quantity=9&productId=${bound}`)
  expect(few.data).toMatchObject({ slab: null, amountPaise: null })
  expect(await billed(bound, '9')).toEqual([18_00, 18_00])

  // An article on the list is the price of its sizes, but for one that has its own there.
  const kurta = await item('Kurta', { sellingPricePaise: 500_00 })
  // Each size has a price of its own, 50,000 paise, so that a bill for 40,000 can come from
  // nowhere but the list.
  const size = (variantSize: string) =>
    item(`Kurta ${variantSize}`, { parentProductId: kurta, variantSize, sellingPricePaise: 500_00 })
  const [medium, large] = [await size('M'), await size('L')]
  // Medium has no row and takes that of its parent. Large has a row, which wins although it is the
  // dearer one.
  await price(kurta, 1, 400_00)
  await price(large, 1, 420_00)
  expect([await billed(medium, '1'), await billed(large, '1')]).toEqual([
    [400_00, 400_00],
    [420_00, 420_00],
  ])
})

test('a box costs its pieces by the list, or its own price where that is lower', async () => {
  const { item, billed, price } = await open()
  const box = (factor: number, ratePaise: number) => ({
    unitRates: [{ unit: 'BOX', factor, ratePaise }],
  })
  const soap = await item('Soap', { sellingPricePaise: 62_00, ...box(24, 1400_00) })
  await price(soap, 24, 55_00)
  // One box counts as 24 pieces and so reaches the slab from 24: 24 × 5,500 is 132,000, below the
  // 140,000 of the box itself.
  expect(await billed(soap, '1', 'BOX')).toEqual([1320_00, 1320_00])
  // One piece short of the slab, so the item's own 6,200 holds for each.
  expect(await billed(soap, '23')).toEqual([23 * 62_00, 23 * 62_00])
  const dear = await item('Soap bar', { sellingPricePaise: 62_00, ...box(24, 1400_00) })
  await price(dear, 1, 60_00)
  // By the list, 48 pieces at 6,000 are 288,000. Two boxes at their own price are 280,000, which
  // is lower and wins.
  expect(await billed(dear, '2', 'BOX')).toEqual([2800_00, 2800_00])
  // ₹1,500 with GST in it are ₹1,271.20: less than 24 pieces for ₹1,320, and more than for ₹1,200.
  const inclusive = { sellingPricePaise: 70_00, priceIncludesTax: true, ...box(24, 1500_00) }
  // Both items have the same price for a box with tax in it, and differ only in what the list asks
  // for a piece. The list price is taken as it stands, before tax, also for an item whose own
  // price includes tax.
  const [own, listed] = [await item('Oil', inclusive), await item('Ghee', inclusive)]
  await price(own, 1, 55_00)
  await price(listed, 1, 50_00)
  expect(await billed(own, '1', 'BOX')).toEqual([1271_20, 1271_20])
  expect(await billed(listed, '1', 'BOX')).toEqual([1200_00, 1200_00])
})

test('what is added to a bill that was moved has the price of its own customer', async () => {
  const { make, send, item, bill, price } = await open()
  const [copy, pen] = [await item('Copy A4'), await item('Pen')]
  await price(pen, 1, 150)
  const { id } = await make('/invoices', bill(copy, '1'))
  await make(`/invoices/${id}/issue`, {})
  const added = async (contactId: string) => {
    const lines = [
      { productId: copy, quantity: '1' },
      { productId: pen, quantity: '1' },
    ]
    // No price list is sent along here, so the one that applies has to come from the bill being
    // edited.
    const body = { editOfInvoiceId: id, contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines }
    const { data } = await send<{ totals: Priced }>('POST /invoices/preview', body)
    // The copy costs 200 in either case, as it is not on the list. What remains is the price of
    // the pen.
    return data.totals.taxableAmountPaise - 200
  }
  expect(await added(bill(copy, '1').contactId)).toBe(150)
  // With another customer the list of the old bill no longer counts, and the pen is back at its
  // own 200.
  expect(await added((await make('/contacts', { displayName: 'Asha' })).id)).toBe(200)
})

test('a brand of the rate card beats the percent for all items, also when it takes nothing off', async () => {
  const { send, item, list, billed } = await open()
  // The brand is typed with other capitals and spaces than on the card below, and still has to be
  // found.
  const [plain, branded] = [await item('Pen'), await item('Pen X', { brand: ' surya  Pens' })]
  const card = { defaultOffBps: 1200, brandOffs: [{ brand: 'Surya pens', offBps: 0 }] }
  expect((await send(`PUT /price-lists/${list}/rate-card`, card)).data).toMatchObject(card)
  // 100 × 200 is 20,000, and 12% less is 17,600. The branded pen keeps its 20,000, because its 0%
  // is an answer and not a gap to be filled by the 12%.
  expect(await billed(plain, '100')).toEqual([176_00, 176_00])
  expect(await billed(branded, '100')).toEqual([200_00, 200_00])
  // A box has a price of its own, from which as much is taken off.
  const boxes = { unitRates: [{ unit: 'BOX', factor: 10, ratePaise: 19_00 }] }
  const boxed = await item('Pencil', boxes)
  // 5 boxes at 1,900 are 9,500, less 12% is 8,360.
  expect(await billed(boxed, '5', 'BOX')).toEqual([83_60, 83_60])
  // The same brand in capitals is a second entry for one brand, so the card is refused.
  const twice = [...card.brandOffs, { brand: 'SURYA PENS', offBps: 500 }]
  expect(
    (await send(`PUT /price-lists/${list}/rate-card`, { ...card, brandOffs: twice })).status,
  ).toBe(400)
})

test('prices of a list are kept once for each quantity, by those who may change items', async () => {
  const { send, item, list, price, join, shop } = await open()
  const copy = await item('Copy A4')
  expect((await price(copy, 1, 180)).status).toBe(200)
  // The same price sent twice is no conflict. Another price for that quantity is one, and has to
  // go through the row itself, as below.
  expect((await price(copy, 1, 180)).status).toBe(200)
  expect(await price(copy, 1, 170)).toMatchObject({
    status: 409,
    error: '"Copy A4" has a price from that quantity on this list already.',
  })
  const rows = () =>
    send<{ items: { id: string; pricePaise: number }[] }>(`GET /price-lists/${list}/items`)
  const [row] = (await rows()).data.items
  await send(`PATCH /price-lists/${list}/items/${row?.id}`, { pricePaise: 170 })
  expect((await rows()).data.items).toMatchObject([
    { product: { name: 'Copy A4' }, pricePaise: 170, minQuantity: 1 },
  ])
  const lists = await send('GET /price-lists')
  expect(lists.data).toMatchObject({ items: [{ name: 'Wholesale', itemCount: 1 }] })

  const viewer = join(shop, 'viewer')
  expect((await viewer.send(`DELETE /price-lists/${list}`)).status).toBe(403)
  // Sent by someone who may change lists, so that the refusal is about the missing days and not
  // about rights.
  const season = { festival: true, validFrom: null, validTo: null }
  expect((await send(`PATCH /price-lists/${list}`, season)).status).toBe(400)
})

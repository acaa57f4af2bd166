/*
 * Checks the stock reports against small shops whose figures can be worked out by hand: value,
 * losses, shortages, ageing, movement and overstock. Goods are moved through the routes or
 * directly with moveStock, then the reports are read, and some tests go on moving goods and read
 * again, so later figures rest on earlier steps. Several tests compare different views of the same
 * stock, since a rule about what counts as goods or as a loss has to hold in each of them.
 */
import { describe, expect, test } from 'vitest'
import type { Trade } from '../../demo/trades'
import { testShop } from '../../demo/testShop'
import { keepConsent } from '../../core/consents'
import { savePreferences } from '../../core/settings/preferences'
import { stockAtCost } from '../../core/figures/costs'
import { profitLoss } from '../../core/figures/statements'
import { moveStock, type MoveType, onHandOf } from '../../core/stock/stock'

/**
 * In India this is already 23 December, 01:30, which is why the book value below is asked for that
 * day.
 */
const START = '2026-12-22T20:00:00Z'

test('goods are worth what they cost, and losses are told apart from goods that are elsewhere', async () => {
  const { shop, make, send } = testShop('jewellery', START)
  const item = (name: string, more: object = {}) => make('/products', { name, ...more })
  // The selling price includes 5% GST and the purchase price does not, which the value checks
  // below depend on.
  const tea = await item('Green tea', {
    purchasePricePaise: 145_00,
    sellingPricePaise: 210_00,
    priceIncludesTax: true,
    defaultGstRateBps: 500,
  })
  // Has no purchase price, so it can be counted but not valued.
  const gift = await item('Gift')
  const move = (direction: string, reason: string | undefined, ...lines: [string, string][]) =>
    send('POST /inventory/stock-entries', {
      direction,
      reason,
      lines: lines.map(([productId, quantity]) => ({ productId, quantity })),
    })
  await move('IN', undefined, [tea.id, '42'], [gift.id, '4'])
  await move('OUT', 'DAMAGED', [tea.id, '2'], [gift.id, '1'])
  await move('OUT', 'DAMAGED', [tea.id, '1'])
  await move('OUT', 'KARIGAR', [tea.id, '4'])

  const valueOf = async (query = '') =>
    (await send<Record<string, number>>(`GET /inventory-items/stock-value${query}`)).data
  // Tea left: 42 - 2 - 1 - 4 = 35, and 35 × 145 = 5,075 rupees. The gift is reported as missing
  // its cost and adds nothing to the value.
  expect(await valueOf()).toMatchObject({
    stockValuePaise: 5075_00,
    itemsValued: 1,
    itemsMissingCost: 1,
    outCount: 0,
  })
  const worth = async (basis: string, withGst: boolean) =>
    (await valueOf(`?basis=${basis}&withGst=${withGst}`))['stockValuePaise']
  // Purchase with GST adds 5%: 5,075 × 1.05 = 5,328.75. Sale with GST is the price as it stands,
  // 35 × 210 = 7,350, and without it 7,350 / 1.05 = 7,000.
  expect([
    await worth('purchase', true),
    await worth('sale', true),
    await worth('sale', false),
  ]).toEqual([5328_75, 7350_00, 7000_00])
  // Most items leave it to the shop whether GST is in their price.
  await send(`PATCH /products/${tea.id}`, { priceIncludesTax: null })
  // With null the shop's setting decides, and at this point it treats the price as being without
  // GST: 7,350 × 1.05 = 7,717.50.
  expect(await worth('sale', true)).toBe(7717_50)
  savePreferences(shop, { priceIncludesTaxDefault: true })
  // The item still says null. Changing the shop's setting alone brings the first figures back.
  expect([await worth('sale', true), await worth('sale', false)]).toEqual([7350_00, 7000_00])
  // Compares the stock report with the books, so that neither can drop an item the other still
  // values.
  const liesThereStill = async (isActive: boolean) => {
    const inBooks = stockAtCost(shop, '2026-12-23')
    expect([await worth('purchase', false), inBooks]).toEqual([5075_00, 5075_00])
    const stock = await send<{ items: { productId: string }[] }>('GET /inventory-items')
    expect(stock.data.items.find(({ productId }) => productId === tea.id)).toMatchObject({
      product: { isActive },
      quantityOnHand: '35',
    })
  }
  // Deleted, it lies there all the same, and so it does when the item is sold in sizes from now on.
  await send(`DELETE /products/${tea.id}`)
  await liesThereStill(false)
  await send(`POST /products/${tea.id}/restore`, {})
  const sizes = { sizes: ['100 g'], colours: [] }
  const grid = await send<{ created: { id: string }[] }>(
    `POST /products/${tea.id}/variants/grid`,
    sizes,
  )
  await liesThereStill(true)
  await send(`DELETE /products/${grid.data.created[0]?.id}`)

  const losses = await send('GET /inventory/reports/losses')
  // Damaged tea is 3 × 145 = 435 rupees, and 5% of that is the 21.75 of tax credit to look at.
  // Entries count lines: the two damage entries held three. The 4 × 145 = 580 with the karigar
  // stand under movedOut and are left out of the total.
  expect(losses.data).toEqual({
    totalValuePaise: 435_00,
    itcToReviewPaise: 21_75,
    byReason: [{ reason: 'DAMAGED', valuePaise: 435_00, entries: 3, missingCost: 1 }],
    movedOut: [{ reason: 'KARIGAR', valuePaise: 580_00, entries: 1 }],
    items: [
      { name: 'Green tea', unit: 'PCS', reason: 'DAMAGED', quantity: '3', valuePaise: 435_00 },
      { name: 'Gift', unit: 'PCS', reason: 'DAMAGED', quantity: '1', valuePaise: 0 },
    ],
  })
})

test('a dish is never out of stock, since it never has any', async () => {
  const { make, send } = testShop('restaurant', START)
  await make('/products', { name: 'Dosa', hsnCode: '996331', sellingPricePaise: 80_00 })
  await make('/products', { name: 'Water', hsnCode: '2201', sellingPricePaise: 20_00 })
  const { data } = await send<{ outCount: number }>('GET /inventory-items/stock-value')
  const listed = await send<{ items: { name: string }[] }>('GET /products?stockView=out')
  // Neither item has ever had stock, yet only the water counts as out.
  expect([data.outCount, listed.data.items.map(({ name }) => name)]).toEqual([1, ['Water']])
  // Nor is it counted: nobody finds one on a shelf.
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const sheet = await send<{ lines: { name: string }[] }>(`GET /inventory/counts/${id}`)
  const stock = await send<{ items: { product: { name: string } }[] }>('GET /inventory-items')
  expect(sheet.data.lines.map(({ name }) => name)).toEqual(['Water'])
  expect(stock.data.items.map(({ product }) => product.name)).toEqual(['Water'])
})

describe('what has no code, since the shop charges no GST', () => {
  // Opens a shop that is not registered for GST, so the items made in it carry no HSN code and
  // goods have to be told from services by other signs. The consent is given because one of the
  // checks asks the guide a question.
  const open = async (trade: Trade, tradeSections: string[]) => {
    const { shop, owner, make, send } = testShop(trade, START)
    keepConsent(shop, owner.id, 'AI_PROCESSING', true)
    shop
      .records('business')
      .change(shop.id, { tradeSections, registrationType: 'unregistered', gstin: null })
    const { id: contactId } = await make('/contacts', { displayName: 'Hetal', stateCode: '24' })
    const item = async (name: string) =>
      (await make('/products', { name, sellingPricePaise: 300_00 })).id
    const bill = (productId: string, quantity: string) => ({
      contactId,
      invoiceDate: START,
      lines: [{ productId, quantity }],
    })
    // Keeps the bill's id next to the answer to issuing it, so a caller can cancel the bill or
    // look at the refusal.
    const sell = async (productId: string, quantity: string) => {
      const { id } = await make('/invoices', bill(productId, quantity))
      return { id, ...(await send(`POST /invoices/${id}/issue`, {})) }
    }
    return { shop, owner, make, send, item, bill, sell }
  }

  // The last column names the items expected to be short. Consultation is missing from it where
  // the trade sells services and no stock of it ever came in.
  test.each<[Trade, string[], string[]]>([
    ['clinic', ['dental'], ['Gel']],
    ['services', ['salon'], ['Gel']],
    ['automobile', ['workshop'], ['Gel']],
    // What these sell is goods.
    ['automobile', ['parts'], ['Consultation', 'Gel']],
    ['kirana', [], ['Consultation', 'Gel']],
    ['other', [], ['Consultation', 'Gel']],
  ])('%s %s: %s run short', async (trade, sections, short) => {
    const { owner, make, send, item, bill, sell } = await open(trade, sections)
    const [work, gel] = [await item('Consultation'), await item('Gel')]
    // This opening stock marks the gel as goods in every one of these trades. Selling 5 of 2 then
    // leaves it at -3.
    await make('/stock-movements', { productId: gel, type: 'OPENING', quantityDelta: '2' })
    await sell(gel, '5')
    // What a cancelled bill brings back never came in.
    const { id } = await sell(work, '1')
    await send(`POST /invoices/${id}/cancel`, { reason: 'Typed wrong' })
    // Sold 8 with nothing in stock. Where Consultation counts as goods, that is a shortage of 8.
    await sell(work, '8')

    const namesIn = async (path: string) => {
      const { data } = await send<{ items: { name: string }[] }>(`GET ${path}`)
      return data.items.map(({ name }) => name).toSorted()
    }
    const worth = await send('GET /inventory-items/stock-value')
    const verified = await send('GET /data/verify')
    const { data: told } = await owner.send<{ say: string }>('POST /agent/guide/ask', {
      message: 'What is running out?',
    })
    const { data: preview } = await send<{ checks: { stock: object[] } }>(
      'POST /invoices/preview',
      bill(work, '1'),
    )
    // From here the same list is expected from the stock value, the data check, the product list,
    // the reorder list, the guide and the bill preview.
    expect(worth.data).toMatchObject({ itemsNegative: short.length })
    expect(verified.data).toMatchObject({
      findings: expect.arrayContaining([
        expect.objectContaining({ check: 'stockBelowZero', count: short.length }),
      ]),
    })
    expect(await namesIn('/products?stockView=negative')).toEqual(short)
    expect(await namesIn('/inventory/reorder?leadDays=10')).toEqual(short)
    expect(['Consultation', 'Gel'].filter((name) => told.say.includes(name))).toEqual(short)
    // The previewed bill holds Consultation alone, so Gel is taken off the count: no warning where
    // work is a service, one where it is goods.
    expect(preview.checks.stock).toHaveLength(short.length - 1)
    // Somebody has to be able to enter its first stock.
    const stock = await send<{ items: object[] }>('GET /inventory-items')
    expect(stock.data.items).toHaveLength(2)
  })

  test('a garage that sells only what is there sells no tyre that never came in', async () => {
    const { shop, item, sell } = await open('automobile', ['workshop'])
    const tyre = await item('Tyre')
    // Without the policy a bill for something that never came in goes through, even in a workshop.
    expect((await sell(tyre, '1')).status).toBe(200)
    savePreferences(shop, { negativeStockPolicy: 'BLOCK' })
    // Under BLOCK the missing stock is enough to refuse it. That no tyre ever came in does not let
    // it pass as a service.
    expect((await sell(tyre, '1')).details).toMatchObject({ code: 'NO_STOCK' })
  })
})

test('the oldest goods are taken as sold first, and what came yesterday is not dead', async () => {
  const { shop, make, send } = testShop('kirana', START)
  const item = async (name: string) =>
    (await make('/products', { name, purchasePricePaise: 10_00 })).id
  const [soap, fresh] = [await item('Soap'), await item('Fresh')]
  // Calls moveStock directly because the test needs movements on past days. Quantities are kept in
  // thousandths, so 20 pieces are 20,000 millis.
  const move = (productId: string, type: MoveType, movedOn: string, pieces: number) =>
    moveStock(shop, { productId, type, movedOn, millis: pieces * 1000 }, `${type} ${movedOn}`)
  move(soap, 'PURCHASE', '2026-06-01', 20)
  move(soap, 'SALE', '2026-08-01', -8)
  move(soap, 'PURCHASE', '2026-12-01', 5)
  move(fresh, 'PURCHASE', '2026-12-20', 5)
  // A bill that was cancelled.
  move(soap, 'SALE', '2026-12-10', -3)
  move(soap, 'SALE', '2026-12-10', 3)

  const ageing = await send<{ buckets: object[]; items: object[] }>('GET /inventory/reports/ageing')
  // The 8 sold come off the June lot, leaving 12 × 10 = 120 rupees over 90 days old. December's 5
  // soaps and 5 fresh make up the 100. The cancelled sale must not turn 3 old soaps into new ones,
  // or the old lot would show 90.
  expect(ageing.data.buckets).toEqual([
    { bucket: '0-30', valuePaise: 100_00, items: 2 },
    { bucket: '31-60', valuePaise: 0, items: 0 },
    { bucket: '61-90', valuePaise: 0, items: 0 },
    { bucket: '90+', valuePaise: 120_00, items: 1 },
  ])
  const over = (days: number) =>
    send<{ dead: object[]; ranking: object[] }>(`GET /inventory/reports/movement?days=${days}`)
  // Soap last sold in August, so all 17 are dead, worth 170 rupees. The sale in December was
  // cancelled and revives nothing, and Fresh came in too recently to be dead.
  expect((await over(90)).data).toMatchObject({
    deadValuePaise: 170_00,
    dead: [{ name: 'Soap', onHand: '17', lastSaleAt: '2026-08-01' }],
    ranking: [],
  })
  // The longer span reaches back to the sale of 1 August, so the same soap now ranks with 8 sold.
  expect((await over(180)).data).toMatchObject({ dead: [], ranking: [{ soldQty: '8' }] })
  // What a customer has brought back was not sold.
  move(fresh, 'SALE', '2026-12-21', -4)
  move(fresh, 'RETURN_IN', '2026-12-22', 3)
  // 4 sold less 3 brought back leaves 1.
  expect((await over(90)).data.ranking).toMatchObject([{ name: 'Fresh', soldQty: '1' }])

  // The 17 soaps lie above the overstock level and below the reorder level at once, so a single
  // change serves both lists. Extra is 17 - 12.5 = 4.5, worth 45 rupees.
  await send(`PATCH /inventory-items/${soap}`, { overstockLevel: '12.5', reorderLevel: '18' })
  expect((await send('GET /inventory/reports/overstock')).data).toEqual({
    items: [
      { name: 'Soap', onHand: '17', overstockLevel: '12.5', extra: '4.5', extraValuePaise: 45_00 },
    ],
  })
  const low = await send('GET /inventory-items?belowReorder=true')
  expect(low.data).toMatchObject({ items: [{ product: { name: 'Soap' } }] })
})

test('what the shop uses up itself is gone unsold, whether an entry took it or a challan', async () => {
  const { make, send } = testShop('kirana', START)
  const contactId = (await make('/contacts', { displayName: 'Our canteen', stateCode: '24' })).id
  const tea = { name: 'Tea', hsnCode: '0902', purchasePricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', { ...tea, sellingPricePaise: 200_00 })
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '10' })
  const entry = { direction: 'OUT', reason: 'OWN_USE', lines: [{ productId, quantity: '1' }] }
  await send('POST /inventory/stock-entries', entry)
  const sent = { contactId, lines: [{ productId, quantity: '2' }] }
  // The two challans differ in nothing but the reason, so the reason alone decides which of them
  // is a loss.
  for (const reason of ['OWN_USE', 'LINE_SALE']) {
    const { id } = await make('/delivery-challans', { ...sent, reason })
    await send(`POST /delivery-challans/${id}/dispatch`, {})
  }
  const { data } = await send('GET /inventory/reports/losses')
  // 1 from the entry and 2 from the challan, at 100 rupees each. The challan for LINE_SALE adds
  // nothing.
  expect(data['byReason']).toEqual([
    { reason: 'OWN_USE', valuePaise: 300_00, entries: 2, missingCost: 0 },
  ])
})

// Each row says where the gold goes out and where it comes back: page is a correction through
// stock movements, desk a stock entry. In the mixed rows one route has to recognise what the other
// sent away.
test.each([
  ['page', 'page'],
  ['page', 'desk'],
  ['desk', 'page'],
])(
  'gold that is with a goldsmith is no loss, nor a gain once it is back (%s, %s)',
  async (out, back) => {
    const { shop, make, send } = testShop('jewellery', START)
    const gold = { name: 'Gold', unit: 'GMS', purchasePricePaise: 7_000_00 }
    const { id: productId } = await make('/products', gold)
    await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '50' })
    const move = (way: string, direction: 'IN' | 'OUT', quantity: string, reason?: string) =>
      way === 'desk'
        ? make('/inventory/stock-entries', { direction, reason, lines: [{ productId, quantity }] })
        : make('/stock-movements', {
            productId,
            type: 'ADJUSTMENT',
            quantityDelta: `${direction === 'OUT' ? '-' : ''}${quantity}`,
            reason,
          })
    // Divided by the price of one gram, profit reads as grams gained or lost.
    const earned = () =>
      profitLoss(shop, { from: '2026-12-01', to: '2026-12-31' }).netProfitPaise / 7_000_00
    // What came in before anything was away is no return.
    await move('desk', 'IN', '50')
    await move(out, 'OUT', '40', 'KARIGAR')
    // 50 + 50 - 40 = 60 grams, in thousandths. The 40 are out of stock but not out of the profit.
    expect([onHandOf(shop, productId), earned()]).toEqual([60_000, 0])
    // No reason is given on the way back, so the return has to be recognised from what is still
    // away.
    await move(back, 'IN', '40')
    expect([onHandOf(shop, productId), earned()]).toEqual([100_000, 0])
    // What was never away came in by hand, and what is damaged is lost.
    await move('page', 'IN', '3')
    // The 40 are back already, so these 3 match nothing that is away, and they still earn nothing.
    expect(earned()).toBe(0)
    await move('page', 'OUT', '5', 'DAMAGED')
    expect(earned()).toBe(-5)
  },
)

/*
 * Runs a small candle factory through recipes, production, work orders, challans and bills, and
 * checks stock and cost after the steps. Each test builds its factory anew with candleFactory,
 * which saves one recipe and leaves the stock at zero. Quantities travel as decimal strings in the
 * requests and answers, but the stock and cost functions of the core count in thousandths. The
 * expected figures follow from the recipe and the two purchase prices, so a change to either moves
 * many of them.
 */
import { expect, test } from 'vitest'
import type {
  BomPlan,
  FactoryReport,
  ProductionDetail,
  WorkOrder,
  WorkOrderDetail,
} from '#/desks/factory/client'
import { issueBill } from '#server/core/bills/bills'
import { costsOf, stockAtCost } from '#server/core/figures/costs'
import { batchesOf } from '#server/core/stock/pieces'
import { onHandOf } from '#server/core/stock/stock'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'

const TODAY = '2026-12-22'

/** Candles of wax and wick, of which 80 make a batch. */
async function candleFactory() {
  const server = testShop('manufacturing', `${TODAY}T10:00:00+05:30`)
  const { make, send, shop } = server
  // The candle is given no purchase price, so what it costs has to come from its production.
  const item = async (name: string, unit: string, purchasePricePaise: number | null) => {
    const { id } = await make('/products', { name, unit, purchasePricePaise, hsnCode: '3406' })
    return id
  }
  const wax = await item('Wax', 'KGS', 140_00)
  const wick = await item('Wick', 'KGS', 260_00)
  const candle = await item('Candle', 'PCS', null)
  // Wastage is in basis points on top of the quantity: 250 on 6.4 kg of wax is 0.16 kg for each
  // batch of 80.
  const recipe = {
    productId: candle,
    outputQty: '80',
    lines: [
      { productId: wax, quantity: '6.4', wastageBps: 250 },
      { productId: wick, quantity: '0.3', wastageBps: 0 },
    ],
  }
  const { data: saved } = await send<{ id: string }>('PUT /manufacturing/boms', recipe)
  const get = async <Of>(path: string): Promise<Of> =>
    (await send<Of>(`GET /manufacturing${path}`)).data
  // `stock` gives wax, wick and candle in this order, in thousandths, so 200 candles read as
  // 200_000. `run` has no lines; posted as it is, it uses up what the recipe says.
  return {
    ...server,
    wax,
    wick,
    candle,
    recipe: saved,
    get,
    stock: () => [wax, wick, candle].map((id) => onHandOf(shop, id)),
    run: { productId: candle, quantity: '200', producedOn: TODAY },
  }
}

test('an order costs what went into its goods on the day they were made', async () => {
  const factory = await candleFactory()
  const { make, send, get, stock, wax, wick, candle, recipe, run, shop } = factory
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Stores' })
  const { id: workOrderId } = await make('/manufacturing/work-orders', {
    contactId,
    productId: candle,
    quantity: '250',
  })

  const plan = await get<BomPlan>(`/boms/${recipe.id}/plan?quantity=200`)
  // 200 candles are 200 ÷ 80 = 2.5 batches: wax 6.4 × 2.5 = 16 and 2.5% of that, 0.4, as wastage;
  // wick 0.3 × 2.5 = 0.75. Wick has no wastage and so no second line.
  expect(plan.lines.map((line) => [line.kind, line.name, line.quantity])).toEqual([
    ['CONSUME', 'Wax', '16.000'],
    ['WASTAGE', 'Wax', '0.400'],
    ['CONSUME', 'Wick', '0.750'],
  ])
  // Nothing was ever bought, so the whole need is short, with the wastage included: 16 + 0.4 =
  // 16.4.
  expect(plan.shortages).toMatchObject([{ short: '16.400' }, { short: '0.750' }])

  // The lines sent say what was really used and stand in place of the recipe's. They differ from
  // the plan in 0.05 kg of wick that was lost.
  const entry = await make('/manufacturing/production', {
    ...run,
    workOrderId,
    batchNo: 'C-7',
    expDate: '2028-12-01',
    lines: [
      { kind: 'CONSUME', productId: wax, quantity: '16' },
      { kind: 'WASTAGE', productId: wax, quantity: '0.4' },
      { kind: 'CONSUME', productId: wick, quantity: '0.75' },
      { kind: 'WASTAGE', productId: wick, quantity: '0.05' },
    ],
  })
  await make(`/manufacturing/work-orders/${workOrderId}/costs`, {
    kind: 'LABOUR',
    description: 'Pouring',
    amountPaise: 600_00,
  })
  // A shortage doesn't stop production: materials go below zero, and the 0.75 + 0.05 of wick makes
  // −800.
  expect(stock()).toEqual([-16_400, -800, 200_000])
  expect(batchesOf(shop, candle)).toMatchObject([
    { batchNo: 'C-7', mfgDate: '2026-12-22', expDate: '2028-12-01', quantityInStock: '200' },
  ])
  // What the goods are worth is what went into them.
  expect(costsOf(shop)(candle, TODAY, 1000)).toBe(12_52)
  // Wax 16.4 × 140 = 2,296 and wick 0.8 × 260 = 208 make ₹2,504, or ₹12.52 for each of 200
  // candles. The materials below zero take nothing off the value of the stock.
  expect(stockAtCost(shop, TODAY)).toBe(2_504_00)

  // A later price of wax must not reach back into goods already made. The order stays at 2,504 +
  // 600 for labour = ₹3,104, and 3,104 ÷ 200 made, not ÷ 250 ordered, is ₹15.52.
  await send(`PATCH /products/${wax}`, { purchasePricePaise: 999_00 })
  const order = () => get<WorkOrderDetail>(`/work-orders/${workOrderId}`)
  expect((await order()).cost).toMatchObject({ totalPaise: 3_104_00, perUnitPaise: 15_52 })

  const report = await get<FactoryReport>(`/report?from=${TODAY}&to=${TODAY}`)
  // Only what was consumed is held against the recipe. The 0.05 kg of wick lost is reported apart
  // and is no variance.
  expect(report.items[0]?.materials).toMatchObject([
    { used: '16.000', standard: '16.000', varianceQty: '0.000', varianceBps: 0, lost: '0.400' },
    { used: '0.750', lost: '0.050' },
  ])

  await send(`POST /manufacturing/production/${entry.id}/cancel`, { reason: 'Wrong day' })
  expect(stock()).toEqual([0, 0, 0])
  expect(stockAtCost(shop, TODAY)).toBe(0)
  // The labour was booked on the order, not on the production, so its ₹600 stays. With nothing
  // made there is no cost per unit, hence null and not a division by zero.
  expect((await order()).cost).toMatchObject({ totalPaise: 600_00, perUnitPaise: null })
  expect(await get<ProductionDetail>(`/production/${entry.id}`)).toMatchObject({
    status: 'CANCELLED',
    cancelReason: 'Wrong day',
  })
  const pack = { batchNo: 'C-7', expDate: '2028-12-01' }
  // The second run is of a later day but goes into the same batch, so it must leave the date of
  // the first one alone.
  for (const producedOn of ['2026-11-30', '2026-12-21']) {
    await make('/manufacturing/production', { ...run, ...pack, producedOn })
    // Its labels say when the first of them were packed.
    expect(batchesOf(shop, candle)).toMatchObject([{ mfgDate: '2026-11-30' }])
  }
})

test('goods of an order leave on delivery challans, never more than was ordered', async () => {
  const { make, send, get, stock, candle, run } = await candleFactory()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Stores' })
  const { id } = await make('/manufacturing/work-orders', {
    contactId,
    productId: candle,
    quantity: '200',
    dueOn: '2026-12-21',
  })
  // The path carries its method, so the calls below only add the last part.
  const path = `POST /manufacturing/work-orders/${id}`
  await make('/manufacturing/production', { ...run, workOrderId: id })
  const { data: sent } = await send<{ id: string; challanNumber: string }>(`${path}/dispatch`, {
    quantity: '150',
  })
  expect(sent.challanNumber).toMatch(/^DC/)
  expect(stock()[2]).toBe(50_000)
  // 150 + 50.001 is over the 200 ordered by one thousandth, the smallest step there is.
  const tooMuch = await send(`${path}/dispatch`, { quantity: '50.001' })
  expect(tooMuch.details?.['code']).toBe('MORE_THAN_ORDERED')
  // The order was due the day before the shop's clock and 50 are still to be sent, so it is
  // overdue.
  expect((await get<{ items: WorkOrder[] }>('/work-orders?status=OPEN')).items).toMatchObject([
    { overdue: true, customerName: 'Meena Stores' },
  ])
  // While a challan stands, the order can't be cancelled.
  expect((await send(`${path}/cancel`, { reason: 'Not wanted' })).details?.['code']).toBe(
    'GOODS_SENT',
  )

  // A challan that is cancelled at its own desk is no dispatch any more.
  await send(`POST /delivery-challans/${sent.id}/cancel`, { reason: 'Lorry broke down' })
  const order = await get<WorkOrderDetail>(`/work-orders/${id}`)
  expect(order.dispatches).toMatchObject([{ status: 'CANCELLED' }])
  // What was sent is worked out from challans that still stand, so all 200 are to be sent again
  // and are back in hand.
  expect(order.balance).toMatchObject({ dispatched: '0.000', toSend: '200.000', inHand: '200.000' })
  expect(stock()[2]).toBe(200_000)

  // An order can be closed with its goods unsent, but after that no production may be posted to
  // it.
  await send(`${path}/close`, {})
  const late = await send('POST /manufacturing/production', { ...run, workOrderId: id })
  expect(late.details?.['code']).toBe('ORDER_NOT_OPEN')
})

test('what the scrap is worth comes off the cost of what was made', async () => {
  const { make, send, shop, wax, candle, run } = await candleFactory()
  const { id: scrap } = await make('/products', { name: 'Drips', purchasePricePaise: 40_00 })
  // These lines replace the recipe, so no wick enters into the cost.
  const lines = [{ kind: 'CONSUME', productId: wax, quantity: '20' }]
  const made = { ...run, lines, scrap: [{ productId: scrap, quantity: '10' }] }
  expect((await send('POST /manufacturing/production', made)).error).toBeUndefined()
  // 20 kg at 140 less 10 at 40, for 200 candles.
  expect(costsOf(shop)(candle, TODAY, 1000)).toBe(12_00)
})

test('goods that a customer sent back are still to be sent on his order', async () => {
  const { make, send, get, stock, candle, run, shop } = await candleFactory()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Stores' })
  await make('/manufacturing/production', run)
  // The challan is turned into a bill without a price being sent, so price and tax rate are set on
  // the candle first.
  await send(`PATCH /products/${candle}`, { sellingPricePaise: 25_00, defaultGstRateBps: 1200 })
  const order = { contactId, productId: candle, quantity: '200' }
  const { id } = await make('/manufacturing/work-orders', order)
  const path = `/manufacturing/work-orders/${id}`
  const { id: challanId } = await make(`${path}/dispatch`, { quantity: '200' })
  const { data } = await send<{ invoiceId: string }>(
    `POST /delivery-challans/${challanId}/convert-to-invoice`,
    {},
  )
  const credit = await creditBill(send, issueBill(shop, data.invoiceId), 0.3)
  const balance = async () => (await get<WorkOrderDetail>(`/work-orders/${id}`)).balance
  // 0.3 of the 200 came back, which is 60: they return to stock and are owed on the order again.
  expect(await balance()).toMatchObject({ dispatched: '140.000', toSend: '60.000' })
  expect(stock()[2]).toBe(60_000)
  await credit(0.1)
  // The second call does not add to the first. It leaves 0.1 credited in all, so 200 − 20 = 180;
  // added up, it would have been 120.
  expect(await balance()).toMatchObject({ dispatched: '180.000', toSend: '20.000' })
})

test('an order names the bills that took its goods on another way, as long as they hold them', async () => {
  const { make, send, get, candle, run } = await candleFactory()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Stores' })
  await make('/manufacturing/production', { ...run, quantity: '1200' })
  await send(`PATCH /products/${candle}`, { sellingPricePaise: 25_00, defaultGstRateBps: 1200 })
  const order = { contactId, productId: candle, quantity: '1200' }
  const { id } = await make('/manufacturing/work-orders', order)
  const issue = async (billId: string) =>
    (await send<{ invoiceNumber: string }>(`POST /invoices/${billId}/issue`, {})).data.invoiceNumber
  // 850 on a typed bill and 350 on a challan make up the 1200, so both ways of sending are there
  // to be told apart.
  const lines = [{ productId: candle, quantity: '850' }]
  const typed = await make('/invoices', { contactId, lines })
  const number = await issue(typed.id)
  const { id: challanId } = await make(`/manufacturing/work-orders/${id}/dispatch`, {
    quantity: '350',
  })
  const { data } = await send<{ invoiceId: string }>(
    `POST /delivery-challans/${challanId}/convert-to-invoice`,
    {},
  )
  await issue(data.invoiceId)
  const detail = () => get<WorkOrderDetail>(`/work-orders/${id}`)
  const goods = [{ name: 'Candle', unit: 'PCS', quantity: '850' }]
  // The typed bill doesn't count as dispatched, it is only named. The challan's own bill is absent
  // from `billed`, or its 350 would appear twice.
  expect(await detail()).toMatchObject({
    balance: { dispatched: '350.000' },
    billed: [{ number, goods }],
  })
  await send(`POST /invoices/${typed.id}/cancel`, { reason: 'typed twice' })
  // A cancelled bill no longer holds the goods, so the order stops naming it.
  expect((await detail()).billed).toEqual([])
})

test.for([
  ['a material that is the item itself', { lines: [{ productId: 'candle', quantity: '1' }] }],
  ['a day that is to come', { producedOn: '2026-12-24' }],
  ['nothing made', { quantity: '0.000' }],
])('no production is posted of %s', async ([, changes]) => {
  const { send, candle, run, stock } = await candleFactory()
  // The table of cases is written before any product exists, so it says 'candle' and the real id
  // is put in here. The quotes in the search make it match that whole value only.
  const body = JSON.parse(
    JSON.stringify({ ...run, ...(changes as object) }).replace('"candle"', `"${candle}"`),
  )
  // Each line gets a valid kind, so that the refusal can't be due to a missing one.
  for (const line of body.lines ?? []) line.kind = 'CONSUME'
  expect((await send('POST /manufacturing/production', body)).status).toBeGreaterThanOrEqual(400)
  expect(stock()).toEqual([0, 0, 0])
})

test('milling needs no recipe, only what went in and what came out', async () => {
  const { make, send, wax, wick, stock } = await candleFactory()
  // Wick has no recipe in this factory; the lines alone say what was used.
  const entry = {
    productId: wick,
    quantity: '9',
    producedOn: TODAY,
    lines: [{ kind: 'CONSUME', productId: wax, quantity: '10' }],
  }
  await make('/manufacturing/production', entry)
  expect(stock()).toEqual([-10_000, 9_000, 0])
  // With neither lines nor a recipe there is nothing to work out the materials from, so the entry
  // is refused.
  const { lines: _lines, ...bare } = entry
  expect((await send('POST /manufacturing/production', bare)).details?.['code']).toBe('NO_RECIPE')
})

/*
 * Runs an automobile shop through its routes and then checks that the register of used vehicles,
 * the profit figures, the stock and the money accounts agree about the same vehicle. Each test
 * builds its own shop with testShop, whose clock starts at the time it is given, so no records
 * pass from one test to the next. Mostly, make is used where the saved record is needed, and send
 * where a status or an error matters. Typed sums are strings of rupees, while paise are numbers
 * grouped the Indian way: 4_00_000_00 is ₹4,00,000.
 */
import { expect, test } from 'vitest'
import type { Reconciliation } from '#/books/banking/client'
import type { TradeReport } from '#/books/reports/client'
import type { UsedVehicleList } from '#/desks/vehicles/usedVehicles/client'
import type { Bill } from '#server/core/bills/bills'
import { heldAt } from '#server/core/banking/places'
import { statementRows } from '#server/core/banking/statementLines'
import { balancesAt } from '#server/core/books/books'
import { profitOf } from '#server/core/figures/profit'
import { profitLoss } from '#server/core/figures/statements'
import { usedVehicles } from '#server/core/registers/usedVehicles'
import { rulesSetAside } from '#server/core/settings/rulesSetAside'
import { onHandOf } from '#server/core/stock/stock'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'
import { statementOf } from '#server/demo/testStatement'
import { chooseAccess } from '#server/frame/access'
import type { Saved } from '#server/frame/records'

const DAY = '2026-11-14'
/**
 * Tests spread this purchase and replace single fields. Its day is four days before DAY, so tests
 * that look at the figures of DAY alone set purchasedOn to DAY where the purchase itself has to
 * fall inside them. The chassis number is in small letters, and the register is expected to give
 * it back in capitals.
 */
const swift = {
  chassisNo: 'ma3eyd81s00123456',
  make: 'Maruti',
  model: 'Swift',
  yearOfMfg: 2019,
  source: 'PRIVATE',
  sellerName: 'Ramesh Patel',
  purchaseRs: '400000',
  purchasedOn: '2026-11-10',
  itcClaimed: true,
  rcReceived: true,
}

test('a used car: in stock at its price, then sold with GST on the margin alone', async () => {
  const { send, make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
  const list = async () => (await send<UsedVehicleList>('GET /used-vehicles')).data
  const days = { from: '2026-11-01', to: '2026-11-30' }
  const { id } = await make('/used-vehicles', swift)
  expect((await list()).items).toMatchObject([
    { chassisNo: 'MA3EYD81S00123456', status: 'IN_STOCK', papersPending: ['TRANSFER'] },
  ])
  // A car in stock is an asset and no cost: ₹4,00,000 has left the money account, yet the profit
  // stays at zero until the car is sold.
  expect(profitLoss(shop, days)).toMatchObject({ netProfitPaise: 0 })
  const cash = balancesAt(shop, DAY).find(({ account }) => account === 'money')
  expect(cash?.paise).toBe(-4_00_000_00)
  // The same chassis number cannot be entered twice while the first entry is still in stock.
  expect((await send('POST /used-vehicles', swift)).status).toBe(409)

  const buyer = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8703', defaultGstRateBps: 1800, sellingPricePaise: 4_56_000_00 }
  const item = await make('/products', { ...price, name: 'Used car' })
  // The margin is 4,56,000 − 4,00,000 = ₹56,000. At 18% its tax is ₹10,080, which makes the bill
  // ₹4,66,080. The 12 sent here would have given ₹6,720, so the total below shows which rate was
  // used.
  const tradeFields = {
    vChassisNo: swift.chassisNo.toUpperCase(),
    vMarginCostRs: '400000',
    vMarginSource: 'PRIVATE',
    vMarginItc: true,
    vMarginRate: '12',
  }
  const line = { productId: item.id, quantity: '1', tradeFields }
  const bill = await make('/invoices', {
    contactId: buyer.id,
    invoiceDate: `${DAY}T06:00:00Z`,
    lines: [line],
  })
  // GST on the ₹56,000 that the shop earns, on top of the price: the rate that was picked is no more.
  expect(await make(`/invoices/${bill.id}/issue`, {})).toMatchObject({ totalPaise: 4_66_080_00 })

  // It never was on a shelf, so that none is below zero.
  const worth = async () => (await send('GET /inventory-items/stock-value')).data
  expect(await worth()).toMatchObject({ itemsNegative: 0 })
  const { items, summary } = await list()
  // The margin leaves out the GST that was added on top, so it is the same ₹56,000 that the profit
  // shows below.
  expect(items).toMatchObject([{ status: 'SOLD', marginPaise: 56_000_00 }])
  expect(summary).toEqual({
    inStock: 0,
    stockValuePaise: 0,
    papersPending: 0,
    soldMarginPaise: 56_000_00,
  })
  expect(profitLoss(shop, days)).toMatchObject({ netProfitPaise: 56_000_00 })
  // Its item, which others share, has no price that the shop could have paid.
  const byItem = () => profitOf(shop, days, 'item')
  expect(byItem()).toMatchObject({ totals: { profitPaise: 56_000_00 }, lines: { missing: 0 } })
  // Once sold, the purchase is held by its bill: deleting it would leave the sale without its
  // cost. Cancelling the bill is what puts the car back in stock and empties its margin.
  expect((await send(`DELETE /used-vehicles/${id}`)).status).toBe(409)
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Loan refused' })
  expect((await list()).items).toMatchObject([{ status: 'IN_STOCK', marginPaise: null }])

  const next = await make('/invoices', {
    contactId: buyer.id,
    invoiceDate: `${DAY}T06:00:00Z`,
    lines: [line],
  })
  await make(`/invoices/${next.id}/issue`, {})
  const { data: sold } = await send<{ lines: { id: string }[] }>(`GET /invoices/${next.id}`)
  // The second sale is undone by a credit note instead of a cancellation, and the register has to
  // end in the same state.
  const back = [{ originalInvoiceLineId: sold.lines[0]?.id, quantity: '1' }]
  const note = { originalInvoiceId: next.id, reason: 'Loan refused', lines: back }
  const { id: noteId } = await make('/credit-notes', note)
  await make(`/credit-notes/${noteId}/issue`, {})
  // The sale took nothing off the shelf of the shared item, so the return must not put a piece
  // there either. Otherwise the car would be counted both in the register and in the stock.
  expect(onHandOf(shop, item.id)).toBe(0)
  // Sales and cost must both fall to zero. If just one of them were reversed, the item would show
  // a profit or a loss on a car that is back in stock.
  expect(byItem().totals).toMatchObject({ salesPaise: 0, costPaise: 0 })
  expect((await list()).items).toMatchObject([{ status: 'IN_STOCK', marginPaise: null }])
})

test('GST on a margin has the rate of its day, and on paper stays what its customer has paid', async () => {
  const { send, make } = testShop('automobile', '2025-01-15T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8711', defaultGstRateBps: 1800, sellingPricePaise: 38_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used scooter' })
  const margin = { vMarginCostRs: '30000', vMarginSource: 'PRIVATE', vMarginItc: true }
  const sell = async (day: string, vMarginRate?: string, soldBy?: object) => {
    // Phones with older code send the rate that they have priced the line with.
    const tradeFields = { ...margin, vMarginRate }
    // The line sends 12% of its own besides the margin fields. The cases from 16 January still
    // expect 18%, so this rate does not decide the tax.
    const lines = [{ productId, quantity: '1', gstRateBps: 1200, tradeFields }]
    const sent = { contactId, invoiceDate: `${day}T06:00:00Z`, lines, soldBy }
    const { id } = await make('/invoices', sent)
    return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, { soldBy })).data
  }
  const gstOf = ({ totalTaxPaise }: Bill) => totalTaxPaise / 100
  // The margin is 38,000 − 30,000 = ₹8,000, so 12% is ₹960 and 18% is ₹1,440. The rate for used
  // vehicles changed on 16 January 2025, and the two days used here lie on either side of that.
  expect(gstOf(await sell('2025-01-15'))).toBe(960)
  // Before the change, a picked rate still counts, so 18 is charged as 18. From the 16th on, the
  // picked 12 is overruled.
  expect(gstOf(await sell('2025-01-15', '18'))).toBe(1440)
  expect(gstOf(await sell('2025-01-16'))).toBe(1440)
  expect(gstOf(await sell('2025-01-16', '12'))).toBe(1440)

  const seller = { tradeName: 'Till', legalName: null, gstin: null, stateCode: '24', address: null }
  const till = { ...seller, registrationType: 'regular', gstRegisteredOn: null }
  // This bill is issued with the seller's details in soldBy, as one already handed to its
  // customer. It keeps the ₹960 that was worked out with 12%, although its day would ask for
  // ₹1,440.
  const printed = await sell('2025-01-16', '12', till)
  expect(gstOf(printed)).toBe(960)
  // The edited lines carry no vMarginRate at all, so the tax can stay at ₹960 only if the server
  // holds on to what the bill had. Working it out afresh from the day would ask the customer for
  // ₹480 more.
  const lines = printed.lines.map(({ id }) => ({
    id,
    productId,
    quantity: '1',
    tradeFields: margin,
  }))
  const why = { 'X-Edit-Reason': 'Wrong note' }
  const { data } = await send<Bill>(`PATCH /invoices/${printed.id}`, { notes: 'Key', lines }, why)
  expect(data).toMatchObject({ notes: 'Key', totalTaxPaise: 960_00 })
  await creditBill(send, printed)
  const { data: credited } = await send<Bill>(`GET /invoices/${printed.id}`)
  // The credit is the whole of what was paid, 38,000 + 960, so the credit note uses the kept rate
  // as well.
  expect(credited.creditedPaise).toBe(38_960_00)
})

test('one car is sold once, and again only after it was bought back', async () => {
  const { send, make, shop, join } = testShop('automobile', `${DAY}T06:00:00Z`)
  const bought = { ...swift, purchasedOn: DAY }
  await make('/used-vehicles', bought)
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8703', defaultGstRateBps: 0, sellingPricePaise: 4_56_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  const sell = async (vChassisNo = 'MA3EYD81S00123456') => {
    const lines = [{ productId, quantity: '1', tradeFields: { vChassisNo } }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    return send(`POST /invoices/${bill.id}/issue`, {})
  }
  // Spaces do not make another car: the number is compared without them, so this entry meets the
  // one in stock.
  const gaps = { ...bought, chassisNo: 'MA3EYD 81S 00123456' }
  expect((await send('POST /used-vehicles', gaps)).error).toMatch(/is in stock/)
  expect((await sell()).status).toBe(200)
  // Without the margin scheme its bill does not say what it had cost.
  const { data: margins } = await send<TradeReport>('GET /insights/trade/chassisMargin')
  // The line names just the chassis number, so the ₹4,00,000 must come from the register for the
  // report to reach ₹56,000.
  expect(margins.rows).toMatchObject([{ profitPaise: 56_000_00 }])
  expect((await sell()).error).toMatch(/^MA3EYD81S00123456 is sold already, on bill .+0001\.$/)

  // Buying the car back adds a second entry beside the sold one, so one chassis number now has two
  // rows. The stock is worth the new price of ₹3,00,000, while the first sale keeps its margin of
  // ₹56,000.
  await make('/used-vehicles', { ...bought, purchaseRs: '300000' })
  const { items, summary } = (await send<UsedVehicleList>('GET /used-vehicles')).data
  expect(items.map(({ status }) => status).toSorted()).toEqual(['IN_STOCK', 'SOLD'])
  expect(summary).toMatchObject({ stockValuePaise: 3_00_000_00, soldMarginPaise: 56_000_00 })
  const clerk = join(shop, 'staff')
  // The clerk may read and write purchases but gets no profit figures. The margins come as null in
  // the summary and in the rows, so the list itself still works.
  chooseAccess(shop, clerk.id, { boxes: ['purchases.read', 'purchases.write'] })
  expect((await clerk.send<UsedVehicleList>('GET /used-vehicles')).data).toMatchObject({
    summary: { soldMarginPaise: null },
    items: [{ marginPaise: null }, { marginPaise: null }],
  })
  // Nor does whoever enters one after it was billed.
  expect((await sell('MA3LATE')).status).toBe(200)
  const late = { ...bought, chassisNo: 'MA3LATE' }
  expect((await clerk.send('POST /used-vehicles', late)).data).toMatchObject({
    status: 'SOLD',
    purchasePaise: 4_00_000_00,
    marginPaise: null,
  })
  // This sale takes the entry that was bought back. The same call was refused above, when the one
  // entry of this car was already sold.
  expect((await sell()).status).toBe(200)
})

test('the first bill of a car stays while the shop has bought the car back', async () => {
  const { send, make } = testShop('automobile', `${DAY}T06:00:00Z`)
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8703', defaultGstRateBps: 0, sellingPricePaise: 4_56_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  const tradeFields = { vChassisNo: 'MA3EYD81S00123456' }
  // Returns the route that cancels the bill and not its id, so that the calls below can try a
  // cancellation again and again.
  const sell = async (day: string) => {
    const lines = [{ productId, quantity: '1', tradeFields }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${day}T06:00:00Z`, lines })
    await make(`/invoices/${bill.id}/issue`, {})
    return `POST /invoices/${bill.id}/cancel`
  }
  const reason = { reason: 'Loan refused' }
  await make('/used-vehicles', swift)
  // The car is bought on the 10th, sold on the 11th, bought back on the 12th and sold again on the
  // 14th. Each bill belongs to the purchase before it, so the days must keep this order.
  const first = await sell('2026-11-11')
  const { id: backId } = await make('/used-vehicles', { ...swift, purchasedOn: '2026-11-12' })
  const second = await sell(DAY)
  // Cancelling the first bill would put the car in stock twice, once for each purchase. Cancelling
  // the second bill does not help, as the purchase of the 12th still stands; once that is deleted,
  // the first bill can go.
  expect((await send(first, reason)).error).toMatch(/^MA3EYD81S00123456 was bought back after/)
  expect((await send(second, reason)).status).toBe(200)
  expect((await send(first, reason)).status).toBe(409)
  expect((await send(`DELETE /used-vehicles/${backId}`)).error).toBeUndefined()
  expect((await send(first, reason)).status).toBe(200)
  const { summary } = (await send<UsedVehicleList>('GET /used-vehicles')).data
  // What is left is the purchase of the 10th, in stock again because the bill that sold it is
  // cancelled.
  expect(summary).toMatchObject({ inStock: 1 })
})

test.each(['after', 'before'])(
  'a scooter handed in for a new one is paid once, entered %s its bill',
  async (when) => {
    const { send, make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
    const { id: contactId } = await make('/contacts', { displayName: 'Ramesh Patel' })
    const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 90_000_00 }
    const { id: productId } = await make('/products', { ...price, name: 'Scooter' })
    const sell = async (vChassisNo: string, tradeFields = {}) => {
      const lines = [{ productId, quantity: '1', tradeFields: { vChassisNo } }]
      const bill = await make('/invoices', { contactId, tradeFields, lines })
      await make(`/invoices/${bill.id}/issue`, {})
      return bill.id
    }
    // The bill below gives no chassis number for the old scooter. What the two entries share is
    // the name Ramesh Patel and the sum of ₹12,000, so changing either here would change what is
    // tested.
    const enter = (chassisNo = 'OLD1') =>
      make('/used-vehicles', { ...swift, chassisNo, purchaseRs: '12000' })
    if (when === 'before') await enter()
    const oldScooter = { oldModel: 'Old scooter', oldItemPaise: 12_000_00 }
    const invoiceId = await sell('NEW1', oldScooter)
    if (when === 'after') await enter()
    // The exchange is also entered as a payment from another source and set against the new
    // scooter's bill. It is the third record of the same ₹12,000, and it must not show up as money
    // either.
    const paid = { contactId, amountPaise: 12_000_00, source: 'OTHER', reference: 'Exchange' }
    const { id } = await make('/payments', paid)
    await make(`/payments/${id}/allocate`, {
      allocations: [{ invoiceId, amountPaise: 12_000_00 }],
    })
    const now = () => ({
      money: balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise,
      cost: profitLoss(shop, { from: DAY, to: DAY }).costOfGoodsSold.totalPaise,
    })
    // No money moved, since the old scooter was paid for by a lower bill. It is in stock, so it is
    // no cost yet.
    expect(now()).toEqual({ money: 0, cost: 0 })
    const resold = await sell('OLD1')
    // The resale turns the ₹12,000 into a cost. Money stays at zero because nobody has paid this
    // bill, and the cancellation takes the cost out again.
    expect(now()).toEqual({ money: 0, cost: 12_000_00 })
    expect((await send(`POST /invoices/${resold}/cancel`, { reason: 'Loan refused' })).status).toBe(
      200,
    )
    expect(now()).toEqual({ money: 0, cost: 0 })

    // Its number was typed wrong.
    const [{ id: vehicleId } = { id: '' }] = (await send<UsedVehicleList>('GET /used-vehicles'))
      .data.items
    await send(`DELETE /used-vehicles/${vehicleId}`)
    // The entry under the corrected number has to find the exchange on the bill just as the first
    // one did, or the ₹12,000 would count as paid in cash.
    await enter('OLD7')
    expect(now()).toEqual({ money: 0, cost: 0 })

    // Its owner pays the whole scooter, and sells the old one by itself; then he pays with it, after all.
    const lines = [{ productId, quantity: '1', tradeFields: { vChassisNo: 'NEW1' } }]
    expect(
      (await send(`PATCH /invoices/${invoiceId}`, { tradeFields: {}, lines })).error,
    ).toBeUndefined()
    // With the old scooter off the bill, its purchase stands alone and counts as ₹12,000 paid out.
    // Putting it back on the bill brings the money to zero again, so the link is worked out anew
    // on each of these edits.
    expect(now()).toEqual({ money: -12_000_00, cost: 0 })
    await send(`PATCH /invoices/${invoiceId}`, { tradeFields: oldScooter, lines })
    expect(now()).toEqual({ money: 0, cost: 0 })
  },
)

test('what was handed in for a new one has cost what that bill says, whatever was typed since', async () => {
  const { make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
  const { id: contactId } = await make('/contacts', { displayName: 'Ramesh Patel' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 90_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Scooter' })
  const sell = async (vChassisNo: string, tradeFields = {}) => {
    const lines = [{ productId, quantity: '1', tradeFields: { vChassisNo } }]
    const { id } = await make('/invoices', { contactId, tradeFields, lines })
    await make(`/invoices/${id}/issue`, {})
  }
  // Here the bill does name the old scooter by its number, in oldImei, and credits ₹12,000 for it.
  // The register then says ₹15,000 for the same number, and the resale must cost the lower sum
  // that the customer was really given.
  await sell('NEW1', { oldModel: 'Old scooter', oldImei: 'OLD1', oldItemPaise: 12_000_00 })
  await make('/used-vehicles', { ...swift, chassisNo: 'OLD1', purchaseRs: '15000' })
  await sell('OLD1')
  const { totals } = profitOf(shop, { from: DAY, to: DAY }, 'item')
  expect(totals).toMatchObject({ costPaise: 12_000_00 })
})

test.each(['2026-11-12', DAY])(
  'a scooter that the shop had sold new on %s, and has bought back, is in stock at what it cost then',
  async (soldOn) => {
    const { shop, join, clock } = testShop('automobile', '2026-11-10T06:00:00Z')
    const send = async (route: string, body: object) => {
      // A minute passes before each request, so the records have different times and a clear
      // order, also when the sale and the buying back fall on one day.
      clock.now += 60_000
      return join(shop).send<{ id: string }>(route, body)
    }
    const make = async (path: string, body: object) => (await send(`POST ${path}`, body)).data
    const { id: contactId } = await make('/contacts', { displayName: 'Ramesh Patel' })
    const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 90_000_00 }
    const scooter = { ...price, name: 'Scooter', tracksSerials: true }
    const { id: newId } = await make('/products', scooter)
    const { id: usedId } = await make('/products', { ...price, name: 'Used scooter' })
    const line = { productId: newId, description: 'Scooter', quantity: '1', hsnCode: '8711' }
    const bought = await make('/purchases/bills', {
      vendorName: 'Hero',
      billNumber: '7',
      billDate: '2026-11-10',
      lines: [{ ...line, unitCostPaise: 70_000_00, gstRateBps: 0 }],
    })
    // The serial number received into stock is the chassis number used later, so the shelf and the
    // used vehicle register both know the scooter as CH1.
    const serials = [{ lineNumber: 1, serials: ['CH1'] }]
    await make(`/purchases/bills/${bought.id}/receive`, { serials })
    const sell = async (productId: string, more: object = {}) => {
      const tradeFields = { vChassisNo: 'CH1' }
      const lines = [{ productId, quantity: '1', tradeFields, ...more }]
      const { id } = await make('/invoices', { contactId, lines })
      expect((await send(`POST /invoices/${id}/issue`, {})).error).toBeUndefined()
      return id
    }
    clock.now = Date.parse(`${soldOn}T06:00:00Z`)
    const first = await sell(newId, { serialNumbers: ['CH1'] })
    // In the case where the sale is on DAY too, it happens shortly after 06:00 and the buying back
    // after 08:00. The hour is then all that tells which came first.
    clock.now = Date.parse(`${DAY}T08:00:00Z`)
    const used = { ...swift, chassisNo: 'CH1', purchaseRs: '40000', purchasedOn: DAY }
    await make('/used-vehicles', used)
    const days = { from: '2026-11-01', to: DAY }
    const costs = () => [
      profitLoss(shop, days).costOfGoodsSold.totalPaise,
      profitOf(shop, days, 'item').totals.costPaise,
    ]
    // Just the new scooter's ₹70,000 is a cost. The ₹40,000 paid to get it back lies in stock, and
    // the statement and the profit by item must say the same.
    expect(costs()).toEqual([70_000_00, 70_000_00])
    const cancel = await send(`POST /invoices/${first}/cancel`, { reason: 'Brought back' })
    // Cancelling the first sale would return CH1 to the shelf while the register has it in stock
    // as well, so it is refused with a code of its own.
    expect(cancel.details?.['code']).toBe('BOUGHT_BACK')
    await sell(usedId)
    // The second sale adds its own cost: 70,000 + 40,000 = ₹1,10,000. The used scooter was in the
    // register and not on a shelf, so its item stays at 0 and does not fall to −1.
    expect([...costs(), onHandOf(shop, usedId)]).toEqual([1_10_000_00, 1_10_000_00, 0])
  },
)

test('a car of a dealer leaves the shelf on which his bill has put it', async () => {
  const { send, make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
  const dealer = await make('/contacts', { displayName: 'Patel Motors', type: 'VENDOR' })
  const price = { hsnCode: '8703', defaultGstRateBps: 0, sellingPricePaise: 4_56_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  const line = { productId, description: 'Used car', quantity: '1', unitCostPaise: 4_00_000_00 }
  const bought = await make('/purchases/bills', {
    vendorName: 'Patel Motors',
    contactId: dealer.id,
    billNumber: '7',
    billDate: DAY,
    lines: [{ ...line, hsnCode: '8703', gstRateBps: 0 }],
  })
  await make(`/purchases/bills/${bought.id}/receive`, {})
  // The car is now known twice, by the dealer's bill that put a piece on the shelf and by this
  // entry. The ₹56,000 expected below shows that its ₹4,00,000 is counted as a cost once.
  await make('/used-vehicles', { ...swift, source: 'REGISTERED', itcClaimed: false })
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const tradeFields = { vChassisNo: swift.chassisNo }
  const { id } = await make('/invoices', {
    contactId,
    lines: [{ productId, quantity: '1', tradeFields }],
  })
  await make(`/invoices/${id}/issue`, {})
  // Unlike a car bought from a private seller, this one was on the shelf, so its sale has to take
  // it off.
  expect(onHandOf(shop, productId)).toBe(0)
  expect(profitLoss(shop, { from: DAY, to: DAY })).toMatchObject({ netProfitPaise: 56_000_00 })
  await send(`POST /invoices/${id}/cancel`, { reason: 'Loan refused' })
  // Stock is counted in thousandths, so 1000 is one piece: the cancellation has put the car back.
  expect(onHandOf(shop, productId)).toBe(1000)
})

test('a car whose tax was taken back is not sold as if it had not been', async () => {
  const { send, make } = testShop('automobile', `${DAY}T06:00:00Z`)
  // The shared purchase has itcClaimed set. For a registered seller that mark is kept, and the
  // sale below is measured against it.
  await make('/used-vehicles', { ...swift, source: 'REGISTERED' })
  expect((await send<UsedVehicleList>('GET /used-vehicles')).data.items).toMatchObject([
    { itcClaimed: true },
  ])
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8703', defaultGstRateBps: 1800, sellingPricePaise: 4_56_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  const sell = async (more: object) => {
    const tradeFields = { vChassisNo: 'MA3EYD 81S00123456', ...more }
    const lines = [{ productId, quantity: '1', tradeFields }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    return send(`POST /invoices/${bill.id}/issue`, {})
  }
  const margin = { vMarginCostRs: '400000', vMarginSource: 'REGISTERED', vMarginItc: true }
  // The bill has its own tick in vMarginItc, but the register says that the credit was taken, and
  // the register wins. The number with a gap still finds the car.
  expect((await sell(margin)).error).toMatch(/^Input tax credit was taken on MA3EYD/)
  // The same car can be sold once the margin fields are left out, as tax is then due on the whole
  // price.
  expect((await sell({})).error).toBeUndefined()
})

test.each(['without a signal', 'before the car was entered'])(
  'the accountant hears of a car whose tax was taken back, and that was sold as if not, %s',
  async (when) => {
    const { send, make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
    const enter = () => make('/used-vehicles', { ...swift, source: 'REGISTERED' })
    // The two cases differ in when the server could have known. Offline, the car is already
    // entered but the bill was made on a phone that could not ask; in the other case the bill is
    // issued before the register has the car.
    const isOffline = when === 'without a signal'
    if (isOffline) await enter()
    const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
    const price = { hsnCode: '8703', defaultGstRateBps: 1800, sellingPricePaise: 4_56_000_00 }
    const { id: productId } = await make('/products', { ...price, name: 'Used car' })
    const margin = { vMarginCostRs: '400000', vMarginSource: 'REGISTERED', vMarginItc: true }
    const tradeFields = { vChassisNo: swift.chassisNo, ...margin }
    const lines = [{ productId, quantity: '1', tradeFields }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
    const offline = { sequence: 1, number: 'INVM1/26/0001' }
    // A bill that comes with an offline number has been given out already, so it is taken in and
    // reported instead of refused. The device is registered first because the number is one of its
    // own series.
    const issued = await send(`POST /invoices/${bill.id}/issue`, isOffline ? { offline } : {})
    expect(issued.error).toBeUndefined()
    // Entering the car is what brings the conflict to light here, so the finding cannot depend on
    // the moment of issue alone.
    if (!isOffline) await enter()
    expect(rulesSetAside(shop)).toMatchObject([
      {
        breaks: expect.stringContaining('no input tax credit'),
        about: expect.stringMatching(/0001 · MA3EYD/),
      },
    ])
  },
)

test('the accountant hears of a margin sale whose input credit was taken, once', async () => {
  const { make, send, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Shah' })
  const price = { hsnCode: '8703', defaultGstRateBps: 1800, sellingPricePaise: 4_56_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  const margin = { vMarginCostRs: '400000', vMarginSource: 'REGISTERED' }
  const sell = async (tradeFields: object) => {
    const lines = [{ productId, quantity: '1', tradeFields: { ...margin, ...tradeFields } }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    await make(`/invoices/${bill.id}/issue`, {})
    return { id: bill.id, lines }
  }
  // With the tick in place there is nothing to report. The list has to be empty here, or the later
  // counts would prove nothing.
  const { id, lines } = await sell({ vMarginItc: true })
  expect(rulesSetAside(shop)).toEqual([])
  // Without the tick but with a reason in vMarginWhy, the sale goes through, and the reason is
  // passed on to the accountant.
  await sell({ vMarginWhy: 'Taxi once' })
  const rule = { breaks: expect.stringContaining('no input tax credit'), day: DAY }
  const taxi = { ...rule, reason: 'Taxi once', about: expect.stringMatching(/2 · Used car$/) }
  expect(rulesSetAside(shop)).toMatchObject([taxi])

  // As the phone sends it when the tick is taken off later, and then again with a note for the buyer.
  const unticked = lines.map((line) => ({ ...line, tradeFields: margin }))
  // Taking the tick off an issued bill counts like issuing it without one, and the day reported is
  // that of the bill.
  expect((await send(`PATCH /invoices/${id}`, { lines: unticked })).status).toBe(200)
  expect((await send(`PATCH /invoices/${id}`, { notes: 'Thank you' })).status).toBe(200)
  // The list must have exactly these two entries, so the edit of the notes has not reported the
  // first bill again. Where no reason was typed, a dash stands in its place.
  expect(rulesSetAside(shop)).toMatchObject([{ ...rule, reason: '—' }, taxi])
})

test('papers are kept as typed, and bad input gets its sentence', async () => {
  const { send, make } = testShop('automobile', `${DAY}T06:00:00Z`)
  const { id } = await make('/used-vehicles', swift)
  // Two papers stay open: the RC is not received and the NOC is pending, while the transfer is
  // done and drops out. The registration number is stored in capitals without gaps or dashes, and
  // an empty NOC number becomes null.
  const papers = {
    regNo: 'gj-07 ab 1234',
    rcReceived: false,
    transferStage: 'DONE',
    transferOn: DAY,
    nocStage: 'PENDING',
    nocNo: '',
    loanBank: 'SBI',
    insuranceTill: null,
    notes: '',
  }
  expect((await send(`PATCH /used-vehicles/${id}`, papers)).status).toBe(200)
  expect((await send<UsedVehicleList>('GET /used-vehicles')).data.items).toMatchObject([
    { regNo: 'GJ07AB1234', papersPending: ['RC', 'NOC'], nocNo: null, transferOn: DAY },
  ])
  // Each case spoils one field of a good purchase, so the sentence must come from that field. The
  // 15th is tomorrow for this shop, 30 February has the right shape but is no day, and 2031 lies
  // ahead of the clock.
  for (const [wrong, words] of [
    [{ chassisNo: ' ' }, /chassis/],
    [{ purchaseRs: '0' }, /above zero/],
    [{ purchasedOn: '2026-02-30' }, /year-month-day/],
    [{ purchasedOn: '2026-11-15' }, /not come yet/],
    [{ yearOfMfg: 2031 }, /year/],
    [{ kmReading: 99_999_999_999 }, /^Check the km reading\.$/],
  ] as const) {
    expect((await send('POST /used-vehicles', { ...swift, ...wrong })).error).toMatch(words)
  }
})

test('what was paid for a scooter is no cost beside it when it is typed under Expenses, too', async () => {
  const { send, make, shop } = testShop('automobile', `${DAY}T06:00:00Z`)
  const bought = { ...swift, sellerName: 'Ramnik Bhuva', purchaseRs: '21500', purchasedOn: DAY }
  await make('/used-vehicles', bought)
  // Gives back one word for what became of the expense: the error if the shop is asked first, the
  // person if it paid a debt, or 'cost' if it was booked as a cost. The source is CASH in every
  // call, which matters for the bank case at the end.
  const spend = async (vendorName: string, category: string, rupees = 21_500, paysDebt = false) => {
    const paid = { taxablePaise: rupees * 100, gstRateBps: 0, paymentSource: 'CASH' }
    const sent = { ...paid, vendorName, category, expenseDate: DAY, paysDebt: paysDebt || null }
    const { data, error } = await send<{ paidTo?: string }>('POST /finance/expenses', sent)
    return error ?? data.paidTo ?? 'cost'
  }
  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 30_000_00 })
  const asked = /^₹21,500\.00 for MA3EYD81S00123456 stands in the used vehicles register already\./
  // The seller is recognised in small letters, by the first name alone and in Gujarati script. The
  // empty name after the loop is asked about as well, since the sum and the category already point
  // to the scooter.
  for (const name of ['ramnik bhuva', 'Ramnik', 'રમણીક']) {
    expect([name, await spend(name, 'Old scooter')]).toEqual([name, expect.stringMatching(asked)])
  }
  expect(await spend('', 'Old scooter')).toMatch(asked)
  // With paysDebt set, the question is answered: the expense is taken as the payment for the
  // scooter and gets the seller's full name.
  expect(await spend('Ramnik Bhuva', 'Old scooter', 21_500, true)).toBe('Ramnik Bhuva')
  const money = () => balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise
  const { data } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  // The ₹21,500 has left once, although it was entered twice. The drawer opened with ₹30,000 and
  // should hold ₹8,500.
  expect([money(), data[0]?.expectedCashPaise]).toEqual([-21_500_00, 8_500_00])
  expect(profitLoss(shop, { from: DAY, to: DAY })).toMatchObject({ netProfitPaise: 0 })
  // Another one came off the bill of a new scooter.
  const { id: contactId } = await make('/contacts', { displayName: 'Bharat Dobariya' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 80_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Scooter' })
  const tradeFields = { oldModel: 'Old Pearl', oldItemPaise: 30_000_00 }
  const sold = { contactId, tradeFields, lines: [{ productId, quantity: '1' }] }
  await make(`/invoices/${(await make('/invoices', sold)).id}/issue`, {})
  const off = /^₹30,000\.00 for what was handed in came off bill \S+ already\./
  // This scooter is in no register entry; the bill's ₹30,000 for the old one is what the expense
  // is held against. The sum alone is enough here too, as the empty name shows.
  for (const name of ['Bharat', '']) expect(await spend(name, 'Old scooter', 30_000)).toMatch(off)
  expect(await spend('Bharat', 'Old scooter', 30_000, true)).toBe('Bharat Dobariya')
  // Still −₹21,500: the ₹30,000 was settled by the bill, so confirming it as a debt moves no
  // money.
  expect(money()).toBe(-21_500_00)
  // A bank line says better how one was paid than whoever types it once more.
  const activa = { ...bought, chassisNo: 'ME4JF505AH8012345', purchaseRs: '27500', paidBy: 'BANK' }
  const { id } = await make('/used-vehicles', { ...activa, sellerName: 'Jignesh Vala' })
  const read = { txnDate: DAY, narration: 'NEFT', reference: null, creditPaise: 0 }
  const line = { ...read, debitPaise: 27_500_00, balancePaise: null, accountId: 'sbi', order: 1 }
  // Ties a bank statement line of ₹27,500 to the purchase, so the way it was paid is proven by the
  // bank before the expense is typed.
  const matched = [{ kind: 'second-hand', id, wasPlaced: false, wasCleared: false } as const]
  statementRows(shop).add({ ...line, isIgnored: false, matched })
  // The expense says CASH. If it were believed, the purchase would move from the bank to the
  // drawer, and the statement line would be left without its entry.
  expect(await spend('Jignesh', 'Old scooter', 27_500, true)).toBe('Jignesh Vala')
  expect(usedVehicles(shop).get(id).paidBy).toBe('BANK')
  // Rent of the same sum is a cost.
  expect(await spend('', 'Rent')).toBe('cost')
  // The same seller with another sum and another category is an ordinary purchase, so the name by
  // itself does not raise the question.
  expect(await spend('Ramnik Bhuva', 'Paint', 900)).toBe('cost')
})

test.each(['in the same shift', 'by the owner', 'after the drawer was counted'])(
  'what was paid for a scooter, and typed under Expenses before its seller was named, leaves the drawer once: %s',
  async (when) => {
    const { phone, clock } = testShop('automobile', `${DAY}T06:00:00Z`)
    const till = phone('till-1')
    const open = async (rupees: number) => {
      const opening = { stationName: 'M1', openingFloatPaise: rupees * 100 }
      return (await till<{ id: string }>('POST /pos-counter-sessions', opening)).data.id
    }
    const shift = await open(50_000)
    const bought = { ...swift, sellerName: 'Imran Sheikh', purchaseRs: '18900', purchasedOn: DAY }
    // The cash purchase takes ₹18,900 from the ₹50,000 in the drawer and leaves ₹31,100. The
    // drawer must show this sum at the end in all three cases.
    await till('POST /used-vehicles', { ...bought, paidBy: 'CASH' })
    const isCounted = when.includes('counted')
    if (isCounted) {
      // The count agrees with what the drawer should hold, and the next shift opens with the same
      // ₹31,100. A correction made later must not take the ₹18,900 out of this new shift.
      await till(`POST /pos-counter-sessions/${shift}/close`, { closingCashPaise: 31_100_00 })
      clock.now += 60_000
      await open(31_100)
    }
    const spent = { taxablePaise: 18_900_00, gstRateBps: 0, paymentSource: 'CASH' }
    // Nobody is named and paysDebt is null, so this is saved as a plain expense in cash. Until the
    // change below, the same ₹18,900 stands in the books twice.
    const { data } = await till<{ id: string }>('POST /finance/expenses', {
      ...spent,
      expenseDate: DAY,
      paysDebt: null,
    })
    // The owner makes the change from another device, which did not open the drawer. The cash
    // still has to go back to the shift that the expense was taken from.
    const change = when === 'by the owner' ? phone('phone-1') : till
    const named = { vendorName: 'Imran Sheikh', paysDebt: true }
    const { data: paid } = await change<object>(`PATCH /finance/expenses/${data.id}`, named)
    expect(paid).toMatchObject({ paidTo: 'Imran Sheikh' })
    const drawers = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    expect(drawers.data[0]?.expectedCashPaise).toBe(31_100_00)
  },
)

test('a scooter that the bank has paid is the bank’s, and the drawer that it was said to be from stays as it was counted', async () => {
  const server = testShop('automobile', `${DAY}T06:00:00Z`)
  const { send, make, shop } = server
  const { id: bankId } = await make('/bank-accounts', { type: 'BANK', name: 'SBI' })
  const opening = { stationName: 'M1', openingFloatPaise: 50_000_00 }
  const shift = await make('/pos-counter-sessions', opening)
  const bought = { ...swift, sellerName: 'Imran Sheikh', purchaseRs: '18900', purchasedOn: DAY }
  await make('/used-vehicles', { ...bought, paidBy: 'CASH' })
  // The purchase was entered as cash, so ₹31,100 is expected, but the count finds the full
  // ₹50,000. That is what really happened, as the money went through the bank.
  await make(`/pos-counter-sessions/${shift.id}/close`, { closingCashPaise: 50_000_00 })
  const spent = { taxablePaise: 18_900_00, gstRateBps: 0, paymentSource: 'BANK', expenseDate: DAY }
  const named = { ...spent, vendorName: 'Imran Sheikh', paysDebt: true }
  expect((await send('POST /finance/expenses', named)).data).toMatchObject({
    paidTo: 'Imran Sheikh',
  })
  const path = `/bank-accounts/${bankId}`
  await statementOf(server, path, DAY)('NEFT IMRAN SHEIKH,18900.00')
  const found = await send<Reconciliation>(`GET ${path}/reconciliation`)
  // The statement line has to be matched with the purchase itself, which shows that the expense
  // moved it from the drawer to the bank.
  expect(found.data.lines[0]?.suggestion?.entries).toMatchObject([{ kind: 'second-hand' }])
  const drawers = await send<object[]>('GET /pos-counter-sessions')
  // The closed shift keeps what it said on the day: ₹31,100 expected and ₹18,900 over. Changing
  // the way of payment afterwards does not rewrite a drawer that has been counted.
  expect(drawers.data).toMatchObject([
    { expectedCashPaise: 31_100_00, cashVariancePaise: 18_900_00 },
  ])
  // The ₹18,900 is gone from the bank account, and the money account as a whole is down by the
  // same sum once, not by ₹37,800 for the purchase and the expense together.
  expect(heldAt(shop).get(bankId)?.paise).toBe(-18_900_00)
  expect(balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise).toBe(-18_900_00)
})

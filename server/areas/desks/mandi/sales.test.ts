/*
 * Checks auction sales from the called rate to the buyer's issued bill, over the routes the desk
 * uses. `yard` sets up a shop with parties, untaxed and taxed produce and helpers for lots and
 * sales; `charged` adds the buyer's charges to it. Lots are put straight into the records, while
 * sales go through the route, so that its checks and its conversion of rates are run. The days are
 * tied to one fixed `TODAY`, and tests about later days move the shop's clock and join again.
 */
import { expect, test } from 'vitest'
import { lots, type Lot } from '#server/core/mandi/lots'
import { saveMandiSettings, mandiSettingsOf } from '#server/core/mandi/settings'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { testShop } from '#server/demo/testShop'
import { type Bill, bills } from '#server/core/bills/bills'
import { announceRate } from '#server/core/rates/rateChanges'
import { onHandOf } from '#server/core/stock/stock'

/**
 * Must agree with the day on which the test shop's clock starts, since dates after the shop's own
 * day are refused.
 */
const TODAY = '2026-12-22'

/**
 * The lot fields that play no part in these tests. `satisfies` checks names and types against
 * `Lot` and still lets the compiler see which fields are filled in.
 */
const EMPTY = {
  grossMilli: null,
  tarePerBagGm: 0,
  moisturePct: null,
  sampleCut: null,
  grade: null,
  notes: null,
  vehicleNo: 'GJ18X4455',
  vehicleId: null,
  driverName: null,
  driverPhone: null,
  cancelReason: null,
  pattiId: null,
  returned: null,
  carriedOn: null,
  carriedFromLotId: null,
} satisfies Partial<Lot>

/** A yard with a farmer, two buyers, exempt onions and taxed cumin. */
async function yard() {
  const shop = testShop('mandi')
  const party = (displayName: string, more = {}) =>
    shop.make('/contacts', {
      displayName,
      stateCode: '24',
      billingAddress: { city: 'Anand' },
      ...more,
    })
  const farmer = await party('Ramesh Patel', { type: 'VENDOR' })
  const buyer = await party('Shah Traders')
  const other = await party('Modi & Sons')
  const item = (name: string, hsnCode: string, defaultGstRateBps: number, unit: string) =>
    shop.make('/products', { name, hsnCode, defaultGstRateBps, unit })
  const onions = await item('Onions', '0703', 0, 'KGS')
  const cumin = await item('Cumin', '0909', 500, 'QTL')
  // Quantities are in thousandths of the lot's unit: 1000_000 is 1,000 KGS and 50_000 is 50 QTL.
  const lot = (productId: string, unit: string, netMilli: number, bags: number) =>
    lots(shop.shop).add({
      ...EMPTY,
      lotNo: lots(shop.shop).count() + 1,
      contactId: farmer.id,
      productId,
      unit,
      arrivalDate: TODAY,
      bags,
      netMilli,
    })
  // Unless told otherwise, a sale is 100 units in 2 bags at 25 rupees, that is 2,500. The tests
  // change only what they are about.
  const sell = (lotId: string, sale: object) =>
    shop.send<MandiSale>(`POST /mandi/lots/${lotId}/sales`, {
      contactId: buyer.id,
      quantity: '100',
      bags: 2,
      ratePaise: 25_00,
      saleDate: TODAY,
      ...sale,
    })
  return { ...shop, farmer, buyer, other, onions, cumin, lot, sell }
}

test('a called rate becomes one for the lot’s own unit, or is refused', async () => {
  const { onions, cumin, lot, sell } = await yard()
  const kgs = lot(onions.id, 'KGS', 1000_000, 40)
  const quintals = lot(cumin.id, 'QTL', 50_000, 0)
  const sold = async (lotId: string, sale: object) => {
    const { data, error } = await sell(lotId, sale)
    // Gives the refusal if there is one, otherwise the rate per unit of the lot, the rate as typed
    // and the amount.
    return error ?? [data.ratePaise, data.rateTypedPaise, data.amountPaise]
  }
  // Called in the lot's own unit, so nothing is kept as typed.
  expect(await sold(kgs.id, {})).toEqual([25_00, null, 2500_00])
  // 490 for 20 kg is 24.50 for one, and 100 kg come to 2,450.
  expect(await sold(kgs.id, { ratePaise: 490_00, rateUnit: 'KG20' })).toEqual([
    24_50, 490_00, 2450_00,
  ])
  // Two bags at 1,250 are 2,500, which over 100 kg is 25 a kilo. The rate depends on the bags and
  // weight of this sale.
  expect(await sold(kgs.id, { ratePaise: 1250_00, rateUnit: 'BAG' })).toEqual([
    25_00, 1250_00, 2500_00,
  ])
  // 240 a kilo is 24,000 a quintal, and 1.5 quintals make 36,000.
  expect(await sold(quintals.id, { quantity: '1.5', ratePaise: 240_00, rateUnit: 'KG' })).toEqual([
    24_000_00, 240_00, 36_000_00,
  ])
  // 372.50 for 20 kg would be 1,862.5 paise a kilo. Half a paisa is refused, not rounded.
  expect(await sold(kgs.id, { ratePaise: 372_50, rateUnit: 'KG20' })).toMatch(
    /whole number of paise per KGS\. Type the rate in whole rupees, or per KGS\./,
  )
  // Without bags there is no weight per bag to work from.
  expect(await sold(kgs.id, { ratePaise: 1250_00, rateUnit: 'BAG', bags: 0 })).toMatch(/per bag/)
  // Three sales of 100 have gone through, so 700 of 1,000 is left, and 34 of 40 bags. The two
  // refused sales took nothing.
  expect(await sold(kgs.id, { quantity: '700.001' })).toBe('Only 700 of this lot is left to sell')
  expect(await sold(kgs.id, { bags: 35 })).toBe('Only 34 bags of this lot are left')
  expect(await sold(kgs.id, { saleDate: '2026-12-21' })).toMatch(/before the day the lot arrived/)
})

test('nothing is dated to a day that is still to come', async () => {
  const { send, farmer, buyer, onions, lot, sell } = await yard()
  const { id } = lot(onions.id, 'KGS', 1000_000, 40)
  // A sale of today, so that the buyer's bill below has something to bill and is refused for its
  // date alone.
  await sell(id, {})
  const later = '2027-02-01'
  const produce = { contactId: farmer.id, productId: onions.id, netQty: '10' }
  const asked = { contactId: buyer.id, day: TODAY }
  const refused = [
    await send('POST /mandi/lots', { ...produce, arrivalDate: later }),
    await sell(id, { saleDate: later }),
    await send('POST /mandi/buyer-bills', { ...asked, billDate: later }),
  ]
  for (const { error } of refused) expect(error).toMatch(/still to come/)
})

/**
 * A yard whose buyers pay 2% commission, 0.5% market fee, 5 rupees a bag for loading and 2 for
 * weighing.
 */
async function charged() {
  const made = await yard()
  saveMandiSettings(made.shop, {
    ...mandiSettingsOf(made.shop),
    buyerCommissionBps: 200,
    marketFeeBps: 50,
    buyerHamaliPerBagPaise: 5_00,
    weighingPerBagPaise: 2_00,
  })
  return made
}

test('a buyer’s day becomes one bill: taxed as its produce is, and no stock of the shop moves', async () => {
  const { send, shop, buyer, onions, cumin, lot, sell } = await charged()
  // 1,000 kg at 25 make 25,000, and 2 quintals at 24,000 make 48,000: together 73,000, with 24
  // bags. Of that 2% is 1,460 and 0.5% is 365, while 24 bags give 120 and 48.
  await sell(lot(onions.id, 'KGS', 1000_000, 40).id, { bags: 20, quantity: '1000' })
  await sell(lot(cumin.id, 'QTL', 50_000, 10).id, { quantity: '2', bags: 4, ratePaise: 24_000_00 })
  const asked = { contactId: buyer.id, day: TODAY }
  const { data: preview } = await send<BuyerBillPreview>('POST /mandi/buyer-bills/preview', asked)
  expect(preview).toMatchObject({
    bags: 24,
    producePaise: 73_000_00,
    redLine: false,
    billDate: TODAY,
    tds194q: null,
    charges: {
      commission: { amountPaise: 1460_00, bps: 200 },
      marketFee: { amountPaise: 365_00, bps: 50 },
      hamali: { amountPaise: 120_00, perBagPaise: 5_00, bags: 24 },
      weighing: { amountPaise: 48_00, perBagPaise: 2_00, bags: 24 },
    },
  })
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', asked)
  const { data: issued } = await send<Bill>(`POST /invoices/${made.invoiceId}/issue`, {})
  // The issued bill must come to what the preview promised.
  expect(issued.totalPaise).toBe(preview.totals.totalPaise)
  // Commission, fee and loading are split by produce, since their tax depends on it: 1,460 becomes
  // 500 on onions and 960 on cumin. Weighing stays one line for all 24 bags.
  expect(
    issued.lines.map(({ sourceName, gstRateBps, taxableAmountPaise, hsnCode }) => [
      sourceName,
      gstRateBps,
      taxableAmountPaise,
      hsnCode,
    ]),
  ).toEqual([
    ['Onions', 0, 25_000_00, '0703'],
    ['Cumin', 500, 48_000_00, '0909'],
    // Nothing is charged on exempt farm produce; on other goods a service has its own rate.
    ['Commission (aadhat)', 0, 500_00, '998619'],
    ['Commission (aadhat)', 1800, 960_00, '996111'],
    // A part of the price of the produce.
    ['Market fee (mandi shulk)', 0, 125_00, '0703'],
    ['Market fee (mandi shulk)', 500, 240_00, '0909'],
    ['Hamali (loading)', 0, 100_00, '998619'],
    ['Hamali (loading)', 1800, 20_00, '998619'],
    ['Weighing (tulai)', 1800, 48_00, '998619'],
  ])
  // A full 1,000 kg was billed, and the shop's own stock still stands at 0 and not below it.
  expect(onHandOf(shop, onions.id)).toBe(0)
})

test('a buyer’s bill that is dated back has the GST and the unit of its day', async () => {
  const { send, shop, buyer, cumin, clock, join, lot, sell } = await yard()
  await sell(lot(cumin.id, 'QTL', 50_000, 10).id, { quantity: '2', bags: 4 })
  const tomorrow = { toRateBps: 0, from: '2026-12-23', notification: '9/2026' }
  // Both the tax rate and the unit change after the sale, and the clock then passes the day from
  // which the new rate holds. The bill dated back to the day of the sale must still show 5% and 2
  // QTL.
  announceRate(shop, { prefix: '0909', fromRateBps: 500, ...tomorrow })
  await send(`PATCH /products/${cumin.id}`, { unit: 'KGS' })
  clock.now += 86_400_000
  const asked = { contactId: buyer.id, day: TODAY, billDate: TODAY }
  const { data } = await join(shop).send<{ invoiceId: string }>('POST /mandi/buyer-bills', asked)
  expect(bills(shop).get(data.invoiceId).lines[0]).toMatchObject({
    gstRateBps: 500,
    quantity: '2',
    unit: 'QTL',
  })
})

test('of two names for one produce the one that stays keeps its commission', async () => {
  const { send, shop, onions, cumin } = await yard()
  // Brings cumin to the unit of onions before the two are merged.
  await send(`PATCH /products/${cumin.id}`, { unit: 'KGS' })
  const rule = ({ id: productId }: { id: string }, bps: number, side: 'BUYER' | 'FARMER') => ({
    side,
    productId,
    slabs: [{ upToPaise: null, bps }],
  })
  const commissionRules = [
    rule(onions, 100, 'BUYER'),
    rule(cumin, 300, 'BUYER'),
    rule(cumin, 400, 'FARMER'),
  ]
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), commissionRules })
  // Both have a rule for the buyer, and that of onions, 100, wins over 300. Only cumin has one for
  // the farmer, so its 400 moves over to onions.
  await send('POST /merge', { kind: 'item', keepId: onions.id, removeId: cumin.id })
  const { data: settings } = await send('GET /mandi/settings')
  expect(settings).toMatchObject({
    commissionRules: [rule(onions, 100, 'BUYER'), rule(onions, 400, 'FARMER')],
  })
  // The merged settings must also be accepted when saved again as they are.
  expect((await send('PUT /mandi/settings', settings)).error).toBeUndefined()
})

test('a sale is billed once, and is free again when its bill is cancelled', async () => {
  const { send, shop, buyer, onions, lot, sell } = await charged()
  const { data: sale } = await sell(lot(onions.id, 'KGS', 500_000, 0).id, { bags: 0 })
  const asked = { contactId: buyer.id, day: TODAY }
  const bill = () => send<{ invoiceId: string }>('POST /mandi/buyer-bills', asked)
  // Looks at the first sale listed; an empty list would give undefined flags, not an error.
  const stateOf = async () => {
    const { data } = await send<{ items: MandiSale[] }>('GET /mandi/sales')
    const [{ invoice, canEditRate, canCancel } = {} as MandiSale] = data.items
    return [invoice?.status ?? null, canEditRate, canCancel]
  }
  const { data: first } = await bill()
  // Asked again, the same draft comes back and no second bill is made.
  expect((await bill()).data).toEqual(first)
  const byHand = await send(`PATCH /invoices/${first.invoiceId}`, { notes: 'Pays tonight' })
  expect(byHand.error).toMatch(/made of auction sales/)

  // Until it is issued, the draft follows its sale, with the charges that held when it was made.
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), buyerCommissionBps: 900 })
  expect(await stateOf()).toEqual(['DRAFT', true, true])
  await send(`PATCH /mandi/sales/${sale.id}/rate`, { ratePaise: 30_00, reason: 'Heard it wrong' })
  const { data: draft } = await send<Bill>(`GET /invoices/${first.invoiceId}`)
  // 100 kg at the new 30 make 3,000. Commission is 60, still at 2% and not at the 9% saved since,
  // and the fee is 15. With 0 bags there is no line for loading or weighing.
  expect(draft.lines.map((line) => line.taxableAmountPaise)).toEqual([3000_00, 60_00, 15_00])

  await send(`POST /invoices/${first.invoiceId}/issue`, {})
  // Once issued, the bill holds its sale fast: neither rate nor sale can be changed until the bill
  // is cancelled.
  expect(await stateOf()).toEqual(['ISSUED', false, false])
  const refused = await send(`POST /mandi/sales/${sale.id}/cancel`, { reason: 'Sold twice' })
  expect(refused.error).toMatch(/on bill .*credit note/)

  await send(`POST /invoices/${first.invoiceId}/cancel`, { reason: 'Wrong buyer' })
  expect(await stateOf()).toEqual([null, true, true])
  const { data: second } = await bill()
  // The cancelled bill is not taken up again; the freed sale goes on a new one.
  expect(second.invoiceId).not.toBe(first.invoiceId)

  // A draft without a sale is no bill.
  await send(`POST /mandi/sales/${sale.id}/cancel`, { reason: 'Sold twice' })
  expect((await send<Bill>(`GET /invoices/${second.invoiceId}`)).data.status).toBe('CANCELLED')
})

test('a buyer has the days that were agreed with him, and no bill is late before', async () => {
  const { send, clock, join, shop, buyer, onions, lot, sell } = await yard()
  await send(`PATCH /contacts/${buyer.id}`, { paymentTermsDays: 15 })
  const { id } = lot(onions.id, 'KGS', 500_000, 0)
  const asked = { contactId: buyer.id, day: TODAY }
  await sell(id, { bags: 0 })
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', asked)
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  // A second sale, left unbilled, so that the preview asked for later still has something to bill.
  await sell(id, { bags: 0 })
  const overdue = async (days: number) => {
    // Counted from `TODAY` each time and not added to the clock, so one call does not shift the
    // next.
    clock.now = Date.parse(`${TODAY}T06:00:00Z`) + days * 86_400_000
    // A session does not last so long.
    const later = join(shop).send
    const { data } = await later<BuyerBillPreview>('POST /mandi/buyer-bills/preview', asked)
    return [data.credit?.overdueCount, data.credit?.oldestOverdueDays]
  }
  // Due 15 days on, the bill is not yet late on the 15th day itself, and on the 17th it is 2 days
  // late. The calls are awaited in turn because they set the same clock.
  expect([await overdue(1), await overdue(15), await overdue(17)]).toEqual([
    [0, 0],
    [0, 0],
    [1, 2],
  ])
})

/*
 * Fixes what the trade reports show for sales entered through the HTTP routes: registers,
 * warranties, offers, and the profit on single vehicles. Each test opens its own shop, sells and
 * takes back goods with the helpers of open(), and reads reports by their key. Most goods sell at
 * ₹1,000.00 without GST, so the expected figures can be added up by hand. The last test reads the
 * registers again after a restore into another shop.
 */
import { expect, test } from 'vitest'
import type { TradeReport } from '#/books/reports/client'
import { TRADE_REPORT_KEYS, TRADE_REPORTS } from '#/books/reports/rules/tradeReports'
import { restore } from '#server/core/backups/restore'
import { recordsOfShop } from '#server/core/backups/snapshots'
import type { Bill } from '#server/core/bills/bills'
import { type Business, businessOf } from '#server/core/business/business'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'
import { Shop } from '#server/frame/shop'

const NOW = '2026-04-25T06:00:00Z'

function open() {
  const { send, shop, join } = testShop('retail', NOW)
  // Returns the id alone and rejects on an error answer, so a refused product or bill ends the
  // test at its cause.
  const make = async (path: string, body: object): Promise<string> => {
    const { data, error } = await send<{ id: string }>(`POST ${path}`, body)
    return error ? Promise.reject(new Error(error)) : data.id
  }
  return {
    send,
    shop,
    join,
    party: (more: object = {}) => make('/contacts', { displayName: 'Kiran', ...more }),
    // Stock may fall below zero, since most tests sell goods that were never bought in. What is
    // passed in more wins over these defaults.
    item: (name: string, more: object = {}) =>
      make('/products', {
        name,
        hsnCode: '7113',
        sellingPricePaise: 1000_00,
        defaultGstRateBps: 0,
        negativeStockPolicy: 'ALLOW',
        ...more,
      }),
    // The line holds what belongs to the goods, the header what belongs to the whole bill, such as
    // a lender or old gold. A line without a quantity sells one piece.
    sell: async (contactId: string, day: string, line: object, header: object = {}) => {
      const id = await make('/invoices', {
        contactId,
        invoiceDate: `${day}T11:00:00+05:30`,
        lines: [{ quantity: '1', ...line }],
        ...header,
      })
      return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})).data
    },
    takeBack: async (bill: Saved<Bill>, quantity: string) => {
      const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity }]
      const note = { originalInvoiceId: bill.id, reason: 'Too small', lines }
      await send(`POST /credit-notes/${await make('/credit-notes', note)}/issue`, {})
    },
    read: async (key: string, query: object = {}) => {
      const asked = new URLSearchParams({ ...query })
      return (await send<TradeReport>(`GET /insights/trade/${key}?${asked}`)).data
    },
  }
}

test('every report that a shop is offered has an answer, also without a single bill', async () => {
  const { read, send } = open()
  // Reports that open another page or are registers are left out, as they are not expected to
  // answer on this route.
  const offered = TRADE_REPORT_KEYS.filter((key) => {
    const { opens, isRegister } = TRADE_REPORTS[key]
    return !opens && !isRegister
  })
  const reports = await Promise.all(offered.map((key) => read(key)))
  // A refused request has no data, so the optional chaining makes it fail here just like a report
  // without columns.
  expect(reports.filter((report) => !report?.columns.length)).toEqual([])
  // A plain lookup by key would find this name on any object, so it has to be turned away as an
  // unknown report.
  expect((await send('GET /insights/trade/__proto__')).status).toBe(404)
})

test('what a trade writes on its bills stands in its reports', async () => {
  const { party, item, sell, send, takeBack, read } = open()
  const kiran = await party({ phone: '9825000001', tradeFields: { route: 'North' } })
  const phone = await item('Phone', { tradeFields: { warrantyMonths: 12 } })
  const ring = await item('Ring', { tradeFields: { metal: 'GOLD', netWt: '8', huid: 'AB12CD' } })
  const madeBy = { manufacturer: 'Asha Agro', licenceNo: 'CIR-20751' }
  const spray = await item('Spray', { hsnCode: '38089199', tradeFields: madeBy })
  const lens = await item('Lens', { tradeFields: { replaceDays: 30, lensPower: '-1.25' } })

  await sell(kiran, '2026-04-01', { productId: phone }, { tradeFields: { emiFinancer: 'Lender' } })
  // The line names another manufacturer than the product does. The register must show the line's
  // own, and still take the licence number from the product.
  const typed = { productId: spray, tradeFields: { manufacturer: 'Bharat Agro' } }
  await sell(kiran, '2026-04-02', typed, { tradeFields: { instalments: '2' } })
  await sell(kiran, '2026-04-03', { productId: lens })
  const gold = { metal: 'GOLD', purity: '22K', netWt: '10.250', makingPaise: 500_00 }
  const old = { oldMetal: 'GOLD', oldPurity: '916', oldWt: '4', oldValuePaise: 20_000_00 }
  const rings = await sell(
    kiran,
    '2026-04-04',
    { productId: ring, quantity: '2', unitPricePaise: 1000_00, tradeFields: gold },
    { tradeFields: old, doctorName: 'Dr Shah' },
  )
  await takeBack(rings, '1')

  const rowsOf = async (key: string, query?: object) => (await read(key, query)).rows
  // Twelve months from the sale on 1 April 2026 run to 1 April 2027.
  expect(await rowsOf('warrantyRegister')).toMatchObject([
    { item: 'Phone', warrantyTill: '2027-04-01', status: 'In warranty', phone: '9825000001' },
  ])
  expect(await rowsOf('warrantyRegister', { q: 'nothing like it' })).toEqual([])
  expect(await rowsOf('emiOwed')).toMatchObject([{ financer: 'Lender', owedPaise: 1000_00 }])
  // ₹1,000.00 in two instalments makes ₹500.00 each, and the one listed falls due a month after
  // the sale of 2 April.
  expect(await rowsOf('instalmentsDue')).toMatchObject([{ dueOn: '2026-05-02', owedPaise: 500_00 }])
  expect(await rowsOf('pesticideRegister')).toMatchObject([
    { item: 'Spray', day: '2026-04-02', manufacturer: 'Bharat Agro', licenceNo: 'CIR-20751' },
  ])
  expect(await rowsOf('lensDue')).toMatchObject([{ item: 'Lens', dueOn: '2026-05-03' }])
  // One of the two rings came back.
  expect(await rowsOf('jewSoldByMetal')).toEqual([{ metal: 'Gold', purity: '22K', grams: '10.25' }])
  // Weight and making charge are per piece: two rings less one leave 10.25 g and ₹500.00.
  expect((await read('jewMakingIncome')).totals).toEqual({ makingPaise: 500_00 })
  expect(await rowsOf('jewOldGold')).toMatchObject([{ grams: '4', amountPaise: 20_000_00 }])
  // The weight here is the 8 g of the product, not the 10.250 g typed on the bill line.
  expect(await rowsOf('jewHuid')).toMatchObject([{ huid: 'AB12CD', grams: '8', status: 'Sold' }])
  // Phone, spray and lens at 1,000 each and the one ring kept make ₹4,000.00. The old gold taken
  // in does not lower the sales.
  expect(await rowsOf('othRoute')).toMatchObject([{ route: 'North', netPaise: 4000_00 }])
  expect(await rowsOf('doctorSales')).toMatchObject([
    { doctor: '', bills: 3 },
    { doctor: 'Dr Shah' },
  ])
  // One of the two rings stayed sold.
  const doctor = { name: 'dr.shah', regNo: null, clinic: null, phone: null, commissionBps: 750 }
  // Written unlike the Dr Shah on the bill, and still found as the same doctor. His cut is 7.5% of
  // the ₹1,000.00 that stayed sold, ₹75.00.
  await send('POST /pharmacy/doctor-master', doctor)
  expect((await read('doctorSales')).totals).toMatchObject({ cutPaise: 75_00 })
  // What the lender pays of the phone is not the customer's to owe.
  expect(await rowsOf('dailyKhata', { date: '2026-04-01' })).toEqual([
    { customer: 'Kiran', salesPaise: 1000_00, collectedPaise: 0, owedPaise: 1000_00 },
  ])
})

test('goods that came back have no warranty, are not due again, and were under no offer', async () => {
  const { party, item, sell, takeBack, read } = open()
  const kiran = await party()
  const fan = { productId: await item('Fan', { tradeFields: { warrantyMonths: 12 } }) }
  const lens = { productId: await item('Lens', { tradeFields: { replaceDays: 30 } }) }
  // Two paid and one free at 10% off come to ₹1,800.00 for three pieces, so each piece counts for
  // ₹600.00.
  const offer = { schemeId: 'buy-2-get-1', quantity: '2', freeQuantity: '1', discountBps: 1000 }
  const sold = await sell(kiran, '2026-04-02', { ...fan, ...offer })
  await sell(kiran, '2026-04-01', lens)
  await takeBack(await sell(kiran, '2026-04-20', lens), '1')

  await takeBack(sold, '1')
  expect((await read('warrantyRegister')).rows).toHaveLength(1)
  // One of the three came back, which leaves two pieces and 1,800 - 600 = ₹1,200.00.
  expect((await read('othSlab')).rows).toMatchObject([{ sold: '2', beforeGstPaise: 1200_00 }])
  await takeBack(sold, '2')
  expect((await read('warrantyRegister')).rows).toEqual([])
  // With all three back, the offer has neither a row nor a discount left in the totals.
  expect(await read('othSlab')).toMatchObject({ rows: [], totals: { discountPaise: 0 } })
  // Only the pair that he kept.
  expect((await read('lensDue')).rows).toMatchObject([{ day: '2026-04-01', dueOn: '2026-05-01' }])
})

test('a vehicle that came back and was sold again has earned once', async () => {
  const { party, item, sell, takeBack, read } = open()
  const kiran = await party()
  const bike = {
    productId: await item('Bike', { defaultGstRateBps: 1800, purchasePricePaise: 800_00 }),
    tradeFields: { vChassisNo: 'MB1' },
  }
  const header = { tradeFields: { hypothecation: 'Lender' } }
  await takeBack(await sell(kiran, '2026-04-02', bike, header), '1')
  await sell(kiran, '2026-04-20', bike, header)
  // The first sale was taken back, so only the second one is still under the lender's charge.
  expect((await read('hypothecationRegister')).rows).toMatchObject([{ day: '2026-04-20' }])
  const { rows, totals } = await read('chassisMargin')
  // Each sale earns 1,000 - 800 = ₹200.00 and the return takes the same off again. The totals
  // therefore hold one sale, not two.
  expect(rows.map(({ profitPaise }) => profitPaise)).toEqual([200_00, 200_00, -200_00])
  expect(totals).toEqual({ beforeGstPaise: 1000_00, costPaise: 800_00, profitPaise: 200_00 })
})

test('each vehicle earns what it was sold for beyond its own price, whatever others of its kind cost', async () => {
  const { party, item, sell, read, send } = open()
  const productId = await item('Scooter', { defaultGstRateBps: 2800, tracksSerials: true })
  const line = { description: 'Scooter', productId, quantity: '1', gstRateBps: 2800 }
  const { data: bill } = await send<{ id: string }>('POST /purchases/bills', {
    billDate: '2026-04-02',
    vendorName: 'Works',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [
      { ...line, unitCostPaise: 68_400_00 },
      { ...line, unitCostPaise: 74_900_00 },
    ],
  })
  // The serials are tied to the bill's lines by number, counted from 1. This is what gives MB1 the
  // cost of ₹68,400 and MB2 that of ₹74,900.
  const serials = ['MB1', 'MB2'].map((no, at) => ({ lineNumber: at + 1, serials: [no] }))
  await send(`POST /purchases/bills/${bill.id}/receive`, { serials })
  const kiran = await party()
  for (const [at, vChassisNo] of ['MB1', 'MB2'].entries()) {
    await sell(kiran, `2026-04-1${at}`, {
      productId,
      unitPricePaise: 79_500_00,
      serialNumbers: [vChassisNo],
      tradeFields: { vChassisNo },
    })
  }
  const earned = async () => {
    const { rows } = await read('chassisMargin')
    return Object.fromEntries(rows.map((row) => [row['chassisNo'], row['profitPaise']]))
  }
  // Both sell at ₹79,500, so they earn 11,100 and 4,600. An average cost would have given the two
  // the same profit.
  expect(await earned()).toEqual({ MB1: 11_100_00, MB2: 4_600_00 })
  const blocked = { itcDecision: 'BLOCK' }
  await send(`PATCH /purchases/bills/${bill.id}`, blocked, { 'X-Edit-Reason': 'Lent%20out' })
  // With the input tax blocked, the 28% GST becomes part of the cost. MB1 then costs 68,400 × 1.28
  // = 87,552 and loses 8,052; MB2 costs 95,872 and loses 16,372.
  expect(await earned()).toEqual({ MB1: -8_052_00, MB2: -16_372_00 })
})

test('vehicles that a till has sold, where only the stock has their numbers, stand in the reports', async () => {
  const { party, item, sell, takeBack, read } = open()
  const goods = { tracksSerials: true, purchasePricePaise: 800_00 }
  const productId = await item('Scooter', { ...goods, hsnCode: '8711' })
  // Has serial numbers like the scooter but another HSN code, so it must stay out of the vehicle
  // reports.
  const battery = await item('Battery', { ...goods, hsnCode: '8507' })
  const kiran = await party()
  // No chassis number is typed on the line; the serial numbers are the one place where it can be
  // found.
  const line = (...serialNumbers: string[]) => ({
    productId,
    serialNumbers,
    quantity: String(serialNumbers.length),
  })
  await sell(kiran, '2026-04-02', line('MB1', 'MB2'))
  await takeBack(await sell(kiran, '2026-04-03', line('MB3')), '1')
  await sell(kiran, '2026-04-04', { productId: battery, serialNumbers: ['B1'] })
  expect((await read('vehicleSales')).rows).toMatchObject([{ model: 'Scooter', soldPieces: 2 }])
  const { rows } = await read('chassisMargin')
  // A line with two scooters gives a row for each. MB3 stands there twice, as the sale and as the
  // return that cancels it out.
  expect(rows.map((row) => [row['chassisNo'], row['profitPaise']])).toEqual([
    ['MB1', 200_00],
    ['MB2', 200_00],
    ['MB3', 200_00],
    ['MB3', -200_00],
  ])
})

test('a box counts as the pieces in it, in the register of the law and under an offer', async () => {
  const { party, item, sell, takeBack, read } = open()
  const more = { hsnCode: '38089199', unit: 'BTL', unitRates: [{ unit: 'BOX', factor: '12' }] }
  const spray = { productId: await item('Spray', more), schemeId: 'buy-3-get-1' }
  const box = { unit: 'BOX', unitFactor: '12', unitPricePaise: 12_000_00 }
  // Three boxes paid and one free are 4 × 12 = 48 bottles.
  const boxes = { ...spray, ...box, quantity: '3', freeQuantity: '1' }
  const kiran = await party()
  await takeBack(await sell(kiran, '2026-04-02', boxes), '1')
  await sell(kiran, '2026-04-03', { ...spray, quantity: '5' })
  const { rows } = await read('pesticideRegister')
  // The register keeps the full 48 of the sale although a box came back later.
  expect(rows.map(({ quantity }) => quantity)).toEqual(['48', '5'])
  // Under the offer the returned box does come off: 48 - 12 + 5 = 41 bottles.
  expect((await read('othSlab')).rows).toMatchObject([{ item: 'Spray', sold: '41' }])
})

test('seed is whatever is sown: cotton and paddy, too, but no fertiliser', async () => {
  const { party, item, sell, read } = open()
  const kiran = await party()
  // Cotton and Paddy do not have the word seed in their names, so a search by that word would miss
  // them.
  for (const [name, hsnCode] of [
    ['Vegetable seed', '1209'],
    ['Cotton', '12072010'],
    ['Paddy', '1006'],
    ['Urea', '3102'],
  ] as const) {
    await sell(kiran, '2026-04-02', { productId: await item(name, { hsnCode }), quantity: '1' })
  }
  const { rows } = await read('seedRegister')
  expect(rows.map((row) => row['item'])).toEqual(['Vegetable seed', 'Cotton', 'Paddy'])
})

test('a shop that came back from a backup still has its registers of what it sold', async () => {
  const { party, item, sell, shop, join } = open()
  const kiran = await party()
  // One sale with a lender, old gold and a pesticide fills all three registers read below.
  const header = { tradeFields: { hypothecation: 'Lender', oldMetal: 'GOLD', oldWt: '4' } }
  await sell(kiran, '2026-04-02', { productId: await item('Spray', { hsnCode: '3808' }) }, header)

  const next = new Shop(shop.db, 'shop-2')
  // The new shop gets its own business record first, under its own id; the records of the old one
  // are then restored in a single transaction.
  next.records<Business>('business').add(businessOf(shop), next.id)
  shop.db.transaction(() => restore(next, recordsOfShop(shop)))
  for (const key of ['pesticideRegister', 'hypothecationRegister', 'jewOldGold']) {
    const { data } = await join(next).send<TradeReport>(`GET /insights/trade/${key}`)
    // The key is compared along with the rows, so a failure tells which register came back wrong.
    expect([key, data.rows]).toMatchObject([key, [{ day: '2026-04-02', customer: 'Kiran' }]])
  }
})

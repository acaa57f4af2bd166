/*
 * These tests run a demo shop through a month of buying, making, selling and counting, and compare
 * its profit, kitchen stock and tax reversals with sums worked out by hand. farsanShop builds the
 * kitchen for the first five tests; the last two set up a service shop of their own. Setup goes
 * mostly through the owner's requests, while counts, year ends and several figures call the core
 * functions directly on the same shop. Order matters: goods are billed and received before they
 * are sold, and a count compares what is left with the moves booked until then.
 */
import { expect, test } from 'vitest'
import type { ProfitLoss } from '#/books/accounting/client'
import type { LossReversal } from '#/tax/compliance/client'
import { testShop } from '../../demo/testShop'
import { closeYear, reopenYear } from '../books/yearEnd'
import type { Business } from '../business/business'
import { saveCounted, startCount } from '../counts/counts'
import { postCount } from '../counts/post'
import { balanceSheet, earnedIn, profitLoss } from '../figures/statements'
import { markOwnSweets } from '../older/ownSweets'
import { reorderSuggestions } from '../purchases/reorder'
import { lossReport } from './stockReports'

/**
 * Both ends belong to the month: the count in farsanShop is posted on the 31st and must still fall
 * within it.
 */
const MARCH = { from: '2027-03-01', to: '2027-03-31' }

interface Terms {
  /**
   * In paise, so 140_00 is 140 rupees a kilo. Left out, the sev has no purchase price and the 10
   * kilos left over add nothing to the profit.
   */
  sevPaise?: number
  /**
   * When false, no oil, besan or chips are bought, so the books hold no cost for the kitchen or
   * for the chips sold.
   */
  isBilled?: boolean
}

/** A farsan shop's month. Its sev comes out of the kitchen, and is put in by hand. */
async function farsanShop({ sevPaise, isBilled = true }: Terms) {
  const server = testShop('kirana')
  const { shop, clock, join } = server
  // A kirana shop counts as a kitchen only with the sweets section; without it kitchenGoods would
  // be empty and a count would explain nothing as cooked.
  shop.records<Business>('business').change(shop.id, { tradeSections: ['general', 'sweets'] })
  let { owner } = server
  // Moves the clock to noon in India and joins the owner anew. The helpers below read the owner
  // variable at each call, so they go on with the latest one.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T12:00:00+05:30`)
    owner = join(shop)
  }
  // Stops at the first refused request, so that a broken setup does not show up later as a
  // puzzling profit.
  const make = async (path: string, body: object) => {
    const { data, error } = await owner.send<{ id: string }>(`POST ${path}`, body)
    expect(error).toBeUndefined()
    return data.id
  }
  // Takes rupees before tax, so revenue is simply quantity times price: 220 at 260 gives 57,200.
  // The invoice is dated by the clock, so call on() first to choose its day.
  const sell = async (productId: string, quantity: string, rupees: number) => {
    const contactId = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
    const lines = [{ productId, quantity, unitPricePaise: rupees * 100, priceIncludesTax: false }]
    const invoiceDate = new Date(clock.now).toISOString()
    const id = await make('/invoices', { contactId, invoiceDate, lines })
    await make(`/invoices/${id}/issue`, {})
  }
  // Asks for March whatever the clock says, so later days can look back at the same month.
  const get = async <Data>(path: string) =>
    (await owner.send<Data>(`GET ${path}?from=${MARCH.from}&to=${MARCH.to}`)).data

  on('2027-03-02')
  const item = (name: string, hsnCode: string, more: object = {}) =>
    make('/products', { name, hsnCode, unit: 'KGS', defaultGstRateBps: 500, ...more })
  const [oil, besan] = [await item('Oil', '1512'), await item('Besan', '1106')]
  // The printed price makes this a packet, which isUnpacked turns down, so chips stay ordinary
  // goods and never count as kitchen stock.
  const chips = await item('Chips', '2005', { mrpPaise: 30_00 })
  const sev = await item('Sev', '2106', { purchasePricePaise: sevPaise })
  // Without a productId the line belongs to no item: the 1,900 rupees below are a cost at once and
  // not stock.
  const bought = (quantity: string, rupees: number, productId?: string) => ({
    productId,
    description: 'Goods',
    quantity,
    unitCostPaise: rupees * 100,
    gstRateBps: 500,
  })
  if (isBilled) {
    const goods = [bought('50', 150, oil), bought('200', 80, besan), bought('24', 18, chips)]
    const id = await make('/purchases/bills', {
      vendorName: 'Mill',
      vendorGstin: '24AAKFS4821M1ZW',
      billDate: '2027-03-02',
      lines: [...goods, bought('1', 1900)],
    })
    await make(`/purchases/bills/${id}/receive`, { isCounted: false })
  }
  on('2027-03-09')
  const lines = [{ productId: sev, quantity: '230' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  await sell(sev, '220', 260)
  await sell(chips, '10', 24)

  return {
    ...server,
    on,
    make,
    sell,
    oil,
    sev,
    // Counts on the last day of the month. Sev is counted at 10, just what the books have after
    // 230 came in and 220 were sold, so only oil and besan can differ.
    count: (oilLeft = '4', besanLeft = '30') => {
      on('2027-03-31')
      const { id } = startCount(shop, 'All items')
      // Item and quantity take turns here, and the next line picks each pair by its even index.
      const left = [oil, oilLeft, besan, besanLeft, sev, '10']
      const counted = [0, 2, 4].map((at) => ({ productId: left[at]!, countedQty: left[at + 1]! }))
      saveCounted(shop, id, counted)
      postCount(shop, id, null)
    },
    // Gives net profit and kitchen stock in rupees, then how many items have tax to give back.
    told: async () => {
      const statement = await get<ProfitLoss>('/accounting/reports/profit-loss')
      const lost = await get<LossReversal>('/billing-reports/gstr-3b/loss-reversal')
      return [
        statement.netProfitPaise / 100,
        (statement.kitchenStockPaise ?? 0) / 100,
        lost.items.length,
      ]
    },
  }
}

// Sales are 57,200 for sev and 240 for chips. Less 180 for the chips and 1,900 for the loose line,
// that leaves 55,360. The count finds 3,000 of 23,500 in oil and besan, so 20,500 was cooked and
// 34,860 remains. Ten kilos of sev at 140 add 1,400; the litre of oil adds its price of 200, as
// its cost is gone either way.
test.each([
  ['as it is', {}, 34_860],
  ['with a price on what is made', { sevPaise: 140_00 }, 36_260],
  ['with a litre of oil for a neighbour', { isOilSold: true }, 35_060],
])(
  'a kitchen that counts what is left knows its profit, and has lost nothing: %s',
  async (_, { isOilSold, ...prices }: Terms & { isOilSold?: boolean }, profit) => {
    const { shop, told, count, sell, oil, sev } = await farsanShop(prices)
    // The uncounted figures are checked only where no oil was sold, since that sale would change
    // both profit and kitchen stock.
    if (isOilSold) await sell(oil, '1', 200)
    else expect(await told()).toEqual([55_360 + (prices.sevPaise ?? 0) / 10, 23_500, 0])
    count()
    expect(await told()).toEqual([profit, 3_000, 0])
    const earned = { paise: profit * 100, linesWithoutCost: 0, kitchenStockPaise: 3_000_00 }
    expect(earnedIn(shop, MARCH)).toEqual(earned)
    expect(balanceSheet(shop, MARCH.to).balanced).toBe(true)
    // It was sold out all but once, and comes from no supplier.
    const { items } = reorderSuggestions(shop, { leadDays: 9, salesDays: 30 })
    expect(items.map(({ productId }) => productId)).not.toContain(sev)
  },
)

test('a grocer with a shelf of sweets misses a little of a new sack, and hears his profit as before', async () => {
  const { shop, count } = await farsanShop({ sevPaise: 140_00 })
  const { paise } = earnedIn(shop, MARCH)
  // Half a litre of 50 and two kilos of 200 are far below the tenth that knowsCooked asks for: 9 ×
  // 0.5 is less than 49.5, and 9 × 2 less than 198. So just these 75 and 160 rupees come off.
  count('49.5', '198')
  expect(earnedIn(shop, MARCH).paise).toBe(paise - 75_00 - 160_00)
})

test('what was put in before anybody knew that it was made here is marked, but in no closed year', async () => {
  const { shop, database, on, count } = await farsanShop({ sevPaise: 140_00 })
  count()
  // Puts the moves back to how they look without a mark, so that markOwnSweets has something to
  // find.
  database.run("UPDATE stock_moves SET reason = NULL WHERE reason = 'MADE_HERE'")
  on('2027-04-05')
  const earned = () => profitLoss(shop, MARCH).netProfitPaise / 100
  const { id } = closeYear(shop, '2026-27')
  markOwnSweets(database)
  // Unmarked, the 230 kilos at 140 are not credited to the kitchen: 36,260 less 32,200 is 4,060.
  // The closed year keeps that figure although markOwnSweets has run.
  expect(earned()).toBe(4_060)
  reopenYear(shop, id, 'A bill came late')
  markOwnSweets(database)
  expect(earned()).toBe(36_260)
  closeYear(shop, '2026-27')
  expect(earned()).toBe(36_260)
})

test('sweets cost their own price until somebody enters what they are made of', async () => {
  const { shop, on, make } = await farsanShop({ sevPaise: 140_00, isBilled: false })
  const earned = () => profitLoss(shop, MARCH).netProfitPaise / 100
  // Sales of 57,440 less 220 kilos of sev at 140, which is 30,800.
  expect(earned()).toBe(26_640)
  on('2027-03-20')
  await make('/finance/expenses', {
    category: 'દૂધ, ઘી અને ખાંડ',
    taxablePaise: 9_000_00,
    gstRateBps: 0,
    expenseDate: '2027-03-05',
    paymentSource: 'CASH',
  })
  // The expense now stands for the cost, so the price of the sev is no longer charged: 57,440 less
  // 9,000, plus 1,400 for the ten kilos left.
  expect(earned()).toBe(49_840)
})

test('a nought too many on what was made here is taken back whole', async () => {
  const { shop, on, make, sev } = await farsanShop({ sevPaise: 140_00 })
  const earned = () => profitLoss(shop, MARCH).netProfitPaise / 100
  const before = earned()
  on('2027-03-12')
  const lines = [{ productId: sev, quantity: '500' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  const slip = { productId: sev, type: 'ADJUSTMENT', quantityDelta: '-450' }
  await make('/stock-movements', slip)
  // Fifty more lie there, and what they were made of is paid for.
  expect(earned()).toBe(before + 50 * 140)
})

test('the soap that a laundry washes with is used up, and its GST stays claimed; what is stolen is lost', async () => {
  const { shop, make, send } = testShop('services', '2027-03-08T06:00:00Z')
  shop.records<Business>('business').change(shop.id, { tradeSections: ['general', 'laundry'] })
  const soap = async (name: string, more: object = {}) =>
    (await make('/products', { name, hsnCode: '3402', defaultGstRateBps: 1800, ...more })).id
  // Only the pen has both a selling price and a printed one, so suppliesOfWork leaves it out and
  // its own use counts as a loss.
  const [liquid, powder, sold] = [
    await soap('Liquid'),
    await soap('Powder'),
    await soap('Stain pen', { sellingPricePaise: 90_00, mrpPaise: 99_00 }),
  ]
  const lines = [liquid, powder, sold].map((productId) => ({
    productId,
    description: 'Soap',
    quantity: '40',
    unitCostPaise: 50_00,
    gstRateBps: 1800,
  }))
  const paper = {
    vendorName: 'Mill',
    vendorGstin: '24AAACC4175D1Z4',
    billDate: '2027-03-08',
  }
  const { id } = await make('/purchases/bills', { ...paper, lines })
  await make(`/purchases/bills/${id}/receive`, {})
  for (const [productId, quantity, reason] of [
    [liquid, '10', 'OWN_USE'],
    [powder, '2', 'THEFT'],
    [sold, '1', 'OWN_USE'],
  ]) {
    const out = { direction: 'OUT', reason, lines: [{ productId, quantity }] }
    await make('/inventory/stock-entries', out)
  }
  const count = startCount(shop, 'All items')
  // The books have 38 of the powder after the theft, so the count misses 13. Those are taken as
  // used in the work and do not appear among the losses below.
  saveCounted(shop, count.id, [{ productId: powder, countedQty: '25' }])
  postCount(shop, count.id, null)
  const { data } = await send<LossReversal>(
    `GET /billing-reports/gstr-3b/loss-reversal?from=${MARCH.from}&to=${MARCH.to}`,
  )
  // Tax is 18% of cost: two stolen at 50 give 18 rupees, one pen gives 9.
  expect(data.items.map(({ name, reason, itcPaise }) => [name, reason, itcPaise])).toEqual([
    ['Powder', 'THEFT', 18_00],
    ['Stain pen', 'OWN_USE', 9_00],
  ])
  const { paise } = earnedIn(shop, MARCH)
  // Nothing was sold, so the result is the cost of all that went: 10 liquid, 2 and 13 powder, and
  // 1 pen, 26 at 50 rupees.
  expect([paise, profitLoss(shop, MARCH).netProfitPaise]).toEqual([-26 * 50_00, -26 * 50_00])
})

test('what a service shop sells too, or notes for each job, is lost where a count misses it', async () => {
  const { shop, make } = testShop('services', '2027-03-08T06:00:00Z')
  const goods = { hsnCode: '8414', defaultGstRateBps: 1800, sellingPricePaise: 500_00 }
  const item = async (name: string) => (await make('/products', { ...goods, name })).id
  const [cleaner, earphones, spare] = [
    await item('Cleaner'),
    await item('Earphones'),
    await item('Compressor'),
  ]
  const all = [cleaner, earphones, spare]
  const lines = all.map((productId) => ({
    productId,
    description: 'Goods',
    quantity: '40',
    unitCostPaise: 300_00,
    gstRateBps: 1800,
  }))
  const bought = await make('/purchases/bills', {
    vendorName: 'Mill',
    billDate: '2027-03-08',
    lines,
  })
  await make(`/purchases/bills/${bought.id}/receive`, {})
  const { id: contactId } = await make('/contacts', { displayName: 'Meena' })
  const bill = await make('/invoices', {
    contactId,
    invoiceDate: '2027-03-08T06:00:00Z',
    lines: [{ productId: earphones, quantity: '2' }],
  })
  await make(`/invoices/${bill.id}/issue`, {})
  const used = { direction: 'OUT', reason: 'USED_IN_JOB' }
  const outOfJobs = { ...used, lines: [{ productId: spare, quantity: '8' }] }
  await make('/inventory/stock-entries', outOfJobs)
  const { id } = startCount(shop, 'All items')
  // Each item is counted at 30. The cleaner misses 10 but was neither sold nor noted for a job, so
  // it is used up. The earphones should be 38 after a sale of 2, and the compressors 32 after 8
  // went into jobs, so 8 and 2 are lost.
  saveCounted(
    shop,
    id,
    all.map((productId) => ({ productId, countedQty: '30' })),
  )
  postCount(shop, id, null)
  const { items } = lossReport(shop, MARCH)
  expect(items.map(({ name, quantity }) => [name, quantity])).toEqual([
    ['Earphones', '8'],
    ['Compressor', '2'],
  ])
})

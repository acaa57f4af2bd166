/*
 * Puts small shops through purchases, sales, counts and year ends, and checks what the goods left
 * are worth and what a year has earned. The first two tests work on testShop directly, the others
 * through dealer, whose helpers post documents as the owner on the day that was last set. The
 * order of the calls is therefore part of a case: a price typed before or after midnight gives
 * other figures. Money is in paise, so that 600_00 is ₹600, and stock moves in thousandths of a
 * piece. Worth and profit are often checked together, because a cost that leaves the one has to
 * show up in the other.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { products } from '../items/items'
import { goneUnsold } from '../stock/lostGoods'
import { moveStock, onHandOf } from '../stock/stock'
import { accountLedger, chartOfAccounts } from '../books/accountLedger'
import { trialBalance } from '../books/trialBalance'
import { closeYear, reopenYear } from '../books/yearEnd'
import { saveCounted, startCount } from '../counts/counts'
import { postCount, settleCounts } from '../counts/post'
import { costsOf, stockAtCost } from './costs'
import { profitOf } from './profit'
import { balanceSheet, profitLoss } from './statements'

test('goods cost what was paid for them up to that day, and no later purchase changes it', () => {
  const { shop } = testShop()
  const item = (purchasePricePaise: number | null) =>
    products(shop).add({ name: 'Soap', purchasePricePaise, isActive: true }).id
  // The first has its price only from purchases, the second only from its own record, and the
  // third from neither.
  const [soap, priced, unknown] = [item(null), item(30_00), item(null)]
  const buy = (movedOn: string, pieces: number, rupees: number) =>
    moveStock(shop, {
      productId: soap,
      type: 'PURCHASE',
      movedOn,
      millis: pieces * 1000,
      costPaise: rupees * 100,
    })
  const sell = (productId: string, movedOn: string, pieces: number) =>
    moveStock(shop, { productId, type: 'SALE', movedOn, millis: -pieces * 1000 })
  buy('2026-04-01', 20, 1000)
  sell(soap, '2026-04-05', 12)
  buy('2026-05-01', 20, 2000)
  // Three are sold of an item that has no price and was never bought. They must not disturb the
  // stock value checked below.
  sell(unknown, '2026-04-05', 3)

  const costOf = costsOf(shop)
  // 20 pieces for ₹1,000 are ₹50 each, so 12 cost ₹600. The purchase of May at ₹100 must not reach
  // back to this day.
  expect(costOf(soap, '2026-04-05', 12_000)).toBe(600_00)
  // Eight were left of the first, and 20 came at twice the price.
  expect(costOf(soap, '2026-05-05', 14_000)).toBe(1200_00)
  // Before its first purchase the soap has no cost at all, which is null and not 0. Half a piece
  // of the priced item costs half of its ₹30.
  expect([costOf(soap, '2026-03-31', 1000), costOf(priced, '2026-04-05', 500)]).toEqual([
    null,
    15_00,
  ])
  // Eight pieces at ₹50 are left in April; in May the 20 for ₹2,000 join them.
  expect([stockAtCost(shop, '2026-04-30'), stockAtCost(shop, '2026-05-31')]).toEqual([
    400_00, 2400_00,
  ])
})

test('opening stock counts at the price that its item had, and one purchase does not revalue it', async () => {
  // 18:25 UTC is 23:55 in India, five minutes before the shop's next day begins.
  const { make, send, shop, clock } = testShop('kirana', '2026-08-04T18:25:00Z')
  const tape = { name: 'Tape', hsnCode: '3919', defaultGstRateBps: 0 }
  const prices = { sellingPricePaise: 70_00, purchasePricePaise: 50_00 }
  const { id: productId } = await make('/products', { ...tape, ...prices })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '80' })
  // Ten minutes carry the clock over midnight in India. The new price then belongs to 5 August,
  // and the 80 pieces typed on the 4th keep their ₹50.
  clock.now += 600_000
  await send(`PATCH /products/${productId}`, { purchasePricePaise: 40_00 })
  const bought = { productId, type: 'PURCHASE', movedOn: '2026-08-05' } as const
  moveStock(shop, { ...bought, millis: 20_000, costPaise: 800_00 })
  // 80 at ₹50 and 20 at ₹40 make ₹4,800, which is ₹48 for one of the 100.
  expect(stockAtCost(shop, '2026-08-05')).toBe(4_800_00)

  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const lines = [{ productId, quantity: '10' }]
  // 18:35 UTC is already 5 August in India, so the sale comes after the purchase and takes the
  // average of ₹48: ten sold at ₹70 earn 700 - 480 = ₹220.
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-08-04T18:35:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})
  const days = { from: '2026-08-01', to: '2026-08-31' }
  expect(profitOf(shop, days, 'item')).toMatchObject({
    totals: { salesPaise: 700_00, profitPaise: 220_00 },
  })
  // Nothing was paid through the books for those 20, so that they only stand among what is left.
  const { costOfGoodsSold } = profitLoss(shop, days)
  // The opening figure is the 80 at ₹50, though they were typed within these days. The closing one
  // is the 90 left at ₹48.
  expect(costOfGoodsSold).toMatchObject({
    openingStockPaise: 4_000_00,
    closingStockPaise: 4_320_00,
  })
})

/**
 * The few fields that the tests read from an answer. Which of the optional ones are there depends
 * on what was posted.
 */
interface Made {
  id: string
  lines?: { id: string }[]
  invoiceId?: string
}

/** A shop whose goods come and go as its owner would enter it, each time on a day of its own. */
function dealer(start: string) {
  const server = testShop('retail', `${start}T06:30:00Z`)
  const { shop, clock, join } = server
  // Replaced by each call of on. The helpers below read it when they are called, so that they send
  // as whoever joined last.
  let owner = server.owner
  const on = (day: string, time = '12:00') => {
    // The time is given as Indian time, whatever zone the machine that runs the tests is in.
    clock.now = Date.parse(`${day}T${time}:00+05:30`)
    owner = join(shop)
  }
  const make = async (path: string, body: object) => {
    const { data, error } = await owner.send<Made>(`POST ${path}`, body)
    // A refused request stops the test here, and not later at a figure that is hard to trace back.
    expect(error).toBeUndefined()
    return data
  }
  // This is the day in UTC. At noon and at 20:00 in India it is the same as the Indian one; before
  // 05:30 it would be the day before.
  const today = () => new Date(clock.now).toISOString()
  return {
    shop,
    make,
    on,
    item: async (name: string, purchasePricePaise: number | null, more: object = {}) =>
      (
        await make('/products', {
          name,
          hsnCode: '8414',
          defaultGstRateBps: 0,
          purchasePricePaise,
          ...more,
        })
      ).id,
    buy: async (
      productId: string,
      quantity: string,
      rupees: number,
      { isCounted, ...more }: { isCounted?: boolean; [field: string]: unknown } = {},
    ) => {
      // The price comes in rupees for one piece and is sent in paise; GST is nought here, so that
      // it can't blur the cost.
      const line = { description: 'Goods', productId, quantity, unitCostPaise: rupees * 100 }
      // What a test adds goes in last, so that a billDate of its own replaces today, and
      // freightPaise belongs to the whole bill and not to its line.
      const bill = { billDate: today().slice(0, 10), vendorName: 'Mill', ...more }
      const { id } = await make('/purchases/bills', {
        ...bill,
        lines: [{ ...line, gstRateBps: 0 }],
      })
      // A second step after the bill is made. isCounted goes along here and not with the bill: it
      // tells that a count has already found these goods.
      await make(`/purchases/bills/${id}/receive`, { isCounted })
      return id
    },
    takeBack: (billId: string) =>
      owner.send(`DELETE /purchases/bills/${billId}`, undefined, {
        'X-Edit-Reason': 'Typed wrong',
      }),
    // Makes a new customer each time, then an invoice for today, and issues it. Extra fields, such
    // as serial numbers, go into the line.
    sell: async (productId: string, quantity: string, rupees: number, more: object = {}) => {
      const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
      const line = { productId, quantity, unitPricePaise: rupees * 100, ...more }
      const { id } = await make('/invoices', { contactId, invoiceDate: today(), lines: [line] })
      await make(`/invoices/${id}/issue`, {})
    },
    stock: async (direction: 'IN' | 'OUT', line: object, reason?: string) =>
      make('/inventory/stock-entries', { direction, reason, lines: [line] }),
    // Counts a single item and posts that at once. The number is what lies there, not the
    // difference: with 80 on hand, 78 means that two are missing.
    count: (productId: string, pieces: number) => {
      const { id } = startCount(shop, `All items, ${today().slice(0, 10)}`)
      saveCounted(shop, id, [{ productId, countedQty: String(pieces) }])
      return postCount(shop, id, null)
    },
    price: (id: string, purchasePricePaise: number) =>
      owner.send(`PATCH /products/${id}`, { purchasePricePaise }),
    change: (path: string, body: object) =>
      owner.send(`PATCH ${path}`, body, { 'X-Edit-Reason': 'Typed wrong' }),
    // A year is named by the one in which it begins: 2026 runs from 1 April 2026 to 31 March 2027.
    earned: (fy: number) =>
      profitLoss(shop, { from: `${fy}-04-01`, to: `${fy + 1}-03-31` }).netProfitPaise,
  }
}

test('a moving average of the goods in hand, the same in every report', async () => {
  const { shop, on, make, item, buy, sell, earned } = dealer('2026-04-06')
  const kettle = await item('Kettle', 400_00)
  await make('/stock-movements', { productId: kettle, type: 'OPENING', quantityDelta: '30' })
  await buy(kettle, '50', 480)
  await sell(kettle, '40', 600)
  // 30 at ₹400 and 50 at ₹480 are 80 for ₹36,000, or ₹450 each. 40 sold at ₹600 earn ₹150 each.
  expect(earned(2026)).toBe(6_000_00)
  on('2026-05-04')
  await buy(kettle, '20', 510)
  await sell(kettle, '12', 600)

  // The 40 left for ₹18,000 and 20 for ₹10,200 average ₹470. After 12 more are sold, 48 lie there
  // at that price, and the sale has added 12 times ₹130.
  expect(stockAtCost(shop, '2026-05-04')).toBe(22_560_00)
  expect(earned(2026)).toBe(7_560_00)
  const year = { from: '2026-04-01', to: '2027-03-31' }
  for (const by of ['item', 'bill'] as const) {
    expect(profitOf(shop, year, by).totals.profitPaise).toBe(7_560_00)
  }

  // Two more than there are: the shop still has to buy them.
  await sell(kettle, '50', 600)
  // Only 48 were left, and the two that are short cost the same ₹470 for now.
  expect(earned(2026)).toBe(7_560_00 + 50 * 130_00)
  expect(balanceSheet(shop, '2026-05-04')).toMatchObject({ balanced: true })
  await buy(kettle, '10', 470)
  // Ten come at just that price. Two of them fill the gap, which changes no profit, and eight stay
  // in stock.
  expect(earned(2026)).toBe(7_560_00 + 50 * 130_00)
  expect(stockAtCost(shop, '2026-05-04')).toBe(8 * 470_00)
})

test('no year earns or loses by what another one bought, priced or lent to the goldsmith', async () => {
  const { shop, on, item, buy, sell, stock, price, earned } = dealer('2026-05-04')
  const fan = await item('Fan', null)
  await buy(fan, '80', 1250)
  // Sold for what they cost, the fans earn nothing, so that the ₹1,700 below come from the one
  // phone alone: 11,200 - 9,500.
  await sell(fan, '80', 1250)
  const phone = await item('Phone', 9_500_00, { tracksSerials: true })
  const serials = ['A1', 'A2', 'A3', 'A4', 'A5', 'A6']
  await stock('IN', { productId: phone, quantity: '6', serials })
  await sell(phone, '1', 11_200, { serialNumbers: ['A1'] })
  const bangle = await item('Bangle', 62_000_00)
  await stock('IN', { productId: bangle, quantity: '1' })
  const lamp = await item('Lamp', null)
  await stock('IN', { productId: lamp, quantity: '10' })
  on('2027-03-20')
  // Goods handed to the goldsmith leave the stock without being a loss; otherwise the year would
  // end ₹62,000 lower.
  await stock('OUT', { productId: bangle, quantity: '1' }, 'KARIGAR')
  expect(earned(2026)).toBe(1_700_00)

  on('2027-04-10')
  // The closing has to come before the new entries and prices, since the test is about what these
  // may still change.
  closeYear(shop, '2026-27')
  await stock('IN', { productId: bangle, quantity: '1' })
  await buy(fan, '60', 1900)
  const [phones, bangles] = [5 * 9_500_00, 62_000_00]
  // The ten lamps add nothing, as they have no price. The bangle is back at its ₹62,000.
  expect(stockAtCost(shop, '2027-04-10')).toBe(60 * 1_900_00 + phones + bangles)
  // What came without a price stays without one once its year is closed.
  await price(lamp, 70_00)
  // Five phones lie there from the closed year and keep their ₹9,500, so that neither year loses
  // the ₹1,500 of difference on each.
  await price(phone, 8_000_00)
  expect([earned(2026), earned(2027)]).toEqual([1_700_00, 0])
  const tile = await item('Tile', null)
  await stock('IN', { productId: tile, quantity: '2' })
  // Typed on the same day as the tiles, this price is theirs. The ₹95 of the next day is not, and
  // two sold at ₹90 earn nothing.
  await price(tile, 90_00)
  on('2027-04-11')
  await price(tile, 95_00)
  await sell(tile, '2', 90)
  // 150 at ₹84 are ₹12,600, and the freight of ₹900 makes them ₹13,500. Freight is part of what
  // goods cost and not an expense of the year.
  await buy(tile, '150', 84, { freightPaise: 900_00 })
  expect(stockAtCost(shop, '2027-04-11')).toBe(60 * 1_900_00 + phones + bangles + 13_500_00)
  expect(earned(2027)).toBe(0)
  expect(balanceSheet(shop, '2027-04-11')).toMatchObject({ balanced: true })
})

test('the owner has what lay on the shelves when a year began, in the trial balance and in his account', async () => {
  const { shop, make, on, item, buy, sell } = dealer('2026-04-06')
  // Cash of ₹80,000 and twelve mixers for ₹30,000 make up the ₹1,10,000 that the owner begins
  // with.
  await make('/bank-accounts', { name: 'Drawer', type: 'CASH', openingBalancePaise: 80_000_00 })
  const mixer = await item('Mixer', 2_500_00)
  await make('/stock-movements', { productId: mixer, type: 'OPENING', quantityDelta: '12' })
  const kettle = await item('Kettle', null)
  await buy(kettle, '30', 1200)
  await sell(kettle, '20', 2000)
  on('2027-04-06')
  const rowsOn = (day: string) => {
    const { rows, balanced } = trialBalance(shop, day)
    const of = (wanted: string) => rows.find(({ name }) => name === wanted)
    return [balanced, of('Opening stock')?.debitPaise, of('Owner equity')?.creditPaise]
  }
  // On the last day of the year the trial balance still shows the stock and the equity with which
  // that year began. The kettles are not in them yet.
  expect(rowsOn('2027-03-31')).toEqual([true, 30_000_00, 1_10_000_00])
  // A day later, ten kettles at ₹1,200 have joined the mixers: ₹42,000. The equity has grown by
  // the profit on the 20 sold, 20 times ₹800, which is ₹16,000.
  expect(rowsOn('2027-04-01')).toEqual([true, 42_000_00, 1_26_000_00])

  const days = { from: '2027-04-01', to: '2027-04-06' }
  const owner = { openingBalancePaise: 1_26_000_00, closingBalancePaise: 1_26_000_00 }
  // Opening and closing are the same, because nothing was earned or put in during these days. The
  // profit of the year before must already be in the opening balance.
  expect(accountLedger(shop, 'equity', days, 10)).toMatchObject(owner)
  const chart = chartOfAccounts(shop, days)
  expect(chart.find(({ name }) => name === 'Owner equity')?.balancePaise).toBe(1_26_000_00)
})

test('single pieces that cost a part of a paisa add up to what all of them have cost', async () => {
  const { shop, item, buy, sell, earned } = dealer('2026-05-04')
  const soap = await item('Soap', null)
  // Three soaps cost 18 + 2 = ₹20, which is ₹6.666… each.
  await buy(soap, '3', 6, { freightPaise: 2_00 })
  // Sold one at a time on purpose: if each sale were rounded to ₹6.67, the three would cost ₹20.01
  // and the profit would be a paisa short.
  for (const _customer of ['Asha', 'Kiran', 'Meher']) await sell(soap, '1', 10)
  const year = { from: '2026-04-01', to: '2027-03-31' }
  const all = (['item', 'bill'] as const).map((by) => profitOf(shop, year, by).totals.profitPaise)
  expect([earned(2026), ...all]).toEqual([10_00, 10_00, 10_00])
})

test('goods sold before they came cost what their item does, also when they come in the next year', async () => {
  const { shop, make, on, item, buy, sell, stock, price, earned } = dealer('2027-03-30')
  const broom = await item('Broom', 40_00)
  // Nothing is in stock yet, so the five take the item's own price of ₹40 and earn ₹20 each in the
  // old year.
  await sell(broom, '5', 60)
  on('2027-04-02')
  await buy(broom, '10', 45)
  // The bill asks ₹45. The ₹5 more on each of the five falls into the year in which the goods came
  // and leaves the earlier one alone.
  const years = [5 * 20_00, -5 * 5_00]
  expect([earned(2026), earned(2027)]).toEqual(years)
  closeYear(shop, '2026-27')
  await price(broom, 70_00)
  expect([earned(2026), earned(2027)]).toEqual(years)
  const closed = { from: '2026-04-01', to: '2027-03-31' }
  expect(profitOf(shop, closed, 'item').totals.profitPaise).toBe(years[0])
  // A supplier's bill that names no items has paid for the soaps, and a ring on approval was the owner's.
  const soap = await item('Soap', 40_00)
  await make('/stock-movements', { productId: soap, type: 'OPENING', quantityDelta: '10' })
  const line = { description: 'Goods', quantity: '1', unitCostPaise: 800_00, gstRateBps: 0 }
  await make('/purchases/bills', { billDate: '2027-04-02', vendorName: 'Mill', lines: [line] })
  await sell(soap, '30', 50)
  const ring = await item('Ring', 620_00)
  await stock('IN', { productId: ring, quantity: '1' })
  await stock('OUT', { productId: ring, quantity: '1' }, 'ON_APPROVAL')
  await sell(ring, '1', 800)
  // Of the soaps, ten cost ₹400 from the opening stock. The other 20 are covered by the ₹800 bill,
  // which must be taken off once and not twice. The ring earns 800 - 620 = ₹180.
  expect(earned(2027)).toBe(years[1]! + 30 * 50_00 - 400_00 - 800_00 + 180_00)
  // Carrying what is free costs something, too.
  await buy(await item('Sample', null), '8', 0, { freightPaise: 160_00 })
  // Five brooms are left at ₹45. The eight samples had a price of nought, and their freight of
  // ₹160 is all they are worth.
  expect(stockAtCost(shop, '2027-04-02')).toBe(5 * 45_00 + 160_00)
})

test('two items become one while their year is closed, and a late bill comes once it is opened again', async () => {
  const { shop, make, on, item, buy, sell, earned } = dealer('2027-03-01')
  const [soap, twin] = [await item('Soap', null), await item('Soap (2)', null)]
  await buy(soap, '10', 30)
  await buy(twin, '20', 36)
  await sell(soap, '4', 50)
  await sell(twin, '8', 50)
  on('2027-04-05')
  const { id } = closeYear(shop, '2026-27')
  await make('/merge', { kind: 'item', keepId: soap, removeId: twin })
  await sell(soap, '18', 50)
  // In the old year four soaps earn ₹20 each and eight of the twin ₹14 each, together ₹192. The
  // merge leaves 18 pieces worth 180 + 432 = ₹612, which sell for ₹900.
  expect([earned(2026), earned(2027)]).toEqual([192_00, 288_00])
  reopenYear(shop, id, 'A bill came late')
  // Dated after the sales of 1 March, this bill can't change what those cost. It only moves the
  // average of what the old year hands on.
  await buy(soap, '10', 40, { billDate: '2027-03-15' })
  // 18 were left, worth ₹612: with the ten they are worth ₹1,012.
  const years = [192_00, 18 * 50_00 - 650_57]
  expect([earned(2026), earned(2027)]).toEqual(years)
  closeYear(shop, '2026-27')
  // Closing the year again must freeze the figures just reached and not bring back those of the
  // first closing.
  expect([earned(2026), earned(2027)]).toEqual(years)
})

test('what the owner brought in and typed wrong is put right, and nothing was lost or earned by that', async () => {
  const { shop, make, on, item, buy, takeBack, sell, stock, price, earned } = dealer('2026-06-01')
  // The default is looked up when move is called, so soap, which is declared further down, has to
  // exist before the first call.
  const move = (type: string, quantityDelta: string, reason?: string, productId = soap) =>
    make('/stock-movements', { productId, type, quantityDelta, reason })
  const worth = () => [stockAtCost(shop, '2026-06-30') / 100, earned(2026) / 100]
  // A nought too many, and the price of a box of a hundred.
  const soap = await item('Soap', 4500_00)
  await move('OPENING', '1000')
  await sell(soap, '10', 60)
  await move('ADJUSTMENT', '-900')
  await price(soap, 45_00)
  // Taking 900 off puts the opening number right, and the new price replaces the ₹4,500 also for
  // the ten already sold: they earn 60 - 45 = ₹15 each.
  expect(worth()).toEqual([90 * 45, 10 * 15])
  // What goods cost from now on says nothing of those, and what is missing later is gone.
  await price(soap, 60_00)
  await move('ADJUSTMENT', '-50', 'DAMAGED')
  on('2026-06-02')
  await move('ADJUSTMENT', '-20')
  // 50 damaged and 20 missing are real losses, at the ₹45 that they cost and not at the ₹60 typed
  // since.
  expect(worth()).toEqual([20 * 45, 10 * 15 - 70 * 45])

  on('2026-06-03')
  await stock('IN', { productId: soap, quantity: '1000' })
  await move('ADJUSTMENT', '-990', 'OTHER')
  // 1,000 typed and 990 taken off on the same day leave ten at the newer price of ₹60, and nothing
  // is lost.
  expect(worth()).toEqual([20 * 45 + 10 * 60, 10 * 15 - 70 * 45])
  // The last ten of that entry go as well, and the sums at the end show that this costs nothing
  // either.
  await move('ADJUSTMENT', '-10')

  // Where only a supplier's bill tells the price, the one that is typed anew does.
  const tea = await item('Tea', null)
  await move('OPENING', '1000', undefined, tea)
  await move('ADJUSTMENT', '-900', undefined, tea)
  await takeBack(await buy(tea, '10', 2400))
  await buy(tea, '10', 24)
  await buy(tea, '10', 36)
  // The bill at ₹2,400 was taken back and tells nothing. The 100 of the opening take ₹24 from the
  // first bill that stands, like its own ten; the ten at ₹36 keep their price.
  expect(worth()).toEqual([20 * 45 + 110 * 24 + 10 * 36, 10 * 15 - 70 * 45])
})

test.each(['page', 'desk', 'count'])(
  'an opening stock is put right once, whenever and wherever that is done (%s)',
  async (road) => {
    const { shop, make, on, item, buy, sell, stock, count, earned } = dealer('2026-06-01')
    const soap = await item('Soap', 45_00)
    // The same correction by three roads. The first two send how many go, whereas a count needs
    // how many remain, hence the stock on hand less the pieces.
    const takeOff = async (pieces: number) => {
      const move = { productId: soap, type: 'ADJUSTMENT', quantityDelta: String(-pieces) }
      if (road === 'page') return make('/stock-movements', move)
      if (road === 'desk') return stock('OUT', { productId: soap, quantity: `${pieces}` }, 'OTHER')
      return count(soap, onHandOf(shop, soap) / 1000 - pieces)
    }
    const worth = () => [stockAtCost(shop, '2026-06-30') / 100, earned(2026) / 100]
    await make('/stock-movements', { productId: soap, type: 'OPENING', quantityDelta: '1000' })
    await sell(soap, '5', 60)
    on('2026-06-05')
    await buy(soap, '20', 45)
    await takeOff(900)
    // 1,000 - 5 + 20 - 900 leaves 115. The 900 count as a slip in the opening stock, although a
    // sale and a purchase lie between.
    expect(worth()).toEqual([115 * 45, 5 * 15])
    on('2026-06-09')
    await takeOff(30)
    // The opening has been put right once, so these 30 are gone, at ₹45 each.
    expect(worth()).toEqual([85 * 45, 5 * 15 - 30 * 45])
    // Nobody has sold any of what was just typed. But whoever types what came, and counts, misses what went before.
    on('2026-06-10')
    await stock('IN', { productId: soap, quantity: '50' })
    await takeOff(20)
    // By page or desk the 20 correct the 50 typed just before. A count looks at the whole shelf,
    // so there they are lost like the 30.
    const lost = road === 'count' ? 30 + 20 : 30
    expect(worth()).toEqual([115 * 45, 5 * 15 - lost * 45])
  },
)

test('the first stock-taking of a shop that began without its opening stock earns nothing', async () => {
  const { shop, make, on, item, buy, sell, count, earned } = dealer('2026-06-01')
  // A till tells of two that it sold only after they were missed.
  const lamp = await item('Lamp', 90_00)
  await buy(lamp, '10', 90)
  on('2026-06-20')
  count(lamp, 8)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId: lamp, quantity: '2', unitPricePaise: 90_00 }]
  // 05:00 UTC is 10:30 in India, while the count was at noon. The two lamps were thus sold before
  // they were found missing.
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-06-20T05:00:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // Without this the two would be gone twice, once by the count and once by the sale, and selling
  // eight more would leave -2 and not 0.
  settleCounts(shop)
  await sell(lamp, '8', 90)
  expect([onHandOf(shop, lamp), earned(2026)]).toEqual([0, 0])

  const soap = await item('Soap', 40_00)
  await buy(soap, '40', 40)
  await sell(soap, '10', 50)
  on('2026-08-31')
  // 25 lay there before the first bill, and what a bill brings from now on was not there.
  count(soap, 55)
  const rope = await item('Rope', 20_00)
  await buy(rope, '40', 20)
  // 30 soaps should have been there and 55 were. The 25 more are worth ₹40 each but are no profit,
  // so that only the ₹100 from ten sales remains.
  expect([stockAtCost(shop, '2026-08-31') / 100, earned(2026) / 100]).toEqual([55 * 40 + 800, 100])
  on('2026-09-30')
  count(rope, 41)
  // This rope came wholly by a bill after the first stock-taking, so one more than was bought is a
  // gain of ₹20.
  expect(earned(2026) / 100).toBe(120)
})

test('goods that a count found before somebody typed their bill were bought, and none is lost', async () => {
  const { shop, make, on, item, buy, count, earned } = dealer('2026-06-01')
  const soap = await item('Soap', 45_00)
  await make('/stock-movements', { productId: soap, type: 'OPENING', quantityDelta: '10' })
  on('2026-06-05')
  count(soap, 34)
  on('2026-06-06')
  // The count found 24 more than the ten. Their bill is typed a day later but dated before it, and
  // as the goods are marked as counted, they must not enter the stock again.
  await buy(soap, '24', 50, { billDate: '2026-06-04', isCounted: true })
  // The 24 take the ₹50 of their bill in place of the item's ₹45, and finding them has earned
  // nothing.
  expect([stockAtCost(shop, '2026-06-30') / 100, earned(2026)]).toEqual([10 * 45 + 24 * 50, 0])
  expect(goneUnsold(shop, { from: '2026-06-01', to: '2026-06-30' })).toEqual([])
})

test('a number with a nought too many or too few is put right on any day, and nothing was lost by it', async () => {
  const { shop, make, on, item, buy, stock, count, earned } = dealer('2026-06-01')
  const soap = await item('Soap', 45_00)
  await make('/stock-movements', { productId: soap, type: 'OPENING', quantityDelta: '80' })
  const worth = () => [
    stockAtCost(shop, '2026-06-30') / 100,
    earned(2026),
    goneUnsold(shop, { from: '2026-06-01', to: '2026-06-30' }),
  ]
  on('2026-06-05')
  count(soap, 78)
  on('2026-06-20')
  // 780 for 78 adds 702 pieces that never were. The count of 88, after ten more came in, takes
  // just those 702 off again.
  count(soap, 780)
  on('2026-06-21')
  await stock('IN', { productId: soap, quantity: '10' })
  count(soap, 88)
  expect(worth()).toEqual([88 * 45, 0, []])
  count(soap, 880)
  count(soap, 88)
  expect(worth()).toEqual([88 * 45, 0, []])
  on('2026-06-25')
  // Now a nought is missing: 8 for 88. The 80 come back only after a purchase, and even so the two
  // entries have to cancel out.
  count(soap, 8)
  await buy(soap, '10', 45)
  await make('/stock-movements', { productId: soap, type: 'ADJUSTMENT', quantityDelta: '80' })
  expect(worth()).toEqual([98 * 45, 0, []])

  const tea = await item('Tea', 20_00)
  await stock('IN', { productId: tea, quantity: '30' })
  // 200 for 20. Taking 180 off corrects this entry and leaves 30 + 20 = 50 at no loss.
  await stock('IN', { productId: tea, quantity: '200' })
  on('2026-06-28')
  await stock('OUT', { productId: tea, quantity: '180' }, 'OTHER')
  expect(worth()).toEqual([98 * 45 + 50 * 20, 0, []])
  await stock('OUT', { productId: tea, quantity: '18' }, 'OTHER')
  // The entry is right by now, so 18 more are lost at ₹20 each. The list of lost goods is left out
  // of this comparison.
  expect(worth().slice(0, 2)).toEqual([98 * 45 + 32 * 20, -18 * 20_00])
})

test('flowers for a festival cost six times as much, and vegetables are thrown away the same evening', async () => {
  const { shop, make, on, item, sell, stock, price, count, earned } = dealer('2026-06-01')
  const jasmine = await item('Jasmine', 100_00)
  await stock('IN', { productId: jasmine, quantity: '10' })
  await sell(jasmine, '10', 150)
  on('2026-06-02')
  // Whoever puts them in first and the price right after means these.
  await stock('IN', { productId: jasmine, quantity: '10' })
  await price(jasmine, 600_00)
  await sell(jasmine, '10', 900)
  on('2026-06-03')
  // The price of an ordinary day comes back after the festival and must not touch the ten that
  // were sold at a cost of ₹600.
  await price(jasmine, 100_00)
  expect(earned(2026) / 100).toBe(10 * 50 + 10 * 300)

  const spinach = await item('Spinach', 20_00)
  const takeOff = (quantityDelta: string, notes: string) =>
    make('/stock-movements', { productId: spinach, type: 'ADJUSTMENT', quantityDelta, notes })
  await stock('IN', { productId: spinach, quantity: '20' })
  await stock('IN', { productId: spinach, quantity: '20' })
  // This cancels the second entry of 20, so the 11 in the evening can't be a correction too. They
  // are rotten and cost ₹220.
  await takeOff('-20', 'Typed twice')
  await sell(spinach, '9', 40)
  on('2026-06-03', '20:00')
  await takeOff('-11', 'Rotten')
  // ₹3,500 came from the flowers. Of the spinach nine were sold for ₹360, and all 20 that really
  // came have cost ₹400.
  const left = 3500 + 9 * 40 - 20 * 20
  expect([stockAtCost(shop, '2026-06-03'), earned(2026) / 100]).toEqual([0, left])

  // A kitchen finds out by the evening what it has cooked with.
  const flour = await item('Flour', 40_00, { notForSale: true })
  on('2026-06-04')
  await stock('IN', { productId: flour, quantity: '15' })
  on('2026-06-04', '20:00')
  count(flour, 6)
  // Nine of the 15 are missing on the very day they were typed. For an item that is not for sale
  // they count as used, at ₹40 each, and not as a slip.
  expect(earned(2026) / 100).toBe(left - 9 * 40)
})

test('what a stock-taking misses of goods that never came again is lost, but for a nought too many', async () => {
  const { shop, make, on, item, count, earned } = dealer('2026-06-01')
  const [shirt, button] = [await item('Shirt', 500_00), await item('Button', 5_00)]
  const open = (productId: string, quantityDelta: string) =>
    make('/stock-movements', { productId, type: 'OPENING', quantityDelta })
  await open(shirt, '12')
  await open(button, '1000')
  on('2026-09-30')
  count(shirt, 10)
  count(button, 100)
  // Ten shirts are worth ₹5,000 and 100 buttons ₹500. Two shirts are lost for ₹1,000, while 900
  // missing of 1,000 buttons are a nought too many and cost nothing.
  expect([stockAtCost(shop, '2026-09-30') / 100, earned(2026) / 100]).toEqual([5500, -1000])
  const lost = goneUnsold(shop, { from: '2026-09-01', to: '2026-09-30' })
  // The list must have this one entry and no more, so the buttons may not turn up in it.
  expect(lost).toMatchObject([{ productId: shirt, millis: 2000 }])
})

test.each([
  ['BOX', 'PCS', 9, 108],
  ['PCS', 'BOX', 108, 9],
])('a shop that counts in %s and then in %s has gained and lost nothing', async (...units) => {
  const [unit, next, had, has] = units
  const { shop, make, on, item, buy, change, earned } = dealer('2026-06-01')
  // The goods are worth ₹10,800 in either unit: nine boxes at ₹1,200 or 108 pieces at ₹100.
  const soap = await item('Soap', 10_800_00 / had, { unit })
  await buy(soap, String(had), 10_800 / had)
  on('2026-06-05')
  await change(`/products/${soap}`, { unit: next, purchasePricePaise: 10_800_00 / has })
  const move = { productId: soap, type: 'ADJUSTMENT', notes: `In ${next}` }
  // From boxes to pieces this adds 99, and the other way it takes 99 off. Neither may count as
  // found or lost, since the unit and the price changed with it.
  await make('/stock-movements', { ...move, quantityDelta: String(has - had) })
  expect([stockAtCost(shop, '2026-06-05') / 100, earned(2026)]).toEqual([10_800, 0])
  expect(goneUnsold(shop, { from: '2026-06-01', to: '2026-06-30' })).toEqual([])
})

// Once the shirts leave before their sizes come in, and once a size comes first. With null the
// sizes have no price of their own, so that their worth can only come from the 40 bought.
test.each([
  [[-40, 20, 20], null],
  [[20, -40, 20], 500_00],
])(
  'shirts that are divided among their sizes are neither lost nor found (%j)',
  async (by, cost) => {
    const { shop, make, on, item, buy, earned } = dealer('2026-06-01')
    const shirt = await item('Shirt', cost)
    await buy(shirt, '40', 500)
    on('2026-06-05')
    const size = (variantSize: string) =>
      item('Shirt', cost, { parentProductId: shirt, variantSize })
    const sizes = [await size('S'), await size('M')]
    for (const pieces of by) {
      // What is taken off belongs to the parent. Each number above nought goes to the next size
      // from the end: M first, then S.
      const productId = pieces < 0 ? shirt : sizes.pop()
      const move = { productId, type: 'ADJUSTMENT', quantityDelta: String(pieces) }
      await make('/stock-movements', { ...move, notes: 'By size' })
    }
    expect([stockAtCost(shop, '2026-06-05') / 100, earned(2026)]).toEqual([20_000, 0])
    expect(goneUnsold(shop, { from: '2026-06-01', to: '2026-06-30' })).toEqual([])
  },
)

test('what is found had been missing or was brought in, and goods on a challan are paid for by their bill', async () => {
  const { shop, make, on, item, buy, sell, stock, count, earned } = dealer('2026-06-01')
  const adjust = (productId: string, quantityDelta: string) =>
    make('/stock-movements', { productId, type: 'ADJUSTMENT', quantityDelta })
  const worth = () => [stockAtCost(shop, '2026-06-30') / 100, earned(2026) / 100]
  const rope = await item('Rope', 20_00)
  await adjust(rope, '50')
  // Goods that are found where there were none were brought in by the owner: they are worth
  // ₹1,000, but nobody has earned that.
  expect(worth()).toEqual([1000, 0])
  // Whoever puts it right once has done so.
  on('2026-06-02')
  await adjust(rope, '-5')
  expect(worth()).toEqual([900, 0])
  on('2026-06-03')
  await adjust(rope, '-5')
  await adjust(rope, '5')
  // Five missing and five found again cancel out.
  expect(worth()).toEqual([900, 0])
  await adjust(rope, '-3')
  await adjust(rope, '5')
  // Five found after three were missed are no such pair: the three stay lost for ₹60, and the five
  // come in at ₹100 without a gain, so 900 - 60 + 100 = ₹940.
  expect(worth()).toEqual([940, -60])
  await stock('OUT', { productId: rope, quantity: '7' }, 'DAMAGED')
  expect(worth()).toEqual([800, -200])

  const flour = await item('Flour', 40_00)
  const lines = [{ productId: flour, quantity: '10' }]
  await make('/restaurant/challans', { challanNumber: 'C1', supplierName: 'Mill', lines })
  await sell(flour, '4', 50)
  // The challan alone brings the ten in at the item's ₹40. Four are sold with ₹10 earned on each,
  // and six are left.
  expect(worth()).toEqual([800 + 240, -200 + 40])
  // Ten came at ₹40, and the bill asks for ₹45: what is left bears the difference, as far as it goes.
  await buy(flour, '10', 45)
  // The bill brings no second ten. At ₹45 the six left are worth ₹270, and the four sold have
  // earned ₹5 each.
  expect(worth()).toEqual([800 + 270, -200 + 20])

  // What is missing of oil that nobody can buy was cooked with.
  const oil = await item('Oil', 20_00, { notForSale: true })
  await adjust(oil, '9')
  on('2026-06-04')
  await adjust(oil, '-4')
  // Unlike the first five of the rope, these four are no correction but an expense of ₹80, and
  // five are left for ₹100.
  expect(worth()).toEqual([800 + 270 + 100, -200 + 20 - 80])

  // A shop that began without its opening stock sells two lamps, buys ten the next day, and finds fifty.
  const lamp = await item('Lamp', 30_00)
  await sell(lamp, '2', 50)
  on('2026-06-05')
  await buy(lamp, '10', 30)
  await adjust(lamp, '42')
  // 42 more make it 50 at ₹30. They lay there from the start and are no profit; the two sold
  // earned ₹20 each.
  expect(worth()).toEqual([1170 + 1500, -260 + 40])
  on('2026-06-06')
  await adjust(lamp, '2')
  // The missing opening stock was made good once already, so two more found are a gain of ₹60.
  expect(worth()).toEqual([2670 + 60, -220 + 60])

  // The first count left out what lay in the store, which turns up once more was bought.
  const rice = await item('Rice', 10_00)
  await make('/stock-movements', { productId: rice, type: 'OPENING', quantityDelta: '100' })
  on('2026-06-07')
  count(rice, 40)
  await buy(rice, '100', 10)
  on('2026-06-08')
  count(rice, 200)
  // The first count took 60 off, and the second finds 200 where 140 should be. The same 60 are
  // back, so the loss is undone and the profit stays as it was.
  expect(worth()).toEqual([2730 + 2000, -160])
})

test('whether GST comes back is decided late: what is left, what was sold and what went back follow', async () => {
  const { shop, make, item, sell, earned, change } = dealer('2026-06-01')
  const chair = await item('Chair', null, { defaultGstRateBps: 1800 })
  const goods = { description: 'Chairs', productId: chair, quantity: '10', unitCostPaise: 1000_00 }
  const { id, lines } = await make('/purchases/bills', {
    billDate: '2026-06-01',
    vendorName: 'Mill',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ ...goods, gstRateBps: 1800 }],
  })
  await make(`/purchases/bills/${id}/receive`, {})
  await sell(chair, '3', 1500)
  const back = { originalPurchaseBillId: id, purchaseBillLineId: lines?.[0]?.id }
  const note = await make('/debit-notes', { ...back, quantity: '2', reason: 'Torn' })
  await make(`/debit-notes/${note.id}/issue`, {})
  const worth = () => [stockAtCost(shop, '2026-06-01') / 100, earned(2026) / 100]
  // Ten chairs less three sold and two sent back leave five. With the GST claimed back, each costs
  // ₹1,000, and the sales earn ₹500 each.
  expect(worth()).toEqual([5000, 1500])
  await change(`/purchases/bills/${id}`, { itcDecision: 'BLOCK' })
  // Blocked, the 18% stays with the shop and a chair costs ₹1,180. Five are worth ₹5,900, and the
  // three sold earn only ₹320 each.
  expect(worth()).toEqual([5900, 960])
  await change(`/purchases/bills/${id}`, { itcDecision: 'ALLOW' })
  expect(worth()).toEqual([5000, 1500])
  // The certificate came later than the registration began.
  for (const registered of [
    { registrationType: 'unregistered' },
    { registrationType: 'regular', gstin: '24AAACC1206D1ZM', gstRegisteredOn: '2026-05-01' },
  ]) {
    const isRegistered = registered.registrationType === 'regular'
    await change(`/businesses/${shop.id}`, registered)
    // A shop without a registration gets no GST back, which gives the same figures as the blocked
    // bill. A registration dated before the bill brings the first ones back.
    expect(worth()).toEqual(isRegistered ? [5000, 1500] : [5900, 960])
  }
})

test.each([
  { reverseCharge: false, rcmPriceIncludesGst: false, itcDecision: 'ALLOW', worth: 10_000_00 },
  { reverseCharge: true, rcmPriceIncludesGst: false, itcDecision: 'BLOCK', worth: 11_800_00 },
  // The dealer gets ₹500 a kilo either way; the tax is on ₹423.73 of it.
  { reverseCharge: true, rcmPriceIncludesGst: true, itcDecision: 'ALLOW', worth: 10_000_00 },
  { reverseCharge: true, rcmPriceIncludesGst: true, itcDecision: 'BLOCK', worth: 11_525_42 },
])('what was bought and lies there is neither a profit nor a loss: %o', async (bought) => {
  const { worth, ...decided } = bought
  const { shop, make, item, earned } = dealer('2026-06-01')
  const brass = await item('Brass scrap', null, { defaultGstRateBps: 1800 })
  const goods = { description: 'Brass', productId: brass, quantity: '25', unitCostPaise: 500_00 }
  const { id, lines } = await make('/purchases/bills', {
    ...decided,
    billDate: '2026-06-01',
    vendorName: 'Scrap dealer',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ ...goods, gstRateBps: 1800 }],
  })
  await make(`/purchases/bills/${id}/receive`, {})
  // Checked before the return as well, so that two errors that cancel each other out can't hide.
  expect(earned(2026)).toBe(0)
  const back = { originalPurchaseBillId: id, purchaseBillLineId: lines?.[0]?.id, reason: 'Wet' }
  const note = await make('/debit-notes', { ...back, quantity: '5' })
  await make(`/debit-notes/${note.id}/issue`, {})
  // Five of the 25 kilos go back. They must leave at the very cost at which they came, tax
  // included, or a profit or loss would remain.
  expect([earned(2026), stockAtCost(shop, '2026-06-01')]).toEqual([0, worth])
})

test('goods on a challan are the shop’s until their bill sells them, also over the end of a year', async () => {
  const { shop, make, on, item, buy, earned } = dealer('2027-03-20')
  const pipe = await item('Pipe', null)
  await buy(pipe, '100', 250)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId: pipe, quantity: '40', ratePaise: 330_00 }]
  const challan = `/delivery-challans/${(await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })).id}`
  // The pipes leave the shop here, but they stay in its stock value until an invoice for them is
  // issued.
  await make(`${challan}/dispatch`, {})
  on('2027-04-03')
  closeYear(shop, '2026-27')
  await buy(pipe, '100', 300)
  const worth = () => [
    stockAtCost(shop, '2027-04-03') / 100,
    earned(2026) / 100,
    earned(2027) / 100,
  ]
  // 100 at ₹250 and 100 at ₹300 are worth ₹55,000, with the 40 on the road among them. No year has
  // earned anything yet.
  expect(worth()).toEqual([55_000, 0, 0])
  const { invoiceId } = await make(`${challan}/convert-to-invoice`, {})
  await make(`/invoices/${invoiceId}/issue`, {})
  // The sale falls into the new year and takes its average of ₹275, not the ₹250 of the day on
  // which the pipes left.
  expect(worth()).toEqual([44_000, 0, 40 * (330 - 275)])
  // The invoice is cancelled first and the challan after it. Then the goods are back at their full
  // worth and the profit is gone.
  await make(`/invoices/${invoiceId}/cancel`, { reason: 'Wrong price' })
  await make(`${challan}/cancel`, { reason: 'Came back' })
  expect(worth()).toEqual([55_000, 0, 0])
})

test('made goods follow a bill of their materials that is typed later, and so does what is made of them', async () => {
  const { shop, make, on, item, buy, sell } = dealer('2026-06-29')
  const [oil, bar, pack] = [
    await item('Oil', null),
    await item('Bar', null),
    await item('Pack', null),
  ]
  const dregs = await item('Dregs', 5_00)
  // Makes one item out of others, always on 29 June, whatever day the clock shows. More can add
  // scrap, which is what the run leaves over.
  const run = (productId: string, quantity: string, line: object, more: object = {}) => {
    const lines = [{ kind: 'CONSUME', ...line }]
    const entry = { producedOn: '2026-06-29', productId, quantity, lines, ...more }
    return make('/manufacturing/production', entry)
  }
  // The oil has no price and was not even bought yet, so the bars cost nothing until its bill is
  // typed.
  await run(bar, '120', { productId: oil, quantity: '30' })
  on('2026-07-02')
  await buy(oil, '30', 84, { billDate: '2026-06-26' })
  const month = (name: string) => {
    // The 30th does as the last day for both months, since nothing here happens on 31 July.
    const days = { from: `2026-${name}-01`, to: `2026-${name}-30` }
    return [profitLoss(shop, days).netProfitPaise, stockAtCost(shop, days.to)]
  }
  // The bill of 26 June lies before the run, so its ₹2,520 pass through the oil into the 120 bars.
  expect(month('06')).toEqual([0, 2_520_00])
  await sell(bar, '120', 35)
  // Sold in July for ₹4,200, the bars earn ₹1,680 there, and June stays as it was.
  expect([month('06'), month('07')]).toEqual([
    [0, 2_520_00],
    [1_680_00, 0],
  ])

  // Bars of June turn out to have been packed, with some dregs left, and the oil to have been dearer.
  const left = [
    { productId: dregs, quantity: '10' },
    { productId: bar, quantity: '20' },
  ]
  await run(pack, '10', { productId: bar, quantity: '80' }, { scrap: left })
  // 40 of oil now cost 2,520 + 1,240 = ₹3,760, or ₹94 each. The run of bars used 30 of them and so
  // becomes dearer, too.
  await buy(oil, '10', 124, { billDate: '2026-06-27' })
  // The whole ₹3,760 is still there at the end of June: ₹940 in oil, ₹1,410 in bars, ₹50 in dregs
  // and ₹1,360 in packs.
  expect(month('06')).toEqual([0, 3_760_00])
  // 80 bars went in and 20 came back, so the packs bear 60 of 120, half of the ₹2,820. The ten
  // dregs at ₹5 are taken off that.
  expect(costsOf(shop)(pack, '2026-06-30', 10_000)).toBe((30 * 94_00) / 2 - 50_00)
})

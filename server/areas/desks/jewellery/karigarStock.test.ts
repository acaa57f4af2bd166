/*
 * Tests how metal given to a karigar off a stock item moves the shelf, the worth of the stock and
 * the profit. Each test opens a new shop with an 80 g gold bar; start adds a job and returns
 * functions that send its requests, while shelf, worth and earned read the shop afresh at each
 * call. Giving metal empties the shelf but leaves the worth alone, and the loss appears when a job
 * is closed with metal missing. The jobs of a shop share one clock, so the order of calls is the
 * order of events.
 */
import { expect, test } from 'vitest'
import type { KarigarJob } from '#/desks/jewellery/karigar/client'
import type { MetalStock } from '#/desks/jewellery/rates/client'
import type { TradeReport } from '#/books/reports/client'
import { closeYear } from '#server/core/books/yearEnd'
import { stockAtCost } from '#server/core/figures/costs'
import { profitLoss } from '#server/core/figures/statements'
import { lossReport } from '#server/core/stock/stockReports'
import { onHandOf } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

const DAY = 86_400_000

/** A bar of 80 g at ₹12,900 a gram, and a job for it. */
async function openShop(now = '2026-12-22T06:00:00Z') {
  const server = testShop('jewellery', now)
  const { make, shop, clock, join } = server
  // Makes an item counted in grams and gives it an opening stock. Gold is 916 fine, so 50 g of it
  // is 45.8 g of pure gold.
  const byGram = async (name: string, metal: string, quantityDelta: string) => {
    const tradeFields = { metal, purity: metal === 'GOLD' ? '916' : '999' }
    const { id: productId } = await make('/products', {
      name,
      hsnCode: '7108',
      unit: 'GMS',
      purchasePricePaise: 12_900_00,
      tradeFields,
    })
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta })
    return productId
  }
  const bar = await byGram('Gold bar', 'GOLD', '80')
  const { id: contactId } = await make('/contacts', { displayName: 'Babu Soni', type: 'VENDOR' })
  const start = async () => {
    const job = { contactId, title: 'Bangles', metal: 'GOLD', purity: '22K', gstKind: 'NONE' }
    const { id } = await make('/jewellery/karigar-jobs', { ...job, labourMode: 'PER_GRAM' })
    // The clock moves on a minute before each request, so the lines of a job have different times
    // and their order can be told.
    const press = async (deed: string, body: object = {}) => {
      clock.now += 60_000
      return join(shop).send<KarigarJob>(`POST /jewellery/karigar-jobs/${id}/${deed}`, body)
    }
    // Without a barId the metal comes from no stock, and the shelf should not move.
    const give = (weightG: string, barId?: string) => press('issue', { weightG, barId })
    const strike = async (kind: 'issues' | 'receipts', line: string | undefined) =>
      press(`${kind}/${line}/void`, { reason: 'Slip' })
    return { press, give, strike }
  }
  // This is the UTC day. It matches the day in India because the tests start at 06:00 UTC, which
  // is 11:30 there.
  const today = () => new Date(clock.now).toISOString().slice(0, 10)
  // Stock is kept in thousandths of the unit, so 80 g is 80,000 on hand.
  const shelf = () => onHandOf(shop, bar) / 1000
  const earned = (from = '2026-12-01') =>
    profitLoss(shop, { from, to: today() }).netProfitPaise / 100
  const worth = () => stockAtCost(shop, today()) / 100
  return { ...server, byGram, bar, start, shelf, earned, worth, today }
}

test('a bar that is with a karigar is off the shelf and still the shop’s; only what is missing is a loss', async () => {
  const { start, bar, shelf, worth, earned, send, shop, clock, byGram } = await openShop()
  const { press, give, strike } = await start()
  const silver = await byGram('Silver bar', 'SILVER', '0.001')
  const sources = async () =>
    (await send<{ items: KarigarJob[] }>('GET /jewellery/karigar-jobs')).data.items[0]?.sources
  // The silver bar is in stock too, but a gold job is offered gold.
  expect(await sources()).toEqual([{ id: bar, name: 'Gold bar' }])
  // One milligram more than the 80 g on the shelf is refused.
  expect((await give('80.001', bar)).error).toMatch(/^Only 80.000 g of "Gold bar" are in stock/)
  expect((await give('0.001', silver)).details?.code).toBe('OTHER_METAL')

  const before = worth()
  expect((await give('50', bar)).data.issues[0]?.takenOff).toBe('Gold bar')
  // 80 - 50 leaves 30 g on the shelf, while the worth and the profit stay put: the 50 g still
  // belong to the shop.
  expect([shelf(), worth() - before, earned()]).toEqual([30, 0, 0])
  const chain = await byGram('Chain', 'GOLD', '10')
  // The chain is gold as well, but this job has already taken metal off the bar and is kept to it.
  expect((await give('1', chain)).details?.code).toBe('OTHER_METAL')
  expect(await sources()).toEqual([{ id: bar, name: 'Gold bar' }])
  expect((await press('close')).error).toMatch(/^Nothing has come back yet/)
  const stock = async () => (await send<MetalStock>('GET /jewellery/stock-by-metal')).data
  // Metal off a bar is listed under offShelf and not under withKarigars: 50 × 0.916 = 45.800.
  expect(await stock()).toMatchObject({
    withKarigars: [],
    offShelf: [{ metal: 'GOLD', fineGrams: '45.800' }],
  })
  // 30 g of the bar, 10 g of the chain and the 50 g that he has, in pure gold.
  const { rows } = (await send<TradeReport>('GET /insights/trade/jewFineMetal')).data
  // 90 g × 0.916 = 82.44, of which the 50 g with him make 45.8.
  expect(rows[0]).toMatchObject({ fineAll: '82.44', fineWith: '45.8' })

  clock.now += DAY
  const more = (await give('5', bar)).data.issues[1]?.id
  expect(shelf()).toBe(25)
  await strike('issues', more)
  await press('receive', { scrapG: '6' })
  const wrong = (await press('receive', { netG: '40' })).data.receipts[1]?.id
  await strike('receipts', wrong)
  // Striking out the 5 g brings the shelf back to 30, and 6 g of scrap makes it 36. The struck
  // receipt of 40 g changes neither figure.
  expect([shelf(), earned()]).toEqual([36, 0])
  clock.now += DAY
  await press('receive', { netG: '42.5', pieces: 4 })
  // The bangles are put in stock as pieces of their own.
  expect([shelf(), earned(), worth() - before]).toEqual([36, 0, (10 - 42.5) * 12_900])
  // Of 50 g, 6 + 42.5 came back, so 1.5 g is missing, or 1.374 g pure. The refused 40.304 is 44 ×
  // 0.916, what was missing before the bangles came, so a figure that has gone stale cannot close
  // the job.
  expect((await press('close', { notBackFineGrams: '40.304' })).error).toMatch(/^By now 1.374 g/)
  await press('close', { notBackFineGrams: '1.374' })
  // The loss is the missing metal at cost: 1.5 g × ₹12,900 = ₹19,350.
  expect([shelf(), earned()]).toEqual([36, -19_350])
  const { totalValuePaise, byReason } = lossReport(shop, {})
  expect([totalValuePaise, byReason.map(({ reason }) => reason)]).toEqual([19_350_00, ['WASTAGE']])
})

test('metal that is in no stock moves none, and the bar’s comes back before it', async () => {
  const { start, bar, shelf, earned } = await openShop()
  const other = await start()
  await other.give('20')
  // Nothing came back here either, yet the job closes, since none of its metal was off a bar.
  expect((await other.press('close')).data.status).toBe('CLOSED')
  expect([shelf(), earned()]).toEqual([80, 0])

  const { press, give, strike } = await start()
  await give('10')
  await press('receive', { scrapG: '4' })
  expect(shelf()).toBe(80)
  const typed = (await give('20', bar)).data.issues[1]?.id
  await press('receive', { scrapG: '21' })
  // The bar had 20 g out, so 20 of the 21 g fill it up to 80 and the last gram counts towards the
  // metal that was in no stock.
  expect(shelf()).toBe(80)
  // It had been 30 g: what came back before that was written down is still back.
  await give('30', bar)
  await strike('issues', typed)
  // With the 20 g struck out, 10 + 30 were given and 4 + 21 came back. The 15 g still out are
  // taken as the bar's: 80 - 15 = 65.
  expect(shelf()).toBe(65)
  await press('receive', { scrapG: '15' })
  expect(shelf()).toBe(80)
  await press('close')
  expect([shelf(), earned()]).toEqual([80, 0])
})

test('what a karigar had when a year was closed stays as it was', async () => {
  // 31 March is the last day of the year 2026-27, so one DAY later the year can be closed with the
  // metal still out.
  const { start, bar, shop, clock, earned, shelf, worth } = await openShop('2027-03-31T06:00:00Z')
  const { press, give, strike } = await start()
  const given = (await give('50', bar)).data.issues[0]?.id
  clock.now += DAY
  closeYear(shop, '2026-27')
  // The issue belongs to the closed year, so it can no longer be struck out.
  expect((await strike('issues', given)).details?.code).toBe('YEAR_CLOSED')
  expect(worth()).toBe(80 * 12_900)
  await press('receive', { scrapG: '49' })
  await press('close')
  // 30 + 49 = 79 g are on the shelf. The missing gram is a loss of the new year, in which the job
  // was closed.
  expect([shelf(), earned('2027-04-01')]).toEqual([79, -12_900])
  // Asks for the closing day itself, as worth reads the current day. The later loss must not reach
  // back into that figure.
  expect(stockAtCost(shop, '2027-03-31')).toBe(80 * 12_900_00)
})

test('who may not change the stock takes nothing off a bar by way of a job', async () => {
  const { start, bar, shelf, shop, join } = await openShop()
  const { press } = await start()
  const cashier = join(shop, 'staff')
  const { data } = await cashier.send<{ items: KarigarJob[] }>('GET /jewellery/karigar-jobs')
  const [job] = data.items
  // The cashier sees the job but is offered no bars to take from.
  expect(job?.sources).toEqual([])
  const give = (metal: object) =>
    cashier.send(`POST /jewellery/karigar-jobs/${job?.id}/issue`, metal)
  // The same 12 g is refused with a bar named and accepted without one, so it is the bar that
  // needs the further right.
  expect((await give({ weightG: '12', barId: bar })).status).toBe(403)
  expect((await give({ weightG: '12' })).error).toBeUndefined()
  await press('receive', { netG: '1', pieces: 1 })
  await press('close')
  // 11 g never came back, but they were not off the bar, so closing the job costs the shelf
  // nothing.
  expect(shelf()).toBe(80)

  const owners = await start()
  await owners.give('12', bar)
  await owners.press('receive', { netG: '1', pieces: 1 })
  await owners.press('close')
  // Here the 12 g did leave the bar. The gram that came back is a finished piece and not scrap, so
  // it does not return to the bar: 80 - 12 = 68.
  expect(shelf()).toBe(68)
})

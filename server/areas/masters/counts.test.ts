/*
 * Runs stock counts through the routes of a test shop and checks what is left in the books
 * afterwards. Each test opens its own shop, brings goods in, sets the clock by hand, fills in a
 * count sheet, posts it, and compares stock, losses or batches with sums that can be done on
 * paper. Most of the difficulty is in the order of things: when goods were counted, when they were
 * sold or billed, and when the books were told are three different moments. Sales that are told
 * after a sheet was posted are worked in by settleCounts, which the tests call themselves.
 */
import { expect, test } from 'vitest'
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'
import { settleCounts } from '../../core/counts/post'
import { profitLoss } from '../../core/figures/statements'
import { moveStock, onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

/**
 * What posting a sheet answers: the sheet itself, how many of its lines changed the stock, and
 * which goods were left as they were, with the reason.
 */
type Posted = StockCountSheet & { adjusted: number; skipped: { name: string; why: string }[] }

/**
 * Opens a fresh shop whose clock stands at 10:10 UTC, which is 15:40 in India, and adds short
 * helpers to what testShop gives. No state is shared between two calls, so tests may use the same
 * item names.
 */
async function open() {
  const server = testShop('kirana', '2026-08-05T10:10:00Z')
  const { make, send, shop, clock } = server
  // The tests name times of day in Indian time on 5 August 2026; 16:00 becomes 10:30 UTC.
  const at = (time: string) => Date.parse(`2026-08-05T${time}:00+05:30`)
  const iso = (time: string) => new Date(at(time)).toISOString()
  // Sets the clock outright instead of moving it on, so it can also go back, which some tests use
  // to run the same story again.
  const goTo = (time: string) => (clock.now = at(time))
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const item = async (name: string, stock: string, more: object = {}) => {
    // Unless a test says otherwise, a piece costs 145.00 and sells for 200.00, in paise. The loss
    // values expected below are multiples of that cost. What comes in more is spread last and
    // wins.
    const goods = { hsnCode: '0902', sellingPricePaise: 200_00, purchasePricePaise: 145_00 }
    const { id } = await make('/products', { name, defaultGstRateBps: 500, ...goods, ...more })
    // With an empty string no opening movement is written at all, so the item starts without any
    // history of stock.
    if (stock)
      await make('/stock-movements', { productId: id, type: 'OPENING', quantityDelta: stock })
    return id
  }
  // The date of the invoice is when the goods left the shelf, while the clock says when the books
  // hear of it. A till that tells late is played by a date that lies before the clock.
  const sell = async (productId: string, quantity: string, when: string) => {
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, invoiceDate: iso(when), lines })
    await make(`/invoices/${id}/issue`, {})
  }
  const count = async (id: string, lines: object[]) =>
    (await send<StockCountSheet>(`PUT /inventory/counts/${id}/lines`, { lines })).data
  // The books keep quantities in thousandths, so 59 pieces are 59000 there.
  const stock = (id: string) => onHandOf(shop, id) / 1000
  return { ...server, iso, goTo, item, sell, count, stock }
}

test('a count is held against what there was at its moment, whenever the tills tell of their sales', async () => {
  const { make, send, shop, iso, goTo, item, sell, count, stock } = await open()
  const tea = await item('Green tea', '39')
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  // Found at four; two till sales of before and after it arrive later, and so does a delivery.
  goTo('16:10')
  // The clock is at 16:10 but the shelf was looked at at 16:00. Without countedAt the test could
  // not tell the sale of 16:05 from those that the count already reflects.
  const [line] = (await count(id, [{ productId: tea, countedQty: '37', countedAt: iso('16:00') }]))
    .lines
  // At this point the books know of no sale: 37 found against 39 makes two missing, at 145.00 each
  // 290.00.
  expect(line).toMatchObject({ difference: '-2', differenceValuePaise: -290_00 })
  await make('/inventory/stock-entries', {
    direction: 'IN',
    lines: [{ productId: tea, quantity: '24' }],
  })
  goTo('16:20')
  // This one left before the count and explains one of the two missing; the next left after it and
  // was still on the shelf at four.
  await sell(tea, '1', '15:55')
  await sell(tea, '2', '16:05')
  goTo('16:30')
  const { data } = await send<Posted>(`POST /inventory/counts/${id}/post`, {})
  // The difference is worked out anew on posting. At four the books should have had 39 - 1 = 38,
  // so 37 found leaves one to take off, not the two that the sheet showed first.
  expect(data).toMatchObject({ adjusted: 1, skipped: [], lines: [{ postedDelta: '-1' }] })
  // 37 found at four, 2 sold since, 24 came in.
  expect(stock(tea)).toBe(59)
  // Another till was off for longer: what it sold before four was not on the shelf either.
  await sell(tea, '3', '15:50')
  await sell(tea, '1', '16:15')
  // Settling twice must change nothing the second time. The three sold at 15:50 had been gone when
  // 37 were found, so they are given back, and just the one of 16:15 comes off: 59 - 3 - 1 + 3 =
  // 58.
  settleCounts(shop)
  settleCounts(shop)
  expect(stock(tea)).toBe(58)
})

test('a bag that is found after a sale is added to what is left, and a smaller number is the shelf as it is', async () => {
  const { make, send, iso, goTo, item, sell, count, stock } = await open()
  const [rice, dal] = [await item('Rice', '60'), await item('Dal', '60')]
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  goTo('16:30')
  // An entry carries the number that it replaced on the phone, or null where there was none. Its
  // id is made of the item and the time, so an entry that is sent again has the id it had before.
  const line = (productId: string, time: string, countedQty: string, from: string | null) => ({
    productId,
    countedQty,
    countedAt: iso(time),
    entry: { id: `${productId} ${time}`, from },
  })
  // Both items are found complete at four, and eight of each are sold before anybody types again.
  const first = [line(rice, '16:00', '60', null), line(dal, '16:00', '60', null)]
  await count(id, first)
  await sell(rice, '8', '16:05')
  await sell(dal, '8', '16:05')
  // Rice goes up from 60 to 62, which means two more were found and not that 62 are on the shelf
  // after eight were sold. Dal goes down to 51, and that is the shelf at 16:10.
  const second = [line(rice, '16:10', '62', '60'), line(dal, '16:10', '51', '60')]
  await count(id, second)
  // The answers were lost, and a till tells late of what it sold in between.
  await count(id, [...first, ...second])
  await sell(rice, '3', '16:07')
  await send(`POST /inventory/counts/${id}/post`, {})
  // Rice has 60 + 2 - 8 - 3 = 51, where the sale of 16:07 still counts although it was told last.
  // Dal has the 51 that were seen. Had the repeated entries been added once more, rice would come
  // out higher.
  expect([stock(rice), stock(dal)]).toEqual([51, 51])
})

test('two who count the shop and the store lose nothing that was sold in between, whoever is first', async () => {
  const { make, send, iso, goTo, item, sell, count, stock } = await open()
  // 20 in each, and two are sold out of the shop. Neither phone had a signal, and either may be told first.
  const counted = [
    ['20', '20'],
    ['20', '20'],
    ['20', '18'],
    ['20', '18'],
  ]
  // Each item stands for one pair above. Where the shop was counted first, at 16:00, it still had
  // its 20, and the two sold at 16:05 come off afterwards: 20 + 20 - 2. Where it was counted
  // second it had 18 left: 20 + 18. Both make 38.
  const items = await Promise.all(counted.map((_, at) => item(`Item ${at}`, '40')))
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  goTo('16:30')
  for (const [at, productId] of items.entries()) {
    await sell(productId, '2', '16:05')
    // Neither entry replaces a number, so from is null in both and the two quantities are to be
    // added up, not taken one for the other.
    const lines = counted[at]!.map((countedQty, nth) => ({
      productId,
      countedQty,
      countedAt: iso(nth === 0 ? '16:00' : '16:10'),
      entry: { id: `${at} ${nth}`, from: null },
    }))
    // Even items are told in the order of the clock and odd ones the other way round. As the pairs
    // above come twice each, both kinds of pair are tried in both orders.
    for (const line of at % 2 === 0 ? lines : lines.toReversed()) await count(id, [line])
  }
  await send(`POST /inventory/counts/${id}/post`, {})
  expect(items.map(stock)).toEqual([38, 38, 38, 38])
})

test('who counts a shelf once more, after sales and a delivery, is told no loss or gain', async () => {
  const { make, send, iso, goTo, item, sell, count, stock } = await open()
  // The three items each tell another story: tea was counted short at first, soap had a delivery
  // in between, and the number for ghee is changed while it is being sent.
  const tea = await item('Tea', '40')
  const [soap, ghee] = [await item('Soap', '40'), await item('Ghee', '40')]
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  goTo('16:10')
  const line = (
    productId: string,
    time: string,
    countedQty: string | null,
    from: string | null,
  ) => ({
    productId,
    countedQty,
    countedAt: iso(time),
    entry: { id: `${productId} ${time}`, from },
  })
  // A pack of five lay behind the others.
  await count(id, [line(tea, '16:00', '35', null), line(soap, '16:00', '40', null)])
  await sell(tea, '2', '16:05')
  await sell(soap, '6', '16:05')
  const lines = [{ productId: soap, quantity: '24' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  goTo('16:30')
  // Adding the increase, as with the bag of rice above, would give 35 - 2 + 3 = 36 for tea. Here
  // the new number is the whole shelf, as it agrees with the books: 40 - 2 = 38 for tea and 40 - 6
  // + 24 = 58 for soap.
  await count(id, [line(tea, '16:20', '38', '35'), line(soap, '16:20', '58', '40')])
  // The box is emptied, and filled again while the phone still waits for the answer.
  for (const now of ['39', null, '38']) {
    // The time is the same in all three rounds, and so is the id of the entry. What is sent later
    // under one id therefore has to take the place of what was sent before; the last round still
    // gives 39 as the number it replaced.
    await count(id, [line(ghee, '16:25', now, now === '39' ? null : '39')])
  }
  await send(`POST /inventory/counts/${id}/post`, {})
  // The first two end where the books would be without a count, so they have neither loss nor
  // gain. Ghee ends at the last number typed, two fewer than its 40.
  expect([stock(tea), stock(soap), stock(ghee)]).toEqual([38, 58, 38])
})

test('a sheet that was forgotten, and posted months after a later count, loses nothing once more', async () => {
  const { shop, join, clock, item, stock } = await open()
  const tea = await item('Tea', '45')
  const counted = async () => {
    // Every sheet is begun and filled a day after the one before, so the two have different
    // moments of counting.
    clock.now += 86_400_000
    const { data } = await join(shop).send<{ id: string }>('POST /inventory/counts', {
      scope: 'ALL',
    })
    const lines = [{ productId: tea, countedQty: '40' }]
    await join(shop).send(`PUT /inventory/counts/${data.id}/lines`, { lines })
    return data.id
  }
  // The calls inside the array are awaited one after the other, which makes the first sheet the
  // older one by a day.
  const [forgotten, later] = [await counted(), await counted()]
  await join(shop).send(`POST /inventory/counts/${later}/post`, {})
  clock.now += 60 * 86_400_000
  // The later sheet took off the five that were missing, 45 - 5 = 40. If the older one took off
  // its own five too, 35 would be left.
  await join(shop).send(`POST /inventory/counts/${forgotten}/post`, {})
  expect(stock(tea)).toBe(40)
})

test('what was counted of one of two items says nothing once they are one', async () => {
  const { make, send, iso, goTo, item, count, stock } = await open()
  const [tea, twin] = [await item('Tea', '10'), await item('Tea 1 kg', '4')]
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  goTo('16:00')
  await count(id, [{ productId: tea, countedQty: '10', countedAt: iso('15:50') }])
  // The kept item now has 10 + 4 = 14 in the books, while the 10 on the sheet were counted of one
  // half alone.
  await send('POST /merge', { kind: 'item', keepId: tea, removeId: twin })
  goTo('16:10')
  // A phone that was away found all four of the other one.
  const late = await count(id, [{ productId: twin, countedQty: '4', countedAt: iso('15:55') }])
  // What is sent for the removed item comes out under the name of the kept one, but neither the 10
  // nor the 4 stands as its count. Taking either for the whole would book a loss that nobody had.
  expect(late.lines).toMatchObject([{ name: 'Tea', countedQty: null }])
  await count(id, [{ productId: tea, countedQty: '13', countedAt: iso('16:05') }])
  await send(`POST /inventory/counts/${id}/post`, {})
  // A number typed after the merging speaks of the whole item, so 13 is what remains of the 14.
  expect(stock(tea)).toBe(13)
})

test('a godown is counted by itself, and whoever may not approve counts without seeing the answer', async () => {
  const { make, send, join, shop, item, count, stock } = await open()
  const store = await make('/godowns', { name: 'Store' })
  const tea = await item('Tea', '12')
  await item('Salt', '5')
  // The 12 from the opening stock are not in the store, so the item has 42 in all and the store
  // 30.
  const put = { direction: 'IN', godownId: store.id, lines: [{ productId: tea, quantity: '30' }] }
  await make('/inventory/stock-entries', put)
  const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId: store.id })
  const sheet = await count(id, [{ productId: tea, countedQty: '28' }])
  // The sheet measures against the 30 of the store and not the 42 of the whole shop. Salt has
  // nothing in the store and gets no line, hence the single line in the totals.
  expect(sheet.lines).toMatchObject([{ name: 'Tea', systemQty: '30', difference: '-2' }])
  expect(sheet.totals).toMatchObject({ counted: 1, lines: 1, shortageValuePaise: 290_00 })

  const helper = join(shop, 'staff', 'helper')
  const seen = (await helper.send<StockCountSheet>(`GET /inventory/counts/${id}`)).data
  // A helper on the staff role sees the number that was counted, but the figures that would give
  // away what the books expect come as null.
  expect(seen).toMatchObject({
    canPost: false,
    totals: { differing: null, shortageValuePaise: null },
    lines: [{ countedQty: '28', systemQty: null, difference: null, differenceValuePaise: null }],
  })
  // Hiding the figures is not enough: both ways of closing a sheet have to be refused to the
  // helper by the server as well.
  for (const end of ['post', 'cancel']) {
    expect((await helper.send(`POST /inventory/counts/${id}/${end}`, {})).status).toBe(403)
  }
  await send(`POST /inventory/counts/${id}/post`, {})
  // Two are missing in the store, and the other 12 are not touched: 42 - 2 = 40.
  expect(stock(tea)).toBe(40)
  const { data } = await send<{ items: object[] }>(`GET /godowns/${store.id}/stock`)
  expect(data.items).toMatchObject([{ name: 'Tea', quantity: '28' }])
})

test('what a till sold out of the store was carried over, and counting the store loses nothing', async () => {
  const { make, send, item, sell, count, stock, goTo } = await open()
  // The default godown is the place that sales come out of here, though all the tea is entered in
  // the store.
  await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  const tea = await item('Tea', '')
  const put = { direction: 'IN', godownId: store.id, lines: [{ productId: tea, quantity: '48' }] }
  await make('/inventory/stock-entries', put)
  goTo('15:50')
  // The shop sells 36 that the books never saw arrive there; they can have come from nowhere but
  // the store.
  await sell(tea, '36', '15:45')
  goTo('16:00')
  // Two counts of one shelf; two packs are really gone.
  const sheets = [
    await make('/inventory/counts', { scope: 'GODOWN', godownId: store.id }),
    await make('/inventory/counts', { scope: 'GODOWN', godownId: store.id }),
  ]
  for (const { id } of sheets) await count(id, [{ productId: tea, countedQty: '10' }])
  goTo('16:10')
  for (const { id } of sheets) await send(`POST /inventory/counts/${id}/post`, {})
  // Measured against its 48, the store would miss 38. But 36 of these were sold in the shop, so 12
  // should be left, and 10 were found. The second sheet saw the same shelf and must not take the
  // two off again.
  expect(stock(tea)).toBe(10)
  const { data } = await send<{ items: object[] }>('GET /inventory/reports/losses')
  expect(data.items).toMatchObject([{ name: 'Tea', quantity: '2' }])
  const { data: there } = await send<{ items: object[] }>(`GET /godowns/${store.id}/stock`)
  expect(there.items).toMatchObject([{ quantity: '10' }])
})

test('shop and store are counted on one day, and what was carried between them is there once, whichever is posted first', async () => {
  const { make, send, goTo, item, sell, count, stock } = await open()
  const shop = await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  // Plays one whole story with a new item and tells what is left in all. The first argument is the
  // order of posting, the second the order in which the two places are counted.
  const tellOf = async (order: readonly string[], counted: readonly string[]) => {
    const tea = await item('Green tea', '')
    const lines = [{ productId: tea, quantity: '60' }]
    await make('/inventory/stock-entries', { direction: 'IN', godownId: store.id, lines })
    // Twelve were carried to the shop without a word, and six of them sold.
    goTo('16:10')
    await sell(tea, '6', '16:05')
    const sheets = new Map<string, string>()
    for (const godownId of [store.id, shop.id]) {
      sheets.set(godownId, (await make('/inventory/counts', { scope: 'GODOWN', godownId })).id)
    }
    for (const [nth, godownId] of counted.entries()) {
      // The two places are counted at 16:20 and 16:21, both after the sale of 16:05.
      goTo(`16:2${nth}`)
      const countedQty = godownId === store.id ? '48' : '6'
      await count(sheets.get(godownId)!, [{ productId: tea, countedQty }])
    }
    goTo('16:30')
    for (const id of order) await send(`POST /inventory/counts/${sheets.get(id)}/post`, {})
    // Puts the clock back for the next round, which brings in another item and so does not see the
    // stock of this one.
    goTo('15:40')
    return stock(tea)
  }
  const orders = [
    [shop.id, store.id],
    [store.id, shop.id],
  ]
  const left: number[] = []
  // Both orders of posting are combined with both orders of counting. Each time 48 in the store
  // and 6 in the shop make 54, which is 60 less the 6 sold.
  for (const order of orders) for (const counted of orders) left.push(await tellOf(order, counted))
  expect(left).toEqual([54, 54, 54, 54])
  // The goods of the shop were never entered: what it sold did not come from the store, which has just been counted.
  const rice = await item('Rice', '')
  const lines = [{ productId: rice, quantity: '60' }]
  await make('/inventory/stock-entries', { direction: 'IN', godownId: store.id, lines })
  goTo('15:50')
  // More is sold than was ever entered, so the books stand at 60 - 90 = -30 before the counts.
  await sell(rice, '90', '15:45')
  for (const [godownId, countedQty] of [
    [store.id, '60'],
    [shop.id, '20'],
  ]) {
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId })
    await count(id, [{ productId: rice, countedQty }])
    await send(`POST /inventory/counts/${id}/post`, {})
  }
  // The store has all its 60, so the 90 cannot have come out of it. The result is what was found
  // in both places, 60 + 20.
  expect(stock(rice)).toBe(80)
})

test('goods that had no place yet, or were carried to the shop week after week, are found there once', async () => {
  const { make, send, goTo, item, sell, count, stock } = await open()
  const [tea, rice] = [await item('Tea', ''), await item('Rice', '')]
  const bring = (productId: string, quantity: string, godownId?: string) =>
    make('/inventory/stock-entries', {
      direction: 'IN',
      godownId,
      lines: [{ productId, quantity }],
    })
  // No godown exists yet when these come in, so the 80 belong to no place.
  await bring(tea, '80')
  const shop = await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  const post = async (godownId: string, productId: string, countedQty: string) => {
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId })
    await count(id, [{ productId, countedQty }])
    await send(`POST /inventory/counts/${id}/post`, {})
    return stock(productId)
  }
  goTo('15:45')
  // The total stays 80 after the first sheet too: the 20 that are not in the store are not lost,
  // since nobody has looked elsewhere yet. The second sheet then finds them.
  expect([await post(store.id, tea, '60'), await post(shop.id, tea, '20')]).toEqual([80, 80])
  // Each time 12 were carried over without a word, and 10 of them sold.
  await bring(rice, '60', store.id)
  const left: number[] = []
  // In each round the sale comes first and the count five minutes later. With 12 carried over and
  // 10 sold, the shop has two more each time: 2, 4, 6.
  for (const [nth, there] of ['2', '4', '6'].entries()) {
    goTo(`16:${nth + 1}5`)
    await sell(rice, '10', `16:${nth + 1}0`)
    left.push(await post(shop.id, rice, there))
  }
  // The total falls by the ten sold and by nothing else. Taking what the shop has more than its
  // books as a gain would give 60 - 10 + 12 = 62 after the first round.
  expect(left).toEqual([50, 40, 30])
  // Ten of the last ones had come from the mill: as many are still in the store.
  const line = { productId: rice, description: 'Rice', gstRateBps: 500, unitCostPaise: 145_00 }
  const paper = { vendorName: 'Mill', billDate: '2026-08-05', lines: [{ ...line, quantity: '10' }] }
  const { id } = await make('/purchases/bills', paper)
  // The goods were already in the number found in the shop, so that number stays. But ten that
  // were taken as carried out of the store turn out not to have left it, and the total goes from
  // 30 to 40.
  await make(`/purchases/bills/${id}/receive`, { godownId: shop.id, isCounted: true })
  expect(stock(rice)).toBe(40)
})

test('what a till tells late that it sold was in the shop, and not in the store', async () => {
  // The name shop is used for the godown in this test, so the books of the shop are called books.
  const { make, send, shop: books, goTo, item, sell, count, stock } = await open()
  const shop = await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  const tea = await item('Green tea', '')
  for (const [godownId, quantity] of [
    [shop.id, '3'],
    [store.id, '20'],
  ]) {
    const lines = [{ productId: tea, quantity }]
    await make('/inventory/stock-entries', { direction: 'IN', godownId, lines })
  }
  goTo('16:10')
  const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId: shop.id })
  // At 16:10 the three of the shop are gone and no sale explains it yet, so posting takes them
  // off: 23 - 3 = 20.
  await count(id, [{ productId: tea, countedQty: '0' }])
  await send(`POST /inventory/counts/${id}/post`, {})
  goTo('16:20')
  await sell(tea, '3', '16:00')
  settleCounts(books)
  // The late sale explains the three, which are given back while the sale takes them: 20 - 3 + 3.
  // Taken from the store, or without the loss being undone, 17 would be left.
  expect(stock(tea)).toBe(20)
})

test('a load whose goods were counted before somebody marked it as received is there once', async () => {
  const { make, send, goTo, item, count, stock } = await open()
  const shop = await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  // Sends 12 of 60 from the store to the shop and then runs the given steps in their order. The
  // answer has the quantity of the whole shop first and that of the receiving godown second.
  const tellOf = async (countedQty: string, steps: readonly ('count' | 'post' | 'receive')[]) => {
    const tea = await item('Green tea', '')
    // The steps of the round before have moved the clock on, so every round starts again from
    // 15:40 with an item of its own.
    goTo('15:40')
    const bring = { direction: 'IN', lines: [{ productId: tea, quantity: '60' }] }
    await make('/inventory/stock-entries', { ...bring, godownId: store.id })
    const load = await make('/godowns/transfers', {
      fromGodownId: store.id,
      toGodownId: shop.id,
      lines: [{ productId: tea, quantity: '12' }],
    })
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId: shop.id })
    for (const [nth, step] of steps.entries()) {
      // Steps are ten minutes apart, which gives the count a moment clearly before the receipt or
      // the posting that follows.
      goTo(`16:${nth + 1}0`)
      if (step === 'count') await count(id, [{ productId: tea, countedQty }])
      else if (step === 'post') await send(`POST /inventory/counts/${id}/post`, {})
      else await make(`/godowns/transfers/${load.id}/receive`, {})
    }
    const { data } = await send<{ items: { productId: string; quantity: string }[] }>(
      `GET /godowns/${shop.id}/stock`,
    )
    return [stock(tea), data.items.find(({ productId }) => productId === tea)?.quantity]
  }
  // The 12 were found before the books had them as arrived. Whether the receipt comes before or
  // after the posting, it must not add another 12.
  expect(await tellOf('12', ['count', 'receive', 'post'])).toEqual([60, '12'])
  expect(await tellOf('12', ['count', 'post', 'receive'])).toEqual([60, '12'])
  // One of them broke on the way.
  expect(await tellOf('11', ['count', 'post'])).toEqual([59, '11'])
  // These were still on the road.
  expect(await tellOf('0', ['count', 'post', 'receive'])).toEqual([60, '12'])
})

test('a batch has what was counted, also where more was sold than ever came in', async () => {
  const { make, send, item, sell, count, stock, goTo } = await open()
  const syrup = await item('Syrup', '', { tracksBatches: true })
  // This is sold before anything came in, so the books go to -30. The two batches of 20 then bring
  // them to 10, although 40 lie in the batches.
  await sell(syrup, '30', '15:45')
  goTo('15:50')
  const pack = { productId: syrup, quantity: '20' }
  const lines = [
    { ...pack, batchNo: 'B1', expDate: '2026-12-31' },
    { ...pack, batchNo: 'B2', expDate: '2027-03-31' },
  ]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  goTo('16:00')
  type Batches = { items: { batchId: string; quantityInStock: string }[] }
  const batches = async () =>
    (await send<Batches>(`GET /inventory/batches?productId=${syrup}`)).data.items
  const found = ['20', '13']
  // The numbers found are matched to the batches by the order in which the route lists them: 20
  // for the first, 13 for the second.
  const counted = (await batches()).map(({ batchId }, at) => ({
    productId: syrup,
    batchId,
    countedQty: found[at],
  }))
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  await count(id, counted)
  goTo('16:10')
  expect((await send<Posted>(`POST /inventory/counts/${id}/post`, {})).data.skipped).toEqual([])
  expect((await batches()).map(({ quantityInStock }) => quantityInStock)).toEqual(found)
  // The total is what the batches hold together, 20 + 13 = 33, and nothing of the 30 that were
  // oversold stays behind.
  expect(stock(syrup)).toBe(33)
})

test('what was only carried, or counted wrong at first, is no loss and owes no credit back', async () => {
  const { shop: books, make, send, item, count, stock, goTo } = await open()
  const tea = await item('Tea', '')
  const store = await make('/godowns', { name: 'Store' })
  const shop = await make('/godowns', { name: 'Shop' })
  // These go into the books directly with a cost of their own. The millis are thousandths, so 50
  // at 7250.00 and 20 at 2900.00 both come to 145.00 a piece.
  const bought = { productId: tea, type: 'PURCHASE', movedOn: '2026-08-05' } as const
  moveStock(books, { ...bought, godownId: store.id, millis: 50_000, costPaise: 7_250_00 })
  moveStock(books, { ...bought, godownId: shop.id, millis: 20_000, costPaise: 2_900_00 })
  goTo('16:00')
  // Ten were carried to the shop without a word, and one is really gone. Somebody types 3 for 39.
  for (const [{ id: godownId }, countedQty] of [
    [store, '3'],
    [shop, '30'],
    [store, '39'],
  ] as const) {
    // Every number gets a sheet of its own, posted before the next begins. The first one books far
    // too much as missing, and the two after it have to put that right.
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId })
    await count(id, [{ productId: tea, countedQty }])
    await send(`POST /inventory/counts/${id}/post`, {})
  }
  // What was found last in each place counts: 39 + 30 = 69 of the 70 bought.
  expect(stock(tea)).toBe(69)
  const { data } = await send<{ items: object[] }>('GET /inventory/reports/losses')
  // The ten that were carried appear as missing in the store and as found in the shop, and the 3
  // typed for 39 is overtaken. One piece remains as the loss.
  expect(data.items).toMatchObject([{ name: 'Tea', quantity: '1' }])
  const august = 'from=2026-08-01&to=2026-08-31'
  const back = await send<{ items: object[] }>(
    `GET /billing-reports/gstr-3b/loss-reversal?${august}`,
  )
  // Tax credit has to be given back for goods that are lost, so this report must follow the one
  // piece that is really gone and not the first, mistyped count.
  expect(back.data.items).toMatchObject([{ quantity: '1' }])
})

test('what the stock-taking of 31 March misses is lost in that year, also when it is posted in April', async () => {
  const { shop, clock, join, item } = await open()
  const tea = await item('Tea', '')
  const bought = { type: 'PURCHASE', millis: 50_000, costPaise: 7_250_00 } as const
  moveStock(shop, { ...bought, productId: tea, movedOn: '2026-08-05' })
  // This is 21:30 in India, still on the last day of the financial year.
  clock.now = Date.parse('2027-03-31T16:00:00Z')
  const { data: sheet } = await join(shop).send<{ id: string }>('POST /inventory/counts', {
    scope: 'ALL',
  })
  const lines = [{ productId: tea, countedQty: '47', countedAt: '2027-03-31T16:00:00Z' }]
  await join(shop).send(`PUT /inventory/counts/${sheet.id}/lines`, { lines })
  // Posting happens in the next financial year, two days after the shelf was counted.
  clock.now = Date.parse('2027-04-02T06:00:00Z')
  await join(shop).send(`POST /inventory/counts/${sheet.id}/post`, {})
  const { data } = await join(shop).send<{ items: object[] }>(
    'GET /inventory/reports/losses?from=2026-04-01&to=2027-03-31',
  )
  // The report asks for April 2026 to March 2027 and has to show 50 - 47 = 3. The loss belongs to
  // the moment of counting, so a loss dated by the posting would not be in it.
  expect(data.items).toMatchObject([{ name: 'Tea', quantity: '3' }])
})

test('goods that were counted before somebody typed their bill are there once', async () => {
  const { make, send, iso, goTo, item, count, stock } = await open()
  const tea = await item('Green tea', '10')
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  // Yesterday's 24 are on the shelf but for one that is missing, and no paper knows of them.
  goTo('16:10')
  await count(id, [{ productId: tea, countedQty: '33', countedAt: iso('16:00') }])
  await send(`POST /inventory/counts/${id}/post`, {})
  // Types a bill of 24 in two lines, 22 paid and 2 free, and receives it. Unless told otherwise it
  // says that the goods were already counted.
  const buy = async (billDate: string, productId = tea, isCounted = true) => {
    const line = { productId, description: 'Tea', gstRateBps: 500 }
    const lines = [
      { ...line, quantity: '22', unitCostPaise: 145_00 },
      // Free with the others.
      { ...line, quantity: '2', unitCostPaise: 0 },
    ]
    const bill = await make('/purchases/bills', { vendorName: 'Mill', billDate, lines })
    await make(`/purchases/bills/${bill.id}/receive`, { isCounted })
    return stock(productId)
  }
  goTo('16:20')
  // Posting had raised the 10 in the books by 23 to reach 33. The bill now accounts for that
  // surplus, and the one that is short becomes a loss: 10 + 24 - 1 = 33.
  expect(await buy('2026-08-04')).toBe(33)
  // The next ones were not found by that count, nor were those of its own day.
  expect([await buy('2026-08-04'), await buy('2026-08-05')]).toEqual([57, 81])

  // Or somebody sees on an open sheet what is too much, and types the bills before it is posted. The last item was there
  // before the books, and came once more after the count, as somebody says.
  const items = [await item('Rice', '10'), await item('Dal', '10'), await item('Ghee', '')]
  const sheet = await make('/inventory/counts', { scope: 'ALL' })
  // With 10 in the books, 34 leaves room for exactly one bill of 24. The ghee has nothing in the
  // books, and all its 60 are found by the count.
  const found = ['34', '34', '60'].map((countedQty, at) => ({ productId: items[at], countedQty }))
  await count(sheet.id, found)
  goTo('16:30')
  for (const [at, day] of ['2026-08-04', '2026-08-05', '2026-08-05'].entries()) {
    await buy(day, items[at], at < 2)
  }
  await send(`POST /inventory/counts/${sheet.id}/post`, {})
  // Rice and dal stay at the number found, as their bill explains it. The ghee was received as not
  // counted and comes on top: 60 + 24 = 84.
  expect(items.map(stock)).toEqual([34, 34, 84])
})

// The list in found has, in this order: whether the first bill comes back with a day of counting,
// the stock after it, the stock after a second bill that is marked as not counted, and the stock
// after a third one.
test.each([
  { name: 'all was counted', godown: false, isNamed: true, found: [true, 92.5, 122.5, 152.5] },
  {
    name: 'only the store was counted',
    godown: true,
    isNamed: true,
    found: [false, 126, 156, 186],
  },
  {
    name: 'so, and no place is named',
    godown: true,
    isNamed: false,
    found: [false, 126, 156, 186],
  },
])('a bill that was forgotten long before a count: $name', async ({ godown, isNamed, found }) => {
  // The opening 96 are entered before there is any godown. A count of the store that finds none
  // therefore leaves them alone, while a count of everything takes off 3.5.
  const { make, send, item, count, stock } = await open()
  const chana = await item('Chana', '96')
  const shop = await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  const scope = godown ? { scope: 'GODOWN', godownId: store.id } : { scope: 'ALL' }
  const { id } = await make('/inventory/counts', scope)
  await count(id, [{ productId: chana, countedQty: godown ? '0' : '92.5' }])
  await send(`POST /inventory/counts/${id}/post`, {})
  const buy = async (billDate: string, isCounted: boolean) => {
    const line = { productId: chana, description: 'Chana', gstRateBps: 0, unitCostPaise: 72_00 }
    const lines = [{ ...line, quantity: '30' }]
    const bill = await make('/purchases/bills', { vendorName: 'Mill', billDate, lines })
    // A bill that is typed answers with the day of the count that may have found its goods, or
    // with nothing where no count comes into question.
    const { countedOn } = bill as { countedOn?: string | null }
    // Without a named place this is false, and spreading false adds no godownId to the request.
    const place = isNamed && { godownId: shop.id }
    await make(`/purchases/bills/${bill.id}/receive`, { ...place, isCounted })
    return Boolean(countedOn)
  }
  const isAsked = await buy('2026-07-30', true)
  const asCounted = stock(chana)
  await buy('2026-07-30', false)
  const later = stock(chana)
  // What was billed two days before may still have been on its way.
  expect(await buy('2026-08-03', true)).toBe(false)
  // After a count of everything the first bill leaves 92.5, and the next two add 30 each. Where
  // just the store was counted, the first adds its 30 as well: 96 + 30 = 126. The third is marked
  // as counted in all rows, but it did not ask, so the mark has no effect.
  expect([isAsked, asCounted, later, stock(chana)]).toEqual(found)
})

// In the first row the count found an empty shelf, so it cannot have seen the 12, and they are
// added. In the other two something was found, and the number counted stays as it is.
test.each([
  { had: '', counted: '0', came: '12', isAsked: false, left: 12 },
  { had: '40', counted: '38', came: '15', isAsked: true, left: 38 },
  // The others were sold without a bill.
  { had: '', counted: '11', came: '30', isAsked: true, left: 11 },
])(
  'an old bill of $came, typed after $counted were counted',
  async ({ had, counted, came, isAsked, left }) => {
    const { make, send, item, count, stock } = await open()
    const productId = await item('Fan', had)
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    await count(id, [{ productId, countedQty: counted }])
    await send(`POST /inventory/counts/${id}/post`, {})
    const line = { productId, description: 'Fan', gstRateBps: 0, unitCostPaise: 2200_00 }
    const lines = [{ ...line, quantity: came }]
    const bill = await make('/purchases/bills', {
      vendorName: 'Mill',
      billDate: '2026-07-29',
      lines,
    })
    // The mark is sent in every row, also in the first, where the bill did not come back with a
    // day of counting. There it must not keep the goods out.
    await make(`/purchases/bills/${bill.id}/receive`, { isCounted: true })
    const { countedOn } = bill as { countedOn?: string | null }
    expect([Boolean(countedOn), stock(productId)]).toEqual([isAsked, left])
  },
)

// The two lists are the bags billed before the count and after it. Each row buys 60 + 18 = 78 in
// all, so the three must end with the same stock and the same profit.
test.each([
  ['before the count', [18], []],
  ['after it', [], [18]],
  ['after it, in two', [], [10, 8]],
])(
  'bags that are missing are a loss, with their forgotten bill typed %s',
  async (_, first, later) => {
    const { make, send, shop, goTo, item, sell, count, stock } = await open()
    // No tax and a margin of 30.00 a bag keep the profit easy to work out.
    const rice = await item('Rice', '', {
      defaultGstRateBps: 0,
      sellingPricePaise: 450_00,
      purchasePricePaise: 420_00,
    })
    const buy = async (bags: number, isCounted: boolean) => {
      const line = { productId: rice, description: 'Rice', gstRateBps: 0, unitCostPaise: 420_00 }
      const lines = [{ ...line, quantity: String(bags) }]
      const bill = await make('/purchases/bills', {
        vendorName: 'Mill',
        billDate: '2026-08-05',
        lines,
      })
      await make(`/purchases/bills/${bill.id}/receive`, { isCounted })
    }
    await buy(60, false)
    for (const bags of first) await buy(bags, false)
    await sell(rice, '71', '15:45')
    // When the last 18 are not billed yet, 60 - 71 leaves -11 in the books, and the 4 that are
    // found look like a gain of 15. The bills typed afterwards have to turn that into a loss of 3.
    goTo('16:00')
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    await count(id, [{ productId: rice, countedQty: '4' }])
    await send(`POST /inventory/counts/${id}/post`, {})
    goTo('16:20')
    for (const bags of later) await buy(bags, true)
    const profit = () => profitLoss(shop, { from: '2026-08-05', to: '2026-08-05' }).netProfitPaise
    // Of 78 bags 71 were sold and 4 are left, so 3 are missing. The profit is 71 × 30.00 = 2130.00
    // less 3 × 420.00 = 1260.00, which makes 870.00.
    expect([stock(rice), profit()]).toEqual([4, 870_00])
    // Three of them were sold by a till that tells so only now.
    await sell(rice, '3', '15:50')
    settleCounts(shop)
    // The three are now sold and no longer lost: 74 × 30.00 = 2220.00, and the shelf still has its
    // 4.
    expect([stock(rice), profit()]).toEqual([4, 2220_00])
  },
)

test.each([true, false])(
  'goods that were counted in one godown are not taken in to another (posted: %s)',
  async (isPosted) => {
    const { make, send, goTo, item, count, stock } = await open()
    // These 10 come in before the godowns exist and have no place. The count of the store does not
    // speak of them, so they stay in every sum below.
    const tea = await item('Green tea', '10')
    const [shop, store] = [
      await make('/godowns', { name: 'Shop', isDefault: true }),
      await make('/godowns', { name: 'Store' }),
    ]
    const buy = async (isCounted: boolean) => {
      const line = { productId: tea, description: 'Tea', gstRateBps: 500, unitCostPaise: 145_00 }
      const paper = { vendorName: 'Mill', billDate: '2026-08-05' }
      const bill = await make('/purchases/bills', {
        ...paper,
        lines: [{ ...line, quantity: '24' }],
      })
      // The receipt names the shop, although the count found the goods in the store.
      await make(`/purchases/bills/${bill.id}/receive`, { godownId: shop.id, isCounted })
    }
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId: store.id })
    await count(id, [{ productId: tea, countedQty: '24' }])
    const post = () => send(`POST /inventory/counts/${id}/post`, {})
    if (isPosted) await post()
    goTo('16:20')
    await buy(true)
    // The sheet is posted either before the bill or after it, and both ways have to end in the
    // same numbers.
    if (!isPosted) await post()
    // The 10 without a place and the 24 found in the store make 34; receiving them into the shop
    // as well would make 58.
    expect(stock(tea)).toBe(34)
    await buy(false)
    expect(stock(tea)).toBe(58)
    const { data } = await send<{ items: object[] }>(`GET /godowns/${store.id}/stock`)
    // The second bill was not counted and goes to the shop, so the store keeps the 24 that were
    // found there.
    expect(data.items).toMatchObject([{ quantity: '24' }])
  },
)

// After the name come the batches billed before the count, written as letter and quantity, then
// whether the last bill was counted, the stock expected in all, and the batches expected. Where
// the last is null the batches are not looked at.
test.each([
  ['whose item had none before', [], true, 24, ['B:24']],
  ['that came after the count', [], false, 48, null],
  ['that is on the sheet already', ['B:10'], true, 34, ['B:34']],
  ['that was typed with another one', ['A:10'], true, 34, ['A:10', 'B:24']],
  ['that was typed with another one, beside its own', ['A:10', 'B:5'], true, 39, ['A:10', 'B:29']],
])('a count, and the bill of a batch %s', async (_of, had, isCounted, all, left) => {
  // Every row runs twice, each time in a new shop: with the sheet still open when the bill is
  // typed, and with the sheet already posted.
  for (const isPosted of [false, true]) {
    const { make, send, item, count, stock, goTo } = await open()
    const productId = await item('Syrup', '', { tracksBatches: true })
    // Two of the quantity are free and on a line of their own, so one batch comes in on two lines
    // of a bill.
    const buy = async (batchNo: string, quantity: number) => {
      const batch = { batchNo, batchExpDate: '2027-03-31' }
      const line = { productId, description: 'Syrup', gstRateBps: 500, ...batch }
      const lines = [
        { ...line, quantity: String(quantity - 2), unitCostPaise: 145_00 },
        // Free with the others.
        { ...line, quantity: '2', unitCostPaise: 0 },
      ]
      const bill = await make('/purchases/bills', {
        billDate: '2026-08-05',
        vendorName: 'Mill',
        lines,
      })
      await make(`/purchases/bills/${bill.id}/receive`, { isCounted })
      return (bill as { countedOn?: string | null }).countedOn
    }
    // From A:10 this takes the letter as the batch number and what follows the colon as the
    // quantity.
    for (const batch of had) await buy(batch.slice(0, 1), Number(batch.slice(2)))
    goTo('16:00')
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    const { data: sheet } = await send<StockCountSheet>(`GET /inventory/counts/${id}`)
    // The first batch on the sheet gets 34 and a second one 5. So the 24 of the coming bill are
    // typed with the first batch, whichever that is.
    const found = sheet.lines[0]?.batches?.map(({ batchId }, at) => ({
      productId,
      batchId,
      countedQty: ['34', '5'][at],
    }))
    // An item without batches has none to choose on the sheet and is counted as a whole.
    await count(id, found?.length ? found : [{ productId, countedQty: '24' }])
    goTo('16:10')
    const post = () => send(`POST /inventory/counts/${id}/post`, {})
    if (isPosted) await post()
    expect(await buy('B', 24)).toBe('2026-08-05')
    if (!isPosted) await post()
    // In the last row A was counted as 34 and B as 5, together 39. The bill shows that 24 of them
    // were of B, so A goes back to 10 and B to 5 + 24 = 29, while the total does not move.
    expect(stock(productId)).toBe(all)
    type Batches = { items: { batchNo: string; quantityInStock: string }[] }
    const { data } = await send<Batches>(`GET /inventory/batches?productId=${productId}`)
    const there = data.items.map((one) => `${one.batchNo}:${one.quantityInStock}`)
    if (left) expect(there).toEqual(left)
  }
})

// The stock expected is in the order Tea, Soap, Salt, Rice, Syrup, Dal. The flag says whether
// entries made after the count were for what it had found, or for something that happened later.
test.each([
  ['for what the count had found', true, [31, 32, 64, 39, 12, 37]],
  ['of what happened later', false, [23, 24, 88, 39, 4, 37]],
])('what was entered by hand while a sheet was open, %s', async (_of, isEntered, left) => {
  const { shop: books, make, send, item, count, stock, goTo } = await open()
  const items = await Promise.all(
    ['Tea', 'Soap', 'Salt', 'Rice', 'Dal'].map((name) => item(name, '')),
  )
  const bought = { type: 'PURCHASE', movedOn: '2026-08-05', millis: 40_000 } as const
  // All five start with 40, so the sheet finds tea 9 short, soap 8 short, salt 24 over, rice right
  // and dal 2 short.
  for (const productId of items) moveStock(books, { ...bought, productId, costPaise: 4_000_00 })
  const syrup = await item('Syrup', '', { tracksBatches: true })
  const pack = { productId: syrup, quantity: '20', batchNo: 'B1', expDate: '2027-03-31' }
  await make('/inventory/stock-entries', { direction: 'IN', lines: [pack] })
  const { data: there } = await send<{ items: { batchId: string }[] }>(
    `GET /inventory/batches?productId=${syrup}`,
  )
  const batchId = there.items[0]?.batchId
  goTo('16:00')
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const found = ['31', '32', '64', '40', '38'].map((countedQty, at) => ({
    productId: items[at],
    countedQty,
  }))
  await count(id, [...found, { productId: syrup, batchId, countedQty: '12' }])
  goTo('16:10')
  const enter = (direction: string, productId: unknown, quantity: string) =>
    make('/inventory/stock-entries', {
      direction,
      ...(direction === 'OUT' && { reason: 'DAMAGED' }),
      lines: [{ productId, quantity }],
    })
  // Of this one another is lost.
  await enter('OUT', items[0], '8')
  await enter('OUT', syrup, '8')
  // A plain adjustment goes another way than the stock entries around it, and must be noticed on
  // the sheet just the same.
  const byHand = { type: 'ADJUSTMENT', quantityDelta: '-8', notes: 'Counted' }
  await make('/stock-movements', { productId: items[1], ...byHand })
  await enter('IN', items[2], '24')
  // These broke after they had been counted, and the last is counted once more.
  await enter('OUT', items[3], '1')
  await enter('OUT', items[4], '1')
  goTo('16:20')
  const sheet = await count(id, [{ productId: items[4], countedQty: '37' }])
  // Rice is not listed because its count agreed with the books, so there was nothing for an entry
  // to correct. Dal is not listed because it was counted again after its entry. The names are
  // sorted, as their order does not matter.
  expect(sheet.enteredSince?.toSorted()).toEqual(['Salt', 'Soap', 'Syrup', 'Tea'])
  await send(`POST /inventory/counts/${id}/post`, { isEntered })
  // If the entries were for the count, tea is 40 - 8 and one more lost, 31, and salt 40 + 24 = 64.
  // If they came later they go on top of what was found: 31 - 8 = 23 and 64 + 24 = 88. Rice and
  // dal end the same in both rows.
  expect([...items.slice(0, 4), syrup, items[4]!].map(stock)).toEqual(left)
})

test('batches are counted one by one, and what a quantity cannot correct is named', async () => {
  const { make, send, item, sell, count, stock } = await open()
  const syrup = await item('Syrup', '', { tracksBatches: true })
  const phone = await item('Phone', '', { tracksSerials: true })
  // The batch that these had last has expired: what is found now is of another.
  const drops = await item('Drops', '', { tracksBatches: true })
  const expired = { productId: drops, quantity: '3', batchNo: 'B0', expDate: '2026-07-31' }
  await make('/inventory/stock-entries', { direction: 'IN', lines: [expired] })
  // Spreading the batch and then setting its number to null takes the goods out without naming a
  // batch.
  const thrown = { direction: 'OUT', reason: 'EXPIRED', lines: [{ ...expired, batchNo: null }] }
  await make('/inventory/stock-entries', thrown)
  const pack = { productId: syrup, quantity: '10' }
  await make('/inventory/stock-entries', {
    direction: 'IN',
    lines: [
      { ...pack, batchNo: 'B1', expDate: '2026-12-31' },
      { ...pack, batchNo: 'B2', expDate: '2027-03-31' },
      { productId: phone, quantity: '2', serials: ['IMEI1', 'IMEI2'] },
    ],
  })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const { data: sheet } = await send<StockCountSheet>(`GET /inventory/counts/${id}`)
  const batches = sheet.lines.find(({ productId }) => productId === syrup)!.batches!
  expect(batches.map(({ batchNo }) => batchNo)).toEqual(['B1', 'B2'])
  // The first batch of the syrup is left out on purpose. It was not counted, which is not the same
  // as being counted as none.
  await count(id, [
    { productId: syrup, batchId: batches[1]!.batchId, countedQty: '7' },
    { productId: phone, countedQty: '1' },
    { productId: drops, countedQty: '3' },
  ])
  const { data } = await send<Posted>(`POST /inventory/counts/${id}/post`, {})
  // Syrup goes from 20 to 17 and drops from 0 to 3, which are the two adjusted. The phone keeps
  // its 2 although 1 was found, since a bare number does not say which of the two serials is gone.
  expect([data.adjusted, data.skipped, ...[syrup, phone, drops].map(stock)]).toEqual([
    2,
    [{ name: 'Phone', why: 'SERIALS' }],
    17,
    2,
    3,
  ])
  await sell(drops, '1', '15:40')
  const { data: left } = await send<{ items: object[] }>(
    `GET /inventory/batches?productId=${syrup}`,
  )
  // The batch that nobody counted still has its 10, and the three missing came off the one that
  // was.
  expect(left.items).toMatchObject([{ quantityInStock: '10' }, { quantityInStock: '7' }])
})

test.each([
  ['taken off, though a till has sold of it since', 'SALE', 15],
  ['left alone where it went back to its supplier meanwhile', 'RETURN_OUT', 20],
] as const)('a batch that was only in the books is %s', async (_what, type, left) => {
  const { shop: books, make, send, item, count, stock, goTo } = await open()
  const productId = await item('Syrup', '', { tracksBatches: true })
  const pack = { productId, quantity: '10' }
  const lines = [
    { ...pack, batchNo: 'B1', expDate: '2026-12-31' },
    { ...pack, batchNo: 'B2', expDate: '2027-03-31' },
  ]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  type Batches = { items: { batchId: string; quantityInStock: string }[] }
  const batches = async () =>
    (await send<Batches>(`GET /inventory/batches?productId=${productId}`)).data.items
  goTo('16:00')
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  // The count puts all 20 into the second batch and none into the first, so the total agrees and
  // just the split between the batches is wrong.
  const found = (await batches()).map(({ batchId }, at) => ({
    productId,
    batchId,
    countedQty: ['0', '20'][at],
  }))
  await count(id, found)
  goTo('16:10')
  const { batchId } = found[0]!
  const gone = { productId, batchId, type, movedOn: '2026-08-05' }
  // The sale takes half of the batch that was counted as empty, and the return takes all of it.
  moveStock(books, { ...gone, millis: type === 'SALE' ? -5_000 : -10_000 })
  const { data } = await send<Posted>(`POST /inventory/counts/${id}/post`, {})
  // After the sale five are still in the first batch and are taken off; the second gets its ten
  // more and bears the sale: 20 - 5 = 15. After the return the first has nothing left to take off,
  // so it is skipped, and the second rises to its 20.
  expect([data.skipped.length, stock(productId)]).toEqual([type === 'SALE' ? 0 : 1, left])
  const quantityInStock = `${left}`
  expect(await batches()).toMatchObject([{ quantityInStock: '0' }, { quantityInStock }])
})

test('a medicine is found before any batch of it came, beside one, and when all were sold out', async () => {
  const { make, send, item, count, stock, goTo } = await open()
  const productId = await item('Syrup', '', { tracksBatches: true })
  /** Types what a sheet asks for, line by line. */
  const found = async (time: string, ...quantities: string[]) => {
    goTo(time)
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    const { data: sheet } = await send<StockCountSheet>(`GET /inventory/counts/${id}`)
    const batches = sheet.lines[0]?.batches ?? []
    // Where the sheet offers no batch, one empty line stands in, so that the item is still counted
    // as a whole.
    const lines = batches.length > 0 ? batches : [{}]
    await count(
      id,
      lines.map((line, at) => ({ productId, ...line, countedQty: quantities[at] })),
    )
    const { data } = await send<{ skipped: object[] }>(`POST /inventory/counts/${id}/post`, {})
    expect(data.skipped).toEqual([])
    // Gives the batches that the sheet offered before anything was typed, and the stock after
    // posting.
    return [batches.map(({ batchNo }) => batchNo), stock(productId)]
  }
  expect(await found('15:50', '20')).toEqual([[], 20])
  goTo('15:55')
  const batch = { batchNo: 'B1', expDate: '2027-03-31' }
  const lines = [{ productId, quantity: '24', ...batch }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  // The 20 that were found before any batch came are now offered under OPENING beside B1. With 24
  // and 18 typed, 24 + 18 = 42 are left.
  expect(await found('16:00', '24', '18')).toEqual([['B1', 'OPENING'], 42])
  expect(await found('16:10', '0', '0')).toEqual([['B1', 'OPENING'], 0])
  // Batches that were counted down to nothing are no longer offered, yet what turns up later can
  // be typed without one.
  expect(await found('16:20', '3')).toEqual([[], 3])
  // The 3 found last did not become a batch to choose either, and the item must still go down to 2
  // without being skipped.
  expect(await found('16:30', '2')).toEqual([[], 2])
})

test('a godown is counted item by item, also where one has several batches', async () => {
  const { make, send, item, count, stock, goTo } = await open()
  const { id: godownId } = await make('/godowns', { name: 'Store' })
  const syrup = await item('Syrup', '', { tracksBatches: true })
  const drops = await item('Drops', '', { tracksBatches: true })
  const lines = [
    { productId: syrup, batchNo: 'B1', expDate: '2027-01-28' },
    { productId: syrup, batchNo: 'B2', expDate: '2027-02-28' },
    { productId: drops, batchNo: 'B0', expDate: '2026-07-31' },
  ].map((line) => ({ ...line, quantity: '10' }))
  await make('/inventory/stock-entries', { direction: 'IN', godownId, lines })
  // A sheet for a godown takes one number for the item and no batches, so the answer shows how
  // that number was spread over them.
  const found = async (time: string, productId: string, countedQty: string) => {
    goTo(time)
    const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId })
    await count(id, [{ productId, countedQty }])
    const { data } = await send<Posted>(`POST /inventory/counts/${id}/post`, {})
    const batches = await send<{ items: { quantityInStock: string }[] }>(
      `GET /inventory/batches?productId=${productId}`,
    )
    const left = batches.data.items.map(({ quantityInStock }) => quantityInStock)
    return [data.skipped, stock(productId), left]
  }
  // The three missing come off the batch that expires first: 10 - 3 = 7, and the later one keeps
  // its 10.
  expect(await found('16:00', syrup, '17')).toEqual([[], 17, ['7', '10']])
  // When they turn up again they go back to the batch that was short, not to the one that is full.
  expect(await found('16:10', syrup, '20')).toEqual([[], 20, ['10', '10']])
  // These have expired, and some were thrown away.
  expect(await found('16:20', drops, '7')).toEqual([[], 7, ['7']])
})

test('what was counted before batches of it came in is of none of them', async () => {
  const { make, send, item, count, stock, goTo } = await open()
  const productId = await item('Syrup', '', { tracksBatches: true })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  // The sheet is filled before any batch exists and posted after two of them came in, so the 20
  // cannot have been of either.
  await count(id, [{ productId, countedQty: '20' }])
  goTo('16:00')
  const lines = ['B1', 'B2'].map((batchNo, at) => ({
    productId,
    quantity: '12',
    batchNo,
    expDate: `2027-0${at + 1}-28`,
  }))
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  const { data } = await send<Posted>(`POST /inventory/counts/${id}/post`, {})
  // What came after the count is added to what it found: 20 + 12 + 12 = 44.
  expect([data.skipped, stock(productId)]).toEqual([[], 44])
  await make('/inventory/counts', { scope: 'ALL' })
  const { data: batches } = await send<object>(`GET /inventory/batches?productId=${productId}`)
  // The 20 stand by themselves under OPENING. Were they spread over B1 or B2, those would show
  // more than the 12 that each came with.
  expect(batches).toMatchObject({
    items: [
      { batchNo: 'B1', quantityInStock: '12' },
      { batchNo: 'B2', quantityInStock: '12' },
      { batchNo: 'OPENING', quantityInStock: '20' },
    ],
  })
})

test('no batch has less than nothing when more is missing than it had', async () => {
  const { make, send, item, count, stock } = await open()
  const syrup = await item('Syrup', '', { tracksBatches: true })
  // Both sheets were begun before the batch came.
  const sheets = [
    await make('/inventory/counts', { scope: 'ALL' }),
    await make('/inventory/counts', { scope: 'ALL' }),
  ]
  // Takes the sheets in the order they were begun; each call uses one up, so this works twice.
  const found = async (countedQty: string) => {
    const { id } = sheets.shift()!
    await count(id, [{ productId: syrup, countedQty }])
    await send(`POST /inventory/counts/${id}/post`, {})
  }
  await found('9')
  const lines = [{ productId: syrup, quantity: '1', batchNo: 'B1', expDate: '2027-03-31' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  // The books have 9 + 1 = 10 and 6 are found. The four missing are more than the one piece that
  // B1 has.
  await found('6')
  const { data } = await send<{ items: object[] }>(`GET /inventory/batches?productId=${syrup}`)
  // B1 keeps its single piece, and the loss falls on the 9 that belong to no batch: 9 - 4 + 1 = 6.
  expect([stock(syrup), data.items]).toMatchObject([6, [{ quantityInStock: '1' }]])
})

test.each([
  ['the first', [0, 1]],
  ['the second', [1, 0]],
])(
  'what two open counts miss is missing once, with %s posted first, and nobody stole what was sold',
  async (_first, order) => {
    const { make, send, shop, iso, goTo, item, sell, count, stock } = await open()
    const tea = await item('Tea', '72')
    const found = { productId: tea, countedQty: '65' }
    const sheets = [
      await make('/inventory/counts', { scope: 'ALL' }),
      await make('/inventory/counts', { scope: 'ALL' }),
    ]
    goTo('16:05')
    // Both sheets find the same 65, five minutes apart, before either is posted.
    await count(sheets[0]!.id, [{ ...found, countedAt: iso('15:55') }])
    await count(sheets[1]!.id, [{ ...found, countedAt: iso('16:00') }])
    const losses = async () => (await send<object>('GET /inventory/reports/losses')).data
    for (const at of order) {
      await send(`POST /inventory/counts/${sheets[at]!.id}/post`, { reason: 'THEFT' })
    }
    expect(stock(tea)).toBe(65)
    // Seven are missing at 145.00 each, which is 1015.00. If both sheets booked them, it would be
    // twice that and 58 would be left.
    expect(await losses()).toMatchObject({ byReason: [{ reason: 'THEFT', valuePaise: 1015_00 }] })

    // This sale lies before both counts and explains all seven.
    await sell(tea, '7', '15:50')
    settleCounts(shop)
    expect(stock(tea)).toBe(65)
    // With the seven sold, nothing is left of the theft: the report has neither a value nor a
    // reason nor an item, and the stock stays at 65.
    expect(await losses()).toMatchObject({ totalValuePaise: 0, byReason: [], items: [] })
  },
)

test('what came before an article had sizes is counted once, as those sizes', async () => {
  const { make, send, shop, item, count, stock } = await open()
  // There is no purchase price on the item, so its worth can come from nothing but the bill, at
  // 240.00 a piece.
  const frock = await item('Frock', '', { purchasePricePaise: null })
  const line = { productId: frock, description: 'Frock', quantity: '14', unitCostPaise: 240_00 }
  const lines = [{ ...line, gstRateBps: 0 }]
  const bought = { billDate: '2026-08-05', vendorName: 'Surat Mills', lines }
  const { id: bill } = await make('/purchases/bills', bought)
  await make(`/purchases/bills/${bill}/receive`, {})
  // Takes the worth of the stock and the profit of the day together, to compare them before and
  // after the count.
  const books = async () => {
    const worth = await send('GET /inventory-items/stock-value?basis=purchase&withGst=false')
    const { netProfitPaise } = profitLoss(shop, { from: '2026-08-05', to: '2026-08-05' })
    return [worth.data['stockValuePaise'], netProfitPaise]
  }
  const before = await books()
  // From here on the article has two sizes with no stock, while the 14 that were bought still
  // stand on the article itself.
  await send(`POST /products/${frock}/variants/grid`, { sizes: ['S', 'L'], colours: [] })

  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const { lines: sheet } = (await send<StockCountSheet>(`GET /inventory/counts/${id}`)).data
  expect(sheet.map(({ name, systemQty }) => [name, systemQty])).toEqual([
    ['Frock · S', '0'],
    ['Frock · L', '0'],
    ['Frock', '14'],
  ])
  const found = ['6', '8', '0'].map((countedQty, at) => ({
    productId: sheet[at]!.productId,
    countedQty,
  }))
  const { totals } = await count(id, found)
  // The article misses 14 and the sizes have 6 + 8 = 14 too many. At 240.00 each both sides are
  // 3360.00, so the sizes have to be valued at the cost of the article they came from.
  expect(totals).toMatchObject({ shortageValuePaise: 3360_00, excessValuePaise: 3360_00 })
  await make(`/inventory/counts/${id}/post`, {})
  expect(sheet.map(({ productId }) => stock(productId))).toEqual([6, 8, 0])
  // Moving goods from an article to its sizes is neither loss nor gain, so worth and profit must
  // be just what they were.
  expect(await books()).toEqual(before)
  expect(before[0]).toBe(3360_00)
  // Nobody has to count none of it again.
  const next = await make('/inventory/counts', { scope: 'ALL' })
  // The two sizes are on the next sheet, and the article, now at nothing, is not.
  expect(next).toMatchObject({ lineCount: 2 })
})

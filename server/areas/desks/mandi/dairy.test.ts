/*
 * Takes a mandi shop's milk desk through its routes and checks the money that comes out. Between
 * them the tests pour milk, keep dues, turn a span of days into payment cycles and cancel these
 * again, then read the same money from several sides: bills, payables, the farmer's page and the
 * books. Each test opens a shop of its own at a fixed time. Within a test the steps build on one
 * another, so the expected amounts hold only in the order written.
 */
import { expect, test } from 'vitest'
import type {
  CyclePreviewRow,
  DairyCycle,
  DairyDue,
  MilkEntry,
} from '#/desks/mandi/dairy/rules/milk'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import type { PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { closeYear } from '#server/core/books/yearEnd'
import { profitLoss } from '#server/core/figures/statements'
import { testShop } from '#server/demo/testShop'

test('milk money pays the feed first, and a cancelled cycle gives all of it back', async () => {
  const { make, send, shop } = testShop('mandi', '2026-06-21T06:00:00Z')
  const { id: farmerContactId } = await make('/contacts', { displayName: 'Kanta', type: 'BOTH' })
  await send('PUT /dairy/settings', {
    cowFatPaise: 310_00,
    cowSnfPaise: 205_00,
    buffaloFatPaise: 0,
    buffaloSnfPaise: 0,
  })
  // What is passed in more is spread last, so a caller can change any field of this standard
  // morning's milk, even the farmer.
  const pour = (day: number, more = {}) =>
    send<{ id: string }>('POST /dairy/collections', {
      farmerContactId,
      collectedOn: `2026-06-${String(day).padStart(2, '0')}`,
      shift: 'AM',
      milkType: 'COW',
      litresMl: 11_500,
      fatTenths: 42,
      snfTenths: 84,
      ...more,
    })
  // Both buffalo prices were set to 0, so there is nothing to work a rate out from, and the milk
  // is refused instead of being kept at 0.
  expect((await pour(1, { milkType: 'BUFFALO' })).details?.code).toBe('NO_RATE')
  // No payment cycle would have it before that day.
  expect((await pour(28)).details?.code).toBe('DAY_TO_COME')
  // The ids are kept because the first of them is used further down, to try to take back milk that
  // a cycle already holds.
  const poured = []
  for (let day = 1; day <= 10; day += 1) poured.push((await pour(day)).data.id)
  // He is kept as a customer, and is owed his milk all the same.
  const manu = await make('/contacts', { displayName: 'Manu' })
  await pour(3, { farmerContactId: manu.id })

  const feed = await make('/products', {
    name: 'Cattle feed',
    unit: 'BAG',
    defaultGstRateBps: 0,
    hsnCode: '230990',
  })
  // 3 bags at 1400.00 without GST come to 4200.00, the same sum that the feed due asks for.
  const lines = [{ productId: feed.id, quantity: '3', unitPricePaise: 1_400_00 }]
  const draft = await make('/invoices', {
    contactId: farmerContactId,
    invoiceDate: '2026-06-05T06:00:00Z',
    lines,
  })
  await send(`POST /invoices/${draft.id}/issue`, {})
  // Reads the bill anew with each call, since its balance changes as cycles are made and
  // cancelled.
  const bill = async () => (await send<Bill>(`GET /invoices/${draft.id}`)).data
  const { invoiceNumber } = await bill()
  const feedDue = { farmerContactId, kind: 'FEED', itemName: 'Cattle feed', amountPaise: 4_200_00 }
  // A bill that is not found would leave the feed to be paid twice.
  const typo = await send('POST /dairy/entries', { ...feedDue, billRef: '77' })
  expect(typo.details?.code).toBe('NO_SUCH_BILL')
  // Cuts the number down to what a person would type: of a bill number that ends in 0007 only 7 is
  // left. The due must come back with the full number all the same.
  const billRef = String(Number(invoiceNumber?.match(/\d+$/)?.[0]))
  const { data: kept } = await send('POST /dairy/entries', { ...feedDue, billRef })
  expect(kept).toMatchObject({ billRef: invoiceNumber })
  const preview = async () => {
    const { data } = await send<{ items: CyclePreviewRow[] }>(
      'GET /dairy/cycles/preview?upto=2026-06-10',
    )
    return data.items.find((row) => row.farmerContactId === farmerContactId)
  }
  // At 4.2% fat and 8.4% SNF the prices give 13.02 + 17.22 = 30.24, and times 1.03 that rounds to
  // 31.15 a litre. 11.5 litres come to 358.23 and ten mornings to 3582.30. All of it goes to the
  // feed of 4200.00, so he gets 0 and 617.70 stays due.
  const due = { milkPaise: 3_582_30, netPaise: 0, dueLeftPaise: 617_70 }
  expect(await preview()).toMatchObject(due)

  // Payables stand in the books as a negative sum, so adding both accounts gives the net position.
  // Setting milk against feed lowers both by the same amount and must leave this total alone. The
  // date lies after everything in the test, so nothing is left out.
  const owed = () =>
    balancesAt(shop, '2026-12-31')
      .filter(({ account }) => account === 'receivables' || account === 'payables')
      .reduce((sum, { paise }) => sum + paise, 0)
  const before = owed()
  const period = { from: '2026-06-01', to: '2026-06-10' }
  const { data: made } = await send<{ items: DairyCycle[] }>('POST /dairy/cycles', period)
  const cycle = made.items.find(({ farmerName }) => farmerName === 'Kanta')
  // Kanta's net is 0, so the sum over all the cycles is Manu's one morning, 358.23.
  const others = made.items.reduce((sum, { netPaise }) => sum + netPaise, 0)
  expect((await bill()).balanceDuePaise).toBe(617_70)
  // The milk was owed already: its feed is only set against it.
  expect(owed()).toBe(before)
  const { data: payables } = await send<PayablesBySupplier>('GET /purchases/suppliers/payables')
  expect([payables.totalPayablePaise, others]).toEqual([358_23, 358_23])
  const { data: money } = await send<{ items: { id: string }[] }>('GET /payments')
  // The payment that the cycle put on the feed bill belongs to that cycle. Refunding or cancelling
  // it alone would open the bill again while the milk still counts as used up, so both are
  // refused.
  for (const deed of ['refund', 'cancel']) {
    const body = { amountPaise: 100_00, reason: 'Wrong' }
    const alone = await send(`POST /payments/${money.items[0]?.id}/${deed}`, body)
    expect(alone.details?.code).toBe('OFF_MILK_MONEY')
  }
  // Milk in a live cycle is part of a sum already settled, so the cycle has to be cancelled before
  // the milk can be taken back.
  const taken = await send(`POST /dairy/collections/${poured[0]}/void`, { reason: 'Spilt' })
  expect(taken.details?.code).toBe('MILK_IN_CYCLE')

  await send(`POST /dairy/cycles/${cycle?.id}/cancel`, { reason: 'Wrong fat' })
  // Cancelling has to undo three things together: the bill is open in full, the milk is payable
  // again, and the due asks for its whole amount.
  expect((await bill()).balanceDuePaise).toBe(4_200_00)
  expect(await preview()).toMatchObject(due)
  const { data: dues } = await send<{ items: DairyDue[] }>('GET /dairy/entries?status=open')
  expect(dues.items).toMatchObject([{ amountPaise: 4_200_00 }])

  // He pays most of the feed at the counter: only the rest still comes off his milk.
  await send('POST /payments', {
    source: 'CASH',
    amountPaise: 4_000_00,
    contactId: farmerContactId,
  })
  // The payment just taken has to stand first in the list, for its id is the one that gets
  // allocated to the feed bill.
  const paid = (await send<{ items: { id: string }[] }>('GET /payments')).data.items[0]?.id
  const allocations = [{ invoiceId: draft.id, amountPaise: 4_000_00 }]
  await send(`POST /payments/${paid}/allocate`, { allocations })
  // The due was written for 4200.00, but its bill has only 200.00 open, and the smaller sum is
  // what the milk is asked for.
  expect(await preview()).toMatchObject({ feedPaise: 200_00, dueLeftPaise: 0 })

  // Most of a loan comes off his milk, and he brings the rest himself: no milk is to pay that again.
  const loan = { farmerContactId, kind: 'DEDUCT', itemName: 'Loan', amountPaise: 5_000_00 }
  const { data: lent } = await send<{ id: string }>('POST /dairy/entries', loan)
  const { data: again } = await send<{ items: DairyCycle[] }>('POST /dairy/cycles', period)
  const open = async () =>
    (await send<{ items: DairyDue[] }>('GET /dairy/entries')).data.items.map(
      ({ amountPaise }) => amountPaise,
    )
  // The 200.00 of feed comes off first, which leaves 3382.30 of the milk for the loan: 5000.00
  // less 3382.30 is 1617.70.
  expect(await open()).toEqual([1_617_70])
  await send(`POST /dairy/entries/${lent.id}/void`, { reason: 'Paid the rest in cash' })
  expect(await open()).toEqual([])
  const last = again.items.find(({ farmerName }) => farmerName === 'Kanta')
  await send(`POST /dairy/cycles/${last?.id}/cancel`, { reason: 'Wrong fat' })
  // The loan comes back with the 3382.30 that the milk had paid, not with 5000.00, because the
  // other 1617.70 was voided as paid in cash. The feed's 200.00 is open again too.
  expect(await open()).toEqual([200_00, 3_382_30])
})

test('milk that waited on a phone is worth what the farmer was told', async () => {
  const { make, send, clock, join, shop } = testShop('mandi', '2026-06-21T01:00:00Z')
  const { id: farmerContactId } = await make('/contacts', { displayName: 'Kanta', type: 'VENDOR' })
  const cost = (paise: number) =>
    send('PUT /dairy/settings', {
      cowFatPaise: paise,
      cowSnfPaise: 0,
      buffaloFatPaise: 0,
      buffaloSnfPaise: 0,
    })
  await cost(500_00)
  // The clock moves on before and after the header's time is taken, so that time lies clearly
  // between the two price changes.
  clock.now += 60_000
  const inTheMorning = { 'X-Made-At': new Date(clock.now).toISOString() }
  clock.now += 60_000
  await cost(600_00)
  const pour = async (more = {}, headers = {}) => {
    const milk = { shift: 'AM', milkType: 'COW', litresMl: 1000, fatTenths: 40, snfTenths: 85 }
    const sent = { farmerContactId, collectedOn: '2026-06-21', ...milk, ...more }
    return (await send<MilkEntry>('POST /dairy/collections', sent, headers)).data.ratePaise
  }
  // Without the header the prices of now count: 4% of 600.00 is 24.00, times 1.03 is 24.72.
  expect(await pour()).toBe(24_72)
  // Made while the price was still 500.00, so 20.00 times 1.03 is 20.60, although the request
  // comes in after the change.
  expect(await pour({}, inTheMorning)).toBe(20_60)
  // A rate sent along with the milk stands as it is, whatever the prices of either moment would
  // give.
  expect(await pour({ ratePaise: 22_00 }, inTheMorning)).toBe(22_00)

  // Whoever writes the milk down does not pay for it.
  const clerk = join(shop, 'staff', 'meena')
  const cycles = await clerk.send('POST /dairy/cycles', { from: '2026-06-11', to: '2026-06-21' })
  expect(cycles.status).toBe(403)
})

test('milk is owed from the day on which it is poured, before and after its cycle is made', async () => {
  const { make, owner, clock, join, shop } = testShop('mandi', '2026-03-30T06:00:00Z')
  const { id: farmerContactId } = await make('/contacts', { displayName: 'Kanta', type: 'VENDOR' })
  const collected = { farmerContactId, shift: 'AM', milkType: 'COW', fatTenths: 40, snfTenths: 85 }
  const pour = (collectedOn: string, litres: number) =>
    join(shop).send<{ id: string }>('POST /dairy/collections', {
      ...collected,
      collectedOn,
      litresMl: litres * 1000,
      ratePaise: 46_00,
    })
  const { data: poured } = await pour('2026-03-29', 400)
  await pour('2026-03-30', 330)
  const price = { defaultGstRateBps: 0, purchasePricePaise: 46_00, sellingPricePaise: 58_00 }
  const { id: productId } = await make('/products', { name: 'Milk', hsnCode: '0401', ...price })
  const bill = await make('/invoices', {
    contactId: (await make('/contacts', { displayName: 'Tea stall', stateCode: '24' })).id,
    invoiceDate: '2026-03-30T06:00:00Z',
    lines: [{ productId, quantity: '730' }],
  })
  await owner.send(`POST /invoices/${bill.id}/issue`, {})

  // Three weeks on, in the next financial year, so a cycle made now must not move March's cost
  // into April.
  clock.now = Date.parse('2026-04-20T06:00:00Z')
  const march = { from: '2025-04-01', to: '2026-03-31' }
  // The same milk seen three ways: as cost in the year's profit, as payables on its last day, and
  // as what the shop is told to pay now. Payables are negative in the books, hence the subtraction
  // from 0.
  const told = async () => [
    profitLoss(shop, march).netProfitPaise,
    0 - balancesAt(shop, march.to).find(({ account }) => account === 'payables')!.paise,
    (await join(shop).send<PayablesBySupplier>('GET /purchases/suppliers/payables')).data
      .totalPayablePaise,
  ]
  // 730 litres bought at 46.00 cost 33580.00 and were sold at 58.00 for 42340.00, which leaves
  // 8760.00.
  expect(await told()).toEqual([8_760_00, 33_580_00, 33_580_00])
  const cycle = { from: '2026-03-21', to: '2026-03-31' }
  const { data: made } = await join(shop).send<{ items: { id: string }[] }>(
    'POST /dairy/cycles',
    cycle,
  )
  expect(await told()).toEqual([8_760_00, 33_580_00, 33_580_00])

  // With the cycle cancelled the milk is free again, so the refusal to void it below can come only
  // from the closed year.
  await join(shop).send(`POST /dairy/cycles/${made.items[0]?.id}/cancel`, { reason: 'Wrong day' })
  closeYear(shop, '2025-26')
  const late = [
    await pour('2026-03-31', 10),
    await join(shop).send(`POST /dairy/collections/${poured.id}/void`, { reason: 'Spilt' }),
  ]
  expect(late.map(({ details }) => details?.code)).toEqual(['YEAR_CLOSED', 'YEAR_CLOSED'])
})

test('an advance that stands on his page comes off his milk once, and is no income', async () => {
  const { make, send, shop } = testShop('mandi', '2026-06-21T06:00:00Z')
  const { id } = await make('/contacts', { displayName: 'Ramila', type: 'VENDOR' })
  const today = '2026-06-21'
  // In rupees, as is left() below, while netPaise stays in paise; the expectations further down
  // mix the two.
  const profit = () => profitLoss(shop, { from: today, to: today }).netProfitPaise / 100
  const left = async () =>
    (await send<MandiFarmer>(`GET /mandi/farmers/${id}`)).data.advanceLeftPaise / 100
  const give = (rupees: number, way = 'advance') =>
    make(`/mandi/farmers/${id}/${way}`, {
      amountPaise: rupees * 100,
      source: 'CASH',
      paidOn: today,
    })
  const keep = (itemName: string, rupees: number) => {
    const due = { farmerContactId: id, kind: 'DEDUCT', itemName, amountPaise: rupees * 100 }
    return make('/dairy/entries', due)
  }
  const milk = { shift: 'AM', milkType: 'COW', fatTenths: 40, snfTenths: 85, ratePaise: 41_00 }
  const pour = () =>
    make('/dairy/collections', {
      ...milk,
      farmerContactId: id,
      collectedOn: today,
      litresMl: 240_000,
    })
  const cycle = async () => {
    const { data } = await send<{ items: DairyCycle[] }>('POST /dairy/cycles', {
      from: today,
      to: today,
    })
    return data.items[0]!
  }
  await pour()
  await give(3_500)
  await keep('Advance', 3_500)
  await keep('Medicine', 150)
  const made = await cycle()
  // 9840.00 of milk less 3500 and 150 is 6190.00. The milk costs 9840 and only the medicine counts
  // as income, so the profit is -9690 and not -6190.
  expect([made.netPaise, await left(), profit()]).toEqual([6_190_00, 0, -9_690])
  await send(`POST /dairy/cycles/${made.id}/cancel`, { reason: 'Too early' })
  expect(await left()).toBe(3_500)
  // What she brings back herself comes off no milk.
  await give(1_500, 'advance-back')
  const paid = await cycle()
  // She brought back 1500 of the 3500, so the old due of 3500 may take only 2000: 9840 - 2000 -
  // 150 = 7690.
  expect([paid.netPaise, await left()]).toEqual([7_690_00, 0])
  await send(`POST /dairy/cycles/${paid.id}/pay`, { source: 'CASH' })
  expect(balancesAt(shop, today).find(({ account }) => account === 'payables')?.paise ?? 0).toBe(0)
  const { data: page } = await send<MandiFarmer>(`GET /mandi/farmers/${id}`)
  // 3500 given, 1500 brought back and 2000 off the milk make three entries that come to 0.
  expect(page.khata).toMatchObject({ balancePaise: 0, entries: { length: 3 } })

  // A later one is for her harvest: the old due asks for none of it.
  await give(4_000)
  await pour()
  expect([(await cycle()).netPaise, await left()]).toEqual([9_840_00, 4_000])
  // Where no page has the money it was earned, as far as anybody knows.
  await pour()
  // Taken after the milk is poured, so its cost is already in and the difference shows the due
  // alone.
  const before = profit()
  await keep('Advance', 4_500)
  // The due takes 4500 off the milk. 4000 of it clears the advance on her page, and only the 500
  // beyond that adds to the profit.
  expect([(await cycle()).netPaise, await left(), profit() - before]).toEqual([5_340_00, 0, 500])
})

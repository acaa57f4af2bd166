/*
 * Runs the fleet desk from end to end: trips, driver advances, hire of market lorries and to-pay
 * freight. A test builds its own shop, sends requests as a user would, and then checks the replies
 * and often the books behind them. The books are read in rupees through money and on, while
 * requests and replies carry paise. Steps inside a test build on one another, so an expected sum
 * is often the result of all the steps before it.
 */
import { expect, it } from 'vitest'
import type {
  AdvanceSheet,
  FleetProfitReport,
  FleetTrip,
  HireBill,
  HireQuote,
  LrToPaySheet,
  ToPayDueList,
} from '#/desks/transport/fleet/records'
import type { LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { movementsOf } from '#server/core/banking/places'
import { balancesAt, paiseOn, placing, sumsOf } from '#server/core/books/books'
import type { Business } from '#server/core/business/business'
import { ALL_DAYS } from '#server/core/books/voucher'
import { payments } from '#server/core/payments/payments'
import { figuresOf } from '#server/core/figures/figures'
import { trips } from '#server/core/fleet/trips'
import { settleByRecordedCosts } from '#server/core/older/driversDrawers'
import { transporter } from '#server/demo/testTransporter'

/**
 * Gives a test a shop with one own lorry of 9,000 kg, one driver and one trip of both from Anand
 * to Pune. The server's own helpers are handed on too, except that write is replaced by the one
 * made here.
 */
async function fleet() {
  const server = await transporter()
  const { make, send, shop } = server
  // Receipts weigh 2,000 kg unless a test says otherwise, because more is spread last.
  const write = async (more?: Partial<LorryReceiptBody>) =>
    (await server.write({ weightKg: '2000', ...more })).data
  const vehicle = await make('/fleet/vehicles', {
    vehicleNo: 'GJ 23 AT 4410',
    kind: 'OWN',
    ownerKind: 'INDIVIDUAL',
    capacityKg: 9000,
  })
  const driver = await make('/fleet/drivers', { name: 'Ramesh', phone: '98250 11111' })
  const route = { fromPlace: 'Anand', toPlace: 'Pune' }
  const trip = await make('/fleet/trips', { ...route, vehicleId: vehicle.id, driverId: driver.id })
  const read = async () => (await send<FleetTrip>(`GET /fleet/trips/${trip.id}`)).data
  // The trip's number goes into the vehicleNo field, and that is what ties the cost to the trip.
  // The sum is in rupees and carries no GST, so the amount typed is the amount booked.
  const spend = async (rupees: number, paymentSource = 'CASH') =>
    make('/finance/expenses', {
      expenseDate: '2026-12-10',
      category: 'Diesel',
      taxablePaise: rupees * 100,
      paymentSource,
      gstRateBps: 0,
      vehicleNo: (await read()).tripNo,
    })
  // Net movement of one mode of money over all days, in rupees. It is negative when more went out
  // than came in, as there is no opening balance here.
  const money = (mode: string) => paiseOn(sumsOf(shop, ALL_DAYS), { account: 'money', mode }) / 100
  // Balance of one account, in rupees, on a day so far ahead that all vouchers are in it. An
  // account without any entry counts as 0.
  const on = (name: string) =>
    (balancesAt(shop, '9999-12-31').find(({ account }) => account === name)?.paise ?? 0) / 100
  return { ...server, write, vehicle, driver, route, trip, read, spend, money, on }
}

it('adds up what a trip brought and cost, and how full the truck is', async () => {
  const { write, send, trip, read, spend, vehicle, route } = await fleet()
  // Together they weigh 2,000 + 7,500.5 = 9,500.5 kg. On a lorry of 9,000 kg that is 105.56 %, or
  // 10,556 basis points, hence overCapacity. The freight is 12,000 for each, and the loading of
  // 500 makes it 24,500; less 4,000 of diesel, 20,500 is left.
  const [first, second] = [await write(), await write({ weightKg: '7500.5', loadingPaise: 500_00 })]
  const lrIds = [first.id, second.id]
  expect((await send(`POST /fleet/trips/${trip.id}/lrs`, { lrIds })).status).toBe(200)
  await spend(4000)
  expect(await read()).toMatchObject({
    freightPaise: 24_500_00,
    costPaise: 4_000_00,
    profitPaise: 20_500_00,
    load: { lrs: 2, weightKg: '9500.5', loadBp: 10_556, overCapacity: true, partLoad: false },
  })
  const other = (await send<FleetTrip>('POST /fleet/trips', { ...route, vehicleId: vehicle.id }))
    .data
  // A receipt travels on one trip at a time, otherwise its freight would be counted for both.
  expect((await send(`POST /fleet/trips/${other.id}/lrs`, { lrIds })).error).toMatch(/on trip/)
  // Tyres that were bought at home belong to the lorry and to none of its trips. What it cost itself is no cost of a day.
  for (const [category, rupees] of [
    ['Tyres', 900],
    ['Truck bought', 18_00_000],
  ] as const) {
    // The number is typed without spaces and in small letters, and still has to find GJ 23 AT
    // 4410.
    await send('POST /finance/expenses', {
      expenseDate: '2026-12-10',
      paymentSource: 'CASH',
      category,
      taxablePaise: rupees * 100,
      gstRateBps: 0,
      vehicleNo: 'gj23at4410',
    })
  }
  const profit = async (by: string) =>
    (await send<FleetProfitReport>(`GET /fleet/reports/profit?by=${by}`)).data
  // 4,000 of diesel on the trip and 900 for tyres make 4,900. The 18 lakh for the truck itself are
  // left out.
  expect((await profit('vehicle')).rows).toMatchObject([{ trips: 2, costPaise: 4_900_00 }])
  // The tyres have no trip and so no route, yet they keep a row of their own, so that the routes
  // add up to the same costs as the lorries.
  expect((await profit('route')).rows.map(({ label }) => label)).toEqual([
    'Anand → Pune',
    'Costs not on a trip',
  ])
})

it('gives each lorry and trip its part of the pump’s monthly bill, which no driver has paid', async () => {
  const { make, send, trip, read } = await fleet()
  // This number is the beginning of the other lorry's, GJ 23 AT 4410. A search for a mere part of
  // the text would give it the other one's diesel as well.
  const lorry = { vehicleNo: 'GJ 23 AT 441', kind: 'OWN', ownerKind: 'INDIVIDUAL' }
  await make('/fleet/vehicles', lorry)
  // The bill number is the count of rows, so the bill of four rows and the later one of a single
  // row do not share a number.
  const buy = (...rows: [string, number][]) =>
    make('/purchases/bills', {
      vendorName: 'Highway Pump',
      billNumber: `${rows.length}`,
      billDate: '2026-12-10',
      lines: rows.map(([description, rupees]) => ({
        description,
        quantity: '1',
        unitCostPaise: rupees * 100,
        hsnCode: '2710',
        gstRateBps: 0,
      })),
    })
  const { tripNo } = await read()
  // GJ 23 AT 4410 gets 18,250 + 2,000 = 20,250 and GJ 23 AT 441 gets 13,900, however the number is
  // written. The engine oil names no lorry and shows up in neither row.
  await buy(
    ['Diesel gj23at4410', 18_250],
    ['Diesel GJ-23-AT-441', 13_900],
    ['Engine oil', 1150],
    [`Diesel GJ 23 AT 4410, ${tripNo}`, 2000],
  )
  const costs = async () =>
    (await send<FleetProfitReport>('GET /fleet/reports/profit?by=vehicle')).data.rows.map(
      ({ label, costPaise }) => [label, costPaise / 100],
    )
  const right = [
    ['GJ 23 AT 441', 13_900],
    ['GJ 23 AT 4410', 20_250],
  ]
  expect(await costs()).toEqual(right)
  const diesel = { category: expect.stringMatching(tripNo), vendorName: 'Highway Pump' }
  // Of the four rows just the last names the trip, so the trip costs 2,000 although its lorry
  // costs 20,250.
  expect(await read()).toMatchObject({ costPaise: 2000_00, costs: [diesel] })
  const { data } = await send(`GET /fleet/trips/${trip.id}/advances`)
  // The 2,000 is a cost of the trip but not one paid in cash, so it must not be taken off what the
  // driver holds.
  expect(data).toMatchObject({ costsPaise: 2000_00, cashCostsPaise: 0 })

  // Costs are read from the bills as they stand: a further 700 changes the report, and deleting
  // that bill brings back the old figures.
  const twice = await buy(['Diesel GJ 23 AT 441', 700])
  expect(await costs()).not.toEqual(right)
  await send(`DELETE /purchases/bills/${twice.id}`)
  expect(await costs()).toEqual(right)
})

it('shows what a lorry owner is paid by to whoever pays him alone', async () => {
  const { make, shop, join } = await transporter()
  const lorry = { vehicleNo: 'GJ 06 XX 1234', kind: 'MARKET', ownerKind: 'INDIVIDUAL' }
  const owner = { ownerPan: 'ABCPE1234F', bankAccountNo: '50200012348821' }
  await make('/fleet/vehicles', { ...lorry, ...owner })
  // Joins the same shop anew in the given role and takes the first lorry of the list, which is the
  // one made above.
  const seenBy = async (role: 'staff' | 'accountant') =>
    (await join(shop, role).send<{ items: object[] }>('GET /fleet/vehicles')).data.items[0]
  expect(await seenBy('accountant')).toMatchObject(owner)
  // The fields stay in the reply as null for staff, so the screen gets the same shape for both
  // roles.
  expect(await seenBy('staff')).toMatchObject({ ownerPan: null, bankAccountNo: null })
})

it('keeps the drawer and the driver apart, whoever paid for the diesel', async () => {
  // No till is open here, so the sums come straight from the books: cash out of the drawer, what
  // the driver still holds, and what was spent.
  const { send, shop, trip, spend, money, on } = await fleet()
  const path = `/fleet/trips/${trip.id}`
  await send(`POST ${path}/advances`, { amountPaise: 10_000_00, mode: 'CASH' })
  expect([money('CASH'), on('advancesGiven')]).toEqual([-10_000, 10_000])
  // He pays it out of what he holds: nothing more leaves the drawer.
  await spend(6000)
  expect([money('CASH'), on('advancesGiven'), on('expenses')]).toEqual([-10_000, 4000, 6000])
  // A voided advance must leave no trace: UPI is expected to stand at 0 further down, and the 500
  // must not be asked of the driver.
  const given = await send<{ id: string }>(`POST ${path}/advances`, {
    amountPaise: 500_00,
    mode: 'UPI',
  })
  await send(`POST ${path}/advances/${given.data.id}/void`, {})
  // He got 10,000, spent 7,500 and brought back 2,000, so 500 is still with him. Just 6,000 of the
  // spending has slips; the other 1,500 becomes an expense through the settlement.
  const { data } = await send<AdvanceSheet>(`POST ${path}/settle`, {
    spentPaise: 7_500_00,
    returnedPaise: 2_000_00,
    paidPaise: 0,
  })
  expect(data.settlement).toMatchObject({ settled: true, differencePaise: 500_00 })
  // Cash is 10,000 out and 2,000 back in. The expenses are 7,500, of which 1,500 have no slip yet.
  expect([money('CASH'), on('advancesGiven'), on('expenses')]).toEqual([-8000, 500, 7500])
  // A slip that is entered later is of what he said that he had spent.
  await spend(1500)
  // The slips now come to 7,500, exactly what he declared. Booking this one on top would count the
  // same diesel twice.
  expect([money('CASH'), on('advancesGiven'), on('expenses')]).toEqual([-8000, 500, 7500])
  // What is recorded beyond that, he did not pay.
  await spend(300)
  // Slips reach 7,800, which is 300 more than declared. That 300 leaves the drawer, -8,000
  // becoming -8,300, and the 500 that he holds stays as it was.
  expect([money('CASH'), money('UPI'), on('advancesGiven')]).toEqual([-8300, 0, 500])
  expect(figuresOf(shop, ALL_DAYS).paidOutInCashPaise).toBe(8300_00)
  // Settling again with neither money nor a new sum spent changes nothing, and is refused as a
  // conflict.
  expect((await send(`POST ${path}/settle`, { returnedPaise: 0, paidPaise: 0 })).status).toBe(409)
})

it('misses in the drawer of a till what its driver got, whoever paid for the diesel', async () => {
  const { phone, trip, read, write, send, shop } = await fleet()
  const till = phone('till-1')
  const path = `/fleet/trips/${trip.id}`
  // Expected cash of the sessions in rupees; a list with one number also proves that there is a
  // single session.
  const drawer = async () => {
    const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data.map(({ expectedCashPaise }) => expectedCashPaise / 100)
  }
  await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 20_000_00 })
  const give = (rupees: number) =>
    till<{ id: string }>(`POST ${path}/advances`, { amountPaise: rupees * 100, mode: 'CASH' })
  // The till opens with 20,000. Two advances of 5,000 leave 10,000, and voiding the second brings
  // it back to 15,000.
  await give(5000)
  const { data: twice } = await give(5000)
  expect(await drawer()).toEqual([10_000])
  await till(`POST ${path}/advances/${twice.id}/void`, {})
  const { tripNo: vehicleNo } = await read()
  const diesel = { expenseDate: '2026-12-10', category: 'Diesel', paymentSource: 'CASH', vehicleNo }
  const bill = { ...diesel, taxablePaise: 7000_00, gstRateBps: 0 }
  // The driver holds 5,000 and the diesel costs 7,000. Until he settles, the missing 2,000 is
  // taken as paid from the drawer: 15,000 becomes 13,000.
  const { data: filled } = await till<{ id: string }>('POST /finance/expenses', bill)
  expect(await drawer()).toEqual([13_000])
  // He had laid out the other 2,000 himself, and gets 500 of them today.
  await till(`POST ${path}/settle`, { returnedPaise: 0, paidPaise: 500_00 })
  expect(await drawer()).toEqual([14_500])
  // The remaining 1,500 makes his 2,000 whole, and the drawer is back at 13,000.
  await till(`POST ${path}/settle`, { returnedPaise: 0, paidPaise: 1500_00 })
  expect(await drawer()).toEqual([13_000])
  // He had paid for it: nothing comes back to the drawer.
  await till(`POST /finance/expenses/${filled.id}/void`, { reason: 'Wrong pump' })
  expect(await drawer()).toEqual([13_000])

  // Freight that was taken at the destination comes in later.
  const { id: lrId } = await write({ paymentBasis: 'TO_PAY' })
  const freight = { lrId, amountPaise: 4000_00, mode: 'CASH' }
  // This is collected by another user than the till, and the drawer does not count it before it is
  // deposited.
  const { data: taken } = await send<{ id: string }>('POST /fleet/to-pay/collect', freight)
  expect(await drawer()).toEqual([13_000])
  // The loop runs twice to send the same deposit twice. The second one must add nothing: 13,000 +
  // 4,000 = 17,000.
  for (const _ of 'ab') await till(`POST /fleet/to-pay/collections/${taken.id}/deposit`, {})
  expect(await drawer()).toEqual([17_000])
  // It was 400.
  const [typed] = payments(shop).list({ newestFirst: true, limit: 1 })
  // The correction comes after the deposit and still reaches the drawer, which now has 400 of this
  // payment instead of 4,000.
  await send(`PATCH /payments/${typed?.id}`, { amountPaise: 400_00 })
  expect(await drawer()).toEqual([13_400])

  // A till gives some back before the rest of the cash comes in, which is still all there.
  const { data: more } = await send<{ id: string }>('POST /fleet/to-pay/collect', freight)
  const [paid] = payments(shop).list({ newestFirst: true, limit: 1 })
  // The refund leaves the till at once, 13,400 - 300 = 13,100, though the cash that it belongs to
  // has not arrived.
  await till(`POST /payments/${paid?.id}/refund`, { amountPaise: 300_00, reason: 'Cheaper' })
  expect(await drawer()).toEqual([13_100])
  const { data: due } = await send<ToPayDueList>('GET /fleet/to-pay/due')
  // The full 4,000 is still to be deposited, because the 300 came out of the drawer and not out of
  // the collected cash. Depositing it gives 13,100 + 4,000 = 17,100.
  expect(due.undeposited).toMatchObject([{ id: more.id, amountPaise: 4000_00 }])
  await till(`POST /fleet/to-pay/collections/${more.id}/deposit`, {})
  expect(await drawer()).toEqual([17_100])
})

it('leaves the drawer alone where a driver settles by UPI or through the bank', async () => {
  const { phone, trip, spend, money, on, shop, make } = await fleet()
  const till = phone('till-1')
  await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 5000_00 })
  // No advance was given, so the driver laid out these 3,000 himself.
  await spend(3000)
  const settle = (paidPaise: number, returnedPaise: number, mode: string) =>
    till(`POST /fleet/trips/${trip.id}/settle`, { returnedPaise, paidPaise, mode })
  // He is paid 500 more than he is owed, which leaves 500 open. The trip can therefore be settled
  // a second time, when he sends the 500 back through the bank.
  await settle(3500_00, 0, 'UPI')
  await settle(0, 500_00, 'BANK')
  // Neither mode touches cash, and the 3,000 of diesel is his own money, so cash stands at 0 and
  // the till still expects its opening 5,000.
  expect([money('CASH'), money('UPI'), money('BANK'), on('advancesGiven')]).toEqual([
    0, -3500, 500, 0,
  ])
  const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  expect(data[0]?.expectedCashPaise).toBe(5000_00)

  // Both are found for the lines of the bank.
  const { id } = await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  const byBank = () => movementsOf(shop, ALL_DAYS).filter(({ mode }) => mode !== 'CASH')
  // Puts the UPI and the bank movement on the new account. placing may have nothing for a kind of
  // voucher; then the movement would stay unplaced and the check below would fail.
  for (const { voucher } of byBank()) placing(voucher)?.(shop, voucher.id, id)
  expect(byBank().map(({ accountId, isNamed }) => isNamed && accountId)).toEqual([id, id])
})

it('takes from a settled driver what he brings later, until nothing is left', async () => {
  const { clock, join, shop, trip, money, on } = await fleet()
  const path = `/fleet/trips/${trip.id}`
  // Gives the error code if the request was refused, else the difference in paise, so one line can
  // check either outcome. It joins anew for each call, which also lets it go on after the clock
  // has moved.
  const settle = async (rupees: object) => {
    const { data, details } = await join(shop).send<AdvanceSheet>(`POST ${path}/settle`, rupees)
    return details?.['code'] ?? data.settlement.differencePaise
  }
  const nothing = { returnedPaise: 0, paidPaise: 0 }
  await join(shop).send(`POST ${path}/advances`, { amountPaise: 12_000_00, mode: 'CASH' })
  const spent = { spentPaise: 9500_00, returnedPaise: 1000_00, paidPaise: 0 }
  // 12,000 given, less 9,500 spent and 1,000 returned, leaves 1,500.
  expect(await settle(spent)).toBe(1500_00)
  expect(await settle(nothing)).toBe('TRIP_SETTLED')
  // One day later, so that the money he brings then can be told apart from the first settlement.
  clock.now += 86_400_000
  expect(await settle({ ...nothing, returnedPaise: 1500_00 })).toBe(0)
  expect([money('CASH'), on('advancesGiven'), on('expenses')]).toEqual([-9500, 0, 9500])
  const days = sumsOf(shop, ALL_DAYS, 'day').filter(({ type }) => type === 'driver-advance')
  // The first day keeps its -12,000 + 1,000 = -11,000, and the 1,500 falls on the day it came.
  // Later money must not alter a day that is over.
  expect(days.map((sum) => paiseOn([sum], { account: 'money' }) / 100)).toEqual([-11_000, 1500])
  // Nor does it count what somebody else types who settles him, too.
  for (const spentPaise of [undefined, 9000_00]) {
    // With a difference of 0 there is nothing to bring, so even one rupee is refused, whether or
    // not a new sum spent is sent along.
    expect(await settle({ ...nothing, spentPaise, returnedPaise: 100 })).toBe('TRIP_SETTLED')
  }
})

it('lets a settled driver owe nothing for a sum that was typed wrongly', async () => {
  const { phone, trip, read, money, on } = await fleet()
  const till = phone('till-1')
  const path = `/fleet/trips/${trip.id}`
  // Sends zeros unless told otherwise and gives the difference that is left: above zero the driver
  // owes, below zero he is owed.
  const settle = async (sent: object) =>
    (await till<AdvanceSheet>(`POST ${path}/settle`, { returnedPaise: 0, paidPaise: 0, ...sent }))
      .data?.settlement.differencePaise
  await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 20_000_00 })
  const { tripNo: vehicleNo } = await read()
  const diesel = { expenseDate: '2026-12-10', category: 'Diesel', paymentSource: 'CASH', vehicleNo }
  const typed = { ...diesel, taxablePaise: 30_000_00, gstRateBps: 0 }
  const { data: cost } = await till<{ id: string }>('POST /finance/expenses', typed)
  await till(`POST ${path}/advances`, { amountPaise: 5000_00, mode: 'CASH' })
  // 5,000 given less 30,000 recorded. No sum spent was typed, so the settlement rests on the
  // recorded cost.
  expect(await settle({})).toBe(-25_000_00)
  // It was 3,000.
  await till(`PATCH /finance/expenses/${cost.id}`, { taxablePaise: 3000_00 })
  // The settled trip follows the corrected slip without being settled again: 5,000 - 3,000 =
  // 2,000.
  expect((await till<AdvanceSheet>(`GET ${path}/advances`)).data.settlement).toMatchObject({
    spentPaise: 3000_00,
    differencePaise: 2000_00,
  })
  // A declared sum takes the place of the recorded 3,000: 5,000 - 45,000 = -40,000. As that is not
  // 0, the next call may still put it right, and 4,500 spent with 500 returned closes it.
  expect(await settle({ spentPaise: 45_000_00 })).toBe(-40_000_00)
  expect(await settle({ spentPaise: 4500_00, returnedPaise: 500_00 })).toBe(0)
  expect([money('CASH'), on('advancesGiven'), on('expenses')]).toEqual([-4500, 0, 4500])
  const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  // From 20,000 just the 5,000 went out and 500 came back. Nothing of the mistyped 30,000 or
  // 45,000 may remain.
  expect(data[0]?.expectedCashPaise).toBe(15_500_00)
})

it('follows a cost that is put right after an update, where its driver had settled before', async () => {
  const { send, shop, trip, spend, on, database } = await fleet()
  const path = `/fleet/trips/${trip.id}`
  await send(`POST ${path}/advances`, { amountPaise: 5000_00, mode: 'CASH' })
  const cost = await spend(4000)
  await send(`POST ${path}/settle`, { returnedPaise: 1000_00, paidPaise: 0 })
  const { settlement } = trips(shop).get(trip.id)
  // Null means that no sum was declared and the recorded costs count. This is what lets later
  // corrections of a slip reach the settlement.
  expect(settlement?.spentPaise).toBeNull()
  // As earlier versions kept it.
  trips(shop).change(trip.id, { settlement: { ...settlement!, spentPaise: 4000_00 } })
  // A stored 4,000 would be read as declared by the driver. This step has to make the settlement
  // follow the recorded costs again.
  settleByRecordedCosts(database)
  await send(`PATCH /finance/expenses/${cost.id}`, { taxablePaise: 400_00 })
  // 5,000 given, less 1,000 returned and 400 now recorded, leaves 3,600. With the 4,000 held fast
  // it would still be 0 and 4,000.
  expect([on('advancesGiven'), on('expenses')]).toEqual([3600, 400])
})

it('leaves a closed year as it was when slips of its trips come later', async () => {
  const { clock, join, shop, trip, read } = await fleet()
  const { tripNo: vehicleNo } = await read()
  // Sets the clock to ten in the morning, Indian time, and joins afterwards, so that the user's
  // session begins on that day.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T10:00:00+05:30`)
    return join(shop).send
  }
  const path = `/fleet/trips/${trip.id}`
  await on('2027-03-30')(`POST ${path}/advances`, { amountPaise: 5000_00, mode: 'CASH' })
  const spent = { spentPaise: 4800_00, returnedPaise: 200_00, paidPaise: 0 }
  await on('2027-03-30')(`POST ${path}/settle`, spent)
  await on('2027-04-05')('POST /financial-year/close', { label: '2026-27' })
  // The last day of the closed year and a day of the new one: the slip must move neither.
  const days = ['2027-03-31', '2027-04-05']
  const before = days.map((day) => balancesAt(shop, day))
  // The slip is dated after the close but carries the number of a trip settled before it. Its
  // 1,800 lies within the 4,800 that he declared, so it is accepted and adds nothing to the books.
  const slip = { expenseDate: '2027-04-05', category: 'Diesel', paymentSource: 'CASH', vehicleNo }
  const typed = { ...slip, taxablePaise: 1800_00, gstRateBps: 0 }
  expect((await on('2027-04-05')('POST /finance/expenses', typed)).error).toBeUndefined()
  expect(days.map((day) => balancesAt(shop, day))).toEqual(before)
})

it('owes the driver nothing for what the shop paid from its bank', async () => {
  const { send, trip, spend, money, on } = await fleet()
  const path = `/fleet/trips/${trip.id}`
  await send(`POST ${path}/advances`, { amountPaise: 3000_00, mode: 'CASH' })
  await spend(1000)
  // Paid from the shop's bank: it raises the trip's costs to 6,000, but the cash costs that count
  // for the driver stay at 1,000.
  await spend(5000, 'BANK')
  const sent = { returnedPaise: 2000_00, paidPaise: 0 }
  expect((await send<AdvanceSheet>(`POST ${path}/settle`, sent)).data).toMatchObject({
    costsPaise: 6000_00,
    cashCostsPaise: 1000_00,
    settlement: { spentPaise: 1000_00, differencePaise: 0 },
  })
  expect([money('CASH'), money('BANK'), on('advancesGiven')]).toEqual([-1000, -5000, 0])
})

// In the first case the slips count: 4,000 - 3,000 = 1,000 is owed to him. In the second he
// declares 4,800 and gets 1,800. Either way the cash that left equals what he spent, and the bank
// keeps its -5,000.
it.each([
  { typed: {}, paidPaise: 1000_00, cash: -4000 },
  { typed: { spentPaise: 4800_00 }, paidPaise: 1800_00, cash: -4800 },
])(
  'pays a driver for the cash that he laid out, and nothing back to the bank: $cash',
  async (sent) => {
    const { send, trip, spend, money, on } = await fleet()
    const path = `/fleet/trips/${trip.id}`
    await send(`POST ${path}/advances`, { amountPaise: 3000_00, mode: 'CASH' })
    await spend(4000)
    await spend(5000, 'BANK')
    const { typed, paidPaise, cash } = sent
    await send(`POST ${path}/settle`, { ...typed, returnedPaise: 0, paidPaise })
    expect([money('CASH'), money('BANK'), on('advancesGiven')]).toEqual([cash, -5000, 0])
  },
)

it('keeps tax back from the hire as the law says, from the last money that the owner gets', async () => {
  const { send, make, route, money, on } = await fleet()
  const lorry = await make('/fleet/vehicles', {
    vehicleNo: 'MH12KP7788',
    kind: 'MARKET',
    ownerKind: 'INDIVIDUAL',
  })
  const trip = await make('/fleet/trips', { ...route, vehicleId: lorry.id })
  // A hire of the given rupees for one owner and PAN; more is spread last, so a case can replace
  // any of these fields.
  const hire = (rupees: number, more: object = {}) => ({
    hirePaise: rupees * 100,
    extraPaise: 0,
    advancePaise: 0,
    ownerKind: 'INDIVIDUAL',
    declared194C6: false,
    ownerName: 'Suresh Pawar',
    ownerPan: 'ABCPE1234F',
    vehicleId: lorry.id,
    ...more,
  })
  // Gives the tax in rupees, or the text of the problem if the quote has one. A quote books
  // nothing: the many asked for here do not count towards the year's total below.
  const tds = async (rupees: number, more?: object) => {
    const { data } = await send<HireQuote>('POST /fleet/hire-quote', hire(rupees, more))
    return data.problem ?? data.tdsPaise / 100
  }
  // 30,000 is still free of tax. At 40,000 the tax is on the whole hire: 1 % for an individual, 2
  // % for a company, 20 % without a PAN, and none with the declaration.
  expect(await tds(30_000)).toBe(0)
  expect(await tds(40_000)).toBe(400)
  expect(await tds(40_000, { ownerKind: 'COMPANY' })).toBe(800)
  expect(await tds(40_000, { ownerPan: null })).toBe(8000)
  expect(await tds(40_000, { declared194C6: true })).toBe(0)
  // A person or HUF not under tax audit has no TAN to pay it with.
  expect(await tds(42_000, { ownerPan: null, payer: 'small' })).toBe(0)
  expect(await tds(40_000, { declared194C6: true, ownerPan: null })).toMatch(/only with the PAN/)
  // After tax of 400 the owner gets 39,600, so an advance of 39,700 could not be paid out of it.
  expect(await tds(40_000, { advancePaise: 39_700_00 })).toMatch(/more than the owner gets/)

  const first = hire(30_000, { tripId: trip.id, advancePaise: 10_000_00 })
  const { id } = (await send<HireBill>('POST /fleet/hire-bills', first)).data
  const second = (await send<HireBill>('POST /fleet/hire-bills', hire(30_000))).data
  // The second one has no trip sheet, and is a cost of the lorry all the same.
  const { data: profit } = await send<FleetProfitReport>('GET /fleet/reports/profit?by=vehicle')
  expect(profit.totals.costPaise).toBe(60_000_00)
  // With this one the year passes a lakh: what had no tax before has it now.
  expect(await tds(50_000)).toBe(1100)
  await send('POST /fleet/hire-bills', hire(50_000))
  await send(`POST /fleet/hire-bills/${second.id}/cancel`, { reason: 'Never came' })
  // Its tax was kept back with the third: nobody gets more than his hire for that.
  expect(await tds(25_000)).toBe(0)

  const pay = (part: string, mode: string) =>
    send<HireBill>(`POST /fleet/hire-bills/${id}/pay`, { part, mode })
  expect((await pay('BALANCE', 'UPI')).error).toBe('Pay the advance first.')
  expect((await pay('ADVANCE', 'UPI')).data.status).toBe('PART_PAID')
  // Once a part is paid the bill cannot be cancelled, as money has already gone out for it.
  expect((await send(`POST /fleet/hire-bills/${id}/cancel`, { reason: 'Wrong' })).status).toBe(409)
  expect((await pay('BALANCE', 'UPI')).data.status).toBe('PAID')
  // 10,000 of advance and 20,000 of balance. This bill was made before the limit was passed, so
  // nothing is kept back from it.
  expect([money('UPI'), on('expenses')]).toEqual([-30_000, 30_000])
  // The payments are expenses in the books, but the trip has its cost from the hire bill. Listing
  // them under costs as well would make 60,000 of it.
  expect((await send<FleetTrip>(`GET /fleet/trips/${trip.id}`)).data).toMatchObject({
    costPaise: 30_000_00,
    costs: [],
  })
  // It went another way than it was written down: it can be paid again.
  const { data: spent } = await send<{ items: { id: string; totalPaise: number }[] }>(
    'GET /finance/expenses',
  )
  // Finds the expense that the advance became by its sum, which no other payment here shares.
  const advance = spent.items.find(({ totalPaise }) => totalPaise === 10_000_00)
  await send(`POST /finance/expenses/${advance?.id}/void`, { reason: 'By bank' })
  // Voiding that expense opened the advance again, while the balance stayed paid; so this one
  // payment makes the bill PAID. UPI keeps the 20,000, and the 10,000 moves to the bank.
  expect((await pay('ADVANCE', 'BANK')).data.status).toBe('PAID')
  expect([money('UPI'), money('BANK')]).toEqual([-20_000, -10_000])
})

it('takes to-pay freight once, as money of the party', async () => {
  const { write, send, sender } = await fleet()
  const lr = await write({
    paymentBasis: 'TO_PAY',
    advancePaise: 2_000_00,
    paidAtBookingMode: 'CASH',
  })
  const collect = (rupees: number, mode = 'CASH') =>
    send<{ id: string }>('POST /fleet/to-pay/collect', {
      lrId: lr.id,
      amountPaise: rupees * 100,
      mode,
      collectedByName: 'Mahesh',
    })
  const { data: taken } = await collect(4000)
  await collect(1000, 'UPI')
  const { data: all } = await send<{ items: { id: string; source: string }[] }>('GET /payments')
  const upi = all.items.find(({ source }) => source === 'UPI')?.id
  // How the money came may be corrected afterwards, and it must stay collected freight of this
  // receipt.
  expect((await send(`PATCH /payments/${upi}`, { source: 'CARD' })).error).toBeUndefined()
  expect((await send<LrToPaySheet>(`GET /fleet/to-pay/lr/${lr.id}`)).data).toMatchObject({
    toPay: true,
    collectedPaise: 5_000_00,
    // With the GST of 600 that its bill carries.
    duePaise: 5_600_00,
  })
  const due = async () => (await send<ToPayDueList>('GET /fleet/to-pay/due')).data
  // The 4,000 in cash waits to be brought in. The 1,000 did not come as cash and is not listed.
  expect((await due()).undeposited).toMatchObject([{ id: taken.id, amountPaise: 4_000_00 }])
  await send(`POST /fleet/to-pay/collections/${taken.id}/deposit`, {})
  // A deposit moves cash that was already counted as collected, so what is due stays the same.
  expect(await due()).toMatchObject({ duePaise: 5_600_00, undeposited: [] })
  const made = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids: [lr.id],
  })
  const bill = await send(`POST /invoices/${made.data.invoiceId}/issue`, {})
  // 12,600 less the advance of 2,000 and the 5,000 collected leaves 5,600, the same sum that was
  // due before there was a bill.
  expect(bill.data).toMatchObject({ totalPaise: 12_600_00, balanceDuePaise: 5_600_00 })
  const { data } = await send<{ items: { contactId: string }[] }>('GET /payments')
  // The advance and the two collections all belong to the sender, though Mahesh is named as the
  // one who took the money.
  expect(data.items.map(({ contactId }) => contactId)).toEqual(Array(3).fill(sender.id))
  await collect(5600)
  expect((await due()).items).toEqual([])
  expect((await collect(1)).error).toBe('Nothing is due on this lorry receipt.')
})

it('asks for no more to-pay freight than is left of a bill for several receipts', async () => {
  const { write, send, make, sender } = await fleet()
  const ids: string[] = []
  for (const rupees of [5000, 3000, 2000]) {
    ids.push((await write({ paymentBasis: 'TO_PAY', freightPaise: rupees * 100 })).id)
  }
  const { data } = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids,
  })
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  await send('POST /fleet/to-pay/collect', { lrId: ids[2], amountPaise: 2_100_00, mode: 'CASH' })
  // Gives the total first and then what is due on each receipt still listed, in rupees.
  const due = async () => {
    const { duePaise, items } = (await send<ToPayDueList>('GET /fleet/to-pay/due')).data
    return [duePaise, ...items.map((lr) => lr.duePaise)].map((paise) => paise / 100)
  }
  // The bill is 10,000 and 5 % tax, 10,500. The third receipt is paid in full with 2,100 and drops
  // out, which leaves 5,250 and 3,150.
  expect(await due()).toEqual([8400, 5250, 3150])
  // By his bank, for the bill: that is no freight of one receipt.
  const sum = { amountPaise: 6_000_00 }
  const paid = await make('/payments', { contactId: sender.id, source: 'BANK', ...sum })
  const allocations = [{ invoiceId: data.invoiceId, ...sum }]
  await send(`POST /payments/${paid.id}/allocate`, { allocations })
  // The 6,000 covers the first receipt's 5,250, and the other 750 goes to the second: 3,150 - 750
  // = 2,400. The receipts together may not ask for more than the bill has left.
  expect(await due()).toEqual([2400, 2400])
  expect((await send<LrToPaySheet>(`GET /fleet/to-pay/lr/${ids[0]}`)).data.duePaise).toBe(0)
})

it('asks at the destination for what the bill comes to, whose GSTIN and rate may have changed since', async () => {
  const { write, send, shop, sender } = await fleet()
  const toPay = { paymentBasis: 'TO_PAY', freightPaise: 10_000_00 } as const
  const ids = [(await write(toPay)).id, (await write(toPay)).id]
  const due = async () => (await send<ToPayDueList>('GET /fleet/to-pay/due')).data.duePaise / 100
  // Two freights of 10,000 with 5 % tax. With a GSTIN on the contact the bill would carry no tax,
  // so the sum due falls to 20,000.
  expect(await due()).toBe(21_000)
  await send(`PATCH /contacts/${sender.id}`, { gstin: '24AAACC1206D1ZM' })
  expect(await due()).toBe(20_000)
  await send(`PATCH /contacts/${sender.id}`, { gstin: null })
  // The record is changed directly, after the receipts were written. The bill then has 18 % tax,
  // and the sum due must be its 23,600 and not the earlier 21,000.
  shop.records<Business>('business').change(shop.id, { itcScheme: 'WITH_ITC' })
  const { data } = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids,
  })
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  expect(await due()).toBe(23_600)
})

it('asks at the destination for an advance that was given back, or never came', async () => {
  const { write, send } = await fleet()
  const advance = { advancePaise: 2_000_00, paidAtBookingMode: 'CASH' } as const
  const { id } = await write({ paymentBasis: 'TO_PAY', ...advance })
  const due = async () => (await send<ToPayDueList>('GET /fleet/to-pay/due')).data.items[0]
  const { data } = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids: [id],
  })
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  // 12,600 less the advance of 2,000. Giving back 500 lowers the advance to 1,500 and raises what
  // is due by the same 500.
  expect(await due()).toMatchObject({ advancePaise: 2_000_00, duePaise: 10_600_00 })
  const [paid] = (await send<{ items: { id: string }[] }>('GET /payments')).data.items
  const back = { amountPaise: 500_00, reason: 'Late' }
  await send(`POST /payments/${paid?.id}/refund`, back)
  expect(await due()).toMatchObject({ advancePaise: 1_500_00, duePaise: 11_100_00 })
  await send(`POST /invoices/${data.invoiceId}/cancel`, { reason: 'Wrong rate' })
  // Without its bill the receipt is reckoned by itself again and must come to the same sum, with
  // the refund still taken into account.
  expect(await due()).toMatchObject({ advancePaise: 1_500_00, duePaise: 11_100_00 })
})

it('counts freight once that was collected before somebody calls it paid at booking', async () => {
  const { write, body, send, money } = await fleet()
  const lr = await write({ paymentBasis: 'TO_PAY' })
  const collected = { lrId: lr.id, amountPaise: 5_000_00, mode: 'CASH' }
  await send('POST /fleet/to-pay/collect', collected)
  // Calling it paid at booking would mean that the whole freight came in then, on top of the 5,000
  // already taken. The change is therefore refused.
  const paid = body({ paymentBasis: 'PAID', paidAtBookingMode: 'CASH' })
  expect(await send(`PATCH /consignment-notes/${lr.id}`, paid)).toMatchObject({
    details: { code: 'LR_COLLECTED' },
  })
  await send('POST /consignment-notes/freight-bill', { ids: [lr.id] })
  // Making the bill afterwards must not bring in cash either: the books still show the one
  // collection.
  expect(money('CASH')).toBe(5_000)
})

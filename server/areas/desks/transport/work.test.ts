/*
 * Tests the daily work around a lorry through its routes: pick-up requests that become receipts, a
 * driver's own trip sheet, claims, the upkeep register and statements read in from a file. fleet()
 * gives each test a fresh server with one vehicle and the two steps that lead to a receipt, pickUp
 * and then book. The tests go through a whole course of events in order, with refused requests in
 * between, to show that a refusal leaves things as they were.
 */
import { expect, it } from 'vitest'
import type {
  DriverTripSheet,
  LrClaim,
  PickupRequest,
  UpkeepImportResult,
  UpkeepVehicle,
} from '#/desks/transport/fleet/records'
import type { LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import { transporter } from '#server/demo/testTransporter'
import { chooseAccess } from '#server/frame/access'

/**
 * pickUp gives the created request itself, while book gives the whole answer, so that a test can
 * also look at a refusal. What is passed as more comes last and replaces the usual values.
 */
async function fleet() {
  const server = await transporter()
  const vehicle = await server.make('/fleet/vehicles', {
    vehicleNo: 'GJ23AT4410',
    kind: 'OWN',
    ownerKind: 'INDIVIDUAL',
  })
  const pickUp = async (more: object = {}) =>
    server.make('/fleet/pickups', {
      source: 'PHONE',
      contactName: 'Kiran',
      fromPlace: 'Anand',
      toPlace: 'Pune',
      goodsDescription: '40 bags cement',
      packages: 40,
      ...more,
    })
  const book = async (id: string, more: object = {}) =>
    server.send<PickupRequest>(`POST /fleet/pickups/${id}/convert`, {
      freightPaise: 12_000_00,
      paymentBasis: 'TO_PAY',
      billTo: 'CONSIGNOR',
      gstPaidBy: 'CONSIGNOR',
      ...more,
    })
  return { ...server, vehicle, pickUp, book }
}

it('books a pick-up once, with the parties that are known by then', async () => {
  const { send, sender, receiver, pickUp, book } = await fleet()
  const { id } = await pickUp({ consignorContactId: sender.id })
  await send(`POST /fleet/pickups/${id}/confirm`, { vehicleNo: 'gj23at4410' })
  // The request names no receiver, nor does this booking. The refusal takes no number: the booking
  // after it still gets 00001.
  expect((await book(id)).error).toMatch(/Choose who sends/)
  const booked = await book(id, { consigneeContactId: receiver.id })
  expect(booked.data).toMatchObject({ status: 'CONVERTED', lrNumber: 'LR/26-27/00001' })
  const lr = await send<LorryReceipt>(`GET /consignment-notes/${booked.data.lrId}`)
  // Packages and vehicle were not sent with the booking; they come from the request, with the
  // vehicle number now in capitals.
  expect(lr.data).toMatchObject({
    packages: 40,
    vehicleNo: 'GJ23AT4410',
    consigneeName: 'Patel Traders',
  })
  expect((await book(id)).error).toMatch(/booked from this request/)
  expect((await send(`POST /fleet/pickups/${id}/cancel`, { reason: 'Late' })).status).toBe(409)

  const wrong = { status: 'CANCELLED', reason: 'Wrong goods' }
  // Cancelling the receipt sets its request free: it is CONFIRMED again without a number. The
  // cancelled receipt keeps 00001, so booking again gives 00002.
  await send(`POST /consignment-notes/${booked.data.lrId}/status`, wrong)
  const waiting = await send<{ items: PickupRequest[] }>('GET /fleet/pickups?status=CONFIRMED')
  expect(waiting.data.items).toMatchObject([{ id, lrNumber: null }])
  expect((await book(id)).data).toMatchObject({ lrNumber: 'LR/26-27/00002' })
})

it('lets a driver hand over what is on his own open trip, and nothing else', async () => {
  const { send, make, join, shop, database, vehicle, sender, receiver, pickUp, book } =
    await fleet()
  const parties = { consignorContactId: sender.id, consigneeContactId: receiver.id }
  // Booked one after the other, so the first has number 00001, which the activity list at the end
  // names.
  const [mine, other] = [
    (await book((await pickUp(parties)).id)).data.lrId,
    (await book((await pickUp(parties)).id)).data.lrId,
  ]
  const driver = await make('/fleet/drivers', { name: 'Ramesh', phone: '98250-11111' })
  const trip = await make('/fleet/trips', {
    vehicleId: vehicle.id,
    driverId: driver.id,
    fromPlace: 'Anand',
    toPlace: 'Pune',
  })
  // Only the first receipt goes on the trip; the other stays off it to show what the driver may
  // not touch.
  await send(`POST /fleet/trips/${trip.id}/lrs`, { lrIds: [mine] })
  // A cook may not even see bills.
  const man = join(shop, 'captain', 'ramesh')
  const sheet = async () => (await man.send<DriverTripSheet>('GET /fleet/my-trips')).data
  // A user is matched to a driver by phone. Without one there is no driver and so no trip, and
  // hasPhone tells why.
  expect(await sheet()).toEqual({ driver: null, hasPhone: false, trips: [] })
  // Written with the country code and no hyphen, unlike the driver's own entry: the two must still
  // be found equal.
  database.run(`UPDATE users SET phone = '+919825011111' WHERE id = :id`, { id: man.id })
  expect((await sheet()).trips).toMatchObject([
    { tripNo: 'TRIP/26-27/0001', lrs: [{ id: mine, consignee: 'Patel Traders' }] },
  ])
  const deliver = (id: unknown) =>
    man.send(`POST /fleet/my-trips/lrs/${String(id)}/deliver`, { receiverName: 'Guard' })
  // The office has booked the goods: they are none of his own records.
  chooseAccess(shop, man.id, { recordScope: 'OWN' })
  // Being on his open trip is what decides. The other receipt is refused, while his own passes
  // although the office booked it.
  expect((await deliver(other)).status).toBe(403)
  expect((await deliver(mine)).status).toBe(200)
  expect((await sheet()).trips[0]?.lrs).toMatchObject([{ status: 'DELIVERED', receiver: 'Guard' }])
  // The delivery is kept in the history under the driver's user, not under the office.
  expect((await send(`GET /trust/history/consignment_note/${mine}`)).data).toMatchObject({
    versions: [
      { userName: man.id, changes: [{ field: 'status', to: 'DELIVERED' }] },
      { action: 'original' },
    ],
  })
  expect((await send<object[]>('GET /businesses/team-activity')).data[0]).toMatchObject({
    summary: 'delivered a consignment',
    subject: 'LR/26-27/00001',
  })
})

it('closes a claim once, and adds up what is still open', async () => {
  const { send, sender, receiver, pickUp, book } = await fleet()
  const parties = { consignorContactId: sender.id, consigneeContactId: receiver.id }
  const { lrId } = (await book((await pickUp(parties)).id)).data
  const claim = async (claimedPaise: number) =>
    (
      await send<LrClaim>('POST /fleet/claims', {
        lrId,
        kind: 'DAMAGE',
        claimant: 'CONSIGNEE',
        description: '3 bags torn',
        claimedPaise,
        claimDate: '2026-12-10',
      })
    ).data
  const [first] = [await claim(900_00), await claim(100_00)]
  const close = (more: object) => send(`POST /fleet/claims/${first.id}/close`, more)
  // A rejection by itself is not enough. This and the next refusal leave the claim open, so the
  // same one can still be settled below.
  expect((await close({ outcome: 'REJECTED' })).status).toBe(400)
  const settled = { outcome: 'SETTLED', settledPaise: 500_00, settleMode: 'PAID_BY_US' }
  // A day before the date of the claim, so it cannot have been settled then.
  expect((await close({ ...settled, settledOn: '2026-12-09' })).status).toBe(422)
  expect((await close({ ...settled, settledOn: '2026-12-10' })).status).toBe(200)
  expect((await close({ ...settled, settledOn: '2026-12-10' })).status).toBe(409)
  // Both claims count in the claimed sum, 900 and 100 rupees, but only the second is still open.
  expect((await send(`GET /fleet/claims?lrId=${lrId}`)).data).toMatchObject({
    totals: { claimedPaise: 1000_00, settledPaise: 500_00, openCount: 1, openPaise: 100_00 },
  })
})

it('knows how a lorry stands from its register', async () => {
  const { send, vehicle } = await fleet()
  const note = (kind: string, onDate: string, more: object) =>
    send('POST /fleet/upkeep', { kind, onDate, vehicleId: vehicle.id, title: kind, ...more })
  // Mileage runs from the first reading to the last: 200 km on 20.5 and 29.5 litres, which is 50,
  // gives 4 km a litre, or 400 in hundredths. These 60 litres are left out, since they were filled
  // at the start; the fill without a reading still counts.
  await note('FUEL', '2026-12-01', { litres: '60', odometerKm: 10_000 })
  await note('FUEL', '2026-12-03', { litres: '20.5' })
  await note('FUEL', '2026-12-05', { litres: '29.5', odometerKm: 10_200 })
  await note('TYRE', '2026-11-01', { tyrePosition: 'FL', odometerKm: 9000 })
  // This tyre replaces the older one at the same place, so its run starts here: 10,200 less 10,050
  // is 150 km.
  await note('TYRE', '2026-12-02', { tyrePosition: 'FL', odometerKm: 10_050, refNo: 'A1' })
  // Due at 10,600 with the lorry at 10,200: the 400 km left already count as SOON.
  await note('SERVICE', '2026-10-01', { nextDueKm: 10_600 })
  // A disputed challan is still an open one.
  await note('CHALLAN', '2026-12-04', { amountPaise: 500_00, challanStatus: 'DISPUTED' })
  expect((await note('FUEL', '2026-12-05', {})).error).toBe('Write how many litres were filled.')
  const { data } = await send<{ items: UpkeepVehicle[] }>('GET /fleet/upkeep/summary')
  expect(data.items).toMatchObject([
    {
      latestKm: 10_200,
      kmPerLitreX100: 400,
      serviceDue: 'SOON',
      openChallans: 1,
      openChallanPaise: 500_00,
      tyres: [{ position: 'FL', serial: 'A1', kmRun: 150 }],
    },
  ])
})

it('takes a statement in once, and says why a line stays out', async () => {
  const { send } = await fleet()
  // The column names stand on the second line, below a title, and one amount has a comma inside
  // quotes. The reader must find its way through both.
  const csv = [
    'Statement of tag 34161FA82032',
    'Transaction Date,Vehicle No,Plaza Name,Txn ID,Debit Amount',
    '05/12/2026 10:20,GJ 23 AT 4410,Vasad,77,"1,105.00"',
    '05/12/2026 18:40,GJ 23 AT 4410,Vasad,78,105',
    '05/12/2026 18:45,GJ01ZZ0001,Vasad,79,105',
    'Total,,,,1315',
  ].join('\r\n')
  const read = async (commit: boolean, kind = 'TOLL') =>
    send<UpkeepImportResult>('POST /fleet/upkeep/import', { kind, csv, commit })
  // Lines are counted from 1 in the file as it was sent, title included. The last is a sum and has
  // no date, which keeps it from being taken for a toll.
  const skipped = [
    { line: 5, reason: 'This vehicle is not on your list.' },
    { line: 6, reason: 'The date cannot be read.' },
  ]
  // Without commit it only tells what would come in, 1,105 and 105 rupees. That is why the next
  // call still finds two lines, and only the one after it finds none.
  expect((await read(false)).data).toEqual({
    comingIn: 2,
    totalPaise: 1_210_00,
    committed: false,
    skipped,
  })
  expect((await read(true)).data.comingIn).toBe(2)
  expect((await read(true)).data).toMatchObject({ comingIn: 0, totalPaise: 0 })
  const recharge = 'Date,Vehicle No,Type,Amount\n05/12/2026,GJ23AT4410,Cr,2000'
  const sent = { kind: 'TOLL', csv: recharge, commit: false }
  expect((await send('POST /fleet/upkeep/import', sent)).data).toMatchObject({
    comingIn: 0,
    skipped: [{ line: 2, reason: 'This is money put in, not spent.' }],
  })
  // Read as fuel, the same statement lacks a column it needs, so it is refused as a whole and not
  // line by line.
  expect((await read(false, 'FUEL')).error).toMatch(/names the columns date, vehicle, amount and/)
})

/*
 * Tells three stories of people who go on working while the network is down, and compares what
 * their phones show with what the server books afterwards. The phones run the built application on
 * in-memory databases, and their requests go straight into a server in the same process. The
 * shared `isConnected` cuts off all phones of a test at once. The phones also follow the server's
 * clock, so moving it between writing and sending separates the time of a deed from the time it
 * arrives.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { bills } from '../../server/core/bills/bills'
import { moveReceipt } from '../../server/core/transport/moveReceipt'
import { transporter } from '../../server/demo/testTransporter'
import { testYard, YARD_DAY } from '../../server/demo/testYard'
import { eq } from '#/store/clauses'
import { openSqlite } from '#/store/drivers/sqlite.node'
import type { MandiLotBody } from '#/desks/mandi/types/lots'
import { buildApplication, type Application } from './bundle'
import { ONLY_WEIGHED } from './deskDeeds'
import { dateOf } from './Clock'
import { inRealTime } from './inRealTime'

type Server = Awaited<ReturnType<typeof testYard>> | Awaited<ReturnType<typeof transporter>>

let start: Awaited<ReturnType<typeof buildApplication>>
/**
 * Read anew at each request and each question about the network, so a test can switch it in the
 * middle of its story.
 */
let isConnected: boolean
beforeEach(async () => {
  start = await buildApplication()
  isConnected = true
})
const servers: Server[] = []
afterEach(() => {
  // A server is listed once for each of its phones, so the Set keeps its database from being
  // closed twice. The `splice` empties the list for the next test.
  for (const { database } of new Set(servers.splice(0))) database.close()
})

/** A phone that has read the shop once. Its clock is the server's. */
async function phoneOf(server: Server, name: string, person = server.owner): Promise<Application> {
  servers.push(server)
  const around = inRealTime(() => openSqlite(':memory:'))
  // The host's report and `fetch` below have to agree, or the application would be told of a
  // connection on which its requests fail.
  around.host.networkState = async () => ({ connected: isConnected, reachable: isConnected })
  const app = start({
    ...around,
    Date: dateOf(() => server.clock.now),
    fetch: async (url, init) => {
      // A real `fetch` rejects with a TypeError, too, when the network fails; an answer with an
      // error status would be an answer of the server's.
      if (!isConnected) throw new TypeError('Network request failed')
      return server.app.request(url.replace('http://shop.test', ''), init)
    },
  })
  app.setVersionSources(app.baseVersionFor, async () => name)
  const session = person.signIn(name)
  await app.setSession(session.accessToken, session.refreshToken)
  // This needs the signal, so a phone has to be made before a test sets `isConnected` to false.
  expect(await app.pushNowAndWait()).toBe(true)
  return app
}

/**
 * Makes a new key at each call, so that two writes are not taken for one that was repeated.
 */
const keyed = async (app: Application) => ({
  headers: app.idempotencyKey(await app.newIdempotencyKey()),
})
const refusalsOn = (app: Application): string[] =>
  app.keptWaitingNow('shop-1')?.refused.map(app.refusalLine) ?? []

const CASH = { source: 'CASH', paidOn: YARD_DAY } as const
/** Ten minutes before midnight in India, and half an hour after it. */
const [LATE, NEXT_DAY] = ['2026-12-22T18:20:00Z', '2026-12-22T19:00:00Z'].map(Date.parse)

it('an hour at the yard without a signal: two phones show what they did, and the books say the same', async () => {
  const yard = await testYard()
  const { farmer, buyer, wheat, shop } = yard
  // Phones have what can be sold.
  await yard.send(`PATCH /products/${wheat.id}`, { sellingPricePaise: 2000_00 })
  // Gives a whole arrival and not just what changes. `more` is spread last, so it wins over the
  // fields before it.
  const arrival = (netQty: string, more: Partial<MandiLotBody> = {}): MandiLotBody => ({
    contactId: farmer.id,
    productId: wheat.id,
    bags: 100,
    netQty,
    ...ONLY_WEIGHED,
    ...more,
  })
  const { data: patti } = await yard.patti([yard.lot(10, [10, 2000])])
  const { id: lotId } = await yard.make('/mandi/lots', arrival('50'))
  const [asha, kiran] = [await phoneOf(yard, 'asha'), await phoneOf(yard, 'kiran')]
  // Both phones open these lists and records while they can, because without a signal they can
  // show only what they have read.
  for (const { mandi } of [asha, kiran]) {
    await mandi.listMandiLots({ day: YARD_DAY })
    await mandi.listMandiSales({ day: YARD_DAY })
    await mandi.listMandiPattis({ status: 'due' })
    await mandi.listMandiPattis({ status: 'paid' })
    await mandi.getMandiLot(lotId)
    await mandi.getMandiPatti(patti.id)
    await mandi.getMandiFarmer(farmer.id)
  }

  isConnected = false
  yard.clock.now = LATE!
  // Each change begins with what the one before has left.
  const { mandi } = asha
  const began = await mandi.getMandiLot(lotId)
  // The last argument names the state that the change starts from. The second change below passes
  // `once.updatedAt`, which the phone itself gave after the first one; with `began.updatedAt` it
  // would start from a state that is gone.
  await mandi.updateMandiLot(lotId, arrival('52'), await keyed(asha), began.updatedAt)
  const once = await mandi.getMandiLot(lotId)
  expect(once).toMatchObject({ netQty: '52', leftQty: '52', farmerName: 'Ramu Patel' })
  await mandi.updateMandiLot(
    lotId,
    arrival(once.netQty, { grade: 'FAQ' }),
    await keyed(asha),
    once.updatedAt,
  )
  await mandi.payMandiPatti(patti.id, { ...CASH, amountPaise: patti.duePaise }, await keyed(asha))
  await mandi.createMandiLot(arrival('20', { arrivalDate: YARD_DAY }), await keyed(asha))
  const lots = await mandi.listMandiLots({ day: YARD_DAY })
  const anew = lots.items.find(({ netQty }) => netQty === '20')!
  const sale = { contactId: buyer.id, quantity: '12', bags: 60, ratePaise: 2100_00, saleDate: '' }
  await mandi.sellMandiLot(anew.id, sale, await keyed(asha))

  // Nobody had chosen this filter before.
  const toSell = await mandi.listMandiLots({ day: YARD_DAY, status: 'open' })
  // Of the new arrival of 20, 12 are sold, which leaves 8. The older lot has its corrected 52. The
  // value of the sale is 12 × 2100_00 = 25_200_00 paise.
  expect(toSell.items.map(({ leftQty }) => leftQty)).toEqual(['8', '52'])
  expect((await mandi.listMandiLots({ day: YARD_DAY })).items).toMatchObject([
    { produce: 'Wheat', status: 'PART_SOLD', leftQty: '8', saleValuePaise: 25_200_00 },
    { id: lotId, netQty: '52', grade: 'FAQ' },
    { status: 'SETTLED' },
  ])
  expect((await mandi.getMandiLot(anew.id)).salesList).toMatchObject([{ buyerName: 'Asha Mills' }])
  expect((await mandi.listMandiSales({ day: YARD_DAY })).items[0]).toMatchObject({
    buyerName: 'Asha Mills',
    amountPaise: 25_200_00,
  })
  // The payment covers the whole due amount, so the patti has to leave one list for the other on
  // the phone alone, before the server hears of it.
  expect((await mandi.listMandiPattis({ status: 'due' })).items).toEqual([])
  expect((await mandi.listMandiPattis({ status: 'paid' })).items).toMatchObject([{ id: patti.id }])
  expect((await mandi.getMandiFarmer(farmer.id)).duePaise).toBe(0)

  // The other phone cannot know, and does two of these, too.
  await kiran.mandi.updateMandiLot(lotId, arrival('49'), await keyed(kiran), began.updatedAt)
  await kiran.mandi.payMandiPatti(patti.id, { ...CASH, amountPaise: 5_000_00 }, await keyed(kiran))

  isConnected = true
  yard.clock.now = NEXT_DAY!
  // Five writes were made, two of them changes of the same arrival, and four are sent. The order
  // of the phones matters: Asha's writes must be in the books before Kiran's arrive, or Kiran's
  // would not be the ones refused.
  expect(await asha.sendKeptWrites()).toEqual({ sent: 4, left: 0 })
  expect(refusalsOn(asha)).toEqual([])
  await kiran.sendKeptWrites()
  // The payment finds nothing left to pay, and the change still names the state from before
  // Asha's. The comparison keeps to the order of the list, which has the payment first although it
  // was made second.
  expect(refusalsOn(kiran)).toEqual([
    'Patti payment · Ramu Patel · ₹5,000.00: This patti is paid in full.',
    'Change an arrival · Ramu Patel · 49 QTL: This was changed on another device since you opened it. Look at it as it is now.',
  ])
  const { items } = await mandi.listMandiLots({})
  expect(items).toMatchObject([
    { lotNo: 3, arrivalDate: YARD_DAY, status: 'PART_SOLD', leftQty: '8' },
    { id: lotId, netQty: '52', grade: 'FAQ' },
    { status: 'SETTLED' },
  ])
  // A screen that stood open on it goes on.
  const sold = await mandi.getMandiLot(anew.id)
  // The id that the phone used offline still opens the lot, and the answer bears the id from the
  // new list. The sale was sent after midnight in India but keeps the day on which it was made.
  expect(sold).toMatchObject({ id: items[0]!.id, salesList: [{ saleDate: YARD_DAY }] })
  // The array must match in length as well: one expense, on the day of the payment, and none from
  // Kiran's refused one.
  expect(shop.records<{ day: string }>('expense').list()).toMatchObject([
    { day: YARD_DAY, totalPaise: patti.netPaise },
  ])

  // The signal goes before anything is read anew.
  isConnected = false
  // Kiran's refused payment no longer counts, so that phone is back at the amount it first read,
  // while Asha's shows the patti as paid.
  expect((await kiran.mandi.getMandiPatti(patti.id)).duePaise).toBe(patti.duePaise)
  expect((await mandi.getMandiPatti(patti.id)).duePaise).toBe(0)
})

it('a lorry receipt that was corrected offline is billed as it was corrected, or not at all', async () => {
  const desk = await transporter()
  const { data: lr } = await desk.write({ vehicleNo: 'GJ06AB1234', notes: 'Call before' })
  const app = await phoneOf(desk, 'asha')
  const { transport } = app
  const open = () => transport.listLorryReceipts({ status: 'unbilled' })
  await open()
  await transport.getLorryReceipt(lr.id)

  isConnected = false
  desk.clock.now = Date.parse('2026-12-10T23:50:00+05:30')
  // Reads the receipt again before each change, so that the second correction starts from what the
  // first one left on the phone.
  const change = async (more: Parameters<typeof desk.body>[0]) => {
    const { updatedAt } = await transport.getLorryReceipt(lr.id)
    await transport.updateLorryReceipt(lr.id, desk.body(more), await keyed(app), updatedAt)
  }
  await change({ freightPaise: 15_000_00, loadingPaise: 500_00, notes: 'Call before' })
  await change({ freightPaise: 15_000_00, loadingPaise: 500_00, toPlace: 'Nashik' })
  await transport.createLorryReceipt(desk.body({ toPlace: 'Surat' }), await keyed(app))
  // The 11 characters written out and the 30_001 added make 30_012, a multiple of four, so the
  // base64 text needs no padding.
  const podPhoto = `data:image/png;base64,iVBORw0KGgo${'A'.repeat(30_001)}`
  await transport.setLorryReceiptStatus(
    lr.id,
    'DELIVERED',
    undefined,
    { podPhoto },
    await keyed(app),
  )
  const [anew, old] = (await open()).items
  expect(anew).toMatchObject({ toPlace: 'Surat', consignorName: 'Shree Cement', queued: true })
  // A correction replaces the receipt instead of adding to it: the vehicle is in neither change
  // and the notes are missing from the last one, so both are gone. The total is 15_000_00 +
  // 500_00.
  expect(old).toMatchObject({
    status: 'DELIVERED',
    hasPod: true,
    toPlace: 'Nashik',
    totalPaise: 15_500_00,
    vehicleNo: undefined,
    notes: undefined,
  })

  // No sync pass has run when the bill is asked for.
  isConnected = true
  desk.clock.now = Date.parse('2026-12-11T00:30:00+05:30')
  // The bill can have the corrected 15_500_00 only if the waiting changes reach the server before
  // it is made. That is why nothing may be left waiting afterwards.
  const { invoiceId } = await transport.makeFreightBill([lr.id], await keyed(app))
  expect(bills(desk.shop).get(invoiceId)).toMatchObject({ taxableAmountPaise: 15_500_00 })
  expect(app.keptWaitingNow('shop-1')?.waiting).toEqual([])
  const { deliveredAt } = await transport.getLorryReceipt(lr.id)
  // The time of the deed on the phone, not half past midnight, when it was sent.
  expect(deliveredAt).toBe('2026-12-10T23:50:00+05:30')

  isConnected = false
  const second = (await open()).items.find(({ toPlace }) => toPlace === 'Surat')!
  await transport.updateLorryReceipt(
    second.id,
    desk.body({ freightPaise: 20_000_00 }),
    await keyed(app),
  )
  // Cancels the receipt in the shop's own records while the phone still holds a change to it and
  // knows nothing of this.
  moveReceipt(desk.shop, second.id, { status: 'CANCELLED', reason: 'Not sent' })
  isConnected = true
  // The waiting change is refused, and the bill must fail with that reason rather than be made
  // without the correction.
  const billed = transport.makeFreightBill([second.id], await keyed(app))
  await expect(billed).rejects.toThrow(
    /Change a lorry receipt · Shree Cement · ₹20,000.00: This lorry receipt is cancelled/,
  )
})

it('what a clerk did without a signal reaches the books, though he may no longer do it by then', async () => {
  const yard = await testYard()
  const ravi = yard.join(yard.shop, 'admin', 'ravi')
  const app = await phoneOf(yard, 'ravi', ravi)

  isConnected = false
  // Looked up by `server_id`, since the yard knows the farmer by the server's id and the phone's
  // own calls take its local record.
  const [farmer] = await app.customers.query(eq('server_id', yard.farmer.id)).fetch()
  const sacks = { name: 'Sacks', hsnCode: '6305', unit: 'PCS', sellingPricePaise: 40_00 }
  const item = await app.addProduct({ ...sacks, gstRateBps: 500, stock: { openingQty: '100' } })
  await app.createLocalInvoice(farmer!, [{ product: item, qty: '10' }])
  await app.updateCustomer(farmer!, { phone: '9825099999' })
  await app.mandi.createMandiLot(
    {
      contactId: yard.farmer.id,
      productId: yard.wheat.id,
      bags: 100,
      netQty: '20',
      ...ONLY_WEIGHED,
    },
    await keyed(app),
  )

  // Puts a minute between the deeds and the loss of the rights, so that by the clock the deeds
  // come first.
  yard.clock.now += 60_000
  const looks = { preset: 'viewer', role: 'viewer', boxes: ['billing.read'] }
  const own = { recordScope: 'OWN', billAnyCustomer: false }
  await yard.owner.send(`PUT /businesses/team-members/${ravi.id}/record-scope`, own)
  await yard.owner.send(`PUT /businesses/team-members/${ravi.id}/access`, looks)
  isConnected = true
  expect(await app.pushNowAndWait()).toBe(true)
  expect(await app.deviceUnsynced()).toEqual({ bills: 0, other: 0 })
  expect(refusalsOn(app)).toEqual([])
  // Ten sacks at 40_00 are 400_00, and 500 basis points of tax add 20_00.
  expect(bills(yard.shop).list({ where: { status: 'ISSUED' } })).toMatchObject([
    { totalPaise: 420_00 },
  ])
})

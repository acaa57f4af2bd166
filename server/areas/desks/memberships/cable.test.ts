/*
 * Drives the desk of a cable operator through its routes, from money at the door and receipt books
 * to cut connections, lent units, complaints and the bills of the provider. `operator` sets up one
 * subscriber on a plan of 400 rupees, which is 472 with 18 % GST, and the tests act on it as the
 * owner, as staff who join or from a second phone. The order of `on`, `issueAll` and the requests
 * matters, since it decides which bills exist and are open when money comes in.
 */
import { expect, test } from 'vitest'
import type {
  CableComplaint,
  CableUnits,
  CollectorDay,
  DoorReceipt,
  ReceiptBook,
  UpstreamSummary,
} from '#/desks/memberships/rules/cableDesk'
import type { CollectionSheet } from '#/desks/memberships/rules/fees'
import { payments } from '#server/core/payments/payments'
import { CABLE, testGym } from '#server/demo/testGym'

/**
 * `more` is spread last, so a test can set or override terms of the plan, such as the fee for
 * reconnecting. The result is everything that `testGym` gives, with the id of the enrolment added.
 */
async function operator(more = {}) {
  const server = await testGym('2027-06-01')
  const basic = await server.plan({ ...CABLE, pricePaise: 400_00, ...more })
  const id = await server.enrol(basic.id, '2027-06-01', { tradeFields: { accountNo: 'C-1' } })
  return { ...server, id }
}

test('door money pays the oldest bills and counts for whose book it is, on its own day', async () => {
  const { id, on, issueAll, send, shop, join, read } = await operator()
  on('2027-07-01')
  await issueAll(id)
  const boy = join(shop, 'staff', 'boy')
  const collectorUserId = boy.id
  // Both ends belong to the book. A second one that begins at 3 shares just that number, and is
  // refused all the same.
  const book = { collectorUserId, label: 'A', fromNo: 1, toNo: 3 }
  const { data: made } = await send<{ id: string }>('POST /member-desk/cable/books', book)
  expect((await send('POST /member-desk/cable/books', { ...book, fromNo: 3 })).error).toContain(
    'some of these numbers',
  )
  const take = (amountPaise: number, receiptNo?: string) =>
    send<DoorReceipt>('POST /member-desk/cable/collect', {
      enrolmentId: id,
      amountPaise,
      source: 'CASH',
      bookId: made.id,
      receiptNo,
    })
  // June and July are open with 472 each. They take 944 of the 1,200, and the other 256 stay as an
  // advance.
  expect((await take(1200_00, '2')).data).toMatchObject({
    receiptNo: '2',
    advancePaise: 256_00,
    applied: [{ amountPaise: 472_00 }, { amountPaise: 472_00 }],
  })
  expect((await read(id)).bills.map((bill) => bill.balanceDuePaise)).toEqual([0, 0])
  expect((await take(1_00, '2')).details).toMatchObject({ code: 'RECEIPT_USED' })
  expect((await take(1_00, '4')).details).toMatchObject({ code: 'NOT_IN_BOOK' })
  // With no number sent, the book gives the one after the last that was used, 3, although 1 was
  // skipped.
  expect((await take(50_00)).data.receiptNo).toBe('3')
  const { items } = (await send<{ items: ReceiptBook[] }>('GET /member-desk/cable/books')).data
  // At its end the book goes back to the gap: 1 is next, and the only number left.
  expect(items).toMatchObject([{ nextNo: 1, left: 1 }])

  on('2027-08-01')
  await issueAll(id)
  // Issuing August's bill uses up both advances: 472 less 256 and less 50 leaves 166.
  expect((await read(id)).bills[0]?.balanceDuePaise).toBe(472_00 - 256_00 - 50_00)

  // Noted on 1 August for the cash of 1 July. The boy sent none of the receipts himself, yet they
  // count for him because his book was named. The difference is collected less handed over, 1,250
  // - 1,300 = -50, so a minus means that he brought too much.
  const handover = { collectorUserId, day: '2027-07-01', handedPaise: 1300_00 }
  await send('POST /member-desk/cable/handover', handover)
  const day = async (asked: string) =>
    (await send<CollectorDay>(`GET /member-desk/cable/day?day=${asked}`)).data.collectors
  expect(await day('2027-07-01')).toMatchObject([
    { collectorUserId, collectedCashPaise: 1250_00, differencePaise: -50_00 },
  ])
  expect(await day('2027-07-02')).toEqual([])
})

test('cash of a round is in the drawer of the till that it is handed in at, once', async () => {
  const { id: enrolmentId, phone, owner } = await operator()
  const [round, till] = [phone('round'), phone('till')]
  await till('POST /pos-counter-sessions', { stationName: 'M1' })
  const take = (send: typeof till, rupees: number, source = 'CASH') =>
    send('POST /member-desk/cable/collect', { enrolmentId, amountPaise: rupees * 100, source })
  await take(round, 900)
  await take(round, 70, 'UPI')
  await take(till, 200)
  const drawer = async () => {
    const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data[0]?.expectedCashPaise
  }
  // Just the 200 that were taken at the till: the 900 are still out on the round, and the 70 came
  // by UPI.
  expect(await drawer()).toBe(200_00)
  const handover = { collectorUserId: owner.id, day: '2027-06-01' }
  // The 500 and the 600 come to 1,100, all the cash of that day. Since 200 of it is in the drawer
  // already, 900 is added: the drawer has to expect 1,100 and not 1,300.
  for (const handedPaise of [500_00, 600_00]) {
    await till('POST /member-desk/cable/handover', { ...handover, handedPaise })
  }
  expect(await drawer()).toBe(1100_00)
})

test('cash that is booked on the bill itself is in the collector’s pocket, too', async () => {
  const { id, issueAll, billAt, shop, join, send, phone } = await operator()
  await issueAll(id)
  const ravi = join(shop, 'staff', 'Ravi')
  const bill = await billAt(id)
  const money = { contactId: bill.contactId, source: 'CASH' }
  // Goes the long way round instead of using `collect`: a payment first, then its allocation to
  // the bill.
  const pay = async (who: typeof send, rupees: number) => {
    const amountPaise = rupees * 100
    const { data } = await who<{ id: string }>('POST /payments', { ...money, amountPaise })
    const allocations = [{ invoiceId: bill.id, amountPaise }]
    await who(`POST /payments/${data.id}/allocate`, { allocations })
  }
  const receipt = { enrolmentId: id, amountPaise: 100_00, source: 'CASH' }
  await ravi.send('POST /member-desk/cable/collect', receipt)
  await pay(ravi.send, 295)
  const till = phone('till')
  await till('POST /pos-counter-sessions', { stationName: 'M1' })
  const { data: shifts } = await till<{ id: string }[]>('GET /pos-counter-sessions')
  // The counter session puts these 20 into the drawer from the start, so they are not cash that
  // somebody still carries.
  const atTill = { ...money, amountPaise: 20_00, counterSessionId: shifts[0]?.id }
  const { data: taken } = await till<{ id: string }>('POST /payments', atTill)
  const allocations = [{ invoiceId: bill.id, amountPaise: 20_00 }]
  await till(`POST /payments/${taken.id}/allocate`, { allocations })

  const day = async () =>
    (await send<CollectorDay>('GET /member-desk/cable/day?day=2027-06-01')).data.collectors
  // 100 from the door and 295 from the bill itself. Ravi is the whole list, as the 20 of the till
  // are nobody's to hand over.
  expect(await day()).toMatchObject([{ collectorUserId: ravi.id, collectedCashPaise: 395_00 }])
  const handover = { collectorUserId: ravi.id, day: '2027-06-01', handedPaise: 380_00 }
  await till('POST /member-desk/cable/handover', handover)
  // Of the 395 he brought 380, so 15 are still with him.
  expect(await day()).toMatchObject([{ differencePaise: 15_00 }])
  const { data: after } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  // 20 that were paid at the till and 380 that Ravi brought.
  expect(after[0]?.expectedCashPaise).toBe(400_00)
})

test('a month whose bill was cancelled can be billed again, once', async () => {
  const { id, on, issueAll, send, read, deed } = await operator()
  on('2027-07-01')
  await issueAll(id)
  const [july] = (await read(id)).bills
  // Gives the id of the bill that stands for July, so that two calls can be compared.
  const again = async () =>
    (
      await send<{ invoiceId: string }>(`POST /enrolments/${id}/bill-again`, {
        invoiceId: july?.id,
      })
    ).data.invoiceId
  await send(`POST /invoices/${july?.id}/cancel`, { reason: 'Wrong name' })
  expect((await read(id)).bills).toMatchObject([{ id: july?.id, isFree: true }, { kind: 'JOIN' }])
  // Whoever has left has to pay for it, too.
  await deed(id, 'cancel', { reason: 'Moved' })
  const made = await again()
  // A second request makes no second bill, but answers with the one that is there.
  expect(await again()).toBe(made)
  await issueAll(id)
  const { bills } = await read(id)
  expect(bills).toMatchObject([
    { id: made, periodFrom: '2027-07-01', status: 'ISSUED', totalPaise: 472_00 },
    { id: july?.id, status: 'CANCELLED' },
    { kind: 'JOIN' },
  ])
  // With a bill for July standing again, the cancelled one no longer marks the month as free.
  expect(bills[1]?.isFree).toBeUndefined()
})

test('a connection that was cut is billed for no month that it was off, and for being put back', async () => {
  const { id, on, deed, read, send } = await operator({ reconnectFeePaise: 200_00 })
  await deed(id, 'disconnect', { reason: 'Away' })
  // A cut connection is not a frozen one: `resume` is refused, and `reconnect` is the way back.
  expect((await deed(id, 'resume')).details).toMatchObject({ code: 'DISCONNECTED' })
  on('2027-08-15')
  const sheet = () => send<CollectionSheet>('GET /enrolments/collection?month=2027-08')
  // While the connection is off, the collector's sheet has no row for it. Reconnecting brings the
  // row back.
  expect((await sheet()).data.total).toBe(0)
  const { data } = await send<{ invoiceId: string }>(`POST /enrolments/${id}/reconnect`, {})
  expect((await sheet()).data.total).toBe(1)
  // Off from 1 June to 15 August: neither July nor August has a bill, and the next is due on 1
  // September. The fee of 200 comes to 236 with GST.
  expect(await read(id)).toMatchObject({
    status: 'ACTIVE',
    disconnectedOn: null,
    nextDueOn: '2027-09-01',
    bills: [{ id: data.invoiceId, kind: 'EXTRA', totalPaise: 236_00 }, { kind: 'JOIN' }],
  })
  await deed(id, 'disconnect', { reason: 'Away' })
  // A fee of 0 differs from none being sent: the empty body above billed the plan's 200, while 0
  // makes no bill.
  expect((await deed(id, 'reconnect', { feePaise: 0 })).data).toMatchObject({ invoiceId: null })
})

test('a unit is given once, and its deposit goes back with it or is kept', async () => {
  const { id, send, shop, join } = await operator()
  const at = '/member-desk/cable/devices'
  const units = { kind: 'BOX', serials: ['SB-1', 'sb 1', 'SB-2'] }
  // Serials are compared without case, space and hyphen: `sb 1` is SB-1 once more, so two units
  // are new. For the same reason `sb2` clashes with SB-2 in the next call.
  expect((await send(`POST ${at}`, units)).data).toEqual({ added: 2 })
  expect((await send(`POST ${at}`, { kind: 'BOX', serials: ['SB-3', 'sb2'] })).error).toContain(
    'sb2',
  )
  const list = async (query = '') => (await send<CableUnits>(`GET ${at}?${query}`)).data
  const [one] = (await list('search=sb1')).items
  const give = () =>
    send(`POST ${at}/${one?.id}/issue`, { enrolmentId: id, depositPaise: 500_00, source: 'CASH' })
  await give()
  // The refusal takes no deposit either: the list of payments further down still has a single one.
  expect((await give()).details).toMatchObject({ code: 'UNIT_OUT' })
  expect(await list('status=ISSUED')).toMatchObject({
    items: [{ serial: 'SB-1', accountNo: 'C-1', depositPaise: 500_00 }],
    depositHeldPaise: 500_00,
  })
  const back = (refundPaise?: number) =>
    send(`POST ${at}/${one?.id}/return`, { condition: 'FAULTY', refundPaise, source: 'UPI' })
  // One paisa more than the deposit that is held.
  expect((await back(500_01)).details).toMatchObject({ code: 'MORE_THAN_HELD' })
  const biller = join(shop, 'staff', 'biller')
  // The right to write bills is not enough while a deposit is held, since taking the unit back
  // then decides about money.
  const access = { preset: 'custom', role: 'staff', boxes: ['billing.write'] }
  await send(`PUT /businesses/team-members/${biller.id}/access`, access)
  expect((await biller.send(`POST ${at}/${one?.id}/return`, { condition: 'OK' })).status).toBe(403)
  // 300 go back by UPI although the deposit came in cash, and the other 200 are kept as earned.
  // Nothing is held afterwards.
  await back(300_00)
  expect(await list('status=ISSUED')).toMatchObject({ items: [], depositHeldPaise: 0 })
  expect(payments(shop).list()).toMatchObject([
    { source: 'CASH', refunds: [{ amountPaise: 300_00, source: 'UPI' }, { isEarned: true }] },
  ])
  // The unit came back faulty, and is put back into stock before it is given out again.
  await send(`POST ${at}/${one?.id}/restock`, {})
  expect((await give()).status).toBe(200)
})

test('complaints go from hand to hand, and the provider’s bills are the owner’s alone', async () => {
  const { id, send, shop, join } = await operator()
  const at = '/member-desk/cable'
  const asked = { enrolmentId: id, category: 'NO_SIGNAL', description: 'Since noon' }
  const { data } = await send<CableComplaint>(`POST ${at}/complaints`, asked)
  const step = (name: string, body = {}) => send(`POST ${at}/complaints/${data.id}/${name}`, body)
  await step('assign', { assignedTo: 'Imran' })
  await step('close', { resolution: 'New joint' })
  const list = async (status: string) =>
    (await send<{ items: CableComplaint[] }>(`GET ${at}/complaints?status=${status}`)).data.items
  // `live` stands for a group of statuses: it leaves out what is closed, and below it shows a
  // complaint that is ASSIGNED.
  expect([await list('live'), await list('CLOSED')]).toMatchObject([[], [{ number: 'C-0001' }]])
  await step('reopen')
  // Imran had been given it before, so it reopens as assigned and not as new, with the old
  // resolution cleared.
  expect(await list('live')).toMatchObject([{ status: 'ASSIGNED', resolution: null }])

  // Due on 31 May while the test is at 1 June, so whatever stays unpaid is overdue at once: both
  // sums are 900 - 400 = 500.
  const bill = { month: '2027-05', provider: 'City', amountPaise: 900_00, dueOn: '2027-05-31' }
  const { months } = (await send<UpstreamSummary>(`POST ${at}/upstream`, bill)).data
  const pay = (amountPaise: number) =>
    send<UpstreamSummary>(`POST ${at}/upstream/${months[0]?.bills[0]?.id}/pay`, { amountPaise })
  // Even one paisa above the open amount is refused, and the message names what is open.
  expect((await pay(900_01)).error).toContain('₹900')
  expect((await pay(400_00)).data).toMatchObject({ owedPaise: 500_00, overduePaise: 500_00 })
  expect((await join(shop, 'staff', 'boy').send(`GET ${at}/upstream`)).status).toBe(403)
})

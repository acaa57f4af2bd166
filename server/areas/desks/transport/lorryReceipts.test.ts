/*
 * Tests the consignment-note routes from outside: requests go to the server that transporter()
 * makes, and the answers are checked by status, error text and data. Each test calls transporter()
 * for itself, so numbers start afresh at 00001. A receipt is booked from a usual body in which the
 * test changes only what it is about, and later requests move, change, find or report it. Order
 * matters within a test, since numbers, lists and sums depend on what was written before.
 */
import { expect, it } from 'vitest'
import type { LrBranchRow, LrSummary, TruckSheet } from '#/desks/transport/client'
import type { LorryReceipt, LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { transporter } from '#server/demo/testTransporter'

type Page = { items: LorryReceipt[]; pagination: { total: number } }

const PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

it('numbers receipts without a gap, each branch its own', async () => {
  const { write, send, make } = await transporter()
  const branch = await make('/consignment-notes/branches', { name: 'Surat', code: 'SUR' })
  expect((await write()).data).toMatchObject({
    number: 'LR/26-27/00001',
    status: 'BOOKED',
    totalPaise: 12_000_00,
    consignorName: 'Shree Cement',
    consigneeName: 'Patel Traders',
    invoiceId: null,
  })
  expect((await write({ freightPaise: -1 })).status).toBe(400)
  expect((await write({ bookingBranchId: branch.id })).data.number).toBe('LR-SUR/26-27/00001')
  // The refused receipt used up no number, and the branch counts in a series of its own: so the
  // head office goes straight from 00001 to 00002.
  expect((await write()).data.number).toBe('LR/26-27/00002')
  const again = await send('POST /consignment-notes/branches', { name: 'Other', code: 'SUR' })
  expect(again.status).toBe(409)
})

it('works out the freight by a rate itself, and refuses money that does not hold together', async () => {
  const { write } = await transporter()
  const rate = { rateBasis: 'KG', ratePaise: 250 } as const
  // With a rate the freight that was sent, 1 paisa, is ignored: 2000.5 kg at 250 paise makes
  // 500,125, and the loading of 100 brings the total to 500,225.
  const { data } = await write({ ...rate, weightKg: '2000.5', freightPaise: 1, loadingPaise: 100 })
  expect(data).toMatchObject({ freightPaise: 500_125, totalPaise: 500_225 })
  expect((await write(rate)).error).toMatch(/Type the weight/)
  expect((await write({ advancePaise: 1 })).error).toBe('Say how the advance was paid')
  expect((await write({ paymentBasis: 'PAID' })).error).toMatch(/how the freight was paid/)
})

it('changes the whole receipt, but not the year and the branch that its number names', async () => {
  const { write, send, body, make } = await transporter()
  const { data } = await write({ vehicleNo: 'gj 01 ab 1234', notes: 'Handle with care' })
  const change = (more: Partial<LorryReceiptBody>) =>
    send<LorryReceipt>(`PATCH /consignment-notes/${data.id}`, body(more))
  const changed = await change({ toPlace: 'Mumbai' })
  expect(changed.data).toMatchObject({ toPlace: 'Mumbai', number: data.number })
  // A change replaces the whole receipt, so notes that the new body leaves out are gone, not kept.
  expect(changed.data.notes).toBeUndefined()
  // 31 March 2026 is the last day of 25-26, while the number already says 26-27.
  expect((await change({ lrDate: '2026-03-31' })).error).toMatch(/another financial year/)
  const branch = await make('/consignment-notes/branches', { name: 'Surat', code: 'SUR' })
  // The head office has numbered it; a branch chosen later says who looks after it.
  expect((await change({ bookingBranchId: branch.id })).data.number).toBe(data.number)
  // This body names no branch any more. A branch could be added where there was none, but once
  // chosen it stays.
  expect((await change({})).error).toMatch(/cannot be changed/)
})

it('undoes nothing that another device has changed since the form was opened', async () => {
  const { write, body, phone, clock } = await transporter()
  const { id, updatedAt = '' } = (await write()).data
  const change = (device: string, toPlace: string, base: string) =>
    phone(device)(`PATCH /consignment-notes/${id}`, body({ toPlace }), { 'X-Base-Version': base })
  // Both devices start from the same updatedAt. The clock moves on so that the first change leaves
  // a later time behind, and the second one's base is then out of date.
  clock.now += 60_000
  expect((await change('phone-2', 'Mumbai', updatedAt)).status).toBe(200)
  expect((await change('phone-1', 'Surat', updatedAt)).error).toMatch(/changed on another device/)
})

it('moves forward on days that can be, with the proof of delivery', async () => {
  const { write, move, send, body } = await transporter()
  const { id } = (await write({ lrDate: '2026-12-05' })).data
  expect((await move(id, { status: 'IN_TRANSIT', at: '2026-12-04' })).error).toMatch(/Pick a day/)
  expect((await move(id, { status: 'IN_TRANSIT', at: '2026-12-11' })).error).toMatch(/Pick a day/)
  // Half past midnight in India is still 19:00 on 4 December in UTC. It passes because the day is
  // taken in Indian time; by UTC the goods would have left before the receipt's date.
  const sent = await move(id, { status: 'IN_TRANSIT', at: '2026-12-05T00:30:00+05:30' })
  expect(sent.data.status).toBe('IN_TRANSIT')
  // The goods left on the 5th, so the receipt can no longer be dated the 6th.
  const later = body({ lrDate: '2026-12-06' })
  expect((await send(`PATCH /consignment-notes/${id}`, later)).error).toMatch(/have left/)
  const done = await move(id, { status: 'DELIVERED', at: '2026-12-09', podPhoto: PIXEL })
  expect(done.data).toMatchObject({ hasPod: true, podPhoto: PIXEL, podSignature: null })
  expect(done.data.deliveredAt?.slice(0, 10)).toBe('2026-12-09')
  // Only the signature is sent, and the photo from the delivery must stay beside it.
  const signed = await send<LorryReceipt>(`POST /consignment-notes/${id}/pod`, {
    podSignature: PIXEL,
  })
  expect(signed.data).toMatchObject({ podPhoto: PIXEL, podSignature: PIXEL })
  const [listed] = (await send<Page>('GET /consignment-notes')).data.items
  expect(listed).toMatchObject({ hasPod: true })
  // A list only tells that there is a proof; the picture itself comes with the single receipt.
  expect(listed).not.toHaveProperty('podPhoto')
  expect((await move(id, { status: 'CANCELLED', reason: 'x' })).error).toMatch(/already delivered/)
})

it('finds receipts by what people know of them, and tells which are late', async () => {
  const { write, move, send } = await transporter()
  const late = (await write({ lrDate: '2026-12-02', vehicleNo: 'GJ 01 AB 1234' })).data
  const onTime = (await write({ lrDate: '2026-12-03', ewayBillNo: '123456789012' })).data
  const twin = (await write({ ewayBillNo: '123456789012', toPlace: 'Surat' })).data
  const numbers = async (query: string) =>
    (await send<Page>(`GET /consignment-notes?${query}`)).data.items.map(({ id }) => id)
  expect(await numbers('')).toEqual([twin.id, onTime.id, late.id])
  // None of the three has arrived, yet only the one of 2 December is late: the limit falls between
  // it and the one of the 3rd.
  expect(await numbers('overdue=true')).toEqual([late.id])
  expect(await numbers('vehicleNo=gj01ab')).toEqual([late.id])
  // Each word must be found, but they may stand in different fields and in any case: here the
  // consignor's name and the place of delivery. The other two receipts have the cement but not
  // Surat.
  expect(await numbers('search=CEMENT%20surat')).toEqual([twin.id])
  expect(await numbers('search=patel%20surat')).toEqual([twin.id])
  // Two receipts carry this number. With the newest first and one to a page, the older is on page
  // 2.
  expect(await numbers('search=123456789012&limit=1&page=2')).toEqual([onTime.id])
  expect(await numbers('from=2026-12-03&to=2026-12-03')).toEqual([onTime.id])
  const found = await send<LorryReceipt>(`GET /consignment-notes/${twin.id}`)
  expect(found.data.ewayAlsoOn).toEqual([onTime.number])

  await move(late.id, { status: 'CANCELLED', reason: 'Booked twice' })
  // No day is sent, and the summary counts the delivery as today's. The cancelled receipt drops
  // out of the unbilled ones, or the oldest day would be 2 December.
  await move(twin.id, { status: 'DELIVERED' })
  expect((await send<LrSummary>('GET /consignment-notes/summary')).data).toEqual({
    bookedToday: 1,
    inTransit: 0,
    deliveredToday: 1,
    unbilled: { lrs: 2, oldestDay: '2026-12-03' },
  })
})

it('judges the goods of one truck together', async () => {
  const { write, party, send } = await transporter()
  const mumbai = (await party('Mumbai Depot', { stateCode: '27' })).id
  const load = { consigneeContactId: mumbai, weightKg: '0.5', packages: 10 }
  const first = (
    await write({ ...load, vehicleNo: 'GJ 01 AB 1234', declaredValuePaise: 30_000_00 })
  ).data
  const second = { ...load, consignorInvoiceValuePaise: 30_000_00, ewayBillNo: '123456789012' }
  const billed = (await write({ ...second, vehicleNo: 'GJ01AB1234' })).data
  // Three spellings of one vehicle number must land on one sheet. This receipt keeps the usual
  // consignee, not the one in state 27, so its 90,000 rupees stay out of the truck's value and its
  // number goes to stateRuleCheck instead of withoutEway.
  const inside = (await write({ vehicleNo: 'gj01ab1234', declaredValuePaise: 90_000_00 })).data
  await write()
  const { data } = await send<{ trucks: TruckSheet[]; noVehicle: number }>(
    'GET /consignment-notes/truck-sheets',
  )
  // The value is 30,000 declared on the first receipt and 30,000 from the consignor's invoice on
  // the second, 60,000 together. Weights are added as decimals: 0.5 and 0.5 give '1'.
  expect(data).toMatchObject({
    noVehicle: 1,
    trucks: [
      {
        vehicleNo: 'GJ 01 AB 1234',
        count: 3,
        packages: 20,
        weightKg: '1',
        valuePaise: 60_000_00,
        warning: true,
        withoutEway: [first.number],
        stateRuleCheck: [inside.number],
      },
    ],
  })
  expect(data.trucks[0]?.lrs[1]).toEqual({ number: billed.number, ewayBillNo: '123456789012' })
})

it('reports what each branch has booked, delivers and collects', async () => {
  const { write, make, send, move } = await transporter()
  const { id: surat } = await make('/consignment-notes/branches', { name: 'Surat', code: 'SUR' })
  const { id: pune } = await make('/consignment-notes/branches', { name: 'Pune', code: 'PUN' })
  const toPay = { paymentBasis: 'TO_PAY', bookingBranchId: surat, deliveryBranchId: pune } as const
  // Surat books it and Pune delivers it, so the money to collect stands at Pune: 12,000 rupees and
  // 5 percent of it, 600, less the advance of 2,000, leaves 10,600.
  const { id } = (await write({ ...toPay, advancePaise: 2_000_00, paidAtBookingMode: 'CASH' })).data
  await move(id, { status: 'DELIVERED' })
  await write({ lrDate: '2026-04-02' })
  // With no dates asked for, the report keeps to the financial year: this receipt of 31 March is
  // left out, and the last row, for receipts without a branch, counts one.
  await write({ lrDate: '2026-03-31' })
  const { data } = await send<{ items: LrBranchRow[] }>('GET /consignment-notes/branch-report')
  const nothing = { bookedCount: 0, bookedPaise: 0, deliverCount: 0, deliverPaise: 0 }
  expect(data.items).toEqual([
    {
      ...nothing,
      branchId: surat,
      name: 'Surat',
      code: 'SUR',
      bookedCount: 1,
      bookedPaise: 12_000_00,
      deliveredCount: 0,
      toPayPaise: 0,
    },
    {
      ...nothing,
      branchId: pune,
      name: 'Pune',
      code: 'PUN',
      deliverCount: 1,
      deliverPaise: 12_000_00,
      deliveredCount: 1,
      toPayPaise: 10_600_00,
    },
    { ...nothing, bookedCount: 1, bookedPaise: 12_000_00, deliveredCount: 0, toPayPaise: 0 },
  ])
})

it('shows a party where its goods are, and nobody who has not the whole link', async () => {
  const { write, send, app } = await transporter()
  const { id } = (await write({ goodsDescription: '<b>Rice</b>' })).data
  const { url } = (await send<{ url: string }>(`POST /consignment-notes/${id}/link`, {})).data
  const headers = { 'Accept-Language': 'gu-IN' }
  // The request carries nothing but a language, so the page must open without signing in.
  const look = async (path: string) => (await app.request(path, { headers })).text()
  const { pathname } = new URL(url)
  expect(await look(pathname)).toContain('&lt;b&gt;Rice')
  expect(await look(pathname)).not.toContain('12,000')
  expect(await look(pathname)).toContain('<strong>માલ બુક થઈ ગયો છે.</strong>')
  // One character less in the path is enough to get the other page, which speaks of the link and
  // not of the goods.
  expect(await look(pathname.slice(0, -1))).toContain('આ લિંકથી')
})

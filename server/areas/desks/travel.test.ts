/*
 * Checks the travel desk through its HTTP routes: booking a journey, billing the customer, billing
 * the supplier for commission, and what both do to tax, profit and open lists. Every test opens a
 * demo shop of its own with the clock at the same instant, so nothing carries over from one test
 * to the next. Most of them follow one path, from booking to draft bill to issued bill, and look
 * at the figures between the steps. Whether the fare was paid for the customer (passThrough)
 * decides nearly all the amounts.
 */
import { expect, test } from 'vitest'
import type { ProfitLoss } from '#/books/accounting/client'
import type { BillPlan, TravelBooking } from '#/desks/travel/rules/booking'
import type { Bill } from '../../core/bills/bills'
import type { Business } from '../../core/business/business'
import { testShop } from '../../demo/testShop'

/**
 * Amounts are in paise, with the last two digits set apart: 11_840_00 is 11,840 rupees.
 * passThrough is missing on purpose of the schema, which requires it, so a test has to add it
 * before booking.
 */
const TICKET = {
  customerName: 'Hetal Joshi',
  customerPhone: '+91 98250 44102',
  kind: 'AIR',
  description: 'Ahmedabad → Bengaluru',
  passengers: 2,
  farePaise: 11_840_00,
  serviceFeePaise: 500_00,
  commissionPaise: 355_20,
}

test('a fare that was paid for the customer bears no GST, any other is taxed with the fee', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const asAgent = { ...TICKET, passThrough: true, receiptNo: 'SKY-88213' }
  // A receipt number of one letter is shorter than SHORTEST_RECEIPT, so the route refuses before
  // anything is booked.
  expect((await send('POST /travel/bookings', { ...asAgent, receiptNo: 'S' })).status).toBe(422)
  const agents = await make('/travel/bookings', asAgent)
  const day = { travelOn: '2026-12-30' }
  const taxed = await make('/travel/bookings', { ...TICKET, ...day, passThrough: false })
  // Makes the draft bill of a booking and reads it back as an invoice. It is called twice for the
  // same booking below, so the bill route has to answer with the bill that exists instead of
  // making a second one.
  const billOf = async (id: string) => {
    const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
    return (await send<Bill & { id: string }>(`GET /invoices/${data.invoiceId}`)).data
  }

  // 500 + 18 % beside the 11,840 that are not the shop's.
  const bill = await billOf(agents.id)
  // The tax is 18 % of 500, which is 90. The total is 11,840 + 500 + 90 = 12,430, so the fare is
  // in the sum to pay but not in the sum that is taxed.
  expect([bill.totalTaxPaise, bill.totalPaise]).toEqual([90_00, 12_430_00])
  expect((await billOf(agents.id)).id).toBe(bill.id)
  // 12,340 + 18 % = 14,561.20, rounded as the shop rounds.
  const other = await billOf(taxed.id)
  expect(other.totalTaxPaise).toBe(2_221_20)
  // The name of the line is put together from the kind, the description and the day of travel.
  expect(other.lines[0]?.sourceName).toBe('Air ticket · Ahmedabad → Bengaluru · 30 Dec 2026')
  // Whoever walks in again is the same customer.
  expect(other.contactId).toBe(bill.contactId)
})

test('the profit tells how much of it is the fares of others, less what was given back', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  // A function and not a value, because the report has to be read afresh after each step.
  const collected = async () =>
    (await send<ProfitLoss>('GET /accounting/reports/profit-loss')).data.collectedPaise
  const asAgent = { ...TICKET, passThrough: true, receiptNo: 'SKY-88213' }
  const { id } = await make('/travel/bookings', asAgent)
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  // A draft bill does not count yet; the fare appears in the report once the bill is issued.
  expect(await collected()).toBe(0)
  const { data: bill } = await send<Bill>(`POST /invoices/${data.invoiceId}/issue`, {})
  // Only the fare of 11,840 is collected for others. The fee of 500 is the shop's own and stays
  // out.
  expect(await collected()).toBe(11_840_00)
  // On a bill with a fare that was paid for the customer, the fare is the charge line and the fee
  // an ordinary one.
  const fare = bill.lines.find(({ isCharge }) => isCharge)
  // Credits the fare alone and leaves the fee standing. The note has to be issued, too, before the
  // report goes back from 11,840 to 0.
  const note = await make('/credit-notes', {
    originalInvoiceId: data.invoiceId,
    reason: 'Cancelled',
    lines: [{ originalInvoiceLineId: fare?.id, quantity: '1' }],
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  expect(await collected()).toBe(0)
})

test.each([
  ['unregistered', 0],
  // Who is under the composition scheme pays 6 % on what is his.
  ['composition', 30_00],
] as const)('fares of others are no turnover of an agent who is %s', async (as, taxPaise) => {
  const { make, send, shop } = testShop('services', '2026-12-22T06:00:00Z')
  // Written straight into the shop's record, and before the booking, so that the bill is made and
  // issued under this registration.
  shop.records<Business>('business').change(shop.id, { registrationType: as })
  // A fare of 52 lakh rupees beside a fee of 500. Counted as turnover, it would make the
  // composition tax 6 % of 52,00,500, which is 3,12,030; on the fee alone it is 30.
  const group = { ...TICKET, farePaise: 52_00_000_00, passThrough: true, receiptNo: 'SKY-90417' }
  const { id } = await make('/travel/bookings', group)
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  const { data: home } = await send('GET /billing-reports/dashboard')
  // An empty list matches only an empty list here, so a single turnover warning fails the test.
  expect(home['gstPayable']).toMatchObject({ currentPaise: taxPaise, turnoverWarnings: [] })
})

test('the guide takes what an agent has paid for his tickets off the profit', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const { id } = await make('/travel/bookings', {
    ...TICKET,
    passThrough: true,
    receiptNo: 'SKY-88213',
  })
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  // The tickets cost the agent exactly the fare, without GST, so the fare comes in and goes out
  // again at 11,840.
  await make('/purchases/bills', {
    vendorName: 'Skyways',
    billDate: '2026-12-22',
    lines: [
      { description: 'Tickets', quantity: '1', unitCostPaise: TICKET.farePaise, gstRateBps: 0 },
    ],
  })
  // Consent to AI processing is on record before the guide is asked.
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  const asked = { message: 'What is my profit this month?' }
  const { data: told } = await send<{ say: string }>('POST /agent/guide/ask', asked)
  // 12,340 earned less 11,840 paid leaves 500. The 90 of GST and the commission that nobody has
  // billed are not in it. The $ demands that the amount ends the sentence.
  expect(told.say).toMatch(/₹500$/)
})

// Fare and fee make 36,000. With 5 % that is 37,800, with 18 % it is 42,480. When the fare was
// paid for the customer, the fee alone is taxed: 32,500 + 3,500 + 630 = 36,630.
test.each([
  [{ gstRateBps: 500 }, 37_800_00, '998555'],
  [{ gstRateBps: 1800 }, 42_480_00, '998555'],
  // Nobody was asked on an older phone.
  [{}, 42_480_00, '998551'],
  // A ticket is no tour, and neither is a fare that the agent paid for somebody.
  [{ gstRateBps: 500, kind: 'AIR' }, 42_480_00, '998551'],
  [{ gstRateBps: 500, passThrough: true, receiptNo: 'GT-1102' }, 36_630_00, '998551'],
])('a tour with %j costs %i paise', async (more, totalPaise, code) => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const tour = { ...TICKET, kind: 'TOUR', farePaise: 32_500_00, serviceFeePaise: 3_500_00 }
  // The case is spread last, so it can replace the kind and passThrough given before it.
  const { id } = await make('/travel/bookings', { ...tour, passThrough: false, ...more })
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  const { data: bill } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  expect(bill.totalPaise).toBe(totalPaise)
  // The first line that is no charge is the tour or ticket itself, or the fee when the fare is a
  // charge.
  expect(bill.lines.find(({ isCharge }) => !isCharge)?.hsnCode).toBe(code)
})

test('what comes in before the bill of a ticket, or of a commission, is asked about', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const hetal = await make('/contacts', { displayName: 'Hetal Joshi' })
  await make('/contacts', { displayName: 'Skyways', type: 'BOTH' })
  // Tries to write down an income and returns the question that came back as an error, or the word
  // income when it was accepted.
  const earn = async (payerName: string, category: string | null) => {
    const came = { taxablePaise: 355_20, gstRateBps: 0, incomeDate: '2026-12-22', paysDebt: null }
    const sent = { ...came, payerName, category, receiptSource: 'UPI' }
    return (await send('POST /finance/other-income', sent)).error ?? 'income'
  }
  const asked = (name: string) => `Does the next bill of ${name} take this off?`
  // With no booking yet there is no bill to come, so the same kind of commission that is asked
  // about further down passes.
  expect(await earn('Skyways', 'Commission')).toBe('income')
  const { id } = await make('/travel/bookings', {
    ...TICKET,
    contactId: hetal.id,
    supplier: 'Skyways',
    passThrough: false,
  })
  // The payer is typed as Hetal and still found as the contact Hetal Joshi, whose ticket has no
  // bill.
  expect(await earn('Hetal', 'Ticket')).toBe(asked('Hetal Joshi'))
  expect(await earn('Skyways', 'Airline commission')).toBe(asked('Skyways'))
  // An airline gives fares back, too.
  expect(await earn('Skyways', 'Refund')).toBe('income')
  await send(`POST /travel/bookings/${id}/cancel`, {})
  // A cancelled booking will not be billed, so the question is no longer asked.
  expect(await earn('Hetal', 'Ticket')).toBe('income')
})

test('a journey waits for its bill until that is issued', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const { id } = await make('/travel/bookings', { ...TICKET, passThrough: false })
  const waiting = async () =>
    (await send<{ items: TravelBooking[] }>('GET /travel/bookings?status=open')).data.items
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  // A draft keeps the journey on the open list, marked isDraft; issuing the bill takes it off.
  expect(await waiting()).toMatchObject([{ id, isDraft: true }])
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  expect(await waiting()).toEqual([])
})

test('a commission is billed once, to the supplier, and holds its booking', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const supplier = await make('/contacts', { displayName: 'Skyways' })
  const { id } = await make('/travel/bookings', {
    ...TICKET,
    farePaise: 0,
    serviceFeePaise: 0,
    passThrough: false,
  })
  const { data: view } = await send<TravelBooking & { plan: BillPlan }>(
    `GET /travel/bookings/${id}`,
  )
  // With fare and fee at 0 there is nothing for the customer to pay, and billing is refused. The
  // commission of 355.20 still stands, so the booking is on the commission list.
  expect(view.plan).toEqual({ fare: null, fee: null })
  expect((await send(`POST /travel/bookings/${id}/bill`, {})).details?.code).toBe('NOTHING_TO_BILL')

  const list = async (status: string) =>
    (await send<{ items: TravelBooking[] }>(`GET /travel/bookings?status=${status}`)).data.items
  const listed = async (status: string) => (await list(status)).length
  expect(await listed('commission')).toBe(1)
  const asked = { contactId: supplier.id, ids: [id] }
  const { data: made } = await send<{ invoiceId: string }>('POST /travel/commission-bill', asked)
  // Until that is issued, nobody has asked the supplier for anything.
  expect(await list('commission')).toMatchObject([{ id, isCommissionDraft: true }])
  // The same booking is asked for again, this time for another contact. The refusal names the
  // invoice that already holds the booking, whoever it was made out to.
  const other = await make('/contacts', { displayName: 'Railways' })
  const wrong = await send('POST /travel/commission-bill', { ...asked, contactId: other.id })
  expect(wrong.details).toEqual({ code: 'BILLED', invoiceId: made.invoiceId })
  const cancel = () => send(`POST /travel/bookings/${id}/cancel`, {})
  // While a commission bill holds the booking, even as a draft, the booking cannot be cancelled.
  // Cancelling that bill first sets it free.
  expect((await cancel()).details?.code).toBe('COMMISSION_BILLED')
  await send(`POST /invoices/${made.invoiceId}/cancel`, { reason: 'Wrong supplier' })
  expect(await listed('commission')).toBe(1)
  expect((await cancel()).status).toBe(200)
  // Once cancelled, the booking is due no commission but is still found among all.
  expect([await listed('commission'), await listed('all')]).toEqual([0, 1])

  const next = await make('/travel/bookings', { ...TICKET, passThrough: false })
  const bill = await send<{ invoiceId: string }>('POST /travel/commission-bill', {
    contactId: supplier.id,
    ids: [next.id],
  })
  // The two bills are independent: billing the supplier leaves the journey open for the customer's
  // bill, before and after the commission bill is issued.
  expect(await list('open')).toMatchObject([{ id: next.id }])
  await send(`POST /invoices/${bill.data.invoiceId}/issue`, {})
  expect([await listed('commission'), await listed('open')]).toEqual([0, 1])
})

test.each([
  ['paid for the customer', { passThrough: true, receiptNo: 'SKY-55120' }],
  ['taxed with the fee', { passThrough: false }],
])('no commission is due on a fare %s that was credited whole', async (_how, fare) => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  await make('/contacts', { displayName: 'Skyways', type: 'BOTH' })
  const { id } = await make('/travel/bookings', { ...TICKET, ...fare, supplier: 'Skyways' })
  const { data } = await send<{ invoiceId: string }>(`POST /travel/bookings/${id}/bill`, {})
  const { data: bill } = await send<Bill>(`POST /invoices/${data.invoiceId}/issue`, {})
  // Asks in two places whether commission is due, the list and the question on other income, and
  // demands that they agree. When none is due the income is accepted, so that call also leaves an
  // income in the books.
  const isDue = async () => {
    const list = await send<{ items: unknown[] }>('GET /travel/bookings?status=commission')
    const came = { taxablePaise: 355_20, gstRateBps: 0, incomeDate: '2026-12-22', paysDebt: null }
    const earned = { ...came, payerName: 'Skyways', category: 'Commission', receiptSource: 'UPI' }
    // The same holds for money that comes in.
    const isAsked = Boolean((await send('POST /finance/other-income', earned)).error)
    expect(isAsked).toBe(list.data.items.length > 0)
    return isAsked
  }
  // Finds the fee by its name and takes the other line for the fare. Without amountPaise in more,
  // the line is credited whole.
  const lineOf = (isFee: boolean, more = {}) => {
    const line = bill.lines.find(({ sourceName }) => (sourceName === 'Service fee') === isFee)
    return { originalInvoiceLineId: line?.id, quantity: '1', ...more }
  }

  // The airline keeps a charge, and may pay for that.
  const lines = [lineOf(true), lineOf(false, { amountPaise: 9_000_00 })]
  const asked = { originalInvoiceId: data.invoiceId, reason: 'Cancelled' }
  const note = await make('/credit-notes', { ...asked, lines })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  expect(await isDue()).toBe(true)
  // Replaces the lines of a note that is already issued, which is sent with a reason in the
  // header.
  const change = async (to: object[]) => {
    const sent = { reason: 'Cancelled', lines: to }
    const why = { 'X-Edit-Reason': 'Typed wrong' }
    expect((await send(`PATCH /credit-notes/${note.id}`, sent, why)).error).toBeUndefined()
  }
  // Now the whole fare is credited and the fee is not. That ends the commission, so it hangs on
  // the fare and not on the fee.
  await change([lineOf(false)])
  expect(await isDue()).toBe(false)
  await change(lines)
  // Back at 9,000 of the 11,840 the airline has kept a part, and the commission is due again: it
  // is worked out from the note as it stands.
  expect(await isDue()).toBe(true)
})

/*
 * Drives the server through its test transporter to pin down who may lower or move money already
 * received, and what a cash drawer then expects. A shared setup gives a cashier one open shift
 * with cash from a bill, a vehicle booking and two lorry receipts. The tests then send changes as
 * the cashier, as an admin and as the owner, comparing refusal codes, the drawer's expected cash
 * and the owner's notifications. The steps of each test build on one another, so their order
 * matters.
 */
import { expect, test } from 'vitest'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { transporter } from '../../demo/testTransporter'

type Id = { id: string }

const cancelled = { status: 'CANCELLED', reason: 'Typed twice' }

/** ₹840 of a bill, ₹500 of a vehicle booking and ₹620 of each of two lorry receipts (₹590 and its GST), all in a cashier's drawer. */
async function cashiersAfternoon() {
  const server = await transporter()
  const { shop, join, make, body, sender } = server
  const cashier = join(shop, 'staff', 'cashier')
  // Every request carries the same device id, so the cash taken later can be matched to the shift
  // that this till opens.
  const till = <Data = Id>(route: string, sent?: object) =>
    cashier.send<Data>(route, sent, { 'X-Device-Id': 'till-1' })
  // The shift has to be open before any money is taken. With a float of zero, the expected cash is
  // exactly what was received.
  await till('POST /pos-counter-sessions', { stationName: 'Till 1', openingFloatPaise: 0 })
  const service = await make('/service-items', { name: 'Loading', defaultGstRateBps: 0 })
  const billOf = (contactId: string) => ({
    contactId,
    invoiceDate: new Date(server.clock.now).toISOString(),
    lines: [{ serviceItemId: service.id, quantity: '1', unitPricePaise: 840_00 }],
  })
  const bill = (await till('POST /invoices', billOf(sender.id))).data.id
  await till(`POST /invoices/${bill}/issue`, {})
  // A hand-made request names a shift that nobody opened: the cash is in this drawer all the same.
  const cash = { source: 'CASH', amountPaise: 840_00, contactId: sender.id, counterSessionId: 'x' }
  const payment = (await till('POST /payments', cash)).data.id
  const allocations = [{ invoiceId: bill, amountPaise: 840_00 }]
  await till(`POST /payments/${payment}/allocate`, { allocations })

  const booking = { customerName: 'Kiran', bookedOn: '2026-12-10', bookingRs: '500' }
  const deal = (await till('POST /vehicle-deals', booking)).data.id

  const paid = body({ freightPaise: 590_00, paymentBasis: 'PAID', paidAtBookingMode: 'CASH' })
  const lr = (await till('POST /consignment-notes', paid)).data.id
  const unbilled = (await till('POST /consignment-notes', paid)).data.id
  // Only the first receipt is billed. The second stays unbilled, so that the refusals are checked
  // in both states.
  await till('POST /consignment-notes/freight-bill', { ids: [lr] })

  // Asks the server afresh on each call, and gives undefined if there is no shift at all.
  const drawer = async () =>
    (await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')).data[0]
      ?.expectedCashPaise
  return { ...server, till, drawer, bill, payment, deal, lr, unbilled, paid, billOf }
}

test('a cashier puts right what was pressed in haste, until the drawer is counted', async () => {
  const { till, drawer } = await cashiersAfternoon()
  const before = (await drawer()) ?? 0
  const { id } = (await till('POST /payments', { source: 'UPI', amountPaise: 90_00 })).data
  // Gives the refusal code, or undefined when the change went through.
  const call = async (source: string) =>
    (await till(`PATCH /payments/${id}`, { source })).details?.code
  expect(await call('CARD')).toBe('MONEY_RECEIVED')
  // The array is evaluated from left to right, so the drawer is read after the switch to cash:
  // ₹2,580 becomes ₹2,670.
  expect([await call('CASH'), await drawer()]).toEqual([undefined, before + 90_00])
  // Out of the drawer it goes with somebody who may refund.
  expect(await call('UPI')).toBe('MONEY_RECEIVED')

  // Taken by UPI while the shift is still open, and switched to cash only after the count. The
  // same switch passed above, so the closed shift is what makes the difference.
  const late = (await till('POST /payments', { source: 'UPI', amountPaise: 90_00 })).data.id
  const [shift] = (await till<Id[]>('GET /pos-counter-sessions')).data
  // Counts exactly what is expected, ₹2,580 and the ₹90 that became cash.
  await till(`POST /pos-counter-sessions/${shift?.id}/close`, { closingCashPaise: before + 90_00 })
  const counted = await till(`PATCH /payments/${late}`, { source: 'CASH' })
  expect(counted.details?.code).toBe('MONEY_RECEIVED')
})

test('a cashier lowers and moves no money that was received, on whatever way', async () => {
  const { shop, owner, join, till, drawer, bill, payment, deal, lr, unbilled, paid, ...server } =
    await cashiersAfternoon()
  // Only the owner's TEAM notifications, as pairs of title and body, the newest first.
  const news = async () => {
    server.clock.now += 60_000
    return (await owner.send<NotificationPage>('GET /notifications')).data.notifications
      .filter(({ category }) => category === 'TEAM')
      .map(({ title, body }) => [title, body])
  }
  // What was paid at booking lies there before it is billed, too.
  const all = 840_00 + 500_00 + 2 * 620_00
  // ₹840 + ₹500 + 2 × ₹620 = ₹2,580.
  expect(await drawer()).toBe(all)
  // One unit at ₹1 brings the bill far below the ₹840 already paid on it.
  const lowerLines = [{ ...server.billOf(server.sender.id).lines[0], unitPricePaise: 1_00 }]
  // The expected code differs by route: a form that the cashier may otherwise edit answers
  // MONEY_RECEIVED, while cancelling or refunding outright is NOT_ALLOWED. A bill has its own
  // check against what was paid.
  const tries: [route: string, sent: object, code: string][] = [
    [`PATCH /payments/${payment}`, { amountPaise: 1_00 }, 'MONEY_RECEIVED'],
    [`PATCH /payments/${payment}`, { source: 'UPI' }, 'MONEY_RECEIVED'],
    [`PATCH /payments/${payment}`, { receivedAt: '2026-11-10T06:00:00Z' }, 'MONEY_RECEIVED'],
    [`POST /payments/${payment}/cancel`, {}, 'NOT_ALLOWED'],
    [`POST /payments/${payment}/refund`, { amountPaise: 1_00, reason: 'x' }, 'NOT_ALLOWED'],
    [`PATCH /invoices/${bill}`, { lines: lowerLines }, 'LESS_THAN_PAID'],
    [`POST /invoices/${bill}/cancel`, {}, 'NOT_ALLOWED'],
    [`PATCH /vehicle-deals/${deal}`, { bookingRs: '0' }, 'MONEY_RECEIVED'],
    [`PATCH /vehicle-deals/${deal}`, { bookingRs: '499' }, 'MONEY_RECEIVED'],
    ...[lr, unbilled].flatMap((id): typeof tries => [
      [`PATCH /consignment-notes/${id}`, { ...paid, freightPaise: 1_00 }, 'MONEY_RECEIVED'],
      [`PATCH /consignment-notes/${id}`, { ...paid, paidAtBookingMode: 'UPI' }, 'MONEY_RECEIVED'],
      [
        `PATCH /consignment-notes/${id}`,
        { ...paid, paymentBasis: 'TO_BE_BILLED', paidAtBookingMode: undefined },
        'MONEY_RECEIVED',
      ],
    ]),
    [`POST /consignment-notes/${unbilled}/status`, cancelled, 'MONEY_RECEIVED'],
  ]
  for (const [route, sent, code] of tries) {
    // The route stands on both sides so that a failure names the request that caused it.
    expect([route, (await till(route, sent)).details?.code]).toEqual([route, code])
  }
  expect(await drawer()).toBe(all)

  // A refused attempt changes nothing, so the owner is not told of it.
  expect(await news()).toEqual([])

  // What he typed too low he puts right himself; an admin may do the rest, and the owner reads of both.
  expect((await till(`PATCH /payments/${payment}`, { amountPaise: 850_00 })).status).toBe(200)
  const meena = join(shop, 'admin', 'meena')
  const change = async (route: string, sent: object) => {
    server.clock.now += 60_000
    expect((await meena.send(route, sent)).status).toBe(200)
  }
  await change(`PATCH /payments/${payment}`, { amountPaise: 800_00 })
  await change(`PATCH /vehicle-deals/${deal}`, { bookingRs: '0' })
  await change(`PATCH /invoices/${bill}`, { notes: 'Paid in full' })
  // The payment now counts ₹800 and the booking's ₹500 is gone: ₹800 + ₹1,240 = ₹2,040.
  expect(await drawer()).toBe(800_00 + 2 * 620_00)
  const about = expect.stringMatching(/^Shree Cement · INV/)
  expect(await news()).toEqual([
    [expect.stringMatching(/meena.* changed bill INV/), expect.stringMatching(/Paid in full/)],
    [expect.stringMatching(/meena.* cancelled a payment of ₹500.00/), expect.anything()],
    [expect.stringMatching(/meena.* changed a payment of ₹850.00/), about],
    [expect.stringMatching(/cashier.* changed a payment of ₹840.00/), about],
  ])
  // No drawer misses cash that is dated back, or is said to have stayed with the payer.
  const cash = { source: 'CASH', amountPaise: 90_00 }
  // Dated before the shift was opened, this cash belongs to no open drawer: the expected sum stays
  // as it was, and the owner is told.
  await till('POST /payments', { ...cash, receivedAt: '2026-12-01T06:00:00Z' })
  // Of ₹90, ₹80 is declared as TDS, so only ₹10 reaches the drawer.
  await till('POST /payments', { ...cash, tdsPaise: 80_00, tdsSection: '194C' })
  expect(await drawer()).toBe(800_00 + 2 * 620_00 + 10_00)
  expect((await news()).slice(0, 2).map(([title]) => title)).toEqual([
    expect.stringMatching(/cashier.* took ₹90.00 in cash, less ₹80.00 of TDS/),
    expect.stringMatching(/cashier.* took ₹90.00 in cash that is in no open drawer/),
  ])
  await owner.send('PUT /trust/settings', { alertOwnerOnChange: false })
  await change(`PATCH /payments/${payment}`, { amountPaise: 790_00 })
  // Four notifications from the changes and two from the cash. With the alert switched off, the
  // change to ₹790 succeeds but adds no seventh.
  expect(await news()).toHaveLength(6)
})

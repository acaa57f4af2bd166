/*
 * Tests how consignment receipts become a freight bill, by sending requests to a transporter's
 * shop that is set up anew for each test. A receipt is written, billed as a draft, then issued or
 * cancelled, and the tests look at the tax, the wording of the lines, the link back to the receipt
 * and the money paid at booking. Amounts are in paise, grouped so that 12_600_00 reads as 12,600
 * rupees. A receipt written without further choices has 12,000 of freight, is billed to its
 * sender, who has no GSTIN, and so comes to 12,600 with 5% GST.
 */
import { expect, it } from 'vitest'
import { sumOf } from '#/billing/sumOf'
import type { FreightServiceChoice } from '#/desks/transport/client'
import type { PickupRequest } from '#/desks/transport/fleet/records'
import type { LorryReceipt, LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import type { Business } from '#server/core/business/business'
import { type Bill, bills } from '#server/core/bills/bills'
import { owedInAllBy } from '#server/core/figures/owedInAll'
import { paperOf } from '#server/core/papers/paperOf'
import type { Payment } from '#server/core/payments/payments'
import { transporter } from '#server/demo/testTransporter'
import type { Saved } from '#server/frame/records'

/**
 * Sets up the shop with the given business settings and adds one registered party. `billFor` and
 * `issue` give back the whole response, so a test can read its error, while `bill`, `receipt` and
 * `payments` give back the data alone.
 */
async function biller(business: Partial<Business> = {}) {
  const { shop, send, party, ...others } = await transporter()
  // Changed in the records directly, before any receipt is written, so that every bill of the test
  // is made under these settings.
  shop.records<Business>('business').change(shop.id, business)
  const registered = await party('Gujarat Steel', { gstin: '24AAACC1206D1ZM' })
  const billFor = (...ids: string[]) =>
    send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', { ids })
  const bill = async (id: string) => (await send<Bill>(`GET /invoices/${id}`)).data
  const issue = (id: string) => send<Bill>(`POST /invoices/${id}/issue`, {})
  const receipt = async (id: string) =>
    (await send<LorryReceipt>(`GET /consignment-notes/${id}`)).data
  // Lists the amounts whatever the status of the payment, so a cancelled one would still show.
  // Tests that care about that filter for themselves.
  const payments = async () =>
    (await send<{ items: Payment[] }>('GET /payments')).data.items.map((one) => one.amountPaise)
  return { ...others, shop, send, party, registered, billFor, bill, issue, receipt, payments }
}

// Each case bills 10,000: 9,000 of freight and 1,000 of loading. Under reverse charge the total
// stays 10,000, and at 18% it is 11,800. The 0 of the middle case stands for the 10,500 filled in
// further down.
it.each([
  ['a registered party pays the GST itself', {}, true, 500, 10_000_00],
  ['a transporter without credit', { gtaForwardCharge: true, itcScheme: 'NO_ITC' }, false, 500, 0],
  ['one with credit', { gtaForwardCharge: true, itcScheme: 'WITH_ITC' }, false, 1800, 11_800_00],
] as const)('%s', async (_, business, reverse, rateBps, totalPaise) => {
  const { shop, write, registered, billFor, bill } = await biller(business)
  const { id } = (
    await write({
      consignorContactId: registered.id,
      freightPaise: 9_000_00,
      loadingPaise: 1_000_00,
      gstPaidBy: reverse ? 'CONSIGNOR' : 'TRANSPORTER',
    })
  ).data
  const { invoiceId } = (await billFor(id)).data
  const made = await bill(invoiceId)
  expect(made).toMatchObject({ status: 'DRAFT', reverseCharge: reverse })
  // The lines carry the rate even under reverse charge, where the total leaves the tax out.
  // Loading is taxed at the rate of the freight it goes with.
  expect(made.lines.map((line) => [line.sourceName, line.gstRateBps])).toEqual([
    [expect.stringContaining('Freight · 40 bags cement'), rateBps],
    ['Loading charges', rateBps],
  ])
  // A total of 0 in the table falls through to 10,500, which is 10,000 and 5% of it.
  expect(made.totalPaise).toBe(totalPaise || 10_500_00)
  // What the rows of its paper ask for is what it comes to.
  const { lines } = paperOf(shop, bills(shop).get(invoiceId))
  expect(sumOf(lines, (line) => line.totalPaise)).toBe(made.totalPaise)
  // The declaration belongs only on bills where the transporter charges the GST itself. Terms that
  // are missing count as not having it.
  expect(made.terms?.includes('Annexure III') ?? false).toBe(!reverse)
})

// With a service the line already has a name, so its description holds the goods alone. Without
// one, 'Freight · ' has to stand before them.
it.each([
  ['its goods', true, ''],
  ['its freight, where the shop has no service for it', false, 'Freight · '],
])(
  'names the load and its parties, and of several lorries each with %s',
  async (_, hasService, freight) => {
    const { write, make, billFor, bill } = await biller()
    const service = { name: 'Freight', sacCode: '996511', defaultGstRateBps: 500 }
    if (hasService) await make('/service-items', service)
    const on = async (vehicleNo: string) => (await write({ vehicleNo })).data.id
    // The first two are the same lorry, written with and without spaces. They must count as one.
    const [one, again, other] = [
      await on('GJ05AB1234'),
      await on('GJ 05 AB 1234'),
      await on('GJ1A7'),
    ]
    // Only one lorry is on this bill, so its number stands on the bill as a whole, without spaces,
    // and the lines below do not repeat it.
    const { invoiceId } = (await billFor(one, again)).data
    expect(await bill(invoiceId)).toMatchObject({ vehicleNumber: 'GJ05AB1234' })
    // A fresh receipt is needed for the second bill, as the first two are on a bill already.
    const third = (await write({ vehicleNo: 'GJ05AB1234' })).data.id
    // A line without a description is known by its source name, so both cases can be compared in
    // the same way.
    const texts = async (id: string) =>
      (await bill(id)).lines.map(({ description, sourceName }) => description ?? sourceName)
    const load = `${freight}40 bags cement · Consignor Shree Cement · Consignee Patel Traders`
    expect(await texts(invoiceId)).toEqual(Array(2).fill(`${load} · 10 Dec 2026`))
    // Two different lorries share this bill, so each line has to name its own. The lines keep the
    // order in which the receipts were given.
    expect(await texts((await billFor(other, third)).data.invoiceId)).toEqual([
      `${load} · GJ1A7 · 10 Dec 2026`,
      `${load} · GJ05AB1234 · 10 Dec 2026`,
    ])
  },
)

it('charges the GST to whoever has no GSTIN, whatever was chosen', async () => {
  const { write, registered, billFor, bill } = await biller()
  // The receiver is registered and was chosen to pay the GST, but the bill still goes to the
  // sender, who has no GSTIN. That choice therefore cannot make it a reverse charge.
  const onlyPayer = { consigneeContactId: registered.id, gstPaidBy: 'CONSIGNEE' } as const
  for (const lr of [await write(), await write(onlyPayer)]) {
    // Both receipts come to 12,000 and 600 of GST, whoever was chosen.
    const made = await bill((await billFor(lr.data.id)).data.invoiceId)
    expect(made).toMatchObject({ reverseCharge: false, totalPaise: 12_600_00 })
  }
})

// The draft itself is not touched between the two readings. Only the contact changes, and the
// total falls from 7,980 to 7,600.
it('leaves the GST to a party whose GSTIN was added after the draft', async () => {
  const { write, sender, send, billFor, bill, issue } = await biller()
  const { invoiceId } = (await billFor((await write({ freightPaise: 7_600_00 })).data.id)).data
  expect((await bill(invoiceId)).totalPaise).toBe(7_980_00)
  await send(`PATCH /contacts/${sender.id}`, { gstin: '27AAACC1206D1ZG', stateCode: '27' })
  expect((await bill(invoiceId)).totalPaise).toBe(7_600_00)
  // The 380 of GST is still written on the issued bill, as the party has to pay it, but it is not
  // in the total. It is IGST because the party is now in state 27 and the shop's supply comes from
  // 24.
  expect((await issue(invoiceId)).data).toMatchObject({
    reverseCharge: true,
    igstPaise: 380_00,
    totalPaise: 7_600_00,
  })
})

// The party billed is the same for both receipts. Only the sender differs, and with it the state
// in which the goods were handed over.
it('taxes the freight of an unregistered party where its goods were handed over', async () => {
  const { write, party, billFor, bill } = await biller()
  const home = await party('Pune Home', { stateCode: '27' })
  const far = await party('Pune Mill', { stateCode: '27' })
  const toHome = { consigneeContactId: home.id, billTo: 'CONSIGNEE' } as const
  const [local, other] = [
    (await write(toHome)).data.id,
    (await write({ ...toHome, consignorContactId: far.id })).data.id,
  ]
  // One bill has one place of supply, so these two cannot share it. The refusal leaves both
  // receipts free, as each is billed alone below.
  expect((await billFor(local, other)).error).toMatch(/different states/)
  // Handed over in 24, the freight of 12,000 bears 300 of CGST and 300 of SGST, although the party
  // billed lives in 27.
  expect(await bill((await billFor(local)).data.invoiceId)).toMatchObject({
    placeOfSupplyStateCode: '24',
    cgstPaise: 300_00,
    sgstPaise: 300_00,
    igstPaise: 0,
  })
  // Handed over in 27, the same 600 is IGST in one sum.
  expect((await bill((await billFor(other)).data.invoiceId)).igstPaise).toBe(600_00)
})

it('bills a receipt once, and only with others of its party', async () => {
  const { write, sender, receiver, registered, billFor, receipt, move, send } = await biller()
  const [one, two, other, untaxed] = await Promise.all([
    write(),
    // The same party at the other end.
    write({ consignorContactId: receiver.id, consigneeContactId: sender.id, billTo: 'CONSIGNEE' }),
    write({ billTo: 'CONSIGNEE' }),
    write({ consignorContactId: registered.id }),
  ]).then((all) => all.map(({ data }) => data.id))
  // The first is billed to the sender and the other to the receiver, so there is no one party to
  // bill.
  expect((await billFor(one!, other!)).error).toMatch(/for one party/)
  expect((await billFor(one!, untaxed!)).error).toMatch(/for one party/)
  // The first receipt is named twice in one request. That must not be taken for a receipt that is
  // on a bill already.
  const { invoiceId } = (await billFor(one!, two!, one!)).data
  expect((await receipt(two!)).invoiceId).toBe(invoiceId)
  expect((await billFor(two!)).error).toMatch(/on a bill already/)
  // A receipt cannot be called off under a bill that still asks for its freight.
  expect((await move(one!, { status: 'CANCELLED', reason: 'x' })).error).toMatch(/Cancel the bill/)

  // Cancelling the bill clears the link on its receipts, and only then can they be billed again.
  await send(`POST /invoices/${invoiceId}/cancel`, { reason: 'Wrong rate' })
  expect((await receipt(one!)).invoiceId).toBeNull()
  expect((await billFor(one!)).status).toBe(200)
})

it('follows its receipts while it is a draft, and holds them once it is issued', async () => {
  const { write, body, billFor, bill, issue, send } = await biller()
  const { id } = (await write()).data
  // Sends the whole receipt each time, with only the freight differing.
  const change = (freightPaise: number) =>
    send(`PATCH /consignment-notes/${id}`, body({ freightPaise }))
  const { invoiceId } = (await billFor(id)).data
  expect((await change(8_000_00)).error).toBeUndefined()
  // The draft was not edited, yet it now asks for 8,400: the new 8,000 and 5% of it.
  expect((await bill(invoiceId)).totalPaise).toBe(8_400_00)
  await issue(invoiceId)
  expect((await change(9_000_00)).error).toMatch(/Cancel the bill first/)
  // The freight is the same as before, so there is nothing to refuse. What is held is the amount,
  // not each saving of the receipt.
  expect((await change(8_000_00)).status).toBe(200)
})

// Money paid at booking becomes a payment when the receipt is billed, not when it is written. The
// list of payments is therefore empty at first.
it('records what was paid at booking once, and pays the bill with it', async () => {
  const { write, billFor, bill, issue, send, payments } = await biller()
  const advance = { advancePaise: 5_000_00, paidAtBookingMode: 'CASH' } as const
  const { id } = (await write(advance)).data
  expect(await payments()).toEqual([])
  const first = (await billFor(id)).data.invoiceId
  expect(await payments()).toEqual([5_000_00])
  await issue(first)
  // Of 12,600 the 5,000 is paid, which leaves 7,600.
  expect(await bill(first)).toMatchObject({ paidPaise: 5_000_00, balanceDuePaise: 7_600_00 })

  // The payment outlives the cancelled bill. The second bill must take it over when it is issued,
  // and not record another 5,000.
  await send(`POST /invoices/${first}/cancel`, { reason: 'Wrong rate' })
  const second = (await billFor(id)).data.invoiceId
  const issued = (await issue(second)).data
  expect(issued).toMatchObject({ paidPaise: 5_000_00, balanceDuePaise: 7_600_00 })
  expect(await payments()).toEqual([5_000_00])
})

it('tells beside the money in the accounts what was paid at booking and is not billed', async () => {
  const { write, billFor, send } = await biller({ gtaForwardCharge: true, itcScheme: 'NO_ITC' })
  const booked = {
    paymentBasis: 'PAID',
    paidAtBookingMode: 'CASH',
    freightPaise: 7_400_00,
    gstPaidBy: 'TRANSPORTER',
  } as const
  const { id } = (await write(booked)).data
  // Neither this receipt, for which nothing was paid, nor the one that is called off below may add
  // to the unbilled sum.
  await write()
  const { id: calledOff } = (await write(booked)).data
  await send(`POST /consignment-notes/${calledOff}/status`, { status: 'CANCELLED', reason: 'Wet' })
  const totals = async () => (await send<{ totals: object }>('GET /bank-accounts')).data.totals
  // 7,400 and 5% GST make 7,770. It stands apart from the balance, because no payment has been
  // recorded yet.
  expect(await totals()).toEqual({ balancePaise: 0, unbilledPaise: 7_770_00 })
  const listed = async () => {
    const { data } = await send<{ items: { id: string }[] }>(
      'GET /consignment-notes?status=unbilled',
    )
    return data.items.some((lr) => lr.id === id)
  }
  const { invoiceId } = (await billFor(id)).data
  // A draft is enough to record the payment, so the whole sum moves from unbilled to the balance
  // and is never counted in both.
  expect(await totals()).toEqual({ balancePaise: 7_770_00, unbilledPaise: 0 })
  // Of a draft nobody owes anything.
  expect(await listed()).toBe(true)
  await send(`POST /invoices/${invoiceId}/issue`, {})
  expect(await listed()).toBe(false)
})

it('has cash of a booking in the drawer of the till that took it, billed or not', async () => {
  const { phone, body, billFor, send, write } = await biller()
  const [first, later] = [phone('till-1'), phone('till-2')]
  // The cash expected in each drawer, in rupees and from low to high, so the order of the sessions
  // in the answer does not matter.
  const drawers = async () => {
    const { data } = await first<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data.map(({ expectedCashPaise }) => expectedCashPaise / 100).toSorted((a, b) => a - b)
  }
  // Always books from the first till, so the cash belongs in its drawer, M1.
  const book = async (rupees: number) => {
    const paid = { advancePaise: rupees * 100, paidAtBookingMode: 'CASH' } as const
    return (await first<LorryReceipt>('POST /consignment-notes', body(paid))).data.id
  }
  await first('POST /pos-counter-sessions', { stationName: 'M1' })
  const [billed, sentBack, calledOff] = [await book(5000), await book(300), await book(200)]
  expect(await drawers()).toEqual([5500])
  const cancelled = { status: 'CANCELLED', reason: 'Wet' }
  // One receipt is called off at the till and the other by the office. Both give their cash back:
  // 5,500 less 300 and 200 leaves 5,000.
  await first(`POST /consignment-notes/${sentBack}/status`, cancelled)
  await send(`POST /consignment-notes/${calledOff}/status`, cancelled)
  await later('POST /pos-counter-sessions', { stationName: 'M2' })
  const ids = { ids: [billed] }
  // The second till makes the bill, but the cash stays where it was taken. Its own drawer keeps 0.
  expect((await later('POST /consignment-notes/freight-bill', ids)).error).toBeUndefined()
  expect(await drawers()).toEqual([0, 5000])
  // Asking for the bill again must not add the cash a second time.
  await billFor(billed)
  expect(await drawers()).toEqual([0, 5000])
  // Corrects the advance from 5,000 to 4,000. The office sends it, yet the drawer that took the
  // money is the one that goes down.
  const right = body({ advancePaise: 4000_00, paidAtBookingMode: 'CASH' })
  await send(`PATCH /consignment-notes/${billed}`, right)
  expect(await drawers()).toEqual([0, 4000])
  // Who pays only after the goods were written down pays at the till that he comes to.
  const { id } = (await write()).data
  const paid = body({ advancePaise: 100_00, paidAtBookingMode: 'CASH' })
  await later(`PATCH /consignment-notes/${id}`, paid)
  expect(await drawers()).toEqual([100, 4000])
  await billFor(id)
  expect(await drawers()).toEqual([100, 4000])

  // Only he knows whether more cash lay in a drawer that was counted since, or comes now.
  const waiting = await book(500)
  const { data: open } = await first<{ id: string; stationName: string }[]>(
    'GET /pos-counter-sessions',
  )
  const counted = open.find(({ stationName }) => stationName === 'M1')
  await first(`POST /pos-counter-sessions/${counted?.id}/close`, { closingCashPaise: 4500_00 })
  // Raises the advance from the second till and gives back the code of the refusal, or undefined
  // when it goes through.
  const raise = async (rupees: number, more: object) => {
    const sent = { ...body({ advancePaise: rupees * 100, paidAtBookingMode: 'CASH' }), ...more }
    return (await later(`PATCH /consignment-notes/${waiting}`, sent)).details?.code
  }
  expect(await raise(600, {})).toBe('WHY_MORE')
  // If 500 was a typing error for 600, no cash comes now. The second drawer keeps its 100 and the
  // closed one its 4,500.
  await raise(600, { moreWhy: 'TYPED_WRONG' })
  expect(await drawers()).toEqual([100, 4500])
  // Here cash does come, but only what goes beyond the 600 already written: 200 is added to the
  // 100 of the second drawer.
  await raise(800, { moreWhy: 'MORE_CAME' })
  expect(await drawers()).toEqual([300, 4500])
  await billFor(waiting)
  expect(await drawers()).toEqual([300, 4500])
})

// The party paid 12,600 at booking. Worked out anew after he is registered, the freight alone
// would be 12,000, so saving a note must not work it out anew.
it('lowers what was paid at booking for no other word of the receipt', async () => {
  const { write, body, billFor, bill, issue, send, sender } = await biller()
  const paid = { paymentBasis: 'PAID', paidAtBookingMode: 'CASH' } as const
  const { id } = (await write(paid)).data
  const { invoiceId } = (await billFor(id)).data
  await issue(invoiceId)
  // From now on he pays the GST himself, and this freight is paid with it.
  await send(`PATCH /contacts/${sender.id}`, { gstin: '24AAACC1206D1ZM' })
  const noted = await send(`PATCH /consignment-notes/${id}`, body({ ...paid, notes: 'Call first' }))
  expect(noted.error).toBeUndefined()
  // The bill was issued before he had a GSTIN and still asks for 12,600, so a smaller payment
  // would leave 600 open.
  expect(await bill(invoiceId)).toMatchObject({ paidPaise: 12_600_00, balanceDuePaise: 0 })
})

it('pays what its bill asks for later with what was over of the freight', async () => {
  const { shop, write, registered, billFor, bill, issue, send } = await biller()
  const paid = { paymentBasis: 'PAID', paidAtBookingMode: 'CASH' } as const
  const from = { consignorContactId: registered.id, gstPaidBy: 'CONSIGNOR' } as const
  const { id } = (await write({ ...paid, ...from, freightPaise: 10_000_00 })).data
  const { invoiceId } = (await billFor(id)).data
  await issue(invoiceId)
  const [line] = (await bill(invoiceId)).lines
  // The 10,000 was paid in full. The first price leaves 1,000 of it over, and the second takes 500
  // of that back.
  for (const rupees of [9_000, 9_500]) {
    const lines = [{ ...line, description: line?.sourceName, unitPricePaise: rupees * 100 }]
    expect((await send(`PATCH /invoices/${invoiceId}`, { lines })).error).toBeUndefined()
  }
  expect(owedInAllBy(shop, registered.id)).toBe(0)
  // The debit note asks for 300 more, which the 500 left over has to cover without a new payment.
  const more = [{ originalInvoiceLineId: line?.id, additionalUnitPricePaise: 300_00 }]
  const note = { originalInvoiceId: invoiceId, reason: 'Halted', lines: more }
  const { data } = await send<{ id: string }>('POST /sales-debit-notes', note)
  await send(`POST /sales-debit-notes/${data.id}/issue`, {})
  // 9,500 and 300 make 9,800, all of it paid from the 10,000.
  expect(await bill(invoiceId)).toMatchObject({ paidPaise: 9_800_00, balanceDuePaise: 0 })
})

it('records an advance that never came no second time, and one that was raised in full', async () => {
  const { write, body, billFor, send } = await biller()
  const advance = (rupees: number) =>
    ({ advancePaise: rupees * 100, paidAtBookingMode: 'CASH' }) as const
  const { id } = (await write(advance(5000))).data
  // Leaves out cancelled payments, since the question is what still counts.
  const standing = async () =>
    (await send<{ items: Saved<Payment>[] }>('GET /payments')).data.items.filter(
      ({ status }) => status !== 'CANCELLED',
    )
  const first = (await billFor(id)).data.invoiceId
  // The payment is cancelled apart from the bill, which says that the money never came. A new bill
  // of the same receipt must remember that.
  await send(`POST /payments/${(await standing())[0]?.id}/cancel`, { reason: 'He never paid' })
  await send(`POST /invoices/${first}/cancel`, { reason: 'Wrong rate' })
  await billFor(id)
  expect(await standing()).toEqual([])
  await send(`PATCH /consignment-notes/${id}`, body(advance(6000)))
  // Nothing of the 5,000 stands any more, so the raised advance is recorded as 6,000 and not as
  // the 1,000 between them.
  expect((await standing()).map((one) => one.amountPaise)).toEqual([6_000_00])
})

it('takes the GST with freight that is paid at booking, where the bill carries it', async () => {
  const { make, send, registered, receiver, billFor, issue, payments, write } = await biller({
    gtaForwardCharge: true,
    itcScheme: 'NO_ITC',
  })
  const route = {
    source: 'PHONE',
    contactName: 'Kiran',
    fromPlace: 'Anand',
    toPlace: 'Surat',
    goodsDescription: 'Rods',
  }
  const asked = await make('/fleet/pickups', { ...route, consignorContactId: registered.id })
  // Turns a pickup into a receipt, bills it and issues the bill, so that only the choice of who
  // pays the GST differs.
  const booked = async (id: string, gstPaidBy: 'TRANSPORTER' | 'CONSIGNOR') => {
    const { data } = await send<PickupRequest>(`POST /fleet/pickups/${id}/convert`, {
      consigneeContactId: receiver.id,
      freightPaise: 3400_00,
      paymentBasis: 'PAID',
      paidAtBookingMode: 'CASH',
      billTo: 'CONSIGNOR',
      gstPaidBy,
    })
    return (await issue((await billFor(data.lrId!)).data.invoiceId)).data
  }
  // 3,400 and 5% GST make 3,570, and that is what was taken at booking. Taking the freight alone
  // would leave 170 open.
  expect(await booked(asked.id, 'TRANSPORTER')).toMatchObject({
    totalPaise: 3570_00,
    balanceDuePaise: 0,
  })
  expect(await payments()).toEqual([3570_00])
  // A registered sender who pays the GST himself pays the freight alone.
  const other = await make('/fleet/pickups', { ...route, consignorContactId: registered.id })
  expect(await booked(other.id, 'CONSIGNOR')).toMatchObject({
    totalPaise: 3400_00,
    balanceDuePaise: 0,
  })
  // Compared as sets, because the order of the payments is not what is tested.
  expect(new Set(await payments())).toEqual(new Set([3400_00, 3570_00]))
  // Freight of 0 is allowed and comes to a billed amount of 0.
  expect((await write({ freightPaise: 0 })).data).toMatchObject({ billedPaise: 0 })
})

it('uses the service that was chosen, the oldest one, or none', async () => {
  const { write, billFor, bill, make, send } = await biller()
  // Writes a new receipt for each call, as one that is on a bill cannot be billed again.
  const names = async () => {
    const { id } = (await write()).data
    const made = await bill((await billFor(id)).data.invoiceId)
    return made.lines.map(({ sourceName, hsnCode }) => `${sourceName} ${hsnCode}`)
  }
  expect(await names()).toEqual([expect.stringMatching(/^Freight · .* 996511$/)])
  const service = (name: string, sacCode: string) =>
    make('/service-items', { name, sacCode, sellingPricePaise: 1, defaultGstRateBps: 500 })
  // The oldest of the three, but its code is not one of freight. It must be passed over for 'Full
  // truck', and it is missing from the choices below.
  await service('Packing', '998540')
  await service('Full truck', '996511')
  const { id: serviceItemId } = await service('Part load', '996791')
  expect(await names()).toEqual(['Full truck 996511'])
  const set = await send<FreightServiceChoice>('POST /consignment-notes/freight-service', {
    serviceItemId,
  })
  expect(set.data.items.map(({ name }) => name)).toEqual(['Full truck', 'Part load'])
  // The chosen service now goes before the older one, and the bill takes its code along with its
  // name.
  expect(await names()).toEqual(['Part load 996791'])
})

it('corrects what was recorded as paid at booking when that was typed wrongly', async () => {
  const { write, body, billFor, send, issue, bill } = await biller()
  // The way of paying is kept beside the amount, because a correction can change both.
  const taken = async () =>
    (await send<{ items: Payment[] }>('GET /payments')).data.items
      .filter(({ status }) => status !== 'CANCELLED')
      .map((one) => [one.source, one.amountPaise])
  const { id } = (await write({ advancePaise: 10_000_00, paidAtBookingMode: 'CASH' })).data
  const change = (more: Partial<LorryReceiptBody>) =>
    send(`PATCH /consignment-notes/${id}`, body(more))
  const first = (await billFor(id)).data.invoiceId
  // The 10,000 in cash gives way to 1,000 by UPI. A single payment may remain, or the money would
  // be counted twice.
  await change({ advancePaise: 1_000_00, paidAtBookingMode: 'UPI' })
  expect(await taken()).toEqual([['UPI', 1_000_00]])
  await issue(first)
  expect(await bill(first)).toMatchObject({ paidPaise: 1_000_00 })
  await send(`POST /invoices/${first}/cancel`, { reason: 'Wrong rate' })
  // Sent without an advance, which says that nothing was paid at booking. The payment goes even
  // though its bill was cancelled before.
  await change({})
  expect(await taken()).toEqual([])
})

it('asks for a bill in full while the party has paid for other goods, which are not billed yet', async () => {
  const { write, billFor, issue, send, shop, sender } = await biller()
  // This first bill of 12,600 is the only debt. The money that comes next is for other goods.
  await issue((await billFor((await write()).data.id)).data.invoiceId)
  const booked = (await write({ paymentBasis: 'PAID', paidAtBookingMode: 'UPI' })).data
  const toPay = (await write({ paymentBasis: 'TO_PAY', freightPaise: 2_000_00 })).data
  await send('POST /fleet/to-pay/collect', { lrId: toPay.id, amountPaise: 2_100_00, mode: 'CASH' })
  const owed = () => owedInAllBy(shop, sender.id) / 100
  // The 12,600 paid at booking and the 2,100 collected at the destination wait for their own bill,
  // and must not make this one look paid.
  expect(owed()).toBe(12_600)
  // The new bill comes to 14,700, just what was paid for its two receipts, so the debt stays as it
  // was.
  await issue((await billFor(booked.id, toPay.id)).data.invoiceId)
  expect(owed()).toBe(12_600)
  // What nobody carries any more, he has paid ahead.
  const other = (await write({ paymentBasis: 'TO_PAY', freightPaise: 1_000_00 })).data
  await send('POST /fleet/to-pay/collect', { lrId: other.id, amountPaise: 1_050_00, mode: 'CASH' })
  await send(`POST /consignment-notes/${other.id}/status`, { status: 'CANCELLED', reason: 'Lost' })
  // With the goods called off, their 1,050 has no bill to wait for and counts against the debt:
  // 12,600 less 1,050 is 11,550.
  expect(owed()).toBe(11_550)
})

// The same freight would otherwise be taken twice, once at each end. Even 12,000 of the 12,600 is
// enough for the refusal.
it('never takes freight at booking that was collected at the destination', async () => {
  const { write, body, send } = await biller()
  const { id } = (await write({ paymentBasis: 'TO_PAY' })).data
  await send('POST /fleet/to-pay/collect', { lrId: id, amountPaise: 12_000_00, mode: 'CASH' })
  const paid = body({ paymentBasis: 'PAID', paidAtBookingMode: 'CASH' })
  expect((await send(`PATCH /consignment-notes/${id}`, paid)).error).toMatch(/was collected/)
})

it('keeps what was written on the draft, and frees a receipt that was taken off it', async () => {
  const { write, body, billFor, bill, issue, receipt, send } = await biller()
  const [one, two] = [(await write()).data, (await write()).data]
  const { invoiceId } = (await billFor(one.id, two.id)).data
  // Although the bill is only a draft, its receipt cannot move to another party, because one bill
  // is for one party.
  const toOther = await send(`PATCH /consignment-notes/${one.id}`, body({ billTo: 'CONSIGNEE' }))
  expect(toOther.error).toMatch(/Cancel the bill first/)
  const freight = { quantity: '1', gstRateBps: 500, hsnCode: '996511', priceIncludesTax: false }
  const { id, sourceName: description } = (await bill(invoiceId)).lines[0]!
  // The new lines replace those of the draft. The first keeps its id and the number of its receipt
  // at a price of 1 paisa, a toll is added, and the second receipt has no line any more.
  const lines = [
    { ...freight, id, description, unitPricePaise: 1, tradeFields: { lrNo: one.number } },
    { ...freight, description: 'Toll', unitPricePaise: 500_00 },
  ]
  await send(`PATCH /invoices/${invoiceId}`, { lines })
  const prices = async () =>
    (await bill(invoiceId)).lines.map(({ unitPricePaise }) => unitPricePaise)
  // The freight has not changed, so the price written by hand has to stay.
  await send(`PATCH /consignment-notes/${one.id}`, body({ notes: 'Call first' }))
  expect(await prices()).toEqual([1, 500_00])
  // A new freight does replace the price written by hand, but only on the line of this receipt.
  // The toll keeps its 500.
  await send(`PATCH /consignment-notes/${one.id}`, body({ freightPaise: 9_000_00 }))
  expect(await prices()).toEqual([9_000_00, 500_00])
  await issue(invoiceId)
  expect((await receipt(one.id)).invoiceId).toBe(invoiceId)
  // The second receipt had no line left when the bill was issued, so it is free to go on another
  // one.
  expect((await receipt(two.id)).invoiceId).toBeNull()
})

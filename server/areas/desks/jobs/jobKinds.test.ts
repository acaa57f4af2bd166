/*
 * Runs the kinds of job that single trades have, such as weddings, printing, garages and
 * tailoring, against a test shop. Each test opens its own shop at a fixed time, sends requests as
 * a member would, and reads the replies or the figures that follow from them. Amounts are in
 * paise, written with the underscore before the last two digits, so 920_00 is ₹920. The dates and
 * sums expected here hang on the start time given to open, so moving that means reckoning them
 * again.
 */
import { expect, test } from 'vitest'
import type { JobBoard, KarigarPay, ServicePackage } from '#/desks/jobs/client'
import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import type { ServiceDueReply, VehicleHistory } from '#/desks/vehicles/garage/client'
import { onHandOf } from '#server/core/stock/stock'
import { type Bill, bills } from '#server/core/bills/bills'
import { openBills } from '#server/core/figures/dues'
import type { Saved } from '#server/frame/records'
import { testShop } from '#server/demo/testShop'
import type { Trade } from '#server/demo/trades'
import type { Business } from '#server/core/business/business'

/**
 * Builds a shop of the given trade with one customer in it. The trade sections are switched on by
 * writing the business record directly, and a trade that is not in the table gets an empty list.
 * The clock starts at half past ten in the morning, Indian time, so the UTC day and the Indian day
 * agree.
 */
async function open(trade: Trade, start = '2027-01-05T05:00:00Z') {
  const server = testShop(trade, start)
  const { make, shop, clock, join } = server
  let { send } = server
  const sections = { automobile: ['workshop'], services: ['tailoring', 'events', 'printing'] }
  shop
    .records<Business>('business')
    .change(shop.id, { tradeSections: sections[trade as keyof typeof sections] ?? [] })
  const contactId = (
    await make('/contacts', {
      displayName: 'Kiran',
      billingAddress: { city: 'Anand' },
      stateCode: '24',
    })
  ).id
  // Throws the refusal's text, so a step that should succeed stops the test where it failed. Steps
  // that are expected to be refused use send instead and read the code.
  const ask = async <Data = JobOrder>(route: string, body?: object): Promise<Data> => {
    const { data, error } = await send<Data>(route, body)
    if (error) throw new Error(error)
    return data
  }
  const job = (body: object = {}) =>
    ask('POST /job-orders', { contactId, itemName: 'Thing', problem: 'As told', ...body })
  // Moves the clock and joins anew. Because ask reads the variable send at each call, it uses the
  // new session without being built again.
  const waitUntil = (time: string) => {
    clock.now = Date.parse(time)
    // No session lasts so long.
    send = join(shop).send
  }
  return { ...server, ask, job, contactId, waitUntil }
}

test('the rest of a wedding is due when that is, or by the day that was agreed, wherever both move to', async () => {
  const { ask, job, make, shop, send } = await open('services')
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Catering',
    sacCode: '996334',
    defaultGstRateBps: 500,
    sellingPricePaise: 100_00,
  })
  const wedding = {
    kind: 'EVENT',
    venue: 'Lawn',
    dueDate: '2027-02-20',
    estimatePaise: 2_04_800_00,
  }
  // Makes a wedding, bills it and issues the bill, as openBills is where the due day is read.
  // Double booking is allowed because both weddings fall on the same day. The returned functions
  // look the day up afresh, and after changes the job first.
  const billed = async (more: object = {}) => {
    const { id } = await job({ ...wedding, allowDoubleBooking: true, ...more })
    const asked = { estimateServiceItemId: serviceItemId }
    const path = `POST /job-orders/${id}/convert-to-invoice`
    const { invoiceId } = await ask<{ invoiceId: string }>(path, asked)
    await make(`/invoices/${invoiceId}/issue`, {})
    const dueDay = () => openBills(shop).find((bill) => bill.id === invoiceId)?.dueDay
    const after = async (change: object) => {
      await ask(`PATCH /job-orders/${id}`, change)
      return dueDay()
    }
    return { invoiceId, dueDay, after }
  }
  const first = await billed()
  expect(first.dueDay()).toBe('2027-02-20')
  // While no day was agreed for the rest, the due day follows the wedding itself. An agreed day
  // then takes its place, and clearing it with null brings back the wedding's own day, 27
  // February.
  expect(await first.after({ dueDate: '2027-02-27' })).toBe('2027-02-27')
  expect(await first.after({ balanceDueOn: '2027-02-10' })).toBe('2027-02-10')
  expect(await first.after({ balanceDueOn: null })).toBe('2027-02-27')

  const agreed = await billed({ venue: 'Hall', balanceDueOn: '2027-02-10' })
  expect(agreed.dueDay()).toBe('2027-02-10')
  // Here the day was agreed from the start, so moving the wedding to 27 February leaves the bill
  // due on the 10th.
  expect(await agreed.after({ dueDate: '2027-02-27' })).toBe('2027-02-10')
  // Somebody has agreed on another day with the family since.
  const typed = { dueDate: '2027-03-05T00:00:00+05:30' }
  await send(`PATCH /invoices/${agreed.invoiceId}`, typed, { 'X-Edit-Reason': 'x' })
  // Once a due date has been typed on the bill itself, a later change on the job no longer moves
  // it, so 5 March stays.
  expect(await agreed.after({ balanceDueOn: '2027-02-12' })).toBe('2027-03-05')
})

test('a hall is taken for all days of a wedding, and its instalments are laid against what was paid', async () => {
  const { ask, job, make, send, contactId } = await open('services')
  const wedding = { kind: 'EVENT', venue: 'Shree Party Plot', dueDate: '2027-02-14', eventDays: 3 }
  // 350 plates at ₹920 make the estimate of ₹3,22,000, which is also the sum of the three
  // instalments. They are given out of order on purpose.
  const { id } = await job({
    ...wedding,
    rateBasis: 'PLATE',
    ratePaise: 920_00,
    guests: 350,
    advancePlan: [
      { dueOn: '2027-01-20', amountPaise: 1_20_000_00, note: null },
      { dueOn: '2027-01-01', amountPaise: 80_000_00, note: null },
      { dueOn: '2027-02-10', amountPaise: 1_22_000_00, note: null },
    ],
  })
  const paid = await ask(`POST /job-orders/${id}/advance`, {
    amountPaise: 1_40_000_00,
    source: 'BANK',
  })
  expect(paid).toMatchObject({ estimatePaise: 3_22_000_00, eventBalancePaise: 1_82_000_00 })
  // The instalments are paid in order of their dates: ₹1,40,000 covers the ₹80,000 of 1 January
  // and ₹60,000 of the ₹1,20,000 due on the 20th. The third is not yet due on 5 January.
  expect(paid.advanceSchedule?.rows.map(({ state }) => state)).toEqual(['PAID', 'PART', 'LATER'])

  const other = { contactId, itemName: 'Reception', problem: 'Dinner', kind: 'EVENT' }
  // The venue is written here in small letters and with two spaces, and must still count as the
  // same hall. The function gives the refusal's code, or undefined when the booking went through.
  const on = async (dueDate: string, more: object = {}) => {
    const body = { ...other, venue: 'shree  party plot', dueDate, ...more }
    return (await send('POST /job-orders', body)).details?.code
  }
  // Three days from the 14th take the hall up to the 16th. The 15th falls inside, two days from
  // the 13th reach the 14th, and the 17th is the first free day.
  expect(await on('2027-02-15')).toBe('VENUE_TAKEN')
  expect(await on('2027-02-13', { eventDays: 2 })).toBe('VENUE_TAKEN')
  expect(await on('2027-02-17')).toBeUndefined()
  expect(await on('2027-02-15', { allowDoubleBooking: true })).toBeUndefined()
  // What does not move the wedding asks nobody again.
  const told = await ask(`PATCH /job-orders/${id}`, {
    notes: 'Jain food',
    estimatePaise: 3_20_000_00,
  })
  expect(told.estimatePaise).toBe(3_20_000_00)
  // A fourth day reaches the 17th, which the booking made above has taken, so a longer wedding is
  // checked again although a new note was not.
  expect((await send(`PATCH /job-orders/${id}`, { eventDays: 4 })).details?.code).toBe(
    'VENUE_TAKEN',
  )

  // What was let off the bill is not money that came in.
  const hall = { name: 'Hall', sacCode: '997212', defaultGstRateBps: 1800 }
  const { id: estimateServiceItemId } = await make('/service-items', hall)
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    { estimateServiceItemId },
  )
  const bill = await ask<Saved<Bill>>(`POST /invoices/${invoiceId}/issue`, {})
  await ask(`POST /job-orders/${id}/apply-advance`, {})
  // Half of the bill is credited. If the credit counted as money received, more of the instalments
  // would show as paid; they must stand as they did after the ₹1,40,000 alone.
  const { id: noteId } = await make('/credit-notes', {
    originalInvoiceId: invoiceId,
    reason: 'Cold food',
    lines: [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '0.5' }],
  })
  await ask(`POST /credit-notes/${noteId}/issue`, {})
  const { advanceSchedule } = await ask(`GET /job-orders/${id}`)
  expect(advanceSchedule?.rows.map(({ state }) => state)).toEqual(['PAID', 'PART', 'LATER'])
})

test('what was agreed for a hall is told and billed, and what another bill has had of its money is owed', async () => {
  const { ask, job, make, contactId } = await open('services')
  const hall = { name: 'Hall', sacCode: '997212', defaultGstRateBps: 1800 }
  const { id: serviceItemId } = await make('/service-items', hall)
  // Converting a job answers with invoiceId, while a bill made directly answers with its own id,
  // so both are tried before the bill is issued.
  const billed = async (path: string, body: object) => {
    const made = await ask<{ invoiceId?: string; id: string }>(path, body)
    const bill = made.invoiceId ?? made.id
    await ask(`POST /invoices/${bill}/issue`, {})
    return bill
  }
  const plates = { kind: 'EVENT', rateBasis: 'PLATE', ratePaise: 540_00, guests: 260 }
  // 260 plates at ₹540 would come to ₹1,40,400, but the agreed ₹1,25,000 was typed and stands as
  // the price.
  const { id } = await job({ ...plates, dueDate: '2027-02-14', estimatePaise: 1_25_000_00 })
  const balance = async () => (await ask(`GET /job-orders/${id}`)).eventBalancePaise
  expect(await balance()).toBe(1_25_000_00)
  // The form sends along what was saved; more guests are a new price.
  const estimateOf = async (body: object) =>
    (await ask(`PATCH /job-orders/${id}`, body)).estimatePaise
  // The estimate sent equals the saved one, so it does not count as typed, and 300 plates at ₹540
  // give ₹1,62,000. In the next step ₹1,25,000 differs from what is saved by then, so it is taken
  // as agreed anew.
  expect(await estimateOf({ guests: 300, estimatePaise: 1_25_000_00 })).toBe(1_62_000_00)
  expect(await estimateOf({ guests: 260, estimatePaise: 1_25_000_00 })).toBe(1_25_000_00)

  const advance = { amountPaise: 30_000_00, source: 'BANK' }
  const { advances } = await ask(`POST /job-orders/${id}/advance`, advance)
  const other = await billed('POST /invoices', {
    contactId,
    invoiceDate: '2027-01-05T05:00:00Z',
    lines: [{ serviceItemId, quantity: '1', unitPricePaise: 18_000_00, priceIncludesTax: true }],
  })
  // Of the ₹30,000 paid ahead, ₹18,000 goes to another bill. Only ₹12,000 still counts for the
  // wedding, which leaves ₹1,13,000 to pay, both before and after its own bill is issued.
  await ask(`POST /payments/${advances?.[0]?.paymentId}/allocate`, {
    allocations: [{ invoiceId: other, amountPaise: 18_000_00 }],
  })
  expect(await balance()).toBe(1_13_000_00)
  const asked = { estimateServiceItemId: serviceItemId }
  await billed(`POST /job-orders/${id}/convert-to-invoice`, asked)
  expect(await balance()).toBe(1_13_000_00)

  const off = await job({
    ...plates,
    advancePlan: [{ dueOn: '2027-01-02', amountPaise: 1, note: null }],
  })
  const cancelled = { status: 'CANCELLED', reason: 'Postponed' }
  // A cancelled event asks for nothing, so both the balance and the schedule are null, though an
  // instalment was planned.
  expect(await ask(`POST /job-orders/${off.id}/status`, cancelled)).toMatchObject({
    eventBalancePaise: null,
    advanceSchedule: null,
  })
})

test('plates and setup are billed beside the estimate where somebody says so, and stay when the job changes', async () => {
  const { ask, job, make, shop } = await open('services')
  const { id: estimateServiceItemId } = await make('/service-items', {
    name: 'Printing',
    sacCode: '998912',
    defaultGstRateBps: 1800,
    sellingPricePaise: 100_00,
  })
  const spec = {
    sizeText: '',
    paperGsm: null,
    paperKind: '',
    colours: '',
    plates: null,
    proofs: [],
  }
  const cards = {
    kind: 'PRINT',
    itemName: 'Invitations',
    estimatePaise: 9_450_00,
    printJob: { ...spec, printQty: 350, setupChargePaise: 620_00 },
  }
  // Without an argument withSetup is undefined and so is not sent at all, which must bill the
  // estimate alone. The bill is read again at each call, to show what later changes to the job
  // have done to it.
  const billed = async (withSetup?: boolean) => {
    const { id } = await job(cards)
    const path = `POST /job-orders/${id}/convert-to-invoice`
    const asked = { estimateServiceItemId, withSetup }
    const { invoiceId } = await ask<{ invoiceId: string }>(path, asked)
    return { id, bill: () => bills(shop).get(invoiceId) }
  }
  const alone = await billed()
  expect(alone.bill().totalPaise).toBe(9_450_00)
  const both = await billed(true)
  // ₹9,450 and ₹620 make ₹10,070, tax included, of which 18 parts in 118 are ₹1,536.10.
  expect(both.bill()).toMatchObject({ totalPaise: 10_070_00, totalTaxPaise: 1_536_10 })
  // The new estimate changes its own line only: ₹9,000 and the setup of ₹620 give ₹9,620.
  await ask(`PATCH /job-orders/${both.id}`, { estimatePaise: 9_000_00 })
  expect(both.bill().lines.map(({ description }) => description)).toEqual([
    'Invitations · 350 copies · JO/26-27/0002',
    'Plates and setup · JO/26-27/0002',
  ])
  expect(both.bill().totalPaise).toBe(9_620_00)
})

test('paper leaves the stock by the difference between two saves', async () => {
  const { ask, job, make, shop } = await open('services')
  const { id: paper } = await make('/products', {
    name: 'Art paper',
    hsnCode: '4810',
    unit: 'PCS',
    purchasePricePaise: 2_00,
  })
  // Stock is counted in thousandths of a unit, so dividing by 1000 gives sheets.
  const left = () => onHandOf(shop, paper) / 1000
  const used = (quantity: string) => ({ materials: [{ productId: paper, quantity }] })
  const { id, printCosting, materialsUsed } = await job({
    kind: 'PRINT',
    estimatePaise: 2360_00,
    ...used('500'),
  })
  // 500 sheets at ₹2 cost ₹1,000. The estimate of ₹2,360 holds ₹2,000 before 18% GST, so ₹1,000 is
  // left as margin.
  expect(printCosting).toMatchObject({ materialsPaise: 1000_00, marginPaise: 1000_00 })
  expect(materialsUsed).toEqual([{ productId: paper, name: 'Art paper' }])
  // The shop has bought no paper, so its stock goes below zero and the job is still taken.
  expect(left()).toBe(-500)
  // Saving a note must not take the same paper a second time; using 450 in place of 500 then puts
  // 50 sheets back.
  await ask(`PATCH /job-orders/${id}`, { notes: 'Matt' })
  expect(left()).toBe(-500)
  await ask(`PATCH /job-orders/${id}`, used('450'))
  expect(left()).toBe(-450)

  // What was begun has used its paper.
  const cancel = (one: string) =>
    ask(`POST /job-orders/${one}/status`, { status: 'CANCELLED', reason: 'No wedding' })
  const other = await job({ kind: 'PRINT', ...used('200') })
  await cancel(other.id)
  // The 200 sheets of a job that nobody had begun come back when it is cancelled. The first job
  // was in progress, so its 450 stay used.
  expect(left()).toBe(-450)
  await ask(`POST /job-orders/${id}/status`, { status: 'IN_PROGRESS' })
  await cancel(id)
  expect(left()).toBe(-450)
})

test('a car that comes back is due by the km that it does, once it has left the shop', async () => {
  const { ask, job, make, waitUntil } = await open('automobile', '2026-10-01T05:00:00Z')
  const rate = { sacCode: '998714', sellingPricePaise: 900_00, defaultGstRateBps: 1800 }
  const serviceItemId = (await make('/service-items', { name: 'Labour', ...rate })).id
  const visit = async (serialNo: string, kmReading: number) => {
    const lines = [{ serviceItemId, quantity: '1' }]
    const terms = { warrantyDays: 45, nextAfterKm: 6000, nextAfterMonths: 7 }
    return job({ serialNo, kmReading, lines, ...terms })
  }
  // Hands the car over, then bills the job and issues the bill. It returns the reply of the first
  // step, because that one carries the end of the repair warranty.
  const deliver = async (id: string) => {
    const done = await ask(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
    const { invoiceId } = await ask<{ invoiceId: string }>(
      `POST /job-orders/${id}/convert-to-invoice`,
      {},
    )
    await ask(`POST /invoices/${invoiceId}/issue`, {})
    return done
  }
  await deliver((await visit('GJ06KD2270', 30_400)).id)
  waitUntil('2027-01-09T05:00:00Z')
  // The number is written in another way than on the first visit, and both visits must still be
  // found as one vehicle.
  const { id } = await visit('gj-06 kd 2270', 33_900)
  const due = () => ask<ServiceDueReply>('GET /auto/service-due?days=366')
  // A car that stands in the workshop is not asked to come for a service; it is only counted as
  // hidden.
  expect(await due()).toEqual({ items: [], hiddenInJob: 1 })
  // 45 days after 9 January is 23 February.
  expect((await deliver(id)).repairWarrantyTill).toBe('2027-02-23')
  // The car did 3,500 km in the 100 days between the visits, or 35 a day. The next 6,000 km then
  // take 172 days, rounded up, which ends on 30 June, before the seven months are over.
  expect((await due()).items).toMatchObject([{ dueAtKm: 39_900, dueOn: '2027-06-30', dueBy: 'km' }])
  const history = await ask<VehicleHistory>('GET /auto/vehicle-history?regNo=gj-06%20kd%202270')
  expect([history.bills.length, history.jobs.length]).toEqual([2, 2])

  // A free service has no bill: it was done all the same, and tells when the next one is due.
  waitUntil('2027-07-02T05:00:00Z')
  const free = await visit('GJ06KD2270', 40_000)
  await ask(`POST /job-orders/${free.id}/status`, { status: 'DELIVERED' })
  const [row] = (await due()).items
  // Without a bill the row carries the job's id and number in its place, and the mark below is set
  // by that same id.
  expect(row).toMatchObject({ jobId: free.id, invoiceNumber: free.number, customerName: 'Kiran' })
  expect(row).toMatchObject({ overdue: false, dueAtKm: 46_000, lastVisit: '2027-07-02' })
  await ask('PUT /auto/service-due/mark', {
    regNo: row?.regNo,
    invoiceId: free.id,
    status: 'REMINDED',
  })
  expect((await due()).items).toMatchObject([{ mark: { status: 'REMINDED' } }])
})

test('the board, the word of the customer and the packages of a garage', async () => {
  const { ask, job, send } = await open('automobile')
  const { id } = await job({ dueDate: '2027-01-01', estimatePaise: 3400_00 })
  const ready = await job({ dueDate: '2027-01-01' })
  await ask(`POST /job-orders/${ready.id}/status`, { status: 'READY' })
  await ask(`POST /job-orders/${id}/stage`, { stage: 'WAITING_PARTS' })
  const { groups } = await ask<JobBoard>('GET /job-orders/board')
  const filled = groups.filter(({ count }) => count > 0)
  // Both jobs were due on 1 January and today is the 5th. The one that is ready stands under READY
  // and not among the overdue, and waiting for parts does not take the other out of OVERDUE.
  expect(filled.map(({ group, items }) => [group, items[0]?.id])).toEqual([
    ['OVERDUE', id],
    ['READY', ready.id],
  ])

  const agreed = { kind: 'ESTIMATE', decision: 'APPROVED', how: 'PHONE', by: 'Kiran' }
  expect((await ask(`POST /job-orders/${id}/approvals`, agreed)).estimateAnswer).toBe('APPROVED')
  const extra = await send(`POST /job-orders/${id}/approvals`, { ...agreed, kind: 'EXTRA' })
  // Extra work needs a note of what it is, while the answer to the estimate above went through
  // without one.
  expect(extra.error).toBe('Say what the extra work is')

  const labour = { description: 'Labour', quantity: '1', unitPricePaise: 800_00 }
  const line = { ...labour, hsnCode: '998714', gstRateBps: 1800, tradeFields: { doneBy: 'Ravi' } }
  // Oil costs what it costs on that day, unless the garage has given it another price.
  const item = { name: 'Oil', hsnCode: '2710', sellingPricePaise: 380_00, defaultGstRateBps: 1800 }
  const { id: productId } = await ask<{ id: string }>('POST /products', item)
  const oil = (unitPricePaise: number) => ({ productId, quantity: '4', unitPricePaise })
  const lines = [line, oil(380_00), oil(350_00)]
  await ask('POST /job-orders/packages', { name: '10,000 km', lines, afterKm: 10_000 })
  const { items } = await ask<{ items: ServicePackage[] }>('GET /job-orders/packages')
  // Oil at ₹380 equals its selling price, so the package stores no price and follows the product.
  // The oil at ₹350 keeps its own. Who did the labour belongs to one job and is left out of the
  // package.
  expect(items).toMatchObject([
    {
      afterKm: 10_000,
      lines: [
        { sourceName: 'Labour', unitPricePaise: 800_00, tradeFields: {} },
        { sourceName: 'Oil', unitPricePaise: null },
        { sourceName: 'Oil', unitPricePaise: 350_00 },
      ],
    },
  ])
  const marks = [{ area: 'OTHER', kind: 'DENT' }]
  // A mark in the area OTHER that says nothing more is refused.
  expect((await send(`PATCH /job-orders/${id}`, { damageMarks: marks })).error).toContain('Other')
})

test('a karigar is one, however his name is written', async () => {
  const { ask, job } = await open('garments')
  for (const [technician, karigarPieces] of [
    ['Rafik', 3],
    [' rafik ', 1],
    ['Imran', 9],
  ] as const) {
    const { id } = await job({ technician, karigarPieces, karigarRatePaise: 175_50 })
    // The third worker's job stays undelivered, so his nine pieces earn nothing yet.
    if (technician !== 'Imran') await ask(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
  }
  const pay = await ask<KarigarPay>('GET /job-orders/karigar-pay?from=2027-01-05&to=2027-01-05')
  // The two spellings are joined under the first: 3 and 1 are four pieces, at ₹175.50 each ₹702.
  const rafik = { karigar: 'Rafik', orders: 2, pieces: 4, payPaise: 702_00 }
  expect(pay).toEqual({ karigars: [rafik], totalPaise: 702_00 })
})

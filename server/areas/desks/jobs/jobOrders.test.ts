/*
 * Follows a job card through its whole life: lines and estimates, advances, the bill, the
 * insurer's part, credit notes, refunds and what is owed at the end. Requests go to a test shop,
 * and the results are checked both in the replies and in the figures that other desks read, such
 * as dues, ledgers and the stock. Most sums rest on labour at ₹900 with 18% GST, which is ₹1,062
 * on the bill. Each test opens a fresh shop, but the steps inside one build on each other, so
 * their order matters.
 */
import { expect, test } from 'vitest'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import {
  awaitsBill,
  isUnbilled,
  type JobListItem,
  type JobOrder,
} from '#/desks/jobs/rules/jobOrder'
import type { StaffSheet } from '#/desks/jobs/people/client'
import type { ServiceDueReply } from '#/desks/vehicles/garage/client'
import type { ContactLedger } from '#/masters/parties/client'
import type { ServerInvoice } from '#/documents/server-bills/client'
import { khataOf, khataText, khataWords } from '#/masters/parties/customers/rules/khata'
import type { DashboardReport, ShopDues } from '#/money/dues/client'
import { statementRows } from '#server/core/banking/statementLines'
import type { Bill } from '#server/core/bills/bills'
import type { Business } from '#server/core/business/business'
import { balancesAt } from '#server/core/books/books'
import { keepConsent } from '#server/core/consents'
import { contactLedger } from '#server/core/figures/contactLedger'
import { openBills } from '#server/core/figures/dues'
import { owedInAllBy } from '#server/core/figures/owedInAll'
import { jobs } from '#server/core/jobs/jobs'
import { taxedTwice } from '#server/core/orders/moneyForBills'
import { payments } from '#server/core/payments/payments'
import { onHandOf } from '#server/core/stock/stock'
import { warningsOf } from '#server/core/returns/warnings'
import { toldChanges } from '#server/core/team/tellOwner'
import { creditBill } from '#server/demo/testCredit'
import type { Trade } from '#server/demo/trades'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import type { Saved } from '#server/frame/records'
import { setSealKey } from '#server/frame/sealed'

/**
 * Half past ten in the morning of 24 December in India. Warranties, service dates and the month of
 * the commission are reckoned from this day.
 */
const START = '2026-12-24T05:00:00Z'

/**
 * Sets up one customer, oil sold by the litre at ₹380 and an hour of labour at ₹900, both with 18%
 * GST on top. The tests override what they need; garages are the default trade because claims and
 * vehicle numbers belong there.
 */
async function open(trade: Trade = 'automobile') {
  const server = testShop(trade, START)
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const rated = { defaultGstRateBps: 1800 }
  const oil = { ...rated, name: 'Oil', hsnCode: '2710', unit: 'LTR', sellingPricePaise: 380_00 }
  const oilId = (await make('/products', oil)).id
  const work = { name: 'Labour', sacCode: '998714', sellingPricePaise: 900_00 }
  const workId = (await make('/service-items', { ...work, defaultGstRateBps: 1800 })).id
  // Throws when the request is refused, so it serves the steps that must succeed. Refusals are
  // tested with send, whose reply keeps the status and the code.
  const ask = async <Data = JobOrder>(route: string, body?: object): Promise<Data> => {
    const { data, error } = await send<Data>(route, body)
    if (error) throw new Error(error)
    return data
  }
  const job = (body: object = {}) =>
    ask('POST /job-orders', { contactId, itemName: 'Swift', problem: 'It pulls', ...body })
  return { ...server, ask, job, contactId, oilId, workId }
}

test('a lock code is for the screen alone', async () => {
  const { ask, send, contactId, database } = await open('retail')
  // The request carries an idempotency key, and the reply to it tells only that there is a code.
  // The code itself comes when the single job is opened.
  const { data } = await send<JobOrder>(
    'POST /job-orders',
    { contactId, itemName: 'Phone', problem: 'Dead', lockCode: 'swipe-7391', dataWaiver: true },
    { 'Idempotency-Key': 'press-1' },
  )
  const { id, lockCode, hasLockCode } = data
  expect([lockCode, hasLockCode]).toEqual([undefined, true])
  const opened = await ask(`GET /job-orders/${id}`)
  expect(opened.lockCode).toBe('swipe-7391')
  // The form sends the unchanged code back with a note. That must not count as a new waiver, so
  // the time of the waiver stays the same.
  await ask(`PATCH /job-orders/${id}`, { lockCode: 'swipe-7391', notes: 'Called' })
  const later = await ask(`GET /job-orders/${id}`)
  expect(later.dataWaiverAt).toBe(opened.dataWaiverAt)
  // Looks through the rows of every table, so the plain code would be found wherever it was
  // written, not only in the record of the job.
  const tables = database.rows<{ name: string }>(
    "SELECT name FROM sqlite_master WHERE type = 'table'",
  )
  const all = tables.map(({ name }) => JSON.stringify(database.rows(`SELECT * FROM "${name}"`)))
  expect(all.join()).not.toContain('swipe-7391')

  // With another key the code can no longer be opened and reads as null, while the rest of the job
  // still loads. The key is set for the whole module, so this step comes last in the test.
  setSealKey('of another server')
  expect(await ask(`GET /job-orders/${id}`)).toMatchObject({ notes: 'Called', lockCode: null })
})

test('a job becomes one bill, which the next service is reckoned from, and is free when that goes', async () => {
  const { ask, job, oilId, workId, send } = await open()
  // The labour takes its price from the service, and the oil keeps the ₹400 typed on the line.
  // Both are fixed on the card from here on.
  const { id, number, lines } = await job({
    serialNo: 'GJ06KD2270',
    technician: 'Ravi',
    kmReading: 33_900,
    nextAfterKm: 6000,
    nextAfterMonths: 7,
    lines: [
      { serviceItemId: workId, quantity: '1' },
      { productId: oilId, quantity: '4.5', unitPricePaise: 400_00, priceIncludesTax: false },
    ],
  })
  expect(lines.map(({ unitPricePaise }) => unitPricePaise)).toEqual([900_00, 400_00])
  // Dearer by the day of the bill: the customer was told what it cost before.
  await ask(`PATCH /service-items/${workId}`, { sellingPricePaise: 1000_00 })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  // Asking a second time gives the bill that is there and makes no other.
  expect(await ask(path, {})).toEqual({ invoiceId })
  const bill = await ask<Saved<Bill>>(`GET /invoices/${invoiceId}`)
  // ₹900 and 4.5 litres at ₹400 make ₹2,700, although the labour costs ₹1,000 by now. The next
  // service is due 6,000 km after 33,900, and seven months after 24 December.
  expect(bill).toMatchObject({
    taxableAmountPaise: 2700_00,
    tradeFields: {
      jobCardNo: number,
      vehicleRegNo: 'GJ06KD2270',
      nextServiceKm: 39_900,
      nextServiceDate: '2027-07-24',
    },
  })
  // The technician is named on the labour only, not on the oil.
  expect(bill.lines.map(({ tradeFields }) => tradeFields?.['doneBy'])).toEqual(['Ravi', undefined])

  const locked = await send(`PATCH /job-orders/${id}`, { lines: [] })
  // While the bill stands, neither the lines nor the job can be taken away. Cancelling the bill
  // frees the job, which then has no bill and nothing to pay.
  expect(locked.details?.code).toBe('JOB_BILLED')
  const cancel = { status: 'CANCELLED', reason: 'Sold the car' }
  expect((await send(`POST /job-orders/${id}/status`, cancel)).details?.code).toBe('JOB_STEP')
  await ask(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  expect(await ask(`GET /job-orders/${id}`)).toMatchObject({ invoiceId: null, toPayPaise: null })
})

test('a part that is fitted has its warranty and number on the bill, as at the counter', async () => {
  const { ask, job, make } = await open()
  const autoPart = { partNo: 'EX35', warrantyMonths: 24 }
  const battery = { name: 'Battery', hsnCode: '8507', sellingPricePaise: 4100_00, autoPart }
  const { id: productId } = await make('/products', { ...battery, defaultGstRateBps: 1800 })
  const { id } = await job({ lines: [{ productId, quantity: '1' }] })
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    {},
  )
  // The warranty runs 24 months from the day of the bill, so it ends on 24 December 2028.
  const { lines } = await ask<Saved<Bill>>(`POST /invoices/${invoiceId}/issue`, {})
  expect(lines[0]?.tradeFields).toMatchObject({ partNo: 'EX35', warrantyTill: '2028-12-24' })
})

// The customer was told ₹2,360. A regular shop splits that into ₹2,000 and ₹360 of GST, while a
// composition shop bills the whole as one amount without tax; the total must be the same for both.
test.each([
  ['regular', 2000_00, 360_00],
  ['composition', 2360_00, 0],
] as const)('what was told is what a %s shop bills', async (registrationType, taxable, tax) => {
  const { ask, job, workId, send, shop } = await open('retail')
  shop.records<Business>('business').change(shop.id, { registrationType })
  const { id, number } = await job({ estimatePaise: 2360_00, serialNo: '356789104512' })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  // An estimate alone gives no line to bill. The caller has to name the service that it is billed
  // as, and is refused until then.
  expect((await send(path, {})).details?.code).toBe('JOB_NO_LINES')
  const { invoiceId } = await ask<{ invoiceId: string }>(path, { estimateServiceItemId: workId })
  expect(await ask(`GET /invoices/${invoiceId}`)).toMatchObject({
    taxableAmountPaise: taxable,
    totalTaxPaise: tax,
    totalPaise: 2360_00,
    lines: [{ description: `Swift · 356789104512 · ${number}` }],
  })
})

test('lists find a vehicle however its number is typed, and put first what is due', async () => {
  const { ask, job } = await open()
  const late = await job({ serialNo: 'GJ06KD2270', dueDate: '2026-12-20' })
  const next = await job({ serialNo: 'GJ-06 KD 2271', dueDate: '2026-12-28' })
  const any = await job({ itemName: 'Bullet' })
  const over = await job({ dueDate: '2026-12-01' })
  await ask(`POST /job-orders/${over.id}/status`, { status: 'DELIVERED' })
  const ids = async (query: string) => {
    const { items } = await ask<{ items: { id: string }[] }>(`GET /job-orders?${query}`)
    return items.map(({ id }) => id)
  }
  // Jobs with a day come by that day, then the one without, and the delivered job stands last
  // although its day was the earliest.
  expect(await ids('sort=due')).toEqual([late.id, next.id, any.id, over.id])
  // Hyphens, spaces and small letters make no difference to a vehicle number, and its beginning is
  // enough. Without a sort the newer job comes first.
  expect(await ids('search=gj-06%20kd%20227')).toEqual([next.id, late.id])
  // Each word may match another field: the first is found in the customer's name and the second in
  // the item.
  expect(await ids('search=kiran%20bull&status=working')).toEqual([any.id])
  // The delivered job counts in the total of four, but not among the open ones.
  expect(await ask('GET /job-orders')).toMatchObject({
    openCounts: { RECEIVED: 3 },
    pagination: { total: 4 },
  })
})

test('the list tells which work waits for its bill; what was free never does', async () => {
  const { ask, job, workId, contactId } = await open()
  const lines = [{ serviceItemId: workId, quantity: '1' }]
  const [free, told, worked, billed] = [
    await job(),
    await job({ estimatePaise: 450_00 }),
    await job({ lines }),
    await job({ lines }),
  ]
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${billed.id}/convert-to-invoice`,
    {},
  )
  // Gives two lists for the same jobs: those that still need a bill made, and those that have
  // brought no issued bill yet.
  const waiting = async () => {
    const { items } = await ask<{ items: JobListItem[] }>('GET /job-orders')
    return [awaitsBill, isUnbilled].map((is) => items.filter(is).map(({ id }) => id))
  }
  const three = [billed.id, worked.id, told.id]
  // A draft that nobody issues brings no money either.
  expect(await waiting()).toEqual([[worked.id, told.id], three])
  await ask(`POST /invoices/${invoiceId}/cancel`, { reason: 'Wrong' })
  expect(await waiting()).toEqual([three, three])
  // A job without lines or a price has nothing to bill, while an estimate on the card is enough to
  // wait for one.
  expect([free, told].map(awaitsBill)).toEqual([false, true])

  const estimate = await ask<{ id: string }>('POST /estimates', {
    contactId,
    jobOrderId: free.id,
    lines,
  })
  // An estimate written for the free job gives its work a price, so the job now waits for a bill.
  // Cancelling that estimate makes it free again.
  expect((await waiting())[0]).toEqual([...three, free.id])
  expect(awaitsBill(await ask(`GET /job-orders/${free.id}`))).toBe(true)
  await ask(`POST /estimates/${estimate.id}/cancel`, {})
  expect((await waiting())[0]).toEqual(three)
})

test('a cashless insurer owes its own part, whoever pays first, and a cancelled bill frees all of it', async () => {
  const { ask, send, job, make, oilId, workId, contactId, shop } = await open()
  const wiper = { name: 'Wiper', hsnCode: '8512', unit: 'PCS', sellingPricePaise: 245_00 }
  const wiperId = (await make('/products', { ...wiper, defaultGstRateBps: 1800 })).id
  const { id } = await job({
    estimatePaise: 3400_00,
    claimType: 'CASHLESS',
    insurerName: 'New India',
    insuranceClaimNo: 'CLM1',
    insurerSharePaise: 1250_00,
    lines: [
      { serviceItemId: workId, quantity: '1' },
      { productId: oilId, quantity: '4.5' },
      { productId: wiperId, quantity: '2' },
    ],
  })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 800_00, source: 'UPI' })
  const bill = () =>
    ask<{ invoiceId: string }>(`POST /job-orders/${id}/convert-to-invoice`, {}).then(
      ({ invoiceId }) => invoiceId,
    )
  const invoiceId = await bill()
  // Reads what is left in three places: on the job, on its bill and in the list of open bills. The
  // last is undefined while the bill is a draft or when the customer owes nothing more on it.
  const toPay = async () => {
    const { toPayPaise, invoice } = await ask(`GET /job-orders/${id}`)
    const [due] = openBills(shop, contactId)
    return [toPayPaise, invoice?.balanceDuePaise, due?.balanceDuePaise]
  }
  // Labour of ₹900, oil of ₹1,710 and wipers of ₹490 come to ₹3,658 with GST. Less the advance of
  // ₹800 that is ₹2,858, and less the insurer's ₹1,250 the customer pays ₹1,608. The estimate of
  // ₹3,400 plays no part, since the job has lines.
  expect(await toPay()).toEqual([1608_00, 2858_00, undefined])
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  await ask(`POST /job-orders/${id}/apply-advance`, {})
  expect(await toPay()).toEqual([1608_00, 2858_00, 1608_00])
  expect(await ask(`GET /invoices/${invoiceId}`)).toMatchObject({ notAskedPaise: 1250_00 })
  const pay = { contactId, source: 'BANK', amountPaise: 1250_00, reference: 'CLM1' }
  const { id: paymentId } = await ask<{ id: string }>('POST /payments', pay)
  const allocations = [{ invoiceId, amountPaise: 1250_00 }]
  await ask(`POST /payments/${paymentId}/allocate`, { allocations })
  // The insurer's ₹1,250 lowers the balance of the bill and leaves the customer's part alone, so
  // all three now agree.
  expect(await toPay()).toEqual([1608_00, 1608_00, 1608_00])
  // The number of the claim was mistyped: the insurer has paid all the same.
  await ask(`PATCH /job-orders/${id}`, { insuranceClaimNo: 'CLM2' })
  expect(await toPay()).toEqual([1608_00, 1608_00, 1608_00])
  const left = () => [oilId, wiperId].map((item) => onHandOf(shop, item) / 1000)
  // The parts were taken from a stock of nothing, which leaves it below zero. Cancelling the bill
  // brings both back to zero further down.
  expect(left()).toEqual([-4.5, -2])

  // What the insurer has paid is taken off first; the customer's advance is his again with the bill.
  const cancel = () => send(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  // The bill cannot be cancelled while the insurer's payment is laid against it. The customer's
  // advance is no such hindrance: it is released and shows the full ₹800 as unapplied.
  expect((await cancel()).details?.code).toBe('BILL_PAID')
  await ask(`POST /payments/${paymentId}/cancel`, {})
  expect((await cancel()).status).toBe(200)
  expect((await ask(`GET /job-orders/${id}`)).advances).toMatchObject([
    { unappliedAmountPaise: 800_00 },
  ])
  expect(left()).toEqual([0, 0])
  const nextId = await bill()
  expect(nextId).not.toBe(invoiceId)

  // Who paid too much in advance does not pay for the insurer.
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 2200_00, source: 'UPI' })
  await ask(`POST /invoices/${nextId}/issue`, {})
  const { advances } = await ask(`POST /job-orders/${id}/apply-advance`, {})
  // The customer has now paid ₹3,000 against a part of ₹2,408. The bill still shows the insurer's
  // ₹1,250 as open, and the ₹592 that are over stay with the second advance.
  expect(await toPay()).toEqual([0, 1250_00, undefined])
  expect(advances?.map(({ unappliedAmountPaise }) => unappliedAmountPaise)).toEqual([0, 592_00])
  // What is over pays the next bill, however long the insurer takes.
  const next = await job({ lines: [{ serviceItemId: workId, quantity: '1' }] })
  const path = `POST /job-orders/${next.id}/convert-to-invoice`
  await ask(`POST /invoices/${(await ask<{ invoiceId: string }>(path, {})).invoiceId}/issue`, {})
  // The next bill of ₹1,062 is lowered by those ₹592, so ₹470 is owed in all, though the insurer
  // has not paid.
  expect(owedInAllBy(shop, contactId)).toBe(1062_00 - 592_00)
})

test('what a customer has paid ahead comes off the first of their drafts, and off no other', async () => {
  const { ask, job, workId, contactId, shop } = await open()
  await ask('POST /payments', { contactId, source: 'UPI', amountPaise: 700_00 })
  const billed = async () => {
    const lines = [{ serviceItemId: workId, quantity: '1', unitPricePaise: 1500_00 }]
    const { id } = await job({ lines })
    const path = `POST /job-orders/${id}/convert-to-invoice`
    return { id, ...(await ask<{ invoiceId: string }>(path, {})) }
  }
  // Compares the job, its short form of the bill and the bill itself, as all three have to ask for
  // the same sum.
  const asked = async ({ id, invoiceId }: { id: string; invoiceId: string }) => {
    const { toPayPaise, invoice } = await ask(`GET /job-orders/${id}`)
    const bill = await ask<ServerInvoice>(`GET /invoices/${invoiceId}`)
    return [toPayPaise, invoice?.balanceDuePaise, bill.totalPaise - (bill.notAskedPaise ?? 0)]
  }
  // The bills are made one after the other, because the first draft is the one that takes the
  // money.
  const [first, second] = [await billed(), await billed()]
  // ₹1,500 and its GST are ₹1,770. The ₹700 paid ahead comes off the first only; if it came off
  // both, the customer would be told ₹700 too little.
  expect(await asked(first)).toEqual([1070_00, 1070_00, 1070_00])
  expect(await asked(second)).toEqual([1770_00, 1770_00, 1770_00])
  await ask(`POST /invoices/${first.invoiceId}/issue`, {})
  expect(owedInAllBy(shop, contactId)).toBe(1070_00)
  // Issuing the first bill uses up the money, and the second still asks for its full sum.
  expect(await asked(second)).toEqual([1770_00, 1770_00, 1770_00])
})

test('what an insurer owes stands on the list of dues, and apart on the customer’s statement', async () => {
  const { ask, job, workId, contactId } = await open()
  const { id, number } = await job({
    claimType: 'CASHLESS',
    insurerName: 'New India',
    insuranceClaimNo: 'CLM1',
    insurerSharePaise: 29_400_00,
    lines: [{ serviceItemId: workId, quantity: '35' }],
  })
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    {},
  )
  const { totalPaise } = await ask<Saved<Bill>>(`POST /invoices/${invoiceId}/issue`, {})
  expect(totalPaise).toBe(37_170_00)
  // The money comes after the bill is issued and so pays it at once: ₹37,170 less ₹5,000 leaves
  // ₹32,170.
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 5_000_00, source: 'UPI' })

  const { receivablePaise } = await ask<DashboardReport>('GET /billing-reports/dashboard')
  expect(receivablePaise).toBe(32_170_00)
  const { items, insurers } = await ask<ShopDues>('GET /billing-reports/dues')
  // The list of dues asks the customer for ₹2,770 only and puts the insurer's ₹29,400 in a list of
  // its own. Together they are the ₹32,170 that the dashboard and the ledger show.
  expect(items).toMatchObject([{ contactId, owedPaise: 2_770_00 }])
  const claim = { jobId: id, jobNumber: number, insurer: 'New India', claimNo: 'CLM1', days: 0 }
  expect(insurers).toEqual([{ ...claim, duePaise: 29_400_00 }])

  const ledger = await ask<ContactLedger>(`GET /contacts/${contactId}/ledger`)
  expect(ledger).toMatchObject({ closingBalancePaise: 32_170_00, askedPaise: 2_770_00 })
  const paper = khataText(khataOf(ledger, 'Kiran', null), khataWords(false), 'Garage', formatPaise)
  // Only the end of the statement is compared, where the debt is split between the two who pay it.
  expect(paper.split('\n').slice(-3)).toEqual([
    'They owe now: ₹32,170.00',
    'The insurer pays ₹29,400.00 of this',
    'The customer pays ₹2,770.00',
  ])

  const paid = { contactId, source: 'UPI', amountPaise: 2_700_00 }
  const { id: ownId } = await ask<{ id: string }>('POST /payments', paid)
  const own = { allocations: [{ invoiceId, amountPaise: 2_700_00 }] }
  await ask(`POST /payments/${ownId}/allocate`, own)
  // What turns out to be more than his own part pays none of the insurer's.
  await ask(`PATCH /payments/${ownId}`, { amountPaise: 3_000_00 })
  // ₹3,000 is ₹230 more than the customer had left to pay, and the insurer's debt must stay whole
  // all the same.
  expect((await ask<ShopDues>('GET /billing-reports/dues')).insurers).toMatchObject([
    { duePaise: 29_400_00 },
  ])

  const money = { source: 'BANK', amountPaise: 29_400_00, insuredJobId: id }
  // insuredJobId marks the payment as the insurer's for this job, so it closes the claim.
  const { id: paymentId } = await ask<{ id: string }>('POST /payments', { contactId, ...money })
  const allocations = [{ invoiceId, amountPaise: 29_400_00 }]
  await ask(`POST /payments/${paymentId}/allocate`, { allocations })
  expect((await ask<ShopDues>('GET /billing-reports/dues')).insurers).toEqual([])

  // Of what goes back for the work, more than the customer's own part is the insurer's.
  const { lines, insurer } = await ask<Saved<Bill> & { insurer: object }>(
    `GET /invoices/${invoiceId}`,
  )
  // The customer's own part is ₹7,770, the bill of ₹37,170 less the claim. Money that goes back is
  // the customer's up to that sum and the insurer's beyond it.
  expect(insurer).toEqual({ name: 'New India', afterPaise: 7_770_00 })
  const owedBackTo = async (quantity: string) => {
    const work = { originalInvoiceLineId: lines[0]!.id, quantity }
    const note = { originalInvoiceId: invoiceId, reason: 'Defect', lines: [work] }
    const { id: noteId } = await ask<{ id: string }>('POST /credit-notes', note)
    await ask(`POST /credit-notes/${noteId}/issue`, {})
    return (await ask<{ financer: string | null }>(`GET /credit-notes/${noteId}/pay-back`)).financer
  }
  // Two hours are ₹2,124 and go back to the customer. Eight more are ₹8,496, which passes the
  // ₹7,770, so the second note names the insurer. The calls must run in this order.
  expect([await owedBackTo('2'), await owedBackTo('8')]).toEqual([null, 'New India'])
})

test('what an insurer sends is his, also where it is put on the bill as any payment', async () => {
  const { ask, send, job, workId, contactId } = await open()
  const claim = { claimType: 'CASHLESS', insurerSharePaise: 2650_00 }
  const { id } = await job({ ...claim, lines: [{ serviceItemId: workId, quantity: '3' }] })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  // Pays without naming the insurer or the job, so who sent the money has to be worked out from
  // the sums.
  const pay = async (amountPaise: number, source: string) => {
    const payment = await ask<{ id: string }>('POST /payments', { contactId, amountPaise, source })
    const allocations = [{ invoiceId, amountPaise }]
    await ask(`POST /payments/${payment.id}/allocate`, { allocations })
    return payment.id
  }
  const owed = async () => {
    const { insurers, items } = await ask<ShopDues>('GET /billing-reports/dues')
    return [insurers[0]?.duePaise ?? 0, items[0]?.owedPaise ?? 0]
  }
  // The customer's own, with a slip of the finger that is put right.
  const own = await pay(2360_00, 'BANK')
  // Three hours are ₹3,186, of which ₹536 is the customer's. The ₹2,360 typed first would have
  // been far more than that; put right to ₹36 it leaves ₹500, and the claim of ₹2,650 is
  // untouched.
  await send(`PATCH /payments/${own}`, { amountPaise: 36_00 }, { 'X-Edit-Reason': 'Typed wrong' })
  expect(await owed()).toEqual([2650_00, 500_00])
  await pay(2400_00, 'BANK')
  // ₹2,400 is more than the customer's open ₹500 and counts for the insurer, who still owes ₹250.
  expect(await owed()).toEqual([250_00, 500_00])
  // The surveyor has allowed no more: the rest is the customer's.
  await ask(`PATCH /job-orders/${id}`, { insurerSharePaise: 2400_00 })
  // Lowering the claim to what the insurer has paid moves the open ₹250 to the customer, who then
  // owes ₹750.
  expect(await owed()).toEqual([0, 750_00])
})

test('an old battery that is still to pay its part of a bill is no insurer’s debt', async () => {
  const { ask, job, workId, contactId } = await open()
  const claim = { claimType: 'CASHLESS', insurerSharePaise: 2000_00 }
  const { id } = await job({ ...claim, lines: [{ serviceItemId: workId, quantity: '5' }] })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  const tradeFields = { oldModel: 'Exo 35Ah', oldItemPaise: 800_00 }
  // The old battery is written on the draft, before the bill is issued, and its ₹800 will be set
  // against what the customer has to pay.
  await ask(`PATCH /invoices/${invoiceId}`, { tradeFields })
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  // 4,500 and its GST.
  const billed = {
    toPayPaise: 2510_00,
    insurerDuePaise: 2000_00,
    invoice: { balanceDuePaise: 5310_00, forAdvancePaise: 2510_00 },
  }
  // Of ₹5,310 the insurer pays ₹2,000 and the old battery ₹800, so the customer is asked for
  // ₹2,510. The balance of the bill still shows the whole, for neither has come yet.
  expect(await ask(`GET /job-orders/${id}`)).toMatchObject(billed)
  await ask(`PATCH /job-orders/${id}`, { claimType: null })
  // Without the claim the insurer's ₹2,000 falls to the customer. The battery still counts, so
  // ₹4,510 is owed and not ₹5,310.
  expect((await ask(`GET /job-orders/${id}`)).insurerDuePaise).toBe(0)
  expect((await ask<ShopDues>('GET /billing-reports/dues')).items).toMatchObject([
    { contactId, owedPaise: 4510_00 },
  ])
})

test('money that the bank says an insurer has sent pays nothing for his customer', async () => {
  const { ask, job, make, workId, contactId, shop } = await open()
  await ask(`PATCH /contacts/${contactId}`, { displayName: 'M/s Kiran Mehta' })
  const claim = { claimType: 'CASHLESS', insurerName: 'HDFC', insurerSharePaise: 800_00 }
  const { id } = await job({ ...claim, lines: [{ serviceItemId: workId, quantity: '1' }] })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  const bank = { name: 'HDFC', type: 'BANK', openingBalancePaise: 0 }
  const { id: accountId } = await make('/bank-accounts', bank)
  // Puts a line on the bank statement and posts it as a receipt for the same customer and bill
  // each time, so only the narration and the amount can tell whose money it is. It returns what
  // the customers owe, followed by what the insurers owe.
  const cameIn = async (narration: string, creditPaise: number) => {
    const line = statementRows(shop).add({
      accountId,
      txnDate: '2026-12-24',
      narration,
      reference: null,
      creditPaise,
      debitPaise: 0,
      balancePaise: null,
      order: 1,
      isIgnored: false,
      matched: [],
    })
    const receipt = { kind: 'receipt', contactId, invoiceId }
    await ask(`POST /bank-accounts/${accountId}/reconciliation/lines/${line.id}/post`, receipt)
    const { items, insurers } = await ask<ShopDues>('GET /billing-reports/dues')
    return [...items.map(({ owedPaise }) => owedPaise), ...insurers.map(({ duePaise }) => duePaise)]
  }
  // Of 900 and its GST 262 are the customer's, who has an account with the bank of that name.
  expect(await cameIn('NEFT HDFC KIRAN MEHTA', 150_00)).toEqual([112_00, 800_00])
  // It cuts his name short, and his wife sends some of it.
  expect(await cameIn('IMPS-612346-KIRAN MEH-HDFC', 10_00)).toEqual([102_00, 800_00])
  expect(await cameIn('UPI/612345/KIR/HDFC BANK', 20_00)).toEqual([82_00, 800_00])
  expect(await cameIn('NEFT CR-HDFC0001234-SUNITA', 20_00)).toEqual([62_00, 800_00])
  // This narration names the insurance company and brings the whole ₹800, so the claim leaves the
  // list and the customer's ₹62 stays.
  expect(await cameIn('NEFT-K612347-HDFC ERGO GENERAL INSURANCE', 800_00)).toEqual([62_00])
})

test('what an insurer pays is no other income, and closes his claims, the oldest first', async () => {
  const { ask, send, make, job, workId, clock, shop, owner } = await open()
  const bills: string[] = []
  for (const insurerSharePaise of [800_00, 500_00]) {
    const claim = { claimType: 'CASHLESS', insurerName: 'HDFC Ergo', insurerSharePaise }
    const { id } = await job({ ...claim, lines: [{ serviceItemId: workId, quantity: '1' }] })
    const path = `POST /job-orders/${id}/convert-to-invoice`
    const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
    await ask(`POST /invoices/${invoiceId}/issue`, {})
    bills.push(invoiceId)
    // A minute between the bills gives them different times, so that one claim is clearly the
    // older.
    clock.now += 60_000
  }
  // Records other income and returns either the refusal's text or the name of the debtor that the
  // money paid. With paysDebt left at null, a payer who owes something brings back a question in
  // place of a record.
  const earn = async (rupees: number, payerName: string, paysDebt: true | null = null) => {
    const came = { taxablePaise: rupees * 100, gstRateBps: 0, payerName, receiptSource: 'BANK' }
    const sent = { ...came, incomeDate: indiaDay(clock.now), category: 'Claim', paysDebt }
    const { data, error } = await send<{ paidBy?: string }>('POST /finance/other-income', sent)
    return error ?? data.paidBy
  }
  const owed = async () => {
    const { items, insurers } = await ask<ShopDues>('GET /billing-reports/dues')
    return [items[0]?.owedPaise, ...insurers.map(({ duePaise }) => duePaise / 100)]
  }
  const [own] = await owed()
  const owes = 'HDFC Ergo owes you ₹1,300.00. Does this pay it?'
  // The short name and the full name of the company must both lead to the same debtor, with the
  // two claims of ₹800 and ₹500 added up.
  for (const name of ['HDFC Ergo', 'HDFC ERGO General Insurance Co. Ltd'])
    expect(await earn(500, name)).toBe(owes)
  // One rupee more than the whole debt is refused, even when the user says that it pays the debt.
  expect(await earn(1301, 'HDFC', true)).toMatch(/^That is more than the insurer/)
  expect(await earn(500, 'HDFC', true)).toBe('HDFC Ergo')
  // ₹500 is exactly the second claim and closes it, so a single row of ₹800 is left. The next ₹700
  // goes to the older claim and leaves ₹100.
  expect(await owed()).toEqual([own, 800])
  expect(await earn(700, 'HDFC', true)).toBe('HDFC Ergo')
  expect(await owed()).toEqual([own, 100])
  // The first payment is laid against the second bill and the second payment against the first,
  // which is why the bills are turned round here. Neither was booked as income without a bill.
  expect(payments(shop).list()).toMatchObject(
    bills.toReversed().map((invoiceId) => ({ allocations: [{ invoiceId }] })),
  )

  // The same house lends on scooters, by a company of its own.
  const scooter = { bookedOn: '2026-12-24', make: 'Hero', model: 'Pleasure', onRoadRs: '92000' }
  const deal = await make('/vehicle-deals', { ...scooter, customerName: 'Hina', bookingRs: '0' })
  await send(`PATCH /vehicle-deals/${deal.id}`, { financer: 'HDFC', loanRs: '60000' })
  // Two debtors now share the first word of their names. The rest of the payer's name decides:
  // insurance leads to the claim of ₹100, and finance to the loan of ₹60,000.
  expect(await earn(100, 'HDFC General Insurance')).toMatch(/^HDFC Ergo owes you ₹100.00\./)
  expect(await earn(100, 'HDFC Finance Ltd')).toMatch(/^HDFC owes you ₹60,000.00\./)
  // The guide is asked only after the owner's consent to AI processing is on record. It must find
  // the lender, and not the insurer, from a question in Gujarati.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const message = 'HDFC Finance પાસે કેટલા લેવાના?'
  const { say } = await ask<{ say: string }>('POST /agent/guide/ask', { message })
  expect(say).toContain('HDFC પાસેથી ₹60,000 ')
})

test('a claim that changes after the bill hides no debt, and is no grocer’s', async () => {
  const { ask, send, job, workId, contactId, shop, join } = await open()
  const lines = [{ serviceItemId: workId, quantity: '5' }]
  const { id } = await job({ claimType: 'CASHLESS', insurerSharePaise: 3150_00, lines })
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    {},
  )
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  const due = () => openBills(shop, contactId)[0]?.balanceDuePaise
  const claimOf = (insurerSharePaise: number) => ({ insurerSharePaise })
  const salesman = join(shop, 'sales')
  const refused = await salesman.send(`PATCH /job-orders/${id}`, claimOf(5310_00))
  // Five hours are ₹5,310, so the customer owes ₹2,160 beside the claim. A claim over the whole
  // bill would have brought that to nothing; the salesman may not change it after the bill, and
  // the debt stands.
  expect([refused.details?.code, due()]).toEqual(['CLAIM_AFTER_BILL', 2160_00])

  await ask(`PATCH /job-orders/${id}`, claimOf(3600_00))
  // With ₹3,600 from the insurer the customer's part falls to ₹1,710. The bill shows the new
  // figure, and the change is kept in the list of what the owner is told.
  expect(due()).toBe(1710_00)
  const { tradeFields } = await ask<Saved<Bill>>(`GET /invoices/${invoiceId}`)
  expect(tradeFields).toMatchObject({ insurerPays: '₹3,600.00' })
  expect(toldChanges(shop).list()).toMatchObject([
    { invoiceId, changes: [{ field: 'insurerPays', from: '₹3,150.00', to: '₹3,600.00' }] },
  ])

  // What came with the bank's number is the insurer's all the same, for it was taken as that.
  const money = { source: 'BANK', amountPaise: 3600_00, reference: 'UTR20934', insuredJobId: id }
  const { id: paymentId } = await ask<{ id: string }>('POST /payments', { contactId, ...money })
  const allocations = [{ invoiceId, amountPaise: 3600_00 }]
  await ask(`POST /payments/${paymentId}/allocate`, { allocations })
  // The insurer's payment changes nothing in what the customer owes, though its reference is not
  // the number of a claim.
  expect(due()).toBe(1710_00)
  // One hour of five was too much.
  await creditBill(send, await ask<Saved<Bill>>(`GET /invoices/${invoiceId}`), 0.2)
  // A fifth of the bill, ₹1,062, is credited and comes off the customer's part: ₹1,710 becomes
  // ₹648, on the bill and on the job alike.
  expect([due(), (await ask(`GET /job-orders/${id}`)).customerSharePaise]).toEqual([648_00, 648_00])

  // His customer has paid more than their part before: he owes all of his all the same.
  const second = await job({ claimType: 'CASHLESS', insurerSharePaise: 3150_00, lines })
  const path = `POST /job-orders/${second.id}/convert-to-invoice`
  const next = (await ask<{ invoiceId: string }>(path, {})).invoiceId
  await ask(`POST /invoices/${next}/issue`, {})
  await ask(`POST /job-orders/${second.id}/advance`, { source: 'UPI', amountPaise: 2160_00 })
  await creditBill(send, await ask<Saved<Bill>>(`GET /invoices/${next}`), 0.2)
  // The customer's ₹2,160 and the credit of ₹1,062 leave only ₹2,088 open on this bill. The
  // insurer's debt is still the full claim of ₹3,150 and is not cut down to that balance.
  expect((await ask(`GET /job-orders/${second.id}`)).insurerDuePaise).toBe(3150_00)

  const grocer = await open('kirana')
  const body = { contactId: grocer.contactId, itemName: 'Rice', problem: 'Wet' }
  const claim = { ...body, claimType: 'CASHLESS', insurerSharePaise: 1450_00 }
  // A claim belongs to trades that deal with insurers, so the grocer's job is refused as a whole.
  expect((await grocer.send('POST /job-orders', claim)).details?.code).toBe('NO_CLAIMS')
})

test('what is written on a job card after its bill counts for the next service and the commission', async () => {
  const { ask, job, workId } = await open()
  for (const name of ['Ravi', 'Mina']) await ask('PUT /staff', { name })
  await ask('PUT /staff/rates', { mode: 'PERCENT', rateBps: 1000 })
  const lines = [{ serviceItemId: workId, quantity: '2' }]
  const { id } = await job({ serialNo: 'GJ06KD2207', technician: 'Ravi', lines })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  // Typed on the bill itself, and nowhere on the card.
  const onBill = async () => (await ask<Saved<Bill>>(`GET /invoices/${invoiceId}`)).tradeFields
  // The fields already on the bill are sent along with the reading, so the vehicle's number and
  // the rest are kept.
  await ask(`PATCH /invoices/${invoiceId}`, {
    tradeFields: { ...(await onBill()), kmReading: 12_400 },
  })
  // The card has no reading, and saving it with null must not wipe out the one typed on the bill.
  await ask(`PATCH /job-orders/${id}`, { notes: 'Called', kmReading: null })
  expect(await onBill()).toMatchObject({ vehicleRegNo: 'GJ06KD2207', kmReading: 12_400 })

  await ask(`PATCH /job-orders/${id}`, {
    serialNo: 'GJ06KD2270',
    technician: 'Mina',
    nextAfterMonths: 3,
  })
  await ask(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
  const { items: due } = await ask<ServiceDueReply>('GET /auto/service-due?days=100')
  // The corrected vehicle number comes from the card and the 12,400 km from the bill. Three months
  // after 24 December is 24 March, which lies within the 100 days asked for.
  expect(due).toMatchObject([{ regNo: 'GJ06KD2270', dueOn: '2027-03-24', lastKm: 12_400 }])
  const { items } = await ask<StaffSheet>('GET /staff/commission?month=2026-12')
  // The commission goes to the technician named last: 10% of two hours at ₹900 is ₹180.
  expect(items).toMatchObject([{ name: 'Mina', commissionPaise: 180_00 }])
})

test('the bill of an estimate is the bill of its job: the work is billed once', async () => {
  const { ask, job, send, contactId, oilId, workId } = await open()
  const { id, number } = await job({
    serialNo: 'GJ06KD2270',
    technician: 'Ravi',
    lines: [{ productId: oilId, quantity: '1' }],
  })
  // Writes an estimate for the job, has it sent and accepted, and returns a function that bills
  // it. This way both estimates are accepted before either is billed.
  const offer = async () => {
    const lines = [{ serviceItemId: workId, quantity: '2' }]
    const body = { contactId, kind: 'ESTIMATE', jobOrderId: id, lines }
    const path = `POST /estimates/${(await ask(`POST /estimates`, body)).id}`
    await ask(`${path}/send`, {})
    await ask(`${path}/accept`, {})
    return () => send<{ invoiceId: string }>(`${path}/convert-to-invoice`, {})
  }
  const [bill, billMore] = [await offer(), await offer()]
  const { invoiceId } = (await bill()).data
  // Billing the same estimate again, or the job itself, gives the same bill. The second estimate
  // is refused and told which bill already covers the work.
  expect((await bill()).data.invoiceId).toBe(invoiceId)
  expect(await ask(`POST /job-orders/${id}/convert-to-invoice`, {})).toEqual({ invoiceId })
  expect((await billMore()).details).toEqual({ code: 'BILLED', invoiceId })
  // The bill has the estimate's two hours and not the litre of oil on the card, but takes the
  // number, the vehicle and the technician from the job.
  expect(await ask(`GET /invoices/${invoiceId}`)).toMatchObject({
    taxableAmountPaise: 1800_00,
    tradeFields: { jobCardNo: number, vehicleRegNo: 'GJ06KD2270' },
    lines: [{ tradeFields: { doneBy: 'Ravi' } }],
  })
  await ask(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  // Cancelling the bill sets the job free, so the second estimate can now be billed.
  expect((await billMore()).data.invoiceId).not.toBe(invoiceId)
})

test('an advance on a service whose rate nobody knows yet has the usual GST inside', async () => {
  const { ask, job, contactId, shop } = await open()
  const { id } = await job()
  const { advances } = await ask(`POST /job-orders/${id}/advance`, {
    amountPaise: 1180_00,
    source: 'CASH',
  })
  // With no lines and no price the voucher falls back to 18%: ₹1,180 holds ₹1,000 and ₹180 of GST,
  // half of it central.
  expect(advances?.[0]?.voucher).toMatchObject({ gstRateBps: 1800, cgstPaise: 90_00 })
  await ask(`POST /job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Went elsewhere' })
  // The job is cancelled but nothing was given back, so the shop still holds the whole sum for the
  // customer, shown as a negative balance.
  expect(contactLedger(shop, contactId, {}).closingBalancePaise).toBe(-1180_00)
})

test('an advance pays what it cost to call the work off, and its GST is owed once', async () => {
  const { ask, job, make, contactId, workId, shop } = await open()
  const { id } = await job()
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 1180_00, source: 'UPI' })
  await ask(`POST /job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Sold the car' })
  const charge = { serviceItemId: workId, quantity: '1', unitPricePaise: 500_00 }
  // The charge is ₹500 before tax, so the bill comes to ₹590.
  const lines = [{ ...charge, priceIncludesTax: false }]
  const { id: invoiceId } = await make('/invoices', { contactId, invoiceDate: START, lines })
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  const days = { from: '2026-12-01', to: '2026-12-31' }
  // GST was reckoned on the advance and again on this bill, and the warning stands until the two
  // are joined.
  expect(warningsOf(shop, days, false).join()).toContain('GST is counted twice')
  const { advance } = await ask<{ advance: object }>(`GET /invoices/${invoiceId}/advance`)
  expect(advance).toMatchObject({ kind: 'job-order', sourceId: id, availablePaise: 590_00 })
  await ask(`POST /invoices/${invoiceId}/advance`, { sourceId: id })
  expect(warningsOf(shop, days, false)).toEqual([])
  // What is left of the advance waits with its own.
  const gst = balancesAt(shop, days.to).find(({ account }) => account === 'gst')
  // The ₹590 set against the bill and the ₹590 still held carry ₹90 of GST each. That is the ₹180
  // of the advance once, and negative because it is owed.
  expect(gst?.paise).toBe(-180_00)
})

test('a bill typed by hand is offered what was paid ahead for its work, and no other bill is', async () => {
  const { make, ask, job, shop, clock, contactId, workId, oilId } = await open('services')
  // Moves the clock on by a minute for each bill, because whether a bill came before or after the
  // job decides if it can be for its work.
  const bill = async (line: object, more: object = {}) => {
    clock.now += 60_000
    const lines = [{ quantity: '1', ...line }]
    const { id } = await make('/invoices', { contactId, lines, ...more })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const offered = async (id: string) =>
    (await ask<{ advance: { sourceId: string } | null }>(`GET /invoices/${id}/advance`)).advance
  const cards = { serviceItemId: workId, unitPricePaise: 6000_00, priceIncludesTax: true }
  const before = await bill(cards)
  clock.now += 60_000
  const { id } = await job({ estimatePaise: 6000_00 })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 2000_00, source: 'UPI' })
  const beside = [
    await bill({ serviceItemId: workId }),
    await bill(
      { productId: oilId, unitPricePaise: 3000_00 },
      { additionalCharges: [{ name: 'Delivery', amountPaise: 50_00, gstRateBps: 1800 }] },
    ),
  ]
  const typed = await bill(cards)
  // The first bill is older than the job, and the others are for another sum or for goods. Only
  // the one for the same ₹6,000, made after the job, is offered the advance.
  for (const one of [before, ...beside]) expect(await offered(one)).toBeNull()
  expect(await offered(typed)).toMatchObject({ sourceId: id, availablePaise: 2000_00 })
  // Only once the work was handed back without another bill was this one surely for it.
  const twice = () => taxedTwice(shop, '2026-12-31').length
  expect(twice()).toBe(0)
  // The status is written straight into the record, so nothing else that a delivery sets off can
  // change the result, and it is put back afterwards.
  jobs(shop).change(id, { status: 'DELIVERED' })
  expect(twice()).toBe(1)
  jobs(shop).change(id, { status: 'RECEIVED' })

  // Two jobs: nobody knows whose work it is.
  const other = await job({ estimatePaise: 6000_00 })
  await ask(`POST /job-orders/${other.id}/advance`, { amountPaise: 500_00, source: 'UPI' })
  // With two open jobs of the same price the bill fits both, so neither advance is offered. Giving
  // back the second makes the choice clear again.
  expect(await offered(typed)).toBeNull()
  await ask(`POST /advances/${other.id}/give-back`, {})

  const owedPaise = owedInAllBy(shop, contactId)
  await ask(`POST /job-orders/${id}/apply-advance`, { invoiceId: typed })
  expect(owedInAllBy(shop, contactId)).toBe(owedPaise - 2000_00)
  // Whoever took it for the wrong bill has it back with that, and the job's own asks for the rest.
  await ask(`POST /invoices/${typed}/cancel`, { reason: 'Typed twice' })
  const made = { estimateServiceItemId: workId }
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    made,
  )
  await make(`/invoices/${invoiceId}/issue`, {})
  // Cancelling the wrong bill released the ₹2,000, so the job's own bill is offered it and has
  // ₹4,000 still due.
  expect(await offered(invoiceId)).toMatchObject({ sourceId: id, stillDuePaise: 4000_00 })
})

test('money that comes after the bill pays it, and is no advance', async () => {
  const { ask, job, workId, contactId, shop } = await open()
  const { id } = await job({ lines: [{ serviceItemId: workId, quantity: '1' }] })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  const money = { amountPaise: 1100_00, source: 'CASH' }
  // The bill is issued already, so the ₹1,100 is laid against it and the job lists no advance.
  expect(await ask(`POST /job-orders/${id}/advance`, money)).toMatchObject({
    advances: [],
    toPayPaise: 0,
    invoice: { balanceDuePaise: 0 },
  })
  // 900 and its GST; the rest is the customer's.
  expect(contactLedger(shop, contactId, {}).closingBalancePaise).toBe(-38_00)
})

test('what comes back of a repair is owed in full, though nobody has set its advance against the bill', async () => {
  const { ask, job, make, oilId } = await open()
  const line = { productId: oilId, quantity: '4', unitPricePaise: 500_00, priceIncludesTax: true }
  const { id } = await job({ lines: [line] })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 700_00, source: 'UPI' })
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /job-orders/${id}/convert-to-invoice`,
    {},
  )
  // The rest is paid at the counter, and the bill asks for nothing more.
  const bill = await ask<Saved<Bill>>(`POST /invoices/${invoiceId}/issue`, { paidBy: 'CASH' })
  const back = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }
  const body = { originalInvoiceId: invoiceId, reason: 'Leaks', lines: [back] }
  const note = await make('/credit-notes', body)
  await ask(`POST /credit-notes/${note.id}/issue`, {})
  // Four litres are ₹2,000, of which ₹700 came ahead and the rest at the counter. The whole price
  // of the returned litre is owed back, not ₹500 less what the advance had covered.
  expect(await ask(`GET /credit-notes/${note.id}/pay-back`)).toMatchObject({ owedPaise: 500_00 })
})

test('work that is billed to the customer’s firm takes along what he has paid', async () => {
  const { ask, job, make, workId, shop } = await open()
  const { id } = await job({ lines: [{ serviceItemId: workId, quantity: '1' }] })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 500_00, source: 'CASH' })
  const path = `POST /job-orders/${id}/convert-to-invoice`
  const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
  const firm = await make('/contacts', { displayName: 'Kiran Traders', stateCode: '24' })
  // The bill moves to the firm while it is still a draft, and the advance was paid by the person
  // on the job.
  await ask(`PATCH /invoices/${invoiceId}`, { contactId: firm.id })
  await ask(`POST /invoices/${invoiceId}/issue`, {})
  const { items } = await ask<ShopDues>('GET /billing-reports/dues')
  // ₹1,062 less the ₹500 paid ahead is ₹562, owed by the firm alone and shown the same on the job.
  expect(items).toMatchObject([{ contactId: firm.id, owedPaise: 562_00 }])
  expect((await ask(`GET /job-orders/${id}`)).toPayPaise).toBe(562_00)

  // He had paid more than was typed, which the bill has room for once the firm's money turns out not to have come.
  const paid = { contactId: firm.id, source: 'UPI', amountPaise: 562_00 }
  const { id: ownId } = await ask<{ id: string }>('POST /payments', paid)
  const own = { allocations: [{ invoiceId, amountPaise: 562_00 }] }
  await ask(`POST /payments/${ownId}/allocate`, own)
  const [advance] = payments(shop).list({ where: { isAdvance: true } })
  await ask(`PATCH /payments/${advance?.id}`, { amountPaise: 700_00 })
  await ask(`POST /payments/${ownId}/cancel`, { reason: 'Never came' })
  // The advance, now ₹700, is the only money left on the bill once the firm's payment is
  // cancelled. ₹1,062 less ₹700 is ₹362.
  expect((await ask<ShopDues>('GET /billing-reports/dues')).items).toMatchObject([
    { contactId: firm.id, owedPaise: 362_00 },
  ])
})

test('a repair that is billed again, and to the other of two, was paid for once', async () => {
  const { ask, send, job, make, workId, contactId, shop } = await open()
  const firmId = (await make('/contacts', { displayName: 'Kiran Traders', stateCode: '24' })).id
  const claim = { claimType: 'CASHLESS', insurerSharePaise: 800_00 }
  const { id } = await job({ ...claim, lines: [{ serviceItemId: workId, quantity: '1' }] })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 100_00, source: 'CASH' })
  const billTo = async (whom: string) => {
    const path = `POST /job-orders/${id}/convert-to-invoice`
    const { invoiceId } = await ask<{ invoiceId: string }>(path, {})
    await ask(`PATCH /invoices/${invoiceId}`, { contactId: whom })
    await ask(`POST /invoices/${invoiceId}/issue`, {})
    return invoiceId
  }
  // Gives what the customer owes, what the firm owes and how many insurers still owe, in that
  // order.
  const owed = async () => [
    ...[contactId, firmId].map((whom) => owedInAllBy(shop, whom)),
    (await ask<ShopDues>('GET /billing-reports/dues')).insurers.length,
  ]
  const first = await billTo(firmId)
  const money = { source: 'BANK', amountPaise: 800_00, insuredJobId: id, contactId: firmId }
  const paid = await ask<{ id: string }>('POST /payments', money)
  const allocations = [{ invoiceId: first, amountPaise: 800_00 }]
  await ask(`POST /payments/${paid.id}/allocate`, { allocations })
  // 900 and its GST.
  expect(await owed()).toEqual([0, 162_00, 0])
  await creditBill(send, await ask<Saved<Bill>>(`GET /invoices/${first}`))
  const second = await billTo(contactId)
  // The first bill is credited in full, and its money goes over to the new one: the insurer's ₹800
  // and the advance of ₹100 leave ₹162, now with the customer. The third bill repeats this in the
  // other direction.
  expect(await owed()).toEqual([162_00, 0, 0])
  await creditBill(send, await ask<Saved<Bill>>(`GET /invoices/${second}`))
  await billTo(firmId)
  expect(await owed()).toEqual([0, 162_00, 0])
})

test('an advance that went back is no longer paid', async () => {
  const { ask, job } = await open()
  const { id } = await job()
  const path = `POST /job-orders/${id}/advance`
  const { advances } = await ask(path, { amountPaise: 500_00, source: 'UPI' })
  const back = { amountPaise: 200_00, reason: 'Smaller job' }
  await ask(`POST /payments/${advances?.[0]?.paymentId}/refund`, back)
  // Only what the shop still holds counts as paid: ₹500 less the ₹200 refunded.
  expect((await ask(`GET /job-orders/${id}`)).advancePaise).toBe(300_00)
})

test('what was paid for a job that is off goes back, over all its payments, by whoever may refund', async () => {
  const { ask, job, join, shop, contactId } = await open()
  const { id } = await job()
  for (const source of ['UPI', 'CASH']) {
    await ask(`POST /job-orders/${id}/advance`, { amountPaise: 500_00, source })
  }
  await ask(`POST /job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Postponed' })
  const path = `POST /advances/${id}/give-back`
  const back = { amountPaise: 700_00, source: 'CASH' }
  // The salesman is refused before anything is paid out, so the full ₹1,000 is there for the next
  // step.
  expect((await join(shop, 'sales').send(path, back)).status).toBe(403)
  // ₹700 is more than either payment of ₹500, so the refund has to run over both. Without an
  // amount the next call gives back the ₹300 that is left, and a third finds nothing held.
  await ask(path, back)
  expect(await ask(path, { source: 'UPI' })).toEqual({ amountPaise: 300_00 })
  await expect(ask(path, { source: 'UPI' })).rejects.toThrow('Only ₹0.00 is held.')
  expect(contactLedger(shop, contactId, {}).closingBalancePaise).toBe(0)
})

// The advance of ₹1,200 pays an older debt of ₹850, nothing where nothing is owed, and nothing for
// the walk-in customer.
test.each([
  ['Damini', 850_00, 850_00],
  ['Damini', 0, 0],
  ['Walk-in customer', 850_00, 0],
])('an advance of %s, who owes %i, has paid %i of that', async (displayName, owedPaise, paise) => {
  const { ask, job, make, shop } = await open()
  const { id: contactId } = await make('/contacts', { displayName })
  if (owedPaise > 0) {
    const lamp = { description: 'Lamp', hsnCode: '9405', gstRateBps: 0, quantity: '1' }
    const lines = [{ ...lamp, unitPricePaise: owedPaise }]
    const bill = await make('/invoices', { contactId, lines })
    await ask(`POST /invoices/${bill.id}/issue`, {})
  }
  const { id } = await job({ contactId })
  await ask(`POST /job-orders/${id}/advance`, { amountPaise: 1200_00, source: 'CASH' })
  const path = `/advances/${id}/give-back`
  // It waits for its own bill.
  expect(await ask(`GET ${path}`)).toEqual({ paidDebtsPaise: 0 })
  await ask(`POST /job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Sold' })
  expect(await ask(`GET ${path}`)).toEqual({ paidDebtsPaise: paise })
  await ask(`POST ${path}`, { source: 'CASH' })
  // Giving the advance back takes it off the old bill too, so the customer owes again just what
  // they did at first.
  expect(owedInAllBy(shop, contactId)).toBe(owedPaise)
})

test('what was paid for work that nobody could do pays what the customer buys next', async () => {
  const { ask, job, make, contactId, oilId } = await open('retail')
  const handedBack = async (body: object) => {
    const { id } = await job(body)
    await ask(`POST /job-orders/${id}/advance`, { amountPaise: 300_00, source: 'CASH' })
    await ask(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
    return id
  }
  // This job has no price, so its ₹300 is free once the thing is handed back, and brings the bill
  // of ₹448 down to ₹148.
  await handedBack({})
  // 448, as a bill is rounded.
  const lines = [{ productId: oilId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: START, lines })
  await ask(`POST /invoices/${bill.id}/issue`, {})
  const owed = async () => (await ask<ShopDues>('GET /billing-reports/dues')).owedPaise
  expect(await owed()).toBe(148_00)
  // This one was repaired: its bill will have the money.
  const id = await handedBack({ estimatePaise: 900_00 })
  expect(await owed()).toBe(148_00)
  await ask(`PATCH /job-orders/${id}`, { estimatePaise: null })
  // Without a price the second job can have no bill either. Its ₹300 is released and covers the
  // last ₹148.
  expect(await owed()).toBe(0)
})

test('the list of what is due has orders and jobs by their day, until they are handed over', async () => {
  const { ask, job, make, contactId, oilId } = await open('retail')
  const lines = [{ productId: oilId, quantity: '1' }]
  const order = await make('/sales-orders', { contactId, lines, deliveryDueDate: '2026-12-27' })
  const frame = await job({ itemName: 'Frame', dueDate: '2026-12-25' })
  const rows = async () => {
    const path = 'GET /insights/trade/readyList'
    const { rows: told } = await ask<{ rows: { item: string; status: string }[] }>(path)
    return told.map(({ item, status }) => [item, status])
  }
  // The frame is due on the 25th and the order on the 27th. Delivering the job takes it off the
  // list, while the order stays, since making a draft hands nothing over.
  expect(await rows()).toEqual([
    ['Frame', 'Received'],
    ['Oil', 'New'],
  ])
  await ask(`POST /job-orders/${frame.id}/status`, { status: 'DELIVERED' })
  // Its bill is a draft.
  await ask(`POST /sales-orders/${order.id}/convert-to-invoice`, {})
  expect(await rows()).toEqual([['Oil', 'New']])
})

test('glasses on a bill are due until their day, and after it as long as something is left to pay', async () => {
  const { ask, make, send, clock, join, shop } = await open('retail')
  const noor = { displayName: 'Noor Ansari', phone: '9824033221', stateCode: '24' }
  const contactId = (await make('/contacts', noor)).id
  const sell = async (readyOn: string, ...goods: [name: string, sellingPricePaise: number][]) => {
    const lines = []
    for (const [name, sellingPricePaise] of goods) {
      const item = { name, sellingPricePaise, hsnCode: '9004', defaultGstRateBps: 0 }
      lines.push({ productId: (await make('/products', item)).id, quantity: '1' })
    }
    const tradeFields = { readyOn }
    const { id } = await make('/invoices', { contactId, invoiceDate: START, lines, tradeFields })
    return ask<Saved<Bill>>(`POST /invoices/${id}/issue`, {})
  }
  // Joins the shop anew for each payment, so it does not depend on a session from before the clock
  // was moved. The reading of the list below does the same.
  const pay = async ({ id: invoiceId }: Saved<Bill>, amountPaise: number) => {
    const till = join(shop)
    const money = { contactId, amountPaise, source: 'CASH' }
    const { id } = (await till.send<{ id: string }>('POST /payments', money)).data
    const allocations = [{ invoiceId, amountPaise }]
    await till.send(`POST /payments/${id}/allocate`, { allocations })
  }
  const told = async () => {
    const path = 'GET /insights/trade/readyList'
    return (await join(shop).send<{ rows: object[] }>(path)).data.rows
  }
  const glasses = await sell('2026-12-28', ['Frame', 1240_00], ['Lenses', 1860_00])
  const paid = await sell('2026-12-27', ['Sunglasses', 900_00])
  const returned = await sell('2026-12-29', ['Case', 90_00])
  await pay(glasses, 1500_00)
  await pay(paid, 900_00)
  await creditBill(send, returned)
  const row = {
    dueOn: '2026-12-28',
    customer: 'Noor Ansari',
    phone: '9824033221',
    item: 'Frame + Lenses',
    status: glasses.invoiceNumber,
  }
  // On the 24th both days lie ahead, so the sunglasses are listed although they are paid. The case
  // is gone because its bill was credited in full.
  expect(await told()).toEqual([expect.objectContaining({ item: 'Sunglasses' }), row])
  clock.now = Date.parse('2026-12-29T05:00:00Z')
  // The day after the glasses were due, ₹1,600 of their ₹3,100 is still open and keeps them
  // listed. The sunglasses were paid and their day is over.
  expect(await told()).toEqual([row])
  await pay(glasses, 1600_00)
  expect(await told()).toEqual([])
})

test('whoever repairs a thing works on its job, and hands nothing over', async () => {
  const { ask, job, join, shop } = await open()
  const { id } = await job({ serialNo: 'GJ06KD2270' })
  const technician = join(shop, 'staff', 'Ravi')
  const keeper = join(shop, 'staff', 'Mina')
  for (const [member, preset] of [
    [technician, 'technician'],
    [keeper, 'stock_keeper'],
  ] as const) {
    const boxes = ACCESS_PRESETS.find((one) => one.id === preset)?.boxes ?? []
    chooseAccess(shop, member.id, { boxes })
  }
  // The order matters: the job goes from work to ready, and only then are delivery and
  // cancellation tried, as these are the steps that hand it over.
  const deeds: [string, object][] = [
    ['status', { status: 'IN_PROGRESS' }],
    ['stage', { stage: 'WAITING_PARTS' }],
    ['labour', { minutes: 95 }],
    ['status', { status: 'READY' }],
    ['status', { status: 'DELIVERED' }],
    ['status', { status: 'CANCELLED', reason: 'He wants it back' }],
  ]
  const statuses = async ({ send }: typeof keeper) => {
    const all: number[] = []
    for (const [deed, body] of deeds) {
      all.push((await send(`POST /job-orders/${id}/${deed}`, body)).status)
    }
    return all
  }
  // The stock keeper goes first and is refused everywhere, so the technician starts from an
  // untouched job. The technician's last two steps are refused too, which leaves the job at READY.
  expect(await statuses(keeper)).toEqual([403, 403, 403, 403, 403, 403])
  expect(await statuses(technician)).toEqual([200, 200, 200, 200, 403, 403])
  expect(await ask(`GET /job-orders/${id}`)).toMatchObject({ status: 'READY', labourMinutes: 95 })
})

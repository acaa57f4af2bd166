/*
 * Tests `DeskBills` through two desks set up on the same `Job` records. `jobBills` puts several
 * jobs on one draft and lets people edit it, while `monthBills` bills one job, keeps the day it is
 * given and refuses edits. Each test gets its shop from `desk()`, writes jobs straight into the
 * records, makes drafts by calling the desk, and then edits, issues, credits or cancels them as
 * the application would. What counts afterwards is read back from two sides: the lines of the
 * bill, and the `invoiceId` by which a job names its bill.
 */
import { expect, it, vi } from 'vitest'
import { ROOM_NIGHT_SLABS } from '#/billing/roomNights'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, issueBill } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { reissue } from '../bills/reissue'
import { payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { savePreferences } from '../settings/preferences'
import type { DeskCharge, DeskLine } from './contents'
import { DeskBills } from './DeskBills'
import { payFrom } from './payFrom'

interface Job {
  contactId: string
  name: string
  lines: DeskLine[]
  charges?: DeskCharge[]
  paymentIds?: string[]
  /**
   * Null while the job is free to be billed. The tests only read it once the job is written:
   * setting and clearing it is the work under test.
   */
  invoiceId: string | null
}

// Any kind that the shop of this test has none of.
const jobs = (shop: Shop) => shop.records<Job>('scrapEntry', 'Job')
/**
 * One mock for the whole file, which nothing here resets, so the tests look at its last call and
 * not at how often it was called.
 */
const wasCancelled = vi.fn<(names: string[]) => void>()

const start = {
  records: jobs,
  nameOf: ({ name }: Job) => name,
  customerOf: ({ contactId }: Job) => contactId,
}

/**
 * The `void` lets `make` and `preview` go without a third argument; the notes are then null.
 */
const jobBills = new DeskBills<Job, { notes: string } | void>({
  ...start,
  origin: 'TEST_JOB',
  // `of` ties each line and charge to its job. Without it a redraft could not tell the equal
  // "Labour" lines of two jobs apart, nor put a new line beside the others of its job.
  write: (_shop, records, asked) => ({
    contactId: records[0].contactId,
    notes: asked?.notes ?? null,
    lines: records.flatMap(({ id, lines }) => lines.map((line) => ({ ...line, of: id }))),
    additionalCharges: records.flatMap(({ id, charges = [] }) =>
      charges.map((charge) => ({ ...charge, of: id })),
    ),
  }),
  // Jobs without `paymentIds` add nothing to the list, and with an empty list `payFrom` does
  // nothing.
  issued: (shop, { id }, records) =>
    payFrom(
      shop,
      id,
      records.flatMap(({ paymentIds = [] }) => paymentIds),
    ),
  // Gets the records that were freed, which need not be all of the bill: a credit note for the
  // whole of J-1 reports J-1 alone.
  cancelled: (_shop, _bill, records) => wasCancelled(records.map(({ name }) => name)),
})

const monthBills = new DeskBills<Job, string>({
  ...start,
  origin: 'TEST_MONTH',
  keepsDate: true,
  lockedWords: 'This draft is made of auction sales. Change or cancel those, and it follows.',
  // One record makes the whole bill, so its lines carry no `of`.
  write: (_shop, [month], invoiceDate) => ({
    contactId: month.contactId,
    lines: month.lines,
    invoiceDate,
  }),
})

/**
 * Says nothing of `priceIncludesTax`, so the shop's preference decides. Where the price is without
 * GST, 1,180_00 is the taxable amount; where it holds GST, 1,180_00 is the line's total.
 */
const labour: DeskLine = {
  description: 'Labour',
  hsnCode: '998729',
  gstRateBps: 1800,
  quantity: '1',
  unitPricePaise: 1_180_00,
}

async function desk() {
  const { make, shop, send, owner, clock } = testShop('services', '2026-12-10T10:00:00+05:30')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const write = (name: string, lines: DeskLine[] = [labour], more: Partial<Job> = {}) =>
    jobs(shop).add({ contactId, name, lines, invoiceId: null, ...more })
  const bill = async (id: string) => (await send<Bill>(`GET /invoices/${id}`)).data
  // The totals here hold GST, unlike the taxable amounts that `shown` reads in the test of
  // following.
  const told = async (id: string) =>
    (await bill(id)).lines.map((line) => [line.sourceName, line.gstRateBps, line.lineTotalPaise])
  const issue = (id: string) => send<Bill>(`POST /invoices/${id}/issue`, {})
  const cancel = (id: string) => send(`POST /invoices/${id}/cancel`, { reason: 'Wrong' })
  const patch = (id: string, changes: object) => send(`PATCH /invoices/${id}`, changes)
  const billIdOf = ({ id }: { id: string }) => jobs(shop).get(id).invoiceId
  return { make, shop, owner, clock, contactId, write, bill, told, issue, cancel, patch, billIdOf }
}

it('bills each record once, and frees it with its bill', async () => {
  const { make, shop, write, issue, cancel, billIdOf } = await desk()
  const { id: other } = await make('/contacts', { displayName: 'Ravi', stateCode: '24' })
  const [one, two, his] = [write('J-1'), write('J-2'), write('J-3', [labour], { contactId: other })]
  expect(() => jobBills.make(shop, [one.id, his.id])).toThrow(/one customer/)
  const preview = jobBills.preview(shop, [one.id, two.id])
  const draft = jobBills.make(shop, [one.id, two.id], { notes: 'Thanks' })
  expect(draft).toMatchObject({ totalPaise: preview.totalPaise, status: 'DRAFT', notes: 'Thanks' })
  // The same jobs in another order find the draft that they are on already. Only some of them are
  // refused, since that would be another bill.
  expect(jobBills.make(shop, [two.id, one.id]).id).toBe(draft.id)
  expect(() => jobBills.make(shop, [two.id])).toThrow('J-2 is on a bill already.')

  await issue(draft.id)
  expect(jobBills.make(shop, [one.id, two.id]).id).toBe(draft.id)
  expect(() => jobBills.takeOff(shop, jobs(shop).get(one.id), '')).toThrow(/Cancel the bill first/)
  await cancel(draft.id)
  expect([one, two].map(billIdOf)).toEqual([null, null])
  expect(wasCancelled).toHaveBeenLastCalledWith(['J-1', 'J-2'])
  expect(jobBills.make(shop, [two.id]).id).not.toBe(draft.id)
})

it('frees what a credit note took back, and has it again once the note is lowered', async () => {
  const { shop, owner, write, issue, cancel, billIdOf } = await desk()
  const [one, two] = [write('J-1'), write('J-2')]
  const { data: bill } = await issue(jobBills.make(shop, [one.id, two.id]).id)
  const { id, lines } = { id: billIdOf(one) ?? '', ...bill }
  // The line of J-1 alone, so that the credit note never touches J-2.
  const ofOne = { id, lines: lines.slice(0, 1) }
  const credit = await creditBill(owner.send, ofOne, 0.5)
  expect([one, two].map(billIdOf)).toEqual([id, id])
  await credit(1)
  expect([one, two].map(billIdOf)).toEqual([null, id])
  expect(wasCancelled).toHaveBeenLastCalledWith(['J-1'])
  // Half a line is still billed, so J-1 goes back to its first bill. That works only while no
  // other bill has it, as the refusal below shows.
  await credit(0.5)
  expect([one, two].map(billIdOf)).toEqual([id, id])
  await credit(1)
  const anew = jobBills.make(shop, [one.id])
  expect((await credit(0.5)).details?.code).toBe('BILLED_ANEW')
  // The first bill goes, and takes nothing along that is another one's by now.
  await cancel(id)
  expect([one, two].map(billIdOf)).toEqual([anew.id, null])
})

it('bills texts, services and what was paid for the customer, each at its own rate, also after an edit', async () => {
  const { make, shop, write, told, issue, patch, bill } = await desk()
  savePreferences(shop, { priceIncludesTaxDefault: true })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Room',
    sacCode: '996311',
    sellingPricePaise: 1_050_00,
    defaultGstRateBps: 500,
  })
  // The slabs set the rate by the price: a night at 7,875_00 with GST is billed at 5 %, one at
  // 8,200_00 at 18 %. The last line of the job names no price and gets the item's 1,050_00.
  const night = { serviceItemId, quantity: '1', gstRateSlabs: ROOM_NIGHT_SLABS }
  const { id } = write('J-1', [
    labour,
    { ...labour, description: 'Cleaning', unitPricePaise: 100_00, priceIncludesTax: false },
    { ...night, unitPricePaise: 7_875_00 },
    night,
  ])
  const draft = jobBills.make(shop, [id])
  expect(await told(draft.id)).toEqual([
    ['Labour', 1800, 1_180_00],
    ['Cleaning', 1800, 118_00],
    ['Room', 500, 7_875_00],
    ['Room', 500, 1_050_00],
  ])
  // As a form sends them that knows no rates.
  const lines = draft.lines.map((line) => ({
    id: line.id,
    serviceItemId: line.serviceItemId,
    description: line.serviceItemId ? null : line.sourceName,
    quantity: '2',
    unitPricePaise: line.serviceItemId ? 8_200_00 : (line.inclusivePricePaise ?? 50_00),
    priceIncludesTax: line.priceIncludesTax,
  }))
  // Two of each: 2 × 1,180_00 with GST is 2,360_00. Cleaning has no inclusive price and falls to
  // 50_00, so 2 × 50_00 plus 18 % is 118_00. The rooms come to 2 × 8,200_00 and move to 18 %,
  // though the form sent no rate.
  const changed = [
    ['Labour', 1800, 2_360_00],
    ['Cleaning', 1800, 118_00],
    ['Room', 1800, 16_400_00],
    ['Room', 1800, 16_400_00],
  ]
  expect((await patch(draft.id, { lines })).error).toBeUndefined()
  expect(await told(draft.id)).toEqual(changed)
  await issue(draft.id)
  const cheaper = lines.map((line) => ({ ...line, unitPricePaise: 5_250_00 }))
  // The bill is issued by now, and the rate still follows the price: 5,250_00 a night brings the
  // rooms back to 5 %.
  const edited = await patch(draft.id, { lines: cheaper.slice(2) })
  expect(edited.error).toBeUndefined()
  expect((await told(draft.id)).slice(0, 2)).toEqual([
    ['Room', 500, 10_500_00],
    ['Room', 500, 10_500_00],
  ])

  const fare = {
    name: 'Train',
    amountPaise: 845_00,
    gstRateBps: 0,
    pureAgent: true,
    receiptNo: 'R7',
  }
  const passedOn = jobBills.make(shop, [write('J-2', [], { charges: [fare] }).id])
  // No lines are needed while a charge is left to bill. The job J-3 below has no charge, and the
  // same edit is refused.
  await patch(passedOn.id, { lines: [], notes: 'Seat 12' })
  await issue(passedOn.id)
  expect(await bill(passedOn.id)).toMatchObject({
    status: 'ISSUED',
    taxableAmountPaise: 0,
    totalPaise: 845_00,
  })
  const empty = jobBills.make(shop, [write('J-3').id])
  expect((await patch(empty.id, { lines: [] })).error).toBe('Invoice needs at least one item')
})

it('follows its records while it is a draft, and leaves what was written by hand', async () => {
  const { shop, write, told, patch, bill, billIdOf } = await desk()
  const milk = { ...labour, description: 'Milk' }
  const [one, two] = [
    write('J-1', [
      { ...milk, unitPricePaise: 58_00, quantity: '15' },
      { ...milk, unitPricePaise: 62_00, quantity: '27' },
      { ...milk, description: 'Curd' },
    ]),
    write('J-2'),
  ]
  const draft = jobBills.make(shop, [one.id, two.id])
  const kept = draft.lines.map(({ id, sourceName: description, quantity, unitPricePaise }) => ({
    id,
    description,
    quantity,
    unitPricePaise,
  }))
  const [old, dear, , work] = kept
  const ghee = { ...labour, description: 'Ghee', unitPricePaise: 500_00 }
  // Four edits by hand at once: a discount on the first milk, the curd left out, the other lines
  // kept by their ids, and ghee added without an id, which makes it nobody's but the writer's.
  await patch(draft.id, { lines: [{ ...old, discountPaise: 8_00 }, dear, work, ghee] })
  const [first, second, curd] = one.lines
  // Changing the record does not touch the draft by itself; `follow` has to be called with the
  // changed record.
  const change = (lines: DeskLine[]) => jobBills.follow(shop, jobs(shop).change(one.id, { lines }))
  change([first!, { ...second!, quantity: '28' }, curd!, { ...milk, description: 'Cans' }])
  const shown = async () =>
    (await bill(draft.id)).lines.map((line) => [
      line.sourceName,
      line.quantity,
      line.taxableAmountPaise,
    ])
  // The discount stays: 15 × 58_00 less 8_00 is 862_00. The second milk follows to 28 × 62_00, or
  // 1,736_00. The curd is unchanged in the record and so stays off, and the cans go in after the
  // last line of J-1, not at the end.
  expect(await shown()).toEqual([
    ['Milk', '15', 862_00],
    ['Milk', '28', 1_736_00],
    ['Cans', '1', 1_180_00],
    ['Labour', '1', 1_180_00],
    ['Ghee', '1', 500_00],
  ])
  // A till counts from these what was taken off, and not what the record has changed.
  const { dearestLines = [] } = bills(shop).get(draft.id)
  // The first milk counts with 870_00, as before its discount. The second is missing, because its
  // quantity was changed by the record.
  expect(dearestLines?.map((line) => line.taxableAmountPaise)).toEqual([
    870_00, 1_180_00, 1_180_00, 500_00,
  ])
  // More of what was taken off would never be billed.
  change([
    { ...second!, quantity: '28' },
    { ...curd!, quantity: '2' },
  ])
  // The first milk has left the record, and its line goes along with the discount. The curd comes
  // back with its whole quantity, 2 × 1,180_00, and not just with what was added.
  expect((await shown()).slice(0, 2)).toEqual([
    ['Milk', '28', 1_736_00],
    ['Curd', '2', 2_360_00],
  ])

  jobBills.takeOff(shop, jobs(shop).get(one.id), 'Not done')
  expect(await told(draft.id)).toHaveLength(2)
  expect(billIdOf(one)).toBeNull()
  // This takes off the last line of J-2, yet the draft keeps it, as no other job is left there. In
  // the next test J-1 still has a line, and J-2 is freed.
  await patch(draft.id, { lines: [ghee] })
  expect(billIdOf(two)).toBe(draft.id)
  // With its last job gone the draft is cancelled, although the ghee written by hand still stood
  // on it.
  jobBills.takeOff(shop, jobs(shop).get(two.id), 'Not done')
  expect(await bill(draft.id)).toMatchObject({ status: 'CANCELLED', cancelReason: 'Not done' })
})

it('frees a record whose lines somebody took off', async () => {
  const { shop, write, patch, billIdOf } = await desk()
  const [one, two] = [write('J-1'), write('J-2')]
  const draft = jobBills.make(shop, [one.id, two.id])
  // The id alone shows whose line this is: it is the first one's, so J-1 stays and J-2 has nothing
  // left on the draft.
  await patch(draft.id, { lines: [{ ...labour, id: draft.lines[0]?.id }] })
  expect([one, two].map(billIdOf)).toEqual([draft.id, null])
  expect(jobBills.make(shop, [two.id]).id).not.toBe(draft.id)
})

it('has the day of its issue or its own, and is paid with what was taken before', async () => {
  const { shop, clock, contactId, write, patch } = await desk()
  const { id: paymentId } = takePayment(shop, { source: 'UPI', amountPaise: 500_00, contactId })
  const draft = jobBills.make(shop, [write('J-1', [labour], { paymentIds: [paymentId] }).id])
  const month = monthBills.make(shop, [write('J-2').id], '2026-12-09T12:00:00+05:30')
  expect((await patch(month.id, { notes: 'x' })).error).toBe(
    'This draft is made of auction sales. Change or cancel those, and it follows.',
  )
  // One day in milliseconds. The job's draft was given no date and takes the day of its issue; the
  // month's bill keeps 9 December.
  clock.now += 86_400_000
  const issued = issueBill(shop, draft.id)
  expect(issued).toMatchObject({ invoiceDate: '2026-12-11T04:30:00.000Z', paidPaise: 500_00 })
  expect(issueBill(shop, month.id).invoiceDate).toBe('2026-12-09T12:00:00+05:30')
  cancelBill(shop, draft.id, null)
  // Cancelling gives back the 500_00 that issuing had applied, so the payment can pay another
  // bill.
  expect(payments(shop).get(paymentId).unappliedAmountPaise).toBe(500_00)
})

it('stays the bill of its records when it is cancelled only to be made anew', async () => {
  const { shop, write, issue, told, billIdOf } = await desk()
  const [one, two] = [write('J-1'), write('J-2')]
  const first = jobBills.make(shop, [one.id, two.id])
  await issue(first.id)
  const anew = reissue(shop, first.id, first.lines[0]!.id, { gstRateBps: 500 }, 'Wrong rate')
  expect([one, two].map(billIdOf)).toEqual([anew.id, anew.id])
  jobBills.takeOff(shop, jobs(shop).get(two.id), 'Not done')
  // J-2's line is found on the copy although the lines there have new ids. The rate corrected by
  // hand outlives the redraft: 1,180_00 plus 5 % is 1,239_00.
  expect(await told(anew.id)).toEqual([['Labour', 500, 1_239_00]])
})

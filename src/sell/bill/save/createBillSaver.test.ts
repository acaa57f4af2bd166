/*
 * Runs the bill saver against the phone's own database and reads back the bills and payments that
 * it left there; the cash drawer is a mock. A draft goes through `deriveBill` with a test shop, as
 * `toSave` does it, and the result is handed to `createBillSaver`. Pressing Save again is played
 * by calling the same saver twice, and a bill coming back from hold by calling a new one with an
 * old `newId`. Amounts rest on one soap of ₹1,000 with 18% GST, so a whole bill is 118,000 paise.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { openDrawer } from '#/devices/print/openDrawer'
import { clearSession } from '#/net/session'
import { eq } from '#/store/clauses'
import { database, invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { keepShift } from '#/sell/till/shift/keptShift'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import type { CustomerDebts } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { createBillSaver, type PhotoKeep } from './createBillSaver'

// Vitest lifts this above the imports, so the saver too gets the mock when it loads the module.
vi.mock('#/devices/print/openDrawer', () => ({ openDrawer: vi.fn() }))

let soap: Product
let meena: Customer

beforeEach(async () => {
  await database.reset()
  await clearSession()
  // Calls of the mock outlive a test, and two tests below count on how often the drawer was
  // opened.
  vi.mocked(openDrawer).mockClear()
  meena = await addCustomer({ name: 'Meena' })
  soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 100_000,
    gstRateBps: 1800,
  })
})

/**
 * `more` is spread last, so a test can replace the customer and the rows as well.
 */
const draftOf = (more: Partial<BillDraft>): BillDraft => ({
  ...EMPTY_DRAFT,
  customer: meena,
  rows: [newRow(soap, '1', false)],
  ...more,
})
/**
 * Lines, input and credit are derived anew from the draft for each press, so that they fit what
 * was corrected in between. `debts` is what the credit is worked out from.
 */
const toSave = (draft: BillDraft, debts: CustomerDebts | null = null) => {
  const { lines, input, credit } = deriveBill(draft, testBillShop('kirana', { debts }))
  return { draft, lines, input, credit }
}
const paidAmounts = async () =>
  (await payments.query().fetch()).map(({ raw }) => [raw.source, raw.amount_paise])

it('takes a blank amount for the whole bill only when it stands alone', async () => {
  const cash = { source: 'CASH', amount: '' } as const
  await createBillSaver(null)(toSave(draftOf({ isPaidNow: true, paid: [cash] })))
  expect(await paidAmounts()).toEqual([['CASH', 118_000]])
  // With two entries a blank one counts as 0 and is not written, so this bill of 118,000 leaves
  // just the 50,000 that was typed for UPI.
  const both = [cash, { source: 'UPI', amount: '500' } as const]
  // The first bill's cash was saved before this shift was kept, so one payment and not two belongs
  // to it.
  keepShift('-', 'morning')
  await createBillSaver(null)(toSave(draftOf({ isPaidNow: true, paid: both })))
  // A till's drawer is counted against it.
  expect(await payments.query(eq('counter_session_id', 'morning')).count()).toBe(1)
  expect(await paidAmounts()).toEqual([
    ['CASH', 118_000],
    ['UPI', 50_000],
  ])
})

it('takes no money for what an old item pays', async () => {
  const tradeFields = { oldModel: 'Old phone', oldItemRs: '480' }
  const draft = draftOf({ isPaidNow: true, options: { ...EMPTY_DRAFT.options, tradeFields } })
  await createBillSaver(null)(toSave(draft))
  // The bill of 118,000 less 48,000 for the old phone leaves 70,000 for the blank amount to stand
  // for.
  expect(await paidAmounts()).toEqual([['CASH', 70_000]])
})

it('takes no money for what lies on the account already, unless somebody types it', async () => {
  const paidAhead = { bills: [], paid: new Map(), openingPaise: 0, cashTodayPaise: 0 }
  const typed = { source: 'UPI', amount: '1180' } as const
  // Of a bill that is dated back, ₹300 of it came on a later day.
  const then = { aheadThenPaise: 20_000 }
  // In turn: a blank amount takes 118,000 − 50,000 = 68,000; a typed ₹1,180 is taken as it stands;
  // and with 20,000 on the account by the bill's day, the blank one takes 98,000.
  for (const [paid, more] of [[EMPTY_DRAFT.paid], [[typed]], [EMPTY_DRAFT.paid, then]] as const) {
    const draft = draftOf({ isPaidNow: true, paid })
    await createBillSaver(null)(toSave(draft, { ...paidAhead, aheadPaise: 50_000, ...more }))
  }
  expect(await paidAmounts()).toEqual([
    ['CASH', 68_000],
    ['UPI', 118_000],
    ['CASH', 98_000],
  ])
})

it('goes on where it stopped, and never writes a second bill', async () => {
  // Refuses one photo, after the bill and its payment are written already; later photos are kept.
  const keep = vi.fn<PhotoKeep['keep']>().mockResolvedValueOnce('Too many photos are waiting.')
  keep.mockResolvedValue(null)
  const save = createBillSaver({ problem: async () => null, keep })
  const draft = draftOf({ isPaidNow: true, photo: 'data:image/png;base64,AA==' })
  await expect(save(toSave(draft))).rejects.toThrow('Too many photos')
  // Somebody corrects a line before pressing Save again.
  const corrected = { ...draft, notes: 'Gift' }
  const bill = await save(toSave(corrected))
  // The notes differ, so the second press updates the bill that was written, and its one payment
  // entry counts as done.
  expect([await invoices.query().count(), await paidAmounts(), bill.notes]).toEqual([
    1,
    [['CASH', 118_000]],
    'Gift',
  ])
  expect(openDrawer).toHaveBeenCalledTimes(1)
  // The next customer's bill, after one that was left as it was.
  keep.mockResolvedValueOnce('Too many photos are waiting.')
  // A new `newId` makes the saver forget the bill before. This one is written and then left, since
  // its photo is refused.
  await expect(save(toSave({ ...draft, newId: 'next' }))).rejects.toThrow('Too many photos')
  const other = await save(toSave({ ...draft, newId: 'other', notes: 'Not theirs' }))
  expect([other.id, await invoices.query().count()]).toEqual(['other', 3])
  // And the one that was left comes back from hold.
  const back = await createBillSaver(null)(toSave({ ...draft, newId: 'next', notes: 'Back' }))
  // A new saver finds 'next' in the database and counts its payments, so it changes that bill and
  // takes no money again: three bills, one payment on each.
  expect([back.notes, await invoices.query().count(), (await paidAmounts()).length]).toEqual([
    'Back',
    3,
    3,
  ])
})

it('dates money with its bill, also where the day is taken back before Save is pressed again', async () => {
  const photos = { problem: async () => null, keep: vi.fn<PhotoKeep['keep']>() }
  photos.keep.mockResolvedValueOnce('Too many photos are waiting.').mockResolvedValue(null)
  const save = createBillSaver(photos)
  const draft = draftOf({ isPaidNow: true, photo: 'x', billDay: '2026-12-19' })
  const days = async () => {
    const [bills, money] = await Promise.all([invoices.query().fetch(), payments.query().fetch()])
    return [...bills.map((bill) => bill.invoiceDate), ...money.map((paid) => paid.receivedAt)].map(
      (time) => indiaDay(time),
    )
  }
  keepShift('-', 'evening')
  await expect(save(toSave(draft))).rejects.toThrow('Too many photos')
  expect(await days()).toEqual(['2026-12-19', '2026-12-19'])
  // Money of a bill that is dated back gets the bill's day and no shift, so the evening's drawer
  // is neither charged with it nor opened.
  expect(await payments.query(eq('counter_session_id', 'evening')).count()).toBe(0)
  expect(openDrawer).not.toHaveBeenCalled()
  await save(toSave({ ...draft, billDay: '' }))
  // The payment was recorded at the first press and is not written a second time, so its day has
  // to move along when the bill is updated.
  expect(await days()).toEqual([indiaDay(), indiaDay()])
})

it('writes nothing when the prescription cannot be kept', async () => {
  // `problem` is asked before the bill is written; `keep` would answer too late to stop it.
  const photos = { problem: async () => 'Pick a photo', keep: async () => null }
  await expect(createBillSaver(photos)(toSave(draftOf({ photo: 'x' })))).rejects.toThrow('Pick')
  expect(await invoices.query().count()).toBe(0)
})

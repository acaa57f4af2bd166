/*
 * Checks how payments, credit notes and money on account turn into balances, badges and a stop on
 * credit. Each case spreads changes over one plain bill, and the time is fixed, so no result hangs
 * on the real clock. Some cases build the map of payments with paidByInvoice, others write it by
 * hand. The later ones trace the order in which money on account reaches the bills. All amounts
 * are in paise.
 */
import { describe, expect, it } from 'vitest'
import { paidAhead } from '#/sell/issued/rules/paidAhead'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { indiaDay } from './indiaDay'
import { divideAhead, localCredit } from './localCredit'
import { invoiceBadge, outstandingPaise, paidByInvoice, payableBadge } from './paymentState'

const now = Date.parse('2026-06-15T09:30:00+05:30')
const YESTERDAY = Date.parse('2026-06-14T23:00:00+05:30')
/**
 * Midnight in India is still 14 June in UTC, so a comparison by UTC days would wrongly put this on
 * the day before now.
 */
const THIS_MORNING = Date.parse('2026-06-15T00:00:00+05:30')

/**
 * The two ids differ, so that a payment can name the bill by either one.
 */
const bill = {
  id: 'b1',
  serverId: 's1',
  syncState: 'synced',
  totalPaise: 10_000,
  dueDate: null as number | null,
}

it('adds up what was paid against a bill, by either id', () => {
  const payment = {
    deletedAt: null,
    allocations: [],
    invoiceId: 'b1',
    syncState: 'pending',
    amountPaise: 1000,
  }
  // Three amounts count: 1000, then 500.9 cut to 500, then the 70 allocated by a payment in error,
  // 1570 in all. Deleted, cancelled and refunded payments drop out, as does one in error without
  // allocations. The last has allocations, so its own 1000 is not used, and none of its three
  // parts has both an id and an amount.
  const paid = paidByInvoice([
    payment,
    { ...payment, invoiceId: 's1', amountPaise: 500.9 },
    { ...payment, deletedAt: 5 },
    { ...payment, status: 'CANCELLED' },
    { ...payment, status: 'REFUNDED' },
    { ...payment, syncState: 'error' },
    { ...payment, syncState: 'error', allocations: [{ invoiceId: 'b1', amountPaise: 70 }] },
    { ...payment, allocations: [{ invoiceId: '', amountPaise: 9 }, { invoiceId: 'b1' }, null] },
  ])
  expect(outstandingPaise(bill, paid)).toBe(10_000 - 1570)
  // Credit leaves 1000 owed against 1570 paid; the balance stops at 0 instead of going negative.
  expect(outstandingPaise({ ...bill, creditedPaise: 9000 }, paid)).toBe(0)
  // Without a map the payments are not read yet, which must not look like a bill that nobody has
  // paid.
  expect(outstandingPaise(bill, undefined)).toBeUndefined()
})

describe('the badge of a sale bill', () => {
  const badge = (change: Partial<Parameters<typeof invoiceBadge>[0]>, paid = 0) => {
    const found = invoiceBadge({ ...bill, ...change }, new Map([['b1', paid]]), {
      amount: true,
      now,
    })
    return found && `${found.label} (${found.tone})`
  }

  it('says how a bill stands with its buyer', () => {
    // Nothing owed and nothing received is Paid; Credited would need a credit note.
    expect(badge({ totalPaise: 0 })).toBe('Paid (success)')
    // A bill is not late on its due day, even though the due moment has passed by 09:30.
    expect(badge({ dueDate: THIS_MORNING })).toBe('Unpaid ₹100.00 (neutral)')
    expect(badge({ dueDate: YESTERDAY })).toBe('Overdue ₹100.00 (danger)')
    // Late wins over part paid, and the amount is what is left: 10,000 − 4000.
    expect(badge({ dueDate: YESTERDAY }, 4000)).toBe('Overdue ₹60.00 (danger)')
    expect(badge({}, 4000)).toBe('Part paid ₹40.00 of ₹100.00 (warning)')
    expect(badge({}, 12_000)).toBe('Paid (success)')
  })

  it('tells a credit note from a payment', () => {
    expect(badge({ creditedPaise: 10_000 })).toBe('Credited (success)')
    // The credit lowers what is owed to 6000 and is not taken for a payment, so the badge is not
    // Part paid.
    expect(badge({ creditedPaise: 4000 })).toBe('Unpaid ₹60.00 (neutral)')
    expect(badge({ creditedPaise: 4000, dueDate: YESTERDAY })).toBe('Overdue ₹60.00 (danger)')
    // Once money has come in, a settled bill is Paid, though a credit note took off the rest.
    expect(badge({ creditedPaise: 4000 }, 6000)).toBe('Paid (success)')
  })

  it('puts the way to the server first', () => {
    // An offline number changes the words for both unsynced states, but not their tone.
    const offlineNumber = { number: 'INV-7' }
    expect(badge({ syncState: 'pending', offlineNumber })).toBe(
      'Offline · waiting to sync (neutral)',
    )
    expect(badge({ syncState: 'error', offlineNumber })).toBe('Needs attention (danger)')
    expect(badge({ syncState: 'pending' })).toBe('Draft (neutral)')
    expect(badge({ syncState: 'error' })).toBe('Needs review (danger)')
    expect(invoiceBadge(bill, undefined)).toBeUndefined()
  })
})

it('shows a purchase bill like a sale bill', () => {
  // 100 of 500 is paid, yet the late day decides. Without the amount option the label is the bare
  // word.
  const payable = { isDraft: false, totalPaise: 500, paidPaise: 100, dueDate: YESTERDAY }
  expect(payableBadge(payable, { now })?.label).toBe('Overdue')
  expect(payableBadge({ ...payable, isDraft: true })?.label).toBe('Draft')
  expect(payableBadge(null)).toBeUndefined()
})

it('stops credit at the limit or at a bill past its day', () => {
  const DAY = 86_400_000
  const owed = { ...bill, invoiceDate: now - 3 * DAY, totalPaise: 5000 }
  const credit = (billPaise: number, termsDays: number | null, more: object[] = []) =>
    localCredit([owed, { ...owed, id: 'b2' }, ...more.map((m) => ({ ...owed, ...m }))], new Map(), {
      termsDays,
      now,
      billPaise,
      limitPaise: 12_000,
    })
  // Two bills of 5000 and a new one of 2000 come to 12,000, exactly the limit, which is still
  // allowed; one paisa more blocks.
  expect(credit(2000, null)).toEqual({
    outstandingPaise: 10_000,
    afterBillPaise: 12_000,
    onAccountPaise: 0,
    exceedsLimit: false,
    overdueCount: 0,
    oldestOverdueDays: 0,
    blocked: false,
  })
  expect(credit(2001, null).blocked).toBe(true)
  // Billed on 12 June with 3 days to pay, both bills fall due today and are not late yet.
  expect(credit(0, 3)).toMatchObject({ overdueCount: 0, blocked: false })
  const dueToday = Date.parse(`${indiaDay(now)}T00:00:00+05:30`)
  const onDay = (dueDate: number) => credit(0, null, [{ id: 'b3', dueDate }])
  expect(onDay(dueToday).overdueCount).toBe(0)
  // One millisecond before today's midnight in India is yesterday, and that already counts as 1
  // day.
  expect(onDay(dueToday - 1)).toMatchObject({ overdueCount: 1, oldestOverdueDays: 1 })
  const late = credit(0, 3, [{ id: 'b3', dueDate: now - 1.5 * DAY }, { syncState: 'error' }])
  expect(late).toMatchObject({ overdueCount: 1, oldestOverdueDays: 1, blocked: true })

  // Who has paid on account is neither late nor over the limit.
  const terms = { termsDays: 1, now, billPaise: 8000, limitPaise: 12_000 }
  // The list starts with the newer bill, yet the 6000 pays the late one first and puts 1000 on
  // this one. That leaves 4000 owed, and with the new 8000 it just meets the limit.
  const next = { ...owed, id: 'b2', invoiceDate: now }
  expect(localCredit([next, owed], new Map(), { ...terms, aheadPaise: 6000 })).toMatchObject({
    outstandingPaise: 4000,
    overdueCount: 0,
    blocked: false,
  })
  // What no older bill has used pays the new one.
  const early = localCredit([owed], new Map(), { ...terms, billPaise: 15_000, aheadPaise: 9000 })
  // The old bill uses 5000 of the 9000; the other 4000 brings the new bill down from 15,000 to
  // 11,000.
  expect(early).toMatchObject({ outstandingPaise: 0, afterBillPaise: 11_000, blocked: false })
})

it('pays the same of two bills of a day with money on account as the server does', () => {
  // Sold offline, the earlier one reached the server later.
  const sold = (invoiceNumber: string, invoiceDate: number) => ({
    ...bill,
    invoiceNumber,
    invoiceDate,
  })
  // INV/8 is a second older, but on the same day the lower number goes first. A single paisa is
  // enough to show which bill that is.
  const two = [sold('INV/8', now - 1000), sold('INV/7', now)]
  const divided = divideAhead(two, new Map(), { termsDays: null, aheadPaise: 1 })
  expect(divided.map((part) => [part.bill.invoiceNumber, part.onAccountPaise])).toEqual([
    ['INV/7', 1],
    ['INV/8', 0],
  ])
})

it('pays bills with money on account before a retention, unless that came in its own sum', () => {
  const held = { amountPaise: 500, from: '2025-01-01' }
  // The 500 held back is the whole of the old bill, and its day has long passed; even so it waits
  // behind the newer bill.
  const work = { ...bill, billOptions: JSON.stringify({ payTerms: { later: [held] } }) }
  const open = [
    { ...work, id: 'old', serverId: null, totalPaise: 500, invoiceDate: now - 1000 },
    { ...bill, id: 'new', serverId: null, totalPaise: 9500, invoiceDate: now },
  ]
  const left = (...sums: number[]) => {
    const paid = sums.map((unappliedPaise) => ({
      deletedAt: null,
      allocations: [],
      invoiceId: null,
      syncState: 'synced',
      unappliedPaise,
    }))
    const aheadPaise = sums.reduce((sum, paise) => sum + paise, 0)
    const divided = divideAhead(open, paidByInvoice(paid), { termsDays: null, aheadPaise })
    return Object.fromEntries(divided.map((part) => [part.bill.id, part.leftPaise]))
  }
  // 9500 covers just the new bill. Of 9700, the 200 left over goes to the retention, leaving 300.
  expect(left(9500)).toEqual({ old: 500, new: 0 })
  expect(left(9700)).toEqual({ old: 300, new: 0 })
  // A sum of exactly 500 matches the retention and pays it, so only the 1000 goes to the new bill.
  expect(left(500, 1000)).toEqual({ old: 0, new: 8500 })

  // Neither another customer's money of that sum, nor an advance, is meant for it.
  const customers = ['asha', 'kiran'].map((id) => ({ id, paymentTermsDays: null }))
  const money = { deletedAt: null, allocations: [], invoiceId: null, syncState: 'synced' }
  const paid = [
    { ...money, contactId: 'asha', unappliedPaise: 1000 },
    { ...money, contactId: 'asha', unappliedPaise: 500, isAdvance: true },
    { ...money, contactId: 'kiran', unappliedPaise: 500 },
  ]
  const hers = open.map((one) => ({ ...one, customerId: 'asha' }))
  const ahead = paidAhead(
    customers as unknown as Customer[],
    hers as unknown as Invoice[],
    paid as unknown as Payment[],
  )
  // Only her plain 1000 is dealt out, and it goes to the new bill: her 500 is an advance and the
  // other 500 is someone else's.
  expect(Object.fromEntries(ahead)).toEqual({ old: 0, new: 1000 })
})

it('knows of a bill in instalments what is late, and what money on account pays first', () => {
  const sold = { ...bill, invoiceDate: Date.parse('2026-04-10T12:00:00+05:30') }
  const inParts = {
    ...sold,
    totalPaise: 9000,
    dueDate: Date.parse('2026-07-10T00:00:00+05:30'),
    billOptions: '{"tradeFields":{"instalments":"3"}}',
  }
  const whole = { ...sold, id: 'b2', serverId: 's2', dueDate: Date.parse('2026-06-01T00:00:00Z') }
  const at = { now, termsDays: null, billPaise: 0, limitPaise: null }
  const paid = new Map([['b1', 1000]])
  const credit = (aheadPaise: number) => localCredit([inParts], paid, { ...at, aheadPaise })
  // Three parts of 3000 fall due on 10 May, 10 June and 10 July. With 1000 paid the first is still
  // open, 36 days late. Two parts are late, but the count is of bills.
  expect(credit(0)).toMatchObject({
    overdueCount: 1,
    oldestOverdueDays: 36,
    outstandingPaise: 8000,
  })
  // 2000 completes the first part, so lateness now runs from 10 June. With 5000 the second is
  // covered too, and the 3000 left is not due yet.
  expect(credit(2000)).toMatchObject({ overdueCount: 1, oldestOverdueDays: 5 })
  expect(credit(5000)).toMatchObject({ overdueCount: 0, blocked: false, outstandingPaise: 3000 })
  // Money follows the due days across bills: 2000 to the part of 10 May, 10,000 to the whole bill
  // of 1 June, and the last 500 to the part of 10 June.
  const ahead = { termsDays: null, aheadPaise: 12_500 }
  expect(
    divideAhead([whole, inParts], paid, ahead).map((part) => [part.bill.id, part.onAccountPaise]),
  ).toEqual([
    ['b1', 2500],
    ['b2', 10_000],
  ])
})

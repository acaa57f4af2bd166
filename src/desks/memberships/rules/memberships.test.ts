/*
 * Holds the memberships desk to worked examples: due dates and renewals, reminder texts, member
 * numbers, printed papers and the checks on a fee plan. The cases call plain functions with fixed
 * days and amounts, so no clock, network or screen takes part. Reminder cases run rows through
 * grouping before they look at the wording, because the order of bills and their sum are settled
 * by then. Each test builds its own rows and shares nothing with the others.
 */
import { expect, test } from 'vitest'
import { instalmentReminders } from '../parts/instalmentReminders'
import { feeText, withPeriod } from '../parts/memberTexts'
import { cardPhoto, memberCardHtml } from '../papers/memberCardHtml'
import { feeCertificateHtml } from '../papers/feeCertificateHtml'
import {
  dueForRenewal,
  enrolmentActionProblem,
  freezeUntilProblem,
  nextDueOnOrAfter,
  packValidTill,
  renewalStart,
} from './enrolmentDates'
import { cleanMemberNo, enrolFacts, familyNames, nextMemberNo } from './enrolmentFacts'
import { byPayer } from './feeRows'
import type { FeeDueRow, InstalmentDue } from './fees'
import { planProblem } from './planProblem'

test('bills come back to the last of a month, and a pack counts its first day', () => {
  // The 31st is cut to the end of a shorter month, but the next bill counts from the start day
  // again: 29 February is followed by 31 March, not 29 March. A day that is itself a due date
  // comes back unchanged.
  expect(
    ['2024-02-29', '2024-03-15', '2024-04-01'].map((day) =>
      nextDueOnOrAfter('2024-01-31', 'MONTHLY', day),
    ),
  ).toEqual(['2024-02-29', '2024-03-31', '2024-04-30'])
  // Steps of three months from 31 January give 30 April and then 31 July; 30 April is already past
  // on 1 May.
  expect(nextDueOnOrAfter('2024-01-31', 'QUARTERLY', '2024-05-01')).toBe('2024-07-31')
  // A one-time fee has no later due date, so its start comes back even for a day after it.
  expect(nextDueOnOrAfter('2024-01-31', 'ONE_TIME', '2024-05-01')).toBe('2024-01-31')
  // Thirty days with 1 February as the first end 29 days later, on 1 March in a leap year. Zero
  // days give the start itself, not the day before.
  expect([packValidTill('2024-02-01', 30), packValidTill('2024-03-01', 0)]).toEqual([
    '2024-03-01',
    '2024-03-01',
  ])
  // A renewal follows the old end of 30 March without a gap, unless that day has passed: on 5
  // April it starts on 5 April.
  expect(
    ['2024-03-25', '2024-03-31', '2024-04-05'].map((today) => renewalStart('2024-03-30', today)),
  ).toEqual(['2024-03-31', '2024-03-31', '2024-04-05'])
})

test('a parent gets one message for each child, with all that is to be paid', () => {
  // The batch serves as the enrolment, so Tara's Maths and Physics bills belong to two enrolments,
  // and only bill 2 has a link to pay by.
  const fee = (no: number, studentName: string, classBatch: string): FeeDueRow => ({
    invoiceId: `${no}`,
    enrolmentId: classBatch,
    invoiceNumber: `A-${no}`,
    invoiceDate: `2027-0${no}-01`,
    status: 'ISSUED',
    customerName: 'Meena',
    customerPhone: '9825000001',
    reminderPhone: null,
    planName: 'Tuition',
    tradeFields: { studentName, classBatch },
    balanceDuePaise: 2360_00,
    payLink: no === 2 ? 'https://pay/2' : null,
  })
  // Handed over newest first, so the order A-1, A-2, A-3 has to come from sorting. Three bills of
  // ₹2,360 make ₹7,080. Ravi has the same payer and phone, yet gets a message of his own.
  const due = [fee(3, 'Tara', 'Maths'), fee(2, 'Tara', 'Maths'), fee(1, 'Tara', 'Physics')]
  const texts = byPayer([...due, fee(4, 'Ravi', 'Maths')]).map((row) => feeText(row, 'Class'))
  expect(texts).toEqual([
    expect.stringContaining(
      'Namaste Meena, ₹7,080.00 is due on bills A-1, A-2, A-3. Student: Tara. Pay here: https://pay/2 Thank',
    ),
    expect.stringContaining('₹2,360.00 is due on bill A-4. Student: Ravi · '),
  ])
})

test('a reminder says which months it is for, the oldest first', () => {
  const fee = (invoiceNumber: string, periodFrom: string | null, periodTo: string): FeeDueRow => ({
    invoiceId: invoiceNumber,
    enrolmentId: 'A',
    invoiceNumber,
    // Issued on one day.
    invoiceDate: '2027-02-04',
    periodFrom,
    periodTo,
    status: 'ISSUED',
    customerName: 'Asha',
    customerPhone: '9825000001',
    reminderPhone: null,
    planName: 'Gym',
    tradeFields: null,
    balanceDuePaise: 1302_00,
    payLink: null,
  })
  // Both bills carry one invoice date, and the lower number has the later period, so only the
  // period can put A-2 first. Twice ₹1,302 makes ₹2,604.
  const due = [fee('A-1', '2027-02-04', '2027-03-03'), fee('A-2', '2027-01-04', '2027-02-03')]
  const textOf = (rows: readonly FeeDueRow[]) =>
    byPayer(rows.map(withPeriod)).map((row) => feeText(row, 'Gym'))[0]
  expect(textOf(due)).toContain(
    '₹2,604.00 is due on bills A-2 (04 Jan 2027 – 03 Feb 2027), A-1 (04 Feb 2027 – 03 Mar 2027).',
  )
  // Without a first day the period is left out altogether, even though its last day is known.
  expect(textOf([fee('A-3', null, '2027-02-03')])).toContain('due on bill A-3.')
})

test('a guardian gets one message for all instalments of the children', () => {
  const part = (studentName: string, seq: number, phone: string | null): InstalmentDue => ({
    enrolmentId: studentName,
    seq,
    of: 4,
    studentName,
    payerName: 'Meena',
    phone,
    classBatch: null,
    dueOn: `2027-0${seq}-05`,
    overdue: false,
    amountPaise: 1_750_00,
  })
  const parts = [part('Tara', 2, '98250 00001'), part('Asif', 2, null), part('Asif', 3, null)]
  // One phone written in three ways must count as one payer, while the two rows without a phone
  // must not be joined to each other.
  const all = [...parts, part('Tara', 3, '9825000001'), part('Ravi', 2, '+91 98250-00001')]
  // Tara's two parts and Ravi's one make a single message of 3 × ₹1,750 = ₹5,250; Asif's two parts
  // stay separate.
  const [of, ...others] = instalmentReminders(all, 'Class')
  expect([of?.name, others.length]).toEqual(['Tara, Ravi', 2])
  expect(of?.text).toMatch(/Tara, 2 of 4, .*; Tara, 3 of 4, .*; Ravi, .*Together ₹5,250.00\./)
  expect(instalmentReminders(parts, 'Class')[0]?.text).toContain('instalment 2 of 4 for Tara (₹1,')
  // The amounts still to pay become 0, ₹500 and ₹1,000. They go before the full ₹1,750, and Tara's
  // part with nothing left to pay gets no reminder.
  const [tara, ...asif] = parts.map((row, at) => ({ ...row, toPayPaise: at * 500_00 }))
  const reminded = instalmentReminders([tara!, ...asif], 'Class')
  expect(reminded.map(({ text }) => /\(₹[^)]*\)/.exec(text)?.[0])).toEqual([
    '(₹500.00)',
    '(₹1,000.00)',
  ])
})

test('who is reminded of a renewal, and how long a freeze may last', () => {
  // For an end on 31 March and 7 days' notice, 24 March is the first day to remind and 30 May, 60
  // days after the end, is the last.
  const days = ['2024-03-23', '2024-03-24', '2024-05-30', '2024-05-31']
  expect(days.map((today) => dueForRenewal('2024-03-31', today, 7))).toEqual([
    false,
    true,
    true,
    false,
  ])
  // From 1 March 2024, 2 March 2025 is 366 days away and still allowed; one day more is too long.
  expect(freezeUntilProblem('2025-03-02', '2024-03-01')).toBeNull()
  expect(freezeUntilProblem('2025-03-03', '2024-03-01')).toContain('one year')
  expect(freezeUntilProblem('2024-03-01', '2024-03-01')).toContain('after today')
})

// Each row gives status, action, kind of plan, reason and the expected problem, where null means
// allowed. A reason of one space counts as none.
test.each([
  ['PAUSED', 'cancel', 'pack', ' ', 'Say why it is cancelled'],
  ['PAUSED', 'renew', 'pack', '', 'Resume it first'],
  ['CANCELLED', 'resume', 'pack', '', 'This enrolment is cancelled'],
  ['ACTIVE', 'pause', 'once', '', 'A one-time fee cannot be paused'],
  ['ACTIVE', 'pause', 'recurring', '', null],
])('%s, %s of a %s plan', (status, action, mode, reason, problem) => {
  expect(enrolmentActionProblem(status, action, mode, reason)).toBe(problem)
})

test('what members are known by', () => {
  expect(['gym-0010', ' GYM-0002 ', 'G-99'].map((one) => cleanMemberNo(one))).toEqual([
    'GYM-0010',
    'GYM-0002',
    'G-99',
  ])
  expect([cleanMemberNo('-12'), cleanMemberNo('A'.repeat(21))]).toEqual([null, null])
  // The highest GYM number is 10 whatever its case or spaces, so 11 follows; G-99 is higher but
  // has another prefix.
  expect(nextMemberNo(['GYM-0003', 'gym-0010', 'G-99', ' GYM-0002 '])).toBe('GYM-0011')
  expect(familyNames('Asha, Ravi/ Mira\nDev,')).toEqual(['Asha', 'Ravi', 'Mira', 'Dev'])
  const fields = { memberNo: 'GYM-0007', classBatch: 'Std 10', studentName: ' ' }
  expect(enrolFacts(fields, '2024-03-31')).toBe(
    'Member no. GYM-0007 · Class / batch: Std 10 · Valid till 31-03-2024',
  )
  expect(enrolFacts(null, '2024-02-30')).toBe('')
})

test('papers print what was typed as text, and only pictures that are in the page', () => {
  // The first letter of this name takes two UTF-16 units, so the initial must be cut by whole
  // characters or half a letter would be printed.
  const card = memberCardHtml({ shop: 'A & B', name: '𝒜sha <b>', others: [' ', 'Ravi'] })
  expect(card).toContain('A &amp; B')
  expect(card).toContain('𝒜sha &lt;b&gt;')
  expect(card).toContain('>𝒜</div>')
  expect(card).toContain('<td>Ravi</td>')
  expect(cardPhoto('data:image/png;base64,AAAA')).not.toBe('')
  for (const other of [
    'https://x.in/a.png',
    'data:image/webp;base64,AA',
    'data:image/png;base64,"',
  ]) {
    expect(cardPhoto(other)).toBe('')
  }
  const paper = { shop: 'S', student: 'Mira', period: '2026-27', totalPaid: '₹0', madeOn: 'today' }
  const empty = feeCertificateHtml({ ...paper, payments: [] })
  expect(empty).toContain('No payment was received')
  expect(empty).not.toContain('Total fee paid')
})

test('a plan that no bill could be made by is not saved', () => {
  // This plan passes as it stands, and each case below changes one value, so the problem reported
  // can only come from that value.
  const plan = {
    section: 'gym',
    serviceItemId: 'S1',
    cycle: 'MONTHLY',
    durationDays: 30,
    joiningServiceItemId: null,
    joiningFeePaise: null,
    seats: 1,
    sessions: 8,
    siblingDiscountBps: 0,
    isActive: true,
    termFrom: null,
    termTill: null,
    reconnectFeePaise: null,
  } as const
  expect(planProblem(plan)).toBeNull()
  expect(planProblem({ ...plan, durationDays: null })).toContain('Sessions go with a pack')
  expect(planProblem({ ...plan, durationDays: 3661 })).toContain('1 to 3660')
  expect(planProblem({ ...plan, termFrom: '2027-01-01' })).toContain('both days')
  expect(planProblem({ ...plan, joiningFeePaise: 500_00 })).toContain('joining fee')
})

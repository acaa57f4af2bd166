/*
 * Pins down the rules of job orders by worked cases: moves between steps, lateness, the money
 * facts, the words of a trade, approvals, measures and parts. The functions are called directly
 * with small literal records, and no state is shared between tests. Refusals are compared as
 * English sentences, so rewording one breaks its test.
 */
import { expect, it } from 'vitest'
import { approvalProblem, boardGroup, minutesText } from '../garage/rules/jobCodes'
import { nextServiceDayOf } from '../garage/rules/nextService'
import { recordOfRows } from '../form/rules/measurements'
import { linesOfParts, partsOf, withPackage } from '../form/rules/jobParts'
import { jobOverdue, jobStepProblem, nextJobSteps } from './jobSteps'
import { itemHintOf, wordsOf } from './jobWords'
import { kindsFor } from './kindsFor'
import { readyFacts } from './readyFacts'

// The order of the checks shows here. A delivered job is refused as delivered although no reason
// was given either, and a bill is named before a missing reason. Steps may be skipped forward.
// 'LOST' is not in the list of steps, so its place is -1 and it never counts as forward.
it.each([
  ['READY', 'IN_PROGRESS', {}, 'A job only moves forward'],
  ['RECEIVED', 'DELIVERED', {}, null],
  ['DELIVERED', 'CANCELLED', {}, 'This job is already delivered'],
  ['IN_PROGRESS', 'CANCELLED', { hasBill: true }, 'This job has a bill. Cancel the bill first'],
  ['IN_PROGRESS', 'CANCELLED', { reason: '  ' }, 'Say why the job is cancelled'],
  ['RECEIVED', 'LOST', {}, 'A job only moves forward'],
])('from %s to %s with %j: %s', (current, target, facts, problem) =>
  expect(jobStepProblem(current, target, { hasBill: false, ...facts })).toBe(problem),
)

it('is late for the shop, not for a customer who does not come', () => {
  expect(nextJobSteps('RECEIVED', false)).toEqual([
    'IN_PROGRESS',
    'READY',
    'DELIVERED',
    'CANCELLED',
  ])
  // A bill takes CANCELLED away, since the bill has to be cancelled first.
  expect(nextJobSteps('READY', true)).toEqual(['DELIVERED'])
  expect(jobOverdue('READY', '2026-12-01', '2026-12-02')).toBe(false)
  // The last argument is the shop's choice to count a ready job as late until it is delivered.
  expect(jobOverdue('READY', '2026-12-01', '2026-12-02', true)).toBe(true)
  // Only the first ten characters of the due date count, and a job due today is not yet late.
  expect(jobOverdue('IN_PROGRESS', '2026-12-02T10:00:00Z', '2026-12-02')).toBe(false)
  const late = { dueDate: '2026-12-01', stage: 'WAITING_PARTS' }
  // Ready wins over a passed due date, and a passed due date wins over waiting for parts.
  expect(boardGroup({ ...late, status: 'READY' }, '2026-12-02')).toBe('READY')
  expect(boardGroup({ ...late, status: 'RECEIVED' }, '2026-12-02')).toBe('OVERDUE')
  // Without a due date the stage decides; ordered parts share the group of awaited ones.
  expect(boardGroup({ status: 'RECEIVED', stage: 'PARTS_ORDERED' }, '')).toBe('WAITING_PARTS')
})

it('speaks of the money as it stands', () => {
  const invoice = {
    id: 'i',
    status: 'ISSUED',
    invoiceNumber: null,
    totalPaise: 9,
    balanceDuePaise: 5,
  }
  const job = { estimatePaise: 7, advancePaise: 2, toPayPaise: 0, invoice }
  // The estimate of 7 is not mentioned once there is a bill, and 0 left to pay reads as settled.
  expect(readyFacts(job).map(({ kind }) => kind)).toEqual(['bill', 'advance', 'settled'])
  // With `toPayPaise` null, the bill's own balance of 5 is used.
  expect(readyFacts({ ...job, toPayPaise: null }).at(-1)).toEqual({ kind: 'balance', paise: 5 })
  // A cancelled bill counts as none, so the estimate comes back and nothing is called settled.
  const cancelled = { ...job, invoice: { ...invoice, status: 'CANCELLED' } }
  expect(readyFacts(cancelled)).toEqual([
    { kind: 'estimate', paise: 7 },
    { kind: 'advance', paise: 2 },
  ])
})

it('has the words of the trade and of the kind', () => {
  // The answer follows the order of `JOB_KINDS`, not that of the sections.
  expect(kindsFor('services', ['printing', 'tailoring'])).toEqual(['TAILOR', 'PRINT'])
  expect(kindsFor('retail', ['printing'])).toEqual([])
  expect(wordsOf('automobile', null)).toMatchObject({
    serial: 'Vehicle no.',
    problem: 'Problem / work to do',
  })
  // The two differ: the word comes from the kind, the hint from the trade, and 'services' has no
  // hint of its own.
  expect([wordsOf('services', 'PRINT').item, itemHintOf('services', 'PRINT')]).toEqual([
    'Job',
    'Item handed in',
  ])
})

it('checks what a customer agreed to, and reckons the next service', () => {
  const agreed = {
    kind: 'ESTIMATE',
    decision: 'APPROVED',
    how: 'PHONE',
    by: 'Asha',
    amountPaise: 0,
  }
  // An amount of 0 is accepted; half a paisa, below, is not.
  expect(approvalProblem(agreed)).toBeNull()
  expect(approvalProblem({ ...agreed, kind: 'EXTRA' })).toBe('Say what the extra work is')
  expect(approvalProblem({ ...agreed, amountPaise: 12.5 })).toMatch(/whole paise/)
  // 59.5 minutes are rounded before they are split, giving a full hour, and a negative time
  // becomes zero.
  expect([95, 120, 59.5, -5].map(minutesText)).toEqual(['1 h 35 min', '2 h', '1 h', '0 min'])
  // February has no 31st, so the day falls back to the month's last.
  expect(nextServiceDayOf('2024-08-31', 6)).toBe('2025-02-28')
  expect(nextServiceDayOf('2027-01-09', 7)).toBe('2027-08-09')
})

it('keeps the last value of a measure that was taken twice', () => {
  const row = (label: string, value: string) => ({ label, value })
  // Labels match whatever their case. The first spelling and place stay, the last value wins with
  // its spaces trimmed, and a measure without a value is dropped.
  const rows = [row('Chest', '40'), row('waist', '32'), row('CHEST', ' 42 '), row('Neck', '')]
  expect(Object.entries(recordOfRows(rows).value ?? {})).toEqual([
    ['Chest', '42'],
    ['waist', '32'],
  ])
  expect(recordOfRows([row(' ', '4')]).problem).toBe('name')
  expect(recordOfRows(Array.from({ length: 31 }, (_, at) => row(`M${at}`, '1'))).problem).toBe(
    'many',
  )
})

// One line has a product, the other is mere text. Both must survive being turned into form parts,
// joined by a package made of the same two lines, and turned back for sending.
it('never loses labour that is neither an item nor a service', () => {
  const text = {
    sourceName: 'Labour',
    quantity: '1',
    unitPricePaise: 800_00,
    gstRateBps: 1800,
    lineTotalPaise: 944_00,
  }
  const oil = { ...text, productId: 'p', sourceName: 'Oil', tradeFields: { doneBy: 'Ravi' } }
  const lines = [
    { ...oil, id: 'a' },
    { ...text, id: 'b' },
  ]
  const parts = partsOf(lines, () => undefined)
  const sent = linesOfParts(withPackage(parts, lines, () => undefined, 'set 1'))
  // Items come before labour here, each saved line followed by the package's copy. `toMatchObject`
  // ignores further fields, so only those listed are checked.
  expect(sent).toMatchObject({
    ok: true,
    value: [
      { id: 'a', productId: 'p', tradeFields: { doneBy: 'Ravi' } },
      { productId: 'p' },
      { id: 'b', description: 'Labour', unitPricePaise: 800_00, gstRateBps: 1800 },
      { description: 'Labour' },
    ],
  })
})

/*
 * Checks that a supplier's dues are found by GSTIN first and by name otherwise, in any letter
 * case.
 */
import { expect, it } from 'vitest'
import { buildPayableIndex } from './payables'

/**
 * Evening in India on the second bill's due day, which must not count as overdue yet.
 */
const now = Date.parse('2026-06-10T20:00:00+05:30')
const bill = { stage: 'READY_TO_PAY', billDate: '2026-06-01' }
const owed = buildPayableIndex(
  [
    { ...bill, vendorGstin: '24aaacc1206d1zm', vendorName: 'Shah Traders', payablePaise: 100 },
    { ...bill, vendorName: 'SHAH TRADERS', payablePaise: 20, dueDate: '2026-06-10' },
    { ...bill, vendorName: 'Shah Traders', payablePaise: 7, stage: 'DRAFT' },
    { ...bill, vendorName: 'Shah Traders', payablePaise: 0 },
  ],
  now,
)

// The name finds 100 + 20 = 120, with only the 100 overdue; the draft and the zero bill drop out.
it.each([
  ['24AAACC1206D1ZM', 'Shah', 'gstin', 100, 100],
  [null, ' shah traders', 'name', 120, 100],
  ['27AAACC1206D1ZG', 'Shah Traders', 'name', 120, 100],
  [null, 'Mehta', 'none', 0, 0],
])('finds the dues of %s, %s', (gstin, displayName, matchedBy, payablePaise, overduePaise) =>
  expect(owed({ gstin, displayName })).toMatchObject({ matchedBy, payablePaise, overduePaise }),
)

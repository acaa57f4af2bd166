/*
 * Checks how payableIndex joins bills linked by id with bills that carry only a name, and which
 * bills unmatchedPaise counts as nobody's. Both tests read the same ITEMS, written in rupees and
 * compared in paise.
 */
import { expect, test } from 'vitest'
import { payableIndex, unmatchedPaise } from './payableIndex'

/**
 * `more` is spread last, so it can replace any of the defaults.
 */
const entry = (
  contactId: string | null,
  vendorName: string,
  rupees: number,
  more: object = {},
) => ({
  contactId,
  vendorName,
  payablePaise: rupees * 100,
  overduePaise: 0,
  billCount: 1,
  ...more,
})
/**
 * The second and third differ only in capitals and spaces and count as one name, 1500 together.
 * "Gujrat" lacks a letter and stays apart.
 */
const ITEMS = [
  entry('s-1', 'Anything at all', 800, { paymentTermsDays: 30 }),
  entry(null, 'Gujarat Mills', 1000),
  entry(null, ' gujarat mills ', 500, { overduePaise: 500_00 }),
  entry(null, 'Gujrat Mills', 250),
  entry('s-9', 'Not on this phone yet', 90),
]
const contact = (serverId: string | null, name: string) => ({
  serverId,
  name,
  paymentTermsDays: null,
})

// The third case has both kinds: 800 by link and 1500 by name make 2300, with the 30 days of the
// linked row.
test.each([
  [contact('s-1', 'Shakti'), 800, 0, 'link', 30],
  // Unsent suppliers have only their name, and so have bills on which nobody was picked.
  [contact(null, 'GUJARAT MILLS'), 1500, 500, 'name', null],
  [contact('s-1', 'Gujarat Mills'), 2300, 500, 'link', 30],
  [contact('s-2', 'Mills'), 0, 0, 'none', null],
])('%o is owed %d, and %d of it is late', (who, owed, late, matchedBy, creditDays) => {
  expect(payableIndex(ITEMS)(who)).toMatchObject({
    payablePaise: owed * 100,
    overduePaise: late * 100,
    matchedBy,
    creditDays,
  })
})

// The row of s-9 is not counted although no such supplier is passed in, since it has a contactId.
test('only a name that is no supplier’s is told as one', () => {
  expect(unmatchedPaise(ITEMS, [{ name: 'Gujarat Mills' }, { name: 'Shakti' }])).toBe(250_00)
})

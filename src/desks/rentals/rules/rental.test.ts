/*
 * Pins down the rental rules at their edges: how periods are counted, how quantities are read,
 * which steps a booking may take and when goods are late. The cases call pure functions with fixed
 * times, so neither the clock nor the time zone of the machine matters.
 */
import { expect, it, test } from 'vitest'
import {
  billedQuantity,
  isOutLate,
  isRentalCharge,
  rentalMilliQty,
  rentalOverdue,
  rentalPeriods,
  rentalQtyMilli,
  rentalStepProblem,
  returnProblem,
} from './rental'

/**
 * The same instant as 10:30 UTC, which the cases on lateness rely on.
 */
const OUT = '2026-11-27T16:00:00+05:30'

// Grace covers the rest after the last whole day, its end included: with 3 hours, 2 days and 3:00
// hours are 2 periods, and a minute more makes 3. Grace of 30 is cut to 23, 2.9 to 2, and a
// negative or NaN one to 0. Hours ignore grace, so 61 minutes are 2. A flat rent does not read the
// times at all, which is why "soon" still gives 1.
it.each([
  ['DAY', 0, '2026-11-28T16:00:00+05:30', 1],
  ['DAY', 0, '2026-11-28T16:00:00.001+05:30', 2],
  ['DAY', 3, '2026-11-29T18:45:00+05:30', 2],
  ['DAY', 3, '2026-11-29T19:00:00+05:30', 2],
  ['DAY', 3, '2026-11-29T19:01:00+05:30', 3],
  ['DAY', 30, '2026-11-29T15:00:00+05:30', 1],
  ['DAY', 2.9, '2026-11-28T18:01:00+05:30', 2],
  ['DAY', -2, '2026-11-28T16:01:00+05:30', 2],
  ['DAY', NaN, '2026-11-27T16:00:00+05:30', 1],
  ['DAY', 0, '2026-11-27T15:59:00+05:30', null],
  ['DAY', 0, 'soon', null],
  ['DAY', 0, '2081-11-27T16:00:00+05:30', 9999],
  ['HOUR', 5, '2026-11-27T16:00:00+05:30', 1],
  ['HOUR', 5, '2026-11-27T17:01:00+05:30', 2],
  ['FLAT', 0, 'soon', 1],
] as const)(
  'counts the rent of %s with %s hours of grace until %s',
  (basis, grace, back, periods) => {
    expect(rentalPeriods(basis, OUT, back, grace)).toBe(periods)
  },
)

it('reads quantities as they are written, and multiplies them exactly', () => {
  expect(['2', '2.5', '0.125', '99999.999', '0'].map(rentalQtyMilli)).toEqual([
    2000, 2500, 125, 99_999_999, 0,
  ])
  // At most five digits before the point and three after it; a number is refused because only text
  // is read.
  for (const odd of ['2.', '.5', '-1', ' 2', '2 ', '1.0001', '100000', '1,5', 2, null]) {
    expect(rentalQtyMilli(odd)).toBeNull()
  }
  expect([2500, 2000, 1005, 0].map(rentalMilliQty)).toEqual(['2.5', '2', '1.005', '0'])
  expect(billedQuantity('1.25', 4)).toBe('5')
  // Thousandths keep this exact: 99999999 times 9999 is 999899990001.
  expect(billedQuantity('99999.999', 9999)).toBe('999899990.001')
  expect([billedQuantity('3', 0), billedQuantity('3', 1.5), billedQuantity('x', 1)]).toEqual([
    null,
    null,
    null,
  ])
})

// The order of the checks shows in the answers: goods that are out cannot be cancelled even with a
// reason, and a bill is named before a missing reason. An unknown step such as LOST has no place
// in the order, so it counts as no move forward.
test.each([
  ['BOOKED', 'OUT', true, '', null],
  ['OUT', 'RETURNED', true, '', null],
  ['BOOKED', 'RETURNED', false, '', 'Mark the goods as out first'],
  ['BOOKED', 'BOOKED', false, '', 'The booking is already at this step'],
  ['OUT', 'BOOKED', false, '', 'A booking only moves forward'],
  ['BOOKED', 'LOST', false, '', 'A booking only moves forward'],
  ['RETURNED', 'OUT', false, '', 'This booking is already returned'],
  ['CANCELLED', 'OUT', false, '', 'This booking is cancelled'],
  ['OUT', 'CANCELLED', false, 'Rain', 'The goods are out: record the return instead'],
  ['BOOKED', 'CANCELLED', true, '', 'This booking has a bill. Cancel the bill first'],
  ['BOOKED', 'CANCELLED', false, '  ', 'Say why the booking is cancelled'],
  ['BOOKED', 'CANCELLED', false, 'Rain', null],
])('from %s to %s (a bill: %s, "%s")', (from, to, hasBill, reason, problem) => {
  expect(rentalStepProblem(from, to, { hasBill, reason })).toBe(problem)
})

it('wants all that went out accounted for', () => {
  expect(returnProblem('2', '1', '0.5', '0.5')).toBeNull()
  expect(returnProblem('3.50', '1', '0', '0')).toBe('Back + damaged + missing must be 3.5')
  // An empty box is not taken as zero, although 2 and 0 would add up.
  expect(returnProblem('2', '2', '', '0')).toBe('Type the quantities as numbers')
})

it('asks since when goods are out that went an hour late, whatever the rent says yet', () => {
  const dueBackAt = '2026-11-29T16:00:00+05:30'
  const booked = { rateBasis: 'DAY', graceHours: 0, outAt: OUT, dueBackAt } as const
  const isAsked = (now: string, more = {}) => isOutLate({ ...booked, ...more }, now)
  // Two days are booked. From the next morning on it is two days as well, and a third once they come back late.
  expect(isAsked('2026-11-28T09:00:00+05:30')).toBe(true)
  // Fifty minutes late is within the hour, and the rent is two days from either start.
  expect(isAsked('2026-11-27T16:50:00+05:30')).toBe(false)
  expect(isAsked('2026-11-27T15:00:00+05:30')).toBe(false)
  expect(isAsked('2026-11-28T09:00:00+05:30', { rateBasis: 'FLAT' })).toBe(false)
})

it('knows what is late, and what is a charge', () => {
  expect(rentalOverdue('OUT', OUT, '2026-11-27T10:30:00.001Z')).toBe(true)
  expect(rentalOverdue('OUT', OUT, '2026-11-27T10:30:00Z')).toBe(false)
  expect(rentalOverdue('BOOKED', OUT, '2027-01-01T00:00:00Z')).toBe(false)
  // A missing due time parses to NaN, and no comparison with that is true.
  expect(rentalOverdue('OUT', null, OUT)).toBe(false)
  expect(['Late fee', 'LATEFEE per day', 'Labor charges'].every(isRentalCharge)).toBe(true)
  // The words match whole, so the plural is not a charge.
  expect(['Damages', 'Shamiyana 20x20'].some(isRentalCharge)).toBe(false)
  const charges = ['मज़दूरी', 'मजदूरी और लोडिंग', 'देरी का चार्ज', 'લોડિંગ', 'મજૂરીનો ચાર્જ', 'નુકસાન']
  // Spellings with and without the dot under the letter both match, as it is stripped before the
  // test.
  expect(charges.filter((name) => !isRentalCharge(name))).toEqual([])
  const goods = ['दंड', 'लोडिंगगाड़ी', 'मंडप का भाड़ा', 'મંડપનું ભાડું', 'દંડ', 'ખુરશી']
  expect(goods.filter(isRentalCharge)).toEqual([])
})

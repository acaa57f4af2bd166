/*
 * Pins down the rules of a stay at their edges: how nights are counted, when two stays collide,
 * which steps are allowed and how a room looks on the board. Most tests are tables whose rows give
 * the input and the expected result. The functions take the day as an argument, so no test depends
 * on the real clock. The refusals are compared with their exact English text, so rewording one
 * breaks its row.
 */
import { expect, it, test } from 'vitest'
import {
  idLast4,
  isStayDay,
  nextStaySteps,
  roomBoardState,
  staleBookedDays,
  stayIndiaDay,
  stayNightDays,
  stayNights,
  staysOverlap,
  stayStepProblem,
} from './stay'

// Leaving on the day of arrival still makes one night, and reversed days give null, not a negative
// count. The last three rows are days that must not be read at all: an unpadded month, a 30th of
// February and a leading space that makes eleven characters.
test.each([
  ['2025-03-10', '2025-03-10', 1],
  ['2025-03-10', '2025-03-12', 2],
  ['2025-03-12', '2025-03-10', null],
  ['2025-3-10', '2025-03-12', null],
  ['2025-02-30', '2025-03-12', null],
  [' 2025-03-10', '2025-03-12', null],
])('from %s to %s there are %s nights', (checkIn, checkOut, nights) => {
  expect(stayNights(checkIn, checkOut)).toBe(nights)
})

// Three nights across the end of a month. The check-out day, 2025-04-02, is not in the list, since
// no night begins on it.
it('names the day of each night', () => {
  expect(stayNightDays('2025-03-30', '2025-04-02')).toEqual([
    '2025-03-30',
    '2025-03-31',
    '2025-04-01',
  ])
  // 2024 is a leap year and 2025 is not. A number is refused for its type, even when its digits
  // look like a day.
  expect([isStayDay('2024-02-29'), isStayDay('2025-02-29'), isStayDay(20250101)]).toEqual([
    true,
    false,
    false,
  ])
})

// The check-out day is free for the next guest, so 10 to 12 and 12 to 14 do not collide. A stay
// that begins and ends on the 10th holds the night up to the 11th: it collides with its like on
// the 10th, but not with one on the 11th.
test.each([
  ['10', '12', '12', '14', false],
  ['10', '12', '11', '11', true],
  ['10', '10', '10', '10', true],
  ['10', '10', '11', '11', false],
  ['12', '14', '10', '13', true],
])('stays of the %s to %s and of the %s to %s share a night: %s', (a, b, c, d, shared) => {
  // The array always has four days, which the type of a mapped array does not say; hence the `!`
  // below.
  const [inA, outA, inB, outB] = [a, b, c, d].map((day) => `2025-03-${day}`)
  expect(staysOverlap(inA!, outA!, inB!, outB!)).toBe(shared)
})

// The rows also fix which refusal wins. A closed stay is refused before its target is looked at,
// and a guest in the room is named before a missing reason. A reason of spaces counts as none. A
// no-show needs no reason, but a bill stops it.
test.each([
  ['BOOKED', 'CHECKED_IN', true, '', null],
  ['CHECKED_IN', 'CHECKED_OUT', false, '', null],
  ['CHECKED_IN', 'CANCELLED', false, 'x', 'The guest is in the room: check them out instead'],
  ['CHECKED_IN', 'NO_SHOW', false, '', 'The guest is in the room: check them out instead'],
  ['BOOKED', 'CHECKED_OUT', false, '', 'Check the guest in first'],
  ['BOOKED', 'BOOKED', false, '', 'The stay is already at this step'],
  ['CHECKED_IN', 'BOOKED', false, '', 'A stay only moves forward'],
  ['CANCELLED', 'CHECKED_IN', false, '', 'This booking is cancelled'],
  ['CHECKED_OUT', 'CHECKED_IN', false, '', 'This guest has already checked out'],
  ['BOOKED', 'CANCELLED', false, '  ', 'Say why the booking is cancelled'],
  ['BOOKED', 'NO_SHOW', true, '', 'This stay has a bill. Cancel the bill first'],
])('from %s to %s (a bill: %s, "%s")', (from, to, hasBill, reason, problem) => {
  expect(stayStepProblem(from, to, { hasBill, reason })).toBe(problem)
})

it('knows what comes next, who will not come, and how a room stands', () => {
  // With a bill only the check-in is left, because a no-show and a cancellation are both refused
  // while there is one.
  expect(nextStaySteps('BOOKED', true)).toEqual(['CHECKED_IN'])
  expect(nextStaySteps('NO_SHOW', false)).toEqual([])
  const stale = (status: string, today: string) => staleBookedDays(status, '2025-03-01', today)
  // From the 1st to the 8th are 7 days, which is not yet more than the limit of 7. The 9th makes
  // 8, and that number is returned.
  expect([stale('BOOKED', '2025-03-08'), stale('BOOKED', '2025-03-09')]).toEqual([null, 8])
  expect(stale('CHECKED_IN', '2025-03-09')).toBeNull()
  const day = '2025-03-10'
  // `outDay` is the day looked at unless it is given, so the first case below is a guest due out
  // that very day.
  const on = (status: string, inDay: string, outDay = day) =>
    roomBoardState({ status, inDay, outDay }, day)
  expect(on('CHECKED_IN', '2025-03-08')).toBe('DUE_OUT')
  expect(on('CHECKED_IN', '2025-03-08', '2025-03-11')).toBe('OCCUPIED')
  // A guest booked for the 9th who has not come by the 10th is still arriving; the room does not
  // fall free by itself.
  expect(on('BOOKED', '2025-03-09')).toBe('ARRIVING')
  expect([on('BOOKED', '2025-03-11'), on('CANCELLED', day), roomBoardState(null, day)]).toEqual([
    'FREE',
    'FREE',
    'FREE',
  ])
})

it('counts days in India, and keeps four characters of a paper', () => {
  // India is 5 hours 30 minutes ahead of UTC, so 18:30 UTC is midnight there. The two times are
  // one millisecond apart and fall on different days.
  expect(stayIndiaDay('2025-03-10T18:29:59.999Z')).toBe('2025-03-10')
  expect(stayIndiaDay('2025-03-10T18:30:00.000Z')).toBe('2025-03-11')
  // Spaces and dashes are dropped before counting: "ab-1" leaves three characters and gives null,
  // while "x1y2z3" is put in capitals and cut to "Y2Z3".
  expect(['1234 5678 9012', 'ab-1', 'x1y2z3'].map(idLast4)).toEqual(['9012', null, 'Y2Z3'])
})

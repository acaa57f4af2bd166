/*
 * Pins down when a vehicle number can be searched and which wording a service reminder takes.
 */
import { expect, test } from 'vitest'
import { type DueVehicle, regNoReady, reminderText } from './reminder'

/**
 * Not due yet by either measure: 20000 less 18000 leaves 2000 km.
 */
const car: DueVehicle = {
  regNo: 'GJ23AB4521',
  customerName: 'Asha',
  dueBy: 'date',
  overdue: false,
  dueAtKm: 20_000,
  lastKm: 18_000,
  kmLeft: 2_000,
}

// Only letters and digits count: 'GJ-01' has four and passes, while 'G-J-1' has three and doesn't.
test.each([
  ['GJ-01', true],
  ['gj 01 ab', true],
  ['G-J-1', false],
])('%s can be looked for: %s', (text, isReady) => expect(regNoReady(text)).toBe(isReady))

// Covers a due day ahead, a due day passed, and a limit overrun by 100 km. An empty shop name must
// end the text at the thanks, without a dash.
test('a reminder names what decides: the day, or the km that are done', () => {
  const byDay = reminderText(car, '20 Nov 2026', 'Mehta')
  expect(byDay).toContain('is due for a service on 20 Nov 2026.\nOr at 20000 km, whichever')
  expect(byDay).toMatch(/^Hello Asha,[^]*Thank you — Mehta$/)
  expect(reminderText({ ...car, overdue: true }, 'x', '')).toMatch(/was due[^]*Thank you$/)
  const done = reminderText({ ...car, dueBy: 'km', lastKm: 20_100, kmLeft: -100 }, 'x', '')
  expect(done).toContain('has done 20100 km and is due for a service at 20000 km.')
  expect(done).not.toContain('whichever')
})

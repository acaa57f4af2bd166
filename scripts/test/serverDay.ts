import { vi } from 'vitest'

// Test files share a process: the one before may have left its own clock, by which a short wait is none.
vi.useRealTimers()

/**
 * The clock of a test begins where that of its server does, and goes on from there: else a test ends with the month
 * or the year.
 */
const ahead = Date.parse('2026-12-22T06:00:00Z') - vi.getRealSystemTime()
const now = (): number => vi.getRealSystemTime() + ahead

// And it has put its day over the machine's.
const Machine = Date.prototype.constructor as DateConstructor
// On the constructor itself, where `vi.spyOn(Date, 'now')` has an effect.
Machine.now = now
globalThis.Date = new Proxy(Machine, {
  construct: (date, given, made) =>
    Reflect.construct(date, given.length > 0 ? given : [now()], made),
})

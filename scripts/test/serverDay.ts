import { vi } from 'vitest'

// Test files share a process. The one before may have left fake timers, with which a short wait can end at once.
vi.useRealTimers()

/**
 * The clock of a test begins where that of its server does, and goes on from there: else a test ends with the month
 * or the year.
 */
const ahead = Date.parse('2026-12-22T06:00:00Z') - vi.getRealSystemTime()
const now = (): number => vi.getRealSystemTime() + ahead

// The file before has replaced Date, too. The machine's own is still the constructor of its prototype.
const Machine = Date.prototype.constructor as DateConstructor
// On the constructor itself, where `vi.spyOn(Date, 'now')` has an effect.
Machine.now = now
globalThis.Date = new Proxy(Machine, {
  construct: (date, given, made) =>
    Reflect.construct(date, given.length > 0 ? given : [now()], made),
})

/*
 * Holds the form rules for the muster, the wage sheet made from it, its payment and the workers
 * themselves. While a week is typed, its marks lie in one flat record keyed by worker and day;
 * daysOf groups them by day for sending, and WEEK lays saved days flat again. Both ways rely on
 * the key that markKey builds. Two filters at hand pick from a loaded week the days still without
 * a sheet and the workers to show.
 */
import { rupeesToPaise } from '#/billing/units'
import { aboveZero, choice, day, money, needed, own, words } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { trk } from '#/i18n/tr'
import { overtimeMinutes, overtimeText } from '../../rules/wages'
import type { MusterMark, MusterWeek, SiteWorker } from '../../types/site'

/** How a worker is marked for a day, with the hours over as they are typed. */
export interface MarkTyped {
  halfDays: number
  /**
   * Kept as typed; overtimeMinutes reads it and gives null for what it cannot accept.
   */
  overtime: string
}
/** By worker and day: "worker|2026-12-21". */
type MarksTyped = Readonly<Record<string, MarkTyped>>

/**
 * The day must come last and hold no "|" of its own, because daysOf cuts the key at the last one.
 * The grid of a wage sheet is looked up with the same shape of key.
 */
export const markKey = (workerId: string, on: string): string => `${workerId}|${on}`

interface DayMarks {
  day: string
  marks: readonly MusterMark[]
}

/** Day by day, as they are sent. */
function daysOf(typed: MarksTyped): DayMarks[] {
  const marks = Object.entries(typed).map(([key, { halfDays, overtime }]) => {
    // The last bar and not the first, so a worker id with a bar in it would survive:
    // "a|b|2026-12-21" gives worker "a|b".
    const at = key.lastIndexOf('|')
    // Text that cannot be read counts as 0 minutes here; faultIn of WEEK reports that same text as
    // a fault.
    const mark = { workerId: key.slice(0, at), halfDays, otMinutes: overtimeMinutes(overtime) ?? 0 }
    return { day: key.slice(at + 1), mark }
  })
  // Days come out in the order in which they were first met, not sorted by date. Two workers
  // marked on the 21st and one on the 22nd give two entries, with two marks and one.
  return [...Map.groupBy(marks, (one) => one.day)].map(([on, all]) => ({
    day: on,
    marks: all.map(({ mark }) => mark),
  }))
}

/**
 * With nothing marked, daysOf gives an empty list and not null. On the way back, two saved marks
 * of one worker on one day would share a key, and the later one would stay.
 */
export const WEEK = {
  days: {
    ...own<readonly DayMarks[], MarksTyped>(trk('Muster'), '', {}, daysOf, (days) =>
      Object.fromEntries(
        days.flatMap(({ day: on, marks }) =>
          marks.map(
            ({ workerId, halfDays, otMinutes }) =>
              [markKey(workerId, on), { halfDays, overtime: overtimeText(otMinutes) }] as const,
          ),
        ),
      ),
    ),
    isNeeded: true as const,
    // Compares with null and not with falsy: 0 minutes is a good answer. One bad box is enough for
    // the fault, which does not say whose it is.
    faultIn: (typed: MarksTyped): Fault | null =>
      Object.values(typed).some(({ overtime }) => overtimeMinutes(overtime) === null)
        ? { label: trk('OT h'), ask: trk('Type the hours over, like 1.5: at most 8 a day.') }
        : null,
  },
}

/** By worker, as they are typed: what of an advance is taken back this week. */
type AdvancesTyped = Readonly<Record<string, string>>

export const SHEET_OF_WEEK = {
  deductions: {
    ...own<readonly { workerId: string; paise: number }[], AdvancesTyped>(
      trk('Advance'),
      '',
      {},
      (typed) => {
        const sent = Object.entries(typed).flatMap(([workerId, text]) => {
          // Gives paise: "1500.50" becomes 150050, which is shown again as "1500.5" when it is
          // loaded.
          const paise = rupeesToPaise(text)
          // Null and 0 are both falsy, so a worker with nothing to take back is left out of the
          // list.
          return paise ? { workerId, paise } : []
        })
        // With no deduction at all, null stands in for the empty list.
        return sent.length > 0 ? sent : null
      },
      (saved) =>
        Object.fromEntries(saved.map(({ workerId, paise }) => [workerId, String(paise / 100)])),
    ),
    // Three cases: an empty box is fine, text that cannot be read is a fault, and a readable 0
    // passes here but is then left out of what is sent.
    faultIn: (typed: AdvancesTyped): Fault | null =>
      Object.values(typed).some((text) => text.trim() !== '' && rupeesToPaise(text) === null)
        ? {
            label: trk('Advance'),
            ask: trk('Type the amount in rupees, like 1500 or 1500.50.'),
          }
        : null,
  },
}

/** The days that wait for a wage sheet. */
export const waiting = ({ entries }: MusterWeek): MusterWeek['entries'] =>
  entries.filter(({ onSheet, halfDays, otMinutes }) => !onSheet && halfDays + otMinutes > 0)

/**
 * Only the name and the wage for a day must be filled in. aboveZero guards both sums, so no
 * overtime rate is said by an empty box and not by 0.
 */
export const WORKER = {
  name: needed(words(trk('Worker name'), 120)),
  skill: words(trk('Skill, for example Mason'), 60),
  dailyWagePaise: needed(aboveZero(money(trk('Wage for a day (₹)')))),
  otHourPaise: aboveZero(money(trk('Overtime an hour (₹, optional)'))),
}

/**
 * pastDays starts as false, so days of past weeks take the new wage only when that is asked for.
 * It has no label or list of choices because ChangeWorker draws it as a toggle.
 */
export const CHANGED_WORKER = { ...WORKER, pastDays: choice<boolean>('', [], false) }

/**
 * The codes are what is sent and the words beside them are what is shown. CASH is the choice until
 * another is made.
 */
export const WAGE_PAYMENT = {
  source: choice(
    '',
    [
      ['CASH', trk('Cash')],
      ['UPI', trk('UPI')],
      ['BANK', trk('Bank transfer')],
    ],
    'CASH',
  ),
  paidOn: needed(day(trk('Paid on'))),
}

/** Those who can be marked, and who was while he still could. */
export const onMuster = (
  workers: readonly SiteWorker[],
  { entries }: MusterWeek,
): readonly SiteWorker[] =>
  workers.filter(({ id, isActive }) => isActive || entries.some(({ workerId }) => workerId === id))

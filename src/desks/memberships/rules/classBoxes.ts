/*
 * Describes the forms for day passes, the timetable, tests, trainers and marks. Most fields are
 * kit helpers with a message around them; clock and MARKS have stricter readers, which give
 * undefined for text that cannot be accepted. Marks are typed into a record keyed by enrolment,
 * and MARKS turns that record into the rows to send. typedOf goes the other way, from a row to
 * what the boxes show.
 */
import {
  asking,
  choice,
  day,
  type Field,
  needed,
  other,
  own,
  percent,
  time,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { ENROL } from './boxes'
import type { TestMarks, TestRow } from './classDesk'
import { marksOk } from './marks'

export const DAY_PASS = {
  contactId: ENROL.contactId,
  feePlanId: needed(other<string>(trk('Plan')), trk('Choose a plan.')),
}

/** 0 is Monday. */
export const WEEKDAYS = [
  ['0', trk('Monday')],
  ['1', trk('Tuesday')],
  ['2', trk('Wednesday')],
  ['3', trk('Thursday')],
  ['4', trk('Friday')],
  ['5', trk('Saturday')],
  ['6', trk('Sunday')],
] as const

/** With both digits of the hour, so that the hours of a day stand in their order. */
function clock(label: string): Field<string, string, 'words'> & { isNeeded: false } {
  const field = asking(trk('Type the time with four digits, like 09:00 or 17:30.'), time(label, 5))
  // "9:00" is refused and "09:00" goes on to the time field. Compared as text, "9:00" would come
  // after "17:30".
  return { ...field, read: (raw) => (/^\d:/.test(raw.trim()) ? undefined : field.read(raw)) }
}

/**
 * The day is chosen as a string from '0' to '6', while ClassPeriod.weekday is a number. The
 * className of a NewPeriod is not asked here.
 */
export const PERIOD = {
  weekday: choice<(typeof WEEKDAYS)[number][0]>(trk('Day'), WEEKDAYS, '0'),
  startTime: needed(clock(trk('period|From'))),
  endTime: needed(clock(trk('period|To'))),
  subject: needed(words(trk('Subject'), 60)),
  teacher: words(trk('Teacher (optional)'), 60),
}

/**
 * Three of the four keys of NewTest; classBatch has to come from outside the form.
 */
export const CLASS_TEST = {
  name: needed(words(trk('Test name, e.g. Unit test 1'), 80)),
  testDate: needed(day(trk('Test date'))),
  maxMarks: needed(whole(trk('Out of'), 4)),
}

export const TRAINER = {
  name: needed(words(trk('Trainer name'), 60)),
  rateBps: needed(
    asking(
      trk('Give a percentage from 0 to 100, for example 10 or 7.5'),
      percent(trk('Commission %'), 6),
    ),
  ),
}

/** What was typed for a student since the marks were read. */
export interface TypedMarks {
  text: string
  absent: boolean
}

/**
 * Keyed by enrolmentId.
 */
export type AllTyped = Readonly<Record<string, TypedMarks>>

/**
 * A mark of 0 becomes "0" and only null becomes blank, so zero marks and no marks stay apart.
 */
export const typedOf = ({ marks, absent }: Pick<TestRow, 'marks' | 'absent'>): TypedMarks => ({
  text: marks === null ? '' : String(marks),
  absent,
})

/** Only the students that were changed here: another teacher may enter the others at the same time. */
export const MARKS = {
  marks: needed(
    own<readonly TestMarks[], AllTyped>(
      trk('Marks'),
      trk('Numbers only'),
      {},
      (typed) => {
        const rows = Object.entries(typed)
        // No entries means nothing was touched, which `needed` answers with "Nothing was changed."
        if (rows.length === 0) return null
        // One bad text holds back the whole sheet, even in the row of an absent student. It is
        // checked before Number(), which would turn such text as "abc" into NaN.
        if (rows.some(([, { text }]) => !marksOk(text))) return undefined
        // An absent student gets null whatever was typed, and so does blank text, because
        // Number('') would be 0. "42" becomes 42.
        return rows.map(([enrolmentId, { text, absent }]) => ({
          enrolmentId,
          absent,
          marks: absent || text.trim() === '' ? null : Number(text),
        }))
      },
      (rows) => Object.fromEntries(rows.map((row) => [row.enrolmentId, typedOf(row)])),
    ),
    trk('Nothing was changed.'),
  ),
}

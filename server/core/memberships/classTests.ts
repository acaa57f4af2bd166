/*
 * Holds the tests of coaching classes and the marks given in them. The marks lie inside the test's
 * own record, keyed by enrolment, and average, highest and ranks are worked out anew whenever a
 * sheet is read. giveMarks writes and then returns the fresh sheet, so ranks never have to be
 * stored or kept in step.
 */
import { z } from 'zod'
import type { ClassTest, TestMarks, TestSheet } from '#/desks/memberships/rules/classDesk'
import { day, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isExpected, nameOf } from './attendance'
import { type Enrolled, enrolments } from './enrolments'

export const testInput = z.object({
  classBatch: text(60),
  name: text(80),
  testDate: day,
  maxMarks: z.int().min(0).max(9999),
})

interface TestRecord extends z.output<typeof testInput> {
  /** By the student's enrolment. */
  marks: Readonly<Record<string, Pick<TestMarks, 'absent' | 'marks'>>>
}

const tests = (shop: Shop) => shop.records<TestRecord>('classTest', 'Test')

export function addTest(shop: Shop, test: z.output<typeof testInput>): Saved<TestRecord> {
  // The schema lets 0 through so that it is answered here with a message of its own.
  if (test.maxMarks === 0) refuse(422, 'NO_MARKS', 'Type out of how many marks the test is.')
  return tests(shop).add({ ...test, marks: {} })
}

/**
 * Absent students and those without marks yet are left out, but a score of 0 counts and pulls the
 * average down.
 */
const scored = ({ marks }: TestRecord): number[] =>
  Object.values(marks).flatMap((one) => (one.marks === null ? [] : one.marks))

/** The newest first. */
export const testList = (shop: Shop, classBatch?: string): ClassTest[] =>
  tests(shop)
    .list({ where: { classBatch } })
    .toReversed()
    .toSorted((a, b) => b.testDate.localeCompare(a.testDate))
    .map((test) => {
      const { id, name, testDate, maxMarks } = test
      const entered = scored(test).length
      return { id, name, classBatch: test.classBatch, testDate, maxMarks, entered }
    })

/**
 * Multiplying by this before rounding and dividing after keeps two decimals: 200 marks over 3
 * students give 66.67.
 */
const AT_MOST_TWO_DECIMALS = 100

/** Whoever was in the class on that day, and whoever has marks. */
const studentsOf = (shop: Shop, { classBatch, testDate, marks }: TestRecord): Enrolled[] =>
  enrolments(shop)
    .list({ where: { section: 'coaching' } })
    .filter(
      (e) =>
        Object.hasOwn(marks, e.id) ||
        (e.tradeFields?.['classBatch'] === classBatch && isExpected(shop, e, testDate)),
    )

export function testSheet(shop: Shop, id: string): TestSheet {
  const test = tests(shop).get(id)
  const { name, classBatch, testDate, maxMarks } = test
  // May be empty, in which case average and highest are null: the one would divide by zero, the
  // other would be minus infinity.
  const all = scored(test)
  const sum = all.reduce((total, marks) => total + marks, 0)
  // Who has as many marks as another shares the rank; the next one comes after both.
  const rankOf = (marks: number): number => all.filter((other) => other > marks).length + 1
  return {
    name,
    classBatch,
    testDate,
    maxMarks,
    average:
      all.length === 0
        ? null
        : Math.round((sum / all.length) * AT_MOST_TWO_DECIMALS) / AT_MOST_TWO_DECIMALS,
    highest: all.length === 0 ? null : Math.max(...all),
    rows: studentsOf(shop, test)
      .map((e) => {
        // A student without an entry is shown as not marked yet, which is different from absent.
        const { marks, absent } = test.marks[e.id] ?? { marks: null, absent: false }
        // Scores of 90, 80, 80 and 70 rank 1, 2, 2 and 4.
        const rank = marks === null ? null : rankOf(marks)
        return { enrolmentId: e.id, name: nameOf(shop, e), marks, absent, rank }
      })
      .toSorted((a, b) => a.name.localeCompare(b.name)),
  }
}

export const marksInput = z.object({
  marks: z.array(
    z.object({ enrolmentId: text(100), absent: z.boolean(), marks: z.number().min(0).nullable() }),
  ),
})

export function giveMarks(
  shop: Shop,
  id: string,
  { marks }: z.output<typeof marksInput>,
): TestSheet {
  const test = tests(shop).get(id)
  // All entries are checked before anything is written, so one mark that is too high leaves the
  // whole test as it was.
  const given = marks.map(({ enrolmentId, absent, marks: typed }) => {
    const student = enrolments(shop).get(enrolmentId)
    if (!absent && typed !== null && typed > test.maxMarks) {
      refuse(
        422,
        'MARKS_TOO_HIGH',
        `${nameOf(shop, student)} has ${typed} marks, and the test is out of ${test.maxMarks}.`,
      )
    }
    // Absence wins over a number typed beside it, which is dropped unchecked.
    return [enrolmentId, { absent, marks: absent ? null : typed }] as const
  })
  // New entries are laid over the old ones: students who were not sent keep their marks, and a
  // null that was sent clears them.
  tests(shop).change(id, { marks: { ...test.marks, ...Object.fromEntries(given) } })
  return testSheet(shop, id)
}

/*
 * Keeps the course marks of all dishes as one JSON text under a single key.
 */
import { isRecord } from '#/net/isRecord'
import { parseJson } from '#/store/catalogue'
import { database } from '#/store/database'
import type { KeyValues } from '#/store/engine/Database'
import { cleanCourse, type CourseMarks } from '../rules/courses'

const KEY = 'rest_course_v1'

/**
 * One entry that is not a record makes the whole stored value fail.
 */
const isMarks = (value: unknown): value is Record<string, Record<string, unknown>> =>
  isRecord(value) && Object.values(value).every(isRecord)

/** Which dishes wait for a later course, by their ids. They are this phone's own. */
export async function readCourseMarks(kv: KeyValues = database.kv): Promise<CourseMarks> {
  const stored = parseJson(await kv.get(KEY).catch(() => null), isMarks, {})
  // Each mark is rebuilt, and held counts only as a stored true, not as 1 or "true".
  const marks = Object.entries(stored).map(([id, { course, held }]) => [
    id,
    { course: cleanCourse(course), held: held === true },
  ])
  return Object.fromEntries(marks)
}

/**
 * Replaces everything stored, so the caller passes the full set of marks.
 */
export const writeCourseMarks = (marks: CourseMarks): Promise<void> =>
  database.kv.set(KEY, JSON.stringify(marks))

/*
 * Wraps the server's addresses for attendance, timetable, tests, trainers and lapsed members in
 * typed functions. Reads build their query from optional filters, while each write takes a `Keyed`
 * as its last argument and passes it to the request unchanged. Little is decided here: a class is
 * sent with an attendance query only for coaching, and blank optional values are left out of some
 * bodies. Failures are not caught, so they reach the caller as rejected promises.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AttendanceDay,
  AttendanceQuery,
  ClassPeriod,
  ClassTest,
  LapsedMember,
  NewPeriod,
  NewTest,
  TestMarks,
  TestSheet,
  Trainer,
  TrainerSheet,
} from '../rules/classDesk'

// Who came

export const attendanceDay = ({
  day,
  section,
  classBatch,
}: AttendanceQuery = {}): Promise<AttendanceDay> =>
  api.get(
    withQuery('/member-desk/attendance', {
      day,
      section,
      classBatch: section === 'coaching' ? classBatch : undefined,
    }),
  )

/** Without a day, today. */
export const markAttendance = (
  id: string,
  { day }: { day?: string } = {},
  keyed: Keyed,
): Promise<unknown> => api.post(`/enrolments/${id}/attendance`, day ? { day } : {}, keyed)

/**
 * As `keyed` comes after `via`, a caller who wants 'CARD' has to pass undefined in its place. The
 * answer tells a repeated scan apart through `already`.
 */
export const scanAttendance = (
  code: string,
  via = 'CARD',
  keyed: Keyed,
): Promise<{ already: boolean; name: string }> =>
  api.post('/member-desk/attendance/scan', { code, via }, keyed)

/**
 * Takes two ids: the enrolment first, then the single mark to undo.
 */
export const undoAttendance = (id: string, markId: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/enrolments/${id}/attendance/${markId}/undo`, {}, keyed)

/** Of the last 60 days. */
export const attendanceHistory = (
  id: string,
): Promise<{ count: number; items: readonly { day: string }[] }> =>
  api.get(`/enrolments/${id}/attendance`)

// The week of a class, and its tests

export const listPeriods = (className?: string): Promise<{ items: readonly ClassPeriod[] }> =>
  api.get(withQuery('/member-desk/timetable', { className }))

/**
 * The teacher is trimmed and is sent only if something remains. A name of blanks alone leaves the
 * field out of the body instead of sending an empty one.
 */
export const addPeriod = ({ teacher, ...period }: NewPeriod, keyed: Keyed): Promise<unknown> =>
  api.post(
    '/member-desk/timetable',
    { ...period, ...(teacher?.trim() && { teacher: teacher.trim() }) },
    keyed,
  )

export const removePeriod = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/member-desk/timetable/${id}`, keyed)

export const listTests = (classBatch?: string): Promise<{ items: readonly ClassTest[] }> =>
  api.get(withQuery('/member-desk/tests', { classBatch }))

/**
 * Answers with the id alone; the sheet to fill in comes from `getTest`.
 */
export const createTest = (test: NewTest, keyed: Keyed): Promise<{ id: string }> =>
  api.post('/member-desk/tests', test, keyed)

export const getTest = (id: string): Promise<TestSheet> => api.get(`/member-desk/tests/${id}`)

/**
 * Answers with the same kind of sheet as `getTest`, so a caller can show the result without
 * reading it again.
 */
export const saveMarks = (
  id: string,
  marks: readonly TestMarks[],
  keyed: Keyed,
): Promise<TestSheet> => api.put(`/member-desk/tests/${id}/marks`, { marks }, keyed)

// Trainers, and members who stay away

export const listTrainers = (): Promise<{ items: readonly Trainer[] }> =>
  api.get('/member-desk/trainers')

/**
 * The address names no trainer, so the body has to say which one is meant.
 */
export const saveTrainer = (trainer: Trainer, keyed: Keyed): Promise<unknown> =>
  api.put('/member-desk/trainers', trainer, keyed)

export const commissionSheet = (from: string, to: string): Promise<TrainerSheet> =>
  api.get(withQuery('/member-desk/commission', { from, to }))

export const lapsedList = ({ minDays }: { minDays?: number } = {}): Promise<{
  items: readonly LapsedMember[]
}> => api.get(withQuery('/member-desk/lapsed', { minDays }))

/*
 * Types for attendance, the timetable, tests, trainers' commission and lapsed members. What is
 * read and what is sent are kept close by deriving one from the other: NewPeriod and NewTest take
 * their fields from ClassPeriod and ClassTest, and TestRow adds to TestMarks. Rows about a member
 * carry enrolmentId, which ties them to an enrolment.
 */
import type { EnrolmentSection } from './enrolment'

export interface AttendanceRow {
  enrolmentId: string
  name: string
  phone: string | null
  memberNo: string | null
  classBatch: string | null
  present: boolean
  /** The mark that can be undone; none yet while it waits on this phone. */
  markId: string | null
}

export interface AttendanceDay {
  counts: { present: number; absent: number; total: number }
  items: readonly AttendanceRow[]
}

export interface AttendanceQuery {
  day?: string | undefined
  section?: EnrolmentSection | undefined
  /** Of a coaching centre alone. */
  classBatch?: string | undefined
}

export interface ClassPeriod {
  id: string
  /** 0 is Monday. */
  weekday: number
  /**
   * PERIOD reads times with both digits of the hour, so comparing them as text follows the clock:
   * "09:00" sorts before "17:30".
   */
  startTime: string
  endTime: string
  subject: string
  teacher: string | null
}

/**
 * teacher is left out and declared again because an interface cannot widen `string | null` to
 * allow undefined.
 */
export interface NewPeriod extends Omit<ClassPeriod, 'id' | 'teacher'> {
  className: string
  teacher?: string | undefined
}

export interface ClassTest {
  id: string
  name: string
  classBatch: string
  testDate: string
  /** How many have their marks. */
  entered: number
  maxMarks: number
}

/**
 * A field added to ClassTest is not sent with a new test until it is named here.
 */
export type NewTest = Pick<ClassTest, 'classBatch' | 'name' | 'testDate' | 'maxMarks'>

/**
 * The row that MARKS sends. marks is null both for an absent student and for one without marks
 * yet; absent tells the two apart.
 */
export interface TestMarks {
  enrolmentId: string
  absent: boolean
  marks: number | null
}

export interface TestRow extends TestMarks {
  name: string
  /** Equal marks share one. */
  rank: number | null
}

/**
 * maxMarks comes along from NewTest, so the sheet holds what the marks are out of.
 */
export interface TestSheet extends NewTest {
  average: number | null
  highest: number | null
  rows: readonly TestRow[]
}

export interface Trainer {
  name: string
  rateBps: number
}

export interface TrainerCommission extends Trainer {
  /** A rate is saved. */
  rated: boolean
  billCount: number
  /** Fees before GST. */
  taxablePaise: number
  commissionPaise: number
}

export interface TrainerSheet {
  items: readonly TrainerCommission[]
  totalCommissionPaise: number
}

export interface LapsedMember {
  enrolmentId: string
  name: string
  phone: string | null
  memberNo: string | null
  planName: string
  endedOn: string
  daysSince: number
  lastSeen: string | null
}

import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { trk } from '#/i18n/tr'
import type { CareSection } from './sections'

export const SPECIES = [
  ['DOG', trk('Dog')],
  ['CAT', trk('Cat')],
  ['COW', trk('Cow')],
  ['BUFFALO', trk('Buffalo')],
  ['GOAT', trk('Goat')],
  ['BIRD', trk('Bird')],
  ['HORSE', trk('Horse')],
  ['OTHER', trk('Other animal')],
] as const

export type Species = (typeof SPECIES)[number][0]

export interface CareProcedure {
  section: CareSection
  name: string
  ratePaise: number
  /** Null for the usual one of health care. */
  sac: string | null
  /** What comes on top of the price; missing where nothing does. The server tells it. */
  gstRateBps?: number
}

export interface PlannedVisit {
  plannedOn: string
  procedure: string
  /** The procedure list's, where none is given. */
  ratePaise?: number
  toothNo?: string
}

export interface NewPlan {
  section: CareSection
  patientName: string
  contactId?: string
  phone?: string
  ageText?: string
  animalName?: string
  species?: Species
  breed?: string
  diagnosis?: string
  visits?: readonly PlannedVisit[]
}

export interface CareVisit extends Omit<PlannedVisit, 'ratePaise' | 'toothNo'> {
  id: string
  seq: number
  toothNo?: string | null
  ratePaise: number | null
  /** What comes on top of that; missing where nothing does. */
  gstRateBps?: number
  doneOn?: string | null
  status: 'PLANNED' | 'DONE' | 'SKIPPED'
  invoiceId?: string | null
  note?: string | null
}

export interface CarePlan extends Omit<NewPlan, 'visits' | 'contactId'> {
  id: string
  contactId?: string | null
  number: string
  status: 'OPEN' | 'CLOSED'
  startedOn: string
  /** Of the customer's own page. */
  allergy?: string
  done: number
  planned: number
  unbilled: number
  nextVisitOn?: string | null
  /** Of one plan alone. */
  visits?: readonly CareVisit[]
  invoices?: readonly { id: string; invoiceNumber: string | null }[]
}

export interface CareDueVisit {
  visitId: string
  planId: string
  planNumber: string
  plannedOn: string
  procedure: string
  toothNo?: string | null
  patientName: string
  animalName?: string | null
  phone?: string | null
  late: boolean
}

export interface RepeatedVisits extends Omit<PlannedVisit, 'plannedOn'> {
  startOn: string
  everyDays: number
  times: number
}

export type RecordedVisit =
  | { status: 'DONE'; doneOn: string; note?: string; toothNo?: string }
  | { status: 'SKIPPED'; note?: string }
  /** It moves to that day. */
  | { status: 'PLANNED'; plannedOn: string }

export const MOST_TIMES = 40
export const LONGEST_STEP = 365

export const daysFrom = (first: string, step: number, count: number): string[] =>
  Array.from({ length: count }, (_, turn) => addDays(first, turn * step) ?? first)

export const gstOnTop = (ratePaise: number, { gstRateBps = 0 }: { gstRateBps?: number }): number =>
  timesOver(ratePaise, gstRateBps, 10_000)

/** What a patient pays for visits; null where this phone lacks the price of one. */
export const paidInAll = (
  visits: readonly Pick<CareVisit, 'ratePaise' | 'gstRateBps'>[],
): number | null =>
  visits.reduce<number | null>(
    (sum, { ratePaise, ...visit }) =>
      sum === null || ratePaise === null ? null : sum + ratePaise + gstOnTop(ratePaise, visit),
    0,
  )

/** What a plan says of its visits. */
export const countsOf = (
  visits: readonly CareVisit[],
): Pick<CarePlan, 'done' | 'planned' | 'unbilled' | 'nextVisitOn'> => {
  const done = visits.filter(({ status }) => status === 'DONE')
  const planned = visits.filter(({ status }) => status === 'PLANNED')
  return {
    done: done.length,
    planned: planned.length,
    unbilled: done.filter(({ invoiceId }) => !invoiceId).length,
    nextVisitOn: planned.map(({ plannedOn }) => plannedOn).sort()[0] ?? null,
  }
}

/** Something was done of which no bill was issued: a bill without a number is a draft. */
export const isUnbilled = ({ unbilled, invoices = [] }: CarePlan): boolean =>
  unbilled > 0 || invoices.some(({ invoiceNumber }) => invoiceNumber === null)

/** The visits of a plan that are late or come in the next days. */
export function dueOf(plan: CarePlan, today: string, days: number): CareDueVisit[] {
  const last = addDays(today, days) ?? today
  const { id: planId, number: planNumber, patientName, animalName = null, phone = null } = plan
  if (plan.status !== 'OPEN') return []
  return (plan.visits ?? [])
    .filter(({ status, plannedOn }) => status === 'PLANNED' && plannedOn <= last)
    .map(({ id: visitId, plannedOn, procedure, toothNo = null }) => ({
      visitId,
      plannedOn,
      procedure,
      toothNo,
      late: plannedOn < today,
      planId,
      planNumber,
      patientName,
      animalName,
      phone,
    }))
}

/** The soonest first. */
export const inTurn = (some: readonly CareDueVisit[]): CareDueVisit[] =>
  [...some].sort((a, b) => a.plannedOn.localeCompare(b.plannedOn))

const plain = (name: string): string => name.trim().toLowerCase()

export const listedProcedure = (
  list: readonly CareProcedure[],
  name: string,
): CareProcedure | undefined => list.find((one) => plain(one.name) === plain(name))

interface TypedVisits {
  procedure: string | null
  ratePaise: number | null
  startOn: string | null
  everyDays: number | null
  times: number | null
}

/** Why the visits that are typed cannot be planned yet. */
export function visitsProblem(
  list: readonly CareProcedure[],
  { procedure, ratePaise, startOn, everyDays, times }: TypedVisits,
): string | null {
  if (procedure === null) return null
  if (ratePaise === null && !listedProcedure(list, procedure)) {
    return trk('Type its price: this procedure is not in the list.')
  }
  return startOn && everyDays && times
    ? null
    : trk('Type the first day, every how many days, and how many times.')
}

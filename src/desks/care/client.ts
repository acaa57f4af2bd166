/*
 * The requests of the care desks: plans, their visits, what is due, and the procedure list of a
 * section. Reads take plain arguments, while writes also need a Keyed value that is passed on with
 * the request. Starting, repeating, completing and closing each answer with a whole plan, so a
 * caller can show the new state without reading it again.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  CareDueVisit,
  CarePlan,
  CareProcedure,
  NewPlan,
  RecordedVisit,
  RepeatedVisits,
} from './rules/plan'
import type { CareSection } from './rules/sections'

export type PlanFilter = 'open' | 'unbilled' | 'closed'

interface PlanQuery {
  section: CareSection
  page?: number
  status?: PlanFilter | undefined
  search?: string
}

/**
 * The id is escaped so that it stays one part of the path; rest is added as it is and must bring
 * its own slash.
 */
const planPath = (id: string, rest = ''): string => `/care/plans/${encodeURIComponent(id)}${rest}`

/**
 * A missing status or a search of blanks is left out of the query rather than sent empty.
 */
export const listCarePlans = ({ section, page = 1, status, search = '' }: PlanQuery) => {
  const query = new URLSearchParams({
    section,
    page: String(page),
    ...(status && { status }),
    ...(search.trim() && { search: search.trim() }),
  })
  return api.get<ListPage<CarePlan>>(`/care/plans?${query}`)
}

export const getCarePlan = (id: string) => api.get<CarePlan>(planPath(id))

export const startCarePlan = (plan: NewPlan, keyed: Keyed) =>
  api.post<CarePlan>('/care/plans', plan, keyed)

export const repeatCareVisits = (id: string, visits: RepeatedVisits, keyed: Keyed) =>
  api.post<CarePlan>(planPath(id, '/repeat'), visits, keyed)

/**
 * Addressed by the visit's id alone, yet the answer is its plan. Moving a visit to another day
 * also goes this way, with the status PLANNED.
 */
export const completeCareVisit = (visitId: string, visit: RecordedVisit, keyed: Keyed) =>
  api.post<CarePlan>(`/care/visits/${encodeURIComponent(visitId)}/complete`, visit, keyed)

export const closeCarePlan = (id: string, keyed: Keyed) =>
  api.post<CarePlan>(planPath(id, '/close'), {}, keyed)

/**
 * Bills just the visits that are named. Without a contact the field is left out of the body.
 */
export const billCareVisits = (
  id: string,
  visitIds: readonly string[],
  contactId: string | undefined,
  keyed: Keyed,
) =>
  api.post<{ invoiceId: string }>(
    planPath(id, '/bill'),
    { visitIds, ...(contactId && { contactId }) },
    keyed,
  )

export const getCareDue = (section: CareSection, days = 7) =>
  api.get<{ items: CareDueVisit[] }>(`/care/due?section=${section}&days=${days}`)

export const getCareSettings = (section: CareSection) =>
  api.get<{ procedures: CareProcedure[]; updatedAt?: string }>(`/care/settings?section=${section}`)

export const saveCareSettings = (
  section: CareSection,
  procedures: readonly CareProcedure[],
  keyed: Keyed,
) =>
  api.put<{ procedures: CareProcedure[]; updatedAt?: string }>(
    `/care/settings/${section}`,
    { procedures },
    keyed,
  )

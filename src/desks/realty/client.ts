/*
 * Wraps the realty addresses of the server in typed functions that keep no state and return the
 * promise of api as it is. Reads take no key, while every write takes keyed last and passes it on
 * with the request. Writes on a unit are typed to answer with the unit, whereas billing a stage
 * answers with the bill.
 */
import type { MadeBill } from '#/desks/kit/BillButton'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { BookingBody, RealtyTotals, RealtyUnit, RealtyUnitBody, StageBody } from './types'

export const realtySummary = (): Promise<RealtyTotals> => api.get('/realty/summary')

interface UnitQuery {
  page?: number
  status?: RealtyUnit['status'] | undefined
  search?: string | undefined
}

export interface UnitPage {
  items: readonly RealtyUnit[]
  pagination?: { total: number; totalPages: number }
}

/**
 * Can be called with nothing at all, which asks for page 1 without a filter. The search loses its
 * outer blanks, and stays undefined when none was given.
 */
export const listRealtyUnits = ({ page = 1, status, search }: UnitQuery = {}): Promise<UnitPage> =>
  api.get(withQuery('/realty/units', { page, status, search: search?.trim() }))

export const getRealtyUnit = (id: string): Promise<RealtyUnit> => api.get(`/realty/units/${id}`)

export const createRealtyUnit = (unit: RealtyUnitBody, keyed: Keyed): Promise<RealtyUnit> =>
  api.post('/realty/units', unit, keyed)

/**
 * Takes only the fields to be changed, unlike createRealtyUnit, which needs a whole body.
 */
export const updateRealtyUnit = (
  id: string,
  changes: Partial<RealtyUnitBody>,
  keyed: Keyed,
): Promise<RealtyUnit> => api.patch(`/realty/units/${id}`, changes, keyed)

export const bookRealtyUnit = (
  id: string,
  booking: BookingBody,
  keyed: Keyed,
): Promise<RealtyUnit> => api.post(`/realty/units/${id}/book`, booking, keyed)

/**
 * The stages travel as one list in a single request, not stage by stage.
 */
export const setRealtySchedule = (
  id: string,
  stages: readonly StageBody[],
  keyed: Keyed,
): Promise<RealtyUnit> => api.put(`/realty/units/${id}/schedule`, { stages }, keyed)

/**
 * The id in the address is the unit's, so the caller needs no id of the booking.
 */
export const cancelRealtyBooking = (id: string, keyed: Keyed): Promise<RealtyUnit> =>
  api.post(`/realty/units/${id}/cancel-booking`, {}, keyed)

/** The day of the completion certificate; null takes it back. */
export const setRealtyCompletion = (
  id: string,
  on: string | null,
  keyed: Keyed,
): Promise<RealtyUnit> => api.post(`/realty/units/${id}/completion`, { on }, keyed)

/**
 * Takes a day and no null, so unlike the completion it cannot be taken back through this call.
 */
export const realtyPossession = (id: string, on: string, keyed: Keyed): Promise<RealtyUnit> =>
  api.post(`/realty/units/${id}/possession`, { on }, keyed)

/** The bill is a draft, which is dated when it is issued. */
export const billRealtyStage = (stageId: string, keyed: Keyed): Promise<MadeBill> =>
  api.post(`/realty/stages/${stageId}/bill`, {}, keyed)

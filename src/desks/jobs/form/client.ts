import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { MeasurementRecord } from './rules/measurements'

/** The measures of one garment of a customer, for the next order. */
export interface SavedMeasurements {
  id: string
  /** The garment. */
  name: string
  values: MeasurementRecord
}

const pathOf = (customerId: string) => `/customer-measurements/${customerId}` as const

export const listCustomerMeasurements = (
  customerId: string,
): Promise<{ items: readonly SavedMeasurements[] }> => api.get(pathOf(customerId))

/** One of the same name is replaced. */
export const saveCustomerMeasurements = (
  customerId: string,
  name: string,
  values: MeasurementRecord,
  keyed: Keyed,
): Promise<unknown> => api.put(pathOf(customerId), { name, values }, keyed)

export const deleteCustomerMeasurements = (
  customerId: string,
  setId: string,
  keyed: Keyed,
): Promise<unknown> => api.del(`${pathOf(customerId)}/${setId}`, keyed)

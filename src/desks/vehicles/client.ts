import { api } from '../../net/client'
import type { VehicleEntry, VehicleKind } from './rules/vehicleList'

export interface NewVehicleEntry {
  level: VehicleEntry['level']
  name: string
  /** Of a make. */
  kind?: VehicleKind
  /** Of a model or a variant. */
  make?: string
  /** Of a variant. */
  model?: string
}

export const listVehicleEntries = (): Promise<{ items: VehicleEntry[] }> =>
  api.get('/auto/vehicle-list')

export const addVehicleEntry = (entry: NewVehicleEntry): Promise<unknown> =>
  api.post('/auto/vehicle-list', entry)

export const removeVehicleEntry = (id: string): Promise<unknown> =>
  api.del(`/auto/vehicle-list/${encodeURIComponent(id)}`)

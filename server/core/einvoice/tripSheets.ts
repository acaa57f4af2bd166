import type { TripSheet } from '../../../src/tax/einvoice/client'
import { refuse } from '../../frame/refusal'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { changeVehicle, ewayBills, portalNumber } from './ewayBills'
import { modeOf } from './gspLogin'

interface Trip extends Omit<TripSheet, 'id'> {
  ewayBillIds: readonly string[]
}

type Start = Pick<TripSheet, 'vehicleNumber' | 'fromPlace' | 'fromStateCode'>

const trips = (shop: Shop): Records<Trip> => shop.records<Trip>('tripSheet', 'Trip sheet')

export const tripSheets = (shop: Shop): TripSheet[] => trips(shop).list({ newestFirst: true })

/** Puts several e-way bills on one vehicle. */
export function makeTrip(shop: Shop, start: Start, ewayBillIds: readonly string[]): TripSheet {
  const now = shop.db.now()
  const all = ewayBillIds.map((id) => ewayBills(shop).get(id))
  if (
    all.some(
      ({ status, validUntil }) =>
        status !== 'ACTIVE' || (validUntil !== null && Date.parse(validUntil) <= now),
    )
  ) {
    refuse(409, 'NOT_LIVE', 'One of these e-way bills is no longer valid.')
  }
  for (const { id, vehicleNumber, transportMode } of all) {
    if (transportMode === 'ROAD' && vehicleNumber !== start.vehicleNumber) {
      changeVehicle(shop, id, { vehicleNumber: start.vehicleNumber, reason: 'Trip sheet' })
    }
  }
  return trips(shop).add({
    ...{ ...start, ewayBillIds, ewbNumbers: all.map(({ ewbNumber }) => ewbNumber) },
    ...{ cewbNumber: portalNumber(10), status: 'ACTIVE', mode: modeOf(shop) },
  })
}

/** On another vehicle the trip has another number; the old one stays on record. */
export function moveTrip(shop: Shop, id: string, start: Start): TripSheet {
  const trip = trips(shop).get(id)
  if (trip.status !== 'ACTIVE') refuse(409, 'REPLACED', 'This trip sheet was replaced already.')
  trips(shop).change(id, { status: 'SUPERSEDED' })
  return makeTrip(shop, start, trip.ewayBillIds)
}

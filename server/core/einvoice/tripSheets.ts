import type { TripSheet } from '#/tax/einvoice/client'
import { ON_TRIP_SHEET } from '#/tax/einvoice/rules/portalReasons'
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

function canTravel(shop: Shop, id: string): boolean {
  const { status, validUntil } = ewayBills(shop).get(id)
  return status === 'ACTIVE' && (validUntil === null || Date.parse(validUntil) > shop.db.now())
}

/** Puts several e-way bills on one vehicle. */
export function makeTrip(
  shop: Shop,
  start: Start,
  ewayBillIds: readonly string[],
  reason: string = ON_TRIP_SHEET,
): TripSheet {
  if (!ewayBillIds.every((id) => canTravel(shop, id))) {
    refuse(409, 'NOT_LIVE', 'One of these e-way bills is no longer valid.')
  }
  const all = ewayBillIds.map((id) => ewayBills(shop).get(id))
  for (const { id, vehicleNumber, transportMode } of all) {
    if (transportMode === 'ROAD' && vehicleNumber !== start.vehicleNumber) {
      changeVehicle(shop, id, {
        vehicleNumber: start.vehicleNumber,
        reason,
        place: start.fromPlace,
      })
    }
  }
  return trips(shop).add({
    ...start,
    ewayBillIds,
    ewbNumbers: all.map(({ ewbNumber }) => ewbNumber),
    cewbNumber: portalNumber(10),
    status: 'ACTIVE',
    mode: modeOf(shop),
  })
}

/** On another vehicle the trip has another number; the old one stays on record. */
export function moveTrip(shop: Shop, id: string, start: Start, reason: string): TripSheet {
  const trip = trips(shop).get(id)
  if (trip.status !== 'ACTIVE') refuse(409, 'REPLACED', 'This trip sheet was replaced already.')
  trips(shop).change(id, { status: 'SUPERSEDED' })
  // What was delivered on the way has run out, or was cancelled: the rest goes on.
  const left = trip.ewayBillIds.filter((ewayId) => canTravel(shop, ewayId))
  return makeTrip(shop, start, left.length > 0 ? left : trip.ewayBillIds, reason)
}

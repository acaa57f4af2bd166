/*
 * Shows a signed-in driver his open trips with their lorry receipts, and lets him mark those
 * receipts as delivered. Nothing but the phone number links a user to a driver, so both paths
 * begin with driverOf. Both also go through openTripsOf, so what he may deliver is what his sheet
 * lists. The delivery itself is recorded by moveReceipt.
 */
import type { z } from 'zod'
import type { DriverTripSheet } from '#/desks/transport/fleet/records'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { moveInput, moveReceipt } from '../transport/moveReceipt'
import { userWithId } from '../signIn/users'
import { fleetBooks, type Trip, trips } from './trips'
import { type Driver, drivers, phoneDigits, vehicles } from './vehicles'

/**
 * Takes over just the two proofs from the general input. A status cannot be sent this way, because
 * deliver sets it itself.
 */
export const deliveryInput = moveInput
  .pick({ podPhoto: true, podSignature: true })
  .extend({ receiverName: text(80).nullish(), remarks: text(300).nullish() })

/** The driver who has the phone number of whoever is signed in. */
function driverOf(shop: Shop, userId: string): { driver: Saved<Driver> | null; hasPhone: boolean } {
  // Both numbers are cut down to digits, so spacing does not matter. No search is made for an
  // empty result, or a user without a phone would match a driver without one.
  const digits = phoneDigits(userWithId(shop.db, userId).phone)
  const driver = digits
    ? drivers(shop)
        .list({ where: { isActive: true } })
        .find(({ phone }) => phoneDigits(phone) === digits)
    : null
  return { driver: driver ?? null, hasPhone: digits !== '' }
}

/**
 * Closing a trip or giving it to another driver takes it off the sheet and ends the right to
 * deliver its receipts.
 */
const openTripsOf = (shop: Shop, driverId: string): Saved<Trip>[] =>
  trips(shop).list({ where: { driverId, status: 'OPEN' } })

export function tripsOfDriver(shop: Shop, userId: string): DriverTripSheet {
  const { driver, hasPhone } = driverOf(shop, userId)
  // The flag tells the two causes apart: the user has no phone number, or no active driver has the
  // one he uses.
  if (!driver) return { driver: null, hasPhone, trips: [] }
  const books = fleetBooks(shop)
  return {
    driver: { id: driver.id, name: driver.name },
    hasPhone,
    trips: openTripsOf(shop, driver.id).map((trip) => ({
      id: trip.id,
      tripNo: trip.tripNo,
      startDate: trip.startDate,
      fromPlace: trip.fromPlace,
      toPlace: trip.toPlace,
      vehicleNo: vehicles(shop).get(trip.vehicleId).vehicleNo,
      lrs: books.lrsOf(trip.id).map((lr) => ({
        id: lr.id,
        number: lr.number,
        fromPlace: lr.fromPlace,
        toPlace: lr.toPlace,
        goods: lr.goodsDescription,
        packages: lr.packages ?? null,
        status: lr.status,
        weightKg: lr.weightKg ?? null,
        deliveredAt: lr.deliveredAt,
        consignee: contacts(shop.whole).find(lr.consigneeContactId)?.displayName ?? '',
        receiver: lr.steps.find(({ status }) => status === 'DELIVERED')?.receiverName ?? null,
      })),
    })),
  }
}

/** A driver hands over what is on his own truck, whatever else his role lets him do. */
export function deliver(
  shop: Shop,
  userId: string,
  lrId: string,
  { receiverName, remarks, ...proof }: z.output<typeof deliveryInput>,
): { id: string; number: string } {
  const { driver } = driverOf(shop, userId)
  const books = fleetBooks(shop)
  // Checked against the stored trips at the moment of delivery, since the receipt's id comes from
  // the caller and could be that of another driver's load.
  const isHis =
    driver &&
    openTripsOf(shop, driver.id).some(({ id }) => books.lrsOf(id).some((lr) => lr.id === lrId))
  if (!isHis) refuse(403, 'NOT_YOUR_TRIP', 'This lorry receipt is not on an open trip of yours.')
  // Spreading null or an empty text adds no key, so a receiver or remark left blank is not passed
  // on at all. The status stands after the proof and cannot be replaced by it.
  const { id, number } = moveReceipt(shop.whole, lrId, {
    ...proof,
    status: 'DELIVERED',
    ...(receiverName && { receiverName }),
    ...(remarks && { remarks }),
  })
  return { id, number }
}

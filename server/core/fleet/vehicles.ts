/*
 * Holds the registers of vehicles and drivers, the shapes that typed details must fit, and the
 * checks that keep either from being listed twice. The shapes bring text into one form first;
 * addVehicle and addDriver then compare it with what is listed, and store it as active. The phone
 * check runs again when a driver is switched on, because it looks at active drivers alone.
 */
import { z } from 'zod'
import { bareNumber } from '#/billing/bareNumber'
import type { FleetDriver, FleetVehicle } from '#/desks/transport/fleet/records'
import { isPan } from '#/settings/business/rules/panOfGstin'
import { text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

export type Vehicle = Omit<FleetVehicle, 'id'>
export type Driver = Omit<FleetDriver, 'id'>

export const vehicles = (shop: Shop): Records<Vehicle> =>
  shop.records<Vehicle>('fleetVehicle', 'Vehicle')

export const drivers = (shop: Shop): Records<Driver> =>
  shop.records<Driver>('fleetDriver', 'Driver')

const capitals = (longest: number) => text(longest).transform((typed) => typed.toUpperCase())

/**
 * The check runs after the change to capitals, so abcde1234f is accepted and kept as ABCDE1234F.
 */
export const pan = capitals(10).refine(isPan, 'Type the PAN like ABCDE1234F.')

export const payTo = {
  upiId: text(60).nullish(),
  bankName: text(60).nullish(),
  bankAccountNo: text(24).nullish(),
  bankIfsc: capitals(11).nullish(),
}

export const vehicleInput = z.object({
  vehicleNo: capitals(20).refine(({ length }) => length >= 4, 'This vehicle number is too short.'),
  kind: z.enum(['OWN', 'MARKET']),
  ownerKind: z.enum(['INDIVIDUAL', 'COMPANY']),
  vehicleType: text(30).nullish(),
  capacityKg: z.int().min(1).max(999_999).nullish(),
  ownerName: text(80).nullish(),
  ownerPan: pan.nullish(),
  ...payTo,
})

/**
 * Laid over a vehicle in sentVehicle to blank these fields. The list is written out by hand: a
 * field added to payTo must be added here too, or it is sent to those without finance.read. The
 * owner's name stays visible.
 */
const OWNERS = { ownerPan: null, upiId: null, bankName: null, bankAccountNo: null, bankIfsc: null }

/** Whoever hires and pays lorries sees what their owners are paid by; who books goods on them does not. */
export const sentVehicle = (shop: Shop, vehicle: Saved<Vehicle>): Saved<Vehicle> =>
  shop.can('finance.read') ? vehicle : { ...vehicle, ...OWNERS }

/**
 * The vehicle number cannot be changed, since addVehicle is where it is compared with the others.
 * Every other field may be left out.
 */
export const vehicleChange = vehicleInput
  .omit({ vehicleNo: true })
  .extend({ isActive: z.boolean() })
  .partial()

export function addVehicle(shop: Shop, vehicle: z.output<typeof vehicleInput>): Saved<Vehicle> {
  // Both numbers go through bareNumber before they are compared. The list is not narrowed to
  // active vehicles, so one that was switched off still holds its number.
  const known = vehicles(shop)
    .list()
    .some(({ vehicleNo }) => bareNumber(vehicleNo) === bareNumber(vehicle.vehicleNo))
  if (known) refuse(409, 'VEHICLE_KNOWN', 'This vehicle is on your list already.')
  return vehicles(shop).add({ ...vehicle, isActive: true })
}

export const driverInput = z.object({
  name: text(80),
  phone: text(15).nullish(),
  licenceNo: capitals(30).nullish(),
})

/** The number that counts, with or without the country's. */
export const phoneDigits = (phone: string | null | undefined): string =>
  (phone ?? '').replace(/\D/g, '').slice(-10)

/** Whoever signs in with a phone number sees that driver's trips: it may lead to one of them only. */
function checkPhoneFree(shop: Shop, asked: Pick<Driver, 'phone'>, besides?: string): void {
  const digits = phoneDigits(asked.phone)
  // Drivers without a phone all come to an empty text and would clash with each other, so an empty
  // one skips the search. The driver named by besides is not compared with himself.
  const known =
    digits !== '' &&
    drivers(shop)
      .list({ where: { isActive: true } })
      .some(({ id, phone }) => id !== besides && phoneDigits(phone) === digits)
  if (known) refuse(409, 'DRIVER_KNOWN', 'Another driver has this phone number.')
}

export function addDriver(shop: Shop, driver: z.output<typeof driverInput>): Saved<Driver> {
  checkPhoneFree(shop, driver)
  return drivers(shop).add({ ...driver, isActive: true })
}

export function switchDriver(shop: Shop, id: string, isActive: boolean): Saved<Driver> {
  // While a driver was off, somebody else may have taken his number, so it is checked before he
  // comes back. Switching off needs no check.
  if (isActive) checkPhoneFree(shop, drivers(shop).get(id), id)
  return drivers(shop).change(id, { isActive })
}

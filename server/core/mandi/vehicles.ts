/*
 * Keeps the shop's list of lorries and their drivers. Input is trimmed by the schemas first, then
 * a number is checked against the whole list before it is added or changed, so two spellings of
 * one number do not both get in.
 */
import { z } from 'zod'
import { bareNumber } from '#/billing/bareNumber'
import type { MandiVehicle } from '#/desks/mandi/types/lots'
import { text } from '../../frame/input'
import { found } from '../../frame/pages'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

type Vehicle = Omit<MandiVehicle, 'id'>

/**
 * A blank field becomes null while a missing one stays undefined, so a change can tell a cleared
 * driver's name from one that was not sent.
 */
const typed = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .nullable()
    .transform((words) => words || null)
    .optional()

export const vehicleInput = z.object({
  vehicleNo: text(20).transform((number) => number.toUpperCase()),
  driverName: typed(60),
  driverPhone: typed(15),
})

/** What is left out of a change stays as it is. */
export const vehicleChanges = vehicleInput
  .partial({ vehicleNo: true })
  .extend({ isActive: z.boolean().optional() })

export const vehicles = (shop: Shop): Records<Vehicle> =>
  shop.records<Vehicle>('mandiVehicle', 'Vehicle')

/** The same lorry twice in the list would be picked now here, now there. */
function checkNew(shop: Shop, vehicleNo: string, id?: string): void {
  // Inactive vehicles are searched too, so their numbers stay taken. A change passes its own id,
  // or the vehicle would be refused as its own twin.
  const twin = vehicles(shop)
    .list()
    .find((one) => one.id !== id && bareNumber(one.vehicleNo) === bareNumber(vehicleNo))
  if (twin) refuse(409, 'VEHICLE_THERE', `${twin.vehicleNo} is in the list already.`)
}

export function addVehicle(shop: Shop, sent: z.output<typeof vehicleInput>) {
  // Fields left out are stored as null.
  const { vehicleNo, driverName = null, driverPhone = null } = sent
  checkNew(shop, vehicleNo)
  return vehicles(shop).add({ vehicleNo, driverName, driverPhone, isActive: true })
}

export function changeVehicle(shop: Shop, id: string, sent: z.output<typeof vehicleChanges>) {
  if (sent.vehicleNo) checkNew(shop, sent.vehicleNo, id)
  return vehicles(shop).change(id, sent)
}

export const listVehicles = (shop: Shop, search: string | undefined, all: boolean) =>
  vehicles(shop)
    .list(all ? {} : { where: { isActive: true } })
    .filter(({ vehicleNo, driverName }) => found(search, vehicleNo, driverName))

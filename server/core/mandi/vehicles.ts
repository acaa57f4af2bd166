import { z } from 'zod'
import { bareNumber } from '#/billing/bareNumber'
import type { MandiVehicle } from '#/desks/mandi/types/lots'
import { text } from '../../frame/input'
import { found } from '../../frame/pages'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

type Vehicle = Omit<MandiVehicle, 'id'>

const typed = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .transform((words) => words || null)

export const vehicleInput = z.object({
  vehicleNo: text(20).transform((number) => number.toUpperCase()),
  driverName: typed(60),
  driverPhone: typed(15),
  isActive: z.boolean().optional(),
})

export const vehicles = (shop: Shop): Records<Vehicle> =>
  shop.records<Vehicle>('mandiVehicle', 'Vehicle')

/** The same lorry twice in the list would be picked now here, now there. */
export function saveVehicle(
  shop: Shop,
  { isActive, ...sent }: z.output<typeof vehicleInput>,
  id?: string,
) {
  const twin = vehicles(shop)
    .list()
    .find((one) => one.id !== id && bareNumber(one.vehicleNo) === bareNumber(sent.vehicleNo))
  if (twin) refuse(409, 'VEHICLE_THERE', `${twin.vehicleNo} is in the list already.`)
  return id
    ? vehicles(shop).change(id, { ...sent, ...(isActive !== undefined && { isActive }) })
    : vehicles(shop).add({ ...sent, isActive: true })
}

export const listVehicles = (shop: Shop, search: string | undefined, all: boolean) =>
  vehicles(shop)
    .list(all ? {} : { where: { isActive: true } })
    .filter(({ vehicleNo, driverName }) => found(search, vehicleNo, driverName))

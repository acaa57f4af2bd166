/*
 * Gathers what the vehicle boxes of a bill can offer. Registration numbers come from the
 * customer's record and from bill headers, while makes, models and variants come from the vehicle
 * list and narrow with what is typed.
 */
import {
  findVehicle,
  variantsOf,
  type VehicleEntry,
  vehiclesWith,
} from '#/desks/vehicles/rules/vehicleList'
import type { FieldValues } from '#/trade/rules/withField'

const MOST = 8

/** The customer's own vehicles, then those on earlier bills. */
export function vehicleSuggestions(
  customer: Readonly<Record<string, unknown>> | null | undefined,
  headers: readonly FieldValues[],
  limit = MOST,
): string[] {
  const own = customer?.['vehicleNos']
  const numbers = [
    ...(typeof own === 'string' ? own.split(/[,;\n]/) : []),
    ...headers.map((header) => header?.['vehicleRegNo']),
  ]
  const known = numbers.flatMap((number) =>
    typeof number === 'string' && number.trim() !== '' ? [number.trim().toUpperCase()] : [],
  )
  // Numbers are trimmed and in capitals by now, so 'gj1 ' and 'GJ1' are one. The Set keeps the
  // first place of each, so the customer's own survive the limit first.
  return [...new Set(known)].slice(0, limit)
}

const same = (a: string, b: string): boolean => a.trim().toLowerCase() === b.trim().toLowerCase()

/** What the vehicle's boxes offer, given what is typed in them. */
export function vehicleWords(
  make: string,
  entries: readonly VehicleEntry[] | null | undefined,
  model: string,
): { makes: string[]; models: string[]; variants: string[] } {
  const all = vehiclesWith(entries)
  // Until the make matches a listed one, the models of all makes are offered; variants wait for a
  // model that is found.
  const typed = all.find(({ name }) => same(name, make))
  const found = findVehicle(all, make, model)
  return {
    makes: all.map(({ name }) => name),
    models: (typed ? [typed] : all).flatMap(({ models }) => models.map(([, name]) => name)),
    variants: found?.model ? variantsOf(entries, found.make.id, found.model[0]) : [],
  }
}

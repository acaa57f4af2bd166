import { isRecord } from '#/net/isRecord'
import { keptCopy } from '#/store/keptCopy'
import { getUnits } from './client'

type Units = Awaited<ReturnType<typeof getUnits>>

const isUnits = (value: unknown): value is Units => isRecord(value) && Array.isArray(value.units)

/** Stays on the phone for the item form offline. */
const units = keptCopy({
  key: 'units_cache_v1',
  ask: getUnits,
  clean: (value) => (isUnits(value) ? value : null),
  freshMs: 60_000,
})

/** The shop's units as the server has them now. */
export const listUnits = (): Promise<Units> => units.take(getUnits)

const NONE: Units['units'] = []

/** The units that the shop has set up, for whatever is sold in them. */
export const useUnits = (): Units['units'] => units.useCopy()?.units ?? NONE

/** The units as this phone last read them. */
export const cachedUnits = units.kept

/** The symbols of those in use, as this phone last read them. */
export async function cachedUnitSymbols(): Promise<string[]> {
  const kept = await cachedUnits()
  return (kept?.units ?? []).filter((unit) => unit.isActive).map((unit) => unit.symbol)
}

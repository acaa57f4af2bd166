import { factorMillionths } from '#/billing/packUnits'

const MILLION = 1_000_000

/** A larger unit of an item. What is stored as JSON may hold anything. */
export interface PackRate {
  unit?: unknown
  factor?: unknown
}

interface Pack {
  unit: string
  /** How many base units it holds, in millionths. */
  millionths: number
}

const nameOf = (unit: unknown): string =>
  typeof unit === 'string' ? unit.trim().toUpperCase() : ''

/** A quantity of stock in thousandths; null for nothing, for less than nothing and for no quantity. */
export function stockMillis(quantity: string | number): number | null {
  const found = /^(\d{1,9})(?:\.(\d{1,3})0*)?$/.exec(String(quantity).trim())
  return found ? Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0')) || null : null
}

/** The units that hold more than one base unit, in the order in which they are listed. */
export const packsOf = (
  baseUnit: string | null | undefined,
  rates: readonly unknown[] | null | undefined,
): Pack[] =>
  (rates ?? []).flatMap((rate) => {
    const { unit, factor } = (rate ?? {}) as PackRate
    const millionths = factorMillionths(String(factor)) ?? 0
    const name = nameOf(unit)
    return name && name !== nameOf(baseUnit) && millionths > MILLION
      ? [{ unit: name, millionths }]
      : []
  })

export const largestOf = (packs: readonly Pack[]): Pack | undefined =>
  packs.reduce<Pack | undefined>(
    (largest, pack) => (largest && largest.millionths >= pack.millionths ? largest : pack),
    undefined,
  )

/** How many whole packs a quantity is, and what is left of it in thousandths. */
export function wholePacks(millis: number, pack: Pack): { packs: number; rest: number } {
  const packs = Math.floor((millis * 1000) / pack.millionths)
  return { packs, rest: Math.round((millis * 1000 - packs * pack.millionths) / 1000) }
}

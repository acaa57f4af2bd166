import { trf } from '#/i18n/tr'

export interface Unit {
  id: string
  /** As "Piece". */
  name: string
  /** As "PCS". */
  symbol: string
  /** The number of decimals that a quantity may have. */
  precision: number
  isActive: boolean
}

/** A quantity in the one unit times `numerator` over `denominator` is the quantity in the other. */
export interface Conversion {
  id: string
  /** Both units, in the server's words. */
  label: string
  fromSymbol?: string
  toSymbol?: string
  numerator: number
  denominator: number
}

export const LONGEST_SYMBOL = 12
const SYMBOL = /^[A-Za-z0-9.%/-]{1,12}$/
const MOST = 1_000_000

export const isSymbol = (typed: string): boolean => SYMBOL.test(typed.trim())

/** A side of a conversion: a whole number from 1 to a million, or null. */
export function countOf(typed: string): number | null {
  const count = /^\d{1,7}$/.test(typed) ? Number(typed) : 0
  return count >= 1 && count <= MOST ? count : null
}

const decimalsOf = (quantity: string): number =>
  quantity.trim().split('.')[1]?.replace(/0+$/, '').length ?? 0

/** Why a quantity does not fit its unit as the shop has set that up; null where it does, or nobody has. */
export function quantityProblem(
  units: readonly Pick<Unit, 'symbol' | 'precision' | 'isActive'>[],
  { name, unit, qty }: { name: string; unit: string | null | undefined; qty: string },
): string | null {
  const symbol = unit?.trim().toUpperCase()
  const known = units.find((one) => one.isActive && one.symbol.toUpperCase() === symbol)
  if (!known || decimalsOf(qty) <= known.precision) return null
  return known.precision === 0
    ? trf('{0}: {1} is sold in whole numbers only.', name, known.symbol)
    : trf('{0}: {1} has at most {2} decimals.', name, known.symbol, known.precision)
}

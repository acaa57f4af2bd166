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

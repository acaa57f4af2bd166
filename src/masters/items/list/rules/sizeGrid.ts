/** The most items that one press makes. */
export const GRID_MAX = 100
/** The most sizes, and the most colours, in one press. */
export const GRID_LIST_MAX = 20

export const GRID_SIZE_CHIPS = ['S', 'M', 'L', 'XL', 'XXL'] as const
export const GRID_WAIST_CHIPS = ['28', '30', '32', '34', '36', '38', '40'] as const

/** What a change of a main item passes on to its sizes and colours. */
export const APPLY_TO_SIZES_KEYS = [
  'sellingPricePaise',
  'purchasePricePaise',
  'mrpPaise',
  'minSellingPricePaise',
  'defaultDiscountBps',
  'defaultDiscountPaise',
  'priceIncludesTax',
  'brand',
  'season',
  'gender',
  'articleNo',
  'categoryId',
] as const

export type GridProblem = 'offline' | 'notSynced' | 'empty' | 'listTooLong' | 'tooMany'

const LONGEST = 32

/** Two spellings that differ in case are one size: the first typed stays. */
export function parseGridList(text: string): string[] {
  const kept = new Map<string, string>()
  for (const part of text.split(/[,\r\n]/)) {
    const value = part.trim().slice(0, LONGEST).trim()
    const key = value.toUpperCase()
    if (value && !kept.has(key)) kept.set(key, value)
  }
  return [...kept.values()]
}

export const gridCount = (sizes: readonly string[], colours: readonly string[]): number =>
  sizes.length && colours.length ? sizes.length * colours.length : sizes.length + colours.length

interface GridInput {
  online: boolean
  /** The main item is on the server. */
  synced: boolean
  sizes: readonly string[]
  colours: readonly string[]
}

export function gridProblem({ online, synced, sizes, colours }: GridInput): GridProblem | null {
  if (!online) return 'offline'
  if (!synced) return 'notSynced'
  const count = gridCount(sizes, colours)
  if (count === 0) return 'empty'
  if (sizes.length > GRID_LIST_MAX || colours.length > GRID_LIST_MAX) return 'listTooLong'
  return count > GRID_MAX ? 'tooMany' : null
}

export const addToGridList = (text: string, value: string): string =>
  parseGridList(`${text},${value}`).join(', ')

export const addAllToGridList = (text: string, values: readonly string[]): string =>
  addToGridList(text, values.join(','))

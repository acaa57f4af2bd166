const DAY_MS = 86_400_000

/** A batch of an item as the server lists it. */
export interface StockBatch {
  batchId: string
  batchNo: string
  /** Decimal text, with a minus sign when more was sold than there was. */
  quantityInStock: string
  expDate: string | null
  shortExpiry?: boolean
  mrpPaise?: number | null
}

export interface FefoChoice {
  batchNo: string
  exp: number
  /** Only expired stock is left. */
  expired: boolean
}

export const isInStock = ({ quantityInStock }: Pick<StockBatch, 'quantityInStock'>): boolean =>
  /[1-9]/.test(quantityInStock) && !quantityInStock.startsWith('-')

/** Batches carry days without a time of day, which count in UTC everywhere. */
export const startOfUtcDay = (now: number): number => now - (now % DAY_MS)

/** The batch that a line sells from when nobody chose one: what expires first goes first. */
export function fefoPick(
  batches: readonly Pick<StockBatch, 'batchNo' | 'quantityInStock' | 'expDate'>[],
  now: number = Date.now(),
): FefoChoice | null {
  const today = startOfUtcDay(now)
  const dated = batches
    .filter(isInStock)
    .map(({ batchNo, expDate }) => ({ batchNo, exp: Date.parse(expDate ?? '') }))
    .filter(({ exp }) => Number.isFinite(exp))
    .sort((a, b) => a.exp - b.exp)
  const [earliest] = dated
  const usable = dated.find(({ exp }) => exp >= today)
  if (usable) return { ...usable, expired: false }
  return earliest ? { ...earliest, expired: true } : null
}

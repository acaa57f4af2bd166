import { indiaDay } from '#/billing/indiaDay'
import { NO_EXPIRY_DAY } from '#/trade/rules/expiryDay'

/** A batch of an item as the server lists it. */
export interface StockBatch {
  batchId: string
  batchNo: string
  /** Decimal text, with a minus sign when more was sold than there was. */
  quantityInStock: string
  expDate: string | null
  shortExpiry?: boolean
  mrpPaise?: number | null
  /** What the retailer and the stockist pay for it. */
  ptrPaise?: number | null
  ptsPaise?: number | null
  /** How many thousandths of the item's own unit those prices are for; none for one of them. */
  packMillis?: number | null
  mfgDate?: string | null
}

export interface FefoChoice {
  batchNo: string
  exp: number
  /** Only expired stock is left. */
  expired: boolean
}

export const isInStock = ({ quantityInStock }: Pick<StockBatch, 'quantityInStock'>): boolean =>
  /[1-9]/.test(quantityInStock) && !quantityInStock.startsWith('-')

/**
 * Today in India, as batches write their days: its midnight in UTC. The day of UTC itself would let goods
 * that expired yesterday be sold until half past five in the morning.
 */
export const startOfToday = (now: number): number => Date.parse(indiaDay(now))

/** A lot that does not expire, such as a shade of paint, goes after all that does. */
export const goesBy = ({ expDate }: Pick<StockBatch, 'expDate'>): number =>
  Date.parse(expDate ?? NO_EXPIRY_DAY)

/** The batch that a line sells from when nobody chose one: what expires first goes first. */
export function fefoPick(
  batches: readonly Pick<StockBatch, 'batchNo' | 'quantityInStock' | 'expDate'>[],
  now: number = Date.now(),
): FefoChoice | null {
  const today = startOfToday(now)
  const dated = batches
    .filter(isInStock)
    .map((batch) => ({ batchNo: batch.batchNo, exp: goesBy(batch) }))
    .filter(({ exp }) => Number.isFinite(exp))
    .sort((a, b) => a.exp - b.exp)
  const [earliest] = dated
  const usable = dated.find(({ exp }) => exp >= today)
  if (usable) return { ...usable, expired: false }
  return earliest ? { ...earliest, expired: true } : null
}

/** The batch that a line sells from: the picked one, else what expires first. */
export function soldFrom<Batch extends StockBatch>(
  batches: readonly Batch[],
  picked: string | null | undefined,
  now?: number,
): Batch | undefined {
  const first = picked ? null : fefoPick(batches, now)
  // Two packs with one number and two dates are two batches.
  return batches.find((batch) =>
    picked
      ? batch.batchId === picked
      : batch.batchNo === first?.batchNo && goesBy(batch) === first.exp,
  )
}

/** As the bill keeps it. */
export const namedBatch = ({ batchNo, expDate }: StockBatch) => ({
  batchNo,
  expiry: Date.parse(expDate ?? '') || null,
})

import { fefoPick, isInStock, startOfToday, type StockBatch } from '#/sell/bill/rules/fefoPick'

const DAY_MS = 86_400_000

/** A batch that expires this soon is sold first. */
export const SHORT_EXPIRY_DAYS = 90

/** The batch that a medicine sells from unless another is chosen. */
export interface BatchHint {
  batchNo: string
  exp: number
  /** Only expired stock is left. */
  expired: boolean
  /** What there is of it, as the server writes it. */
  stock: string
}

type Batches = readonly StockBatch[] | null | undefined

/** Undefined while the batches have not been read, null where none can be sold. */
export function hintOf(batches: Batches, now: number = Date.now()): BatchHint | null | undefined {
  if (!batches) return undefined
  const pick = fefoPick(batches, now)
  if (!pick) return null
  const row = batches.find(({ batchNo }) => batchNo === pick.batchNo)
  return { ...pick, stock: row?.quantityInStock ?? '' }
}

/** There were some, and none is left. */
export const isSoldOut = (batches: Batches): boolean =>
  Boolean(batches?.length) && !batches?.some(isInStock)

export const rowBlocked = (hint: BatchHint | null | undefined): boolean => hint?.expired === true

export const expiredBeforeToday = (exp: number, now: number = Date.now()): boolean =>
  Number.isFinite(exp) && exp < startOfToday(now)

const expiryOf = ({ expDate }: Pick<StockBatch, 'expDate'>): number => Date.parse(expDate ?? '')

export type BatchChoice = StockBatch & { expired: boolean }

/** What there is to choose from, the first to expire first; undated batches come last. */
export const batchChoices = (
  batches: readonly StockBatch[],
  now: number = Date.now(),
): BatchChoice[] =>
  batches
    .filter(isInStock)
    .map((batch) => ({ ...batch, expired: expiredBeforeToday(expiryOf(batch), now) }))
    .sort((a, b) => (expiryOf(a) || Infinity) - (expiryOf(b) || Infinity) || 0)

export const expiredPicked = (
  batches: Batches,
  batchId: string | null | undefined,
  now: number = Date.now(),
): boolean =>
  batchChoices(batches ?? [], now).some((batch) => batch.expired && batch.batchId === batchId)

export function isShortExpiry(
  batch: Pick<StockBatch, 'expDate' | 'shortExpiry'>,
  now: number = Date.now(),
): boolean {
  const days = Math.floor((expiryOf(batch) - startOfToday(now)) / DAY_MS)
  return days >= 0 && (batch.shortExpiry === true || days <= SHORT_EXPIRY_DAYS)
}

export type SellFirstNote =
  | { kind: 'sooner'; batchNo: string; expDate: string }
  | { kind: 'short'; batchNo: string }

/** Tells the cashier that another batch should go first, or that this one has to go soon. */
export function sellFirstNote(
  batches: Batches,
  pickedId?: string | null,
  now: number = Date.now(),
): SellFirstNote | null {
  const usable = batchChoices(batches ?? [], now).filter(({ expired }) => !expired)
  const picked = pickedId ? usable.find(({ batchId }) => batchId === pickedId) : usable[0]
  if (!picked) return null
  const sooner = usable.find(
    (batch) => expiryOf(batch) < expiryOf(picked) && isShortExpiry(batch, now),
  )
  if (sooner?.expDate) return { kind: 'sooner', batchNo: sooner.batchNo, expDate: sooner.expDate }
  return isShortExpiry(picked, now) ? { kind: 'short', batchNo: picked.batchNo } : null
}

const twoDigits = (value: number): string => String(value).padStart(2, '0')

/** "03/26", as it is printed on the strip. */
export function mmYy(date: string | number): string {
  const day = new Date(date)
  return `${twoDigits(day.getUTCMonth() + 1)}/${twoDigits(day.getUTCFullYear() % 100)}`
}

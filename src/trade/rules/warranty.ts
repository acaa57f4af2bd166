import { isValueObject } from './cleanTradeFields'

/** The last day of a warranty that runs for whole months from the day of the bill. */
export function warrantyEndsOn(
  billDay: string | null | undefined,
  months: string | number | null | undefined,
): string | null {
  const count = Math.floor(Number(months ?? 0))
  const [year, month, day] = (billDay ?? '').slice(0, 10).split('-').map(Number)
  if (!Number.isFinite(count) || count <= 0 || !year || !month || !day) return null
  const last = new Date(Date.UTC(year, month + count, 0)).getUTCDate()
  const end = new Date(Date.UTC(year, month - 1 + count, Math.min(day, last)))
  return end.toISOString().slice(0, 10)
}

interface Warranted {
  readonly tradeFields?: unknown
  readonly autoPart?: unknown
}

const monthsIn = (record: unknown): number | null => {
  const months = isValueObject(record) ? record['warrantyMonths'] : null
  return typeof months === 'number' && months > 0 ? months : null
}

/** How long an item is under warranty, by its trade fields or its auto-part record. */
export const warrantyMonthsOf = (item: Warranted | null | undefined): number | null =>
  monthsIn(item?.tradeFields) ?? monthsIn(item?.autoPart)

/*
 * Joins the batch counts with the lists of expired and nearly expired batches. A failed count
 * fails the run; a failed list leaves the counts alone.
 */
import {
  batchSummary,
  type ExpiringBatch,
  expiredBatches,
  nearExpiry,
} from '#/masters/stock/client'

interface ExpiryRun {
  nearExpiry: number
  expired: number
  /** The ones that end first, first. Absent where they could not be read. */
  batches?: readonly ExpiringBatch[]
}

/**
 * A missing daysLeft counts as 0; equal days fall back to expDate as text.
 */
const order = (a: ExpiringBatch, b: ExpiringBatch): number =>
  (a.daysLeft ?? 0) - (b.daysLeft ?? 0) || (a.expDate ?? '').localeCompare(b.expDate ?? '')

export async function stockExpiryRun(): Promise<ExpiryRun> {
  const summary = await batchSummary()
  try {
    const [near, expired] = await Promise.all([nearExpiry(), expiredBatches()])
    return { ...summary, batches: [...expired.items, ...near.items].sort(order) }
  } catch {
    return summary
  }
}

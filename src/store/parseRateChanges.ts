/*
 * Turns stored JSON into a list of dated GST rates, checking each entry by itself so that a bad
 * one does not cost the others.
 */
import type { GstRateChange } from '#/billing/gstRates'

/** The dated GST rates of an item's `gst_rate_changes`; an entry that says no clear rate is left out. */
export function parseRateChanges(text: string | null | undefined): GstRateChange[] | null {
  let entries: unknown
  try {
    // Null or empty text parses as null, which is no array and so gives null.
    entries = JSON.parse(text || 'null')
  } catch {
    return null
  }
  if (!Array.isArray(entries)) return null
  const changes = entries.flatMap((entry: unknown): GstRateChange[] => {
    if (typeof entry !== 'object' || entry === null) return []
    const { from, rateBps, exempt, notification }: Record<string, unknown> = { ...entry }
    if (typeof from !== 'string' || !/^\d{4}-\d\d-\d\d$/.test(from)) return []
    if (typeof exempt !== 'boolean' || typeof rateBps !== 'number') return []
    // In basis points: 1800 is 18%, and 10,000 is the limit of 100%.
    if (!Number.isInteger(rateBps) || rateBps < 0 || rateBps > 10_000) return []
    const told = typeof notification === 'string' ? notification : null
    return [{ from, rateBps, exempt, notification: told }]
  })
  // An empty list is never returned; callers get null instead.
  return changes.length > 0 ? changes : null
}

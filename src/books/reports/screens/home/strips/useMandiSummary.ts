import { mandiSummary } from '#/desks/mandi/client'
import type { MandiSummary } from '#/desks/mandi/types/bills'
import { type Snapshot, useSnapshot } from '#/books/reports/parts/useSnapshot'

const SOON_MS = 300

/** The commission agent's day. The strip and the list of what needs attention share one kept copy. */
export const useMandiSummary = (
  enabled: boolean,
  online: boolean,
  delayMs = SOON_MS,
): Snapshot<MandiSummary> =>
  useSnapshot(enabled ? 'card|mandi|summary' : null, mandiSummary, {
    online: online && enabled,
    delayMs,
  })

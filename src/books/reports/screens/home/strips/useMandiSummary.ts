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
    example: {
      arrivalsToday: { lots: 0, bags: 0 },
      unbilled: { valuePaise: 0, sales: 0, buyers: 0, earlierSales: 0, oldestDay: null },
      pattisToPay: { duePaise: 0, count: 0 },
      lotsToSell: 0,
      lotsToSettle: 0,
    },
    delayMs,
  })

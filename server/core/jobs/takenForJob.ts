import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import type { AdvanceFor } from '../orders/advances'
import { isInState, takenForLines } from '../orders/takenFor'
import type { Job } from './jobs'

/** Of a service whose rate is not known yet (CGST Rule 50). */
const UNKNOWN_RATE_BPS = 1800

/** What money on a job is for, and the GST that is inside it. */
export function takenForJob(
  shop: Shop,
  { contactId, pricedLines }: Pick<Job, 'contactId' | 'pricedLines'>,
): AdvanceFor {
  if (pricedLines.length > 0) return takenForLines(shop, contactId, pricedLines)
  return {
    kind: 'SERVICES',
    gstRateBps: chargesGst(shop) ? UNKNOWN_RATE_BPS : 0,
    intraState: isInState(shop, contactId),
    reviewText: null,
  }
}

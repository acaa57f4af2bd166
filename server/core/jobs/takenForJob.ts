import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import type { Shop } from '../../frame/shop'
import { TAXED_REGISTRATIONS } from '../bills/price'
import { businessOf } from '../business'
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
  const { registrationType } = registrationOn(businessOf(shop), indiaDay(shop.madeAt()))
  const isTaxed = TAXED_REGISTRATIONS.includes(registrationType ?? '')
  return {
    kind: 'SERVICES',
    gstRateBps: isTaxed ? UNKNOWN_RATE_BPS : 0,
    intraState: isInState(shop, contactId),
    reviewText: null,
  }
}

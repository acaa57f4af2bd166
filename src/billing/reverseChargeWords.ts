import { trk } from '../i18n/tr'

/** A buyer without one pays no tax to the government. */
export const BUYER_NEEDS_GSTIN = trk(
  'Under reverse charge the customer needs a GSTIN. Add it to the customer, or take the reverse charge off.',
)

/** Whether a shop is shown expiry at all: a retail shop needs a reason, every other trade has one. */
export const offersExpiry = (
  trade: string | null | undefined,
  expiryFeatureOn: boolean,
  sections: readonly string[] | null | undefined,
  batchesOn: boolean,
  hasBatches: boolean,
): boolean =>
  expiryFeatureOn &&
  (trade !== 'retail' || Boolean(sections?.includes('agri')) || batchesOn || hasBatches)

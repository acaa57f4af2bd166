import { trk } from '#/i18n/tr'

/** Said before goods are taken back by somebody who may not give back their money. */
export const ASK_FOR_REFUND = trk(
  'Only the owner, or somebody who may give refunds, can pay the money back.',
)

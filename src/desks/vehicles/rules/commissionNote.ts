import { trk } from '#/i18n/tr'

/** Goes with the figures, so that nobody wonders why a mechanic reckons otherwise. */
export const COMMISSION_NOTE = trk(
  'Commission is worked out on sales before GST, less what came back.',
)

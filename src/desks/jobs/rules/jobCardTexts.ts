import { trk } from '#/i18n/tr'

/** What the customer signs for a device. */
export const DATA_WAIVER_TEXT = trk(
  'The customer agrees that data on this device may be lost during the repair, and that the shop is not responsible for it. Back it up first.',
)

/** Stands on the card in the place of the code, which is never printed. */
export const LOCK_CODE_PRINT_TEXT = trk('Lock code given to the shop (kept private)')

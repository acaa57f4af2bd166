import { trk } from '#/i18n/tr'

/** A longer scheme may count as a public deposit. */
export const SCHEME_MOST_MONTHS = 11

/** Above the list, for the shop. */
export const SCHEMES_NOTICE = trk(
  'Keep a scheme to 11 months, and its bonus as a discount on jewellery. Anything else may count as a public deposit: ask your CA first.',
)

/** At the foot of the passbook, for the member. */
export const PASSBOOK_NOTICE = trk(
  'The instalments are a deposit towards jewellery and carry no GST. GST is charged on the jewellery bill that they pay for.',
)

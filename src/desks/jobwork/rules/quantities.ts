import { milliOf } from '#/billing/typedFields'
import { trk } from '#/i18n/tr'

/** What is wrong with a quantity of which only so much is left, in English. */
const problemOf =
  (none: string, tooMuch: string) =>
  (left: string, typed: string): string | null => {
    const asked = milliOf(typed)
    if (asked === null) return none
    return asked > (milliOf(left) ?? 0) ? tooMuch : null
  }

export const dispatchTextProblem = problemOf(
  trk('Give the quantity sent as a number above zero, up to 3 decimals'),
  trk('More than is left to send on this order'),
)

const NO_QUANTITY = trk('Give the quantity as a number above zero, up to 3 decimals')

export const entryTextProblem = problemOf(
  NO_QUANTITY,
  trk('More than is still with the job worker'),
)

/** The same for goods that came in. */
export const givenBackProblem = problemOf(NO_QUANTITY, trk('More than is still with you'))

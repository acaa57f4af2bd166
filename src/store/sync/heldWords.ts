import { isMadeFrom } from '#/i18n/isMadeFrom'
import { trk } from '#/i18n/tr'

/** Reasons that lie outside the bill: nothing is wrong with the bill itself. */
export const PARTY_REFUSED = trk('Customer {0} could not sync: {1}')
export const ITEM_REFUSED = trk('Item {0} could not sync: {1}')
export const EARLIER_FIRST = trk(
  'Bill {0} has to reach your books first — open it to see why it is stuck. This bill keeps its number.',
)

/** Whether a bill is in error for another record's sake alone, whatever the language was then. */
export const isHeldByAnother = (syncError: string | null): boolean =>
  [PARTY_REFUSED, ITEM_REFUSED, EARLIER_FIRST].some((template) =>
    isMadeFrom(template, syncError ?? ''),
  )

import { LANGUAGES, tr, trk } from '#/i18n/tr'

/** Reasons that lie outside the bill: nothing is wrong with the bill itself. */
export const PARTY_REFUSED = trk('Customer {0} could not sync: {1}')
export const ITEM_REFUSED = trk('Item {0} could not sync: {1}')
export const EARLIER_FIRST = trk(
  'Bill {0} has to reach your books first — open it to see why it is stuck. This bill keeps its number.',
)

function isMadeFrom(template: string, text: string): boolean {
  let end = 0
  return template.split(/\{\d\}/).every((part) => {
    const start = text.indexOf(part, end)
    end = start + part.length
    return start >= 0
  })
}

/** Whether a bill is in error for another record's sake alone, whatever the language was then. */
export const isHeldByAnother = (syncError: string | null): boolean =>
  [PARTY_REFUSED, ITEM_REFUSED, EARLIER_FIRST].some((template) =>
    LANGUAGES.some(({ code }) => isMadeFrom(tr(template, code), syncError ?? '')),
  )

import { getLang, tr } from '#/i18n/tr'
import { dateTimeText } from '#/ui/dates'

/** For "As of {0}{1}": when the figures are from, and why there are no newer ones. */
export const asOfLabel = (asOf: number): string => dateTimeText(asOf, getLang(), { year: false })

export function asOfNote(online: boolean, refreshing: boolean): string {
  if (refreshing) return tr(' · refreshing')
  return online ? '' : tr(' · you are offline')
}

import { trk } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Translate } from './reportTable'

const WORDS: readonly string[] = [trk('No category'), trk('Supplier with no name'), trk('Draft')]

/** The server's words for what has no name. Names stay as they are: a customer may be called "Cash". */
export function rowLabel(label: string, tr: Translate): string {
  if (isWalkInParty({ name: label })) return tr('Walk-in customer')
  return WORDS.includes(label) ? tr(label) : label
}

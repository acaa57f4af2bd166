/*
 * Supplies changeText with translated phrases for lines and references, and with the short date
 * format.
 */
import { trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import type { ChangeWords } from './rules/changeText'

export const CHANGE_WORDS: ChangeWords = {
  line: (line, label) => trf('Line {0} · {1}', line, label),
  changed: (label) => trf('{0} changed', label),
  day: shortDate,
}

/*
 * Joins what a change is about, the wording of each changed field and any reason into a single
 * line, leaving out empty parts.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import { changeText, type ChangeWords } from '#/sell/issued/history/rules/changeText'
import type { ToldChange } from '../team/tellOwner'

const WORDS: ChangeWords = {
  line: (line, label) => `Line ${line} · ${label}`,
  changed: (label) => `${label} changed`,
  day: (day) => dayLabel(indiaDay(day)),
}

/** For an e-mail; the application says it in its own language. */
export const changesText = ({ about, changes, reason }: ToldChange): string =>
  [
    about,
    ...changes.map(({ field, from, to }) => changeText(field, from, to, WORDS)),
    reason && `Reason: ${reason}`,
  ]
    .filter(Boolean)
    .join(' · ')

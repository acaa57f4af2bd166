/*
 * Checks placeholders, then length, then days, and returns the first problem found, or null when
 * there is none.
 */
import { tr, trf } from '#/i18n/tr'
import type { ReminderRule } from '../client'
import { badPlaceholders } from './placeholders'

/** What keeps a rule from being saved. */
export function ruleProblem({ templateBody, offsetKind, offsetDays }: ReminderRule): string | null {
  const bad = badPlaceholders(templateBody)
  if (bad.length > 0) return trf('Not allowed: {0}', bad.join(' '))
  if (templateBody.trim().length < 10) return tr('At least 10 characters')
  // The day count is ignored for ON_DUE, as putReminderRules sends 0 for it.
  const isDay = offsetKind === 'ON_DUE' || (offsetDays >= 1 && offsetDays <= 180)
  return isDay ? null : tr('Days must be 1 to 180')
}

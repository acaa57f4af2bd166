import { otherWay } from '#/billing/gstQuestions'
import type { GstAnswerOption } from '#/billing/rateBook'
import type { DraftGst } from './gstOfDraft'

export interface SecondItem {
  name: string
  option: GstAnswerOption
}

/** The same goods sold the other way, packed or loose, for shops that sell both. */
export function secondItemOf(name: string, { question, answer }: DraftGst): SecondItem | null {
  const other = question && otherWay(question, answer?.variant)
  if (!other || !name.trim()) return null
  const bare = name.replace(/\s*(\((packed|loose)\)|,?\s+(packed|loose))\s*$/i, '').trim()
  return { name: `${bare} (${other.way})`, option: other.option }
}

import type { GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { answerName } from '../answerNames'
import { answer, type Asked, say } from '../Asked'

/** What is told at once: a sentence with the figure in it, for whoever may see that. */
export interface Figure {
  box: AccessBox
  tell: (asked: Asked) => GuideReply
}

export const figure = (box: AccessBox, tell: Figure['tell']): Figure => ({ box, tell })

const MOST_NAMED = 8

const named = ({ lang }: Asked, key: string, of?: string): string =>
  [answerName(lang, key), of].filter(Boolean).join(', ')

/** "Free rooms: 2", and under it which. */
export function listed(
  asked: Asked,
  key: string,
  rows: readonly string[],
  of?: string,
): GuideReply {
  const shown = rows.slice(0, MOST_NAMED)
  const more = rows.length > shown.length ? ['…'] : []
  return answer(asked, [`${named(asked, key, of)}: ${rows.length}`, ...shown, ...more].join('\n'))
}

/** What has a sum beside each name; "Today's rate: 2" would be read as one. */
export function priced(
  asked: Asked,
  key: string,
  rows: readonly string[],
  of?: string,
): GuideReply {
  const label = named(asked, key, of)
  if (rows.length === 0) return answer(asked, say(asked, 'nothingWritten', label))
  const more = rows.length > MOST_NAMED ? ['…'] : []
  return answer(asked, [`${label}:`, ...rows.slice(0, MOST_NAMED), ...more].join('\n'))
}

export const told = (asked: Asked, key: string, value: string | number, of?: string): GuideReply =>
  answer(asked, `${named(asked, key, of)}: ${value}`)

export const rupees = (paise: number): string => `₹${rupeeDigits(paise)}`

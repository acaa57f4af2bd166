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

const under = (title: string, rows: readonly string[]): string =>
  [title, ...rows.slice(0, MOST_NAMED), ...(rows.length > MOST_NAMED ? ['…'] : [])].join('\n')

/** "Free rooms: 2", and under it which. */
export function listed(
  asked: Asked,
  key: string,
  rows: readonly string[],
  of?: string,
): GuideReply {
  return answer(asked, under(`${named(asked, key, of)}: ${rows.length}`, rows))
}

/** What has a sum beside each name; "Today's rate: 2" would be read as one. */
export function priced(
  asked: Asked,
  key: string,
  rows: readonly string[],
  of?: string,
): GuideReply {
  const label = named(asked, key, of)
  return answer(
    asked,
    rows.length === 0 ? say(asked, 'nothingWritten', label) : under(`${label}:`, rows),
  )
}

export const told = (asked: Asked, key: string, value: string | number, of?: string): GuideReply =>
  answer(asked, `${named(asked, key, of)}: ${value}`)

/** "-₹500": behind the sign of the rupee a voice leaves out that it is a loss. */
export const rupees = (paise: number): string =>
  `${paise < 0 ? '-' : ''}₹${rupeeDigits(Math.abs(paise))}`

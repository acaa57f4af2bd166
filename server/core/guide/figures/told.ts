import type { GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { answerName } from '../answerNames'
import { answer, type Asked, say } from '../Asked'
import type { KnownItem, KnownParty } from '../names/shopNames'
import { openParty } from '../read/byName'
import { partyOf, theParty, whoIn } from '../read/party'
import { dayAheadIn, type Dealings, periodIn, shortDay, spanText } from './periods'
import { itemsIn } from './said'

/** What is told at once, for whoever may see it. */
export interface Figure {
  box: AccessBox
  /** @param key the name under which it is weighed */
  tell: (asked: Asked, key: string) => GuideReply
}

interface Details {
  /** Without one it is told how many rows there are. */
  value?: string | number
  rows?: readonly string[]
  /** Of whom, of what or of which days. */
  of?: string | undefined
  /** Each row has a sum: "Today's rate: 2" would be read as one. */
  areSums?: boolean
  /** Where it is called as another figure. */
  key?: string
}

/** The figure alone, or what there is, one by one; a reply where it asks first. */
export type Told = string | number | readonly string[] | Details | GuideReply

const isReply = (told: Told): told is GuideReply => typeof told === 'object' && 'kind' in told

const detailsOf = (told: Exclude<Told, GuideReply>): Details =>
  typeof told !== 'object' ? { value: told } : 'length' in told ? { rows: told } : told

const MOST_NAMED = 8

/** "Free rooms: 2", and under it which. */
export const figure = (box: AccessBox, tell: (asked: Asked) => Told): Figure => ({
  box,
  tell: (asked, own) => {
    const found = tell(asked)
    if (isReply(found)) return found
    const { value, rows = [], of, areSums = false, key = own } = detailsOf(found)
    const label = [answerName(asked.lang, key), of].filter(Boolean).join(', ')
    if (areSums && rows.length === 0) return answer(asked, say(asked, 'nothingWritten', label))
    const title = areSums ? `${label}:` : `${label}: ${value ?? rows.length}`
    const more = rows.length > MOST_NAMED ? ['…'] : []
    return answer(asked, [title, ...rows.slice(0, MOST_NAMED), ...more].join('\n'))
  },
})

const withOf = (told: Told, ...of: (string | undefined)[]): Told => {
  if (isReply(told)) return told
  const details = detailsOf(told)
  return { ...details, of: [details.of, ...of].filter(Boolean).join(', ') }
}

const over =
  (isOfParty: boolean) =>
  (
    box: AccessBox,
    tell: (asked: Asked, days: Dealings) => Told,
    usual: 'day' | 'month' = 'month',
  ): Figure =>
    figure(box, (asked) => {
      const days = periodIn(asked, usual)
      const party = isOfParty ? theParty(partyOf(asked.said, asked.names)) : null
      const found = tell(asked, { ...days, ...(party && { contactId: party.id }) })
      return withOf(found, party?.party.displayName, spanText(asked, days))
    })

/** Of the days that are asked of; of this month where none are, or of today alone. */
export const ofDays = over(false)
/** And of one party alone, where that is named. */
export const ofDealings = over(true)

/** Of a day that lies ahead. */
export const ofDay = (box: AccessBox, tell: (asked: Asked, day: string) => Told): Figure =>
  figure(box, (asked) => {
    const day = dayAheadIn(asked)
    return withOf(tell(asked, day), shortDay(asked, day))
  })

/** Of the one that is named; else it asks who is meant. */
export const ofParty = (box: AccessBox, tell: (asked: Asked, one: KnownParty) => Told): Figure =>
  figure(box, (asked) => {
    const who = whoIn(asked)
    const one = theParty(who)
    return one
      ? withOf(tell(asked, one), one.party.displayName)
      : answer(asked, openParty(asked, who) ?? say(asked, 'sayWho'))
  })

/** Of each item that is named; without any it asks which. */
export const ofItems = (
  box: AccessBox,
  tell: (asked: Asked, items: readonly KnownItem[]) => Told,
): Figure =>
  figure(box, (asked) => {
    const items = itemsIn(asked)
    return items.length > 0 ? tell(asked, items) : answer(asked, say(asked, 'sayWhat'))
  })

export const sums = (rows: readonly string[], of?: string): Details => ({ rows, of, areSums: true })

/** "-₹500": behind the sign of the rupee a voice leaves out that it is a loss. */
export const rupees = (paise: number): string =>
  `${paise < 0 ? '-' : ''}₹${rupeeDigits(Math.abs(paise))}`

import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { monthBefore } from '#/books/reports/rules/dayRange'
import type { Days } from '../../books/voucher'
import { monthOf } from '../../figures/periods'
import type { Asked } from '../Asked'
import { numberNear } from '../read/amounts'
import { monthIn, takeDays } from '../read/days'
import { heard } from '../read/heard'
import { saysAny } from '../words/said'
import { wordSet } from '../words/sound'
import { dayAhead } from '../words/typedDays'

const WEEK = wordSet('week hafte hafta athvadiyu athvadiye athvadiya athvadia weekly')
const YEAR = wordSet('year saal sal varas varse varsh varasnu season sizan sijan yearly')
const DAY_BEFORE = wordSet('parso parson parsu parmdivse परसों પરમદિવસે')
const isDayBefore = heard('param divse')
/** "Kal" alone lies ahead, and so does "kal thi". */
export const isNightOver = heard(`last night|yesterday|gaikale|gaikal|gai (kale|kal)|kal raat|
  (kal|kale).* (tha|the|hata|hatu|hato|hati)`)

const yearOf = (day: string): number => Number(day.slice(0, 4)) - (day.slice(5) < '04-01' ? 1 : 0)

/** "1 se 15 december", "12 tarikh", "pichle 7 din", "november aur december": the days that are named so. */
function named(asked: Asked): Days | null {
  const { said, today } = asked
  const months = said.words.flatMap((word) => monthIn(word) ?? [])
  const [first] = months
  const last = months.at(-1)
  const counted = said.words.flatMap(({ millis = 0, unit, isMoney }) =>
    millis >= 1000 && millis <= 31_000 && !unit && !isMoney ? millis / 1000 : [],
  )
  const two = (number: number) => String(number).padStart(2, '0')
  const monthAt = (month: number) => {
    const year = Number(today.slice(0, 4)) - (month > Number(today.slice(5, 7)) ? 1 : 0)
    return `${year}-${two(month)}`
  }
  const [from, to] = counted
  if (from !== undefined && to !== undefined && from < to) {
    const month = first === undefined ? today.slice(0, 7) : monthAt(first)
    return { from: `${month}-${two(from)}`, to: `${month}-${two(to)}` }
  }
  const day = dayBehind(asked)
  if (day) return { from: day, to: day }
  const count = numberNear(said, 'days') ?? 0
  if (count > 0) return { from: addDays(today, 1 - count / 1000) ?? today, to: today }
  if (first === undefined || last === undefined) return null
  return { from: `${monthAt(first)}-01`, to: monthOf(`${monthAt(last)}-01`).to }
}

/** Some days, and of one party alone where that is named. */
export type Dealings = Days & { contactId?: string | undefined }

/** The days that a figure is asked of, where any are named. */
export function daysNamed(asked: Asked): Days | null {
  const { said, today } = asked
  const isTwoAgo = saysAny(said, DAY_BEFORE) || isDayBefore(said)
  const daysAgo = isTwoAgo ? 2 : said.has('yesterday') ? 1 : 0
  const day = addDays(today, -daysAgo) ?? today
  if (daysAgo > 0 || said.has('today')) return { from: day, to: day }
  const isLast = said.has('last')
  if (saysAny(said, WEEK)) {
    const to = isLast ? (addDays(today, -7) ?? today) : today
    return { from: addDays(to, -6) ?? to, to }
  }
  const months = named(asked)
  if (months) return months
  if (saysAny(said, YEAR)) {
    const year = yearOf(today) - (isLast ? 1 : 0)
    return { from: `${year}-04-01`, to: isLast ? `${year + 1}-03-31` : today }
  }
  if (said.has('month')) return isLast ? monthBefore(today) : monthOf(today)
  return null
}

/** Without any today alone, or this month for what is told by months. */
export const periodIn = (asked: Asked, usual: 'day' | 'month' = 'day'): Days =>
  daysNamed(asked) ??
  (usual === 'month' ? monthOf(asked.today) : { from: asked.today, to: asked.today })

const ON = wordSet('ko ne on')

/** "25 ko kitni kursi khali hai" */
function onThe({ words }: Asked['said'], today: string): string | undefined {
  const date = words.find(
    ({ millis = 0, unit, isMoney }, at) =>
      !unit && !isMoney && millis % 1000 === 0 && millis > 0 && ON.has(words[at + 1]?.sound ?? ''),
  )
  return (date?.millis && dayAhead(today, date.millis / 1000, null)) || undefined
}

/** The first day that was said, as it comes after another one. */
const dayAfter = (said: Asked['said'], day: string): string | undefined =>
  onThe(said, day) ?? takeDays(said, day).days[0]

/** "12 tarikh", "5 december", "somvar": the last one that there was. */
const dayBehind = ({ said, today }: Asked): string | undefined =>
  [6, 30, 61, 364]
    .flatMap((back) => dayAfter(said, addDays(today, -back) ?? today) ?? [])
    .find((day) => day <= today)

/** The day that lies ahead: "kal" is tomorrow where something is still to come. */
export const dayAheadIn = ({ said, today }: Asked): string => dayAfter(said, today) ?? today

const LANGUAGES = { en: 'en-IN', hl: 'en-IN', hi: 'hi-IN', gu: 'gu-IN' } as const

/** "24 Dec" */
export const shortDay = ({ lang }: Pick<Asked, 'lang'>, day: string): string =>
  new Intl.DateTimeFormat(`${LANGUAGES[lang]}-u-nu-latn`, {
    day: 'numeric',
    month: 'short',
    timeZone: 'UTC',
  }).format(new Date(`${(day.length > 10 ? indiaDay(day) : day).slice(0, 10)}T00:00:00Z`))

/** "November", and with its year where there has been another one since. */
export const monthName = ({ lang, today }: Pick<Asked, 'lang' | 'today'>, day: string): string =>
  new Intl.DateTimeFormat(`${LANGUAGES[lang]}-u-nu-latn`, {
    month: 'long',
    ...(day.slice(0, 7) <= (addDays(today, -365) ?? today).slice(0, 7) && { year: 'numeric' }),
    timeZone: 'UTC',
  }).format(new Date(`${day}T00:00:00Z`))

export function spanText(asked: Asked, { from, to }: Days): string {
  return from === to ? shortDay(asked, from) : `${shortDay(asked, from)} – ${shortDay(asked, to)}`
}

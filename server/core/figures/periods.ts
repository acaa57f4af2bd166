import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { daysUpTo, monthBefore, monthOf } from '#/books/reports/rules/dayRange'
import { refuse } from '../../frame/refusal'
import type { Days } from '../books/voucher'

export { monthOf }

function dayAsked(text: string): string {
  if (isIsoDate(text)) return text
  return Number.isNaN(Date.parse(text))
    ? refuse(400, 'BAD_PERIOD', 'That is not a day.')
    : indiaDay(text)
}

/** The days that a request names, by themselves or by moments; without any it means this month. */
export function daysAsked(query: { from?: string; to?: string }, now: number): Days {
  const month = monthOf(indiaDay(now))
  return {
    from: query.from ? dayAsked(query.from) : month.from,
    to: query.to ? dayAsked(query.to) : month.to,
  }
}

/** As many days before a period. */
export function sameLengthBefore({ from, to }: Days): Days {
  const eve = addDays(from, -1) ?? from
  return daysUpTo(eve, (daysBetween(from, to) ?? 0) + 1)
}

/** What a period is compared with: a whole month with the month before, any other with as many days. */
export function periodBefore(days: Days): Days {
  const month = monthOf(days.from)
  const isMonth = month.from === days.from && month.to === days.to
  return isMonth ? monthBefore(days.from) : sameLengthBefore(days)
}

/** As much of the month before as there has been of this one: on the 31st all of it, however short it was. */
export function sameDaysBefore(today: string): Days {
  const { from, to } = monthBefore(today)
  const day = `${to.slice(0, 8)}${today.slice(8)}`
  return { from, to: day < to ? day : to }
}

import { z } from 'zod'
import { isIsoDate } from '#/billing/calendarDay'
import { gramsToMg } from '#/billing/jewelleryPrice'
import { percentToBps, typedPaise } from '#/billing/typedFields'
import { day } from './input'

/** What registers send as it was typed: the server reads it, and says what it cannot read. */
const typed = <Value>(read: (text: string) => Value | null, sentence: string) =>
  z.string().transform((sent, ctx): Value => {
    const value = read(sent.trim())
    if (value !== null) return value
    ctx.addIssue({ code: 'custom', message: sentence })
    return z.NEVER
  })

export const rupees = typed(typedPaise, 'Type the amount in rupees, like 1500 or 1500.50.')

export const rupeesAboveZero = typed(
  (text) => typedPaise(text) || null,
  'Type an amount above zero in rupees, like 1500 or 1500.50.',
)

export const grams = typed(gramsToMg, 'Type the weight in grams, like 10.250.')

export const percent = typed(percentToBps, 'Type a percent from 0 to 100, like 7.5.')

export const typedDay = typed(
  (text) => (isIsoDate(text) ? text : null),
  'Type the day as year-month-day, like 2026-11-20.',
)

/** Words that may be emptied: nothing typed is nothing kept. */
export const words = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .nullable()
    .transform((sent) => sent || null)

/** A day that may be taken away again: older phones send an empty text for that. */
export const emptiedDay = z
  .literal('')
  .transform(() => null)
  .or(day)
  .nullable()

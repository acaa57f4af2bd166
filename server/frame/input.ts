import { z } from 'zod'
import { MOST_PAISE } from '#/billing/mostPaise'
import { refuse } from './refusal'

/** Money as the application sends it: whole paise. */
export const paise = z.int().min(0).max(MOST_PAISE)
/** A rate in hundredths of a per cent. */
export const bps = z.int().min(0).max(10_000)
export const text = (longest = 500) => z.string().trim().min(1).max(longest)
/** Words that need not be there: nothing typed is nothing kept. */
export const someWords = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .nullish()
    .transform((typed) => typed || null)
export const day = z.iso.date()
/** The application sends days as moments, too. */
export const anyDay = z
  .string()
  .transform((sent) => sent.slice(0, 10))
  .pipe(day)
/** “2026-04”, as months travel. */
export const month = z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/, 'Type the month like 2026-04.')
/** A quantity travels as decimal text with at most three decimals; no shop has as much as ten digits say. */
export const quantity = z
  .string()
  .regex(/^\d+(\.\d{1,3})?$/, 'Type the quantity as a number, like 2 or 2.5.')
  .regex(/^\d{1,9}(\.|$)/, 'That quantity is too large.')

/** A number in an address, such as ?days=30. Nothing there can be reckoned with one that is out of reach. */
export function wholeNumber(sent: string | undefined, usual: number, most: number): number {
  const value = Math.trunc(Number(sent)) || usual
  if (Math.abs(value) <= most) return value
  return refuse(400, 'BAD_INPUT', `A number up to ${most} is needed here.`)
}

/** The fields that a loose shape names: what else rides along is not to be relied on. */
export type Named<Loose> = {
  [Field in keyof Loose as string extends Field ? never : Field]: Loose[Field]
}

/** Reads what was sent, or refuses with the first thing that is wrong with it. */
export function readInput<Shape extends z.ZodType>(shape: Shape, sent: unknown): z.output<Shape> {
  const read = shape.safeParse(sent, { reportInput: true })
  if (read.success) return read.data
  const fault = read.error.issues[0]!
  const field = fault.path.join('.')
  const missing = fault.code === 'invalid_type' && fault.input === undefined
  // A check of our own brings its whole sentence; what a library says of a field no shop can read.
  if (fault.message !== usualWords(fault)) return refuse(400, 'BAD_INPUT', fault.message, { field })
  const name = wordsOf(field)
  const sentence = missing ? `${name} is missing` : `${name} does not fit`
  return refuse(400, 'BAD_INPUT', sentence, { field, problem: fault.message })
}

function usualWords(fault: z.core.$ZodIssue): string | undefined {
  const { localeError } = z.config()
  const said = localeError?.(fault as z.core.$ZodRawIssue)
  return typeof said === 'string' ? said : said?.message
}

/** "lines.0.unitPricePaise" becomes "Unit price". */
function wordsOf(field: string): string {
  const last = field.split('.').findLast((part) => /\D/.test(part)) ?? 'what was sent'
  const words = last
    .replace(/(Paise|Bps|Ids?)$/, '')
    .replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`)
  return words.charAt(0).toUpperCase() + words.slice(1)
}

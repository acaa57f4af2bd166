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
/** A quantity travels as decimal text with at most three decimals; no shop has as much as ten digits say. */
export const quantity = z
  .string()
  .regex(/^\d+(\.\d{1,3})?$/, 'is not a quantity')
  .regex(/^\d{1,9}(\.|$)/, 'is too large')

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
  const sentence =
    // A check of our own brings its whole sentence.
    !field || fault.code === 'custom'
      ? fault.message
      : `${wordsOf(field)}${missing ? ' is missing' : `: ${fault.message}`}`
  return refuse(400, 'BAD_INPUT', sentence, { field })
}

/** "lines.0.quantity" becomes "Lines 1 quantity". */
function wordsOf(field: string): string {
  const words = field
    .replace(/\.(\d+)/g, (_, at) => ` ${Number(at) + 1}`)
    .replace(/\./g, ' ')
    .replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`)
  return words.charAt(0).toUpperCase() + words.slice(1)
}

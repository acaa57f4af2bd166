import { z } from 'zod'
import { refuse } from './refusal'

/** Money as the application sends it: whole paise. */
export const paise = z.int().min(0)
/** A rate in hundredths of a per cent. */
export const bps = z.int().min(0).max(10_000)
export const text = (longest = 500) => z.string().trim().min(1).max(longest)
export const day = z.iso.date()
/** A quantity travels as decimal text with at most three decimals. */
export const quantity = z.string().regex(/^\d{1,12}(\.\d{1,3})?$/, 'is not a quantity')

/** Reads what was sent, or refuses with the first thing that is wrong with it. */
export function readInput<Shape extends z.ZodType>(shape: Shape, sent: unknown): z.output<Shape> {
  const read = shape.safeParse(sent)
  if (read.success) return read.data
  const fault = read.error.issues[0]!
  const field = fault.path.join('.')
  return refuse(400, 'BAD_INPUT', field ? `${field}: ${fault.message}` : fault.message, { field })
}

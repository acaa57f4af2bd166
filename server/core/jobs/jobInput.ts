import { z } from 'zod'

/** Text that may be emptied. */
export const optionalText = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .transform((typed) => typed || null)
    .nullish()

export const upTo = (most: number) => z.int().min(0).max(most).nullish()

/** One of the codes that a table of the phone names. */
export const codesOf = <Code extends string>(table: readonly (readonly [Code, string])[]) =>
  z.enum(table.map(([code]) => code) as [Code, ...Code[]])

import { z } from 'zod'
import { text } from '../../frame/input'

export const ewayBill = z
  .string()
  .regex(/^\d{12}$/, 'An e-way bill number has 12 digits')
  .nullish()
  .transform((typed) => typed ?? null)

export const cancelInput = z.object({ reason: text(240).min(3, 'Say why, in a few words.') })

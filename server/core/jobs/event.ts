import { z } from 'zod'
import { day, paise, text } from '../../frame/input'
import type { JobPart } from './JobPart'
import { optionalText } from './jobInput'

const abovePaise = z.int().min(1)

export const eventInput = {
  venue: optionalText(200),
  guests: z.int().min(0).max(999_999_999).nullish(),
  eventSlot: z.enum(['MORNING', 'EVENING', 'FULL_DAY']).nullish(),
  eventDays: z.int().min(1).max(60).nullish(),
  rateBasis: z.enum(['PLATE', 'DAY', 'FIXED']).nullish(),
  ratePaise: paise.nullish(),
  balanceDueOn: day.nullish(),
  depositPaise: paise.nullish(),
  advancePlan: z
    .array(z.object({ dueOn: day, amountPaise: abovePaise, note: z.string().max(100).nullable() }))
    .max(12)
    .nullish(),
  vendorCosts: z
    .array(
      z.object({
        vendor: text(80),
        what: z.string().max(100).nullable(),
        amountPaise: abovePaise,
        paidPaise: paise,
      }),
    )
    .max(20)
    .nullish(),
}

export const eventPart: JobPart = {}

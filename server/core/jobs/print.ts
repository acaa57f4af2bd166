import { z } from 'zod'
import { day, paise } from '../../frame/input'
import type { JobPart } from './JobPart'

export const printInput = {
  printJob: z
    .object({
      sizeText: z.string().trim().max(40),
      paperGsm: z.int().min(10).max(2000).nullable(),
      paperKind: z.string().trim().max(40),
      colours: z.string().max(5),
      printQty: z.int().min(1).max(999_999_999).nullable(),
      plates: z.int().min(0).max(1000).nullable(),
      setupChargePaise: paise.nullable(),
      proofs: z
        .array(
          z.object({
            state: z.enum(['SENT', 'CHANGES', 'APPROVED']),
            on: day.nullable(),
            note: z.string().trim().max(120).nullable(),
          }),
        )
        .max(12),
    })
    .nullish(),
}

export const printPart: JobPart = {}

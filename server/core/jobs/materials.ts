import { z } from 'zod'
import { quantity } from '../../frame/input'
import type { JobPart } from './JobPart'

export const materialsInput = {
  materials: z
    .array(z.object({ productId: z.string(), quantity }))
    .max(100)
    .nullish(),
}

export const materialsPart: JobPart = {}

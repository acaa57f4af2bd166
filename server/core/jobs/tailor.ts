import { z } from 'zod'
import { day } from '../../frame/input'
import type { JobPart } from './JobPart'
import { upTo } from './jobInput'

export const tailorInput = {
  trialDate: day.nullish(),
  karigarPieces: z.int().min(1).max(10_000).nullish(),
  karigarRatePaise: upTo(1_00_000_00),
}

export const tailorPart: JobPart = {}

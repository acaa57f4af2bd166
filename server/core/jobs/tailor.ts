/*
 * Holds the tailoring fields of a job, refuses a job whose tailoring details do not fit, and works
 * out the karigar's pay.
 */
import { z } from 'zod'
import { tailorProblem } from '#/desks/jobs/kinds/rules/tailor'
import { day } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { JobPart } from './JobPart'
import { upTo } from './jobInput'

export const tailorInput = {
  trialDate: day.nullish(),
  karigarPieces: z.int().min(1).max(10_000).nullish(),
  karigarRatePaise: upTo(1_00_000_00),
}

export const tailorPart: JobPart = {
  check: (_shop, job) => {
    const problem = tailorProblem(job, job.dueDate ?? '')
    if (problem) refuse(422, 'TAILORING', problem)
  },
  // 12 pieces at 15000 paise make 180000. Without pieces or a rate the pay is null, not 0.
  told: (_shop, { karigarPieces, karigarRatePaise }) => ({
    karigarPayPaise:
      karigarPieces == null || karigarRatePaise == null ? null : karigarPieces * karigarRatePaise,
  }),
}

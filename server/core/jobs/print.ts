/*
 * Describes what may be written on a print job and works out what it costs. The costing takes the
 * job's materials at today's cost and sets them against the estimate without its GST. It is worked
 * out anew each time the job is told and is not stored. A job with materials gets a costing even
 * without print details.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import { day, paise } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { costsOf } from '../figures/costs'
import type { JobPart } from './JobPart'
import type { Job } from './jobs'
import { takenForJob } from './takenForJob'

/**
 * The colours may be empty, "4" or "4+1": one or two digits, and perhaps a plus with one or two
 * more.
 */
export const printInput = {
  printJob: z
    .object({
      sizeText: z.string().trim().max(40),
      paperGsm: z.int().min(10).max(2000).nullable(),
      paperKind: z.string().trim().max(40),
      colours: z.string().regex(/^(\d{1,2}(\+\d{1,2})?)?$/),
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

/** What is left of the price that was told, once its GST and the paper are paid. */
function costingOf(shop: Shop, job: Saved<Job>): JobOrder['printCosting'] {
  const { materials, printJob, estimatePaise: toldPaise = null } = job
  if (!materials?.length && !printJob) return null
  const costOf = costsOf(shop)
  const today = indiaDay(shop.madeAt())
  const costs = (materials ?? []).map(({ productId, quantity }) =>
    costOf(productId, today, qtyToMillis(quantity) ?? 0),
  )
  // A material whose cost is unknown adds 0 here, so the margin comes out higher than it is;
  // uncostedRows tells how many such rows there are.
  const materialsPaise = costs.reduce<number>((sum, cost) => sum + (cost ?? 0), 0)
  const copies = printJob?.printQty ?? null
  // At 18% this is 11800. An estimate of 118000 paise is then 100000 without GST, and with
  // materials of 30000 the margin is 70000.
  const taxedBps = 10_000 + takenForJob(shop, job).gstRateBps
  return {
    materialsPaise,
    toldPaise,
    marginPaise:
      toldPaise === null ? null : timesOver(toldPaise, 10_000, taxedBps) - materialsPaise,
    costPerCopyPaise: copies && materialsPaise > 0 ? timesOver(materialsPaise, 1, copies) : null,
    uncostedRows: costs.filter((cost) => cost === null).length,
  }
}

export const printPart: JobPart = {
  // The round of a proof is its place in the list, counted from 1, so the order of the proofs has
  // to be kept.
  told: (shop, job) => ({
    hasArtwork: Boolean(job.artworkName),
    printCosting: costingOf(shop, job),
    printJob: job.printJob && {
      ...job.printJob,
      proofs: job.printJob.proofs.map((proof, at) => ({ ...proof, round: at + 1 })),
    },
  }),
}

/*
 * Keeps the stock in step with the materials written on a job. The products sent are looked up in
 * the check; after the save, the job is compared with how it stood before, and the difference per
 * product is moved. For the screen, each material gets the name of its product.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { qtyToMillis } from '#/billing/units'
import { quantity } from '../../frame/input'
import { products } from '../items/items'
import { moveStock } from '../stock/stock'
import type { JobPart } from './JobPart'
import type { Job } from './jobs'

export const materialsInput = {
  materials: z
    .array(z.object({ productId: z.string(), quantity }))
    .max(100)
    .nullish(),
}

/**
 * Rows of the same product add up, and a quantity that cannot be read counts as 0. No job gives an
 * empty map, so a first save moves everything.
 */
function usedBy(job: Job | null): ReadonlyMap<string, number> {
  const used = new Map<string, number>()
  for (const { productId, quantity: text } of job?.materials ?? []) {
    used.set(productId, (used.get(productId) ?? 0) + (qtyToMillis(text) ?? 0))
  }
  return used
}

export const materialsPart: JobPart = {
  check: (shop, _job, { sent }) => {
    for (const { productId } of sent.materials ?? []) products(shop).get(productId)
  },

  /** What was taken for an earlier save stays taken: only the difference moves, on the day of the change. */
  saved: (shop, job, before) => {
    // Nobody had begun: all of it is still there.
    const isCalledOff = job.status === 'CANCELLED' && before?.status === 'RECEIVED'
    // A job cancelled after work began still counts its materials as used.
    const [now, then] = [usedBy(isCalledOff ? null : job), usedBy(before)]
    // Both sides are walked, so a product struck off the job goes back too.
    for (const productId of new Set([...now.keys(), ...then.keys()])) {
      // From 2000 to 5000 gives -3000, taken from stock; from 5000 to 2000 gives 3000, put back.
      const millis = (then.get(productId) ?? 0) - (now.get(productId) ?? 0)
      if (millis === 0) continue
      const move = { productId, millis, type: 'ADJUSTMENT', reason: 'USED_IN_JOB' } as const
      moveStock(shop, { ...move, movedOn: indiaDay(shop.madeAt()), notes: job.number }, job.id)
    }
  },

  told: (shop, { materials }) => ({
    materialsUsed: (materials ?? []).map(({ productId }) => ({
      productId,
      name: products(shop).find(productId)?.name ?? '',
    })),
  }),
}

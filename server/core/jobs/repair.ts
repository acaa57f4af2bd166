import { z } from 'zod'
import { repairWarrantyTill } from '#/desks/jobs/garage/rules/nextService'
import { indiaDay } from '#/billing/indiaDay'
import { seal, unseal } from '../../frame/sealed'
import type { Saved } from '../../frame/records'
import type { Job } from './jobs'
import type { JobPart } from './JobPart'
import { optionalText } from './jobInput'

/** What is sent of it, and not kept as it is sent. */
export const repairInput = {
  lockCode: optionalText(40),
  dataWaiver: z.boolean().nullish(),
}

export const repairPart: JobPart = {
  check: (shop, job, { sent: { lockCode, dataWaiver } }) => ({
    ...(lockCode !== undefined && {
      sealedLockCode: lockCode && seal(Buffer.from(lockCode, 'utf8')),
    }),
    ...(dataWaiver != null && {
      dataWaiverAt: dataWaiver ? (job.dataWaiverAt ?? new Date(shop.madeAt()).toISOString()) : null,
    }),
  }),

  told: (_shop, { sealedLockCode, dataWaiverAt = null, deliveredAt, warrantyDays }) => ({
    hasLockCode: Boolean(sealedLockCode),
    dataWaiverAt,
    repairWarrantyTill: repairWarrantyTill(deliveredAt && indiaDay(deliveredAt), warrantyDays),
  }),
}

/**
 * For the screen of one job alone: answers to a change are kept for good, and this must not be. Null for one that was
 * sealed by a server whose secret is gone: the job can be opened all the same.
 */
export function lockCodeOf({ sealedLockCode }: Saved<Job>): string | null {
  if (!sealedLockCode) return null
  try {
    return unseal(sealedLockCode).toString('utf8')
  } catch {
    return null
  }
}

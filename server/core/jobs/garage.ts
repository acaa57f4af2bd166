/*
 * Checks the vehicle, insurance, warranty and next-service fields of a job, and works out what is
 * told about its estimates. garageInput limits each field by itself; garagePart.check then applies
 * the rules that need the shop, the job as it was or its bill, and refuses at the first that
 * fails. garagePart.told reads the job's quotations and sets them beside the bill through
 * comparedWith.
 */
import { z } from 'zod'
import { JOB_FUEL_LEVELS } from '#/auth/setup/rules/setupFacts'
import { cleanDamageMarks } from '#/desks/jobs/garage/rules/damage'
import {
  customerShareOf,
  estimateAnswer,
  JOB_CLAIM_TYPES,
  JOB_PICKUP_DROP,
} from '#/desks/jobs/garage/rules/jobCodes'
import { nextServiceGapProblem, repairTermsProblem } from '#/desks/jobs/garage/rules/repairTerms'
import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import { paise } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { tellPaidBefore } from '../purchases/paidBefore'
import { quotations, standing } from '../quotations/quotations'
import { insuredPaise, isGarage } from './insurerShare'
import type { JobPart } from './JobPart'
import { codesOf, optionalText, upTo } from './jobInput'
import type { Job } from './jobs'

/**
 * Each field may be missing or null. A text of blanks alone is trimmed to nothing and becomes
 * null, so emptying a field clears it.
 */
export const garageInput = {
  kmReading: upTo(9_999_999),
  fuelLevel: codesOf(JOB_FUEL_LEVELS).nullish(),
  vehicleMake: optionalText(40),
  vehicleYear: z.int().min(1950).max(2100).nullish(),
  insurerName: optionalText(100),
  insuranceClaimNo: optionalText(40),
  policyNo: optionalText(40),
  surveyorName: optionalText(80),
  claimType: codesOf(JOB_CLAIM_TYPES).nullish(),
  insurerSharePaise: paise.nullish(),
  pickupDrop: codesOf(JOB_PICKUP_DROP).nullish(),
  pickupAddress: optionalText(200),
  // What is too much is refused with a sentence of its own.
  warrantyDays: z.number().nullish(),
  warrantyKm: z.number().nullish(),
  nextAfterKm: z.number().nullish(),
  nextAfterMonths: z.number().nullish(),
  damageMarks: z
    .array(z.object({ area: z.string(), kind: z.string(), note: z.string().optional() }))
    .nullish(),
}

/** What the customer was told for the job, or else offered on paper, beside what the bill came to. */
function comparedWith(
  { estimatePaise }: Saved<Job>,
  estimates: NonNullable<JobOrder['estimates']>,
  billPaise: number | null,
): JobOrder['estimateVsBill'] {
  // The last in the list that still stands; a cancelled or declined paper offers nothing.
  const offered = estimates.findLast(
    ({ status }) => status !== 'CANCELLED' && status !== 'DECLINED',
  )
  // A told estimate goes before a paper one, even when it is 0. Told 500000 paise and billed
  // 540000, the difference is 40000: above zero, the bill came to more than was said.
  const told = estimatePaise ?? offered?.totalPaise
  return told === undefined || billPaise === null
    ? null
    : { estimatePaise: told, billPaise, differencePaise: billPaise - told }
}

export const garagePart: JobPart = {
  check: (shop, job, { sent, before }) => {
    const { industryType } = businessOf(shop)
    const terms = repairTermsProblem(industryType, sent)
    if (terms) refuse(422, 'REPAIR_TERMS', terms)
    // Only filled values are refused: null, or a share of 0, passes in any trade.
    if ((sent.claimType || sent.insurerSharePaise) && !isGarage(shop)) {
      refuse(422, 'NO_CLAIMS', 'Only a garage takes jobs that an insurer pays for.')
    }
    const gap = nextServiceGapProblem(sent.nextAfterKm, sent.nextAfterMonths)
    if (gap) refuse(422, 'NEXT_SERVICE', gap)
    // The marks are judged on the job, not on what was sent, and the cleaned list is what goes
    // back to the caller.
    const { value: damageMarks, problem } = cleanDamageMarks(job.damageMarks)
    if (problem) refuse(422, 'DAMAGE_MARKS', problem)
    const bill = before?.invoiceId ? bills(shop.whole).find(before.invoiceId) : null
    // Compared through insuredPaise, so the claim type counts as well as the sum: a share of
    // 300000 that stops being CASHLESS falls to 0, though the share itself was not touched.
    if (before && bill && insuredPaise(before) !== insuredPaise(job)) {
      tellPaidBefore(shop, bill.contactId)
    }
    const claimNo = before?.insuranceClaimNo
    // Writing the first number corrects nothing; changing or removing a number does. The replaced
    // one joins the end of oldClaimNos, so earlier numbers are kept in order.
    const isCorrected = Boolean(claimNo) && claimNo !== job.insuranceClaimNo
    return {
      damageMarks,
      ...(claimNo && isCorrected && { oldClaimNos: [...(job.oldClaimNos ?? []), claimNo] }),
    }
  },

  told: (shop, job, { billedPaise }) => {
    if (!isGarage(shop)) return {}
    const { approvals = [] } = job
    // The status is read after standing, and both isOffered and comparedWith judge by it.
    const estimates = quotations(shop)
      .list({ where: { jobOrderId: job.id } })
      .map((quotation) => standing(shop, quotation))
      .map(({ id, estimateNumber, totalPaise, status }) => ({
        id,
        estimateNumber,
        totalPaise,
        status,
      }))
    // isOffered passes over the same two statuses as comparedWith, so a change to one belongs in
    // the other. Without a billed sum, the comparison and the customer's share are null and not 0.
    return {
      approvals,
      estimates,
      isOffered: estimates.some(({ status }) => status !== 'DECLINED' && status !== 'CANCELLED'),
      estimateAnswer: estimateAnswer(approvals),
      estimateVsBill: comparedWith(job, estimates, billedPaise),
      customerSharePaise:
        billedPaise === null ? null : customerShareOf(billedPaise, insuredPaise(job)),
    }
  },
}

/*
 * Pays a karigar for the labour of a job: the amount is held against what is due, booked through
 * payOut as an expense, and then noted on the job. The expense has to come first, because the
 * job's entry keeps its id.
 */
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type PaidOut, payOut } from '../expenses/payOut'
import { contacts } from '../parties/parties'
import { GST_BPS, type KarigarJob, karigarJobs, labourDueOn, leftToPay } from './karigarJobs'

interface Paid extends Pick<PaidOut, 'mode' | 'bankAccountId' | 'kept'> {
  /** All of it, or a part. */
  amountPaise: number
  /** Today, if left out. */
  day?: string
}

/** Labour of a job that is due by now, as the expense that it is; a registered karigar's has GST to claim. */
export function payLabour(
  shop: Shop,
  job: Saved<KarigarJob>,
  { amountPaise, day = indiaDay(shop.madeAt()), ...paid }: Paid,
): Saved<KarigarJob> {
  const { duePaise } = labourDueOn(shop, job)
  if (amountPaise > duePaise) {
    refuse(
      409,
      'OTHER_LABOUR_DUE',
      `By now ${formatPaise(duePaise)} of labour is due on job ${job.number}. Look at it again.`,
    )
  }
  const { displayName: partyName, gstin: vendorGstin } = contacts(shop.whole).get(job.contactId)
  // The amount is split in proportion: paying half of duePaise settles half of the labour that is
  // left.
  const labourPaise = timesOver(leftToPay(shop, job), amountPaise, duePaise)
  const gstRateBps = GST_BPS[job.gstKind]
  // GST details go along only if the contact has a GSTIN and the job's rate is above 0; otherwise
  // the spread adds no gst key.
  const { id: expenseId } = payOut(shop, {
    category: 'Karigar labour',
    partyName,
    amountPaise,
    ...paid,
    day,
    notes: `${job.number} · ${job.title}`,
    ...(vendorGstin &&
      gstRateBps > 0 && { gst: { taxablePaise: labourPaise, gstRateBps, vendorGstin } }),
  })
  return karigarJobs(shop).change(job.id, {
    paid: [...(job.paid ?? []), { expenseId, labourPaise, totalPaise: amountPaise }],
  })
}

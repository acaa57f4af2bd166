import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { kindWord } from '#/desks/recharge/rules/job'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { deskSlip } from '../papers/deskSlip'
import { jobs } from './jobs'

/** What the customer takes along as proof. The commission is none of his business. */
export function rechargeSlip(shop: Shop, id: string): Response {
  const job = jobs(shop).get(id)
  return deskSlip(shop, job.status === 'CANCELLED' ? 'Cancelled job' : 'Job slip', [
    ['Number', job.number],
    ['Date', dayDigits(job.onDate)],
    ['Customer', job.customerName],
    ['Job', kindWord(job.kind)],
    ['Operator or service', job.provider],
    ['Mobile, card or consumer number', job.target],
    ["Provider's reference", job.refNo],
    ['Amount', job.facePaise > 0 ? formatPaise(job.facePaise) : null],
    [
      chargesGst(shop) ? 'Service fee, GST included' : 'Service fee',
      job.feePaise > 0 ? formatPaise(job.feePaise) : null,
    ],
    ['Total paid', formatPaise(job.facePaise + job.feePaise)],
    ['Paid', job.payMode === 'CASH' ? 'Cash' : 'Online'],
  ])
}

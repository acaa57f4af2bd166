/*
 * Turns a stored job into pairs of label and value for the shared desk slip, with labels in the
 * paper's language. It only reads, so a slip printed again shows the job as it is now.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { kindWord } from '#/desks/recharge/rules/job'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { deskSlip } from '../papers/deskSlip'
import { jobs } from './jobs'

/** What the customer takes along as proof. The commission is none of his business. */
export function rechargeSlip(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const job = jobs(shop).get(id)
  // Only the title tells that a job was cancelled; the amounts below stay as they were.
  const title = job.status === 'CANCELLED' ? tr('Cancelled job') : tr('Job slip')
  // A zero amount is passed as null, but the total is always given: 19900 and a fee of 1000 make
  // 20900 paise.
  return deskSlip(shop, title, [
    [tr('Number'), job.number],
    [tr('Date'), dayDigits(job.onDate)],
    [tr('Customer'), job.customerName],
    [tr('Job'), tr(kindWord(job.kind))],
    [tr('Operator or service'), job.provider],
    [tr('Mobile, card or consumer number'), job.target],
    [tr("Provider's reference"), job.refNo],
    [tr('Amount'), job.facePaise > 0 ? formatPaise(job.facePaise) : null],
    [
      chargesGst(shop) ? tr('Service fee, GST included') : tr('Service fee'),
      job.feePaise > 0 ? formatPaise(job.feePaise) : null,
    ],
    [tr('Total paid'), formatPaise(job.facePaise + job.feePaise)],
    [tr('How it was paid'), job.payMode === 'CASH' ? tr('Cash') : tr('Online')],
  ])
}

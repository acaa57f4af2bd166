import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { DATA_WAIVER_TEXT, LOCK_CODE_PRINT_TEXT } from '#/desks/jobs/rules/jobCardTexts'
import { wordsOf } from '#/desks/jobs/rules/jobWords'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { deskSlip } from '../papers/deskSlip'
import type { Row } from '../papers/rowsHtml'
import type { Job } from './jobs'
import { sentJob } from './sentJob'

const money = (paise: number | null | undefined): string | null =>
  paise ? formatPaise(paise) : null

function cardRows(shop: Shop, job: Saved<Job>): Row[] {
  const { estimatePaise, advancePaise, linesTotalPaise, lines, ...told } = sentJob(shop, job)
  return [
    ['Promised day', job.dueDate && dayDigits(job.dueDate)],
    ['Km reading', job.kmReading?.toString()],
    ['Insurer', [told.insurerName, told.insuranceClaimNo].filter(Boolean).join(', ')],
    ...Object.entries(job.measurements ?? {}),
    ...lines.map(({ sourceName, quantity, unit, lineTotalPaise }): Row => [
      `${sourceName} × ${[quantity, unit].filter(Boolean).join(' ')}`,
      formatPaise(lineTotalPaise),
    ]),
    ['Parts and labour', money(linesTotalPaise)],
    ['Estimate told to the customer', money(estimatePaise)],
    ['Advance paid', money(advancePaise)],
    ['Note', job.notes],
  ]
}

const notesOf = ({ sealedLockCode, dataWaiverAt }: Job): string[] => [
  ...(sealedLockCode ? [LOCK_CODE_PRINT_TEXT] : []),
  ...(dataWaiverAt ? [DATA_WAIVER_TEXT] : []),
]

/** The card that goes with the work, or the challan for whoever carries the thing to it and back. */
export function jobPaper(shop: Shop, job: Saved<Job>, kind: 'card' | 'challan'): Response {
  const { industryType } = businessOf(shop)
  const words = wordsOf(industryType ?? null, job.kind)
  const { customerName, customerPhone } = sentJob(shop, job)
  const rows: readonly Row[] = [
    ['Job no.', job.number],
    ['Date', dayDigits(indiaDay(job.createdAt))],
    ['Customer', [customerName, customerPhone].filter(Boolean).join(', ')],
    [words.item, job.itemName],
    [words.serial, job.serialNo],
    [words.problem, job.problem],
    [words.accessories, job.accessories],
    [words.technician, job.technician],
    ...(kind === 'card' ? cardRows(shop, job) : []),
  ]
  return kind === 'card'
    ? deskSlip(shop, 'Job card', rows, { notes: notesOf(job), isSigned: true })
    : deskSlip(shop, 'Delivery challan', rows, {
        notes: ['For repair or job work. Not for sale.'],
        isSigned: true,
      })
}

import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { damageMarkText } from '#/desks/jobs/garage/rules/damage'
import { labourWarrantyText } from '#/desks/jobs/garage/rules/labourExtras'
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

/** What whoever does the work must know of it. */
function workRows({ trialDate, venue, guests, printJob, measurements }: Job): Row[] {
  return [
    ['Trial', trialDate && dayDigits(trialDate)],
    ...Object.entries(measurements ?? {}),
    ['Venue', venue],
    ['Guests', guests?.toString()],
    ['Size', printJob?.sizeText],
    [
      'Paper',
      [printJob?.paperKind, printJob?.paperGsm && `${printJob.paperGsm} GSM`]
        .filter(Boolean)
        .join(', '),
    ],
    ['Colours', printJob?.colours],
    ['Copies', printJob?.printQty?.toString()],
    ['Plates', printJob?.plates?.toString()],
  ]
}

function cardRows(shop: Shop, job: Saved<Job>): Row[] {
  const { estimatePaise, advancePaise, linesTotalPaise, lines, ...told } = sentJob(shop, job)
  const till = told.repairWarrantyTill
  return [
    ['Promised day', job.dueDate && dayDigits(job.dueDate)],
    ['Km reading', job.kmReading?.toString()],
    ['Insurer', [told.insurerName, told.insuranceClaimNo].filter(Boolean).join(', ')],
    // The customer signs for it: nobody can say later that the garage did it.
    ['Damage it came with', job.damageMarks?.map(damageMarkText).join('; ')],
    ...workRows(job),
    ...lines.map(({ sourceName, quantity, unit, lineTotalPaise }): Row => [
      `${sourceName} × ${[quantity, unit].filter(Boolean).join(' ')}`,
      formatPaise(lineTotalPaise),
    ]),
    ['Parts and labour', money(linesTotalPaise)],
    ['Estimate told to the customer', money(estimatePaise)],
    ['Advance paid', money(advancePaise)],
    ['Warranty', labourWarrantyText(job.warrantyDays, job.warrantyKm, till && dayDigits(till))],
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

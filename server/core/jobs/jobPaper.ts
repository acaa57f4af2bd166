import { dayDigits } from '#/billing/dayDigits'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { JOB_CLAIM_TYPES, JOB_PICKUP_DROP } from '#/desks/jobs/garage/rules/jobCodes'
import { JOB_FUEL_LEVELS } from '#/auth/setup/rules/setupFacts'
import { damageMarkText } from '#/desks/jobs/garage/rules/damage'
import { labourWarrantyText, nextServiceText } from '#/desks/jobs/garage/rules/labourExtras'
import { EVENT_BASES, EVENT_SLOTS } from '#/desks/jobs/kinds/rules/event'
import { DATA_WAIVER_TEXT, LOCK_CODE_PRINT_TEXT } from '#/desks/jobs/rules/jobCardTexts'
import { wordsOf } from '#/desks/jobs/rules/jobWords'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { deskSlip } from '../papers/deskSlip'
import type { Row } from '../papers/rowsHtml'
import type { Job } from './jobs'
import { sentJob } from './sentJob'

const money = (paise: number | null | undefined): string | null =>
  paise ? formatPaise(paise) : null

const labelOf = (table: readonly (readonly [string, string])[], code: string | null | undefined) =>
  table.find(([one]) => one === code)?.[1]

/** What was agreed for an event: the customer signs for it. */
function eventRows(job: Job): Row[] {
  const { dueDate, eventDays, rateBasis, ratePaise, balanceDueOn, depositPaise, advancePlan } = job
  const lastDay = dueDate && eventDays ? addDays(dueDate, eventDays - 1) : null
  const rate = money(ratePaise)
  const deposit = money(depositPaise)
  return [
    ['Venue', job.venue],
    ['Days', lastDay && lastDay !== dueDate ? `${eventDays}, until ${dayDigits(lastDay)}` : null],
    ['Slot', labelOf(EVENT_SLOTS, job.eventSlot)],
    ['Guests', job.guests?.toString()],
    ['Rate', rate && [labelOf(EVENT_BASES, rateBasis), rate].filter(Boolean).join(': ')],
    ...(advancePlan ?? []).map(({ dueOn, amountPaise, note }): Row => [
      ['Instalment', dayDigits(dueOn), note].filter(Boolean).join(' · '),
      formatPaise(amountPaise),
    ]),
    ['Balance due by', balanceDueOn && dayDigits(balanceDueOn)],
    ['Security deposit', deposit && `${deposit}, refundable, not part of the bill`],
  ]
}

/** What whoever does the work must know of it. */
function workRows({ trialDate, printJob, measurements }: Job): Row[] {
  return [
    ['Trial', trialDate && dayDigits(trialDate)],
    ...Object.entries(measurements ?? {}),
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
    // It comes on top of what was told for the copies.
    ['Plates and setup charge', money(printJob?.setupChargePaise)],
  ]
}

const carried = ({ pickupDrop, pickupAddress }: Job): Row => [
  'Pick-up and drop',
  [labelOf(JOB_PICKUP_DROP, pickupDrop), pickupAddress].filter(Boolean).join(', '),
]

function cardRows(shop: Shop, job: Saved<Job>): Row[] {
  const { estimatePaise, advancePaise, linesTotalPaise, lines, ...told } = sentJob(shop, job)
  const till = told.repairWarrantyTill
  return [
    ['Promised day', job.dueDate && dayDigits(job.dueDate)],
    ['Km reading', job.kmReading?.toString()],
    ['Fuel', labelOf(JOB_FUEL_LEVELS, job.fuelLevel)],
    ['Make', [job.vehicleMake, job.vehicleYear].filter(Boolean).join(', ')],
    ['Insurer', [told.insurerName, told.insuranceClaimNo].filter(Boolean).join(', ')],
    ['Policy no.', job.policyNo],
    ['Surveyor', job.surveyorName],
    ['Claim type', labelOf(JOB_CLAIM_TYPES, job.claimType)],
    ['Insurer pays', money(job.insurerSharePaise)],
    // The customer signs for it: nobody can say later that the garage did it.
    ['Damage it came with', job.damageMarks?.map(damageMarkText).join('; ')],
    ...(job.kind === 'EVENT' ? eventRows(job) : workRows(job)),
    ...lines.map(({ sourceName, description, quantity, unit, lineTotalPaise }): Row => [
      `${[...new Set([sourceName, description])].filter(Boolean).join(', ')} × ${[quantity, unit].filter(Boolean).join(' ')}`,
      formatPaise(lineTotalPaise),
    ]),
    ['Parts and labour', money(linesTotalPaise)],
    ['Estimate told to the customer', money(estimatePaise)],
    ['Advance paid', money(advancePaise)],
    ['Warranty', labourWarrantyText(job.warrantyDays, job.warrantyKm, till && dayDigits(till))],
    ['Next service', nextServiceText(job.nextAfterKm, job.nextAfterMonths)],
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
    // Whoever drives the thing has nothing else to tell where to.
    carried(job),
    ...(kind === 'card' ? cardRows(shop, job) : []),
  ]
  return kind === 'card'
    ? deskSlip(shop, 'Job card', rows, { notes: notesOf(job), isSigned: true })
    : deskSlip(shop, 'Delivery challan', rows, {
        notes: ['For repair or job work. Not for sale.'],
        isSigned: true,
      })
}

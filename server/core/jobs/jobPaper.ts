/*
 * Builds the slip that is printed for a job, either its card or a delivery challan, in the
 * language given. jobPaper puts together the rows that both papers share and adds those of
 * cardRows for the card alone; cardRows in turn takes eventRows for an event and workRows for any
 * other job. Small helpers turn sums, codes and days into text. A single field that is not filled
 * in still has its row, with an empty value, and the whole list is handed to deskSlip.
 */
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
import type { PaperLanguage } from '#/i18n/languageOf'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { deskSlip } from '../papers/deskSlip'
import type { Row } from '../papers/rowsHtml'
import type { Job } from './jobs'
import { sentJob } from './sentJob'

/**
 * Zero counts as not filled in, so a charge of 0 gives null. Instalments and job lines go to
 * formatPaise directly, and there a zero is written out.
 */
const money = (paise: number | null | undefined): string | null =>
  paise ? formatPaise(paise) : null

/**
 * The table holds pairs of code and label. A missing code, or one that the table does not have,
 * ends as an empty label and does not fail the whole paper.
 */
const labelOf = (
  table: readonly (readonly [string, string])[],
  code: string | null | undefined,
  { tr }: PaperLanguage,
) => tr(table.find(([one]) => one === code)?.[1] ?? '')

/** What was agreed for an event: the customer signs for it. */
function eventRows(job: Job, language: PaperLanguage): Row[] {
  const { tr, trf } = language
  const { dueDate, eventDays, rateBasis, ratePaise, balanceDueOn, depositPaise, advancePlan } = job
  // The first day counts: 3 days from the 10th end on the 12th, which is why one is taken off. A
  // single day ends where it begins, and the row for the days then stays empty, as it does without
  // a date or a number of days.
  const lastDay = dueDate && eventDays ? addDays(dueDate, eventDays - 1) : null
  // The basis is printed only beside a sum; a rate without a basis stands alone, with no colon
  // before it.
  const rate = money(ratePaise)
  const deposit = money(depositPaise)
  // Each instalment has a row of its own, in the order of the plan, with its day and note in the
  // label so that several can be told apart.
  return [
    [tr('Venue'), job.venue],
    [
      tr('Days'),
      lastDay && lastDay !== dueDate
        ? trf('{0}, until {1}', eventDays ?? 1, dayDigits(lastDay))
        : null,
    ],
    [tr('Slot'), labelOf(EVENT_SLOTS, job.eventSlot, language)],
    [tr('Guests'), job.guests?.toString()],
    [
      tr('Rate'),
      rate && [labelOf(EVENT_BASES, rateBasis, language), rate].filter(Boolean).join(': '),
    ],
    ...(advancePlan ?? []).map(({ dueOn, amountPaise, note }): Row => [
      [tr('Instalment'), dayDigits(dueOn), note].filter(Boolean).join(' · '),
      formatPaise(amountPaise),
    ]),
    [tr('Balance due by'), balanceDueOn && dayDigits(balanceDueOn)],
    [tr('Security deposit'), deposit && trf('{0}, refundable, not part of the bill', deposit)],
  ]
}

/** What whoever does the work must know of it. */
function workRows({ trialDate, printJob, measurements }: Job, { tr }: PaperLanguage): Row[] {
  // Every job that is no event comes through here, so a job without print details or measurements
  // must pass: the print fields are read with optional chaining, and missing measurements add no
  // rows. Paper kind and weight share a row, such as "Art, 130 GSM", and either may be missing.
  return [
    [tr('Trial on'), trialDate && dayDigits(trialDate)],
    ...Object.entries(measurements ?? {}).map(([label, value]): Row => [tr(label), value]),
    [tr('Size'), printJob?.sizeText],
    [
      tr('Paper'),
      [printJob?.paperKind, printJob?.paperGsm && `${printJob.paperGsm} GSM`]
        .filter(Boolean)
        .join(', '),
    ],
    [tr('Colours'), printJob?.colours],
    [tr('Quantity (copies)'), printJob?.printQty?.toString()],
    [tr('Plates'), printJob?.plates?.toString()],
    // It comes on top of what was told for the copies.
    [tr('Plates and setup charge'), money(printJob?.setupChargePaise)],
  ]
}

/**
 * The address is kept even where no pick-up code is chosen, and the other way round.
 */
const carried = ({ pickupDrop, pickupAddress }: Job, language: PaperLanguage): Row => [
  language.tr('Pick-up and drop'),
  [labelOf(JOB_PICKUP_DROP, pickupDrop, language), pickupAddress].filter(Boolean).join(', '),
]

function cardRows(shop: Shop, job: Saved<Job>, language: PaperLanguage): Row[] {
  const { tr } = language
  // The sums, the lines, the insurer's name and the claim number come from sentJob; the other rows
  // read the job itself. When a row is added, choose its source on purpose.
  const { estimatePaise, advancePaise, linesTotalPaise, lines, ...told } = sentJob(shop, job)
  const till = told.repairWarrantyTill
  // A line whose source name and description are the same names it once: "Oil filter" twice with 2
  // pcs becomes "Oil filter × 2 pcs". The insurer's sum is printed with any claim type, while
  // insuredPaise counts it for CASHLESS alone.
  return [
    [tr('Promised date'), job.dueDate && dayDigits(job.dueDate)],
    [tr('Km reading'), job.kmReading?.toString()],
    [tr('Fuel'), labelOf(JOB_FUEL_LEVELS, job.fuelLevel, language)],
    [tr('Make'), [job.vehicleMake, job.vehicleYear].filter(Boolean).join(', ')],
    [tr('Insurer'), [told.insurerName, told.insuranceClaimNo].filter(Boolean).join(', ')],
    [tr('Policy no.'), job.policyNo],
    [tr('Surveyor'), job.surveyorName],
    [tr('Claim type'), labelOf(JOB_CLAIM_TYPES, job.claimType, language)],
    [tr('Insurer pays'), money(job.insurerSharePaise)],
    // The customer signs for it: nobody can say later that the garage did it.
    [
      tr('Damage it came with'),
      job.damageMarks?.map((mark) => damageMarkText(mark, language)).join('; '),
    ],
    ...(job.kind === 'EVENT' ? eventRows(job, language) : workRows(job, language)),
    ...lines.map(({ sourceName, description, quantity, unit, lineTotalPaise }): Row => [
      `${[...new Set([sourceName, description])].filter(Boolean).join(', ')} × ${[quantity, unit].filter(Boolean).join(' ')}`,
      formatPaise(lineTotalPaise),
    ]),
    [tr('Parts and labour'), money(linesTotalPaise)],
    [tr('Estimate told to the customer'), money(estimatePaise)],
    [tr('Advance paid'), money(advancePaise)],
    [
      tr('Warranty'),
      labourWarrantyText(job.warrantyDays, job.warrantyKm, till && dayDigits(till), language),
    ],
    [tr('Next service'), nextServiceText(job.nextAfterKm, job.nextAfterMonths, language)],
    [tr('Note'), job.notes],
  ]
}

/**
 * Only the presence of the lock code and of the waiver is looked at. The code itself does not go
 * on the paper; a fixed text stands for it.
 */
const notesOf = ({ sealedLockCode, dataWaiverAt }: Job, { tr }: PaperLanguage): string[] => [
  ...(sealedLockCode ? [tr(LOCK_CODE_PRINT_TEXT)] : []),
  ...(dataWaiverAt ? [tr(DATA_WAIVER_TEXT)] : []),
]

/** The card that goes with the work, or the challan for whoever carries the thing to it and back. */
export function jobPaper(
  shop: Shop,
  job: Saved<Job>,
  kind: 'card' | 'challan',
  language: PaperLanguage,
): Response {
  const { tr } = language
  const { industryType } = businessOf(shop)
  // The labels for the thing, its serial, the problem, the accessories and the worker depend on
  // the trade and on the kind of job.
  const words = wordsOf(industryType ?? null, job.kind)
  const { customerName, customerPhone } = sentJob(shop, job)
  // Whatever is added before the card's own rows is also on the challan, which goes along with the
  // carrier. No sum is among these rows; prices belong in cardRows.
  const rows: readonly Row[] = [
    [tr('Job no.'), job.number],
    [tr('Date'), dayDigits(indiaDay(job.createdAt))],
    [tr('Customer'), [customerName, customerPhone].filter(Boolean).join(', ')],
    [tr(words.item), job.itemName],
    [tr(words.serial), job.serialNo],
    [tr(words.problem), job.problem],
    [tr(words.accessories), job.accessories],
    [tr(words.technician), job.technician],
    // Whoever drives the thing has nothing else to tell where to.
    carried(job, language),
    ...(kind === 'card' ? cardRows(shop, job, language) : []),
  ]
  // An event has a title of its own on the card alone. The notes on the lock code and the data
  // waiver are also for the card; the challan says instead that the goods are not for sale.
  return kind === 'card'
    ? deskSlip(shop, tr(job.kind === 'EVENT' ? 'Event booking' : 'Job card'), rows, {
        notes: notesOf(job, language),
        signedIn: language,
      })
    : deskSlip(shop, tr('Delivery challan'), rows, {
        notes: [tr('For repair or job work. Not for sale.')],
        signedIn: language,
      })
}

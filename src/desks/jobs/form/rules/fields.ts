/*
 * Defines the fields of the job form and what each begins with, for a saved job as well as a new
 * one. The names in JOB_FIELDS are also the names under which bodyOfJob sends the values, except
 * for those that WRITTEN in jobBody.ts turns into something else. In useJobForm, startOfJob runs
 * once, anything in a JobStart is laid over its result, and the form is built from that start and
 * these fields.
 */
import { JOB_FUEL_LEVELS, parseKm } from '#/auth/setup/rules/setupFacts'
import {
  asking,
  capitals,
  choice,
  day,
  lines,
  money,
  other,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Start } from '#/desks/kit/rules/form'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trk } from '#/i18n/tr'
import type { DamageMark } from '../../garage/rules/damage'
import { type GarageExtras, garageExtrasOf } from '../../garage/rules/garageExtras'
import { type LabourExtras, labourExtrasOf } from '../../garage/rules/labourExtras'
import { type EventForm, eventOf } from '../../kinds/rules/event'
import type { MaterialRow } from '../../kinds/rules/materials'
import { type PrintForm, printOf } from '../../kinds/rules/print'
import { type TailorForm, tailorOf } from '../../kinds/rules/tailor'
import type { JobOrder } from '../../rules/jobOrder'
import type { JobKind } from '../../rules/kindsFor'
import type { JobParts } from './jobParts'
import { type MeasureRow, rowsOfRecord } from './measurements'

/**
 * The order matters: read and ask stand behind the spread, and so win over whatever whole gives
 * under those names.
 */
const km = {
  ...whole(trk('Km reading'), 9),
  // The word 'bad' becomes undefined here, so it cannot end up as a reading; any other answer of
  // parseKm goes on unchanged.
  read: (raw: string) => {
    const reading = parseKm(raw)
    return reading === 'bad' ? undefined : reading
  },
  ask: trk('Type the km as a whole number, like 45210'),
}

/** The words of the trade stand on the boxes that have none here. */
export const JOB_FIELDS = {
  kind: other<JobKind>(''),
  customer: other<PartyPick>(trk('Customer')),
  itemName: words(trk('Item'), 191),
  serialNo: capitals(trk('Serial no.'), 64),
  problem: lines(trk('Problem / work to do'), 1000),
  accessories: words(trk('Accessories left with it'), 300),
  technician: words(trk('Technician'), 80),
  lockCode: words(trk('Lock code / pattern'), 40),
  warrantyDays: asking(
    trk('Type the warranty as a whole number of days, like 30'),
    whole(trk('Repair warranty (days)'), 4),
  ),
  dataWaiver: other<boolean>(''),
  kmReading: km,
  fuelLevel: choice(trk('Fuel in the tank'), [['', trk('Not noted')], ...JOB_FUEL_LEVELS], ''),
  insurerName: words(trk('Insurance company'), 100),
  insuranceClaimNo: capitals(trk('Insurance claim no.'), 40),
  garage: other<GarageExtras>(''),
  labour: other<LabourExtras>(''),
  damageMarks: other<readonly DamageMark[]>(''),
  measurements: other<readonly MeasureRow[]>(''),
  tailor: other<TailorForm>(''),
  print: other<PrintForm>(''),
  event: other<EventForm>(''),
  materials: other<readonly MaterialRow[]>(''),
  estimatePaise: asking(
    trk('Write a rupee amount like 1500 or 1500.50.'),
    money(trk('Estimate told to the customer (₹)')),
  ),
  dueDate: day(trk('Promised date')),
  /** Null as long as nobody has touched them: then they are not sent, and stay as they were saved. */
  parts: other<JobParts>(''),
  notes: words(trk('Note (optional)'), 1000),
} as const

/**
 * Taken from the object itself, so keyof JobFields is exactly the names above, and a misspelt name
 * in the tables of jobBody.ts does not compile.
 */
export type JobFields = typeof JOB_FIELDS

/** What is known of a new job before anybody types. */
export type JobStart = Pick<
  Start<JobFields>,
  'customer' | 'itemName' | 'problem' | 'serialNo' | 'estimatePaise' | 'dueDate'
>

/** What the form begins with. */
export function startOfJob(
  job: JobOrder | undefined,
  first: { kind: JobKind | null; materials: readonly MaterialRow[] | null },
): Start<JobFields> {
  // Without a job, the fields copied straight from it begin undefined. A warranty of 0 days
  // becomes null, the same as none saved, and a fuel code that JOB_FUEL_LEVELS does not have
  // begins as '', the choice 'Not noted'. The due date keeps its first ten characters, which in an
  // ISO timestamp are the day without the time. No start is given for parts: useJobForm shows the
  // saved lines until the first edit puts a value there.
  return {
    ...first,
    customer: job && { serverId: job.contactId, name: job.customerName || tr('Customer') },
    itemName: job?.itemName,
    serialNo: job?.serialNo,
    problem: job?.problem,
    accessories: job?.accessories,
    technician: job?.technician,
    notes: job?.notes,
    lockCode: job?.lockCode,
    warrantyDays: job?.warrantyDays || null,
    dataWaiver: Boolean(job?.dataWaiverAt),
    kmReading: job?.kmReading,
    fuelLevel: JOB_FUEL_LEVELS.find(([code]) => code === job?.fuelLevel)?.[0] ?? '',
    insurerName: job?.insurerName,
    insuranceClaimNo: job?.insuranceClaimNo,
    garage: garageExtrasOf(job),
    labour: labourExtrasOf(job),
    damageMarks: job?.damageMarks ?? [],
    measurements: rowsOfRecord(job?.measurements),
    tailor: tailorOf(job),
    print: printOf(job),
    event: eventOf(job),
    estimatePaise: job?.estimatePaise,
    dueDate: job?.dueDate?.slice(0, 10),
  }
}

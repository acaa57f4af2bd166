import { trk } from '#/i18n/tr'

export interface LabTest {
  name: string
  sample: string
  ratePaise: number
  /** Until the report. */
  hours: number | null
  unit: string | null
  range: string | null
}

export const GENDERS = [
  ['', trk('Not said')],
  ['MALE', trk('Male')],
  ['FEMALE', trk('Female')],
  ['OTHER', trk('Other')],
] as const

export type Gender = Exclude<(typeof GENDERS)[number][0], ''>

/** In English; normal ranges differ by it. Nothing where nobody has said it. */
export const genderWord = ({ gender }: { gender?: Gender }): string | undefined =>
  GENDERS.find(([one]) => one !== '' && one === gender)?.[1]

export const FLAGS = [
  ['', trk('No flag')],
  ['NORMAL', trk('Normal')],
  ['HIGH', trk('High')],
  ['LOW', trk('Low')],
  ['ABNORMAL', trk('Abnormal')],
] as const

export type Flag = (typeof FLAGS)[number][0]

const RANGE = /^\s*(\d+(?:\.\d+)?)\s*(?:-|–|to)\s*(\d+(?:\.\d+)?)\s*$/i
const NUMBER = /^\s*\d+(\.\d+)?\s*$/

/** What two numbers say of a third; nothing where one of them is none, as in "Nil" or "up to 5". */
export function flagByRange(result: string | null, range: string | null): Flag {
  const [, low, high] = RANGE.exec(range ?? '') ?? []
  if (low === undefined || !NUMBER.test(result ?? '')) return ''
  const value = Number(result)
  if (value > Number(high)) return 'HIGH'
  return value < Number(low) ? 'LOW' : 'NORMAL'
}

export interface TypedTest {
  name: string
  ratePaise: number
}

export interface NewSample {
  patientName: string
  contactId?: string
  patientAge?: string
  gender?: Gender
  phone?: string
  referredBy?: string
  /** One of the test list has its price from there. */
  tests: readonly (TypedTest | { name: string })[]
}

export interface LabOrderTest extends Omit<LabTest, 'hours'> {
  result: string | null
  flag: string | null
}

export type SampleStatus = 'COLLECTED' | 'REPORTED' | 'DELIVERED' | 'CANCELLED'

export interface LabOrder extends Omit<NewSample, 'tests' | 'contactId'> {
  id: string
  contactId?: string | null
  sampleNo: string
  status: SampleStatus
  collectedOn: string
  reportNo: string | null
  /** When it was released; missing where that was not kept yet. */
  reportedOn?: string | null
  /** When a result was last put right after that. */
  correctedOn?: string
  reportDueOn: string | null
  subtotalPaise: number
  resultsIn: number
  tests: readonly LabOrderTest[]
  cancelReason: string | null
  invoiceId: string | null
  /** Sent with one sample alone. */
  toPayPaise?: number
  invoice?: { id: string; invoiceNumber: string | null } | null
}

export interface LabResult {
  name: string
  result: string
  flag: string
}

export type SampleFilter = 'open' | 'ready' | 'unbilled' | 'all'

type Filtered = Pick<LabOrder, 'status' | 'invoiceId' | 'invoice'>

/** A bill without a number is a draft: until it is issued, nobody owes anything. */
const isBilled = ({ invoiceId, invoice }: Filtered): boolean =>
  Boolean(invoiceId) && invoice?.invoiceNumber !== null

const FILTERS: Readonly<Record<string, (order: Filtered) => boolean>> = {
  open: ({ status }) => status === 'COLLECTED',
  ready: ({ status }) => status === 'REPORTED',
  unbilled: (order) => order.status !== 'CANCELLED' && !isBilled(order),
}

export const isListed = (order: Filtered, filter = ''): boolean => FILTERS[filter]?.(order) ?? true

const HOUR_MS = 3_600_000

/** A report is due with the test that takes the longest. */
export function reportDueOn(
  collectedAt: number,
  hours: readonly (number | null | undefined)[],
): string | null {
  const known = hours.filter((one) => typeof one === 'number')
  return known.length > 0
    ? new Date(collectedAt + Math.max(...known) * HOUR_MS).toISOString()
    : null
}

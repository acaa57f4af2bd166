/*
 * Keeps the codes of a garage job with their labels, and the small rules that work on them. Each
 * table is the one source for its codes: the types and the guards are derived from it, so a new
 * row widens both at once. The approval rules judge an answer before it is written down and pick
 * the estimate's latest one afterwards. The rest works out the customer's share, the place on the
 * board and a readable duration.
 */
import { trk } from '#/i18n/tr'

type Codes<Code extends string> = readonly (readonly [Code, string])[]

/**
 * Gives back the pairs unchanged; its use is in the types, where Code becomes the union of the
 * literal codes that CodeOf later takes out.
 */
const codes = <const Code extends string>(...pairs: Codes<Code>): Codes<Code> => pairs

/** What a job waits for; one without a stage is simply being worked on. */
export const JOB_STAGES = codes(
  ['PARTS_ORDERED', trk('Parts ordered')],
  ['WAITING_PARTS', trk('Waiting for parts')],
  ['WAITING_APPROVAL', trk('Waiting for customer approval')],
  ['TESTING', trk('Road test / final check')],
)

export const JOB_CLAIM_TYPES = codes(
  ['CASHLESS', trk('Cashless (insurer pays the garage)')],
  ['REIMBURSEMENT', trk('Reimbursement (customer pays, claims back)')],
)

export const JOB_PICKUP_DROP = codes(
  ['PICKUP', trk('We pick the vehicle up')],
  ['DROP', trk('We drop it back')],
  ['BOTH', trk('Pick up and drop')],
)

export const JOB_APPROVAL_KINDS = codes(
  ['ESTIMATE', trk('The estimate')],
  ['EXTRA', trk('Extra work')],
)

export const JOB_APPROVAL_HOWS = codes(
  ['PHONE', trk('On the phone')],
  ['WHATSAPP', trk('On WhatsApp')],
  ['IN_PERSON', trk('In person')],
  ['WRITTEN', trk('In writing')],
)

/** The groups of the job board, in its order. */
export const BOARD_GROUPS = codes(
  ['OVERDUE', trk('Past the promised day')],
  ['DUE_TODAY', trk('Due today')],
  ['WAITING_APPROVAL', trk('Waiting for customer approval')],
  ['WAITING_PARTS', trk('Waiting for parts')],
  ['READY', trk('Ready, to be collected')],
  ['IN_WORK', trk('Being worked on')],
)

type CodeOf<Table extends Codes<string>> = Table[number][0]
export type JobStage = CodeOf<typeof JOB_STAGES>
export type ApprovalKind = CodeOf<typeof JOB_APPROVAL_KINDS>
export type ApprovalHow = CodeOf<typeof JOB_APPROVAL_HOWS>
export type BoardGroup = CodeOf<typeof BOARD_GROUPS>

/**
 * Builds a type guard from a table. It takes any value, so null or an unknown code from a job
 * simply gives false.
 */
const isIn =
  <Code extends string>(table: Codes<Code>) =>
  (value: unknown): value is Code =>
    table.some(([code]) => code === value)

export const isJobStage = isIn(JOB_STAGES)
export const isClaimType = isIn(JOB_CLAIM_TYPES)
export const isPickupDrop = isIn(JOB_PICKUP_DROP)
const isApprovalKind = isIn(JOB_APPROVAL_KINDS)
const isApprovalHow = isIn(JOB_APPROVAL_HOWS)

/** What the customer agreed to, or refused. */
export interface JobApproval {
  kind: ApprovalKind
  decision: 'APPROVED' | 'DECLINED'
  how: ApprovalHow
  /** Who answered. */
  by: string
  /** What the extra work is. */
  note?: string | null
  amountPaise?: number | null
  at: string
}

/**
 * The codes are plain strings here because they have yet to be judged; approvalProblem narrows
 * them with the guards.
 */
interface WrittenApproval {
  kind: string
  decision: string
  how: string
  by: string
  note?: string | null | undefined
  amountPaise: number | null
}

/** Why an approval cannot be written down, in English; null where it can. */
export function approvalProblem(approval: WrittenApproval): string | null {
  // The first rule that fails gives the answer, so the order below is the order in which a person
  // is asked to put things right.
  const { kind, decision, how, by, note, amountPaise } = approval
  if (!isApprovalKind(kind)) return trk('Say what was approved: the estimate or extra work')
  if (decision !== 'APPROVED' && decision !== 'DECLINED') {
    return trk('Say whether the customer agreed or refused')
  }
  if (!isApprovalHow(how)) return trk('Say how the customer told you')
  if (!by.trim()) return trk('Write the name of the person who agreed')
  // The note is required for extra work alone, and one of blanks counts as empty.
  if (kind === 'EXTRA' && !note?.trim()) return trk('Say what the extra work is')
  // Null means that no amount was named. 0 passes, while -1, 10.5 and NaN do not.
  if (amountPaise !== null && !(Number.isInteger(amountPaise) && amountPaise >= 0)) {
    return trk('The extra amount must be in whole paise, not negative')
  }
  return null
}

/** The last answer to the estimate counts; extra work is another question. */
export const estimateAnswer = (
  approvals: readonly Pick<JobApproval, 'kind' | 'decision'>[] | null | undefined,
): JobApproval['decision'] | null =>
  approvals?.findLast(({ kind }) => kind === 'ESTIMATE')?.decision ?? null

/**
 * With a total of 500000 and a share of 350000 paise the customer pays 150000. A share above the
 * total gives 0, and a negative one counts as 0, so the result stays between 0 and the total.
 */
export const customerShareOf = (
  totalPaise: number,
  insurerSharePaise: number | null | undefined,
): number => Math.max(0, totalPaise - Math.max(0, insurerSharePaise ?? 0))

interface OnBoard {
  status: string
  dueDate?: string | null | undefined
  stage?: string | null | undefined
}

/** Where an open job stands on the board. */
export function boardGroup({ status, dueDate, stage }: OnBoard, today: string): BoardGroup {
  // Cuts a time off the date. Days written as YYYY-MM-DD sort as text in calendar order, so today
  // has to come in that form too.
  const due = dueDate?.slice(0, 10)
  // Comes before the dates: a finished job stays under READY even when its promised day has
  // passed.
  if (status === 'READY') return 'READY'
  // The date outranks the stage, so a late job that waits for parts stands under OVERDUE.
  if (due && due < today) return 'OVERDUE'
  if (due === today) return 'DUE_TODAY'
  if (stage === 'WAITING_APPROVAL') return stage
  // Ordered and awaited parts share one group. TESTING, an unknown stage and no stage end up in
  // IN_WORK.
  return stage === 'WAITING_PARTS' || stage === 'PARTS_ORDERED' ? 'WAITING_PARTS' : 'IN_WORK'
}

/** 95 is "1 h 35 min". */
export function minutesText(minutes: number): string {
  // Rounding comes before the split into hours: 59.6 becomes 60 and reads "1 h", not "60 min".
  // Negative minutes read "0 min".
  const whole = Math.max(0, Math.round(minutes))
  const [hours, rest] = [Math.floor(whole / 60), whole % 60]
  if (hours === 0) return `${rest} min`
  return rest === 0 ? `${hours} h` : `${hours} h ${rest} min`
}

import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import type { DocTag } from '#/ui/doc/Tag'
import { fmtDay } from '#/ui/doc/fmtDay'
import {
  cycleWord,
  type EnrolmentRow,
  type EnrolmentStatus,
  type FeePlan,
  STATUS_WORDS,
} from '../rules/enrolment'
import { enrolFacts, type FactWords } from '../rules/enrolmentFacts'
import type { CollectionBillState, FeeDueRow, SheetWords } from '../rules/fees'

const TONES: Readonly<Record<EnrolmentStatus, DocTag['tone']>> = {
  ACTIVE: 'done',
  EXPIRED: 'bad',
  PAUSED: 'wait',
  CANCELLED: 'off',
}

/** A state that this version does not know is shown as it is. */
export const enrolmentTag = (status: string): DocTag => {
  const known = status as EnrolmentStatus
  return Object.hasOwn(STATUS_WORDS, status)
    ? { label: tr(STATUS_WORDS[known]), tone: TONES[known] }
    : { label: status, tone: 'off' }
}

const factWords = (): FactWords => ({
  memberNo: tr('Member no.'),
  studentName: tr('Student'),
  classBatch: tr('Class / batch'),
  accountNo: tr('Account no.'),
  validTill: tr('Valid till'),
})

/** For how long a plan is paid: the days of a pack, else how often its bill comes. */
export function termText({ durationDays, cycle }: Pick<FeePlan, 'durationDays' | 'cycle'>): string {
  if (!durationDays) return tr(cycleWord(cycle))
  return durationDays === 1 ? trf('{0} day', 1) : trf('{0} days', durationDays)
}

/** What an enrolment is known by, in the language of the shop. */
const factsText = (fields: EnrolmentRow['tradeFields']): string =>
  enrolFacts(fields, null, factWords())

/** Until when it runs, or when its next bill is due. */
export function validLine({
  status,
  validTill,
  nextDueOn,
  billingMode,
}: Pick<EnrolmentRow, 'status' | 'validTill' | 'nextDueOn'> &
  Partial<Pick<EnrolmentRow, 'billingMode'>>): string {
  if (validTill) {
    return status === 'EXPIRED'
      ? trf('Ended {0}', fmtDay(validTill))
      : trf('Valid till {0}', fmtDay(validTill))
  }
  if (nextDueOn) {
    return nextDueOn.slice(0, 10) < todayIso()
      ? trf('Bill due since {0}', fmtDay(nextDueOn))
      : trf('Next bill {0}', fmtDay(nextDueOn))
  }
  if (status === 'PAUSED') return ''
  return billingMode === 'once' ? tr('One-time fee') : '—'
}

type Reminded = Pick<
  EnrolmentRow,
  'customerName' | 'planName' | 'status' | 'validTill' | 'nextDueOn' | 'tradeFields'
>

function renewalWords({ customerName, planName, status, validTill, nextDueOn }: Reminded): string {
  const [name, plan] = [customerName || tr('Customer'), planName || '']
  if (validTill) {
    return status === 'EXPIRED'
      ? trf(
          'Namaste {0}, your {1} ended on {2}. Renew any time to start again.',
          name,
          plan,
          fmtDay(validTill),
        )
      : trf(
          'Namaste {0}, your {1} ends on {2}. Please renew to keep it going.',
          name,
          plan,
          fmtDay(validTill),
        )
  }
  return nextDueOn
    ? trf('Namaste {0}, your {1} bill is due on {2}.', name, plan, fmtDay(nextDueOn))
    : trf('Namaste {0}, about your {1}.', name, plan)
}

const sentences = (parts: readonly (string | false | null)[]): string =>
  withPoweredBy(parts.filter(Boolean).join(' '))

const factsSentence = (fields: EnrolmentRow['tradeFields']): string => {
  const facts = factsText(fields)
  return facts && `${facts}.`
}

/** Reminds somebody whose time runs out, or whose next bill comes. */
export const remindText = (e: Reminded, shop: string): string =>
  sentences([renewalWords(e), factsSentence(e.tradeFields), trf('Thank you — {0}', shop)])

function dueTemplate(invoiceNumber: string | null | undefined): string {
  if (!invoiceNumber) return trk('Namaste {0}, {1} is due.')
  return invoiceNumber.includes(', ')
    ? trk('Namaste {0}, {1} is due on bills {2}.')
    : trk('Namaste {0}, {1} is due on bill {2}.')
}

/** With its period behind its number: the bills of two months may differ in nothing else. */
export const withPeriod = (row: FeeDueRow): FeeDueRow => {
  const { periodFrom, periodTo, invoiceNumber } = row
  if (!periodFrom || !periodTo) return row
  const period = `${fmtDay(periodFrom)} – ${fmtDay(periodTo)}`
  return { ...row, invoiceNumber: `${invoiceNumber} (${period})` }
}

/**
 * Asks for what is due on a bill, or on several, whose numbers stand one after the other. What is older than the bills
 * here has none.
 */
export const feeText = (
  row: Pick<FeeDueRow, 'customerName' | 'balanceDuePaise' | 'tradeFields'> & {
    invoiceNumber?: string | null
    payLink?: string | null
  },
  shop: string,
): string =>
  sentences([
    trf(
      dueTemplate(row.invoiceNumber),
      row.customerName || tr('Customer'),
      formatPaise(row.balanceDuePaise),
      row.invoiceNumber ?? '',
    ),
    factsSentence(row.tradeFields),
    row.payLink ? trf('Pay here: {0}', row.payLink) : null,
    trf('Thank you — {0}', shop),
  ])

const BILL_STATES: Readonly<Record<CollectionBillState, DocTag>> = {
  none: { label: trk('No bill yet'), tone: 'off' },
  draft: { label: trk('Bill to issue'), tone: 'wait' },
  due: { label: trk('Unpaid'), tone: 'bad' },
  paid: { label: trk('Paid'), tone: 'done' },
}

/** How far this month's bill of a subscriber is. */
export const billStateTag = (state: CollectionBillState): DocTag => {
  const { label, tone } = BILL_STATES[state]
  return { label: tr(label), tone }
}

export const sheetWords = (): SheetWords => ({
  title: tr('Collection by area'),
  month: tr('Month'),
  area: tr('Area / route'),
  noArea: tr('No area'),
  subscriber: tr('Subscriber'),
  accountNo: tr('Account no.'),
  phone: tr('Phone'),
  plan: tr('Plan'),
  status: tr('Status'),
  due: tr('Due'),
  collected: tr('Collected'),
  areaTotal: tr('Total for'),
  grandTotal: tr('Total to collect'),
  unpaidOf: tr('{0} of {1} unpaid'),
  states: {
    none: tr(BILL_STATES.none.label),
    draft: tr(BILL_STATES.draft.label),
    due: tr(BILL_STATES.due.label),
    paid: tr(BILL_STATES.paid.label),
  },
})

import { dayPlus } from '#/billing/lawDays'
import type {
  InstalmentRow,
  InstalmentSchedule,
  InstalmentsDue,
} from '#/desks/memberships/rules/fees'
import type { PlannedInstalment } from '#/desks/memberships/rules/enrolment'
import { billingModeOf } from '#/desks/memberships/rules/enrolmentDates'
import { addMonths } from '#/sell/bill/rules/instalments'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, sentBill } from '../bills/bills'
import { contacts } from '../parties'
import { checkAction, type Enrolled, enrolments, todayIn } from './enrolments'
import {
  billOfFee,
  chargeAgain,
  chargeFee,
  type Fee,
  fees,
  feesOf,
  planLines,
  planOf,
  totalOf,
} from './fees'
import type { Plan } from './plans'

export const MOST_INSTALMENTS = 12

/** Bills are rounded to the rupee: parts of whole rupees come to the same as the bill of the whole fee. */
function partsOf(paise: number, count: number): number[] {
  const step = paise % 100 === 0 ? 100 : 1
  const units = paise / step
  const rest = units % count
  return Array.from(
    { length: count },
    (_, at) => ((units - rest) / count + (at < rest ? 1 : 0)) * step,
  )
}

export function planInstalments(
  { pricePaise }: Plan,
  { count, gapMonths, startOn }: { count: number; gapMonths: number; startOn: string },
): { items: PlannedInstalment[]; totalPaise: number } {
  const items = partsOf(pricePaise, count).map((amountPaise, at) => ({
    amountPaise,
    dueOn: addMonths(startOn, at * gapMonths),
  }))
  return { items, totalPaise: pricePaise }
}

/** The amounts are the server's own; only the later days may have been moved. */
export function checkInstalments(plan: Plan, rows: readonly PlannedInstalment[]): void {
  if (plan.section !== 'coaching' || billingModeOf(plan) === 'recurring') {
    refuse(422, 'NO_INSTALMENTS', 'Only a course fee can be paid in instalments.')
  }
  const totalPaise = rows.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  if (totalPaise !== plan.pricePaise) {
    refuse(
      409,
      'INSTALMENTS_OLD',
      'The fee has changed since. Switch the instalments off and on again for the new amounts.',
    )
  }
  const isOrdered = rows.every(({ dueOn }, at) => at === 0 || dueOn >= rows[at - 1]!.dueOn)
  if (!isOrdered) {
    refuse(422, 'INSTALMENT_ORDER', 'Each instalment falls due on or after the one before it.')
  }
}

/** With the bills that were made of it, each under its number in the row. */
function partsBilled(shop: Shop, id: string): Map<number, Saved<Fee>> {
  return new Map(feesOf(shop, id).flatMap((fee) => (fee.seq === null ? [] : [[fee.seq, fee]])))
}

function rowOf(
  { amountPaise, dueOn }: PlannedInstalment,
  seq: number,
  bill: Saved<Bill> | null,
  today: string,
): InstalmentRow {
  return {
    seq,
    dueOn,
    amountPaise,
    state: bill ? 'BILLED' : dueOn <= today ? 'DUE' : 'LATER',
    invoiceId: bill?.id ?? null,
    invoiceNumber: bill?.invoiceNumber ?? null,
    invoiceStatus: bill ? sentBill(bill).status : null,
    balanceDuePaise: bill?.balanceDuePaise ?? null,
  }
}

export function scheduleOf(shop: Shop, e: Enrolled): InstalmentSchedule {
  const billed = partsBilled(shop, e.id)
  const items = (e.instalments ?? []).map((part, at) => {
    const fee = billed.get(at + 1)
    return rowOf(part, at + 1, fee ? billOfFee(shop, fee) : null, todayIn(shop))
  })
  const sum = (rows: readonly InstalmentRow[]) =>
    rows.reduce((total, { amountPaise }) => total + amountPaise, 0)
  return {
    count: items.length,
    billedPaise: sum(items.filter(({ state }) => state === 'BILLED')),
    totalPaise: sum(items),
    items,
  }
}

function linesOf(shop: Shop, e: Enrolled, { amountPaise }: PlannedInstalment, seq: number) {
  const of = e.instalments?.length ?? 1
  return planLines(e, planOf(shop, e), {
    part: { amountPaise, of },
    isFirst: seq === 1,
    about: `${seq} / ${of}`,
  })
}

/** The draft of one part; asked again, the one that there is. */
export function chargeInstalment(shop: Shop, id: string, seq: number): Saved<Bill> {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'bill')
  const part = e.instalments?.[seq - 1]
  if (!part) return refuse(404, 'NOT_FOUND', 'Instalment not found')
  const before = partsBilled(shop, id).get(seq)
  if (before) return billOfFee(shop, before) ?? chargeAgain(shop, before)
  return chargeFee(shop, {
    enrolmentId: id,
    kind: 'INSTALMENT',
    name: `Instalment ${seq} of ${planOf(shop, e).name}`,
    dueOn: part.dueOn,
    seq,
    lines: linesOf(shop, e, part, seq),
  })
}

/** What is to be billed of all students in the coming days, and what should have been. */
export function instalmentsDue(shop: Shop, days: number): InstalmentsDue {
  const [today, until] = [todayIn(shop), dayPlus(todayIn(shop), days)]
  const withParts = enrolments(shop)
    .list({ where: { section: 'coaching' } })
    .filter(({ status, instalments }) => status !== 'CANCELLED' && instalments !== null)
  const billed = new Set(
    fees(shop)
      .list({ where: { kind: 'INSTALMENT' } })
      .flatMap((fee) => (fee.invoiceId ? `${fee.enrolmentId} ${fee.seq}` : [])),
  )
  const items = withParts
    .flatMap((e) => {
      const payer = contacts(shop).find(e.contactId)
      return (e.instalments ?? []).flatMap((part, at) => {
        const { dueOn } = part
        return dueOn > until || billed.has(`${e.id} ${at + 1}`)
          ? []
          : {
              enrolmentId: e.id,
              seq: at + 1,
              of: e.instalments?.length ?? 1,
              studentName: e.tradeFields?.['studentName'] ?? '',
              payerName: payer?.displayName ?? null,
              phone: payer?.phone ?? null,
              classBatch: e.tradeFields?.['classBatch'] ?? null,
              dueOn,
              overdue: dueOn < today,
              // With its GST: that is what a parent is asked for.
              amountPaise: totalOf(shop, e.contactId, linesOf(shop, e, part, at + 1)),
            }
      })
    })
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))
  return { items, dueTotalPaise: items.reduce((sum, { amountPaise }) => sum + amountPaise, 0) }
}

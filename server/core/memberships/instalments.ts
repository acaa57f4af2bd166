import { reminderPhoneOf } from '#/desks/memberships/rules/enrolmentFacts'
import { dayPlus } from '#/billing/lawDays'
import type {
  InstalmentRow,
  InstalmentSchedule,
  InstalmentsDue,
} from '#/desks/memberships/rules/fees'
import type { PlannedInstalment } from '#/desks/memberships/rules/enrolment'
import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import { nearestOver, timesOver } from '#/billing/rounding'
import { billingModeOf } from '#/desks/memberships/rules/enrolmentDates'
import { addMonths } from '#/sell/bill/rules/instalments'
import { Refusal, refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, sentBill } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { sell } from '../bills/sell'
import { leftOnBills } from '../figures/leftOnBills'
import { paidAhead } from '../figures/owedInAll'
import { toPayUnbilled } from '../figures/toPayUnbilled'
import { contacts } from '../parties/parties'
import { preferencesOf } from '../settings/preferences'
import { checkAction, type Enrolled, enrolments, isFromBefore, todayIn } from './enrolments'
import { type Fee, fees, feesOf } from './feeRecords'
import { billOfFee, chargeAgain, chargeFee, planLines, planOf, totalOf } from './fees'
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

/** What one bill of the whole fee would come to, whoever pays it. */
function feeInAll(
  shop: Shop,
  { serviceItemId, pricePaise, priceIncludesTax }: Plan,
  concession: Enrolled['concession'] = null,
): number {
  const line = {
    serviceItemId,
    quantity: '1',
    unitPricePaise: pricePaise,
    priceIncludesTax,
    discountBps: concession?.bps,
    discountPaise: concession?.paise,
  }
  const { pricing } = sell(shop, line, !chargesGst(shop), {
    ornaments: () => null,
    taxedOn: todayIn(shop),
  })
  const roundsOff = preferencesOf(shop).invoiceRoundOffEnabled !== false
  return computeInvoiceLines([pricing], [], {}, roundsOff, null, true).bill.totalPaise
}

export function planInstalments(
  shop: Shop,
  plan: Plan,
  { count, gapMonths, startOn }: { count: number; gapMonths: number; startOn: string },
): { items: PlannedInstalment[]; totalPaise: number } {
  const totalPaise = feeInAll(shop, plan)
  const items = partsOf(totalPaise, count).map((amountPaise, at) => ({
    amountPaise,
    withGst: true,
    dueOn: addMonths(startOn, at * gapMonths),
  }))
  return { items, totalPaise }
}

const sumOf = (rows: readonly Pick<PlannedInstalment, 'amountPaise'>[]): number =>
  rows.reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** The amounts are the server's own; only the later days may have been moved. */
export function checkInstalments(shop: Shop, plan: Plan, rows: readonly PlannedInstalment[]): void {
  if (plan.section !== 'coaching' || billingModeOf(plan) === 'recurring') {
    refuse(422, 'NO_INSTALMENTS', 'Only a course fee can be paid in instalments.')
  }
  const isWhole = rows.every(({ withGst }) => withGst)
  if (sumOf(rows) !== (isWhole ? feeInAll(shop, plan) : plan.pricePaise)) {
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

/** What a concession takes off a part, so that all of them come to one bill of the cheaper fee. */
function offPart(
  shop: Shop,
  { concession, instalments, agreedPaise }: Enrolled,
  plan: Plan,
  seq: number,
): number {
  // The plan may have another price by now.
  const agreed = { ...plan, pricePaise: agreedPaise ?? plan.pricePaise }
  const wholePaise = concession ? feeInAll(shop, agreed) : 0
  if (wholePaise === 0) return 0
  const parts = instalments ?? []
  const totalPaise = sumOf(parts)
  const left = timesOver(feeInAll(shop, agreed, concession), totalPaise, wholePaise)
  const step = totalPaise % 100 === 0 ? 100 : 1
  const cheaper = partsOf(nearestOver(left, step) * step, parts.length)
  return (parts[seq - 1]?.amountPaise ?? 0) - (cheaper[seq - 1] ?? 0)
}

/** @param before of a part whose bill was cancelled */
function linesOf(
  shop: Shop,
  e: Enrolled,
  { amountPaise, withGst = false }: PlannedInstalment,
  seq: number,
  before: Fee | undefined,
) {
  const of = e.instalments?.length ?? 1
  const plan = planOf(shop, e)
  const terms = { isFirst: seq === 1, about: `${seq} / ${of}` }
  const lines = withGst
    ? planLines({ ...e, concession: null }, plan, {
        part: { amountPaise, of, withGst },
        creditPaise: offPart(shop, e, plan, seq),
        ...terms,
      })
    : planLines(e, plan, { part: { amountPaise, of }, ...terms })
  // What it costs to join is as old as the first bill.
  return before ? [...lines.slice(0, 1), ...before.lines.slice(1)] : lines
}

/** What a parent is asked for: with its GST, and without what a concession takes off. */
function askedFor(
  shop: Shop,
  e: Enrolled,
  part: PlannedInstalment,
  seq: number,
  before: Fee | undefined,
): number {
  try {
    return totalOf(shop, e.contactId, linesOf(shop, e, part, seq, before))
  } catch (failure) {
    // It cannot be billed yet, as where the service has no GST rate: whoever bills it is told why.
    if (failure instanceof Refusal) return part.amountPaise
    throw failure
  }
}

/**
 * Whoever cancels the bill of the first part has it paid in the old register, and so are the others that fell due
 * before the shop came here. They can still be billed.
 */
const isPaidBefore = (
  shop: Shop,
  { dueOn }: PlannedInstalment,
  first: Saved<Fee> | undefined,
): boolean => first?.invoiceId === null && isFromBefore(shop, dueOn)

function rowOf(
  shop: Shop,
  e: Enrolled,
  part: PlannedInstalment,
  seq: number,
  billed: ReadonlyMap<number, Saved<Fee>>,
  leftOn: ReturnType<typeof leftOnBills>,
): InstalmentRow {
  const { dueOn } = part
  const fee = billed.get(seq)
  const bill = fee ? billOfFee(shop, fee) : null
  const open = dueOn <= todayIn(shop) ? 'DUE' : 'LATER'
  return {
    seq,
    dueOn,
    amountPaise: bill?.totalPaise ?? askedFor(shop, e, part, seq, fee),
    state: bill ? 'BILLED' : isPaidBefore(shop, part, billed.get(1)) ? 'BEFORE' : open,
    invoiceId: bill?.id ?? null,
    invoiceNumber: bill?.invoiceNumber ?? null,
    invoiceStatus: bill ? sentBill(bill).status : null,
    balanceDuePaise: bill && leftOn(bill),
  }
}

export function scheduleOf(shop: Shop, e: Enrolled): InstalmentSchedule {
  const billed = partsBilled(shop, e.id)
  const leftOn = leftOnBills(
    shop,
    [...billed.values()].flatMap((fee) => billOfFee(shop, fee) ?? []),
  )
  const items = (e.instalments ?? []).map((part, at) =>
    rowOf(shop, e, part, at + 1, billed, leftOn),
  )
  return {
    count: items.length,
    billedPaise: sumOf(items.filter(({ state }) => state === 'BILLED')),
    totalPaise: sumOf(items),
    items,
  }
}

/** The draft of one part; asked again, the one that there is. */
export function chargeInstalment(shop: Shop, id: string, seq: number): Saved<Bill> {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'bill')
  const part = e.instalments?.[seq - 1]
  if (!part) return refuse(404, 'NOT_FOUND', 'Instalment not found')
  const before = partsBilled(shop, id).get(seq)
  const bill = before && billOfFee(shop, before)
  if (bill) return bill
  const lines = linesOf(shop, e, part, seq, before)
  if (before) return chargeAgain(shop, fees(shop).change(before.id, { lines }))
  return chargeFee(shop, {
    enrolmentId: id,
    kind: 'INSTALMENT',
    name: `Instalment ${seq} of ${planOf(shop, e).name}`,
    dueOn: part.dueOn,
    seq,
    lines,
  })
}

/** What is to be billed of all students in the coming days, and what should have been. */
export function instalmentsDue(shop: Shop, days: number): InstalmentsDue {
  const [today, until] = [todayIn(shop), dayPlus(todayIn(shop), days)]
  const withParts = enrolments(shop)
    .list({ where: { section: 'coaching' } })
    .filter(({ status, instalments }) => status !== 'CANCELLED' && instalments !== null)
  // The alerts ask, too: a cable operator's years of fees are not read for that.
  if (withParts.length === 0) return { items: [], dueTotalPaise: 0 }
  const made = new Map(
    fees(shop)
      .list({ where: { kind: 'INSTALMENT' } })
      .map((fee) => [`${fee.enrolmentId} ${fee.seq}`, fee]),
  )
  const parts = withParts
    .flatMap((e) => {
      const payer = contacts(shop).find(e.contactId)
      return (e.instalments ?? []).flatMap((part, at) => {
        const { dueOn } = part
        const before = made.get(`${e.id} ${at + 1}`)
        const isPaid = before?.invoiceId || isPaidBefore(shop, part, made.get(`${e.id} 1`))
        return dueOn > until || isPaid
          ? []
          : {
              id: `${e.id} ${at + 1}`,
              contactId: e.contactId,
              enrolmentId: e.id,
              seq: at + 1,
              of: e.instalments?.length ?? 1,
              studentName: e.tradeFields?.['studentName'] ?? '',
              payerName: payer?.displayName ?? null,
              phone: reminderPhoneOf(e.tradeFields) ?? payer?.phone ?? null,
              classBatch: e.tradeFields?.['classBatch'] ?? null,
              dueOn,
              overdue: dueOn < today,
              amountPaise: askedFor(shop, e, part, at + 1, before),
            }
      })
    })
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))
  const ahead = parts.length > 0 ? paidAhead(shop.whole) : new Map<string, number>()
  const byPayer = Map.groupBy(parts, ({ contactId }) => contactId)
  const toPay = toPayUnbilled(shop, (contactId) =>
    (byPayer.get(contactId) ?? []).map(({ id, amountPaise: paise }) => ({ id, paise })),
  )
  const items = parts.map(({ id, contactId, ...part }) => {
    const { amountPaise: paise } = part
    const isAhead = (ahead.get(contactId) ?? 0) > 0
    return { ...part, toPayPaise: isAhead ? toPay(contactId, { id, paise }) : paise }
  })
  return { items, dueTotalPaise: items.reduce((sum, { amountPaise }) => sum + amountPaise, 0) }
}

import { isoDay } from '#/billing/isoDay'
import { textOf } from '#/billing/textOf'

/** What is typed above the lines of a bill. */
type Header = Readonly<Record<string, unknown>> | null | undefined

export const INSTALMENT_COUNTS: readonly number[] = [2, 3, 4, 6, 9, 12, 18, 24]
export const INSTALMENT_EVERY_MONTHS = 1

export interface InstalmentPlan {
  count: number
  firstOn: string
}

export interface Instalment {
  /** From 1. */
  no: number
  dueOn: string
  amountPaise: number
}

export interface InstalmentRow extends Instalment {
  paidPaise: number
  leftPaise: number
  state: 'PAID' | 'OVERDUE' | 'DUE_TODAY' | 'PART' | 'UPCOMING'
}

export const isDay = (value: unknown): value is string =>
  typeof value === 'string' && value.length === 10 && isoDay(value) !== null

/** The same day so many months later, or the last one of a month that is shorter. */
export function addMonths(day: string, months: number): string {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  const last = new Date(Date.UTC(year, month + months, 0)).getUTCDate()
  const moved = new Date(Date.UTC(year, month - 1 + months, Math.min(date, last)))
  return moved.toISOString().slice(0, 10)
}

export function planOf(header: Header, billDay: string): InstalmentPlan | null {
  const count = Number(header?.['instalments'])
  if (!INSTALMENT_COUNTS.includes(count) || !isDay(billDay)) return null
  const typed = header?.['firstInstalmentOn']
  const firstOn =
    isDay(typed) && typed >= billDay ? typed : addMonths(billDay, INSTALMENT_EVERY_MONTHS)
  return { count, firstOn }
}

/** The finance company that pays what is left of a bill; empty for none. */
export const financerOf = (header: Header): string => textOf(header?.['emiFinancer']).trim()

/** What the customer pays by the month: whoever buys through a finance company pays their instalments to that. */
export const planWithShop = (header: Header, billDay: string): InstalmentPlan | null =>
  financerOf(header) ? null : planOf(header, billDay)

/**
 * What is paid when somebody buys comes off before the rest is split. Where the first instalment is due on that very day,
 * it is what pays that one.
 */
export const paidDown = ({ firstOn }: InstalmentPlan, billDay: string, paidPaise: number): number =>
  firstOn === billDay ? 0 : paidPaise

const wholePaise = (paise: number): number => Math.max(0, Math.trunc(paise))

/** Equal parts; the paise that do not divide go to the first ones. */
export function scheduleOf(totalPaise: number, { count, firstOn }: InstalmentPlan): Instalment[] {
  const total = wholePaise(totalPaise)
  const rest = total % count
  return Array.from({ length: count }, (_, i) => ({
    no: i + 1,
    // From the first day each time: one that begins on the 31st comes back to it after February.
    dueOn: addMonths(firstOn, i * INSTALMENT_EVERY_MONTHS),
    amountPaise: (total - rest) / count + (i < rest ? 1 : 0),
  }))
}

function stateOf(dueOn: string, paidPaise: number, leftPaise: number, today: string) {
  if (leftPaise === 0) return 'PAID'
  if (dueOn < today) return 'OVERDUE'
  if (dueOn === today) return 'DUE_TODAY'
  return paidPaise > 0 ? 'PART' : 'UPCOMING'
}

/** What has been received pays the oldest instalments first. */
export function rowsOf(
  schedule: readonly Instalment[],
  receivedPaise: number,
  today: string,
): InstalmentRow[] {
  let money = wholePaise(receivedPaise)
  return schedule.map((instalment) => {
    const paidPaise = Math.min(money, instalment.amountPaise)
    money -= paidPaise
    const leftPaise = instalment.amountPaise - paidPaise
    const state = stateOf(instalment.dueOn, paidPaise, leftPaise, today)
    return { ...instalment, paidPaise, leftPaise, state }
  })
}

export const nextInstalment = (rows: readonly InstalmentRow[]): InstalmentRow | null =>
  rows.find(({ leftPaise }) => leftPaise > 0) ?? null

/** The harvest by which a farmer pays. */
export function seasonDue(header: Header, billDay: string): string | null {
  const harvest = header?.['harvestOn']
  return isDay(harvest) && isDay(billDay) && harvest > billDay ? harvest : null
}

/** The day by which all is paid, where the header of the bill says so: the harvest, or the last instalment. */
export function paidOffBy(header: Header, billDay: string): string | null {
  const plan = planOf(header, billDay)
  const months = plan ? (plan.count - 1) * INSTALMENT_EVERY_MONTHS : 0
  return seasonDue(header, billDay) ?? (plan && addMonths(plan.firstOn, months))
}

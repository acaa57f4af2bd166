import { addDays, daysBetween } from './lawDays'

/** Turnover from which the portal refuses old invoices. */
export const IRP_LIMIT_CRORE = 10
/** The days in which the portal takes an e-invoice; the invoice's own day is the first. */
export const IRP_DAYS = 30
export const IRP_WARN_FROM_DAY = 25

export interface IrpWindow {
  applies: boolean
  state: 'na' | 'ok' | 'warn' | 'late'
  daysOld: number | null
  lastDay: string | null
  daysLeft: number | null
}

export function irpWindow(
  invoiceDate: string | null | undefined,
  today: string | null | undefined,
  turnoverCrore: number | null | undefined,
): IrpWindow {
  const daysOld = daysBetween(invoiceDate, today)
  const lastDay = addDays(invoiceDate, IRP_DAYS - 1)
  const none = { applies: false, state: 'na', daysLeft: null } as const
  if (daysOld === null || lastDay === null) return { ...none, daysOld: null, lastDay: null }
  // A turnover that is not known is never at the limit.
  if (!((turnoverCrore ?? 0) >= IRP_LIMIT_CRORE)) return { ...none, daysOld, lastDay }
  const daysLeft = IRP_DAYS - 1 - daysOld
  const near = daysOld + 1 >= IRP_WARN_FROM_DAY
  const state = daysLeft < 0 ? 'late' : near ? 'warn' : 'ok'
  return { applies: true, state, daysOld, lastDay, daysLeft }
}

import { trk } from '../i18n/tr'
import { isRecord } from '../net/isRecord'
import { timesOverDown } from './rounding'

/** Cash from one person in a day must stay below this. */
export const CASH_RECEIPT_LIMIT_PAISE = 20_000_000
/** Cash to one supplier in a day may reach this, not pass it. */
export const CASH_PAYMENT_LIMIT_PAISE = 1_000_000
export const CASH_PAYMENT_CARRIAGE_LIMIT_PAISE = 3_500_000
/** A loan or deposit taken or repaid in cash must stay below this. */
export const CASH_LOAN_LIMIT_PAISE = 2_000_000

export const cashReceiptReached = (todayPaise: number, receiptPaise: number): boolean =>
  todayPaise + receiptPaise >= CASH_RECEIPT_LIMIT_PAISE

export const cashPaymentOver = (
  todayPaise: number,
  paymentPaise: number,
  carriage = false,
): boolean =>
  todayPaise + paymentPaise >
  (carriage ? CASH_PAYMENT_CARRIAGE_LIMIT_PAISE : CASH_PAYMENT_LIMIT_PAISE)

export const cashLoanReached = (cashPaise: number): boolean => cashPaise >= CASH_LOAN_LIMIT_PAISE

export const cashShareBps = (cashPaise: number, totalPaise: number): number | null =>
  totalPaise > 0 ? timesOverDown(Math.max(cashPaise, 0), 10_000, totalPaise) : null

export const cashWithinFivePercent = (cashPaise: number, totalPaise: number): boolean =>
  totalPaise <= 0 || Math.max(cashPaise, 0) * 20 <= totalPaise

/** Turnover in crore from which accounts are audited for income tax. */
export const taxAuditLineCrore = (receiptsWithin: boolean, paymentsWithin: boolean): number =>
  receiptsWithin && paymentsWithin ? 10 : 1

/** What the server says when a recorded payment comes near the law's limits. */
export interface CashWarning {
  code: string
  /** Cash with that person today, this payment included. */
  todayPaise: number
  limitPaise: number
}

const CASH_WARNINGS: Readonly<Record<string, string>> = {
  CASH_RECEIPT_LINE: trk(
    'Cash taken from this customer today is now {0}. Cash of {1} or more in a day from one person is not allowed (Income-tax s.269ST). Take the rest by bank, UPI or cheque.',
  ),
  CASH_PAYMENT_LINE: trk(
    'Cash paid to this supplier today is now {0}. Above {1} in a day, the expense can be disallowed (Income-tax s.40A(3)).',
  ),
}

export function cashWarningOf(answer: unknown): CashWarning | null {
  const warning = isRecord(answer) ? answer['cashWarning'] : null
  if (!isRecord(warning)) return null
  const { code, todayPaise, limitPaise } = warning
  return typeof code === 'string' &&
    typeof todayPaise === 'number' &&
    typeof limitPaise === 'number'
    ? { code, todayPaise, limitPaise }
    : null
}

export function cashWarningLine(
  warning: CashWarning | null,
  formatPaise: (paise: number) => string,
  trf: (template: string, ...values: string[]) => string,
): string | null {
  const template = warning && CASH_WARNINGS[warning.code]
  return template
    ? trf(template, formatPaise(warning.todayPaise), formatPaise(warning.limitPaise))
    : null
}

export const cashLoanLine = (tr: (text: string) => string): string =>
  tr(
    'A loan or deposit of Rs 20,000 or more in cash is not allowed, whether taken or repaid (Income-tax s.269SS, s.269T). Use a bank transfer, UPI or cheque.',
  )

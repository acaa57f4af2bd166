import { cashWarningLine, cashWarningOf } from '#/billing/cashLimits'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'

/** Says what the law thinks of so much cash in a day, once it is booked. */
export function warnOfCash(saved: unknown, close: () => void): void {
  const line = cashWarningLine(cashWarningOf(saved), formatPaise, trf)
  if (line) alert(tr('Cash limit'), line)
  close()
}

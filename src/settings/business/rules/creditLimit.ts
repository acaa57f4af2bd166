import { trk } from '#/i18n/tr'

/** What happens to a bill of a party that is over its limit. Shown by `tr`. */
export const CREDIT_LIMIT_TEXT = {
  WARN: trk(
    'Warn: the bill can still be saved. A red note says the customer is over the limit or has overdue bills.',
  ),
  BLOCK: trk(
    'Stop the bill: it cannot be saved while the customer is over the limit or has overdue bills. Only the owner can bill anyway, and must give a reason.',
  ),
} as const

export const creditLimitChoiceText = (action: string): string =>
  CREDIT_LIMIT_TEXT[action === 'BLOCK' ? 'BLOCK' : 'WARN']

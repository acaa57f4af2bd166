import { formatPaise } from '#/billing/units'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { type HeldKind, HELD_SOURCES } from '#/money/dues/rules/moneySources'
import { returnReasonWords } from '#/trade/rules/reasons'
import type { PaymentDetail } from '../client'
import { modeWord } from './modes'

interface Payment {
  status: string
  amountPaise: number
  unappliedAmountPaise: number
  allocations: readonly unknown[]
  refunds: readonly { amountPaise: number }[]
  tdsPaise?: number | null | undefined
  heldFor?: { kind: HeldKind } | null | undefined
}

/** The first page, and by how many the list grows. */
export const PAYMENTS_PAGE = 20

export const PAYMENT_FILTERS = [
  { label: trk('All'), status: undefined },
  { label: trk('Not applied'), status: 'UNMATCHED' },
  { label: trk('Matches found'), status: 'SUGGESTED' },
  { label: trk('Part applied'), status: 'PARTIALLY_ALLOCATED' },
  { label: trk('Applied'), status: 'MATCHED' },
  { label: trk('Refunded'), status: 'REFUNDED' },
] as const

/** A status that is not here is shown as the server sent it. */
export const PAYMENT_STATUS_TEXT: Readonly<Record<string, string>> = {
  UNMATCHED: trk('Not applied'),
  SUGGESTED: trk('Matches found'),
  PARTIALLY_ALLOCATED: trk('Part applied'),
  MATCHED: trk('Applied'),
  HELD: trk('On hold'),
  REFUNDED: trk('Refunded'),
  CANCELLED: trk('Cancelled'),
}

const isOver = (status: string): boolean => status === 'REFUNDED' || status === 'CANCELLED'

export const canApplyPayment = ({ status, unappliedAmountPaise }: Payment): boolean =>
  !isOver(status) && status !== 'HELD' && unappliedAmountPaise > 0

/** What is held for one thing is given back where it was taken. */
export const canRefundPayment = ({ status, heldFor }: Payment): boolean =>
  !isOver(status) && !heldFor

/** What was typed wrong, such as UPI that was called cash. Store credit came as no money. */
export const canCorrectPayment = ({
  status,
  storeCreditOf,
}: Pick<PaymentDetail, 'status' | 'storeCreditOf'>): boolean => !isOver(status) && !storeCreditOf

/** How the money came; what brought none is called what it is. */
export function paymentSource({
  source,
  storeCreditOf,
  heldFor,
}: Pick<PaymentDetail, 'source' | 'storeCreditOf' | 'heldFor'>): string {
  if (storeCreditOf) return tr('Store credit')
  // Instalments come in cash or through the bank.
  if (source === 'OTHER' && heldFor?.kind === 'gold-scheme') return tr('Scheme bonus')
  return modeWord(source)
}

/** What became of money that no bill has used. */
export function wentWords(
  { amountPaise, isEarned, isKept, reason, reference }: PaymentDetail['refunds'][number],
  day: string,
): string {
  const why = [returnReasonWords(reason, getLang()), reference].filter(Boolean).join(' · ')
  const told = [formatPaise(amountPaise), day, why] as const
  if (isEarned) return trf('Kept {0} on {1} — {2}', ...told)
  return isKept
    ? trf('{0} became store credit on {1} — {2}', ...told)
    : trf('Refunded {0} on {1} — {2}', ...told)
}

/** What of a payment waits, and for what. */
export const waitingWords = ({ unappliedAmountPaise, heldFor }: Payment): string => {
  const amount = formatPaise(unappliedAmountPaise)
  return heldFor
    ? trf('{0} held: {1}', amount, tr(HELD_SOURCES[heldFor.kind]))
    : trf('{0} not applied', amount)
}

/** Only what was never used can have been a mistake. */
export const canCancelPayment = (payment: Payment): boolean =>
  (payment.status === 'UNMATCHED' || payment.status === 'SUGGESTED' || Boolean(payment.heldFor)) &&
  payment.allocations.length === 0 &&
  payment.refunds.length === 0 &&
  payment.unappliedAmountPaise === payment.amountPaise

/** What earlier refunds left of the money that came; what went to the tax office never did. */
export const refundablePaise = ({ amountPaise, refunds, tdsPaise }: Payment): number =>
  refunds.reduce((left, refund) => left - refund.amountPaise, amountPaise - (tdsPaise ?? 0))

const appliedPaise = ({ allocations }: Pick<PaymentDetail, 'allocations'>): number =>
  allocations.reduce((sum, part) => sum + part.amountPaise, 0)

/** What went on bills between two looks at a payment. */
export const newlyApplied = (before: PaymentDetail, after: PaymentDetail): number =>
  appliedPaise(after) - appliedPaise(before)

/** Why less of it is on a bill than somebody put there; null where all of it is. */
export const oldGoodsPay = (
  wantedPaise: number,
  before: PaymentDetail,
  after: PaymentDetail,
): string | null =>
  newlyApplied(before, after) < wantedPaise
    ? tr(
        'Old goods that were handed in pay the rest of this bill. If the customer keeps them after all, take them off the bill.',
      )
    : null

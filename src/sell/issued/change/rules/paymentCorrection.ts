import { indiaDay } from '#/billing/indiaDay'
import { present } from '#/billing/present'
import type { PaymentDetail } from '#/money/payments/client'
import type { PaymentCorrection } from '../client'

export interface TypedPayment {
  amountPaise: number
  source: string
  /** In India. */
  day: string
}

/** Only what differs from the payment. A day that stays keeps its hour, too. */
export function correctionOf(
  payment: Pick<PaymentDetail, 'amountPaise' | 'source' | 'receivedAt'>,
  { amountPaise, source, day }: TypedPayment,
): PaymentCorrection {
  return present({
    amountPaise: amountPaise === payment.amountPaise ? undefined : amountPaise,
    source: source === payment.source ? undefined : source,
    receivedAt: day === indiaDay(payment.receivedAt) ? undefined : `${day}T00:00:00.000Z`,
  })
}

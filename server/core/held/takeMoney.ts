import { joinCheque } from '../banking/cheques'
import { openDay } from '../expenses/openDay'
import type { HeldFor, Payment } from '../payments/payments'
import { takePayment } from '../payments/take'
import { cameEarlier } from '../till/shiftRecords'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** Money that a desk takes before there is a bill. */
export interface MoneyTaken {
  /** Null for a stranger, such as who buys a voucher. */
  contactId: string | null
  amountPaise: number
  source: Payment['source']
  /** The number of what it is taken for, by which the payment is known. */
  reference: string | null
  payerName?: string | null | undefined
  /** The day that somebody typed; without one it is taken now, or when the phone took it. */
  receivedOn?: string | null | undefined
  /** Of a cheque or a transfer. */
  instrumentNo?: string | null | undefined
  bankAccountId?: string | null | undefined
  /** What of it went to the tax office instead. */
  tdsPaise?: number | undefined
  tdsSection?: string | undefined
  isSetOff?: true
  /** Taken before there is a bill, for any bill of the customer. */
  isAdvance?: true
}

export function takeMoney(
  shop: Shop,
  { receivedOn, ...money }: MoneyTaken,
  heldFor?: HeldFor,
): Saved<Payment> {
  const came = receivedOn ? cameEarlier(shop, openDay(shop, receivedOn)) : null
  const payment = takePayment(shop, { ...money, ...came }, heldFor)
  joinCheque(shop, payment)
  return payment
}

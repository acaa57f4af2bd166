import { tr } from '#/i18n/tr'
import { eq } from '../clauses'
import { database, invoices, payments } from '../database'
import { claimThisDevice } from '../device/claimThisDevice'
import type { Invoice } from '../records/Invoice'
import type { Payment } from '../records/Payment'
import { SYNC_PENDING } from '../schema'
import { isWholeFrom } from './values'

type PaymentArguments = [
  bill: Invoice,
  amountPaise: number,
  source?: string,
  counterSessionId?: string | null,
  receivedAt?: number,
]

/** A payment for a bill, taken now unless another time is said, and written inside a block that writes more than this. */
export function createPayment(
  ...[bill, amountPaise, source = 'CASH', counterSessionId = null, receivedAt]: PaymentArguments
): Payment {
  if (!isWholeFrom(1, amountPaise)) {
    throw new Error(tr('A payment needs a whole amount in paise'))
  }
  const now = Date.now()
  return payments.create({
    invoice_id: bill.id,
    contact_id: bill.customerId,
    amount_paise: amountPaise,
    unapplied_paise: amountPaise,
    source,
    counter_session_id: counterSessionId,
    status: 'UNMATCHED',
    received_at: receivedAt ?? now,
    allocations: '',
    sync_status: SYNC_PENDING,
    created_at: now,
    updated_at: now,
  })
}

/** A payment taken for a bill of this phone, in cash or in another mode. */
export async function recordCashPayment(...payment: PaymentArguments): Promise<Payment> {
  await claimThisDevice()
  return database.write(async () => {
    // Sent to nobody, the money would be missing from the books.
    if ((await invoices.query(eq('id', payment[0].id)).count()) === 0) {
      throw new Error(tr('The bill this payment was taken for is no longer on this device.'))
    }
    return createPayment(...payment)
  })
}

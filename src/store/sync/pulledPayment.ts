/*
 * Turns a pulled payment into the values of the phone's row, with the contact under the phone's
 * own id and fallbacks for amounts, source, status and time that cannot be read.
 */
import { numberOf, textOf, timeOf, type Pulled } from './pulledValues'
import type { LocalId } from './pulledBill'

export function paymentValues(payment: Pulled, localId: LocalId, now: number) {
  // Without a contact id, localId is not called and null is stored.
  const contact = textOf(payment['contactId'])
  return {
    server_id: payment.id,
    contact_id: contact && localId(contact),
    amount_paise: numberOf(payment['amountPaise']) ?? 0,
    unapplied_paise: numberOf(payment['unappliedAmountPaise']) ?? 0,
    source: textOf(payment['source']) ?? '',
    status: textOf(payment['status']) ?? '',
    received_at: timeOf(payment['receivedAt']) ?? now,
    reference: textOf(payment['reference']),
    payer_name: textOf(payment['payerName']),
    counter_session_id: textOf(payment['counterSessionId']),
    allocations: JSON.stringify(payment['allocations'] ?? []),
    updated_at: now,
  }
}

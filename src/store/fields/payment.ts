/*
 * Describes how a row of `payments` is read, filled from a pulled payment and sent. The phone
 * sends how, when and by whom money was paid; what was done with it afterwards is only taken from
 * the server.
 */
import { always, fieldsIn, never, ownWay, whenFilled } from './Field'
import { figure, flag, list, number, text, words } from './kinds'
import { timeOf } from './pulledValues'

const field = fieldsIn<'payments'>()

const SENT_AS_THEY_ARE: readonly unknown[] = ['UPI', 'CARD', 'BANK']

export const PAYMENT_FIELDS = {
  source: field('source', words, {
    // Everything outside the list goes out as CASH, an empty source included; "UPI" goes as it is.
    push: (source) => (SENT_AS_THEY_ARE.includes(source) ? source : 'CASH'),
  }),
  amountPaise: field('amount_paise', figure, { push: always }),
  receivedAt: field('received_at', figure, {
    // The row holds milliseconds and the server gets ISO text: 0 would go as
    // "1970-01-01T00:00:00.000Z".
    push: (_, { raw }) => new Date(raw.received_at).toISOString(),
    // The column needs a number, so a time that cannot be read becomes the moment of the pull.
    pull: (payment) => timeOf(payment['receivedAt']) ?? Date.now(),
  }),
  reference: field('reference', text, { push: whenFilled }),
  payerName: field('payer_name', text, { push: whenFilled }),
  counterSessionId: field('counter_session_id', text, { push: whenFilled }),

  // What has become of the money is the server's to say.
  unappliedPaise: field('unapplied_paise', figure, { as: 'unappliedAmountPaise', push: never }),
  status: field('status', words, { push: never }),
  allocations: field('allocations', list, {
    push: never,
    // No allocations are stored as "[]", not as null.
    pull: (payment) => JSON.stringify(payment['allocations'] ?? []),
  }),
  isAdvance: field('is_advance', flag, { push: never }),
  /** What became a credit of the customer's: no money came. */
  storeCreditOf: field('store_credit_of', text, { push: never }),

  serverId: field(
    'server_id',
    { ...words, read: (id: string) => id || null },
    { as: 'id', push: never },
  ),
  // By the phone's own ids: see `applyPayments`.
  contactId: field('contact_id', text, ownWay),
  invoiceId: field('invoice_id', text, ownWay),
  syncState: field('sync_status', words, ownWay),
  syncError: field('sync_error', text, ownWay),
  deletedAt: field('deleted_at', number, ownWay),
}

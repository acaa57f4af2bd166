import { isRecord } from '#/net/isRecord'
import { fieldsIn, never, ownWay } from './Field'
import { figure, json, mark, note, number, sum, text, time, words } from './kinds'
import { flagOf, jsonOf, numberOf, textOf, timeOf, type Pulled } from './pulledValues'

const field = fieldsIn<'invoices'>()

/** An older server leaves it out: then what the phone knows stays. */
const ifTold =
  <V>(name: string, read: (sent: unknown) => V | null) =>
  (bill: Pulled) =>
    read(bill[name]) || undefined

/** What decides which taxes stand on the bill's paper, and who pays them. */
export const TAXATION_FIELDS = {
  documentType: field('document_type', text, { pull: ifTold('documentType', textOf) }),
  sellerRegistrationType: field('seller_registration_type', text, {
    pull: ({ sellerSnapshot: seller }) =>
      isRecord(seller) ? textOf(seller['registrationType']) : undefined,
  }),
  placeOfSupply: field('place_of_supply', text, { pull: ifTold('placeOfSupplyStateCode', textOf) }),
  reverseCharge: field('reverse_charge', mark, {
    pull: (bill) => flagOf(bill['reverseCharge']) ?? undefined,
  }),
}

/** What is sent of a bill `invoiceBody` says, for the sync and the preview alike. */
export const BILL_FIELDS = {
  invoiceNumber: field('invoice_number', text),
  invoiceDate: field('invoice_date', figure, {
    pull: (bill) => timeOf(bill['invoiceDate']) ?? undefined,
  }),
  dueDate: field('due_date', time),
  subtotalPaise: field('subtotal_paise', figure, {
    pull: (bill) => numberOf(bill['taxableAmountPaise']) ?? numberOf(bill['subtotalPaise']) ?? 0,
  }),
  taxPaise: field('tax_paise', figure, { as: 'totalTaxPaise' }),
  cessPaise: field('cess_paise', sum),
  totalPaise: field('total_paise', figure),
  debitedPaise: field('debited_paise', sum),
  creditedPaise: field('credited_paise', sum),
  /** Empty until the server has told it. */
  amountPaidPaise: field('amount_paid_paise', number),
  /** Given to the customer, whose old item was worth more than the bill. */
  paidOutPaise: field('paid_out_paise', sum),
  roundOffPaise: field('round_off_paise', sum),
  tcsPaise: field('tcs_paise', sum),
  notes: field('notes', note),
  terms: field('terms', note),
  shipTo: field('ship_to', json, {
    pull: (bill) => (bill['shipTo'] === undefined ? undefined : jsonOf(bill['shipTo'])),
  }),

  ...TAXATION_FIELDS,

  isEstimate: field('is_estimate', mark, { pull: () => false }),
  serverId: field('server_id', text, { as: 'id', push: never }),
  // These hang on what else is on the phone: see `applyBills`.
  billOptions: field('bill_options', text, ownWay),
  customerId: field('customer_id', words, ownWay),
  localNumber: field('local_number', words, ownWay),
  syncState: field('sync_status', words, ownWay),
  syncError: field('sync_error', text, ownWay),
  updatedAt: field('updated_at', figure, ownWay),
  deletedAt: field('deleted_at', time, ownWay),
}

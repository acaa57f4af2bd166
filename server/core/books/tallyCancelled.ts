import { addDays } from '#/billing/lawDays'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import type { Days, VoucherType } from './voucher'

/** A document that the books count no more. */
export interface Cancelled {
  type: VoucherType
  id: string
  number: string | null
  day: string
}

interface Undone {
  type: VoucherType
  kind: Kind
  /** Its fields. */
  date: string
  number?: string
  /** Which of its kind; all, if it is missing. */
  only?: string
}

/** Numbered ones begin as drafts: without a number they were never in the books. */
const DOCUMENTS: readonly Undone[] = [
  { type: 'invoice', kind: 'invoice', date: 'invoiceDate', number: 'invoiceNumber' },
  {
    type: 'farmer-produce',
    kind: 'invoice',
    date: 'invoiceDate',
    number: 'invoiceNumber',
    only: "json_extract(data, '$.origin') = 'MANDI'",
  },
  { type: 'credit-note', kind: 'creditNote', date: 'noteDate', number: 'creditNoteNumber' },
  { type: 'sales-debit-note', kind: 'salesDebitNote', date: 'noteDate', number: 'debitNoteNumber' },
  { type: 'payment', kind: 'payment', date: 'receivedAt' },
  { type: 'purchase', kind: 'purchaseBill', date: 'billDate' },
  {
    type: 'debit-note',
    kind: 'purchaseDebitNote',
    date: 'debitNoteDate',
    number: 'debitNoteNumber',
  },
  { type: 'supplier-payment', kind: 'supplierPayment', date: 'paidAt' },
  { type: 'expense', kind: 'expense', date: 'day' },
  { type: 'other-income', kind: 'otherIncome', date: 'day' },
  { type: 'patti', kind: 'mandiPatti', date: 'pattiDate', number: 'number' },
]

const indiaDayOf = (time: string): string => `date(${time}, '+330 minutes')`

/** Some kinds know when they were cancelled, some have a history, and the others change no more after it. */
const queryOf = ({ kind, date, number, only = 'true' }: Undone): string =>
  `WITH gone AS MATERIALIZED (
     SELECT id, ${number ? `json_extract(data, '$.${number}')` : 'NULL'} AS number,
       coalesce(json_extract(data, '$.bookedOn'), ${indiaDayOf(`json_extract(data, '$.${date}')`)}) AS day,
       ${indiaDayOf(`coalesce(json_extract(data, '$.voidedAt'),
         (SELECT min(version.created_at) FROM records AS version
          WHERE version.business_id = :business AND version.kind = 'documentVersion'
            AND json_extract(version.data, '$.documentId') = records.id
            AND json_extract(version.data, '$.action') IN ('cancel', 'void')),
         updated_at)`)} AS cancelledOn
     FROM records WHERE business_id = :business AND kind = '${kind}' AND updated_at >= :since
       AND (json_extract(data, '$.status') IN ('CANCELLED', 'WITHDRAWN')
         OR json_extract(data, '$.voidedAt') IS NOT NULL) AND ${only})
   SELECT id, number, day FROM gone
   WHERE (day BETWEEN :from AND :to OR cancelledOn BETWEEN :from AND :to)
     ${number ? 'AND number IS NOT NULL' : ''} ORDER BY day, id`

/**
 * Documents of some days that were cancelled, and those of other days that were cancelled on these: whoever has
 * imported one keeps it until a file says that it is gone.
 */
export const cancelledDocuments = (shop: Shop, days: Days): Cancelled[] =>
  DOCUMENTS.flatMap((document) =>
    shop
      // Whatever was cancelled has changed since its day, which spares reading all that came before.
      .rows<Omit<Cancelled, 'type'>>(queryOf(document), {
        ...days,
        since: addDays(days.from, -1) ?? days.from,
      })
      .map((gone) => ({ ...gone, type: document.type })),
  )

import { addDays } from '#/billing/lawDays'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { inTurns } from '../../frame/inTurns'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import type { Days, VoucherType } from './voucher'

/** A document that the books count no more. */
export interface Cancelled {
  type: VoucherType
  id: string
  number: string | null
  day: string
  amountPaise: number | null
  isMoneyless: number | null
}

/** A kind of document that is a record of its own. */
interface Kept {
  type: VoucherType
  kind: Kind
  /** Its fields. */
  date: string
  number?: string
}

/** Numbered ones begin as drafts: without a number they were never in the books. */
export const DOCUMENTS: readonly Kept[] = [
  { type: 'invoice', kind: 'invoice', date: 'invoiceDate', number: 'invoiceNumber' },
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

export const indiaDayOf = (time: string): string => `date(${time}, '+330 minutes')`

/** On which day the books have it. */
export const bookedDayOf = ({ date }: Pick<Kept, 'date'>): string =>
  `coalesce(json_extract(data, '$.bookedOn'), ${indiaDayOf(`json_extract(data, '$.${date}')`)})`

/** Some kinds know when they were cancelled, some have a history, and the others change no more after it. */
const queryOf = ({ kind, number, ...document }: Kept): string =>
  `WITH gone AS MATERIALIZED (
     SELECT id, ${number ? `json_extract(data, '$.${number}')` : 'NULL'} AS number,
       json_extract(data, '$.origin') AS origin,
       coalesce(json_extract(data, '$.amountPaise'), json_extract(data, '$.totalPaise')) AS amountPaise,
       json_extract(data, '$.restOf') IS NOT NULL AS isMoneyless,
       ${bookedDayOf(document)} AS day,
       ${indiaDayOf(`coalesce(json_extract(data, '$.voidedAt'),
         (SELECT min(version.created_at) FROM records AS version
          WHERE version.business_id = :business AND version.kind = 'documentVersion'
            AND json_extract(version.data, '$.documentId') = records.id
            AND json_extract(version.data, '$.action') IN ('cancel', 'void')),
         updated_at)`)} AS cancelledOn
     FROM records WHERE business_id = :business AND kind = '${kind}' AND updated_at >= :since
       AND (json_extract(data, '$.status') IN ('CANCELLED', 'WITHDRAWN')
         OR json_extract(data, '$.voidedAt') IS NOT NULL))
   SELECT id, number, day, origin, amountPaise, isMoneyless FROM gone
   WHERE (day BETWEEN :from AND :to OR cancelledOn BETWEEN :from AND :to)
     ${number ? 'AND number IS NOT NULL' : ''} ORDER BY day, id`

/**
 * Documents of some days that were cancelled, and those of other days that were cancelled on these: whoever has
 * imported one keeps it until a file says that it is gone.
 */
export async function cancelledDocuments(shop: Shop, days: Days): Promise<Cancelled[]> {
  // Whatever was cancelled has changed since its day, which spares reading all that came before.
  const asked = { ...days, since: addDays(days.from, -1) ?? days.from }
  const all: Cancelled[] = []
  await inTurns(DOCUMENTS, (document) => {
    const gone = shop.rows<Omit<Cancelled, 'type'> & { origin: string | null }>(
      queryOf(document),
      asked,
    )
    for (const { origin, ...one } of gone) {
      all.push({ ...one, type: document.type })
      // What farmers were owed for it stands in the books beside the bill.
      if (isMandiBill(origin)) all.push({ ...one, type: 'farmer-produce' })
    }
  })
  return all
}

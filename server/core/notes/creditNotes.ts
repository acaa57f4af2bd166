import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { BillFigures, BillLine } from '../bills/price'
import type { Corrects } from './common'

/** What some of a bill's line is worth. Tax and cess stand beside the rest, as on the bill. */
export interface Worth extends Pick<
  BillLine,
  'taxableAmountPaise' | 'cgstPaise' | 'sgstPaise' | 'utgstPaise' | 'igstPaise' | 'cessPaise'
> {
  /** Land, or what was paid for the buyer. */
  untaxedPaise: number
}

type SoldAs = Pick<
  BillLine,
  | 'productId'
  | 'serviceItemId'
  | 'isCharge'
  | 'sourceName'
  | 'hsnCode'
  | 'unit'
  | 'unitPricePaise'
  | 'inclusivePricePaise'
  | 'priceIncludesTax'
  | 'gstRateBps'
  | 'tradeFields'
>

export interface CreditLine extends SoldAs, Worth {
  /** The bill's line, which a note has once. */
  id: string
  originalInvoiceLineId: string
  quantity: string
  /** With its GST, where an amount was credited and not a quantity. */
  amountPaise: number | null
  description: string | null
  /** The pieces that came back. */
  serialNumbers: string[] | null
  /** With its GST, as on the bill. */
  lineTotalPaise: number
  corrects?: Corrects
}

export interface CreditNote extends Omit<BillFigures, 'discountPaise'> {
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
  creditNoteNumber: string | null
  noteDate: string
  reason: string
  contactId: string
  buyerSnapshot: Record<string, unknown>
  originalInvoiceId: string
  lines: CreditLine[]
  /** What it takes back was used up in another way: nothing on the bill is free to be billed again. */
  freesNothing?: true
  /**
   * With the others on its bill, it took back all of a desk's bill, which is made anew: what was served leaves the shelf
   * with that one, and not twice.
   */
  isBilledAnew?: boolean
}

export const creditNotes = (shop: Shop): Records<CreditNote> =>
  shop.records<CreditNote>('creditNote', 'Credit note')

/** Each bill of a list asks for its own. */
export const CREDIT_INDEX = `
  CREATE INDEX IF NOT EXISTS credit_notes_by_bill ON records (business_id, json_extract(data, '$.originalInvoiceId'))
    WHERE kind = 'creditNote';
`

/** Those that count, the oldest first: all of the shop, whoever asks. */
export const issuedCredits = (shop: Shop, originalInvoiceId: string): Saved<CreditNote>[] =>
  creditNotes(shop.whole)
    .list({ where: { originalInvoiceId, status: 'ISSUED' } })
    .toSorted((a, b) => Date.parse(a.noteDate) - Date.parse(b.noteDate))

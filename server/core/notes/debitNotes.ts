/*
 * Holds the debit note on an issued bill, with its stored records, and works out what a customer
 * is charged on top. chargedOn finds the bill's line for each extra, has debitOf price it, and
 * adds the lines up into the figures of a note; it stores nothing itself. The rate, cess and place
 * of supply come from the bill, so the caller chooses only the line, the extra price, the quantity
 * and a description.
 */
import { computeLine } from '#/billing/computeLine'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { type BillFigures, type BillLine, headsOf, type Heads, sumOfHeads } from '../bills/price'
import { textOf } from '../books/bills'
import { checkTotal } from '../documents/checkTotal'
import type { Corrects } from './common'

export interface DebitLine extends Heads {
  id: string
  originalInvoiceLineId: string
  /** More for each unit, before GST. */
  additionalUnitPricePaise: number
  quantity: string
  description: string | null
  sourceName: string
  taxableAmountPaise: number
  cessPaise: number
  lineTotalPaise: number
  /** Absent where it is that of the bill's line. */
  gstRateBps?: number
  corrects?: Corrects
}

type Figures = Omit<BillFigures, 'discountPaise' | 'roundOffPaise' | 'tcsPaise'>

/** Charges a customer more on an issued bill. */
export interface SalesDebitNote extends Figures {
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
  debitNoteNumber: string | null
  noteDate: string
  reason: string
  contactId: string
  buyerSnapshot: Record<string, unknown>
  originalInvoiceId: string
  lines: DebitLine[]
  /** Of one that charges interest: the last day for which it does. */
  interestUpTo?: string
}

export const salesDebitNotes = (shop: Shop): Records<SalesDebitNote> =>
  shop.records<SalesDebitNote>('salesDebitNote', 'Debit note')

/**
 * Drafts and cancelled notes are left out. The list is not sorted here: a caller that needs the
 * notes by date sorts them itself, as correctionsOf does.
 */
export const issuedDebits = (shop: Shop, originalInvoiceId: string): Saved<SalesDebitNote>[] =>
  salesDebitNotes(shop.whole).list({ where: { originalInvoiceId, status: 'ISSUED' } })

export interface ExtraLine {
  originalInvoiceLineId: string
  additionalUnitPricePaise: number
  /** Absent for the whole line. */
  quantity?: string | null | undefined
  description?: string | null | undefined
}

function debitOf(bill: Bill, line: BillLine, extra: ExtraLine): DebitLine {
  const billed = qtyToMillis(line.quantity) ?? 0
  // Quantities are compared in thousandths. An absent, null or empty one takes the whole line:
  // with 10 billed, that is 10000, while "2.5" is 2500.
  const qtyMillis = extra.quantity ? (qtyToMillis(extra.quantity) ?? 0) : billed
  if (qtyMillis > billed) {
    refuse(
      422,
      'MORE_THAN_BILLED',
      `${line.sourceName}: only ${millisToQtyString(billed)} was billed.`,
    )
  }
  const seller = textOf(bill.sellerSnapshot['stateCode']) ?? ''
  const place = bill.placeOfSupplyStateCode
  const isInState = isIntraStateSupply(seller, place, bill.supplyType)
  // The price is only the extra for each unit, not the new price. 200 paise more on 10 units at
  // 18% gives 2000 taxable and 360 tax.
  const { taxablePaise, taxPaise, cessPaise } = computeLine({
    qtyMillis,
    unitPricePaise: extra.additionalUnitPricePaise,
    evenTax: isInState,
    gstRateBps: line.gstRateBps,
    cessRateBps: line.cessBps,
  })
  checkTotal(taxablePaise + taxPaise)
  // lineTotalPaise has the tax in it but not the cess, which stands beside it: 2360 in that
  // example, whatever the cess. A blank description is stored as null.
  return {
    ...headsOf(taxPaise, isInState, place),
    id: line.id,
    originalInvoiceLineId: line.id,
    sourceName: line.sourceName,
    additionalUnitPricePaise: extra.additionalUnitPricePaise,
    cessPaise,
    gstRateBps: line.gstRateBps,
    quantity: millisToQtyString(qtyMillis),
    description: extra.description?.trim() || null,
    taxableAmountPaise: taxablePaise,
    lineTotalPaise: taxablePaise + taxPaise,
  }
}

/** What more a customer is charged, with GST at each item's own rate. */
export function chargedOn(bill: Bill, extras: readonly ExtraLine[]) {
  const byId = new Map(bill.lines.map((line) => [line.id, line]))
  const lines = extras.map((extra) =>
    debitOf(
      bill,
      byId.get(extra.originalInvoiceLineId) ??
        refuse(422, 'NO_SUCH_LINE', 'That line is not on this bill.'),
      extra,
    ),
  )
  const sum = (of: (line: DebitLine) => number) => lines.reduce((all, line) => all + of(line), 0)
  const heads = sumOfHeads(lines)
  const taxableAmountPaise = sum((line) => line.taxableAmountPaise)
  const cessPaise = sum((line) => line.cessPaise)
  const totalTaxPaise = heads.cgstPaise + heads.sgstPaise + heads.utgstPaise + heads.igstPaise
  // On reverse charge tax and cess stay out of the total, though the heads and totalTaxPaise are
  // still filled in. With 2000 taxable, 360 tax and no cess the total is 2000 there, and 2360
  // otherwise.
  const taxes = bill.reverseCharge ? 0 : totalTaxPaise + cessPaise
  const figures: Figures = {
    ...heads,
    taxableAmountPaise,
    totalTaxPaise,
    cessPaise,
    totalPaise: taxableAmountPaise + taxes,
  }
  return { lines, figures }
}

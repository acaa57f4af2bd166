import { dayDigits } from '../../../src/billing/dayDigits'
import { indiaDay } from '../../../src/billing/indiaDay'
import { timesOver } from '../../../src/billing/rounding'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import type { OnPaper } from '../papers/documents'
import { payBoxOn } from '../papers/upiSlip'
import { type CreditLine, type CreditNote, creditNotes } from './creditNotes'
import { type DebitLine, type SalesDebitNote, salesDebitNotes } from './debitNotes'

type Priced = Partial<Pick<BillLine, 'unitPricePaise' | 'inclusivePricePaise' | 'priceIncludesTax'>>

/** A line of the bill as the note has it: so much of it, for so much. */
function lineOn(billed: BillLine, line: CreditLine | DebitLine, priced: Priced = {}): BillLine {
  const { corrects, description, taxableAmountPaise, lineTotalPaise, cessPaise } = line
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise } = line
  const part = (paise: number): number =>
    billed.taxableAmountPaise ? timesOver(paise, taxableAmountPaise, billed.taxableAmountPaise) : 0
  const rate = corrects && `GST ${corrects.from.rateBps / 100}% → ${corrects.toRateBps / 100}%`
  return {
    ...{ ...billed, ...priced, quantity: line.quantity, freeQuantity: null, unitFactor: null },
    ...{ cgstPaise, sgstPaise, utgstPaise, igstPaise, cessPaise },
    ...{ taxableAmountPaise, lineTotalPaise, description: rate ?? description },
    ...{ discountPaise: part(billed.discountPaise), billDiscountPaise: 0 },
    gstRateBps: corrects?.toRateBps ?? billed.gstRateBps,
    serialNumbers: 'serialNumbers' in line ? line.serialNumbers : null,
  }
}

interface Noted {
  heading: string
  number: string | null
  lines: BillLine[]
}

/** The law asks a note to name the bill that it changes. */
function onPaper(
  shop: Shop,
  note: Saved<CreditNote> | Saved<SalesDebitNote>,
  { heading, number, lines }: Noted,
): OnPaper {
  if (!number) refuse(409, 'NOT_ISSUED', 'This note has no number yet. Issue it first.')
  const bill = bills(shop).get(note.originalInvoiceId)
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise, cessPaise, totalPaise } = note
  const { taxableAmountPaise, totalTaxPaise, contactId, buyerSnapshot } = note
  const paper: Saved<Bill> = {
    ...{ ...bill, id: note.id, createdAt: note.createdAt, updatedAt: note.updatedAt, lines },
    ...{ invoiceNumber: number, invoiceDate: note.noteDate, status: 'ISSUED' },
    ...{ cgstPaise, sgstPaise, utgstPaise, igstPaise, cessPaise, totalPaise },
    ...{ taxableAmountPaise, totalTaxPaise, contactId, buyerSnapshot, discountPaise: 0 },
    roundOffPaise: 'roundOffPaise' in note ? note.roundOffPaise : 0,
    tcsPaise: 'tcsPaise' in note ? note.tcsPaise : 0,
    ...{ terms: null, tradeFields: null, balanceDuePaise: 0 },
  }
  const billedOn = dayDigits(indiaDay(bill.invoiceDate))
  return {
    bill: paper,
    own: {
      heading,
      facts: [
        ['Against bill', `${bill.invoiceNumber} of ${billedOn}`],
        ['Reason', note.reason],
      ],
      payBox:
        'debitNoteNumber' in note ? payBoxOn(shop, 'SALES_DEBIT_NOTE', totalPaise, number) : null,
    },
  }
}

const billedLines = (shop: Shop, billId: string): ReadonlyMap<string, BillLine> =>
  new Map(
    bills(shop)
      .get(billId)
      .lines.map((line) => [line.id, line]),
  )

export function creditNoteOnPaper(shop: Shop, id: string): OnPaper {
  const note = creditNotes(shop).get(id)
  const billed = billedLines(shop, note.originalInvoiceId)
  return onPaper(shop, note, {
    ...{ heading: 'Credit note', number: note.creditNoteNumber },
    lines: note.lines.flatMap((line) => {
      const of = billed.get(line.originalInvoiceLineId)
      return of ? lineOn(of, line) : []
    }),
  })
}

export function debitNoteOnPaper(shop: Shop, id: string): OnPaper {
  const note = salesDebitNotes(shop).get(id)
  const billed = billedLines(shop, note.originalInvoiceId)
  return onPaper(shop, note, {
    ...{ heading: 'Debit note', number: note.debitNoteNumber },
    lines: note.lines.flatMap((line) => {
      const of = billed.get(line.originalInvoiceLineId)
      const unitPricePaise = line.additionalUnitPricePaise
      return of
        ? lineOn(of, line, { unitPricePaise, inclusivePricePaise: null, priceIncludesTax: false })
        : []
    }),
  })
}

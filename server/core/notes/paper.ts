/*
 * Dresses a credit or debit note up as a bill, so that it can be shown in the same form. Each line
 * of the note is matched by id to the line that was billed, which supplies the name and other
 * details, while the note supplies amounts and quantity. onPaper then lays the note's number,
 * date, buyer and totals over a copy of the bill, and adds the facts and the pay slip. The copy is
 * handed back and not saved here.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { loosePieces } from '#/documents/sales/credit/rules/pieces'
import { HEAD_FIELDS } from '#/sell/issued/rules/headTexts'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { withoutFields } from '../../frame/withoutFields'
import { type Bill, bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { products } from '../items/items'
import { toAskOn } from '../figures/owedInAll'
import type { OnPaper } from '../papers/documents'
import { paySlipOn } from '../papers/upiSlip'
import { type CreditLine, type CreditNote, creditNotes } from './creditNotes'
import { type DebitLine, type SalesDebitNote, salesDebitNotes } from './debitNotes'

/** Four tablets of a strip are told as such, and not as 0.4 strips. */
function inPieces(shop: Shop, billed: BillLine, { quantity }: CreditLine): Partial<BillLine> {
  const { productId, unitFactor, unitPricePaise, inclusivePricePaise } = billed
  const pieces = loosePieces(quantity, unitFactor)
  // An empty object changes nothing when it is spread, so a line without loose pieces keeps its
  // quantity and price.
  if (!pieces) return {}
  const each = (paise: number): number => timesOver(paise, 1, Number(unitFactor))
  // With 10 tablets to a strip at 5000 paise, a quantity of 0.4 becomes 4 pieces at 500 paise
  // each. An inclusive price of null or 0 stays as it is.
  return {
    quantity: String(pieces),
    unit: products(shop).find(productId ?? '')?.unit ?? 'PCS',
    unitPricePaise: each(unitPricePaise),
    inclusivePricePaise: inclusivePricePaise && each(inclusivePricePaise),
  }
}

/** Their price is shared among all of them: without this the note looks as if it gave back too little. */
function freeWords({ quantity, freeQuantity }: BillLine, line: CreditLine): string | null {
  // For 10 billed and 2 free it says "2 of 12 were free". A line that only takes money off has
  // quantity 0 and gets no such words.
  const free = Number(freeQuantity ?? 0)
  return free > 0 && Number(line.quantity) > 0
    ? `${free} of ${Number(quantity) + free} were free`
    : null
}

/** A line of the bill as the note has it: so much of it, for so much. */
function lineOn(billed: BillLine, line: CreditLine | DebitLine): BillLine {
  const { corrects, description, taxableAmountPaise, lineTotalPaise, cessPaise } = line
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise } = line
  // Rates are in hundredths of a percent: from 1800 to 500 reads "GST 18% → 5%". Without a
  // correction the value is empty, and the line's own description is used below.
  const rate = corrects && `GST ${corrects.from.rateBps / 100}% → ${corrects.toRateBps / 100}%`
  // The billed line comes first, so whatever is not named after it is the bill's. Fields that tell
  // of the whole billed line, such as its discounts and serial numbers, must be cleared here or
  // they would show up on the note.
  return {
    ...billed,
    quantity: line.quantity,
    freeQuantity: null,
    // Nobody has saved anything on what comes back.
    mrpPaise: null,
    unitFactor: null,
    cgstPaise,
    sgstPaise,
    utgstPaise,
    igstPaise,
    cessPaise,
    taxableAmountPaise,
    lineTotalPaise,
    description: rate ?? description,
    discountPaise: 0,
    billDiscountPaise: 0,
    serialNumbers: null,
    gstRateBps: corrects?.toRateBps ?? billed.gstRateBps,
    hsnCode: corrects?.hsnCodes?.[1] ?? billed.hsnCode,
  }
}

/**
 * What differs between the two kinds of note. The number is null until the note is issued.
 */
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
  // Order matters: the bill's fields are spread first and the note's own replace them. The
  // credited, debited and balance sums are zero, since those of the bill say nothing about this
  // paper.
  const paper: Saved<Bill> = {
    ...withoutFields(bill, HEAD_FIELDS),
    id: note.id,
    createdAt: note.createdAt,
    updatedAt: note.updatedAt,
    lines,
    invoiceNumber: number,
    invoiceDate: note.noteDate,
    status: 'ISSUED',
    cgstPaise,
    sgstPaise,
    utgstPaise,
    igstPaise,
    cessPaise,
    totalPaise,
    taxableAmountPaise,
    totalTaxPaise,
    contactId,
    // Where the bill's goods went is no matter of the note.
    buyerSnapshot: { ...buyerSnapshot, facts: [] },
    discountPaise: 0,
    roundOffPaise: 'roundOffPaise' in note ? note.roundOffPaise : 0,
    tcsPaise: 'tcsPaise' in note ? note.tcsPaise : 0,
    terms: null,
    creditedPaise: 0,
    debitedPaise: 0,
    balanceDuePaise: 0,
  }
  const billedOn = dayDigits(indiaDay(bill.invoiceDate))
  // What a debit note adds is paid with its bill.
  const duePaise = 'debitNoteNumber' in note ? Math.min(totalPaise, toAskOn(shop, bill)) : 0
  // The slip asks for the smaller of the note's total and what is still to be asked on the bill: a
  // debit note of 50000 paise on a bill with 30000 left asks for 30000. For a credit note it is 0.
  return {
    bill: paper,
    own: {
      heading,
      facts: [
        ['Against bill', `${bill.invoiceNumber} of ${billedOn}`],
        ['Reason', note.reason],
      ],
      paySlip: paySlipOn(shop, 'SALES_DEBIT_NOTE', duePaise, number),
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
    heading: 'Credit note',
    number: note.creditNoteNumber,
    lines: note.lines.flatMap((line) => {
      const of = billed.get(line.originalInvoiceLineId)
      if (!of) return []
      const { taxableAmountPaise: part, serialNumbers } = line
      const whole = of.taxableAmountPaise
      // The billed discount is shared by taxable value: of 900 paise off a line worth 9000, a
      // return worth 3000 shows 300. A line worth nothing gets 0, which avoids dividing by zero.
      const discountPaise = whole ? timesOver(of.discountPaise, part, whole) : 0
      // inPieces has to come last, to replace the quantity and prices that lineOn has set. It
      // reads the billed line, because lineOn has already cleared the unit factor.
      const written = { ...lineOn(of, line), ...inPieces(shop, of, line) }
      const words = [written.description, freeWords(of, line)].filter(Boolean)
      return { ...written, description: words.join(' · ') || null, discountPaise, serialNumbers }
    }),
  })
}

export function debitNoteOnPaper(shop: Shop, id: string): OnPaper {
  const note = salesDebitNotes(shop).get(id)
  const billed = billedLines(shop, note.originalInvoiceId)
  return onPaper(shop, note, {
    heading: 'Debit note',
    number: note.debitNoteNumber,
    lines: note.lines.flatMap((line) => {
      const of = billed.get(line.originalInvoiceLineId)
      if (!of) return []
      // What is charged more is typed before its tax, and bears no discount.
      const priced = { inclusivePricePaise: null, priceIncludesTax: false }
      // The price shown is only what is added for each unit: 500 paise more on a price of 10000
      // shows as 500, not 10500.
      return { ...lineOn(of, line), ...priced, unitPricePaise: line.additionalUnitPricePaise }
    }),
  })
}

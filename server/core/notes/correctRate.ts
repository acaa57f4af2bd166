/*
 * Corrects the GST rate of one line of an issued bill by a note that moves tax and nothing else.
 * What the line bears by now is the bill's own amounts plus its issued debit notes less its issued
 * credit notes; the tax due at the new rate is set against that, and the difference becomes the
 * note. Since each correction is itself an issued note, a second one starts from the result of the
 * first. The note is issued in one go, without a draft: it is added, numbered, written to the
 * history and counted on its bill.
 */
import { computeLine } from '#/billing/computeLine'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { isUnderLut } from '#/billing/zeroRated'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { type BillLine, type Heads, headsOf } from '../bills/price'
import { textOf } from '../books/bills'
import { checkYearOpen } from '../books/closedYears'
import { noteVersion } from '../changes/history'
import { giveNumber } from '../documents/numbers'
import { announce } from '../messages/queue'
import { billOfNote, type Charged, nowText } from './common'
import { codeNow, rateNow } from './corrected'
import { type CreditNote, creditNotes, issuedCredits } from './creditNotes'
import { issuedDebits, type SalesDebitNote, salesDebitNotes } from './debitNotes'
import { countNotes } from './onBill'

/**
 * Cess is not a head: a rate correction leaves it alone, and its notes carry a cess of 0.
 */
const HEADS = ['cgstPaise', 'sgstPaise', 'utgstPaise', 'igstPaise'] as const

export const taxOf = (heads: Heads): number => HEADS.reduce((sum, head) => sum + heads[head], 0)

const headsBy = (of: (head: keyof Heads) => number): Heads => ({
  cgstPaise: of('cgstPaise'),
  sgstPaise: of('sgstPaise'),
  utgstPaise: of('utgstPaise'),
  igstPaise: of('igstPaise'),
})

const sumOf = (lines: readonly Heads[], part: keyof Heads): number =>
  lines.reduce((sum, one) => sum + one[part], 0)

/** What of a line is still sold, and what it bears by now: notes have changed all of it. */
export function chargedNow(shop: Shop, bill: Saved<Bill>, line: BillLine): Charged {
  const isOfLine = (one: { originalInvoiceLineId: string }) => one.originalInvoiceLineId === line.id
  const [credits, debits] = [issuedCredits(shop, bill.id), issuedDebits(shop, bill.id)]
  const less = credits.flatMap(({ lines }) => lines.filter(isOfLine))
  const more = debits.flatMap(({ lines }) => lines.filter(isOfLine))
  const taxable = (lines: readonly { taxableAmountPaise: number }[]) =>
    lines.reduce((sum, { taxableAmountPaise }) => sum + taxableAmountPaise, 0)
  // A line of 100000 paise sold at 5% bears 5000. After a debit note corrected it to 18% with
  // 13000 more, it bears 18000, still on 100000, because correcting notes have a taxable amount of
  // 0.
  return {
    ...headsBy((head) => line[head] + sumOf(more, head) - sumOf(less, head)),
    taxablePaise: line.taxableAmountPaise + taxable(more) - taxable(less),
    rateBps: rateNow(line, [...credits, ...debits]),
  }
}

/** An export under a bond, liquor, or what a composition shop sells bears no GST at any rate. */
export const bearsGst = (bill: Bill, { isLiquor }: BillLine): boolean =>
  bill.documentType === 'TAX_INVOICE' && !isUnderLut(bill) && !isLiquor

/** By how much each tax of a line changes at another rate. */
export function changeAtRate(
  shop: Shop,
  bill: Saved<Bill>,
  line: BillLine,
  rateBps: number,
): Heads {
  const now = chargedNow(shop, bill, line)
  const place = bill.placeOfSupplyStateCode
  const seller = textOf(bill.sellerSnapshot['stateCode']) ?? ''
  const isInState = isIntraStateSupply(seller, place, bill.supplyType)
  // One unit, 1000 thousandths, priced at all that is still taxable: the tax is worked out on that
  // sum, whatever quantity was sold or came back.
  const { taxPaise } = computeLine({
    qtyMillis: 1000,
    unitPricePaise: now.taxablePaise,
    gstRateBps: rateBps,
    evenTax: isInState,
  })
  const due = headsOf(taxPaise, isInState, place)
  // Negative where the new rate asks for less: between two states, 100000 paise going from 18% to
  // 5% gives 5000 - 18000 = -13000 for igstPaise.
  return headsBy((head) => due[head] - now[head])
}

/**
 * Only credit lines repeat these from the bill. The rate here stays the one on the bill; the new
 * one stands in `corrects`, where rateNow looks first.
 */
function soldAs(line: BillLine) {
  const { productId, serviceItemId, isCharge, hsnCode, unit, gstRateBps, tradeFields } = line
  const { unitPricePaise, inclusivePricePaise, priceIncludesTax } = line
  return {
    productId,
    serviceItemId,
    isCharge,
    hsnCode,
    unit,
    gstRateBps,
    tradeFields,
    unitPricePaise,
    inclusivePricePaise,
    priceIncludesTax,
  }
}

interface Correction {
  billId: string
  lineId: string
  rateBps: number
  /** Where that was wrong, too. */
  hsnCode?: string | undefined
  reason: string
}

/** Charges what was sold at another rate: a debit note for more tax, a credit note for less. */
export function correctRate(
  shop: Shop,
  { billId, lineId, rateBps, hsnCode, reason }: Correction,
): Saved<SalesDebitNote> | Saved<CreditNote> {
  const bill = billOfNote(shop, billId)
  const line =
    bill.lines.find(({ id }) => id === lineId) ??
    refuse(422, 'NO_SUCH_LINE', 'That line is not on this bill.')
  if (!bearsGst(bill, line)) {
    refuse(409, 'NO_GST', 'This item was sold without GST, so it has no rate to correct.')
  }
  const change = changeAtRate(shop, bill, line, rateBps)
  const isMore = taxOf(change) > 0
  if (taxOf(change) === 0) {
    refuse(409, 'RATE_IS_RIGHT', 'This item bears that GST already. There is nothing to correct.')
  }
  const noteDate = nowText(shop)
  checkYearOpen(shop, noteDate)

  const notes = [...issuedCredits(shop, bill.id), ...issuedDebits(shop, bill.id)]
  // The code of the latest note that changed it, else the bill's. Empty text where there is none,
  // as hsnCodes holds two strings.
  const codeBefore = codeNow(line, notes) ?? ''
  // Notes store amounts without a sign, since chargedNow adds debits and subtracts credits: -13000
  // becomes 13000 on a credit note.
  const heads = headsBy((head) => Math.abs(change[head]))
  const totalTaxPaise = taxOf(heads)
  const { contactId, buyerSnapshot } = bill
  const common = {
    status: 'ISSUED' as const,
    noteDate,
    reason,
    contactId,
    buyerSnapshot,
    originalInvoiceId: bill.id,
    ...heads,
    taxableAmountPaise: 0,
    cessPaise: 0,
    totalTaxPaise,
    totalPaise: bill.reverseCharge ? 0 : totalTaxPaise,
  }
  // `from` has to be read before the note is added. The note is stored as issued straight away, so
  // chargedNow would count it afterwards and show the new rate as the old one.
  const ofLine = {
    id: line.id,
    originalInvoiceLineId: line.id,
    sourceName: line.sourceName,
    ...heads,
    taxableAmountPaise: 0,
    cessPaise: 0,
    lineTotalPaise: totalTaxPaise,
    quantity: '0',
    description: null,
    corrects: {
      from: chargedNow(shop, bill, line),
      toRateBps: rateBps,
      ...(hsnCode && { hsnCodes: [codeBefore, hsnCode] as const }),
    },
  }
  const note = isMore
    ? salesDebitNotes(shop).add({
        ...common,
        debitNoteNumber: null,
        lines: [{ ...ofLine, additionalUnitPricePaise: 0 }],
      })
    : creditNotes(shop).add({
        ...common,
        creditNoteNumber: null,
        tcsPaise: 0,
        roundOffPaise: 0,
        lines: [
          {
            ...soldAs(line),
            ...ofLine,
            untaxedPaise: 0,
            amountPaise: null,
            serialNumbers: null,
          },
        ],
      })
  // The number is booked under the note's id, so the record must exist first. That is why it is
  // added with a null number and changed right after, and why the history gets the numbered one.
  const number = giveNumber(shop, {
    documentType: isMore ? 'sales-debit-note' : 'credit-note',
    id: note.id,
    date: noteDate,
  })
  const numbered = isMore
    ? salesDebitNotes(shop).change(note.id, { debitNoteNumber: number })
    : creditNotes(shop).change(note.id, { creditNoteNumber: number })
  noteVersion({ shop }, isMore ? 'sales_debit_note' : 'credit_note', 'original', numbered)
  countNotes(shop, bill.id)
  if (!isMore) announce(shop, 'credit_note', numbered)
  return numbered
}

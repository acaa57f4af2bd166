/*
 * Tells the books what issued credit notes and sales debit notes do to accounts and to what was
 * sold. Each source offers two views of the same notes: vouchers with balanced postings, and sold
 * lines that start as copies of the bill's lines and take on the note's own amounts. A sign runs
 * through both: 1 for a credit note and -1 for a debit note in postings, the other way round in
 * sold lines. Notes are dated by their day in India, and taxStays decides whether a credit note
 * still lowers the tax.
 */
import { indiaDay } from '#/billing/indiaDay'
import { creditNotePastDeadline, filedDayFor } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { madeWhenSold } from '../bills/followers'
import type { Heads } from '../bills/price'
import { goodsMillis } from '../bills/sell'
import { businessOf, hasNoGst, schemeOn } from '../business/business'
import { linesOf, textOf } from '../books/bills'
import {
  type Amount,
  amounts,
  type Asked,
  type Days,
  isWithin,
  type Sold,
  type Source,
  type TaxHead,
  type Voucher,
} from '../books/voucher'
import type { Corrects } from './common'
import { type CreditNote, creditNotes } from './creditNotes'
import { type SalesDebitNote, salesDebitNotes } from './debitNotes'
import { bringsGoods } from './goods'

type Note = CreditNote | SalesDebitNote
type Taxed = Heads & { cessPaise: number }

/**
 * Subtracting from zero keeps a zero amount at plain 0, where multiplying by -1 would give -0.
 */
const signed = (paise: number, sign: 1 | -1): number => (sign > 0 ? paise : 0 - paise)

const taxesOf = (one: Taxed, sign: 1 | -1): Record<TaxHead, number> => ({
  CGST: signed(one.cgstPaise, sign),
  SGST: signed(one.sgstPaise, sign),
  UTGST: signed(one.utgstPaise, sign),
  IGST: signed(one.igstPaise, sign),
  CESS: signed(one.cessPaise, sign),
})

const HEADS = ['CGST', 'SGST', 'UTGST', 'IGST', 'CESS'] as const

/** Whether a credit note comes too late to lower the tax of its bill, or when the shop files no return that tells of it. */
function taxStays(
  shop: Shop,
  { invoiceDate }: { invoiceDate: string },
  { noteDate }: Pick<Note, 'noteDate'>,
): boolean {
  // Tax also stays when the shop has no GST on both the 1st and the 31st of the note's month.
  // Being under GST on either day is enough for a return to tell of the note, and then only the
  // deadline decides.
  const business = businessOf(shop)
  const [billDay, noteDay] = [indiaDay(invoiceDate), indiaDay(noteDate)]
  const month = noteDay.slice(0, 7)
  const isTold = [`${month}-01`, `${month}-31`].some(
    (day) => !hasNoGst(schemeOn(business, day).registrationType),
  )
  const filedDay = filedDayFor(business.annualReturnFiled, billDay)
  return !isTold || creditNotePastDeadline(billDay, noteDay, filedDay)
}

/**
 * Notes in any other status reach neither the vouchers nor the sold lines. The day is compared
 * after the turn to India's calendar, as a time late in the day elsewhere can fall on the next day
 * there.
 */
const issued = <Kind extends Note>(records: Records<Kind>, days: Days, contactId?: string) =>
  records
    .list({ where: { status: 'ISSUED', contactId } as Partial<Record<keyof Kind, string>> })
    .filter(({ noteDate }) => isWithin(indiaDay(noteDate), days))

/**
 * The tax of a note on reverse charge is the buyer's, as that of its bill is. The buyer gets it back even where the
 * tax office gives the shop none, and then it is a cost.
 */
function postingsOf(shop: Shop, note: Note, sign: 1 | -1): Amount[] {
  // Only two fields of the bill are needed here, so they are read straight from its stored data.
  const bill = shop.whole.row<{ reverseCharge: 0 | 1; invoiceDate: string }>(
    `SELECT json_extract(data, '$.reverseCharge') AS reverseCharge,
       json_extract(data, '$.invoiceDate') AS invoiceDate FROM records
     WHERE business_id = :business AND kind = 'invoice' AND id = :id`,
    { id: note.originalInvoiceId },
  )
  const taxes = taxesOf(note, sign)
  // Only a credit note can turn its tax into a cost. Where the bill is not found, the tax is
  // posted to gst as usual.
  const isCost = sign > 0 && bill && taxStays(shop, bill, note)
  // These are the parts with an account of their own. On reverse charge no tax is posted at all,
  // so whatever the total holds falls to the sales side.
  const apart: Amount[] = [
    ...(bill?.reverseCharge ? [] : HEADS).map((tax) =>
      isCost
        ? { account: 'expenses' as const, paise: taxes[tax] }
        : { account: 'gst' as const, paise: taxes[tax], tax },
    ),
    ...('tcsPaise' in note
      ? [
          { account: 'tcs' as const, paise: sign * note.tcsPaise },
          { account: 'roundOff' as const, paise: sign * note.roundOffPaise },
        ]
      : []),
  ]
  // What is left goes to sales or sales returns, so the postings add up to zero. A credit note of
  // 118,000 paise with 9,000 CGST and 9,000 SGST posts -118,000 to receivables, 18,000 to gst and
  // 100,000 to salesReturns. A debit note gives the same with the signs turned, on sales.
  const rest = apart.reduce((left, { paise }) => left - paise, sign * note.totalPaise)
  return amounts(
    { account: 'receivables', paise: -sign * note.totalPaise },
    { account: sign > 0 ? 'salesReturns' : 'sales', paise: rest },
    ...apart,
  )
}

/**
 * amountPaise is the note's total without a sign; the direction is only in the postings, which
 * also get the day and the contact.
 */
function voucherOf(
  shop: Shop,
  note: Saved<Note>,
  { type, number, sign }: { type: Voucher['type']; number: string | null; sign: 1 | -1 },
): Voucher {
  const { id, contactId, buyerSnapshot, reason, totalPaise } = note
  const day = indiaDay(note.noteDate)
  return {
    type,
    id,
    number,
    day,
    contactId,
    narration: reason,
    amountPaise: totalPaise,
    partyName: textOf(buyerSnapshot['displayName']),
    postings: postingsOf(shop, note, sign).map((amount) => ({ ...amount, day, contactId })),
  }
}

/** Of each line of a note: the line of its bill, as the books know what was sold. */
const linesSold = <Line extends { originalInvoiceLineId: string }>(
  shop: Shop,
  { originalInvoiceId, lines }: { originalInvoiceId: string; lines: readonly Line[] },
) => {
  const bill = bills(shop.whole).get(originalInvoiceId)
  // The two lists are matched by position, so linesOf has to keep the order and number of the
  // bill's lines. A note line whose bill line is not found is dropped.
  const sold = linesOf(bill)
  return lines.flatMap((line) => {
    const at = bill.lines.findIndex(({ id }) => id === line.originalInvoiceLineId)
    const [billed, was] = [bill.lines[at], sold[at]]
    return billed && was ? { line, billed, was, bill } : []
  })
}

/** A line that corrects a rate takes what was sold from the one, and adds it to the other. */
function asSold(
  line: Heads & { corrects?: Corrects },
  { was, sold, sign }: { was: Sold; sold: Sold; sign: 1 | -1 },
): Sold[] {
  // A note that corrects no rate gives one line; a correction gives two, below.
  if (!line.corrects) return [sold]
  // from holds what is being moved and its old taxes. Without a change of HSN code both halves
  // keep the code of the line.
  const { from, toRateBps, hsnCodes = [sold.hsnCode, sold.hsnCode] } = line.corrects
  // The rest may have come back before.
  const millis = was.taxablePaise
    ? timesOver(was.millis, from.taxablePaise, was.taxablePaise)
    : was.millis
  // The taxes at the new rate are the old ones plus or minus those of the note. If CGST was 9,000
  // and a credit note gives back 6,500, 2,500 is left.
  const after = {
    cgstPaise: from.cgstPaise + sign * line.cgstPaise,
    sgstPaise: from.sgstPaise + sign * line.sgstPaise,
    utgstPaise: from.utgstPaise + sign * line.utgstPaise,
    igstPaise: from.igstPaise + sign * line.igstPaise,
  }
  // Builds one half of the move. The quantity is the share of the bill line still being corrected:
  // of 10,000 sold for 100,000 paise, 60,000 paise carry 6,000.
  const at = (gstRateBps: number, hsnCode: string, taxes: Heads, way: 1 | -1): Sold => {
    const paise = signed(from.taxablePaise, way)
    return {
      ...sold,
      hsnCode,
      gstRateBps,
      netPaise: paise,
      taxablePaise: paise,
      discountPaise: 0,
      millis: signed(millis, way),
      taxes: taxesOf({ ...taxes, cessPaise: 0 }, way),
    }
  }
  // Value and quantity cancel out between the halves, and only the difference in tax remains:
  // -9,000 and 2,500 make the -6,500 of the note.
  return [at(from.rateBps, hsnCodes[0], from, -1), at(toRateBps, hsnCodes[1], after, 1)]
}

const returned = (shop: Shop, note: Saved<CreditNote>): Sold[] =>
  linesSold(shop, note).flatMap(({ line, billed, was, bill }) => {
    // Asked by line, but it rests only on the dates of bill and note, so all lines of a note get
    // the same answer.
    const stays = taxStays(shop, bill, note)
    const { taxableAmountPaise, untaxedPaise, quantity, gstRateBps, serialNumbers } = line
    const { unitFactor } = billed
    // Work is on no shelf: only what it was counted as is taken off. What is eaten has cost its price all the same;
    // what its recipe says is in the kitchen again.
    const isBack =
      !billed.productId || bringsGoods(shop, bill, note) || madeWhenSold(shop, bill.id)(billed)
    // Starts from the bill's line and overrides what the note changes. Amounts are negative
    // because they undo a sale. Untaxed money lowers the net but not the taxable value. The
    // discount comes back in proportion: with 5,000 off a line of 50,000, returning 20,000 takes
    // back 2,000. Goods that did not come back leave the quantity at 0.
    const sold: Sold = {
      ...was,
      hsnCode: line.hsnCode || was.hsnCode,
      gstRateBps,
      type: 'credit-note',
      documentId: note.id,
      number: note.creditNoteNumber,
      day: indiaDay(note.noteDate),
      millis: isBack ? 0 - goodsMillis({ quantity, freeQuantity: null, unitFactor }) : 0,
      ...(serialNumbers?.length && { numbers: serialNumbers }),
      notePaise: 0 - note.totalPaise,
      netPaise: 0 - taxableAmountPaise - untaxedPaise,
      taxablePaise: 0 - taxableAmountPaise,
      discountPaise: was.taxablePaise
        ? 0 - timesOver(was.discountPaise, taxableAmountPaise, was.taxablePaise)
        : 0,
      taxes: taxesOf(line, -1),
      ...(stays && { taxStays: true }),
    }
    return asSold(line, { was, sold, sign: -1 })
  })

/** Interest is taxed as what it is owed for, and is neither that nor a farmer's. */
function asInterest({ isFarmers: _isFarmers, ...was }: Sold, name: string | null): Sold {
  // The farmer's mark is taken out of the copy, and the name is kept where the note line has no
  // description.
  return { ...was, name: name ?? was.name }
}

const charged = (shop: Shop, note: Saved<SalesDebitNote>): Sold[] =>
  linesSold(shop, note).flatMap(({ line, was }) => {
    // A debit note adds money but no goods, so the quantity is 0 and the amounts are positive. A
    // line without its own rate keeps that of the bill. If it corrects a rate, asSold puts in the
    // quantities moved.
    const sold: Sold = {
      ...(note.interestUpTo ? asInterest(was, line.description) : was),
      gstRateBps: line.gstRateBps ?? was.gstRateBps,
      type: 'sales-debit-note',
      documentId: note.id,
      number: note.debitNoteNumber,
      day: indiaDay(note.noteDate),
      millis: 0,
      discountPaise: 0,
      notePaise: note.totalPaise,
      netPaise: line.taxableAmountPaise,
      taxablePaise: line.taxableAmountPaise,
      taxes: taxesOf(line, 1),
    }
    return asSold(line, { was, sold, sign: 1 })
  })

/**
 * Sign 1 lowers what the customer owes and books the rest as sales returns.
 */
export const creditNoteSource: Source = {
  type: 'credit-note',
  vouchers: (shop, asked: Asked) =>
    issued(creditNotes(shop), asked, asked.contactId).map((note) =>
      voucherOf(shop, note, { type: 'credit-note', number: note.creditNoteNumber, sign: 1 }),
    ),
  sold: (shop, asked) =>
    issued(creditNotes(shop), asked, asked.contactId).flatMap((note) => returned(shop, note)),
}

/**
 * Sign -1 raises what the customer owes and adds to sales, while the sold lines get positive
 * amounts.
 */
export const salesDebitNoteSource: Source = {
  type: 'sales-debit-note',
  vouchers: (shop, asked: Asked) =>
    issued(salesDebitNotes(shop), asked, asked.contactId).map((note) =>
      voucherOf(shop, note, { type: 'sales-debit-note', number: note.debitNoteNumber, sign: -1 }),
    ),
  sold: (shop, asked) =>
    issued(salesDebitNotes(shop), asked, asked.contactId).flatMap((note) => charged(shop, note)),
}

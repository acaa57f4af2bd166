import { indiaDay } from '#/billing/indiaDay'
import { isWithin, type Source } from '../books/voucher'
import { type PurchaseBill, purchaseBills } from './bills'
import { purchasePostings } from './books'
import { claimOf } from './credit'
import { type SupplierReturn, supplierReturns, wholeNotes } from './returns'

/** The part of a bill that went back, as if it had been a bill of its own. */
const partOf = (
  bill: PurchaseBill,
  { taxes, totalPaise, roundOffPaise = 0 }: SupplierReturn,
): PurchaseBill => ({ ...bill, taxes, totalPaise, tcsPaise: 0, roundOffPaise })

/** What went back undoes its part of the purchase, on the day of the note. */
export const supplierReturnSource: Source = {
  type: 'debit-note',

  vouchers: (shop, asked) =>
    wholeNotes(
      supplierReturns(shop)
        .list({ where: { status: 'ISSUED', contactId: asked.contactId } })
        .filter(({ debitNoteDate }) => isWithin(indiaDay(debitNoteDate), asked)),
    ).map((note) => {
      const { id, contactId, debitNoteDate, debitNoteNumber, vendorName, totalPaise } = note
      const day = indiaDay(debitNoteDate)
      return {
        type: 'debit-note',
        id,
        day,
        at: debitNoteDate,
        contactId,
        narration: note.reason,
        number: debitNoteNumber,
        partyName: vendorName,
        amountPaise: totalPaise,
        postings: note.rows.flatMap((row) => {
          const bill = purchaseBills(shop).get(row.originalPurchaseBillId)
          return purchasePostings(partOf(bill, row), claimOf(shop, bill) === null).map(
            ({ account, ...amount }) => ({
              ...amount,
              // What was sold has cost what it did: money that comes off later is earned besides.
              account: row.isGain && account === 'costOfGoods' ? 'otherIncome' : account,
              day,
              contactId,
              paise: 0 - amount.paise,
            }),
          )
        }),
      }
    }),

  bought: (shop, days) =>
    supplierReturns(shop)
      .list({ where: { status: 'ISSUED' } })
      .filter(({ debitNoteDate }) => isWithin(indiaDay(debitNoteDate), days))
      // Money alone that bears no GST changes nothing that a return tells.
      .filter(({ amountPaise, totalTaxPaise }) => !amountPaise || totalTaxPaise > 0)
      .map((note) => {
        const bill = purchaseBills(shop).get(note.originalPurchaseBillId)
        const { CGST, SGST, UTGST, IGST, CESS } = note.taxes
        return {
          type: 'debit-note',
          documentId: note.id,
          number: note.debitNoteNumber,
          day: indiaDay(note.debitNoteDate),
          contactId: note.contactId,
          partyName: note.vendorName,
          gstin: bill.vendorGstin,
          reverseCharge: bill.reverseCharge,
          taxablePaise: 0 - note.taxableAmountPaise,
          taxes: {
            CGST: 0 - CGST,
            SGST: 0 - SGST,
            UTGST: 0 - UTGST,
            IGST: 0 - IGST,
            CESS: 0 - CESS,
          },
          unclaimed: claimOf(shop, bill),
        }
      }),
}

/*
 * Gives the books their entries for purchase bills and for payments to suppliers, one source for
 * each. Vouchers are built from light rows without bill lines, while the list of what was bought
 * needs whole bills to add up the taxable amounts. Postings are signed and add up to zero: what
 * the shop owes is negative, what it has or spends is positive. Whether GST is posted as input tax
 * or stays in the cost is decided by claimsOf, prepared once for each call.
 */
import type { Saved } from '../../frame/records'
import { fromJson } from '../../frame/trusted'
import type { Shop } from '../../frame/shop'
import { PURCHASE_HEADS, SUPPLIER_PAYMENT_HEADS, valuesOf } from '../books/heads'
import {
  ALL_DAYS,
  amounts,
  type Amount,
  isWithin,
  type Source,
  type TaxHead,
} from '../books/voucher'
import { openPurchases, type PurchaseBill } from './bills'
import { claimsOf } from './credit'
import { contacts } from '../parties/parties'
import { paidName, type SupplierPayment, supplierPayments } from './payments'

/**
 * A head left out here would get no posting, and its claimed tax would stay in the cost of goods.
 */
const HEADS: readonly TaxHead[] = ['CGST', 'SGST', 'UTGST', 'IGST', 'CESS']

/**
 * The flag is only tested for truth, so the 0 or 1 of a database row serves as well as a boolean.
 */
type Booked = Pick<PurchaseBill, 'taxes' | 'tcsPaise' | 'roundOffPaise' | 'totalPaise'> & {
  reverseCharge: boolean | number
}

/** Tax that is not claimed back is a part of what the goods cost. */
export function purchasePostings(bill: Booked, isClaimed: boolean): Amount[] {
  const { taxes, reverseCharge, tcsPaise, roundOffPaise, totalPaise } = bill
  const given = HEADS.map((tax) => ({ account: 'inputGst' as const, paise: taxes[tax], tax }))
  // Under reverse charge the shop owes the tax itself, so it is posted as a debt whether or not it
  // is claimed back.
  const owed = HEADS.map((tax) => ({ account: 'gst' as const, paise: -taxes[tax], tax }))
  const apart = amounts(
    ...(isClaimed ? given : []),
    ...(reverseCharge ? owed : []),
    { account: 'tcsPaid', paise: tcsPaise },
    { account: 'roundOff', paise: roundOffPaise },
  )
  // Cost is what remains of the total, which keeps the voucher at zero. A bill of 1180 with 180
  // GST costs 1000 if the tax is claimed, and 1180 if not. Under reverse charge the total is 1000:
  // claimed, 180 and -180 cancel and the cost is 1000; unclaimed, only -180 is left, and the cost
  // is 1180.
  const cost = apart.reduce((left, { paise }) => left - paise, totalPaise)
  return amounts(
    { account: 'payables', paise: -totalPaise },
    { account: 'costOfGoods', paise: cost },
    ...apart,
  )
}

/** The tax of reverse charge may be in the price: then its base is less than what was paid. */
const taxableOf = ({ lines, freightPaise }: PurchaseBill): number =>
  lines.reduce((sum, { taxablePaise }) => sum + taxablePaise, freightPaise)

/** A bill without its lines, as the database has it at hand. */
interface PurchaseHead extends Omit<Saved<PurchaseBill>, 'reverseCharge' | 'taxes'> {
  /**
   * The day on which the voucher is posted.
   */
  day: string
  reverseCharge: 0 | 1
  taxes: string
}

const taxesIn = (written: string): PurchaseBill['taxes'] => fromJson(written)

export const purchaseSource: Source = {
  type: 'purchase',

  vouchers: (shop, asked) => {
    const claim = claimsOf(shop)
    return shop.rows<PurchaseHead>(PURCHASE_HEADS, valuesOf(asked)).map((row) => {
      // The row has the flag as a number and the taxes as JSON text; both are put right before
      // anything reckons with them.
      const bill = { ...row, reverseCharge: row.reverseCharge === 1, taxes: taxesIn(row.taxes) }
      const { id, contactId, day, vendorName, billNumber, totalPaise } = bill
      // The claim is judged by the voucher's own day, so that the shop's scheme on that day
      // decides.
      const postings = purchasePostings(bill, claim({ ...bill, billDate: day }) === null)
      return {
        type: 'purchase',
        id,
        day,
        contactId,
        number: billNumber,
        narration: null,
        partyName: vendorName,
        amountPaise: totalPaise,
        postings: postings.map((amount) => ({ ...amount, day, contactId })),
      }
    })
  },

  // Here a null in unclaimed means that the GST is claimed back; otherwise it holds the reason why
  // not.
  bought: (shop, days) => {
    const claim = claimsOf(shop)
    return openPurchases(shop)
      .filter(({ billDate }) => isWithin(billDate, days))
      .map((bill: Saved<PurchaseBill>) => ({
        type: 'purchase',
        documentId: bill.id,
        number: bill.billNumber,
        day: bill.billDate,
        contactId: bill.contactId,
        partyName: bill.vendorName,
        gstin: bill.vendorGstin,
        reverseCharge: bill.reverseCharge,
        taxablePaise: taxableOf(bill),
        taxes: bill.taxes,
        unclaimed: claim(bill),
      }))
  },
}

/** What was owed from before stands where the party's opening balance does. */
const accountOf = (
  shop: Shop,
  { billId, contactId }: SupplierPayment,
): 'payables' | 'receivables' =>
  billId || !contactId || contacts(shop).find(contactId)?.type === 'VENDOR'
    ? 'payables'
    : 'receivables'

export const supplierPaymentSource: Source = {
  type: 'supplier-payment',

  // Changes only the account that the money is booked to; the amounts stay as they are.
  place: (shop, id, bankAccountId) => void supplierPayments(shop).change(id, { bankAccountId }),

  vouchers: (shop, asked) => {
    // Bills of all days are read, since a payment within the days asked for may settle a much
    // older bill.
    const names = new Map(
      shop
        .rows<PurchaseHead>(PURCHASE_HEADS, valuesOf(ALL_DAYS))
        .map(({ id, vendorName }) => [id, vendorName]),
    )
    return shop
      .rows<Saved<SupplierPayment> & { day: string }>(SUPPLIER_PAYMENT_HEADS, valuesOf(asked))
      .map((payment) => {
        const { id, day, billId, contactId, amountPaise, tdsPaise, mode, paidAt } = payment
        // A payment without a discount counts as zero, so that the sums below stay numbers.
        const discountPaise = payment.discountPaise ?? 0
        const { bankAccountId, reference } = payment
        // The supplier's account is cleared by the whole amount, though less money may leave. Of
        // 1000 with 10 TDS and a discount of 40, 950 is paid out: 1000 - 10 - 40 - 950 = 0. Where
        // a supplier allows 100 less for a return, amount and discount are both -100: the debt
        // grows by 100, other income falls by 100, and no money moves.
        const postings = amounts(
          { account: accountOf(shop, payment), paise: amountPaise },
          { account: 'tds', paise: -tdsPaise },
          { account: 'otherIncome', paise: -discountPaise },
          { account: 'money', paise: tdsPaise + discountPaise - amountPaise, mode, bankAccountId },
        )
        // The name on the bill comes first; a payment without a bill, or whose bill is not among
        // the names, takes it from paidName.
        return {
          type: 'supplier-payment',
          id,
          day,
          at: paidAt,
          contactId,
          number: null,
          narration: reference,
          amountPaise,
          partyName: (billId && names.get(billId)) ?? paidName(shop, payment),
          postings: postings.map((amount) => ({ ...amount, day, contactId })),
        }
      })
  },
}

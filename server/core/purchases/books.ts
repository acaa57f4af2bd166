import { indiaDay } from '../../../src/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { amounts, type Amount, isWithin, type Source, type TaxHead } from '../books/voucher'
import { openPurchases, type PurchaseBill, purchaseBills } from './bills'
import { claimOf } from './credit'
import { supplierPayments } from './payments'

const HEADS: readonly TaxHead[] = ['CGST', 'SGST', 'UTGST', 'IGST', 'CESS']

/** Tax that is not claimed back is a part of what the goods cost. */
export function purchasePostings(shop: Shop, bill: PurchaseBill): Amount[] {
  const { taxes, reverseCharge, tcsPaise, roundOffPaise, totalPaise } = bill
  const isClaimed = claimOf(shop, bill) === null
  const given = HEADS.map((tax) => ({ account: 'inputGst' as const, paise: taxes[tax], tax }))
  const owed = HEADS.map((tax) => ({ account: 'gst' as const, paise: -taxes[tax], tax }))
  const apart = amounts(
    ...(isClaimed ? given : []),
    ...(reverseCharge ? owed : []),
    { account: 'tcsPaid', paise: tcsPaise },
    { account: 'roundOff', paise: roundOffPaise },
  )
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

export const purchaseSource: Source = {
  type: 'purchase',

  vouchers: (shop, asked) =>
    purchaseBills(shop)
      .list({ where: { status: 'OPEN', contactId: asked.contactId } })
      .filter(({ billDate }) => isWithin(billDate, asked))
      .map((bill) => {
        const { id, contactId, billDate: day, vendorName, billNumber, totalPaise } = bill
        return {
          ...{ type: 'purchase', id, day, contactId, number: billNumber, narration: null },
          ...{ partyName: vendorName, amountPaise: totalPaise },
          postings: purchasePostings(shop, bill).map((amount) => ({ ...amount, day, contactId })),
        }
      }),

  bought: (shop, days) =>
    openPurchases(shop)
      .filter(({ billDate }) => isWithin(billDate, days))
      .map((bill: Saved<PurchaseBill>) => ({
        ...{ type: 'purchase', documentId: bill.id, number: bill.billNumber, day: bill.billDate },
        ...{ contactId: bill.contactId, partyName: bill.vendorName, gstin: bill.vendorGstin },
        ...{ reverseCharge: bill.reverseCharge, taxablePaise: taxableOf(bill) },
        ...{ taxes: bill.taxes, unclaimed: claimOf(shop, bill) },
      })),
}

export const supplierPaymentSource: Source = {
  type: 'supplier-payment',

  place: (shop, id, bankAccountId) => void supplierPayments(shop).change(id, { bankAccountId }),

  vouchers: (shop, asked) =>
    supplierPayments(shop)
      .list({ where: { voidedAt: null, contactId: asked.contactId } })
      .filter(({ paidAt }) => isWithin(indiaDay(paidAt), asked))
      .map((payment) => {
        const { id, billId, contactId, amountPaise, tdsPaise, mode, paidAt, reference } = payment
        const { bankAccountId } = payment
        const day = indiaDay(paidAt)
        const postings = amounts(
          { account: 'payables', paise: amountPaise },
          { account: 'tds', paise: -tdsPaise },
          { account: 'money', paise: tdsPaise - amountPaise, mode, bankAccountId },
        )
        return {
          ...{ type: 'supplier-payment', id, day, at: paidAt, contactId, number: null },
          narration: reference,
          partyName: purchaseBills(shop).get(billId).vendorName,
          amountPaise,
          postings: postings.map((amount) => ({ ...amount, day, contactId })),
        }
      }),
}

import { taxHeadsFor } from '#/billing/taxId'
import type { TaxSplit } from '#/billing/taxSplit'
import type { LocalBill } from '../types'

/** The bill's tax by its heads; null for a bill of supply, or while a state is not known. */
export const billSplit = (bill: LocalBill): TaxSplit | null =>
  taxHeadsFor()(
    bill.lines,
    bill.seller.stateCode,
    bill.placeOfSupply,
    bill.documentType === 'TAX_INVOICE' ? 'TAX_INVOICE' : 'BILL_OF_SUPPLY',
    bill.supplyType,
  )

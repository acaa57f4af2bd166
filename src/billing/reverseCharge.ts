import { trk } from '../i18n/tr'

export const REVERSE_CHARGE_TOTAL_NOTE = trk(
  'Tax payable on reverse charge: Yes. The GST shown is payable by the recipient and is not included in the total.',
)
export const ECO_TAX_TOTAL_NOTE = trk(
  'GST payable by the e-commerce operator u/s 9(5) of the CGST Act. The GST shown is not included in the total.',
)

/** Why the tax of a bill that somebody else pays stands beside its total. */
export const othersPayNote = ({ ecoGstin }: Pick<TaxedBill, 'ecoGstin'>): string =>
  ecoGstin ? ECO_TAX_TOTAL_NOTE : REVERSE_CHARGE_TOTAL_NOTE

export interface TaxedBill {
  reverseCharge?: boolean | null | undefined
  /** The e-commerce operator through whom the sale went. */
  ecoGstin?: string | null | undefined
  totalTaxPaise: number
  cessPaise?: number | null | undefined
}

export const ecoPaysTax = (bill: TaxedBill): boolean => Boolean(bill.ecoGstin)

export const taxPaidByOthers = (bill: TaxedBill): boolean =>
  Boolean(bill.reverseCharge) || ecoPaysTax(bill)

const taxOf = (bill: TaxedBill): number => bill.totalTaxPaise + (bill.cessPaise ?? 0)

export const recipientTaxPaise = (bill: TaxedBill): number =>
  taxPaidByOthers(bill) ? taxOf(bill) : 0

export const supplierTaxPaise = (bill: TaxedBill): number =>
  taxPaidByOthers(bill) ? 0 : taxOf(bill)

/** What the buyer pays the shop: no tax that somebody else pays to the government. */
export const payableLinesTotalPaise = (linesTotalPaise: number, bill: TaxedBill): number =>
  linesTotalPaise - recipientTaxPaise(bill)

import type { SupplyType } from './placeOfSupply'

/** How a sale abroad, or into a special economic zone, goes with its tax. */
export interface ZeroRated {
  supplyType?: SupplyType | null | undefined
  exportType?: 'WITH_IGST' | 'WITHOUT_IGST_LUT' | null | undefined
}

/** Under a letter of undertaking no tax is charged, though the bill is a tax invoice. */
export const isUnderLut = ({ supplyType, exportType }: ZeroRated): boolean =>
  Boolean(supplyType) && exportType === 'WITHOUT_IGST_LUT'

const SUPPLIES: Readonly<Record<SupplyType, string>> = {
  EXPORT: 'Supply meant for export',
  SEZ: 'Supply to SEZ unit or SEZ developer for authorised operations',
}

/** The words that rule 46 of the CGST Rules wants on such an invoice; empty for any other. */
export function zeroRatedWords(bill: ZeroRated): string {
  if (!bill.supplyType) return ''
  const how = isUnderLut(bill)
    ? 'under bond or letter of undertaking without payment of integrated tax'
    : 'on payment of integrated tax'
  return `${SUPPLIES[bill.supplyType]} ${how}`
}

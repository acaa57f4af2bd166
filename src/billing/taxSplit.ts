import { isIntraStateSupply, type SupplyType } from './placeOfSupply'
import { modulo } from './rounding'

export type DocumentKind = 'TAX_INVOICE' | 'BILL_OF_SUPPLY'

/** Union territories whose own share is UTGST instead of SGST. */
export const UTGST_STATES: readonly string[] = ['04', '26', '31', '35', '38']

/** The state's share is always in `sgstPaise`, under UTGST too. */
export interface TaxShares {
  cgstPaise: number
  sgstPaise: number
  igstPaise: number
}

export interface SplitLine extends TaxShares {
  cgstBps: number
  sgstBps: number
  igstBps: number
}

export interface TaxSplit {
  intraState: boolean
  stateHead: 'SGST' | 'UTGST'
  lines: SplitLine[]
  totals: TaxShares
}

/** An odd paisa goes to CGST. */
export function splitLineTax(taxPaise: number, intraState: boolean): TaxShares {
  if (!intraState) return { cgstPaise: 0, sgstPaise: 0, igstPaise: taxPaise }
  const sgstPaise = (taxPaise - modulo(taxPaise, 2)) / 2
  return { cgstPaise: taxPaise - sgstPaise, sgstPaise, igstPaise: 0 }
}

/** The tax heads of a tax invoice; null for a document that shows none. */
export function splitBill(
  lines: readonly { taxPaise: number; gstRateBps: number }[],
  sellerState: string | null | undefined,
  placeOfSupply: string | null | undefined,
  documentKind: DocumentKind,
  supplyType?: SupplyType | null,
): TaxSplit | null {
  if (documentKind !== 'TAX_INVOICE' || !sellerState || !placeOfSupply) return null
  const intraState = isIntraStateSupply(sellerState, placeOfSupply, supplyType)
  const totals: TaxShares = { cgstPaise: 0, sgstPaise: 0, igstPaise: 0 }
  const split = lines.map(({ taxPaise, gstRateBps }) => {
    const shares = splitLineTax(taxPaise, intraState)
    totals.cgstPaise += shares.cgstPaise
    totals.sgstPaise += shares.sgstPaise
    totals.igstPaise += shares.igstPaise
    // A quarter per cent is 12.5 basis points on each side; documents print it as 0.125%.
    const half = intraState ? gstRateBps / 2 : 0
    return { ...shares, cgstBps: half, sgstBps: half, igstBps: intraState ? 0 : gstRateBps }
  })
  const stateHead = intraState && UTGST_STATES.includes(placeOfSupply) ? 'UTGST' : 'SGST'
  return { intraState, stateHead, lines: split, totals }
}

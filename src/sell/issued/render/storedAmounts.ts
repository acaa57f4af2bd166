/** Amounts that a stored bill does not keep by themselves: they are what its total holds besides. */

export interface StoredTotals {
  subtotalPaise: number
  taxPaise: number
  cessPaise: number
  roundOffPaise: number
  tcsPaise: number
  totalPaise: number
  reverseCharge: boolean
}

export interface StoredAmounts {
  hsnCode: string
  lineSubtotalPaise: number
  lineTotalPaise: number
  isCharge: boolean
}

export type TaxHeads = Record<'cgstPaise' | 'sgstPaise' | 'utgstPaise' | 'igstPaise', number>

/** Of a line as the server keeps it. */
export const taxOn = ({ cgstPaise, sgstPaise, utgstPaise, igstPaise }: TaxHeads): number =>
  cgstPaise + sgstPaise + utgstPaise + igstPaise

/** What a row asks for: under reverse charge the GST is told beside it, and paid to the tax office. */
export const askedOnLine = (
  { reverseCharge }: Pick<StoredTotals, 'reverseCharge'>,
  totalPaise: number,
  taxPaise: number,
): number => (reverseCharge ? totalPaise - taxPaise : totalPaise)

type Coded = Pick<StoredAmounts, 'hsnCode'>

const CONSTRUCTION_SAC = '9954'

/** Whatever its GST rate: a shop in a new building bears 18 per cent, and its price holds land as well. */
const maySellLand = ({ hsnCode }: Coded): boolean =>
  hsnCode.replace(/\D/g, '').startsWith(CONSTRUCTION_SAC)

function untaxedRest(invoice: StoredTotals): number {
  const tax = invoice.reverseCharge ? 0 : invoice.taxPaise + invoice.cessPaise
  const known = invoice.subtotalPaise + tax + invoice.roundOffPaise + invoice.tcsPaise
  return Math.max(0, invoice.totalPaise - known)
}

export const landOfStoredBill = (invoice: StoredTotals, lines: readonly Coded[]): number =>
  lines.some(maySellLand) ? untaxedRest(invoice) : 0

export const pureAgentOfStoredBill = (lines: readonly StoredAmounts[]): number =>
  lines
    .filter((line) => line.isCharge && line.lineSubtotalPaise === 0 && line.lineTotalPaise > 0)
    .reduce((sum, line) => sum + line.lineTotalPaise, 0)

/**
 * The bill's row for land, or for what used goods had cost the shop. What was paid on the customer's
 * behalf has a row of its own, so that it must not count twice.
 */
export function untaxedCostOfStoredBill(
  invoice: StoredTotals,
  lines: readonly StoredAmounts[],
  onMargin: boolean,
): number {
  const rest = onMargin ? untaxedRest(invoice) : landOfStoredBill(invoice, lines)
  return Math.max(0, rest - pureAgentOfStoredBill(lines))
}

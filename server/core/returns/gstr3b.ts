import type { Gstr3b, SupplyRow } from '../../../src/tax/returns/client'
import { COMMON_CREDIT_NOTE } from '../../../src/tax/returns/rules/commonCredit'
import type { Shop } from '../../frame/shop'
import { boughtLines, soldLines, taxedIncome } from '../books/books'
import type { Days, Unclaimed } from '../books/voucher'
import { reversedIn } from './reversals'
import { addTaxes, isUntaxed, noTaxes, type Taxes, taxOf } from './documents'
import { setOff } from './setOff'

interface Sum {
  taxablePaise: number
  taxes: Taxes
}

const nothing = (): Sum => ({ taxablePaise: 0, taxes: noTaxes() })

function add(sum: Sum, { taxablePaise, taxes }: Sum): void {
  sum.taxablePaise += taxablePaise
  addTaxes(sum.taxes, taxes)
}

/** A union territory's tax stands in the place of a state's. */
const headsOf = ({ IGST, CGST, SGST, UTGST }: Taxes) => ({
  ...{ igstPaise: IGST, cgstPaise: CGST, sgstPaise: SGST + UTGST },
})

const rowOf = ({ taxablePaise, taxes }: Sum): SupplyRow => ({
  ...{ taxableAmountPaise: taxablePaise, ...headsOf(taxes), cessPaise: taxes.CESS },
})

/** What a shop owes for a period. Credit of one tax is set against another only when it is filed. */
export function gstr3bOf(shop: Shop, days: Days): Gstr3b {
  const [taxed, zeroRated, exempt, liquor] = [nothing(), nothing(), nothing(), nothing()]
  for (const line of soldLines(shop, days)) {
    // On reverse charge the buyer tells of it, and pays.
    if (line.onBehalf || line.reverseCharge) continue
    if (line.isLiquor) add(liquor, line)
    else if (line.supplyType) add(zeroRated, line)
    else add(isUntaxed(line) ? exempt : taxed, line)
  }

  for (const income of taxedIncome(shop, days)) add(taxed, income)

  const [reverseCharge, credit] = [nothing(), nothing()]
  const unclaimed: Record<Unclaimed, number> = { NO_GSTIN: 0, LAW: 0, OWNER: 0, SCHEME: 0 }
  for (const line of boughtLines(shop, days)) {
    if (line.reverseCharge) add(reverseCharge, line)
    if (line.unclaimed) unclaimed[line.unclaimed] += taxOf(line.taxes)
    else add(credit, line)
  }

  // Credit on goods that were lost goes back.
  const lost = reversedIn(shop, days)
  credit.taxes.IGST -= lost.IGST
  credit.taxes.CGST -= lost.CGST
  credit.taxes.SGST -= lost.SGST
  const [owed, claimed] = [headsOf(taxed.taxes), headsOf(credit.taxes)]
  const zeroTax = headsOf(zeroRated.taxes)
  const left = (head: keyof typeof owed): number =>
    Math.max(0, owed[head] + zeroTax[head] - claimed[head])
  return {
    outwardTaxableSupplies: rowOf(taxed),
    zeroRatedSupplies: rowOf(zeroRated),
    exemptNilSupplies: rowOf(exempt),
    nonGstSupplies: rowOf(liquor),
    inwardReverseCharge: rowOf(reverseCharge),
    rcmCashPayablePaise: taxOf(reverseCharge.taxes),
    eligibleItc: claimed,
    netPayable: {
      igstPaise: left('igstPaise'),
      cgstPaise: left('cgstPaise'),
      sgstPaise: left('sgstPaise'),
    },
    itcIneligiblePaise: unclaimed.NO_GSTIN,
    itcBlocked: {
      paise: unclaimed.LAW + unclaimed.OWNER + unclaimed.SCHEME,
      byClause: { scheme: unclaimed.SCHEME, owner: unclaimed.OWNER },
    },
    commonItcReviewNote:
      exempt.taxablePaise > 0 && taxOf(credit.taxes) > 0 ? COMMON_CREDIT_NOTE : null,
  }
}

const sumOf = (heads: Record<string, number>): number =>
  Object.values(heads).reduce((sum, paise) => sum + paise, 0)

export interface Payable {
  outputTaxPaise: number
  eligibleItcPaise: number
  netPayablePaise: number
}

/**
 * The return in three figures, once credit is set off as the portal does it: what was bought in another state
 * pays for sales in this one. What is owed on reverse charge cannot be paid with credit.
 */
export function payableOf(return3b: Gstr3b): Payable {
  const { outwardTaxableSupplies: out, zeroRatedSupplies: zero, eligibleItc } = return3b
  const owed = {
    igst: (out.igstPaise ?? 0) + (zero.igstPaise ?? 0),
    cgst: (out.cgstPaise ?? 0) + (zero.cgstPaise ?? 0),
    sgst: (out.sgstPaise ?? 0) + (zero.sgstPaise ?? 0),
  }
  const { igstPaise: igst, cgstPaise: cgst, sgstPaise: sgst } = eligibleItc
  return {
    outputTaxPaise: sumOf(owed) + return3b.rcmCashPayablePaise,
    eligibleItcPaise: sumOf(eligibleItc),
    netPayablePaise: sumOf(setOff(owed, { igst, cgst, sgst }).cash) + return3b.rcmCashPayablePaise,
  }
}

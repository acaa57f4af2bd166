import type { Gstr3b, SupplyRow } from '#/tax/returns/client'
import { COMMON_CREDIT_NOTE } from '#/tax/returns/rules/commonCredit'
import type { Shop } from '../../frame/shop'
import { boughtLines, soldLines, taxedIncome } from '../books/books'
import type { Days, Unclaimed } from '../books/voucher'
import { reversedIn } from './reversals'
import { addTaxes, isUntaxed, noTaxes, type Taxes, taxOf } from './documents'
import { added, creditLeft, sumOf } from './creditLeft'
import { type Heads, setOff } from './setOff'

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
  igstPaise: IGST,
  cgstPaise: CGST,
  sgstPaise: SGST + UTGST,
})

const plain = ({
  igstPaise = 0,
  cgstPaise = 0,
  sgstPaise = 0,
  cessPaise = 0,
}: Partial<SupplyRow>): Heads => ({
  igst: igstPaise,
  cgst: cgstPaise,
  sgst: sgstPaise,
  cess: cessPaise,
})

const rowOf = ({ taxablePaise, taxes }: Sum): SupplyRow => ({
  taxableAmountPaise: taxablePaise,
  ...headsOf(taxes),
  cessPaise: taxes.CESS,
})

/**
 * What a shop owes for a period, and what of it is left to pay in money once all credit is used.
 * @param before the credit that the months before have left; who has it saves reading all books again
 */
export function gstr3bOf(
  shop: Shop,
  days: Days,
  before: Heads = creditLeft(shop, days.from),
): Gstr3b {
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
  const claimed = headsOf(credit.taxes)
  const owed = added(plain(rowOf(taxed)), plain(rowOf(zeroRated)))
  const { cash } = setOff(owed, added(plain(claimed), before))
  return {
    outwardTaxableSupplies: rowOf(taxed),
    zeroRatedSupplies: rowOf(zeroRated),
    exemptNilSupplies: rowOf(exempt),
    nonGstSupplies: rowOf(liquor),
    inwardReverseCharge: rowOf(reverseCharge),
    rcmCashPayablePaise: taxOf(reverseCharge.taxes),
    eligibleItc: claimed,
    netPayable: { igstPaise: cash.igst, cgstPaise: cash.cgst, sgstPaise: cash.sgst },
    cessPayablePaise: cash.cess,
    itcIneligiblePaise: unclaimed.NO_GSTIN,
    itcBlocked: {
      paise: unclaimed.LAW + unclaimed.OWNER + unclaimed.SCHEME,
      byClause: { scheme: unclaimed.SCHEME, owner: unclaimed.OWNER },
    },
    commonItcReviewNote:
      exempt.taxablePaise > 0 && taxOf(credit.taxes) > 0 ? COMMON_CREDIT_NOTE : null,
  }
}

export interface Payable {
  outputTaxPaise: number
  eligibleItcPaise: number
  netPayablePaise: number
}

/**
 * A return in three figures. The credit is all that there is for it, also from the months before. What is owed on
 * reverse charge cannot be paid with credit.
 */
export function payableOf(shop: Shop, days: Days): Payable {
  const before = creditLeft(shop, days.from)
  const return3b = gstr3bOf(shop, days, before)
  const { outwardTaxableSupplies: out, zeroRatedSupplies: zero, ...rest } = return3b
  return {
    outputTaxPaise: sumOf(plain(out)) + sumOf(plain(zero)) + rest.rcmCashPayablePaise,
    eligibleItcPaise: sumOf(plain(rest.eligibleItc)) + sumOf(before),
    netPayablePaise:
      sumOf(plain(rest.netPayable)) + rest.cessPayablePaise + rest.rcmCashPayablePaise,
  }
}

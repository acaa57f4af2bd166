import type { Gstr3b, SupplyRow } from '#/tax/returns/client'
import { formatPaise } from '#/billing/units'
import { COMMON_CREDIT_NOTE } from '#/tax/returns/rules/commonCredit'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days, Unclaimed } from '../books/voucher'
import { type Left, leftBefore } from './creditLeft'
import { addTaxes, noTaxes, type Taxes, taxOf, turned } from './documents'
import type { ReturnTable, TableSum, TaxEntry } from './entries'
import { filedEntries, filedWith, type Filing, isFiled, type Payable } from './filings'
import { untoldCredit } from './gstr2b'
import { added, sumOf } from './monthTax'
import { toldEntries } from './moved'
import { daysOfPeriod, isInside, monthNamesOf, monthsOf } from './periods'
import { reverseToTell } from './reverseToPay'
import { type Heads, NOTHING, setOff } from './setOff'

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

const rowOf = ({ taxablePaise, taxes }: TableSum): SupplyRow => ({
  taxableAmountPaise: taxablePaise,
  ...headsOf(taxes),
  cessPaise: taxes.CESS,
})

const sumOfTable = (entries: readonly TaxEntry[], table: ReturnTable): TableSum => {
  const sum: TableSum = { taxablePaise: 0, taxes: noTaxes() }
  for (const entry of entries) {
    if (entry.table !== table) continue
    sum.taxablePaise += entry.taxablePaise
    addTaxes(sum.taxes, entry.taxes)
  }
  return sum
}

/** The documents that came after the return of their own month was made, with what they change in this one. */
function fromFiled(late: readonly TaxEntry[]): Gstr3b['fromFiled'] {
  const documents = Map.groupBy(late, ({ type, documentId }) => `${type} ${documentId}`)
  return [...documents.values()]
    .map((entries) => {
      const { type, documentId, number, day, partyName } = entries[0]!
      const taxIn = (...tables: ReturnTable[]): number =>
        tables.reduce((sum, table) => sum + taxOf(sumOfTable(entries, table).taxes), 0)
      return {
        type,
        documentId,
        number,
        day,
        partyName,
        taxPaise: taxIn('taxed', 'zeroRated', 'reverseCharge'),
        creditPaise: sumOf(plain(headsOf(sumOfTable(entries, 'credit').taxes))),
      }
    })
    .toSorted((a, b) => a.day.localeCompare(b.day))
}

/** The returns of some days, once all of them are prepared or filed; else none. */
function madeFor(shop: Shop, days: Days): Saved<Filing>[] {
  const months = monthsOf(days)
  const returns = new Map(
    months
      .flatMap(({ key }) => filedWith(shop, 'GSTR3B', key, ({ told }) => Boolean(told)))
      .map((filing) => [filing.id, filing]),
  )
  const all = [...returns.values()]
  const isWhole =
    all.flatMap(({ period }) => monthNamesOf(period)).length === months.length &&
    all.every(({ period }) => isInside(daysOfPeriod(period), days))
  return isWhole ? all : []
}

/** What those returns have told of each document; null where one did not keep it yet. */
function entriesOf(shop: Shop, filed: readonly Saved<Filing>[]): TaxEntry[] | null {
  const kept = filed.flatMap(({ id }) => filedEntries(shop).find(id) ?? [])
  return filed.length > 0 && kept.length === filed.length
    ? kept.flatMap(({ entries }) => entries)
    : null
}

/** What was paid for them in money. */
const paidFor = (filed: readonly Filing[]): Heads | null =>
  filed.length > 0 && filed.every(({ cash }) => cash)
    ? filed.reduce((sum, { cash = NOTHING }) => added(sum, cash), NOTHING)
    : null

/**
 * What a shop owes for a period, and what of it is left to pay in money once all credit is used.
 * @param before what the months before have left; who has it saves reading all books again
 */
export function gstr3bOf(
  shop: Shop,
  days: Days,
  before: Left = leftBefore(shop, days.from),
): Gstr3b {
  const { entries, late } = toldEntries(shop, days)
  const table = (name: ReturnTable): TableSum => sumOfTable(entries, name)
  const filed = madeFor(shop, days)
  // Without credit a late bill moves no tax to the next return, and this one stays as it was filed.
  const told = entriesOf(shop, filed) ?? entries
  const unclaimed = (name: Unclaimed): number => taxOf(sumOfTable(told, name).taxes)
  const [taxed, zeroRated] = [table('taxed'), table('zeroRated')]
  const [exempt, outside] = [table('exempt'), table('liquor')]
  const [reverseCharge, scheme, owner] = [
    reverseToTell(
      entries.filter((entry) => entry.table === 'reverseCharge'),
      before.reverse,
    ),
    unclaimed('SCHEME'),
    unclaimed('OWNER'),
  ]
  const claimed = headsOf(table('credit').taxes)
  // Nothing else of the credit has no party's document.
  const paidBack = entries.filter(({ type }) => type === 'journal')
  const owed = added(plain(rowOf(taxed)), plain(rowOf(zeroRated)))
  const cash = paidFor(filed) ?? setOff(owed, added(plain(claimed), before.credit)).cash
  const untaxedPaise =
    exempt.taxablePaise + outside.taxablePaise + table('paidByBuyer').taxablePaise
  return {
    outwardTaxableSupplies: rowOf(taxed),
    zeroRatedSupplies: rowOf(zeroRated),
    exemptNilSupplies: rowOf(exempt),
    nonGstSupplies: rowOf(outside),
    inwardReverseCharge: {
      taxableAmountPaise: reverseCharge.taxablePaise,
      ...reverseCharge.taxes,
    },
    rcmCashPayablePaise: sumOf(reverseCharge.reverse),
    rcmBroughtPaise: sumOf(before.reverse),
    rcmLeftPaise: sumOf(reverseCharge.reverseLeft),
    eligibleItc: claimed,
    creditBrought: {
      igstPaise: before.credit.igst,
      cgstPaise: before.credit.cgst,
      sgstPaise: before.credit.sgst,
    },
    itcPaidBack: headsOf(turned(sumOfTable(paidBack, 'credit').taxes)),
    netPayable: { igstPaise: cash.igst, cgstPaise: cash.cgst, sgstPaise: cash.sgst },
    cessPayablePaise: cash.cess,
    itcIneligiblePaise: unclaimed('NO_GSTIN'),
    itcTooLatePaise: unclaimed('TOO_LATE'),
    itcBlocked: {
      paise: unclaimed('LAW') + owner + scheme,
      byClause: { scheme, owner },
    },
    // The law counts among the exempt sales what is outside GST, or sold on reverse charge.
    commonItcReviewNote: untaxedPaise > 0 && sumOf(plain(claimed)) > 0 ? COMMON_CREDIT_NOTE : null,
    fromFiled: fromFiled(late),
  }
}

/**
 * Suppliers may not have told the portal of all credit that a return takes, and the law may give it only to what they
 * told: then the rest is paid in money. Nothing is said of a return that is filed.
 */
export function untoldWarning(shop: Shop, days: Days): string | null {
  const { IGST, CGST, SGST, UTGST } = untoldCredit(
    shop,
    days,
    (month) => !isFiled(shop, 'GSTR3B', month),
  )
  const untold: Heads = { igst: IGST, cgst: CGST, sgst: SGST + UTGST, cess: 0 }
  if (sumOf(untold) <= 0) return null
  const before = leftBefore(shop, days.from)
  const { outwardTaxableSupplies, zeroRatedSupplies, ...return3b } = gstr3bOf(shop, days, before)
  const credit = added(added(plain(return3b.eligibleItc), before.credit), untold, -1)
  const owed = added(plain(outwardTaxableSupplies), plain(zeroRatedSupplies))
  const cash = [
    { ...plain(return3b.netPayable), cess: return3b.cessPayablePaise },
    setOff(owed, credit).cash,
  ]
  const [withIt, without] = cash.map((heads) =>
    formatPaise(sumOf(heads) + return3b.rcmCashPayablePaise),
  )
  return `Suppliers have not told the portal of ${formatPaise(sumOf(untold))} of your input credit. With it you pay ${withIt}, without it ${without}. Ask your CA before you file.`
}

/**
 * A return in three figures. The credit is all that there is for it, also from the months before. What is owed on
 * reverse charge cannot be paid with credit.
 */
export function payableOf(shop: Shop, days: Days): Payable & { cash: Heads } {
  const before = leftBefore(shop, days.from)
  const return3b = gstr3bOf(shop, days, before)
  const { outwardTaxableSupplies: out, zeroRatedSupplies: zero, ...rest } = return3b
  const cash = { ...plain(rest.netPayable), cess: rest.cessPayablePaise }
  return {
    outputTaxPaise: sumOf(plain(out)) + sumOf(plain(zero)) + rest.rcmCashPayablePaise,
    eligibleItcPaise: sumOf(plain(rest.eligibleItc)) + sumOf(before.credit),
    netPayablePaise: sumOf(cash) + rest.rcmCashPayablePaise,
    cash,
  }
}

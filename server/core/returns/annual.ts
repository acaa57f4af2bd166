/*
 * Drafts three GST returns from the books: the GSTR-9 of a regular year, and the CMP-08 and GSTR-4
 * of the composition scheme. The GSTR-9 sorts sales and purchases into running sums, turns these
 * into table rows, and adds what was paid through the year's GSTR-3B. Both composition drafts rest
 * on one calculation for a quarter, so they reach the same figures from the same books. One test,
 * toldIn3b, settles for both sides where the reverse charge of a purchase belongs, which keeps it
 * from being told twice.
 */
import type { Cmp08Draft, Gstr4Draft, Gstr9Draft } from '#/tax/compliance/client'
import { ANNUAL_NOTES } from '#/tax/compliance/rules/annualNotes'
import { headsTax } from '#/tax/compliance/rules/lastPeriods'
import { indiaDay } from '#/billing/indiaDay'
import { inTurns } from '../../frame/inTurns'
import type { Shop } from '../../frame/shop'
import { boughtLines, taxedIncome } from '../books/books'
import type { Days } from '../books/voucher'
import { businessOf, daysRegistered, wasRegistered } from '../business/business'
import { compositionBps, compositionHalfPaise, soldInScheme } from '../figures/composition'
import { advanceTaxes } from '../orders/advanceTax'
import { addTaxes, isNote, isUntaxed, noTaxes, type Taxes, taxOf } from './documents'
import { returnPeriod } from './dueDays'
import { byMonth, leftBefore, payableByPeriod } from './creditLeft'
import { filedWith, type Payable } from './filings'
import { creditIn2b, monthsWith2b } from './gstr2b'
import { daysOfPeriod, filedPeriodOf, monthsOf } from './periods'
import { NOTHING_OWED } from './toFile'
import { returnLines } from './returnLines'
import { reverseToTell } from './reverseToPay'

interface Sum {
  taxablePaise: number
  taxes: Taxes
}

/**
 * Makes a new object for each caller, because add changes its first argument; a shared one would
 * mix the figures of several rows.
 */
const nothing = (): Sum => ({ taxablePaise: 0, taxes: noTaxes() })

function add(sum: Sum, { taxablePaise, taxes }: Sum): void {
  sum.taxablePaise += taxablePaise
  addTaxes(sum.taxes, taxes)
}

/** A union territory's tax stands in the place of a state's. */
const rowOf = ({ taxablePaise, taxes }: Sum) => ({
  taxablePaise,
  igstPaise: taxes.IGST,
  cgstPaise: taxes.CGST,
  sgstPaise: taxes.SGST + taxes.UTGST,
  cessPaise: taxes.CESS,
})

/**
 * Adds into a sum of its own, so the rows passed in keep their figures and can still be shown by
 * themselves.
 */
function total(...sums: Sum[]): Sum {
  const all = nothing()
  for (const sum of sums) add(all, sum)
  return all
}

/** Notes of buyers without a GSTIN have no row of their own: they lessen what was sold to them. */
async function salesOf(shop: Shop, days: Days) {
  const rows = {
    unregistered: nothing(),
    registered: nothing(),
    exports: nothing(),
    zones: nothing(),
    credited: nothing(),
    debited: nothing(),
  }
  let untaxedPaise = 0
  await inTurns(returnLines(shop, days), (line) => {
    if (line.onBehalf) return
    const { gstin, supplyType, netPaise, type } = line
    // This comes before the test for notes, so a credit note on an untaxed line lowers
    // untaxedPaise and not the credited row. An export or a supply to a zone counts here only if
    // it bears no tax; with tax it gets a row below.
    const isFree = isUntaxed(line) || line.reverseCharge || (supplyType && !taxOf(line.taxes))
    if (isFree) untaxedPaise += netPaise
    else if (isNote(line) && (gstin || supplyType)) {
      add(type === 'credit-note' ? rows.credited : rows.debited, line)
    } else if (supplyType) add(supplyType === 'SEZ' ? rows.zones : rows.exports, line)
    else add(gstin ? rows.registered : rows.unregistered, line)
  })
  // Rent and other income that bears GST: the months have told of it as sold to somebody without a GSTIN.
  for (const income of taxedIncome(shop, days)) add(rows.unregistered, income)
  return { ...rows, untaxedPaise }
}

/** What was paid through the year's returns, and with what: as filed, else as the books have it now. */
function paidOf(shop: Shop, days: Days) {
  // Worked out month by month, since a month without a filing is looked up below by its own key.
  const payable = payableByPeriod(shop, byMonth)
  const filed = new Map<string, Payable>()
  const open: Payable[] = []
  const isIn3b = toldIn3b(shop)
  for (const { key, days: month } of monthsOf(days)) {
    if (!isIn3b(month.from)) continue
    const [filing] = filedWith(shop, 'GSTR3B', key)
    // Keyed by the filing's id: one that answers for several months of the year is counted once.
    if (filing) filed.set(filing.id, filing)
    else open.push(payable.get(key) ?? NOTHING_OWED)
  }
  const all = [...filed.values(), ...open]
  // Credit paid whatever was not paid in cash: output tax of 1,000 with 300 payable gives 700
  // through credit. For months taken from the books, reverse charge is in both figures and drops
  // out of the difference, so it counts as cash only.
  return {
    paidThroughItcPaise: all.reduce(
      (sum, one) => sum + one.outputTaxPaise - one.netPayablePaise,
      0,
    ),
    paidInCashPaise: all.reduce((sum, one) => sum + one.netPayablePaise, 0),
  }
}

/** What an accountant has to know of a year's figures. */
const notesOf = (shop: Shop, { from, to }: Days): string[] => [
  ANNUAL_NOTES.books,
  ...(to >= indiaDay(shop.db.now()) ? [ANNUAL_NOTES.running] : []),
  ...(indiaDay(businessOf(shop).createdAt) > from ? [ANNUAL_NOTES.before] : []),
]

export async function gstr9Of(shop: Shop, year: string): Promise<Gstr9Draft> {
  const { days, label: fyLabel, dueDay } = returnPeriod('GSTR9', year, businessOf(shop).stateCode)
  const sales = await salesOf(shop, days)
  const [reverseCharge, credit, fromUnregistered, fromRegistered] = [
    nothing(),
    nothing(),
    nothing(),
    nothing(),
  ] as const
  const isIn3b = toldIn3b(shop)
  for (const line of boughtLines(shop, days)) {
    // A reverse charge line can be added twice on purpose: here as tax that the shop owes, and
    // below as credit for the same tax.
    if (line.reverseCharge && isIn3b(line.day)) add(reverseCharge, line)
    // Has to stay after the line above: a purchase whose credit is not claimed still owes its
    // reverse charge.
    if (line.unclaimed) continue
    if (!line.reverseCharge) add(credit, line)
    else add(line.gstin ? fromRegistered : fromUnregistered, line)
  }
  const { credited, debited, untaxedPaise } = sales
  const advances = nothing()
  for (const advance of advanceTaxes(shop, { ...days, asDated: true })) {
    // An advance received before the year began has no place in row F, even if the call above
    // returns it.
    if (advance.receivedOn >= days.from) add(advances, advance)
  }
  const table4 = {
    A: rowOf(sales.unregistered),
    B: rowOf(sales.registered),
    C: rowOf(sales.exports),
    D: rowOf(sales.zones),
    F: rowOf(advances),
    G: rowOf(reverseCharge),
    J: rowOf(debited),
    // A credit note is below zero in the books; the return subtracts it.
    I: rowOf({
      taxablePaise: 0 - credited.taxablePaise,
      taxes: Object.fromEntries(
        Object.entries(credited.taxes).map(([head, paise]) => [head, 0 - paise]),
      ) as Taxes,
    }),
    N: rowOf(
      total(
        sales.unregistered,
        sales.registered,
        sales.exports,
        sales.zones,
        advances,
        reverseCharge,
        credited,
        debited,
      ),
    ),
  }
  const table6 = {
    B: rowOf(credit),
    C: rowOf(fromUnregistered),
    D: rowOf(fromRegistered),
    O: rowOf(total(credit, fromUnregistered, fromRegistered)),
  }
  const months = monthsOf(days)
  const known = monthsWith2b(shop, months)
  const on2b = creditIn2b(shop, months)
  const notes = notesOf(shop, days)
  // With no month of 2B known, table8.D stays 0, because a difference would only measure the data
  // that is not there. Otherwise 500 on 2B against 480 of booked credit gives 20.
  if (known < months.length) notes.push(known ? ANNUAL_NOTES.someMonths2b : ANNUAL_NOTES.no2b)
  // Turnover takes reverse charge and advances out of N again: they bear tax there but are not
  // sales. With N at 1,000, G at 100, F at 50 and 200 untaxed, it is 1,050.
  return {
    fyLabel,
    dueDate: dueDay,
    table4,
    table5: { N: untaxedPaise },
    table6,
    notes,
    turnoverPaise:
      table4.N.taxablePaise + untaxedPaise - table4.G.taxablePaise - table4.F.taxablePaise,
    table8: { A: on2b, D: known ? on2b - headsTax(table6.B) : 0 },
    table9: paidOf(shop, days),
  }
}

/** Whether a GSTR-3B has the reverse charge of a day: that of the month of a change has all of it, and it is paid once. */
function toldIn3b(shop: Shop): (day: string) => boolean {
  const business = businessOf(shop)
  return (day) => {
    // A day such as "2026-08-15" is cut to "2026-08", and the question is put for all days of the
    // period in which that month is filed, not for the day alone.
    const period = filedPeriodOf(business, day.slice(0, 7))
    return wasRegistered(business, 'regular', daysOfPeriod(period))
  }
}

function quarterOfComposition(shop: Shop, quarter: Days) {
  const business = businessOf(shop)
  const sold = soldInScheme(shop, quarter)
  // A quarter with more returned than sold shows a value of 0, not less. The tax is worked out
  // from taxedPaise, which this limit does not touch.
  const valuePaise = Math.max(0, sold.valuePaise)
  const half = compositionHalfPaise(business, sold.taxedPaise)
  const own = daysRegistered(business, 'composition', quarter)
  const isIn3b = toldIn3b(shop)
  // Looks only at the days under the composition scheme, and of those leaves out purchases whose
  // reverse charge a GSTR-3B already has.
  const bought = own
    .flatMap((days) => [...boughtLines(shop, days)])
    .filter(({ reverseCharge, day }) => reverseCharge && !isIn3b(day))
  // Where the shop had no such days in the quarter, own is empty and the quarter's first day is
  // used.
  const [{ from } = quarter] = own
  // Tax on goods that went back earlier is carried in as an amount below zero, to be set against
  // this quarter's reverse charge.
  const { taxablePaise, taxes } = reverseToTell(bought, leftBefore(shop, from).reverse)
  return { valuePaise, half, reverseCharge: { taxablePaise, ...taxes } }
}

export function cmp08Of(shop: Shop, quarter: string): Cmp08Draft {
  const business = businessOf(shop)
  const { days, label, dueDay } = returnPeriod('CMP08', quarter, business.stateCode)
  const { valuePaise, half, reverseCharge } = quarterOfComposition(shop, days)
  // The half is owed once as CGST and once as SGST: a half of 250 and reverse charge tax of 90
  // make 590.
  return {
    periodLabel: label,
    dueDate: dueDay,
    rateBps: compositionBps(business),
    outward: { valuePaise, cgstPaise: half, sgstPaise: half },
    inwardReverseCharge: reverseCharge,
    totalTaxPaise: 2 * half + headsTax(reverseCharge),
  }
}

export function gstr4Of(shop: Shop, year: string): Gstr4Draft {
  const { stateCode } = businessOf(shop)
  const { days, label: fyLabel, dueDay } = returnPeriod('GSTR4', year, stateCode)
  const first = Number(days.from.slice(0, 4))
  // The last quarter falls in the next calendar year: a year from April 2026 has Q12026, Q22026,
  // Q32026 and Q42027.
  const quarters = [`Q1${first}`, `Q2${first}`, `Q3${first}`, `Q4${first + 1}`]
  let registeredPaise = 0
  for (const { gstin, reverseCharge, taxablePaise } of boughtLines(shop, days)) {
    // Reverse charge purchases are kept out here; their tax is told by quarter in table5.
    if (gstin && !reverseCharge) registeredPaise += taxablePaise
  }
  return {
    fyLabel,
    dueDate: dueDay,
    table5: quarters.map((key) => {
      const quarter = returnPeriod('CMP08', key, stateCode)
      const { valuePaise, half, reverseCharge } = quarterOfComposition(shop, quarter.days)
      return {
        quarter: quarter.label,
        outwardValuePaise: valuePaise,
        cgstPaise: half,
        sgstPaise: half,
        rcmTaxPaise: headsTax(reverseCharge),
      }
    }),
    table4: { A: { taxablePaise: registeredPaise } },
    notes: notesOf(shop, days),
  }
}

/*
 * Lays out the figures of a period as six tables, from arrivals to what buyers owe. Totals come
 * from the answer and are not added up from the rows. Where the answer lacks a group of totals,
 * its columns get none and the row disappears; where only one sum is missing, its cell stays
 * empty. What buyers owe is as of today, so that table has a subtitle of its own and not the
 * period.
 */
import type { Cell } from '#/books/reports/rules/reportTable'
import type { MandiReportFigures } from '#/desks/mandi/types/reports'
import {
  dayText,
  type KeyedTable,
  otherUnitsNote,
  periodText,
  tableOf,
  type TableWords,
  weightText,
} from './common'

/**
 * A sum that is missing, null or not finite becomes an empty cell, while 0 stays 0. It gives null
 * and not undefined because tableOf takes undefined to mean that the column has no total at all.
 */
const sumCell = (paise: number | null | undefined): Cell =>
  typeof paise === 'number' && Number.isFinite(paise) ? paise : null

/**
 * Says what the fee was taken on, or gives nothing if one of the three sale values is missing,
 * since the sentence needs them all.
 */
function feeNote(
  { marketFee }: MandiReportFigures,
  { w: tr, money }: TableWords,
): string | undefined {
  // Compared with undefined and not tested for truth, because 0 is a real figure: a fee on bills
  // of ₹0 is still told.
  const { billedSaleValuePaise, settledSaleValuePaise, unbilledSaleValuePaise } = marketFee
  if (
    billedSaleValuePaise === undefined ||
    settledSaleValuePaise === undefined ||
    unbilledSaleValuePaise === undefined
  ) {
    return undefined
  }
  const ofBuyers = `${money(marketFee.fromBuyersPaise)} ${tr('on bills of')} ${money(billedSaleValuePaise)}`
  const ofFarmers = `${money(marketFee.fromFarmersPaise)} ${tr('on pattis of')} ${money(settledSaleValuePaise)}`
  const later = `${tr('Sales not yet billed')}: ${money(unbilledSaleValuePaise)}.`
  return `${tr('Market fee collected')}: ${ofBuyers}, ${ofFarmers}. ${later}`
}

/** The agent's period at a glance. */
export function mandiReportTables(report: MandiReportFigures, words: TableWords): KeyedTable[] {
  const { w: tr } = words
  const { totals, arrivalTotals, produceTotals, commission, marketFee, hamali } = report
  const subtitle = periodText(report)
  const total = tr('Total')
  // The totals are spread in only if arrivalTotals came. Without it no column has the key, and
  // tableOf makes no row of totals.
  const arrivals = tableOf(
    { title: tr('Arrivals'), subtitle, note: otherUnitsNote(arrivalTotals, tr) },
    report.arrivals,
    [
      { label: tr('Day'), cell: ({ day }) => dayText(day), ...(arrivalTotals && { total }) },
      { label: tr('Unit'), cell: ({ unit }) => unit },
      {
        label: tr('Lots'),
        cell: ({ lots }) => lots,
        ...(arrivalTotals && { total: arrivalTotals.lots }),
      },
      {
        label: tr('Bags'),
        cell: ({ bags }) => bags,
        ...(arrivalTotals && { total: arrivalTotals.bags }),
      },
      {
        label: tr('Net weight'),
        // May be null when no weight was counted. That still holds as a total, so the cell is
        // empty while lots and bags keep theirs.
        cell: ({ netQty }) => netQty,
        ...(arrivalTotals && { total: weightText(arrivalTotals, tr) }),
      },
    ],
  )
  // The word in the first column is set without a condition, so this table has its row of totals
  // even when each sum is missing.
  const buyers = tableOf({ title: tr('Sales by buyer'), subtitle }, report.salesByBuyer, [
    { label: tr('Buyer'), cell: ({ buyerName }) => buyerName ?? '', total },
    { label: tr('Sales'), cell: ({ sales }) => sales },
    {
      label: tr('Sale value'),
      money: true,
      cell: ({ valuePaise }) => valuePaise,
      total: sumCell(totals.saleValuePaise),
    },
    {
      label: tr('Not billed'),
      money: true,
      // This sum comes with the market fee and not with the other totals, and it may be absent.
      cell: ({ unbilledPaise }) => unbilledPaise,
      total: sumCell(marketFee.unbilledSaleValuePaise),
    },
  ])
  // Follows the pattern of the arrivals: with produceTotals there is a row of totals, without it
  // none. Quantities in different units are not added; the total speaks of weights, and the note
  // of the rest.
  const produce = tableOf(
    { title: tr('Sales by produce'), subtitle, note: otherUnitsNote(produceTotals, tr) },
    report.salesByProduce,
    [
      {
        label: tr('Produce'),
        cell: (row) => row.produce ?? '',
        ...(produceTotals && { total }),
      },
      { label: tr('Unit'), cell: ({ unit }) => unit },
      {
        label: tr('Quantity'),
        cell: ({ quantity }) => quantity,
        ...(produceTotals && { total: weightText(produceTotals, tr) }),
      },
      {
        label: tr('Sale value'),
        money: true,
        cell: ({ valuePaise }) => valuePaise,
        ...(produceTotals && { total: produceTotals.valuePaise }),
      },
    ],
  )
  // The number of pattis and the sale value have no total, so their cells in that row are null.
  const farmers = tableOf({ title: tr('Pattis by farmer'), subtitle }, report.pattisByFarmer, [
    { label: tr('Farmer'), cell: ({ farmerName }) => farmerName ?? '', total },
    { label: tr('Pattis'), cell: ({ pattis }) => pattis },
    { label: tr('Sale value'), money: true, cell: ({ grossPaise }) => grossPaise },
    {
      label: tr('Net to farmer'),
      money: true,
      cell: ({ netPaise }) => netPaise,
      total: sumCell(totals.pattiNetPaise),
    },
    {
      label: tr('Still to pay'),
      money: true,
      cell: ({ duePaise }) => duePaise,
      total: sumCell(totals.pattiDuePaise),
    },
  ])
  // Brings the three charges to one shape, so that each is a row. For hamali totalPaise must be
  // set after the spread: set before it, the total from the report would win and the cell would
  // not be empty.
  const charged = [
    { ...commission, name: tr('Commission (aadhat)') },
    { ...marketFee, name: tr('Market fee (mandi shulk)') },
    { ...hamali, name: tr('Hamali and weighing'), totalPaise: null },
  ]
  // Here total is only the label of the last column. No column has a total beneath it, so the
  // table has no such row.
  const charges = tableOf(
    {
      title: tr('Commission, market fee and hamali'),
      subtitle,
      note: feeNote(report, words),
    },
    charged,
    [
      { label: tr('Charge'), cell: ({ name }) => name },
      { label: tr('From farmers'), money: true, cell: ({ fromFarmersPaise }) => fromFarmersPaise },
      { label: tr('From buyers'), money: true, cell: ({ fromBuyersPaise }) => fromBuyersPaise },
      { label: total, money: true, cell: ({ totalPaise }) => totalPaise },
    ],
  )
  // A missing credit limit gives an empty cell, and so does an oldest bill that is 0 days late.
  const dues = tableOf(
    {
      title: tr('What buyers owe (today)'),
      subtitle: tr('As it stands today, not for the period'),
    },
    report.buyerDues,
    [
      { label: tr('Buyer'), cell: ({ buyerName }) => buyerName ?? '', total },
      { label: tr('Bills'), cell: ({ bills }) => bills },
      { label: tr('Credit limit'), money: true, cell: ({ limitPaise }) => limitPaise ?? null },
      { label: tr('Oldest bill (days late)'), cell: ({ oldestDays }) => oldestDays || null },
      {
        label: tr('Due'),
        money: true,
        cell: ({ duePaise }) => duePaise,
        total: sumCell(totals.buyerDuePaise),
      },
    ],
  )
  // The names of the variables become the keys, in this order. The tests look tables up by them,
  // so a rename here changes a key.
  return Object.entries({ arrivals, buyers, produce, farmers, charges, dues }).map(
    ([key, table]) => ({ key, table }),
  )
}

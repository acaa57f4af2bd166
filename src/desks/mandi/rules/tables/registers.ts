/*
 * Turns the registers of sales and arrivals and the daily figures by produce into tables. A
 * builder takes the period from the answer, pairs each label with a function that reads a row, and
 * leaves the assembly to tableOf. Totals are copied from the answer and not added up from the
 * rows, because a long list may have been cut short. The sale columns are made apart, so that
 * other tables of sales can take them and set their own totals.
 */
import type { ReportTable } from '#/books/reports/rules/reportTable'
import type {
  ArrivalRegister,
  ProduceDaily,
  ProduceDailyRow,
  SaleRegister,
  SaleRegisterRow,
} from '#/desks/mandi/types/reports'
import {
  dayText,
  type KeyedTable,
  lotStateText,
  lotText,
  otherUnitsNote,
  periodText,
  rateText,
  tableOf,
  type TableWords,
  weightText,
} from './common'

/**
 * Without the buyer's name, so that rows which lack it can use these columns too. A table that
 * shows the buyer adds that column itself.
 */
type SaleLine = Omit<SaleRegisterRow, 'buyerName'>

/** The columns that a sale has wherever it is listed. */
export function saleColumns(words: TableWords) {
  const { w: tr } = words
  // No column has a total here. The caller spreads one and adds it, as in { ...day, total }, since
  // the total belongs to the answer and not to the column.
  return {
    day: { label: tr('Day'), cell: ({ saleDate }: SaleLine) => dayText(saleDate) },
    lot: { label: tr('Lot'), cell: ({ lotLabel }: SaleLine) => lotText(lotLabel, tr) },
    produce: { label: tr('Produce'), cell: ({ produce }: SaleLine) => produce },
    farmer: { label: tr('Farmer'), cell: ({ farmerName }: SaleLine) => farmerName ?? '' },
    quantity: {
      label: tr('Quantity'),
      cell: ({ quantity, unit }: SaleLine) => `${quantity} ${unit}`,
    },
    bags: { label: tr('Bags'), cell: ({ bags }: SaleLine) => bags },
    rate: {
      label: tr('Rate'),
      // The unit of the sale is only the fallback, for a rate that was not called by a weight or a
      // bag.
      cell: (sale: SaleLine) => rateText(sale, sale.unit, words),
    },
    amount: {
      label: tr('Amount'),
      money: true as const,
      // Stays in paise and is marked as money, not made into text here.
      cell: ({ amountPaise }: SaleLine) => amountPaise,
    },
    bill: {
      label: tr('Bill'),
      // A number wins. Without one, an empty number included, isOnDraft decides between the two
      // texts.
      cell: ({ billNumber, isOnDraft }: SaleLine) =>
        billNumber || (isOnDraft ? tr('Draft bill') : tr('Not billed')),
    },
  }
}

/**
 * The quantity's total is null when the totals have no weight in kg. The cell beneath is then
 * empty, but the row of totals stays.
 */
export function saleRegisterTable(register: SaleRegister, words: TableWords): ReportTable {
  const { w: tr } = words
  const { totals, truncated, rows } = register
  const { day, lot, produce, farmer, quantity, bags, rate, amount, bill } = saleColumns(words)
  return tableOf(
    {
      title: tr('Sale register'),
      subtitle: periodText(register),
      note: truncated
        ? tr(
            'Only the first 2,000 sales are listed here. Narrow the days or pick a farmer, produce or buyer.',
          )
        : undefined,
    },
    rows,
    [
      { ...day, total: tr('Total') },
      lot,
      produce,
      farmer,
      { label: tr('Buyer'), cell: ({ buyerName }) => buyerName ?? '' },
      { ...quantity, total: weightText(totals, tr) },
      { ...bags, total: totals.bags },
      rate,
      { ...amount, total: totals.valuePaise },
      bill,
    ],
  )
}

export function arrivalRegisterTables(
  register: ArrivalRegister,
  { w: tr }: TableWords,
): KeyedTable[] {
  const { totals, truncated } = register
  const subtitle = periodText(register)
  // Either note may be absent, as false or undefined. The filter below drops those before joining,
  // and an empty result becomes undefined, so that no blank note is left.
  const notes = [
    truncated &&
      tr('Only the first 2,000 lots are listed here. Narrow the days or pick a farmer or produce.'),
    otherUnitsNote(totals, tr),
  ]
  const arrivals = tableOf(
    {
      title: tr('Arrival register'),
      subtitle,
      note: notes.filter(Boolean).join(' ') || undefined,
    },
    register.rows,
    [
      { label: tr('Day'), cell: ({ day }) => dayText(day), total: tr('Total') },
      {
        label: tr('Lot'),
        // A carried lot 7 reads "Lot 7 (carried on)".
        cell: ({ label, carried }) =>
          lotText(label, tr) + (carried ? ` (${tr('carried on')})` : ''),
        total: totals.lots,
      },
      { label: tr('Farmer'), cell: ({ farmerName }) => farmerName ?? '' },
      { label: tr('Village'), cell: ({ village }) => village ?? '' },
      { label: tr('Produce'), cell: ({ produce }) => produce },
      { label: tr('Vehicle'), cell: ({ vehicleNo }) => vehicleNo ?? '' },
      { label: tr('Bags'), cell: ({ bags }) => bags, total: totals.bags },
      {
        label: tr('Gross weight'),
        // The gross weight may be missing, and then the unit must not stand alone in the cell.
        cell: ({ grossQty, unit }) => (grossQty ? `${grossQty} ${unit}` : ''),
      },
      {
        label: tr('Net weight'),
        // Rows keep the unit of their lot, while the total covers weights only; what was counted
        // in other units is told in the note.
        cell: ({ netQty, unit }) => `${netQty} ${unit}`,
        total: weightText(totals, tr),
      },
      { label: tr('Status'), cell: ({ status }) => lotStateText(status, tr) },
    ],
  )
  // These rows are sums that came with the totals. Their units may differ, so no column has a
  // total and tableOf leaves that row out.
  const byProduce = tableOf({ title: tr('Arrivals by produce'), subtitle }, totals.byProduce, [
    { label: tr('Produce'), cell: ({ produce }) => produce },
    { label: tr('Unit'), cell: ({ unit }) => unit },
    { label: tr('Lots'), cell: ({ lots }) => lots },
    { label: tr('Bags'), cell: ({ bags }) => bags },
    { label: tr('Net weight'), cell: ({ quantity }) => quantity },
  ])
  return [
    { key: 'arrivals', table: arrivals },
    { key: 'arrivals-produce', table: byProduce },
  ]
}

export function produceDailyTables(report: ProduceDaily, { w: tr }: TableWords): KeyedTable[] {
  const subtitle = periodText(report)
  const produce = { label: tr('Produce'), cell: (row: ProduceDailyRow) => row.produce }
  // One list for both tables below, which keeps their figures alike and in the same order. A
  // column added here appears in both.
  const figures = [
    { label: tr('Lots'), cell: ({ lots }: ProduceDailyRow) => lots },
    { label: tr('Bags in'), cell: ({ arrivedBags }: ProduceDailyRow) => arrivedBags },
    {
      label: tr('Arrived'),
      cell: ({ arrivedQty, unit }: ProduceDailyRow) => `${arrivedQty} ${unit}`,
    },
    { label: tr('Sales'), cell: ({ sales }: ProduceDailyRow) => sales },
    { label: tr('Sold'), cell: ({ soldQty, unit }: ProduceDailyRow) => `${soldQty} ${unit}` },
    ...(
      [
        [tr('Sale value'), 'valuePaise'],
        [tr('Lowest rate'), 'lowRatePaise'],
        [tr('Highest rate'), 'highRatePaise'],
        [tr('Average rate'), 'avgRatePaise'],
      ] as const
    ).map(([label, field]) => ({
      label,
      money: true as const,
      // The pairs above are const, so field is one of four known names and the compiler checks
      // that the row has it.
      cell: (row: ProduceDailyRow) => row[field],
    })),
  ]
  const daily = tableOf(
    {
      title: tr('Daily rate and arrival by produce'),
      subtitle,
      note: tr('Rates are per the unit the lot is weighed in.'),
    },
    report.rows,
    [{ label: tr('Day'), cell: ({ day }) => dayText(day) }, produce, ...figures],
  )
  // The second table has no day, as its rows already cover the whole period for a produce.
  return [
    { key: 'daily', table: daily },
    {
      key: 'daily-total',
      table: tableOf({ title: tr('Produce over the whole period'), subtitle }, report.byProduce, [
        produce,
        ...figures,
      ]),
    },
  ]
}

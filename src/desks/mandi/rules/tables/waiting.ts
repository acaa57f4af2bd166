/*
 * Turns the ageing, pattis-due and commission reports into tables by pairing each column label
 * with a function that reads its cell from a row. Totals are taken ready-made from the report and
 * placed under their columns, so no sum is worked out here. Headings and notes go through the
 * translator handed in, while names and produce are passed on as data. Amounts stay in paise and
 * are only flagged as money.
 */
import type { ReportTable, Translate } from '#/books/reports/rules/reportTable'
import type { CommissionByProduce, MandiAgeing, PattisDue } from '#/desks/mandi/types/reports'
import {
  dayText,
  dayWords,
  type KeyedTable,
  lotStateText,
  lotText,
  periodText,
  tableOf,
  type TableWords,
} from './common'

const asOn = (day: string, tr: Translate): string => `${tr('As on')} ${dayWords(day)}`

/** What lies too long: lots without a patti, and sales without a bill. */
export function ageingTables(ageing: MandiAgeing, { w: tr }: TableWords): KeyedTable[] {
  const { totals, truncated } = ageing
  const subtitle = asOn(ageing.asOf, tr)
  const bands = tableOf(
    { title: tr('Ageing of unsettled lots and unbilled sales'), subtitle },
    ageing.bands,
    [
      { label: tr('Age'), cell: ({ label }) => tr(label), total: tr('Total') },
      { label: tr('Lots not in a patti'), cell: ({ lots }) => lots, total: totals.lots },
      {
        label: tr('Sold, not settled'),
        money: true,
        cell: ({ soldPaise }) => soldPaise,
        total: totals.soldNotSettledPaise,
      },
      { label: tr('Sales not billed'), cell: ({ sales }) => sales, total: totals.unbilledSales },
      {
        label: tr('Not billed'),
        money: true,
        cell: ({ unbilledPaise }) => unbilledPaise,
        total: totals.unbilledPaise,
      },
    ],
  )
  // This table has no total row. The note depends on the truncated flag alone: the 2,000 in it is
  // fixed text and does not follow the number of rows that came.
  const lots = tableOf(
    {
      title: tr('Lots not yet in a patti'),
      subtitle,
      note: truncated ? tr('Only the first 2,000 lots are listed here.') : undefined,
    },
    ageing.lots,
    [
      { label: tr('Lot'), cell: ({ label }) => lotText(label, tr) },
      { label: tr('Arrived'), cell: ({ arrivalDate }) => dayText(arrivalDate) },
      { label: tr('Days'), cell: ({ ageDays }) => ageDays },
      { label: tr('Farmer'), cell: ({ farmerName }) => farmerName ?? '' },
      { label: tr('Produce'), cell: ({ produce }) => produce },
      { label: tr('Bags'), cell: ({ bags }) => bags },
      { label: tr('Net weight'), cell: ({ netQty, unit }) => `${netQty} ${unit}` },
      { label: tr('Status'), cell: ({ status }) => lotStateText(status, tr) },
      { label: tr('Sold'), money: true, cell: ({ soldValuePaise }) => soldValuePaise },
    ],
  )
  // Closes on the same two totals as the unbilled columns of the bands table, so the sale count
  // and the amount agree between the two.
  const unbilled = tableOf(
    { title: tr('Sales not yet billed, by buyer'), subtitle },
    ageing.unbilledByBuyer,
    [
      { label: tr('Buyer'), cell: ({ buyerName }) => buyerName ?? '', total: tr('Total') },
      { label: tr('Sales'), cell: ({ sales }) => sales, total: totals.unbilledSales },
      {
        label: tr('Not billed'),
        money: true,
        cell: ({ valuePaise }) => valuePaise,
        total: totals.unbilledPaise,
      },
      { label: tr('Oldest (days)'), cell: ({ oldestDays }) => oldestDays },
    ],
  )
  // The property names become the table keys and their order becomes the order of the tables:
  // bands, lots, unbilled. Renaming one of these constants therefore changes a key that callers
  // receive.
  return Object.entries({ bands, lots, unbilled }).map(([key, table]) => ({ key, table }))
}

/**
 * Holds functions, not finished words, so each label is translated with the translator of the
 * table being built. A state without an entry here does not fail: the table then passes the state
 * itself to the translator.
 */
const DUE_STATE_WORDS: Readonly<Record<string, (tr: Translate) => string>> = {
  OVERDUE: (tr) => tr('Overdue'),
  TODAY: (tr) => tr('Due today'),
  UPCOMING: (tr) => tr('Coming up'),
  LATER: (tr) => tr('Later'),
}

/**
 * A patti that is not late has 0 overdue days, which becomes null so that the cell holds no
 * figure; 3 days late stays 3. Only the amount still to pay has a total.
 */
export function pattisDueTable(due: PattisDue, { w: tr }: TableWords): ReportTable {
  return tableOf(
    {
      title: tr('Pattis due'),
      subtitle: asOn(due.today, tr),
      note: tr(
        'A patti falls due on its day plus the payment days saved on the farmer (none = the patti day).',
      ),
    },
    due.rows,
    [
      { label: tr('Due on'), cell: ({ dueDay }) => dayText(dueDay), total: tr('Total') },
      { label: tr('Patti'), cell: ({ number }) => number },
      { label: tr('Farmer'), cell: ({ farmerName }) => farmerName ?? '' },
      { label: tr('Patti day'), cell: ({ pattiDate }) => dayText(pattiDate) },
      { label: tr('Status'), cell: ({ state }) => DUE_STATE_WORDS[state]?.(tr) ?? tr(state) },
      { label: tr('Days late'), cell: ({ overdueDays }) => overdueDays || null },
      {
        label: tr('Still to pay'),
        money: true,
        cell: ({ duePaise }) => duePaise,
        total: due.totals.duePaise,
      },
    ],
  )
}

export function commissionByProduceTable(
  report: CommissionByProduce,
  { w: tr }: TableWords,
): ReportTable {
  const { totals } = report
  // Each pair names a column and the field that fills both its cells and its total, so the two
  // cannot drift apart. The const assertion keeps the field names literal, which the typed lookups
  // below need.
  const amounts = [
    [tr('Sale value on pattis'), 'saleValuePaise'],
    [tr('From farmers'), 'fromFarmersPaise'],
    [tr('From buyers'), 'fromBuyersPaise'],
    [tr('Total'), 'totalPaise'],
  ] as const
  return tableOf(
    {
      title: tr('Commission earned by produce'),
      subtitle: periodText(report),
      note: tr(
        'Each patti and each buyer bill shares its commission over the produce in it, by sale value.',
      ),
    },
    report.rows,
    [
      { label: tr('Produce'), cell: ({ produce }) => produce, total: tr('Total') },
      ...amounts.map(([label, field]) => ({
        label,
        money: true as const,
        main: field === 'totalPaise',
        total: totals[field],
        // Rows are read through the type of the totals, so a field added to the list must exist on
        // both. For 'fromFarmersPaise' the cell is row.fromFarmersPaise and the total is
        // totals.fromFarmersPaise.
        cell: (row: typeof totals) => row[field],
      })),
    ],
  )
}

/*
 * Turns a trade report into a table to share or into CSV text. Both walk the columns for each row,
 * so values keep the order of the columns and extra keys in a row are ignored. The table keeps
 * paise as numbers and marks their columns as money, while the CSV writes them out in rupees.
 */
import { textOf } from '#/billing/textOf'
import { paiseToRupeeString } from '#/settings/data/rules/csvCell'
import { csvOf } from '#/settings/data/rules/csvOf'
import type { TradeReport } from '../client'
import type { Cell, ReportTable, Translate } from './reportTable'
import { rowLabel } from './rowLabel'

/**
 * Anything but a string or a number becomes null, a gap; 0 stays 0.
 */
const cellOf = (value: unknown, tr: Translate): Cell => {
  if (typeof value === 'string') return rowLabel(value, tr)
  return typeof value === 'number' ? value : null
}

export function tradeReportTable(
  { title, columns, rows, totals }: TradeReport,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  return {
    title: tr(title),
    subtitle,
    columns: columns.map(({ label, kind }) => ({
      label: tr(label),
      ...(kind === 'paise' && { money: true as const }),
    })),
    rows: rows.map((row) => columns.map(({ key }) => cellOf(row[key], tr))),
    totals:
      totals && columns.map(({ key }, at) => (at === 0 ? tr('Total') : cellOf(totals[key], tr))),
  }
}

/** The report as a text that a spreadsheet opens. */
export function reportCsv(
  { columns, rows, totals }: TradeReport,
  tr: Translate,
  totalLabel: string,
): string {
  const cell = (kind: string, value: unknown): string =>
    kind === 'paise' && typeof value === 'number'
      ? paiseToRupeeString(value)
      : rowLabel(textOf(value), tr)
  const valuesOf = (row: Readonly<Record<string, unknown>>) =>
    columns.map(({ key, kind }) => cell(kind, row[key]))
  // The label takes the place of the first column's total, and slice(1) keeps the other totals
  // under their own columns.
  const lines = [
    columns.map(({ label }) => tr(label)),
    ...rows.map(valuesOf),
    ...(totals ? [[totalLabel, ...valuesOf(totals).slice(1)]] : []),
  ]
  return csvOf(lines)
}

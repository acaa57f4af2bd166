/*
 * Answers requests for the GSTR-9, CMP-08 and GSTR-4 drafts of a shop, each either as the draft
 * itself or as a CSV file. The drafts come from the core; here the input is checked and, when a
 * file is asked for, the figures are laid out in rows. The three routes share one path through
 * answer and differ in the function that makes the draft and the one that turns it into a file.
 */
import { z } from 'zod'
import type { CsvExport, Cmp08Draft, Gstr4Draft, Gstr9Draft } from '#/tax/compliance/client'
import { ANNUAL_NOTES } from '#/tax/compliance/rules/annualNotes'
import type { headsTax } from '#/tax/compliance/rules/lastPeriods'
import { cmp08Of, gstr4Of, gstr9Of } from '../../core/returns/annual'
import { csvOf, type SheetCell } from '../../core/sheets/writeSheet'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { may } from '../../frame/rights'

type Rows = (readonly SheetCell[])[]

const file = (name: string, rows: Rows): CsvExport => ({
  fileName: `${name}.csv`,
  csv: csvOf(rows),
})

/** Whoever files what the file has would else leave out most of the year's sales. */
const beforeRow = ({ notes }: { notes: readonly string[] }): Rows =>
  notes.includes(ANNUAL_NOTES.before) ? [[ANNUAL_NOTES.before]] : []

/**
 * The order has to stay that of the cells made below, as nothing but the position ties a figure to
 * its heading.
 */
const HEADS = ['Taxable value', 'IGST', 'CGST', 'SGST/UTGST', 'Cess']

type Row = Parameters<typeof headsTax>[0] & { taxablePaise?: number }

/**
 * A row without a taxable value gets an empty cell, so that its taxes do not slip one column to
 * the left. A value of 0 is written as a figure.
 */
const cells = (row: Row): SheetCell[] => [
  row.taxablePaise === undefined ? null : { paise: row.taxablePaise },
  ...[row.igstPaise, row.cgstPaise, row.sgstPaise, row.cessPaise].map((paise) => ({ paise })),
]

function gstr9File(year: string, draft: Gstr9Draft): CsvExport {
  const { table4, table6, table8, table9 } = draft
  // The key of each entry is the letter of its row, so table '4' with key N becomes '4N'.
  const rows = (table: string, of: Record<string, Row>): Rows =>
    Object.entries(of).map(([letter, row]) => [`${table}${letter}`, ...cells(row)])
  // Figures that stand alone go into the first column after the name. The note about missing
  // months, if there is one, is the last row.
  return file(`GSTR-9-${year}`, [
    ['Row', ...HEADS],
    ...rows('4', table4),
    ['5N', { paise: draft.table5.N }],
    ['Turnover', { paise: draft.turnoverPaise }],
    ...rows('6', table6),
    ['8A', { paise: table8.A }],
    ['8D', { paise: table8.D }],
    ['9 through ITC', { paise: table9.paidThroughItcPaise }],
    ['9 in cash', { paise: table9.paidInCashPaise }],
    ...beforeRow(draft),
  ])
}

/**
 * The outward row is written by hand, with 0 for IGST and cess, to fill the same columns as the
 * row below it.
 */
const cmp08File = (period: string, draft: Cmp08Draft): CsvExport =>
  file(`CMP-08-${period}`, [
    ['Row', ...HEADS],
    [
      'Outward supplies',
      { paise: draft.outward.valuePaise },
      { paise: 0 },
      { paise: draft.outward.cgstPaise },
      { paise: draft.outward.sgstPaise },
      { paise: 0 },
    ],
    ['Inward on reverse charge', ...cells(draft.inwardReverseCharge)],
    ['Tax to pay', { paise: draft.totalTaxPaise }],
  ])

/**
 * This file has headings of its own, by quarter; the purchases in 4A stand in the second column
 * although that is headed Sales.
 */
const gstr4File = (year: string, draft: Gstr4Draft): CsvExport =>
  file(`GSTR-4-${year}`, [
    ['Quarter', 'Sales', 'CGST', 'SGST/UTGST', 'Reverse charge'],
    ...draft.table5.map((row) => [
      row.quarter,
      { paise: row.outwardValuePaise },
      { paise: row.cgstPaise },
      { paise: row.sgstPaise },
      { paise: row.rcmTaxPaise },
    ]),
    ['4A Purchases from registered suppliers', { paise: draft.table4.A.taxablePaise }],
    ...beforeRow(draft),
  ])

const asked = z.object({ period: z.string().max(10), format: z.literal('csv').optional() })

/** A figure as the screen shows it, or as a file. */
async function answer<Draft>(
  query: { period?: string | undefined; format?: string | undefined },
  draftOf: (period: string) => Draft | Promise<Draft>,
  fileOf: (period: string, draft: Draft) => CsvExport,
): Promise<Draft | CsvExport> {
  // The period may be missing in the type of the query but not in the schema, so from here on it
  // is a text.
  const { period, format } = readInput(asked, query)
  const draft = await draftOf(period)
  return format ? fileOf(period, draft) : draft
}

/**
 * Hands on the second argument untouched, so the routes below send drafts and files as they were
 * made.
 */
const asItIs = <Ready>(_: unknown, ready: Ready): Ready => ready

/**
 * The two yearly routes take fy and pass it on as period, so that one schema serves all three.
 */
export const answers = area({
  module: 'gst-compliance',
  answers: {
    'GET /gst-compliance/gstr-9': may(
      'gst.read',
      ({ shop, query: { fy, format } }) =>
        answer({ period: fy, format }, (period) => gstr9Of(shop, period), gstr9File),
      asItIs,
    ),
    'GET /gst-compliance/cmp-08': may(
      'gst.read',
      ({ shop, query }) => answer(query, (period) => cmp08Of(shop, period), cmp08File),
      asItIs,
    ),
    'GET /gst-compliance/gstr-4': may(
      'gst.read',
      ({ shop, query: { fy, format } }) =>
        answer({ period: fy, format }, (period) => gstr4Of(shop, period), gstr4File),
      asItIs,
    ),
  },
})

/*
 * Works out a shop's job-work return for a half or whole financial year, and writes it as a CSV
 * sheet. The asked period becomes a first, last and due day; the outward challans up to that last
 * day then fill four tables, from their lines and from the entries made against them. The sheet is
 * built from those same tables, put one below the other under a single row of headings. Nothing is
 * stored, so each call reads the challans anew.
 */
import { z } from 'zod'
import type { Itc04Data, Itc04Row } from '#/desks/jobwork/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { threeDecimals } from '../factory/quantities'
import { type SheetCell, sheetFile } from '../sheets/writeSheet'
import {
  type Challan,
  type Entry,
  jobWorkChallans,
  leftOf,
  type Line,
  partyOf,
  shareOf,
} from './challans'

export const itc04Asked = z.object({
  fy: z.string().regex(/^20\d{2}-\d{2}$/, 'Choose a financial year.'),
  period: z.enum(['H1', 'H2', 'YEAR']),
})

type Asked = z.output<typeof itc04Asked>

/**
 * For 2026-27, H1 runs from 2026-04-01 to 2026-09-30 and is due by 2026-10-25; H2 runs from
 * 2026-10-01 to 2027-03-31 and is due by 2027-04-25. YEAR begins like H1 and ends like H2.
 */
function daysOf({ fy, period }: Asked) {
  const year = Number(fy.slice(0, 4))
  return {
    from: period === 'H2' ? `${year}-10-01` : `${year}-04-01`,
    to: period === 'H1' ? `${year}-09-30` : `${year + 1}-03-31`,
    dueBy: period === 'H1' ? `${year}-10-25` : `${year + 1}-04-25`,
  }
}

const total = (rows: readonly Itc04Row[]): number =>
  rows.reduce((sum, { valuePaise }) => sum + (valuePaise ?? 0), 0)

/** What the return of a period says: goods that went out, and what became of them by its last day. */
export function itc04Data(shop: Shop, asked: Asked): Itc04Data {
  const { from, to, dueBy } = daysOf(asked)
  // Days are written year first, so comparing them as text compares them by date. Both ends belong
  // to the period.
  const isWithin = (day: string) => day >= from && day <= to
  // Challans from before the period stay in: their goods may have come back during it, or still be
  // out at its end.
  const sent = jobWorkChallans(shop)
    .list({ where: { direction: 'OUT' } })
    .filter(({ isCancelled, sentOn }) => !isCancelled && sentOn <= to)
    .toSorted((a, b) => a.sentOn.localeCompare(b.sentOn))

  const rowOf = (challan: Saved<Challan>, line: Line, millis: number): Itc04Row => ({
    challanNumber: challan.number,
    jobWorker: partyOf(shop, challan)?.displayName ?? '',
    challanDate: challan.sentOn,
    description: line.description,
    hsn: line.hsn,
    quantity: threeDecimals(millis),
    unit: line.unit,
    valuePaise: shareOf(line, millis),
  })
  const ofLines = (
    challans: readonly Saved<Challan>[],
    millisOf: (c: Challan, l: Line) => number,
  ) =>
    challans.flatMap((challan) =>
      challan.lines.flatMap((line) => {
        const millis = millisOf(challan, line)
        // A line with nothing to report gives an empty list, which flatMap drops, so no row has a
        // quantity of zero.
        return millis > 0 ? rowOf(challan, line, millis) : []
      }),
    )
  const ofEntries = (kinds: readonly Entry['kind'][]) =>
    sent
      .flatMap((challan) =>
        challan.entries
          .filter(({ kind, returnedOn, voidReason }) => {
            // The entry's own day counts, not that of its challan: goods sent in August and
            // returned in November are in H2's table 5A.
            return voidReason === null && kinds.includes(kind) && isWithin(returnedOn)
          })
          .flatMap((entry) => {
            const line = challan.lines.find(({ id }) => id === entry.lineId)
            if (!line) return []
            const { returnedOn: entryDate, kind } = entry
            return {
              ...rowOf(challan, line, entry.millis),
              entryDate,
              lossOrWaste: kind === 'WASTE',
            }
          }),
      )
      .toSorted((a, b) => a.entryDate.localeCompare(b.entryDate))

  const table4Sent = ofLines(
    sent.filter(({ sentOn }) => isWithin(sentOn)),
    (_, line) => line.millis,
  )
  // Taken from all of `sent` and not just this period's challans, with `to` as the day at which
  // the remainder is measured.
  const notBackAtPeriodEnd = ofLines(sent, (challan, line) => leftOf(challan, line, to))
  // A value of 0 is treated like a missing one. The rows made from entries are not looked at for
  // this note.
  const isThin = [...table4Sent, ...notBackAtPeriodEnd].some((row) => !row.valuePaise || !row.hsn)
  return {
    rule: 'ITC-04 is filed for each half year where the turnover was above ₹5 crore last year, and once a year otherwise.',
    from,
    to,
    dueBy,
    totals: { sentValuePaise: total(table4Sent), notBackValuePaise: total(notBackAtPeriodEnd) },
    reviewNote: isThin
      ? 'Some of these goods have no value or no HSN code. Add them before you file.'
      : null,
    table4Sent,
    table5aReceivedBack: ofEntries(['RETURNED', 'WASTE']),
    table5cSuppliedFromJobWorker: ofEntries(['SOLD']),
    notBackAtPeriodEnd,
  }
}

const HEADINGS = [
  'Table',
  'Challan no.',
  'Challan date',
  'Job worker',
  'GSTIN of the job worker',
  'Description',
  'HSN',
  'Unit',
  'Quantity',
  'Value',
  'Date back or sold',
  'Lost in the process',
]

export function itc04File(shop: Shop, asked: Asked): Response {
  const data = itc04Data(shop, asked)
  const tables: readonly (readonly [string, readonly Itc04Row[]])[] = [
    ['4: sent', data.table4Sent],
    ['5A: back', data.table5aReceivedBack],
    ['5C: supplied from there', data.table5cSuppliedFromJobWorker],
    ['Not back at the end', data.notBackAtPeriodEnd],
  ]
  // The rows carry no GSTIN of their own, so it is looked up by the number of their challan.
  const gstins = new Map(
    jobWorkChallans(shop)
      .list({ where: { direction: 'OUT' } })
      .map((challan) => [challan.number, partyOf(shop, challan)?.gstin ?? null]),
  )
  // The cells stand in the order of HEADINGS; a column added or moved in one has to be changed in
  // the other too.
  const rows = tables.flatMap(([table, all]) =>
    all.map((row): SheetCell[] => [
      table,
      row.challanNumber,
      row.challanDate,
      row.jobWorker,
      gstins.get(row.challanNumber) ?? null,
      row.description,
      row.hsn ?? null,
      row.unit,
      row.quantity,
      // What came back has no value of its own in the return.
      row.entryDate ? null : { paise: row.valuePaise ?? 0 },
      row.entryDate ?? null,
      row.lossOrWaste ? 'Yes' : null,
    ]),
  )
  return sheetFile(`ITC-04-${asked.fy}-${asked.period}`, [HEADINGS, ...rows], 'csv')
}

import { Fragment } from 'react'
import { TableCard } from '#/books/reports/parts/TableCard'
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { Section } from '#/ui/doc/Section'

/** A table with a name that stays the same within its report. */
export interface KeyedTable {
  key: string
  table: ReportTable
}

/** The tables of a report, each with its buttons for sharing. */
export const TablesBlock = ({ items }: { items: readonly KeyedTable[] }) =>
  items.map(({ key, table }) => (
    <Fragment key={key}>
      <Section>{table.title}</Section>
      <TableCard table={table} />
    </Fragment>
  ))

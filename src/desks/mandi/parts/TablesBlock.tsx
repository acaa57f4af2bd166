import { Fragment } from 'react'
import { TableCard } from '#/books/reports/parts/TableCard'
import { useFirst } from '#/books/reports/parts/useFirst'
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { Section } from '#/ui/doc/Section'

/** A table with a name that stays the same within its report. */
export interface KeyedTable {
  key: string
  table: ReportTable
}

/** The tables of a report, each with its buttons for sharing. Of a month's settlements each has one. */
export function TablesBlock({ items }: { items: readonly KeyedTable[] }) {
  const { first, more } = useFirst(items, 20)
  return (
    <>
      {first.map(({ key, table }) => (
        <Fragment key={key}>
          <Section>{table.title}</Section>
          <TableCard table={table} />
        </Fragment>
      ))}
      {more}
    </>
  )
}

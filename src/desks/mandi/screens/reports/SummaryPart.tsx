import type { ReactNode } from 'react'
import { TableShare } from '#/books/reports/parts/TableShare'
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'

interface SummaryPartProps {
  title: string
  table: ReportTable | undefined
  /** What stands there when there is nothing to list. */
  none?: string | false
  children: ReactNode
}

/** One part of the summary, with the files of its table below it, whatever it lists. */
export function SummaryPart({ title, table, none = false, children }: SummaryPartProps) {
  return (
    <>
      <Section>{title}</Section>
      {none ? <Note>{none}</Note> : children}
      {table && (
        <Card>
          <TableShare table={table} />
        </Card>
      )}
    </>
  )
}

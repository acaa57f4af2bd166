import { Fragment, type ReactElement } from 'react'
import { useFirst } from '../../../../books/reports/parts/useFirst'
import { Body } from '../../../../ui/page/Body'
import { Card } from '../../../../ui/page/Card'

interface RegisterCardProps<Row> {
  title: string
  /** Stands in the place of the rows when there are none. */
  none: string
  rows: readonly Row[]
  draw: (row: Row, at: number) => ReactElement
}

/** The rows of a register. Of a busy month the first ones are drawn, and more when they are asked for. */
export function RegisterCard<Row>({ title, none, rows, draw }: RegisterCardProps<Row>) {
  const { first, more } = useFirst(rows, 100)
  return (
    <Card>
      <Body strong>{title}</Body>
      {rows.length === 0 && <Body dim>{none}</Body>}
      {first.map((row, at) => (
        <Fragment key={at}>{draw(row, at)}</Fragment>
      ))}
      {more}
    </Card>
  )
}

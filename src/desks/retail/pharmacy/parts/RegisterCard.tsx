import { useFirst } from '#/books/reports/parts/useFirst'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Line, type LineProps } from '#/desks/retail/parts/Line'

interface RegisterCardProps<Row> {
  title: string
  /** Stands in the place of the rows when there are none. */
  none: string
  rows: readonly Row[]
  lineOf: (row: Row) => LineProps
}

/** The rows of a register. Of a busy month the first ones are drawn, and more when they are asked for. */
export function RegisterCard<Row>({ title, none, rows, lineOf }: RegisterCardProps<Row>) {
  const { first, more } = useFirst(rows, 100)
  return (
    <Card>
      <Body strong>{title}</Body>
      {rows.length === 0 && <Body dim>{none}</Body>}
      {first.map((row, at) => (
        <Line key={at} {...lineOf(row)} />
      ))}
      {more}
    </Card>
  )
}

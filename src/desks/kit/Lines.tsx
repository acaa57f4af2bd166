import type { ReactNode } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { Line, type LineProps } from './Line'

interface LinesProps<Item> {
  title?: string
  items: readonly Item[]
  /** Stands in the place of the rows when there are none. */
  none: string
  lineOf: (item: Item) => Omit<LineProps, 'first'>
  /** Under the rows: a total, and how it was counted. */
  children?: ReactNode
}

/** A list in one card. Of a busy month the first rows are drawn, and more when they are asked for. */
export function Lines<Item>({ title, items, none, lineOf, children }: LinesProps<Item>) {
  const { first, more } = useFirst(items, 100)
  return (
    <Card>
      {title ? <Body strong>{title}</Body> : null}
      {items.length === 0 && <Body dim>{none}</Body>}
      {first.map((item, at) => (
        <Line key={at} first={at === 0 && !title} {...lineOf(item)} />
      ))}
      {more}
      {children}
    </Card>
  )
}

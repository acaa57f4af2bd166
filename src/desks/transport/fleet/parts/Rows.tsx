import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { useGrowing } from '#/ui/useGrowing'
import { LoneBtn } from './LoneBtn'

interface RowsProps<Row> {
  items: readonly Row[] | undefined
  /** What they were chosen by: another choice begins with its first ones. */
  of?: string
  children: (row: Row) => ReactNode
}

const FIRST_ROWS = 30

/** A list of years is not drawn at once. */
export function Rows<Row>({ items = [], of = '', children }: RowsProps<Row>) {
  const [most, showMore] = useGrowing(of, FIRST_ROWS)
  return (
    <>
      {items.slice(0, most).map(children)}
      {items.length > most && <LoneBtn kind="ghost" label={tr('Show more')} onPress={showMore} />}
    </>
  )
}

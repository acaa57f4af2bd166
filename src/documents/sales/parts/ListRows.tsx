/*
 * Draws a list that is already loaded, or what stands in for it: loading rows, an error with a
 * retry, or the empty state. Showing more only uncovers rows that are in memory and asks the
 * server for nothing.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { errText } from '#/ui/doc/errText'
import type { LoadState } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'

interface ListRowsProps<Row> {
  list: Pick<LoadState<{ items: readonly Row[] }>, 'data' | 'error' | 'reload'>
  /** What the list is of: another filter begins with its first rows. */
  of: string
  empty: EmptyStateProps
  renderRow: (row: Row) => ReactNode
}

const FIRST_ROWS = 50

/** A list of documents that the server keeps. */
export function ListRows<Row>({ list, of, empty, renderRow }: ListRowsProps<Row>) {
  const { data, error, reload } = list
  const [most, showMore] = useGrowing(of, FIRST_ROWS)
  // The error counts only while there is no data, so a failed reload leaves the rows standing. Of
  // 120 items the first 50 are drawn with the button below; with exactly 50 there is no button.
  if (!data) {
    if (!error) return <LoadingRows rows={4} />
    return <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
  }
  if (data.items.length === 0) return <EmptyState {...empty} />
  return (
    <>
      {data.items.slice(0, most).map(renderRow)}
      {data.items.length > most && <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />}
    </>
  )
}

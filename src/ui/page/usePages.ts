import { useCallback, useEffect, useRef } from 'react'
import type { ListPage } from '#/net/allPages'
import { type LoadState, useLoad } from './useLoad'

interface Pages<Row> extends ListPage<Row> {
  /** How many have been read. */
  read: number
}

interface PagesState<Row> extends LoadState<Pages<Row>> {
  /** Reads the next page; for when the end of what is shown comes near. */
  more: () => Promise<void>
  hasMore: boolean
}

type ReadPage<Row> = (page: number) => Promise<ListPage<Row>>

async function withNext<Row extends { id: string }>(
  list: Pages<Row>,
  readPage: ReadPage<Row>,
): Promise<Pages<Row>> {
  const next = await readPage(list.read + 1)
  // A row that was added meanwhile has moved the others: one of them comes twice.
  const known = new Set(list.items.map(({ id }) => id))
  return {
    ...next,
    items: [...list.items, ...next.items.filter(({ id }) => !known.has(id))],
    read: list.read + 1,
  }
}

/**
 * A list that the server gives in pages, of which the first is shown at once. The question is all that the
 * list depends on. When it is loaded again, as many pages come as were there.
 */
export function usePages<Row extends { id: string }>(
  readPage: ReadPage<Row> | null,
  question: string,
): PagesState<Row> {
  const latest = useRef<{
    question: string
    data: Pages<Row> | undefined
    readPage: ReadPage<Row> | null
  }>(null)
  const load = useLoad<Pages<Row>>(
    readPage &&
      (async () => {
        const before = latest.current
        const wanted = before?.question === question ? (before.data?.read ?? 1) : 1
        let list: Pages<Row> = { ...(await readPage(1)), read: 1 }
        while (list.read < Math.min(wanted, list.pagination.totalPages)) {
          list = await withNext(list, readPage)
        }
        return list
      }),
    [question, readPage === null],
  )
  const { data, setData } = load
  useEffect(() => {
    latest.current = { question, data, readPage }
  })

  const reading = useRef<Pages<Row>>(null)
  const more = useCallback(async () => {
    const { data: from, readPage: ask } = latest.current ?? {}
    if (!from || !ask || from.read >= from.pagination.totalPages) return
    if (reading.current === from) return
    reading.current = from
    try {
      const next = await withNext(from, ask)
      // Another list may stand there by now.
      if (latest.current?.data === from) setData(next)
    } catch {
      // The page is asked for again at the end of the list.
      reading.current = null
    }
  }, [setData])
  const hasMore = data !== undefined && data.read < data.pagination.totalPages
  return { ...load, more, hasMore }
}

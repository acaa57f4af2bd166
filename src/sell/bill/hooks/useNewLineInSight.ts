import { useEffect, useRef } from 'react'
import type { FlatList } from 'react-native'
import type { BillRow } from '../draft/BillDraft'

/** For the card to be laid out, and the one before it to fold. */
const LAID_OUT_MS = 60
const TRIES = 5
/** Below the line stands what adds the next one. */
const NEXT_HEIGHT = 64

/** A line that is added to others stands at the lower edge, with those before it above, as at the till. */
export function useNewLineInSight(rows: readonly BillRow[]) {
  const list = useRef<FlatList<BillRow>>(null)
  const count = useRef(rows.length)
  const failed = useRef(false)
  useEffect(() => {
    const isOneMore = count.current > 0 && rows.length === count.current + 1
    count.current = rows.length
    if (!isOneMore) return undefined
    let timer: ReturnType<typeof setTimeout>
    const show = (tries: number) => {
      timer = setTimeout(() => {
        failed.current = false
        const index = rows.length - 1
        const place = { index, viewPosition: 1, viewOffset: -NEXT_HEIGHT, animated: false }
        list.current?.scrollToIndex(place)
        if (failed.current && tries > 1) show(tries - 1)
      }, LAID_OUT_MS)
    }
    show(TRIES)
    return () => clearTimeout(timer)
  }, [rows.length])
  return {
    ref: list,
    onScrollToIndexFailed: () => {
      failed.current = true
    },
  }
}

import { useEffect, useState } from 'react'
import { database } from '#/store/database'
import type { TableName } from '#/store/schema'

/**
 * Rises a moment after the phone has written to one of these tables: a page that shows the server's
 * figures loads them again. Many writes in a row count once.
 */
export function useTablesTick(tables: readonly TableName[], quietMs = 400): number {
  const [tick, setTick] = useState(0)
  const names = tables.join('|')
  useEffect(() => {
    let isFirst = true
    let timer: ReturnType<typeof setTimeout> | undefined
    // The same names again: a caller may make its list anew at every drawing.
    const stop = database.onChange(names.split('|') as TableName[], () => {
      // Whoever listens is told once at the start, when nothing has changed.
      if (isFirst) {
        isFirst = false
        return
      }
      clearTimeout(timer)
      timer = setTimeout(() => setTick((before) => before + 1), quietMs)
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [names, quietMs])
  return tick
}

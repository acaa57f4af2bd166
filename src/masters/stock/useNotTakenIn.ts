import { useMemo } from 'react'
import { useLoad } from '#/ui/page/useLoad'
import { type NotTakenIn, notTakenIn } from './client'

/** By the server's ids of the items. Nobody waits for it: goods can be entered and counted without. */
export function useNotTakenIn(): ReadonlyMap<string, NotTakenIn> {
  const { data } = useLoad(notTakenIn)
  return useMemo(() => new Map(data?.items.map((goods) => [goods.productId, goods])), [data])
}

import { useState } from 'react'
import { isRecord } from '#/net/isRecord'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { stockLevelsOf } from '../client'

const waitingLevel = (item: Product | undefined): string | null => {
  const waiting = isRecord(item?.stockPending) ? item.stockPending['reorderLevel'] : null
  return typeof waiting === 'string' ? waiting : null
}

/**
 * The level below which the shop is warned, as it stands now. What this phone has not sent yet goes before
 * what the server has; empty while neither says one.
 */
export function useReorderLevel(item: Product | undefined): string {
  const { online } = useConnection()
  const [waiting] = useState(() => waitingLevel(item))
  const serverId = item?.serverId
  const { data } = useLoad(
    online && serverId && waiting === null ? () => stockLevelsOf(serverId) : null,
    [serverId],
  )
  return waiting ?? data?.reorderLevel ?? ''
}

import { useMemo } from 'react'
import { eq } from '#/store/clauses'
import { restTables } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { adjustedPricePaise } from '../rules/priceRules'
import { finishedToday } from './floor'
import { useFloor } from './useFloor'

export interface MenuToday {
  /** What is charged at this table, at this hour. */
  priceOf: (dish: Pick<Product, 'sellingPricePaise'>) => number
  isFinished: (dish: Pick<Product, 'serverId'>) => boolean
}

/** The menu as it stands for one table now. The floor is heard anew all the time, and so a happy hour begins. */
export function useMenuToday(tableId: string | null): MenuToday {
  const { floor } = useFloor(useConnection().online)
  const tables = useQuery(() => restTables.query(eq('id', tableId ?? '')), [tableId], ['area_id'])
  const areaId = tables?.[0]?.areaId ?? null
  return useMemo(() => {
    const finished = finishedToday(floor)
    const rules = floor?.settings.priceRules ?? []
    return {
      priceOf: ({ sellingPricePaise }) =>
        adjustedPricePaise(sellingPricePaise, rules, areaId, Date.now()),
      isFinished: ({ serverId }) => serverId !== null && finished.has(serverId),
    }
  }, [floor, areaId])
}

import { useMemo } from 'react'
import { eq, oneOf } from '#/store/clauses'
import { products, restTables } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { isFinished } from '../rules/floorSettings'
import { adjustedPricePaise } from '../rules/priceRules'
import { finishedToday } from './floor'
import { useFloor } from './useFloor'

export interface MenuToday {
  /** What is charged at this table, at this hour. */
  priceOf: (dish: Pick<Product, 'sellingPricePaise'>) => number
  isFinished: (dish: Pick<Product, 'id' | 'serverId' | 'parentProductId'>) => boolean
}

/** The menu as it stands for one table now. The floor is heard anew all the time, and so a happy hour begins. */
export function useMenuToday(tableId: string | null): MenuToday {
  const { floor } = useFloor(useConnection().online)
  const tables = useQuery(() => restTables.query(eq('id', tableId ?? '')), [tableId], ['area_id'])
  const areaId = tables?.[0]?.areaId ?? null
  const ids = [...finishedToday(floor)].join()
  const finished = useQuery(() => products.query(oneOf('server_id', ids.split(','))), [ids])
  return useMemo(() => {
    // A portion names its dish by the id that it has here.
    const out = new Set([...ids.split(','), ...(finished?.map(({ id }) => id) ?? [])])
    const rules = floor?.settings.priceRules ?? []
    return {
      priceOf: ({ sellingPricePaise }) =>
        adjustedPricePaise(sellingPricePaise, rules, areaId, Date.now()),
      isFinished: (dish) => isFinished(out, dish),
    }
  }, [floor, ids, finished, areaId])
}

import { listPriceLists, type PriceList } from '#/masters/items/client'
import { useLoad } from '#/ui/page/useLoad'

const priceLists = async (): Promise<PriceList[]> => (await listPriceLists()).items

/** Undefined while they load; none where they cannot be read. */
export function usePriceLists(): readonly PriceList[] | undefined {
  const { data, error } = useLoad(priceLists)
  return data ?? (error ? [] : undefined)
}

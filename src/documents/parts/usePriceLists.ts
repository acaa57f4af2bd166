import { tr, trf } from '#/i18n/tr'
import { listPriceLists, type PriceList } from '#/masters/items/client'
import { useLoad } from '#/ui/page/useLoad'

const priceLists = async (): Promise<PriceList[]> => (await listPriceLists()).items

/** Undefined while they load; none where they cannot be read. */
export function usePriceLists(): readonly PriceList[] | undefined {
  const { data, error } = useLoad(priceLists)
  return data ?? (error ? [] : undefined)
}

/** By which prices a document goes. */
export function usePriceListWords(id: string | null | undefined): string {
  const lists = usePriceLists()
  if (!id) return tr('Catalogue prices')
  const name = lists ? (lists.find((list) => list.id === id)?.name ?? tr('chosen list')) : '…'
  return trf('Price list: {0}', name)
}

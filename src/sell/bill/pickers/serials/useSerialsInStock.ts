import { serialsInStock, type StockSerial } from '#/masters/stock/client'
import { useLoad } from '#/ui/page/useLoad'

/** The numbers that the server has in stock; null while they are not known. */
export function useSerialsInStock(
  productServerId: string | null,
  isOn: boolean,
): readonly StockSerial[] | null {
  // Without the list the numbers are typed, and looked at when the bill arrives.
  const find = async (id: string) => (await serialsInStock(id).catch(() => ({ items: [] }))).items
  const ask = isOn && productServerId ? () => find(productServerId) : null
  return useLoad<readonly StockSerial[]>(ask, [isOn, productServerId]).data ?? null
}

import { useEffect, useState } from 'react'
import { serialsInStock, type StockSerial } from '../../../../masters/stock/client'

/** The numbers that the server has in stock; null while they are not known. */
export function useSerialsInStock(
  productServerId: string | null,
  isOn: boolean,
): readonly StockSerial[] | null {
  const [serials, setSerials] = useState<readonly StockSerial[] | null>(null)
  useEffect(() => {
    if (!isOn || !productServerId) return undefined
    let isWanted = true
    setSerials(null)
    const read = async () => {
      // Without the list the numbers are typed, and looked at when the bill arrives.
      const { items } = await serialsInStock(productServerId).catch(() => ({ items: [] }))
      if (isWanted) setSerials(items)
    }
    void read()
    return () => {
      isWanted = false
    }
  }, [isOn, productServerId])
  return serials
}

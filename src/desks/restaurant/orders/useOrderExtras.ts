import { useEffect, useState } from 'react'
import { type ExtrasOfOrders, orderExtras } from './extras'

/**
 * What is kept beside the orders' rows; undefined until it is read. A change of it always touches the row.
 * @param of changes whenever one of the orders does
 */
export function useOrderExtras(of: unknown): ExtrasOfOrders | undefined {
  const [extras, setExtras] = useState<ExtrasOfOrders>()
  useEffect(() => {
    let gone = false
    void orderExtras().then((read) => {
      if (!gone) setExtras(read)
    })
    return () => {
      gone = true
    }
  }, [of])
  return extras
}

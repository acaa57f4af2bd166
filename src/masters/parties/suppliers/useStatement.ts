import { useEffect, useRef } from 'react'
import { getSupplierStatement } from '#/documents/purchases/suppliers/client'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useTablesTick } from '../form/useTablesTick'

/** A supplier's statement; it is read again after each payment, and stays when the connection drops. */
export function useStatement(serverId: string | null) {
  const { data, error, reload } = useLoadOnline(
    serverId === null ? null : () => getSupplierStatement(serverId),
    [serverId],
  )
  const tick = useTablesTick(['payments'])
  const told = useRef(tick)
  useEffect(() => {
    if (tick === told.current) return
    told.current = tick
    void reload()
  }, [tick, reload])
  return { statement: data, hasFailed: error !== undefined, reload }
}

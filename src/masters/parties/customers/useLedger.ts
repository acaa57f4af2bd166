import { useEffect, useRef } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { is403 } from '#/net/refusals'
import { useLoad } from '#/ui/page/useLoad'
import { type ContactLedger, getContactLedger } from '../client'
import { useTablesTick } from '../form/useTablesTick'

export type LedgerState = 'loading' | 'ok' | 'denied' | 'failed' | 'na'

interface Loaded {
  state: LedgerState
  ledger: ContactLedger | undefined
}

/**
 * What the server knows of a party's money. It is read again after each bill and payment. Whoever buys
 * without a name has more bills in a year than a phone wants to load: of those the last month is enough.
 */
export function useLedger(serverId: string | null, online: boolean, isWalkIn: boolean): Loaded {
  const isAsked = serverId !== null && online
  const period = () => (isWalkIn ? { from: addDays(indiaDay(), -30) ?? indiaDay() } : {})
  const { data, error, reload } = useLoad(
    isAsked ? () => getContactLedger(serverId, period()) : null,
    [serverId, isAsked, isWalkIn],
  )
  const tick = useTablesTick(['invoices', 'payments'])
  const told = useRef(tick)
  useEffect(() => {
    if (tick === told.current) return
    told.current = tick
    void reload()
  }, [tick, reload])

  if (!isAsked) return { state: 'na', ledger: undefined }
  if (error) return { state: is403(error) ? 'denied' : 'failed', ledger: undefined }
  return { state: data ? 'ok' : 'loading', ledger: data }
}

import { useEffect, useState } from 'react'
import { BUSINESS_NAME_KEY, store } from '../../net/session'
import { useBusiness } from './useBusiness'

/** What the shop is called, also without a connection; empty until it is known. */
export function useShopName(): string {
  const business = useBusiness()
  const current = business?.tradeName?.trim() || business?.legalName?.trim() || ''
  const [kept, setKept] = useState('')
  useEffect(() => {
    const work = current
      ? store.set(BUSINESS_NAME_KEY, current)
      : store.get(BUSINESS_NAME_KEY).then((name) => setKept(name ?? ''))
    work.catch(() => {
      // The name is only shown.
    })
  }, [current])
  return current || kept
}

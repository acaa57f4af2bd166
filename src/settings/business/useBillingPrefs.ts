import { useEffect, useState } from 'react'
import { useConnection } from '../../store/useConnection'
import { cachedBillingPrefs, refreshBillingPrefs } from './billingPrefs'
import type { BillingPrefs } from './rules/billingPrefs'

/** The kept rules at once, the server's as soon as they come; undefined until either is there. */
export function useBillingPrefs(): BillingPrefs | undefined {
  const { online } = useConnection()
  const [prefs, setPrefs] = useState<BillingPrefs>()
  useEffect(() => {
    let wanted = true
    const showKept = async () => {
      const kept = await cachedBillingPrefs()
      if (wanted) setPrefs((shown) => shown ?? kept)
    }
    const showFresh = async () => {
      const fresh = await refreshBillingPrefs()
      if (wanted) setPrefs(fresh)
    }
    void showKept()
    if (online) void showFresh()
    return () => {
      wanted = false
    }
  }, [online])
  return prefs
}

import { useEffect, useState } from 'react'
import { knowsTradeFields } from '../../billing/invoiceBody'
import { TRADE_FIELDS_KEY } from '../../net/session'
import { secureStore } from '../../platform/secureStore'
import { forgetWithShop } from '../../store/owner/shopMemory'
import { getBusiness } from '../../store/sync/business'

let isKnown = false
forgetWithShop(() => {
  isKnown = false
})

/** Whether the server takes the fields of a trade. Without proof it is sent the older bodies. */
export async function serverKnowsTradeFields(): Promise<boolean> {
  if (isKnown) return true
  if ((await secureStore.get(TRADE_FIELDS_KEY).catch(() => null)) === '1') return (isKnown = true)
  const business = await getBusiness().catch(() => null)
  if (!knowsTradeFields(business)) return false
  isKnown = true
  // It is asked again at the next start.
  await secureStore.set(TRADE_FIELDS_KEY, '1').catch(() => undefined)
  return true
}

export function useTradeFieldsKnown(): boolean {
  const [known, setKnown] = useState(isKnown)
  useEffect(() => {
    let isShown = true
    void serverKnowsTradeFields().then((found) => {
      if (isShown && found) setKnown(true)
    })
    return () => {
      isShown = false
    }
  }, [])
  return known
}

import { useEffect, useState } from 'react'
import { getPrintSettings } from '../../../settings/business/client'
import { hydrate, kv } from '../../till/kv'

/** Where the shop's customers pay to, as last known while the server cannot be asked. */
export function useUpiId(shop: string | null, online: boolean): string | null {
  const [upi, setUpi] = useState<string | null>(null)
  useEffect(() => {
    if (!shop) return
    const key = `ql.pos.upi.${shop}`
    let gone = false
    const read = async () => {
      await hydrate([key])
      if (!gone) setUpi(kv.getItem(key))
      if (!online) return
      const known = (await getPrintSettings()).bankUpiId?.trim() || null
      if (gone) return
      if (known) kv.setItem(key, known)
      else kv.removeItem(key)
      setUpi(known)
    }
    read().catch(() => {
      // What is kept stays.
    })
    return () => {
      gone = true
    }
  }, [shop, online])
  return upi
}

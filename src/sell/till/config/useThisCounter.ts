import { useEffect, useState } from 'react'
import { getToken } from '#/net/session'
import { installId } from '#/store/installId'
import { ownerOf } from '#/store/ownerOf'
import { hydrate, kv } from '../kv'
import { nameKey, onStoreChange, storeKey } from './counterName'

export interface ThisCounter {
  shop: string
  installId: string
  storeId: string
}

async function readThisCounter(): Promise<ThisCounter> {
  const shop = ownerOf(await getToken()).businessId ?? '-'
  const install = await installId()
  await hydrate([storeKey(shop), nameKey(shop)])
  return { shop, installId: install, storeId: kv.getItem(storeKey(shop)) ?? '' }
}

/** The shop that is signed in, this phone, and its store; null until they are read. */
export function useThisCounter(): ThisCounter | null {
  const [counter, setCounter] = useState<ThisCounter | null>(null)
  useEffect(() => {
    let gone = false
    readThisCounter().then(
      (read) => {
        if (!gone) setCounter(read)
      },
      () => {
        // Without a secure store nobody is signed in, and the counter is not shown.
      },
    )
    return () => {
      gone = true
    }
  }, [])
  useEffect(() => onStoreChange((storeId) => setCounter((now) => now && { ...now, storeId })), [])
  return counter
}

import { useEffect, useState, useSyncExternalStore } from 'react'
import { onRegisterState, registerState } from '../../../store/registerThisDevice'
import { listPosStaff } from '../client'
import { cleanStaff, type PosStaff } from './cleanStaff'
import { keep, readCached } from './keptStaff'

/** Undefined while it is read; null when no list is known. */
export type CounterStaff = readonly PosStaff[] | null | undefined

/** So long may an offline counter wait for its own store before it opens as one without PINs. */
const NOTHING_KEPT_MS = 1500

/** `refreshed` is the count of the same name that `usePosConfig` gives. */
export function useCounterStaff(shop: string | null, online: boolean, refreshed = 0): CounterStaff {
  const registration = useSyncExternalStore(onRegisterState, registerState)
  const [staff, setStaff] = useState<CounterStaff>()

  useEffect(() => {
    if (!shop) return
    let gone = false
    const takeKept = async () => {
      const kept = await readCached(shop)
      if (gone || (!kept && online && registration !== 'failed')) return
      setStaff((held) => held ?? kept)
    }
    const ask = async () => {
      try {
        const people = cleanStaff(await listPosStaff())
        void keep(shop, people)
        if (!gone) setStaff(people)
      } catch {
        await takeKept()
      }
    }
    void takeKept()
    if (online && registration === 'ok') void ask()
    return () => {
      gone = true
    }
  }, [shop, online, refreshed, registration])

  useEffect(() => {
    if (!shop || online) return
    const timer = setTimeout(() => setStaff((held) => held ?? null), NOTHING_KEPT_MS)
    return () => clearTimeout(timer)
  }, [shop, online])

  return staff
}

import { useEffect, useState, useSyncExternalStore } from 'react'
import { onRegisterState, registerState } from '#/store/registerThisDevice'
import { listPosStaff } from '../client'
import { cleanStaff, type PosStaff } from './cleanStaff'
import { keep, readCached } from './keptStaff'

/** Undefined while it is read; null when no list is known. */
export type CounterStaff = readonly PosStaff[] | null | undefined

/** So long may an offline counter wait for its own store before it says that it cannot know. */
const NOTHING_KEPT_MS = 1500

interface CounterPeople {
  staff: CounterStaff
  /** Nobody could say who works here: that is not a shop in which nobody has a PIN. */
  isUnknown: boolean
}

/** `refreshed` counts what makes the list be read again. */
export function useCounterStaff(
  shop: string | null,
  online: boolean,
  refreshed = 0,
): CounterPeople {
  const registration = useSyncExternalStore(onRegisterState, registerState)
  const [staff, setStaff] = useState<CounterStaff>()
  const [isUnknown, setUnknown] = useState(false)

  useEffect(() => {
    if (!shop) return
    let gone = false
    const takeKept = async (isLastWord: boolean) => {
      const kept = await readCached(shop)
      if (gone) return
      if (kept) setStaff((held) => held ?? kept)
      else if (isLastWord) setUnknown(true)
    }
    const ask = async () => {
      try {
        const people = cleanStaff(await listPosStaff())
        void keep(shop, people)
        if (!gone) setStaff(people)
      } catch {
        await takeKept(true)
      }
    }
    void takeKept(registration === 'failed')
    if (online && registration === 'ok') void ask()
    return () => {
      gone = true
    }
  }, [shop, online, refreshed, registration])

  useEffect(() => {
    if (!shop || online || registration === 'failed') return
    const timer = setTimeout(() => setUnknown(true), NOTHING_KEPT_MS)
    return () => clearTimeout(timer)
  }, [shop, online, registration])

  return { staff, isUnknown: isUnknown && !staff }
}

import { useState } from 'react'

export interface Draft<T extends object> {
  value: T | undefined
  changed: Partial<T>
  isTyped: boolean
  change: (next: Partial<T>) => void
  /** These changes are saved; what was changed since stays. */
  settle: (saved: Partial<T>) => void
}

/**
 * What is being changed of something that was loaded. A connection that comes back loads it again, and
 * takes nothing away of what was typed.
 */
export function useDraft<T extends object>(loaded: T | undefined): Draft<T> {
  const [changed, setChanged] = useState<Partial<T>>({})
  return {
    value: loaded && { ...loaded, ...changed },
    changed,
    isTyped: Object.keys(changed).length > 0,
    change: (next) => setChanged((now) => ({ ...now, ...next })),
    settle: (saved) =>
      setChanged((now) => {
        const isSaved = new Map(Object.entries(saved))
        const left = Object.entries(now).filter(([key, value]) => isSaved.get(key) !== value)
        return Object.fromEntries(left) as Partial<T>
      }),
  }
}

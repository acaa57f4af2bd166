import { useEffect, useRef } from 'react'

/** Answers true when it has dealt with the back press. */
type BackGuard = () => boolean

let guards: readonly BackGuard[] = []

export function addBackGuard(guard: BackGuard): () => void {
  guards = [...guards, guard]
  return () => {
    const at = guards.indexOf(guard)
    if (at >= 0) guards = guards.toSpliced(at, 1)
  }
}

/** Asks the newest guard first; whether one dealt with the press. */
export const runBackGuards = (): boolean => guards.toReversed().some((guard) => guard())

export function _resetBackGuards(): void {
  guards = []
}

/** While active, the back button closes what the screen has open before it leaves the screen. */
export function useBackGuard(active: boolean, onBack: () => void): void {
  const latest = useRef(onBack)
  useEffect(() => {
    latest.current = onBack
  })
  useEffect(() => {
    if (!active) return undefined
    return addBackGuard(() => {
      latest.current()
      return true
    })
  }, [active])
}

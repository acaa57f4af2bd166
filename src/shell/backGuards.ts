import { createContext, useContext, useEffect, useRef } from 'react'

/** Answers true when it has dealt with the back press. */
type BackGuard = () => boolean

let guards: readonly BackGuard[] = []

/** The guards of a record that stands beside its list. */
const ofRecord = new WeakSet<BackGuard>()

/** Whether the caller is drawn in a record beside its list. */
export const InRecord = createContext(false)

export function addBackGuard(guard: BackGuard): () => void {
  guards = [...guards, guard]
  return () => {
    const at = guards.indexOf(guard)
    if (at >= 0) guards = guards.toSpliced(at, 1)
  }
}

/** Asks the newest guard first; whether one dealt with the press. */
export const runBackGuards = (): boolean => guards.toReversed().some((guard) => guard())

/** The same for the record beside a list, which is left when the list opens something. */
export const runRecordGuards = (): boolean =>
  guards.toReversed().some((guard) => ofRecord.has(guard) && guard())

let press: () => unknown = runBackGuards

/** The shell says what the phone's back button does. */
export function setBackPress(next: () => unknown): () => void {
  press = next
  return () => {
    if (press === next) press = runBackGuards
  }
}

/** For whoever has held a press up with a question, and may let it through now. */
export const pressBack = (): void => void press()

export function _resetBackGuards(): void {
  guards = []
}

/**
 * While active, the back button closes what the screen has open before it leaves the screen. False lets
 * the press through.
 */
export function useBackGuard(active: boolean, onBack: () => unknown): void {
  const isOfRecord = useContext(InRecord)
  const latest = useRef(onBack)
  useEffect(() => {
    latest.current = onBack
  })
  useEffect(() => {
    if (!active) return undefined
    const guard = () => latest.current() !== false
    if (isOfRecord) ofRecord.add(guard)
    return addBackGuard(guard)
  }, [active, isOfRecord])
}

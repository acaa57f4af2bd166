import { useEffect, useState } from 'react'
import { useDesk } from './Desk'

/** By the visit of a desk, which is built anew when a bill that was opened above it is closed. */
const kept = new WeakMap<object, Map<string, unknown>>()

/**
 * State that is still there after a look at a bill: the tab, what the list was looked through by.
 * @param name of its own within the desk
 */
export function useVisitState<Value>(name: string, first: () => Value) {
  const { visit } = useDesk()
  const [value, setValue] = useState<Value>(() => {
    const before = visit && kept.get(visit)
    if (before?.has(name)) return before.get(name) as Value
    return first()
  })
  useEffect(() => {
    if (!visit) return
    const all = kept.get(visit) ?? new Map<string, unknown>()
    kept.set(visit, all.set(name, value))
  }, [visit, name, value])
  return [value, setValue] as const
}

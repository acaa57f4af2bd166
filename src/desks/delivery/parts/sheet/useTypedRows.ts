import { useCallback, useState } from 'react'
import { useHeld } from '#/ui/page/leaving'
import type { SheetRow } from '../../types/round'

/** What is typed for a household today. */
export interface TypedRow {
  quantity: string
  cans: string
}

export const NOTHING: TypedRow = { quantity: '', cans: '' }

type Typed = Readonly<Record<string, TypedRow>>

/** What is typed stays after it was marked; only what was not marked yet asks before it is left. */
export function useTypedRows() {
  const [{ typed, marked }, set] = useState<{ typed: Typed; marked: Typed }>({
    typed: {},
    marked: {},
  })
  const isOpen = (id: string): boolean => {
    const { quantity, cans } = typed[id] ?? NOTHING
    const done = marked[id] ?? NOTHING
    return (quantity !== '' && quantity !== done.quantity) || (cans !== '' && cans !== done.cans)
  }
  useHeld(Object.keys(typed).some(isOpen) ? 'typed' : null)
  const change = useCallback(
    (what: 'typed' | 'marked', id: string, changes: Partial<TypedRow>) =>
      set((now) => ({
        ...now,
        [what]: { ...now[what], [id]: { ...NOTHING, ...now[what][id], ...changes } },
      })),
    [],
  )
  return {
    typed,
    onType: useCallback(
      ({ subscriptionId }: SheetRow, changes: Partial<TypedRow>) =>
        change('typed', subscriptionId, changes),
      [change],
    ),
    settle: useCallback(
      (id: string, done: Partial<TypedRow>) => {
        // Most doors are marked without a word.
        if (Object.values(done).some(Boolean)) change('marked', id, done)
      },
      [change],
    ),
  }
}

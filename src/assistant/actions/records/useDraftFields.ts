import { useState } from 'react'
import type { DraftCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { type DraftKey, type DraftRow, draftRows, withTyped } from './rules/draftRows'

/** On the way to a number: nothing yet, or "12." before its paise. */
const UNFINISHED = /^$|\.$/

type Typed = Readonly<Partial<Record<DraftKey, string>>>

/** The fields as they are typed. A text that cannot be read stays there, and holds Save back. */
export function useDraftFields({ p, onEdit }: Pick<DraftCardProps, 'p' | 'onEdit'>) {
  const [typed, setTyped] = useKept<Typed>('typed', () => ({}))
  const [typing, setTyping] = useState<DraftKey | null>(null)
  const isWrong = (row: DraftRow): boolean => {
    const text = typed[row.key]
    return text !== undefined && withTyped(p, row, text) === null
  }
  const forget = (key: DraftKey) => setTyped(({ [key]: _gone, ...others }: Typed) => others)
  return {
    rows: draftRows(p, Object.keys(typed)),
    typed,
    isWrong,
    isMarked: (row: DraftRow) =>
      isWrong(row) && !(row.key === typing && UNFINISHED.test(typed[row.key]?.trim() ?? '')),
    type: (row: DraftRow, text: string) => {
      setTyping(row.key)
      setTyped((now) => ({ ...now, [row.key]: text }))
      const edited = withTyped(p, row, text)
      if (edited) onEdit(edited)
    },
    leave: (row: DraftRow) => {
      setTyping(null)
      if (!isWrong(row)) forget(row.key)
    },
    forget,
  }
}

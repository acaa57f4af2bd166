import { useState } from 'react'
import { runRecordGuards } from '#/shell/backGuards'

/** What stands beside a list, or on a phone over it: a record, its form, or the form of a new one. */
export type OpenRecord = { id: string; edit: boolean } | 'new' | null

/** By the visit of the screen, which is built anew when whatever was opened above it is closed. */
const left = new WeakMap<object, OpenRecord>()

/**
 * @param visit what the shell has opened the screen with: the same object for as long as it is open
 * @param first what the route opens
 */
export function useOpenRecord(visit: object, first: OpenRecord) {
  const [open, setOpen] = useState<OpenRecord>(
    () => left.get(visit) ?? (left.has(visit) ? null : first),
  )
  /** What the route brings counts once. */
  const [isFirst, setFirst] = useState(() => !left.has(visit))
  const show = (next: OpenRecord) => {
    left.set(visit, next)
    setFirst(false)
    setOpen(next)
  }
  /** For the list beside it: what is typed on the record does not go without a question. */
  const choose = (next: OpenRecord) => {
    if (!runRecordGuards()) show(next)
  }
  const record = open === 'new' ? null : open
  /** From a form to its record, from a record to the list. */
  const back = () => show(record?.edit ? { id: record.id, edit: false } : null)
  return { open, isFirst, show, choose, back }
}

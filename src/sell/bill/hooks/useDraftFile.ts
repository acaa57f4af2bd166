import { useCallback, useEffect, useRef } from 'react'
import { onActiveChange } from '../../../platform/appState'
import type { BillDraft } from '../draft/BillDraft'
import { clearDraft, saveDraft } from '../draft/draftFile'
import { formOfRow } from '../draft/rowsFromForms'

const PAUSE_MS = 500

const copy = ({ customer, rows }: BillDraft): Promise<void> =>
  saveDraft({ customerId: customer?.id ?? null, lines: rows.map(formOfRow) })

/**
 * Keeps a copy of a new bill on the phone, so that it is there again after the application was
 * closed. Gives back what ends that and deletes the copy.
 */
export function useDraftFile(draft: BillDraft, isOn: boolean): () => Promise<void> {
  const { customer, rows } = draft
  const waiting = useRef<BillDraft | null>(null)
  const isOver = useRef(false)

  const write = useCallback(() => {
    const unsaved = waiting.current
    waiting.current = null
    if (unsaved && !isOver.current) void copy(unsaved)
  }, [])

  useEffect(() => {
    if (!isOn) return undefined
    waiting.current = draft
    const timer = setTimeout(write, PAUSE_MS)
    return () => clearTimeout(timer)
    // The copy holds the customer and the lines, so nothing else is a reason to write it.
  }, [customer, rows, isOn, write]) // oxlint-disable-line react/exhaustive-deps

  useEffect(() => {
    const stop = onActiveChange((isActive) => {
      if (!isActive) write()
    })
    return () => {
      stop()
      write()
    }
  }, [write])

  return useCallback(() => {
    isOver.current = true
    return clearDraft()
  }, [])
}

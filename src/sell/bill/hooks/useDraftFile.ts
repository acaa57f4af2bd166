import { useCallback, useEffect, useRef } from 'react'
import { onActiveChange } from '../../../platform/appState'
import type { BillDraft } from '../draft/BillDraft'
import { clearDraft, saveDraft } from '../draft/draftFile'
import { formOfRow } from '../draft/rowsFromForms'

const PAUSE_MS = 500

/**
 * Keeps a copy of a new bill on the phone, so that it is there again after the application was
 * closed. Gives back what ends that and deletes the copy.
 */
export function useDraftFile(draft: BillDraft, billId: string, isOn: boolean): () => Promise<void> {
  const { customer, rows } = draft
  const waiting = useRef<BillDraft | null>(null)
  const isOver = useRef(false)

  const write = useCallback(() => {
    const unsaved = waiting.current
    waiting.current = null
    if (!unsaved || isOver.current) return
    const customerId = unsaved.customer?.id ?? null
    void saveDraft({ customerId, lines: unsaved.rows.map(formOfRow), billId })
  }, [billId])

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

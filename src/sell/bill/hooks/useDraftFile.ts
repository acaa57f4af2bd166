import { useCallback, useEffect, useRef } from 'react'
import { useNoGst } from '#/billing/useSeller'
import { onActiveChange } from '#/platform/appState'
import type { BillDraft } from '../draft/BillDraft'
import { clearDraft, saveDraft } from '../draft/draftFile'
import { textsOf } from '../draft/draftTexts'
import { formOfRow } from '../draft/rowsFromForms'

const PAUSE_MS = 500

export const keepCopy = (draft: BillDraft, withoutGst: boolean): Promise<void> =>
  saveDraft({
    customerId: draft.customer?.id ?? null,
    lines: draft.rows.map((row) => formOfRow(row, withoutGst)),
    // A photo is too much to write with every change.
    texts: { ...textsOf(draft), photo: null },
  })

/**
 * Keeps a copy of a new bill on the phone, so that it is there again after the application was
 * closed. Gives back what ends that and deletes the copy.
 */
export function useDraftFile(draft: BillDraft, isOn: boolean): () => Promise<void> {
  const waiting = useRef<BillDraft | null>(null)
  const isOver = useRef(false)
  const withoutGst = useRef(false)
  withoutGst.current = Boolean(useNoGst())

  const write = useCallback(() => {
    const unsaved = waiting.current
    waiting.current = null
    if (!unsaved || isOver.current) return
    // The bill itself is on the screen, and the next change tries again.
    void keepCopy(unsaved, withoutGst.current).catch(() => undefined)
  }, [])

  /** The bill that the file holds a copy of. */
  const copied = useRef('')
  useEffect(() => {
    if (!isOn) return undefined
    waiting.current = draft
    if (copied.current !== draft.newId) {
      copied.current = draft.newId
      write()
      return undefined
    }
    const timer = setTimeout(write, PAUSE_MS)
    return () => clearTimeout(timer)
  }, [draft, isOn, write])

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

import { useState } from 'react'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { syncNow } from '../../../store/sync/syncNow'
import { buildItemLines, type DocLineRow } from '../../../ui/doc/rules/docLine'
import { useLoadOnline } from '../../../ui/page/useLoadOnline'
import { changeIssuedBill, getIssuedBill } from './client'
import { editedLines, rowsOfBill } from './rules/editedLines'
import type { ServerInvoice } from './rules/issuedBill'
import { notSaved } from './notSaved'

interface Draft {
  /** As it was when writing began: a later reading would mix with what was typed. */
  bill: ServerInvoice
  rows: readonly DocLineRow[]
  note: string
  isTyped: boolean
}

export function useIssuedEdit(serverInvoiceId: string, onDone: () => void) {
  const { online, data, error, reload } = useLoadOnline(
    () => getIssuedBill(serverInvoiceId),
    [serverInvoiceId],
  )
  const [draft, setDraft] = useState<Draft | null>(null)
  const [saving, setSaving] = useState(false)
  if (data && draft?.bill.id !== data.id) {
    setDraft({
      bill: data,
      rows: rowsOfBill(data.lines),
      note: data.notes ?? '',
      isTyped: false,
    })
  }

  const change = (values: Partial<Pick<Draft, 'rows' | 'note'>>) =>
    setDraft((last) => last && { ...last, ...values, isTyped: true })

  async function save(): Promise<void> {
    if (!draft || saving) return
    const { bill, rows, note } = draft
    const built = buildItemLines(rows, { rate: true })
    if (!built.ok) {
      alert(tr('Check the items'), built.error)
      return
    }
    const lines = built.value.map((line, at) => ({ ...line, id: rows[at]?.lineId }))
    setSaving(true)
    try {
      const notes = note.trim() || null
      await changeIssuedBill(bill.id, { lines: editedLines(bill.lines, lines), notes })
      void syncNow()
      onDone()
    } catch (failure) {
      alert(tr('Could not save it'), notSaved(failure))
    } finally {
      setSaving(false)
    }
  }

  return { online, bill: data, draft: data ? draft : null, error, reload, change, saving, save }
}

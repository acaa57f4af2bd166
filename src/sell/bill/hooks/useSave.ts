import { useEffect, useRef, useState } from 'react'
import { piecesProblem } from '#/desks/jewellery/piecesProblem'
import { keepPrescriptionPhoto, prescriptionPhotoProblem } from '#/desks/retail/rxPhotos'
import { tr } from '#/i18n/tr'
import { noteBatchesSold } from '#/masters/stock/batchCache'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { type BillToSave, createBillSaver, type PhotoKeep } from '../save/createBillSaver'

const photos: PhotoKeep = {
  problem: prescriptionPhotoProblem,
  // The bill is new: the server does not know it yet.
  keep: (billId, photo) => keepPrescriptionPhoto(billId, null, photo),
}

/** Saving from the button's press until the bill is there; a failure leaves everything as typed. */
export function useSave(endDraft: () => Promise<void>, onDone: (billId: string) => void) {
  const [isSaving, setSaving] = useState(false)
  const saver = useRef<ReturnType<typeof createBillSaver> | null>(null)
  // The state comes too late for a finger that presses twice.
  const isBusy = useRef(false)
  const isShown = useRef(true)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  /** Given what to save once that is settled; null when the screen says why it cannot be. */
  async function save(settle: () => Promise<BillToSave | null>): Promise<void> {
    if (isBusy.current) return
    isBusy.current = true
    setSaving(true)
    try {
      const bill = await settle()
      if (!bill) {
        isBusy.current = false
        setSaving(false)
        return
      }
      const { draft, lines } = bill
      const gone = draft.bill ? null : await piecesProblem(lines, draft.customer?.serverId ?? null)
      if (gone) throw new Error(gone)
      saver.current ??= createBillSaver(photos)
      const { id } = await saver.current(bill)
      for (const { product } of lines) if (product?.serverId) noteBatchesSold(product.serverId)
      await endDraft()
      void syncNow()
      // Whoever went back meanwhile is not taken away from where they are now.
      if (isShown.current) onDone(id)
    } catch (error) {
      isBusy.current = false
      setSaving(false)
      alert(
        tr('Could not save'),
        error instanceof Error && error.message ? error.message : tr('Something went wrong'),
      )
    }
  }
  return { isSaving, save }
}

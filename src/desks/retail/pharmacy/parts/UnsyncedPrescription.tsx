import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { RxPhotoChip } from '#/sell/bill/parts/RxPhotoChip'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import {
  forgetPrescriptionPhoto,
  heldPrescription,
  keepPrescriptionPhoto,
} from '#/desks/retail/rxPhotos'

/** The prescription of a bill that has not reached the server: its photo waits on the phone. */
export function UnsyncedPrescription({ localInvoiceId }: { localInvoiceId: string }) {
  // The photo that was taken with the bill is there already.
  const held = useLoad(() => heldPrescription(localInvoiceId), [localInvoiceId])
  const [changed, setChanged] = useState<string | null>()
  const photo = changed === undefined ? (held.data?.photo ?? null) : changed

  async function change(next: string | null): Promise<void> {
    setChanged(next)
    if (next === null) {
      await forgetPrescriptionPhoto(localInvoiceId)
      return
    }
    const problem = await keepPrescriptionPhoto(localInvoiceId, null, next)
    if (problem) {
      // It is not kept, so it does not stand there as if it were.
      setChanged(null)
      alert(tr(problem))
    }
  }
  if (!held.data) return null
  return (
    <Card>
      <RxPhotoChip photo={photo} onChange={(next) => void change(next)} />
      {photo !== null && (
        <Body dim>{tr('A prescription photo is waiting to be sent with this bill.')}</Body>
      )}
    </Card>
  )
}

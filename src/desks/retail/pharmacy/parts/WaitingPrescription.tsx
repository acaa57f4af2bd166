import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { RxPhotoChip } from '#/sell/bill/parts/RxPhotoChip'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { forgetPrescriptionPhoto, keepPrescriptionPhoto } from '#/desks/retail/rxPhotos'

interface WaitingPrescriptionProps {
  localInvoiceId: string
  /** As this phone has it now. */
  photo: string | null
}

/** The prescription of a bill as long as its photo has not reached the server. */
export function WaitingPrescription({ localInvoiceId, photo }: WaitingPrescriptionProps) {
  async function change(next: string | null): Promise<void> {
    if (next === null) {
      await forgetPrescriptionPhoto(localInvoiceId)
      return
    }
    const problem = await keepPrescriptionPhoto(localInvoiceId, null, next)
    if (problem) alert(tr(problem))
  }
  return (
    <Card>
      <RxPhotoChip photo={photo} onChange={(next) => void change(next)} />
      {photo !== null && (
        <Body dim>{tr('A prescription photo is waiting to be sent with this bill.')}</Body>
      )}
    </Card>
  )
}

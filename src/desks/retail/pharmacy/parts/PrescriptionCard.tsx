/*
 * Shows the prescription photo that the server has for a bill, and lets whoever has the right take
 * or remove it. The loaded value is the photo itself, with null for a bill that has none, and that
 * value picks between the empty text, the camera and the picture. Both changes run through one
 * function, which writes the new value into the loaded data once the server has taken it, so no
 * second fetch is needed.
 */
import { StyleSheet } from 'react-native'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { RxPhoto } from '#/sell/bill/parts/RxPhoto'
import { TakeRxPhoto } from '#/sell/bill/parts/TakeRxPhoto'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { putPrescription } from '#/desks/retail/client'
import { Answer } from '#/desks/kit/Answer'
import type { Keyed } from '#/net/requestHeaders'
import { useBooking } from '#/ui/page/useBooking'
import { getConsentText, getPrescription, removePrescription } from '../care/client'

/** Null where the bill has none; a lost connection says nothing of it. */
async function photoOf(serverInvoiceId: string): Promise<string | null> {
  try {
    return (await getPrescription(serverInvoiceId)).imageDataUrl
  } catch (error) {
    // Only a 404 means that there is no photo. Other errors go on to the load; as null they would
    // offer the camera for a bill that may well have a photo.
    if (error instanceof ApiError && error.status === 404) return null
    throw error
  }
}

/** The prescription that the server keeps with a bill. */
export function PrescriptionCard({ serverInvoiceId }: { serverInvoiceId: string }) {
  const { online } = useConnection()
  // Offline there is no loader to run. Since online is among the dependencies, the photo is asked
  // for once the connection is back.
  const load = useLoad(online ? () => photoOf(serverInvoiceId) : null, [serverInvoiceId, online])
  // Without the words the customer can still be asked.
  const consent = useLoad(online ? getConsentText : null, [online]).data?.text
  const { busy, book } = useBooking({
    form: `prescription ${serverInvoiceId}`,
    doing: tr('change prescriptions'),
    failed: tr('That did not work'),
  })
  // Asked for the PUT alone, yet it also decides whether the remove button is there.
  const mayChange = useMayDo(`PUT /pharmacy/prescriptions/${serverInvoiceId}`)
  // Placed after the hooks, so that their order stays the same when the connection comes and goes.
  if (!online) return <Note>{tr('The prescription photo needs the internet.')}</Note>

  async function change(
    send: (keyed: Keyed) => Promise<unknown>,
    photo: string | null,
  ): Promise<void> {
    // The photo to show afterwards also names the step: null is a removal, a picture is an
    // addition.
    const step = photo === null ? 'remove' : 'add'
    // The card changes only after a booking that succeeded; otherwise the earlier photo or the
    // camera stays.
    if (await book(send, { step, replaces: true })) load.setData(photo)
  }
  return (
    <Card style={styles.card}>
      <Body strong>{tr('Prescription')}</Body>
      <Answer load={load}>
        {(photo) =>
          photo === null && !mayChange ? (
            <Body dim>{tr('No photos yet.')}</Body>
          ) : photo === null ? (
            <TakeRxPhoto
              consent={consent ? tr(consent) : ''}
              promise={tr('Kept private with this bill. Never printed or shared.')}
              busy={busy}
              onTaken={(taken) =>
                void change((keyed) => putPrescription(serverInvoiceId, taken, keyed), taken)
              }
            />
          ) : (
            <RxPhoto
              photo={photo}
              height={260}
              busy={busy}
              onRemove={
                mayChange
                  ? () => void change((keyed) => removePrescription(serverInvoiceId, keyed), null)
                  : undefined
              }
            />
          )
        }
      </Answer>
    </Card>
  )
}

const styles = StyleSheet.create({ card: { gap: 8 } })

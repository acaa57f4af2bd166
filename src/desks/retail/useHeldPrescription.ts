import { useEffect, useState } from 'react'
import { type HeldPrescription, heldPrescription, onRxPhotos } from './rxPhotos'

/** What this phone holds of a bill's prescription, also while it is being sent; undefined until it is read. */
export function useHeldPrescription(localInvoiceId: string): HeldPrescription | undefined {
  const [held, setHeld] = useState<HeldPrescription>()
  useEffect(() => {
    let gone = false
    const read = () =>
      void heldPrescription(localInvoiceId).then((now) => {
        if (!gone) setHeld(now)
      })
    read()
    const stop = onRxPhotos(read)
    return () => {
      gone = true
      stop()
    }
  }, [localInvoiceId])
  return held
}

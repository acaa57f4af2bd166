import { useEffect, useState } from 'react'
import { wait } from '#/platform/wait'
import { eq } from '#/store/clauses'
import { invoices } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { type UpiBox, upiQrFor } from '#/sell/till/client'

const READS = 20
const READ_MS = 1000

/** "none" when the server has given no code within the time in which a customer waits for one. */
export type UpiQr = UpiBox | 'idle' | 'waiting' | 'none'

async function read(invoiceId: string, isGone: () => boolean): Promise<UpiBox | null> {
  for (let reads = 0; reads < READS && !isGone(); reads++) {
    const [bill] = await invoices.query(eq('id', invoiceId)).fetch()
    const box = bill?.serverId ? await upiQrFor(bill.serverId).catch(() => null) : null
    // A draft on its way to a number may have no code yet.
    if (box || bill?.syncState === SYNC_SYNCED) return box
    await wait(READ_MS)
  }
  return null
}

/** The payment code of the server's copy of a bill, which has to get there first. */
export function useUpiQr(invoiceId: string | null): { qr: UpiQr; readAgain: () => void } {
  const [qr, setQr] = useState<UpiQr>('idle')
  const [tries, setTries] = useState(0)
  useEffect(() => {
    if (!invoiceId) {
      setQr('idle')
      return
    }
    let gone = false
    setQr('waiting')
    void read(invoiceId, () => gone)
      .catch(() => null)
      .then((box) => {
        if (!gone) setQr(box ?? 'none')
      })
    return () => {
      gone = true
    }
  }, [invoiceId, tries])
  return { qr, readAgain: () => setTries((count) => count + 1) }
}

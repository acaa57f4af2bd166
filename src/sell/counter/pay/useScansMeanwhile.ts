import { useEffect, useRef, useState } from 'react'
import { beep } from '#/platform/beep'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import type { PayModalInputs } from './PayModal'
import { type Payment, usePayment } from './usePayment'

/**
 * The payment, and the packets that are scanned during it: the bill takes them, until its payment code is on
 * show. Then somebody may be paying it, and it stays as it is.
 */
export function useScansMeanwhile(props: PayModalInputs): { pay: Payment; missed: boolean } {
  const { onCode, onPaid } = props
  const [missed, setMissed] = useState(false)
  /** Read while the sale was being written: they are the next customer's. */
  const next = useRef<string[]>([])
  const pay = usePayment({
    ...props,
    onPaid: (sale) => {
      onPaid(sale)
      for (const code of next.current.splice(0)) onCode(code)
    },
  })
  const take = (code: string) => {
    if (pay.saving) next.current.push(code)
    else if (pay.showsQr) {
      beep()
      setMissed(true)
    } else onCode(code)
  }
  useReaderCodes(take)
  useEffect(() => {
    // It was not written, or not paid yet.
    if (!pay.saving) next.current.splice(0).forEach(take)
  })
  return { pay, missed }
}

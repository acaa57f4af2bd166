import { useCallback, useRef, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { createShareLink } from '#/sell/issued/delivery/client'
import type { DueBill } from '../client'

/** Writes the message for one bill and hands it to the application that the person picks. */
export function useReminder() {
  /** The bill whose message is being written. */
  const [billId, setBillId] = useState<string | null>(null)
  const [problem, setProblem] = useState('')
  const isRunning = useRef(false)

  const write = useCallback(async (name: string, bill: DueBill): Promise<void> => {
    if (isRunning.current) return
    isRunning.current = true
    setBillId(bill.id)
    setProblem('')
    try {
      const link = await createShareLink(bill.id, 'A4')
      const number = bill.invoiceNumber ?? tr('your bill')
      const message = [
        trf('Namaste {0},\n\n', name),
        trf(
          'A gentle reminder about {0} — {1} is pending.\n\n',
          number,
          formatPaise(bill.toRemindPaise),
        ),
        trf('{0}\n\nThank you.', link),
      ]
      await shareText(message.join(''))
    } catch {
      setProblem(tr('Could not prepare the reminder. Check your connection and try again.'))
    } finally {
      isRunning.current = false
      setBillId(null)
    }
  }, [])
  const remind = useCallback((name: string, bill: DueBill): void => void write(name, bill), [write])
  return { billId, problem, remind }
}

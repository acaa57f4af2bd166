import { useCallback, useRef, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { languageOf } from '#/i18n/languageOf'
import { getLang, tr } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { createShareLink } from '#/sell/issued/delivery/client'
import type { DueBill } from '../client'

/** Writes the message for one bill and hands it to the application that the person picks. */
export function useReminder() {
  /** The bill whose message is being written. */
  const [billId, setBillId] = useState<string | null>(null)
  const [problem, setProblem] = useState('')
  const isRunning = useRef(false)

  const write = useCallback(
    async (name: string, bill: DueBill, lang = getLang()): Promise<void> => {
      if (isRunning.current) return
      isRunning.current = true
      setBillId(bill.id)
      setProblem('')
      try {
        const words = await languageOf(lang)
        const link = await createShareLink(bill.id, 'A4')
        const number = bill.invoiceNumber ?? words.tr('your bill')
        const message = [
          words.trf('Namaste {0},\n\n', name),
          words.trf(
            'A gentle reminder about {0} — {1} is pending.\n\n',
            number,
            formatPaise(bill.toRemindPaise),
          ),
          words.trf('{0}\n\nThank you.', link),
        ]
        await shareText(message.join(''))
      } catch {
        setProblem(tr('Could not prepare the reminder. Check your connection and try again.'))
      } finally {
        isRunning.current = false
        setBillId(null)
      }
    },
    [],
  )
  const remind = useCallback(
    (...asked: Parameters<typeof write>): void => void write(...asked),
    [write],
  )
  return { billId, problem, remind }
}

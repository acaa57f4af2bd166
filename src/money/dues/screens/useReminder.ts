import { useCallback, useRef, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { makeBalanceLink } from '#/desks/retail/client'
import { idempotencyKey, newIdempotencyKey } from '#/net/requestHeaders'
import { shareText } from '#/platform/share'
import { createShareLink } from '#/sell/issued/delivery/client'
import type { DueBill } from '../client'

/** What somebody is asked for. */
export interface ToAsk {
  /** Of the bill, or of the customer for what is owed from before. */
  id: string
  paise: number
  /** How the message names it. */
  number: string
  /** Where they read what it is, and pay it. */
  link: () => Promise<string>
}

export const askForBill = ({ id, invoiceNumber, toRemindPaise }: DueBill): ToAsk => ({
  id,
  paise: toRemindPaise,
  number: invoiceNumber ?? tr('your bill'),
  link: () => createShareLink(id, 'A4'),
})

/** No bill names it: their account does. */
export const askForOld = (id: string, paise: number): ToAsk => ({
  id,
  paise,
  number: tr('your old balance'),
  async link() {
    const { url } = await makeBalanceLink(id, {
      headers: idempotencyKey(await newIdempotencyKey()),
    })
    return url
  },
})

/** Writes the message for what one customer owes and hands it to the application that the person picks. */
export function useReminder() {
  /** Whose message is being written: see `ToAsk`. */
  const [askingId, setAskingId] = useState<string | null>(null)
  const [problem, setProblem] = useState('')
  const isRunning = useRef(false)

  const write = useCallback(
    async (name: string, { id, paise, number, link }: ToAsk): Promise<void> => {
      if (isRunning.current) return
      isRunning.current = true
      setAskingId(id)
      setProblem('')
      try {
        const url = await link()
        const message = [
          trf('Namaste {0},\n\n', name),
          trf('A gentle reminder about {0} — {1} is pending.\n\n', number, formatPaise(paise)),
          trf('{0}\n\nThank you.', url),
        ]
        await shareText(message.join(''))
      } catch {
        setProblem(tr('Could not prepare the reminder. Check your connection and try again.'))
      } finally {
        isRunning.current = false
        setAskingId(null)
      }
    },
    [],
  )
  const remind = useCallback((name: string, what: ToAsk): void => void write(name, what), [write])
  return { askingId, problem, remind }
}

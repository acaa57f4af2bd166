import { useCallback, useRef, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { makeBalanceLink } from '#/desks/retail/client'
import { languageOf } from '#/i18n/languageOf'
import { getLang, tr, trk } from '#/i18n/tr'
import { idempotencyKey, newIdempotencyKey } from '#/net/requestHeaders'
import { shareText } from '#/platform/share'
import { createShareLink } from '#/sell/issued/delivery/client'
import type { DueBill } from '../client'

/** What somebody is asked for. */
export interface ToAsk {
  /** Of the bill, or of the customer for what is owed from before. */
  id: string
  paise: number
  number: string | null
  /** What it is called without a number. */
  kind: string
  /** Where they read what it is, and pay it. */
  link: () => Promise<string>
}

export const askForBill = ({ id, invoiceNumber, toRemindPaise }: DueBill): ToAsk => ({
  id,
  paise: toRemindPaise,
  number: invoiceNumber,
  kind: trk('your bill'),
  link: () => createShareLink(id, 'A4'),
})

/** No bill names it: their account does. */
export const askForOld = (id: string, paise: number): ToAsk => ({
  id,
  paise,
  number: null,
  kind: trk('your old balance'),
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
    async (
      name: string,
      { id, paise, number, kind, link }: ToAsk,
      lang = getLang(),
    ): Promise<void> => {
      if (isRunning.current) return
      isRunning.current = true
      setAskingId(id)
      setProblem('')
      try {
        const words = await languageOf(lang)
        const url = await link()
        const message = [
          words.trf('Namaste {0},\n\n', name),
          words.trf(
            'A gentle reminder about {0} — {1} is pending.\n\n',
            number ?? words.tr(kind),
            formatPaise(paise),
          ),
          words.trf('{0}\n\nThank you.', url),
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
  const remind = useCallback(
    (...asked: Parameters<typeof write>): void => void write(...asked),
    [write],
  )
  return { askingId, problem, remind }
}

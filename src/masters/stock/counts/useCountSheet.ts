import { startTransition, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { isFinalRefusal } from '#/net/refusals'
import { whyFailed } from '#/ui/compact/whyFailed'
import { readCounts, writeCounts } from '../countFile'
import { countedOn, keptSheet, onSheet } from '../countSheetStore'
import { plusOne } from '../rules/plusOne'
import { clearSent, linesToSend, setPending, type StockCountSheet } from '../rules/countSheets'
import { syncCount } from '../syncCount'
import { sheetRows } from './rules/countRows'

type Typed = Readonly<Record<string, string | null>>

const NOTHING: Typed = {}

/** Whoever types has a moment before it is sent. */
const SEND_AFTER_MS = 1500
const AGAIN_AFTER_MS = 3000

/** One count: its rows with what was counted here, which is on this phone at once and on the server soon. */
export function useCountSheet(id: string, online: boolean) {
  const [sheet, setSheet] = useState<StockCountSheet | null>()
  const [waiting, setWaiting] = useState<Typed>(NOTHING)
  const [error, setError] = useState('')
  /** How often the server gave no answer: what waits is sent again each time. */
  const [unanswered, setUnanswered] = useState(0)
  const isSending = useRef(false)

  useEffect(() => {
    let gone = false
    void Promise.all([keptSheet(id), readCounts()]).then(([kept, { pending }]) => {
      if (gone) return
      setSheet((now) => now ?? kept)
      setWaiting((now) => ({ ...pending[id], ...now }))
    })
    return () => {
      gone = true
    }
  }, [id])

  useEffect(() => onSheet(id, setSheet), [id])

  const send = useCallback(async () => {
    if (isSending.current) return
    isSending.current = true
    try {
      const answer = await syncCount(id)
      setWaiting((now) => clearSent({ [id]: now }, id, answer.sent)[id] ?? NOTHING)
      setError('')
      setUnanswered(0)
    } catch (failure) {
      // Without an answer nobody has to do anything: it is sent again by itself.
      if (isFinalRefusal(failure)) setError(whyFailed(failure, tr('count stock')))
      else setUnanswered((now) => now + 1)
    } finally {
      isSending.current = false
    }
  }, [id])

  useEffect(() => {
    if (online) void send()
  }, [online, send])
  // "12." is still being typed: the whole sheet would be asked for again and again meanwhile.
  const canSend = linesToSend(waiting, undefined).length > 0
  const mustRead = sheet === null && unanswered > 0
  useEffect(() => {
    if (!online || !(canSend || mustRead)) return undefined
    const timer = setTimeout(() => void send(), unanswered > 0 ? AGAIN_AFTER_MS : SEND_AFTER_MS)
    return () => clearTimeout(timer)
  }, [online, canSend, mustRead, waiting, unanswered, send])

  const tellKept = useCallback((isKept: boolean) => {
    if (!isKept) setError(tr('This phone could not keep it. Try again.'))
  }, [])

  /** What was typed in the box of a line; null empties it. */
  const type = useCallback(
    (key: string, quantity: string | null) => {
      setWaiting((now) => ({ ...now, [key]: quantity }))
      void writeCounts((pending) => setPending(pending, id, key, quantity)).then(tellKept)
    },
    [id, tellKept],
  )

  /** One more of an item, on top of what waits or what the sheet says; `tell` gets the new quantity. */
  const addOne = useCallback(
    async (key: string, tell: (total: string) => void): Promise<void> => {
      const onSheet = await countedOn(id, key)
      const isKept = await writeCounts((pending) => {
        const typed = pending[id]?.[key]
        const total = plusOne(typed === undefined ? onSheet : typed)
        // Whoever scans sees it at once: neither the file nor ten thousand rows are waited for.
        tell(total)
        startTransition(() => setWaiting((now) => ({ ...now, [key]: total })))
        return setPending(pending, id, key, total)
      })
      tellKept(isKept)
    },
    [id, tellKept],
  )

  const rows = useMemo(() => (sheet ? sheetRows(sheet.lines, waiting) : []), [sheet, waiting])
  const isUnanswered = unanswered > 0
  return { sheet, rows, waiting, isUnanswered, error, type, addOne }
}

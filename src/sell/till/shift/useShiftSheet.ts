import { useEffect, useRef, useState } from 'react'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { api } from '#/net/client'
import { wait } from '#/platform/wait'
import { onSyncBusyChange } from '#/store/sync/busy'
import { useBooking } from '#/ui/page/useBooking'
import { closeShiftBody, isMiscounted, openShiftBody } from '../rules/shiftBodies'
import {
  closePosShift,
  openPosShift,
  posShiftReport,
  type CounterSession,
  type PosShiftReport,
} from '../client'
import { hasNoShifts, isHidden, keepShift, keptShift } from './keptShift'
import { readMyShift } from './readMyShift'
import { unsentOfShift } from './unsentOfShift'
import type { ShiftSheetInputs } from './ShiftSheet'

/** What the server says of this counter's shift; "unknown" when it could not say, "hidden" when it may not. */
type Known = CounterSession | null | 'reading' | 'unknown' | 'hidden'

export interface ClosedShift {
  shift: CounterSession
  /** No payment of it was still on this phone. */
  isAllIn: boolean
  report: PosShiftReport | null
}

/** The next press answers it. */
class Question extends Error {}

/** Nobody reads a question sooner: the second half of a double press would close the shift for good. */
const READING_MS = 1000

const messageOf = (error: unknown): string =>
  (error instanceof Error && error.message) || tr('Something went wrong')

export function useShiftSheet({ rules, shop, counterName, online, onShift }: ShiftSheetInputs) {
  const [shift, setShift] = useState<Known>('reading')
  const [closed, setClosed] = useState<ClosedShift | null>(null)
  const [cash, setCash] = useState('')
  const [busy, setBusy] = useState(false)
  /** A question was just asked. The cash can be put right at once, only the button waits. */
  const [asking, setAsking] = useState(false)
  const [error, setError] = useState('')
  const [reads, setReads] = useState(0)
  /** A payment that the server refuses must not keep the till open for ever. */
  const [warned, setWarned] = useState(false)
  /** With which it was closed: a lost answer may come once they are sent. */
  const leftOut = useRef(0)
  /** An amount that the cashier was asked about once. */
  const [doubted, setDoubted] = useState<number | null>(null)

  useEffect(() => {
    if (!online) return
    let gone = false
    const read = async () => {
      try {
        const found = await readMyShift(keptShift(shop), counterName, api.getSoon)
        if (!gone) setShift(found)
      } catch (failure) {
        if (gone) return
        if (isHidden(failure)) {
          setShift('hidden')
          return
        }
        setShift(hasNoShifts(failure) ? null : 'unknown')
        setError(hasNoShifts(failure) ? tr('This server does not have shifts yet.') : '')
      }
    }
    setShift('reading')
    setError('')
    void read()
    return () => {
      gone = true
    }
  }, [online, shop, counterName, reads])

  // Cash of sales without a line reaches the server while somebody counts it.
  useEffect(() => {
    if (!online) return undefined
    let gone = false
    const follow = async () => {
      const found = await readMyShift(keptShift(shop), counterName, api.getSoon)
      if (gone || !found) return
      setShift((known) =>
        known && typeof known === 'object' && known.id === found.id ? found : known,
      )
    }
    const stop = onSyncBusyChange((syncing) => {
      // What was read last stays until the next pass.
      if (!syncing) follow().catch(() => {})
    })
    return () => {
      gone = true
      stop()
    }
  }, [online, shop, counterName])

  const cashPaise = cash.trim() ? rupeesToPaise(cash) : null

  function showOpened(opened: CounterSession): void {
    keepShift(shop, opened.id)
    onShift?.()
    setShift(opened)
    setCash('')
  }
  const opening = useBooking<CounterSession>({
    form: `open shift ${shop}`,
    doing: tr('open a shift'),
    tell: ({ openingFloatPaise }) => trf('Opening cash {0}', formatPaise(openingFloatPaise ?? 0)),
    onFound: showOpened,
  })

  async function showClosed(ended: CounterSession): Promise<void> {
    keepShift(shop, null)
    onShift?.()
    const report = await posShiftReport(ended.id).catch(() => null)
    setClosed({ shift: ended, isAllIn: leftOut.current === 0, report })
  }
  const closing = useBooking<CounterSession>({
    form: `close shift ${shift && typeof shift === 'object' ? shift.id : ''}`,
    doing: tr('close a shift'),
    tell: ({ closingCashPaise }) => trf('Counted: {0}', formatPaise(closingCashPaise ?? 0)),
    onFound: (ended) => void showClosed(ended),
  })

  async function close(known: CounterSession, counted: number): Promise<void> {
    const { id, expectedCashPaise } = known
    if (!rules.blindClose && isMiscounted(counted, expectedCashPaise) && doubted !== counted) {
      setDoubted(counted)
      throw new Question(
        trf(
          '{0} is far from what should be in the till, and a closed shift stays closed. Press again if it is right.',
          formatPaise(counted),
        ),
      )
    }
    const unsent = await unsentOfShift(known)
    if (unsent > 0 && !warned) {
      setWarned(true)
      throw new Question(
        trf(
          '{0} payments of this shift have not reached the server, so the difference would leave them out. Press again to close the shift all the same.',
          unsent,
        ),
      )
    }
    leftOut.current = Math.max(leftOut.current, unsent)
    const answer = await closing.book((keyed) => closePosShift(id, closeShiftBody(counted), keyed))
    if (answer) await showClosed(answer)
  }

  async function open(): Promise<void> {
    const float = rules.askOpeningCash ? cashPaise : null
    const answer = await opening.book((keyed) =>
      openPosShift(openShiftBody(counterName, float), keyed),
    )
    if (answer) showOpened(answer)
  }

  async function press(): Promise<void> {
    if (busy || asking || typeof shift === 'string') return
    if (shift && cashPaise === null) return
    setBusy(true)
    setError('')
    try {
      await (shift && cashPaise !== null ? close(shift, cashPaise) : open())
    } catch (failure) {
      setError(messageOf(failure))
      if (failure instanceof Question) {
        setAsking(true)
        void wait(READING_MS).then(() => setAsking(false))
      }
    }
    setBusy(false)
  }

  const asksCash = Boolean(shift) || rules.askOpeningCash
  return {
    shift,
    closed,
    cash,
    setCash,
    asksCash,
    busy,
    /** Enough is typed to open or close the shift. */
    ready: !asking && (!asksCash || cashPaise !== null),
    error: error || opening.problem || closing.problem,
    press: () => void press(),
    readAgain: () => setReads((count) => count + 1),
  }
}

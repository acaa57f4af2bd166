import { useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { isLineSlow } from '#/net/slowLine'
import { inTurn } from '#/platform/inTurn'
import { printUnasked } from '#/sell/issued/preview/previewActions'
import { useBillToSend } from '#/sell/issued/preview/useBillToSend'
import { errorText } from '#/ui/form/failures'
import { slipDone, useWaitingSlips } from './slips'

/** The shop's own paper is worth that long a wait; then the phone draws the bill itself. */
const FOR_SERVER_MS = 5000
/** A bill that has no number by then was refused, and the till says so. */
const FOR_NUMBER_MS = 30_000

/** A receipt printer takes one slip at a time. */
const turn = inTurn()

/** Draws nothing. It stands beside the screens, so that a slip outlives the one on which it was asked for. */
export function SlipPrinter() {
  return useWaitingSlips().map((id) => <Slip key={id} invoiceId={id} />)
}

function useAfter(ms: number): boolean {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), ms)
    return () => clearTimeout(timer)
  }, [ms])
  return isOver
}

function Slip({ invoiceId }: { invoiceId: string }) {
  const { toSend, online } = useBillToSend(invoiceId)
  const waitedForServer = useAfter(FOR_SERVER_MS)
  const waitedForNumber = useAfter(FOR_NUMBER_MS)
  const isBegun = useRef(false)
  useEffect(() => {
    if (isBegun.current) return
    if (!toSend) {
      if (waitedForNumber) slipDone(invoiceId, tr('The bill has no number yet.'))
      return
    }
    const isPrompt = online && !isLineSlow()
    if (isPrompt && toSend.serverId === null && !waitedForServer) return
    isBegun.current = true
    turn(() => printUnasked(toSend)).then(
      (why) => slipDone(invoiceId, why),
      (error: unknown) => slipDone(invoiceId, errorText(error, tr('Could not make the slip.'))),
    )
  }, [toSend, online, waitedForServer, waitedForNumber, invoiceId])
  return null
}

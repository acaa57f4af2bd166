import { useEffect, useRef, useState } from 'react'
import { useConnection } from '#/store/useConnection'
import { previewRaBill } from '../../client'
import type { RaBillBody, RaPreview } from '../../types/raBills'

/** How long nobody has typed before the server is asked. */
const PAUSE_MS = 600

interface Asked {
  question: string
  preview?: RaPreview
  error?: unknown
}

/** An RA bill as it will be billed, worked out anew after each pause in typing. */
export function useRaPreview(projectId: string, raBillId: string | undefined, body: RaBillBody) {
  const { online } = useConnection()
  const { measuredOn, certifiedOn, lines, escalation } = body
  const { advanceRecoveredPaise, liquidatedDamagesPaise } = body
  const question =
    online && lines.length > 0
      ? JSON.stringify([
          measuredOn,
          certifiedOn,
          lines,
          advanceRecoveredPaise,
          liquidatedDamagesPaise,
          escalation,
        ])
      : null
  const [asked, setAsked] = useState<Asked | null>(null)
  const [round, setRound] = useState(0)
  const latest = useRef(body)
  useEffect(() => {
    latest.current = body
  })
  useEffect(() => {
    if (question === null) return undefined
    // Answers overtake each other: one to older figures is not shown.
    let isOver = false
    const ask = async () => {
      const sent = { ...latest.current, ...(raBillId && { raBillId }) }
      const [outcome] = await Promise.allSettled([previewRaBill(projectId, sent)])
      if (isOver) return
      setAsked(
        outcome.status === 'fulfilled'
          ? { question, preview: outcome.value }
          : { question, error: outcome.reason },
      )
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [projectId, raBillId, question, round])

  const isAnswered = question !== null && asked?.question === question
  return {
    /** The last one stays while a newer one is asked for. */
    preview: question === null ? undefined : asked?.preview,
    error: isAnswered ? asked?.error : undefined,
    isAsking: question !== null && !isAnswered,
    again: () => {
      setAsked(null)
      setRound((now) => now + 1)
    },
  }
}
export type RaPreviewState = ReturnType<typeof useRaPreview>

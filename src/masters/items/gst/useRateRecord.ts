import { useEffect, useState } from 'react'
import { kindOf } from '#/billing/gstQuestions'
import { lookupRate, resolveRate } from '#/billing/rateClient'
import { HSN_RE } from '#/billing/taxCodes'
import type { CodeRecord } from './rules/gstOfDraft'

const PAUSE_MS = 300

/** What the server's rate book says of a whole code; null until it has said something. */
export function useRateRecord(typed: string, online: boolean): CodeRecord | null {
  const code = typed.trim()
  const [found, setFound] = useState<CodeRecord | null>(null)
  useEffect(() => {
    if (!online || !HSN_RE.test(code)) return undefined
    let isWanted = true
    const ask = async () => {
      const kind = kindOf(code)
      const record = (await lookupRate(code, kind)) ?? (await resolveRate(code, kind))
      if (isWanted) setFound({ code, record })
    }
    const timer = setTimeout(() => {
      ask().catch(() => {
        // Without an answer nobody can say that the book does not know the code.
      })
    }, PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [code, online])
  return found?.code === code ? found : null
}

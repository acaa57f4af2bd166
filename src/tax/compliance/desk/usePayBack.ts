import { useState } from 'react'
import { ruleRefusal } from '#/billing/ruleRefusal'
import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { whyFailed } from '#/ui/compact/whyFailed'
import { confirmLossReversal, withdrawLossReversal } from '../client'

export interface PaidBack {
  /** Without it, the amount that was suggested. */
  amountPaise?: number
  reason?: string
}

function wordsFor(error: unknown, doing: string): string {
  const refusal = error instanceof ApiError ? ruleRefusal(error.details) : null
  return refusal && error instanceof ApiError
    ? `${error.message} ${refusal.redLine}`.trim()
    : whyFailed(error, doing)
}

/** Pays a month's credit back, or takes that back. */
export function usePayBack(month: { from: string; to: string }, onChanged: () => void) {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  async function run(work: () => Promise<unknown>, doing: string): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      await work()
    } catch (error) {
      setProblem(wordsFor(error, doing))
    } finally {
      setBusy(false)
      // Its answer may have got lost after it was done.
      onChanged()
    }
  }

  return {
    busy,
    problem,
    payBack: (paid: PaidBack) =>
      void run(() => confirmLossReversal({ ...month, ...paid }), tr('confirm a credit reversal')),
    takeBack: () => void run(() => withdrawLossReversal(month), tr('change a credit reversal')),
  }
}

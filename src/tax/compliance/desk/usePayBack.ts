/*
 * Sends the confirmation or the withdrawal of a month's credit reversal and turns a failure into
 * words. Both actions run through one booking, so they share busy and problem. After either one
 * the caller is told to load again.
 */
import { ruleRefusal } from '#/billing/ruleRefusal'
import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { whyFailed } from '#/ui/compact/whyFailed'
import { useBooking } from '#/ui/page/useBooking'
import { confirmLossReversal, withdrawLossReversal } from '../client'

/**
 * An empty object is a valid value: it confirms the suggested amount with no reason.
 */
export interface PaidBack {
  /** Without it, the amount that was suggested. */
  amountPaise?: number
  reason?: string
}

/**
 * A refusal by a rule shows the server's message followed by that rule's red line; other errors
 * get the general wording. The trim covers an empty message, which would leave a space in front.
 */
function wordsFor(error: unknown): string {
  const refusal = error instanceof ApiError ? ruleRefusal(error.details) : null
  return refusal && error instanceof ApiError
    ? `${error.message} ${refusal.redLine}`.trim()
    : whyFailed(error, tr('change a credit reversal'))
}

/** Pays a month's credit back, or takes that back. */
export function usePayBack(month: { from: string; to: string }, onChanged: () => void) {
  const { busy, problem, book } = useBooking({
    form: `credit reversal ${month.from} ${month.to}`,
    why: wordsFor,
  })
  // The result of book is not looked at, so onChanged also runs when no answer came back.
  async function run(step: string, send: (keyed: Keyed) => Promise<unknown>): Promise<void> {
    await book(send, { step })
    // Its answer may have got lost after it was done.
    onChanged()
  }

  return {
    busy,
    problem,
    payBack: (paid: PaidBack) =>
      void run('pay', (keyed) => confirmLossReversal({ ...month, ...paid }, keyed)),
    takeBack: () => void run('take', (keyed) => withdrawLossReversal(month, keyed)),
  }
}

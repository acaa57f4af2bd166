/*
 * Sends a change of the business and, when the server answers that a rule needs an override, turns
 * that refusal into a question for a reason. The refused change is kept in `pending` and shown to
 * the caller as `asked`; onSave sends it again with the rule's code and the reason, onCancel drops
 * it.
 */
import { useState } from 'react'
import type { RuleCode } from '#/billing/ruleOverrides'
import { ruleRefusal } from '#/billing/ruleRefusal'
import { ApiError } from '#/net/errors'
import type { BusinessChange } from '#/settings/business/rules/businessProfile'
import { useBusinessChange } from './useBusinessChange'

interface Pending {
  code: RuleCode
  /** The server's sentence. */
  words: string
  change: BusinessChange
}

/**
 * Null means that the refusal is no question: the error is no ApiError, or its details carry
 * another code. The cast below holds because a refusal is only ever read from an ApiError.
 */
function pendingOf(error: unknown, change: BusinessChange): Pending | null {
  const refusal = error instanceof ApiError ? ruleRefusal(error.details) : null
  return refusal?.code === 'RULE_OVERRIDE_NEEDED'
    ? { code: refusal.ruleCode, words: (error as ApiError).message, change }
    : null
}

/** A change that breaks a rule waits until the owner gives a reason, or lets it be. */
export function useRuledChange(
  businessId: string,
  onSaved: () => Promise<void>,
  tell?: (why: string, error: unknown) => void,
) {
  const { busy, send } = useBusinessChange(businessId, onSaved, tell)
  const [pending, setPending] = useState<Pending | null>(null)
  const [reason, setReason] = useState('')

  // Clears the reason too, so that it is not carried over to the next question.
  const drop = () => {
    setPending(null)
    setReason('')
  }
  const sendChange = async (
    change: BusinessChange,
    ruleOverride?: { code: string; reason: string },
  ) => {
    // Returning true marks the refusal as taken; false passes it on to `tell`. What is kept is the
    // plain change without its override, so a second refusal asks afresh under its own rule code.
    const isSaved = await send({ ...change, ...(ruleOverride && { ruleOverride }) }, (error) => {
      const next = pendingOf(error, change)
      if (next) setPending(next)
      return next !== null
    })
    // After a failure the question and the typed reason stay, ready for another try.
    if (isSaved) drop()
  }
  return {
    busy,
    send: (change: BusinessChange) => void sendChange(change),
    /** What the reason is asked for. */
    asked: pending && {
      code: pending.code,
      words: pending.words,
      reason,
      onReason: setReason,
      onSave: () => void sendChange(pending.change, { code: pending.code, reason: reason.trim() }),
      onCancel: drop,
    },
  }
}

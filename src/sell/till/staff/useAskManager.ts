import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { approvers, goesUnasked, OVER_ANY_CAP_BPS } from './approvals'
import type { PosRules } from '../rules/posConfig'
import { roleCan, type PosAction } from '../rules/roleCan'
import type { CounterStaff } from './useCounterStaff'

/**
 * Whether the person at the counter may go ahead, perhaps after a manager has typed a PIN. The manager, who does
 * not see the cart, is told what the action is `about`. With `always` the till's own switches free nobody of it.
 */
export type AskManager = (action: PosAction, about?: string, always?: true) => Promise<boolean>

interface Approval {
  action: PosAction
  about: string | undefined
  answer: (allowed: boolean) => void
}

/** Lets an action go ahead, refuses it, or waits for a manager's PIN. */
export function useAskManager(
  role: string | null,
  noPinStaff: boolean,
  rules: PosRules | null,
  staff: CounterStaff,
  isLocked: boolean,
): { askManager: AskManager; approval: Approval | null; settle: (allowed: boolean) => void } {
  const [approval, setApproval] = useState<Approval | null>(null)

  const askManager: AskManager = async (action, about, always) => {
    const right = roleCan(role, action, noPinStaff)
    if (right !== 'pin') return right === 'yes'
    const bps = action === 'discountOverCap' ? OVER_ANY_CAP_BPS : 0
    if (!always && goesUnasked(action, rules, staff, bps)) return true
    if (approvers(staff ?? [], action).length === 0) {
      alert(
        tr('A manager’s PIN is needed for this'),
        tr(
          'No manager or admin has a PIN yet. The owner sets one in Orvanta › POS › Staff & PINs.',
        ),
      )
      return false
    }
    return new Promise((answer) => setApproval({ action, about, answer }))
  }

  // Whoever asked has left: the question would lie over the lock, and keep the next one from their own PIN.
  useEffect(() => {
    if (!approval || !isLocked) return
    approval.answer(false)
    setApproval(null)
  }, [approval, isLocked])

  const settle = (allowed: boolean) => {
    approval?.answer(allowed)
    setApproval(null)
  }
  return { askManager, approval, settle }
}

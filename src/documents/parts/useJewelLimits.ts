import { useMemo } from 'react'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useMember } from '#/settings/business/useMember'
import { jewelLockedKeys } from '#/trade/rules/jewels/jewelLocks'
import type { TradeView } from '#/trade/rules/tradeView'

export interface JewelLimits {
  /** Boxes that decide an ornament's price, and that this member may not change. */
  locked: readonly string[]
  /** The most that they may take off the making charge; null without a limit. */
  capBps: number | null
}

/** What a jeweller lets staff decide on a new bill holds on orders, drafts and changed bills, too. */
export function useJewelLimits({ ready, prefOn }: TradeView): JewelLimits {
  const isStaff = !useMember().seesCost
  const cap = useBillingPrefs()?.jewelStaffMakingDiscMaxBps ?? null
  return useMemo(
    () => ({
      locked: ready ? jewelLockedKeys(prefOn, isStaff) : [],
      capBps: isStaff ? cap : null,
    }),
    [ready, prefOn, isStaff, cap],
  )
}

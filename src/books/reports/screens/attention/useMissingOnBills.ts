import { useKeptSeller } from '#/billing/useSeller'
import { useHeldBusiness, useRunsIt } from '#/settings/team/useMaySave'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { missingOnBills } from '../../rules/missingOnBills'

/** What the shop's bills lack, for whoever may type it. */
export function useMissingOnBills(): string[] {
  const seller = useKeptSeller()
  const trade = useTrade()
  const sections = useSections()
  const runsIt = useRunsIt()
  // Until the business is known, everybody seems to run it.
  const isKnown = useHeldBusiness() !== null
  return seller && isKnown && runsIt ? missingOnBills(seller, trade, sections) : []
}

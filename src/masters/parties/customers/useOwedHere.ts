import { useMemo } from 'react'
import { localCredit } from '#/billing/localCredit'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import type { Customer } from '#/store/records/Customer'

/** What a party owes by the bills and payments on this phone; null until they are read. */
export function useOwedHere(party: Customer | null): number | null {
  const debts = useDebts(party, null)
  return useMemo(() => {
    if (!debts) return null
    const { bills, paid, ...money } = debts
    const terms = { termsDays: null, now: Date.now(), billPaise: 0, limitPaise: null, ...money }
    return localCredit(bills, paid, terms).outstandingPaise
  }, [debts])
}

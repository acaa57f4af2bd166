import { useMemo } from 'react'
import { eq, oneOf, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { customerMatches } from '../rules/customerMatches'

const SHOWN = ['name', 'phone', 'gstin', 'tcs_rate_bps', 'tcs_section'] as const
/** What a large bill asks for is typed while it is paid. */
const ASKED = [...SHOWN, 'pan', 'billing_address', 'state_code', 'price_list_id'] as const

/** Whom a cart names, and null for whoever walks in; undefined until the phone has looked. */
export function useCustomer(customerId: string | null): Customer | null | undefined {
  const found = useQuery(
    () => customers.query(eq('id', customerId ?? ''), notDeleted),
    [customerId],
    ASKED,
  )
  if (customerId === null) return null
  return found && (found[0] ?? null)
}

/**
 * The first customers that fit what is typed; undefined until they are read. Thousands of them hold a cheap phone
 * up for a second, which only whoever chooses one should wait for.
 */
export function useCustomerMatches(search: string, most: number): readonly Customer[] | undefined {
  const isTyped = search.trim() !== ''
  const parties = useQuery(
    () =>
      isTyped ? customers.query(notDeleted, sortBy('name')) : customers.query(oneOf('id', [])),
    [isTyped],
    SHOWN,
  )
  return useMemo(() => parties && customerMatches(parties, search, most), [parties, search, most])
}

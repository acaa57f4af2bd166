import { useEffect, useRef, useState } from 'react'
import { oneOf } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'

type CustomerMap = ReadonlyMap<string, Customer>

/** The last three say which bills the customer's money on account has paid. */
const SHOWN = [
  'name',
  'phone',
  'gstin',
  'opening_balance_paise',
  'paid_before_paise',
  'payment_terms_days',
] as const

/** Who the bills name, by the customer's id; nothing until it is first known. */
export function useCustomerMap(bills: readonly Invoice[] | undefined): CustomerMap | undefined {
  const ids = bills && [...new Set(bills.map(({ customerId }) => customerId))].sort()
  const key = ids?.join(',')
  const [map, setMap] = useState<CustomerMap>()
  const known = useRef<readonly Customer[]>([])
  useEffect(() => {
    if (key === undefined) return undefined
    const found = customers.query(oneOf('id', key.split(',')))
    const take = (parties: readonly Customer[]) => {
      known.current = parties
      setMap(new Map(parties.map((party) => [party.id, party])))
    }
    return found.observeColumns(SHOWN, take, known.current)
  }, [key])
  return map
}

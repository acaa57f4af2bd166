import { useMemo, useState } from 'react'
import { oldBalanceLeft } from '#/billing/paymentState'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { atLeast, oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { idsOf, paidAhead } from './rules/paidAhead'

const OF_BILL = [
  'total_paise',
  'debited_paise',
  'credited_paise',
  'amount_paid_paise',
  'sync_status',
  'due_date',
] as const
const OF_PAYMENT = ['allocations', 'unapplied_paise', 'status', 'sync_status'] as const

/**
 * What of each bill its customer has paid on account, by what this phone knows: money that no bill has used. It
 * tells of the bills of these customers, and nothing until it is known.
 */
export function usePaidOnAccount(
  customers: { values: () => Iterable<Customer> } | undefined,
): ReadonlyMap<string, number> | undefined {
  const named = useMemo(
    () => customers && [...customers.values()].filter((party) => !isWalkInParty(party)),
    [customers],
  )
  const unused = useQuery(
    () =>
      payments.query(
        oneOf('contact_id', named?.flatMap(idsOf) ?? []),
        notDeleted,
        atLeast('unapplied_paise', 1),
      ),
    [named],
    OF_PAYMENT,
  )
  const returned = useQuery(
    () =>
      invoices.query(
        oneOf('customer_id', named?.flatMap(idsOf) ?? []),
        notDeleted,
        atLeast('credited_paise', 1),
      ),
    [named],
  )
  // Most have paid nothing ahead, and none of their bills need be read.
  const ahead = useMemo(() => {
    if (!named || !unused || !returned) return undefined
    const payers = new Set([
      ...unused.map(({ contactId }) => contactId),
      ...returned.map(({ customerId }) => customerId),
    ])
    return named.filter(
      (party) => oldBalanceLeft(party, [], []) < 0 || idsOf(party).some((id) => payers.has(id)),
    )
  }, [named, unused, returned])
  const ids = ahead?.flatMap(idsOf) ?? []
  const bills = useQuery(
    () => invoices.query(oneOf('customer_id', ids), notDeleted),
    [ids.join()],
    OF_BILL,
  )
  const paid = useQuery(
    () => payments.query(oneOf('contact_id', ids), notDeleted),
    [ids.join()],
    OF_PAYMENT,
  )
  const known = useMemo(
    () => (ahead && bills && paid ? paidAhead(ahead, bills, paid) : undefined),
    [ahead, bills, paid],
  )
  // While more customers are read, what is shown stays as it is.
  const [last, setLast] = useState(known)
  if (known && known !== last) setLast(known)
  return known ?? last
}

import { useMemo, useState } from 'react'
import { divideAhead } from '#/billing/localCredit'
import { oldBalanceLeft, type PaidMap } from '#/billing/paymentState'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { atLeast, oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

const idsOf = (parties: readonly Customer[]): string[] =>
  parties.flatMap(({ id, serverId }) => [id, serverId ?? []].flat())

/** Of records that name a customer by the phone's id or the server's, this one's. */
function ofParty<T>(records: readonly T[], party: Customer, idOf: (record: T) => string | null) {
  const ids = idsOf([party])
  return records.filter((record) => ids.includes(idOf(record) ?? ''))
}

/** What was paid against each bill, with the money on account of the customers that are shown. */
export function useWithAccount(
  shown: ReadonlyMap<string, Customer> | undefined,
  paid: PaidMap | undefined,
): PaidMap | undefined {
  const named = useMemo(
    () => shown && [...shown.values()].filter((party) => !isWalkInParty(party)),
    [shown],
  )
  const unused = useQuery(
    () =>
      payments.query(
        oneOf('contact_id', idsOf(named ?? [])),
        notDeleted,
        atLeast('unapplied_paise', 1),
      ),
    [named],
    ['unapplied_paise', 'allocations', 'status', 'sync_status'],
  )
  // Most have paid nothing ahead, and none of their bills need be read.
  const ahead = useMemo(
    () =>
      unused &&
      named?.flatMap((party) => {
        const left = oldBalanceLeft(
          party,
          ofParty(unused, party, ({ contactId }) => contactId),
        )
        return left < 0 ? { party, aheadPaise: -left } : []
      }),
    [named, unused],
  )
  const bills = useQuery(
    () =>
      invoices.query(
        oneOf('customer_id', idsOf(ahead?.map(({ party }) => party) ?? [])),
        notDeleted,
      ),
    [ahead],
    ['total_paise', 'debited_paise', 'credited_paise', 'sync_status', 'due_date'],
  )
  const all = useMemo(() => {
    if (!paid || !ahead || !bills) return undefined
    if (ahead.length === 0) return paid
    const both = new Map(paid)
    for (const { party, aheadPaise } of ahead) {
      const own = ofParty(bills, party, ({ customerId }) => customerId)
      const terms = { termsDays: party.paymentTermsDays, aheadPaise }
      for (const { bill, onAccountPaise } of divideAhead(own, paid, terms)) {
        if (onAccountPaise > 0) both.set(bill.id, (both.get(bill.id) ?? 0) + onAccountPaise)
      }
    }
    return both
  }, [paid, ahead, bills])
  // While more customers are read, the bills that are shown stay as they are.
  const [last, setLast] = useState(all)
  if (all && all !== last) setLast(all)
  return all ?? last
}

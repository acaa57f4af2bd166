/*
 * Works out how many paise of each bill are covered by money its customer has paid on account. Two
 * narrow queries first find who has unused payments or credited bills; only for those, and for
 * buyers with a negative opening balance, are all bills and payments read. These then go buyer by
 * buyer through debtsOf and leftToPay into a map keyed by bill id.
 */
import { useMemo } from 'react'
import { leftToPay } from '#/billing/localCredit'
import type { PaidMap } from '#/billing/paymentState'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { debtsOf } from '#/sell/bill/rules/debtsOf'
import { atLeast, oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

const OF_BILL = ['total_paise', 'debited_paise', 'credited_paise', 'sync_status'] as const
const OF_PAYMENT = ['allocations', 'unapplied_paise', 'status', 'sync_status'] as const

/**
 * A record may name its customer by either id, so searches and comparisons must use both.
 */
const idsOf = ({ id, serverId }: Customer): string[] => (serverId ? [id, serverId] : [id])

/** What of their bills these customers have paid on account, by what this phone knows: money that no bill has used. */
export function useOnAccount(buyers: Iterable<Customer> = []): PaidMap {
  const named = [...buyers].filter((buyer) => !isWalkInParty(buyer))
  const ids = named.flatMap(idsOf)
  const unused = useQuery(
    () => payments.query(oneOf('contact_id', ids), notDeleted, atLeast('unapplied_paise', 1)),
    [ids.join()],
    ['unapplied_paise'],
  )
  const returned = useQuery(
    () => invoices.query(oneOf('customer_id', ids), notDeleted, atLeast('credited_paise', 1)),
    [ids.join()],
  )
  // Until a query has answered, it adds nobody here.
  const payers = new Set([
    ...(unused?.map(({ contactId }) => contactId) ?? []),
    ...(returned?.map(({ customerId }) => customerId) ?? []),
  ])
  // Most have paid nothing ahead, and none of their bills need be read.
  const early = named.filter(
    (buyer) => (buyer.openingBalancePaise ?? 0) < 0 || idsOf(buyer).some((id) => payers.has(id)),
  )
  const earlyIds = early.flatMap(idsOf)
  // The arrays are new on each render; the joined text changes only when the ids do, so it can
  // serve as a dependency.
  const key = earlyIds.join()
  const bills = useQuery(
    () => invoices.query(oneOf('customer_id', earlyIds), notDeleted),
    [key],
    OF_BILL,
  )
  const paid = useQuery(
    () => payments.query(oneOf('contact_id', earlyIds), notDeleted),
    [key],
    OF_PAYMENT,
  )
  return useMemo(() => {
    const onAccount = new Map<string, number>()
    for (const buyer of early) {
      const isTheirs = (id: string | null) => id !== null && idsOf(buyer).includes(id)
      const debts = debtsOf(
        buyer,
        bills?.filter(({ customerId }) => isTheirs(customerId)) ?? [],
        paid?.filter(({ contactId }) => isTheirs(contactId)) ?? [],
      )
      const terms = { termsDays: buyer.paymentTermsDays, aheadPaise: debts.aheadPaise }
      for (const { bill, openPaise, leftPaise } of leftToPay(debts.bills, debts.paid, terms)) {
        // With 50000 open and 20000 left, the bill gets 30000. A bill that nothing covers has no
        // entry, rather than a zero.
        if (leftPaise < openPaise) onAccount.set(bill.id, openPaise - leftPaise)
      }
    }
    return onAccount
  }, [key, bills, paid]) // oxlint-disable-line react/exhaustive-deps -- the key names whose they are
}

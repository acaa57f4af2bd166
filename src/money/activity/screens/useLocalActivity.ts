/*
 * Builds the activity list from the phone's own database. Two queries read the newest bills and
 * payments, a third looks up the customers they point to, and `localActivity` merges the lot into
 * events. The third depends on the ids found by the first two, so the result stays undefined until
 * all have answered.
 */
import { useMemo } from 'react'
import { eq, notEq, oneOf, or, sortBy, take } from '#/store/clauses'
import { customers, invoices, payments } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import type { ActivityEvent } from '#/money/dues/client'
import { localActivity } from '../rules/localActivity'

/**
 * Limits each query and the merged list alike. The newest 25 of both kinds cannot lie outside what
 * was read: if 25 bills are newer than every payment, they fill the list alone.
 */
const SHOWN = 25

const newestBills = () => invoices.query(notDeleted, sortBy('invoice_date', 'falling'), take(SHOWN))
// Money that was handed back, or never taken over into the books, was not received, nor is a store credit any.
const newestPayments = () =>
  payments.query(
    notDeleted,
    notEq('status', 'CANCELLED'),
    notEq('sync_status', 'error'),
    eq('store_credit_of', null),
    sortBy('received_at', 'falling'),
    take(SHOWN),
  )

/** What this phone knows of the last bills and payments; undefined until it is read. */
export function useLocalActivity(): ActivityEvent[] | undefined {
  const bills = useQuery(newestBills, [], ['invoice_number', 'total_paise', 'customer_id'])
  const taken = useQuery(newestPayments, [], ['amount_paise', 'status', 'sync_status'])
  // A record without a customer adds nothing here, as `flatMap` drops the empty array.
  const ids = [
    ...(bills ?? []).flatMap(({ customerId }) => customerId ?? []),
    ...(taken ?? []).flatMap(({ contactId }) => contactId ?? []),
  ]
  // The ids may be the phone's or the server's, so both columns are searched. `ids` is a new array
  // on every render; its joined text stays equal while the ids do.
  const parties = useQuery(
    () => customers.query(or(oneOf('id', ids), oneOf('server_id', ids))),
    [ids.join()],
    ['name'],
  )
  return useMemo(() => {
    // Empty arrays pass this check, so a phone without records yields an empty list and not
    // endless loading.
    if (!bills || !taken || !parties) return undefined
    const names = new Map<string | null, string>()
    for (const { id, serverId, name } of parties) names.set(serverId, name).set(id, name)
    return localActivity(
      bills.map((bill) => ({
        id: bill.id,
        number: bill.invoiceNumber ?? bill.offlineNumber?.number ?? null,
        at: bill.invoiceDate,
        totalPaise: bill.totalPaise,
        partyName: names.get(bill.customerId) ?? null,
      })),
      taken.map(({ id, receivedAt, amountPaise, payerName, contactId }) => ({
        id,
        at: receivedAt,
        amountPaise,
        partyName: payerName || (names.get(contactId) ?? null),
      })),
      SHOWN,
    )
  }, [bills, taken, parties])
}

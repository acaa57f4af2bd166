import { useDeferredValue, useEffect, useMemo, useState } from 'react'
import { eq, notEq, oneOf, sortBy, take } from '#/store/clauses'
import { customers, invoices } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { useTotals } from '#/store/useTotals'
import { notDeleted } from '#/store/writes/bills'
import { fillSought } from '#/store/writes/fillSought'
import { useGrowing } from '#/ui/useGrowing'
import { BULK_MAX } from '../delivery/rules/documentTables'
import { usePaidOnAccount } from '../usePaidOnAccount'
import { buyerConditions, salespersonConditions, searchConditions } from './billSearch'
import { useCustomerMap } from './useCustomerMap'
import { usePaidByInvoice } from './usePaidByInvoice'

const FIRST = 60
const REDRAWN = ['sync_status', 'updated_at'] as const
const NOBODY: readonly string[] = []

/** Whether the server can put it into a file of many bills. */
export const canMerge = (bill: Invoice): boolean => Boolean(bill.serverId && bill.invoiceNumber)

/**
 * The bills of this phone that fit the search, the newest first. More of them are read as the end of the
 * list comes near: a shop's 50,000 bills at once would hold up the till.
 */
export function useBillList(search: string, salesperson: string | null, me: string | null) {
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search).trim()
  const isSearching = sought !== ''
  useEffect(() => {
    if (isSearching) fillSought()
  }, [isSearching])
  // Their ids alone, by SQLite: thousands of records for each key would hold it up.
  const named = useTotals(
    () =>
      customers
        .query(...(isSearching ? buyerConditions(sought) : [oneOf('id', [])]))
        .totalsBy('id'),
    [sought],
  )
  const buyerIds = useMemo(() => (named ? [...named.keys()] : NOBODY), [named])
  const isReady = !isSearching || named !== undefined
  const fitting = useMemo(
    () => [
      notDeleted,
      ...salespersonConditions(salesperson, me),
      ...searchConditions(sought, buyerIds),
    ],
    [salesperson, me, sought, buyerIds],
  )
  const [most, showMore] = useGrowing(`${salesperson} ${sought}`, FIRST)
  const found = useQuery(
    () => invoices.query(...fitting, sortBy('invoice_date', 'falling'), take(most)),
    [fitting, most],
    REDRAWN,
  )
  const total = useTotals(() => invoices.query(...fitting).total(), [fitting])
  const pending = useTotals(
    () => invoices.query(...fitting, eq('sync_status', SYNC_PENDING)).total(),
    [fitting],
  )
  // Between two keys, and while a longer list is read, the rows stay where they are.
  const [last, setLast] = useState(found)
  const bills = found && isReady ? found : last
  if (bills !== last) setLast(bills)

  const mergeable = () =>
    invoices
      .query(
        ...fitting,
        eq('sync_status', SYNC_SYNCED),
        notEq('server_id', null),
        notEq('invoice_number', null),
        sortBy('invoice_date', 'falling'),
        take(BULK_MAX),
      )
      .fetch()

  const buyers = useCustomerMap(bills)
  const paid = usePaidByInvoice()
  const onAccount = usePaidOnAccount(buyers)
  return {
    bills,
    customers: buyers,
    /** Both at once: half of it would call a paid bill overdue for a moment. */
    paid: onAccount && paid,
    onAccount,
    total: total?.count,
    pending: pending?.count ?? 0,
    showMore: found && found.length === most ? showMore : undefined,
    mergeable,
  }
}

import { partyName } from '#/masters/parties/rules/partyName'
import { oneOf } from '#/store/clauses'
import { customers, invoices } from '#/store/database'
import { isWaitingForBill } from '#/store/sync/paymentWords'
import { refusedMoney } from '#/store/sync/refusedMoney'
import { useQuery } from '#/store/useQuery'
import { RefusedPayments } from './RefusedPayments'

/**
 * Refused money, each with its bill and customer: it holds whoever took it on this phone. What waits for a refused
 * bill alone goes with that one.
 */
export function RefusedMoney() {
  const refused = useQuery(refusedMoney, [], ['sync_status', 'sync_error'])
  const billIds = [...new Set(refused?.flatMap(({ invoiceId }) => invoiceId || []))].sort()
  const bills = useQuery(
    () => invoices.query(oneOf('id', billIds)),
    [billIds.join()],
    ['deleted_at'],
  )
  const partyIds = [...new Set(bills?.map(({ customerId }) => customerId))].sort()
  const parties = useQuery(() => customers.query(oneOf('id', partyIds)), [partyIds.join()])
  if (!refused?.length || !bills || !parties) return null
  const billOf = new Map(bills.map((bill) => [bill.id, bill]))
  const partyOf = new Map(parties.map((party) => [party.id, party]))
  return (
    <RefusedPayments
      payments={refused.filter(
        ({ invoiceId, syncError }) =>
          !isWaitingForBill(syncError) || billOf.get(invoiceId ?? '')?.deletedAt !== null,
      )}
      of={({ invoiceId }) => {
        const bill = billOf.get(invoiceId ?? '')
        const party = partyOf.get(bill?.customerId ?? '')
        return [bill?.displayNumber, party && partyName(party)].filter(Boolean).join(' · ')
      }}
    />
  )
}

import { divideAhead } from '#/billing/localCredit'
import { oldBalanceLeft, paidByInvoice } from '#/billing/paymentState'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'

/** A record names its party by the phone's id or the server's. */
export const idsOf = ({ id, serverId }: Customer): string[] => [...new Set([id, serverId || id])]

/** What belongs to each customer. */
function byParty<T>(records: readonly T[], idOf: (record: T) => string | null) {
  const all = Map.groupBy(records, idOf)
  return (party: Customer): T[] => idsOf(party).flatMap((id) => all.get(id) ?? [])
}

/** How what one customer has paid ahead is divided among their bills. */
export function dividedAmong(
  party: Customer,
  bills: readonly Invoice[],
  paid: readonly Payment[],
): ReturnType<typeof divideAhead<Invoice>> {
  const aheadPaise = Math.max(0, -oldBalanceLeft(party, paid, bills))
  return divideAhead(bills, paidByInvoice(paid), { termsDays: party.paymentTermsDays, aheadPaise })
}

/** What of each of these bills its customer has paid on account: money that no bill has used. */
export function paidAhead(
  customers: readonly Customer[],
  bills: readonly Invoice[],
  paid: readonly Payment[],
): ReadonlyMap<string, number> {
  const billsOf = byParty(bills, ({ customerId }) => customerId)
  const paidOf = byParty(paid, ({ contactId }) => contactId)
  return new Map(
    customers.flatMap((party) =>
      dividedAmong(party, billsOf(party), paidOf(party)).map(
        ({ bill, onAccountPaise }) => [bill.id, onAccountPaise] as const,
      ),
    ),
  )
}

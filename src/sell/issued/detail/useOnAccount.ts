import { divideAhead } from '#/billing/localCredit'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import { atLeast, oneOf, take } from '#/store/clauses'
import { payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_ERROR } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

/**
 * What of a bill its customer has paid on account, by what this phone knows: money that no bill has
 * used. Undefined until it is read.
 */
export function useOnAccount(
  bill: Invoice | undefined,
  buyer: Customer | null,
): number | undefined {
  const named = buyer && !isWalkInParty(buyer) ? buyer : null
  const ids = [named?.id, named?.serverId].filter((id) => typeof id === 'string')
  const unused = useQuery(
    () =>
      payments.query(oneOf('contact_id', ids), notDeleted, atLeast('unapplied_paise', 1), take(1)),
    [ids.join()],
    ['unapplied_paise'],
  )
  // Most have paid nothing ahead, and none of their other bills need be read.
  const debts = useDebts(unused?.length ? named : null, null)
  if (!bill || !unused || (named && unused.length > 0 && !debts)) return undefined
  // One that was refused or cancelled is not owed, and takes none of it.
  if (!debts?.aheadPaise || bill.syncState === SYNC_ERROR || bill.deletedAt !== null) return 0
  const { bills, paid, aheadPaise } = debts
  const termsDays = named?.paymentTermsDays ?? null
  const divided = divideAhead(bills, paid, { termsDays, aheadPaise })
  return divided.find((one) => one.bill.id === bill.id)?.onAccountPaise ?? 0
}

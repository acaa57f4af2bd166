import { onlyNamed } from '#/masters/rules/onlyNamed'
import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import type { PaymentForm } from '../rules/paymentForm'

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))

export interface Payers {
  /** Whom money can come from. */
  all: readonly Customer[]
  /** Whom the form names: picked, or typed as only one of them is called. */
  chosen: Customer | undefined
}

export function usePayers({ payer, contactId }: Pick<PaymentForm, 'payer' | 'contactId'>): Payers {
  const parties = useQuery(liveParties, [], ['name', 'aliases', 'type', 'server_id', 'gstin'])
  const all = parties?.filter(({ type, serverId }) => type !== 'VENDOR' && serverId) ?? []
  const chosen = contactId
    ? all.find(({ serverId }) => serverId === contactId)
    : onlyNamed(all, payer, ({ name }) => name)
  return { all, chosen: chosen ?? undefined }
}

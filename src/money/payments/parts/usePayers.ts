import { useEffect, useRef } from 'react'
import { usePartyPick } from '#/documents/parts/usePartyPick'
import { onlyNamed } from '#/masters/rules/onlyNamed'
import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import type { PaymentForm } from '../rules/paymentForm'

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))
const SHOWN = [
  ...(['name', 'aliases', 'type', 'server_id', 'phone', 'gstin', 'billing_address'] as const),
]

export interface Payers {
  /** Whom money can come from. */
  all: readonly Customer[]
  /** Whom the form names: picked, or typed as only one of them is called. */
  chosen: Customer | undefined
  /** Names somebody who has just been added. */
  addNew: (party: Customer) => void
  /** The server does not know them yet: money that reached it first would belong to nobody. */
  isAdding: boolean
}

export function usePayers(
  { payer, contactId }: Pick<PaymentForm, 'payer' | 'contactId'>,
  change: (changes: Pick<PaymentForm, 'payer' | 'contactId'>) => void,
): Payers {
  const typed = useRef(payer)
  useEffect(() => {
    typed.current = payer
  }, [payer])
  const { sending: isAdding, pick } = usePartyPick(true, ({ name, serverId }) => {
    // Whoever types another name meanwhile means another payer.
    if (typed.current === name) change({ payer: name, contactId: serverId })
  })
  const parties = useQuery(liveParties, [], SHOWN)
  const all = parties?.filter(({ type, serverId }) => type !== 'VENDOR' && serverId) ?? []
  const chosen = contactId
    ? all.find(({ serverId }) => serverId === contactId)
    : onlyNamed(all, payer, ({ name }) => name)
  const addNew = (party: Customer) => {
    change({ payer: party.name, contactId: '' })
    // Should they not reach the server now, they are among the names above once they have.
    void pick(party)
  }
  return { all, chosen: chosen ?? undefined, addNew, isAdding }
}

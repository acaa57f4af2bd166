import { like, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { notDeleted } from '#/store/writes/bills'
import { addCustomer } from '#/store/writes/parties'
import { isWalkInParty } from './rules/isWalkInParty'

/** The party on which sales to nobody in particular are made; the first such sale makes it. */
export async function walkInParty(): Promise<Customer> {
  const named = await customers.query(notDeleted, like('name', 'walk%'), sortBy('name')).fetch()
  return named.find(isWalkInParty) ?? (await addCustomer({ name: 'Walk-in customer' }))
}

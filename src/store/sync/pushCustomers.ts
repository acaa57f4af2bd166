/*
 * Sends the parties that are marked pending, in two passes. The first creates and patches, and
 * hands a deletion to beforeDeletion; the second deletes, and only parties that nothing unsent
 * still needs. Both take just the ids from their query and let pushRecord propose the operation,
 * which the callback may change.
 */
import { eq } from '../clauses'
import { customers } from '../database'
import type { Customer } from '../records/Customer'
import { SYNC_PENDING } from '../schema'
import { waitsForBusiness } from './business'
import { contactBody } from './contactBody'
import { beforeDeletion, pushRecord, type RecordKind } from './pushRecord'
import { among, unsentNeeds, type Round } from './unsentNeeds'

const kind: RecordKind<Customer> = {
  table: 'customers',
  path: '/contacts',
  body: (party, patch) => (waitsForBusiness(party.raw, patch) ? null : contactBody(party, patch)),
}

const pending = (only?: Round['only']) =>
  customers.query(eq('sync_status', SYNC_PENDING), ...among(only)).fetchSaved()

/** New and changed parties; deletions wait until the bills are through. */
export async function pushCustomers({ only, before }: Round): Promise<void> {
  for (const { id } of await pending(only)) {
    await before?.()
    await pushRecord(kind, id, (op, party) => {
      if (op === 'delete') return beforeDeletion(kind, party)
      // Deleted before it was ever sent, but a bill that was made with it has to name it.
      return op === 'skip' && only ? 'create' : op
    })
  }
}

export async function pushDeletedCustomers(): Promise<void> {
  const deleted = (await pending()).filter(({ deletedAt }) => deletedAt !== null)
  if (deleted.length === 0) return
  const { parties: used } = await unsentNeeds()
  for (const { id } of deleted) {
    await pushRecord(kind, id, (op, party) => {
      // What is unsent may name the party by the phone's id or by the server's, so both are looked
      // up.
      const isUsed = used.has(party.id) || used.has(party.serverId ?? '')
      return op === 'delete' && !isUsed ? op : 'skip'
    })
  }
}

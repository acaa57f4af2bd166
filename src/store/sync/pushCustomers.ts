import { eq } from '../clauses'
import { customers } from '../database'
import type { Customer } from '../records/Customer'
import { SYNC_PENDING } from '../schema'
import { billedFirst, type BillsFirst } from './billedFirst'
import { waitsForBusiness } from './business'
import { contactBody } from './contactBody'
import { beforeDeletion, pushRecord, pushRecords, type RecordKind } from './pushRecord'
import { partiesInUse } from './unsentNeeds'

const kind: RecordKind<Customer> = {
  table: 'customers',
  path: '/contacts',
  body: (party, patch) => (waitsForBusiness(party.raw, patch) ? null : contactBody(party, patch)),
}

const pending = () => customers.query(eq('sync_status', SYNC_PENDING)).fetchSaved()

/** New and changed parties; deletions wait until the bills are through. */
export async function pushCustomers(billsFirst?: BillsFirst): Promise<void> {
  const waiting = await pending()
  if (waiting.length === 0) return
  const used = await partiesInUse()
  await billedFirst(waiting, used, billsFirst, (part) =>
    pushRecords(kind, part, (op, party) => {
      if (op === 'delete') return beforeDeletion(kind, party)
      // Deleted before it was ever sent, but a bill that was made with it has to name it.
      return op === 'skip' && used.has(party.id) ? 'create' : op
    }),
  )
}

export async function pushDeletedCustomers(): Promise<void> {
  const deleted = (await pending()).filter(({ deletedAt }) => deletedAt !== null)
  if (deleted.length === 0) return
  const used = await partiesInUse()
  for (const { id } of deleted) {
    await pushRecord(kind, id, (op, party) => {
      const isUsed = used.has(party.id) || used.has(party.serverId ?? '')
      return op === 'delete' && !isUsed ? op : 'skip'
    })
  }
}

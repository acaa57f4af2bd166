import { oneOf } from '#/store/clauses'
import { customers } from '#/store/database'
import { listUnpaidBills } from './client'
import { duesByParty, type PartyDues, type Payer } from './rules/partyDues'

/** Who owes on bills, read from the server; names and phone numbers are the phone's own. */
export async function loadPartyDues(): Promise<PartyDues[]> {
  const bills = await listUnpaidBills()
  const ids = [...new Set(bills.map(({ contactId }) => contactId))]
  // Somebody who was deleted owes their bills all the same.
  const parties = await customers.query(oneOf('server_id', ids)).fetch()
  const payers = new Map<string | null, Payer>(
    parties.map(({ serverId, name, phone }) => [serverId, { name, phone: phone || null }]),
  )
  return duesByParty(bills, (id) => payers.get(id), Date.now())
}

import { matchesName } from '../../../store/catalogue'
import type { Customer } from '../../../store/records/Customer'
import { SYNC_SYNCED } from '../../../store/schema'
import type { ContactListItem } from '../client'
import { hasPhone } from '../rules/hasPhone'
import { partyName, soughtName } from '../rules/partyName'
import type { CustomerRow } from './CustomerRow'

type Party = Pick<
  Customer,
  'id' | 'serverId' | 'name' | 'aliases' | 'phone' | 'gstin' | 'tags' | 'syncState' | 'deletedAt'
>

/** By name, other names, phone or GSTIN; all of them while nothing is typed. */
export function isMeant(party: Party, search: string): boolean {
  const sought = search.trim().toLowerCase()
  return (
    matchesName(sought, soughtName(party), party.aliases) ||
    (party.gstin ?? '').toLowerCase().includes(sought) ||
    hasPhone(party.phone, sought)
  )
}

interface Asked {
  search: string
  tag: string | null
}

/**
 * The phone's parties, those first that the server does not know as they are, and under them what the
 * server found beside them: a new phone has not read them all.
 */
export function customerRows(
  parties: readonly Party[],
  fromServer: readonly ContactListItem[],
  { search, tag }: Asked,
): CustomerRow[] {
  const here = new Set(parties.map(({ serverId }) => serverId))
  const rows = parties
    .filter(
      (party) =>
        party.deletedAt === null &&
        (tag === null || party.tags.includes(tag)) &&
        isMeant(party, search),
    )
    .map((party) => ({
      ...{ id: party.id, name: partyName(party), phone: party.phone, gstin: party.gstin },
      local: party.syncState !== SYNC_SYNCED,
    }))
  return [
    ...rows.filter(({ local }) => local),
    ...rows.filter(({ local }) => !local),
    ...fromServer
      .filter(({ id, tags }) => !here.has(id) && (tag === null || !tags || tags.includes(tag)))
      .map(({ id, displayName: name, phone, gstin }) => ({ id, name, phone, gstin, local: false })),
  ]
}

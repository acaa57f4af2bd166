import { searchText } from '#/billing/searchText'
import type { Customer } from '#/store/records/Customer'
import { SYNC_SYNCED } from '#/store/schema'
import type { ContactListItem } from './client'
import { digitsOf, phoneSought } from './rules/hasPhone'
import { foundInTowns } from './rules/inTown'
import { isNameOnly } from './rules/isNameOnly'
import { partyName, soughtName } from './rules/partyName'
import type { PartyRow } from './PartyRow'

type Party = Pick<
  Customer,
  | 'id'
  | 'serverId'
  | 'name'
  | 'type'
  | 'aliases'
  | 'phone'
  | 'gstin'
  | 'paymentTermsDays'
  | 'tags'
  | 'syncState'
  | 'deletedAt'
> &
  Partial<Pick<Customer, 'customFields' | 'billingAddress'>>

/** A party with the texts that it is found by, made ready once: a key must not wait for thousands. */
export interface Found {
  party: Party
  words: string
  digits: string
}

export const readyToFind = (party: Party): Found => ({
  party,
  words: searchText([soughtName(party), party.aliases, party.gstin].join('\n')),
  digits: digitsOf(party.phone),
})

export const rowOf = (party: Omit<Party, 'aliases' | 'tags' | 'deletedAt'>): PartyRow => ({
  id: party.id,
  serverId: party.serverId,
  name: partyName(party),
  type: party.type,
  phone: party.phone,
  gstin: party.gstin,
  paymentTermsDays: party.paymentTermsDays,
  local: party.syncState !== SYNC_SYNCED,
  isNameOnly: isNameOnly(party),
})

interface Asked {
  search: string
  tag: string | null
}

const isListed = ({ deletedAt, tags }: Party, tag: string | null): boolean =>
  deletedAt === null && (tag === null || tags.includes(tag))

/** Those that are not deleted, by name, other names, phone or GSTIN; all while nothing is typed. */
export function findNamed(ready: readonly Found[], { search, tag }: Asked): Party[] {
  const sought = searchText(search.trim())
  const number = phoneSought(sought)
  return ready
    .filter(
      ({ party, words, digits }) =>
        isListed(party, tag) &&
        (words.includes(sought) || (number !== '' && digits.includes(number))),
    )
    .map(({ party }) => party)
}

/** The same, and by their towns where nobody is found so. */
export function findParties(ready: readonly Found[], asked: Asked): Party[] {
  const named = findNamed(ready, asked)
  if (named.length > 0) return named
  const listed = ready.flatMap(({ party }) => (isListed(party, asked.tag) ? party : []))
  return foundInTowns(listed, asked.search)
}

/**
 * The phone's parties, those first that the server does not know as they are, and under them what the
 * server found beside them: a new phone has not read them all.
 */
export function partyRows(
  ready: readonly Found[],
  fromServer: readonly ContactListItem[],
  asked: Asked,
): PartyRow[] {
  const { tag } = asked
  const here = new Set(ready.map(({ party }) => party.serverId))
  const rows = findParties(ready, asked).map(rowOf)
  return [
    ...rows.filter(({ local }) => local),
    ...rows.filter(({ local }) => !local),
    ...fromServer
      .filter(({ id, tags }) => !here.has(id) && (tag === null || !tags || tags.includes(tag)))
      .map(({ id, displayName: name, type, phone, gstin, paymentTermsDays = null, ...party }) => ({
        id,
        serverId: id,
        name,
        type,
        phone,
        gstin,
        paymentTermsDays,
        local: false,
        isNameOnly: isNameOnly(party),
      })),
  ]
}

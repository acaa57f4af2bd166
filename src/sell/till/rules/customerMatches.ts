import { nameText, searchText } from '#/billing/searchText'
import { hasPhone } from '#/masters/parties/rules/hasPhone'
import { townOf } from '#/masters/parties/rules/inTown'
import { partyName, soughtName } from '#/masters/parties/rules/partyName'
import type { Customer } from '#/store/records/Customer'

type Party = Pick<Customer, 'name' | 'phone'> & { gstin?: string | null }

/** The first parties whose name or phone has the typed text in it; none while nothing is typed. */
export function customerMatches<C extends Party>(
  parties: readonly C[] | undefined,
  search: string,
  most: number,
): C[] {
  const sought = searchText(search.trim())
  const matches: C[] = []
  if (!sought) return matches
  for (const party of parties ?? []) {
    if (matches.length === most) break
    if (nameText(soughtName(party)).includes(sought) || hasPhone(party.phone, sought)) {
      matches.push(party)
    }
  }
  return matches
}

/** Of two who share a name, one may owe what the other took. */
export const customerLine = (party: Party & Pick<Customer, 'billingAddress'>): string => {
  const known = party.phone || townOf(party)
  return known ? `${partyName(party)} · ${known}` : partyName(party)
}

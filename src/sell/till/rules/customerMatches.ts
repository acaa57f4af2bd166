import { hasPhone } from '../../../masters/parties/rules/hasPhone'
import type { Customer } from '../../../store/records/Customer'

type Party = Pick<Customer, 'name' | 'phone'>

/** The first parties whose name or phone has the typed text in it; none while nothing is typed. */
export function customerMatches<C extends Party>(
  parties: readonly C[] | undefined,
  search: string,
  most: number,
): C[] {
  const sought = search.trim().toLowerCase()
  const matches: C[] = []
  if (!sought) return matches
  for (const party of parties ?? []) {
    if (matches.length === most) break
    if (party.name.toLowerCase().includes(sought) || hasPhone(party.phone, sought)) {
      matches.push(party)
    }
  }
  return matches
}

export const customerLine = ({ name, phone }: Party): string =>
  phone ? `${name} · ${phone}` : name

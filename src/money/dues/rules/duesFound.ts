import { nameText, searchText } from '#/billing/searchText'
import { foundInTowns } from '#/masters/parties/rules/inTown'
import type { PartyDues } from '../client'

/** By a part of the name, or by the digits of a phone number; and by their towns where nobody is found so. */
export function duesFound(all: readonly PartyDues[], typed: string): readonly PartyDues[] {
  const sought = searchText(typed.trim())
  if (!sought) return all
  const digits = sought.replace(/\D/g, '')
  const found = all.filter(
    ({ name, phone }) =>
      nameText(name).includes(sought) ||
      (digits.length > 2 && (phone ?? '').replace(/\D/g, '').includes(digits)),
  )
  return found.length > 0 ? found : foundInTowns(all, typed)
}

import { nameText, searchText } from '#/billing/searchText'
import type { PartyDues } from '../client'

/** By a part of the name, or by the digits of a phone number. */
export function duesFound(all: readonly PartyDues[], typed: string): readonly PartyDues[] {
  const sought = searchText(typed.trim())
  if (!sought) return all
  const digits = sought.replace(/\D/g, '')
  return all.filter(
    ({ name, phone }) =>
      nameText(name).includes(sought) ||
      (digits.length > 2 && (phone ?? '').replace(/\D/g, '').includes(digits)),
  )
}

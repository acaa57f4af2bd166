import type { PartyDues } from '../client'

const plain = (text: string): string => text.trim().toLowerCase()

/** By a part of the name, or by the digits of a phone number. */
export function duesFound(all: readonly PartyDues[], typed: string): readonly PartyDues[] {
  const sought = plain(typed)
  if (!sought) return all
  const digits = sought.replace(/\D/g, '')
  return all.filter(
    ({ name, phone }) =>
      plain(name).includes(sought) ||
      (digits.length > 2 && (phone ?? '').replace(/\D/g, '').includes(digits)),
  )
}

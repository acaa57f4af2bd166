import { UDYAM_RE } from '#/store/catalogue'
import type { Customer } from '#/store/records/Customer'
import type { ContactPerson } from '#/store/writes/parties'
import { fieldValuesOk } from '#/masters/items/catalogue/rules/fieldTypes'
import { fieldTexts } from '#/masters/items/catalogue/rules/itemExtras'

export const MOST_PERSONS = 10

/** What helps a shop to find a party and to deal with it, as the form holds it. */
export interface PartyExtras {
  /** Other names, with commas between them. */
  aliases: string
  tags: readonly string[]
  contactPersons: readonly ContactPerson[]
  /** Null: none. */
  msmeType: string | null
  udyamNumber: string
  customFields: Record<string, string>
}

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

/** The record is stored as JSON, so an entry may hold anything. */
export const personsOf = (party: Pick<Customer, 'contactPersons'> | undefined): ContactPerson[] =>
  (party?.contactPersons ?? []).flatMap((entry: unknown) => {
    if (typeof entry !== 'object' || entry === null) return []
    const person = new Map<string, unknown>(Object.entries(entry))
    const [name, phone, role] = ['name', 'phone', 'role'].map((key) => textOf(person.get(key)))
    return [{ name: name ?? '', phone: phone || null, role: role || null }]
  })

export const partyExtrasOf = (party?: Customer): PartyExtras => ({
  aliases: party?.aliases ?? '',
  tags: party?.tags ?? [],
  contactPersons: personsOf(party),
  msmeType: party?.msmeType ?? null,
  udyamNumber: party?.udyamNumber ?? '',
  customFields: fieldTexts(party?.customFields),
})

export function isUdyamOk(typed: string): boolean {
  const number = typed.trim().toUpperCase()
  return number === '' || UDYAM_RE.test(number)
}

export const partyExtrasOk = (
  { udyamNumber, customFields }: PartyExtras,
  defs: readonly { id: string; fieldType: string }[],
): boolean => isUdyamOk(udyamNumber) && fieldValuesOk(customFields, defs)

import type { Kind } from '../../frame/kinds'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** Somebody whom bills know by a name alone, such as an agent, or who did the work. */
export interface Person {
  name: string
  phone: string | null
  /** What was earned until then stays due. */
  removedAt: string | null
  /** Names that he had before: what was earned under them stays his. */
  formerNames?: readonly string[]
}

/**
 * Such people, as a kind of records that nothing else has. Whoever is removed and added again is the same
 * person.
 *
 *     const { id } = addPerson(shop, 'agent', { name: 'Ramesh' })
 *     whoIs(shop, 'agent')(' ramesh', bill.invoiceDate) // id
 */
export const people = (shop: Shop, kind: Kind): Records<Person> =>
  shop.records<Person>(kind, 'Person')

const plain = (name: string): string => name.trim().toLowerCase()

export const namesEver = (shop: Shop, kind: Kind): string[] =>
  people(shop, kind)
    .list()
    .map(({ name }) => name)

export const peopleNow = (shop: Shop, kind: Kind): Saved<Person>[] =>
  people(shop, kind)
    .list({ where: { removedAt: null } })
    .toSorted((a, b) => a.name.localeCompare(b.name))

type Named = Pick<Person, 'name'> & { phone?: string | null | undefined }

const named = (shop: Shop, kind: Kind, name: string): Saved<Person> | undefined =>
  people(shop, kind)
    .list()
    .find((person) => plain(person.name) === plain(name))

export function addPerson(shop: Shop, kind: Kind, { name, phone }: Named): Saved<Person> {
  const before = named(shop, kind, name)
  const person = { name: name.trim(), phone: phone ?? before?.phone ?? null, removedAt: null }
  return before ? people(shop, kind).change(before.id, person) : people(shop, kind).add(person)
}

export function changePerson(
  shop: Shop,
  kind: Kind,
  id: string,
  { name, phone }: Named,
): Saved<Person> {
  if ((named(shop, kind, name)?.id ?? id) !== id) {
    refuse(409, 'NAME_TAKEN', 'There is somebody of this name already.')
  }
  const before = people(shop, kind).get(id)
  const formerNames =
    plain(before.name) === plain(name)
      ? before.formerNames
      : [...(before.formerNames ?? []), before.name]
  return people(shop, kind).change(id, {
    name: name.trim(),
    phone,
    ...(formerNames && { formerNames }),
  })
}

export function removePerson(shop: Shop, kind: Kind, id: string): void {
  const { removedAt } = people(shop, kind).get(id)
  if (!removedAt) people(shop, kind).change(id, { removedAt: shop.db.stamp() })
}

/** Tells whom a bill of some moment names; null for a name that was not on the list then. */
export function whoIs(shop: Shop, kind: Kind): (name: string, at: string) => string | null {
  const all = people(shop, kind).list()
  // Whoever has a name now comes before whoever had it once.
  const byName = new Map([
    ...all.flatMap((person) =>
      (person.formerNames ?? []).map((name) => [plain(name), person] as const),
    ),
    ...all.map((person) => [plain(person.name), person] as const),
  ])
  return (name, at) => {
    const person = byName.get(plain(name))
    const isGone = person?.removedAt && Date.parse(at) > Date.parse(person.removedAt)
    return person && !isGone ? person.id : null
  }
}

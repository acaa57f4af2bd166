/*
 * Looks up the names behind the ids of parties and produce, reading each id once for every reader
 * that namesFor makes. An unknown id gives nulls or an empty text instead of failing.
 */
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { type Contact, contacts } from '../parties/parties'

interface PartyNamed {
  name: string | null
  village: string | null
  phone: string | null
}

/** A list names the same few parties over and over. */
function readOnce<Value extends object | string>(read: (id: string) => Value) {
  // Lives as long as its reader, so a later change of name is not seen by it. Misses are
  // remembered too, as they are values and not undefined.
  const known = new Map<string, Value>()
  return (id: string): Value => {
    const value = known.get(id) ?? read(id)
    known.set(id, value)
    return value
  }
}

/** The parties and the produce that the records of the desk name. */
export const namesFor = (shop: Shop) => ({
  party: readOnce((id) => partyNamed(shop, id)),
  produce: readOnce((id) => products(shop).find(id)?.name ?? ''),
})

export type Names = ReturnType<typeof namesFor>

export function villageOf({ billingAddress }: Pick<Contact, 'billingAddress'>): string | null {
  // The address field is unchecked, so anything but a non-empty string counts as no village.
  const village: unknown = billingAddress?.['city']
  return typeof village === 'string' && village ? village : null
}

function partyNamed(shop: Shop, id: string): PartyNamed {
  const party = contacts(shop).find(id)
  return {
    name: party?.displayName ?? null,
    village: party && villageOf(party),
    phone: party?.phone ?? null,
  }
}

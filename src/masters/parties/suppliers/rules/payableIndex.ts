import type { SupplierPayable } from '#/documents/purchases/suppliers/client'
import type { PartyRow } from '#/masters/parties/PartyRow'

/** What the shop owes one supplier. */
export interface Owed {
  payablePaise: number
  /** What they owe the shop, beyond that. */
  owesPaise: number
  overduePaise: number
  billCount: number
  /** With "link" the server has a statement of theirs. */
  matchedBy: 'link' | 'name' | 'none'
  creditDays: number | null
  /** The part on bills that only carry the supplier's name. */
  typed: Typed
}

type Typed = Pick<Owed, 'payablePaise' | 'owesPaise' | 'overduePaise' | 'billCount'>

type Contact = Pick<PartyRow, 'serverId' | 'name' | 'paymentTermsDays'>

export const nameKey = (name: string): string => name.trim().toLowerCase()

type Sums = Typed & Pick<SupplierPayable, 'paymentTermsDays'>
type Row = Omit<SupplierPayable, 'contactId' | 'vendorName'>

/** One name may stand there twice, once with a capital and once without. */
const added = (a: Sums | undefined, b: Row): Sums => ({
  payablePaise: (a?.payablePaise ?? 0) + b.payablePaise,
  owesPaise: (a?.owesPaise ?? 0) + (b.owesPaise ?? 0),
  overduePaise: (a?.overduePaise ?? 0) + b.overduePaise,
  billCount: (a?.billCount ?? 0) + b.billCount,
  paymentTermsDays: b.paymentTermsDays ?? a?.paymentTermsDays ?? null,
})

const NOTHING: Typed = { payablePaise: 0, owesPaise: 0, overduePaise: 0, billCount: 0 }

/**
 * Finds what a supplier is owed: on bills linked to them, and on those that carry their very name. Whoever has
 * both kinds is owed both.
 */
export function payableIndex(items: readonly SupplierPayable[]): (contact: Contact) => Owed {
  const byId = new Map<string, Sums>()
  const byName = new Map<string, Sums>()
  for (const item of items) {
    const { contactId } = item
    const name = nameKey(item.vendorName ?? '')
    if (contactId) byId.set(contactId, added(byId.get(contactId), item))
    else if (name) byName.set(name, added(byName.get(name), item))
  }
  return ({ serverId, name, paymentTermsDays }) => {
    const linked = serverId ? byId.get(serverId) : undefined
    const named = byName.get(nameKey(name))
    const typed = named ?? NOTHING
    return {
      ...added(linked, typed),
      matchedBy: linked ? 'link' : named ? 'name' : 'none',
      creditDays: linked?.paymentTermsDays ?? named?.paymentTermsDays ?? paymentTermsDays,
      typed,
    }
  }
}

/** What is owed on bills whose typed name is no supplier's. */
export function unmatchedPaise(
  items: readonly SupplierPayable[],
  suppliers: readonly { name: string }[],
): number {
  const known = new Set(suppliers.map(({ name }) => nameKey(name)))
  return items
    .filter(({ contactId, vendorName }) => !contactId && !known.has(nameKey(vendorName ?? '')))
    .reduce((sum, { payablePaise }) => sum + payablePaise, 0)
}

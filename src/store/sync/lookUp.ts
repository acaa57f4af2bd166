import { eq, oneOf, or } from '../clauses'
import { customers, products } from '../database'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'

/** Rows name a party or item by its own id or, where they came from the server, by the server's. */
export async function partyNamed(id: string): Promise<Customer | null> {
  const found = await customers.query(or(eq('id', id), eq('server_id', id))).fetchSaved()
  return found.find((party) => party.id === id) ?? found[0] ?? null
}

export async function itemsNamed(ids: readonly string[]): Promise<(id: string) => Product | null> {
  if (ids.length === 0) return () => null
  const found = await products.query(or(oneOf('id', ids), oneOf('server_id', ids))).fetchSaved()
  const byId = new Map<string, Product>()
  for (const item of found) if (item.serverId) byId.set(item.serverId, item)
  for (const item of found) byId.set(item.id, item)
  return (id) => byId.get(id) ?? null
}

import { eq, oneOf, or } from '#/store/clauses'
import { customers, products } from '#/store/database'
import type { Known } from './rules/effects'

const MOST_IDS = 100

interface Service {
  id: string
  name: string
  unit: string | null
  sellingPricePaise: number | null
}

/** Their copy lies with what asks the server for it, which hands it over. */
let servicesHere: () => Promise<readonly Service[] | null> = async () => null

export const setKnownServices = (next: typeof servicesHere): void => {
  servicesHere = next
}

/** The texts under names such as "contactId", of the lines too. */
function idsIn(value: unknown, name = ''): string[] {
  if (typeof value === 'string') return /Ids?$/.test(name) && value !== '' ? [value] : []
  if (Array.isArray(value)) return value.flatMap((each) => idsIn(each, name))
  if (typeof value !== 'object' || value === null) return []
  return Object.entries(value).flatMap(([field, each]) => idsIn(each, field))
}

/** The parties, items and services that a body names by their ids alone: a list cannot show those. */
export async function knownIn(body: unknown): Promise<Readonly<Record<string, Known>>> {
  const ids = [...new Set(idsIn(body))].slice(0, MOST_IDS)
  if (ids.length === 0) return {}
  const named = or(oneOf('id', ids), oneOf('server_id', ids))
  const [parties, items, services] = await Promise.all([
    customers.query(eq('deleted_at', null), named).fetch(),
    products.query(eq('deleted_at', null), named).fetch(),
    servicesHere(),
  ])
  const found = [
    ...parties.map(({ id, serverId, name, phone }) => ({ id, serverId, known: { name, phone } })),
    ...items.map(({ id, serverId, name, unit }) => ({ id, serverId, known: { name, unit } })),
    ...(services ?? []).map(({ id, name, unit, sellingPricePaise: ratePaise }) => ({
      id,
      serverId: null,
      known: { name, ratePaise, ...(unit && { unit }) },
    })),
  ]
  return Object.fromEntries(
    found.flatMap(({ id, serverId, known }) =>
      [id, serverId].flatMap((each) => (each && ids.includes(each) ? [[each, known]] : [])),
    ),
  )
}

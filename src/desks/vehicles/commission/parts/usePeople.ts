import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { useTradeView } from '#/trade/useTradeView'

const live = () => customers.query(eq('deleted_at', null), sortBy('name'))

export interface Person {
  id: string
  name: string
}

/** Who brings customers to the shop, and may earn on it: masons at some, mechanics at the others. */
export function usePeople(): { isMason: boolean; people: readonly Person[] | undefined } {
  const { profile } = useTradeView()
  const isMason = profile.header.includes('masonContactId')
  const wanted = isMason ? 'mason' : 'mechanic'
  const found = useQuery(live, [], ['name', 'type', 'tags', 'server_id'])
  const people = found?.flatMap(({ serverId, name, type, tags }) =>
    serverId && type !== 'VENDOR' && tags.some((tag) => tag.trim().toLowerCase() === wanted)
      ? { id: serverId, name }
      : [],
  )
  return { isMason, people }
}

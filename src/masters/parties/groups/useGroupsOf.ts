import { useLoad } from '#/ui/page/useLoad'
import { groupsOfContact } from './client'

/** The names of a customer's groups; none while nobody can tell. */
export function useGroupsOf(serverId: string | null, online: boolean): readonly string[] {
  const isAsked = serverId !== null && online
  const { data = [] } = useLoad(isAsked ? () => groupsOfContact(serverId) : null, [
    serverId,
    isAsked,
  ])
  return data.map(({ name }) => name)
}

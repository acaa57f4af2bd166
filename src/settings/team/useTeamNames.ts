/*
 * Supplies the id of the signed-in person and a name for each active member of the team. The id is
 * worked out from the session token. The names come from a kept copy, which the team request fills
 * and `isName` filters. Until they are there, the hook answers with null and an empty list.
 */
import { getToken } from '#/net/session'
import { keptCopy } from '#/store/keptCopy'
import { ownerOf } from '#/store/ownerOf'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { useLoad } from '#/ui/page/useLoad'
import { type TeamMember, teamMembers } from './client'

export interface TeamName {
  userId: string
  name: string
}

/**
 * Empty strings are passed over as well as missing values; with nothing left, the first 8
 * characters of the id stand in.
 */
const nameOf = ({ userId, user }: TeamMember): string =>
  user?.name || user?.email || user?.phone || userId.slice(0, 8)

const isName = (value: unknown): value is TeamName =>
  isValueObject(value) && typeof value['userId'] === 'string' && typeof value['name'] === 'string'

/** None for a member who may not see the team. */
const teamNames = keptCopy<readonly TeamName[]>({
  key: 'team_names_v1',
  ask: async () =>
    (await teamMembers())
      .filter(({ isActive }) => isActive)
      .map((member) => ({ userId: member.userId, name: nameOf(member) })),
  // Entries of the wrong shape are dropped one by one; a value that is no array gives null.
  clean: (value) => (Array.isArray(value) ? value.filter(isName) : null),
})

/**
 * One shared array, so the empty answer stays the same object from render to render.
 */
const NOBODY: readonly TeamName[] = []
const whoAmI = async () => ownerOf(await getToken()).userId

/** Who works in the shop, and which of them is signed in. */
export function useTeamNames(): { me: string | null; team: readonly TeamName[] } {
  const { data: me = null } = useLoad(whoAmI)
  return { me, team: teamNames.useCopy() ?? NOBODY }
}

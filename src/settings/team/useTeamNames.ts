import { useEffect, useState } from 'react'
import { getToken, signedInShop, store, TEAM_NAMES_KEY } from '../../net/session'
import { ownerOf } from '../../store/ownerOf'
import { useConnection } from '../../store/useConnection'
import { isValueObject } from '../../trade/rules/cleanTradeFields'
import { type TeamMember, teamMembers } from './client'

export interface TeamName {
  userId: string
  name: string
}

const nameOf = ({ userId, user }: TeamMember): string =>
  user?.name || user?.email || user?.phone || userId.slice(0, 8)

const isName = (value: unknown): value is TeamName =>
  isValueObject(value) && typeof value['userId'] === 'string' && typeof value['name'] === 'string'

async function keptNames(): Promise<TeamName[] | null> {
  try {
    const kept: unknown = JSON.parse((await store.get(TEAM_NAMES_KEY)) || 'null')
    return Array.isArray(kept) ? kept.filter(isName) : null
  } catch {
    return null
  }
}

/** Null for a member who may not see the team, and without a connection. */
async function freshNames(): Promise<TeamName[] | null> {
  try {
    const shop = await signedInShop()
    const names = (await teamMembers())
      .filter(({ isActive }) => isActive)
      .map((member) => ({ userId: member.userId, name: nameOf(member) }))
    if (shop !== (await signedInShop())) return null
    await store.set(TEAM_NAMES_KEY, JSON.stringify(names)).catch(() => undefined)
    return names
  } catch {
    return null
  }
}

/** Who works in the shop, and which of them is signed in. */
export function useTeamNames(): { me: string | null; team: readonly TeamName[] } {
  const { online } = useConnection()
  const [me, setMe] = useState<string | null>(null)
  const [team, setTeam] = useState<readonly TeamName[]>([])
  useEffect(() => {
    let isShown = true
    const read = async () => {
      const { userId } = ownerOf(await getToken())
      if (isShown) setMe(userId)
      const kept = await keptNames()
      if (isShown && kept) setTeam(kept)
      const fresh = online ? await freshNames() : null
      if (isShown && fresh) setTeam(fresh)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [online])
  return { me, team }
}

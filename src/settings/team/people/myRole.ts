import { getToken } from '#/net/session'
import { roleOf } from '#/store/roleOf'
import { useBusiness } from '#/settings/business/useBusiness'
import { useLoad } from '#/ui/page/useLoad'

const readRole = async () => roleOf(await getToken())

/** The signed-in person's part in the shop, as the last sync found it; null until it is known. */
export function useMyRole(): string | null {
  const { data = null } = useLoad(readRole)
  return useBusiness()?.role ?? data
}

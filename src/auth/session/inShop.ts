import { api } from '#/net/client'
import { switchBusiness } from './myBusinesses'
import { isTwoStep, type SessionTokens, type TwoStepChallenge } from './replies'

/** Speaks for somebody who has just signed in, whose tokens are not stored yet. */
export const bearer = (token: string) => ({ Authorization: `Bearer ${token}` })

/** The session that nobody will use; on a dead line it ends on the server by itself. */
export const endUnused = ({ accessToken, refreshToken }: SessionTokens): Promise<unknown> =>
  api.ask('/auth/logout', { refreshToken }, { headers: bearer(accessToken) }).catch(() => undefined)

/** Takes a sign-in to another shop of the person. */
export async function inShop(
  from: SessionTokens,
  businessId: string,
): Promise<SessionTokens | TwoStepChallenge> {
  const reply = await switchBusiness(businessId, bearer(from.accessToken))
  if (isTwoStep(reply)) return { ...reply, from }
  void endUnused(from)
  return reply
}

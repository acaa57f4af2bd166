import { api } from '#/net/client'
import type { BusinessNames } from './invitations'
import type { SessionTokens, TwoStepChallenge } from './replies'

export interface MyBusiness extends BusinessNames {
  id: string
  role?: string | null
  canDeleteBusiness?: boolean | null
}

/**
 * The businesses that the person belongs to, the one used last on top; each area reads its own fields.
 * `headers` speak for somebody whose session is not stored yet.
 */
export const myBusinesses = (headers: Record<string, string> = {}): Promise<MyBusiness[]> =>
  api.get('/businesses/me', { headers })

/** Leads into another business of the same person, which may ask for the second step first. */
export const switchBusiness = (
  businessId: string,
  headers: Record<string, string> = {},
): Promise<SessionTokens | TwoStepChallenge> =>
  api.ask('/businesses/switch', { businessId }, { headers })

import { api } from '../net/client'
import type { Keyed } from '../net/requestHeaders'
import type { FarmerBody } from './rules/farmer'

/** Makes the farmer on the server; the phone gets him with its next sync. */
export const createFarmer = (
  farmer: FarmerBody,
  keyed: Keyed,
): Promise<{ id: string; displayName: string }> => api.post('/contacts', farmer, keyed)

/** Travels alone: no record of the party ever holds the whole number. */
export const savePayoutAccount = (
  partyId: string,
  /** Null takes the saved one away. */
  accountNumber: string | null,
): Promise<{ payoutAccountLast4: string | null }> =>
  api.put(`/contacts/${partyId}/payout-account`, { accountNumber })

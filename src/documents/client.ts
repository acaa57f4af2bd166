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

/** Goods of one deal on a paper of another. */
export interface PaperOfGoods {
  number: string
  goods: readonly { name: string; quantity: string; unit: string | null }[]
}

/** What is told before something is billed. */
export interface AlreadyBilled {
  /** Bills that have such goods since it was agreed, the newest first. */
  billed: readonly PaperOfGoods[]
  /** Challans on which such goods are out, without a bill. */
  sent: readonly PaperOfGoods[]
  /** Of a draft bill: what there is less of than it takes. */
  short?: readonly { name: string; onHandQuantity: string }[]
  /** What left on its challan and isn't on it. */
  back?: PaperOfGoods['goods']
}

export type BilledFrom = 'estimates' | 'sales-orders' | 'delivery-challans' | 'invoices'

export const getAlreadyBilled = (from: BilledFrom, id: string): Promise<AlreadyBilled> =>
  api.get(`/${from}/${id}/billed-already`)

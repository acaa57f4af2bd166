import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** How a supplier is paid. The account's number stands apart: here are its last digits alone. */
export interface PayoutFields {
  payoutUpiId?: string | null
  payoutBankName?: string | null
  payoutAccountName?: string | null
  payoutIfsc?: string | null
}

export interface SupplierRecord extends PayoutFields {
  payoutAccountLast4?: string | null
  legalName?: string | null
  notes?: string | null
  email?: string | null
  pan?: string | null
  billingAddress?: object | null
  paymentTermsDays?: number | null
  contactPersons?:
    | readonly { name?: string | null; phone?: string | null; role?: string | null }[]
    | null
}

export const getSupplier = (id: string): Promise<SupplierRecord> => api.get(`/contacts/${id}`)

export const savePayoutFields = (
  id: string,
  fields: PayoutFields,
  keyed: Keyed,
): Promise<unknown> => api.patch(`/contacts/${id}`, fields, keyed)

/** For the owner alone; the shop's log tells of each look. */
export const revealPayoutAccount = (id: string): Promise<{ accountNumber: string }> =>
  api.get(`/contacts/${id}/payout-account`)

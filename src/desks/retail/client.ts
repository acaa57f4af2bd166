import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Coupon, LoyaltySettings, Scheme } from './rules/offers'

export const listSchemes = (): Promise<{ items: Scheme[] }> => api.get('/offers/schemes')
export const listCoupons = (): Promise<{ items: Coupon[] }> => api.get('/offers/coupons')
export const getLoyaltySettings = (): Promise<LoyaltySettings> => api.get('/loyalty/settings')

/** Asks whether a coupon can be used on a bill of this size, and what it takes off. */
export function checkCoupon(
  code: string,
  basePaise: number,
  contactId: string | null,
): Promise<{ valid: boolean; reason?: string | null; discountPaise: number }> {
  const customer = contactId ? `&contactId=${encodeURIComponent(contactId)}` : ''
  return api.get(
    `/offers/coupons/check?code=${encodeURIComponent(code)}&basePaise=${basePaise}${customer}`,
  )
}

/** What a customer has earned, and what it is worth. */
export interface CustomerPoints {
  rules: LoyaltySettings
  balance: number
  balanceValuePaise: number
  /** Added once the customer's bills are paid. */
  pending: number
  earned: number
  redeemed: number
  /** Not used in time. */
  ended: number
  rows: readonly {
    invoiceId: string
    invoiceNumber: string | null
    date: string
    kind: 'EARNED' | 'PENDING' | 'REDEEMED'
    points: number
  }[]
}

export const getCustomerPoints = (contactId: string): Promise<CustomerPoints> =>
  api.get(`/loyalty/customers/${contactId}`)

export interface DoctorOnList {
  /** Of the shop's own list; who is known from bills alone has none. */
  id?: string | null
  name: string
  regNo: string | null
  clinic?: string | null
  phone?: string | null
  commissionBps?: number | null
  /** "master" for the shop's own list, "bills" for who only wrote prescriptions. */
  source: string
  /** How many bills carry the name. */
  bills?: number
}

export const getDoctors = (): Promise<{ items: DoctorOnList[] }> => api.get('/pharmacy/doctors')

/** A medicine with the same salt. */
export interface Substitute {
  id: string
  name: string
  quantityOnHand: string
  sellingPricePaise: number | null
}

export interface Substitutes {
  salt: string | null
  items: Substitute[]
}

export const getSubstitutes = (productId: string): Promise<Substitutes> =>
  api.get(`/pharmacy/substitutes/${productId}`)

/** A prescription is sent only once the customer has agreed to it. */
export const putPrescription = (
  serverInvoiceId: string,
  imageDataUrl: string,
  keyed?: Keyed,
): Promise<unknown> =>
  api.put(`/pharmacy/prescriptions/${serverInvoiceId}`, { imageDataUrl, consent: true }, keyed)

/** A private page on which a customer sees what they owe. */
export const makeBalanceLink = (contactId: string, keyed: Keyed): Promise<{ url: string }> =>
  api.post(`/contacts/${contactId}/balance-link`, {}, keyed)

export const revokeBalanceLinks = (contactId: string, keyed: Keyed): Promise<{ revoked: number }> =>
  api.del(`/contacts/${contactId}/balance-link`, keyed)

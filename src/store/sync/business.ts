import type { SellerRecord } from '../../billing/sellerProfile'
import { api } from '../../net/client'
import { setHomeCountry } from '../../net/country'
import { getToken } from '../../net/session'
import { ownerOf } from '../ownerOf'

/** The signed-in business as the server describes it. */
export interface Business extends SellerRecord {
  id: string
  /** The part in it of whoever is signed in. */
  role?: string | null
  /** The day on which the turnover went over the limit of the composition scheme. */
  compositionLapsedOn?: string | null
  countryCode?: string | null
  tradeFieldsVersion?: number | null
}

let business: Business | null = null
let stateCode: string | null = null
let reading: Promise<void> | null = null
/** Counts the businesses that were signed in: an answer for an earlier one is dropped. */
let turn = 0

/** The business that is signed in, out of those that the person belongs to. */
export function signedInBusiness<Shop extends { id: string }>(
  shops: readonly Shop[] | null | undefined,
  businessId: string | null,
): Shop | null {
  if (!shops) return null
  if (businessId) return shops.find(({ id }) => id === businessId) ?? null
  return shops.length === 1 ? (shops[0] ?? null) : null
}

async function readBusiness(): Promise<void> {
  const asked = turn
  try {
    const answer = await api.get<Business[]>('/businesses/me').catch(() => null)
    const shops = Array.isArray(answer) ? answer : null
    const picked = signedInBusiness(shops, ownerOf(await getToken()).businessId)
    if (asked !== turn) return
    business = picked
    stateCode = picked?.stateCode ?? stateCode
    setHomeCountry(picked?.countryCode)
  } finally {
    if (asked === turn) reading = null
  }
}

/** Read once, then held until `forgetBusiness`; null while the server cannot tell. */
export async function getBusiness(): Promise<Business | null> {
  if (!business) await (reading ??= readBusiness())
  return business
}

/** Without it no bill is sent. */
export const businessStateCode = (): string | null => stateCode

export const heldBusiness = (): Business | null => business

/** For signing in and out, and after the business was changed. */
export function forgetBusiness(): void {
  turn++
  business = null
  stateCode = null
  reading = null
}

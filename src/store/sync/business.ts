import type { SellerRecord } from '#/billing/sellerProfile'
import { api } from '#/net/client'
import { setHomeCountry } from '#/net/country'
import { getToken } from '#/net/session'
import { ownerOf } from '../ownerOf'
import type { FilesBy } from '#/tax/returns/rules/filesQuarterly'
import { hearOfLook } from './hearOfLook'
import { keepMyShops } from './myShops'

/** The signed-in business as the server describes it. */
export interface Business extends SellerRecord, FilesBy {
  id: string
  /** When it came here: what was paid before stands in its old books. */
  createdAt?: string
  /** The part in it of whoever is signed in. */
  role?: string | null
  /** The day on which the turnover went over the limit of the composition scheme. */
  compositionLapsedOn?: string | null
  /** How else it was registered lately: it may have returns of that time to file. */
  registeredBefore?: readonly string[]
  countryCode?: string | null
  tradeFieldsVersion?: number | null
  /** When somebody last changed how the shop's documents look, or where they are to be paid. */
  lookChangedAt?: string | null
}

let business: Business | null = null
let stateCode: string | null = null
let reading: Promise<void> | null = null
/** Counts the businesses that were signed in: an answer for an earlier one is dropped. */
let turn = 0
const listeners = new Set<() => void>()

/** Told when the server says something new of the business. */
export function onBusinessChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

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
    // What could not be read says nothing against the copy that is held.
    if (asked !== turn || !picked) return
    const isNew = JSON.stringify(picked) !== JSON.stringify(business)
    business = picked
    stateCode = picked.stateCode ?? stateCode
    setHomeCountry(picked.countryCode)
    if (isNew) for (const listener of listeners) listener()
    if (isNew && shops) await keepMyShops(shops)
    await hearOfLook(JSON.stringify([picked.id, picked.lookChangedAt]))
  } finally {
    if (asked === turn) reading = null
  }
}

/** Reads the business anew: the owner may have changed it on another device. */
export const refreshBusiness = (): Promise<void> => (reading ??= readBusiness())

/** After a change made here: an answer from before it is dropped, and what was known stays until the next. */
export function rereadBusiness(): Promise<void> {
  turn++
  reading = null
  return refreshBusiness()
}

/** The held business, read if there is none; null while the server cannot tell. */
export async function getBusiness(): Promise<Business | null> {
  if (!business) await refreshBusiness()
  return business
}

/** Without it no bill is sent. */
export const businessStateCode = (): string | null => stateCode

export const heldBusiness = (): Business | null => business

interface Traded {
  trade_fields: string | null
  price_list_id?: string | null
}

/**
 * Whether a party or item has to wait for the business: only that tells whether the server knows the
 * fields of trades, and one sent without them would lose them with the next pull.
 */
export const waitsForBusiness = (raw: Traded, patch: boolean): boolean =>
  !business && (patch || Boolean(raw.trade_fields || raw.price_list_id))

/** For signing in and out. */
export function forgetBusiness(): void {
  turn++
  business = null
  stateCode = null
  reading = null
}

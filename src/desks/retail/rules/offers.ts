import type { Coupon as CouponTerms } from '#/billing/coupons'
import type { Scheme as SchemeTerms } from '#/billing/schemes'

interface Offer {
  isActive: boolean
  validFrom?: string | null
  validTo?: string | null
}

export interface Scheme extends SchemeTerms, Offer {
  id: string
  name: string
  /** The server's id of the item; a parent's stands for all its sizes and colours. */
  productId: string
  /** What this phone calls that item: its sizes name it so. */
  idHere?: string | undefined
}

export interface Coupon extends CouponTerms, Offer {
  code: string
  minBillPaise?: number | null
  /** The only customer who may use it, by the server's id. */
  contactId?: string | null
}

export interface LoyaltySettings {
  /** Paid bills earn points. */
  enabled: boolean
  /** So many points for every so many paise of a bill. */
  earnPoints: number
  earnPerPaise: number
  /** What one point takes off a bill. */
  redeemValuePaise: number
  minRedeemPoints: number
  /** Null when points never end. */
  expiryDays: number | null
  /** What one point was worth on bills before a moment, the oldest first. */
  earlier?: readonly { until: string; redeemValuePaise: number }[]
}

/** What one point takes off a bill of some moment: one that is changed later keeps its points as they were. */
export const pointPaiseAt = (
  { redeemValuePaise, earlier = [] }: Pick<LoyaltySettings, 'redeemValuePaise' | 'earlier'>,
  billTime: number,
): number =>
  earlier.find(({ until }) => billTime < Date.parse(until))?.redeemValuePaise ?? redeemValuePaise

/** The shop's offers as this phone last read them. */
export interface OffersCache {
  schemes: readonly Scheme[]
  coupons: readonly Coupon[]
  loyalty: LoyaltySettings | null
  savedAt: string
}

const isOn = ({ isActive, validFrom, validTo }: Offer, now: number): boolean =>
  isActive && !(validFrom && Date.parse(validFrom) > now) && !(validTo && Date.parse(validTo) < now)

export function schemeFor(
  schemes: readonly Scheme[] | null | undefined,
  productId: string | null | undefined,
  parentProductId?: string | null,
  now: number = Date.now(),
): Scheme | null {
  const ids = [productId, parentProductId].filter(Boolean)
  const isOf = ({ productId: on, idHere }: Scheme) =>
    ids.includes(on) || (idHere !== undefined && idHere === parentProductId)
  return schemes?.find((scheme) => isOf(scheme) && isOn(scheme, now)) ?? null
}

export function cachedCoupon(
  offers: OffersCache | null | undefined,
  code: string,
  contactId: string | null | undefined,
  now: number = Date.now(),
): Coupon | null {
  const typed = code.trim().toUpperCase()
  if (!typed) return null
  const found = offers?.coupons.find(
    (coupon) =>
      coupon.code === typed &&
      isOn(coupon, now) &&
      (!coupon.contactId || coupon.contactId === contactId),
  )
  return found ?? null
}

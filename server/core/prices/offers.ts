import { couponAmountPaise } from '#/billing/coupons'
import { formatPaise } from '#/billing/units'
import type { Coupon, Scheme } from '#/desks/retail/rules/offers'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { BillInput } from '../bills/input'
import { BEHIND_MS, pointPaiseOn, pointsOf } from './loyalty'

export type ShopCoupon = Coupon & { usageLimit?: number | null }
/** One that was deleted keeps its name, for the reports on what was sold under it. */
export type ShopScheme = Omit<Scheme, 'id'> & { deletedAt?: string | null }

export const coupons = (shop: Shop): Records<ShopCoupon> =>
  shop.records<ShopCoupon>('coupon', 'Coupon')
export const schemes = (shop: Shop): Records<ShopScheme> =>
  shop.records<ShopScheme>('scheme', 'Scheme')

export const schemesNow = (shop: Shop): Saved<ShopScheme>[] =>
  schemes(shop).list({ where: { deletedAt: null }, newestFirst: true })

export function deleteScheme(shop: Shop, id: string): void {
  if (schemes(shop).find(id)) {
    schemes(shop).change(id, { isActive: false, deletedAt: shop.db.stamp() })
  }
}

const COUPON_CODE = `upper(trim(json_extract(data, '$.couponCode')))`

/** Few bills have a coupon, and each new bill asks how often each coupon was used. */
export const COUPON_INDEX = `
  CREATE INDEX IF NOT EXISTS bills_with_coupon ON records (business_id, ${COUPON_CODE})
    WHERE kind = 'invoice' AND ${COUPON_CODE} IS NOT NULL;
`

/**
 * On how many bills that the customers have, of a backup too. One that was taken back, or whose goods all were, used
 * none. Older bills keep the code as it was typed.
 */
export const timesUsed = (shop: Shop, couponCode: string): number =>
  shop.row<{ bills: number }>(
    `SELECT count(*) AS bills FROM records
     WHERE business_id = :business AND kind = 'invoice'
       AND ${COUPON_CODE} = :couponCode
       AND json_extract(data, '$.status') IN ('ISSUED', 'OLD')
       AND (json_extract(data, '$.totalPaise') = 0
         OR coalesce(json_extract(data, '$.creditedPaise'), 0) < json_extract(data, '$.totalPaise'))`,
    { couponCode },
  )?.bills ?? 0

interface CouponUse {
  code: string
  basePaise: number
  contactId?: string | null | undefined
}

export interface CouponAnswer {
  valid: boolean
  reason: string | null
  discountPaise: number
}

/** As the coupon itself is named, however it was typed. */
export const couponName = (code: string): string => code.trim().toUpperCase()
const couponNamed = (shop: Shop, code: string) => coupons(shop).first({ code: couponName(code) })

interface EarlierCoupon extends ShopCoupon {
  deletedAt: string
  /** The coupon is still there, with other terms. */
  isChanged?: true
}

/** Coupons that were deleted or changed, for the bills of phones that could not hear of it, and for older ones. */
const deletedCoupons = (shop: Shop) => shop.records<EarlierCoupon>('deletedCoupon')

/** What a bill was given under the old terms stays on it, also when it is corrected later. */
export function changeCoupon(shop: Shop, id: string, coupon: ShopCoupon): Saved<ShopCoupon> {
  const before = coupons(shop).get(id)
  deletedCoupons(shop).add({ ...before, deletedAt: shop.db.stamp(), isChanged: true })
  return coupons(shop).replace(id, coupon)
}

export function deleteCoupon(shop: Shop, id: string): void {
  const coupon = coupons(shop).find(id)
  if (!coupon) return
  deletedCoupons(shop).add({ ...coupon, deletedAt: shop.db.stamp() })
  coupons(shop).remove(id)
}

/** The coupon that had this code when the bill was made, or else the last that ever had it. */
function couponOfBill(shop: Shop, code: string, billTime: number): ShopCoupon | null {
  const deleted = deletedCoupons(shop).list({ where: { code: couponName(code) } })
  // The customer of a bill that was written as they changed was told the new terms.
  const endOf = ({ deletedAt, isChanged }: EarlierCoupon): number =>
    Date.parse(deletedAt) - (isChanged ? BEHIND_MS : 0)
  const stoodThen = deleted.find((coupon) => endOf(coupon) > billTime)
  return stoodThen ?? couponNamed(shop, code) ?? deleted.at(-1) ?? null
}

const NO_COUPON = 'There is no such coupon.'

/** Why a bill of this customer, size and time cannot have the coupon. */
function couponProblem(
  coupon: ShopCoupon | null,
  { basePaise, contactId, billTime }: CouponUse & { billTime: number },
  now: number,
): string | null {
  if (!coupon?.isActive) return NO_COUPON
  const { validFrom, validTo, minBillPaise } = coupon
  if (validFrom && Date.parse(validFrom) > now) return 'This coupon cannot be used yet.'
  if (validTo && Date.parse(validTo) < Math.min(now, billTime)) return 'This coupon has ended.'
  if (coupon.contactId && coupon.contactId !== contactId) {
    return 'This coupon is for another customer.'
  }
  return basePaise < (minBillPaise ?? 0)
    ? `This coupon needs a bill of at least ${formatPaise(minBillPaise ?? 0)}.`
    : null
}

export const usedUp = (shop: Shop, coupon: ShopCoupon | null): string | null =>
  coupon?.usageLimit && timesUsed(shop, coupon.code) >= coupon.usageLimit
    ? 'This coupon has been used already.'
    : null

/** Whether a customer can use a coupon on a bill of this size now, and what it takes off. */
export function checkCoupon(shop: Shop, use: CouponUse): CouponAnswer {
  const coupon = couponNamed(shop, use.code)
  const now = shop.db.now()
  const reason = couponProblem(coupon, { ...use, billTime: now }, now) ?? usedUp(shop, coupon)
  return coupon && reason === null
    ? { valid: true, reason, discountPaise: couponAmountPaise(use.basePaise, coupon) }
    : { valid: false, reason, discountPaise: 0 }
}

interface Offered {
  paise: number
  /** As many of the typed ones as the bill needs: whoever has more of them keeps the others. */
  points: number | null
}

/**
 * What coupon and points take off a bill, by the rules of its time: one that comes late, or is changed
 * later, keeps them. What is on paper stays as it was printed: its phone may not have heard of new terms.
 */
export function offersOn(shop: Shop, input: BillInput, basePaise: number): Offered {
  const { couponCode: code, contactId, loyaltyPointsRedeem: typed, offersPaise: printed } = input
  const billTime = Date.parse(input.invoiceDate)
  const pointPaise = typed ? pointPaiseOn(shop, billTime) : 0
  const pointsFor = (paise: number): number | null =>
    typed ? Math.min(typed, Math.ceil(Math.max(0, paise) / pointPaise)) : null
  if (printed != null) {
    const paise = Math.min(printed, Math.max(0, basePaise))
    // All that the points do not explain, the coupon took off.
    const couponPaise = code ? Math.max(0, printed - (typed ?? 0) * pointPaise) : 0
    return { paise, points: pointsFor(paise - couponPaise) }
  }
  const couponPaise = code ? couponOn(shop, { code, basePaise, contactId, billTime }) : 0
  const points = pointsFor(basePaise - couponPaise)
  return { paise: couponPaise + (points ?? 0) * pointPaise, points }
}

function couponOn(shop: Shop, use: CouponUse & { billTime: number }): number {
  const coupon = couponOfBill(shop, use.code, use.billTime)
  const problem = couponProblem(coupon, use, shop.db.now())
  return coupon && !problem
    ? couponAmountPaise(use.basePaise, coupon)
    : refuse(422, 'COUPON', problem ?? '')
}

function couponGone(shop: Shop, code: string, billTime: number): string | null {
  const coupon = couponNamed(shop, code)
  if (coupon) return usedUp(shop, coupon)
  const last = deletedCoupons(shop)
    .list({ where: { code: couponName(code) } })
    .at(-1)
  return last && Date.parse(last.deletedAt) > billTime ? null : NO_COUPON
}

/**
 * Refuses a coupon that is deleted or used up, and points that the customer no longer has. Not for bills
 * that were printed without a connection: the phone could not know, and the goods are gone.
 */
export function checkOffersLeft(shop: Shop, input: BillInput): void {
  const { couponCode: code, contactId, loyaltyPointsRedeem: points } = input
  const problem = code ? couponGone(shop, code, Date.parse(input.invoiceDate)) : null
  if (problem) refuse(422, 'COUPON', problem)
  if (!points) return
  const { balance, rules } = pointsOf(shop, contactId)
  if (points > balance) {
    refuse(422, 'POINTS', `This customer has ${balance} points.`, { balance })
  }
  if (points < rules.minRedeemPoints) {
    refuse(422, 'POINTS', `Use at least ${rules.minRedeemPoints} points at a time.`)
  }
}

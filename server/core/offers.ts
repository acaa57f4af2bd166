import { couponAmountPaise } from '../../src/billing/coupons'
import { formatPaise } from '../../src/billing/units'
import type { Coupon, LoyaltySettings, Scheme } from '../../src/desks/retail/rules/offers'
import type { Records } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import type { Bill } from './bills/bills'
import type { BillInput } from './bills/input'

export type ShopCoupon = Coupon & { usageLimit?: number | null }
export type ShopScheme = Omit<Scheme, 'id'>

export const coupons = (shop: Shop): Records<ShopCoupon> =>
  shop.records<ShopCoupon>('coupon', 'Coupon')
export const schemes = (shop: Shop): Records<ShopScheme> =>
  shop.records<ShopScheme>('scheme', 'Scheme')

const NO_POINTS: LoyaltySettings = {
  enabled: false,
  earnPoints: 1,
  earnPerPaise: 100_00,
  redeemValuePaise: 1_00,
  minRedeemPoints: 0,
  expiryDays: null,
}

/** Bills from before points were switched on never earn any. */
type Loyalty = LoyaltySettings & { earnsFrom?: string }

const loyalty = (shop: Shop) => shop.records<Loyalty>('loyaltySettings')

export const loyaltyOf = (shop: Shop): Loyalty => ({
  ...NO_POINTS,
  ...loyalty(shop).find(shop.id),
})

export function saveLoyalty(shop: Shop, settings: LoyaltySettings): Loyalty {
  const isNew = settings.enabled && !loyaltyOf(shop).enabled
  const changes = isNew ? { ...settings, earnsFrom: shop.db.stamp() } : settings
  return loyalty(shop).put(shop.id, changes, NO_POINTS)
}

/** The bills that count: the customer has them, and they were not taken back. */
const issuedBills = (shop: Shop, where: Partial<Pick<Bill, 'couponCode' | 'contactId'>>) =>
  shop.records<Bill>('invoice').list({ where: { status: 'ISSUED', ...where } })

export const timesUsed = (shop: Shop, code: string): number =>
  issuedBills(shop, { couponCode: code }).length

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

const couponNamed = (shop: Shop, code: string) =>
  coupons(shop).first({ code: code.trim().toUpperCase() })

/** Why a bill of this customer, size and time cannot have the coupon. */
function couponProblem(
  coupon: ShopCoupon | null,
  { basePaise, contactId, billTime }: CouponUse & { billTime: number },
  now: number,
): string | null {
  if (!coupon?.isActive) return 'There is no such coupon.'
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

const usedUp = (shop: Shop, coupon: ShopCoupon | null): string | null =>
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

interface PointsRow {
  invoiceId: string
  invoiceNumber: string | null
  date: string
  kind: 'EARNED' | 'PENDING' | 'REDEEMED'
  points: number
}

/** What a customer's bills have earned and used up. A bill earns once it is paid. */
export function pointsOf(shop: Shop, contactId: string) {
  const rules = loyaltyOf(shop)
  const { enabled, earnPoints, earnPerPaise, redeemValuePaise, earnsFrom = '' } = rules
  const rows = issuedBills(shop, { contactId }).flatMap((bill): PointsRow[] => {
    const of = { invoiceId: bill.id, invoiceNumber: bill.invoiceNumber, date: bill.invoiceDate }
    const earns = enabled && bill.createdAt >= earnsFrom
    const points = earns ? Math.floor(bill.totalPaise / earnPerPaise) * earnPoints : 0
    const used = bill.loyaltyPointsRedeemed ?? 0
    return [
      ...(points > 0
        ? [{ ...of, kind: bill.balanceDuePaise > 0 ? 'PENDING' : 'EARNED', points } as const]
        : []),
      ...(used > 0 ? [{ ...of, kind: 'REDEEMED', points: used } as const] : []),
    ]
  })
  const sumOf = (wanted: PointsRow['kind']) =>
    rows.reduce((sum, { kind, points }) => sum + (kind === wanted ? points : 0), 0)
  const [earned, redeemed] = [sumOf('EARNED'), sumOf('REDEEMED')]
  const balance = Math.max(0, earned - redeemed)
  return {
    rules,
    balance,
    balanceValuePaise: balance * redeemValuePaise,
    pending: sumOf('PENDING'),
    earned,
    redeemed,
    rows,
  }
}

/**
 * What coupon and points take off a bill, by the rules of its time: one that comes late, or is changed
 * later, keeps them.
 */
export function offersPaise(shop: Shop, input: BillInput, basePaise: number): number {
  const { couponCode: code, contactId, loyaltyPointsRedeem } = input
  const points = (loyaltyPointsRedeem ?? 0) * loyaltyOf(shop).redeemValuePaise
  if (!code) return points
  const coupon = couponNamed(shop, code)
  const use = { code, basePaise, contactId, billTime: Date.parse(input.invoiceDate) }
  const problem = couponProblem(coupon, use, shop.db.now())
  if (!coupon || problem) return refuse(422, 'COUPON', problem ?? '')
  return points + couponAmountPaise(basePaise, coupon)
}

/**
 * Refuses a coupon that is used up, and points that the customer no longer has. Not for bills that were
 * printed without a connection: two phones may both have taken the last of them, and the goods are gone.
 */
export function checkOffersLeft(shop: Shop, input: BillInput): void {
  const { couponCode: code, contactId, loyaltyPointsRedeem: points } = input
  const problem = code ? usedUp(shop, couponNamed(shop, code)) : null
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

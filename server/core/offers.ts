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

/** Whether a customer can use a coupon on a bill of this size now, and what it takes off. */
export function checkCoupon(shop: Shop, { code, basePaise, contactId }: CouponUse): CouponAnswer {
  const coupon = coupons(shop).first({ code: code.trim().toUpperCase() })
  const now = shop.db.now()
  const reason = !coupon?.isActive
    ? 'There is no such coupon.'
    : coupon.validFrom && Date.parse(coupon.validFrom) > now
      ? 'This coupon cannot be used yet.'
      : coupon.validTo && Date.parse(coupon.validTo) < now
        ? 'This coupon has ended.'
        : coupon.contactId && coupon.contactId !== contactId
          ? 'This coupon is for another customer.'
          : coupon.usageLimit && timesUsed(shop, coupon.code) >= coupon.usageLimit
            ? 'This coupon has been used already.'
            : basePaise < (coupon.minBillPaise ?? 0)
              ? `This coupon needs a bill of at least ${formatPaise(coupon.minBillPaise ?? 0)}.`
              : null
  return coupon && reason === null
    ? { valid: true, reason, discountPaise: couponAmountPaise(basePaise, coupon) }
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

function pointsPaise(shop: Shop, contactId: string, points: number): number {
  if (points === 0) return 0
  const { balance, rules } = pointsOf(shop, contactId)
  if (points > balance) {
    refuse(422, 'POINTS', `This customer has ${balance} points.`, { balance })
  }
  if (points < rules.minRedeemPoints) {
    refuse(422, 'POINTS', `Use at least ${rules.minRedeemPoints} points at a time.`)
  }
  return points * rules.redeemValuePaise
}

/** What coupon and points take off a bill; refused when the customer cannot use them. */
export function offersPaise(shop: Shop, input: BillInput, basePaise: number): number {
  const { couponCode: code, contactId, loyaltyPointsRedeem } = input
  const coupon = code ? checkCoupon(shop, { code, basePaise, contactId }) : null
  if (coupon?.reason) refuse(422, 'COUPON', coupon.reason)
  return (coupon?.discountPaise ?? 0) + pointsPaise(shop, contactId, loyaltyPointsRedeem ?? 0)
}

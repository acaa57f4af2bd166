import { useEffect } from 'react'
import { couponAmountPaise } from '#/billing/coupons'
import { formatPaise } from '#/billing/units'
import { checkCoupon } from '#/desks/retail/client'
import { cachedCoupon, type OffersCache } from '#/desks/retail/rules/offers'
import { tr, trf } from '#/i18n/tr'
import type { CouponState } from '../estimate/BillShop'
import { couponBelowMinimum } from '../rules/discountLimits'

const PAUSE_MS = 400

interface CouponQuestion {
  code: string
  basePaise: number
  contactId: string | null
  online: boolean
  offers: OffersCache | null
}

/** By the offers that this phone has kept. */
function answerHere({ code, basePaise, contactId, offers }: CouponQuestion): CouponState {
  const coupon = cachedCoupon(offers, code, contactId)
  if (!coupon) {
    const reason = tr('This coupon is not on this phone — connect to the internet to use it.')
    return { valid: false, reason, discountPaise: 0 }
  }
  const least = couponBelowMinimum(coupon, basePaise)
  if (least !== null) {
    const reason = trf('This coupon needs a bill of at least {0}.', formatPaise(least))
    return { valid: false, reason, discountPaise: 0 }
  }
  return { valid: null, reason: null, discountPaise: couponAmountPaise(basePaise, coupon) }
}

/** Tells what the typed coupon takes off; null while nobody knows. */
export function useCoupon(
  isOn: boolean,
  typed: string,
  question: Omit<CouponQuestion, 'code'>,
  tell: (state: CouponState | null) => void,
): void {
  const { basePaise, contactId, online, offers } = question
  const code = typed.trim()
  const asked = isOn && /^[\w-]{3,32}$/.test(code) ? code : null
  useEffect(() => {
    const known = asked === null ? null : answerHere({ code: asked, ...question })
    // What the server said of another code or another bill must not be taken off this one.
    tell(online && known?.valid === false ? null : known)
    if (asked === null || !online) return undefined
    let isWanted = true
    const ask = async () => {
      const answer = await checkCoupon(asked, basePaise, contactId).catch(() => null)
      if (isWanted) tell(answer && { ...answer, reason: answer.reason ?? null })
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
    // The question is these values.
  }, [asked, basePaise, contactId, online, offers, tell]) // oxlint-disable-line react/exhaustive-deps
}

import { useCallback, useEffect, useRef } from 'react'
import { withTimeout } from '#/auth/parts/withTimeout'
import { couponAmountPaise } from '#/billing/coupons'
import { formatPaise } from '#/billing/units'
import { checkCoupon } from '#/desks/retail/client'
import { cachedCoupon } from '#/desks/retail/rules/offers'
import { tr, trf } from '#/i18n/tr'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import type { BillShop, CouponState } from '../estimate/BillShop'
import { couponBelowMinimum } from '../rules/discountLimits'

const PAUSE_MS = 400
/** Longer than that nobody holds up a queue: what this phone knows of the coupon counts. */
const WAIT_MS = 3000

interface CouponQuestion extends Pick<BillShop, 'online' | 'offers'> {
  code: string
  basePaise: number
  contactId: string | null
}

type Priced = Pick<Bill, 'modes' | 'couponBasePaise'>

/** Null where nothing is asked. */
function questionOf(
  { coupon, customer }: BillDraft,
  { modes, couponBasePaise: basePaise }: Priced,
  { online, offers }: BillShop,
): CouponQuestion | null {
  const code = coupon.trim()
  if (!modes.offers || !/^[\w-]{3,32}$/.test(code)) return null
  return { code, basePaise, contactId: customer?.serverId ?? null, online, offers }
}

const keyOf = (question: CouponQuestion | null): string =>
  JSON.stringify(question && { ...question, offers: question.offers?.savedAt })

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

/** Null where the server cannot be asked. */
async function answerThere(question: CouponQuestion): Promise<CouponState | null> {
  const { code, basePaise, contactId } = question
  const answer = await checkCoupon(code, basePaise, contactId).catch(() => null)
  return answer && { ...answer, reason: answer.reason ?? null }
}

/** Tells what the typed coupon takes off; null while nobody knows. */
export function useCoupon(
  draft: BillDraft,
  bill: Priced,
  shop: BillShop,
  tell: (state: CouponState | null) => void,
) {
  const { online } = shop
  const question = questionOf(draft, bill, shop)
  const key = keyOf(question)
  /** What the server has said last, and of which coupon on which bill. */
  const answered = useRef<{ key: string; state: CouponState } | null>(null)
  useEffect(() => {
    const known = question && answerHere(question)
    // What the server said of another code or another bill must not be taken off this one.
    tell(online && known?.valid === false ? null : known)
    if (!question || !online) return undefined
    let isWanted = true
    const ask = async () => {
      const state = await answerThere(question)
      if (!isWanted || !state) return
      answered.current = { key, state }
      tell(state)
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
    // The question is what its key says.
  }, [key, tell]) // oxlint-disable-line react/exhaustive-deps

  /**
   * Before the bill is saved, which may be before the server was asked, or at other prices than it was asked for:
   * what the customer pays would be another sum than the bill, or the whole bill be refused.
   */
  return useCallback(
    async (typed: BillDraft, priced: Priced, by: BillShop): Promise<CouponState | null> => {
      const asked = questionOf(typed, priced, by)
      if (!asked) return null
      const asking = keyOf(asked)
      if (answered.current?.key === asking) return answered.current.state
      const said = by.online && withTimeout(answerThere(asked), WAIT_MS, 'slow').catch(() => null)
      const state = await said
      if (!state) return answerHere(asked)
      answered.current = { key: asking, state }
      return state
    },
    [],
  )
}

/*
 * Lists the coupons with their terms and use, under the form that adds one. The list is loaded
 * here, and each row gets its second line from the coupon's own values.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Removable } from '#/desks/kit/Removable'
import { tr, trf } from '#/i18n/tr'
import { pct } from '#/settings/business/rules/percent'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { type CouponOnList, deleteCoupon, listCouponUse } from '../client'
import { CouponForm } from './CouponForm'

/**
 * Puts the terms in one line, where a part that does not apply gives no words, such as a least
 * bill of 0. Two uses of a limit of 5 read "used 2 / 5", and without a limit "used 2".
 */
function couponWords(coupon: CouponOnList): string {
  const { kind, valuePaise, valueBps, contactName, minBillPaise, validTo } = coupon
  const limit = coupon.usageLimit ? ` / ${coupon.usageLimit}` : ''
  return dotted([
    trf('{0} off', kind === 'FLAT' ? formatPaise(valuePaise ?? 0) : pct(valueBps ?? 0)),
    contactName && trf('only for {0}', contactName),
    (minBillPaise ?? 0) > 0 && trf('bill over {0}', formatPaise(minBillPaise ?? 0)),
    validTo && trf('until {0}', shortDate(validTo)),
    trf('used {0}{1}', coupon.used ?? 0, limit),
  ])
}

/** Codes that take something off a bill. */
export function Coupons() {
  // Only the list waits for this load; the form stands outside it and shows at once.
  const coupons = useLoad(listCouponUse)
  return (
    <>
      <CouponForm />
      <Answer load={coupons}>
        {({ items }) => (
          <Removable
            items={items}
            none={tr('No coupons yet.')}
            asks={tr('Remove this coupon?')}
            sends="DELETE /offers/coupons"
            doing={tr('change the offers')}
            remove={deleteCoupon}
            wordsOf={(coupon) => ({ title: coupon.code, sub: couponWords(coupon) })}
          />
        )}
      </Answer>
    </>
  )
}

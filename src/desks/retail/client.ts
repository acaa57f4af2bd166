import { api } from '../../net/client'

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

/*
 * Carries the requests for loyalty settings, coupons and schemes, and for the report on what the
 * schemes brought. The two functions that save a coupon or a scheme choose by the id: null posts a
 * new record, anything else puts the body to the path of that id. Every change takes a `Keyed`
 * value along, while the readings take none.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Coupon, LoyaltySettings, Scheme } from '../rules/offers'

export const saveLoyaltySettings = (
  settings: LoyaltySettings,
  keyed: Keyed,
): Promise<LoyaltySettings> => api.put('/loyalty/settings', settings, keyed)

/** As it is written here; the server counts how often it was used. */
export type CouponBody = Coupon & { usageLimit?: number }

/**
 * The limit may be null here, but `CouponBody` allows only a number or no limit at all, so a null
 * has to be dropped before a listed coupon is sent back.
 */
export interface CouponOnList extends Coupon {
  id: string
  usageLimit?: number | null
  used?: number
  contactName?: string | null
}

export const listCouponUse = (): Promise<{ items: readonly CouponOnList[] }> =>
  api.get('/offers/coupons')

export const saveCoupon = (
  coupon: CouponBody,
  id: string | null,
  keyed: Keyed,
): Promise<CouponOnList> =>
  id === null
    ? api.post('/offers/coupons', coupon, keyed)
    : api.put(`/offers/coupons/${id}`, coupon, keyed)

export const deleteCoupon = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/offers/coupons/${id}`, keyed)

export type SchemeBody = Omit<Scheme, 'id' | 'isActive'>

export interface SchemeOnList extends Scheme {
  productName: string
}

export const listSchemeItems = (): Promise<{ items: readonly SchemeOnList[] }> =>
  api.get('/offers/schemes')

export const saveScheme = (
  scheme: SchemeBody,
  id: string | null,
  keyed: Keyed,
): Promise<SchemeOnList> =>
  id === null
    ? api.post('/offers/schemes', scheme, keyed)
    : api.put(`/offers/schemes/${id}`, scheme, keyed)

export const deleteScheme = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/offers/schemes/${id}`, keyed)

export interface SchemeReportRow {
  schemeId: string
  name: string
  productName: string
  /** How many bills used it. */
  bills: number
  /**
   * Quantities are text and amounts are numbers of paise: adding two quantities with `+` would
   * join them, "2" and "3" to "23".
   */
  quantitySold: string
  freeQuantity: string
  freeValuePaise: number
  discountPaise: number
  salesPaise: number
}

export const getSchemeReport = (range: DayRange): Promise<{ items: readonly SchemeReportRow[] }> =>
  api.get(withQuery('/offers/schemes/report', { ...range }))

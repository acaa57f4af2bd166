import type { Kind } from '../../frame/kinds'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { CommissionBook } from './books'

/**
 * What was still to be paid to somebody when this shop was lost. The bills that earned it come back as old ones,
 * which earn nothing a second time.
 */
export interface CommissionBefore {
  payouts: Kind
  personId: string
  /** Another server knows none of those who signed in on the first. */
  name?: string
  paise: number
}

export const COMMISSION_BEFORE = 'commissionBefore' satisfies Kind

export const dueBefore = (shop: Shop, { payouts }: CommissionBook): Saved<CommissionBefore>[] =>
  shop.records<CommissionBefore>(COMMISSION_BEFORE).list({ where: { payouts } })

export const nameBefore = (shop: Shop, personId: string): string | undefined =>
  shop.records<CommissionBefore>(COMMISSION_BEFORE).first({ personId })?.name

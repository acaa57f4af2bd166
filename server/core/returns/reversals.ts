import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days, TaxHead } from '../books/voucher'
import { noTaxes, type Taxes } from './documents'
import { daysOfPeriod, isInside } from './periods'

export interface Reversal {
  paise: number
  suggestedPaise: number
  reason: string | null
  at: string
  taxes: Partial<Record<TaxHead, number>>
  journalId: string
}

/** By month; one that was taken back is gone. */
export const reversals = (shop: Shop): Records<Reversal> => shop.records<Reversal>('creditReversal')

/** The credit that goes back with the returns of these days, on the last day of its month. */
export const reversalsIn = (shop: Shop, days: Days): { id: string; day: string; taxes: Taxes }[] =>
  reversals(shop)
    .list()
    .flatMap(({ id, taxes }) => {
      const month = daysOfPeriod(id)
      return isInside(month, days) ? { id, day: month.to, taxes: { ...noTaxes(), ...taxes } } : []
    })

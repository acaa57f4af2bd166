import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days, TaxHead } from '../books/voucher'
import { monthsOf } from './periods'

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

/** What the returns of these days pay back, by its taxes. */
export function reversedIn(shop: Shop, days: Days): Record<'IGST' | 'CGST' | 'SGST', number> {
  const sum = { IGST: 0, CGST: 0, SGST: 0 }
  const whole = new Set(
    monthsOf(days).flatMap((month) =>
      month.days.from >= days.from && month.days.to <= days.to ? month.key : [],
    ),
  )
  for (const { id, taxes } of reversals(shop).list()) {
    if (!whole.has(id)) continue
    for (const head of ['IGST', 'CGST', 'SGST'] as const) sum[head] += taxes[head] ?? 0
  }
  return sum
}

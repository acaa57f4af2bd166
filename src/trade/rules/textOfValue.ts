/*
 * Picks the display text by the kind of value, with an option's label in the current language
 * ahead of textOf.
 */
import { textOf } from '#/billing/textOf'
import { getLang, tr } from '#/i18n/tr'
import type { TradeFieldDef } from './tradeField'
import { labelOf } from './triLabel'

/** What a box holds, as people read it. */
export function textOfValue({ options }: Pick<TradeFieldDef, 'options'>, value: unknown): string {
  // 0 and false count as values and pass on.
  if (value === undefined || value === null || value === '') return '—'
  if (typeof value === 'boolean') return value ? tr('Yes') : tr('No')
  if (Array.isArray(value)) return value.join(', ')
  const option = options?.find(([code]) => code === value)
  return option ? labelOf(option[1], getLang()) : textOf(value)
}

import { dayDigits } from '#/billing/dayDigits'
import { shown } from '#/sell/bill/rules/printedTrade'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import type { DocKind, TradeProfile } from '#/trade/rules/tradeProfile'
import { labelOf } from '#/trade/rules/triLabel'
import type { FieldValues } from '#/trade/rules/withField'

/** What the shop's trade prints about a document as a whole, in the user's language. */
export const tradeFacts = (
  profile: TradeProfile,
  doc: DocKind,
  values: FieldValues,
  lang: string,
): string[] =>
  fieldsAt(profile, 'header', doc).flatMap((field) => {
    const value = values?.[field.key]
    if (!field.print || value === undefined || value === '') return []
    const option = field.options?.find(([code]) => code === value)
    const text = option ? labelOf(option[1], lang) : shown(field, value, dayDigits, () => '')
    return text ? [`${labelOf(field.label, lang)}: ${text}`] : []
  })

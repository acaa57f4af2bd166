import { dayDigits } from '#/billing/dayDigits'
import type { Lang } from '#/i18n/tr'
import { billPairs } from '#/sell/bill/rules/printedTrade'
import type { DocKind, TradeProfile } from '#/trade/rules/tradeProfile'
import type { FieldValues } from '#/trade/rules/withField'

/**
 * What the shop's trade prints about a document as a whole, in the user's language.
 * @param helper the name of its mason or mechanic
 */
export const tradeFacts = (
  profile: TradeProfile,
  doc: DocKind,
  values: FieldValues,
  lang: Lang,
  helper = '',
): string[] =>
  billPairs(
    { profile, lang },
    values,
    {},
    (day) => dayDigits(day.slice(0, 10)),
    () => helper,
    doc,
  ).map(({ label, value }) => `${label}: ${value}`)

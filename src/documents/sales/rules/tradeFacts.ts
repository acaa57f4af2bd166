import { dayDigits } from '#/billing/dayDigits'
import type { Lang } from '#/i18n/tr'
import { billPairs } from '#/sell/bill/rules/printedTrade'
import type { DocKind, TradeProfile } from '#/trade/rules/tradeProfile'
import type { FieldValues } from '#/trade/rules/withField'

/** What the shop's trade prints about a document as a whole, in the user's language. */
export const tradeFacts = (
  profile: TradeProfile,
  doc: DocKind,
  values: FieldValues,
  lang: Lang,
): string[] =>
  billPairs(
    { profile, lang },
    values,
    {},
    (day) => dayDigits(day.slice(0, 10)),
    () => '',
    doc,
  ).map(({ label, value }) => `${label}: ${value}`)

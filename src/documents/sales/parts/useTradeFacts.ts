import { textOf } from '#/billing/textOf'
import { getLang } from '#/i18n/tr'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { FieldValues } from '#/trade/rules/withField'
import { useTradeView } from '#/trade/useTradeView'
import { useLoad } from '#/ui/page/useLoad'
import { tradeFacts } from '../rules/tradeFacts'

/** What the shop's trade says of a document as a whole, with the name of the mason or mechanic who earns on it. */
export function useTradeFacts(doc: DocKind, values: FieldValues): string[] {
  const { ready, profile } = useTradeView()
  const id = HELPER_FIELDS.map((field) => textOf(values?.[field])).find(Boolean)
  const { data: helper } = useLoad(id ? () => findLocalCustomer(id) : null, [id])
  return ready ? tradeFacts(profile, doc, values, getLang(), helper?.name) : []
}

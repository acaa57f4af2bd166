import { useNoGst } from '#/billing/useSeller'
import { getLang } from '#/i18n/tr'
import {
  termsForPriceMode,
  termsForValidity,
  termsWithoutGst,
} from '#/settings/business/rules/suggestedTerms'
import { suggestedTermsOn } from '#/settings/business/suggestedTerms'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { labelOf } from '#/trade/rules/triLabel'
import { useTradeView } from '#/trade/useTradeView'
import type { EstimateKind } from '#/documents/sales/client'
import { useLoad } from '#/ui/page/useLoad'
import type { DocLineRow } from '#/documents/rules/docLine'
import { docKeyOf } from '../rules/kindWords'
import { USUAL_TERMS } from '../rules/usualTerms'

/** What a new document says in its terms until somebody types in them; they name its last day. */
export function useSuggestedTerms(
  kind: EstimateKind,
  validUntil: string,
  rows: readonly Pick<DocLineRow, 'inclusive'>[],
): string {
  const { ready, profile } = useTradeView()
  const prefs = useBillingPrefs()
  const noGst = useNoGst()
  const key = docKeyOf(kind)
  const isOn = useLoad(() => suggestedTermsOn(key), [key]).data
  if (!ready || !prefs) return ''
  const own = profile.terms[key]
  // The switch stands beside the trade's own wording, and there is none without that.
  if (own && !isOn) return ''
  const usual = prefs.priceIncludesTaxDefault
  // They speak for every line. Where some prices have GST inside and some have not, only the lines can tell.
  const isInside = new Set(rows.map(({ inclusive = usual }) => inclusive))
  const text = labelOf(own ?? USUAL_TERMS[kind], getLang())
  const terms = own ? termsForPriceMode(text, isInside.has(true)) : text
  const saysNothing = noGst || (own && isInside.size > 1)
  return termsForValidity(saysNothing ? termsWithoutGst(terms) : terms, validUntil)
}

import { getLang, tr } from '#/i18n/tr'
import { termsForPriceMode, termsForValidity } from '#/settings/business/rules/suggestedTerms'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { labelOf } from '#/trade/rules/triLabel'
import { useTradeView } from '#/trade/useTradeView'
import type { EstimateKind } from '#/documents/sales/client'
import { docKeyOf } from '../rules/kindWords'

function usualTerms(kind: EstimateKind): string {
  if (kind === 'ESTIMATE') {
    return tr(
      'This is an estimate, not a bill. The final amount may change with the actual work and parts.',
    )
  }
  return kind === 'PROFORMA'
    ? tr('This is not a tax invoice. Goods are released after the advance is received.')
    : tr('Prices are valid until the date above. GST as shown. Delivery as agreed.')
}

/** What a new document says in its terms until somebody types in them; they name its last day. */
export function useSuggestedTerms(kind: EstimateKind, validUntil: string): string {
  const { ready, profile } = useTradeView()
  const prefs = useBillingPrefs()
  if (!ready || !prefs) return ''
  const own = profile.terms[docKeyOf(kind)]
  const terms = own
    ? termsForPriceMode(labelOf(own, getLang()), prefs.priceIncludesTaxDefault)
    : usualTerms(kind)
  return termsForValidity(terms, validUntil)
}

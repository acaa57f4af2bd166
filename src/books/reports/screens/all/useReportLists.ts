/*
 * Works out which standard, insight and trade reports to offer, from the shop's registration, its
 * trade and its template. Each list is the full set with filters applied, and a list whose facts
 * are still loading is undefined rather than empty, so that the page can show loading rows.
 */
import { useBusiness } from '#/settings/business/useBusiness'
import { keepsStock } from '#/trade/rules/keepsStock'
import { offersExpiry } from '#/trade/rules/offersExpiry'
import { hasFeature, registrationHidden, reportNeedsRegular } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { insightsFor } from '#/books/reports/rules/insightReports'
import { STANDARD_REPORTS } from '#/books/reports/rules/standardReports'
import { tradeReportsFor } from '#/books/reports/rules/tradeReports'

/** Which reports the shop has, by its trade and its registration; what is not known yet is undefined. */
export function useReportLists() {
  const business = useBusiness()
  const template = useTemplate()
  const { ready, trade, sections, profile, prefOn } = useTradeView()
  const hasStock = keepsStock(trade)
  const reports: readonly string[] = profile.reports
  const hidesGst = registrationHidden(
    business?.registrationType,
    business?.registeredBefore,
  ).includes('gst')
  // Takes both: the trade must list the report, and the shop must be one that is offered expiry
  // dates.
  const hasExpiry =
    reports.includes('stockExpiry') &&
    offersExpiry(trade, hasFeature(template, 'expiry'), sections, prefOn('item.batch'), false)

  // Computed even before the business is known, but held back below until then; otherwise GST
  // reports could show and vanish again.
  const standard = STANDARD_REPORTS.filter(
    ({ key, label }) =>
      !(hidesGst && reportNeedsRegular(key, label)) &&
      (key !== 'stock-summary' || hasStock) &&
      (key !== 'stock-expiry' || hasExpiry),
  )
  return {
    hasStock,
    standard: business === undefined ? undefined : standard,
    insights: insightsFor(hasStock),
    trade: ready
      ? tradeReportsFor(reports, template.rows).filter((key) => key !== 'batchStock' || hasStock)
      : undefined,
  }
}

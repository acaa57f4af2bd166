/*
 * Refuses a bill on which an item goes under its lowest price once the line's share of the bill
 * discount is counted.
 */
import { isUndercut } from '#/billing/lineChecks'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** Where the owner says so, only whoever sees the costs goes below an item's lowest price. */
export const lowestPriceProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!shop.prefs?.belowMinPriceBlockStaff || shop.seesCost) return null
  const nets = bill.views.map(({ amounts }) => amounts?.netPaise ?? 0)
  const allPaise = nets.reduce((sum, net) => sum + net, 0)
  // Coupons and points are the shop's own offers.
  const offPaise = bill.totals.billOffPaise - bill.totals.offersPaise
  const undercut = draft.rows.find(({ product, qty }, i) => {
    const [view, netPaise = 0] = [bill.views[i], nets[i]]
    // A service has no lowest price, and a line under an offer is not judged.
    if (!product || !view || view.offer.schemeId !== null) return false
    // The share follows the net: 1000 paise off lines of 10000 in all puts 300 on a line of 3000.
    // Where the nets come to 0 there is nothing to divide by, and the share is 0.
    return isUndercut({
      netPaise,
      billSharePaise: allPaise > 0 ? timesOver(offPaise, netPaise, allPaise) : 0,
      qtyMillis: qtyToMillis(qty) ?? 0,
      factorMillis: view.factorMillis,
      minSellingPricePaise: product.minSellingPricePaise,
      usualPaise: view.isListed ? view.pricePaise : view.cataloguePaise,
    })
  })
  return undercut
    ? trf(
        '"{0}" may not be sold below its lowest price. Ask the owner or a manager.',
        nameOf(undercut),
      )
    : null
}

import { tr, trf } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** Said before the bill is saved: the server would refuse all of it when it syncs. */
export const pointsProblem: BillCheck = ({ draft, shop, bill }) => {
  const points = Number(draft.points) || 0
  const isAsStored = draft.bill !== null && points === draft.options.loyaltyPointsRedeem
  if (!bill.modes.offers || points === 0 || isAsStored) return null
  // The paper would ask for all of the bill, and the books for what the points leave of it.
  if (!shop.offers?.loyalty) return tr('Connect once to use points.')
  if (shop.points && points > shop.points.balance) {
    return trf('This customer has {0} points.', shop.points.balance)
  }
  const least = shop.offers.loyalty.minRedeemPoints
  return points < least ? trf('Use at least {0} points at a time.', least) : null
}

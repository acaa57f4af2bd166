import { trf } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** Said before the bill is saved: the server would refuse all of it when it syncs. */
export const pointsProblem: BillCheck = ({ draft, shop, bill }) => {
  const points = Number(draft.points) || 0
  const isAsStored = draft.bill !== null && points === draft.options.loyaltyPointsRedeem
  if (!bill.modes.offers || points === 0 || isAsStored) return null
  if (shop.points && points > shop.points.balance) {
    return trf('This customer has {0} points.', shop.points.balance)
  }
  const least = shop.offers?.loyalty?.minRedeemPoints ?? 0
  return points < least ? trf('Use at least {0} points at a time.', least) : null
}

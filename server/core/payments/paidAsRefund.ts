import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import { totalOf, partiesFor } from '../banking/debts'
import { heldForCustomer } from '../banking/heldForCustomer'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { saysNothing } from '../expenses/saysNothing'
import { calledSo } from '../parties/calledSo'

/** What says no more of money that went out than that it went back. */
const WENT_BACK =
  'refund return returned back given fee customer client student wapas parat वापस वापसी रिफंड लौटाया लौटाए फीस ग्राहक પરત પાછા પાછી આપ્યા રિફંડ ફી ગ્રાહક'

/** What a customer gets back was theirs: as a cost it would be held for them still, and pay their next bill. */
export const paidAsRefund: PaidElsewhere = (shop, spent) => {
  const { partyName, totalPaise, gstRateBps, vehicleNo } = spent
  // Something was bought, from somebody who buys here, too.
  if (gstRateBps > 0 || vehicleNo) return
  // Who could not give it back there is told no sum, either.
  if (!partyName || !shop.can('billing.refund') || !saysNothing(spent, WENT_BACK)) return
  for (const { id, displayName } of calledSo(partiesFor(shop, 'out'), partyName)) {
    const held = heldForCustomer(shop, id)
    const heldPaise = totalOf(held)
    // Whoever gets more than is theirs is paid for something else.
    if (totalPaise > heldPaise) continue
    const note = held.find(({ kind }) => kind === 'note')
    refuse(
      409,
      'PAID_ELSEWHERE',
      note
        ? `${displayName} has ${formatPaise(heldPaise)} with you. Give it back on credit note ${note.number}. If this was for something else, type what for.`
        : `${displayName} has ${formatPaise(heldPaise)} with you. Give it back under “Payments received”: open the payment and press “Record a refund…”. If this was for something else, type what for.`,
    )
  }
}

/*
 * Asks whether the shop's registration on the day of the bill allows a sale to the customer's
 * place of supply.
 */
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { compositionBlock } from '#/billing/registrationWords'
import { registrationOn } from '#/billing/sellerProfile'
import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** A shop under the composition scheme sells in its own state alone. */
export const registrationProblem: BillCheck = ({ draft, shop, bill }) => {
  const { customer } = draft
  // Without a seller the state is empty, and the same value serves both as the seller's state and
  // in finding the place of supply.
  const sellerState = shop.seller?.stateCode ?? ''
  const problem = compositionBlock({
    registrationType: registrationOn(shop.seller, bill.day).registrationType,
    viaApp: false,
    sellerState,
    placeOfSupply: placeOfSupplyFor(customer?.gstin, sellerState, customer?.stateCode),
  })
  return problem && tr(problem)
}

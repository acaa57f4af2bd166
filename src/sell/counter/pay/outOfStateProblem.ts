import { indiaDay } from '#/billing/indiaDay'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { compositionBlock } from '#/billing/registrationWords'
import { registrationOn, type SellerProfile } from '#/billing/sellerProfile'
import type { Customer } from '#/store/records/Customer'

/** Why a shop under the composition scheme may not sell to this customer; to be translated. */
export function outOfStateProblem(seller: SellerProfile, customer: Customer | null): string | null {
  const sellerState = seller.stateCode ?? ''
  return compositionBlock({
    registrationType: registrationOn(seller, indiaDay()).registrationType,
    viaApp: false,
    sellerState,
    placeOfSupply: placeOfSupplyFor(customer?.gstin, sellerState, customer?.stateCode),
  })
}

import { indiaDay } from '#/billing/indiaDay'
import { compositionBlock } from '#/billing/registrationWords'
import { registrationOn } from '#/billing/sellerProfile'
import { isTaxedHere } from '#/masters/parties/rules/isTaxedHere'
import { STATES } from '#/masters/parties/rules/states'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'

/** To which states the shop may send its goods. None where all that it sells is taxed at the shop. */
export function statesServed(shop: Shop): typeof STATES {
  const business = businessOf(shop)
  const { stateCode: sellerState, industryType, tradeSections } = business
  if (isTaxedHere(industryType, tradeSections)) return []
  const { registrationType } = registrationOn(business, indiaDay(shop.db.now()))
  return STATES.filter(
    ([placeOfSupply]) =>
      !compositionBlock({ registrationType, viaApp: false, sellerState, placeOfSupply }),
  )
}

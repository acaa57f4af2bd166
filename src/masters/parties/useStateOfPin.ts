import { useNoGst } from '#/billing/useSeller'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { isTaxedHere } from './rules/isTaxedHere'
import { stateOfPin } from './rules/stateOfPin'

const none = () => null

/** The state by which somebody with such a PIN code is taxed, where that is for the address to say. */
export function useStateOfPin(): (pincode: string) => string | null {
  const isHere = isTaxedHere(useTrade(), useSections())
  // Such a shop may not sell to another state: its next bill would be refused.
  const isBound = useNoGst()?.reason === 'composition'
  return isHere || isBound ? none : stateOfPin
}

import { canSellLot, type LotState } from '#/desks/mandi/rules/lotRules'
import { type Page, pageAt, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { lotsWhere, newestLots, type SoldLot, withSales } from './lots'

/** A lot of which a part is still to be sold may be settled, but nobody waits for it. */
export const waitsForPatti = (state: LotState): boolean => state === 'SOLD'

/** What is still to do: the oldest comes first, as it is called at the auction and paid for. */
const TO_DO: Partial<Record<string, (state: LotState) => boolean>> = {
  open: canSellLot,
  unsettled: waitsForPatti,
}

/** One page of the lots that a list asks for. */
export function listLots(shop: Shop, query: Record<string, string | undefined>): Page<SoldLot> {
  const { day, contactId, search, status = '' } = query
  const asked = { day, contactId, search }
  const isToDo = TO_DO[status]
  if (isToDo) {
    const open = withSales(shop, lotsWhere(shop, { ...asked, end: 'OPEN' }))
    return pageOf(
      query,
      open.filter(({ state }) => isToDo(state)),
    )
  }
  const end = status === 'SETTLED' || status === 'CANCELLED' ? status : undefined
  return pageAt(query, (place) => {
    const { total, found } = newestLots(shop, { ...asked, end }, place)
    return { total, items: withSales(shop, found) }
  })
}

import { canSellLot, type LotState } from '../../../src/desks/mandi/rules/lotRules'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { found, type Page, pageAt, pageOf } from '../../frame/pages'
import { type Lot, lotsWhere, newestLots, type SoldLot, withSales } from './lots'
import { namesFor } from './names'

/** What is still to do: the oldest comes first, as it is called at the auction and paid for. */
const TO_DO: Partial<Record<string, (state: LotState) => boolean>> = {
  open: canSellLot,
  unsettled: (state) => state === 'SOLD',
}

const END = { SETTLED: 'SETTLED', CANCELLED: 'CANCELLED' } as const

/** One page of the lots that a list asks for. */
export function listLots(shop: Shop, query: Record<string, string | undefined>): Page<SoldLot> {
  const { day, contactId, search, status = '' } = query
  const asked = { day, contactId }
  const isToDo = TO_DO[status]
  if (isToDo) {
    const open = withSales(shop, searched(shop, lotsWhere(shop, { ...asked, end: 'OPEN' }), search))
    return pageOf(
      query,
      open.filter(({ state }) => isToDo(state)),
    )
  }
  const end = status === 'SETTLED' || status === 'CANCELLED' ? END[status] : undefined
  if (search?.trim()) {
    const all = searched(shop, lotsWhere(shop, { ...asked, end }), search).toReversed()
    const page = pageOf(query, all)
    return { ...page, items: withSales(shop, page.items) }
  }
  return pageAt(query, ({ limit, offset }) => {
    const { total, found: lots } = newestLots(shop, { ...asked, end }, { limit, offset })
    return { total, items: withSales(shop, lots) }
  })
}

/** By its farmer, produce, vehicle or number. */
function searched(shop: Shop, all: Saved<Lot>[], search: string | undefined): Saved<Lot>[] {
  if (!search?.trim()) return all
  const names = namesFor(shop)
  return all.filter((lot) => {
    const { name, village } = names.party(lot.contactId)
    const texts = [name, village, names.produce(lot.productId), lot.vehicleNo, String(lot.lotNo)]
    return found(search, ...texts)
  })
}

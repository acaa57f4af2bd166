import { indiaDay } from '#/billing/indiaDay'
import { listPriceListRecords } from '#/masters/items/prices/client'
import { listForBill } from '#/masters/items/prices/rules/season'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useLoad } from '#/ui/page/useLoad'

export async function listOf(serverId: string, isForToday: boolean): Promise<string> {
  const [customer, { items }] = await Promise.all([
    findLocalCustomer(serverId),
    listPriceListRecords(),
  ])
  const lists = isForToday ? items : items.map((list) => ({ ...list, festival: false }))
  return listForBill(lists, customer?.priceListId, indiaDay())?.id ?? ''
}

/**
 * The price list of a new document until somebody chooses one, as on a bill: that of its customer, else of the
 * season, unless the document outlives that. Empty for the items' own prices.
 */
export function useListOfParty(party: PartyPick | null, isForToday: boolean): string {
  const id = party?.serverId
  const { data } = useLoad(id ? () => listOf(id, isForToday) : null, [id, isForToday])
  const { data: customer } = useLoad(id ? () => findLocalCustomer(id) : null, [id])
  // Until the lists are read, and where they can't be, a dealer still has his own, which this phone knows.
  return data ?? customer?.priceListId ?? ''
}

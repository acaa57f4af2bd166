import type { PartyPick } from '#/documents/parts/partyPick'
import { tr } from '#/i18n/tr'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { useLoad } from '#/ui/page/useLoad'

/** How a party is called that a form knows by its id alone, as one that was refused does. */
export function usePartyName(pick: PartyPick | null, known: string | null | undefined): string {
  const isAsked = pick !== null && !pick.name && !known
  const load = useLoad(isAsked ? () => findLocalCustomer(pick.serverId) : null, [
    isAsked && pick.serverId,
  ])
  return pick?.name || known || load.data?.name || tr('Customer')
}

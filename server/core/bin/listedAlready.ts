import { partyKeys } from '#/masters/parties/rules/partyKeys'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'

/**
 * Gives who has the phone number or GSTIN of a deleted party by now: brought back beside them, it would owe its old
 * balance a second time.
 */
export function listedAlready(shop: Shop): (id: string) => string | null {
  const names = new Map(
    contacts(shop)
      .list({ where: { isActive: true } })
      .flatMap((party) => partyKeys(party).map((key) => [key, party.displayName] as const)),
  )
  return (id) =>
    partyKeys(contacts(shop).get(id))
      .map((key) => names.get(key))
      .find(Boolean) ?? null
}

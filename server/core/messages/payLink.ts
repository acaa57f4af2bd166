import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Shop } from '../../frame/shop'
import { makeBalanceLink } from '../parties/balanceLinks'
import { contacts } from '../parties/parties'
import { messagingOf } from './settings'
import type { Facts } from './wordings'

/**
 * The facts of a message that goes out now. Whoever holds its link reads the customer's account, so none is made
 * for a look at a list, and none to the account that everybody without a name shares.
 */
export function withPayLink(shop: Shop, facts: Facts): Facts {
  const party = facts.contactId ? contacts(shop).find(facts.contactId) : null
  const isOne = party && !isWalkInParty({ name: party.displayName, gstin: party.gstin ?? null })
  if (!isOne || facts.duePaise <= 0) return facts
  const { origin } = messagingOf(shop)
  return { ...facts, payLink: () => makeBalanceLink(shop, party.id, origin).url }
}

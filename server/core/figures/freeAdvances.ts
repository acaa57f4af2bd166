import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Contact, seesParty } from '../parties/parties'
import { payments } from '../payments/payments'
import { withPaidBefore } from '../purchases/paidBefore'
import { isStranger, moneyOnAccount, paidAhead, paidToOthers, withMoneyOfOthers } from './owedInAll'
import { unpaidBills } from './terms'

const WAITING = `
  SELECT DISTINCT json_extract(data, '$.contactId') AS contactId FROM records
  WHERE business_id = :business AND kind = 'payment'
    AND json_extract(data, '$.unappliedAmountPaise') > 0 AND json_extract(data, '$.isAdvance') = 1`

/** Who has paid for an order in advance, and not all of it is on a bill. */
export const withAdvances = (shop: Shop): ReadonlySet<string> =>
  new Set(shop.whole.rows<{ contactId: string }>(WAITING).map(({ contactId }) => contactId))

/**
 * By customer: what of it no order waits for any more, since that was cancelled or its bill was paid otherwise; what
 * only has to be set against a bill that is issued, which asks for so much less; and what colleagues were paid on
 * account, of which the phone of a member who sees only their own knows nothing.
 */
function freeAdvances(shop: Shop, one?: string): ReadonlyMap<string, number> {
  const free = new Map<string, number>()
  const add = (contactId: string, paise: number) =>
    free.set(contactId, (free.get(contactId) ?? 0) + paise)
  for (const { id, contactId, paise } of moneyOnAccount(shop, one)) {
    if (payments(shop).find(id)?.isAdvance) add(contactId, paise)
  }
  for (const { contactId, advancePaise } of unpaidBills(shop, one)) {
    if (advancePaise > 0 && !isStranger(shop, contactId)) add(contactId, advancePaise)
  }
  for (const [contactId, { paise }] of paidToOthers(shop, one)) add(contactId, paise)
  if (shop.isAll) return free
  // What is beyond all debts pays the next bill: without it, who has paid at the office pays again at the door.
  const [sees, seen] = [seesParty(shop), paidAhead(shop, one)]
  for (const [contactId, paise] of paidAhead(shop.whole, one)) {
    if (sees(contactId)) add(contactId, Math.max(0, paise - Math.max(0, seen.get(contactId) ?? 0)))
  }
  return free
}

/** For more customers than that it is faster to read all open bills once. */
const FEW = 20

/**
 * Gives parties as phones keep them. To a phone an advance waits for its order: it does not know when that is over, and
 * would ask for money that the shop has. So the party's own sum tells of it.
 */
export function partiesForPhones(shop: Shop) {
  const ofParty = withPaidBefore(shop)
  // Most phones that ask have nothing to read.
  let waiting: ReadonlySet<string> | undefined
  let ofOthers: ReadonlySet<string> | undefined
  let free: ReadonlyMap<string, number> | undefined
  let asked = 0
  const freeOf = (id: string): number => {
    asked += 1
    // What a member sees has no index on its fields: one customer takes as long as all of them.
    if (asked > FEW || !shop.isAll) free ??= freeAdvances(shop)
    return (free ?? freeAdvances(shop, id)).get(id) ?? 0
  }
  const hasAdvance = (id: string): boolean => (waiting ??= withAdvances(shop)).has(id)
  return {
    hasAdvance,
    sentParty: (party: Saved<Contact>) => {
      const told = ofParty(party)
      ofOthers ??= withMoneyOfOthers(shop)
      if (!hasAdvance(party.id) && !ofOthers.has(party.id)) return told
      const paise = freeOf(party.id)
      return paise === 0 ? told : { ...told, paidBeforePaise: (told.paidBeforePaise ?? 0) - paise }
    },
  }
}

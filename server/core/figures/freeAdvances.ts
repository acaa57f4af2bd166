import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { payments } from '../payments/payments'
import { withPaidBefore } from '../purchases/paidBefore'
import { isStranger, moneyOnAccount } from './owedInAll'
import { unpaidBills } from './terms'

const WAITING = `
  SELECT DISTINCT json_extract(data, '$.contactId') AS contactId FROM records
  WHERE business_id = :business AND kind = 'payment'
    AND json_extract(data, '$.unappliedAmountPaise') > 0 AND json_extract(data, '$.isAdvance')`

/** Who has paid for an order in advance, and not all of it is on a bill. */
export const withAdvances = (shop: Shop): ReadonlySet<string> =>
  new Set(shop.whole.rows<{ contactId: string }>(WAITING).map(({ contactId }) => contactId))

/**
 * What of it no order waits for any more, since that was cancelled or its bill was paid otherwise; and what only has to
 * be set against a bill that is issued, which asks for so much less.
 */
function freeAdvance(shop: Shop, contactId: string): number {
  if (isStranger(shop, contactId)) return 0
  const free = moneyOnAccount(shop, contactId).filter(
    ({ id }) => payments(shop).find(id)?.isAdvance,
  )
  return (
    free.reduce((sum, { paise }) => sum + paise, 0) +
    unpaidBills(shop, contactId).reduce((sum, { advancePaise }) => sum + advancePaise, 0)
  )
}

/**
 * Gives parties as phones keep them. To a phone an advance waits for its order: it does not know when that is over, and
 * would ask for money that the shop has. So the party's own sum tells of it.
 */
export function partiesForPhones(shop: Shop) {
  const ofParty = withPaidBefore(shop)
  // Most phones that ask have nothing to read.
  let waiting: ReadonlySet<string> | undefined
  const hasAdvance = (id: string): boolean => (waiting ??= withAdvances(shop)).has(id)
  return {
    hasAdvance,
    sentParty: (party: Saved<Contact>) => {
      const told = ofParty(party)
      const free = hasAdvance(party.id) ? freeAdvance(shop.whole, party.id) : 0
      return free === 0 ? told : { ...told, paidBeforePaise: (told.paidBeforePaise ?? 0) - free }
    },
  }
}

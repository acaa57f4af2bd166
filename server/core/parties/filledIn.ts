import { formatAddress } from '#/billing/address'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { licenceApart } from '#/masters/parties/rules/partyDetails'
import type { Shop } from '../../frame/shop'
import { checkMay } from '../../frame/rights'
import { isSame, owedBefore } from '../merging/lateEdits'
import { tellOfLostRight } from '../team/tellOwner'
import type { Contact } from './parties'

/** Whether only a drug licence comes to the fields of the trade, where there was none. */
function addsLicence(party: Contact, changes: Partial<Contact>): boolean {
  const [before, after] = [licenceApart(party.tradeFields), licenceApart(changes.tradeFields)]
  return before.licence === null && isSame('tradeFields', before.others, after.others)
}

/**
 * Whether an edit only says what a bill needs of its buyer, and nothing stood there. On the party of all who buy without
 * a name it would stand on the next stranger's bill.
 */
function fillsIn(party: Contact, changes: Partial<Contact>): boolean {
  const { displayName: name, gstin, pan, stateCode, billingAddress, shippingAddress } = party
  // A supplier who buys is a customer, too, and what stood between them stays.
  const buysNow =
    party.type === 'VENDOR' &&
    changes.type === 'BOTH' &&
    owedBefore({ ...party, ...changes }) === owedBefore(party)
  const free: Partial<Record<keyof Contact, boolean>> = {
    gstin: !gstin,
    pan: !pan,
    billingAddress: !formatAddress(billingAddress),
    shippingAddress: !formatAddress(shippingAddress),
    // It belongs to the GSTIN, and comes with it. Who has none is taxed by the state in which he lives.
    stateCode: changes.gstin
      ? changes.stateCode === changes.gstin.slice(0, 2)
      : !gstin && !stateCode,
    tradeFields: addsLicence(party, changes),
    type: buysNow,
    openingBalancePaise: buysNow,
  }
  const stood = new Map<string, unknown>(Object.entries(party))
  const isFree = new Map<string, boolean>(Object.entries(free))
  const changed = Object.entries(changes).filter(
    ([field, value]) => !isSame(field, value, stood.get(field)),
  )
  return (
    changed.length === 0 ||
    (!isWalkInParty({ name, gstin: gstin ?? null }) &&
      changed.every(([field]) => isFree.get(field)))
  )
}

/** Whoever may add parties fills in what a large bill waits for; anything else is for those who may change them. */
export function checkMayEdit(shop: Shop, party: Contact, changes: Partial<Contact>): void {
  if (fillsIn(party, changes)) return
  checkMay(shop, 'contacts.edit')
  // Their right to add parties let this in: nobody else sees that the other one is gone.
  const mayAdd = shop.can('contacts.write') && !shop.hasLost('contacts.write')
  if (mayAdd && shop.hasLost('contacts.edit')) tellOfLostRight(shop, party.displayName)
}

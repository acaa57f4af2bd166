import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { followBuyer } from '../bills/followBuyer'
import { checkOpening, oldDebtOf } from '../books/openings'
import { type Edit, takeEdit } from '../changes/edits'
import { followRoute } from '../delivery/followRoute'
import { followParty } from '../transport/followParty'
import { tellOfOldDebt } from '../team/tellOwner'
import { stopBalanceLinks } from './balanceLinks'
import { checkMayEdit } from './filledIn'
import { type Contact, contacts } from './parties'

/** What a message would go to, however it is written. */
const reachedAt = ({ phone, email }: Contact): string[] => [
  (phone ?? '').replace(/\D/g, '').slice(-10),
  (email ?? '').trim().toLowerCase(),
]

/** A party as somebody has changed it: the books and the drafts of its bills follow. */
export function editContact(shop: Shop, edit: Omit<Edit<Contact>, 'kind'>): Saved<Contact> {
  const before = contacts(shop).get(edit.id)
  checkMayEdit(shop, before, edit.changes)
  const after = takeEdit(shop, contacts(shop), ({ displayName }) => displayName, {
    kind: 'contact',
    ...edit,
  })
  checkOpening(shop, before, after)
  tellOfOldDebt(shop, after.id, oldDebtOf(before) - oldDebtOf(after))
  const now = reachedAt(after)
  // Whoever had the wrong number would read this account for as long as reminders go out.
  if (reachedAt(before).some((was, at) => was && was !== now[at])) stopBalanceLinks(shop, after.id)
  followBuyer(shop, before, after)
  followParty(shop, before, after)
  followRoute(shop, before, after)
  return after
}

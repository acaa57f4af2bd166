import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { followBuyer } from '../bills/followBuyer'
import { checkOpening } from '../books/openings'
import { type Edit, takeEdit } from '../changes/edits'
import { followParty } from '../transport/followParty'
import { type Contact, contacts } from './parties'

/** A party as somebody has changed it: the books and the drafts of its bills follow. */
export function editContact(shop: Shop, edit: Omit<Edit<Contact>, 'kind'>): Saved<Contact> {
  const before = contacts(shop).get(edit.id)
  const after = takeEdit(shop, contacts(shop), ({ displayName }) => displayName, {
    kind: 'contact',
    ...edit,
  })
  checkOpening(shop, before, after)
  followBuyer(shop, before, after)
  followParty(shop, before, after)
  return after
}

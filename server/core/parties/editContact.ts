import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { followBuyer } from '../bills/followBuyer'
import { checkOpening, openingOf } from '../books/openings'
import { type Edit, takeEdit } from '../changes/edits'
import { followParty } from '../transport/followParty'
import { tellOfOldDebt } from '../team/tellOwner'
import { stopBalanceLinks } from './balanceLinks'
import { type Contact, contacts } from './parties'

/** What the party owed the shop before its books. */
const owing = (party: Contact): number => Math.max(0, -openingOf(party))

const numberIn = ({ phone }: Contact): string => (phone ?? '').replace(/\D/g, '').slice(-10)
const mailIn = ({ email }: Contact): string => (email ?? '').replace(/\s/g, '').toLowerCase()

/** Where messages had gone nobody is to read the account any more: it may have been somebody else's number. */
const hasMoved = (before: Contact, after: Contact): boolean =>
  [numberIn, mailIn].some((of) => of(before) !== '' && of(before) !== of(after))

/** A party as somebody has changed it: the books and the drafts of its bills follow. */
export function editContact(shop: Shop, edit: Omit<Edit<Contact>, 'kind'>): Saved<Contact> {
  const before = contacts(shop).get(edit.id)
  const after = takeEdit(shop, contacts(shop), ({ displayName }) => displayName, {
    kind: 'contact',
    ...edit,
  })
  checkOpening(shop, before, after)
  tellOfOldDebt(shop, after.id, owing(before) - owing(after))
  if (hasMoved(before, after)) stopBalanceLinks(shop.whole, after.id)
  followBuyer(shop, before, after)
  followParty(shop, before, after)
  return after
}

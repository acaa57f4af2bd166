import { namesIn } from '../items/otherNames'
import type { Shop } from '../../frame/shop'
import { type Contact, contacts } from './parties'

const plain = (name: string): string => name.trim().toLowerCase()

/** Those who have this name, else those who are also called so: a duplicate that was merged is known by its own. */
export function calledSo<Party extends Pick<Contact, 'displayName' | 'aliases'>>(
  parties: readonly Party[],
  said: string,
): Party[] {
  const named = parties.filter(({ displayName }) => plain(displayName) === plain(said))
  return named.length > 0
    ? named
    : parties.filter(({ aliases }) => namesIn(aliases).some((name) => plain(name) === plain(said)))
}

/** Of whom the shop buys. */
export const suppliersCalled = (shop: Shop, said: string) =>
  calledSo(
    contacts(shop)
      .list({ where: { isActive: true } })
      .filter(({ type }) => type !== 'CUSTOMER'),
    said,
  )

import { namesIn } from '../items/otherNames'
import type { Shop } from '../../frame/shop'
import { type Contact, contacts } from './parties'

const plain = (name: string): string => name.trim().toLowerCase()

/** Whether a name that a desk keeps is the one that was typed. */
export const isCalled = (known: string, typed: string): boolean => plain(known) === plain(typed)

/** Those who have this name, else those who are also called so: a duplicate that was merged is known by its own. */
export function calledSo<Party extends Pick<Contact, 'displayName' | 'aliases'>>(
  parties: readonly Party[],
  said: string,
): Party[] {
  const named = parties.filter(({ displayName }) => isCalled(displayName, said))
  return named.length > 0
    ? named
    : parties.filter(({ aliases }) => namesIn(aliases).some((name) => isCalled(name, said)))
}

/** A village has four of the same name: where others are called so, the town tells whose money it is. */
export function toldApart(party: Contact, called: readonly Contact[]): string {
  const where = party.billingAddress?.['city'] || party.phone
  return called.length > 1 && typeof where === 'string' && where
    ? `${party.displayName}, ${where}`
    : party.displayName
}

/** Of whom the shop buys. */
export const suppliersOf = (shop: Shop) =>
  contacts(shop)
    .list({ where: { isActive: true } })
    .filter(({ type }) => type !== 'CUSTOMER')

export const suppliersCalled = (shop: Shop, said: string) => calledSo(suppliersOf(shop), said)

import { namesIn } from '../items/otherNames'
import type { Saved } from '../../frame/records'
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

export const lastDigits = (phone: string | null | undefined): string =>
  (phone ?? '').replace(/\D/g, '').slice(-10)

const townOf = ({ billingAddress }: Contact): string => {
  const town = billingAddress?.['city']
  return typeof town === 'string' ? town.trim() : ''
}

/** What somebody has that none of the others has: the town, or the phone where two live in one. */
function markOf(party: Contact, others: readonly Contact[]): string | null {
  const [town, { phone }] = [townOf(party), party]
  if (town && !others.some((other) => isCalled(townOf(other), town))) return town
  const digits = lastDigits(phone)
  return phone && !others.some((other) => lastDigits(other.phone) === digits) ? phone : null
}

/** A village has four of the same name: where others are called so, the town or the phone tells whose money it is. */
export function toldApart(party: Saved<Contact>, called: readonly Saved<Contact>[]): string {
  const others = called.filter(({ id }) => id !== party.id)
  const mark = markOf(party, others) ?? (townOf(party) || party.phone)
  return others.length > 0 && mark ? `${party.displayName}, ${mark}` : party.displayName
}

/** With one phone, too, a customer and a supplier are a firm that stands on the list twice. */
const isSame = (one: Saved<Contact>, other: Saved<Contact>): boolean =>
  one.id === other.id ||
  (one.type !== other.type &&
    lastDigits(one.phone) !== '' &&
    lastDigits(one.phone) === lastDigits(other.phone))

interface Namesake {
  party: Saved<Contact>
  owedPaise: number
}

/**
 * Of several who are called alike and have something to pay, or to get: whose whole debt it is, else one whom a question
 * can tell from the others. Null where nobody could say to whom they answer “Yes”.
 */
export function namesakeMeant<One extends Namesake>(
  those: readonly One[],
  called: readonly Saved<Contact>[],
  paise: number,
): (One & { name: string }) | null {
  const fitting = those.filter(({ owedPaise }) => owedPaise === paise)
  const meant = fitting.length > 0 ? fitting : those
  for (const one of meant) {
    const others = meant.flatMap(({ party }) => (isSame(party, one.party) ? [] : party))
    if (others.length === 0) return { ...one, name: toldApart(one.party, called) }
    const mark = markOf(one.party, others)
    if (mark) return { ...one, name: `${one.party.displayName}, ${mark}` }
  }
  return null
}

/** Of whom the shop buys. */
export const suppliersOf = (shop: Shop) =>
  contacts(shop)
    .list({ where: { isActive: true } })
    .filter(({ type }) => type !== 'CUSTOMER')

export const suppliersCalled = (shop: Shop, said: string) => calledSo(suppliersOf(shop), said)

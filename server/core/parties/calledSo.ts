import { namesIn } from '../items/otherNames'
import type { Contact } from './parties'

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

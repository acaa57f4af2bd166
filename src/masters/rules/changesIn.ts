import { sameValues } from '#/billing/sameValues'

/**
 * What a form says that it did not say before anything was typed. A form writes some values in another way
 * than they came: sent as a change, such a one would undo another device's.
 */
export const changesIn = <Fields extends object>(
  typed: Fields,
  before: Fields,
): Partial<Fields> => {
  const old = new Map<string, unknown>(Object.entries(before))
  const changed = Object.entries(typed).filter(([name, value]) => !sameValues(value, old.get(name)))
  return Object.fromEntries(changed) as Partial<Fields>
}

const plain = (name: string): string => name.trim().replace(/\s+/g, ' ').toLowerCase()

/** The one that bears exactly this name; null where none does, or several: nobody could tell which was meant. */
export function onlyNamed<One>(
  all: readonly One[],
  name: string,
  nameOf: (one: One) => string,
): One | null {
  const sought = plain(name)
  if (!sought) return null
  const [found, ...others] = all.filter((one) => plain(nameOf(one)) === sought)
  return found && others.length === 0 ? found : null
}

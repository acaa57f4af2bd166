const isWord = (word: string): boolean => /\p{L}{3}/u.test(word)
const lower = (text: string): string => text.toLowerCase()

/**
 * What several records have in common in their names, for a card that looks them up by letters: whoever said
 * "चावल" chooses among "Basmati rice" and "Kolam rice" under "rice". What stands in a name stays as it was said;
 * null where they have nothing in common.
 */
export function asListed(spoken: string, names: readonly string[]): string | null {
  if (names.length < 2 || names.some((name) => lower(name).includes(lower(spoken)))) return spoken
  const words = names.map((name) => name.split(/[\s,]+/).filter(isWord))
  const countOf = (word: string) =>
    words.filter((other) => other.some((one) => lower(one) === lower(word))).length
  const most = Math.max(0, ...words.flat().map(countOf))
  if (most < 2) return null
  const shared = (words.find((name) => name.some((word) => countOf(word) === most)) ?? []).filter(
    (word) => countOf(word) === most,
  )
  const together = shared.join(' ')
  const isPhrase = names.filter((name) => lower(name).includes(lower(together))).length === most
  return isPhrase ? together : (shared.at(-1) ?? null)
}

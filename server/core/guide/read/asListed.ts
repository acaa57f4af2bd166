import type { Named } from '../names/NameBook'

const isWord = (word: string): boolean => /\p{L}{3}/u.test(word)
const lower = (text: string): string => text.toLowerCase()

/**
 * What several records have in common in their names, for a card that looks them up by letters: whoever said
 * "चावल" chooses among "Basmati rice" and "Kolam rice" under "rice". What stands in a name stays as it was said;
 * null where they have nothing in common.
 */
export function asListed(spoken: string, found: readonly Named[]): string | null {
  const names = found.map(({ names: [name = ''] }) => name)
  if (names.length < 2 || names.some((name) => lower(name).includes(lower(spoken)))) return spoken
  const words = names.map((name) => name.split(/[\s,]+/).filter(isWord))
  const counts = new Map<string, number>()
  for (const word of words.flatMap((name) => [...new Set(name.map(lower))])) {
    counts.set(word, (counts.get(word) ?? 0) + 1)
  }
  const most = [...counts.values()].reduce((one, other) => Math.max(one, other), 0)
  if (most < 2) return null
  const isShared = (word: string) => counts.get(lower(word)) === most
  const shared = (words.find((name) => name.some(isShared)) ?? []).filter(isShared)
  const together = shared.join(' ')
  const isPhrase = names.filter((name) => lower(name).includes(lower(together))).length === most
  return isPhrase ? together : (shared.at(-1) ?? null)
}

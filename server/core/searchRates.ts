import { GOODS_WORDS } from './goodsWords'
import { ENTRIES, type RateEntry } from './rateBook'
import type { CodeKind } from './rateBookTable'

/** In Hindi a dot below a letter is left out as often as not. */
const plain = (text: string): string => text.toLowerCase().normalize('NFD').replaceAll('\u093c', '')

const wordsOf = (text: string): string[] =>
  plain(text)
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter(Boolean)

const WORDS = new Map(
  ENTRIES.map((entry) => [
    entry,
    wordsOf(
      `${entry.description} ${entry.kind === 'HSN' ? (GOODS_WORDS[entry.prefix] ?? '') : ''}`,
    ),
  ]),
)

const SHORTEST_BEGINNING = 3

/** "tel" is oil, and only the beginning of a telephone. */
function fitOf(sought: string, words: readonly string[]): number {
  if (words.includes(sought)) return 3
  if (sought.length < SHORTEST_BEGINNING) return 0
  if (words.some((word) => word.startsWith(sought))) return 2
  return words.some((word) => word.includes(sought)) ? 1 : 0
}

/** "Neem soap" is a soap, though the book has no neem: what fits most of the words stands first. */
export function searchRates(text: string, kind: CodeKind): RateEntry[] {
  const ofKind = ENTRIES.filter((entry) => entry.kind === kind)
  if (/^\d/.test(text)) return ofKind.filter(({ prefix }) => prefix.startsWith(text))
  const sought = wordsOf(text)
  if (sought.length === 0) return text.trim() ? [] : ofKind
  const rated = ofKind.map((entry) => {
    const fits = sought.map((word) => fitOf(word, WORDS.get(entry) ?? []))
    const named = wordsOf(entry.description)
    return {
      entry,
      all: fits.every(Boolean),
      fit: fits.reduce((sum, fit) => sum + fit, 0),
      // An oil seed is a seed.
      isIt: sought.includes(named.at(-1) ?? '') ? 1 : 0,
      length: named.length,
    }
  })
  const hasAll = rated.some(({ all }) => all)
  return rated
    .filter(({ all, fit }) => (hasAll ? all : fit > 0))
    .sort((a, b) => b.fit - a.fit || b.isIt - a.isIt || a.length - b.length)
    .map(({ entry }) => entry)
}

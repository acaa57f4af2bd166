import { GOODS_WORDS, SERVICE_WORDS } from './goodsWords'
import { ENTRIES, type RateEntry } from './rateBook'
import type { CodeKind } from './rateBookTable'

/** Oil is oil in each script: "इंजन तेल" is what "engine oil" is. */
const SAME: Readonly<Record<string, string>> = {
  tel: 'oil',
  तेल: 'oil',
  તેલ: 'oil',
  इंजन: 'engine',
  એન્જિન: 'engine',
}

/** In Hindi a dot below a letter is left out as often as not. */
const plain = (text: string): string => text.toLowerCase().normalize('NFD').replaceAll('\u093c', '')

/** "Soaps" and "soap" are one word. */
const single = (word: string): string => word.replace(/(?<=[a-z]{3})(?<!s)s$/, '')

const wordsOf = (text: string): string[] =>
  plain(text)
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter(Boolean)
    .map((word) => SAME[word] ?? single(word))

/** Words that say how goods come, not what they are: soap bars are soap. */
const HOW = new Set(
  wordsOf(
    'fresh dried chilled other bars in forms prepared instant packaged worked ready services',
  ),
)

/** They name many things, or only what a thing is for: face cream is no face powder. */
const NO_THING = new Set(
  wordsOf(
    'oil sand powder face hand water paper parts bags goods sunflower beauty room milk fruit hair shaving baby steel support cream press copy table tablet pan rang ras patti goli cell service legal passenger vehicle waste government professional financial',
  ),
)

interface Known {
  entry: RateEntry
  words: readonly string[]
  /** What it is, by each of its names: "Biscuits, cakes and rusks" are three things. */
  things: readonly (readonly string[])[]
}

function known(entry: RateEntry): Known {
  const table = entry.kind === 'HSN' ? GOODS_WORDS : SERVICE_WORDS
  // "pen-drive" is one thing, and no pen.
  const own = (table[entry.prefix] ?? '').split(' ').map(wordsOf)
  const names = entry.description
    .split(/, | and | or /)
    .map((name) => wordsOf(name).filter((word) => !HOW.has(word)))
  return {
    entry,
    words: [...wordsOf(entry.description), ...own.filter(({ length }) => length === 1).flat()],
    things: [...names, ...own].filter(
      (name) => name.length > 1 || (name[0] !== undefined && !NO_THING.has(name[0])),
    ),
  }
}

const KNOWN = ENTRIES.map(known)
const SHORTEST_BEGINNING = 3

/** "tel" is oil, and only the beginning of a telephone. */
function fitOf(sought: string, words: readonly string[]): number {
  if (words.includes(sought)) return 2
  return sought.length >= SHORTEST_BEGINNING && words.some((word) => word.startsWith(sought))
    ? 1
    : 0
}

const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0)

/**
 * What fits every word. Where nothing does, only what the goods are: "Neem soap" is soap, though the book has no
 * neem, and engine oil is no soya oil: its rate would be fixed at that of food.
 */
export function searchRates(text: string, kind: CodeKind): RateEntry[] {
  const ofKind = KNOWN.filter(({ entry }) => entry.kind === kind)
  if (/^\d/.test(text)) {
    return ofKind.map(({ entry }) => entry).filter(({ prefix }) => prefix.startsWith(text))
  }
  const sought = wordsOf(text)
  if (sought.length === 0) return text.trim() ? [] : ofKind.map(({ entry }) => entry)
  const rated = ofKind.map(({ entry, words, things }) => {
    const fits = sought.map((word) => fitOf(word, words))
    const named = wordsOf(entry.description)
    const meant = things.filter((name) => name.every((word) => sought.includes(word)))
    return {
      entry,
      fit: fits.every(Boolean) ? sum(fits) : 0,
      thing: Math.max(0, ...meant.map((name) => name.length)),
      // Butter cookies are cookies.
      end: Math.max(0, ...meant.map((name) => sought.lastIndexOf(name.at(-1) ?? ''))),
      // An oil seed is a seed.
      isIt: sought.includes(named.at(-1) ?? '') ? 1 : 0,
      length: named.length,
    }
  })
  const by = rated.some(({ fit }) => fit > 0) ? 'fit' : 'thing'
  return rated
    .filter((one) => one[by] > 0)
    .sort((a, b) => b[by] - a[by] || b.end - a.end || b.isIt - a.isIt || a.length - b.length)
    .map(({ entry }) => entry)
}

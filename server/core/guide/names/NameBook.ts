import type { Heard } from '../words/numbers'
import { bonesOf, soundOf } from '../words/sound'

export interface Named {
  id: string
  /** Its name first, then what else it is called. */
  names: readonly string[]
  /** What goods of its kind are called in other languages. */
  kind?: readonly string[]
}

interface Entry<One> {
  one: One
  names: readonly (readonly string[])[]
  kind: ReadonlySet<string>
}

export const soundsIn = (name: string): string[] =>
  (name.match(/[\p{L}\p{M}]+|\d+(?:\.\d+)?/gu) ?? []).map((word) => soundOf(word)).filter(Boolean)

/** One letter more, less or other. */
function isNear(a: string, b: string): boolean {
  if (Math.abs(a.length - b.length) > 1 || Math.min(a.length, b.length) < 5) return false
  let same = 0
  while (same < a.length && a[same] === b[same]) same += 1
  const [restA, restB] = [a.slice(same), b.slice(same)]
  return restA.slice(1) === restB.slice(1) || restA.slice(1) === restB || restA === restB.slice(1)
}

function likeness(said: string, written: string): number {
  if (said === written) return 1
  if (said.length >= 3 && bonesOf(said) === bonesOf(written)) return 0.8
  if (said.length >= 4 && written.startsWith(said)) return 0.7
  // English words are written in Indian letters as each one hears them: "ટ્રેડર્સ" for "Traders".
  const consonants = withoutVowels(said)
  if (consonants.length >= 4 && consonants === withoutVowels(written)) return 0.65
  return isNear(said, written) ? 0.6 : 0
}

const withoutVowels = (sound: string): string => sound.replace(/[aeiou]/g, '')

const LONGEST_NAME = 6

/** Finds records by what people say for them, in whichever letters. */
export class NameBook<One extends Named> {
  readonly #entries: readonly Entry<One>[]
  readonly #words = new Set<string>()
  readonly #starts = new Set<string>()

  constructor(records: readonly One[]) {
    this.#entries = records.map((one) => ({
      one,
      names: one.names.map(soundsIn).filter(({ length }) => length > 0),
      kind: new Set(one.kind?.map(soundOf)),
    }))
    for (const { names } of this.#entries) {
      for (const name of names) {
        name.forEach((word) => this.#words.add(word))
        // "Toor dal" is how people call "Toor dal 500 g".
        for (let end = 2; end <= name.length; end += 1)
          this.#starts.add(name.slice(0, end).join(' '))
      }
    }
  }

  hasWord = (sound: string): boolean => this.#words.has(sound)

  /** How many words from here on begin a name, or are all of it: two at least, else 0. */
  lengthAt(words: readonly Heard[], at: number): number {
    const most = Math.min(LONGEST_NAME, words.length - at)
    for (let length = most; length >= 2; length -= 1) {
      const part = words.slice(at, at + length)
      if (part.slice(1).some(({ isNew }) => isNew)) continue
      if (this.#starts.has(part.map(({ sound }) => sound).join(' '))) return length
    }
    return 0
  }

  /** Those that fit best, which are several where nothing tells them apart. */
  find(said: readonly string[]): One[] {
    if (said.length === 0) return []
    let best = 0
    let found: One[] = []
    for (const entry of this.#entries) {
      const score = fit(said, entry)
      if (score < best || score === 0) continue
      if (score > best) found = []
      best = score
      found.push(entry.one)
    }
    return found
  }
}

function fit<One>(said: readonly string[], { names, kind }: Entry<One>): number {
  return Math.max(0, ...names.map((name) => fitOfName(said, name, kind)))
}

/** Every word that was said has to be in the name, or the whole name among the words. */
function fitOfName(
  said: readonly string[],
  name: readonly string[],
  kind: ReadonlySet<string>,
): number {
  let sum = 0
  let heard = 0
  const used = new Set<number>()
  for (const word of said) {
    let best = kind.has(word) ? 0.65 : 0
    let place = -1
    name.forEach((written, at) => {
      const like = used.has(at) ? 0 : likeness(word, written)
      if (like > best) [best, place] = [like, at]
    })
    if (place >= 0) used.add(place)
    if (best > 0) heard += 1
    sum += best
  }
  const isWhole = used.size === name.length
  const isAll = heard === said.length
  if (!isAll && !(isWhole && heard * 2 > said.length)) return 0
  return Math.round((sum / said.length + (isWhole ? 0.5 : 0) - (isAll ? 0 : 0.5)) * 1000)
}

import { bonesOf, skeletonOf } from '../words/sound'
import { groupsOf, meansTheSame } from './sameWords'

/** One letter more, less or other, behind the first. */
function isNear(a: string, b: string): boolean {
  if (Math.abs(a.length - b.length) > 1 || Math.min(a.length, b.length) < 5) return false
  let same = 0
  while (same < a.length && a[same] === b[same]) same += 1
  const [restA, restB] = [a.slice(same), b.slice(same)]
  return (
    same > 0 &&
    (restA.slice(1) === restB.slice(1) || restA.slice(1) === restB || restA === restB.slice(1))
  )
}

/** "Rameshbhai", "Kamladevi", "schoolvala": a name with its honour behind it. */
const HONOUR_BEHIND = /(?<=.{3})(?:bhai|ben|be|devi|lal|sinhe?|sing|ji|kaka|val[aei])$/
/** "Masks", "kurtiyan", "ખુરશીઓ". */
const MANY = /(?<=.{3})(?:s|o|on|iyan|iyon|en)$/
const singular = (sound: string): string => sound.replace(/(?<=.{3})s$/, '')
const END = /(?<=.{2})[aeiou]+$/

export const withoutHonourBehind = (sound: string): string => sound.replace(HONOUR_BEHIND, '')

/** "એસેસરીઝ" are accessories, and "ग्लूकोज़" is glucose. */
export const hissed = (skeleton: string): string => skeleton.replace(/j/g, 's').replace(/ks/g, 's')

/** The last "e" of "glove" is silent. */
const vowelsIn = (sound: string): number =>
  (sound.replace(/e$/, '').match(/[aeiouy]+/g) ?? []).length

/** A word of the name itself, if in another language. */
export const KNOWN = 0.9
/** Only the beginning of a word was said. */
export const BEGUN = 0.7

/** "Chaas" is buttermilk, and not many a "cha". */
const oneOf = (said: string): string => (groupsOf(said).size > 0 ? said : said.replace(MANY, ''))

/** How much a word is like the one that was said; 0 where it is another. */
export function likeness(said: string, written: string): number {
  if (said === written) return 1
  if (withoutHonourBehind(said) === written || said.replace(MANY, '') === written) return 0.95
  if (meansTheSame(oneOf(said), written)) return 0.9
  const isKnown = groupsOf(said).size > 0
  if (isKnown && groupsOf(written).size > 0) return 0
  if (said.length >= 3 && bonesOf(said) === bonesOf(written)) return 0.8
  if (said.length >= 4 && said.replace(END, '') === written.replace(END, '')) return 0.8
  // "Pani" is water, and no beginning of paneer.
  if (said.length >= 4 && !isKnown && written.startsWith(said)) return BEGUN
  // English words are written in Indian letters as each one hears them: "ટ્રેડર્સ" for "Traders".
  const [skeleton, other] = [skeletonOf(singular(said)), skeletonOf(singular(written))]
  const isSpelt =
    skeleton.length > 3
      ? hissed(skeleton) === hissed(other)
      : skeleton.length === 3 && skeleton === other && vowelsIn(said) === vowelsIn(written)
  if (isSpelt) return 0.65
  return isNear(said, written) ? 0.6 : 0
}

/** How much each word is like the one that was said. */
export type Likes = ReadonlyMap<string, number>

/** What is left of words that are alike, whichever way: it hears less than any of them. */
const consonantsOf = (sound: string): string =>
  sound
    .replace(/[aeiouhy]+/g, '')
    .replaceAll('g', 'j')
    .replace(/(.)\1+/g, '$1')

const keysOf = (sound: string): ReadonlySet<string> =>
  new Set([consonantsOf(sound), hissed(skeletonOf(sound)), hissed(skeletonOf(singular(sound)))])

/**
 * The words of all names. Each of them compared with each word of a question took half a second in a shop with ten
 * thousand customers, so only those are compared that may be alike.
 */
export class AlikeWords {
  readonly #words: readonly string[]
  /** Where words stand that have the same consonants, meaning or first letter. */
  readonly #sounding = new Map<string, number[]>()
  readonly #meaning = new Map<number, number[]>()
  readonly #beginning = new Map<string, number[]>()

  constructor(words: Iterable<string>) {
    this.#words = [...words]
    this.#words.forEach((word, at) => {
      for (const key of keysOf(word)) listUnder(this.#sounding, key, at)
      listUnder(this.#beginning, word.slice(0, 1), at)
      for (const group of groupsOf(word)) listUnder(this.#meaning, group, at)
    })
  }

  likes(said: string): Likes {
    const places = new Set<number>()
    for (const one of new Set([said, said.replace(MANY, ''), withoutHonourBehind(said)])) {
      for (const key of keysOf(one)) {
        for (const at of this.#sounding.get(key) ?? []) places.add(at)
      }
      for (const group of groupsOf(one)) {
        for (const at of this.#meaning.get(group) ?? []) places.add(at)
      }
    }
    for (const at of this.#beginning.get(said.slice(0, 1)) ?? []) {
      const word = this.#words[at] ?? ''
      if (word.startsWith(said) || isNear(said, word)) places.add(at)
    }
    const likes = new Map<string, number>()
    // In their own order: names that fit alike are told in it.
    for (const at of [...places].toSorted((a, b) => a - b)) {
      const word = this.#words[at] ?? ''
      const like = likeness(said, word)
      if (like > 0) likes.set(word, like)
    }
    return likes
  }
}

export function listUnder<Key>(lists: Map<Key, number[]>, key: Key, at: number): void {
  const list = lists.get(key)
  if (list) list.push(at)
  else lists.set(key, [at])
}

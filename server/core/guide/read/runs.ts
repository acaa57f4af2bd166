import { HONOURS, namedSounds } from '../names/NameBook'
import { isOf, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { SIZED } from '../words/vocabulary'
import { knows } from './known'
import { verbAt, verbIn } from './verbs'

/** Some words of a question: the first, and the one behind the last. */
export interface Place {
  at: number
  end: number
}

export const isIn = (at: number, place: Place): boolean => at >= place.at && at < place.end

export type Part = 'to' | 'agent' | 'from' | 'of'

/** Words that stand together and mean nothing to the guide: somebody's or something's name. */
export interface Run {
  words: readonly Word[]
  /** The place of the first among the words of the question. */
  at: number
  /** Whether somebody gives or gets: "Gita ne", "Gita ko". */
  part: Part | null
}

export const textOf = (words: readonly Word[]): string => words.map(({ text }) => text).join(' ')
export const soundsOf = (words: readonly Word[]): string[] => namedSounds(words)

/** Little words that only Gujarati has. */
const GUJARATI = wordSet(
  'che nu no ni na ma ane mate thi pasethi bhave lekhe rupiya joie vala vali',
)

/** As the verb is, so is the sentence: "ne aapya", "ne diye". */
function isGujarati(said: Said): boolean {
  const verb = verbIn(said)
  if (verb) return verb.tongue === 'gu'
  return said.lang === 'gu' || said.words.some((word) => !word.isName && GUJARATI.has(word.sound))
}

/** Hindi says "Gita ne" of whoever gives, Gujarati says the same of whoever gets. */
function partAfter(said: Said, word: Word | undefined, next: Word | undefined): Part | null {
  if (!word || word.isNew || word.isName) return null
  if (word.sound === 'ne') {
    const isTo = knows('Gujarati says "ne" of whoever gets') && word.script !== 'hi'
    return isTo && isGujarati(said) ? 'to' : 'agent'
  }
  if (word.text === 'એ' || (word.sound === 'e' && isGujarati(said))) return 'agent'
  // "Gita ke liye" is for her.
  if (isOf(word) && next?.means.has('to') && !next.isNew) return 'to'
  // English has them in front, and "તો" only stresses the name.
  if (word.sound === 'to' || /^(for|from|by|of|the)$/i.test(word.text)) return null
  if (word.means.has('to')) return 'to'
  if (word.means.has('from')) return 'from'
  return word.means.has('of') ? 'of' : null
}

const BEFORE = new Map<string, Part>([
  ['to', 'to'],
  ['for', 'to'],
  ['from', 'from'],
  ['by', 'agent'],
  ['of', 'of'],
])

/** What the words behind a name say of whom it names. */
export function partBehind(said: Said, end: number): Part | null {
  const first = said.words[end]
  // English names whoever gives by order alone: "Gita paid 500".
  if (first && !first.isNew && verbAt(said.words, end)?.tongue === 'en') return 'agent'
  // "Scrap wale ne" is he who deals in it, and "doctor saab ko" is to the doctor.
  const isMore =
    first?.isNew === false && !first.isName && (SIZED.has(first.sound) || HONOURS.has(first.sound))
  const next = isMore ? end + 1 : end
  return partAfter(said, said.words[next], said.words[next + 1])
}

/** Whether whoever is named from one word to another gives or gets. */
export function partBeside(said: Said, at: number, end: number): Part | null {
  const before = said.words[at - 1]
  const part = before?.isName === false ? BEFORE.get(before.text.toLowerCase()) : undefined
  // "Aaj to Gita 500 de gayi": English has its verb in front.
  const isThen = part === 'to' && (verbIn(said)?.at ?? 0) >= end && verbIn(said)!.tongue !== 'en'
  return partBehind(said, end) ?? (isThen ? null : (part ?? null))
}

const isNameWord = ({ isName, millis, means, text }: Word): boolean =>
  isName || (millis === undefined && means.size === 0 && /[\p{L}\d]/u.test(text))

/** "Gita store": a word that is in many names belongs to the one before it. */
const isJoined = ({ means, isNew }: Word): boolean => means.has('shop') && !isNew

export function runsOf(said: Said): Run[] {
  const { words } = said
  const runs: Run[] = []
  for (let at = 0; at < words.length;) {
    if (!isNameWord(words[at]!)) {
      at += 1
      continue
    }
    let end = at + 1
    while (end < words.length && (isNameWord(words[end]!) || isJoined(words[end]!))) {
      const { isNew, isName, startsName = false } = words[end]!
      // A whole name of the shop ends where it ends, whatever stands beside it.
      if (isNew || startsName || isName !== words[at]!.isName) break
      end += 1
    }
    runs.push({ words: words.slice(at, end), at, part: partBeside(said, at, end) })
    at = end
  }
  return runs
}

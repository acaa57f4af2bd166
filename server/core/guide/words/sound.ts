/** Each letter with its sound. */
const pairsOf = (letters: string): Readonly<Record<string, string>> =>
  Object.fromEntries(letters.split(/\s+/).map((pair) => pair.split(':')))

/** Consonants of Devanagari, by their place in the script. Gujarati has the same letters in the same order. */
const CONSONANTS = pairsOf(
  `क:k ख:kh ग:g घ:gh ङ:n च:ch छ:ch ज:j झ:jh ञ:n ट:t ठ:th ड:d ढ:dh ण:n त:t थ:th द:d ध:dh न:n ऩ:n प:p फ:f
  ब:b भ:bh म:m य:y र:r ऱ:r ल:l ळ:l व:v श:s ष:s स:s ह:h क़:k ख़:kh ग़:g ज़:j ड़:d ढ़:dh फ़:f`,
)
const VOWELS = pairsOf('अ:a आ:a इ:i ई:i उ:u ऊ:u ऋ:ri ऍ:e ए:e ऐ:e ऑ:o ओ:o औ:o')
const SIGNS = pairsOf('ा:a ि:i ी:i ु:u ू:u ृ:ri ॅ:e े:e ै:e ॉ:o ो:o ौ:o')
const SILENT = '्'
const GUJARATI = /[\u0a80-\u0aff]/
const TO_DEVANAGARI = 0x0a_80 - 0x09_00

export type Script = 'latin' | 'hi' | 'gu'

export const scriptOfWord = (word: string): Script =>
  GUJARATI.test(word) ? 'gu' : /[\u0900-\u097f]/.test(word) ? 'hi' : 'latin'

interface Syllable {
  consonant: string
  /** Null where none is written, and the script means a short "a". */
  vowel: string | null
}

function syllablesOf(word: string): Syllable[] {
  const syllables: Syllable[] = []
  for (const letter of word) {
    const last = syllables.at(-1)
    const consonant = CONSONANTS[letter]
    if (consonant !== undefined) syllables.push({ consonant, vowel: null })
    else if (VOWELS[letter] !== undefined) syllables.push({ consonant: '', vowel: VOWELS[letter] })
    else if (SIGNS[letter] !== undefined && last) last.vowel = SIGNS[letter]
    else if (letter === SILENT && last) last.vowel = ''
    // Said through the nose: written as a dot or a half moon.
    else if (letter === 'ं' || letter === 'ँ') syllables.push({ consonant: 'n', vowel: '' })
  }
  return syllables
}

/** "नमकीन" is said "namkin": an unwritten "a" is silent at the end, and between two others. */
function said(syllables: readonly Syllable[]): string {
  const vowels = syllables.map(({ vowel }) => vowel)
  for (let at = vowels.length - 1; at >= 0; at -= 1) {
    if (vowels[at] !== null) continue
    const isLast = at === vowels.length - 1
    const isBetween = Boolean(vowels[at + 1]) && at > 0 && vowels[at - 1] !== ''
    vowels[at] = (isLast && at > 0) || (isBetween && syllables[at + 1]?.consonant) ? '' : 'a'
  }
  return syllables.map(({ consonant }, at) => consonant + (vowels[at] ?? '')).join('')
}

function inLatin(word: string): string {
  const devanagari = word
    .normalize('NFC')
    .replace(/[\u0a80-\u0aff]/g, (letter) =>
      String.fromCharCode(letter.charCodeAt(0) - TO_DEVANAGARI),
    )
    // "ज्ञान" is said "gyan".
    .replaceAll('ज्ञ', 'ग्य')
    // A dot below makes a letter of its own.
    .replace(/([कखगजडढफ])\u093c/g, '$1')
    .replaceAll('\u093c', '')
  // At the end it is hardly heard: "કેટલું" is typed "ketlu".
  return said(syllablesOf(devanagari.replace(/[ंँ]$/, '')))
}

const FOLDS: readonly (readonly [RegExp, string])[] = [
  [/sch/g, 'sk'],
  [/c+h+(ch+)?/g, 'ch'],
  [/ph/g, 'f'],
  [/ksh/g, 'ks'],
  [/sh/g, 's'],
  [/x/g, 'ks'],
  [/w/g, 'v'],
  [/z/g, 'j'],
  [/q/g, 'k'],
  [/c(?=[eiy])/g, 's'],
  [/c(?!h)/g, 'k'],
  [/aa+/g, 'a'],
  [/ee+|ii+|ea/g, 'i'],
  [/oo+|uu+/g, 'u'],
  // "Chai" is tea, and "che" is "is".
  [/ay$/, 'ai'],
  [/ai(?!$)|ei|a?ey|ay(?![aeiou])/g, 'e'],
  [/au|ou|ow/g, 'o'],
  [/([a-z])\1+/g, '$1'],
  [/y$/, 'i'],
  [/es$/, 's'],
  [/(?<=[aeiou])h$/, ''],
  [/m(?=[bcdfgjkpstv])/g, 'n'],
  // "કલેક્શન" and "એક્સપાયર" are English, and were learned as that.
  [/^kaleksan$/, 'kolektion'],
  [/^eksa?payar$/, 'ekspire'],
]

const known = new Map<string, string>()

/**
 * Tea in Gujarati leaves its end out, "after" sounds like "back", "tel" is oil, "site" sounds like "set", and "bread",
 * "ready" and "taiyar" are read otherwise than they are said.
 */
const OTHERWISE = new Map([
  ['ચા', 'chai'],
  ['પછી', 'bad'],
  ['tell', 'tell'],
  ['ब्रेड', 'brid'],
  ['બ્રેડ', 'brid'],
  ['साइट', 'site'],
  ['साईट', 'site'],
  ['સાઇટ', 'site'],
  ['સાઈટ', 'site'],
  ['तैयार', 'teyar'],
  ['તૈયાર', 'teyar'],
  ['रेडी', 'ridi'],
  ['રેડી', 'ridi'],
])

function fold(word: string): string {
  const other = OTHERWISE.get(word.toLowerCase())
  if (other) return other
  const latin = scriptOfWord(word) === 'latin' ? word.normalize('NFD') : inLatin(word)
  const letters = latin.toLowerCase().replace(/[^a-z0-9]/g, '')
  return FOLDS.reduce((text, [from, to]) => text.replace(from, to), letters)
}

/** "Rameshbhai" sounds as "Ramesh" and "bhai" do. */
const HONOURED = /^(.{3,})(bhai|ben|ભાઈ|ભાઇ|બેન|भाई|बेन)$/iu

/**
 * How a word sounds, in whichever letters it is written: "cheeni", "chini", "चीनी" and "ચીની" are one. It is
 * how a question finds what the shop has written in another way.
 */
export function soundOf(word: string): string {
  const before = known.get(word)
  if (before !== undefined) return before
  const [, name = '', honour = ''] = HONOURED.exec(word) ?? []
  const sound = honour ? fold(name) + fold(honour) : fold(word)
  if (known.size > 50_000) known.clear()
  known.set(word, sound)
  return sound
}

/** Some words, as they sound. */
export const wordSet = (words: string): ReadonlySet<string> =>
  new Set(words.trim().split(/\s+/).map(soundOf))

/** What is left of a sound when its vowels are heard badly: "haldi" and "haladi" are one. */
export const bonesOf = (sound: string): string =>
  sound
    // A broker, "dalal", is no "dal".
    .replace(/(?<=(.))a(?!\1)/g, '')
    .replace(/e/g, 'i')
    .replace(/o/g, 'u')
    .replace(/(?<=[bcdgjkptr])h/g, '')
    .replace(/([a-z])\1+/g, '$1')

/**
 * The consonants alone, as English words keep them when Indian letters spell them: "packaging" and "પેકેજિંગ". Its
 * first vowel tells "office" from "face".
 */
export const skeletonOf = (sound: string): string =>
  sound
    // "Night", "drawing" and "collection" are spelt otherwise than they are said.
    .replace(/(?<=i)ght/g, 't')
    .replace(/(?<=[ao])v(?=in|[^aeiou])/g, '')
    .replace(/^vho/, 'ho')
    .replace(/tion/g, 'sn')
    .replace(/g/g, 'j')
    .replace(/(?<=[bcdgjkptr])h/g, '')
    .replace(/(?<=.)[aeiouy]/g, '')
    .replace(/^[aeiouy]/, 'a')
    .replace(/([a-z])\1+/g, '$1')

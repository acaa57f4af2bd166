import { SHOP_TYPES, type ShopType } from './shopTypes'

/** Who types these looks for the one row that takes any shop. */
const ANY_SHOP = ['other', 'others', 'something else', 'something', 'else', 'अन्य', 'दूसरा', 'અન્ય']

/** Said with almost every kind of shop, so they tell none from another. */
const FILLERS = [
  'shop',
  'shops',
  'store',
  'stores',
  'pump',
  'dukan',
  'ki',
  'ka',
  'ni',
  'ghar',
  'se',
  'and',
  'the',
  'of',
  'दुकान',
  'की',
  'का',
  'पंप',
  'દુકાન',
  'ની',
  'પંપ',
]

/** Signs that people write one for the other: "दाँत" and "दांत", "ક્લિનિક" and "ક્લીનીક", "ડૉક્ટર" and "ડોક્ટર". */
const READ_AS = new Map([
  ['\u0901', '\u0902'],
  ['\u0940', '\u093f'],
  ['\u0942', '\u0941'],
  ['\u0949', '\u094b'],
  ['\u0ac0', '\u0abf'],
  ['\u0ac2', '\u0ac1'],
  ['\u0ac9', '\u0acb'],
])

/** The same of our words in English letters: "saari", "doodh" and "dawa" are "sari", "dudh" and "dava". */
const SPELT_AS: readonly (readonly [string, string])[] = [
  ['aa', 'a'],
  ['ee', 'i'],
  ['oo', 'u'],
  ['w', 'v'],
]

const oneSpelling = (text: string): string =>
  SPELT_AS.reduce((spelt, [often, also]) => spelt.replaceAll(often, also), text)

const plain = (text: string): string =>
  oneSpelling(text.toLowerCase())
    .normalize('NFC')
    // The dot below a letter is left out as often as not.
    .replaceAll('\u093c', '')
    .replace(/\p{M}/gu, (sign) => READ_AS.get(sign) ?? sign)
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .trim()

/** Whoever sells it: "doodhwala", "दूधवाला" and "દૂધવાળા" sell milk. */
const SELLER = /(?<=..)(val[aei]|वाल[ाेि]|વાળ[ાોિ])$/

const wordsOf = (text: string): string[] => text.split(' ')

const holdsPhrase = (text: string, phrase: string): boolean => ` ${text} `.includes(` ${phrase} `)

const PLAIN_FILLERS = new Set(FILLERS.map(plain))

function termsOf(query: string): string[] {
  const words = wordsOf(query)
  const telling = words.filter((word) => !PLAIN_FILLERS.has(word))
  const terms = telling.length > 0 ? telling : words
  return [...new Set(terms.map((word) => word.replace(SELLER, '')))]
}

function candidateOf(row: ShopType, show: (label: string) => string) {
  const label = plain(`${row.label} ${show(row.label)}`)
  const entries = row.words.map(plain)
  const labelWords = wordsOf(label)
  return {
    row,
    label,
    entries,
    labelWords,
    phraseWords: entries.filter((entry) => entry.includes(' ')).flatMap(wordsOf),
    starts: [...labelWords, ...entries.flatMap(wordsOf)],
    score: 0,
  }
}

type Candidate = ReturnType<typeof candidateOf>

/** From the surest sign to the weakest: as soon as one is found for any shop, the weaker do not count. */
const SIGNS: readonly ((candidate: Candidate, term: string) => number)[] = [
  ({ labelWords, entries }, term) => {
    const [inLabel, isEntry] = [labelWords.includes(term), entries.includes(term)]
    if (inLabel) return isEntry ? 14 : 13
    return isEntry ? 12 : 0
  },
  ({ phraseWords }, term) => (phraseWords.includes(term) ? 11 : 0),
  ({ starts }, term) => (starts.some((word) => word.startsWith(term)) ? 10 : 0),
]

/** The shops that fit what was typed, the best first. `show` gives a label as it is shown. */
export function findShopTypes(
  query: string,
  show: (label: string) => string = (label) => label,
): ShopType[] {
  const wanted = plain(query)
  const listed = SHOP_TYPES.filter(({ hidden }) => !hidden)
  if (wanted === '') return listed
  if (ANY_SHOP.some((name) => plain(name) === wanted))
    return SHOP_TYPES.filter(({ key }) => key === 'other')

  const candidates = listed.map((row) => candidateOf(row, show))
  if (wanted.includes(' ')) {
    for (const candidate of candidates) {
      const texts = [candidate.label, ...candidate.entries]
      if (texts.some((text) => holdsPhrase(text, wanted))) candidate.score += 100
    }
  }
  for (const term of termsOf(wanted)) {
    for (const sign of SIGNS) {
      const points = candidates.map((candidate) => sign(candidate, term))
      if (points.every((point) => point === 0)) continue
      candidates.forEach((candidate, at) => (candidate.score += points[at] ?? 0))
      break
    }
  }
  return candidates
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map(({ row }) => row)
}

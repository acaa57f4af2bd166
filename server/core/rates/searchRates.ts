import { soundOf } from '../guide/words/sound'
import { GOODS_WORDS, SERVICE_WORDS } from './goodsWords'
import { ENTRIES, type RateEntry } from './rateBook'
import type { CodeKind } from './rateBookTable'

/** Oil is oil in each script: "इंजन तेल" is what "engine oil" is. */
const SAME: ReadonlyMap<string, string> = new Map([
  ['tel', 'oil'],
  ['तेल', 'oil'],
  ['તેલ', 'oil'],
  ['इंजन', 'engine'],
  ['એન્જિન', 'engine'],
])

/** Of "i" and "u"; the short ones stand just before them. */
const LONG = /\u0908|\u090a|\u0940|\u0942|\u0a88|\u0a8a|\u0ac0|\u0ac2/g

/** As often as not, letters are written without the dot that belongs below or above, and the long ones short. */
const plain = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/\u093c|[\u0901\u0902\u0a82](?!\p{L})/gu, '')
    .replace(LONG, (letter) => String.fromCharCode(letter.charCodeAt(0) - 1))

/** "Soaps" and "soap" are one word, and so are "batteries" and "battery". */
const single = (word: string): string =>
  word
    .replace(/(?<=[a-z]{2}(?:ch|sh|ss|x))es$/, '')
    .replace(/(?<=[a-z]{3})(?<!s)s$/, '')
    .replace(/(?<=[a-z]{2})(?:ie|y)$/, 'i')
    .replace(/(?<=[a-z]{2})oe$/, 'o')

/** How much of it there is, as in "500 ml" and "1kg", and what only joins two words. */
const SAYS_NOTHING =
  /^(\d.*|kg|gms?|g|l|m|ltr|litres?|ml|pcs|mm|cm|inch|pack|packet|किलो|ग्राम|लिटर|કિલો|ગ્રામ|લિટર|of|ka|ki|ke|no|ni|nu|का|कि|के|નો|નિ|નુ|ના)$/

const wordsOf = (text: string): string[] =>
  plain(text)
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter((word) => word !== '' && !SAYS_NOTHING.test(word))
    .map((word) => SAME.get(word) ?? single(word))

/** "172 પાનાં" are the pages of a notebook, though the word alone is a spanner. */
const PAGES = /\d\s*(?:pana|पाना|પાનાં?)(?![\p{L}\p{M}])/giu

/** Words that say how goods come, not what they are: soap bars are soap. */
const HOW = new Set(
  wordsOf(
    'fresh dried chilled other bars in forms prepared instant packaged worked ready services',
  ),
)

/** They name many things, or only what a thing is for: face cream is no face powder. */
const NO_THING = new Set(
  wordsOf(
    'oil sand powder face hand water paper parts bags goods sunflower beauty room milk fruit hair shaving baby steel support cream press copy table tablet pan rang ras patti goli cell service legal passenger vehicle waste government professional financial glass brush belt other suit medical electric canvas metal copper cap top pin door dog cattle sweet chip pump cylinder सिलेंडर સિલિન્ડર पाउडर પાઉડર पट्टी पत्ती petrol पेट्रोल પેટ્રોલ diesel hsd डीजल ડીઝલ cng सीएनजी સીએનજી beer बीयर બિયર wine वाइन વાઇન whisky whiskey rum vodka brandy daru sharab व्हिस्की रम वोडका शराब दारू વ્હિસ્કી રમ વોડકા દારૂ',
  ),
)

/** Whatever stands after them is one, too: a toy car is no car. */
const PLAYED_WITH = new Set(
  wordsOf('toy khilona ramakda खिलौना खिलौने રમકડાં રમકડું રમકડાની રમકડાનો રમકડાનું રમકડાના'),
)

/** Whatever stands before them is another thing than its name: a pencil box is no pencil. */
const MAKES_ANOTHER = new Set(
  wordsOf(
    'oil water milk cream paper box brush stand holder rack cover case cleaner polish opener rod blade cutter maker machine hook clip strap guard protector mat pad lace leave wash remover strainer spray solution food feed seed scrap pump regulator shelf vase pot bowl plate colour color tablet dani dabba dabbo डिब्बा दानी स्टैंड कवर मशीन ડબ્બો દાની સ્ટેન્ડ કવર મશીન dyeing ડાઈંગ ડાઇંગ રંગાટ',
  ),
)

/** They say least: a tailor's labour is tailoring, which has a rate of its own, and "paneer tikka" is no vaccine. */
const SAYS_LEAST = new Set(wordsOf('labour मजदूरी लेबर મજૂરી લેબર washing वॉशिंग વોશિંગ tika teeka टीका'))
const weightOf = (name: readonly string[]): number =>
  name.length === 1 && SAYS_LEAST.has(name[0] ?? '') ? 0.5 : name.length

interface Known {
  entry: RateEntry
  description: readonly string[]
  /** What may be typed for it: single words in any order, and its longer names, which are one thing each. */
  typed: readonly (readonly string[])[]
  /** What it is, by each of its names: "Biscuits, cakes and rusks" are three things. */
  things: readonly (readonly string[])[]
}

function known(entry: RateEntry): Known {
  const table = entry.kind === 'HSN' ? GOODS_WORDS : SERVICE_WORDS
  // "pen-drive" is one thing, and no pen.
  const own = (table[entry.prefix] ?? '').split(' ').map(wordsOf)
  const description = wordsOf(entry.description)
  const names = entry.description
    .split(/, | and | or /)
    .map((name) => wordsOf(name).filter((word) => !HOW.has(word)))
  return {
    entry,
    description,
    typed: [
      [...description, ...own.filter(({ length }) => length === 1).flat()],
      ...own.filter(({ length }) => length > 1),
    ],
    things: [...names, ...own].filter(
      (name) => name.length > 1 || (name[0] !== undefined && !NO_THING.has(name[0])),
    ),
  }
}

const SHORTEST_CODE = 4
/** A chapter of the law is no code that a bill could bear, and neither are five digits. */
const KNOWN = ENTRIES.filter(
  ({ prefix }) => prefix.length >= SHORTEST_CODE && prefix.length % 2 === 0,
).map(known)
const SHORTEST_BEGINNING = 3

/** What was typed: a word of the book, or the beginning of one. */
interface Sought {
  word: string
  isWhole: boolean
}

/** "tel" is oil, and only the beginning of a telephone. A bat is none of batteries: the half has to be there. */
function fitOf({ word: sought, isWhole }: Sought, words: readonly string[]): number {
  if (words.includes(sought)) return 2
  const isBeginning = (word: string) => word.startsWith(sought) && sought.length * 2 >= word.length
  return !isWhole && sought.length >= SHORTEST_BEGINNING && words.some(isBeginning) ? 1 : 0
}

const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0)

/** How well some words can be typed for it; 0 unless each of them can. */
function fitsOf(sought: readonly Sought[], { typed: [single = [], ...names] }: Known): number {
  const ofNames = names.filter(({ length }) => length === sought.length)
  return Math.max(
    ...[single, ...ofNames].map((words) => {
      const fits = sought.map((word) => fitOf(word, words))
      return fits.every(Boolean) ? sum(fits) : 0
    }),
  )
}

/** Shorter sounds are those of many words. */
const SHORTEST_SOUND = 4

/** The entries of a kind, and all their words by the sound of them: nobody spells Hindi in Latin letters alike. */
function bookOf(kind: CodeKind) {
  const entries = KNOWN.filter(({ entry }) => entry.kind === kind)
  const words = [...new Set(entries.flatMap(({ typed }) => typed.flat()))]
  return { entries, words, bySound: new Map(words.map((word) => [soundOf(word), word])) }
}
const BOOKS = { HSN: bookOf('HSN'), SAC: bookOf('SAC') }

function heardAs(word: string, { words, bySound }: ReturnType<typeof bookOf>): Sought {
  if (words.includes(word)) return { word, isWhole: true }
  const sound = soundOf(word)
  const heard = sound.length < SHORTEST_SOUND ? undefined : bySound.get(sound)
  const isBegun = fitOf({ word, isWhole: false }, words) > 0
  return heard && !isBegun ? { word: heard, isWhole: true } : { word, isWhole: false }
}

/**
 * What fits every word. Where nothing does, only what the goods are: "Neem soap" is soap, though the book has no
 * neem, and engine oil is no soya oil: its rate would be fixed at that of food.
 */
export function searchRates(text: string, kind: CodeKind): RateEntry[] {
  const book = BOOKS[kind]
  const ofKind = book.entries
  // “19 kg cylinder” begins with a number, too.
  if (/^\d+$/.test(text)) {
    return ofKind.map(({ entry }) => entry).filter(({ prefix }) => prefix.startsWith(text))
  }
  const withoutPages = wordsOf(text.replace(PAGES, ' '))
  const words = withoutPages.length > 0 ? withoutPages : wordsOf(text)
  const typed = words.map((word) => heardAs(word, book))
  const sought = typed.map(({ word }) => word)
  if (sought.length === 0) return text.trim() ? [] : ofKind.map(({ entry }) => entry)
  const last = sought.findLastIndex((word) => MAKES_ANOTHER.has(word))
  const endOf = (name: readonly string[]) => sought.lastIndexOf(name.at(-1) ?? '')
  const isToy = (name: readonly string[]) => name.some((word) => PLAYED_WITH.has(word))
  const rated = ofKind.map((one) => {
    const { entry, things, description } = one
    const meant = things.filter(
      (name) => endOf(name) >= last && name.every((word) => sought.includes(word)),
    )
    return {
      entry,
      fit: fitsOf(typed, one),
      thing: Math.max(0, ...meant.map(weightOf)),
      // Butter cookies are cookies.
      end: meant.some(isToy) ? sought.length : Math.max(0, ...meant.map(endOf)),
      // An oil seed is a seed.
      isIt: sought.includes(description.at(-1) ?? '') ? 1 : 0,
      length: description.length,
    }
  })
  const by = rated.some(({ fit }) => fit > 0) ? 'fit' : 'thing'
  return rated
    .filter((one) => one[by] > 0)
    .sort(
      (a, b) =>
        b[by] - a[by] ||
        b.thing - a.thing ||
        b.end - a.end ||
        b.isIt - a.isIt ||
        a.length - b.length,
    )
    .map(({ entry }) => entry)
}

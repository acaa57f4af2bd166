// Hindi and Gujarati are written in their own letters, and in Latin ones as everybody likes: "grahak",
// "graahak", ग्राहक and ગ્રાહક sound the same.

const CONSONANTS =
  'k kh g gh n c ch j jh n t th d dh n t th d dh n n p f b bh m y r r l l l v s s s h'
const consonants = CONSONANTS.split(' ')
/** The Gujarati block has the order of the Devanagari one. */
const SIGNS: Readonly<Record<number, string>> = {
  0x02: 'n',
  0x05: 'a',
  0x06: 'a',
  0x07: 'i',
  0x08: 'i',
  0x09: 'u',
  0x0a: 'u',
  0x0b: 'ri',
  0x0d: 'e',
  0x0f: 'e',
  0x10: 'e',
  0x11: 'o',
  0x13: 'o',
  0x14: 'o',
  0x3e: 'a',
  0x3f: 'i',
  0x40: 'i',
  0x41: 'u',
  0x42: 'u',
  0x43: 'ri',
  0x45: 'e',
  0x47: 'e',
  0x48: 'e',
  0x49: 'o',
  0x4b: 'o',
  0x4c: 'o',
}
const VIRAMA = 0x4d

function latinOf(word: string): string {
  let latin = ''
  let isOpen = false
  for (const letter of word) {
    const code = letter.charCodeAt(0)
    const place = code >= 0x09_00 && code <= 0x09_7f ? code - 0x09_00 : code - 0x0a_80
    if (place < 0 || place > 0x7f) {
      latin += letter
      continue
    }
    const consonant = place >= 0x15 && place <= 0x39 ? consonants[place - 0x15] : undefined
    // A consonant is spoken with an "a", unless another vowel or a joined letter follows.
    if (isOpen && (consonant || place === 0x02)) latin += 'a'
    latin += consonant ?? SIGNS[place] ?? ''
    isOpen = consonant !== undefined
    if (place === VIRAMA) isOpen = false
  }
  return latin
}

/** What is left when everybody's way of spelling is taken off. */
function soundOf(word: string): string {
  return latinOf(word)
    .replace(/ph/g, 'f')
    .replace(/c(?=[eiy])/g, 's')
    .replace(/ch/g, 'C')
    .replace(/ck|c|q/g, 'k')
    .replace(/C/g, 'c')
    .replace(/x/g, 'ks')
    .replace(/z/g, 'j')
    .replace(/w/g, 'v')
    .replace(/ee|ii/g, 'i')
    .replace(/oo|uu/g, 'u')
    .replace(/y$/, 'i')
    .replace(/([bdgjkst])h/g, '$1')
    .replace(/(.)\1+/g, '$1')
}

interface Sound {
  readonly whole: string
  /** The consonants, with the first letter: "printer" and प्रिंटर differ in nothing else. */
  readonly bones: string
}

const sounds = new Map<string, Sound>()

function sound(word: string): Sound {
  const known = sounds.get(word)
  if (known) return known
  const whole = soundOf(word)
  const made = { whole, bones: whole.slice(0, 1) + whole.slice(1).replace(/[aeiou]/g, '') }
  sounds.set(word, made)
  return made
}

/** Words that are alike begin alike. */
export const firstSound = (word: string): string => sound(word).whole.slice(0, 1)

/** Whether one letter was left out, added, changed, or two were swapped. */
function isSlip(a: string, b: string): boolean {
  if (Math.abs(a.length - b.length) > 1) return false
  let start = 0
  while (start < a.length && a[start] === b[start]) start += 1
  const [restA, restB] = [a.slice(start), b.slice(start)]
  return (
    restA.slice(1) === restB.slice(1) ||
    restA.slice(1) === restB ||
    restA === restB.slice(1) ||
    (restA[0] === restB[1] && restA[1] === restB[0] && restA.slice(2) === restB.slice(2))
  )
}

const isLatin = (word: string): boolean => /^[a-z0-9]+$/.test(word)

/** How far a word of a question is the one of the index, from 0 to 1. */
export function similarity(word: string, known: string): number {
  if (word === known) return 1
  if (word.length < 3 || known.length < 3) return 0
  const [a, b] = [sound(word), sound(known)]
  if (a.whole.length > 2 && a.whole === b.whole) return 0.95
  if (a.whole[0] !== b.whole[0]) return 0
  // Two scripts never agree on their vowels, and nobody mistypes across them. In one, "variant" is no "warranty".
  const isSameScript = isLatin(word) === isLatin(known)
  if (a.bones.length > 3 && a.bones === b.bones) return isSameScript ? 0.75 : 0.85
  const [short, long] = a.whole.length < b.whole.length ? [a.whole, b.whole] : [b.whole, a.whole]
  if (short.length >= 5 && isSlip(short, long)) return isSameScript ? 0.8 : 0.6
  return short.length >= 4 && long.startsWith(short) && long.length <= short.length + 3 ? 0.7 : 0
}

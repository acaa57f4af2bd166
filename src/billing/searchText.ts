/** Both scripts stand in Unicode in the same order: क is where ક is, so much earlier. */
const TO_GUJARATI = 0x0a80 - 0x0900

/**
 * Letters that are written with a dot. Some keyboards and programs make one sign of ड़, others a ड and its dot,
 * and many people leave the dot out.
 */
const DOTTED = { first: 0x0958, last: 0x095f, plain: 'कखगजडढफय' }
const DOTS = '\u093c\u0abc'

function plainLetter(letter: string): string {
  if (DOTS.includes(letter)) return ''
  const code = letter.charCodeAt(0)
  const isDotted = code >= DOTTED.first && code <= DOTTED.last
  const plain = isDotted ? DOTTED.plain.charCodeAt(code - DOTTED.first) : code
  return String.fromCharCode(plain + TO_GUJARATI)
}

/**
 * A text as a search compares it. A name is one name in either script: a cashier who types "जशोदा" and doesn't find
 * જશોદાબેન opens a second khata for her.
 */
export const searchText = (text: string): string =>
  text.toLowerCase().replace(/[\u0900-\u096f]|\u0abc/g, plainLetter)

const known = new Map<string, string>()
const MOST_KNOWN = 100_000

/** The same for names, all of which are looked through at each key press: in Hindi that takes a phone long. */
export function nameText(name: string): string {
  let text = known.get(name)
  if (text === undefined) {
    text = searchText(name)
    if (known.size >= MOST_KNOWN) known.clear()
    known.set(name, text)
  }
  return text
}

import { asciiDigits } from './asciiDigits'

/** Both scripts stand in Unicode in the same order: क is where ક is, so much earlier. */
const TO_GUJARATI = 0x0a80 - 0x0900

/** The dot under ज़, which many leave out, and signs that only join letters or keep them apart. */
const LEFT_OUT = /[\u0abc\u200b-\u200f\ufeff]/g

/** Keyboards without a key for a vowel make it of two that look the same: અા is આ. */
const OF_TWO = new Map([
  ['અા', 'આ'],
  ['અો', 'ઓ'],
  ['અૌ', 'ઔ'],
  ['અૉ', 'ઑ'],
  ['અૅ', 'ઍ'],
  ['ાે', 'ો'],
  ['ાૈ', 'ૌ'],
  ['ાૅ', 'ૉ'],
])
const TWO = new RegExp([...OF_TWO.keys()].join('|'), 'g')

/** What stands between words, where it is not one blank already. */
const MORE_THAN_BLANK = /(?! \S)[^\S\n]+/g

const ownLetters = (text: string): string =>
  asciiDigits(text)
    .normalize('NFD')
    .replace(/[\u0900-\u096f]/g, (letter) =>
      String.fromCharCode(letter.charCodeAt(0) + TO_GUJARATI),
    )
    .replace(LEFT_OUT, '')
    .replace(TWO, (two) => OF_TWO.get(two) ?? two)

/**
 * A text as a search compares it. A name is one name in either script, and however its letters and blanks were
 * typed: a cashier who types "जशोदा" and doesn't find જશોદાબેન opens a second khata for her.
 */
export function searchText(text: string): string {
  const small = text.toLowerCase().replace(MORE_THAN_BLANK, ' ')
  return /[^\n -~]/.test(small) ? ownLetters(small) : small
}

/** The words of a search, which may stand in any order and apart in what is found. */
export const searchWords = (search: string): string[] => searchText(search.trim()).split(' ')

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

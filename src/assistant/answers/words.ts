import { asciiDigits } from '#/i18n/asciiDigits'

// Everything the guide reads is compared in one normal form, whichever way it was typed.

export const digits = asciiDigits

/** "Ramesh’s चाँदी" as "rameshs चांदी": without the signs that people leave out. */
export const fold = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFC')
    .replaceAll('\u093C', '')
    .replaceAll('\u0901', '\u0902')
    .replace(/['’`]/g, '')

export const rawWords = (text: string): string[] => fold(text).match(/[\p{L}\p{M}\p{N}]+/gu) ?? []

/** A list of words, to look one up in. */
export const bag = (list: string): ReadonlySet<string> => new Set(rawWords(list))

/** The longer ones come first. */
const ENDINGS = [
  'ઓમાંથી ઓમાં ઓનો ઓની ઓનું ઓના ઓને ઓથી માંથી',
  'ियों ियां ाओं ुओं ाएं માં નો ની નું ના ને થી',
  'ओं ों ें ીઓ ાઓ ઓ',
].flatMap((list) => list.split(' '))

function stemLatin(word: string): string {
  const { length } = word
  let stem = word
  if (length > 4 && word.endsWith('ies')) stem = `${word.slice(0, -3)}y`
  else if (length > 4 && /(?:ch|sh|x|s|z)es$/.test(word)) stem = word.slice(0, -2)
  else if (length > 3 && /[^su]s$/.test(word)) stem = word.slice(0, -1)
  return stem.length > 5 && stem.endsWith('ing') ? stem.slice(0, -3) : stem
}

/** The word without what its place in the sentence adds: "bills" and "billing" are "bill". */
export function stem(word: string): string {
  if (/^[a-z0-9]+$/.test(word)) return stemLatin(word)
  const ending = ENDINGS.find((one) => word.endsWith(one))
  return ending && word.length > ending.length + 1 ? word.slice(0, -ending.length) : word
}

/** Whether the text has one of the words, as it stands there or without its ending. */
export function finder(words: readonly string[]): (list: ReadonlySet<string>) => boolean {
  const terms = new Set(words.flatMap((word) => [word, stem(word)]))
  return (list) => [...terms].some((term) => list.has(term))
}

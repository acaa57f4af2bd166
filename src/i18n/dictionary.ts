export type Texts = Readonly<Record<string, string>>
export type Dictionary = ReadonlyMap<string, string>

/** Thousands of texts: only those of a language that somebody chose are loaded and merged. */
const TABLES = {
  hi: () => import('./hi'),
  gu: () => import('./gu'),
}

const loaded: { hi?: Dictionary; gu?: Dictionary } = {}
let templates: readonly string[] = []

export async function loadDictionary(lang: 'hi' | 'gu'): Promise<Dictionary> {
  const known = loaded[lang]
  if (known) return known
  const { texts, fromServer } = await TABLES[lang]()
  // Both languages have the same ones.
  templates = [
    ...new Set([
      ...fromServer.flatMap(Object.keys).filter(hasValues),
      ...texts.flatMap(Object.keys).filter(isSentence),
    ]),
  ]
  return (loaded[lang] = new Map([...fromServer, ...texts].flatMap(Object.entries<string>)))
}

const OWN_LETTERS = 12

/** A piece of a sentence, a text with a context, or one in which nobody can tell where a value ends. */
const IS_PIECE = /^\s|\s$|\n|^[a-z][a-z ]*\||\}\s*\{/

const hasValues = (text: string): boolean => text.includes('{0}')

/**
 * By its own words a sentence with values in it is found again. The server says those of the rules that it shares
 * with the screens, too; “{0} of {1}” would be found in anything.
 */
export const isSentence = (text: string): boolean =>
  hasValues(text) &&
  !IS_PIECE.test(text) &&
  text.replace(/\{\d+\}|\P{L}/gu, '').length >= OWN_LETTERS

/** "goods|Received": what stands before the stroke tells two meanings apart, and is never shown. */
const CONTEXT = /^[a-z][a-z ]*\|/

/** What a text is in a language; the text itself where that has none for it, and in English. */
export function textIn(texts: Dictionary | undefined, text: string): string {
  const plain = text.includes('|') ? text.replace(CONTEXT, '') : text
  return texts?.get(text) ?? texts?.get(plain) ?? plain
}

/** The texts of a language, once they are loaded. */
export const dictionaryOf = (lang: 'hi' | 'gu'): Dictionary | undefined => loaded[lang]

/** The sentences that have values in them; none before somebody needs them translated. */
export const serverTemplates = (): readonly string[] => templates

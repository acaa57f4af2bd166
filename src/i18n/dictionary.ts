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
  templates = fromServer.flatMap(Object.keys).filter((sentence) => sentence.includes('{0}'))
  return (loaded[lang] = new Map([...fromServer, ...texts].flatMap(Object.entries<string>)))
}

/** The texts of a language, once they are loaded. */
export const dictionaryOf = (lang: 'hi' | 'gu'): Dictionary | undefined => loaded[lang]

/** The sentences of the server that have values in them; none before somebody needs them translated. */
export const serverTemplates = (): readonly string[] => templates

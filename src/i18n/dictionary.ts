export type Dictionary = ReadonlyMap<string, string>

/** Thousands of texts: only those of a language that somebody chose are loaded and merged. */
const TABLES = {
  hi: () => import('./hi'),
  gu: () => import('./gu'),
}

const loaded: { hi?: Dictionary; gu?: Dictionary } = {}

export async function loadDictionary(lang: 'hi' | 'gu'): Promise<Dictionary> {
  const { areas } = await TABLES[lang]()
  return (loaded[lang] ??= new Map(areas.flatMap(Object.entries<string>)))
}

/** The texts of a language, once they are loaded. */
export const dictionaryOf = (lang: 'hi' | 'gu'): Dictionary | undefined => loaded[lang]

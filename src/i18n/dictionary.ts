const dictionaries = { hi: new Map<string, string>(), gu: new Map<string, string>() }

export const dictionaryOf = (lang: 'hi' | 'gu'): ReadonlyMap<string, string> => dictionaries[lang]

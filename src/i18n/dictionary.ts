import { areas as gu } from './gu'
import { areas as hi } from './hi'

const AREAS = { hi, gu }

const merged: { hi?: ReadonlyMap<string, string>; gu?: ReadonlyMap<string, string> } = {}

/** Merged on the language's first use: whoever reads English never pays for it. */
export const dictionaryOf = (lang: 'hi' | 'gu'): ReadonlyMap<string, string> =>
  (merged[lang] ??= new Map(AREAS[lang].flatMap(Object.entries<string>)))

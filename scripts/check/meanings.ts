import {
  ABOUT_FOOD,
  LOOKED_AT_NAMES,
  LOOKED_AT_NOUNS,
  LOOKED_AT_PLAIN,
  NOUNS,
  OTHER_PROGRAMS,
} from './words'

type Lang = 'hi' | 'gu'
export interface Said {
  text: string
  where: string
}
export type Known = ReadonlyMap<string, Partial<Record<Lang, Said>>>

const LANGS = ['hi', 'gu'] as const
const plain = (english: string) => english.slice(english.indexOf('|') + 1)

/** Words that mean something else in some place, so that the plain translation may be the wrong one. */
export const secondMeanings = (known: Known): ReadonlySet<string> =>
  new Set([...known.keys()].filter((english) => english.includes('|')).map(plain))

/** An area is what stands below `src/`, as "desks/mandi". */
export function plainWordFault(word: string, path: string): string | null {
  const area = path.split('/').slice(1, 3).join('/')
  return LOOKED_AT_PLAIN[word]?.split(' ').includes(area)
    ? null
    : `“${word}” has a second meaning: say trc('…', '${word}'), or list ${area} in scripts/check/words.ts`
}

/** The longest beginning that is a text of its own: "Backup & restore" of "Backup & restore and send it". */
function nameAtStart(words: string, names: ReadonlySet<string>): string[] {
  const all = words.split(' ')
  for (let count = all.length; count > 0; count--) {
    const name = all
      .slice(0, count)
      .join(' ')
      .replace(/[.,:;)]+$/, '')
    if (/^\W*[A-Z]/.test(name) && names.has(name)) return [name]
  }
  return []
}

function namesIn(english: string, names: ReadonlySet<string>): Set<string> {
  const quoted = [...english.matchAll(/["“‘]([^"”’]+)["”’]/g)].map(([, name = '']) => name)
  const pointed = english.split(/\s*[→›]\s*|\bunder (?=[A-Z])/).slice(1)
  return new Set([
    ...quoted.filter((name) => names.has(name)),
    ...pointed.flatMap((words) => nameAtStart(words, names)),
  ])
}

/** Guidance to a button or a screen that is called something else there. */
export function wrongNames(known: Known): string[] {
  const called = { hi: new Map<string, string[]>(), gu: new Map<string, string[]>() }
  for (const [english, said] of known) {
    for (const lang of LANGS) {
      const names = called[lang].get(plain(english)) ?? []
      called[lang].set(plain(english), [...names, said[lang]?.text ?? ''])
    }
  }
  const all = new Set(called.hi.keys())
  const faults: string[] = []
  for (const [english, said] of known) {
    if (OTHER_PROGRAMS.test(english)) continue
    for (const name of namesIn(english, all)) {
      if (name === english || LOOKED_AT_NAMES.has(`${name} in ${english}`)) continue
      for (const lang of LANGS) {
        const { text = '', where } = said[lang] ?? {}
        const right = called[lang].get(name) ?? []
        if (!text || right.some((word) => text.includes(word))) continue
        faults.push(
          `${where} “${text}” sends to “${name}”, which is called “${right.join('”, “')}”`,
        )
      }
    }
  }
  return faults
}

const MENU = { hi: 'मेनू', gu: 'મેનુ' } as const

/** Guidance to what the menu has not, or calls otherwise. */
export function wrongPlaces(known: Known, titles: readonly string[]): string[] {
  const faults: string[] = []
  for (const [english, said] of known) {
    for (const [, place = ''] of english.matchAll(/\b(?:Menu|Manage) [›→] ([^›→]+)/g)) {
      if (place.startsWith('{')) continue
      const title = titles
        .filter((one) => place.startsWith(one))
        .reduce((longest, one) => (one.length > longest.length ? one : longest), '')
      if (!title) {
        faults.push(`${said.hi?.where} “${english}” sends to a place that no menu has`)
        continue
      }
      for (const lang of LANGS) {
        const { text = '', where } = said[lang] ?? {}
        const way = `${MENU[lang]} › ${known.get(title)?.[lang]?.text}`
        if (!text.includes(way)) faults.push(`${where} “${text}” does not lead by “${way}”`)
      }
    }
  }
  return faults
}

/** A noun that has another word here than everywhere else. */
export function otherNouns(known: Known): string[] {
  const faults: string[] = []
  for (const [english, said] of known) {
    if (LOOKED_AT_NOUNS.has(english)) continue
    for (const [noun, hi, gu] of NOUNS) {
      if (!new RegExp(`(?<![\\w-])(${noun})(?![\\w-])`, 'i').test(plain(english))) continue
      for (const [lang, words] of [
        ['hi', hi],
        ['gu', gu],
      ] as const) {
        const { text, where } = said[lang] ?? {}
        if (text && !words.split('|').some((word) => text.includes(word))) {
          faults.push(`${where} “${english}” is “${text}”: here people say ${words.split('|')[0]}`)
        }
      }
    }
  }
  return faults
}

/** The Hindi word for a box in a form is also the one for a meal. */
export const mealsForBoxes = (known: Known): string[] =>
  [...known].flatMap(([english, { hi }]) =>
    hi && /(?<![ऀ-ॣ])खान(ा|े|ों)(?![ऀ-ॣ])/.test(hi.text) && !ABOUT_FOOD.test(english)
      ? [`${hi.where} “${hi.text}”: a box is a फ़ील्ड, खाना is a meal`]
      : [],
  )

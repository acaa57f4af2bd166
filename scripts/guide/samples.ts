import { GUIDE_SCREENS } from '#/assistant/areas'
import { loadDictionary } from '#/i18n/dictionary'
import { type Lang, tr } from '#/i18n/tr'
import { RULES } from '../../server/core/guide/rules/table'
import { isOffered, WAY } from '../../server/core/guide/weigh/offered'
import { signsOf } from '../../server/core/guide/weigh/signs'
import { readWords } from '../../server/core/guide/words/said'
import { keysOf } from './keysOf'
import { type Place, placesOfAll, TODAY } from './places'
import { SHOP_NAMES } from './shops'
import { PHRASES, SHOP, tableOf } from './tables'

/** Something that is said, and the answers that are right for it. */
export interface Sample {
  /** The kind of shop that asks. */
  trade: string
  /** Said by no shop of its own: a phrase for one answer, or the name of a place. */
  isGeneral: boolean
  says: string
  keys: readonly string[]
  signs: ReadonlyMap<string, number>
}

/** The same numbers in every run, so that the weights change with the questions alone. */
function dice(seed = 11) {
  let state = seed
  return (sides: number): number => {
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31
    return Math.floor((state / 2 ** 31) * sides)
  }
}

const ALTERNATIVES = /\[([^\]]*)\]/g
const EACH = 8

/** "{c} [ne|e] 500 [diye|aapya]" says the same in four ways: some of them, in every run the same. */
function spoken(says: string, roll: (sides: number) => number): string[] {
  const ways = [...says.matchAll(ALTERNATIVES)].reduce(
    (product, [, words = '']) => product * words.split('|').length,
    1,
  )
  const some = Array.from({ length: Math.min(ways, EACH) }, () =>
    says
      .replaceAll(ALTERNATIVES, (_, words: string) => {
        const all = words.split('|')
        return all[roll(all.length)] ?? ''
      })
      .replaceAll(/\s+/g, ' ')
      .trim(),
  )
  return [...new Set(some)]
}

const KINDS: Readonly<Record<string, string>> = {
  c: 'customer',
  s: 'supplier',
  g: 'item',
  w: 'service',
}
const TRIES = 6

/** A phrase as a shop would say it that can be given this answer. */
function placed(
  key: string,
  says: string,
  places: ReadonlyMap<string, Place>,
  roll: (n: number) => number,
) {
  const fitting = SHOP_NAMES.filter((trade) =>
    isOffered(key, (id) => places.get(trade)!.screens.has(id)),
  )
  for (let tries = 0; fitting.length > 0 && tries < TRIES; tries += 1) {
    const trade = fitting[roll(fitting.length)]!
    let isWhole = true
    const text = says.replaceAll(/\{([csgw])\}/g, (_, letter: string) => {
      const all = SHOP.filter((row) => row['trade'] === trade && row['kind'] === KINDS[letter])
      const name = all[roll(all.length)]?.['name']
      if (!name) isWhole = false
      const isPerson = letter === 'c' || letter === 's'
      return (isPerson && roll(2) === 0 ? name?.split(' ')[0] : name) ?? ''
    })
    if (isWhole) return { trade, says: text }
  }
  return null
}

/** How the places of the application are called in its three languages. */
async function labels(): Promise<{ key: string; says: string }[]> {
  await Promise.all([loadDictionary('hi'), loadDictionary('gu')])
  const languages: Lang[] = ['en', 'hi', 'gu']
  return GUIDE_SCREENS.filter(({ route }) => route !== null).flatMap((screen) => {
    const { id, title, words, anchors = [] } = screen
    const names = [title, ...anchors.map(({ label, about }) => label ?? about)]
    const others = [words, ...anchors.map((anchor) => anchor.words)].flatMap((one) =>
      one
        ? one
            .replaceAll(/\^\d+|\b(my|their)\b/g, '')
            .split(/\s+/)
            .join(' , ')
        : [],
    )
    const said = names.flatMap((name) => languages.map((lang) => tr(name, lang)))
    return [...said, ...others].map((says) => ({ key: `${WAY}${id}`, says }))
  })
}

export async function samplesOf(files: readonly string[]): Promise<Sample[]> {
  const places = placesOfAll()
  const roll = dice()
  const phrases = PHRASES.flatMap(({ key, says }) =>
    spoken(says, roll).map((text) => ({ key, says: text })),
  )
  const general = [...phrases, ...(await labels())].flatMap(({ key, says }) => {
    const one = placed(key, says, places, roll)
    return one ? { ...one, keys: [key], isGeneral: true } : []
  })
  const asked = files.flatMap(tableOf).map(({ trade = '', wants = '', says = '' }) => ({
    trade,
    says,
    keys: keysOf(wants, places.get(trade)!.screens),
    isGeneral: false,
  }))
  return [...general, ...asked].flatMap((sample) => {
    const { names } = places.get(sample.trade)!
    const said = readWords(sample.says, names, { appLang: 'en', today: TODAY })
    // A rule knows that "did Ramesh pay 500?" books nothing; learned, it would cast doubt on whoever did pay.
    const isUnclear = sample.keys.includes('ask') || sample.keys.includes('none')
    const isRuled = RULES.some((rule) => 'never' in rule && rule.when(said))
    return isUnclear && isRuled ? [] : { ...sample, signs: signsOf(said, names) }
  })
}

/*
 * Finds the verbs in a question and tells by them whether something was given, taken or came. The
 * table of verbs is turned once, on loading, into `FORMS`, and words are compared with it by
 * sound. `verbAt` reads a verb at one place, and `verbIn` walks the words through it and settles
 * on one. `isPromised` is a test of its own that `verbAt` does not ask, so a caller who cares
 * about the future must ask both.
 */
import { isOf, type Said, type Word } from '../words/said'
import { soundOf, wordSet } from '../words/sound'
import { isWayPaid } from '../words/vocabulary'
import { knows } from './known'

/** From the one whom it is said of. */
type Does = 'give' | 'take' | 'come'
type Tongue = 'en' | 'hi' | 'gu'

/**
 * Covers the words from `at` up to, but without, `end`: two where a helper or "gaya" belongs to
 * it, else one.
 */
export interface Verb {
  does: Does
  tongue: Tongue
  at: number
  end: number
  /** "De gaya", "aapi gayo": whoever goes has no little word beside the name. */
  isGone: boolean
}

/** What each language puts behind the root of a verb for what is done, or is to be done now. */
const ENDINGS: Readonly<Record<Tongue, string>> = {
  en: '',
  hi: '(?:(?<=[aeiou])y[aei]|[aei]|ae)',
  gu: '(?:i?y[aou]|[aoiu]|el[aiou]?)',
}

/** By who does what, in which language: roots, which take its endings, and behind the stroke whole words. */
const VERBS = `
  give en | gave give given paid pay sent send transferred transfer handed deposited returned delivered supplied dropped wired remitted credited
    cleared clear settled settle swiped sold sell repaid refunded dispatched brought went
  take en | took take taken got recd rcvd received bought buy purchased collected picked withdrew
  come en | came arrived
  give hi chuka bhar bhej bhijva maar pakda thama lauta bech pahuncha rakh daal | di diya diye diyo die dia de dedo dedi
  take hi kharid utha mangva mangava manga vasul bharva | li liya liye लिए le leli lelo vasul
  come hi mil utr pahunch | aaya aaye aayi aya ayi आए आई laya laye layi लाए jama
  give gu aap ap chukav chukv bhar mokl mokal vech pahonchad muk mukh | didha didhu didhi didho
  take gu lidh kharid upad vasul mangav | lai
  come gu aav mal utar utr pahonch lav | jama`

/**
 * The filter drops the empty piece that splitting an empty list leaves, so a row without roots
 * gets an empty set.
 */
const sounds = (words: string) => words.trim().split(/\s+/).filter(Boolean).map(soundOf)

/**
 * Splits only before a line that opens with a new verb and language, so a long row may run on over
 * the next line. The "-" stands in where a row has no roots: an empty pattern would match an empty
 * sound.
 */
const FORMS = VERBS.trim()
  .split(/\n\s+(?=\w+ (?:en|hi|gu) )/)
  .map((line) => {
    const [, does, tongue, roots = '', whole = ''] = /^(\w+) (\w+)([^|]*)\|(.*)$/s.exec(line)!
    const ending = ENDINGS[tongue as Tongue]
    return {
      does: does as Does,
      tongue: tongue as Tongue,
      roots: new Set(sounds(roots)),
      whole: new Set(sounds(whole)),
      form: new RegExp(`^(?:${sounds(roots).join('|') || '-'})${ending}$`),
    }
  })

/** They end as what will be done does. */
const NO_VERBS = wordSet(
  'mehenga mehengi mehenge lehenga lehengi lehenge lahenga yoga munga moonga moonge rogi jogi',
)
/** "Dega", "aapshe": it has not happened. */
const WILL: readonly RegExp[] = [
  /(?:e|u|o)n?g[aei]$/,
  new RegExp(
    `^(?:${sounds('aap ap kar bhar chukav mokal mokl lav aav de le ja tha rah jo').join('|')})(?:i?se|isu?|iso|so)$|^malse$`,
  ),
]

/**
 * Names and numbers are ruled out first, since the endings alone would catch many of them.
 */
export const isPromised = ({ sound, isName, millis }: Word): boolean =>
  !isName &&
  millis === undefined &&
  !(knows('a lehenga is no promise') && NO_VERBS.has(sound)) &&
  WILL.some((form) => form.test(sound))

/** "Dekar": something else was done, too. */
export const HAVING_GIVEN = new Set(sounds('dekar deke'))
const GONE = new Set(sounds('gaya gayi gaye गए gai gayo gayu jata jati'))
const HELPS = new Set(sounds('diya diye di die liya liye लिए li didha didhu didhi de do dedo'))
const DID: readonly (readonly [Tongue, ReadonlySet<string>])[] = [
  ['hi', new Set(sounds('kiya kiye किए kar karaya karaye kara'))],
  ['gu', new Set(sounds('karyu karya karyo karavya'))],
]

/** What goods are called where nobody says which. */
export const WARES =
  wordSet(`parcel maal mal saman samaan goods stock stuff material kirana ration kapda kapde kapdu dava dawa dawai dawaiyan
  davao medicine medicines khana khavanu jamvanu jaman nashta nasto parts accessories stationery`)

/**
 * The order of the checks matters: the special cases return before the table is asked, and each of
 * them would otherwise be read differently or not at all.
 */
export function verbAt(words: readonly Word[], at: number): Verb | null {
  const word = words[at]
  if (!word || word.isName || word.millis !== undefined) return null
  const next = words[at + 1]
  const isGoneAt = (place: number) => GONE.has(words[place]?.sound ?? '')
  const isGone = isGoneAt(at + 1)
  if (knows('"650 dekar gadi le gaye" gave it, and went') && HAVING_GIVEN.has(word.sound))
    return { does: 'give', tongue: 'hi', at, end: at + 1, isGone: true }
  const before = words[at - 1]
  const isSum = knows('"2350 gaye" left the shop') && before?.millis !== undefined && !before.unit
  if (GONE.has(word.sound) && isSum)
    return { does: 'give', tongue: 'hi', at, end: at + 1, isGone: false }
  // Here the verb starts at the way of paying and takes in the word behind it, whose language it
  // gets; with no such word the empty list lets the checks below go on.
  const [tongueOf] =
    knows('"UPI kiya" gives') && (isWayPaid(word) || word.means.has('back')) && next
      ? (DID.find(([, did]) => did.has(next.sound)) ?? [])
      : []
  if (tongueOf) return { does: 'give', tongue: tongueOf, at, end: at + 2, isGone: isGoneAt(at + 2) }
  // A bare root such as "bhej" counts only with a helper or a "gone" word right behind it, in the
  // same part of the question: "bhej diya" is one verb of two words.
  const isHelped = next !== undefined && !next.isNew && (isGone || HELPS.has(next.sound))
  if (knows('"ke liye" is "for"') && /^li(?:y?e)$/.test(word.sound) && isOf(words[at - 1]))
    return null
  // The first row that fits wins, so "jama", which stands under both Hindi and Gujarati, is read
  // as Hindi.
  const found = FORMS.find(
    ({ roots, whole, form }) =>
      whole.has(word.sound) || form.test(word.sound) || (isHelped && roots.has(word.sound)),
  )
  // "Aa gaye" came.
  const isCome = knows('"aa gaye" came') && isGone && word.sound === 'a'
  if (!found && !isCome) return null
  const { does, tongue } = found ?? { does: 'come', tongue: 'hi' }
  // "Bhar" is listed as giving, as with a payment; right behind a word for goods it turns into
  // taking.
  const isFilled =
    knows('goods that were filled in were bought') &&
    word.sound.startsWith('bhar') &&
    before !== undefined &&
    WARES.has(before.sound)
  return { does: isFilled ? 'take' : does, tongue, at, end: isHelped ? at + 2 : at + 1, isGone }
}

/** What was done: the verb behind the last number, else the last one. */
export function verbIn({ words }: Said): Verb | null {
  const verbs: Verb[] = []
  for (let at = 0; at < words.length; at += 1) {
    const verb = verbAt(words, at)
    // Only the word straight before is looked at, and the walk then goes on with the next word.
    const isAhead = knows('"will pay" is not done') && /^will$/i.test(words[at - 1]?.text ?? '')
    if (!verb || isAhead) continue
    verbs.push(verb)
    // The loop adds one, so it goes on at `end` and the "diya" of "bhej diya" is not read as a
    // second verb.
    at = verb.end - 1
  }
  const first = words.findIndex(({ millis }) => millis !== undefined)
  // In "300 diye, 200 liye" this is "diye", the first verb after the first number. With no number
  // `first` is -1, so the earliest verb is taken; the last one counts where all stand before the
  // number.
  const behind = verbs.find(({ at }) => at > first)
  return (knows('the verb behind the sum tells who gave it') && behind) || (verbs.at(-1) ?? null)
}

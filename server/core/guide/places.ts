import type { GuideReply, ServerScreen } from '#/assistant/rules/guideReply'
import { type Asked, say } from './Asked'
import { soundsIn } from './names/NameBook'
import { runsOf, soundsOf } from './read/runs'
import { soundOf } from './words/sound'
import type { Meaning } from './words/vocabulary'

const ASKING = new Set(
  'where kahan kaha kidhar kyan kya kaise kaisi kem keme how open kholo kholiye dikhao show batao batavo'
    .split(' ')
    .map(soundOf),
)
const PLACE =
  /\b(where|how (?:do|can|to)|kahan|kahaan|kidhar|kyan|kaise)\b|कहाँ|कहां|किधर|कैसे|ક્યાં|કેવી રીતે|કેમ કર/iu

/** "Where do I change the phone number?" asks for the way, not for the change. */
export const isAskedFor = ({ said }: Asked): boolean => PLACE.test(said.text)

const NAMED = 2

/** How much of a question a screen speaks of. What few screens have in common tells more. */
function scoreOf(
  words: readonly string[],
  { title, about, anchors }: ServerScreen,
  rarityOf: (word: string) => number,
): { score: number; share: number; isNamed: boolean } {
  const names = new Set(soundsIn(title))
  const texts = new Set([about, ...anchors.map((anchor) => anchor.about)].flatMap(soundsIn))
  const found = words.filter((word) => names.has(word) || texts.has(word))
  const score = found.reduce((sum, word) => sum + rarityOf(word) * (names.has(word) ? NAMED : 1), 0)
  return {
    score,
    share: found.length / words.length,
    isNamed: found.some((word) => names.has(word)),
  }
}

const textOfRow = ({ title, about, anchors }: ServerScreen): string =>
  [title, about, ...anchors.map((anchor) => anchor.about)].join(' ')

/** What is done there is done on most screens. */
const NO_PLACE: readonly Meaning[] = [
  'glue',
  'my',
  'make',
  'change',
  'of',
  'to',
  'from',
  'in',
  'at',
]

/** Half of the words at least: one alone leads to any screen. */
const LEAST_SHARE = 0.6

/** The place on the screen that speaks of most of the words. */
function anchorOf(words: readonly string[], { anchors }: ServerScreen): string | null {
  const scored = anchors.map(({ id, about }) => {
    const texts = soundsIn(about)
    return { id, score: words.filter((word) => texts.includes(word)).length }
  })
  return scored.toSorted((a, b) => b.score - a.score).find(({ score }) => score > 0)?.id ?? null
}

/** Leads to the screen that fits, of those that the phone has sent along. Null where none does. */
export function placeFor(asked: Asked): GuideReply | null {
  const { said, registry } = asked
  const meant = said.words.filter(
    ({ sound, means, millis }) =>
      millis === undefined &&
      !ASKING.has(sound) &&
      (means.size === 0 || ![...means].every((one) => NO_PLACE.includes(one))),
  )
  const words = [
    ...new Set([...soundsOf(meant), ...runsOf(said).flatMap((run) => soundsOf(run.words))]),
  ]
  const rows = registry.map((screen) => new Set(soundsIn(textOfRow(screen))))
  const rarityOf = (word: string) => 1 / Math.max(1, rows.filter((row) => row.has(word)).length)
  const [best] = registry
    .map((screen) => ({ screen, ...scoreOf(words, screen, rarityOf) }))
    .filter(({ share, isNamed }) => isNamed && share >= LEAST_SHARE)
    .toSorted((a, b) => b.score - a.score)
  if (!best) return null
  const anchor = anchorOf(words, best.screen)
  const text = say(asked, 'hereItIs')
  return {
    kind: 'navigate',
    say: text,
    route: best.screen.id,
    anchor,
    steps: [{ route: best.screen.id, anchor, say: text }],
    prepared: null,
    proposalId: null,
    logged: false,
    lang: asked.lang,
    via: 'ai',
  }
}

import type { GuideReply, ServerScreen } from '#/assistant/rules/guideReply'
import { type Asked, say } from './Asked'
import { soundsIn } from './names/NameBook'
import { runsOf, soundsOf } from './read/runs'
import { soundOf } from './words/sound'

const ASKING = new Set(
  'where kahan kaha kidhar kyan kya kaise kaisi kem keme how open kholo kholiye dikhao show batao batavo'
    .split(' ')
    .map(soundOf),
)
const PLACE =
  /\b(where|how (?:do|can|to)|kahan|kahaan|kidhar|kyan|kaise)\b|कहाँ|कहां|किधर|कैसे|ક્યાં|કેવી રીતે|કેમ કર/iu

/** "Where do I change the phone number?" asks for the way, not for the change. */
export const isAskedFor = ({ said }: Asked): boolean => PLACE.test(said.text)

function scoreOf(words: readonly string[], { title, about, anchors }: ServerScreen): number {
  const [names, texts] = [new Set(soundsIn(title)), new Set(soundsIn(about))]
  anchors.forEach((anchor) => soundsIn(anchor.about).forEach((word) => texts.add(word)))
  return words.reduce((sum, word) => sum + (names.has(word) ? 3 : texts.has(word) ? 1 : 0), 0)
}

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
      millis === undefined && !ASKING.has(sound) && ![...means].every((one) => one === 'glue'),
  )
  const words = [
    ...new Set([...soundsOf(meant), ...runsOf(said).flatMap((run) => soundsOf(run.words))]),
  ]
  const [best] = registry
    .map((screen) => ({ screen, score: scoreOf(words, screen) }))
    .toSorted((a, b) => b.score - a.score)
  if (!best || best.score < 3) return null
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

import type { GuideReply } from '#/assistant/rules/guideReply'
import { appsPayingOut } from '../restaurant/paidOut'
import { type Asked, base, say } from './Asked'
import { soundsIn } from './names/NameBook'
import { heard } from './read/heard'
import { isGoods, mentionsIn } from './read/mentions'
import { isMetal, metalIn } from './read/metals'
import { partyOf } from './read/party'
import { screensIn } from './weigh/offered'
import { saysAny } from './words/said'
import { wordSet } from './words/sound'

const PLACE =
  /\b(where|how (?:do|can|to)|kahan|kahaan|kidhar|kyan|kaise)\b|कहाँ|कहां|किधर|कैसे|ક્યાં|કેવી રીતે|કેમ કર/iu

/** "Where do I change the phone number?" asks for the way, not for the change. */
export const isAskedFor = ({ said }: Asked): boolean => PLACE.test(said.text)

const NEW = '(naya|nayi|naye|navo|navi|nava|navu|new) '
const ADD = '(how|where) .*(add|create|make|enter|register) ((a|an) )?(new )?'
/** "Naya saman kaise kharide", "naye customer kaise laye" and "navo manas kem nathi aavyo" ask for something else. */
const HOW = '( member)? (kaise|kaisi|kahan|kem|kevi|kyan)(?!.* (T|C))'
const NEW_ONES = (
  [
    ['team', '(staff|karmchari|manas)'],
    ['newParty', '(customer|grahak|supplier|vepari|party)'],
    ['newItem', '(item|product|saman|vastu)'],
  ] as const
).map(([id, kind]) => ({ id, isAsked: heard(`${NEW}${kind}${HOW}|${ADD}${kind}$`) }))

/** "Naya staff kaise jode": where that is made. "Naya … kaise" alone is mostly said of a bill. */
export const placeOfNew = ({ said }: Asked): string | null =>
  NEW_ONES.find(({ isAsked }) => isAsked(said))?.id ?? null

const WHERE = /\b(where|kahan?|kahaan|kidhar|kyan?)\b|कहाँ|कहां|किधर|ક્યાં/iu
const GSTIN = wordSet('gstin')
const PUTS = wordSet(
  'badlu badlun badle dalu dalun dale nakhu muku karu karun kare likhu lakhu rakhu lagau put',
)

/** "Where do I add GST number?", "મારો ફોન નંબર ક્યાં બદલું?" and, of a jeweller, "where do I set today's gold rate?" */
export function placeOfOwn(asked: Asked): string | null {
  const { said, names, shop } = asked
  const isPlace = WHERE.test(said.text) || said.has('change', 'set', 'give') || saysAny(said, PUTS)
  // A new jeweller has no gold in the list yet: "sone ka" is nobody's all the same.
  const { place } = partyOf(said, names)
  const isNamed = place && !said.words.slice(place.at, place.end).every(isMetal)
  const isOthers = said.has('customer', 'supplier', 'staff', 'login', 'bill') || isNamed
  if (!isAskedFor(asked) || !isPlace || isOthers) return null
  const isOwn = said.has('gstin') || (said.has('phone') && said.has('my', 'shop'))
  if (isOwn && (said.has('number') || saysAny(said, GSTIN))) return 'business'
  // The price of a ring is its own.
  const isOrnament = mentionsIn(said, names).some(
    (one) => isGoods(one) && said.words.slice(one.at, one.end).some((word) => !isMetal(word)),
  )
  return metalIn(said) && said.has('at') && !isOrnament && screensIn(shop)('metalRates')
    ? 'metalRates'
    : null
}

const PAYOUT = wordSet('payout')

/** "Record Swiggy payout" stands far down on its screen, beside the app. */
export const placeOfPayout = ({ said, shop }: Asked): string | null =>
  saysAny(said, PAYOUT) && appsPayingOut(shop).length > 0 ? 'restaurantSetup' : null

/** The place on a screen that speaks of most of the words, where the phone has sent its places along. */
function anchorOf({ said, registry }: Asked, id: string): string | null {
  const words = new Set(said.words.map(({ sound }) => sound).filter((sound) => sound.length > 2))
  const scored = (registry.find((row) => row.id === id)?.anchors ?? []).map((anchor) => ({
    anchor: anchor.id,
    score: soundsIn(anchor.about).filter((word) => words.has(word)).length,
  }))
  return scored.toSorted((a, b) => b.score - a.score).find(({ score }) => score > 0)?.anchor ?? null
}

/** Leads to a screen that the shop has. */
export function wayTo(asked: Asked, id: string): GuideReply {
  const anchor = anchorOf(asked, id)
  const text = say(asked, 'hereItIs')
  return {
    ...base(asked),
    kind: 'navigate',
    say: text,
    route: id,
    anchor,
    steps: [{ route: id, anchor, say: text }],
  }
}

const LEAST_SHARE = 0.6

/** The screen of which the phone's own texts speak, where nothing that was learned tells the way. */
export function placeNamed(asked: Asked, unknown: ReadonlySet<string>): string | null {
  const words = asked.said.words.flatMap(({ sound, means, millis }) =>
    millis === undefined && sound && means.size === 0 && !unknown.has(sound) ? [sound] : [],
  )
  const fitting = asked.registry.flatMap(({ id, title, about, anchors }) => {
    const named = soundsIn(title)
    const texts = new Set([
      ...named,
      ...[about, ...anchors.map((one) => one.about)].flatMap(soundsIn),
    ])
    const share = words.filter((word) => texts.has(word)).length / words.length
    return share >= LEAST_SHARE && words.some((word) => named.includes(word)) ? { id, share } : []
  })
  return fitting.toSorted((a, b) => b.share - a.share)[0]?.id ?? null
}

export const ASKING: ReadonlySet<string> = wordSet(
  'where kahan kaha kidhar kyan kya kaise kaisi kem keme how open kholo dikhao show batao batavo',
)

import { type Fit, HONOURS, soundsIn } from '../names/NameBook'
import type { KnownItem, KnownParty, ShopNames } from '../names/shopNames'
import { isNumber, type Said, type Word } from '../words/said'
import { isWayPaid, JOINING, SIZED } from '../words/vocabulary'
import { wordSet } from '../words/sound'
import { unitIn } from '../words/units'
import { isSizeIn } from './counts'
import type { Place } from './runs'
import { groupsOf } from '../names/sameWords'

interface Scored extends Place {
  score: number
}

export interface PartyMention extends Scored {
  kind: 'party'
  found: readonly KnownParty[]
}

export interface GoodsMention extends Scored {
  kind: 'goods'
  found: readonly KnownItem[]
}

/** One of the shop's own records, as far as the words tell which. */
export type Mention = PartyMention | GoodsMention

export const isParty = (one: Mention): one is PartyMention => one.kind === 'party'
export const isGoods = (one: Mention): one is GoodsMention => one.kind === 'goods'

const LONGEST = 5
/** One name of two words is likelier than two of one. */
const EACH = 0.35
const LEAST = 0.55
/** "Ice cream" is neither ice nor cream. */
const TOGETHER = 0.4

/** "Pant ki silai" is the stitching of pants. */
const INSIDE = wordSet('ka ke ki na ni nu no of wala wale wali vala vali valu vada vadi')
const OF_PEOPLE: ReadonlySet<string> = new Set([...HONOURS, ...SIZED, ...wordSet('ko ne se thi')])
const LITTLE = ['glue', 'to', 'from', 'of', 'in', 'my', 'their', 'amount'] as const

/** "Milk" alone is goods, and not the dairy that has it in its name. */
const isCommon = ({ sound, isName }: Word): boolean => !isName && groupsOf(sound).size > 0
const isLittle = ({ means, isName }: Word): boolean =>
  !isName && LITTLE.some((meaning) => means.has(meaning))
const hasMeaning = ({ means, isName }: Word): boolean => !isName && means.size > 0

const soundsFor = ({ sound, millis, unit }: Word): string[] =>
  millis === undefined ? [sound] : [String(millis / 1000), ...(unit ? [unit] : [])]

const GOODS_FIRST = 0.2

/** "Pichli baar" is last time, and no bar of steel. */
const isOther = (words: readonly Word[], at: number): boolean =>
  words[at]!.means.has('times') &&
  (words[at - 1]?.means.has('last') === true || words[at - 1]?.sound === 'is')

interface Found extends Scored {
  mention: Mention
}

/** "2 BHK", "20 litre wala rang": a number that stands in a name; "5 kilo cheeni" is so much of it, and no packet. */
const isPartOfName = (words: readonly Word[], at: number): boolean => {
  const [number, next] = [words[at]!, words[at + 1]]
  const before = /^the$/i.test(words[at - 1]?.text ?? '') ? words[at - 2] : words[at - 1]
  if (!next || next.isNew || isNumber(next) || number.isMoney) return false
  return (
    !number.unit ||
    INSIDE.has(next.sound) ||
    (before !== undefined && (isNumber(before) || /^of$/i.test(before.text)))
  )
}

/** "200 pages" names a notebook; "200 notebooks" are counted, though each has 200 pages. */
function isNamedSo(
  { name }: KnownItem,
  { millis = 0, unit }: Word,
  next: Word | undefined,
  behind: Word | undefined,
): boolean {
  // "10 gel pen wala packet"
  const isPack = SIZED.has(behind?.sound ?? '') && name.endsWith(` of ${millis / 1000}`)
  return (
    unit !== undefined || INSIDE.has(next?.sound ?? '') || isSizeIn(name, millis, next) || isPack
  )
}

/** Alone they are no Dinesh Bhai, and no Munna Labour Supply. */
const ANYBODY = wordSet(
  'bhai ben ji majdur majduro majduron mazdoor mazdooro mazdooron labour karigar karigaro karigaron kamdar',
)
/** "Internet 100" is a pack, and "pencil 10 wala"; in "pipe 6" they are counted. */
const isNamedNumber = (last: Word, next: Word | undefined): boolean =>
  !isNumber(last) ||
  last.unit !== undefined ||
  SIZED.has(next?.sound ?? '') ||
  last.millis >= 50_000

function candidates(said: Said, names: ShopNames, only: Mention['kind'] | undefined): Found[][] {
  const { words } = said
  return words.map((first, at) => {
    if (isNumber(first) ? !isPartOfName(words, at) : !/\p{L}/u.test(first.text)) return []
    if (isOther(words, at)) return []
    const found: Found[] = []
    const heard: Word[] = []
    for (let end = at; end < words.length && heard.length < LONGEST; end += 1) {
      const word = words[end]!
      if (end > at && word.isNew) break
      if (end > at && INSIDE.has(word.sound) && !word.isName) continue
      if (hasMeaning(word) && !names.knows(word.sound)) break
      // "3 karo" are no cars.
      if (word.means.has('make') && !names.isPart(word.sound)) break
      heard.push(word)
      // "Gaay" is a cow, and "gayi" is gone. A number alone names nothing, and "2400, card" was paid so: only "memory card"
      // and "card reader" are goods.
      if (heard.every((one) => isNumber(one) || isLittle(one) || isWayPaid(one))) continue
      const sounds = heard.flatMap(soundsFor)
      const areKnown = heard.every(hasMeaning)
      const add = (mention: Mention) => {
        if (mention.score >= LEAST) found.push({ at, end: end + 1, score: mention.score, mention })
      }
      const next = words[end + 1]
      const isPerson = next !== undefined && OF_PEOPLE.has(next.sound) && !next.isNew
      const isCounted = words[at - 1]?.millis !== undefined && !first.isNew
      // "1 tea packet" is tea, and no packet of something else.
      const isUnit = heard.length === 1 && unitIn(first.text) !== null
      const weigh = ({ score }: Fit<unknown>) =>
        score && score * (areKnown || isUnit ? 0.5 : 1) + (heard.length - 1) * TOGETHER
      // "Colour prints and ten envelopes" are not black and white.
      if (!isNamedNumber(word, words[end + 1]) || (!word.isName && JOINING.has(word.sound)))
        continue
      const place = { at, end: end + 1 }
      if (only !== 'goods' && !(heard.length === 1 && ANYBODY.has(word.sound))) {
        const fit = names.parties.fit(sounds)
        const isVague = only === undefined && !isPerson && heard.every(isCommon)
        const score = weigh(fit) * (isVague ? 0.5 : 1) + (isPerson ? 0.3 : 0)
        add({ ...place, kind: 'party', found: fit.found, score: fit.score && score })
      }
      // "Bhai" sounds like "baby".
      if (only !== 'party' && !(heard.length === 1 && HONOURS.has(word.sound))) {
        const goods = names.items.fit(sounds)
        const work = names.services.fit(sounds)
        const areCounted = isCounted || words[at - 2]?.millis !== undefined
        // "20 batteries" are no work on them, and "henna" is the powder of that name, and not mehndi.
        const isOwn = sounds.every(names.items.hasWord) && !sounds.some(names.services.hasWord)
        const fit =
          goods.score > 0 && (isOwn || goods.score + (areCounted ? GOODS_FIRST : 0) >= work.score)
            ? goods
            : work
        const isSame = Math.abs(goods.score - work.score) < 0.001
        const all = isSame ? [...goods.found, ...work.found] : fit.found
        if (isNumber(first) && !all.every((one) => isNamedSo(one, first, words[at + 1], next)))
          continue
        const score = weigh(fit) + (isCounted ? 0.3 : 0)
        add({ ...place, kind: 'goods', found: all, score: fit.score && score })
      }
    }
    return found
  })
}

/** Work on goods as they are; the shop may sell such goods, too. */
const MENDING = wordSet(
  'puncture panchar balancing alignment polish polishing resizing repair repairing alteration engraving plating drilling binding lamination beading',
)

/** Two words for the same goods are one of them: "doodh 6 litre, bhains ka", "22k chain". */
function withoutDoubles({ words }: Said, mentions: readonly Mention[]): readonly Mention[] {
  const goods = mentions.filter(isGoods)
  if (goods.length < 2) return mentions
  const isCounted = ({ at }: GoodsMention) =>
    !words[at]!.isNew && [1, 2].some((back) => words[at - back]?.millis !== undefined)
  const hasNumber = (one: GoodsMention) => isCounted(one) || words[one.end]?.millis !== undefined
  /** "Oil change, 2 litre engine oil" tells the more of what was counted. */
  const tellsMore = (other: GoodsMention, one: GoodsMention) =>
    other.found.length === one.found.length
      ? !hasNumber(one) && (hasNumber(other) || other.at < one.at)
      : other.found.length < one.found.length
  const isSame = (one: GoodsMention, other: GoodsMention): boolean =>
    one !== other && tellsMore(other, one) && other.found.every((item) => one.found.includes(item))
  const isMending = ({ found }: GoodsMention) =>
    found.every(
      ({ isService, name }) => isService && soundsIn(name).some((one) => MENDING.has(one)),
    )
  // "Bike washing" washes one, and sells no tyre for it; "pant alter" stitches none.
  const isWorkedOn = (one: GoodsMention, other: GoodsMention) =>
    one.end === other.at &&
    one.end === one.at + 1 &&
    !words[other.at]!.isNew &&
    one.found.every(
      ({ isService, name }) => name.includes(' ') && (!isService || isMending(other)),
    ) &&
    other.found.every(({ isService }) => isService)
  // "Puncture banaya 3 tyre", "alteration 2 pant": they were mended, and not sold. "Aur 3 tyre" were.
  const isMended = (one: GoodsMention, other: GoodsMention) => {
    const between = words.slice(other.end, one.at)
    const isMore = between.some(({ isNew, sound }) => isNew || JOINING.has(sound))
    const isOfThem = between.at(-1)?.millis !== undefined && !isMore
    return isOfThem && !isCounted(other) && isMending(other)
  }
  return mentions.flatMap((one): Mention | [] => {
    if (one.kind !== 'goods') return one
    if (goods.some((other) => isSame(one, other) || isWorkedOn(one, other) || isMended(one, other)))
      return []
    const parts = [one, ...goods.filter((other) => isWorkedOn(other, one))]
    const at = Math.min(...parts.map((part) => part.at))
    return { ...one, at, end: Math.max(...parts.map(({ end }) => end)) }
  })
}

const known = new WeakMap<Said, Map<string, readonly Mention[]>>()

/** The parties, goods and services that a question names, none over another. @param only where nothing else counts */
export function mentionsIn(
  said: Said,
  names: ShopNames,
  only?: Mention['kind'],
): readonly Mention[] {
  const before = known.get(said) ?? new Map<string, readonly Mention[]>()
  known.set(said, before)
  const key = only ?? ''
  const old = before.get(key)
  if (old) return old
  const all = candidates(said, names, only)
  const best: { score: number; mentions: readonly Mention[] }[] = [{ score: 0, mentions: [] }]
  for (let at = all.length - 1; at >= 0; at -= 1) {
    let top = best[0]!
    for (const { end, score, mention } of all[at]!) {
      const rest = best[end - at - 1]!
      const sum = score - EACH + rest.score
      if (sum > top.score) top = { score: sum, mentions: [mention, ...rest.mentions] }
    }
    best.unshift(top)
  }
  const mentions = withoutDoubles(said, best[0]!.mentions)
  before.set(key, mentions)
  return mentions
}

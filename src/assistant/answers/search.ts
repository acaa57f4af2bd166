import type { Lang } from '#/i18n/tr'
import type { GuideScreen, ScreenAnchor } from '#/trade/rules/guide/guideScreen'
import { contentIn, type GuideQuestion } from './readQuestion'
import { firstSound, similarity } from './sound'
import { SAME, STOP } from './vocabulary'
import { rawWords, stem } from './words'

/** A screen or a place on one, as questions find it. */
export interface GuideNode {
  readonly id: string
  readonly kind: 'screen' | 'section' | 'field' | 'button'
  readonly screen: string
  readonly parent: string | null
  readonly label: string
  readonly about: string
  readonly words: string
  /** It is about the shop's own details. */
  readonly self: boolean
  /** It is about somebody else's. */
  readonly theirs: boolean
  readonly related: readonly string[]
}

export interface GuideIndex {
  /** Each screen, followed by its places. */
  readonly nodes: readonly GuideNode[]
  readonly byId: ReadonlyMap<string, GuideNode>
  /** To each node its words, and what they weigh there. */
  readonly tokens: ReadonlyMap<string, ReadonlyMap<string, number>>
  /** In how many nodes a word is. */
  readonly df: ReadonlyMap<string, number>
  /** Its words by how they begin: only those can be alike. */
  readonly sounds: ReadonlyMap<string, readonly string[]>
  /** What stands on the screens, in any language, by its content: several places can have one name. */
  readonly names: ReadonlyMap<string, readonly GuideNode[]>
}

export interface GuideHit {
  readonly node: GuideNode
  readonly score: number
  /** How much of the question it covers, up to 1. */
  readonly coverage: number
  /** One of the words is its own, and not only told of it. */
  readonly isNamed: boolean
  /** How much of the question its own words say, up to 1; what was only guessed does not count. */
  readonly own: number
}

export type TranslateTo = (text: string, lang?: Lang) => string

const INDEX_LANGS: readonly Lang[] = ['en', 'hi', 'gu']

/** What a label or a name says; weaker words only tell of it. */
const NAMED = 3
const TOLD = 1
const TOLD_FACTOR = 0.4
/** A slip of one letter, and no worse. */
const SURE = 0.8

const anchorKind = ({ kind, id }: ScreenAnchor): 'section' | 'field' | 'button' =>
  kind ?? (/\.(?:save|new|add|make|send|pay|test|generate)[A-Z]?/.test(id) ? 'button' : 'section')

const says = (words: string, marks: readonly string[]) =>
  words.split(/\s+/).some((word) => marks.includes(word.toLowerCase()))

const marksOf = (words = '') => ({
  words,
  self: says(words, ['my', 'mera', 'meri', 'apna', 'apni']),
  theirs: says(words, ['their', 'theirs']),
})

function nodesOf({
  id,
  title,
  about,
  words,
  related = [],
  anchors = [],
}: GuideScreen): GuideNode[] {
  const screen = { id, screen: id, parent: null, label: title, about, related }
  return [
    { ...screen, kind: 'screen', ...marksOf(words) },
    ...anchors.map((anchor): GuideNode => ({
      id: anchor.id,
      kind: anchorKind(anchor),
      screen: id,
      parent: anchor.in ?? id,
      label: anchor.label ?? anchor.about,
      about: anchor.about,
      ...marksOf(anchor.words),
      related: [],
    })),
  ]
}

const entries = new Map<string, readonly string[]>()

/** Under what a word is found: itself, and the others that mean the same. */
function entriesOf(word: string): readonly string[] {
  const known = entries.get(word)
  if (known) return known
  const says = !STOP.has(word) && !/^\d+$/.test(word)
  const all = says ? [word, ...(SAME.get(word) ?? SAME.get(stem(word)) ?? [])] : []
  const made = [...new Set(all.map(stem).filter((one) => !STOP.has(one)))]
  entries.set(word, made)
  return made
}

const wordsIn = (text: string) => rawWords(text).flatMap(entriesOf)

function tokensOf(node: GuideNode, title: string, translate: TranslateTo): Map<string, number> {
  const tokens = new Map<string, number>()
  const add = (text: string, weight: number) => {
    for (const word of wordsIn(text)) {
      if ((tokens.get(word) ?? 0) < weight) tokens.set(word, weight)
    }
  }
  for (const lang of INDEX_LANGS) {
    add(translate(node.label, lang), NAMED)
    add(translate(node.about, lang), TOLD)
    if (node.kind !== 'screen') add(translate(title, lang), TOLD)
  }
  for (const entry of node.words.split(/\s+/)) {
    const [word = '', weight] = entry.split('^')
    add(word, Number(weight) || NAMED)
  }
  return tokens
}

const nameOf = (content: readonly string[]) => [...new Set(content)].sort().join(' ')

function namesOf(nodes: readonly GuideNode[], translate: TranslateTo): GuideIndex['names'] {
  const names = new Map<string, GuideNode[]>()
  for (const node of nodes) {
    const own = INDEX_LANGS.map((lang) => nameOf(contentIn(translate(node.label, lang))))
    for (const name of new Set(own)) {
      if (name) names.set(name, [...(names.get(name) ?? []), node])
    }
  }
  return names
}

/** The places whose very name was asked for. */
export const named = (
  { names }: GuideIndex,
  { content }: Pick<GuideQuestion, 'content'>,
): readonly GuideNode[] => names.get(nameOf(content)) ?? []

export function buildIndex(screens: readonly GuideScreen[], translate: TranslateTo): GuideIndex {
  const nodes = screens.flatMap(nodesOf)
  const byId = new Map(nodes.map((node) => [node.id, node]))
  const titleOf = (node: GuideNode) => byId.get(node.screen)?.label ?? node.label
  const tokens = new Map(
    nodes.map((node) => [node.id, tokensOf(node, titleOf(node), translate)] as const),
  )
  const df = new Map<string, number>()
  for (const words of tokens.values()) {
    for (const word of words.keys()) df.set(word, (df.get(word) ?? 0) + 1)
  }
  const sounds = new Map<string, string[]>()
  for (const word of df.keys()) {
    const first = firstSound(word)
    const others = sounds.get(first)
    if (others) others.push(word)
    else sounds.set(first, [word])
  }
  return { nodes, byId, tokens, df, sounds, names: namesOf(nodes, translate) }
}

/** Every word of the index that is like this one: each is compared once, however many nodes have it. */
function alike(sounds: GuideIndex['sounds'], word: string): ReadonlyMap<string, number> {
  const found = new Map<string, number>()
  for (const known of sounds.get(firstSound(word)) ?? []) {
    const value = similarity(word, known)
    if (value > 0) found.set(known, value)
  }
  return found
}

function bestIn(tokens: ReadonlyMap<string, number>, like: ReadonlyMap<string, number>): number {
  let best = 0
  for (const [known, value] of like) {
    const weight = tokens.get(known)
    if (weight) best = Math.max(best, value * (weight >= NAMED ? weight / NAMED : TOLD_FACTOR))
  }
  return best
}

/** Whether a word is a place's own, and not only guessed from how it begins. */
function isOwn(tokens: ReadonlyMap<string, number>, like: ReadonlyMap<string, number>): boolean {
  for (const [known, value] of like) {
    if (value >= SURE && (tokens.get(known) ?? 0) >= NAMED) return true
  }
  return false
}

/** The places that fit a question, the best first. */
export function search(
  { nodes, tokens, df, sounds }: GuideIndex,
  { content, self }: GuideQuestion,
  current: string | null,
): GuideHit[] {
  const asked = content.map((word) => ({
    like: alike(sounds, word),
    weight: 1 + Math.log(nodes.length / (1 + (df.get(word) ?? 0))),
  }))
  const all = asked.reduce((sum, { weight }) => sum + weight, 0)
  const hits: GuideHit[] = []
  for (const node of nodes) {
    const words = tokens.get(node.id)
    if (!words) continue
    let score = 0
    let covered = 0
    let most = 0
    let own = 0
    for (const { like, weight } of asked) {
      const best = bestIn(words, like)
      score += weight * best
      if (best > 0) covered += weight
      most = Math.max(most, best)
      if (isOwn(words, like)) own += weight
    }
    if (covered === 0) continue
    const coverage = covered / all
    if (self) score = node.self ? score + (all / content.length) * 1.2 * coverage : score * 0.85
    if (node.screen === current) score *= 1.1
    if (node.kind !== 'screen') score *= 1.03
    if (node.self) score *= 1.06
    hits.push({ node, score, coverage, isNamed: most > TOLD_FACTOR, own: own / all })
  }
  return hits.sort((a, b) => b.score - a.score || a.node.id.localeCompare(b.node.id))
}

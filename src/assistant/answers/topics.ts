/*
 * Answers a message from a fixed, ordered list of topics, without asking the server.
 * answerFromTopics lets topicFor pick the first topic that fits the shop and the words, looks for
 * its target in the index, and replies with a way to that screen or with the sentence alone. Null
 * means that no answer is given here. The split topic texts are kept for as long as the module
 * lives.
 */
import { AREA_GUIDES } from '../areas'
import { type GuideReply, onThisPhone } from '../rules/guideReply'
import type { GuideTopic } from '../rules/guideTopic'
import type { GuideLang } from '../rules/languages'
import type { AnswerContext } from './engine'
import { BILL_TOPICS } from './general/bills'
import { GOODS_TOPICS } from './general/goods'
import { MONEY_TOPICS } from './general/money'
import { SHOP_TOPICS } from './general/shop'
import { TAX_TOPICS } from './general/tax'
import { hasMapWords } from './say'
import type { GuideIndex } from './search'
import { fold, rawWords } from './words'

export interface TopicShop {
  /**
   * With null, only topics meant for all trades can fit.
   */
  readonly trade: string | null
  readonly sections: readonly string[]
}

export interface TopicContext extends AnswerContext {
  readonly shop: TopicShop
  /** The server cannot be asked. */
  readonly noAi: boolean
}

/** The first that fits answers: what an area knows of its own trade comes before what is true everywhere. */
export const TOPICS: readonly GuideTopic[] = [
  ...AREA_GUIDES.flatMap(({ topics }) => topics),
  ...GOODS_TOPICS,
  ...BILL_TOPICS,
  ...MONEY_TOPICS,
  ...TAX_TOPICS,
  ...SHOP_TOPICS,
]

interface Alternatives {
  readonly phrases: readonly string[]
  readonly words: readonly string[]
}

const known = new Map<string, Alternatives>()

/**
 * Splits a topic's text at "|" and remembers the result: "bill|due date" gives the word "bill" and
 * the phrase "due date". Blank pieces are dropped.
 */
function alternativesOf(text: string): Alternatives {
  const before = known.get(text)
  if (before) return before
  const all = text
    .split('|')
    .map((one) => fold(one).trim())
    .filter(Boolean)
  const made = {
    phrases: all.filter((one) => one.includes(' ')),
    words: all.filter((one) => !one.includes(' ')),
  }
  known.set(text, made)
  return made
}

/** "bill" is in "bills", but the short "bil" is not in "bilkul". */
const begins = (word: string, start: string) =>
  word === start || (word.startsWith(start) && start.length >= (/^[a-z0-9]+$/.test(start) ? 4 : 3))

function matches(text: string, words: readonly string[]): boolean {
  const alternatives = alternativesOf(text)
  // The spaces at both ends let a phrase match at the edges too, but only as whole words: "due
  // date" is not found in "due dates".
  const spaced = ` ${words.join(' ')} `
  return (
    alternatives.phrases.some((phrase) => spaced.includes(` ${phrase} `)) ||
    alternatives.words.some((start) => words.some((word) => begins(word, start)))
  )
}

export function topicIsFor(topic: GuideTopic, { trade, sections }: TopicShop): boolean {
  const { trades, sections: needed, unless = [] } = topic
  if (trades !== 'all' && !trades.some((one) => one === trade)) return false
  // With no sections given, neither the needed ones nor those under unless are looked at.
  if (sections.length === 0) return true
  const has = (one: string) => sections.includes(one)
  return (!needed || needed.some(has)) && !unless.some(has)
}

export function topicFor(message: string, shop: TopicShop, noAi: boolean): GuideTopic | null {
  const words = rawWords(message)
  // Needed because a topic whose list under all is empty would otherwise fit a message without
  // words.
  if (words.length === 0) return null
  const fits = (topic: GuideTopic) =>
    (noAi || !topic.noAiOnly) &&
    topicIsFor(topic, shop) &&
    !(topic.not && matches(topic.not, words)) &&
    topic.all.every((text) => matches(text, words))
  return TOPICS.find(fits) ?? null
}

/**
 * A topic's sentences are found by position, so this order must be the order in which topics write
 * them: "hi" is the third, say[2].
 */
const PLACES: readonly GuideLang[] = ['en', 'hl', 'hi', 'gu']

/** The answer in the language of the question; buttons are named as they stand on the screen. */
export const topicSay = (
  { say }: GuideTopic,
  lang: GuideLang,
  appLang: AnswerContext['appLang'],
  tr: AnswerContext['tr'],
): string =>
  (say[PLACES.indexOf(lang)] ?? say[3]).replace(
    /\[\[(.+?)\]\]/g,
    (_mark, text: string) => `“${tr(text, appLang)}”`,
  )

export function answerFromTopics(
  index: GuideIndex,
  message: string,
  { shop, lang, appLang, tr, noAi }: TopicContext,
): GuideReply | null {
  if (!hasMapWords(lang)) return null
  const topic = topicFor(message, shop, noAi)
  if (!topic) return null
  // Targets are tried in the topic's order, and those missing from the index are passed over.
  const id = topic.to?.find((one) => index.byId.has(one))
  const route = id === undefined ? undefined : index.byId.get(id)?.screen
  // A topic that needs its screen ends in null here; no later topic is tried.
  if (topic.need && !route) return null
  const say = topicSay(topic, lang, appLang, tr)
  return onThisPhone(
    lang,
    route
      ? { kind: 'navigate', say, route, steps: [{ route, anchor: null, say }] }
      : { kind: 'answer', say },
  )
}

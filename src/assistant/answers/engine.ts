import type { Lang } from '#/i18n/tr'
import {
  type GuideReply,
  type GuideStep,
  onThisPhone,
  type ServerScreen,
} from '../rules/guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import type { GuideLang, MessageLang } from '../rules/languages'
import { serverScreenOf } from '../rules/serverScreens'
import { decide } from './decide'
import { type GuideQuestion, readQuestion } from './readQuestion'
import { hasMapWords, sayWith } from './say'
import {
  type GuideHit,
  type GuideIndex,
  type GuideNode,
  named,
  search,
  type TranslateTo,
} from './search'
import { LOOSE, WEAK } from './vocabulary'

export interface AnswerContext {
  /** The language of the question. */
  readonly lang: MessageLang
  readonly appLang: Lang
  readonly tr: TranslateTo
}

interface Guidance {
  readonly say: string
  readonly steps: readonly GuideStep[]
}

/** How to get to a place: in the words of the question, with the names that stand on the screen. */
function guidance(
  { nodes, byId }: GuideIndex,
  node: GuideNode,
  lang: GuideLang,
  { appLang, tr }: AnswerContext,
): Guidance {
  const shown = (text: string) => tr(text, appLang)
  const save =
    node.kind === 'field'
      ? nodes.find(
          ({ screen, kind, id }) =>
            screen === node.screen && kind === 'button' && id.endsWith('.save'),
        )
      : undefined
  const values = {
    label: shown(node.label),
    screen: shown(byId.get(node.screen)?.label ?? node.label),
    about: shown(node.about),
    save: save ? `“${shown(save.label)}”` : '',
  }
  if (node.kind === 'screen') {
    const say = sayWith('screen', lang, values)
    return { say, steps: [{ route: node.screen, anchor: null, say }] }
  }
  const say = sayWith(save ? 'field_save' : node.kind, lang, values)
  const first = node.kind === 'field' ? sayWith('step_field', lang, values) : say
  const steps: GuideStep[] = [{ route: node.screen, anchor: node.id, say: first }]
  if (save) {
    steps.push({ route: node.screen, anchor: save.id, say: sayWith('step_save', lang, values) })
  }
  return { say, steps }
}

const wayTo = (node: GuideNode) => ({
  kind: 'navigate' as const,
  route: node.screen,
  anchor: node.kind === 'screen' ? null : node.id,
})

/** "New" or "list" says too little, unless one place was given that very word. */
function isWeak(
  { tokens }: GuideIndex,
  content: readonly string[],
  hit: GuideHit | undefined,
): boolean {
  if (!content.every((word) => WEAK.has(word))) return false
  const own = hit && tokens.get(hit.node.id)
  return !content.some((word) => (own?.get(word) ?? 0) > 3)
}

const ALL_OF_IT = 0.999
const HALF = 0.5

/** The places that are called so, in all of its words: half of a name may as well be a customer's. */
function called(
  index: GuideIndex,
  question: GuideQuestion,
  current: string | null,
): readonly GuideHit[] {
  // "Stock report" and "customer list" say no more than "stock" and "customers".
  const plain = question.content.filter((word) => !LOOSE.has(word))
  for (const content of [question.content, plain]) {
    const hits = search(index, { ...question, content }, current)
    const title = named(index, { content }).filter(({ kind }) => kind === 'screen')
    const exact = hits.filter(({ node }) => node === title[0])
    if (title.length === 1 && exact.length === 1) return exact
    // What stands above a field says the rest of it: "bank details on bill".
    const whole = hits.filter(
      ({ node, own, coverage }) =>
        own > ALL_OF_IT || (node.kind !== 'screen' && own >= HALF && coverage > ALL_OF_IT),
    )
    // Who names nobody's means the shop's own: "phone number", "gst number".
    const ours = whole.filter(({ node }) => !node.theirs)
    if (whole.length > 0) return ours.length > 0 ? ours : whole
  }
  return []
}

/** One clear place, up to three to choose from, or none that this phone should name. */
function placesFor(
  index: GuideIndex,
  question: GuideQuestion,
  current: string | null,
): readonly GuideNode[] {
  const own = question.isName
    ? called(index, question, current)
    : // What is only mentioned in a sentence about a place is no answer.
      search(index, question, current).filter(({ isNamed }) => isNamed)
  const decision = decide(question, own)
  const hits =
    decision.kind === 'choose' ? decision.hits : decision.kind === 'one' ? [decision.hit] : []
  const isVague = isWeak(index, question.content, hits.length === 1 ? hits[0] : undefined)
  const [first, ...rest] = isVague ? [] : hits.map(({ node }) => node)
  if (!question.where && !first) return []
  // Who reads a name from a screen and asks for it is offered that place too, whatever else fits better.
  const known = new Set([first, ...rest].map((node) => node?.screen))
  const others = named(index, question).filter(({ screen }) => !known.has(screen))
  return [...(first ? [first] : []), ...others, ...rest].slice(0, 3)
}

/** The place that a question asks for, as far as this phone can tell. */
export function answerFromMap(
  index: GuideIndex,
  message: string,
  context: AnswerContext & { current: string | null },
): GuideReply | null {
  const { lang, appLang, tr, current } = context
  if (!hasMapWords(lang)) return null
  const question = readQuestion(message)
  const places = placesFor(index, question, current)
  const [node] = places
  if (!node) return null
  const nameOf = (id: string) => tr(index.byId.get(id)?.label ?? '', appLang)
  if (places.length > 1) {
    const choices = places.map(({ id, screen, kind, label }) => ({
      anchorId: id,
      screenId: screen,
      label: tr(label, appLang),
      where: kind === 'screen' ? '' : nameOf(screen),
    }))
    return onThisPhone(lang, { kind: 'answer', say: sayWith('choose', lang), choices })
  }
  const related = index.byId.get(node.screen)?.related ?? []
  const also = related
    .filter((id) => index.byId.has(id))
    .slice(0, 3)
    .map((id) => ({ screenId: id, label: nameOf(id) }))
  return onThisPhone(lang, {
    ...wayTo(node),
    ...guidance(index, node, lang, context),
    ...(also.length > 0 && { related: also }),
  })
}

/** For a place that was chosen by hand. */
export function replyForNode(
  index: GuideIndex,
  id: string,
  context: AnswerContext,
): GuideReply | null {
  const node = index.byId.get(id)
  if (!node || !hasMapWords(context.lang)) return null
  return onThisPhone(context.lang, {
    ...wayTo(node),
    ...guidance(index, node, context.lang, context),
  })
}

/** Refuses a change, and shows where it can be made: at a node of the index, where there is one. */
export function refusalReply(
  index: GuideIndex,
  id: string | null,
  context: AnswerContext,
): GuideReply | null {
  const { lang } = context
  if (!hasMapWords(lang)) return null
  const node = id === null ? undefined : index.byId.get(id)
  if (!node) return onThisPhone(lang, { kind: 'answer', say: sayWith('refuse_nowhere', lang) })
  const say = sayWith('refuse', lang)
  const steps = guidance(index, node, lang, context).steps.map((step, at) =>
    at === 0 ? { ...step, say } : step,
  )
  return onThisPhone(lang, { ...wayTo(node), say, steps })
}

/** Most questions are about these. */
const ALWAYS_SENT = ['newInvoice', 'newItem', 'newParty', 'printSettings']

/** The rows that go with a question to the server: those that fit it, else all, with few of their places. */
export function sliceForServer(
  screens: readonly GuideScreen[],
  index: GuideIndex,
  message: string,
  current: string | null,
  translate: (text: string) => string,
  lang: Lang,
  atMost = 6,
): ServerScreen[] {
  const found = new Set<string>()
  for (const { node } of search(index, readQuestion(message), current)) {
    if (found.size === atMost) break
    found.add(node.screen)
  }
  const isWhole = (id: string) => found.has(id) || ALWAYS_SENT.includes(id) || id === current
  return screens
    .filter(({ id, route }) => route !== null || id === current)
    .filter(({ id }) => found.size === 0 || isWhole(id))
    .map((screen) => {
      const row = serverScreenOf(screen, translate, lang)
      return isWhole(screen.id) ? row : { ...row, anchors: [] }
    })
}

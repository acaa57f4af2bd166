import { replyForNode, sliceForServer } from '#/assistant/answers/engine'
import { parseChoice } from '#/assistant/answers/parseChoice'
import { readQuestion } from '#/assistant/answers/readQuestion'
import { type GuideIndex, search } from '#/assistant/answers/search'
import { saveLabel } from '#/assistant/actions/money/rules/saveLabel'
import { GUIDE_CAN, GUIDE_CHANGES } from '#/assistant/rules/guideCan'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { detectMessageLang, type MessageLang } from '#/assistant/rules/languages'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { isOpenDraft, pendingOf } from '#/assistant/rules/pendingOf'
import { sameQuestion } from '#/assistant/rules/queuedQuestions'
import { searchScreens } from '#/assistant/rules/searchScreens'
import { readAloud } from '#/assistant/voice/readAloud'
import { getLang, tr, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isLost } from '#/net/refusals'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import { aiGate, refreshAiConsent, setAiConsentKnown } from '#/shell/consent/aiGate'
import { guideAsk } from '../client'
import { guideShell } from '../guideShell'
import type { GuideEntry, GuideTalk, OpenDraft } from '../GuideTalk'
import { act } from './act'
import { askLocally } from './askLocally'
import { guideIndex, readyIndex } from './guideIndex'
import { queueQuestion } from './questionQueue'
import { noteVoice } from './noteVoice'

export interface HowAsked {
  /** Of a question that waited: where it was asked. */
  screen?: string
  /** Of one that was spoken: in which language, and its words in that language's own script. */
  spoken?: MessageLang
  /** It was spoken in a language that nobody could tell: its words decide. */
  isSpoken?: boolean
  asSpoken?: string | null
  /** It has waited for the internet, and nobody looks at the guide now. */
  waited?: boolean
}

/** What became of it. One that is still open may be asked again, as when its answer got lost. */
export type Asked = 'answered' | 'refused' | 'open'

/** A number picks a choice of the newest card; under an older one it is a question like any other. */
function pickNumber(talk: GuideTalk, message: string): boolean {
  const { choices, entries, picks } = talk.state
  const newest = entries.filter(({ note }) => !note).at(-1)
  if (!choices || newest?.id !== choices.entryId) return false
  const n = parseChoice(message, choices.count)
  if (n === null) return false
  talk.add({
    q: message,
    note: trf('Selected number {0}. Press the button under it to save.', n),
  })
  talk.set({ picks: new Map(picks).set(choices.entryId, { n, nonce: Date.now() }) })
  return true
}

const SAVES =
  /^(?:(?:ok|okay|yes|haan?|ha|please|pls|theek hai|thik hai|bill|card|ise|isko|aa|aane|यह|इसे|हाँ|हां|બિલ|बिल|આ|આને|હા)\s+)*(?:save|sev|सेव|સેવ)(?:\s+(?:it|this|card|the|bill|karo|kar|do|kardo|karna|kijiye|karjo|please|pls|करो|कर|दो|कीजिए|કરો|કરી|દો|કરજો))*[.!।\s]*$/iu

/** "Save karo": a card is saved by its button alone, so that is named, and the card stays where it is. */
function tellButton(talk: GuideTalk, message: string): boolean {
  if (!SAVES.test(message)) return false
  const { entries } = talk.state
  const waits = entries.findLast(
    ({ reply, saved, declined, replaced }) => reply?.prepared && !saved && !declined && !replaced,
  )?.reply?.prepared
  const button =
    entries.findLast(({ card }) => card.button !== null)?.card.button ??
    (waits && saveLabel(waits.action))
  const note = button
    ? trf('Press “{0}” on the card. Nothing is saved before that.', button)
    : tr('No card here waits to be saved.')
  talk.add({ q: message, note })
  return true
}

const partyIn = (prepared: PreparedAction): string | null =>
  ('party' in prepared && prepared.party && 'contactId' in prepared.party
    ? prepared.party.contactId
    : null) ?? null

const isPayment = ({ action }: PreparedAction): boolean =>
  action === 'payment' || action === 'pay_supplier'

/**
 * "1200 karo" makes another card of the same payment: whoever saved both would pay twice. What was told without
 * internet is hours apart, and one bill or expense says nothing of another.
 */
function isPutRight(
  { prepared: before }: OpenDraft,
  { prepared: now, corrects }: GuideReply,
  { waited }: HowAsked,
): boolean {
  if (corrects) return true
  if (waited || now?.action !== before.action || !isPayment(before)) return false
  const [first, second] = [partyIn(before), partyIn(now)]
  return first === null || second === null || first === second
}

/** Takes a reply into the conversation, and does what it asks for. */
function take(talk: GuideTalk, id: number, reply: GuideReply, how: HowAsked, via: 'map' | 'ai') {
  const { prepared, choices = [] } = reply
  const offered = choices.flatMap(({ reply: own }) => (own?.prepared?.said ? own.prepared : []))[0]
  const card = prepared ?? offered
  const isOffered = prepared === null
  const draft = card && isOpenDraft(card) ? { entryId: id, prepared: card, isOffered } : null
  const open = talk.state.draft
  if (open && open.entryId !== id && isPutRight(open, reply, how)) {
    talk.patch(open.entryId, { replaced: true })
  }
  // What was told of the payment since holds, and not the payment that the bill offers.
  const billed = billedBefore(talk, id)
  if (billed && prepared?.action === 'payment' && prepared.party?.name === billed.saved?.name)
    talk.patch(billed.id, { replaced: true })
  talk.set({ draft })
  talk.patch(id, { reply, via, ...(how.waited && { waited: true }) })
  noteVoice(talk, id, reply)
  const isWork = via === 'ai' && reply.kind === 'prepare' && prepared !== null
  if (!how.waited && (how.spoken || how.isSpoken || isWork)) readAloud(reply, talk.state.voices)
  act(talk, reply, id, !how.waited)
}

/** One of several answers was chosen: it stands as if it had just come. */
export const takeChosen = (talk: GuideTalk, id: number, reply: GuideReply): void =>
  take(talk, id, reply, {}, 'ai')

/** "Nahi 600", "no, Ravi" */
const PUTS_RIGHT =
  /^(?:na|nahi|nahin|nai|nathi|no|not|sorry|galat|नहीं|नही|ना|નહીં|નહિ|ના)(?![\p{L}\p{M}])/iu

/**
 * The open card, which the next question may change. What waited for the internet was told hours before, or after it: only
 * a plain correction right behind its card still means that one.
 */
function openDraft({ state }: GuideTalk, id: number, { waited }: HowAsked): OpenDraft | null {
  const { draft, entries } = state
  if (!waited) return draft
  const told = entries.filter(({ note }) => !note)
  const at = told.findIndex((entry) => entry.id === id)
  const isNext = draft !== null && told[at - 1]?.id === draft.entryId
  return isNext && PUTS_RIGHT.test(told[at]!.q.trim()) ? draft : null
}

/** The bill that was saved right before: "60 diye" is what that customer gave for it. */
function billedBefore({ state }: GuideTalk, id: number): GuideEntry | undefined {
  const before = state.entries.filter((entry) => !entry.note && entry.id !== id).at(-1)
  return before?.saved?.name && before.reply?.prepared?.action === 'sale' ? before : undefined
}

/** The server's id of the bill on show. */
async function billOnShow(): Promise<string | null> {
  const { top } = guideShell()
  if (top.name !== 'invoice' && top.name !== 'invoicePreview') return null
  const bill = await findLocalInvoice(top.id).catch(() => null)
  return bill?.serverId ?? null
}

async function askServer(
  talk: GuideTalk,
  index: GuideIndex,
  message: string,
  screen: string,
  id: number,
  draft: OpenDraft | null,
  how: HowAsked,
): Promise<GuideReply> {
  const { spoken: told, isSpoken = false, asSpoken } = how
  const lang = getLang()
  const spoken = told ?? (isSpoken ? detectMessageLang(message, lang) : null)
  const card = pendingOf(draft?.prepared)
  const billed = how.waited ? undefined : billedBefore(talk, id)?.saved?.name
  const pending =
    card && draft?.isOffered
      ? { ...card, isOffered: true }
      : (card ?? (billed ? ({ action: 'sale', fields: { buyer: billed } } as const) : null))
  const invoiceId = await billOnShow()
  return guideAsk({
    message,
    lang,
    screen,
    registry: sliceForServer(talk.world.screens, index, message, screen, tr, lang),
    can: GUIDE_CAN,
    changes: GUIDE_CHANGES,
    ...(invoiceId && { invoiceId }),
    ...(spoken && { spoken }),
    ...(asSpoken && { asSpoken }),
    ...(pending && { pending }),
  })
}

/** A question that waited is already in the conversation, unless the application was started anew. */
function enter(talk: GuideTalk, message: string, { waited }: HowAsked): number {
  const old = waited && talk.state.entries.find(({ q, said }) => said && sameQuestion(q, message))
  if (!old) {
    const { draft, entries } = talk.state
    // It was told before the application was started anew: no card of today was meant, only one of what waited with it.
    const isOfToday = !entries.find(({ id }) => id === draft?.entryId)?.waited
    if (waited && isOfToday) talk.set({ draft: null })
    return talk.add({ q: message })
  }
  talk.set({
    entries: talk.state.entries.map(({ said, offline, ...entry }) =>
      entry.id === old.id
        ? entry
        : { ...entry, ...(said && { said }), ...(offline && { offline }) },
    ),
  })
  return old.id
}

/** Whether the question may go out could not be found out. */
class NotKnown extends Error {}

const consent = async (): Promise<'on' | 'off' | 'unknown'> => {
  if (aiGate().state === 'unknown') await refreshAiConsent()
  return aiGate().state
}

const isSameCard = (open: PreparedAction | undefined, { prepared }: GuideReply): boolean =>
  JSON.stringify(pendingOf(open)) === JSON.stringify(pendingOf(prepared))

const MOST_NEAR = 3

/** Nobody understood the question: the screens that speak of most of its words may still be meant. */
function nearScreens(index: GuideIndex, screens: readonly GuideScreen[], message: string) {
  const near = search(index, readQuestion(message), null).filter(({ coverage }) => coverage >= 0.6)
  const ids = [...new Set(near.map(({ node }) => node.screen))].slice(0, MOST_NEAR)
  return ids.flatMap((id) => screens.find((one) => one.id === id) ?? [])
}

/** The server names a place by its id alone, where its name did not go along with the question. */
function withNames(reply: GuideReply, screens: readonly GuideScreen[]): GuideReply {
  const titleOf = (id: string) => tr(screens.find((screen) => screen.id === id)?.title ?? '')
  const choices = reply.choices
    ?.map((choice) => (choice.label ? choice : { ...choice, label: titleOf(choice.screenId) }))
    .filter(({ label }) => label)
  return choices ? { ...reply, choices } : reply
}

/** The server tells which screen is meant; what stands there, and under which name, this phone knows better. */
function wayOnPhone(
  index: GuideIndex,
  reply: GuideReply,
  local: GuideReply | null,
  lang: MessageLang,
) {
  if (reply.kind !== 'navigate' || !reply.route || reply.anchor) return reply
  const way =
    local?.route === reply.route
      ? local
      : replyForNode(index, reply.route, { lang, appLang: getLang(), tr })
  return way ? { ...way, via: reply.via } : reply
}

const WHERE_IS =
  /\b(where (?:is|are|do|can)|how (?:do i|to)|kaha+n? (?:hai|he)|kyan ch?he)\b|कह(?:ाँ|ां) (?:है|हैं)|ક્યાં છે/iu
/** "Bill kaise banaye", but not "hisaab kaise hai" or "dhandha kaise chal raha hai". */
const HOW_TO =
  /(?:\bkaise|कैसे|કેવી રીતે)(?![\p{L}\p{M}]|\s+(?:h|hain?|he|ho|hu[aie]|th[aei]|chal|chal[aei]|chalt[aei]|rah[aei]|gay[aei]|हैं?|हो|हुआ|हुई|हुए|था|थी|थे|चल|चला|चली|चलता|चलती|रहा|रही|रहे|गया|गयी|गई|છે|ચાલે|થયું|થયો|થઈ|રહ્યું)(?![\p{L}\p{M}]))/iu
const FEW_WORDS = 6

/** "Where is the price?" names a place of the application, and is shown at once; a lorry is looked for elsewhere. */
const isPlace = ({ kind }: GuideReply, message: string): boolean =>
  kind === 'navigate' &&
  (WHERE_IS.test(message) || HOW_TO.test(message)) &&
  !/\d/.test(message) &&
  message.split(/\s+/).length <= FEW_WORDS

/** "Sold 3 soaps, PhonePe" tells of a deed, which nobody would write down if a place were named in answer to it. */
function isTold(message: string): boolean {
  const { where, asks, problem, figure, moneyish } = readQuestion(message)
  return (moneyish || /\p{Nd}/u.test(message)) && !(where || asks || problem || figure)
}

/** The road of one question: a numbered choice, this phone, the queue, the server. */
export async function ask(talk: GuideTalk, text: string, how: HowAsked = {}): Promise<Asked> {
  const message = text.trim()
  if (!message || pickNumber(talk, message) || tellButton(talk, message)) return 'answered'
  const screen = how.screen ?? talk.screenId
  const lang = how.spoken ?? detectMessageLang(message, getLang())
  const id = enter(talk, message, how)

  const index = readyIndex(talk.world.screens) ?? (await guideIndex(talk.world.screens))
  const { online, screens } = talk.world
  const noAi = !online || aiGate().state === 'off'
  const asked = { message, lang, screen }
  const draft = openDraft(talk, id, how)
  const isOnCard = !noAi && draft !== null
  const local = askLocally(index, talk.world, { ...asked, noAi, isOnCard })
  const isDeed = local?.kind !== 'change' && isTold(message)
  const isForLater = !online && aiGate().state !== 'off' && isDeed
  // Where the server may be asked, it weighs what was said against all that it alone knows.
  if (local && !isForLater && (noAi || (!isOnCard && isPlace(local, message)))) {
    take(talk, id, local, how, 'map')
    return 'answered'
  }
  const match = () => searchScreens(screens, message, tr)
  if (!online) {
    const isSame = (entry: GuideEntry) => !isDeed && entry.said && sameQuestion(entry.q, message)
    talk.set({ entries: talk.state.entries.filter((entry) => !isSame(entry)) })
    talk.patch(id, { said: detectMessageLang(message, getLang()), offline: match() })
    // One that waited is still in the queue.
    if (!how.waited)
      await queueQuestion({ message, lang: getLang(), screen, at: Date.now() }, isDeed)
    return 'open'
  }
  talk.set({ busy: true })
  try {
    // Nothing that is asked leaves the phone before it is known that it may.
    const allowed = await consent()
    if (allowed === 'off') {
      const error = tr(
        'I could not find that on this phone. Turn on AI help above, then ask again.',
      )
      talk.patch(id, { error, hits: match() })
      return 'refused'
    }
    if (allowed === 'unknown') throw new NotKnown()
    const reply = withNames(await askServer(talk, index, message, screen, id, draft, how), screens)
    const isUnknown = reply.kind === 'cannot' && reply.logged
    // Where a figure stands is the next best, when nobody can tell it. What told an open card nothing new is the
    // name of a place after all.
    const isForMap = isUnknown || (isOnCard && isSameCard(talk.state.draft?.prepared, reply))
    // "Saree wapas di, rang pasand nahi aaya" speaks of a colour, and changes no setting.
    const isSetting = local?.kind === 'change' && !reply.prepared && !reply.figures
    const place = isSetting
      ? local
      : isForMap
        ? askLocally(index, talk.world, { ...asked, noAi: true })
        : null
    if (place) take(talk, id, place, how, 'map')
    else {
      take(talk, id, wayOnPhone(index, reply, local, lang), how, 'ai')
      if (isUnknown) talk.patch(id, { hits: nearScreens(index, screens, message) })
    }
    return 'answered'
  } catch (error) {
    const isForbidden = error instanceof ApiError && codeOf(error.details) === 'AI_CONSENT'
    if (isForbidden) setAiConsentKnown(false)
    const isOpen = isLost(error) || isForbidden || error instanceof NotKnown
    // What was done is told again rather than answered with a place: it would never reach the books.
    if (isOpen && local && !isDeed) {
      take(talk, id, local, how, 'map')
      return 'answered'
    }
    if (isOpen && how.waited) talk.patch(id, { said: lang, offline: match() })
    else {
      // What a lost request says of itself speaks of work that is kept and sent later.
      const said = error instanceof ApiError ? error.message : ''
      talk.patch(id, { error: said || tr('Could not reach the guide. Try again.'), hits: match() })
    }
    return isOpen ? 'open' : 'refused'
  } finally {
    talk.set({ busy: false })
  }
}

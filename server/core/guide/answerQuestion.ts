import type { GuideChoice, GuideReply } from '#/assistant/rules/guideReply'
import type { PendingDraft } from '#/assistant/rules/pendingOf'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import type { QuestionToServer } from '#/assistant/rules/questionToServer'
import { indiaDay } from '#/billing/indiaDay'
import type { Call } from '../../frame/area'
import { answerName } from './answerNames'
import { answer, type Asked, cannot, cardChoice, say, type Work } from './Asked'
import { RULES } from './rules/table'
import { FIGURES } from './figures/table'
import { soundsIn } from './names/NameBook'
import { type ShopNames, shopNames } from './names/shopNames'
import { WORKS } from './prepare/works'
import { corrected, NO } from './read/corrected'
import { CONTACT_WORDS } from './read/fields'
import { heard } from './read/heard'
import { isFill, isLeftOut } from './read/leftOut'
import { textIn } from './read/openFields'
import { type GoodsMention, isGoods, isParty, mentionsIn } from './read/mentions'
import { paidAtOnce } from './read/paidBy'
import { partyOf, theParty } from './read/party'
import { textOf } from './read/runs'
import { unreadIn } from './read/unread'
import { verbAt } from './read/verbs'
import {
  ASKING,
  isAskedFor,
  placeNamed,
  placeOfNew,
  placeOfOwn,
  placeOfPayout,
  wayTo,
} from './ways'
import { withDeal } from './deals'
import { screensIn, WAY } from './weigh/offered'
import { signsOf } from './weigh/signs'
import { weigh, type Weighed } from './weigh/weigh'
import { learnedWeights } from './weigh/weights'
import { NO_FACTS } from './words/facts'
import { isNumber, readWords, type Said } from './words/said'
import { isWayPaid, type Meaning } from './words/vocabulary'

export type Question = Pick<QuestionToServer, 'message' | 'lang'> &
  Partial<Omit<QuestionToServer, 'message' | 'lang' | 'app'>>

const namesFor = ({ shop, can }: Call): ShopNames =>
  shopNames(shop.seen, { parties: can('contacts.read'), items: can('catalog.read') })

export function readQuestion(call: Call, question: Question, names = namesFor(call)): Asked {
  const { can, access, nameable } = call
  const shop = call.shop.seen
  const { message, lang: appLang, spoken } = question
  const { invoiceId = null, pending = null, registry = [] } = question
  const today = indiaDay(shop.db.now())
  const said = readWords(message, names, { appLang, spoken, today })
  return {
    shop,
    said,
    names,
    lang: said.lang,
    appLang,
    today,
    role: access.role,
    can,
    nameable,
    invoiceId,
    pending,
    registry,
  }
}

const MAY_BE_CORRECTED: readonly string[] =
  'sale quotation purchase payment pay_supplier expense table_order'.split(' ')

type Shown = readonly PreparedAction['action'][]

const isAllowed = ({ can, role }: Asked, { boxes, roles }: Work): boolean =>
  roles ? roles.includes(role) : boxes.some((box) => can(box))

/** The answer that was chosen: the way to a screen, a figure, or work that stands on a card until it is saved. */
function give(asked: Asked, key: string, shown: Shown): GuideReply {
  if (key.startsWith(WAY)) return wayTo(asked, key.slice(WAY.length))
  const figure = FIGURES.get(key)
  if (figure) return asked.can(figure.box) ? figure.tell(asked, key) : cannot(asked, 'notAllowed')
  const work = WORKS.get(key)
  if (!work) return cannot(asked, 'notUnderstood')
  if (!isAllowed(asked, work)) return cannot(asked, 'notAllowed')
  if (!shown.includes(work.action)) return cannot(asked, 'notHere')
  const reply = work.prepare(asked)
  const { prepared } = reply
  return prepared && MAY_BE_CORRECTED.includes(key)
    ? { ...reply, prepared: { ...prepared, said: asked.said.text } }
    : reply
}

/**
 * A card has to stand further above the others than the way to a screen, and one for money to or from somebody furthest:
 * "12000 ka package suna aur chali gayi" names a customer and a sum as well.
 */
const SUREST: Readonly<Record<string, number>> = { payment: 0.75, pay_supplier: 0.75 }
const isClear = ({ key, share }: Weighed): boolean =>
  share >= (SUREST[key] ?? (WORKS.has(key) ? 0.55 : 0.25))

/** What has a smaller share was hardly meant. */
const MAYBE = 0.12
/** Where nothing comes nearer, whoever asks has said nothing that the guide knows. */
const NEAR = 0.2
/** Half a sentence, and what the application does not do. */
const UNCLEAR = 'ask'
const NOTHING = 'none'

/** A place is called as the phone calls it, which adds the name where it sent none along. */
function choiceOf({ lang, registry }: Asked, key: string, reply: GuideReply): GuideChoice {
  if (!key.startsWith(WAY)) return cardChoice(answerName(lang, key), reply)
  const id = key.slice(WAY.length)
  const label = registry.find((row) => row.id === id)?.title ?? ''
  return { anchorId: id, screenId: id, label, where: '' }
}

/** Asks which of two is meant, with both as choices to press. */
function askWhich(asked: Asked, likely: readonly string[], shown: Shown): GuideReply {
  const replies = likely.map((key) => ({ key, reply: give(asked, key, shown) }))
  // Whoever may not do what was hardly anything else is told so.
  if (replies[0]?.reply.kind === 'cannot') return replies[0].reply
  const choices = replies.flatMap(({ key, reply }) =>
    reply.kind === 'cannot' ? [] : choiceOf(asked, key, reply),
  )
  const [first, second] = choices
  if (!first || !second)
    return { ...answer(asked, say(asked, 'sayMore')), ...(first?.label && { choices }) }
  const isNamed = first.label !== '' && second.label !== ''
  const text = isNamed
    ? say(asked, 'whichMeant', first.label, second.label)
    : say(asked, 'sayWhich')
  return { ...answer(asked, text), choices }
}

const taskOf = ({ action, fields }: PendingDraft): string =>
  action === 'trade_task' ? String(fields['task']) : action

const OF_CONTACT = [...CONTACT_WORDS, 'name', 'days'] as const
const OF_ITEM = 'name at unit hsn cost mrp amount raise lower'.split(' ') as readonly Meaning[]
/** What is said of a record whose card lacks nothing: all else is other work. */
const FIELDS = new Map<string, readonly Meaning[]>([
  ['customer', OF_CONTACT],
  ['supplier', OF_CONTACT],
  ['edit_party', OF_CONTACT],
  ['edit_business', OF_CONTACT],
  ['item', OF_ITEM],
  ['edit_item', OF_ITEM],
])
const ONE_MORE = heard(
  '(ek|one) (aur|more|biju|bijo|biji)|aur ek|another|dusra|dusri|bijo|biji|biju',
)

/** "Chai 40" is no name for the new customer on the open card, and "900 karo" is a price for the new item. */
function isOfCard({ said }: Asked, task: string, card: GuideReply): boolean {
  const fields = FIELDS.get(task)
  if (!fields || card.prepared?.need.length !== 0) return true
  const { phone, gstin, email, pincode } = said.facts
  const isOfItem = fields === OF_ITEM
  return (
    said.has(...fields) ||
    (isOfItem
      ? said.words.every((word) => isNumber(word) || isFill(word) || NO.has(word.sound))
      : Boolean(phone ?? gstin ?? email ?? pincode))
  )
}

/** "Make it 1,800" changes the card that is open; "bill Gita for 2 kilo sugar" asks for another one. */
function amended(asked: Asked, best: Weighed | undefined): GuideReply | null {
  const { pending, said } = asked
  if (!pending) return null
  const task = taskOf(pending)
  const open = WORKS.get(task)
  if (!open?.amend) return null
  const isSame = best?.key === task
  // "Nahi 22 aaye"
  const isPutRight =
    said.words.some(({ sound }) => NO.has(sound)) &&
    said.words.every(
      (word, at) =>
        NO.has(word.sound) || isNumber(word) || isFill(word) || verbAt(said.words, at) !== null,
    )
  const isOther =
    best !== undefined && !isPutRight && !isSame && ![UNCLEAR, NOTHING].includes(best.key)
  // A word or two say what the open card has asked for.
  const isWhole = said.words.length > 2 && best !== undefined && isClear(best)
  const isField =
    FIELDS.get(task)?.some((one) => said.has(one)) === true &&
    !said.has('my', 'shop', 'all') &&
    mentionsIn(said, asked.names).length === 0
  if ((isOther && isWhole && !isField) || (isSame && ONE_MORE(said))) return null
  if (!isAllowed(asked, open)) return cannot(asked, 'notAllowed')
  const unsaid = { ...said, text: '', words: [], has: () => false, facts: NO_FACTS }
  const asItIs = open.amend({ ...asked, said: unsaid }, pending.fields, false)
  return isOfCard(asked, task, asItIs) ? open.amend(asked, pending.fields, isSame && isWhole) : null
}

const MEANS = /(?<!\p{L})(?:matlab|yaa?ni|it|means?|मतलब|यानी|મતલબ|એટલે)(?!\p{L})/giu
const FEW_WORDS = 4

/** "Dedh", once it was asked what "der" means in the sentence before: that with the word as it is told now. */
function inOtherWords({ said, names }: Asked, first: Asked, shown: Shown): string | null {
  const isTold = said.words.some(({ millis }) => millis !== undefined)
  if (said.words.length > FEW_WORDS || !(isTold || mentionsIn(said, names).length > 0)) return null
  const { prepared } = answerBy(first, shown, RULES)
  const word = prepared && unreadIn(first.said, names, prepared)
  if (!word) return null
  // "3" stands neither in "13" nor in "1.3".
  const escaped = word.replace(/[$()*+./?[\\\]^{|}]/g, String.raw`\$&`)
  const whole = new RegExp(
    String.raw`(?<![\p{L}\p{M}\d]|\d[.,])${escaped}(?![\p{L}\p{M}\d]|[.,]\d)`,
    'u',
  )
  const { text } = first.said
  return whole.test(text) ? text.replace(whole, () => said.text.replace(MEANS, '').trim()) : null
}

const OF_THEM =
  /\b(?:of (?:them|those|these)|(?:un|in|us|is)\s?me(?:in)?\s?(?:se|ek)|[et]ma(?: ?thi)? ek)\b|(?:उन|इन|उस|इस)में ?से|એમાંથી|તેમાંથી/iu

/** "Do basin aur ek shower", after one basin for Nafisa: all of her goods, told once more. */
function saidAnew({ said, names }: Asked, before: Said): string | null {
  // "1 lock kam karo" is one less.
  if (said.has('lower', 'raise')) return null
  const now = mentionsIn(said, names)
  const old = mentionsIn(before, names)
  const whose = old.find(isParty)
  // "Sugar 5 kilo" may be the packet.
  const firstWord = ({ found: [one] }: GoodsMention) => soundsIn(one!.name)[0]
  const told = new Set(now.filter(isGoods).map(firstWord))
  const isAnew = old.filter(isGoods).every((one) => told.has(firstWord(one)))
  if (!whose || !isAnew || told.size === 0 || now.some(isParty)) return null
  return `${textOf(before.words.slice(whose.at, whose.end))}, ${said.text}`
}

/** "50 diye", "nahi 900 diye": a sum that was given, and nobody who gave it. */
function givenAlone({ said, names }: Asked): string | null {
  const words = said.words.filter(({ sound, isName }) => isName || !NO.has(sound))
  const isOnly = words.every(
    (word, at) => isNumber(word) || isFill(word) || isWayPaid(word) || verbAt(words, at) !== null,
  )
  const isGiven = words.some((_, at) => ['give', 'come'].includes(verbAt(words, at)?.does ?? ''))
  const isSum = words.filter(isNumber).length === 1 && !words.some(({ unit }) => unit)
  return isOnly && isGiven && isSum && mentionsIn(said, names).length === 0
    ? textOf(words.filter((word) => isNumber(word) || isWayPaid(word)))
    : null
}

/** Who gives, and who gets. */
const PAID: Readonly<Record<string, { part: string; not: string }>> = {
  payment: { part: 'ne', not: 'VENDOR' },
  pay_supplier: { part: 'ko', not: 'CUSTOMER' },
}

/** Who has just bought goods, or was asked about, is the one who gave what is told next. */
function paidOfIt(asked: Asked, shown: Shown): GuideReply | null {
  const { pending, names, appLang, today } = asked
  const given = pending && givenAlone(asked)
  if (!pending || !given) return null
  const again = (text: string) => {
    const said = readWords(text, names, { appLang, today })
    return { ...asked, said, lang: asked.lang, pending: null }
  }
  const buyer = textIn(pending.fields, 'buyer')
  if (buyer) return answerQuestion(again(`${buyer} ne ${given} diye`), shown)
  const before = textIn(pending.fields, 'said')
  if (!before) return null
  const first = again(before)
  const who = theParty(partyOf(first.said, names))?.party
  if (pending.action === 'sale' && !pending.isOffered) {
    const reply = accounted(first, give(first, 'sale', shown))
    const paid = paidAtOnce(asked.said)
    const { prepared } = reply
    return prepared?.action === 'sale' && paid
      ? { ...reply, lang: asked.lang, prepared: { ...prepared, paid }, corrects: true }
      : null
  }
  const role = PAID[pending.action]
  if (!role || !who || who.type === role.not) return null
  const reply = answerQuestion(again(`${who.displayName} ${role.part} ${given} diye`), shown)
  return { ...reply, corrects: true }
}

/** The work that stands on the open card, as it was said with what was put right since. */
function putRight(asked: Asked, shown: Shown): GuideReply | null {
  const { pending, names, appLang, today } = asked
  const before = pending && textIn(pending.fields, 'said')
  if (!before) return null
  const read = (text: string) => readWords(text, names, { appLang, today })
  const of = (text: string) => ({ ...asked, said: read(text), pending: null })
  const told = pending.isOffered ? inOtherWords(asked, of(before), shown) : null
  // "One of those was a car charger" leaves the others as they are.
  const isOfThem = OF_THEM.test(asked.said.text)
  const text = isOfThem
    ? null
    : (told ?? corrected(asked.said, names, read, before) ?? saidAnew(asked, read(before)))
  // "2 roti aur" is about the goods on that card, and no bill for somebody else.
  const items = new Set(mentionsIn(read(before), names).map(({ found }) => found[0]))
  const mentions = mentionsIn(asked.said, names)
  const isAbout =
    isOfThem ||
    (asked.said.words.some(isNumber) &&
      mentions.length > 0 &&
      mentions.every((one) => isGoods(one) && items.has(one.found[0])))
  // Whoever was denied stays on no card.
  const who = theParty(partyOf(read(text ?? before), names))
  const isWrong = mentions.some(
    (one) =>
      one.kind === 'party' &&
      isLeftOut(asked.said, one) &&
      one.found.some((party) => party === who),
  )
  if (isWrong) return answer(asked, say(asked, 'sayMore'))
  if (text === null || text === before) return isAbout ? answer(asked, say(asked, 'sayMore')) : null
  const again = { ...of(text), lang: asked.lang }
  // "22 ka rate lagao" makes no quotation of a bill; what was only offered may be other work.
  const reply = pending.isOffered
    ? answerQuestion(again, shown)
    : accounted(again, give(again, taskOf(pending), shown))
  const isWork = reply.prepared ?? reply.choices?.some((choice) => choice.reply)
  // Neither what was said first nor what was put right since may be missing on it.
  const whole = told === null ? accounted(asked, reply, true) : reply
  return isWork ? { ...whole, corrects: true } : null
}

/** "Sugar liya purchase rate 40" and "Gita ka order" place no order with a supplier, and are weighed without it. */
function isNoPurchaseOrder({ said, names }: Asked): boolean {
  const { found } = partyOf(said, names)
  const isCustomers = found.length > 0 && found.every(({ party }) => party.type === 'CUSTOMER')
  return isCustomers || (said.words.some(isNumber) && said.has('purchase') && !said.has('order'))
}

/**
 * Answers a question by weighing every answer against all others: a figure of the shop, the way to a screen, or
 * work on its records that stands on a card until somebody saves it. No record is written here.
 *
 * @param shown the kinds of work that whoever asks can show
 */
function answerBy(asked: Asked, shown: Shown, rules: typeof RULES): GuideReply {
  const again = paidOfIt(asked, shown) ?? putRight(asked, shown)
  if (again) return again
  const signs = signsOf(asked.said, asked.names)
  const [has, isNone] = [screensIn(asked.shop), isNoPurchaseOrder(asked)]
  const weighed = weigh(
    signs,
    learnedWeights(),
    (id) => has(id) && !(isNone && id === 'purchaseOrders'),
  )
  const never = rules.flatMap((rule) =>
    'never' in rule && rule.when(asked.said) ? rule.never : [],
  )
  const possible = weighed.filter(({ key }) => !never.includes(key))
  const { all, known } = withDeal(asked, possible)
  const place = placeOfNew(asked) ?? placeOfOwn(asked) ?? placeOfPayout(asked)
  if (place) return wayTo(asked, place)
  if (isAskedFor(asked)) {
    const way = all.find(({ key }) => key.startsWith(WAY))
    const named = placeNamed(asked, ASKING)
    if (named) return wayTo(asked, named)
    // Whoever asks for the way wants nothing done: "Where do I put my GST number?"
    if (way && way.share >= MAYBE) return wayTo(asked, way.key.slice(WAY.length))
  }
  const [best, ...others] = all
  const changed = amended(asked, best)
  if (changed) return changed
  const meant = best && (best.share >= NEAR || best.key === known) ? best.key : NOTHING
  let key = meant
  let isSure = meant === known
  for (const rule of rules) {
    const other = 'instead' in rule ? rule.instead(asked, key, weighed[0]?.key ?? key, never) : null
    if (other && !never.includes(other)) [key, isSure] = [other, true]
    const question = 'asks' in rule ? rule.asks(asked, key) : null
    if (question) return question
    const two = 'either' in rule ? rule.either(asked, key) : null
    if (two) return askWhich(asked, two, shown)
  }
  if (key === NOTHING || !best) return cannot(asked, 'notUnderstood')
  if (isSure || (key !== UNCLEAR && isClear(best))) return give(asked, key, shown)
  const likely = [best, ...others].flatMap(({ key: one, share }) =>
    share >= MAYBE && one !== UNCLEAR && one !== NOTHING ? [one] : [],
  )
  if (likely.length > 0 || best.key === UNCLEAR) return askWhich(asked, likely.slice(0, 2), shown)
  return cannot(asked, 'notUnderstood')
}

/** A card that accounts for every word; else it is asked about the first that it does not, with the card to be chosen. */
function accounted(asked: Asked, reply: GuideReply, areNumbers = false): GuideReply {
  const { prepared } = reply
  const word = prepared && unreadIn(asked.said, asked.names, prepared, areNumbers)
  if (!prepared || !word) return reply
  const key = prepared.action === 'trade_task' ? prepared.task : prepared.action
  return { ...answer(asked, say(asked, 'unread', word)), choices: [choiceOf(asked, key, reply)] }
}

export function answerQuestion(asked: Asked, shown: Shown, rules = RULES): GuideReply {
  const reply = answerBy(asked, shown, rules)
  return reply.corrects ? reply : accounted(asked, reply)
}

/** A spoken question comes in two scripts: where the one says nothing, the other may. */
export function answerSaid(
  call: Call,
  { asSpoken, ...question }: Question,
  shown: Shown,
): { asked: Asked; reply: GuideReply } {
  const asked = readQuestion(call, question)
  const reply = answerQuestion(asked, shown)
  if (!reply.logged || !asSpoken || asSpoken === question.message) return { asked, reply }
  const again = readQuestion(call, { ...question, message: asSpoken }, asked.names)
  const other = answerQuestion(again, shown)
  return other.logged ? { asked, reply } : { asked: again, reply: other }
}

import type { GuideReply } from '#/assistant/rules/guideReply'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import type { QuestionToServer } from '#/assistant/rules/questionToServer'
import { indiaDay } from '#/billing/indiaDay'
import type { Call } from '../../frame/area'
import { type Asked, cannot, type Work } from './Asked'
import { languageFor } from './appLanguage'
import { figuresFor } from './figures'
import { type ShopNames, shopNames } from './names/shopNames'
import { doubtIn } from './doubts'
import { isAskedFor, placeFor } from './places'
import { deleteRecord } from './prepare/deleteRecord'
import { cancelDocument, editDocument, goodsBack } from './prepare/documents'
import { editItem, editParty } from './prepare/editRecords'
import { loginPhone, remind, share } from './prepare/messages'
import { expense, paySupplier, payment } from './prepare/money'
import { customer, item, supplier } from './prepare/newRecords'
import { editBusiness, editNumbering } from './prepare/shop'
import { stock } from './prepare/stock'
import { tradeTask } from './prepare/tasks'
import { staff } from './prepare/team'
import { purchase, quotation, sale } from './prepare/trading'
import { readWords } from './words/said'

/** In the order in which a question is tried: what says exactly what it wants comes first. */
const WORKS: readonly Work[] = [
  loginPhone,
  editNumbering,
  expense,
  tradeTask,
  staff,
  editBusiness,
  cancelDocument,
  remind,
  customer,
  supplier,
  item,
  deleteRecord,
  goodsBack,
  stock,
  editDocument,
  editItem,
  editParty,
  share,
  payment,
  paySupplier,
  quotation,
  purchase,
  sale,
]

export type Question = Pick<QuestionToServer, 'message' | 'lang'> &
  Partial<Omit<QuestionToServer, 'message' | 'lang' | 'app'>>

const isAllowed = ({ can, role }: Asked, { boxes, roles }: Work): boolean =>
  roles ? roles.includes(role) : boxes.some((box) => can(box))

const namesFor = ({ shop, can }: Call): ShopNames =>
  shopNames(shop.seen, { parties: can('contacts.read'), items: can('catalog.read') })

export function readQuestion(call: Call, question: Question, names = namesFor(call)): Asked {
  const { can, access, nameable } = call
  const shop = call.shop.seen
  const {
    message,
    lang: appLang,
    spoken,
    invoiceId = null,
    pending = null,
    registry = [],
  } = question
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

/** Goods alone say no more than what an open card may have asked for. */
const isOnlyGoods = (asked: Asked, work: Work): boolean =>
  work === sale && !asked.said.has('bill', 'sell') && !asked.said.words.some(({ unit }) => unit)

/**
 * What is said to an open card changes it, unless it asks for other work by its own words: "make it 1,800" does
 * not, "bill Gita for 2 kilo sugar" does.
 */
function amended(asked: Asked, found: Work | undefined): GuideReply | null {
  const { pending } = asked
  const open = WORKS.find(({ action }) => action === pending?.action)
  if (!pending || !open?.amend || (found && found !== open && !isOnlyGoods(asked, found)))
    return null
  return isAllowed(asked, open) ? open.amend(asked, pending.fields) : cannot(asked, 'notAllowed')
}

/**
 * Answers a question by rules alone: a figure of the shop, the way to a screen, or work on its records that stands
 * on a card until somebody saves it. No record is written here.
 *
 * @param shown the kinds of work that whoever asks can show
 */
export function answerQuestion(
  asked: Asked,
  shown: readonly PreparedAction['action'][],
): GuideReply {
  const place = isAskedFor(asked) ? placeFor(asked) : null
  if (place) return place
  const figures = figuresFor(asked)
  if (figures) return figures
  const language = languageFor(asked)
  if (language) return language
  // Whoever asks for the way wants nothing done: "Where do I put my GST number?"
  if (isAskedFor(asked)) return cannot(asked, 'notUnderstood')
  const work = WORKS.find((one) => one.fits(asked))
  const doubt = doubtIn(asked, work)
  if (doubt) return doubt
  const changed = amended(asked, work)
  if (changed) return changed
  if (!work) return cannot(asked, 'notUnderstood')
  if (!isAllowed(asked, work)) return cannot(asked, 'notAllowed')
  return shown.includes(work.action) ? work.prepare(asked) : cannot(asked, 'notHere')
}

/** A spoken question comes in two scripts: where the one says nothing, the other may. */
export function answerSaid(
  call: Call,
  { asSpoken, ...question }: Question,
  shown: readonly PreparedAction['action'][],
): { asked: Asked; reply: GuideReply } {
  const asked = readQuestion(call, question)
  const reply = answerQuestion(asked, shown)
  if (!reply.logged || !asSpoken || asSpoken === question.message) return { asked, reply }
  const again = readQuestion(call, { ...question, message: asSpoken }, asked.names)
  const other = answerQuestion(again, shown)
  return other.logged ? { asked, reply } : { asked: again, reply: other }
}

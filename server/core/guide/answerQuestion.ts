import type { GuideReply } from '#/assistant/rules/guideReply'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import type { QuestionToServer } from '#/assistant/rules/questionToServer'
import { indiaDay } from '#/billing/indiaDay'
import type { Call } from '../../frame/area'
import { type Asked, cannot, type Work } from './Asked'
import { figuresFor } from './figures'
import { shopNames } from './names/shopNames'
import { expense, paySupplier, payment } from './prepare/money'
import { customer, item, supplier } from './prepare/newRecords'
import { purchase, quotation, sale } from './prepare/trading'
import { readWords } from './words/said'

/** In the order in which a question is tried: what says exactly what it wants comes first. */
const WORKS: readonly Work[] = [
  customer,
  supplier,
  item,
  expense,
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

export function readQuestion(call: Call, question: Question): Asked {
  const { can, access, nameable } = call
  const shop = call.shop.seen
  const names = shopNames(shop, { parties: can('contacts.read'), items: can('catalog.read') })
  const {
    message,
    lang: appLang,
    spoken,
    invoiceId = null,
    pending = null,
    registry = [],
  } = question
  const said = readWords(message, names, { appLang, spoken })
  return {
    shop,
    said,
    names,
    lang: said.lang,
    appLang,
    today: indiaDay(shop.db.now()),
    role: access.role,
    can,
    nameable,
    invoiceId,
    pending,
    registry,
  }
}

/**
 * Answers a question by rules alone: a figure of the shop, or work on its records that stands on a card until
 * somebody saves it. Nothing is written here.
 *
 * @param shown the kinds of work that whoever asks can show
 */
export function answerQuestion(
  asked: Asked,
  shown: readonly PreparedAction['action'][],
): GuideReply {
  const figures = figuresFor(asked)
  if (figures) return figures
  const work = WORKS.find((one) => one.fits(asked))
  if (!work) return cannot(asked, 'notUnderstood')
  if (!isAllowed(asked, work)) return cannot(asked, 'notAllowed')
  return shown.includes(work.action) ? work.prepare(asked) : cannot(asked, 'notHere')
}

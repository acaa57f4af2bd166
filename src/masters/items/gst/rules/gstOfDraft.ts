import {
  answers,
  type GstQuestion,
  kindOf,
  motorSparesAnswer,
  questionFor,
  tableServiceAnswer,
} from '#/billing/gstQuestions'
import {
  isSameCode,
  legalRateBps,
  optionForName,
  optionRate,
  rateAmong,
  sharedRates,
} from '#/billing/legalRate'
import type { GoodsAtRate, GstAnswerOption, RateLookup } from '#/billing/rateBook'
import { HSN_RE } from '#/billing/taxCodes'
import type { ItemDraft } from '#/masters/items/form/rules/itemDraft'

/** What the rate book said of a code; null for one that it does not know. */
export interface CodeRecord {
  code: string
  record: RateLookup | null
}

export interface GstFacts {
  trade: string | null
  /** Null on a phone that has none. */
  questions: readonly GstQuestion[] | null
  /** Null while the book has not been asked. */
  found: CodeRecord | null
}

/** Whose word the answer to a code's question is. */
type AnsweredBy = 'user' | 'trade' | 'name'

export interface DraftGst {
  code: string
  record: RateLookup | null
  /** The rate book was asked, and does not know the code. */
  isUnknown: boolean
  question: GstQuestion | null
  answer: GstAnswerOption | null
  answeredBy: AnsweredBy | null
  /** The rates of a short code among which the shop chooses; none where there is no choice. */
  shared: readonly GoodsAtRate[]
  /** The law sets the rate. */
  isLocked: boolean
  rateBps: number | null
}

function questionIn(code: string, record: RateLookup | null, { questions }: GstFacts) {
  if (!record) return questionFor(questions ?? [], code, kindOf(code))
  const { kind, matchedPrefix, question, options = [] } = record
  if (options.length < 2) return null
  return { kind, prefix: matchedPrefix, except: [], ...(question && { question }), options }
}

function variantIn(
  draft: ItemDraft,
  code: string,
  question: GstQuestion,
  trade: string | null,
): { variant: string; by: AnsweredBy } | null {
  const { answer, extras, nameMayAnswer, name } = draft
  if (answer?.code === code && answers(question, answer.variant)) {
    return { variant: answer.variant, by: 'user' }
  }
  const usual =
    // What a kitchen buys is not what it serves.
    tableServiceAnswer(trade, !extras.notForSale, question) ??
    motorSparesAnswer(trade, code, question)
  if (usual) return { variant: usual, by: 'trade' }
  const named = nameMayAnswer ? optionForName(question.options, name) : null
  return named && { variant: named.variant, by: 'name' }
}

/** What a draft's code, name and answers say about its GST rate. */
export function gstOfDraft(draft: ItemDraft, facts: GstFacts): DraftGst {
  const code = draft.hsn.trim()
  const known = facts.found?.code === code ? facts.found : null
  const record = known?.record ?? null
  const none = {
    code,
    record,
    isUnknown: known !== null && record === null,
    question: null,
    answer: null,
    answeredBy: null,
    shared: [],
    isLocked: false,
  }
  if (draft.isLiquor) return { ...none, isUnknown: false, rateBps: 0 }
  if (!HSN_RE.test(code)) return { ...none, rateBps: draft.rateBps }
  const question = questionIn(code, record, facts)
  const given = question && variantIn(draft, code, question, facts.trade)
  const answer = question?.options.find(({ variant }) => variant === given?.variant) ?? null
  const shared = sharedRates(record)
  const isMeant = draft.rateCode !== null && isSameCode(code, draft.rateCode)
  const chosen = isMeant ? draft.rateBps : null
  if (shared.length > 0) return { ...none, shared, rateBps: rateAmong(shared, chosen) }
  const legal = legalRateBps(record, answer?.variant)
  const booked = record && (record.exempt ? 0 : record.rateBps)
  // What is left from soap says nothing of salt.
  const typed = record?.exempt ? chosen : draft.rateBps
  return {
    ...none,
    question,
    answer,
    answeredBy: given?.by ?? null,
    isLocked: legal !== null,
    // Nobody chose a rate yet: then the book's will do, which a form may show at once.
    rateBps: legal ?? (answer ? optionRate(answer) : (typed ?? (question ? null : booked))),
  }
}

/** The rate that the schedule has and the draft has not. */
export function otherScheduleRate(gst: DraftGst): number | null {
  const { record, question, shared, rateBps } = gst
  if (!record || question || shared.length > 0) return null
  const scheduled = record.exempt ? 0 : record.rateBps
  return scheduled === null || scheduled === rateBps ? null : scheduled
}

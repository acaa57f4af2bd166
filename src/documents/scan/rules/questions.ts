import { reviewFieldOf } from './formLine'
import type { ScanDraftV2 } from './scanDraft'

/** In the order in which they are asked. */
const QUESTION_ORDER = ['WHAT_IS_THIS', 'PACK_SIZE', 'WHICH_SUPPLIER', 'BILL_DATE'] as const

type QuestionCode = (typeof QUESTION_ORDER)[number]

export interface ScanQuestion {
  code: QuestionCode
  /** The line that a pack size is asked of. */
  lineIndex: number | null
}

export type WhatAnswer = 'goods' | 'expense' | 'skip'

export interface ScanAnswers {
  what?: WhatAnswer
  /** Pieces by line; null where that was skipped. */
  pack: ReadonlyMap<number, string | null>
}

export const NO_ANSWERS: ScanAnswers = { pack: new Map() }

const codeOf = (code: string | null | undefined): QuestionCode | undefined =>
  QUESTION_ORDER.find((known) => known === code)

export function questionsOf({ relevance, questions, lines }: ScanDraftV2): ScanQuestion[] {
  const asked = new Map<string, ScanQuestion>()
  const add = (code: QuestionCode, lineIndex: number | null) =>
    asked.set(`${code} ${lineIndex}`, { code, lineIndex })
  if (relevance === 'UNCLEAR') add('WHAT_IS_THIS', null)
  for (const question of questions ?? []) {
    const code = codeOf(question.code)
    const at = question.lineIndex ?? -1
    if (code && code !== 'PACK_SIZE') add(code, null)
    else if (code && at in lines) add(code, at)
  }
  return [...asked.values()].sort(
    (a, b) =>
      QUESTION_ORDER.indexOf(a.code) - QUESTION_ORDER.indexOf(b.code) ||
      (a.lineIndex ?? 0) - (b.lineIndex ?? 0),
  )
}

/** The questions that are asked before anything is filled in. */
export const cardQuestions = (draft: ScanDraftV2): ScanQuestion[] =>
  questionsOf(draft).filter(({ code }) => code === 'WHAT_IS_THIS' || code === 'PACK_SIZE')

export function nextQuestion(draft: ScanDraftV2, { what, pack }: ScanAnswers): ScanQuestion | null {
  const questions = cardQuestions(draft)
  const first = questions.find(({ code }) => code === 'WHAT_IS_THIS')
  if (first && !what) return first
  if (what === 'expense' || what === 'skip') return null
  return questions.find(({ lineIndex }) => lineIndex !== null && !pack.has(lineIndex)) ?? null
}

/** Whether the purchase form has to ask for the day of the bill. */
export const asksBillDate = (draft: ScanDraftV2): boolean =>
  questionsOf(draft).some(({ code }) => code === 'BILL_DATE')

/** A typed number of pieces, without zeros at its end; null where it is none. */
export function packAnswerOf(typed: string): string | null {
  const text = typed.trim()
  return /^\d{1,6}(\.\d{1,3})?$/.test(text) && Number(text) > 0 ? String(Number(text)) : null
}

/** The draft with what was answered in it. */
export function applyAnswers(draft: ScanDraftV2, { what, pack }: ScanAnswers): ScanDraftV2 {
  return {
    ...draft,
    relevance: what === 'goods' || what === 'expense' ? 'BUSINESS' : (draft.relevance ?? null),
    questions: (draft.questions ?? []).filter(
      ({ code, lineIndex }) =>
        !(code === 'WHAT_IS_THIS' && what) && !(code === 'PACK_SIZE' && pack.get(lineIndex ?? -1)),
    ),
    lines: draft.lines.map((line, at) => {
      const packQty = pack.get(at)
      if (!packQty) return line
      return {
        ...line,
        packQty,
        packUnit: line.packUnit || 'PCS',
        needsReview: (line.needsReview ?? []).filter((word) => reviewFieldOf(word) !== 'packQty'),
      }
    }),
  }
}

export type ScanTarget = 'purchaseBill' | 'expense' | 'ask' | 'close'

/** Where the paper goes: by what was answered, else by what it is. */
export function routeOf(
  { documentKind }: Pick<ScanDraftV2, 'documentKind'>,
  what?: WhatAnswer,
): ScanTarget {
  if (what === 'skip') return 'close'
  if (what) return what === 'goods' ? 'purchaseBill' : 'expense'
  if (documentKind === 'PURCHASE_BILL') return 'purchaseBill'
  return documentKind === 'EXPENSE_RECEIPT' ? 'expense' : 'ask'
}

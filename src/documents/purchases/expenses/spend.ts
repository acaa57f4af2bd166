import { cashWarningLine } from '#/billing/cashLimits'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { ApiError, codeOf, PutOff } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { said } from '#/net/said'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import {
  createExpense,
  createOtherIncome,
  type ExpenseBody,
  type OtherIncomeBody,
  type Settled,
  updateExpense,
  updateOtherIncome,
} from './client'

const askWhatFor = (question: string): Promise<boolean | null> =>
  new Promise((resolve) => {
    alert(
      tr('What is this for?'),
      question,
      [
        { text: tr('Not now'), style: 'cancel', onPress: () => resolve(null) },
        { text: tr('No, this is new'), onPress: () => resolve(false) },
        { text: tr('Yes'), onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(null) },
    )
  })

interface Answer {
  /** Null before anybody was asked. */
  paysDebt: boolean | null
  /** The server's question. */
  answers?: string
}

/**
 * What was answered last, and of which contents: where that press got lost, the next one sends the same. The key alone
 * doesn't tell, since it stays while the form changes: somebody else would be paid unasked.
 */
let last: { key: string; contents: string; answer: Answer } | null = null

/** Only the person who pays, or is paid, knows whether it is for what is owed. */
const asking =
  <Body extends object>(create: (body: Body & Answer, keyed: Keyed) => Promise<Settled>) =>
  async (body: Body, keyed: Keyed): Promise<Settled> => {
    const [key, contents] = [keyed.headers['Idempotency-Key'], JSON.stringify(body)]
    const send = async (answer: Answer): Promise<Settled> => {
      try {
        const saved = await create({ ...body, ...answer }, keyed)
        // What customers owe stands on this phone, too.
        if (answer.paysDebt) void syncNow()
        return saved
      } catch (error) {
        if (!(error instanceof ApiError) || codeOf(error.details) !== 'PAYS_DEBT') throw error
        const paysDebt = await askWhatFor(said(error.message))
        if (paysDebt === null) throw new PutOff(error.status, error.message, error.details)
        last = { key, contents, answer: { paysDebt, answers: error.said } }
        return send(last.answer)
      }
    }
    const isAgain = last?.key === key && last.contents === contents
    return send(isAgain && last ? last.answer : { paysDebt: null })
  }

/** Nothing stands under a category then: whoever looks for it there would pay again. */
export function settledWords(settled: Settled): string | null {
  const { totalPaise, paidTo, paidBy, cashWarning = null } = settled
  const paid = formatPaise(totalPaise)
  const words = paidTo
    ? trf('{0} paid to {1}.', paid, paidTo)
    : paidBy && trf('{0} received from {1}.', paid, paidBy)
  const warning = cashWarningLine(cashWarning, formatPaise, trf)
  return words && warning ? `${words} ${warning}` : (words ?? null)
}

export const spend = asking<ExpenseBody>(createExpense)
export const earn = asking<OtherIncomeBody>(createOtherIncome)

/** What to do if the money was for something else: then the entry has to stay. */
const LAST_SENTENCE = / [^.।]+[.।]$/

/** What belongs elsewhere is refused, and the entry that it was to complete goes on counting. */
const completing = (corrected: Promise<Settled>): Promise<Settled> =>
  corrected.catch((error: unknown) => {
    if (!(error instanceof ApiError) || codeOf(error.details) !== 'PAID_ELSEWHERE') throw error
    const words = error.message.replace(
      LAST_SENTENCE,
      (otherwise) => ` ${tr('Cancel this entry, too.')}${otherwise}`,
    )
    throw new ApiError(error.status, words, error.details, error.said)
  })

/** What is typed later tells, too, whose money it was. */
export const correctSpent = (id: string) =>
  asking<ExpenseBody>((body, keyed) => completing(updateExpense(id, body, keyed)))
export const correctEarned = (id: string) =>
  asking<OtherIncomeBody>((body, keyed) => completing(updateOtherIncome(id, body, keyed)))

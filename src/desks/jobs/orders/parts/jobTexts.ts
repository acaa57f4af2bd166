/*
 * Writes the two messages that a customer can get about a job. Each is a list of lines in which a
 * missing fact is false, null or empty, and together drops those and joins the rest. The received
 * text reads the job's own fields, while the ready text takes its money lines from readyFacts and
 * words them with factText.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { JobOrder } from '../../rules/jobOrder'
import { type ReadyFact, readyFacts } from '../../rules/readyFacts'

interface Facts {
  /** Whose message it is. */
  shop: string
  /**
   * Only the received text looks at this, to speak of a tailoring order for "garments".
   */
  trade: string | null
}

/**
 * A greeting, false, null and a thank you come out as two lines, with no gap between them.
 */
const together = (...lines: (string | null | undefined | false)[]): string =>
  lines.filter(Boolean).join('\n')

const hello = ({ customerName }: JobOrder): string =>
  trf('Hello {0},', customerName || tr('Customer'))

/**
 * An empty shop name gives an empty text, which together leaves out.
 */
const thanks = (shop: string): string => shop && trf('Thank you — {0}', shop)

/** What a customer has in writing of what was handed in. */
export function receivedText(
  job: JobOrder,
  { shop, trade, problemWord }: Facts & { problemWord: string },
): string {
  // The estimate is tested against null below, so one of ₹0 is still told.
  const { itemName, number, problem, estimatePaise, dueDate } = job
  return together(
    hello(job),
    trade === 'garments'
      ? trf('We have received your tailoring order: {0}. Order no. {1}.', itemName, number)
      : trf('We have received your {0}. Job no. {1}.', itemName, number),
    trf('{0}: {1}', problemWord, problem),
    estimatePaise !== null && trf('Estimate: {0}', formatPaise(estimatePaise)),
    dueDate && trf('Ready by: {0}', fmtDay(dueDate)),
    thanks(shop),
  )
}

/**
 * Every case returns, so under strict checks a new kind of fact without words here is a type
 * error. A bill that has no number yet is called a draft.
 */
function factText(fact: ReadyFact): string {
  switch (fact.kind) {
    case 'estimate':
      return trf('Estimate: {0}', formatPaise(fact.paise))
    case 'bill':
      return trf('Bill {0}: {1}', fact.number ?? tr('(draft)'), formatPaise(fact.totalPaise))
    case 'advance':
      return trf('Advance paid: {0}', formatPaise(fact.paise))
    case 'balance':
      return trf('Balance to pay: {0}', formatPaise(fact.paise))
    case 'settled':
      return tr('Nothing more to pay.')
  }
}

/** Come and fetch it, and bring so much. */
export const readyText = (job: JobOrder, { shop }: Facts): string =>
  together(
    hello(job),
    trf('Your {0} is ready for pickup. Job no. {1}.', job.itemName, job.number),
    ...readyFacts(job).map(factText),
    thanks(shop),
  )

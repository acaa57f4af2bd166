import { plainHeading } from './plainHeading'

interface Sides {
  /** The column of what parties owe the shop. */
  receive?: number | undefined
  /** The column of what the shop owes them. */
  pay?: number | undefined
}

const TO_RECEIVE = /\b(receivable|to (be )?(receive|collect)|(will|you['’]ll) get|they owe)\b/
const TO_PAY = /\bpayable\b|^(?!.*\bday\b).*\bto pay\b|\b(will|you['’]ll) give\b|\b(we|you|i) owe\b/
const DEBIT = /\b(debit|dr|udhar)\b/
const CREDIT = /\bjama\b|\b(credit|cr)\b(?! (limit|day|period|term|note))/

/**
 * Where a list of parties has what they owe and what they are owed in columns of their own. One column for
 * both, "Balance (Dr/Cr)", is none of these. Below "Credit" nothing may stand, since customers owe: so the other is what
 * they do.
 */
export function owedSides(
  headings: readonly string[],
  isOpen: (at: number) => boolean,
  isFilled: (at: number) => boolean,
): Sides {
  const columns = headings.map((heading, at) => (isOpen(at) ? plainHeading(heading) : ''))
  const only = (mine: RegExp, other: RegExp) => {
    const all = columns.flatMap((column, at) =>
      mine.test(column) && !other.test(column) ? at : [],
    )
    return all.find(isFilled) ?? all[0]
  }
  const said = { receive: only(TO_RECEIVE, TO_PAY), pay: only(TO_PAY, TO_RECEIVE) }
  if (said.receive !== undefined || said.pay !== undefined) return said
  const booked = { receive: only(DEBIT, CREDIT), pay: only(CREDIT, DEBIT) }
  if (booked.receive === undefined || booked.pay === undefined) return {}
  // Beside a balance they are what moved in the period.
  const isTotalled = columns.some(
    (column, at) =>
      at !== booked.receive && at !== booked.pay && isFilled(at) && /\bbalance\b/.test(column),
  )
  return isTotalled ? {} : booked
}

/** Whose a balance is by a word beside it: "Dr" or "To collect" is owed to the shop, "Cr" or "To pay" by it. */
export function owedSide(word: string): 'Dr' | 'Cr' | null {
  // "Dr Mehta" is a doctor.
  if (/\d|^dr\.? \p{L}/iu.test(word)) return null
  const said = plainHeading(word)
  const isReceived = said === 'd' || TO_RECEIVE.test(said) || DEBIT.test(said)
  const isPaid = said === 'c' || TO_PAY.test(said) || CREDIT.test(said)
  return isReceived === isPaid ? null : isReceived ? 'Dr' : 'Cr'
}

import { englishHeading } from './englishHeading'

interface Sides {
  /** The heading of what parties owe the shop. */
  receive?: string | undefined
  /** The heading of what the shop owes them. */
  pay?: string | undefined
}

const TO_RECEIVE =
  /receivable|to (be )?(receive|collect)|(will|['’]ll) get|લેવાન|લેણ|મળવાન|लेने|लेना|लेनदारी|मिलने|मिलना/i
const TO_PAY =
  /payable|^(?!.*days).*to pay\b|(will|['’]ll) give|આપવાન|દેવાન|દેણ|ચૂકવવાન|देने|देना|देनदारी|चुकाने/i
const DEBIT = /\b(debit|dr|udha+r)\b|ઉધાર|उधार/i
const CREDIT = /\bjama\b|\b(credit|cr)\b(?! *(limit|days?|period|terms|note))|જમા|जमा/i

/**
 * Where a list of parties has what they owe and what they are owed in columns of their own. One column for
 * both, "Balance (Dr/Cr)", is none of these.
 */
export function owedSides(columns: readonly string[]): Sides {
  const only = (mine: RegExp, other: RegExp) =>
    columns.find((column) => mine.test(column) && !other.test(column))
  const said = { receive: only(TO_RECEIVE, TO_PAY), pay: only(TO_PAY, TO_RECEIVE) }
  if (said.receive !== undefined || said.pay !== undefined) return said
  const booked = { receive: only(DEBIT, CREDIT), pay: only(CREDIT, DEBIT) }
  if (booked.receive === undefined || booked.pay === undefined) return {}
  // Beside a balance they are what moved in the period.
  const isTotalled = columns.some(
    (column) =>
      column !== booked.receive && column !== booked.pay && /balance/i.test(englishHeading(column)),
  )
  return isTotalled ? {} : booked
}

/** Whose a balance is by a word beside it: "Dr" or "To collect" is owed to the shop, "Cr" or "To pay" by it. */
export function owedSide(word: string): 'Dr' | 'Cr' | null {
  if (/\d/.test(word)) return null
  const isReceived = TO_RECEIVE.test(word) || DEBIT.test(word)
  const isPaid = TO_PAY.test(word) || CREDIT.test(word)
  return isReceived === isPaid ? null : isReceived ? 'Dr' : 'Cr'
}

/** Somebody of the shop's list, or a name that stands on bills alone. */
export interface Party {
  contactId: string | null
  name: string
}

export interface DebtPart {
  billNumber: string | null
  /** From before the shop kept its books here. */
  isOpening: boolean
  /** Where it is no bill: an advance is what somebody gets beyond his due, or what a customer gets back. */
  kind?: 'patti' | 'milk' | 'note' | 'advance'
  amountPaise: number
}

/** What a bank line may settle, by what the server has to hear of it again. There is nothing to type about these. */
interface Settled {
  /** What customers paid by card on a day, less the machine's fee. */
  cards: object
  /** A customer's cheque that the bank takes back: its payment, or the line that had credited it. */
  bounced: { chequeId: string }
  /** The shop's own payment, which the bank gives back: the line with which it had left. */
  failed: { wentLineId: string }
  /** An instalment of a loan, or the rest of it. */
  loan: { loanId: string }
  /** What the shop owes somebody. */
  debts: { to: Party }
  /** What a supplier owes the shop: goods went back once they were paid. */
  refund: { from: Party }
}

/** What else it may be: its words decide, and whatever somebody makes of them. */
interface Typed {
  /** Money for an unpaid bill that the line names. */
  bill: object
  /** The shop's own, which only moves between the bank and the drawer. */
  cash: object
  tax: object
  interest: object
  charges: object
  other: object
}

interface Answers extends Settled, Typed {}

/** What the form shows of it. */
interface Shown {
  cards: { day: string; takenPaise: number; feePaise: number; hasUpi?: true }
  bounced: { chequeNumber: string | null; name: string | null }
  failed: { reference: string | null; name: string | null }
  loan: { lenderName: string }
  /** What a farmer gets ahead comes off his next patti, and not off a bill. */
  debts: { owedPaise: number; parts: readonly DebtPart[]; isFarmer?: true }
  refund: { owesPaise: number }
}

export type ReadingKind = keyof Answers
export type SettlingKind = keyof Settled
export type TypedKind = keyof Typed

/** A reading as it goes back to the server. */
export type Answer<K extends ReadingKind = ReadingKind> = {
  [P in K]: { kind: P } & Answers[P]
}[K]

/** What a bank line is, as far as its words and the books tell. */
export type LineReading<K extends ReadingKind = ReadingKind> = {
  [P in K]: { kind: P } & Answers[P] & (P extends SettlingKind ? Shown[P] : object)
}[K]

const TYPED: Readonly<Record<TypedKind, true>> = {
  bill: true,
  cash: true,
  tax: true,
  interest: true,
  charges: true,
  other: true,
}

const isSettling = (reading: LineReading): reading is LineReading<SettlingKind> =>
  !(reading.kind in TYPED)

/** What the line settles, where it settles anything. */
export const settledBy = (reading: LineReading): LineReading<SettlingKind> | null =>
  isSettling(reading) ? reading : null

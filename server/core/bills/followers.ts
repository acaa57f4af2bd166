import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { CreditNote } from '../notes/creditNotes'
import type { Bill } from './bills'

/** "cancelling" while the bill still has its payments: once it is cancelled, their money waits for others. */
export type Deed = 'issued' | 'changed' | 'cancelling' | 'cancelled'
type Follow = (shop: Shop, bill: Saved<Bill>, deed: Deed) => void

const FOLLOWERS: Follow[] = []

type FollowNotes = (shop: Shop, bill: Saved<Bill>) => void

const NOTE_FOLLOWERS: FollowNotes[] = []

/** Told of a bill once a credit or debit note on it has been issued or changed: goods came back, or are worth less. */
export const followNotes = (follow: FollowNotes): void => void NOTE_FOLLOWERS.push(follow)

export const tellNoteFollowers: FollowNotes = (shop, bill) => tell(NOTE_FOLLOWERS, bill, shop, bill)

type Guard = (shop: Shop, billId: string, lines: readonly object[], buyerId: string) => void

const GUARDS: Guard[] = []

/**
 * For a desk that keeps a record of its own with a bill, such as the old gold that came with it, or money
 * that was paid before: it is told of every bill that is issued, changed or cancelled, in the same transaction.
 */
export const followBills = (follow: Follow): void => void FOLLOWERS.push(follow)

export const tellFollowers: Follow = (shop, bill, deed) => tell(FOLLOWERS, bill, shop, bill, deed)

/** For a desk that knows of goods which cannot be sold. What left the shop without a connection is not asked. */
export const guardSales = (guard: Guard): void => void GUARDS.push(guard)

export const askGuards: Guard = (...sale) => {
  for (const guard of GUARDS) guard(...sale)
}

type CountApart = (shop: Shop) => (line: object) => number

let countApart: CountApart = () => () => 0

/** For a register of goods that never lay on a shelf, such as used cars: how many pieces of a line are of it. */
export const keepApart = (count: CountApart): void => void (countApart = count)

export const piecesApart: CountApart = (shop) => countApart(shop)

type IsMade = (
  shop: Shop,
  documentId: string | null,
) => (line: { productId: string | null }) => boolean

const MAKERS: IsMade[] = []

/** For a desk that makes what it sells, such as a kitchen: what a line was made of leaves the shelf, and not itself. */
export const makeWhenSold = (isMade: IsMade): void => void MAKERS.push(isMade)

export const madeWhenSold: IsMade = (shop, documentId) => {
  const makers = MAKERS.map((isMade) => isMade(shop, documentId))
  return (line) => makers.some((isMade) => isMade(line))
}

type AskForCredit = (shop: Shop, bill: Saved<Bill>) => void

let credit: AskForCredit = () => undefined

/** For who knows what customers owe: asked of an issued bill last, once all money that waited for it is on it. */
export const askForCredit = (ask: AskForCredit): void => void (credit = ask)

export const checkCredit: AskForCredit = (shop, bill) => credit(shop, bill)

type FollowNote = (shop: Shop, note: Saved<CreditNote>, bill: Saved<Bill>) => void

const CREDIT_FOLLOWERS: FollowNote[] = []

/** The same of a bill's credit notes: each that is issued, changed or withdrawn. */
export const followCreditNotes = (follow: FollowNote): void => void CREDIT_FOLLOWERS.push(follow)

export const tellOfNote: FollowNote = (shop, note, bill) =>
  tell(CREDIT_FOLLOWERS, bill, shop, note, bill)

function tell<Told extends [Shop, ...unknown[]]>(
  followers: readonly ((...told: Told) => void)[],
  { id }: Saved<Bill>,
  ...told: Told
): void {
  asOneDeed(() => {
    for (const follow of followers) follow(...told)
    askForAdvances(told[0], id)
  })
}

type PayWithAdvances = (shop: Shop, billId: string) => void

let payWithAdvances: PayWithAdvances = () => undefined

/** For who knows how much of its advances a bill has: asked after whatever may change that, once all others are told. */
export const keepAdvances = (pay: PayWithAdvances): void => void (payWithAdvances = pay)

/** What is asked once the deed under way is done, each bill or customer once. */
let afterwards: Map<string, () => void> | null = null

/** A correction is several steps: what a bill is to have of its advances is asked once all of them are done. */
export function asOneDeed<Result>(deed: () => Result): Result {
  if (afterwards) return deed()
  const asks = (afterwards = new Map<string, () => void>())
  let result: Result
  try {
    result = deed()
  } finally {
    afterwards = null
  }
  for (const ask of asks.values()) ask()
  return result
}

export const askAfterwards = (id: string, ask: () => void): void =>
  asOneDeed(() => void afterwards?.set(id, ask))

export const askForAdvances = (shop: Shop, ...billIds: readonly string[]): void =>
  billIds.forEach((id) => askAfterwards(id, () => payWithAdvances(shop.whole, id)))

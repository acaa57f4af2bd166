import {
  type Answer,
  type LineReading,
  type Party,
  type ReadingKind,
  type TypedKind,
} from '#/books/banking/rules/lineReading'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { VoucherType } from '../books/voucher'
import { isTaxPaid } from '../expenses/taxPaid'
import { failedPaymentIn, takeBackFailed } from './cameBack'
import { cardsIn, cardsOnLine } from './cardMachine'
import type { Entry } from './debt'
import { loanIn, owedIn, payDebts, payLoan } from './debts'
import { BANK_CHARGES, CASH_BROUGHT, CASH_TAKEN, INTEREST } from './lineWords'
import { refundIn, takeBack } from './moneyBack'
import { bouncedIn, bounceOnLine } from './returnedCheque'
import type { StatementRow } from './statementLines'
import { earned, moved, received, type Said, spent } from './typedEntries'

/** What decides where a line settles nothing. */
interface Words {
  line: Saved<StatementRow>
  category: string | null
  /** Who brought it, as somebody has typed. */
  payerName?: string | undefined
  isForBill: boolean
  /** Somebody of the shop's list was picked for it. */
  isSomebodys: boolean
}

export interface Look extends Words {
  shop: Shop
  /** All that the line names. */
  named: ReadonlySet<string>
  /** Whom somebody has picked, where the bank calls them otherwise. */
  picked: Party | null
}

interface Reading<K extends ReadingKind> {
  /** Which way the money goes. */
  way?: 'in' | 'out'
  find: (look: K extends TypedKind ? Words : Look) => LineReading<K> | null | false | undefined
  post: (said: Said, answer: Answer<K>) => Entry[]
  /** It is nobody's who is named on the line. */
  isOwn?: true
  /** No entry that the books have already could be the same money. */
  isSure?: true
  /** Only these could. */
  among?: readonly VoucherType[]
}

/** All that a line can be, in this order: the first that finds something is what it is. */
export const READINGS: { readonly [K in ReadingKind]: Reading<K> } = {
  bill: {
    way: 'in',
    find: ({ isForBill }) => isForBill && { kind: 'bill' },
    post: received,
  },
  cards: {
    way: 'in',
    find: ({ shop, line, picked }) => !picked && cardsIn(shop, line),
    post: (said) =>
      cardsOnLine(said.shop, said.line, (debitPaise) => {
        const line = { ...said.line, creditPaise: 0, debitPaise }
        return spent({ ...said, line, body: { kind: 'expense', category: BANK_CHARGES } })
      }),
    isSure: true,
  },
  bounced: {
    way: 'out',
    find: ({ shop, line, picked }) => !picked && bouncedIn(shop, line),
    post: ({ shop, line }, { chequeId }) => bounceOnLine(shop, line, chequeId),
    isSure: true,
  },
  refund: {
    way: 'in',
    find: ({ shop, line, named, picked }) => refundIn(shop, line, named, picked),
    post: ({ shop, line }, { from }) => takeBack(shop, line, from),
  },
  failed: {
    way: 'in',
    find: ({ shop, line, picked }) => !picked && failedPaymentIn(shop, line),
    post: ({ shop, line }, { wentLineId }) => takeBackFailed(shop, line, wentLineId),
    isSure: true,
  },
  cash: {
    find: ({ line, category, payerName, isSomebodys }) =>
      !isSomebodys &&
      (line.creditPaise > 0
        ? !payerName && CASH_BROUGHT.test(line.narration)
        : category === CASH_TAKEN) && { kind: 'cash' },
    post: moved,
    isOwn: true,
    among: ['transfer'],
  },
  tax: {
    way: 'out',
    find: ({ category, isSomebodys }) => !isSomebodys && isTaxPaid(category) && { kind: 'tax' },
    post: (said) => [spent(said)],
    isOwn: true,
  },
  interest: {
    way: 'in',
    find: ({ line, isSomebodys }) =>
      !isSomebodys && INTEREST.test(line.narration) && { kind: 'interest' },
    post: earned,
    isOwn: true,
    isSure: true,
  },
  charges: {
    way: 'out',
    find: ({ category, isSomebodys }) =>
      !isSomebodys && category === BANK_CHARGES && { kind: 'charges' },
    post: (said) => [spent(said)],
    isOwn: true,
    isSure: true,
  },
  loan: {
    way: 'out',
    find: ({ shop, line, named, picked }) => !picked && loanIn(shop, line, named),
    post: ({ shop, line }, { loanId }) => payLoan(shop, line, loanId),
    isSure: true,
  },
  debts: {
    way: 'out',
    find: ({ shop, line, named, picked, category }) => {
      const debts = owedIn(shop, line, named, picked)
      // A farmer who works here, too, gets his wages. Of whoever was picked, the bill may not be entered yet.
      return debts && (debts.owedPaise > 0 || !category || picked !== null) && debts
    },
    post: ({ shop, line }, { to }) => payDebts(shop, line, to),
  },
  other: {
    find: () => ({ kind: 'other' }),
    post: (said) => (said.line.creditPaise > 0 ? received(said) : [spent(said)]),
  },
}

function firstOf<L extends Words, R extends { kind: ReadingKind }>(
  readings: readonly { way?: 'in' | 'out'; find: (look: L) => R | null | false | undefined }[],
  look: L,
): R | { kind: 'other' } {
  const isWrong = look.line.creditPaise > 0 ? 'out' : 'in'
  for (const { way, find } of readings) {
    const found = way !== isWrong && find(look)
    if (found) return found
  }
  return { kind: 'other' }
}

export const readingOf = (look: Look): LineReading =>
  firstOf<Look, LineReading>(Object.values(READINGS), look)

const { bill, cash, tax, interest, charges, other } = READINGS

/** What a line is once somebody has typed about it. */
export const typedReadingOf = (words: Words): Answer<TypedKind> =>
  firstOf<Words, Answer<TypedKind>>([bill, cash, tax, interest, charges, other], words)

export const post = <K extends ReadingKind>(said: Said, answer: Answer<K>): Entry[] =>
  READINGS[answer.kind].post(said, answer)

import type { CashWarning } from '#/billing/cashLimits'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { partiesFor, RUPEE } from '../banking/debts'
import { paidAsParty, paidBeforeBill } from '../banking/paidAsParty'
import { paidAsCommission } from '../commission/paidAsCommission'
import { loanGivenBack } from '../deals/loanGivenBack'
import { paidAsDriver } from '../fleet/paidAsDriver'
import { paidAsHire, paidAsPartOfHire } from '../fleet/paidAsHire'
import { paidAsDeposit } from '../held/paidAsDeposit'
import { paidAsKarigar } from '../jewellery/paidAsKarigar'
import { paidAsWorker, paidBeforeWork } from '../jobs/workers/paidAsWorker'
import { paidAsInstalment, paidAsLoan } from '../loans/paidAsInstalment'
import { calledSo, isCalled } from '../parties/calledSo'
import { meantBy } from '../parties/meantBy'
import { type Contact, seesParty } from '../parties/parties'
import { paidAsBought } from '../registers/paidAsBought'
import { type Expense, expenses, saysWhatFor } from './entries'

/** Whoever was paid, as an expense has them. */
export interface Payee {
  shop: Shop
  spent: Expense
  /** All on the shop's list who have the typed name. */
  called: readonly Saved<Contact>[]
  /** What no earlier row has taken of the sum. */
  leftPaise: number
}

/** What the shop owes somebody in one place, and how the sum pays it. */
export interface Owed {
  name: string
  /** All of it; nothing for what is given ahead. */
  owedPaise: number
  /** What each bill or job of it comes to. */
  each?: readonly number[]
  /** Where “… is owed …” doesn't fit. */
  question?: string
  /** The question where nothing else is owed. */
  alone?: string
  /** As much of the sum as goes there: the next row gets the rest. */
  paise: number
  /** Of that, what they get ahead. */
  aheadPaise?: number
  /** What no row takes is a cost that goes with this one: more of the same, or ahead of it. */
  takesRest?: 'more' | 'ahead'
  /**
   * Tells where it came to more cash than the law likes.
   * @param spend books so much of the sum as the cost that was typed
   */
  pay: (paise: number, spend: Spend) => CashWarning | null | undefined
}

/** @param usual what its desk calls such a cost, where nobody typed what for: else the list asks for that */
type Spend = (paise: number, usual?: string) => Saved<Expense>

export type FindOwed = (payee: Payee) => Owed | null

/** One row for each way to owe somebody. Whoever is owed in several is paid in this order. */
const OWED: readonly FindOwed[] = [
  paidAsCommission,
  paidAsKarigar,
  paidAsHire,
  paidAsInstalment,
  paidAsWorker,
  paidAsParty,
]

/** Where nothing else is owed: a tailor's bill for buttons would stay open, because he has a job as well. */
const MAYBE: readonly FindOwed[] = [
  loanGivenBack,
  paidAsPartOfHire,
  paidAsDriver,
  paidBeforeWork,
  paidBeforeBill,
  paidAsLoan,
  paidAsDeposit,
  paidAsBought,
]

function owedTo(payee: Omit<Payee, 'leftPaise'>): Owed[] {
  let leftPaise = payee.spent.totalPaise
  const found: Owed[] = []
  for (const find of OWED) {
    const owed = find({ ...payee, leftPaise })
    if (!owed) continue
    found.push(owed)
    leftPaise -= owed.paise
    // What was asked is about all of the sum.
    if (owed.question && leftPaise === 0) return found
  }
  if (found.length > 0) return found
  for (const find of MAYBE) {
    const owed = find({ ...payee, leftPaise })
    if (owed) return [owed]
  }
  return []
}

function owedToNamed(shop: Shop, spent: Expense): Owed[] {
  const { partyName } = spent
  if (!partyName) return owedTo({ shop, spent, called: [] })
  const sees = seesParty(shop)
  const parties = partiesFor(shop, 'out').filter(({ id }) => sees(id))
  const called = calledSo(parties, partyName)
  const owed = owedTo({ shop, spent, called })
  if (owed.length > 0 || called.length > 0) return owed
  const meant = meantBy(shop, parties, partyName)
  return meant.length === 1 ? owedTo({ shop, spent, called: meant }) : []
}

const totalOf = (owed: readonly Owed[]): number => sumOf(owed, ({ owedPaise }) => owedPaise)

function questionOf(owed: readonly Owed[], restPaise: number): string {
  const [{ name, alone, question = alone }] = owed as [Owed]
  if (question && owed.length === 1) return question
  const sum = formatPaise(totalOf(owed))
  const isAhead = owed.some(({ takesRest }) => takesRest === 'ahead')
  const aheadPaise = sumOf(owed, (one) => one.aheadPaise ?? 0) + (isAhead ? restPaise : 0)
  return aheadPaise > 0
    ? `${name} is owed ${sum}. Does this pay it, and ${formatPaise(aheadPaise)} ahead?`
    : `${name} is owed ${sum}. Does this pay it?`
}

/**
 * Whether somebody has said of such money that it was for something new: the same milk is bought each morning. That says
 * nothing of a sum that pays one of their bills, or all of them.
 */
function isKnownAsNew(shop: Shop, spent: Expense, owed: readonly Owed[]): boolean {
  const { category, partyName, totalPaise } = spent
  if (!saysWhatFor(category)) return false
  const debts = [totalOf(owed), ...owed.flatMap(({ owedPaise, each = [] }) => [owedPaise, ...each])]
  if (debts.some((paise) => Math.abs(paise - totalPaise) < RUPEE)) return false
  return expenses(shop)
    .list({ where: { isNew: true, voidedAt: null } })
    .some(
      (before) =>
        isCalled(before.partyName ?? '', partyName ?? '') &&
        categoryKey(before.category ?? '') === categoryKey(category ?? '') &&
        totalPaise <= 2 * before.totalPaise,
    )
}

/** Each row pays its part, and what is left is the cost that was typed. */
function pay(owed: readonly Owed[], restPaise: number, spend: Spend): CashWarning | undefined {
  const taker = restPaise > 0 ? owed.find(({ takesRest }) => takesRest) : undefined
  const [warning] = owed
    .filter(({ paise }) => paise > 0)
    .flatMap((one) => one.pay(one.paise + (one === taker ? restPaise : 0), spend) ?? [])
  if (restPaise > 0 && !taker) spend(restPaise)
  return warning
}

/** What somebody has said to a question, and to which. */
export interface Answer {
  /** Null before anybody was asked, undefined where nobody is. */
  paysDebt?: boolean | null | undefined
  answers?: string | undefined
}

/** Asks whoever was not asked yet, or something else: meanwhile the debt may have been paid by a colleague. */
export function checkAsked({ paysDebt, answers = '' }: Answer, question: string): void {
  if (!paysDebt || (answers && answers !== question)) refuse(409, 'PAYS_DEBT', question)
}

export interface PaidOwed {
  paidTo: string
  cashWarning: CashWarning | undefined
}

/**
 * Whoever is named may be owed money: only the person who pays knows whether it is for that. Pays it by its desk's own
 * way, and tells who got it; null for a new cost.
 * @param spend books so much of the sum as the cost that was typed
 */
export function payOwed(shop: Shop, spent: Expense, answer: Answer, spend: Spend): PaidOwed | null {
  const { paysDebt } = answer
  if (paysDebt === undefined || paysDebt === false) return null
  const { partyName, totalPaise } = spent
  const owed = totalPaise > 0 ? owedToNamed(shop, spent) : []
  const [first] = owed
  if (!first) {
    if (!paysDebt) return null
    return refuse(
      409,
      'NOTHING_OWED',
      partyName
        ? `Nothing is owed to ${partyName} any more. If this was for something else, save it again.`
        : 'This is paid already. If it was for something else, save it again.',
    )
  }
  const restPaise = totalPaise - sumOf(owed, ({ paise }) => paise)
  if (!paysDebt && isKnownAsNew(shop, spent, owed)) return null
  checkAsked(answer, questionOf(owed, restPaise))
  return { paidTo: first.name, cashWarning: pay(owed, restPaise, spend) }
}

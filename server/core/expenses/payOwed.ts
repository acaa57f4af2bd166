import type { CashWarning } from '#/billing/cashLimits'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { partiesFor, RUPEE } from '../banking/debts'
import { paidAsParty, paidBeforeBill } from '../banking/paidAsParty'
import { keepMatched } from '../banking/reconcile'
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
import { isCash, uncounted } from '../till/shiftRecords'
import { withDrawersKept } from '../till/shifts'
import { cancel } from './cancel'
import { type Entry, type Expense, expenses, saysWhatFor, type Typed } from './entries'
import { isSamePayment } from './paidFor'
import { checkNotSetOff } from './setOff'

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
  /** The books have this money already, and it never moved a second time. */
  isBooked?: boolean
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
export type Spend = (paise: number, usual?: string) => Saved<Expense>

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
function isKnownAsNew(shop: Shop, spent: Typed<Expense>, owed: readonly Owed[]): boolean {
  const { id, category, partyName, totalPaise } = spent
  if (!saysWhatFor(category)) return false
  const debts = [totalOf(owed), ...owed.flatMap(({ owedPaise, each = [] }) => [owedPaise, ...each])]
  if (debts.some((paise) => Math.abs(paise - totalPaise) < RUPEE)) return false
  return expenses(shop)
    .list({ where: { isNew: true, voidedAt: null } })
    .some(
      (before) =>
        before.id !== id &&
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

export interface PaidOwed {
  paidTo: string
  cashWarning: CashWarning | undefined
}

/**
 * Whoever is named may be owed money: only the person who pays knows whether it is for that. It is paid by its desk's own
 * way.
 * @param spend books so much of the sum as the cost that was typed
 */
export function paysOwed(shop: Shop, spent: Expense, spend: Spend): Pays<PaidOwed> | null {
  const owed = owedToNamed(shop, spent)
  const [first] = owed
  if (!first) return null
  const restPaise = spent.totalPaise - sumOf(owed, ({ paise }) => paise)
  return {
    question: questionOf(owed, restPaise),
    isKnownAsNew: () => isKnownAsNew(shop, spent, owed),
    isBooked: first.isBooked,
    pay: () => ({ paidTo: first.name, cashWarning: pay(owed, restPaise, spend) }),
  }
}

/** What somebody has said to a question, and to which. */
export interface Answer {
  /** Null before anybody was asked, undefined where nobody is. */
  paysDebt?: boolean | null | undefined
  answers?: string | undefined
}

/** What an entry may pay, and how somebody is asked about it. */
export interface Pays<Paid> {
  question: string
  isKnownAsNew?: () => boolean
  isBooked?: boolean | undefined
  pay: () => Paid
}

/** What differs between money that goes out and that comes in. */
interface Side<Kind extends Entry, Paid> {
  find: (shop: Shop, entry: Kind) => Pays<Paid> | null
  /** The shift in whose drawer its cash was counted so far. */
  shiftId: string | null | undefined
  /** Tells that nothing is owed any more. */
  gone: string
  /** Refuses what belongs elsewhere, where nothing is paid with it. */
  check: () => void
  /** Moves the cash of an entry that is written, and notes where it lies. */
  moved?: () => Partial<Kind>
}

/** Another sum alone makes no other question. */
const isSameQuestion = (...both: [string, string]): boolean => {
  const [one, other] = both.map((words) => words.replace(/(, and )?₹[\d,.]+( ahead)?/g, ''))
  return one === other
}

interface New {
  /** The question that was answered with “No”, which holds until another one would be asked. */
  notFor: string
}

function asked<Kind extends Entry, Paid>(
  shop: Shop,
  [before, after]: readonly [before: Kind, after: Kind],
  { paysDebt, answers = '' }: Answer,
  { find, gone, shiftId }: Side<Kind, Paid>,
): Pays<Paid> | New | null {
  if (paysDebt === undefined || after.totalPaise === 0 || isSamePayment(before, after)) return null
  // Cash that has moved already lies where it did, whoever tells what it was for, and goes back there.
  const isMoved = isCash(shop, before)
  const found = find(isMoved ? shop.atTill(uncounted(shop, shiftId)?.device ?? null) : shop, after)
  if (paysDebt === false) return { notFor: answers || (found?.question ?? '') }
  if (!found) return paysDebt ? refuse(409, 'NOTHING_OWED', gone) : null
  const { question, isKnownAsNew } = found
  if (!paysDebt) {
    if (isSameQuestion(before.notFor ?? '', question)) return { notFor: question }
    if (isKnownAsNew?.()) return null
  }
  // Meanwhile the debt may have been paid by a colleague: that is another question.
  const isAnswered = paysDebt && (!answers || answers === question)
  return isAnswered ? found : refuse(409, 'PAYS_DEBT', question)
}

/**
 * Books an entry, or what it pays: only the person who types it knows which.
 * @param before as it stood: a new one is an empty one that is completed
 */
export function complete<Kind extends Entry, Paid>(
  shop: Shop,
  records: Records<Kind>,
  entry: readonly [before: Typed<Kind>, after: Typed<Kind>],
  answer: Answer,
  side: Side<Kind, Paid>,
): { saved: Saved<Kind> } | { paid: Paid } {
  const [before, after] = entry
  const { id } = before
  const pays = asked(shop, entry, answer, side)
  const write = (said: Partial<Entry>) => {
    const written = { ...after, ...side.moved?.(), ...said }
    return id ? records.change(id, written) : records.add(written)
  }
  if (!pays || 'notFor' in pays) {
    side.check()
    const isRenamed = after.partyName !== before.partyName
    return { saved: write(pays ? { ...pays, isNew: true } : isRenamed ? { isNew: null } : {}) }
  }
  if (!id) return { paid: pays.pay() }
  checkNotSetOff(shop, { expenseId: id })
  // Paid before it is corrected, the drawer would keep the old sum.
  write({})
  const payInstead = () => {
    cancel(shop, records, id, 'This paid what was owed.')
    return pays.pay()
  }
  // Its cash has left, or reached, some drawer, unless it is there twice.
  const book = () => (pays.isBooked ? payInstead() : withDrawersKept(shop, payInstead))
  return { paid: keepMatched(shop, id, book) }
}

import type { CashWarning } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { RUPEE } from '../banking/debts'
import { otherIncome, saysAhead, saysWhatFor } from '../expenses/entries'
import { emptyEntry, withOwnTax } from '../expenses/input'
import { collectToPay, toPayBy } from '../fleet/toPay'
import { standingOf, takeAdvanceBack } from '../mandi/farmerMoney'
import { namesakeMeant } from '../parties/calledSo'
import type { Contact } from '../parties/parties'
import { addEntry, lots, sentLot } from '../storage/lots'
import { isCash, paidOutHere } from '../till/shiftRecords'
import type { Came, Named, PaidAs } from './paidAsIncome'

/** What a desk waits for, and books in its own way. */
interface Awaited {
  owedPaise: number
  question: (name: string) => string
  pay: () => CashWarning | null
}

type FindAwaited = (shop: Shop, party: Saved<Contact>, came: Came) => Awaited | null

const owes = (paise: number) => (name: string) =>
  `${name} owes you ${formatPaise(paise)}. Does this pay it?`

/** People bring whole rupees. */
const isInFull = (owedPaise: number, paise: number): boolean =>
  owedPaise > 0 && Math.abs(owedPaise - paise) < RUPEE

/** Of several things that are owed the one that is paid in full, else the first that the sum goes into. */
const oneFor = <Owed extends { owedPaise: number }>(
  owed: readonly Owed[],
  paise: number,
): Owed | undefined =>
  owed.find(({ owedPaise }) => isInFull(owedPaise, paise)) ??
  owed.find(({ owedPaise }) => owedPaise >= paise)

const advanceLeft = (shop: Shop, farmerId: string): number =>
  standingOf(shop, farmerId).advances.leftPaise

/** Whether so much may be what a farmer was given ahead. */
export function fitsAdvance(shop: Shop, farmerId: string, paise: number): boolean {
  const leftPaise = advanceLeft(shop, farmerId)
  return leftPaise > 0 && paise - leftPaise < RUPEE
}

/** What somebody brings beyond their debt, since that had paise on it. */
function earnRest(shop: Shop, came: Came, paise: number): void {
  const { partyName, mode, bankAccountId, day } = came
  otherIncome(shop).add({
    ...emptyEntry(shop, day),
    ...withOwnTax(shop, paise, 0),
    category: 'Other',
    partyName,
    mode,
    bankAccountId: bankAccountId ?? null,
    ...(isCash(shop, came) && { intoShiftId: paidOutHere(shop, -paise, day) }),
  })
}

const advanceOf: FindAwaited = (shop, { id }, came) => {
  const { totalPaise, mode: source, bankAccountId = null, day: paidOn } = came
  if (!fitsAdvance(shop, id, totalPaise)) return null
  const owedPaise = advanceLeft(shop, id)
  const pay = () => {
    const amountPaise = Math.min(owedPaise, totalPaise)
    const paid = { amountPaise, source, bankAccountId, paidOn }
    takeAdvanceBack(shop, id, paid, came.isCounted)
    if (totalPaise > amountPaise) earnRest(shop, came, totalPaise - amountPaise)
    return null
  }
  return { owedPaise, question: owes(owedPaise), pay }
}

const loanOf: FindAwaited = (shop, { id }, { totalPaise, mode: source, day, isCounted }) => {
  const lent = lots(shop)
    .list({ where: { depositorContactId: id, status: 'OPEN' } })
    .map((lot) => {
      const { principalPaise, interestDuePaise } = sentLot(shop, lot, { asOn: day })
      const owedPaise = principalPaise + interestDuePaise
      return { lot, principalPaise, interestDuePaise, owedPaise }
    })
  const loan = oneFor(lent, totalPaise)
  if (!loan) return null
  const { lot, principalPaise, interestDuePaise, owedPaise } = loan
  return {
    owedPaise,
    question: (name) => `Does ${name} pay back the loan on lot ${lot.number}?`,
    pay: () => {
      // The interest comes first, and what is more than the loan is interest, too.
      const amountPaise = Math.min(principalPaise, Math.max(0, totalPaise - interestDuePaise))
      const interestPaise = totalPaise - amountPaise
      const paid = { onDate: day, amountPaise, interestPaise, source }
      addEntry(shop, lot.id, { kind: 'REPAY', ...paid }, isCounted)
      return null
    },
  }
}

/** The desk books what comes at the door, and that comes today. */
const freightOf: FindAwaited = (shop, { id }, { totalPaise: amountPaise, mode, day }) => {
  if (day !== indiaDay(shop.madeAt())) return null
  const due = toPayBy(shop, id).map(({ lrId, duePaise: owedPaise }) => ({ lrId, owedPaise }))
  const freight = oneFor(due, amountPaise)
  if (!freight) return null
  const { lrId, owedPaise } = freight
  const pay = () => collectToPay(shop, { lrId, amountPaise, mode }).cashWarning
  return { owedPaise, question: owes(owedPaise), pay }
}

const LOAN = /\b(loan|interest|byaj|vyaj)\b|लोन|कर्ज|ब्याज|લોન|વ્યાજ/i
export const saysLoan = (category: string | null): boolean => LOAN.test(category ?? '')

const FREIGHT = /\b(freight|bhad[au])\b|भा(?:ड\u093c?|\u095c)|ભાડ/i

const DESKS: readonly (readonly [isNamed: (category: string) => boolean, find: FindAwaited])[] = [
  [saysAhead, advanceOf],
  [saysLoan, loanOf],
  [(category) => FREIGHT.test(category), freightOf],
]

/** Whoever takes the money sees on their pages which of them it was. */
export const paidByOneOf = (name: string): PaidAs => ({
  name,
  question: `Several people are called ${name}. Did one of them pay this?`,
  pay: () =>
    refuse(
      409,
      'SEVERAL_CALLED',
      `Record this on the page of the ${name} who paid. If it stands here already, cancel it here.`,
    ),
})

/**
 * What a farmer was given ahead, a depositor was lent, or somebody pays for goods at the door: as other income it would be
 * asked for again. Only where nothing is said to be paid but that: a farmer sells scrap, too.
 */
export function paidAtDesk(shop: Shop, came: Came, { called, meant }: Named): PaidAs | null {
  const { category, totalPaise } = came
  if (shop.isLimited) return null
  const desks = DESKS.filter(([isNamed]) => !saysWhatFor(category) || isNamed(category ?? ''))
  const awaited = meant.flatMap((party) => {
    const found = desks.flatMap(([, find]) => find(shop, party, came) ?? [])
    const paid = oneFor(found, totalPaise)
    return paid ? { party, ...paid } : []
  })
  const [first, ...others] = awaited
  if (!first || (called.length === 0 && others.length > 0)) return null
  const one = namesakeMeant(awaited, called, totalPaise)
  const isNamed = saysWhatFor(category)
  if (!one) return { ...paidByOneOf(first.party.displayName), isSaid: isNamed }
  const { name, question, pay, owedPaise } = one
  return { name, question: question(name), pay, isSaid: isNamed || isInFull(owedPaise, totalPaise) }
}

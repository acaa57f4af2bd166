import { formatPaise } from '#/billing/units'
import type { Party } from '#/books/banking/rules/lineReading'
import type { Saved } from '../../frame/records'
import { readInput } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { waitingMilk } from '../dairy/books'
import { cycles } from '../dairy/cycles'
import { type Expense, saysAhead } from '../expenses/entries'
import type { FindOwed, Owed, Payee } from '../expenses/payOwed'
import { paidAheadBy } from '../figures/owedInAll'
import { isFarmer } from '../mandi/owedToFarmers'
import { namesakeMeant } from '../parties/calledSo'
import type { Contact } from '../parties/parties'
import { creditNotes } from '../notes/creditNotes'
import { purchaseBills } from '../purchases/bills'
import { cashWarningOn, supplierPayments } from '../purchases/payments'
import { joined } from '../search/wholeWords'
import { isModuleOn } from '../settings/modules'
import type { Debt, Paid } from './debt'
import { debtsTo, paidOf, refuseMilk, takesAhead, totalOf } from './debts'
import { refuseTds, tdsFields } from './tds'
import { advancesCalledOff, heldForCustomer } from './heldForCustomer'

const partyOf = ({ id: contactId, displayName: name }: Saved<Contact>): Party => ({
  contactId,
  name,
})

const hasMoneyHere = (shop: Shop, contactId: string): boolean =>
  creditNotes(shop).first({ contactId }) !== null ||
  shop.row(
    `SELECT 1 FROM records WHERE business_id = :business AND kind = 'payment'
       AND json_extract(data, '$.contactId') = :contactId
       AND json_extract(data, '$.unappliedAmountPaise') > 0 LIMIT 1`,
    { contactId },
  ) !== undefined

/** Every bill is read for what somebody is owed: for rent and wages nobody waits for that. */
const hasDealings = (shop: Shop, { id: contactId, openingBalancePaise }: Saved<Contact>): boolean =>
  Boolean(openingBalancePaise) ||
  purchaseBills(shop).first({ contactId }) !== null ||
  hasMoneyHere(shop, contactId) ||
  waitingMilk(shop).some((due) => due.contactId === contactId) ||
  cycles(shop).first({ farmerContactId: contactId, status: 'MADE' }) !== null ||
  isFarmer(shop, contactId)

/** Whether a bill has this name alone: on it nobody of the list was picked. */
const isOnBill = (shop: Shop, name: string): boolean =>
  shop
    .rows<{ name: string }>(
      `SELECT DISTINCT json_extract(data, '$.vendorName') AS name FROM records
       WHERE business_id = :business AND kind = 'purchaseBill'
         AND json_extract(data, '$.contactId') IS NULL`,
    )
    .some((bill) => joined(bill.name) === joined(name))

function candidates({ shop, called, spent: { partyName } }: Payee): Party[] {
  if (!partyName) return []
  const isNamed = isOnBill(shop, partyName)
  return [
    ...called.filter((party) => isNamed || hasDealings(shop, party)).map(partyOf),
    ...(isNamed ? [{ contactId: null, name: partyName }] : []),
  ]
}

/** What whoever asks could pay them on their own page, and sees there. */
function debtsSeen({ shop, spent: { tdsPaise } }: Payee, to: Party): Debt[] {
  if (!shop.can('purchases.write')) return []
  const isProducer = to.contactId !== null && isFarmer(shop, to.contactId)
  const debts = debtsTo(shop, to).filter(
    ({ kind }) => kind || isProducer || isModuleOn(shop, 'purchases'),
  )
  // Nothing is kept back from what farmers get.
  return tdsPaise > 0 && (isProducer || debts.some(({ kind }) => kind)) ? [] : debts
}

/** What a customer gets back with all of a sum, and how he is asked about. */
interface Held {
  parts: Debt[]
  question: (name: string) => string
}

/** On a bill with GST something was bought, from somebody who buys here, too. */
function heldSeen({ shop, spent }: Payee, { contactId }: Party): Held | null {
  const { tdsPaise, gstRateBps, totalPaise, category } = spent
  if (!contactId || tdsPaise > 0 || gstRateBps > 0 || !shop.can('billing.refund')) return null
  const isEnough = (some: readonly Debt[]) => totalOf(some) >= totalPaise && totalPaise > 0
  const off = advancesCalledOff(shop, contactId)
  const isAdvance = saysAhead(category) || off.some(({ paise }) => paise === totalPaise)
  // Who owes as much already would be asked for too little, once it is back with him.
  if (isAdvance && isEnough(off) && paidAheadBy(shop, contactId) < totalPaise) {
    const sum = formatPaise(totalOf(off))
    return {
      parts: off,
      question: (name) =>
        `${name} paid ${sum} ahead for what was cancelled, and it pays other bills now. Does this give it back? Those are then owed again.`,
    }
  }
  // Whoever pays says whether it is a part of a note.
  const held = heldForCustomer(shop, contactId).map((part) => ({ ...part, isWhole: false }))
  // A customer who gets more than is held for them is paid for something else.
  return isEnough(held)
    ? {
        parts: held,
        question: (name) =>
          `${name} has ${formatPaise(totalOf(held))} with you. Does this give it back?`,
      }
    : null
}

const wayOf = (spent: Expense): Omit<Paid, 'amountPaise'> => ({
  mode: spent.mode,
  bankAccountId: spent.bankAccountId,
  day: spent.day,
  reference: null,
  ...((spent.tdsPaise > 0 || spent.tdsDeclaration) && readInput(tdsFields, spent)),
})

function payEach(shop: Shop, parts: readonly Debt[], spent: Expense): ReturnType<Owed['pay']> {
  if (spent.tdsPaise > 0 && (parts.length > 1 || totalOf(parts) < spent.totalPaise)) refuseTds()
  const paid = parts.flatMap(
    ({ pay, paise: amountPaise }) => pay?.({ ...wayOf(spent), amountPaise }) ?? [],
  )
  const last = paid.findLast(({ kind }) => kind === 'supplier-payment')
  return last && cashWarningOn(shop, supplierPayments(shop).get(last.id))
}

interface Found {
  to: Party
  owed: Debt[]
  held: Held | null
  owedPaise: number
}

function foundFor(payee: Payee, to: Party): Found | [] {
  const owed = debtsSeen(payee, to)
  // Who earned a part of the sum gets the rest ahead, and not what they have here as a customer.
  const isAlone = owed.length === 0 && payee.leftPaise === payee.spent.totalPaise
  const held = isAlone ? heldSeen(payee, to) : null
  const owedPaise = totalOf(held?.parts ?? owed)
  return owed.length > 0 || held ? { to, owed, held, owedPaise } : []
}

/** On a bill with a name alone any of them may be meant: it is nobody's own. */
const isOwn = ({ held, owed }: Found): boolean =>
  held !== null || owed.some(({ bill }) => !bill || bill.contactId !== null)

const eachOf = (owed: readonly Debt[]): number[] =>
  owed.flatMap(({ paise, discountedPaise = paise }) => [paise, discountedPaise])

/** Whoever pays sees on their pages which of them it was. */
const oneOfSeveral = (name: string, paise: number, each: readonly number[] = []): Owed => ({
  name,
  owedPaise: 0,
  each,
  question: `Several people are called ${name}. Does this pay one of them?`,
  paise,
  pay: () =>
    refuse(
      409,
      'SEVERAL_CALLED',
      `Record this on the page of the ${name} who was paid. If it stands here already, cancel it here.`,
    ),
})

/** Suppliers, farmers and customers are paid as a line of the bank pays them. */
export const paidAsParty: FindOwed = (payee) => {
  const { shop, spent, called, leftPaise } = payee
  if (spent.vehicleNo) return null
  const found = candidates(payee).flatMap((to) => foundFor(payee, to))
  const namesakes = called.flatMap((party) => {
    const own = found.find((one) => one.to.contactId === party.id && isOwn(one))
    return own ? { ...own, party } : []
  })
  const [first] = found
  if (!first) return null
  const meant =
    namesakes.length > 0
      ? namesakeMeant(namesakes, called, leftPaise)
      : { ...first, name: first.to.name }
  if (!meant) {
    const each = namesakes.flatMap(({ owedPaise, owed }) => [owedPaise, ...eachOf(owed)])
    return oneOfSeveral(first.to.name, leftPaise, each)
  }
  const { to, owed, held, name } = meant
  const { owedPaise, parts } = paidOf(shop, to, held?.parts ?? owed, leftPaise)
  const isMilk = totalOf(parts) < Math.min(owedPaise, leftPaise)
  return {
    name,
    owedPaise,
    each: eachOf(owed),
    ...(held && { question: held.question(name) }),
    paise: isMilk ? leftPaise : totalOf(parts),
    aheadPaise: Math.max(0, totalOf(parts) - owedPaise),
    pay: () => (isMilk ? refuseMilk(to, spent.category) : payEach(shop, parts, spent)),
  }
}

/** Whoever is owed nothing gets it ahead only if the category says so: else each rent would be asked about. */
export const paidBeforeBill: FindOwed = ({ shop, spent, called, leftPaise: paise }) => {
  const { category, vehicleNo, tdsPaise } = spent
  if (vehicleNo || !saysAhead(category) || !shop.can('purchases.write')) return null
  const isProducer = ({ id }: Saved<Contact>) => tdsPaise === 0 && isFarmer(shop, id)
  const able = called.filter(
    (one) => isProducer(one) || (isModuleOn(shop, 'purchases') && takesAhead(shop, one)),
  )
  const [first] = able
  if (!first) return null
  const meant = namesakeMeant(
    able.map((party) => ({ party, owedPaise: 0 })),
    called,
    paise,
  )
  if (!meant) return oneOfSeveral(first.displayName, paise)
  const { party, name } = meant
  const { parts } = paidOf(shop, partyOf(party), [], paise)
  if (parts.length === 0) return null
  return {
    name,
    owedPaise: 0,
    question: isProducer(party)
      ? `Does the next patti of ${name} take this off?`
      : `Does the next bill of ${name} take this off?`,
    paise,
    pay: () => payEach(shop, parts, spent),
  }
}

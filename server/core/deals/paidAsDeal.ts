import { cashWarningOf } from '#/billing/cashLimits'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { payFrom } from '../deskBills/payFrom'
import type { Income } from '../expenses/entries'
import { companiesOn, financed, unpaidBills } from '../figures/terms'
import { HONOURS, soundsIn } from '../guide/names/NameBook'
import { takeMoney } from '../held/takeMoney'
import { isCalled } from '../parties/calledSo'
import { companyMeant, EARNED, keyOf, type OwedBy, paidByCompany } from '../payments/fromCompany'
import type { PaidAs } from '../payments/paidAsIncome'
import { type Deal, deals, financerOwes, saleBillNumberOf } from './deals'
import { takeLoanMoney, takeMoreBooking } from './money'

type Came = Pick<Income, 'category' | 'partyName' | 'mode' | 'day' | 'totalPaise'>

interface Part extends OwedBy {
  financer: string
  day: string
}

/** The loans that a finance company has still to pay, for bookings and on bills that name it. */
export function loansOf(
  shop: Shop,
  typed: string,
  { mode: source, day: receivedOn }: Came,
): Part[] {
  const lent = deals(shop.seen)
    .list()
    .filter(({ loanPaise }) => loanPaise > 0)
  const onBills = companiesOn(shop)
  const companyOf = (id: string) => onBills.get(id)?.[0] ?? ''
  const unpaid = [...financed(shop)]
  const meant = companyMeant(
    [...lent.map(({ financer }) => keyOf(financer)), ...unpaid.map((id) => keyOf(companyOf(id)))],
    typed,
    'lender',
  )
  if (!meant) return []
  const came = { source, receivedOn }
  const booked = lent
    .filter(({ financer }) => keyOf(financer) === meant)
    .map((deal) => ({
      financer: deal.financer ?? '',
      day: deal.bookedOn,
      paise: financerOwes(shop, deal),
      pay: (paise: number) => takeLoanMoney(shop, deal.id, paise, came),
    }))
  const named = new Set(unpaid.filter((id) => keyOf(companyOf(id)) === meant))
  const open = named.size > 0 ? unpaidBills(shop.seen).filter(({ id }) => named.has(id)) : []
  const billed = open.map(({ id, contactId, day, balanceDuePaise: paise }) => {
    const financer = companyOf(id)
    const pay = (amountPaise: number) => {
      const money = { ...came, contactId, amountPaise, reference: financer.slice(0, 100) }
      payFrom(shop, id, [takeMoney(shop, money).id])
    }
    return { financer, day, paise, pay }
  })
  return [...booked, ...billed]
    .filter(({ paise }) => paise > 0)
    .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
}

/** The bookings of somebody that wait for their bill: "Ketan" is the one Ketan among them. */
function bookingsOf(shop: Shop, typed: string): Saved<Deal>[] {
  const open = deals(shop.seen)
    .list()
    .filter(({ stage }) => stage !== 'CANCELLED')
  const called = open.filter(({ customerName }) => isCalled(customerName, typed))
  if (called.length > 0) return called.filter((deal) => !saleBillNumberOf(shop.whole, deal))
  const waiting = open.filter(({ invoiceId, invoiceNumber }) => !invoiceId && !invoiceNumber)
  const names = waiting.map(({ customerName }) => keyOf(customerName))
  const meant = soundsIn(typed).every((sound) => HONOURS.has(sound))
    ? null
    : companyMeant(names, typed)
  return waiting.filter(({ customerName }) => keyOf(customerName) === meant)
}

/**
 * Money of a sale on finance, or for a vehicle that has no bill yet, from somebody whom the shop's list does not know as
 * owing it: the finance company, or who has booked.
 */
export function paidAsDeal(shop: Shop, came: Came): PaidAs | null {
  const { partyName, category, totalPaise } = came
  if (!partyName) return null
  const loans = EARNED.test(category ?? '') ? [] : loansOf(shop, partyName, came)
  const [loan] = loans
  if (loan) {
    return paidByCompany(loan.financer, loans, totalPaise, () =>
      refuse(422, 'MORE_THAN_LOAN', 'That is more than the financer still owes. Check the loan.'),
    )
  }
  const [booking, ...others] = bookingsOf(shop, partyName)
  if (!booking || others.length > 0) return null
  const { id, customerName: name } = booking
  const { mode: source, day: receivedOn } = came
  return {
    name,
    question: `Does the next bill of ${name} take this off?`,
    pay: () => cashWarningOf(takeMoreBooking(shop, id, totalPaise, { source, receivedOn })),
  }
}

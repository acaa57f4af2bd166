import { type CashWarning, cashWarningOf } from '#/billing/cashLimits'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { payFrom } from '../deskBills/payFrom'
import type { Income } from '../expenses/entries'
import { companiesOn, financed, unpaidBills } from '../figures/terms'
import { HONOURS, NameBook, soundsIn } from '../guide/names/NameBook'
import { takeMoney } from '../held/takeMoney'
import { isCalled } from '../parties/calledSo'
import { type Deal, deals, financerOwes, saleBillNumberOf } from './deals'
import { takeLoanMoney, takeMoreBooking } from './money'

type Came = Pick<Income, 'category' | 'partyName' | 'mode' | 'day' | 'totalPaise'>

interface Part {
  financer: string
  day: string
  paise: number
  pay: (paise: number) => void
}

/** What a company pays a dealer for its loans is earned. */
const EARNED = /commission|incentive|pay-?out|कमीशन|કમિશન/i

/** What tells no company from another. */
const KIND = /^\s*m\/s\b|\b(finance|pvt|private|ltd|limited)\b|फा[इय]न(ें|ैं|ान्|ेन्)स|ફા[ઇઈય]ના?ન્સ/gi

const keyOf = (name: string | null | undefined): string => (name ?? '').trim().toLowerCase()

/** The one of them that is meant: "Tapti", "તાપ્તી" or "Tapti Finance Ltd" is Tapti Finance. */
function meantOf(companies: Iterable<string>, typed: string): string | undefined {
  const known = [...new Set(companies)].filter(Boolean)
  if (known.includes(keyOf(typed))) return keyOf(typed)
  const sounds = soundsIn(typed.replace(KIND, ''))
  const book = new NameBook(
    known.map((id) => ({ id, names: [id] })),
    { areParties: true },
  )
  const [found, ...others] = sounds.length > 0 ? book.find(sounds) : []
  return others.length === 0 ? found?.id : undefined
}

/** The loans that a finance company has still to pay, for bookings and on bills that name it. */
function loansOf(shop: Shop, typed: string, { mode: source, day: receivedOn }: Came): Part[] {
  const lent = deals(shop.seen)
    .list()
    .filter(({ loanPaise }) => loanPaise > 0)
  const onBills = companiesOn(shop)
  const companyOf = (id: string) => onBills.get(id)?.[0] ?? ''
  const unpaid = [...financed(shop)]
  const meant = meantOf(
    [...lent.map(({ financer }) => keyOf(financer)), ...unpaid.map((id) => keyOf(companyOf(id)))],
    typed,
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

/** Its transfer is mostly for one loan; else it pays the oldest first. */
function payLoans(loans: readonly Part[], totalPaise: number): void {
  if (totalPaise > sumOf(loans, ({ paise }) => paise)) {
    refuse(422, 'MORE_THAN_LOAN', 'That is more than the financer still owes. Check the loan.')
  }
  const same = loans.find(({ paise }) => paise === totalPaise)
  let leftPaise = totalPaise
  for (const { paise, pay } of same ? [same] : loans) {
    const part = Math.min(paise, leftPaise)
    leftPaise -= part
    if (part > 0) pay(part)
  }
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
  const meant = soundsIn(typed).every((sound) => HONOURS.has(sound)) ? null : meantOf(names, typed)
  return waiting.filter(({ customerName }) => keyOf(customerName) === meant)
}

interface PaidAsDeal {
  name: string
  question: string
  /** Tells where it came to more cash than the law likes. */
  pay: () => CashWarning | null
}

/**
 * Money of a sale on finance, or for a vehicle that has no bill yet, from somebody whom the shop's list does not know as
 * owing it: the finance company, or who has booked.
 */
export function paidAsDeal(shop: Shop, came: Came): PaidAsDeal | null {
  const { partyName, category, totalPaise } = came
  if (!partyName) return null
  const loans = EARNED.test(category ?? '') ? [] : loansOf(shop, partyName, came)
  const [loan] = loans
  if (loan) {
    const owed = formatPaise(sumOf(loans, ({ paise }) => paise))
    return {
      name: loan.financer,
      question: `${loan.financer} owes you ${owed}. Does this pay it?`,
      pay: () => {
        payLoans(loans, totalPaise)
        return null
      },
    }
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

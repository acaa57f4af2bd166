/*
 * Turns payments and their refunds into balanced postings, in which a debit is above zero. A
 * payment first stands as it was on the day it came, and parts used later or for another party's
 * bill follow as movements of their own. Refunds are vouchers on their own day, though they are
 * stored inside the payment. Sums of plain payments are added up in SQL and kept by month, while
 * payments marked countsElsewhere go voucher by voucher through carriedOver.
 */
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { everApplied, payments, type Payment, type Refund } from '../payments/payments'
import { bookedDay } from './closedYears'
import {
  groupSql,
  PAYMENT,
  PAYMENTS_ELSEWHERE,
  PAYMENTS_OF_DAYS,
  read,
  valuesOf,
  WITH_PAYMENTS,
} from './heads'
import { inMonths } from './keptMonths'
import { addUp } from './sums'
import {
  ALL_DAYS,
  amounts,
  asAsked,
  FIRST_DAY,
  type Amount,
  type Asked,
  type GroupBy,
  type Posting,
  type Source,
  type Voucher,
} from './voucher'

type Money = Pick<
  Payment,
  'amountPaise' | 'unappliedAmountPaise' | 'source' | 'bankAccountId' | 'tdsPaise'
> & { isUncleared: boolean; heldFor?: Payment['heldFor'] }

/** Where money waits that no bill has used. What is held for one thing lowers nobody's khata. */
const waitingIn = ({ heldFor }: Pick<Payment, 'heldFor'>) => (heldFor ? 'deposits' : 'advances')

/** A payment, or many of one mode whose amounts are added up. */
const received = (money: Money): Amount[] => {
  const { amountPaise, unappliedAmountPaise, source, bankAccountId, isUncleared } = money
  // What the customer kept back for the tax office settles the bill as well.
  const tdsPaise = money.tdsPaise ?? 0
  // The four amounts come to zero. Of 10000 with 1000 kept back for tax and 3000 unused, 9000 is
  // money, 1000 tax, -7000 receivables and -3000 waits as an advance.
  return amounts(
    {
      account: 'money',
      paise: amountPaise - tdsPaise,
      mode: source,
      bankAccountId,
      ...(isUncleared && { isUncleared }),
    },
    { account: 'tdsPaidForUs', paise: tdsPaise },
    { account: 'receivables', paise: unappliedAmountPaise - amountPaise },
    { account: waitingIn(money), paise: -unappliedAmountPaise },
  )
}

/** The part of a refund that no bill had used. */
export const heldIn = ({
  amountPaise,
  fromBills,
}: Pick<Refund, 'amountPaise' | 'fromBills'>): number =>
  fromBills.reduce((left, part) => left - part.amountPaise, amountPaise)

/**
 * Money is an advance until there is a bill for it: what was taken in March for a bill of April is owed to
 * the customer at the end of the year.
 */
export function postingsOf(
  payment: Omit<Money, 'isUncleared'> &
    Pick<
      Payment,
      'receivedAt' | 'bookedOn' | 'contactId' | 'allocations' | 'refunds' | 'chequeClearedOn'
    >,
): Posting[] {
  const day = bookedDay(payment, payment.receivedAt)
  const { contactId } = payment
  // A part with no day of its own counts as used on the day the payment came. It is moved only if
  // its day differs or the bill is another party's.
  const moved = everApplied(payment).flatMap(({ amountPaise, appliedOn = day, ofContactId }) =>
    appliedOn === day && !ofContactId
      ? []
      : { paise: amountPaise, day: appliedOn, contactId: ofContactId ?? contactId },
  )
  const laterPaise = moved.reduce((sum, { paise }) => sum + paise, 0)
  const heldPaise = payment.refunds.reduce((sum, refund) => sum + heldIn(refund), 0)
  // Brings back what was unused at first. If 2000 is unused now, 1000 of the unused money was
  // given back and 3000 was used later, 6000 waited on the first day. The moved parts below and
  // the refund's own voucher bring that down to 2000 again.
  const unappliedAmountPaise = payment.unappliedAmountPaise + heldPaise + laterPaise
  return [
    ...received({
      ...payment,
      unappliedAmountPaise,
      isUncleared: payment.source === 'CHEQUE' && !payment.chequeClearedOn,
    }).map((amount) => ({
      ...amount,
      day,
      contactId,
    })),
    ...moved.flatMap((part): Posting[] => [
      { account: waitingIn(payment), paise: part.paise, day: part.day, contactId },
      { ...part, account: 'receivables', paise: -part.paise },
    ]),
  ]
}

/** What of a customer's payment no bill had used at the end of a day, and nobody had given back. */
export function aheadOn(payment: Payment, day: string): number {
  // A refund counts from the later of its own day and the payment's, as in refundVoucher. Advances
  // are credits below zero, so subtracting them gives what is held: 6000 came in, 3000 was used
  // and 1000 given back, which leaves 2000.
  const came = bookedDay(payment, payment.receivedAt)
  const back = payment.refunds.filter(({ createdAt }) => came <= day && indiaDay(createdAt) <= day)
  return postingsOf(payment)
    .filter((posting) => posting.account === 'advances' && posting.day <= day)
    .reduce((left, { paise }) => left - paise, 0 - sumOf(back, heldIn))
}

function vouchersOf(shop: Shop, some: Iterable<Saved<Payment>>): Voucher[] {
  const names = new Map<string, string>()
  const nameOf = (id: string | null): string | null => {
    if (!id) return null
    // A contact that is not found is kept as an empty name, so it is not looked up again for the
    // next payment.
    const name = names.get(id) ?? contacts(shop).find(id)?.displayName ?? ''
    names.set(id, name)
    return name
  }
  // There is one voucher for each payment, in the order given. The refunds rely on it when they
  // find their payment's voucher by position.
  return Array.from(some, (payment): Voucher => {
    const { id, contactId, amountPaise, reference, receivedAt } = payment
    const day = bookedDay(payment, receivedAt)
    return {
      type: 'payment',
      id,
      number: null,
      contactId,
      narration: reference,
      day,
      ...(day === indiaDay(receivedAt) && { at: receivedAt }),
      amountPaise,
      postings: postingsOf(payment),
      ...(payment.storeCreditOf && { isKept: true, keptFor: payment.storeCreditOf }),
      partyName: nameOf(contactId) ?? payment.payerName,
    }
  })
}

/** What was given back counts on the day on which it was: until then the bills were paid. */
function refundVoucher(refund: Refund, of: Voucher, payment: Payment): Voucher {
  const { id, amountPaise, reason, createdAt, fromBills, isKept, creditNoteId = id } = refund
  const { contactId, partyName } = of
  const { source: mode, bankAccountId } = wayOf(refund, payment)
  // A payment that was moved to a later day takes along what was given back of it.
  const back = indiaDay(createdAt)
  const day = back > of.day ? back : of.day
  // The postings come to zero because heldIn is the amount less the parts from bills: a refund of
  // 5000 with 3500 from bills is -5000 money, 1500 held and 3500 receivables.
  return {
    type: 'refund',
    id,
    number: null,
    day,
    contactId,
    partyName,
    amountPaise,
    narration: reason,
    ...(back === day && { at: createdAt }),
    ...(isKept && { isKept, keptFor: creditNoteId }),
    postings: [
      { account: 'money', paise: -amountPaise, mode, bankAccountId, day, contactId },
      ...amounts({ account: waitingIn(payment), paise: heldIn(refund) }).map((held) => ({
        ...held,
        day,
        contactId,
      })),
      ...fromBills.map((part): Posting => ({
        account: 'receivables',
        paise: part.amountPaise,
        day,
        contactId: part.ofContactId ?? contactId,
      })),
    ],
  }
}

/** Money goes back the way it came, unless it was given in another. */
function wayOf(refund: Refund, payment: Payment): Pick<Payment, 'source' | 'bankAccountId'> {
  const { source = payment.source, bankAccountId, isKept } = refund
  // The payment's bank account is taken over only if the money went back the same way and was not
  // kept.
  const isSameWay = source === payment.source && !isKept
  return { source, bankAccountId: bankAccountId ?? (isSameWay ? payment.bankAccountId : null) }
}

export const refundSource: Source = {
  type: 'refund',

  place: (shop, id, bankAccountId) => {
    // The text search may also find a payment that merely mentions the id, so the refund is
    // matched by its own id before its account is changed.
    const rows = shop.rows<{ id: string }>(
      `SELECT id FROM records
       WHERE business_id = :business AND kind = 'payment' AND instr(data, :id) > 0`,
      { id },
    )
    for (const row of rows) {
      const refunds = payments(shop)
        .get(row.id)
        .refunds.map((refund) => (refund.id === id ? { ...refund, bankAccountId } : refund))
      payments(shop).change(row.id, { refunds })
    }
  },

  vouchers: (shop, asked) => {
    // Payments of all days are read, because a refund may fall in the asked days long after its
    // payment came.
    const some = Array.from(
      read<Payment>(shop, PAYMENTS_ELSEWHERE, { ...asked, ...ALL_DAYS }),
      (payment) => asAsked(payment, asked),
    )
    const paid = vouchersOf(shop, some)
    return some.flatMap((payment, at) =>
      payment.refunds
        .filter(({ isEarned }) => !isEarned)
        .map((refund) => refundVoucher(refund, paid[at]!, payment)),
    )
  },
}

/** Those of which a part may count later than they came. */
function carriedOver(shop: Shop, asked: Asked): Voucher[] {
  // The start is opened to the first day, since a payment from before the asked days may have a
  // part that was used within them.
  const some = read<Payment>(shop, PAYMENTS_ELSEWHERE, { ...asked, from: FIRST_DAY })
  return vouchersOf(
    shop,
    some.map((payment) => asAsked(payment, asked)),
  )
}

/**
 * The fields named after accounts count the payments that touch them. The sums in paise are in the
 * fields taken from Money.
 */
interface PaymentSum extends Omit<Money, 'isUncleared'> {
  group: string
  count: number
  receivables: number
  advances: number
  tdsPaidForUs: number
  isUncleared: 0 | 1
}

/**
 * Source, bank account and clearing stay apart because received writes them on the money posting.
 * IS NOT 1 also keeps rows where the mark is null, which <> would drop.
 */
const paymentSums = (shop: Shop, asked: Asked, by: GroupBy): PaymentSum[] =>
  shop.rows<PaymentSum>(
    `${WITH_PAYMENTS} SELECT ${groupSql(by)}, source, bankAccountId, isUncleared,
       count(*) AS count,
       sum(amountPaise <> unappliedAmountPaise) AS receivables,
       sum(unappliedAmountPaise <> 0) AS advances,
       sum(coalesce(tdsPaise, 0) <> 0) AS tdsPaidForUs, sum(coalesce(tdsPaise, 0)) AS tdsPaise,
       sum(amountPaise) AS amountPaise, sum(unappliedAmountPaise) AS unappliedAmountPaise
     FROM payment WHERE countsElsewhere IS NOT 1
     GROUP BY "group", source, bankAccountId, isUncleared`,
    valuesOf(asked),
  )

export const paymentSource: Source = {
  type: 'payment',

  place: (shop, id, bankAccountId) => void payments(shop).change(id, { bankAccountId }),

  vouchers: (shop, asked) => {
    const taken = read<Payment>(shop, PAYMENTS_OF_DAYS, asked)
    return [
      ...carriedOver(shop, asked),
      ...vouchersOf(
        shop,
        taken.filter((payment) => !payment.countsElsewhere),
      ),
    ]
  },

  sums: (shop, asked, by) => [
    ...inMonths(shop, asked, by, {
      heads: PAYMENT,
      name: 'sums',
      // The grouping must be the one handed in here: inMonths asks for whole months by month even
      // when the caller wants all in one, and keeps those rows for later questions.
      read: (some, by) => paymentSums(shop, some, by),
    }).map((sum) => {
      const { group, count, amountPaise, receivables, advances, tdsPaidForUs } = sum
      return {
        type: 'payment' as const,
        group,
        count,
        debitPaise: amountPaise,
        entries: { money: count, receivables, advances, tdsPaidForUs },
        amounts: received({ ...sum, isUncleared: sum.isUncleared === 1 }),
      }
    }),
    ...addUp(carriedOver(shop, asked), asked, by),
  ],
}

import { financerOf, planOf, scheduleOf } from '#/sell/bill/rules/instalments'
import { decodeOptions } from './billOptions'
import { type AskedPart, type BillTerms, splitOf, turnsOf } from './billTerms'
import { indiaDay, startOfDay } from './indiaDay'
import { isTold, outstandingPaise, type OwedBill, type PaidMap } from './paymentState'

const DAY_MS = 86_400_000

interface CreditBill extends OwedBill {
  syncState: string
  invoiceNumber?: string | null
  dueDate: number | null
  invoiceDate: number
  billOptions?: string | null
}

interface CreditTerms {
  /** The party's credit days. */
  termsDays: number | null
  now: number
  /** The bill being made. */
  billPaise: number
  limitPaise: number | null
  /** What is left of a debt from before the shop kept its books here. */
  openingPaise?: number | undefined
  /** Paid on account: it is taken off what is due first, and what is left of it off the new bill. */
  aheadPaise?: number | undefined
}

export interface LocalCredit {
  outstandingPaise: number
  afterBillPaise: number
  /** What of the new bill is paid on account already. */
  onAccountPaise: number
  exceedsLimit: boolean
  overdueCount: number
  oldestOverdueDays: number
  blocked: boolean
}

interface Part {
  due: number | null
  openPaise: number
  /** An advance for this very bill pays it, and has only to be set against it. */
  isAdvance?: true
  /** Of a bill on which something was agreed. */
  asked?: AskedPart
}

/**
 * What was agreed on a bill: the server says it, and of instalments and a finance company a bill that it has not seen yet
 * does. Of a vehicle that it has seen, the company may have paid its part, and the rest is the buyer's own.
 */
function termsOf(bill: CreditBill): BillTerms | null {
  const { billOptions, invoiceDate, totalPaise } = bill
  if (!billOptions || !/"(payTerms|instalments|emiFinancer)"/.test(billOptions)) return null
  const { payTerms, tradeFields } = decodeOptions(billOptions)
  if (payTerms) return payTerms
  if (!isTold(bill) && financerOf(tradeFields)) return { othersPaise: totalPaise }
  const plan = planOf(tradeFields, indiaDay(invoiceDate))
  if (!plan) return null
  const schedule = scheduleOf(totalPaise, plan)
  return { parts: schedule.map(({ dueOn, amountPaise }) => ({ dueDay: dueOn, amountPaise })) }
}

/** What the customer is asked for of what is open on a bill, by the days on which it falls due. */
function partsOf(bill: CreditBill, due: number | null, openPaise: number): Part[] {
  const terms = termsOf(bill)
  if (!terms) return [{ due, openPaise }]
  const dueDay = indiaDay(due ?? bill.invoiceDate)
  const split = splitOf({ balanceDuePaise: openPaise, dueDay }, terms, indiaDay())
  const asked = split.asked.map((part) => ({
    due: part.dueDay === dueDay ? due : startOfDay(part.dueDay),
    openPaise: part.paise,
    asked: part,
  }))
  const { advancePaise } = split
  return advancePaise > 0 ? [...asked, { due, openPaise: advancePaise, isAdvance: true }] : asked
}

/** What of it an advance for this very bill pays. */
export const advanceFor = (bill: CreditBill, openPaise: number): number =>
  partsOf(bill, bill.dueDate, openPaise).reduce(
    (sum, part) => sum + (part.isAdvance ? part.openPaise : 0),
    0,
  )

/** What of it the customer does not pay now: somebody else does, such as an insurer, or it is due later. */
export const notPaidNow = (bill: CreditBill, openPaise: number): number =>
  partsOf(bill, bill.dueDate, openPaise).reduce((left, part) => left - part.openPaise, openPaise)

/** Of what is due on one day, the server takes the older bill first, then the lower number. */
const placeOf = ({ invoiceDate, invoiceNumber }: CreditBill, dues: (number | null)[]): string =>
  [
    ...dues.map((due) => indiaDay(due ?? invoiceDate)),
    indiaDay(invoiceDate),
    invoiceNumber ?? `~${invoiceDate}`,
  ].join(' ')

interface Divided<Bill> {
  bill: Bill
  onAccountPaise: number
  leftPaise: number
  /** The first day on which something is left to pay. */
  due: number | null
}

/**
 * Money on account pays what is due first: how it is divided among the open bills, in that order. An advance that waits
 * for one of them is part of that money, and pays no other.
 */
export function divideAhead<Bill extends CreditBill>(
  bills: readonly Bill[],
  paid: PaidMap,
  { termsDays, aheadPaise = 0 }: Pick<CreditTerms, 'termsDays' | 'aheadPaise'>,
): Divided<Bill>[] {
  const termsMs = termsDays === null ? null : termsDays * DAY_MS
  const open = bills
    .filter(({ syncState }) => syncState !== 'error')
    .flatMap((bill) => {
      const openPaise = outstandingPaise(bill, paid) ?? 0
      if (openPaise === 0) return []
      const last = bill.dueDate ?? (termsMs === null ? null : bill.invoiceDate + termsMs)
      const parts = partsOf(bill, last, openPaise)
      const first = parts[0]?.due ?? null
      return parts.map((part) => ({
        ...part,
        bill,
        place: part.isAdvance ? '' : placeOf(bill, [part.due, first, last]),
      }))
    })
  const turnOf = turnsOf(
    open.flatMap(({ asked }) => asked ?? []),
    paid.unused ?? [],
  )
  const turn = ({ isAdvance, asked }: Part) => (isAdvance ? 0 : turnOf(asked ?? {}))
  open.sort((a, b) => turn(a) - turn(b) || (a.place === b.place ? 0 : a.place < b.place ? -1 : 1))
  let ahead = aheadPaise
  const divided = new Map<Bill, Divided<Bill>>()
  for (const { bill, due, openPaise } of open) {
    const onAccountPaise = Math.min(openPaise, ahead)
    ahead -= onAccountPaise
    const before = divided.get(bill)
    divided.set(bill, {
      bill,
      due: before?.leftPaise ? before.due : due,
      onAccountPaise: (before?.onAccountPaise ?? 0) + onAccountPaise,
      leftPaise: (before?.leftPaise ?? 0) + openPaise - onAccountPaise,
    })
  }
  return [...divided.values()]
}

/** Whether a party may take more on credit, told from the bills on this phone. */
export function localCredit(
  bills: readonly CreditBill[],
  paid: PaidMap,
  { now, billPaise, limitPaise, openingPaise = 0, ...terms }: CreditTerms,
): LocalCredit {
  const today = indiaDay(now)
  let [owed, overdueCount, oldestOverdueDays] = [openingPaise, 0, 0]
  let unusedPaise = terms.aheadPaise ?? 0
  for (const { onAccountPaise, leftPaise, due } of divideAhead(bills, paid, terms)) {
    unusedPaise -= onAccountPaise
    if (leftPaise === 0) continue
    owed += leftPaise
    // A due date is the first moment of its day, and the customer has all of that day to pay.
    if (due === null || indiaDay(due) >= today) continue
    overdueCount += 1
    oldestOverdueDays = Math.max(oldestOverdueDays, 1, Math.floor((now - due) / DAY_MS))
  }
  const onAccountPaise = Math.min(billPaise, unusedPaise)
  const afterBillPaise = owed + billPaise - onAccountPaise
  const exceedsLimit = limitPaise !== null && afterBillPaise > limitPaise
  return {
    outstandingPaise: owed,
    afterBillPaise,
    onAccountPaise,
    exceedsLimit,
    overdueCount,
    oldestOverdueDays,
    blocked: exceedsLimit || overdueCount > 0,
  }
}

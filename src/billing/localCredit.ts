import { indiaDay } from './indiaDay'
import { outstandingPaise, type OwedBill, type PaidMap } from './paymentState'

const DAY_MS = 86_400_000

interface CreditBill extends OwedBill {
  syncState: string
  dueDate: number | null
  invoiceDate: number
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

/** Money on account pays the bill that is due first: how it is divided among the bills, in that order. */
export function divideAhead<Bill extends CreditBill>(
  bills: readonly Bill[],
  paid: PaidMap,
  { termsDays, aheadPaise = 0 }: Pick<CreditTerms, 'termsDays' | 'aheadPaise'>,
): { bill: Bill; onAccountPaise: number; leftPaise: number; due: number | null }[] {
  const termsMs = termsDays === null ? null : termsDays * DAY_MS
  const open = bills
    .filter(({ syncState }) => syncState !== 'error')
    .map((bill) => ({
      bill,
      openPaise: outstandingPaise(bill, paid) ?? 0,
      due: bill.dueDate ?? (termsMs === null ? null : bill.invoiceDate + termsMs),
    }))
    .sort((a, b) => (a.due ?? a.bill.invoiceDate) - (b.due ?? b.bill.invoiceDate))
  let ahead = aheadPaise
  return open.map(({ openPaise, ...one }) => {
    const onAccountPaise = Math.min(openPaise, ahead)
    ahead -= onAccountPaise
    return { ...one, onAccountPaise, leftPaise: openPaise - onAccountPaise }
  })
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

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
}

export interface LocalCredit {
  outstandingPaise: number
  afterBillPaise: number
  exceedsLimit: boolean
  overdueCount: number
  oldestOverdueDays: number
  blocked: boolean
}

/** Whether a party may take more on credit, told from the bills on this phone. */
export function localCredit(
  bills: readonly CreditBill[],
  paid: PaidMap,
  { termsDays, now, billPaise, limitPaise }: CreditTerms,
): LocalCredit {
  const today = indiaDay(now)
  let [owed, overdueCount, oldestOverdueDays] = [0, 0, 0]
  for (const bill of bills) {
    const left = bill.syncState === 'error' ? 0 : (outstandingPaise(bill, paid) ?? 0)
    if (left === 0) continue
    owed += left
    const due = bill.dueDate ?? (termsDays === null ? null : bill.invoiceDate + termsDays * DAY_MS)
    // A due date is the first moment of its day, and the customer has all of that day to pay.
    if (due === null || indiaDay(due) >= today) continue
    overdueCount += 1
    oldestOverdueDays = Math.max(oldestOverdueDays, 1, Math.floor((now - due) / DAY_MS))
  }
  const afterBillPaise = owed + billPaise
  const exceedsLimit = limitPaise !== null && afterBillPaise > limitPaise
  return {
    outstandingPaise: owed,
    afterBillPaise,
    exceedsLimit,
    overdueCount,
    oldestOverdueDays,
    blocked: exceedsLimit || overdueCount > 0,
  }
}

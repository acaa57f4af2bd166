import { indiaDay } from './indiaDay'
import { outstandingPaise, type OwedBill, type PaidMap } from './paymentState'

const DAY_MS = 86_400_000

interface CreditBill extends OwedBill {
  syncState: string
  invoiceNumber?: string | null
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

/** Of two bills that are due on one day, the server takes the older one first, then the lower number. */
const placeOf = ({ invoiceDate, invoiceNumber }: CreditBill, due: number | null): string =>
  [indiaDay(due ?? invoiceDate), indiaDay(invoiceDate), invoiceNumber ?? `~${invoiceDate}`].join(
    ' ',
  )

/** Money on account pays the bill that is due first: how it is divided among the open bills, in that order. */
export function divideAhead<Bill extends CreditBill>(
  bills: readonly Bill[],
  paid: PaidMap,
  { termsDays, aheadPaise = 0 }: Pick<CreditTerms, 'termsDays' | 'aheadPaise'>,
): { bill: Bill; onAccountPaise: number; leftPaise: number; due: number | null }[] {
  const termsMs = termsDays === null ? null : termsDays * DAY_MS
  const open = bills
    .filter(({ syncState }) => syncState !== 'error')
    .flatMap((bill) => {
      const openPaise = outstandingPaise(bill, paid) ?? 0
      if (openPaise === 0) return []
      const due = bill.dueDate ?? (termsMs === null ? null : bill.invoiceDate + termsMs)
      return { bill, openPaise, due, place: placeOf(bill, due) }
    })
    .sort((a, b) => (a.place === b.place ? 0 : a.place < b.place ? -1 : 1))
  let ahead = aheadPaise
  return open.map(({ bill, due, openPaise }) => {
    const onAccountPaise = Math.min(openPaise, ahead)
    ahead -= onAccountPaise
    return { bill, due, onAccountPaise, leftPaise: openPaise - onAccountPaise }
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

import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { pluralS } from '#/i18n/pluralS'
import { trf, tr } from '#/i18n/tr'

/** An issued bill as the server lists it. */
export interface UnpaidBill {
  id: string
  contactId: string | null
  invoiceNumber: string | null
  invoiceDate: string
  dueDate: string | null
  balanceDuePaise: number
  amountPaidPaise: number
  /** The buyer as the bill names them. */
  buyerSnapshot?: { displayName?: string | null; phone?: string | null } | null
}

export interface PartyDues {
  /** The server's id. */
  contactId: string | null
  name: string
  phone: string | null
  outstandingPaise: number
  /** The longest overdue first. */
  invoices: readonly UnpaidBill[]
  /** Of the bill that is longest overdue; below zero while none is. */
  daysOverdue: number
}

export interface Payer {
  name: string
  phone: string | null
}

/** Counted in India's days; below zero while there is time. A bill without a due day is due on its own. */
export const overdueDays = (
  { dueDate, invoiceDate }: Pick<UnpaidBill, 'dueDate' | 'invoiceDate'>,
  now: number,
): number => daysBetween(indiaDay(dueDate ?? invoiceDate), indiaDay(now)) ?? 0

/** Who owes on bills, whoever is longest overdue first. */
export function duesByParty(
  bills: readonly UnpaidBill[],
  payerOf: (contactId: string | null) => Payer | undefined,
  now: number,
): PartyDues[] {
  const owed = new Map<string | null, { bill: UnpaidBill; days: number }[]>()
  for (const bill of bills) {
    if (bill.balanceDuePaise <= 0) continue
    const own = owed.get(bill.contactId) ?? []
    own.push({ bill, days: overdueDays(bill, now) })
    owed.set(bill.contactId, own)
  }
  return [...owed]
    .map(([contactId, own]): PartyDues => {
      own.sort((a, b) => b.days - a.days)
      // A new phone knows its parties a while after it can ask for the dues.
      const buyer = own[0]?.bill.buyerSnapshot
      const { name, phone } = payerOf(contactId) ?? {
        name: buyer?.displayName || tr('Customer'),
        phone: buyer?.phone || null,
      }
      return {
        contactId,
        name,
        phone,
        outstandingPaise: own.reduce((sum, { bill }) => sum + bill.balanceDuePaise, 0),
        invoices: own.map(({ bill }) => bill),
        daysOverdue: own[0]?.days ?? 0,
      }
    })
    .sort((a, b) => b.daysOverdue - a.daysOverdue || b.outstandingPaise - a.outstandingPaise)
}

export function dueWords(days: number): string {
  const count = Math.abs(days)
  if (days > 0) return trf('{0} day{1} overdue', count, pluralS(count))
  return days === 0 ? tr('Due today') : trf('Due in {0} day{1}', count, pluralS(count))
}

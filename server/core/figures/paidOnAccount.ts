import type { Shop } from '../../frame/shop'
import { openingsOfCustomers } from '../purchases/paidBefore'
import { openBills } from './dues'
import { askedInTurn, moneyOnAccount, type OnAccount } from './owedInAll'

interface PaidPart {
  /** The payment; for goods that came back, the bill that they were paid on. */
  from: OnAccount
  invoiceId: string
  amountPaise: number
}

/**
 * Which money on account pays which bill, as the dues have it: the first pays what was owed from before the shop kept
 * its books here, then what is due first.
 */
export function paidOnAccount({ whole: shop }: Shop, contactId?: string): PaidPart[] {
  const money = Map.groupBy(moneyOnAccount(shop, contactId), (part) => part.contactId)
  if (money.size === 0) return []
  const before = openingsOfCustomers(shop, contactId)
  const open = Map.groupBy(openBills(shop, contactId), (bill) => bill.contactId)
  return [...money].flatMap(([id, paid]) => {
    const own = open.get(id) ?? []
    const billOf = new Map(own.flatMap((bill) => bill.asked.map((part) => [part, bill.id])))
    const oldPaise = before.get(id) ?? 0
    const debts = askedInTurn(own, paid).map((part) => ({
      of: billOf.get(part),
      paise: part.paise,
    }))
    return matched(
      [
        { from: null, paise: Math.max(0, -oldPaise) },
        ...paid
          .toSorted((a, b) => a.day.localeCompare(b.day))
          .map((from) => ({ from, paise: from.paise })),
      ],
      [{ of: undefined, paise: Math.max(0, oldPaise) }, ...debts],
    )
  })
}

function matched(
  money: readonly { from: OnAccount | null; paise: number }[],
  debts: { of: string | undefined; paise: number }[],
): PaidPart[] {
  const parts: PaidPart[] = []
  for (const { from, paise } of money) {
    let unused = paise
    for (const debt of debts) {
      const amountPaise = Math.min(unused, debt.paise)
      unused -= amountPaise
      debt.paise -= amountPaise
      if (from && debt.of && amountPaise > 0) parts.push({ from, invoiceId: debt.of, amountPaise })
    }
  }
  return parts
}

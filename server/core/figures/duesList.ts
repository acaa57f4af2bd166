import { indiaDay } from '#/billing/indiaDay'
import { textOf } from '#/billing/textOf'
import { townOf } from '#/masters/parties/rules/inTown'
import type { PartyDues, PartyDuesBills, ShopDues } from '#/money/dues/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { insurersOwe } from '../jobs/insurerShare'
import { contacts } from '../parties/parties'
import { toRemindOf } from './dues'
import { isStranger, owedInAll, type OwedInAll } from './owedInAll'

function rowOf(shop: Shop, { contactId, bills: open, ...owed }: OwedInAll): PartyDues {
  const party = contacts(shop.whole).find(contactId)
  return {
    contactId,
    name: party?.displayName ?? '',
    phone: party?.phone || null,
    town: party && townOf(party),
    owedPaise: owed.owedPaise,
    daysOverdue: owed.daysLate,
    billCount: open.length,
  }
}

/** Who owes the shop money, without their bills: those of all customers are more than a phone wants to read. */
export function shopDues(shop: Shop): ShopDues {
  const all = owedInAll(shop)
  return {
    items: all.map((owed) => rowOf(shop, owed)),
    owedPaise: all.reduce((sum, { owedPaise }) => sum + owedPaise, 0),
    overduePaise: all.reduce((sum, { overduePaise }) => sum + overduePaise, 0),
    insurers: insurersOwe(shop),
  }
}

const patientOn = (bill: Saved<Bill> & { patientName?: unknown }): string | null =>
  textOf(bill.patientName).trim() || null

/** What one customer's sum is made of. */
export function duesOf(shop: Shop, contactId: string): PartyDuesBills {
  const [owed] = owedInAll(shop, contacts(shop.whole).get(contactId).id)
  const today = indiaDay(shop.db.now())
  // Of one name that stands for many people, only the bill says who it was.
  const isMany = isStranger(shop, contactId)
  return {
    openingPaise: owed?.openingPaise ?? 0,
    bills: (owed?.bills ?? []).map((bill) => ({
      ...(isMany && { patientName: patientOn(bills(shop).get(bill.id)) }),
      id: bill.id,
      invoiceNumber: bill.invoiceNumber,
      balanceDuePaise: bill.balanceDuePaise,
      toRemindPaise: toRemindOf(bill, today),
      daysOverdue: bill.daysLate,
      amountPaidPaise: bills(shop).get(bill.id).paidPaise,
    })),
  }
}

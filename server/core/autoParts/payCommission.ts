import type { Settlement } from '#/desks/vehicles/client'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { expenses } from '../expenses/entries'
import { keptBack, withTax } from '../expenses/input'
import { openBills } from '../figures/dues'
import { contacts } from '../parties'
import { allocate, takePayment } from '../payments'
import { commissionDue, type Payout, payouts } from './commission'

/**
 * Books a commission as the expense that it is. Off the khata no money moves: the expense is "paid" the way
 * that the person's dues are, and the two stand against each other.
 */
export function payCommission(shop: Shop, settlement: Settlement): Saved<Payout> {
  const { contactId, amountPaise, mode, paymentSource } = settlement
  const { displayName } = contacts(shop).get(contactId)
  const duePaise = commissionDue(shop, contactId)
  if (amountPaise > duePaise) {
    refuse(
      409,
      'MORE_THAN_DUE',
      `Only ${formatPaise(Math.max(0, duePaise))} of commission is due to ${displayName}.`,
    )
  }
  checkYearOpen(shop, shop.madeAt())
  const way = mode === 'PAID' ? (paymentSource ?? 'CASH') : 'OTHER'
  const expense = expenses(shop).add({
    ...withTax(shop, amountPaise, 0),
    ...keptBack({}),
    day: indiaDay(shop.madeAt()),
    category: 'Commission',
    partyName: displayName,
    mode: way,
    notes: null,
    vendorGstin: null,
    bankAccountId: null,
    itcDecision: null,
    voidedAt: null,
    voidReason: null,
    contractProjectId: null,
    vehicleNo: null,
  })
  return payouts(shop).add({
    contactId,
    amountPaise,
    mode,
    paymentSource: mode === 'PAID' ? way : null,
    paidAt: new Date(shop.madeAt()).toISOString(),
    expenseId: expense.id,
    paymentId: mode === 'ADJUSTED' ? offTheKhata(shop, contactId, amountPaise) : null,
  })
}

/** Pays what the person owes, the oldest bill first; what is left waits for the next one. */
function offTheKhata(shop: Shop, contactId: string, amountPaise: number): string {
  const money = { source: 'OTHER', amountPaise, contactId, reference: 'Commission' } as const
  const { id } = takePayment(shop, money)
  let left = amountPaise
  const parts = openBills(shop, contactId).flatMap(({ id: invoiceId, balanceDuePaise }) => {
    const part = Math.min(left, balanceDuePaise)
    left -= part
    return part > 0 ? { invoiceId, amountPaise: part } : []
  })
  if (parts.length > 0) allocate(shop, id, parts)
  return id
}

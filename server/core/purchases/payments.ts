import { randomUUID } from 'node:crypto'
import { cashPaymentOver, CASH_PAYMENT_LIMIT_PAISE } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkTakesMoney } from '../banking/accounts'
import type { TdsFields } from '../banking/tds'
import { checkYearOpen } from '../books/closedYears'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { isCash, paidOutHere, putBack } from '../till/shiftRecords'
import { purchaseBills } from './bills'
import { tellPaidBefore } from './paidBefore'

export interface SupplierPayment extends Omit<TdsFields, 'tdsPaise'> {
  /** Null for what was owed before the shop kept its books here. */
  billId: string | null
  contactId: string | null
  /** What it settles, the tax that was kept back included. */
  amountPaise: number
  tdsPaise: number
  /** Of that, what the supplier let go for being paid at once. */
  discountPaise?: number
  /** No money: so much of what went back on this note its supplier doesn't allow, and is owed again. */
  restOf?: string
  mode: PayMode
  bankAccountId: string | null
  reference: string | null
  /** None on those of earlier versions. */
  ownNumber?: string
  paidAt: string
  /** The same on all that one press has paid, which earlier versions don't say. */
  pressId?: string
  /** Of a cheque: when the bank paid it, or why it did not. */
  chequeClearedOn?: string | null
  chequeBounced?: string | null
  /** The shift whose drawer it left, where a supplier was paid at a till. */
  paidFromShiftId?: string | null
  /** The payment voucher that the shop wrote for it, where it pays the GST itself. */
  voucher?: { number: string; day: string }
  /** Undone, it stays on record and counts nowhere. */
  voidedAt: string | null
  voidReason: string | null
}

export const supplierPayments = (shop: Shop): Records<SupplierPayment> =>
  shop.records<SupplierPayment>('supplierPayment', 'Payment')

export const paymentsOn = (shop: Shop, billId: string): Saved<SupplierPayment>[] =>
  supplierPayments(shop).list({ where: { billId, voidedAt: null } })

/** What each bill has been paid, in one reading of all payments. */
export function paidByBill(shop: Shop): Map<string, number> {
  const rows = shop.rows<{ billId: string; paise: number }>(
    `SELECT json_extract(data, '$.billId') AS billId, sum(json_extract(data, '$.amountPaise')) AS paise
     FROM records WHERE business_id = :business AND kind = 'supplierPayment'
       AND json_extract(data, '$.voidedAt') IS NULL AND json_extract(data, '$.billId') IS NOT NULL
     GROUP BY billId`,
  )
  return new Map(rows.map(({ billId, paise }) => [billId, paise]))
}

export const paidOn = (shop: Shop, billId: string): number =>
  paymentsOn(shop, billId).reduce((sum, { amountPaise }) => sum + amountPaise, 0)

export type NewPayment = Pick<
  SupplierPayment,
  'amountPaise' | 'mode' | 'bankAccountId' | 'reference' | 'discountPaise' | 'restOf' | 'pressId'
> &
  TdsFields & {
    /** When it was paid, where that is not now. */
    paidAt?: string
  }

export function addPayment(
  shop: Shop,
  of: Pick<SupplierPayment, 'billId' | 'contactId'>,
  payment: NewPayment,
): Saved<SupplierPayment> {
  const paidAt = payment.paidAt ?? new Date(shop.madeAt()).toISOString()
  checkTakesMoney(shop, payment.bankAccountId, indiaDay(paidAt))
  checkYearOpen(shop, paidAt)
  const id = randomUUID()
  const { mode, bankAccountId, discountPaise, amountPaise } = payment
  const tdsPaise = payment.tdsPaise ?? 0
  const leftPaise = moneyOf({ amountPaise, tdsPaise, discountPaise })
  if (!of.billId) tellPaidBefore(shop, of.contactId)
  return supplierPayments(shop).add(
    {
      pressId: id,
      ...payment,
      ...of,
      ...(isCash(shop, { mode, bankAccountId }) && {
        paidFromShiftId: paidOutHere(shop, leftPaise, indiaDay(paidAt)),
      }),
      ownNumber: giveNumber(shop, { documentType: 'payment', id, date: paidAt }),
      tdsPaise,
      paidAt,
      voidedAt: null,
      voidReason: null,
    },
    id,
  )
}

/** What left the shop. */
export const moneyOf = ({
  amountPaise,
  tdsPaise,
  discountPaise = 0,
}: Pick<SupplierPayment, 'amountPaise' | 'tdsPaise' | 'discountPaise'>): number =>
  amountPaise - tdsPaise - discountPaise

/** Who was paid, as the bill names them. */
export const paidName = (
  shop: Shop,
  { billId, contactId }: Pick<SupplierPayment, 'billId' | 'contactId'>,
): string =>
  billId
    ? purchaseBills(shop).get(billId).vendorName
    : ((contactId && contacts(shop).find(contactId)?.displayName) ?? '')

/** The law looks at all cash that one supplier gets in a day. */
export function cashWarningOn(shop: Shop, payment: Saved<SupplierPayment>) {
  const { id, contactId, mode, paidAt } = payment
  if (mode !== 'CASH') return null
  const name = paidName(shop, payment)
  const today = supplierPayments(shop)
    .list({ where: { mode: 'CASH', voidedAt: null } })
    // What they gave back makes none of it less.
    .filter((one) => one.amountPaise > 0 && indiaDay(one.paidAt) === indiaDay(paidAt))
    .filter((one) => (contactId ? one.contactId === contactId : paidName(shop, one) === name))
  const cashOf = (some: typeof today): number => some.reduce((sum, one) => sum + moneyOf(one), 0)
  const own = cashOf(today.filter((one) => one.id === id))
  const todayPaise = cashOf(today)
  return cashPaymentOver(todayPaise - own, own)
    ? { code: 'CASH_PAYMENT_LINE', todayPaise, limitPaise: CASH_PAYMENT_LIMIT_PAISE }
    : null
}

export function voidPayment(shop: Shop, id: string, voidReason: string | null): void {
  const payment = supplierPayments(shop).get(id)
  if (payment.voidedAt) return
  checkYearOpen(shop, payment.paidAt)
  if (!payment.billId) tellPaidBefore(shop, payment.contactId)
  putBack(shop, payment.paidFromShiftId, moneyOf(payment))
  supplierPayments(shop).change(id, { voidedAt: shop.db.stamp(), voidReason })
}

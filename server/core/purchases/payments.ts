import { randomUUID } from 'node:crypto'
import { cashPaymentOver, CASH_PAYMENT_LIMIT_PAISE } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkTakesMoney } from '../banking/accounts'
import type { TdsFields } from '../banking/tds'
import { checkYearOpen } from '../books/closedYears'
import { giveNumber } from '../numbers'
import { type PurchaseBill, purchaseBills } from './bills'
import { returnedOn } from './returns'

export interface SupplierPayment extends Omit<TdsFields, 'tdsPaise'> {
  billId: string
  contactId: string | null
  /** What it settles on the bill, the tax that was kept back included. */
  amountPaise: number
  tdsPaise: number
  mode: PayMode
  bankAccountId: string | null
  reference: string | null
  /** None on those of earlier versions. */
  ownNumber?: string
  paidAt: string
  /** Of a cheque: when the bank paid it, or why it did not. */
  chequeClearedOn?: string | null
  chequeBounced?: string | null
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
       AND json_extract(data, '$.voidedAt') IS NULL
     GROUP BY billId`,
  )
  return new Map(rows.map(({ billId, paise }) => [billId, paise]))
}

export const paidOn = (shop: Shop, billId: string): number =>
  paymentsOn(shop, billId).reduce((sum, { amountPaise }) => sum + amountPaise, 0)

type NewPayment = Pick<SupplierPayment, 'amountPaise' | 'mode' | 'bankAccountId' | 'reference'> &
  TdsFields

export function paySupplier(
  shop: Shop,
  { id: billId, contactId, totalPaise, status }: Saved<PurchaseBill>,
  payment: NewPayment,
): Saved<SupplierPayment> {
  if (status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const owedPaise = totalPaise - paidOn(shop, billId) - returnedOn(shop, billId)
  if (payment.amountPaise > owedPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      owedPaise > 0
        ? `Only ${formatPaise(owedPaise)} is owed on this bill.`
        : 'Nothing is owed on this bill any more.',
    )
  }
  checkTakesMoney(shop, payment.bankAccountId)
  const paidAt = new Date(shop.madeAt()).toISOString()
  checkYearOpen(shop, paidAt)
  const id = randomUUID()
  return supplierPayments(shop).add(
    {
      ...payment,
      ownNumber: giveNumber(shop, { documentType: 'payment', id, date: paidAt }),
      tdsPaise: payment.tdsPaise ?? 0,
      billId,
      contactId,
      paidAt,
      voidedAt: null,
      voidReason: null,
    },
    id,
  )
}

/** The law looks at all cash that one supplier gets in a day. */
export function cashWarningOn(shop: Shop, { id, billId, mode, paidAt }: Saved<SupplierPayment>) {
  if (mode !== 'CASH') return null
  const { contactId, vendorName } = purchaseBills(shop).get(billId)
  const today = supplierPayments(shop)
    .list({ where: { mode: 'CASH', voidedAt: null } })
    .filter((one) => indiaDay(one.paidAt) === indiaDay(paidAt))
    .filter((one) =>
      contactId
        ? one.contactId === contactId
        : purchaseBills(shop).get(one.billId).vendorName === vendorName,
    )
  const cashOf = (some: typeof today): number =>
    some.reduce((sum, one) => sum + one.amountPaise - one.tdsPaise, 0)
  const own = cashOf(today.filter((one) => one.id === id))
  const todayPaise = cashOf(today)
  return cashPaymentOver(todayPaise - own, own)
    ? { code: 'CASH_PAYMENT_LINE', todayPaise, limitPaise: CASH_PAYMENT_LIMIT_PAISE }
    : null
}

export function voidPayment(shop: Shop, id: string, voidReason: string | null): void {
  const { voidedAt, paidAt } = supplierPayments(shop).get(id)
  if (voidedAt) return
  checkYearOpen(shop, paidAt)
  supplierPayments(shop).change(id, { voidedAt: shop.db.stamp(), voidReason })
}

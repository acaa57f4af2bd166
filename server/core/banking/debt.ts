import { indiaDay } from '#/billing/indiaDay'
import type { DebtPart } from '#/books/banking/rules/lineReading'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Shop } from '../../frame/shop'
import type { PaidBill } from '../purchases/answers'
import type { NewPayment } from '../purchases/payments'
import type { TdsFields } from './tds'

/** An entry of the books, as a bank line is matched with it. */
export interface Entry {
  kind: string
  id: string
}

/** Only a supplier's bill has tax that is kept back. */
export type Paid = Pick<NewPayment, 'amountPaise' | 'bankAccountId' | 'reference'> &
  TdsFields & { mode: PayMode; day: string }

/** An open bill, patti or payment cycle, or what was owed before the shop kept its books here. */
export interface Debt {
  number: string | null
  isOpening?: boolean
  /** Of a supplier. */
  bill?: PaidBill
  /** Where it is no bill. */
  kind?: DebtPart['kind']
  paise: number
  /** What of it is paid, where the supplier lets a part go for being paid at once. */
  discountedPaise?: number
  /** Milk is paid by whole payment cycles. */
  isWhole?: boolean
  /** None for milk that no cycle has taken yet. */
  pay?: (paid: Paid) => Entry | Entry[]
}

/** At noon, which is the same day everywhere that the shop looks from. */
export const noonOf = (day: string): string => `${day}T06:30:00.000Z`

/** What is paid today is paid now: at noon a drawer may not have been open yet, or not any more. */
export const timeOf = (shop: Shop, day: string): string =>
  day === indiaDay(shop.madeAt()) ? new Date(shop.madeAt()).toISOString() : noonOf(day)

import type { Bill } from '../bills/bills'

type Asked = Pick<Bill, 'status' | 'totalPaise' | 'balanceDuePaise'>

/** A bill as its record tells of it. Nobody owes anything on a draft; the customer asks for it all the same. */
export const askedBill = <Of extends Asked | null>(bill: Of): Of =>
  bill?.status === 'DRAFT' ? { ...bill, balanceDuePaise: bill.totalPaise } : bill

import { indiaDay } from '#/billing/indiaDay'
import type { PurchaseBillSummary } from '../client'

interface OwedBill {
  stage: string
  payablePaise: number
  vendorGstin?: string | null
  vendorName?: string | null
  dueDate?: string | null
  billDate: string
}

export interface Payables<Bill> {
  bills: readonly Bill[]
  matchedBy: 'gstin' | 'name' | 'none'
  payablePaise: number
  overduePaise: number
}

export const isOwed = ({ stage, payablePaise }: Pick<OwedBill, 'stage' | 'payablePaise'>) =>
  stage !== 'DRAFT' && payablePaise > 0

/** What its supplier may want of it, though what he owes the shop would pay a part. */
export const openOn = ({
  payablePaise,
  owedBackPaise = 0,
}: Pick<PurchaseBillSummary, 'payablePaise' | 'owedBackPaise'>): number =>
  payablePaise + owedBackPaise

/** Its last day has to be over: who pays on that day pays in time. */
export const isOverdue = (
  { dueDate, billDate }: Pick<OwedBill, 'dueDate' | 'billDate'>,
  now: number = Date.now(),
): boolean => (dueDate || billDate).slice(0, 10) < indiaDay(now)

const gstinKey = (gstin: string | null | undefined) => (gstin ?? '').trim().toUpperCase()
const nameKey = (name: string | null | undefined) => (name ?? '').trim().toLowerCase()

function put<Bill>(lists: Map<string, Bill[]>, key: string, bill: Bill): void {
  if (!key) return
  const list = lists.get(key)
  if (list) list.push(bill)
  else lists.set(key, [bill])
}

/** Finds what a supplier is owed: by GSTIN, and by name where no bill carries it. */
export function buildPayableIndex<Bill extends OwedBill>(
  bills: readonly Bill[],
  now: number = Date.now(),
): (contact: { gstin?: string | null; displayName: string }) => Payables<Bill> {
  const byGstin = new Map<string, Bill[]>()
  const byName = new Map<string, Bill[]>()
  for (const bill of bills.filter(isOwed)) {
    put(byGstin, gstinKey(bill.vendorGstin), bill)
    put(byName, nameKey(bill.vendorName), bill)
  }
  return ({ gstin, displayName }) => {
    const same = byGstin.get(gstinKey(gstin))
    const found = same ?? byName.get(nameKey(displayName)) ?? []
    let payablePaise = 0
    let overduePaise = 0
    for (const bill of found) {
      payablePaise += bill.payablePaise
      if (isOverdue(bill, now)) overduePaise += bill.payablePaise
    }
    const matchedBy = same ? 'gstin' : found.length > 0 ? 'name' : 'none'
    return { bills: found, matchedBy, payablePaise, overduePaise }
  }
}

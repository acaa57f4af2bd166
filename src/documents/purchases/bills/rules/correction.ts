import { isIsoDate } from '#/billing/calendarDay'
import { taxIdProblem } from '#/billing/taxId'
import type { PurchaseBill, updatePurchaseBill } from '#/documents/purchases/client'

type Changes = Parameters<typeof updatePurchaseBill>[1]

export interface Correction {
  vendorName: string
  vendorGstin: string
  billNumber: string
  dueDate: string
  itcDecision: 'ALLOW' | 'BLOCK' | null
  itcClause: string
  /** The project that the bill is charged to; empty for none. */
  project: string
}

/** From the bill as it is now: a decision that was picked and given up does not go out with the next one. */
export const startCorrection = (bill: PurchaseBill): Correction => ({
  vendorName: bill.vendorName ?? '',
  vendorGstin: bill.vendorGstin ?? '',
  billNumber: bill.billNumber ?? '',
  dueDate: (bill.dueDate ?? '').slice(0, 10),
  itcDecision: bill.itcDecision ?? null,
  itcClause: (bill.itcDecision === 'BLOCK' && bill.itcBlockedClause) || 'owner',
  project: bill.contractProjectId ?? '',
})

export const isDueDay = (text: string): boolean => text === '' || isIsoDate(text)

/** What differs from the bill; null while nothing does, or the due day or the GSTIN is none. */
export function correctionBody(bill: PurchaseBill, typed: Correction): Changes | null {
  const before = startCorrection(bill)
  const vendorName = typed.vendorName.trim()
  const vendorGstin = typed.vendorGstin.trim().toUpperCase()
  const billNumber = typed.billNumber.trim()
  const dueDate = typed.dueDate.trim()
  const { itcDecision, itcClause, project } = typed
  const isDecided =
    !bill.reverseCharge &&
    (itcDecision !== before.itcDecision ||
      (itcDecision === 'BLOCK' && itcClause !== before.itcClause))
  const changes: Changes = {
    ...(vendorName !== before.vendorName && { vendorName }),
    ...(vendorGstin !== before.vendorGstin && { vendorGstin }),
    ...(billNumber !== before.billNumber && { billNumber }),
    ...(dueDate !== before.dueDate && { dueDate: dueDate || null }),
    ...(project !== before.project && { contractProjectId: project || null }),
    ...(isDecided && { itcDecision, ...(itcDecision === 'BLOCK' && { itcClause }) }),
  }
  const isGood = isDueDay(dueDate) && !taxIdProblem(vendorGstin)
  return isGood && Object.keys(changes).length > 0 ? changes : null
}

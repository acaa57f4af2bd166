/*
 * Gathers one RA bill with its project, BOQ lines, invoice and standing into a single object for
 * its page. The invoice decides most of it: where there is one, the figures are worked out from it
 * and from the bill's entry in the project's standings. Without one, a live bill gets a preview of
 * the invoice it would make today, and a warning when it has waited too long. The reason for a
 * lock is read once and settles both whether the bill can be edited and whether it can be
 * cancelled.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { measureMilli, milliText } from '#/desks/projects/rules/measures'
import type { AdvanceBlock } from '#/desks/projects/rules/raWords'
import type { RaBill } from '#/desks/projects/types/raBills'
import { Refusal } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { fitsOn } from '../bills/fitsOn'
import { askedBill } from '../deskBills/askedBill'
import { onAccountOf } from '../figures/owedInAll'
import { boqOf } from './boq'
import { lockOf } from './measureRa'
import { figuresNow, standsOf } from './money'
import { projects } from './projects'
import { raBillBills } from './raBilling'
import { isLive, labelOf, raBills, type SavedRaBill } from './raBills'
import { clientOf } from './sentProject'

/** By the law a service is billed within 30 days. */
const DAYS_TO_BILL = 30

/** The bill as it would be made today. */
function draftOf(shop: Shop, ra: SavedRaBill): RaBill['draft'] {
  const { retentionBps } = ra
  try {
    const bill = raBillBills.preview(shop, [ra.id])
    const totals = { totalTaxPaise: bill.totalTaxPaise }
    const figures = figuresNow(shop, ra, bill, undefined)
    return { figures, totals, retentionBps, problems: [] }
  } catch (error) {
    // A refusal becomes a problem shown on the page, next to the stored figures and without
    // totals. Other errors are thrown on, so that a real failure is not passed off as a problem of
    // the bill.
    if (!(error instanceof Refusal)) throw error
    return { figures: ra.figures, totals: null, retentionBps, problems: [error.message] }
  }
}

function lateBy(shop: Shop, { measuredOn, certifiedOn, status }: SavedRaBill): number | null {
  // Work measured 30 days ago gives null and work measured 31 days ago gives 31. Where the days
  // cannot be counted they are taken as 0, so there is no warning.
  const days = daysBetween(measuredOn, indiaDay(shop.db.now())) ?? 0
  return certifiedOn === null && status !== 'CANCELLED' && days > DAYS_TO_BILL ? days : null
}

/** An RA bill as its page shows it. */
export function sentRa(shop: Shop, id: string): RaBill {
  const ra = raBills(shop).get(id)
  const project = projects(shop).get(ra.projectId)
  const boq = boqOf(shop, project.id)
  const bill = askedBill(raBillBills.billOf(shop, ra))
  const stand = standsOf(shop, project.id).find((one) => one.ra.id === id)
  const lockedBecause = lockOf(shop, ra)
  // The first reason that holds is the one given, so the order counts. Null means that nothing
  // blocks the advance.
  const blocked = (): AdvanceBlock | null => {
    if (!isLive(ra)) return 'CANCELLED'
    if (ra.advanceRecoveredPaise === 0) return 'NO_ADVANCE_RECOVERED'
    if (!bill) return 'NO_BILL'
    if (!stand) return 'NOT_ISSUED'
    if (stand.asidePaise > 0) return null
    return stand.figures.advanceRecoveredPaise > 0 ? 'ALREADY_APPLIED' : 'NO_ADVANCE_RECOVERED'
  }
  // Without this right the balance is sent as null and not as 0, which would read as paid.
  const seesPayments = shop.can('payments.read')
  return {
    id,
    updatedAt: ra.updatedAt,
    projectId: project.id,
    project: { name: project.name },
    clientName: clientOf(shop, project),
    ra: labelOf(ra),
    number: ra.number,
    status: ra.status,
    measuredOn: ra.measuredOn,
    certifiedOn: ra.certifiedOn,
    isFinal: ra.isFinal,
    notes: ra.notes,
    lines: ra.lines.flatMap(({ boqLineId, cumulativeQty, previousQty }) => {
      const line = boq.find((one) => one.id === boqLineId)
      // A line whose BOQ line is not found is left out.
      if (!line) return []
      const { lineNo, description, unit, ratePaise } = line
      // Subtracted in whole thousandths, to keep clear of decimal rounding: 12.5 less 10.25 is
      // 12500 - 10250 = 2250.
      const thisMilli = (measureMilli(cumulativeQty) ?? 0) - (measureMilli(previousQty) ?? 0)
      const thisQty = milliText(thisMilli)
      return {
        boqLineId,
        lineNo,
        description,
        unit,
        ratePaise,
        previousQty,
        thisQty,
        cumulativeQty,
      }
    }),
    escalation: ra.escalation,
    escalatedPaise: ra.escalatedPaise,
    escalationFormula: ra.escalationFormula,
    retentionBps: ra.retentionBps,
    figures: figuresNow(shop, ra, bill, stand),
    invoice: bill && {
      id: bill.id,
      status: bill.status,
      totalTaxPaise: bill.totalTaxPaise,
      balanceDuePaise: seesPayments ? fitsOn(bill) - onAccountOf(shop, bill) : null,
    },
    draft: isLive(ra) && !bill ? draftOf(shop, ra) : null,
    advanceRecoveredPaise: ra.advanceRecoveredPaise,
    liquidatedDamagesPaise: ra.liquidatedDamagesPaise,
    advanceAppliedPaise: stand?.appliedPaise ?? 0,
    advanceBlockedBecause: blocked(),
    lockedBecause,
    editable: lockedBecause === null,
    cancellable: lockedBecause === null,
    cancelReason: ra.cancelReason,
    lateInvoiceWarning: bill ? null : lateBy(shop, ra),
  }
}

import type { CloseBlocker, ClosePreview } from '#/books/accounting/client'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { sellOnOwnDay } from '../bills/ownDay'
import { keepAverages, renewAllFrom } from '../figures/averages'
import { figuresOf, purchasesOf } from '../figures/figures'
import { toCollectOn } from '../figures/statements'
import { payOnOwnDay } from '../payments/ownDay'
import { billsNotTakenIn } from '../purchases/notTakenIn'
import { takeInOnOwnDay } from '../purchases/ownDay'
import { lostCredit, NO_SUPPLIER_GSTIN } from '../returns/creditQuestions'
import { closedYears, financialYears, type FinancialYear, isYearClosed } from './closedYears'
import { imbalanceOn } from './trialBalance'
import { type Days, FIRST_DAY } from './voucher'
import { daysOfYear } from './years'

const yearDays = (label: string): Days =>
  daysOfYear(label) ?? refuse(404, 'NO_YEAR', 'There is no such financial year.')

function blockersOf(shop: Shop, days: Days): CloseBlocker[] {
  const { to } = days
  if (to >= indiaDay(shop.db.now())) {
    // Closed before its end, the shop could not bill any more.
    return [{ code: 'YEAR_NOT_OVER', description: `This year runs until ${to}.`, count: 0 }]
  }
  const imbalancePaise = imbalanceOn(shop, to)
  const lost = lostCredit(shop, days).length
  return [
    ...(imbalancePaise === 0
      ? []
      : [
          {
            code: 'BOOKS_DIFFER',
            description: `The two sides of the books differ by ${formatPaise(imbalancePaise)}. Show this to your accountant.`,
            count: 0,
          },
        ]),
    ...(lost === 0
      ? []
      : [
          {
            code: 'CREDIT_LOST',
            // Closed, the year takes no GSTIN any more, and the credit is gone.
            description: 'GST on expenses is not claimed back yet.',
            count: lost,
            byReason: [{ reasonCode: NO_SUPPLIER_GSTIN, count: lost, markSeenAllowed: true }],
          },
        ]),
  ]
}

export function closePreview(shop: Shop, label: string): ClosePreview {
  const days = yearDays(label)
  // A year that is closed goes on showing what it was closed with.
  const asBooked = { ...days, asDated: false }
  const figures = figuresOf(shop, asBooked)
  return {
    label,
    startDate: days.from,
    endDate: days.to,
    status: isYearClosed(shop, days.to) ? 'CLOSED' : 'OPEN',
    snapshot: {
      issuedInvoiceCount: figures.billCount,
      salesTotalPaise: figures.salesPaise,
      taxCollectedPaise: Object.values(figures.gst).reduce((sum, paise) => sum + paise, 0),
      paymentsReceivedPaise: figures.collectedPaise,
      purchaseTotalPaise: purchasesOf(shop, asBooked),
      carriedForwardReceivablePaise: toCollectOn(shop, days.to),
    },
    blockers: blockersOf(shop, days),
    notTakenInCount: billsNotTakenIn(shop, days),
  }
}

/** From then on no day of the year takes anything new, and nothing in it changes. */
export function closeYear(shop: Shop, label: string): Saved<FinancialYear> {
  const days = yearDays(label)
  const [blocker] = blockersOf(shop, days)
  if (blocker) refuse(409, blocker.code, blocker.description)
  const already = closedYears(shop).find((year) => year.label >= label)
  if (already) return already
  const known = financialYears(shop).first({ label })
  keepAverages(shop, days.to)
  // Opened again, it was worked out like every open year, and stays so.
  const closed = {
    label,
    status: 'CLOSED' as const,
    closedAt: shop.db.stamp(),
    soldAheadIsFree: false,
  }
  return known ? financialYears(shop).change(known.id, closed) : financialYears(shop).add(closed)
}

export function reopenYear(shop: Shop, id: string, reason: string): Saved<FinancialYear> {
  const year = financialYears(shop).get(id)
  if (year.status !== 'CLOSED') return year
  const last = closedYears(shop).at(-1)?.label ?? year.label
  if (last !== year.label) {
    refuse(
      409,
      'LATER_YEAR_CLOSED',
      `${last} is closed, too, and began with what ${year.label} had left. Open ${last} first.`,
    )
  }
  const reopened = { status: 'OPEN' as const, reopenedAt: shop.db.stamp(), reopenReason: reason }
  const open = financialYears(shop).change(id, reopened)
  // What came too late for it is a reason to open it.
  sellOnOwnDay(shop)
  payOnOwnDay(shop)
  takeInOnOwnDay(shop)
  // Days of years before it may be open again, too.
  renewAllFrom(shop, FIRST_DAY)
  return open
}

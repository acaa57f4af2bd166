/*
 * Turns a shop's book sums into a score from 0 to 100, a status for each kind of entry and a list
 * of sentences on what spoils the figures. The number of lines without cost comes in from the
 * caller, who can await missingThisYear first, so readinessOf itself runs without waiting. That
 * number both lowers the sales status and adds a blocker; the other blockers leave the score
 * alone.
 */
import type { Foundation } from '#/books/accounting/client'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { linesWithoutCost } from '../figures/profit'
import { billsNotTakenIn, notTakenInText } from '../purchases/notTakenIn'
import { sumsOf } from './books'
import { imbalanceOn } from './trialBalance'
import type { VoucherType } from './voucher'
import { monthsUpTo, yearUpTo } from './years'

const SOURCES: readonly [string, string, readonly VoucherType[]][] = [
  ['sales', 'Sales bills', ['invoice']],
  ['receipts', 'Money received', ['payment']],
  ['purchases', 'Purchase bills', ['purchase']],
  ['supplier-payments', 'Money paid to suppliers', ['supplier-payment']],
  ['expenses', 'Expenses', ['expense']],
]

/** What takes long to tell, and goes first. */
export const missingThisYear = (shop: Shop): Promise<number> =>
  linesWithoutCost(shop, yearUpTo(indiaDay(shop.db.now())))

/** How far a shop's profit and its returns can be believed: what was never entered is in neither. */
export function readinessOf(shop: Shop, missing: number): Foundation {
  const today = indiaDay(shop.db.now())
  const sums = sumsOf(shop, monthsUpTo(today))
  const year = yearUpTo(today)
  const waiting = billsNotTakenIn(shop, year)
  const sourceCoverage = SOURCES.map(([id, label, types]) => {
    const count = sums.reduce((all, sum) => all + (types.includes(sum.type) ? sum.count : 0), 0)
    const isPartly = id === 'sales' && missing > 0
    // A count of 0 outranks partial: sales are then missing even when some lines lack a cost.
    const status = count === 0 ? 'missing' : isPartly ? 'partial' : 'ready'
    return { id, label, status } as const
  })
  // Three ready, one partial and one missing give 7 points of 10, a score of 70.
  const worth = { ready: 2, partial: 1, missing: 0 }
  const points = sourceCoverage.reduce((sum, { status }) => sum + worth[status], 0)
  const blockers = [
    ...(imbalanceOn(shop, today) === 0 ? [] : ['The two sides of the books differ.']),
    ...(missing > 0
      ? [`${missing} lines sold this year have no purchase price, so the profit is too high.`]
      : []),
    ...(waiting > 0 ? [notTakenInText(waiting)] : []),
  ]
  return {
    readinessScore: Math.round((100 * points) / (2 * SOURCES.length)),
    blockers,
    sourceCoverage,
  }
}

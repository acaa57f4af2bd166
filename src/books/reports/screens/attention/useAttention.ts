/*
 * Gathers what needs attention from five sources: overdue customers, documents, stock below zero,
 * tax dates and the mandi summary. Each comes back as a snapshot with `isKnown` added, so a screen
 * can tell "nothing to do" from "not read yet". A source is read only if this member's rights and
 * the trade call for it, and the reads carry different delays so that they do not all start
 * together.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { stockValue } from '#/masters/stock/client'
import { is403 } from '#/net/refusals'
import { expiringDocuments } from '#/settings/business/documents/client'
import { canDo } from '#/settings/team/rules/canDo'
import type { DashboardKey } from '#/shell/menuRoutes'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTrade } from '#/trade/useTrade'
import { type CalendarEntry, getCalendar } from '#/tax/compliance/client'
import { getOverdueCustomers } from '#/books/reports/client'
import { type Snapshot, type SnapshotOptions, useSnapshot } from '#/books/reports/parts/useSnapshot'
import { useMandiSummary } from '../home/strips/useMandiSummary'

const SHOWN = 3
const DAYS_AROUND = 30

interface Source<T> extends Snapshot<T> {
  /** Nothing more is to come: it answered, or has nothing to say to this member. */
  isKnown: boolean
}

/**
 * The hook below runs even for an unwanted source, with a null key and offline, because hooks must
 * be called in the same order on every render while rights may change between renders.
 */
function useSource<T>(
  key: string,
  load: () => Promise<T>,
  { isWanted, online, ...options }: SnapshotOptions<T> & { isWanted: boolean },
): Source<T> {
  const read = useSnapshot(isWanted ? key : null, load, { online: online && isWanted, ...options })
  return asSource(read, isWanted)
}

/**
 * A refusal with 403 counts as known, since this member will get no more. Any other failure leaves
 * a wanted source unknown unless it holds data. A count of 0 is data too, hence the comparison
 * with undefined.
 */
const asSource = <T>(read: Snapshot<T>, isWanted: boolean): Source<T> => ({
  ...read,
  isKnown: !isWanted || read.data !== undefined || is403(read.error),
})

/** The returns that are late, and the next ones. */
async function openTaxDates(today: string): Promise<readonly CalendarEntry[]> {
  // On 2026-04-25 the calendar is asked for 2026-03-26 to 2026-05-25. If a day cannot be worked
  // out, today stands in for it.
  const around = (days: number) => addDays(today, days) ?? today
  const { items } = await getCalendar(around(-DAYS_AROUND), around(DAYS_AROUND))
  // Days written as year-month-day sort as text in the order of time. A return due today stays in;
  // one due yesterday stays only if it is marked overdue.
  return items.filter(
    ({ filed, optional, overdue, dueDate }) => !filed && !optional && (overdue || dueDate >= today),
  )
}

/** What the server knows that the shop should see to. Each source waits its turn behind the figures. */
export function useAttention(online: boolean, canOpen: (key: DashboardKey) => boolean) {
  const boxes = useMyBoxes()
  const trade = useTrade()
  const overdue = useSource('card|needs|overdue', () => getOverdueCustomers(SHOWN), {
    isWanted: canDo(boxes, 'reports.read'),
    online,
    example: {
      rows: [
        { contactId: '', name: '', phone: null, daysOverdue: 0, invoiceCount: 0, overduePaise: 0 },
      ],
    },
    delayMs: 600,
  })
  const licences = useSource('card|needs|licences', expiringDocuments, {
    isWanted: canOpen('documents'),
    online,
    example: [
      {
        id: null,
        category: null,
        name: '',
        remindDaysBefore: null,
        status: null,
        daysUntilExpiry: null,
      },
    ],
    delayMs: 800,
  })
  // Where nobody counts the stock, whatever is sold falls below zero.
  const countsStock = keepsStock(trade) && canOpen('stockPro:reorder')
  const belowZero = useSource(
    'card|needs|negstock',
    async () => (await stockValue()).itemsNegative,
    { isWanted: canOpen('inventory') && countsStock, online, example: 0, delayMs: 900 },
  )
  // The day is taken inside the loader, so a read after midnight in India asks around the new day.
  const taxDates = useSource('card|needs|calendar', () => openTaxDates(indiaDay()), {
    isWanted: canOpen('gstCompliance'),
    online,
    example: [
      {
        key: '',
        form: 'GSTR1',
        periodLabel: '',
        dueDate: '',
        filed: false,
        overdue: false,
        optional: false,
      },
    ],
    delayMs: 700,
  })
  const sellsForFarmers = trade === 'mandi' && canOpen('mandi')
  // The mandi hook returns a snapshot of its own, so it only needs `isKnown` added; in other
  // trades it is told that it is not wanted.
  const mandi = asSource(useMandiSummary(sellsForFarmers, online, 900), sellsForFarmers)
  return { overdue, licences, belowZero, taxDates, mandi }
}

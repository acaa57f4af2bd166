import { useEffect, useRef, useState } from 'react'
import { type DashboardReport, getDashboardReport } from '#/money/dues/client'
import { is403 } from '#/net/refusals'
import { canDo } from '#/settings/team/rules/canDo'
import { onSyncBusyChange } from '#/store/sync/busy'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { periodName } from '#/books/reports/rules/dayRange'
import { periodRange } from '#/books/reports/rules/periodRange'

export type FigurePeriod = 'month' | 'lastMonth' | 'last7'

const PAIR = { currentPaise: 0, priorPaise: 0 }
const REPORT = {
  period: null,
  sales: PAIR,
  collected: PAIR,
  expenses: PAIR,
  outstandingAsAt: PAIR,
  receivablePaise: 0,
  gstPayable: { currentPaise: 0, returnLabel: '', dueDate: '' },
  monthlySeries: [{ month: '', salesPaise: 0 }],
  paymentStatus: { totalCount: 0, paidCount: 0, pendingCount: 0, overdueCount: 0 },
} as const

export interface BusinessFigures {
  preset: FigurePeriod
  setPreset: (preset: FigurePeriod) => void
  report: DashboardReport | undefined
  /** When the kept report that is shown was kept; null once the server has answered. */
  cachedAt: number | null
  /** This member may not see the shop's figures. */
  denied: boolean
  refreshing: boolean
  /** Why the server gave none. */
  error: unknown
  reload: () => void
}

/** The shop's figures of the period that is picked, from the books on the server. */
export function useBusinessFigures(online: boolean, now: number): BusinessFigures {
  const [preset, setPreset] = useState<FigurePeriod>('month')
  const mayAsk = canDo(useMyBoxes(), 'reports.read')
  const range = periodRange(preset, '', '', now)
  const { data, asOf, error, refreshing, reload } = useSnapshot(
    mayAsk ? `card|figures|${periodName(range, now)}` : null,
    () => getDashboardReport(range.from, range.to),
    { online: online && mayAsk, example: REPORT },
  )

  const shownOn = useRef(now)
  useEffect(() => {
    if (shownOn.current === now) return
    shownOn.current = now
    reload()
  }, [now, reload])
  // The sales of today above them are this phone's, and grow with each sync.
  useEffect(
    () =>
      onSyncBusyChange((busy) => {
        if (!busy) reload()
      }),
    [reload],
  )

  return {
    preset,
    setPreset,
    report: data,
    cachedAt: asOf,
    denied: !mayAsk || is403(error),
    refreshing,
    error,
    reload,
  }
}

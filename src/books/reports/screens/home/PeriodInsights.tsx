/*
 * Shows two cards for the picked period: the items that sold best, and the money received by mode.
 * PeriodInsights turns the preset into a range of days and a name; both cards fetch by the range
 * and key their snapshot by the name. The result of useSnapshot goes to DashCard, whose child
 * function draws the rows from the answer. Items are scaled to the best of them, modes to the
 * total.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { useTheme } from '#/ui/theme/theme'
import { type CashInsight, getCashByMode, getTop } from '#/books/reports/client'
import { BarRow } from '#/books/reports/parts/BarRow'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { type DayRange, periodName } from '#/books/reports/rules/dayRange'
import { insightRange } from '#/books/reports/rules/insightRange'
import { modeLabel } from '#/books/reports/rules/modeLabels'
import { rowLabel } from '#/books/reports/rules/rowLabel'
import { DashCard } from './DashCard'
import type { FigurePeriod } from './useBusinessFigures'

const ITEMS = 5
const SUMS = { inPaise: 0, outPaise: 0, netPaise: 0 }
/** The shop's own figures go first. */
const DELAY_MS = { items: 1000, money: 1400 }

/**
 * Both have to speak of the same days: range goes into the request, period into the snapshot's
 * key. If they differed, one period's answer would be kept under another's name.
 */
interface PeriodProps {
  range: DayRange
  /** Tells the days of one period from those of another, where the range names none. */
  period: string
  online: boolean
}

function DashboardTopItems({ range, period, online }: PeriodProps) {
  const t = useTheme()
  const load = useSnapshot(`card|top-items|${period}`, () => getTop('items', ITEMS, range), {
    online,
    example: { period: null, rows: [{ key: '', label: '', valuePaise: 0, count: 0 }] },
    delayMs: DELAY_MS.items,
  })
  return (
    <DashCard title={tr('Top items')} load={load} online={online}>
      {({ rows }) => {
        // At least 1, so that rows that are all zero do not divide by zero. Items of 300 and 1200
        // paise get bars of 25% and 100%.
        const most = Math.max(1, ...rows.map(({ valuePaise }) => valuePaise))
        if (rows.length === 0) return <Body dim>{tr('Nothing sold in this period.')}</Body>
        return rows.map(({ key, label, valuePaise }) => (
          <BarRow
            key={key}
            label={rowLabel(label, tr)}
            amount={formatPaise(valuePaise)}
            pct={(100 * valuePaise) / most}
            color={t.chart1}
          />
        ))
      }}
    </DashCard>
  )
}

/**
 * Leaves out modes that took nothing in and puts the largest first. The filter makes a new array,
 * so the sort does not reorder the loaded answer itself.
 */
const received = ({ byMode }: CashInsight) =>
  byMode.filter(({ inPaise }) => inPaise > 0).sort((a, b) => b.inPaise - a.inPaise)

function DashboardMoneyIn({ range, period, online }: PeriodProps) {
  const t = useTheme()
  const load = useSnapshot(`card|money-in|${period}`, () => getCashByMode(range), {
    online,
    example: {
      period: null,
      totals: SUMS,
      byMode: [{ ...SUMS, mode: '' }],
      byAccount: null,
    },
    delayMs: DELAY_MS.money,
  })
  // Undefined until the answer is there, which keeps the sum out of the card's head; a loaded
  // total of 0 is shown.
  const total = load.data?.totals.inPaise
  // Gives 0 for a total that is missing or zero instead of dividing by it; 25000 of 100000 paise
  // gives 25. The bar takes the exact share and the text a rounded one, so the texts may not add
  // up to 100%.
  const shareOf = (paise: number): number => (total ? (100 * paise) / total : 0)
  return (
    <DashCard
      title={tr('Money in, by mode')}
      right={total === undefined ? undefined : formatPaise(total)}
      load={load}
      online={online}
    >
      {(answer) => {
        const modes = received(answer)
        if (modes.length === 0) return <Body dim>{tr('No money received in this period.')}</Body>
        return modes.map(({ mode, inPaise }, at) => (
          <BarRow
            key={mode}
            label={modeLabel(mode)}
            amount={`${formatPaise(inPaise)} · ${Math.round(shareOf(inPaise))}%`}
            pct={shareOf(inPaise)}
            color={at % 2 === 0 ? t.chart1 : t.chart2}
          />
        ))
      }}
    </DashCard>
  )
}

interface PeriodInsightsProps {
  preset: FigurePeriod
  now: number
  online: boolean
}

/** What sold best in the period that is picked, and how its money came in. */
export function PeriodInsights({ preset, now, online }: PeriodInsightsProps) {
  // When the preset yields no range, an empty one goes on, and periodName gets that same empty
  // range to name.
  const range = insightRange(preset, '', '', now) ?? {}
  const period = { range, period: periodName(range, now), online }
  return (
    <>
      <DashboardTopItems {...period} />
      <DashboardMoneyIn {...period} />
    </>
  )
}

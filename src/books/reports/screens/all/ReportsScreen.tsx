/*
 * Shows the reports page: a month's figures on one side and the lists of reports on the other, or
 * a single report in place of both. ReportsScreen holds which report is open and which month is
 * chosen; AllReports turns the month into days and hands them to the figures and the category
 * summary. Lists and AllReports each ask useReportLists what the shop has. A pressed row either
 * sets state here, which opens the report on this screen, or calls out to the shell.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { indiaDay } from '#/billing/indiaDay'
import { getLang, tr, trf } from '#/i18n/tr'
import { CategorySummaryCard } from '#/masters/items/catalogue/parts/CategorySummaryCard'
import { getDashboardReport, getReceivablesAging } from '#/money/dues/client'
import type { Route } from '#/shell/areas'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { monthText } from '#/ui/dates'
import { Headline } from '#/ui/Headline'
import { isForbidden } from '#/ui/page/failures'
import { registerGuideScroll } from '#/ui/page/guide'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Note } from '#/ui/page/Note'
import { Segment } from '#/ui/page/Segment'
import { useLoad } from '#/ui/page/useLoad'
import { useIsWide } from '#/ui/panes/useIsWide'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { useToday } from '#/ui/useToday'
import { type DayRange, monthBefore, monthOf } from '#/books/reports/rules/dayRange'
import { momentsOf } from '#/books/reports/rules/periodRange'
import type { StandardReport } from '#/books/reports/rules/standardReports'
import { TRADE_REPORTS, type TradeReportKey } from '#/books/reports/rules/tradeReports'
import { StandardReportScreen } from '../standard/StandardReportScreen'
import { TradeReportScreen } from '../trade/TradeReportScreen'
import { MonthFigures } from './MonthFigures'
import { ReportList, type ReportRow } from './ReportList'
import { useReportLists } from './useReportLists'

type Month = 'month' | 'lastMonth'

interface ReportsScreenProps {
  /** Room that the shell needs under the page. */
  bottomPad?: number
  /**
   * Gets the key of an insight report; opening it is up to the caller, unlike the standard and
   * trade reports, which open within this screen.
   */
  onOpenReport: (key: string) => void
  /** Left out for a screen that is still to come. */
  openerOf: (route: Route) => (() => void) | undefined
}

/** Every report that the shop has, and how the month went. */
export function ReportsScreen(props: ReportsScreenProps) {
  const [standard, setStandard] = useState<StandardReport | null>(null)
  const [trade, setTrade] = useState<TradeReportKey | null>(null)
  // Kept up here because AllReports unmounts while a report is open. Held lower down, the choice
  // would fall back to the current month on return.
  const [month, setMonth] = useState<Month>('month')
  // Clears both, so it serves either kind of report, from the back button on the page as well as
  // from the guard.
  const close = () => {
    setStandard(null)
    setTrade(null)
  }
  // Armed just while a report is open; on the list, going back is left to the shell. As a hook it
  // has to run before the early returns below.
  useBackGuard(standard !== null || trade !== null, close)
  if (standard) return <StandardReportScreen reportKey={standard} onBack={close} />
  if (trade) return <TradeReportScreen reportKey={trade} onBack={close} />
  return (
    <AllReports
      {...props}
      month={month}
      onMonth={setMonth}
      onStandard={setStandard}
      onTrade={setTrade}
    />
  )
}

interface AllReportsProps extends ReportsScreenProps {
  month: Month
  onMonth: (month: Month) => void
  onStandard: (key: StandardReport) => void
  onTrade: (key: TradeReportKey) => void
}

/**
 * `open` gathers the handlers that are left, which go on to Lists unchanged.
 */
function AllReports({ month, onMonth, bottomPad = 0, ...open }: AllReportsProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const isWide = useIsWide()
  const { online } = useConnection()
  // The glass header lies over the page, so its measured height becomes the padding at the top of
  // the scrolled content. Without that the first card would start beneath it.
  const [topHeight, onTopHeight] = useTopInset('reports')
  // The day in India, not that of the device's time zone: at 18:45 UTC on 31 March it is already 1
  // April.
  const today = indiaDay(useToday())
  // One range feeds the headline, the figures and the category summary, so they can't tell of
  // different months.
  const days = month === 'month' ? monthOf(today) : monthBefore(today)
  const { hasStock } = useReportLists()
  const page = useRef<ScrollViewInstance>(null)
  useEffect(() => registerGuideScroll(page), [])

  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop isWide={isWide} onHeight={onTopHeight}>
        <View style={[styles.head, { paddingTop: safe.top + 10 }]}>
          <Headline
            title={tr('Reports')}
            sub={trf(
              '{0} · from your books, not this phone',
              `${monthText(days.from, getLang())} ${days.from.slice(0, 4)}`,
            )}
          />
        </View>
        <View style={styles.months}>
          <Segment<Month>
            items={[
              ['month', tr('This month')],
              ['lastMonth', tr('Last month')],
            ]}
            value={month}
            onChange={onMonth}
          />
        </View>
        <OfflineBar online={online} />
      </GlassTop>
      <OnGround value>
        <ScrollView
          ref={page}
          contentContainerStyle={[
            styles.body,
            isWide && styles.columns,
            { paddingTop: topHeight + 14, paddingBottom: bottomPad + 26 },
          ]}
        >
          <View style={isWide && styles.column}>
            <Figures
              days={days}
              today={today}
              onOpenExpenses={open.openerOf({ name: 'expenses' })}
            />
            {hasStock && <CategorySummaryCard from={days.from} to={days.to} />}
          </View>
          <View style={isWide && styles.column}>
            <Lists {...open} />
          </View>
        </ScrollView>
      </OnGround>
    </View>
  )
}

type ListsProps = Omit<AllReportsProps, 'month' | 'onMonth' | 'bottomPad'>

function Lists({ onStandard, onTrade, onOpenReport, openerOf }: ListsProps) {
  const { standard, insights, trade } = useReportLists()
  // Gives a list of one row or none, so that flatMap drops the reports that can't be reached.
  const tradeRow = (key: TradeReportKey): ReportRow[] => {
    const { title, desk, opens } = TRADE_REPORTS[key]
    const onDesk = opens && openerOf(opens)
    // Three cases. A report with `opens` lives on another screen and is left out if that has no
    // opener. One with just a `desk` opens here, but needs the desk to be reachable. One with
    // neither is listed without a check.
    if (opens ? !onDesk : desk && !openerOf(desk)) return []
    return [{ key, label: tr(title), onPress: onDesk ?? (() => onTrade(key)) }]
  }
  return (
    <>
      {standard ? (
        <ReportList
          rows={standard.map(({ key, label }) => ({
            key,
            label: tr(label),
            onPress: () => onStandard(key),
          }))}
        />
      ) : (
        <LoadingRows rows={1} />
      )}
      <GuideAnchor id="reports.list">
        <ReportList
          rows={insights.map(({ key, label }) => ({
            key,
            label: tr(label),
            onPress: () => onOpenReport(key),
          }))}
        />
      </GuideAnchor>
      {trade ? (
        <ReportList title={tr('Your trade')} rows={trade.flatMap(tradeRow)} />
      ) : (
        <LoadingRows rows={1} />
      )}
    </>
  )
}

interface FiguresProps {
  /**
   * Both ends are required, since they are turned into moments for the server.
   */
  days: Required<DayRange>
  today: string
  onOpenExpenses: (() => void) | undefined
}

/**
 * Loads the month and decides what stands in for it. A refusal for lack of rights replaces
 * everything, even the note about being offline. Otherwise figures already read stay on show
 * without a connection, with the note above them, while the error and the loading rows appear just
 * when online.
 */
function Figures({ days, today, onOpenExpenses }: FiguresProps) {
  const { online } = useConnection()
  // Named, so that the server compares them with the whole month before.
  const { from, to } = momentsOf(days)
  // The two requests run together, and if either fails neither result is shown. `to` is not among
  // the dependencies because it follows from the same month and day as `from` and `today`. With
  // `today` listed, the figures are read again when the day changes.
  const { data, error, reload } = useLoad(
    () => Promise.all([getDashboardReport(from, to), getReceivablesAging()]),
    [from, today],
  )
  // Comes before the general error, as trying again would not give the member the right.
  if (isForbidden(error)) {
    return (
      <Note>
        {tr(
          "Your account can bill but not see the shop's figures. Ask the owner for reports access.",
        )}
      </Note>
    )
  }
  return (
    <>
      {!online && (
        <Note>
          {tr(
            "Reports come from your books on the server, so they need a connection. Your home screen still shows this month's billing from this phone.",
          )}
        </Note>
      )}
      {data ? (
        <MonthFigures report={data[0]} aging={data[1]} onOpenExpenses={onOpenExpenses} />
      ) : online && error ? (
        <ErrorState onRetry={() => void reload()} />
      ) : (
        online && <LoadingRows rows={5} />
      )}
    </>
  )
}

/**
 * On a wide screen `columns` comes after `body` in the style list, so its maxWidth of 1180
 * replaces 640 and the two halves stand side by side.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: {
    flexDirection: 'row',
    width: '100%',
    maxWidth: 1180,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingBottom: 10,
  },
  body: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: 16 },
  columns: { maxWidth: 1180, flexDirection: 'row', gap: 20 },
  column: { flex: 1 },
  months: {
    width: '100%',
    maxWidth: 1180,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingBottom: 10,
  },
})

/*
 * Builds the shop's home page from three blocks of cards, sales, work and charts, and places them
 * in one column or two by the width of the window. The hooks at the top gather the data, and the
 * blocks below hand it on to the cards. Two tests decide what is offered: canDo looks at what the
 * member may do, canOpen at whether a screen can be reached, and a handler that fails its test is
 * passed on as undefined. The picked period lives in figures: PeriodChips changes it, and the
 * note, strip, charts and insights follow. Cards stand in an OwnPlace, so that one that breaks
 * shows a retry card there while its neighbours stay.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { ArchiveCard } from '#/settings/data/account/parts/ArchiveCard'
import { BackupWaits } from '#/settings/data/backup/parts/BackupWaits'
import { canDo } from '#/settings/team/rules/canDo'
import type { DashboardKey } from '#/shell/menuRoutes'
import { useArriving } from '#/store/useArriving'
import { GstRateCard } from '#/tax/compliance/rates/GstRateCard'
import { useConnection } from '#/store/useConnection'
import { useUnsentBills } from '#/store/useUnsentBills'
import { keepsStock } from '#/trade/rules/keepsStock'
import { rowOn } from '#/trade/rules/templateFor'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { useTrade } from '#/trade/useTrade'
import { useIsWide } from '#/ui/panes/useIsWide'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { useToday } from '#/ui/useToday'
import { NeedsAttention } from '../attention/NeedsAttention'
import { FigureCharts } from './FigureCharts'
import { FigureStrip } from './FigureStrip'
import { HomeHead } from './HomeHead'
import { OpeningCash } from './OpeningCash'
import { OwnPlace } from './OwnPlace'
import { PeriodChips } from './PeriodChips'
import { PeriodInsights } from './PeriodInsights'
import { PeriodNote } from './PeriodNote'
import { QuickActions } from './QuickActions'
import { RecentBills } from './RecentBills'
import { TradeStrip } from './strips/TradeStrip'
import { TodayCard } from './TodayCard'
import { useBusinessFigures } from './useBusinessFigures'
import { useTodaySales, useTrendDays } from './useLocalSales'
import { useOwnScope } from './useOwnScope'
import { WeekCard } from './WeekCard'

/**
 * The page does no navigation of its own: it calls these back with a key or a bill's id, and the
 * caller decides where that leads.
 */
interface DashboardScreenProps {
  /** Room that the shell needs under the page. */
  bottomPad?: number
  onNewInvoice: () => void
  onOpenInvoices: () => void
  /** Told the bill's id on this phone. */
  onOpenInvoice: (billId: string) => void
  /**
   * Even when it is given, it reaches QuickActions only for a member with 'purchases.write'.
   */
  onScanDocument?: (() => void) | undefined
  /** What leads to a screen that is still to come is left out. */
  canOpen: (key: DashboardKey) => boolean
  onSelect: (key: DashboardKey) => void
}

/** How the shop is doing: the first thing that its owner sees each morning. */
export function DashboardScreen({
  bottomPad = 0,
  onNewInvoice,
  onOpenInvoices,
  onOpenInvoice,
  onScanDocument,
  canOpen,
  onSelect,
}: DashboardScreenProps) {
  const t = useTheme()
  // GlassTop reports its height through onTopHeight, and the scrolled content is padded by that
  // height plus 14. A head of 90 makes a padding of 104.
  const [topHeight, onTopHeight] = useTopInset('home')
  const isWide = useIsWide()
  const { online } = useConnection()
  const isArriving = useArriving()
  // The same moment is kept in two forms: the local sales, the trend and the opening cash take the
  // day as text, while the figures, the insights and the head take the number.
  const now = useToday()
  const today = indiaDay(now)
  // Missing until the day's sales are read, hence the ?. and ?? 0 below. TodayCard also counts as
  // loading when the count is 0 while data is still arriving: 0 bills then may just mean that they
  // are not here yet, whereas 3 bills are shown at once.
  const sold = useTodaySales(today)
  const days = useTrendDays(today)
  const unsent = useUnsentBills()
  const own = useOwnScope(sold?.count)
  // Called once and handed down, so that the chips and the cards share one preset and one report.
  // When denied is set, the chips, the strip, the week card and the charts are all left out.
  const figures = useBusinessFigures(online, now)
  const trade = useTrade()
  // Decides whether the strip gets a way to reorder; without one, FigureStrip drops its low-stock
  // card and lays out the rest differently.
  const sellsOwnGoods = keepsStock(trade)

  const mine = useMyBoxes()
  // QuickActions and RecentBills both get this one answer, so a new bill is offered in both places
  // or in neither.
  const newInvoice = canDo(mine, 'billing.write') ? onNewInvoice : undefined
  // Waiters and cooks see no bills: the tables are their day.
  const seesBills = canDo(mine, 'billing.read')
  // The hook has to stay on the left of &&. Were !seesBills tested first, useTemplate would be
  // skipped for whoever sees bills, and React needs the same hooks in the same order on each
  // render.
  const isOnFloor = rowOn(useTemplate(), 'tables') && !seesBills

  // Undefined is the sign for a child to offer nothing: HomeHead drops its bell, and a FigCard
  // becomes a plain view that cannot be pressed. Pass the result on as it is, since wrapping it in
  // another function would hide that sign.
  const to = (key: DashboardKey) => (canOpen(key) ? () => onSelect(key) : undefined)

  // Leads the page in both layouts. The tests of rights stand here and not in the cards, so a card
  // that is left out does not mount and runs none of its hooks.
  const sales = (
    <>
      <OwnPlace>
        <BackupWaits />
      </OwnPlace>
      <OwnPlace>
        {/* Whoever may see no bills would read that nothing was sold. */}
        {seesBills && (
          <TodayCard
            todayPaise={sold?.salesPaise ?? 0}
            count={sold?.count ?? 0}
            loading={!sold || (isArriving && sold.count === 0)}
            own={own}
            days={days}
          />
        )}
      </OwnPlace>
      <QuickActions
        onNewInvoice={newInvoice}
        onTables={isOnFloor ? to('tables') : undefined}
        onScanDocument={canDo(mine, 'purchases.write') ? onScanDocument : undefined}
        onGotPaid={canDo(mine, 'payments.write') ? to('recordPayment') : undefined}
      />
      {!figures.denied && (
        <>
          <OwnPlace>
            <PeriodChips preset={figures.preset} onPreset={figures.setPreset} />
            <PeriodNote figures={figures} online={online} />
            <FigureStrip
              figures={figures}
              onDues={to('collection')}
              onReorder={sellsOwnGoods ? to('stockPro:reorder') : undefined}
            />
          </OwnPlace>
        </>
      )}
      <OwnPlace>
        <TradeStrip online={online} canOpen={canOpen} onSelect={onSelect} />
      </OwnPlace>
    </>
  )
  // Held in a constant so that the test for the card and its onOpen use the same handler, which
  // also lets TypeScript narrow it to a function.
  const toOldBusiness = to('oldBusiness')
  const toRateChanges = to('gstRateChanges')
  // What waits for somebody to act. It fills the side column on a wide window and stands between
  // sales and charts on a narrow one. The unsent bills are passed on once they are known, with the
  // refused ones reduced to their number.
  const work = (
    <>
      <OwnPlace>{toRateChanges && <GstRateCard onOpen={toRateChanges} />}</OwnPlace>
      <OwnPlace>{toOldBusiness && <ArchiveCard onOpen={toOldBusiness} />}</OwnPlace>
      <OwnPlace>
        <NeedsAttention
          online={online}
          turnover={figures.report?.gstPayable.turnoverWarnings}
          unsent={unsent && { review: unsent.refused.length, waiting: unsent.waiting }}
          canOpen={canOpen}
          onSelect={onSelect}
        />
      </OwnPlace>
      <OwnPlace>
        {seesBills && !figures.denied && <WeekCard days={days} synced={!isArriving} own={own} />}
      </OwnPlace>
      <OwnPlace>
        {seesBills && (
          <RecentBills
            own={own}
            isArriving={isArriving}
            onNew={newInvoice}
            onOpen={onOpenInvoice}
            onAll={onOpenInvoices}
          />
        )}
      </OwnPlace>
    </>
  )
  // The key makes React mount PeriodInsights anew when the preset changes, so going from 'month'
  // to 'last7' carries no state of the earlier cards along. When the figures are denied this is
  // false, which React draws as nothing.
  const charts = !figures.denied && (
    <>
      <OwnPlace>
        <FigureCharts figures={figures} />
      </OwnPlace>
      <OwnPlace>
        <PeriodInsights key={figures.preset} preset={figures.preset} now={now} online={online} />
      </OwnPlace>
    </>
  )

  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop isWide={isWide} onHeight={onTopHeight}>
        <HomeHead now={now} online={online} onAlerts={to('notifications')} />
      </GlassTop>
      <OwnPlace>
        <OpeningCash today={today} online={online} />
      </OwnPlace>
      <OnGround value>
        <ScrollView
          contentContainerStyle={[
            styles.body,
            isWide ? styles.columns : styles.column,
            { paddingTop: topHeight + 14, paddingBottom: bottomPad + 26 },
          ]}
        >
          {isWide ? (
            <>
              <View style={styles.main}>
                {sales}
                {charts}
              </View>
              <View style={styles.side}>{work}</View>
            </>
          ) : (
            <>
              {sales}
              {work}
              {charts}
            </>
          )}
        </ScrollView>
      </OnGround>
    </View>
  )
}

/**
 * On the widest page, 1180 less the padding of 16 on both sides and the gap of 20 leaves 1128.
 * Split 3 to 2, main gets about 677 and side about 451.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { width: '100%', alignSelf: 'center', paddingHorizontal: 16 },
  column: { maxWidth: 640 },
  columns: { maxWidth: 1180, flexDirection: 'row', gap: 20 },
  main: { flex: 3 },
  side: { flex: 2 },
})

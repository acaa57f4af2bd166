import { ScrollView, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { getLang, tr, trf } from '#/i18n/tr'
import { deltaPct, type PeriodPair } from '#/money/dues/rules/aging'
import { dateText } from '#/ui/dates'
import { useIsWide } from '#/ui/panes/useIsWide'
import { alpha, useTheme } from '#/ui/theme/theme'
import { changeText } from './changeText'
import { FigCard } from './FigCard'
import { MiniBars } from './MiniBars'
import { MiniLine } from './MiniLine'
import { RunningLow } from './RunningLow'
import type { BusinessFigures } from './useBusinessFigures'

interface FigureStripProps {
  figures: BusinessFigures
  onDues: (() => void) | undefined
  /** Left out for a shop that keeps no stock. */
  onReorder: (() => void) | undefined
}

/** A shop that was closed on those days has a past all the same. */
function changeOf(pair: PeriodPair, hasPast: boolean): string {
  const change = deltaPct(pair)
  if (change !== null) return changeText(change, tr('vs last period'))
  return hasPast ? tr('nothing to compare with') : tr('no earlier period')
}

/** The figures of the period, side by side. */
export function FigureStrip({ figures: { report }, onDues, onReorder }: FigureStripProps) {
  const t = useTheme()
  const months = report?.monthlySeries ?? []
  const hasPast = months.slice(0, -1).some(({ salesPaise }) => salesPaise !== 0)
  const owed = report?.outstandingAsAt
  const owes = owed !== undefined && owed.currentPaise > 0
  const gst = report?.gstPayable
  // Who has given GST up still owes that of the last month.
  const hasGst = useHasGst() || (gst?.currentPaise ?? 0) > 0
  const isWide = useIsWide()
  // Three and two, three, or two and two: a card alone in its row would be as wide as all of them.
  const isEven = hasGst !== (onReorder !== undefined)
  const room = isWide ? (isEven ? '45%' : '30%') : undefined
  const cards = (
    <>
      <FigCard
        room={room}
        label={tr('Total Sales')}
        value={report && formatPaise(report.sales.currentPaise)}
        line={report && changeOf(report.sales, hasPast)}
      >
        {report && (
          <MiniLine points={months.map(({ salesPaise }) => salesPaise)} color={t.chart1} />
        )}
      </FigCard>
      <FigCard
        room={room}
        label={tr('Collected')}
        value={report && formatPaise(report.collected.currentPaise)}
        line={report && changeOf(report.collected, hasPast)}
      >
        {report && (
          <MiniLine
            points={months.map(({ collectedPaise }) => collectedPaise ?? 0)}
            color={t.chart2}
          />
        )}
      </FigCard>
      <FigCard
        room={room}
        label={tr('To collect')}
        value={owed && formatPaise(owed.currentPaise)}
        line={owed && !owes ? tr('Nobody owes you anything') : undefined}
        tone={owes ? t.danger : undefined}
        onPress={onDues}
      >
        {owed && (owes || owed.priorPaise > 0) && (
          <MiniBars
            bars={[
              {
                label: tr('Last period'),
                value: owed.priorPaise,
                color: alpha(t.danger, 0.35),
              },
              { label: tr('Now'), value: owed.currentPaise, color: t.danger },
            ]}
          />
        )}
      </FigCard>
      {hasGst && (
        <FigCard
          room={room}
          label={tr('GST Payable')}
          value={gst && formatPaise(gst.returnPaise ?? gst.currentPaise)}
          line={
            gst &&
            trf('{0} · Due {1}', gst.returnLabel, dateText(gst.dueDate, getLang(), { year: false }))
          }
        />
      )}
      {onReorder && <RunningLow onPress={onReorder} room={room} />}
    </>
  )
  if (isWide) return <View style={[styles.row, styles.wide]}>{cards}</View>
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.row, styles.inside]}
    >
      {cards}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  wide: { flexWrap: 'wrap', marginBottom: 20 },
  // The cards leave the screen at its edge, where the page itself keeps a margin.
  strip: { marginHorizontal: -16, marginBottom: 10, flexGrow: 0 },
  inside: { paddingHorizontal: 16, paddingTop: 2, paddingBottom: 12 },
})

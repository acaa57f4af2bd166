/*
 * Shows what the entries of one side add up to, split by how the money moved. The sums arrive
 * ready in the summary, in paise, and are only formatted here; the side picks the heading and the
 * GST sentence. Lines that would say nothing are left out.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { EntrySummary } from '../rules/entryRow'
import { type Side, SIDE_TEXTS } from '../rules/sideTexts'

interface SummaryCardProps {
  side: Side
  summary: EntrySummary
}

/** What all entries of a side come to. */
export function SummaryCard({ side, summary }: SummaryCardProps) {
  const t = useTheme()
  // Cash and bank stay in sight even at zero, while the other sources appear as soon as their sum
  // is not zero. The GST sentence and the warning need a value above zero.
  const { totalPaise, cashPaise, bankLikePaise, otherPaise, gstPaise, needsFinishing } = summary
  const texts = SIDE_TEXTS[side]
  return (
    <Card gap={6}>
      <Words>{tr(texts.all)}</Words>
      <Money style={[styles.total, { color: t.textPrimary }]} paise={totalPaise} />
      <View style={styles.row}>
        <Figure label={tr('Cash')} paise={cashPaise} />
        <Figure label={tr('Bank / UPI')} paise={bankLikePaise} />
        {otherPaise !== 0 && <Figure label={tr('Other')} paise={otherPaise} />}
      </View>
      {gstPaise > 0 && <Words>{trf(texts.gst, formatPaise(gstPaise))}</Words>}
      {needsFinishing > 0 && (
        <Words tone="warning">
          {needsFinishing === 1
            ? tr('1 still needs finishing.')
            : trf('{0} still need finishing.', needsFinishing)}
        </Words>
      )}
    </Card>
  )
}

/**
 * One labelled sum in the row. Each takes an equal share of the width, so two figures get half
 * each and three a third.
 */
function Figure({ label, paise }: { label: string; paise: number }) {
  const t = useTheme()
  return (
    <View style={styles.figure}>
      <Words tone="quiet">{label.toUpperCase()}</Words>
      <Money style={[styles.amount, { color: t.textPrimary }]} paise={paise} />
    </View>
  )
}

const styles = StyleSheet.create({
  total: { fontFamily: fonts.heading, fontSize: 26 },
  row: { flexDirection: 'row', gap: 12 },
  figure: { flex: 1, minWidth: 0, gap: 2 },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body },
})

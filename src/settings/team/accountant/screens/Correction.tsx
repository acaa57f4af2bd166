/*
 * Lays out the details of one suggestion from top to bottom: the bill and item, the rates side by
 * side, the effect, the GST engine's view, and the reason with the people behind it. The card
 * brings its values ready to print, so nothing is calculated here. Row and Column are the two
 * layouts used, one for a label with its value and one for a heading above its value.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'
import type { SuggestionCard } from '#/settings/team/rules/suggestions'
import { Say } from './Say'

/** All that a suggestion would change, and who stands behind it. */
export function Correction({ card }: { card: SuggestionCard }) {
  const t = useTheme()
  // The HSN and the two names are optional, and their rows are left out when missing. A missing
  // reason is stated in words, so that the heading above it never stands alone.
  const { engineAgrees, reason, hsn, proposedBy, countersignedBy } = card
  // Background and ink are chosen together, so the text always has the colour meant for its box.
  const engine = engineAgrees
    ? { backgroundColor: t.successBg, ink: t.success }
    : { backgroundColor: t.dangerBg, ink: t.danger }
  return (
    <>
      <Row label={tr('Bill')} value={card.bill} />
      <Row label={tr('Item')} value={card.item} />
      {hsn && <Row label={tr('HSN')} value={hsn} />}
      <Row label={tr('Taxable value')} value={card.taxable} />
      <Row label={tr('Tax charged now')} value={card.currentTax} />
      <View style={styles.columns}>
        <Column heading={tr('BILLED AT')} value={card.from} />
        <Column heading={tr('CA SUGGESTS')} value={card.to} />
        <Column heading={tr('TAX DIFFERENCE')} value={card.difference} />
      </View>
      <Say>{card.effect}</Say>
      <View style={[styles.engine, { backgroundColor: engine.backgroundColor }]}>
        <Say style={[styles.flat, { color: engine.ink }]}>{card.engineLine}</Say>
      </View>
      <Say as="dim" style={styles.heading}>
        {tr('THE REASON GIVEN')}
      </Say>
      <Say>{reason ?? tr('No reason was given.')}</Say>
      {proposedBy && <Row label={tr('Suggested by')} value={proposedBy} />}
      {countersignedBy && <Row label={tr('Checked and signed by')} value={countersignedBy} />}
    </>
  )
}

function Row({ label, value }: { label: string; value: string }) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <Say>{label}</Say>
      <Say style={[styles.value, { color: t.textPrimary }]}>{value}</Say>
    </View>
  )
}

/**
 * Three of these share a row at equal width, because each has flex 1.
 */
function Column({ heading, value }: { heading: string; value: string }) {
  return (
    <View style={styles.column}>
      <Say as="dim">{heading}</Say>
      <Say as="strong">{value}</Say>
    </View>
  )
}

/**
 * In the engine box the padding already gives the distance, so flat takes away the text's top
 * margin.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginTop: 6 },
  value: { flex: 1, textAlign: 'right' },
  columns: { flexDirection: 'row', gap: 10, marginTop: 14, marginBottom: 6 },
  column: { flex: 1 },
  engine: { borderRadius: 10, padding: 10, marginTop: 10 },
  flat: { marginTop: 0 },
  heading: { marginTop: 14 },
})

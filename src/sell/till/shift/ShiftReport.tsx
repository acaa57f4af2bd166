/*
 * Draws the money of one shift as rows of label and amount: sales, counts of bills, tenders that
 * were used, refunds, and cash that moved. Amounts stay in whole paise until `Row` formats them.
 * `Row` also leaves out a row whose amount is undefined, so a report with parts missing, even an
 * empty object, gives a shorter list and not an error.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { PosShiftReport } from '../client'

interface ShiftReportInputs {
  r: PosShiftReport
}

/**
 * A mode without a case here is shown as it came, so a new kind of tender still gets its row.
 */
function modeWord(mode: string): string {
  switch (mode) {
    case 'CASH':
      return tr('Cash')
    case 'UPI':
      return tr('UPI')
    case 'CARD':
      return tr('Card')
    case 'BANK':
    case 'BANK_TRANSFER':
      return tr('Bank transfer')
    default:
      return mode
  }
}

/** What was sold and taken in a shift. */
export function ShiftReport({ r }: ShiftReportInputs) {
  const t = useTheme()
  const { sales, tenders = [], refundedPaise, cash } = r
  // The sign picks the label and the amount loses it: -5000 reads as ₹50.00 under “Other cash
  // taken in”, and 0 gives no row.
  const paidOutPaise = cash?.paidOutPaise ?? 0
  // A tender with no payments but an amount left over stays in view; only 0 and 0 together drop
  // out.
  const taken = tenders.filter(({ count, amountPaise }) => count > 0 || amountPaise !== 0)
  // Undefined without `sales`, which hides the line. Counts of 3 and 1 give “3 bills · 1
  // cancelled”; with no cancelled bills the second part is left out.
  const bills = sales && [
    trf('{0} bills', sales.issuedCount ?? 0),
    ...(sales.cancelledCount ? [trf('{0} cancelled', sales.cancelledCount)] : []),
  ]
  return (
    <View style={[styles.report, { borderColor: t.divider }]}>
      <Row label={tr('Sales')} paise={sales?.issuedTotalPaise} />
      {bills && <Text style={[styles.small, { color: t.textTertiary }]}>{bills.join(' · ')}</Text>}
      {taken.map(({ mode, count, amountPaise }) => (
        <Row key={mode} label={`${modeWord(mode)} · ${count}`} paise={amountPaise} />
      ))}
      <Row label={tr('Refunded')} paise={refundedPaise || undefined} />
      <Row label={tr('Opening cash')} paise={cash?.openingFloatPaise} />
      <Row label={tr('Cash taken')} paise={cash?.cashTakenPaise} />
      {paidOutPaise !== 0 && (
        <Row
          label={paidOutPaise > 0 ? tr('Other cash paid out') : tr('Other cash taken in')}
          paise={Math.abs(paidOutPaise)}
        />
      )}
    </View>
  )
}

/**
 * A 0 is still drawn, so the caller turns a refund of 0 into undefined to hide it.
 */
function Row({ label, paise }: { label: string; paise: number | undefined }) {
  const t = useTheme()
  if (paise === undefined) return null
  return (
    <View style={styles.row}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Text style={[styles.amount, { color: t.textPrimary }]}>{formatPaise(paise)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  report: { borderTopWidth: 1, marginTop: 12, paddingTop: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 5 },
  label: { flexShrink: 1, fontFamily: fonts.medium, fontSize: textSize.body },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body, fontVariant: ['tabular-nums'] },
  small: { fontFamily: fonts.medium, fontSize: textSize.label, marginBottom: 4 },
})

/*
 * Draws one loan as a tappable card, with lender, kind and rate on the left and what is still owed
 * on the right. The status decides the figures: an ACTIVE loan shows its due date and its
 * outstanding balance, while any other status reads as repaid with zero left. The due date comes
 * from the calendar through nextInstalment, and missedOn adds a line of its own whatever the
 * status.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { type Loan } from '../client'
import { LOAN_TYPE_LABEL } from '../rules/loanTypes'
import { dueInWords, nextInstalment, ratePercent } from '../rules/instalments'

/**
 * Brings its own leading separator, so callers append it straight after the loan type: "0042"
 * gives " · ••0042", and a loan without digits adds nothing.
 */
export const digitsOf = ({ accountNumberLast4 }: Loan): string =>
  accountNumberLast4 ? ` · ••${accountNumberLast4}` : ''

export function LoanRow({ loan, onOpen }: { loan: Loan; onOpen: () => void }) {
  const t = useTheme()
  const { lenderName, loanType, annualRateBps, status, emiPaise, balance, missedOn } = loan
  // Null has two meanings here: the loan is not ACTIVE, or its last due date has passed.
  const next = status === 'ACTIVE' ? nextInstalment(loan) : null
  const small = [styles.small, { color: t.textTertiary }]
  // The status is tested before next, because a null next alone can't tell a settled loan from an
  // ACTIVE one that has outrun its plan.
  const state =
    status !== 'ACTIVE'
      ? tr('Fully repaid — nothing left on this one')
      : next
        ? `${formatPaise(emiPaise)} ${dueInWords(next.dueDate)}`
        : tr('The last instalment date has gone by')
  return (
    <Card flush style={styles.card}>
      <Pressable
        role="button"
        onPress={onOpen}
        android_ripple={ripple(t.textPrimary)}
        style={styles.row}
      >
        <View style={styles.left}>
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
            {lenderName}
          </Text>
          <Text style={small} numberOfLines={1}>
            {`${LOAN_TYPE_LABEL[loanType]}${digitsOf(loan)} · ${trf('{0} a year', ratePercent(annualRateBps))}`}
          </Text>
          {missedOn && (
            <Money style={[styles.small, { color: t.danger }]}>
              {trf('{0} of {1} is not entered yet', formatPaise(emiPaise), shortDate(missedOn))}
            </Money>
          )}
          <Money style={[styles.small, { color: status === 'ACTIVE' ? t.warning : t.success }]}>
            {state}
          </Money>
        </View>
        <View style={styles.right}>
          <Money
            style={[styles.name, { color: t.textPrimary }]}
            paise={status === 'ACTIVE' ? balance.outstandingPaise : 0}
          />
          <Text style={small}>{tr('left')}</Text>
        </View>
      </Pressable>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  left: { flex: 1 },
  right: { alignItems: 'flex-end' },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})

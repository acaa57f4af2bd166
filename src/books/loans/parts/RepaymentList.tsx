import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/compact/Card'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { problemText } from '#/ui/page/failures'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { LoanRepayment } from '../client'

export function RepaymentList({ load }: { load: LoadState<readonly LoanRepayment[]> }) {
  const { online } = useConnection()
  const { data, error, loading, reload } = load
  if (!data) {
    if (!online) return null
    if (error)
      return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
    return loading ? <LoadingRows rows={3} /> : null
  }
  if (data.length === 0) {
    return (
      <EmptyState
        of="money"
        title={tr('No repayments yet')}
        body={tr(
          'Record an instalment when it leaves your account and it will show here, with how much of it went to interest.',
        )}
      />
    )
  }
  return (
    <Card flush>
      {data.map((repayment, at) => (
        <RepaymentRow key={repayment.id} first={at === 0} repayment={repayment} />
      ))}
    </Card>
  )
}

function RepaymentRow({ first, repayment }: { first: boolean; repayment: LoanRepayment }) {
  const t = useTheme()
  const { kind, paymentDate, reference, principalPaise, interestPaise, totalPaise } = repayment
  const small = [styles.small, { color: t.textTertiary }]
  return (
    <View style={[styles.row, !first && { borderTopWidth: 1, borderTopColor: t.divider }]}>
      <View style={styles.left}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {kind === 'PREPAYMENT' ? tr('Lump sum off the principal') : tr('Instalment')}
        </Text>
        <Text style={small}>{[shortDate(paymentDate), reference].filter(Boolean).join(' · ')}</Text>
        <Money style={small}>
          {interestPaise > 0
            ? trf(
                '{0} off what you owe · {1} interest',
                formatPaise(principalPaise),
                formatPaise(interestPaise),
              )
            : trf('{0} off what you owe', formatPaise(principalPaise))}
        </Money>
      </View>
      <Money style={[styles.title, { color: t.textPrimary }]} paise={totalPaise} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})

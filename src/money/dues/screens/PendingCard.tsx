import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { CustomerSummary, DashboardReport } from '../client'

export interface DuesFigures {
  report: DashboardReport
  summary: CustomerSummary
}

/** All that is owed on bills, and how much of it is late. */
export function PendingCard({ figures }: { figures: DuesFigures | undefined }) {
  const t = useTheme()
  const { report, summary } = figures ?? {}
  const count = summary?.receivableCustomerCount
  const isLate = summary && summary.overduePaise > 0
  return (
    <Card>
      <Text style={[styles.label, { color: t.textTertiary }]}>
        {count === undefined
          ? tr('PENDING')
          : trf('PENDING FROM {0} CUSTOMER{1}', count, pluralS(count).toUpperCase())}
      </Text>
      <Text style={[styles.amount, { color: t.textPrimary }]}>
        {report ? formatPaise(report.receivablePaise) : '—'}
      </Text>
      <Body style={isLate && { color: t.danger }}>
        {!summary
          ? tr('Reading…')
          : isLate
            ? trf('{0} is past its due date', formatPaise(summary.overduePaise))
            : tr('Nothing is overdue yet')}
      </Body>
      <Body dim>{tr('All time, to today')}</Body>
    </Card>
  )
}

const styles = StyleSheet.create({
  label: { fontFamily: fonts.semibold, fontSize: 11 },
  amount: {
    fontFamily: fonts.heading,
    fontSize: 26,
    marginVertical: 4,
    fontVariant: ['tabular-nums'],
  },
})

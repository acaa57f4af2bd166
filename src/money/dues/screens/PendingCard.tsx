/*
 * Sums up the shop's dues in one card: the whole amount, the number of customers and the late
 * part. Both amounts come ready in `dues`; only the number of customers is worked out here, as the
 * length of `items`.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { ShopDues } from '../client'

/** All that is owed, and how much of it is late. */
export function PendingCard({ dues }: { dues: ShopDues }) {
  const t = useTheme()
  const { items, owedPaise, overduePaise } = dues
  const isLate = overduePaise > 0
  // The plural ending is put in capitals to match the rest of the label. When nothing is late, the
  // style is `false`, which React Native skips, so the line keeps its usual colour.
  return (
    <Card>
      <Text style={[styles.label, { color: t.textTertiary }]}>
        {trf('PENDING FROM {0} CUSTOMER{1}', items.length, pluralS(items.length).toUpperCase())}
      </Text>
      <Text style={[styles.amount, { color: t.textPrimary }]}>{formatPaise(owedPaise)}</Text>
      <Body style={isLate && { color: t.danger }}>
        {isLate
          ? trf('{0} is past its due date', formatPaise(overduePaise))
          : tr('Nothing is overdue yet')}
      </Body>
      <Body dim>{tr('All time, to today')}</Body>
    </Card>
  )
}

/**
 * `tabular-nums` gives all digits the same width, so the amount does not shift sideways as its
 * digits change.
 */
const styles = StyleSheet.create({
  label: { fontFamily: fonts.semibold, fontSize: 11 },
  amount: {
    fontFamily: fonts.heading,
    fontSize: 26,
    marginVertical: 4,
    fontVariant: ['tabular-nums'],
  },
})

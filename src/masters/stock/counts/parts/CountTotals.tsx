import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'

interface CountTotalsProps {
  sheet: StockCountSheet
  waitingCount: number
  isBlind: boolean
}

/** How far a count has come, and what it would correct. */
export function CountTotals({ sheet: { count, totals }, waitingCount, isBlind }: CountTotalsProps) {
  const t = useTheme()
  const { counted = 0, lines = 0, differing = null } = totals ?? {}
  const { shortageValuePaise: short = null, excessValuePaise: extra = null } = totals ?? {}
  const showsDifferences = !isBlind && differing !== null && short !== null && extra !== null
  return (
    <Card style={styles.card}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{count.name}</Text>
      <Words>
        {showsDifferences
          ? trf('{0} of {1} counted · {2} differ', counted, lines, differing)
          : trf('{0} of {1} counted', counted, lines)}
      </Words>
      {showsDifferences && (
        <Words>
          {trf('Short {0} · Extra {1} (at purchase price)', formatPaise(short), formatPaise(extra))}
        </Words>
      )}
      {waitingCount > 0 && (
        <Words tone="warning">
          {waitingCount === 1
            ? trf('{0} count waiting to send', waitingCount)
            : trf('{0} counts waiting to send', waitingCount)}
        </Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  name: { fontFamily: fonts.bold, fontSize: 15 },
})

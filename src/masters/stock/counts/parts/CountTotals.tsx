/*
 * Sums up a count in a card: its name, how many lines are counted, what differs and in which
 * value, and what has still to be sent. The progress comes from the caller's number set against
 * the sheet's total of lines, while the differences come from the sheet's totals alone.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { countName } from '#/masters/stock/rules/countName'
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'

interface CountTotalsProps {
  sheet: StockCountSheet
  /** What is typed on this phone, too. */
  counted: number
  waitingCount: number
  /** It waits for a connection, or for an answer that does not come. */
  isKept: boolean
  isBlind: boolean
}

/**
 * One and many are whole sentences of their own, as a translation may change more than the noun.
 */
function waitingWords(count: number, isKept: boolean): string {
  if (isKept) {
    return count === 1
      ? trf('{0} count is kept on this phone and goes out by itself', count)
      : trf('{0} counts are kept on this phone and go out by themselves', count)
  }
  return count === 1
    ? trf('{0} count waiting to send', count)
    : trf('{0} counts waiting to send', count)
}

/** How far a count has come, and what it would correct. */
export function CountTotals(props: CountTotalsProps) {
  const { sheet, counted, waitingCount, isKept, isBlind } = props
  const { count, totals } = sheet
  const t = useTheme()
  const { lines = 0, differing = null } = totals ?? {}
  const { shortageValuePaise: short = null, excessValuePaise: extra = null } = totals ?? {}
  // A total of 0 is known and is shown; null means that there is no figure. One missing figure
  // hides both the number that differ and the values, and so does a blind count.
  const showsDifferences = !isBlind && differing !== null && short !== null && extra !== null
  return (
    <Card style={styles.card}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{countName(count.name)}</Text>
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
        <Words tone={isKept ? 'plain' : 'warning'}>{waitingWords(waitingCount, isKept)}</Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  name: { fontFamily: fonts.bold, fontSize: 15 },
})

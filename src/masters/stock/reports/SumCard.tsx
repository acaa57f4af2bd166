/*
 * Draws the total at the head of a stock report, with an optional heading above and a remark
 * below.
 */
import { StyleSheet } from 'react-native'
import { paiseOrDash } from '#/billing/units'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'

interface SumCardProps {
  title?: string
  paise: number | null
  words?: string
}

/** What a stock report comes to. */
export function SumCard({ title, paise, words }: SumCardProps) {
  // The sum is drawn even when paise is null, while an empty title or remark is left out. useTheme
  // sits inside the JSX but outside every condition, so it runs on each render as a hook must.
  return (
    <Card style={styles.card}>
      {title ? <Label>{title}</Label> : null}
      <Money style={[styles.sum, { color: useTheme().textPrimary }]}>{paiseOrDash(paise)}</Money>
      {words ? <Words>{words}</Words> : null}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  sum: { fontFamily: fonts.heading, fontSize: 24 },
})

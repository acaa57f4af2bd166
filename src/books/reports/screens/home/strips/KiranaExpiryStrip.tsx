/*
 * Shows a grocer how many items have expired or soon will, and opens the expiry desk on a tap. The
 * counts come through `useSnapshot`, and the card is drawn only when they add up to more than
 * nothing.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { getExpiryDesk } from '#/masters/stock/client'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import type { StripProps } from './TileStrip'

/**
 * Used both to ask for the counts and in the text "within 30 days", so the two cannot drift apart.
 */
const DAYS = 30
const DELAY_MS = 300

/** How many of a grocer's items have to be sold soon, or given back. Without any there is no card. */
export function KiranaExpiryStrip({ online, onSelect }: StripProps) {
  const t = useTheme()
  const { data } = useSnapshot('card|kirana|expiry', () => getExpiryDesk(DAYS), {
    online,
    example: { counts: { expired: 0, soon: 0 }, items: null },
    delayMs: DELAY_MS,
  })
  // Without data both are 0, so nothing is drawn while loading or when there is no answer.
  const { expired = 0, soon = 0 } = data?.counts ?? {}
  // With 2 expired and 3 soon the figure is "5 items" and the line says "2 already expired" in the
  // colour of danger. Only with none expired does the line name the span of days.
  const count = expired + soon
  if (count === 0) return null
  return (
    <Pressable
      role="button"
      onPress={() => onSelect('stockPro:expiry')}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
        pressed && styles.pressed,
      ]}
    >
      <Text style={[styles.label, { color: t.textTertiary }]}>{tr('Expiring soon')}</Text>
      <Text style={[styles.figure, { color: t.accent }]}>
        {trf(count === 1 ? '{0} item' : '{0} items', count)}
      </Text>
      <Text style={[styles.line, { color: expired > 0 ? t.danger : t.textTertiary }]}>
        {[
          expired > 0 ? trf('{0} already expired', expired) : trf('within {0} days', DAYS),
          tr('Expiry & Returns'),
        ].join(' · ')}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 14 },
  pressed: { opacity: 0.75 },
  label: { fontFamily: fonts.medium, fontSize: 12.5 },
  figure: { fontFamily: fonts.heading, fontSize: 19, lineHeight: 26, marginTop: 2 },
  line: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16, marginTop: 2 },
})

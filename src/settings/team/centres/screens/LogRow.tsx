/*
 * Draws one entry of the security log: a dot for its severity, what happened and to whom, and a
 * dim line with the details.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Row } from '#/ui/page/Row'
import { shortWhen } from '#/ui/page/shortWhen'
import { type Colour, useTheme } from '#/ui/theme/theme'
import type { SecurityLogEntry } from '../client'

/**
 * "info" has no colour here and falls back to textTertiary below.
 */
const DOT: Readonly<Record<string, Colour>> = { critical: 'danger', warn: 'warning' }

export function LogRow({ entry, first }: { entry: SecurityLogEntry; first: boolean }) {
  const t = useTheme()
  const { severity, summary, subject, occurredAt, actor, kind } = entry
  // For "info" the last item is false and is filtered out; a "warn" entry ends in " · warn".
  const about = [shortWhen(occurredAt), tr(actor), tr(kind), severity !== 'info' && tr(severity)]
  return (
    <Row first={first}>
      <View style={[styles.dot, { backgroundColor: t[DOT[severity] ?? 'textTertiary'] }]} />
      <View style={styles.words}>
        <Body strong>{[tr(summary), subject].filter(Boolean).join(': ')}</Body>
        <Body dim>{about.filter(Boolean).join(' · ')}</Body>
      </View>
    </Row>
  )
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4 },
  words: { flex: 1 },
})

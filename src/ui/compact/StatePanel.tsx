/*
 * Draws a centred panel from a title and up to three optional parts: a picture above it, a
 * sentence and an action below. It keeps no state, and picture and action arrive as ready nodes,
 * so what a press does stays with the caller.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, soft, useTheme } from '../theme/theme'

interface StatePanelProps {
  picture?: ReactNode
  title: string
  body?: string | undefined
  action?: ReactNode
}

/** The panel that stands where a screen has no content to show. */
export function StatePanel({ picture, title, body, action }: StatePanelProps) {
  const t = useTheme()
  // An empty body counts as a missing one. The margins of picture and action sit on their
  // wrappers, so a part that is left out leaves no gap behind.
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      {picture ? <View style={styles.picture}>{picture}</View> : null}
      <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
      {body ? <Text style={[styles.body, { color: t.textSecondary }]}>{body}</Text> : null}
      {action ? <View style={styles.action}>{action}</View> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 13,
    padding: 26,
    marginTop: 30,
    marginBottom: 14,
  },
  picture: { marginBottom: 10 },
  title: { fontFamily: fonts.heading, fontSize: 15, textAlign: 'center', marginBottom: 5 },
  body: { fontFamily: fonts.body, fontSize: 13, lineHeight: 19, textAlign: 'center' },
  action: { marginTop: 16 },
})

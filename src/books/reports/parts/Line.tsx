/*
 * Draws a list row with a title and note on the left, an amount and note on the right, and an
 * optional action after them. It keeps no state and formats nothing: texts come ready to show.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface LineProps {
  title: string
  /**
   * This and the right-hand texts are left out when undefined or empty, so a caller can pass an
   * empty string for nothing. A `rightNote` is drawn even without `right`.
   */
  note?: string | undefined
  right?: string | undefined
  rightNote?: string | undefined
  /** The text on the right tells of a loss. */
  danger?: boolean | undefined
  /** A small button at the far right. */
  action?: ReactNode
}

/** One row of a report's list. */
export function Line({ title, note, right, rightNote, danger = false, action }: LineProps) {
  const t = useTheme()
  const small = [styles.small, { color: t.textTertiary }]
  return (
    <View style={[styles.row, { borderBottomColor: t.divider }]}>
      <View style={styles.left}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
        {note ? <Text style={small}>{note}</Text> : null}
      </View>
      <View style={styles.right}>
        {right ? (
          <Text style={[styles.amount, { color: danger ? t.danger : t.textPrimary }]}>{right}</Text>
        ) : null}
        {rightNote ? <Text style={[small, styles.end]}>{rightNote}</Text> : null}
      </View>
      {action}
    </View>
  )
}

/**
 * The left side takes the free width and the right stops at half the row, so a long amount cannot
 * push the title out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  left: { flex: 1 },
  right: { alignItems: 'flex-end', maxWidth: '50%' },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  small: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15, marginTop: 2 },
  end: { textAlign: 'right' },
  amount: { fontFamily: fonts.semibold, fontSize: 13.5, fontVariant: ['tabular-nums'] },
})

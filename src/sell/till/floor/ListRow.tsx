/*
 * Draws one row of a list from plain texts and optional callbacks. The callbacks decide its shape:
 * `onPress` makes the words a button, and `onRemove` adds a cross beside them. The two are
 * siblings and not nested, so a press on the cross does not also press the row.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { fonts, ripple, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'

interface ListRowProps {
  title: string
  sub: string
  /**
   * Colours the second line alone; the title keeps the primary text colour. Without a tone the
   * second line is in the secondary colour.
   */
  tone?: keyof Pick<ThemeTokens, 'danger' | 'warning'> | undefined
  onPress?: (() => void) | undefined
  /** Spoken name of the button that takes the row out. */
  removeLabel?: string
  /**
   * Undefined is allowed explicitly so that callers can write a condition in place, as
   * `LabelSheet` does when offline. The cross then disappears. Give `removeLabel` along with it,
   * as the cross has no text of its own to be spoken.
   */
  onRemove?: (() => void) | undefined
}

/** Something on a list of the floor phone, perhaps with a cross that takes it off. */
export function ListRow({ title, sub, tone, onPress, removeLabel, onRemove }: ListRowProps) {
  const t = useTheme()
  // Built once and placed in either wrapper, so a row reads the same whether or not it can be
  // pressed. An empty `sub` adds no second line.
  const words = (
    <>
      <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
      {sub ? (
        <Text style={[styles.sub, { color: tone ? t[tone] : t.textSecondary }]}>{sub}</Text>
      ) : null}
    </>
  )
  return (
    <View style={[styles.row, { borderBottomColor: t.divider }]}>
      {onPress ? (
        <Pressable
          role="button"
          onPress={onPress}
          android_ripple={ripple(t.textPrimary)}
          style={styles.words}
        >
          {words}
        </Pressable>
      ) : (
        <View style={styles.words}>{words}</View>
      )}
      {onRemove && (
        <Pressable
          role="button"
          aria-label={removeLabel}
          onPress={onRemove}
          android_ripple={ripple(t.textPrimary)}
          style={styles.remove}
        >
          <Icon name="close" size={20} color={t.textSecondary} />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, minHeight: 56, paddingVertical: 8, justifyContent: 'center', gap: 2 },
  title: { fontFamily: fonts.semibold, fontSize: 15 },
  sub: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
  remove: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})

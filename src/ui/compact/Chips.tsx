/*
 * Draws one chip per item and marks the one whose key equals the value. It keeps no choice of its
 * own: a tap only reports the key, and the mark moves once the caller passes that key back as
 * value.
 */
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { fonts, ripple, slop, soft, textSize, useTheme } from '../theme/theme'
import { k } from './k'

/**
 * Key ties items, value and onChange together, so a caller with fixed keys cannot be handed a
 * foreign one. Keys must differ within a row, since React and the choice both go by them.
 */
interface ChipItem<Key extends string> {
  key: Key
  label: string
  /**
   * Follows the label after a dot, as "Due · 3"; for 0 or undefined the label stands alone.
   */
  count?: number | undefined
}

interface ChipsProps<Key extends string> {
  /** Spoken name of the choice. */
  label?: string | undefined
  items: readonly ChipItem<Key>[]
  /** Null while none is chosen. */
  value: Key | null
  /**
   * Called for a tap on the chosen chip too, with the same key.
   */
  onChange: (key: Key) => void
  style?: StyleProp<ViewStyle>
}

/** A wrapping row of chips, of which one is chosen. */
export function Chips<Key extends string>({
  label: name,
  items,
  value,
  onChange,
  style,
}: ChipsProps<Key>) {
  const t = useTheme()
  return (
    <View style={[k.chipRow, style]} role="radiogroup" aria-label={name}>
      {items.map(({ key, label, count }) => {
        const chosen = key === value
        const ink = chosen ? t.accentText : t.textSecondary
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={chosen}
            onPress={() => onChange(key)}
            hitSlop={slop.chip}
            android_ripple={ripple(ink)}
            style={[
              k.chip,
              styles.chip,
              chosen
                ? { backgroundColor: t.accent, borderColor: t.accent }
                : { backgroundColor: t.chipBg, borderColor: t.cardBorder },
              soft(t, 'raiseSm'),
            ]}
          >
            <Text style={[styles.label, { color: ink }]}>
              {count ? `${label} · ${count}` : label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  // A long one wraps its words, and stays inside its card.
  chip: { overflow: 'hidden', maxWidth: '100%' },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})

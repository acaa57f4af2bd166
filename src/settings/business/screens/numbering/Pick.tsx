/*
 * Draws a field showing the current choice, which opens a list of options below it when pressed.
 * The choice belongs to the parent, which passes value and hears of a new one through onChange;
 * the open state alone is kept here. The list closes by choosing an option or pressing the field
 * again.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'

/**
 * Key ties value, options and onChange to the same set of strings, so a caller with a narrow union
 * gets that union back in onChange and needs no cast.
 */
interface PickProps<Key extends string> {
  label: string
  value: Key
  /**
   * Keys must differ within one list: they serve as React keys and decide which option is marked.
   */
  options: readonly { key: Key; label: string }[]
  onChange: (key: Key) => void
  disabled?: boolean
}

/** A choice that opens under its field. */
export function Pick<Key extends string>({
  label,
  value,
  options,
  onChange,
  disabled = false,
}: PickProps<Key>) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  // A value that is in none of the options shows as empty text; it is neither corrected nor
  // reported to the parent.
  const chosen = options.find(({ key }) => key === value)?.label ?? ''
  return (
    <View style={styles.column}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Pressable
        role="button"
        aria-label={label}
        aria-valuetext={chosen}
        aria-expanded={isOpen}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={() => setOpen(!isOpen)}
        style={[
          styles.field,
          { backgroundColor: t.inputBg, borderColor: isOpen ? t.accent : t.inputBorder },
          soft(t, 'press'),
          disabled && styles.off,
        ]}
      >
        <Text numberOfLines={1} style={[styles.value, { color: t.textPrimary }]}>
          {chosen}
        </Text>
        <Text style={{ color: t.textSecondary }}>{isOpen ? '▴' : '▾'}</Text>
      </Pressable>
      {isOpen && (
        <View role="menu" style={[styles.list, { borderColor: t.cardBorder }]}>
          {options.map((option) => {
            const isChosen = option.key === value
            return (
              <Pressable
                key={option.key}
                role="menuitem"
                aria-selected={isChosen}
                onPress={() => {
                  // Called for the option already chosen as well, so onChange must bear getting
                  // the same key again.
                  onChange(option.key)
                  setOpen(false)
                }}
                style={[styles.option, isChosen && { backgroundColor: t.chipBg }]}
              >
                <Text style={[styles.value, { color: isChosen ? t.accentInk : t.textPrimary }]}>
                  {option.label}
                </Text>
              </Pressable>
            )
          })}
        </View>
      )}
    </View>
  )
}

/**
 * The list stands in the normal flow, not floating above the page, so opening it pushes down what
 * follows. The column has the same grow, basis and top margin as the one in Mini, which lets the
 * two line up in a shared row.
 */
const styles = StyleSheet.create({
  column: { flexGrow: 1, flexBasis: 130, marginTop: 12 },
  label: { fontFamily: fonts.medium, fontSize: textSize.label },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 12,
    marginTop: 6,
  },
  off: { opacity: 0.5 },
  value: { flex: 1, fontFamily: fonts.medium, fontSize: 14 },
  list: { borderWidth: 1, borderRadius: 8, marginTop: 4, overflow: 'hidden' },
  option: { minHeight: 42, paddingHorizontal: 12, paddingVertical: 10, flexDirection: 'row' },
})

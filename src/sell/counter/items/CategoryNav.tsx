/*
 * Draws the categories as a radio group of chips, in a sideways row or in a column, with All put
 * before them. The choice itself lives with the parent: a tap hands the chip's id to `onPick`, and
 * the chip looks chosen only once that id comes back as `active`. All carries the id null, so it
 * is the chosen one while `active` is null.
 */
import { memo } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface CategoryNavInputs {
  cats: readonly { id: string; name: string }[]
  /** Null for all. */
  active: string | null
  /**
   * Called for the chosen chip as well, so it may bring the id that is active already.
   */
  onPick: (categoryId: string | null) => void
  mode: 'top' | 'side'
}

/** Narrows the items to one category. */
export const CategoryNav = memo(function CategoryNav({
  cats,
  active,
  onPick,
  mode,
}: CategoryNavInputs) {
  // Without categories All would be the only choice, so nothing is drawn.
  if (cats.length === 0) return null
  // Turns the scrolling, the box and the chips together: a name keeps to one line in the row, and
  // may take two in the column, which is only 140 wide.
  const isRow = mode === 'top'
  return (
    <ScrollView
      horizontal={isRow}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      role="radiogroup"
      style={isRow ? styles.top : styles.side}
      contentContainerStyle={isRow ? styles.row : styles.column}
    >
      {[{ id: null, name: tr('All') }, ...cats].map(({ id, name }) => (
        <Chip
          key={id}
          name={name}
          isChosen={id === active}
          isRow={isRow}
          onPress={() => onPick(id)}
        />
      ))}
    </ScrollView>
  )
})

interface ChipProps {
  name: string
  isChosen: boolean
  isRow: boolean
  onPress: () => void
}

function Chip({ name, isChosen, isRow, onPress }: ChipProps) {
  const t = useTheme()
  const ink = isChosen ? t.accentText : t.textPrimary
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      android_ripple={ripple(ink)}
      style={[
        styles.chip,
        isChosen
          ? { backgroundColor: t.accent, borderColor: t.accent }
          : { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'raiseSm'),
      ]}
    >
      <Text style={[styles.name, { color: ink }]} numberOfLines={isRow ? 1 : 2}>
        {name}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  top: { flexGrow: 0 },
  side: { flexGrow: 0, width: 140 },
  row: { gap: 8 },
  column: { gap: 8, paddingBottom: 16 },
  chip: {
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 22,
    paddingHorizontal: 16,
    paddingVertical: 6,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  name: { fontFamily: fonts.semibold, fontSize: 14, textAlign: 'center' },
})

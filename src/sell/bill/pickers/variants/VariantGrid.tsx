/*
 * Lays variants out as a table that scrolls sideways, with quantities typed where a colour meets a
 * size. The grid says which variant stands in a place, and qty holds its text under the id of the
 * variant. A typed key goes up through onType and comes back as new text for one box. Pressing the
 * name of a colour asks the caller to fill that row.
 */
import { memo } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CELL, SmallBox } from './SmallBox'
import { isBadQty, NO_SIZE, type VariantCell, type VariantGridView } from './variantGrid'

interface VariantGridProps {
  grid: VariantGridView
  /**
   * By the id of the cell and not by its place; an id that is missing shows an empty box.
   */
  qty: Readonly<Record<string, string>>
  onType: (id: string, text: string) => void
  /** Left out while the size run cannot be used. */
  onFill?: ((colour: string) => void) | undefined
}

/** A row for each colour, a column for each size. */
export function VariantGrid({ grid, qty, onType, onFill }: VariantGridProps) {
  const t = useTheme()
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      style={styles.area}
      contentContainerStyle={styles.content}
    >
      <View>
        <View style={styles.row}>
          <View style={styles.corner} />
          {grid.sizes.map((size) => (
            <Text key={size} style={[styles.size, { color: t.textSecondary }]} numberOfLines={1}>
              {size}
            </Text>
          ))}
        </View>
        {grid.colours.map((colour) => (
          <View key={colour} style={styles.row}>
            <Pressable
              role="button"
              disabled={!onFill}
              aria-disabled={!onFill}
              aria-label={trf('Fill {0} from the size run', colour)}
              onPress={() => onFill?.(colour)}
              style={styles.corner}
            >
              <Text
                style={[styles.colour, { color: onFill ? t.accentInk : t.textPrimary }]}
                numberOfLines={2}
              >
                {colour}
              </Text>
            </Pressable>
            {grid.sizes.map((size) => {
              // Not every colour is made in every size. Such a place gets a dash and no box, so
              // nothing can be typed for a variant that does not exist.
              const cell = grid.cellAt(colour, size)
              return (
                <View key={size} style={styles.cell}>
                  {cell ? (
                    <QtyBox cell={cell} text={qty[cell.id] ?? ''} onType={onType} />
                  ) : (
                    <Text style={{ color: t.textTertiary }}>{NO_SIZE}</Text>
                  )}
                </View>
              )
            })}
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

/**
 * The memo below compares these by identity. The caller must keep the cells and onType the same
 * between drawings, or every box is drawn again at each key.
 */
interface QtyBoxProps {
  cell: VariantCell
  text: string
  onType: (id: string, text: string) => void
}

/** A key draws the one box that it changes, and not hundreds. */
const QtyBox = memo(function QtyBox({ cell, text, onType }: QtyBoxProps) {
  // onType takes the id as an argument, so one function serves all boxes; a closure for each cell
  // made in the grid would defeat the memo.
  return (
    <SmallBox
      label={trf('Quantity of {0} {1}', cell.size, cell.colour)}
      value={text}
      onChange={(next) => onType(cell.id, next)}
      keyboardType="decimal-pad"
      isBad={isBadQty(text)}
    />
  )
})

/**
 * The headings and the rows are separate, so their columns line up only because both use corner
 * and CELL: the third size begins at 80 + 2 × 58 = 196 in each.
 */
const styles = StyleSheet.create({
  // To the edges of the sheet: five sizes fit a phone.
  area: { marginHorizontal: -18 },
  content: { paddingHorizontal: 18, paddingBottom: 6 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50 },
  corner: { width: 80, minHeight: 44, justifyContent: 'center', paddingRight: 6 },
  cell: { width: CELL, alignItems: 'center' },
  size: { width: CELL, textAlign: 'center', fontFamily: fonts.semibold, fontSize: textSize.label },
  colour: { fontFamily: fonts.semibold, fontSize: 13 },
})

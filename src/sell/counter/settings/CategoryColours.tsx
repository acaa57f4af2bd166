/*
 * Lets the shop give each top-level category a tile colour or hand it back to the automatic
 * choice. The component holds no state: it reads the colours from the layout, and each press sends
 * a whole new categoryColours object through onChange, which the parent has to feed back as the
 * next layout.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { eq } from '#/store/clauses'
import { itemCategories } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { posTileColour, useTheme } from '#/ui/theme/theme'
import { POS_COLOURS, type PosColour, type PosLayout } from '#/sell/till/rules/posConfig'
import { CardTitle } from './CardTitle'

interface CategoryColoursProps {
  layout: PosLayout
  /**
   * Gets only the changed keys, so the parent must merge them into the layout and not replace it.
   */
  onChange: (changes: Partial<PosLayout>) => void
}

const topCategories = () => itemCategories.query(notDeleted, eq('parent_id', null))

/** The colour of each category's tiles; without one, every item has its own. */
export function CategoryColours({ layout, onChange }: CategoryColoursProps) {
  const categories = useQuery(topCategories, [], ['name'])
  const { categoryColours } = layout
  // Covers both a query that has not answered yet and a shop without categories; in either case
  // not even the title is drawn.
  if (!categories?.length) return null
  const clear = (id: string) => {
    // Takes the key out and does not set it to undefined, because the Automatic button tests with
    // "in" and would otherwise stay enabled. Clearing a from { a: x, b: y } leaves { b: y }, and
    // the layout's own object is not mutated.
    const { [id]: _colour, ...others } = categoryColours
    onChange({ categoryColours: others })
  }
  return (
    <View style={styles.part}>
      <CardTitle>{tr('Category colours')}</CardTitle>
      {categories.map(({ id, name }) => (
        <View key={id} style={styles.category}>
          <View style={styles.head}>
            <Body strong style={styles.wide}>
              {name}
            </Body>
            <Btn
              small
              ghost
              label={tr('Automatic')}
              disabled={!(id in categoryColours)}
              onPress={() => clear(id)}
            />
          </View>
          <View style={styles.colours}>
            {POS_COLOURS.map((key) => (
              <Square
                key={key}
                colour={key}
                label={`${name} ${key}`}
                chosen={categoryColours[id] === key}
                onPress={() => onChange({ categoryColours: { ...categoryColours, [id]: key } })}
              />
            ))}
          </View>
        </View>
      ))}
    </View>
  )
}

interface SquareProps {
  colour: PosColour
  label: string
  chosen: boolean
  onPress: () => void
}

/**
 * The fill depends on the theme's mode as well as on the colour key, so the same choice can look
 * different in light and dark. The chosen square is told by a thicker accent border, 3 instead of
 * 1, and by aria-checked for screen readers.
 */
function Square({ colour, label, chosen, onPress }: SquareProps) {
  const t = useTheme()
  return (
    <Pressable
      role="radio"
      aria-checked={chosen}
      aria-label={label}
      onPress={onPress}
      style={[
        styles.square,
        { backgroundColor: posTileColour(t.mode, colour).bg },
        chosen ? [styles.chosen, { borderColor: t.accent }] : { borderColor: t.inputBorder },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 16 },
  category: { marginTop: 10, gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1 },
  colours: { flexDirection: 'row', gap: 6 },
  square: { flex: 1, maxWidth: 56, height: 44, borderRadius: 10, borderWidth: 1 },
  chosen: { borderWidth: 3 },
})

/*
 * Draws the switch that takes an item off sale, with a title and a line of help beside it. The
 * parent holds the value and gets each change through onChange.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'

interface ForSaleSwitchProps {
  /** That it is not for sale. */
  value: boolean
  onChange: (notForSale: boolean) => void
  /** A restaurant's items off the menu are its kitchen's stock. */
  stockItem: boolean
}

/**
 * On means hidden from billing, so true is the restricted state. The stockItem flag changes only
 * the words, not the value or what is reported back.
 */
export function ForSaleSwitch({ value, onChange, stockItem }: ForSaleSwitchProps) {
  const t = useTheme()
  return (
    <ToggleLine label={tr('Not for sale')} value={value} onChange={onChange}>
      <View style={styles.words}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {stockItem ? tr('This is a stock item (not on the menu)') : tr('Not for sale')}
        </Text>
        <Words tone="quiet">
          {stockItem
            ? tr('Kept out of the bill. Still in stock and purchases, like flour or oil.')
            : tr(
                'Hidden when billing. Still in your items, purchases and stock — for packing material, raw stock and the like.',
              )}
        </Words>
      </View>
    </ToggleLine>
  )
}

/**
 * The zero minimum width lets the long help text shrink and wrap beside the switch.
 */
const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
})

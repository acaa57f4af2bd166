import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { ItemExtras } from '../rules/itemExtras'
import { CategoryPicker } from './CategoryPicker'
import { CustomFieldInputs } from './CustomFieldInputs'

interface ItemCatalogueFieldsProps {
  value: ItemExtras
  onChange: (value: ItemExtras) => void
  defs: readonly CustomFieldDef[]
  /** A restaurant's items off the menu are its kitchen's stock. */
  stockItem?: boolean
  /** A shop can switch its categories off. */
  hasCategory?: boolean
}

/** Under which names and where an item is found, and whether it is sold at all. */
export function ItemCatalogueFields({
  value,
  onChange,
  defs,
  stockItem = false,
  hasCategory = true,
}: ItemCatalogueFieldsProps) {
  const t = useTheme()
  const words = tradeWordsOf(useTrade())
  return (
    <View style={styles.column}>
      <Input
        placeholder={tr('Other names (comma between)')}
        autoCapitalize="words"
        value={value.aliases}
        onChangeText={(aliases) => onChange({ ...value, aliases })}
      />
      <Words tone="quiet">{tr(words.aliasHelp)}</Words>
      {hasCategory && (
        <>
          <Section>{tr('CATEGORY')}</Section>
          <CategoryPicker
            value={value.categoryId}
            onChange={(categoryId) => onChange({ ...value, categoryId })}
          />
        </>
      )}
      <ToggleLine
        label={tr('Not for sale')}
        value={value.notForSale}
        onChange={(notForSale) => onChange({ ...value, notForSale })}
      >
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
      <CustomFieldInputs
        defs={defs}
        values={value.customFields}
        onChange={(customFields) => onChange({ ...value, customFields })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
})

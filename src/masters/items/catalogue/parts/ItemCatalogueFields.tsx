/*
 * Gathers the part of an item's form that deals with other names, category, sale and the shop's
 * own boxes. The parent owns one ItemExtras value, and each input returns a copy of it with its
 * own member replaced. Members with no input here, such as brand or salt composition, therefore
 * pass through unchanged and can be edited elsewhere in the form.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { ItemExtras } from '../rules/itemExtras'
import { CategoryPicker } from './CategoryPicker'
import { CustomFieldInputs } from './CustomFieldInputs'
import { ForSaleSwitch } from './ForSaleSwitch'

interface ItemCatalogueFieldsProps {
  value: ItemExtras
  onChange: (value: ItemExtras) => void
  /**
   * The boxes to draw; their texts are in the value's customFields, by id.
   */
  defs: readonly CustomFieldDef[]
  /** A restaurant's items off the menu are its kitchen's stock. */
  stockItem?: boolean
  /** A shop can switch its categories off. */
  hasCategory?: boolean
  /** The form has that switch elsewhere. */
  hasForSale?: boolean
}

/** Under which names and where an item is found, and whether it is sold at all. */
export function ItemCatalogueFields({
  value,
  onChange,
  defs,
  stockItem = false,
  hasCategory = true,
  hasForSale = true,
}: ItemCatalogueFieldsProps) {
  // The help under the other names depends on the shop's trade.
  const words = tradeWordsOf(useTrade())
  // Hiding the category or the switch removes only the input: the value keeps the categoryId or
  // notForSale it came with, and it still goes back with each change.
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
      {hasForSale && (
        <ForSaleSwitch
          value={value.notForSale}
          onChange={(notForSale) => onChange({ ...value, notForSale })}
          stockItem={stockItem}
        />
      )}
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
})

/*
 * Draws one item of the store's catalogue: its name, a line about its price, a switch and, where
 * it applies, a field for the online price. The row keeps no state of its own: what it shows comes
 * in as props, and each edit goes out through `onChange` with only the part that changed.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Product } from '#/store/records/Product'
import { Card } from '#/ui/compact/Card'
import { TextField } from '#/ui/signin/TextField'
import { Toggle } from '#/ui/signin/Toggle'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { isBadPrice, type ItemState } from '../rules/catalogueChanges'

interface CatalogueRowProps {
  item: Product
  /** Sold by size: it can only be switched off. */
  isArticle: boolean
  /** Undefined for an item that the server does not have yet. */
  isVisible?: boolean
  /**
   * As typed, not in paise, so a half-written or bad price can stay in the field.
   */
  price?: string
  /**
   * Takes the server id, so that one function can serve all rows and `memo` is not defeated by a
   * new one for each.
   */
  onChange: (serverId: string, changed: Partial<ItemState>) => void
}

/**
 * The order counts: an item that is not synced says so whatever its price, and a jewel names the
 * rate board even if it has a selling price. A selling price of 0 counts as none.
 */
function priceLine({ sellingPricePaise, tradeFields }: Product, isSynced: boolean): string {
  if (!isSynced) return tr('Not synced yet — it can go online once it syncs')
  if (isJewelItem(tradeFields)) return tr('by rate board')
  return sellingPricePaise
    ? trf('Selling price {0}', formatPaise(sellingPricePaise))
    : tr('No selling price — give an online price')
}

/**
 * An article that is off cannot be switched on here, and it has no price field. For other items
 * the field shows while the item is visible, and stays on a hidden one as long as its price is
 * bad, so that the price can still be put right.
 */
export const CatalogueRow = memo(function CatalogueRow({
  item,
  isArticle,
  isVisible,
  price,
  onChange,
}: CatalogueRowProps) {
  const t = useTheme()
  const { name, tradeFields, serverId } = item
  // A jewel goes by the rate board, so its selling price must not appear as what a blank field
  // would mean.
  const sellingPricePaise = isJewelItem(tradeFields) ? null : item.sellingPricePaise
  // Does nothing for an item without a server id, as there is no entry to change.
  const change = (changed: Partial<ItemState>) => serverId && onChange(serverId, changed)
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
            {name}
          </Text>
          <Text style={[styles.price, { color: t.textSecondary }]}>
            {isArticle
              ? tr('Customers see its sizes. Switch it off to choose the sizes one by one.')
              : priceLine(item, isVisible !== undefined)}
          </Text>
        </View>
        <Toggle
          value={isVisible ?? false}
          onChange={(isOn) => change({ isVisible: isOn })}
          disabled={isVisible === undefined || (isArticle && !isVisible)}
          label={name}
        />
      </View>
      {price !== undefined && !isArticle && (isVisible || isBadPrice(price)) && (
        <TextField
          t={t}
          name=""
          aria-label={trf('Online price of {0}', name)}
          inputMode="decimal"
          placeholder={
            sellingPricePaise
              ? trf('Online price (blank = {0})', paiseToInput(sellingPricePaise))
              : tr('Online price in rupees')
          }
          value={price}
          onChangeText={(typed) => change({ price: typed })}
        />
      )}
    </Card>
  )
})

const styles = StyleSheet.create({
  card: { marginBottom: 8, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  price: { fontFamily: fonts.body, fontSize: textSize.label, marginTop: 2 },
})

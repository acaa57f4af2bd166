import { FlatList, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { cachedBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { useArriving } from '#/store/useArriving'
import { useReadAgain } from '#/store/useReadAgain'
import { Btn } from '#/ui/compact/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import { hintOf } from '#/sell/till/rules/batches'
import { FoundItem } from './FoundItem'
import { useBatchRows } from './useBatchRows'
import type { Sections, Trade } from '#/sell/till/rules/counterOffer'

export interface SearchFamilyInputs {
  /** Those that match already. */
  items: readonly Product[]
  trade: Trade
  sections: Sections
  online: boolean
  searching: boolean
  /** Room to leave below and above the list. */
  pad?: number
  padTop?: number
  onPick: (item: Product) => void
  /** For an item that is not among them. */
  onAdd?: (() => void) | undefined
}

const SHOWN = 40

const hintFor = ({ tracksBatches, serverId }: Product) =>
  tracksBatches && serverId ? hintOf(cachedBatches(serverId)) : undefined

/** The items that match what is typed, for trades where the name alone does not tell them apart. */
export function SearchFamily({
  items,
  trade,
  sections,
  online,
  searching,
  pad = 0,
  padTop = 0,
  onPick,
  onAdd,
}: SearchFamilyInputs) {
  const t = useTheme()
  const shown = items.slice(0, SHOWN)
  const isArriving = useArriving('products')
  useReadAgain(searching && shown.length === 0 && !isArriving)
  const isPharmacy = trade === 'pharmacy'
  useBatchRows(shown, isPharmacy, online)
  return (
    <FlatList
      data={shown}
      keyExtractor={({ id }) => id}
      initialNumToRender={SHOWN}
      renderItem={({ item }) => (
        <FoundItem
          item={item}
          hint={isPharmacy ? hintFor(item) : undefined}
          trade={trade}
          sections={sections}
          onPick={onPick}
        />
      )}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingTop: padTop, paddingBottom: pad, gap: 8 }}
      ListEmptyComponent={
        <View style={styles.empty}>
          <Text style={[styles.none, { color: t.textSecondary }]}>
            {isArriving
              ? tr('Getting your items…')
              : searching
                ? tr('Nothing matches. Check the spelling or scan the code.')
                : tr('Type to search the shop’s items.')}
          </Text>
          {onAdd && !isArriving && <Btn label={tr('Add item')} onPress={onAdd} />}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: 16, padding: 32 },
  none: { fontFamily: fonts.medium, fontSize: 15, textAlign: 'center' },
})

import { FlatList } from 'react-native'
import { tr } from '#/i18n/tr'
import { useFieldDefs } from '#/masters/items/catalogue/useFieldDefs'
import { cachedBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { NoItems } from '#/sell/till/parts/NoItems'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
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
  pricing: CartPricing | null
  searching: boolean
  /** Room to leave below and above the list. */
  pad?: number
  padTop?: number
  onPick: (item: Product) => void
  /** For an item that is not among them. */
  onAdd?: (() => void) | undefined
}

const SHOWN = 40

/** An item that never had a batch is not sold out. */
function hintFor({ tracksBatches, serverId }: Product) {
  const batches = tracksBatches ? cachedBatches(serverId) : undefined
  return batches?.length ? hintOf(batches) : undefined
}

/** The items that match what is typed, for trades where the name alone does not tell them apart. */
export function SearchFamily({
  items,
  trade,
  sections,
  online,
  pricing,
  searching,
  pad = 0,
  padTop = 0,
  onPick,
  onAdd,
}: SearchFamilyInputs) {
  const shown = items.slice(0, SHOWN)
  const isPharmacy = trade === 'pharmacy'
  useBatchRows(shown, isPharmacy, online)
  const boxes = useFieldDefs('ITEM') ?? []
  return (
    <FlatList
      data={shown}
      keyExtractor={({ id }) => id}
      initialNumToRender={SHOWN}
      renderItem={({ item }) => (
        <FoundItem
          item={item}
          hint={isPharmacy ? hintFor(item) : undefined}
          boxes={boxes}
          trade={trade}
          sections={sections}
          pricing={pricing}
          onPick={onPick}
        />
      )}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingTop: padTop, paddingBottom: pad, gap: 8 }}
      ListEmptyComponent={
        <NoItems
          text={
            searching
              ? tr('Nothing matches. Check the spelling or scan the code.')
              : tr('Type to search the shop’s items.')
          }
          onAdd={onAdd}
        />
      }
    />
  )
}

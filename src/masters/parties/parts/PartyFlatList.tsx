/*
 * Lists party rows in a FlatList that scrolls under a top bar of known height. Header, footer,
 * empty view and row drawing come from the caller; missing rows count as an empty list.
 */
import { FlatList, type FlatListProps, StyleSheet } from 'react-native'
import type { PartyRow } from '../PartyRow'
import { flung } from '../../../ui/lists/flung'

interface PartyFlatListProps extends Pick<
  FlatListProps<PartyRow>,
  'renderItem' | 'ListHeaderComponent' | 'ListEmptyComponent' | 'ListFooterComponent'
> {
  rows: readonly PartyRow[] | undefined
  /**
   * The body starts 14 below it, so a bar of 120 gives a padding of 134.
   */
  topHeight: number
}

export function PartyFlatList({ rows, topHeight, ...parts }: PartyFlatListProps) {
  return (
    <FlatList
      {...parts}
      data={rows}
      keyExtractor={({ id }) => id}
      initialNumToRender={12}
      {...flung}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.body, { paddingTop: topHeight + 14 }]}
    />
  )
}

const styles = StyleSheet.create({
  body: {
    width: '100%',
    maxWidth: 840,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingBottom: 90,
  },
})

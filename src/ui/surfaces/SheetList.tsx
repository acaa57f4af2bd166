import type { ReactElement } from 'react'
import { FlatList, type ListRenderItem } from 'react-native'
import { sheetArea } from './SheetScroll'

interface SheetListProps<Item> {
  /** Stands above the items and scrolls with them. */
  children: ReactElement
  items: readonly Item[]
  keyOf: (item: Item) => string
  renderItem: ListRenderItem<Item>
}

/** A sheet's content that ends in items, of which there may be thousands. */
export function SheetList<Item>({ children, items, keyOf, renderItem }: SheetListProps<Item>) {
  return (
    <FlatList
      data={items}
      keyExtractor={keyOf}
      renderItem={renderItem}
      ListHeaderComponent={children}
      // What is typed above draws the rows again: two screens on either side are enough.
      windowSize={5}
      style={sheetArea.frame}
      contentContainerStyle={sheetArea.content}
      keyboardShouldPersistTaps="handled"
    />
  )
}

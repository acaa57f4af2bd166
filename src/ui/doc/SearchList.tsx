import { type ReactElement, type ReactNode, useMemo } from 'react'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { TextField } from '../signin/TextField'
import { fonts, useTheme } from '../theme/theme'

interface SearchListProps<Item extends { id: string }> {
  placeholder: string
  search: string
  onSearch: (text: string) => void
  /** The enter key, which a barcode reader sends after a code. */
  onSubmit?: (() => void) | undefined
  /** What fits the search; undefined until it is known. */
  items: readonly Item[] | undefined
  nothing: string
  /** Stands beside the search. */
  side?: ReactNode
  /** Stands between the search and the list. */
  children?: ReactNode
  renderRow: (item: Item, at: number) => ReactElement
  /** The end of the list is near. */
  onMore?: (() => void) | undefined
}

/** The inside of a sheet to choose from: a search, and a list that leaves it in view. */
export function SearchList<Item extends { id: string }>({
  placeholder,
  search,
  onSearch,
  onSubmit,
  items,
  nothing,
  side,
  children,
  renderRow,
  onMore,
}: SearchListProps<Item>) {
  const t = useTheme()
  // A key draws the field alone, where what the list is given stays the same until the key is shown.
  const list = useMemo(
    () => (
      <FlatList
        data={items}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => renderRow(item, index)}
        onEndReached={onMore}
        // Few rows fit the sheet: every row beyond it would be drawn at each key, too.
        initialNumToRender={7}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        ListEmptyComponent={
          items && <Text style={[styles.nothing, { color: t.textTertiary }]}>{nothing}</Text>
        }
      />
    ),
    [items, nothing, renderRow, onMore, t],
  )
  return (
    <>
      <View style={styles.top}>
        <View style={styles.search}>
          <TextField
            t={t}
            placeholder={placeholder}
            name=""
            value={search}
            onChangeText={onSearch}
            autoCorrect={false}
            // The last search is still there, and the first key begins the next one.
            {...selectOnFocus()}
            // Where it takes codes, what a reader types is its own.
            {...(onSubmit && { enterKeyHint: 'search' })}
            onSubmitEditing={onSubmit}
            submitBehavior={onSubmit ? 'submit' : 'blurAndSubmit'}
          />
        </View>
        {side ? <View style={styles.side}>{side}</View> : null}
      </View>
      {children}
      {list}
    </>
  )
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: 8 },
  search: { flex: 1 },
  // As high as the field, which keeps room below itself.
  side: { height: 52, justifyContent: 'center' },
  list: { maxHeight: 300, flexGrow: 0 },
  nothing: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, paddingVertical: 14 },
})

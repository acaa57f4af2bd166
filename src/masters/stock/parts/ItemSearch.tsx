/*
 * Draws a search field with a list of matches and, where scanning is possible, a scan button, and
 * hands the chosen product to `onPick`. The products are read sorted by name, stripped of those
 * that other products name as their parent, and then used both by the name finder and by the code
 * lookup. Typing fills the list, while submitting or scanning tries the text as a code. A tapped
 * row and a recognised code both end in `pick`, which empties the field; a miss beeps and leaves a
 * message that stands until the next typing or pick.
 */
import { useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { useCanScan } from '#/devices/scan/useCanScan'
import { tr, trf } from '#/i18n/tr'
import { beep } from '#/platform/beep'
import { Words } from '#/ui/Words'
import { useItemCodes } from '#/sell/bill/pickers/useItemCodes'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useArriving } from '#/store/useArriving'
import { useQuery } from '#/store/useQuery'
import { TextField } from '#/ui/signin/TextField'
import { control, fonts, soft, useTheme } from '#/ui/theme/theme'
import { ItemFinder } from '#/masters/items/rules/ItemFinder'
import { useReadyFinder } from '#/masters/items/useReadyFinder'

interface ItemSearchProps {
  onPick: (item: Product) => void
  placeholder: string
}

const MOST_SHOWN = 8
/** One letter is in nearly every name. */
const SHORTEST = 2

/**
 * Sits outside the component so that `useQuery` is given the same function on every render.
 * Products with a deletion date are left out.
 */
const itemsByName = () => products.query(eq('deleted_at', null), sortBy('name'))
/**
 * The filter of `items` depends on `server_id` and `parent_product_id`, so these two have to stay
 * in the list along with the columns that are searched.
 */
const SHOWN = [
  ...(['name', 'aliases', 'salt_composition', 'auto_part', 'barcode', 'sku', 'unit'] as const),
  ...(['server_id', 'parent_product_id', 'tracks_batches', 'tracks_serials'] as const),
  'trade_fields',
] as const

/**
 * One finder serves every mounted search field, so it must not hold anything that belongs to a
 * single field.
 */
const finder = new ItemFinder<Product>(({ name, searchNames, sku, barcode }) => ({
  names: [name, searchNames],
  codes: [sku, barcode],
}))

/** Finds an item of the shop by name or code, typed or scanned. */
export function ItemSearch({ onPick, placeholder }: ItemSearchProps) {
  const t = useTheme()
  const [search, setSearch] = useState('')
  // The code that was not found; an empty string means there is no message to show.
  const [unknown, setUnknown] = useState('')
  // While products are still coming in, a missed code may only be late, so the message says that
  // items are being fetched instead of denying the code.
  const isArriving = useArriving('products')
  const canScan = useCanScan()
  const byName = useQuery(itemsByName, [], SHOWN)
  const items = useMemo(() => {
    // An article's stock is that of its sizes and colours.
    const articles = new Set(byName?.map(({ parentProductId }) => parentProductId))
    // A parent can be named by its local id or by its server id, so both are tested, and a row
    // without a server id is tested by its id twice. A shirt with server id "p1" disappears once
    // one size has "p1" as its parent, while the size itself stays.
    return byName?.filter(({ id, serverId }) => !articles.has(id) && !articles.has(serverId ?? id))
  }, [byName])
  useReadyFinder(finder, items)

  const pick = (item: Product) => {
    setSearch('')
    setUnknown('')
    onPick(item)
  }
  // The same beep and message serve the scanner and the keyboard, through `onUnknown` and through
  // the submit handler.
  const missCode = (code: string) => {
    beep()
    setUnknown(code)
  }
  const takeCode = useItemCodes({
    items,
    onPick: pick,
    onScanned: undefined,
    isOn: true,
    onUnknown: missCode,
  })
  // Nothing is looked up before the products are read or while the trimmed text is under two
  // characters: " a " counts as one and gives an empty list, "ab" gives at most eight rows.
  const found =
    items && search.trim().length >= SHORTEST
      ? finder.find(items, search, { most: MOST_SHOWN })
      : []
  return (
    <View>
      <View style={styles.top}>
        <View style={styles.search}>
          <TextField
            t={t}
            placeholder={placeholder}
            name=""
            value={search}
            onChangeText={(text) => {
              setSearch(text)
              setUnknown('')
            }}
            autoCorrect={false}
            enterKeyHint="search"
            submitBehavior="submit"
            onSubmitEditing={() => {
              // The text is tried as a code first. A miss is reported here only if that gave null,
              // no name matched and the text is not blank, so submitting part of a name that has
              // matches just leaves the list open.
              if (takeCode(search) === null && found.length === 0 && search.trim()) missCode(search)
            }}
          />
        </View>
        {canScan && (
          <View style={styles.scan}>
            <ScanButton compact continuous onCode={takeCode} />
          </View>
        )}
      </View>
      {found.length > 0 && (
        <View
          style={[
            styles.list,
            { backgroundColor: t.surface, borderColor: t.cardBorder },
            soft(t, 'edge'),
          ]}
        >
          {found.map((item, at) => (
            <Pressable
              key={item.id}
              role="button"
              onPress={() => pick(item)}
              style={({ pressed }) => [
                styles.row,
                at > 0 && [styles.line, { borderTopColor: t.divider }],
                pressed && { backgroundColor: t.hover },
              ]}
            >
              <Text style={[styles.name, { color: t.textPrimary }]}>{item.name}</Text>
            </Pressable>
          ))}
        </View>
      )}
      {unknown !== '' && (
        <View style={styles.unknown}>
          <Words tone="danger" alert>
            {isArriving ? tr('Getting your items…') : trf('No item with code {0}', unknown)}
          </Words>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: 8 },
  search: { flex: 1, minWidth: 0 },
  // As high as the field, which keeps room below itself.
  scan: { height: 52, justifyContent: 'center' },
  list: { borderWidth: 1, borderRadius: 9, overflow: 'hidden', marginTop: -6, marginBottom: 12 },
  unknown: { marginTop: -6, marginBottom: 12 },
  row: { minHeight: control.btn, justifyContent: 'center', paddingHorizontal: 13 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  name: { fontFamily: fonts.semibold, fontSize: 14 },
})

/*
 * Sets the search field, the filters and the scanner above the items and ties them to one search
 * state. Typed text goes to useItemSearch, whose result is passed to ItemRows together with the
 * measured height of the top. Codes come in three ways, from a barcode reader, the scan button and
 * the enter key, and all of them end in takeCode. What a found code does depends on whether the
 * user may change items.
 */
import { Platform, StyleSheet, View } from 'react-native'
import { useHasGst } from '#/billing/useSeller'
import { ScanButton } from '#/devices/scan/ScanButton'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { useCanScan } from '#/devices/scan/useCanScan'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/compact/Btn'
import { Header } from '#/ui/compact/Header'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { ReaderField } from '#/ui/reader/ReaderField'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { TextField } from '#/ui/signin/TextField'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { ItemRows, type ListActions } from './ItemRows'
import { useItemSearch } from './useItemSearch'

/** All items of the shop, found by name, code, part number or category. */
export function ItemsList(props: ListActions) {
  const { items, mayChange, isInFront, onAdd, onOpen } = props
  const t = useTheme()
  const { online } = useConnection()
  const { words } = useTemplate()
  // Without GST a subtitle that names GST, HSN or SAC is left empty.
  const hasGst = useHasGst()
  const canScan = useCanScan()
  // GlassTop reports its height here, and ItemRows pads its list by it, so the first row is not
  // hidden beneath the top when chips or the offline bar make it taller.
  const [topHeight, onTopHeight] = useTopInset('items')
  // The field shows "search" at once, while "found" and "sought" follow a moment later and belong
  // together.
  const { found, search, sought, setSearch, chips, vehicles, showMore } = useItemSearch(items)

  // Gives back the name of the item found, or null when no item has the code, and then leaves the
  // search as it was. The scan button gets this answer; the reader below uses it to decide whether
  // the code goes into the search.
  const takeCode = (code: string): string | null => {
    // Until the items are there a code is looked up in an empty list and counts as not found.
    const item = findByCode(items ?? [], code)
    if (!item) return null
    // Whoever may change items gets the record opened and the search cleared. Others have no
    // record to open, so the item's name is put into the search and the list narrows to it.
    if (mayChange) onOpen(item)
    setSearch(mayChange ? '' : item.name)
    return item.name
  }
  // A code that nothing has stands in the search, which says so.
  useReaderCodes((code) => {
    // The reader is listened to while nothing stands open beside the list, so a code meant for a
    // form does not change the search behind it.
    if (!takeCode(code)) setSearch(code)
  }, isInFront)
  // The reader's own field is drawn outside the web and, like the listening, while the list is in
  // front.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      {Platform.OS !== 'web' && isInFront && <ReaderField onScreen />}
      <GlassTop onHeight={onTopHeight}>
        <Header
          title={tr(words.items)}
          // Most of them promise a GST rate, which a shop without GST never sees.
          sub={hasGst || !/GST|HSN|SAC/.test(words.itemsSubtitle) ? tr(words.itemsSubtitle) : ''}
          right={mayChange && <Btn label={tr(words.addItem)} onPress={onAdd} />}
        />
        <OfflineBar online={online} />
        <View style={styles.top}>
          <View style={styles.search}>
            <View style={styles.field}>
              <TextField
                t={t}
                name=""
                placeholder={tr(words.searchItems)}
                value={search}
                onChangeText={setSearch}
                autoCorrect={false}
                submitBehavior="submit"
                // A barcode reader ends a code with the enter key.
                onSubmitEditing={() => takeCode(search.trim())}
              />
            </View>
            {canScan && (
              <View style={styles.scan}>
                <ScanButton compact onCode={takeCode} />
              </View>
            )}
          </View>
          {chips}
          {vehicles}
        </View>
      </GlassTop>
      <OnGround value>
        <ItemRows
          {...props}
          found={found}
          sought={sought}
          topHeight={topHeight}
          onMore={showMore}
        />
      </OnGround>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  top: { paddingHorizontal: 16 },
  search: { flexDirection: 'row', gap: 8 },
  field: { flex: 1 },
  // As high as the field, which keeps room below itself.
  scan: { height: 52, justifyContent: 'center' },
})

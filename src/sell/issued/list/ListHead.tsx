/*
 * Draws the fixed top of the bill list: title, buttons, search field and, while bills are being
 * picked, the SelectionBar. It holds no state of its own: the search text and the selection come
 * from the caller, and typing or pressing calls back into them. The OfflineBar stands below the
 * padded head, outside its column.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { Headline } from '#/ui/Headline'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { SelectionBar } from './SelectionBar'
import type { Selection } from './useSelection'
import { column } from '#/ui/column'

/** There the shell's own bar stands above: it has the title, and keeps clear of the phone's bar. */
const IS_COUNTER = APP_MODE === 'counter'

interface ListHeadProps {
  /**
   * At the counter this is the title itself; elsewhere it stands under the title "Invoices".
   */
  sub: string
  search: string
  onSearch: (text: string) => void
  selection: Selection
  /**
   * Governs only the start of picking. If it turns false during a selection, the button stays as
   * Cancel, so the user can still leave.
   */
  canSelect: boolean
  online: boolean
  /** For whoever may make bills. */
  onNew: (() => void) | undefined
}

/** What stays while the bills scroll under it. */
export function ListHead({
  sub,
  search,
  onSearch,
  selection,
  canSelect,
  online,
  onNew,
}: ListHeadProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // An empty map already counts as selecting; only null means that no picking is under way.
  const isSelecting = selection.picked !== null
  return (
    <>
      <View style={[styles.head, { paddingTop: (IS_COUNTER ? 0 : safe.top) + 10 }]}>
        <View style={styles.row}>
          {IS_COUNTER ? <Headline title={sub} /> : <Headline title={tr('Invoices')} sub={sub} />}
          {(canSelect || isSelecting) && (
            <Btn
              kind="ghost"
              label={isSelecting ? tr('Cancel') : tr('Select')}
              onPress={isSelecting ? selection.end : selection.begin}
            />
          )}
          {onNew && <Btn label={`+ ${tr('New')}`} onPress={onNew} />}
        </View>
        <TextField
          t={t}
          name=""
          placeholder={tr('Number, name, phone or amount')}
          value={search}
          onChangeText={onSearch}
          autoCorrect={false}
          inputMode="search"
          style={styles.search}
        />
        {isSelecting && <SelectionBar selection={selection} online={online} />}
      </View>
      <OfflineBar online={online} />
    </>
  )
}

/**
 * The shared column comes first, so the padding of 16 wins over any horizontal padding it sets.
 */
const styles = StyleSheet.create({
  head: { ...column, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
  search: { minHeight: 48 },
})

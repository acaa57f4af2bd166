import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { SearchFamily } from '../desks/SearchFamily'
import type { SellScreenInputs } from '../inputs'
import { CategoryNav } from '../items/CategoryNav'
import { ItemGrid } from '../items/ItemGrid'
import { useStock } from '../items/useStock'
import { BAR_ROOM } from '../look/barRoom'
import { FloatTop } from '../look/FloatTop'
import { CounterScanButton } from '../scan/CounterScanButton'
import { SearchRow } from './SearchRow'
import type { Sale } from './useSale'

interface ItemAreaProps {
  screen: SellScreenInputs
  sale: Sale
  isPhone: boolean
  /** On a phone, where the camera can scan. */
  onScan: (() => void) | undefined
}

/** Between the floating top and the first row of items. */
const TOP_GAP = 10

/** The search, and the items to add. On a phone the search floats over them. */
export function ItemArea({ screen, sale, isPhone, onScan }: ItemAreaProps) {
  const [top, setTop] = useState(0)
  const { preview, trade, sections, shop } = screen
  const { layout } = screen.config
  const stock = useStock(shop, sale.online, preview)
  // The other families are searched, not browsed.
  const hasCategories = layout.family !== 'search' && layout.family !== 'weight'
  const search = (
    <View style={styles.search}>
      <SearchRow
        text={sale.search}
        onChange={sale.setSearch}
        onEnter={(text) => sale.scan(text, true)}
        disabled={preview}
        onScan={isPhone ? onScan : undefined}
      />
      {!isPhone && !preview && onScan && <CounterScanButton onPress={onScan} />}
    </View>
  )
  const categories = (mode: 'top' | 'side') =>
    hasCategories && (
      <CategoryNav
        cats={sale.shelf.cats}
        active={sale.category}
        onPick={sale.setCategory}
        mode={mode}
      />
    )
  const items = (padTop: number | undefined) =>
    hasCategories ? (
      <ItemGrid
        items={sale.shown}
        thumbs={sale.thumbs}
        layout={layout}
        stock={stock}
        onPick={sale.pick}
        {...(padTop === undefined ? {} : { padTop })}
      />
    ) : (
      <SearchFamily
        items={sale.shown}
        trade={trade}
        sections={sections}
        online={sale.online}
        searching={sale.search.trim() !== ''}
        pad={isPhone ? BAR_ROOM : 0}
        padTop={padTop ?? 0}
        onPick={sale.pick}
      />
    )
  if (isPhone) {
    return (
      <View style={styles.fill}>
        <View style={styles.phoneItems}>{top > 0 && items(top + TOP_GAP)}</View>
        <FloatTop onHeight={setTop}>
          {search}
          <Notice text={sale.notice} />
          {categories('top')}
        </FloatTop>
      </View>
    )
  }
  const atSide = layout.categories === 'side' && !preview
  return (
    <View style={styles.fill}>
      <View style={styles.head}>
        {search}
        <Notice text={sale.notice} />
        {!atSide && categories('top')}
      </View>
      <View style={styles.row}>
        {atSide && categories('side')}
        <View style={styles.fill}>{items(undefined)}</View>
      </View>
    </View>
  )
}

function Notice({ text }: { text: string | null }) {
  const t = useTheme()
  if (!text) return null
  return (
    <View
      style={[styles.notice, { backgroundColor: t.warningBg, borderColor: t.warning }]}
      aria-live="polite"
    >
      <Text style={[styles.noticeText, { color: t.textPrimary }]}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { padding: 12, paddingBottom: 0, gap: 10 },
  search: { flexDirection: 'row', gap: 10 },
  phoneItems: { flex: 1, paddingHorizontal: 12 },
  row: { flex: 1, flexDirection: 'row', gap: 12, padding: 12, paddingBottom: 0 },
  notice: { borderWidth: 1, borderRadius: 12, paddingHorizontal: 14, paddingVertical: 10 },
  noticeText: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 20 },
})

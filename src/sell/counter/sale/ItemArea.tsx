import { memo, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { SearchFamily } from '../desks/SearchFamily'
import type { SellScreenInputs } from '../inputs'
import { CategoryNav } from '../items/CategoryNav'
import { ItemGrid } from '../items/ItemGrid'
import { BAR_ROOM } from '../look/barRoom'
import { FloatTop } from '../look/FloatTop'
import { CounterScanButton } from '../scan/CounterScanButton'
import { SearchRow } from './SearchRow'
import { WeighingArea } from './WeighingArea'
import type { Sale } from './useSale'

interface ItemAreaProps {
  sale: Sale
  screen: SellScreenInputs
  isPhone: boolean
  /** Where the camera can scan. */
  onScan: (() => void) | undefined
}

// A line more on the bill draws none of the items anew.
const Grid = memo(ItemGrid)
const Categories = memo(CategoryNav)

/** Between the floating top and the first row of items. */
const TOP_GAP = 10

/** The search, and the items to add. On a phone the search floats over them. */
export function ItemArea({ sale, screen, isPhone, onScan }: ItemAreaProps) {
  const [top, setTop] = useState(0)
  const { preview, trade, sections, config } = screen
  const { layout } = config
  const isList = layout.family === 'search'
  const search = (
    <View style={styles.search}>
      <SearchRow
        onSearch={sale.setSearch}
        clears={sale.clears}
        taken={sale.lines}
        onEnter={(text) => sale.scan(text, true)}
        disabled={preview}
        onScan={isPhone ? onScan : undefined}
      />
      {!isPhone && !preview && onScan && <CounterScanButton onPress={onScan} />}
    </View>
  )
  if (layout.family === 'weight') {
    return (
      <WeighingArea sale={sale} isPhone={isPhone}>
        {search}
        <Notice text={sale.notice} />
      </WeighingArea>
    )
  }
  const categories = (mode: 'top' | 'side') =>
    !isList && (
      <Categories
        cats={sale.shelf.cats}
        active={sale.category}
        onPick={sale.setCategory}
        mode={mode}
      />
    )
  const items = (padTop?: number) =>
    isList ? (
      <SearchFamily
        items={sale.shown}
        trade={trade}
        sections={sections}
        online={sale.online}
        searching={sale.search.trim() !== ''}
        pad={isPhone ? BAR_ROOM : 0}
        padTop={padTop ?? 0}
        onPick={sale.steadyPick}
      />
    ) : (
      <Grid
        items={sale.shown}
        of={`${sale.category} ${sale.search}`}
        thumbs={sale.thumbs}
        layout={layout}
        stock={sale.stock}
        onPick={sale.steadyPick}
        {...(padTop === undefined ? {} : { padTop })}
      />
    )
  if (isPhone) {
    return (
      <View style={styles.fill}>
        {top > 0 && <View style={styles.items}>{items(top + TOP_GAP)}</View>}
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
        <View style={styles.fill}>{items()}</View>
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
  head: { padding: 12, paddingBottom: 10, gap: 10 },
  search: { flexDirection: 'row', gap: 10 },
  row: { flex: 1, flexDirection: 'row', gap: 10, paddingHorizontal: 12 },
  items: { flex: 1, paddingHorizontal: 12 },
  notice: { borderWidth: 1, borderRadius: 12, paddingHorizontal: 14, paddingVertical: 10 },
  noticeText: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 20 },
})

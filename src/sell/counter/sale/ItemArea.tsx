import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { CategoryNav } from '../items/CategoryNav'
import { ItemGrid } from '../items/ItemGrid'
import { FloatTop } from '../look/FloatTop'
import type { PosLayout } from '../rules/posConfig'
import { SearchRow } from './SearchRow'
import type { Sale } from './useSale'

interface ItemAreaProps {
  sale: Sale
  layout: PosLayout
  preview: boolean
  isPhone: boolean
}

/** Between the floating top and the first row of items. */
const TOP_GAP = 10

/** The search, and the items to add. On a phone the search floats over them. */
export function ItemArea({ sale, layout, preview, isPhone }: ItemAreaProps) {
  const [top, setTop] = useState(0)
  const search = (
    <View style={styles.search}>
      <SearchRow
        text={sale.search}
        onChange={sale.setSearch}
        onEnter={(text) => sale.scan(text, true)}
        disabled={preview}
      />
    </View>
  )
  const categories = (mode: 'top' | 'side') => (
    <CategoryNav
      cats={sale.shelf.cats}
      active={sale.category}
      onPick={sale.setCategory}
      mode={mode}
    />
  )
  const grid = (padTop?: number) => (
    <ItemGrid
      items={sale.shown}
      thumbs={sale.thumbs}
      layout={layout}
      stock={null}
      onPick={sale.pick}
      {...(padTop === undefined ? {} : { padTop })}
    />
  )
  if (isPhone) {
    return (
      <View style={styles.fill}>
        {top > 0 && grid(top + TOP_GAP)}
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
        {grid()}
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
  row: { flex: 1, flexDirection: 'row' },
  notice: { borderWidth: 1, borderRadius: 12, paddingHorizontal: 14, paddingVertical: 10 },
  noticeText: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 20 },
})

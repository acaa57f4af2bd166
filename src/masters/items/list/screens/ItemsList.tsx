import { useCallback } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useRateBoard } from '../../../../desks/jewellery/rateBoard'
import { ScanButton } from '../../../../devices/scan/ScanButton'
import { useCanScan } from '../../../../devices/scan/useCanScan'
import { findByCode } from '../../../../devices/scan/rules/findByCode'
import { tr, trf } from '../../../../i18n/tr'
import { useLang } from '../../../../i18n/useLang'
import type { ItemPlan } from '../../../../sell/bill/rules/itemPlan'
import { axisWords } from '../../../../sell/bill/rules/itemWords'
import { RefusedRows } from '../../../../shell/notices/RefusedRows'
import { products } from '../../../../store/database'
import type { Product } from '../../../../store/records/Product'
import { useArriving } from '../../../../store/useArriving'
import { useConnection } from '../../../../store/useConnection'
import { useTemplate } from '../../../../trade/useTemplate'
import { useTrade } from '../../../../trade/useTrade'
import { Btn } from '../../../../ui/compact/Btn'
import { EmptyState } from '../../../../ui/compact/EmptyState'
import { Header } from '../../../../ui/compact/Header'
import { LoadingRows } from '../../../../ui/compact/LoadingRows'
import { Note } from '../../../../ui/compact/Note'
import { OfflineBar } from '../../../../ui/compact/OfflineBar'
import { TextField } from '../../../../ui/signin/TextField'
import { Backdrop } from '../../../../ui/surfaces/Backdrop'
import { GlassTop } from '../../../../ui/surfaces/GlassTop'
import { OnGround } from '../../../../ui/surfaces/plate'
import { useTopInset } from '../../../../ui/surfaces/useTopInset'
import { useTheme } from '../../../../ui/theme/theme'
import { BarcodeQuestion } from './BarcodeQuestion'
import { ItemRow } from './ItemRow'
import { OwedAnswers } from './OwedAnswers'
import type { useItemsList } from './useItemsList'
import { useOwedAnswers } from './useOwedAnswers'

interface ItemsListProps {
  list: ReturnType<typeof useItemsList>
  plan: ItemPlan
  bottomPad: number
  /** What the last action did. */
  notice: string
  /** Whoever may not change items only looks. */
  mayChange: boolean
  onAdd: () => void
  onOpen: (item: Product) => void
  onSizes: (item: Product) => void
}

const nameOf = ({ name }: Product): string => name

export function ItemsList(props: ItemsListProps) {
  const { list, plan, bottomPad, notice, mayChange, onAdd, onOpen, onSizes } = props
  const { items, found, search, setSearch, chips, showMore } = list
  const t = useTheme()
  const { online } = useConnection()
  const { words } = useTemplate()
  const trade = useTrade()
  const isArriving = useArriving()
  const canScan = useCanScan()
  const kept = useRateBoard(trade === 'jewellery')
  const board = trade === 'jewellery' ? (kept?.board ?? null) : undefined
  const owed = useOwedAnswers(items)
  const { owing } = owed
  const [topHeight, onTopHeight] = useTopInset('items')
  const { first } = axisWords(plan, useLang())
  const sizesLabel =
    mayChange && plan.variants === 'on' ? `+ ${tr(first).toLocaleLowerCase()}` : null

  const takeScan = (code: string): string | null => {
    const item = findByCode(items ?? [], code)
    if (!item) return null
    if (mayChange) onOpen(item)
    else setSearch(item.name)
    return item.name
  }
  const renderItem = useCallback(
    ({ item, index }: { item: Product; index: number }) => (
      <ItemRow
        item={item}
        isFirst={index === 0}
        trade={trade}
        owesAnswer={owing.has(item.id)}
        board={board}
        sizesLabel={sizesLabel}
        onOpen={mayChange ? onOpen : undefined}
        onSizes={onSizes}
      />
    ),
    [trade, owing, board, sizesLabel, mayChange, onOpen, onSizes],
  )
  const isLoading = !found || (isArriving && items?.length === 0)
  const nothing = isLoading ? (
    <LoadingRows rows={6} />
  ) : items?.length === 0 ? (
    <EmptyState
      title={tr(words.emptyItems)}
      body={tr(words.emptyItemsBody)}
      {...(mayChange && { actionLabel: tr(words.addFirstItem), onAction: onAdd })}
    />
  ) : (
    <EmptyState
      title={tr('Nothing found')}
      body={
        search.trim()
          ? trf('No item matches “{0}”.', search.trim())
          : tr('No item in this category.')
      }
    />
  )
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>
        <Header
          title={tr(words.items)}
          sub={tr(words.itemsSubtitle)}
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
                onSubmitEditing={() => {
                  if (takeScan(search.trim())) setSearch('')
                }}
              />
            </View>
            {canScan && (
              <View style={styles.scan}>
                <ScanButton compact onCode={takeScan} />
              </View>
            )}
          </View>
          {chips}
        </View>
      </GlassTop>
      <OnGround value>
        <FlatList
          data={found}
          keyExtractor={({ id }) => id}
          renderItem={renderItem}
          onEndReached={showMore}
          initialNumToRender={12}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.body,
            { paddingTop: topHeight + 14, paddingBottom: bottomPad + 20 },
          ]}
          ListHeaderComponent={
            <>
              {notice ? <Note>{notice}</Note> : null}
              <RefusedRows collection={products} noun="item" nameOf={nameOf} />
              {mayChange && <OwedAnswers owed={owed} />}
              {mayChange && <BarcodeQuestion />}
            </>
          }
          ListEmptyComponent={nothing}
        />
      </OnGround>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  top: { paddingHorizontal: 16, gap: 2 },
  search: { flexDirection: 'row', gap: 8 },
  field: { flex: 1 },
  scan: { height: 52, justifyContent: 'center' },
  body: { width: '100%', maxWidth: 840, alignSelf: 'center', paddingHorizontal: 16 },
})

/*
 * Shows a list of items with a box for a new price beside each, and sends the typed prices
 * together. The texts are kept by item id, apart from the list, and readPrices sorts them into
 * rows to send, wrong prices and items with unsent changes. The preview goes through
 * useBulkChange, whose result replaces the list with ResultView; a save empties the texts. Closing
 * a mere preview returns to the sheet with its prices, while closing a saved result leaves it.
 */
import { memo, useCallback, useMemo, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { Input } from '#/ui/doc/Input'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type BulkEditRow, priceSheet } from '#/masters/items/catalogue/client'
import { BulkOffline } from '../parts/BulkOffline'
import { ResultView } from '../parts/ResultView'
import { priceText } from '../changedFields'
import { useBulkChange } from '../useBulkChange'
import { changeableId, useBulkItems } from '../useBulkItems'

/**
 * Typed text by item id; an id without an entry has an untouched box.
 */
type Prices = Readonly<Record<string, string>>

/**
 * Also the mark for nothing typed: the screen compares with this very object, so resetting must
 * use it and not a fresh {}.
 */
const NO_PRICES: Prices = {}

const priceLine = ({ before, after }: BulkEditRow): string[] => [
  `${priceText(before?.['sellingPricePaise'])} → ${priceText(after?.['sellingPricePaise'])}`,
]

/** What is typed, whatever the search hides by now. */
function readPrices(items: readonly Product[], prices: Prices) {
  // Blank or emptied boxes drop out here, so they are neither sent nor wrong.
  const typed = items.filter(({ id }) => prices[id]?.trim())
  const rows = typed.flatMap((item) => {
    const sellingPricePaise = rupeesToPaise(prices[item.id] ?? '')
    const productId = changeableId(item)
    // Zero and unreadable prices are falsy and give no row, just like an item without a changeable
    // id. Neither is lost silently, as both turn up in the lists below.
    return sellingPricePaise && productId ? [{ productId, sellingPricePaise }] : []
  })
  // An item can be in both wrong and unsent; one in rows is in neither.
  return {
    rows,
    wrong: typed.filter(({ id }) => !rupeesToPaise(prices[id] ?? '')),
    unsent: typed.filter((item) => changeableId(item) === null),
  }
}

/** A new price for each item whose price changed today. */
export function RateSheetScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const { items, isArriving, found, search, sought, setSearch, chips } = useBulkItems()
  const [prices, setPrices] = useState(NO_PRICES)
  // Reads all items rather than the found ones, so a price typed before a search is still sent and
  // still checked.
  const { rows, wrong, unsent } = useMemo(() => readPrices(items ?? [], prices), [items, prices])
  // Back to the shared empty object after a save, which also stops the question on leaving.
  const change = useBulkChange(() => setPrices(NO_PRICES))
  const { result, busy, closeResult } = change
  /** A failure is about the prices that were checked. */
  const [checked, setChecked] = useState(prices)
  // Asks before typed prices are thrown away. While a result is shown this stays quiet, as leave
  // handles going back then.
  const back = useAskedBack(result === null && prices !== NO_PRICES, onBack)
  const leave = () => {
    closeResult()
    // Reads the result of this render, so it still holds after closeResult. A confirmed one was
    // saved and ends the sheet; a preview merely closes.
    if (result?.confirmed) onBack()
  }
  useBackGuard(result !== null, leave)

  // Keeps its identity between renders, without which the memo on PriceRow would be of no use.
  const type = useCallback((id: string, text: string) => {
    setPrices((now) => ({ ...now, [id]: text }))
  }, [])
  if (result) {
    return (
      <ResultView
        result={result}
        change={change}
        linesOf={priceLine}
        onDone={leave}
        onBack={leave}
      />
    )
  }
  // One wrong price or unsent item holds back the whole sheet, so a preview covers every price
  // typed for the items at hand.
  const isReady = online && rows.length > 0 && wrong.length === 0 && unsent.length === 0 && !busy
  return (
    <Screen
      title={tr('Rate-change sheet')}
      sub={trf('{0} new prices typed', rows.length)}
      onBack={back}
      online={online}
    >
      {!online && <BulkOffline />}
      <Note>
        {tr(
          'Type the new price against each item that changed today, check the preview, then save. An empty box keeps the price.',
        )}
      </Note>
      {chips}
      <Input
        placeholder={tr('Search items…')}
        name=""
        value={search}
        onChangeText={setSearch}
        style={styles.search}
      />
      {(!found || isArriving) && <LoadingRows rows={6} />}
      {found?.length === 0 && !isArriving && <Note>{tr('No item matches.')}</Note>}
      {found && found.length > 0 && (
        <ScrollCard
          height={480}
          items={found}
          of={sought}
          idOf={({ id }) => id}
          renderRow={(item) => <PriceRow item={item} price={prices[item.id] ?? ''} onType={type} />}
        />
      )}
      {wrong[0] && (
        <Note tone="danger">
          {[
            tr('A price looks wrong — use rupees like 45 or 45.50.'),
            wrong.map(({ name }) => name).join(', '),
          ].join('\n')}
        </Note>
      )}
      {unsent[0] && (
        <Note tone="danger">
          {trf(
            '{0} has changes that are not synced yet. Sync first, or empty its box.',
            unsent[0].name,
          )}
        </Note>
      )}
      {change.problem && checked === prices ? <Note tone="danger">{change.problem}</Note> : null}
      <Btn
        label={busy ? tr('Checking…') : tr('Preview')}
        busy={busy}
        disabled={!isReady}
        onPress={() => {
          // Remembers which prices this check is about. The next keystroke makes a new object, so
          // checked === prices fails and an old problem disappears while the user corrects it.
          setChecked(prices)
          void change.check((keyed) => priceSheet(rows, keyed))
        }}
      />
    </Screen>
  )
}

interface PriceRowProps {
  item: Product
  price: string
  onType: (id: string, text: string) => void
}

/**
 * Typing changes the text of one row, so with memo the other rows skip drawing as long as their
 * item, price and onType are the same.
 */
const PriceRow = memo(function PriceRow({ item, price, onType }: PriceRowProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
          {item.name}
        </Text>
        <Text style={[styles.now, { color: t.textSecondary }]}>
          {formatPaise(item.sellingPricePaise ?? 0)}
        </Text>
      </View>
      <Input
        placeholder={tr('New price')}
        name=""
        aria-label={trf('New price of {0}', item.name)}
        keyboardType="decimal-pad"
        value={price}
        onChangeText={(text) => onType(item.id, text)}
        style={styles.box}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 6,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  now: { fontFamily: fonts.medium, fontSize: textSize.label },
  box: { width: 110 },
  search: { marginBottom: 10 },
})

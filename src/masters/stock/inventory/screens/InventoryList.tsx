/*
 * Puts together the inventory screen: value card, tabs, search, the list itself, and the texts for
 * when it is empty or may not be seen. The inventory hook owns the tab, the typed search and the
 * loads; this code picks the load that belongs to the tab and turns it into entries. Those entries
 * are drawn by memoised rows, so much here serves to keep their props stable. What an item is
 * known to be comes from a separate map, looked up by product id.
 */
import { type ReactNode, useCallback, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { hasFeature } from '#/trade/rules/templateFor'
import { offersExpiry } from '#/trade/rules/offersExpiry'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { ListScreen } from '#/ui/compact/ListScreen'
import { SwitchedOff } from '#/ui/compact/SwitchedOff'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useWay } from '#/ui/page/ways'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { useToday } from '#/ui/useToday'
import type { StockRow, StockViewItem } from '#/masters/stock/client'
import { type Entry, EntryRow } from '../parts/EntryRow'
import { StockValueCard } from '../parts/StockValueCard'
import { entriesOf } from '../entriesOf'
import type { Inventory, InventoryTab } from '../useInventory'
import type { useItemFacts } from '../useItemFacts'

interface InventoryListProps {
  online: boolean
  inventory: Inventory
  facts: ReturnType<typeof useItemFacts>
  onBack: () => void
  /**
   * Undefined where the tools are not on offer; the button is then left out.
   */
  onStockTools: (() => void) | undefined
  onOpen: (row: StockRow) => void
  /**
   * The out-of-stock and negative tabs list plain items rather than stock rows, hence a second
   * callback.
   */
  onOpenItem: (item: StockViewItem) => void
}

/** Why there is no list; null where there is one. */
function whyNone(online: boolean, refusal: unknown): ReactNode {
  // Asked first, because without a connection an earlier refusal says nothing useful.
  if (!online) {
    return tr(
      'Stock counts are kept on the server, because every counter and every device sells from the same shelf — a figure saved on this phone would be wrong the moment someone else made a bill. Reconnect to see them. You can keep billing meanwhile; each bill records what left the shelf and sends it up when you are back.',
    )
  }
  // Tested ahead of is403, so a module that is switched off gets its own notice even if the
  // refusal would pass for a missing right as well.
  if (isModuleOff(refusal)) return <SwitchedOff />
  // Other errors give null here and are shown in the empty part of the list, where the user can
  // try again.
  return is403(refusal)
    ? tr('Your account cannot see stock levels. Ask the owner to give you access.')
    : null
}

/** How much of each item there is, what runs low, and what has to go soon. */
export function InventoryList(props: InventoryListProps) {
  const { online, inventory, facts, onBack, onStockTools, onOpen, onOpenItem } = props
  const { tab, all, low, inView, view, expiry, value, reload } = inventory
  const { words } = useTemplate()
  const { profile } = useTradeView()
  // Whether the trade records a salt composition for its items; the rows hand this on for their
  // packs line.
  const hasStrips = profile.item.includes('saltComposition')
  // Worked out once for the whole list, so all rows count days from the same Indian calendar day.
  const today = indiaDay(useToday())
  // Depends on the data of the loads, not on the loads themselves, so a change of a loading flag
  // does not rebuild the entries and redraw the rows. The price is that entriesOf may use nothing
  // else of a load; if it ever does, that has to join the dependencies.
  const entries = useMemo(
    () => entriesOf({ tab, all, low, inView, view, expiry }),
    // Of the lists only what they hold counts.
    [tab, view, all.data, low.data, inView.data, expiry.data], // oxlint-disable-line react/exhaustive-deps
  )
  // A row learns its place in a card from its neighbours. Given heading, batch, batch, heading,
  // the batch at 1 is first because 0 is a heading, and the batch at 2 is last because 3 is one.
  // Past the end a heading is assumed, so the final row closes its card too. This is why entries
  // is a dependency.
  const renderItem = useCallback(
    ({ item: entry, index }: { item: Entry; index: number }) => (
      <EntryRow
        entry={entry}
        isFirst={index === 0 || entries?.[index - 1]?.is === 'heading'}
        isLast={(entries?.[index + 1]?.is ?? 'heading') === 'heading'}
        known={entry.is === 'stock' ? facts.get(entry.row.productId) : undefined}
        hasStrips={hasStrips}
        today={today}
        onOpen={onOpen}
        onOpenItem={onOpenItem}
      />
    ),
    [entries, facts, hasStrips, today, onOpen, onOpenItem],
  )
  // The loads that come in pages: a view tab uses inView and the stock tab uses all. For running
  // low and expiry it is null, so reaching the end asks for nothing and no "Show more" appears.
  const shown = view ? inView : tab === 'all' ? all : null
  // The load behind the current tab, paged or not; its error is what the empty part shows.
  const load = shown ?? (tab === 'low' ? low : expiry)
  // The note goes by the error of the main stock list whatever the tab, so a refusal there
  // explains the whole screen. In the empty part, entries still missing without an error mean
  // loading. The ways to bring in first stock wait until the stock tab has loaded and no search is
  // active, since an unmatched search does not mean an empty stock.
  return (
    <ListScreen
      title={tr(words.items)}
      onBack={onBack}
      right={onStockTools && <Btn kind="ghost" label={tr('Stock tools')} onPress={onStockTools} />}
      online={online}
      note={whyNone(online, all.error)}
      data={entries}
      keyOf={({ id }) => id}
      renderItem={renderItem}
      onEndReached={() => void shown?.more()}
      header={
        <>
          {value.data && <StockValueCard value={value.data} />}
          <Tabs inventory={inventory} facts={facts} />
          {tab === 'all' && <Search inventory={inventory} />}
        </>
      }
      empty={
        <View>
          <ScreenState
            loading={!entries && !load.error}
            error={load.error}
            isEmpty
            empty={emptyOf(tab, inventory.search !== '')}
            onRetry={reload}
            skeletonRows={tab === 'all' ? 5 : 3}
          />
          {entries && tab === 'all' && inventory.search === '' && <FirstStock />}
        </View>
      }
      footer={
        <>
          {shown?.hasMore && shown.data && (
            <View style={styles.more}>
              <Foot>
                {trf(
                  'Showing {0} of {1}. Search to find the rest.',
                  shown.data.items.length,
                  shown.data.pagination.total,
                )}
              </Foot>
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void shown.more()} />
            </View>
          )}
          <TabFoot tab={tab} isEmpty={!entries?.length} />
          <Foot>
            {tr(
              'Open an item to correct its count or set its reorder and overstock levels. Moving stock between godowns is under Godowns. Stock in and out of many items, a whole-shop stock count, reorder and stock reports are under Stock tools.',
            )}
          </Foot>
        </>
      }
    />
  )
}

function Tabs({ inventory, facts }: Pick<InventoryListProps, 'inventory' | 'facts'>) {
  const { tab, setTab, low, value, batches } = inventory
  const template = useTemplate()
  const { profile, sections, prefOn } = useTradeView()
  // One item that tracks batches is enough. Scans the whole map, so it is repeated only when facts
  // is replaced.
  const hasBatches = useMemo(
    () => [...facts.values()].some(({ tracksBatches }) => tracksBatches),
    [facts],
  )
  // The template must have the expiry feature, and beyond that either the trade's item form has a
  // batch block or some item already tracks batches.
  const isExpiryOn =
    hasFeature(template, 'expiry') && (profile.itemBlocks.includes('batch') || hasBatches)
  const counts = batches.data
  // Counts are undefined until their loads arrive, which keeps an unknown number apart from 0. The
  // stock tab carries none.
  const items: { key: InventoryTab; label: string; count?: number | undefined }[] = [
    { key: 'all', label: tr('In stock') },
    { key: 'low', label: tr('Running low'), count: low.data?.length },
    { key: 'out', label: tr('Out of stock'), count: value.data?.outCount },
    { key: 'negative', label: tr('Negative'), count: value.data?.itemsNegative },
  ]
  // Added last, so the other tabs keep their places whether or not expiry is offered.
  if (offersExpiry(template.key, isExpiryOn, sections, prefOn('item.batch'), hasBatches)) {
    // Adds batches soon to expire and those already expired: 3 and 2 give 5. Undefined until the
    // counts are loaded.
    items.push({
      key: 'expiry',
      label: tr('Expiry'),
      count: counts && counts.nearExpiry + counts.expired,
    })
  }
  return <Chips label={tr('Stock')} items={items} value={tab} onChange={setTab} />
}

/**
 * Writes to typed, while the list and its empty text go by the separate search value. The useTheme
 * call inside the props is still a hook and must run on each render.
 */
function Search({ inventory: { typed, setTyped } }: Pick<InventoryListProps, 'inventory'>) {
  return (
    <TextField
      t={useTheme()}
      name=""
      placeholder={tr('Search name or code')}
      value={typed}
      onChangeText={setTyped}
      autoCorrect={false}
      enterKeyHint="search"
    />
  )
}

/** The two ways in which goods come into an empty stock. */
function FirstStock() {
  // A way that is not open to this user gives nothing to call, and its button is left out, so
  // there may be two buttons, one or none.
  const byHand = useWay({ name: 'stockPro', tab: 'inout' })
  const byBill = useWay({ name: 'newPurchaseBill' })
  return (
    <View style={styles.ways}>
      {byHand && <Btn label={tr('Stock in')} onPress={byHand} style={styles.way} />}
      {byBill && (
        <Btn kind="ghost" label={tr('New purchase bill')} onPress={byBill} style={styles.way} />
      )}
    </View>
  )
}

/**
 * Has a case for each tab and no default, so under strict checks TypeScript reports a newly added
 * tab that lacks a text here. Searching matters to the stock tab alone, as that is where the
 * search field stands.
 */
function emptyOf(tab: InventoryTab, isSearching: boolean): { title: string; body: string } {
  switch (tab) {
    case 'all':
      return isSearching
        ? { title: tr('No match'), body: tr('Nothing matched that name or code.') }
        : {
            title: tr('Nothing in stock yet'),
            body: tr(
              'An item appears here once its first stock has been recorded, by hand or with a purchase bill. Items you have added but never stocked are under Items.',
            ),
          }
    case 'low':
      return {
        title: tr('Nothing is running low'),
        body: tr(
          'Anything that drops below its reorder level shows up here. If you have never set reorder levels, nothing can be flagged — open an item under In stock to set one.',
        ),
      }
    case 'out':
      return {
        title: tr('Nothing is out of stock'),
        body: tr('Every item you track stock for has some on hand.'),
      }
    case 'negative':
      return {
        title: tr('Nothing is negative'),
        body: tr('No item has been billed out beyond what was recorded in.'),
      }
    case 'expiry':
      // The 30 days are plain words in the text, not taken from a setting, so a change to the
      // period has to be made here as well.
      return {
        title: tr('Nothing expiring'),
        body: tr(
          'Batches and expiry dates are recorded on the bill for items you track that way. Nothing you hold is expired or due within the next 30 days.',
        ),
      }
  }
}

function TabFoot({ tab, isEmpty }: { tab: InventoryTab; isEmpty: boolean }) {
  // Entries not yet loaded count as empty too, so the advice does not appear before the rows it
  // speaks of.
  if (isEmpty || (tab !== 'negative' && tab !== 'expiry')) return null
  return (
    <Foot>
      {tab === 'negative'
        ? tr(
            'More was billed out than was ever recorded in — usually a purchase or opening stock that was never entered. Open the item and adjust it once you have counted the shelf.',
          )
        : tr(
            'Selling an expired batch is blocked when you make the bill. To write it off, use Stock tools → Stock out with the reason Expired.',
          )}
    </Foot>
  )
}

/**
 * The two buttons share the width and wrap onto a second line where the screen is narrow.
 */
const styles = StyleSheet.create({
  more: { gap: 10 },
  ways: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 14 },
  way: { flexGrow: 1 },
})

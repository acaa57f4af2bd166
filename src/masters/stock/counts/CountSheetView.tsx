/*
 * Shows one stock count as a searchable list and takes its quantities from typing, the camera or a
 * code reader. The rows that useCountSheet supplies, together with lines added by hand, are
 * filtered by the find field and laid out as size grids followed by plain rows. Typing goes
 * straight to the hook's type, while a code goes through scan, which either adds one or puts the
 * item's name in the find field. useClosing does the cancelling and posting, whose buttons appear
 * only on an open count without a counter.
 */
import { useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { nameText, searchText } from '#/billing/searchText'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trf } from '#/i18n/tr'
import { beep } from '#/platform/beep'
import { Words } from '#/ui/Words'
import { useBackGuard } from '#/shell/backGuards'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { ListScreen } from '#/ui/compact/ListScreen'
import { Note } from '#/ui/compact/Note'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { lineKey, type StockCountLine } from '../rules/countSheets'
import { BillsBefore } from './parts/BillsBefore'
import { CountGrid } from './parts/CountGrid'
import { CountRow } from './parts/CountRow'
import { CountTotals } from './parts/CountTotals'
import { countLayout, type SizeGrid, withPending } from './rules/countRows'
import { blindSheet, mayCancelCount } from './rules/countTexts'
import { notOnSheet } from './rules/notOnSheet'
import { countedBySheet, countedWith } from './rules/rowFacts'
import { useClosing } from './useClosing'
import { useCountSheet } from './useCountSheet'

/** Given by the counter, where counts are made and not approved. */
export interface CounterCount {
  /**
   * True makes the view blind whatever the sheet says; false does not lift it, since a sheet that
   * is blind by itself stays so here, too.
   */
  blind: boolean
}

interface CountSheetViewProps {
  id: string
  title: string
  counter: CounterCount | undefined
  onOpenBill: ((id: string) => void) | undefined
  onClose: () => void
}

type Entry = { is: 'grid'; grid: SizeGrid } | { is: 'row'; row: StockCountLine }

const liveItems = () => products.query(eq('deleted_at', null))
const READ = ['name', 'barcode', 'sku', 'auto_part', 'server_id', 'unit_rates'] as const

/**
 * Two batches of one item share a productId, so the key of a row takes in the batch. The same key
 * looks up the row's quantity in onSheet, so it has to stay in step with the keys made by
 * countedBySheet.
 */
const entryKey = (entry: Entry): string =>
  entry.is === 'grid' ? entry.grid.articleId : lineKey(entry.row.productId, entry.row.batchId)

/**
 * Makes codes comparable: ' AB-1 ' and 'ab-1' both give 'ab-1'. Null and undefined give an empty
 * string, so a caller must turn away an empty search before it compares.
 */
const plain = (text: string | null | undefined): string => text?.trim().toLowerCase() ?? ''

/** The shelves against the books, item by item. */
export function CountSheetView(props: CountSheetViewProps) {
  const { id, title, counter, onOpenBill, onClose } = props
  const t = useTheme()
  const { online } = useConnection()
  const { sheet, rows, waiting, isUnanswered, error, type, addOne } = useCountSheet(id, online)
  // Counts lines, not pieces: 8 of one item and 5 of another make 2. Above zero it keeps posting
  // disabled, and cancelling too while an answer is missing.
  const waitingCount = Object.keys(waiting).length
  const closing = useClosing(id, sheet?.count.status, onClose)
  const items = useQuery(liveItems, [], READ)
  // Keyed by server id, because that is what a line has as its productId.
  const packs = useMemo(
    () => new Map(items?.map(({ serverId, unitRates }) => [serverId, unitRates])),
    [items],
  )
  const [find, setFind] = useState('')
  const [last, setLast] = useState('')
  /** Said to be here, though the sheet has no line for them yet. */
  const [here, setHere] = useState<readonly StockCountLine[]>([])
  useBackGuard(true, onClose)

  // False also while no sheet has come, so nothing can be typed or scanned before then.
  const isOpen = sheet?.count.status === 'OPEN'
  const isBlind = counter?.blind === true || blindSheet(sheet)
  const onSheet = useMemo(() => (sheet ? countedBySheet(sheet) : new Map<string, null>()), [sheet])
  // Grids come before plain rows; renderItem relies on that order to find where the run of rows
  // begins.
  const entries = useMemo(() => {
    const sought = plain(find)
    const name = searchText(sought)
    const known = new Set(rows.map(({ productId }) => productId))
    // Once the sheet has a line for the item, the one added by hand gives way, or the item would
    // stand there twice.
    const added = here.filter(({ productId }) => !known.has(productId))
    const all = added.length > 0 ? [...withPending(added, waiting), ...rows] : rows
    // A name may match in part, but an sku has to match whole: 'ab-1' does not find 'AB-12' by its
    // sku.
    const isSought = (row: StockCountLine) =>
      nameText(row.name).includes(name) || plain(row.sku) === sought
    const found = new Set(sought ? all.filter(isSought).map(({ productId }) => productId) : [])
    // An article that is found by its code brings its sizes: it is counted by those.
    const shown = sought
      ? all.filter((row) => found.has(row.productId) || found.has(row.parentProductId ?? ''))
      : all
    const layout = countLayout(shown)
    return [
      ...layout.blocks.map((grid): Entry => ({ is: 'grid', grid })),
      ...layout.plain.map((row): Entry => ({ is: 'row', row })),
    ]
  }, [rows, here, waiting, find])
  // The offers need an empty list, so they go once a line is added and shown.
  const isNotFound = isOpen && !isBlind && entries.length === 0
  const offered = isNotFound ? notOnSheet(items ?? [], find) : []

  /** What the scanner shows; null when no item has the code. */
  const scan = (code: string): string | null => {
    const sought = plain(code)
    // An empty code would equal the barcode of the first row that has none, and that item would be
    // counted.
    if (!sought || !isOpen) return null
    const row = rows.find((one) => plain(one.barcode) === sought || plain(one.sku) === sought)
    const item = row ? null : findByCode(items ?? [], code)
    const productId = row?.productId ?? item?.serverId
    if (!productId) return null
    const own = rows.filter((one) => one.productId === productId)
    const name = own[0]?.name ?? item?.name ?? ''
    // The length is tested because every holds for an empty list, and an item without a row is to
    // be added by addOne. An item counted as a whole has a row without a batch and takes the scan
    // as well.
    if (own.length > 0 && own.every(({ batchId }) => batchId)) {
      // Which of its batches this is stands on the pack: it is typed there.
      setFind(name)
      return name
    }
    // The name goes back without waiting, and the running total comes through the callback: three
    // packets on top of 4 end with 7.
    void addOne(productId, (total) => setLast(`${name} · ${total}`))
    return name
  }
  // A name means the code was dealt with, even if it only filled the find field; null alone beeps.
  useReaderCodes((code) => {
    if (scan(code) !== null) return
    beep()
    setLast(trf('No item has the code {0}.', code))
  })

  const onType = isOpen ? type : null
  // The first plain row is the one with no row before it: after two grids and with three rows,
  // index 2 is first and index 4 last. entries is a dependency because both ends shift when the
  // list changes.
  const renderItem = useCallback(
    ({ item: entry, index }: { item: Entry; index: number }) =>
      entry.is === 'grid' ? (
        <CountGrid grid={entry.grid} onSheet={onSheet} isBlind={isBlind} onType={onType} />
      ) : (
        <CountRow
          row={entry.row}
          packs={packs.get(entry.row.productId)}
          onSheet={onSheet.get(entryKey(entry))}
          isBlind={isBlind}
          onType={onType}
          isFirst={entries[index - 1]?.is !== 'row'}
          isLast={index === entries.length - 1}
        />
      ),
    [entries, packs, onSheet, isBlind, onType],
  )
  // Shown only while there is no sheet; once there is one, the error stands in a note above the
  // list instead.
  const missing = error
    ? error
    : online
      ? tr('Reading…')
      : tr('Open this count once with a connection; after that it works offline.')
  return (
    <ListScreen
      title={title}
      onBack={onClose}
      online={online}
      data={sheet ? entries : []}
      keyOf={entryKey}
      renderItem={renderItem}
      header={
        <View style={styles.head}>
          <Btn kind="ghost" label={tr('← All counts')} onPress={onClose} />
          {sheet && (
            <CountTotals
              sheet={sheet}
              counted={countedWith(sheet, onSheet, waiting)}
              waitingCount={waitingCount}
              isKept={!online || isUnanswered}
              isBlind={isBlind}
            />
          )}
          {/* Nobody scrolls past ten thousand items to end a count. */}
          {sheet && (
            <>
              {[error, closing.problem].filter(Boolean).map((problem) => (
                <Note key={problem} tone="danger">
                  {problem}
                </Note>
              ))}
              {isOpen && onOpenBill && <BillsBefore sheet={sheet} onOpenBill={onOpenBill} />}
              {isOpen && !counter && (
                <View style={styles.ends}>
                  {mayCancelCount(sheet, waitingCount) && (
                    <Btn
                      kind="danger"
                      label={tr('Cancel count')}
                      // It would drop what is on its way.
                      disabled={!online || closing.busy || (isUnanswered && waitingCount > 0)}
                      onPress={closing.askToCancel}
                      style={styles.end}
                    />
                  )}
                  {!blindSheet(sheet) && (
                    <Btn
                      label={tr('Post adjustments')}
                      busy={closing.busy}
                      disabled={!online || waitingCount > 0}
                      onPress={() => void closing.askToPost()}
                      style={styles.end}
                    />
                  )}
                </View>
              )}
              {isOpen && (
                <Foot>{footOf(online && waitingCount > 0, isBlind || counter !== undefined)}</Foot>
              )}
            </>
          )}
          {isOpen && (
            <>
              <View style={styles.find}>
                <View style={styles.field}>
                  <TextField
                    t={t}
                    name=""
                    placeholder={tr('Find an item')}
                    value={find}
                    onChangeText={setFind}
                    onSubmitEditing={() => {
                      // The scan may have put the name of an item there, whose batches are to be typed.
                      if (scan(find) !== null) setFind((now) => (now === find ? '' : now))
                    }}
                    autoCorrect={false}
                    enterKeyHint="search"
                  />
                </View>
                <ScanButton
                  compact
                  continuous
                  title={tr('Scan to count — each packet adds one')}
                  onCode={scan}
                  status={last}
                />
              </View>
              {last !== '' && <Words>{last}</Words>}
              {offered.map((one) => (
                <Btn
                  key={one.productId}
                  kind="ghost"
                  label={trf('{0} is here, too', one.name)}
                  onPress={() => setHere((now) => [...now, one])}
                />
              ))}
              {/* Else its packs are typed with another batch, whose expiry is not theirs, or left out. */}
              {rows.some(({ batchId }) => batchId) && (
                <Words>
                  {tr(
                    'A batch that is not listed comes in with its supplier’s bill. If there is none, enter it under Stock in / out.',
                  )}
                </Words>
              )}
            </>
          )}
        </View>
      }
      footer={sheet ? undefined : <Foot whole>{missing}</Foot>}
    />
  )
}

/**
 * Sending goes before the rest, so the words about posting return only when nothing waits or the
 * phone is offline.
 */
const footOf = (isSending: boolean, isOwnersToPost: boolean): string =>
  isSending
    ? tr('Sending your counts…')
    : isOwnersToPost
      ? tr('The owner checks the differences and posts them in Orvanta.')
      : tr('Nothing changes your stock until you press Post adjustments.')

const styles = StyleSheet.create({
  head: { gap: 12, marginBottom: 14 },
  find: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  field: { flex: 1 },
  ends: { flexDirection: 'row', gap: 10 },
  end: { flex: 1 },
})

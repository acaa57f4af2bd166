/*
 * Lets staff fill in an open stock count by scanning, by typing a code, or by typing a quantity
 * for a row. Until a count is chosen the view offers the choice; after that the sheet lists its
 * rows. The three ways of counting end in the same add call, which answers with a new total or a
 * problem. A scan adds one, the number pad adds what was typed, and neither replaces the quantity
 * that is there.
 */
import { useReaderCodes } from '../../../ui/reader/useReaderCodes'
import { useMemo, useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ScanButton } from '../../../devices/scan/ScanButton'
import { tr, trf } from '../../../i18n/tr'
import { qtyText } from '../../../masters/stock/rules/countSheets'
import { Chips } from '../../../ui/compact/Chips'
import { Words } from '../parts/Words'
import { type SearchField, SearchRow } from '../parts/SearchRow'
import { itemOfCode } from '../rules/lookUp'
import { CountChoice } from './CountChoice'
import { FullView } from './FullView'
import { ListRow } from './ListRow'
import { NumPad } from './NumPad'
import type { Hub } from './useFloorHub'
import { type CountRow, useOpenCounts } from './useOpenCounts'
import type { FloorHubInputs } from './FloorHub'

type Counts = ReturnType<typeof useOpenCounts>

interface StockCountViewProps {
  inputs: FloorHubInputs
  hub: Hub
}

/** Counts the shop shelf by shelf: each packet that is scanned adds one. */
export function StockCountView({ inputs, hub }: StockCountViewProps) {
  const counts = useOpenCounts(inputs.shop, inputs.online)
  const { chosen } = counts
  const close = () => {
    hub.close()
    hub.flush()
  }
  return (
    <FullView title={chosen?.name ?? tr('Stock count')} onBack={close} list={chosen !== null}>
      {chosen ? (
        <Sheet hub={hub} counts={counts} />
      ) : (
        <CountChoice counts={counts} online={inputs.online} />
      )}
    </FullView>
  )
}

function Sheet({ hub, counts }: { hub: Hub; counts: Counts }) {
  const safe = useSafeAreaInsets()
  const { open = [], chosen, choose, rows, add } = counts
  const [find, setFind] = useState('')
  const searchField = useRef<SearchField>(null)
  // The row as it was when pressed; null means that the number pad is closed.
  const [typing, setTyping] = useState<CountRow | null>(null)
  // Outcome of the latest scan, a total or a problem. The scan button and the line above the list
  // both show it.
  const [last, setLast] = useState('')
  const nameOf = ({ name, productId }: CountRow) =>
    name || (hub.itemOf(productId)?.name ?? tr('Item'))

  // The search looks at names only. Codes take the other path, through enter.
  const sought = find.trim().toLowerCase()
  const shown = useMemo(
    () => (sought ? rows.filter(({ name }) => name.toLowerCase().includes(sought)) : rows),
    [rows, sought],
  )
  // Null means not counted, so a shelf that was counted as zero is in this number.
  const counted = rows.filter(({ quantity }) => quantity !== null).length

  /** Adds one of the item that has the code; its name, or null when there is none to count. */
  const scan = (code: string): string | null => {
    // The code is trimmed and put in capitals before it is compared whole, so "ab12 " finds a row
    // with the code AB12.
    const row = rows.find(({ codes }) => codes.includes(code.trim().toUpperCase()))
    // An item that is not among the rows can still be counted if the phone knows its code. It
    // needs a server id, because counts are kept by that.
    const item = row ? null : itemOfCode(hub.items ?? [], code)
    const productId = row?.productId ?? item?.serverId
    if (!productId) return null
    const name = row ? nameOf(row) : (item?.name ?? '')
    // Not awaited: the name goes back to the scanner at once, and the total or the problem follows
    // in the status.
    void add(productId, '1').then((done) =>
      setLast('total' in done ? `${name} · ${qtyText(done.total)}` : done.problem),
    )
    return name
  }
  // True means that the code was taken. Otherwise the text stays in the field and goes on working
  // as a name search. The test is for null because an empty name still stands for a counted item.
  const enter = (text: string): boolean => {
    if (scan(text) === null) return false
    searchField.current?.clear()
    return true
  }
  useReaderCodes(enter)
  return (
    <>
      <View style={styles.find}>
        <SearchRow
          ref={searchField}
          onSearch={setFind}
          onEnter={enter}
          hint={tr('Type a name or a code')}
        />
        <ScanButton
          compact
          continuous
          title={tr('Scan to count — each packet adds one')}
          onCode={scan}
          status={last}
        />
      </View>
      {open.length > 1 && (
        <Chips
          label={tr('Which count is this for?')}
          items={open.map(({ id, name }) => ({ key: id, label: name }))}
          value={chosen?.id ?? ''}
          onChange={choose}
        />
      )}
      <Words>
        {[trf('{0} of {1} counted', counted, rows.length), last].filter(Boolean).join(' · ')}
      </Words>
      <FlatList
        data={shown}
        keyExtractor={({ productId }) => productId}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: safe.bottom + 24 }}
        renderItem={({ item: row }) => (
          <ListRow
            title={nameOf(row)}
            sub={stateOf(row)}
            tone={row.waits ? 'warning' : undefined}
            onPress={() => setTyping(row)}
          />
        )}
      />
      {typing && (
        <NumPad
          title={nameOf(typing)}
          lines={[
            typing.quantity
              ? trf('Counted so far: {0}. What you type is added to it.', qtyText(typing.quantity))
              : tr('Not counted yet. Type how many you counted here.'),
          ]}
          start=""
          saveLabel={tr('Add to count')}
          onSave={async (typed) => {
            // With 5 counted so far, typing 3 is meant to make 8. A problem is handed back to the
            // pad, which stays open; only success closes it.
            const done = await add(typing.productId, typed)
            if ('problem' in done) return done.problem
            setTyping(null)
            return null
          }}
          onClose={() => setTyping(null)}
        />
      )}
    </>
  )
}

function stateOf({ quantity, waits }: CountRow): string {
  if (quantity === null) return tr('Not counted yet')
  const counted = trf('Counted: {0}', qtyText(quantity))
  return waits ? `${counted} · ${tr('Waiting to be sent')}` : counted
}

const styles = StyleSheet.create({
  find: { flexDirection: 'row', alignItems: 'center', gap: 10, marginVertical: 12 },
})

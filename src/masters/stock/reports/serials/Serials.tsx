/*
 * Looks units up by serial number and shows, per product, how many are in stock, sold and removed.
 * Typed text and codes from the scan button or a reader all end in `find`, which sets `sought`;
 * that drives the lookup whose units appear as `FoundUnit`. A separate load fills the product
 * rows. Pressing a row, or the button for every unit, sets `view`, which opens `SerialUnitsList`,
 * and a change made there reloads the counts.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { whyFailed } from '#/ui/compact/whyFailed'
import { ReadFailed } from '#/masters/stock/parts/ReadFailed'
import { useLoad } from '#/ui/page/useLoad'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { lookupSerial, serialReport } from '#/masters/stock/inventory/client'
import { ListRow } from '#/masters/stock/inventory/parts/ListRow'
import { FoundUnit } from './FoundUnit'
import { SerialUnitsList, type UnitsView } from './SerialUnitsList'

/**
 * Counted after trimming, so "ab " is still too short and "ab1" is enough.
 */
const SHORTEST = 3

/** Finds a phone or a vehicle by its number, and lists all that have one. */
export function Serials({ online }: { online: boolean }) {
  // Returning here keeps `SerialDesk` unmounted, so its loads and reader hook do not run offline.
  // Losing the connection also drops what was typed and found.
  if (!online) return <Note>{tr('Serial lookup needs a connection.')}</Note>
  return <SerialDesk />
}

function SerialDesk() {
  const t = useTheme()
  const [typed, setTyped] = useState('')
  // The trimmed text last searched for, kept apart from `typed` so that a keystroke alone asks the
  // server nothing.
  const [sought, setSought] = useState('')
  // Null while the list is closed; a view without a `productId` stands for every unit.
  const [view, setView] = useState<UnitsView | null>(null)
  // Null instead of a loader while `sought` is empty, so no lookup goes out before the first
  // search.
  const found = useLoad(sought ? async () => (await lookupSerial(sought)).items : null, [sought])
  const counts = useLoad(async () => (await serialReport()).products)

  const isLong = (text: string) => text.trim().length >= SHORTEST
  const find = (text: string) => {
    // The Find button is disabled for short text, but the keyboard's search key and scanned codes
    // arrive here unchecked.
    if (!isLong(text)) return
    // The same number again asks again: the unit may have been sold meanwhile.
    if (text.trim() === sought) void found.reload()
    else setSought(text.trim())
  }
  // Passes `code` straight to `find`, because `typed` still holds the old text until the next
  // render. A code "ab12" is searched as it came and answered with "AB12"; "ab" only fills the
  // field and gives null.
  const takeCode = (code: string): string | null => {
    setTyped(code)
    find(code)
    return isLong(code) ? code.toUpperCase() : null
  }
  useReaderCodes(takeCode)
  return (
    <>
      <View style={styles.top}>
        <View style={styles.field}>
          <TextField
            t={t}
            placeholder={tr('Serial or IMEI number')}
            autoCapitalize="characters"
            autoCorrect={false}
            enterKeyHint="search"
            submitBehavior="submit"
            value={typed}
            onChangeText={setTyped}
            onSubmitEditing={() => find(typed)}
          />
        </View>
        <View style={styles.buttons}>
          <ScanButton compact onCode={takeCode} />
          <Btn label={tr('Find')} disabled={!isLong(typed)} onPress={() => find(typed)} />
        </View>
      </View>
      {sought !== '' && (
        <View style={styles.found}>
          {Boolean(found.error) && (
            <Note tone="danger">{whyFailed(found.error, tr('see stock'))}</Note>
          )}
          {found.loading && <Note>{tr('Reading…')}</Note>}
          {found.data?.length === 0 && <Note>{tr('No serial matches that.')}</Note>}
          {found.data?.map((unit) => (
            <FoundUnit key={unit.id} unit={unit} />
          ))}
        </View>
      )}
      <Label>{tr('SERIAL ITEMS')}</Label>
      <Btn
        kind="ghost"
        label={tr('Every unit in stock')}
        onPress={() => setView({ name: tr('Every unit in stock') })}
      />
      {view && (
        <SerialUnitsList
          view={view}
          onClose={() => setView(null)}
          onChanged={() => void counts.reload()}
        />
      )}
      {Boolean(counts.error) && <ReadFailed error={counts.error} onRetry={counts.reload} />}
      {!counts.data && !counts.error && <Foot>{tr('Reading…')}</Foot>}
      {counts.data?.length === 0 && (
        <Foot>{tr('No item tracks serial numbers yet. Turn it on when you add the item.')}</Foot>
      )}
      {counts.data && counts.data.length > 0 && (
        <Card flush style={styles.items}>
          {counts.data.map(({ productId, name, inStock, sold, removed }, at, all) => (
            <ListRow
              key={productId}
              name={name}
              facts={trf('{0} in stock · {1} sold · {2} removed', inStock, sold, removed)}
              value=""
              isFirst={at === 0}
              isLast={at === all.length - 1}
              onPress={() => setView({ productId, name })}
            />
          ))}
        </Card>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: 8 },
  field: { flex: 1, minWidth: 0 },
  // As high as the field, which keeps room below itself.
  buttons: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  found: { gap: 10, marginBottom: 14 },
  items: { marginTop: 12 },
})

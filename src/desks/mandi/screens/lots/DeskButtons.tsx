import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trk } from '#/i18n/tr'
import { SHORTEST_CODE } from '#/platform/readerCodes'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Input } from '#/ui/doc/Input'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { lotIdFromScan } from '#/desks/mandi/rules/lotQr'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import { VehiclesPanel } from './VehiclesPanel'

const VIEWS = [
  ['sales', trk('Auction sales')],
  ['bills', trk('Buyer bills')],
  ['pattis', trk('Pattis')],
  ['reports', trk('Mandi reports')],
  ['settings', trk('Commission & charges')],
] as const

/** From the list to the desk's other views, or straight to the lot whose tag is scanned. */
export function DeskButtons({ onOpen }: { onOpen: (next: MandiMode) => void }) {
  const [hasVehicles, setHasVehicles] = useState(false)
  const [scanned, setScanned] = useState('')
  const openScanned = (text: string): boolean => {
    const id = lotIdFromScan(text)
    if (id) onOpen({ mode: 'lot', id })
    return id !== null
  }
  // What is no tag stays in the field, which says so.
  const take = (text: string) => setScanned(openScanned(text) ? '' : text)
  useReaderCodes(take)
  return (
    <>
      <BtnRow>
        {VIEWS.map(([mode, title]) => (
          <Btn key={mode} kind="ghost" label={tr(title)} onPress={() => onOpen({ mode })} />
        ))}
        <Btn
          kind="ghost"
          label={tr('Vehicles & drivers')}
          onPress={() => setHasVehicles((now) => !now)}
        />
      </BtnRow>
      <View style={styles.scan}>
        <View style={styles.tag}>
          <View style={styles.typed}>
            <Input
              placeholder={tr('Scan a lot tag (QR)')}
              autoCapitalize="none"
              value={scanned}
              onChangeText={take}
            />
          </View>
          <ScanButton
            compact
            onCode={(code) => (openScanned(code) ? code : null)}
            miss={() => tr('This is not the code of a lot tag')}
          />
        </View>
        {scanned.length >= SHORTEST_CODE && (
          <Words tone="danger">{tr('This is not the code of a lot tag')}</Words>
        )}
      </View>
      {hasVehicles && <VehiclesPanel />}
    </>
  )
}

const styles = StyleSheet.create({
  scan: { marginTop: 2, marginBottom: 10 },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  typed: { flex: 1 },
})

import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr } from '#/i18n/tr'
import { chassisFromScan, vinWarning } from '#/trade/rules/fieldScan'
import { Body } from '#/ui/page/Body'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { allotVehicleDeal } from '../client'
import type { PanelProps } from './DealPanel'

/** Gives the customer one vehicle of the stock. */
export function AllotForm({ v, onTyped, onDone }: PanelProps) {
  const [chassisNo, setChassisNo] = useState('')
  const { busy, error, run } = useRun(onDone)
  const type = (text: string) => {
    setChassisNo(text)
    onTyped()
  }
  return (
    <>
      <View style={styles.row}>
        <View style={styles.grow}>
          <TextBox
            kind="capitals"
            label={tr('Chassis no.')}
            max={25}
            value={chassisNo}
            onChange={type}
          />
        </View>
        <ScanButton
          compact
          onCode={(code) => {
            const scanned = chassisFromScan(code)
            if (scanned) type(scanned)
            return scanned || null
          }}
        />
      </View>
      {vinWarning(chassisNo) !== null && (
        <Body dim>{tr('A full chassis number has 17 characters, without I, O and Q.')}</Body>
      )}
      <FormFoot
        label={tr('Allot this vehicle')}
        busy={busy}
        problem={error}
        disabled={chassisNo.trim() === ''}
        onSave={() => run(() => allotVehicleDeal(v.id, chassisNo.trim()))}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
})

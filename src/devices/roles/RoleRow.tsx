/*
 * Shows one device with its setup, its last test result and a way to test it again. Printer roles,
 * the drawer included, send a job through the shared device state, while the scanner is tested
 * here by catching what it types into a field. Both paths end in the same record of results, which
 * this row then reads back. A scale has neither a test nor a result line.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { shortDateTime } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { LABEL_SIZES } from '../labels/rules/labelJob'
import { kindText } from '../print/ThermalPrinterCard'
import { type DeviceRole, ROLE_WORDS } from './rules/deviceRoles'
import type { DeviceRoles, PrinterRole } from './useDeviceRoles'

/**
 * Counted after trimming: “ 1234 ” passes with 4 characters, “123” is recorded as a failed test.
 */
const SHORTEST_CODE = 4

/**
 * Kitchen and label have no printer of their own: both lean on the one saved printer, so without
 * it they read as not set up.
 */
function detailOf(role: DeviceRole, { printer, hasDrawer }: DeviceRoles): string {
  const notSetUp = tr('Not set up')
  switch (role) {
    case 'bill':
      return printer
        ? [kindText(printer.kind), printer.name, `${printer.width} mm`].join(' · ')
        : tr('No printer picked: slips go to your printer app through the share sheet.')
    case 'kitchen':
      return printer ? [tr('Uses the bill printer'), printer.name].join(' · ') : notSetUp
    case 'label': {
      // The first size in the list is also the one that the test label is printed in, so the row
      // names what will come out.
      const [{ widthMm, heightMm }] = LABEL_SIZES
      const size = `${widthMm} x ${heightMm} mm`
      return printer ? [tr('Uses the saved Bluetooth printer'), size, 'TSPL'].join(' · ') : notSetUp
    }
    case 'drawer':
      return hasDrawer ? tr('Plugged into the bill printer') : notSetUp
    case 'scanner':
      return tr('The phone camera, or a Bluetooth scanner in keyboard mode')
    case 'scale':
      return tr('Weighing scales are not read on the phone yet.')
  }
}

interface RoleRowProps {
  role: DeviceRole
  use: DeviceRoles
}

/** One device of the shop: how it is set up, a test, and how the last one ended. */
export function RoleRow({ role, use }: RoleRowProps) {
  const result = use.results[role]
  // Stays undefined without a result, and is read only in the branch that has one.
  const when = result && shortDateTime(result.at)
  return (
    <View style={styles.row}>
      <Body strong>{tr(ROLE_WORDS[role])}</Body>
      <Body>{detailOf(role, use)}</Body>
      {role !== 'scale' && (
        <Body dim>
          {result
            ? [`${result.ok ? '●' : '○'} ${result.text}`, when].join(' · ')
            : tr('Not tested on this phone yet')}
        </Body>
      )}
      {role === 'scanner' ? (
        <ScannerTest onRead={(ok, text) => use.record(role, ok, text)} />
      ) : (
        role !== 'scale' && <PrinterTest role={role} use={use} />
      )}
    </View>
  )
}

/**
 * Offers no button until there is something to send to. The drawer opens through the printer, so
 * it needs both a saved printer and its own switch turned on.
 */
function PrinterTest({ role, use }: { role: PrinterRole; use: DeviceRoles }) {
  // One value covers all roles: the row under test shows as busy, and the others are disabled
  // until it ends.
  const { printer, hasDrawer, testing, test } = use
  if (!printer || (role === 'drawer' && !hasDrawer)) return null
  return (
    <Btn
      ghost
      label={testing === role ? tr('Testing…') : tr('Test')}
      busy={testing === role}
      disabled={testing !== null}
      onPress={() => void test(role)}
    />
  )
}

/** A reader types like a keyboard, and ends with Enter. */
function ScannerTest({ onRead }: { onRead: (ok: boolean, text: string) => void }) {
  // Null means idle and shows the button; any string, even the empty one, means the field is open
  // and waiting.
  const [typed, setTyped] = useState<string | null>(null)
  if (typed === null) return <Btn ghost label={tr('Test')} onPress={() => setTyped('')} />
  // Enter ends the test either way, a code that is too short being recorded as a failure. Leaving
  // the field only closes it and records nothing.
  const read = (text: string) => {
    const code = text.trim()
    const ok = code.length >= SHORTEST_CODE
    onRead(ok, ok ? trf('Read the code {0}', code) : tr('No code arrived.'))
    setTyped(null)
  }
  return (
    <Field
      label={tr('Scan any barcode now')}
      autoFocus
      value={typed}
      onChangeText={setTyped}
      // Enter may come before what was typed is drawn.
      onSubmitEditing={({ nativeEvent }) => read(nativeEvent.text)}
      onBlur={() => setTyped(null)}
    />
  )
}

const styles = StyleSheet.create({ row: { gap: 4, marginBottom: 18 } })

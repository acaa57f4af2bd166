/*
 * Shows the state that useThermalPrinter holds and hands each press back to it; the card keeps no
 * state of its own. An unavailable facility replaces the whole card by a note. Otherwise the
 * chosen printer or the lack of one comes first, then the search with its finds, and last the
 * message about what happened.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openBluetoothSettings } from '#/platform/bluetoothSettings'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import type { SavedPrinter } from './savedPrinter'
import { useThermalPrinter } from './useThermalPrinter'

type Printing = ReturnType<typeof useThermalPrinter>

/**
 * Any kind other than classic gets the LE text, so a new kind needs its own branch here.
 */
export const kindText = (kind: SavedPrinter['kind']): string =>
  kind === 'classic' ? tr('Paired Bluetooth printer') : tr('Bluetooth LE printer')

/**
 * Returns as soon as the question is put. Only the destructive button runs forget, so cancelling
 * or dismissing the dialog leaves the saved printer as it is.
 */
function askForget(forget: () => Promise<void>): void {
  alert(
    tr('Forget this printer?'),
    tr('Slips will go to the share sheet until you pick a printer again.'),
    [
      { text: tr('Cancel'), style: 'cancel' },
      { text: tr('Forget'), style: 'destructive', onPress: () => void forget() },
    ],
    { cancelable: true },
  )
}

/**
 * Expects a printer that is set; the caller checks this. The widths are literal types through the
 * const assertion, so setWidth receives 58 or 80 and not just a number. While any work runs the
 * test button is disabled, but it looks busy only for the test itself, not for a search.
 */
function ChosenPrinter({ printer, use }: { printer: SavedPrinter; use: Printing }) {
  return (
    <>
      <Body strong>{printer.name}</Body>
      <Body dim>{kindText(printer.kind)}</Body>
      <Body style={{ marginTop: 12 }}>{tr('Paper width')}</Body>
      <Chips>
        {([58, 80] as const).map((width) => (
          <Chip
            key={width}
            label={`${width}mm`}
            active={printer.width === width}
            onPress={() => void use.setWidth(width)}
          />
        ))}
      </Chips>
      <View style={{ marginTop: 10 }}>
        <ToggleRow
          label={tr('Open cash drawer on cash sale')}
          sub={tr(
            'For a drawer plugged into this printer. It opens when a sale paid (even partly) in cash is saved.',
          )}
          value={use.drawer}
          onChange={use.switchDrawer}
        />
      </View>
      <Btn
        label={tr('Print a test slip')}
        onPress={() => void use.test()}
        disabled={use.running !== null}
        busy={use.running === 'test'}
      />
      <Btn ghost danger label={tr('Forget this printer')} onPress={() => askForget(use.forget)} />
    </>
  )
}

/** Picks the Bluetooth printer on which this phone prints its bills. */
export function ThermalPrinterCard() {
  const use = useThermalPrinter()
  const { available, printer, found, running, message } = use

  // Compared with false on purpose: undefined means that the answer is not known yet, and then the
  // card appears with its search button disabled instead of the note.
  if (available === false) {
    return (
      <>
        <Section>{tr('Thermal printer')}</Section>
        <Note>
          {tr(
            'This app build cannot use Bluetooth yet. Slips go to your printer app through the share sheet; install the new app version to print directly.',
          )}
        </Note>
      </>
    )
  }

  // The pairing hint gives way to everything more specific: running work, a list of finds, a
  // message or a chosen printer. A search that ends with a message therefore shows that message
  // and not the hint.
  const needsHelp = !running && found.length === 0 && !message && printer === null
  // A printer that is neither set nor null shows neither its details nor the sentence that none is
  // picked, so nothing false is claimed before the value is there. Once a printer is chosen the
  // search button turns into a ghost button, which leaves the test slip as the main action.
  return (
    <>
      <Section>{tr('Thermal printer')}</Section>
      <Card>
        {printer && <ChosenPrinter printer={printer} use={use} />}
        {printer === null && (
          <Body>
            {tr('No printer picked. Slips go to your printer app through the share sheet.')}
          </Body>
        )}
        <Btn
          ghost={Boolean(printer)}
          label={running === 'scan' ? tr('Looking for printers…') : tr('Find printers')}
          onPress={() => void use.find()}
          disabled={running !== null || available === undefined}
        />
        {found.map((one) => (
          <Row key={one.id} onPress={() => void use.pick(one)}>
            <View style={{ flex: 1 }}>
              <Body strong>{one.name}</Body>
              <Body dim>{kindText(one.kind)}</Body>
            </View>
          </Row>
        ))}
        {needsHelp && (
          <Body dim style={{ marginTop: 12 }}>
            {tr(
              "Switch the printer on and keep it close. Most counter printers must first be paired in the phone's Bluetooth settings (PIN 0000 or 1234) — then they appear here.",
            )}
          </Body>
        )}
        {openBluetoothSettings && (
          <Btn
            ghost
            label={tr('Open Bluetooth settings')}
            onPress={() => void openBluetoothSettings?.()}
          />
        )}
        {message !== '' && (
          <View aria-live="polite" style={{ marginTop: 12 }}>
            <Body>{message}</Body>
          </View>
        )}
      </Card>
    </>
  )
}

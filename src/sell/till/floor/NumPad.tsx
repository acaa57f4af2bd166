/*
 * Collects a number as text, key by key, and hands that text to `onSave`. The typed text is kept
 * apart from the starting value, which is shown and saved only while nothing is typed.
 * `useBooking` wraps the save, and its `busy` flag holds the sheet open meanwhile. A sentence from
 * `onSave` appears as an error; the pad does not close itself after a success, so that is up to
 * the caller.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'
import { Words } from '../parts/Words'
import { afterKey } from '../rules/padKeys'
import { Key } from './Key'

interface NumPadInputs {
  title: string
  lines: readonly string[]
  /** Shown until something is typed. */
  start: string
  /**
   * Puts an empty space where the point key would be, which keeps 0 in the middle column. It
   * changes the keys only, and a `start` with a point in it would still be shown.
   */
  whole?: boolean
  saveLabel: string
  /** Answers with a sentence to show, or nothing when the number was taken. */
  onSave: (value: string) => string | null | Promise<string | null>
  onClose: () => void
}

const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
]

/** Asks for a quantity with keys of its own, since the phone's keyboard hides half the shelf's details. */
export function NumPad({
  title,
  lines,
  start,
  whole = false,
  saveLabel,
  onSave,
  onClose,
}: NumPadInputs) {
  const t = useTheme()
  const [typed, setTyped] = useState('')
  const [error, setError] = useState('')
  const { busy, book } = useBooking()
  // Deleting all that was typed brings the starting value back. The paler colour of the number
  // tells the two apart. Save is disabled when this is empty or ends in a point, so "2." cannot be
  // sent but "2.5" can.
  const shown = typed || start

  const press = (key: string) => {
    setError('')
    // Works on `typed` and not on `shown`, so the first key replaces the starting value: with a
    // start of "1", pressing 5 hands an empty text and '5' to `afterKey`, and does not lead to
    // "15". The old error goes at once, as it was about another number.
    setTyped(afterKey(typed, key))
  }
  const save = async () => {
    // Null from `onSave` becomes an empty text, which clears the error of an earlier try. The
    // answer is awaited inside `book`, so the booking lasts until the save has answered.
    await book(async () => setError((await onSave(shown)) ?? ''))
  }
  // Cancel and the sheet's own close both come through here, so neither can take the pad away
  // while a save is running and its answer is still to be shown.
  const close = () => {
    if (!busy) onClose()
  }
  return (
    <Sheet visible title={title} onClose={close}>
      {lines.filter(Boolean).map((line) => (
        <Words key={line}>{line}</Words>
      ))}
      <Text
        style={[styles.number, { color: typed ? t.textPrimary : t.textTertiary }]}
        aria-live="polite"
      >
        {shown || '0'}
      </Text>
      <View style={styles.keys}>
        {ROWS.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((digit) => (
              <Key key={digit} label={digit} onPress={() => press(digit)} />
            ))}
          </View>
        ))}
        <View style={styles.row}>
          {whole ? <View style={styles.gap} /> : <Key label="." onPress={() => press('.')} />}
          <Key label="0" onPress={() => press('0')} />
          <Key label={tr('Delete')} onPress={() => press('delete')}>
            <Icon name="back" size={24} color={t.textPrimary} />
          </Key>
        </View>
      </View>
      {error ? <Words tone="danger">{error}</Words> : null}
      <View style={styles.foot}>
        <Btn
          kind="ghost"
          label={tr('Cancel')}
          onPress={close}
          disabled={busy}
          style={styles.button}
        />
        <Btn
          label={saveLabel}
          onPress={() => void save()}
          busy={busy}
          disabled={!shown || shown.endsWith('.')}
          style={[styles.button, styles.main]}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  number: { fontFamily: fonts.heading, fontSize: 40, textAlign: 'center', marginVertical: 8 },
  keys: { gap: 8, marginBottom: 10 },
  row: { flexDirection: 'row', gap: 8 },
  gap: { flex: 1 },
  foot: { flexDirection: 'row', gap: 10, marginTop: 4 },
  button: { minHeight: 54, minWidth: 96 },
  main: { flex: 1 },
})

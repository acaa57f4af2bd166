/*
 * Takes serial numbers from the keyboard, the clipboard or the camera and hands them on as text
 * through onAdd. Typed text waits in the caller's state until the button adds it, which lets the
 * sheet still add it on closing; a scanned code skips the box and is added at once.
 */
import { StyleSheet, View } from 'react-native'
import { splitSerials } from '#/devices/scan/rules/serials'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Btn } from '#/ui/page/Btn'
import { ImeiScan } from './ImeiScan'

interface SerialTypingProps {
  /**
   * Comes back in upper case, since each edit is raised before onType gets it.
   */
  typed: string
  onType: (text: string) => void
  /** Takes a text with any number of serial numbers in it. */
  onAdd: (text: string) => void
  /** The numbers that are on the line already. */
  taken: readonly string[]
  /**
   * Changes only the hint in the box.
   */
  chassis: boolean
  /**
   * Chooses the scanner that picks an IMEI out of a code and refuses one in taken; otherwise any
   * code is handed to onAdd.
   */
  isPhones: boolean
}

/** Serial numbers that are typed, pasted or held up to the camera. */
export function SerialTyping({
  typed,
  onType,
  onAdd,
  taken,
  chassis,
  isPhones,
}: SerialTypingProps) {
  return (
    <>
      <View style={styles.row}>
        <Input
          multiline
          autoCapitalize="characters"
          placeholder={
            chassis
              ? tr('Type, paste or scan the chassis number')
              : tr('Type or paste serial numbers')
          }
          value={typed}
          onChangeText={(text) => onType(text.toUpperCase())}
          style={styles.input}
        />
        {isPhones ? (
          <ImeiScan
            continuous
            title={tr('Scan the IMEI on the box')}
            taken={taken}
            onImei={onAdd}
          />
        ) : (
          <ScanButton
            compact
            continuous
            title={tr('Scan serial numbers')}
            onCode={(code) => {
              onAdd(code)
              return code.toUpperCase()
            }}
          />
        )}
      </View>
      <Btn
        small
        ghost
        label={tr('Add these')}
        disabled={splitSerials(typed).length === 0}
        onPress={() => {
          onAdd(typed)
          // Emptied after adding, so that closing the sheet does not hand in the same text again.
          onType('')
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, marginBottom: 8 },
  input: { flex: 1, minWidth: 0, minHeight: 64 },
})

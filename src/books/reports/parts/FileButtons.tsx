/*
 * Offers one button per file format and hands the work to `useShare`. `sharing` holds the format
 * in progress: its button shows as busy and all are disabled, so a second file cannot be started
 * meanwhile. A problem is shown below the buttons.
 */
import { StyleSheet, View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { INSIGHT_MIME } from '../client'
import type { FileFormat } from '../rules/reportTable'
import { useShare } from './useShare'

/**
 * Sets the order of the buttons. The first of each pair goes to `make`, `nameOf` and
 * `INSIGHT_MIME`; the second is only the label.
 */
const FORMATS: readonly [FileFormat, string][] = [
  ['csv', 'CSV'],
  ['xlsx', 'Excel'],
  ['pdf', 'PDF'],
]

interface FileButtonsProps {
  /** Makes the file on the server. */
  make: (format: FileFormat) => Promise<Uint8Array>
  /**
   * Must return the whole file name with its ending, as none is added here.
   */
  nameOf: (format: FileFormat) => string
  disabled?: boolean | undefined
}

/** The figures on the screen as a file to send. */
export function FileButtons({ make, nameOf, disabled = false }: FileButtonsProps) {
  const { sharing, problem, share } = useShare<FileFormat>()
  return (
    <View>
      <View style={styles.buttons}>
        {FORMATS.map(([format, label]) => (
          <View key={format} style={styles.button}>
            <Btn
              small
              ghost
              label={label}
              busy={sharing === format}
              disabled={disabled || sharing !== null}
              onPress={() =>
                void share(format, nameOf(format), INSIGHT_MIME[format], () => make(format))
              }
            />
          </View>
        ))}
      </View>
      {problem !== '' && <Body style={styles.problem}>{problem}</Body>}
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8, marginTop: 12 },
  button: { flex: 1 },
  problem: { marginTop: 8 },
})

import { StyleSheet, View } from 'react-native'
import { FileButtons } from '#/books/reports/parts/FileButtons'
import type { FileFormat } from '#/books/reports/rules/reportTable'

interface ExportsProps {
  /** Of the file, without its ending. */
  name: string
  get: (format: FileFormat) => Promise<Uint8Array>
  /** There is nothing to share while what was asked for is no question. */
  disabled?: boolean
}

/** A register as a file: the same rows as on the screen, written by the server. */
export const Exports = ({ name, get, disabled }: ExportsProps) => (
  <View style={styles.buttons}>
    <FileButtons make={get} nameOf={(format) => `${name}.${format}`} disabled={disabled} />
  </View>
)

const styles = StyleSheet.create({ buttons: { marginBottom: 14 } })

import { View } from 'react-native'
import { FileButtons } from '#/books/reports/parts/FileButtons'
import type { FileFormat } from '#/books/reports/rules/reportTable'

interface ExportRowProps {
  /** Of the file, without its ending. */
  name: string
  get: (format: FileFormat) => Promise<Uint8Array>
  /** There is nothing to share while what was asked for is no question. */
  disabled?: boolean
}

/** A list as a file: the same rows as on the screen, written by the server. */
export const ExportRow = ({ name, get, disabled }: ExportRowProps) => (
  <View style={{ marginBottom: 14 }}>
    <FileButtons make={get} nameOf={(format) => `${name}.${format}`} disabled={disabled} />
  </View>
)

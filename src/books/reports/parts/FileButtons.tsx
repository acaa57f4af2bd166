import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { Body } from '../../../ui/page/Body'
import { Btn } from '../../../ui/page/Btn'
import { problemText } from '../../../ui/page/failures'
import { INSIGHT_MIME } from '../client'
import { exportAndShare } from '../files/appFiles'
import type { FileFormat } from '../rules/reportTable'

const FORMATS: readonly [FileFormat, string][] = [
  ['csv', 'CSV'],
  ['xlsx', 'Excel'],
  ['pdf', 'PDF'],
]

interface FileButtonsProps {
  /** Makes the file on the server. */
  make: (format: FileFormat) => Promise<Uint8Array>
  nameOf: (format: FileFormat) => string
}

/** The figures on the screen as a file to send. */
export function FileButtons({ make, nameOf }: FileButtonsProps) {
  const [making, setMaking] = useState<FileFormat | null>(null)
  const [problem, setProblem] = useState('')

  async function share(format: FileFormat) {
    setMaking(format)
    setProblem('')
    try {
      const bytes = await make(format)
      const result = await exportAndShare(nameOf(format), bytes, INSIGHT_MIME[format])
      if (!result.ok) {
        setProblem(
          result.reason === 'unavailable'
            ? tr('This phone cannot share files.')
            : tr('Could not share the file.'),
        )
      }
    } catch (error) {
      setProblem(problemText(error))
    } finally {
      setMaking(null)
    }
  }

  return (
    <View>
      <View style={styles.buttons}>
        {FORMATS.map(([format, label]) => (
          <View key={format} style={styles.button}>
            <Btn
              small
              ghost
              label={label}
              busy={making === format}
              disabled={making !== null}
              onPress={() => void share(format)}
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

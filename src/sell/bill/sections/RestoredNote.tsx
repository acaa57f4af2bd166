import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { CloseCross } from './CloseCross'

interface RestoredNoteProps {
  /** How many of its items are gone; null when no bill was picked up again. */
  leftOff: number | null
  onClose: () => void
  onStartEmpty: () => void
}

function tailOf(leftOff: number): string {
  if (leftOff === 0) return tr(' Nothing has been saved yet.')
  return trf(
    ' {0} item{1} no longer in your items, so {2} left off. Check the total.',
    leftOff,
    leftOff === 1 ? tr(' is') : tr('s are'),
    leftOff === 1 ? tr('it was') : tr('they were'),
  )
}

/** Tells that the bill is one that was open when the application closed. */
export function RestoredNote({ leftOff, onClose, onStartEmpty }: RestoredNoteProps) {
  if (leftOff === null) return null
  return (
    <Card gap={6}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Words>
            {trf(
              'Picked up where you left off — this bill was still open when the app closed.{0}',
              tailOf(leftOff),
            )}
          </Words>
        </View>
        <CloseCross onPress={onClose} />
      </View>
      <Link label={tr('Start an empty bill instead')} onPress={onStartEmpty} />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  words: { flex: 1 },
})

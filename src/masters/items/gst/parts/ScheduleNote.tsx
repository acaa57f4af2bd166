/*
 * Warns when the rate book and the draft disagree on a code's rate, and offers the book's rate on
 * a chip that hands it to `onUse`. `otherScheduleRate` compares the two and gives null where they
 * agree, or where a question or shared rates decide.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { useTheme } from '#/ui/theme/theme'
import { type DraftGst, otherScheduleRate } from '../rules/gstOfDraft'

interface ScheduleNoteProps {
  gst: DraftGst
  onUse: (rateBps: number) => void
}

/** Warns where the schedule has another rate for the code than the one that is chosen. */
export function ScheduleNote({ gst, onUse }: ScheduleNoteProps) {
  const t = useTheme()
  const scheduled = otherScheduleRate(gst)
  const { record, rateBps } = gst
  // With no rate in the draft `otherScheduleRate` can still return the book's, so null is tested
  // here too: the sentence below needs a selected rate to name.
  if (scheduled === null || !record || rateBps === null) return null
  // With 500 in the book and 1800 chosen, the note says 5% against 18% and the chip offers 5%.
  return (
    <View style={[styles.box, { backgroundColor: t.warningBg }]}>
      <Words tone="warning">
        {trf(
          'The GST schedule says {0} for {1} {2}{3} — you have {4}% selected.',
          record.exempt ? tr('exempt (0%)') : `${scheduled / 100}%`,
          record.kind,
          record.matchedPrefix,
          record.cess ? tr(' plus cess') : '',
          rateBps / 100,
        )}
      </Words>
      {record.description ? <Words>{tr(record.description)}</Words> : null}
      <View style={styles.chip}>
        <Chip
          label={trf('Use {0}%', scheduled / 100)}
          tone="warning"
          onPress={() => onUse(scheduled)}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, padding: 12, gap: 8 },
  chip: { alignSelf: 'flex-start' },
})

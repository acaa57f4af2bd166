/*
 * Asks for a moment as two separate boxes, a picked day and a typed time. It keeps nothing itself:
 * a change in either box hands the whole pair back to the owner, with the other half carried over,
 * so a half-filled pair is a normal value here.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import type { TimeBoxes } from '../../rules/fields'

interface TimeBoxProps {
  /**
   * Names the day box, and is read out with the word for time on the clock box.
   */
  label: string
  value: TimeBoxes
  /**
   * Takes the full pair, not just the half that changed.
   */
  onChange: (value: TimeBoxes) => void
  /** The first day that may be chosen. */
  min?: string | undefined
}

/** A day and a time of day, side by side. */
export const TimeBox = ({ label, value, onChange, min }: TimeBoxProps) => (
  <View style={styles.box}>
    <View style={styles.row}>
      <DatePick
        label={label}
        hint={label}
        value={value.day}
        onChange={(day) => onChange({ ...value, day })}
        min={min}
        style={styles.day}
      />
      <Input
        placeholder="10:00"
        name=""
        aria-label={`${label}: ${tr('Time')}`}
        value={value.clock}
        onChangeText={(clock) => onChange({ ...value, clock })}
        maxLength={5}
        keyboardType="numbers-and-punctuation"
        style={styles.clock}
      />
    </View>
  </View>
)

/**
 * The day takes what width the fixed clock box leaves.
 */
const styles = StyleSheet.create({
  box: { marginTop: 4, marginBottom: 6, gap: 3 },
  row: { flexDirection: 'row', gap: 8 },
  day: { flex: 1, marginBottom: 0 },
  clock: { width: 92 },
})

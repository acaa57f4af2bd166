/*
 * Edits when the scheduled backup runs: how often, on which day and at what hour. It keeps no
 * state: the values come in through times, and each press reports only the changed field to the
 * parent, which must pass the new times back for the screen to change. The day control depends on
 * the frequency, while the hour is shown for all of them.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import {
  clamp,
  DAY_OF_MONTH,
  FREQUENCIES,
  type Frequency,
  HOUR,
  hourLabel,
  type ScheduleTimes,
} from '../rules/schedule'

/**
 * The Record type demands a label for each frequency, so adding one without its text fails to
 * compile. The order on screen comes from FREQUENCIES, not from here.
 */
const OFTEN: Readonly<Record<Frequency, string>> = {
  MONTHLY: trk('Every month'),
  WEEKLY: trk('Every week'),
  DAILY: trk('Every day'),
}

/**
 * The position is the value that is reported: Sun is 0, Wed is 3, Sat is 6. Reordering the names
 * would change the meaning of days already chosen.
 */
const WEEKDAYS = [
  trk('Sun'),
  trk('Mon'),
  trk('Tue'),
  trk('Wed'),
  trk('Thu'),
  trk('Fri'),
  trk('Sat'),
]

interface ScheduleTimesEditorProps {
  times: ScheduleTimes
  disabled: boolean
  onChange: (changes: Partial<ScheduleTimes>) => void
}

export function ScheduleTimesEditor({ times, disabled, onChange }: ScheduleTimesEditorProps) {
  // A hidden day is not cleared. Going from weekly to monthly sends the frequency alone, so
  // dayOfWeek is left out of the change.
  const { frequency, dayOfWeek, dayOfMonth, hour } = times
  return (
    <>
      <Body style={styles.label}>{tr('How often')}</Body>
      <Chips>
        {FREQUENCIES.map((often) => (
          <Chip
            key={often}
            label={tr(OFTEN[often])}
            active={often === frequency}
            disabled={disabled}
            onPress={() => onChange({ frequency: often })}
          />
        ))}
      </Chips>
      {frequency === 'WEEKLY' && (
        <>
          <Body style={styles.label}>{tr('On')}</Body>
          <Chips>
            {WEEKDAYS.map((name, day) => (
              <Chip
                key={name}
                label={tr(name)}
                active={day === dayOfWeek}
                disabled={disabled}
                onPress={() => onChange({ dayOfWeek: day })}
              />
            ))}
          </Chips>
        </>
      )}
      {frequency === 'MONTHLY' && (
        <Stepper
          label={tr('On day')}
          value={dayOfMonth}
          shown={String(dayOfMonth)}
          range={DAY_OF_MONTH}
          disabled={disabled}
          onChange={(day) => onChange({ dayOfMonth: day })}
        />
      )}
      <Stepper
        label={tr('At')}
        value={hour}
        shown={hourLabel(hour)}
        range={HOUR}
        disabled={disabled}
        onChange={(at) => onChange({ hour: at })}
      />
    </>
  )
}

interface StepperProps {
  label: string
  value: number
  /**
   * Text for display only, such as an hour label. The steps are reckoned from value.
   */
  shown: string
  range: { min: number; max: number }
  disabled: boolean
  onChange: (value: number) => void
}

function Stepper({ label, value, shown, range: { min, max }, disabled, onChange }: StepperProps) {
  // Returns a handler, so step(1) can be called while drawing without changing anything. In a
  // range of 0 to 10, plus at 5 reports 6, and at 10 the button is disabled.
  const step = (by: number) => () => onChange(clamp(value + by, min, max))
  return (
    <View style={styles.stepper}>
      <Body style={styles.name}>{label}</Body>
      <Btn small ghost label="−" disabled={disabled || value <= min} onPress={step(-1)} />
      <Body strong style={styles.value}>
        {shown}
      </Body>
      <Btn small ghost label="+" disabled={disabled || value >= max} onPress={step(1)} />
    </View>
  )
}

const styles = StyleSheet.create({
  label: { marginTop: 12 },
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 12 },
  name: { flex: 1 },
  value: { minWidth: 72, textAlign: 'center' },
})

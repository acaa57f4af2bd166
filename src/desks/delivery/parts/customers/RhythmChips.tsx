/*
 * Edits how often something is delivered: daily, on chosen week days, or on one date a month.
 * Nothing is stored here; each change goes up as a new rhythm and comes back as `value`. The kind
 * decides which further control is shown, and the week day buttons can also be used alone with a
 * plain list of days.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import {
  ALL_DAYS,
  type DeliveryRhythm,
  monthDayOf,
  WEEKDAY_NAMES,
  weekdaysText,
  withKind,
} from '../../rules/rhythm'

interface RhythmChipsProps {
  value: DeliveryRhythm
  onChange: (rhythm: DeliveryRhythm) => void
  disabled?: boolean
}

/** How often something is delivered. */
export function RhythmChips({ value, onChange, disabled = false }: RhythmChipsProps) {
  // The day of the month stays text while it is typed: other characters are dropped and two digits
  // kept, so '1a5' becomes '15' and '315' becomes '31'. A number such as '45' is still passed on;
  // only the hint below reacts to it, so whoever saves the rhythm has to check it.
  return (
    <View style={styles.all}>
      <FormLabel>{tr('How often')}</FormLabel>
      <Chips
        options={[
          ['every', tr('Every day')],
          ['weekdays', tr('Chosen week days (one day = weekly)')],
          ['monthly', tr('Once a month, on a date')],
        ]}
        value={value.kind}
        onChange={(kind) => !disabled && onChange(withKind(value, kind))}
      />
      {value.kind === 'weekdays' && (
        <DayChips value={value.days} onChange={(days) => onChange({ ...value, days })} />
      )}
      {value.kind === 'monthly' && (
        <>
          <Input
            placeholder={tr('Day of the month')}
            value={value.monthDay}
            onChangeText={(typed) =>
              onChange({ ...value, monthDay: typed.replace(/\D/g, '').slice(0, 2) })
            }
            keyboardType="number-pad"
            editable={!disabled}
          />
          <Words tone="quiet">
            {monthDayOf(value.monthDay) === null
              ? tr('Type a day from 1 to 31.')
              : tr('A short month takes its last day.')}
          </Words>
        </>
      )}
    </View>
  )
}

interface DayChipsProps {
  value: readonly number[]
  onChange: (days: number[]) => void
}

export function DayChips({ value, onChange }: DayChipsProps) {
  // With [1, 5] a press on 3 gives [1, 3, 5], and a second press gives [1, 5] again. Both branches
  // build a new array, which matters because sort works in place and `value` belongs to the
  // parent. The last day can be taken away too, leaving an empty list.
  const toggle = (day: number) =>
    onChange(
      value.includes(day)
        ? value.filter((one) => one !== day)
        : [...value, day].sort((a, b) => a - b),
    )
  // Comparing lengths is enough to recognise a full week as long as no day occurs twice, which
  // toggle ensures for the lists it makes.
  return (
    <>
      <View role="group" aria-label={tr('Days of the week')} style={styles.days}>
        {WEEKDAY_NAMES.map(([day, name]) => (
          <Btn
            key={day}
            kind={value.includes(day) ? 'primary' : 'ghost'}
            label={tr(name)}
            onPress={() => toggle(day)}
          />
        ))}
      </View>
      {value.length > 0 && (
        <Words tone="quiet">
          {value.length === ALL_DAYS.length ? tr('Every day') : weekdaysText(value)}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  all: { marginTop: 4, marginBottom: 6, gap: 3 },
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
})

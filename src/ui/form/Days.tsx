/*
 * Joins the calendar with two shortcut buttons, all of which report through the same `onPick`.
 */
import { dayPlus } from '#/billing/lawDays'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '../compact/Btn'
import { indiaDayOf } from '../dates'
import { Calendar } from './Calendar'

interface DaysProps {
  value: string
  min?: string | undefined
  /**
   * Also decides the second button: a `max` equal to today makes it yesterday, anything else
   * tomorrow.
   */
  max?: string | undefined
  onPick: (day: string) => void
}

/** The calendar, and the two days that are picked most. */
export function Days({ value, min, max, onPick }: DaysProps) {
  // Read once per mount, so the marked day and both buttons still agree if midnight passes
  // meanwhile.
  const [today] = useState(() => indiaDayOf(Date.now()))
  // What has happened was yesterday, if not today.
  const other = max === today ? -1 : 1
  // The limits go to the calendar alone; the buttons report their day without comparing it.
  return (
    <>
      <Calendar value={value} today={today} min={min} max={max} onPick={onPick} />
      <View style={styles.buttons}>
        <Btn label={tr('Today')} kind="ghost" onPress={() => onPick(today)} style={styles.button} />
        <Btn
          label={other < 0 ? tr('Yesterday') : tr('Tomorrow')}
          kind="ghost"
          onPress={() => onPick(dayPlus(today, other))}
          style={styles.button}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1 },
})

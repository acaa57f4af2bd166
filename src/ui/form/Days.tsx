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
  onPick: (day: string) => void
}

/** The calendar, and the two days that are picked most. */
export function Days({ value, min, onPick }: DaysProps) {
  const [today] = useState(() => indiaDayOf(Date.now()))
  return (
    <>
      <Calendar value={value} today={today} min={min} onPick={onPick} />
      <View style={styles.buttons}>
        <Btn label={tr('Today')} kind="ghost" onPress={() => onPick(today)} style={styles.button} />
        <Btn
          label={tr('Tomorrow')}
          kind="ghost"
          onPress={() => onPick(dayPlus(today, 1))}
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

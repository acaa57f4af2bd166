import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '../compact/Btn'
import { addDays, indiaDayOf } from '../dates'
import { Calendar } from './Calendar'
import { dayDigits } from '#/billing/dayDigits'
import { PickBox, type PickBoxLook } from './PickBox'

interface DatePickProps extends PickBoxLook {
  /** "YYYY-MM-DD", or empty for no day. */
  value: string
  onChange: (day: string) => void
  hint: string
  label: string
  /** The first day that the calendar lets through. */
  min?: string | undefined
}

export function DatePick({ value, onChange, hint, label, min, ...look }: DatePickProps) {
  return (
    <PickBox
      {...look}
      label={label}
      hint={hint}
      text={dayDigits(value)}
      onClear={() => onChange('')}
    >
      {(close) => (
        <Days
          value={value}
          min={min}
          onPick={(day) => {
            onChange(day)
            close()
          }}
        />
      )}
    </PickBox>
  )
}

interface DaysProps {
  value: string
  min: string | undefined
  onPick: (day: string) => void
}

function Days({ value, min, onPick }: DaysProps) {
  const [today] = useState(() => indiaDayOf(Date.now()))
  return (
    <>
      <Calendar value={value} today={today} min={min} onPick={onPick} />
      <View style={styles.buttons}>
        <Btn label={tr('Today')} kind="ghost" onPress={() => onPick(today)} style={styles.button} />
        <Btn
          label={tr('Tomorrow')}
          kind="ghost"
          onPress={() => onPick(addDays(today, 1))}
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

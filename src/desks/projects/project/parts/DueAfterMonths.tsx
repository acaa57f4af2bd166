/*
 * Turns a typed number of months into a day counted from the expected finish, and hands it to the
 * parent when the button is pressed. The day is worked out anew on each render and not kept, so it
 * follows a changed finish; the parent hears of it only on the press.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import { addMonthsDay } from '../../rules/retention'

interface DueAfterMonthsProps {
  /**
   * Without a finish day there is nothing to count from: the button stays off and the hint asks
   * for the day.
   */
  endOn: string | null
  onPick: (day: string) => void
}

/** Contracts say "twelve months after completion": nobody has to count them in a calendar. */
export function DueAfterMonths({ endOn, onPick }: DueAfterMonthsProps) {
  const [months, setMonths] = useState('')
  const label = tr('Or: months after the expected finish')
  // Typing keeps digits alone, so "12a" becomes "12" and `Number` has a plain whole number to
  // read, at most 999 with three characters.
  const day = endOn && months ? addMonthsDay(endOn, Number(months)) : null
  return (
    <>
      <FormLabel>{label}</FormLabel>
      <View style={styles.row}>
        <Input
          name=""
          placeholder="12"
          aria-label={label}
          keyboardType="number-pad"
          maxLength={3}
          value={months}
          onChangeText={(text) => setMonths(text.replace(/\D/g, ''))}
          style={styles.months}
        />
        <Btn
          kind="ghost"
          label={tr('Set the day')}
          disabled={!day}
          onPress={() => day && onPick(day)}
        />
      </View>
      <Words tone="quiet">
        {endOn
          ? tr('For example 12 months after completion (the defect-liability period).')
          : tr('Type the expected finish first')}
      </Words>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  months: { flex: 1, minWidth: 0 },
})

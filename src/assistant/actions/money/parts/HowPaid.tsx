/*
 * Shows the ways to pay as a row of chips that together act as one radio group. It keeps no state:
 * a press hands the way to `onChange`, and the highlight moves only once the parent passes the new
 * `value` back in.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Chip } from '#/ui/doc/Chip'
import type { PaidBy } from '#/assistant/rules/preparedAction'
import { Labelled } from '../../parts/Labelled'

interface HowPaidProps {
  value: PaidBy
  live: boolean
  onChange: (value: PaidBy) => void
}

export function HowPaid({ value, live, onChange }: HowPaidProps) {
  // Built at each render, so that `tr` is called then and not once when the module loads.
  const ways: readonly (readonly [PaidBy, string])[] = [
    ['CASH', tr('Cash')],
    ['UPI', 'UPI'],
    ['BANK', tr('Bank')],
  ]
  return (
    <Labelled label={tr('How it was paid')}>
      <View role="radiogroup" style={styles.row}>
        {ways.map(([way, label]) => (
          <Chip
            key={way}
            role="radio"
            label={label}
            isOn={way === value}
            disabled={!live}
            onPress={() => onChange(way)}
          />
        ))}
      </View>
    </Labelled>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } })

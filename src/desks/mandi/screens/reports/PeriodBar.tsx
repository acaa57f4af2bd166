/*
 * Shows the two ends of a period as date fields, with optional buttons for whole financial years.
 * It keeps no dates itself: the parent owns both and gets both on each change, the untouched end
 * passed back as it was.
 */
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { DatePick } from '#/desks/kit/DatePick'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { fyRange } from '#/desks/mandi/rules/fyRange'

interface PeriodBarProps {
  from: string
  to: string
  onChange: (from: string, to: string) => void
  /** Offers whole financial years. */
  quick?: boolean
}

/**
 * The end date cannot be picked before the start; an empty start sets no limit. The button for
 * this financial year stops at today, while the one for last year covers its full range.
 */
export function PeriodBar({ from, to, onChange, quick = false }: PeriodBarProps) {
  const today = indiaDay(Date.now())
  // The second argument counts years back from the one that holds today.
  const lastYear = fyRange(today, 1)
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <View style={styles.end}>
          <DatePick
            label={trc('period', 'From')}
            value={from}
            onChange={(day) => onChange(day, to)}
          />
        </View>
        <View style={styles.end}>
          <DatePick
            label={trc('period', 'To')}
            value={to}
            onChange={(day) => onChange(from, day)}
            min={from || undefined}
          />
        </View>
      </View>
      {quick && (
        <BtnRow>
          <Btn
            kind="ghost"
            flex={1}
            label={tr('This financial year')}
            onPress={() => onChange(fyRange(today).from, today)}
          />
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Last financial year')}
            onPress={() => onChange(lastYear.from, lastYear.to)}
          />
        </BtnRow>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { marginBottom: 12 },
  row: { flexDirection: 'row', gap: 10 },
  end: { flex: 1 },
})

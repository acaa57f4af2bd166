/*
 * Two boxes side by side for the first and last year of a span. The component holds no state: each
 * change hands the caller a new pair, with the other end as it was.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'

/**
 * Kept as typed, so an unfinished year such as "20" can stand here; these boxes do not check it.
 */
export interface Years {
  from: string
  to: string
}

export const ANY_YEARS: Years = { from: '', to: '' }

interface YearFieldsProps {
  value: Years
  onChange: (value: Years) => void
}

/** The years in which a model was made so; an empty box leaves that end open. */
export const YearFields = ({ value, onChange }: YearFieldsProps) => (
  <View style={styles.row}>
    <View style={styles.year}>
      <Field
        label={tr('From year')}
        placeholder="2015"
        keyboardType="number-pad"
        maxLength={4}
        value={value.from}
        onChangeText={(from) => onChange({ ...value, from })}
      />
    </View>
    <View style={styles.year}>
      <Field
        label={tr('To year')}
        placeholder="2019"
        keyboardType="number-pad"
        maxLength={4}
        value={value.to}
        onChangeText={(to) => onChange({ ...value, to })}
      />
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginBottom: 12 },
  year: { flex: 1 },
})

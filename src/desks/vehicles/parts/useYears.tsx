import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'
import { fitTag } from '../rules/fitTag'
import { isYearBox, typedYear } from '../rules/itemFits'

interface Years {
  from: string
  to: string
}

const ANY_YEARS: Years = { from: '', to: '' }

interface TypedYears {
  fields: ReactNode
  /** The tag of a model made in these years; null for a year such as "19", which the fields then ask for. */
  tagOf: (make: string, model: string) => string | null
  clear: () => void
}

/** The years in which a model was made so; an empty box leaves that end open. */
export function useYears(): TypedYears {
  const [years, setYears] = useState(ANY_YEARS)
  const [isAsked, setAsked] = useState(false)
  const box = (key: keyof Years, label: string, placeholder: string) => {
    const isWrong = isAsked && !isYearBox(years[key])
    return (
      <View style={styles.year}>
        <Field
          label={label}
          placeholder={placeholder}
          keyboardType="number-pad"
          maxLength={4}
          danger={isWrong}
          hint={isWrong ? tr('Type the year as four digits, like 2019') : undefined}
          value={years[key]}
          onChangeText={(text) => setYears({ ...years, [key]: text })}
        />
      </View>
    )
  }
  return {
    fields: (
      <View style={styles.row}>
        {box('from', tr('From year'), '2015')}
        {box('to', tr('To year'), '2019')}
      </View>
    ),
    tagOf: (make, model) => {
      const isRead = isYearBox(years.from) && isYearBox(years.to)
      setAsked(!isRead)
      return isRead ? fitTag(make, model, typedYear(years.from), typedYear(years.to)) : null
    },
    clear: () => setYears(ANY_YEARS),
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginBottom: 12 },
  year: { flex: 1 },
})

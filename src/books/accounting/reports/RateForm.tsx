/*
 * Lets a yearly rate be typed as a percentage and hands it back in basis points. The text is kept
 * as typed and read again on each render, and it can be saved only while it gives a rate within
 * the limit.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { percentToBps } from '#/billing/typedFields'
import { tr } from '#/i18n/tr'
import { Button } from '#/ui/form/Button'
import { Field } from '#/ui/form/Field'

/**
 * 60 percent at 100 basis points each; the error text names the same limit and must change with
 * it.
 */
const MOST_BPS = 6000

interface RateFormProps {
  label: string
  rateBps: number
  saveLabel: string
  /** The rate that there is needs no saving. */
  mustChange?: boolean
  busy: boolean
  onSave: (rateBps: number) => void
  children?: ReactNode
}

/** A rate of interest for a year. */
export function RateForm({
  label,
  rateBps,
  saveLabel,
  mustChange = false,
  busy,
  onSave,
  children,
}: RateFormProps) {
  // Read from rateBps at mount only: 1850 starts as 18.5.
  const [typed, setTyped] = useState(String(rateBps / 100))
  const read = percentToBps(typed)
  // Text over the limit is treated like unreadable text: 60 gives 6000 and passes, 60.5 gives 6050
  // and becomes null.
  const rate = read !== null && read <= MOST_BPS ? read : null
  return (
    <View style={styles.form}>
      <Field
        label={label}
        value={typed}
        onChangeText={setTyped}
        inputMode="decimal"
        maxLength={6}
        error={typed.trim() !== '' && rate === null ? tr('A rate from 0 to 60.') : undefined}
      />
      <View style={styles.buttons}>
        <Button
          label={saveLabel}
          busy={busy}
          disabled={rate === null || (mustChange && rate === rateBps)}
          onPress={() => rate !== null && onSave(rate)}
        />
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  form: { marginTop: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
})
